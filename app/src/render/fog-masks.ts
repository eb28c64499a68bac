// Wisps of fog for both layouts and the opening: white masks that repeat sideways, one for each size, and their copies in the colour
// of the moment. Where wisps drift is the matter of those who lay them; haze and veil are in onto-frame.ts.
import { mk } from '../art/kit';
import type { Surface } from '../art/surface';

export interface FogMask {
  mask: Surface;
  tinted: Surface;
  /** Colour of the tinted copy; empty before the first. */
  colour: string;
}
const masks = new Map<string, FogMask>();
const round = (v: number) => Math.floor(v + 0.5);

function paintMask(mask: Surface): void {
  const { width: w, height: h, px } = mask;
  const half = h / 2;
  for (let x = 0; x < w; x++) {
    const wave = 0.35 * half * Math.sin((6.283 * 4 * x) / w) + 0.18 * half * Math.sin((6.283 * 9 * x) / w + 1);
    const middle = half + round(wave);
    for (let y = 0; y < h; y++) {
      const u = 0.5 + 0.5 * Math.sin((6.283 * 3 * x) / w + 0.15 * y);
      const v = 1 - Math.abs(y - middle) / half;
      if (v <= 0) continue;
      const a = Math.min(255, round((255 * round(4 * v * (0.5 + 0.5 * u))) / 4));
      px[y * w + x] = (a << 24) | (a << 16) | (a << 8) | a;
    }
  }
  mask.touch();
}

/** The wisps of a size, painted at the first request. */
export function fogMask(w: number, h: number): FogMask {
  const key = `${w}x${h}`;
  let known = masks.get(key);
  if (!known) {
    known = { mask: mk(w, h), tinted: mk(w, h), colour: '' };
    paintMask(known.mask);
    masks.set(key, known);
  }
  return known;
}

/** The wisps in a colour; give it through `qcol`, so that the hour's drift seldom paints them anew. */
export function fogTinted(wisps: FogMask, colour: string): Surface {
  if (wisps.colour === colour) return wisps.tinted;
  wisps.colour = colour;
  const ctx = wisps.tinted.getContext();
  ctx.clearRect(0, 0, wisps.mask.width, wisps.mask.height);
  ctx.drawImage(wisps.mask, 0, 0);
  ctx.globalCompositeOperation = 'source-in';
  ctx.fillStyle = colour;
  ctx.fillRect(0, 0, wisps.mask.width, wisps.mask.height);
  ctx.globalCompositeOperation = 'source-over';
  return wisps.tinted;
}
