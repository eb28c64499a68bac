// The landmark by night: lamps on the ground light it from below, so that one knows the place at any hour.
import { nearest, pack } from '../../../art/blend';
import { clamp } from '../../../art/kit';
import type { StreetKit } from './types';

/** How much of its daylight colours comes back at its top and at its foot. */
const TOP = 0.34;
const FOOT = 0.72;
/** The share of its width over which the light fades at both sides, the least columns for that, and the steps in which it does. */
const FADING = 0.22;
const SOFT = 8;
const STEPS = 12;
/** The lamps' colour, as what is left of each channel. */
const WARM = [1, 0.9, 0.74];

/** Lets what stands before the hills glow within the landmark's box, where no window shines already. */
export function floodlight({ lm: [x0, y0, w, h], front, em }: Pick<StreetKit, 'lm' | 'front' | 'em'>): void {
  const { px, width } = front;
  const [left, right] = [Math.max(0, x0), Math.min(width, x0 + w)];
  const [top, foot] = [Math.max(0, y0), Math.min(199, y0 + h)];
  if (right <= left || foot <= top) return;
  const soft = Math.max(SOFT, FADING * w);
  for (let y = top; y < foot; y++) {
    const below = TOP + ((FOOT - TOP) * (y - top)) / (foot - top);
    for (let x = left; x < right; x++) {
      const i = y * width + x;
      if (px[i] >>> 24 !== 255 || em.px[i] !== 0) continue;
      const side = clamp((Math.min(x - x0, x0 + w - 1 - x) + 1) / soft, 0, 1);
      const alpha = Math.round((255 * Math.round(below * side * STEPS)) / STEPS);
      if (alpha === 0) continue;
      const [r, g, b] = WARM.map((share, k) => nearest(Math.round(((px[i] >>> (8 * k)) & 255) * share) * alpha));
      em.px[i] = pack(r, g, b, alpha);
    }
  }
  em.version++;
  em.mark(left, top, right, foot);
}
