// Reduces a freshly drawn figure line by line: as many rows and columns as his size asks for are laid onto their neighbours, evenly,
// but never those that someone has asked to spare: his eyes stay as they are, and with them he. Where two pixels meet, ink wins over
// air, so that thin legs and an antenna survive.
import { Surface } from '../../../art/surface';
import type { Reach } from './depth';

/** The reduced figure, and where it lies, seen from the feet. One record and one picture: lay it down at once. */
const small = { picture: new Surface(200, 170), left: 0, top: 0, width: 0, height: 0 };

/** For each line of the sheet, the line of the reduced figure on which it ends up, seen from the feet. */
const rowOf = new Int16Array(200);
const columnOf = new Int16Array(200);

/** Counts from the feet outward. A line that is spared keeps its own place; what was saved up meanwhile goes next. */
function lay(into: Int16Array, foot: number, end: number, step: 1 | -1, s: number, spared: Uint8Array): number {
  let at = 0;
  let merged = false;
  for (let i = foot + step, n = 1; i !== end; i += step, n++) {
    const tooFar = Math.abs(at) + 1 > Math.ceil(n * s - 0.25);
    const free: boolean = !spared[i] && !spared[i - step] && !merged;
    merged = tooFar && free;
    if (!merged) at += step;
    into[i] = at;
  }
  return at;
}

/** Of two pixels the one that tells more: the more solid one, else the darker one, which holds outlines together. */
function telling(a: number, b: number): number {
  if (a >>> 24 !== b >>> 24) return a >>> 24 > b >>> 24 ? a : b;
  const la = (a & 255) + ((a >>> 7) & 510) + ((a >>> 16) & 255);
  const lb = (b & 255) + ((b >>> 7) & 510) + ((b >>> 16) & 255);
  return la <= lb ? a : b;
}

/** Takes the figure off its sheet, whose foot point is given, and leaves the sheet empty. */
export function shrink(
  sheet: Surface,
  footX: number,
  footY: number,
  s: number,
  reach: Reach,
  sparedX: Uint8Array,
  sparedY: Uint8Array,
): typeof small {
  const { px, width } = sheet;
  const out = small.picture;
  const [x0, x1] = [footX - reach.side, footX + reach.side];
  const [y0, y1] = [footY - reach.up, footY + reach.down];
  columnOf[footX] = rowOf[footY] = 0;
  small.left = lay(columnOf, footX, x0 - 1, -1, s, sparedX);
  small.top = lay(rowOf, footY, y0 - 1, -1, s, sparedY);
  small.width = lay(columnOf, footX, x1, 1, s, sparedX) - small.left + 1;
  small.height = lay(rowOf, footY, y1, 1, s, sparedY) - small.top + 1;
  out.px.fill(0, 0, small.height * out.width);
  for (let y = y0; y < y1; y++) {
    const row = (rowOf[y] - small.top) * out.width - small.left;
    for (let x = x0, i = y * width + x0; x < x1; x++, i++) {
      const p = px[i];
      if (p === 0) continue;
      px[i] = 0;
      const to = row + columnOf[x];
      out.px[to] = out.px[to] === 0 ? p : telling(out.px[to], p);
    }
  }
  sheet.touch();
  out.touch();
  return small;
}
