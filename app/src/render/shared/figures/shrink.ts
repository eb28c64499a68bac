// Reduces a freshly drawn figure line by line: as many rows and columns as his size asks for are laid onto their neighbours, evenly,
// but never those that someone has asked to spare: his eyes stay as they are, and with them he. Where two pixels meet, ink wins over
// air, so that thin legs and an antenna survive.
import { Surface } from '../../../art/surface';
import type { Reach } from './depth';

/** Where the feet are in the picture of the reduced figure, from the left and from the top. */
export const FOOT = 150;
/** The reduced figure and the box that it fills. One record and one picture: lay it down at once, then wipe it. */
const small = { picture: new Surface(300, 200), x: 0, y: 0, w: 0, h: 0 };

/** For each line of the sheet, the line of the reduced figure on which it ends up, seen from the feet. */
const rowOf = new Int16Array(200);
const columnOf = new Int16Array(200);

/** Counts from the feet outward. A line that is spared keeps its own place; what was saved up meanwhile goes next. */
function lay(into: Int16Array, foot: number, end: number, step: 1 | -1, s: number, spared: Uint8Array): void {
  let at = 0;
  let merged = false;
  for (let i = foot + step, n = 1; i !== end; i += step, n++) {
    const tooFar = Math.abs(at) + 1 > Math.ceil(n * s - 0.25);
    const free: boolean = !spared[i] && !spared[i - step] && !merged;
    merged = tooFar && free;
    if (!merged) at += step;
    into[i] = at;
  }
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
  const into = out.px;
  const [x0, x1] = [footX - reach.side, footX + reach.side];
  const [y0, y1] = [footY - reach.up, footY + reach.down];
  columnOf[footX] = rowOf[footY] = 0;
  lay(columnOf, footX, x0 - 1, -1, s, sparedX);
  lay(rowOf, footY, y0 - 1, -1, s, sparedY);
  lay(columnOf, footX, x1, 1, s, sparedX);
  lay(rowOf, footY, y1, 1, s, sparedY);
  let [left, right, top, bottom] = [FOOT, 0, FOOT, 0];
  const [from, end] = [Math.max(x0, sheet.fromX), Math.min(x1, sheet.toX)];
  for (let y = Math.max(y0, sheet.fromY); y < Math.min(y1, sheet.toY); y++) {
    const row = FOOT + rowOf[y];
    for (let x = from, i = y * width + from; x < end; x++, i++) {
      const p = px[i] | 0;
      if (p === 0) continue;
      const column = FOOT + columnOf[x];
      const to = row * out.width + column;
      into[to] = into[to] === 0 ? p : telling(into[to] | 0, p);
      if (column < left) left = column;
      if (column > right) right = column;
      if (row < top) top = row;
      if (row > bottom) bottom = row;
    }
  }
  small.x = left;
  small.y = top;
  small.w = Math.max(0, right - left + 1);
  small.h = Math.max(0, bottom - top + 1);
  px.fill(0, sheet.fromY * width, sheet.toY * width);
  sheet.emptied();
  out.touch();
  return small;
}

/** Empties the picture of the reduced figure once it has been laid down. */
export function wipeSmall(): void {
  const { picture, x, y, w, h } = small;
  for (let row = y; row < y + h; row++) picture.px.fill(0, row * picture.width + x, row * picture.width + x + w);
}
