// What stands in lamplight has its own colours back, while the night around it stays quiet: a piece of a still picture in daylight is lit once,
// kept, and laid over the night's copy.
import { clamp, hash2 } from '../../art/kit';
import { Surface } from '../../art/surface';
import type { Rect } from '../traces';

/** The light's colour in 256ths. */
const LAMP = [258, 228, 200] as const;
const STEPS = 6;
/** Daylight falls from above: in the light from below the undersides are bright, and the tops are not. */
const [UNDERSIDE, TOP] = [1.3, 0.8];

/** How much of the light reaches a point, in a few steps that meet in ragged edges. */
const stepped = (share: number, x: number, y: number): number =>
  Math.floor(STEPS * clamp(share, 0, 1) + 0.8 * hash2(x, y)) / STEPS;

function inLamplight(p: number, share: number, fromBelow: boolean): number {
  const green = (p >> 8) & 255;
  const k = fromBelow ? UNDERSIDE + (TOP - UNDERSIDE) * clamp((green - 70) / 130, 0, 1) : 1;
  let lit = Math.round(255 * share) << 24;
  for (let c = 0; c < 3; c++) {
    const own = (((p >> (8 * c)) & 255) * LAMP[c] * k) / 256;
    lit |= Math.round(Math.min(255, own) * share) << (8 * c);
  }
  return lit;
}

/** `share` says how much of the light reaches a pixel of the area; `fromBelow`: its lamp stands on the ground. */
export function ownColours(
  { px, width, height }: Surface,
  [x, y, w, h]: Rect,
  share: (x: number, y: number) => number,
  fromBelow = false,
): Surface {
  const picture = new Surface(w, h);
  for (let Y = Math.max(0, y); Y < Math.min(height, y + h); Y++) {
    for (let X = Math.max(0, x); X < Math.min(width, x + w); X++) {
      const p = px[Y * width + X];
      const part = p >>> 24 === 255 ? stepped(share(X - x, Y - y), X, Y) : 0;
      if (part > 0) picture.px[(Y - y) * w + X - x] = inLamplight(p, Math.min(1, part), fromBelow);
    }
  }
  picture.touch();
  return picture;
}

/** Whether a pixel of a picture that stands in a still one at x, y is seen there, not what stands before it. */
export const showsAt =
  (still: Surface, x: number, y: number, { px, width }: Surface) =>
  (X: number, Y: number): boolean =>
    x + X < still.width && still.px[(y + Y) * still.width + x + X] === px[Y * width + X];

/** The share around a lamp in the middle of an area of half the size `r`. */
export const around = (r: number, most: number) => (x: number, y: number) =>
  most - Math.hypot(x - r, 1.2 * (y - r)) / r;

/** The share on a tree whose lamp stands at the foot of its trunk. */
export const upTheTree = (trunk: number, foot: number) => (x: number, y: number) => {
  // What has fallen lies in the dark grass.
  const ground = y < foot ? 1 : 0.5;
  return ground * (1.22 - Math.hypot((x - trunk) / 58, (y - foot) / 46));
};
