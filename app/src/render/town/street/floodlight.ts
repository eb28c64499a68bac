// The landmark by night: lamps on the ground light it from below, so that one knows the place at any hour.
import { nearest, pack } from '../../../art/blend';
import { clamp } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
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

/** A pixel's daylight colour in the lamps' light: `down` is how near it is to the ground, `share` how much of the light it gets. */
function inLampLight(ink: number, down: number, share: number): number {
  const alpha = Math.round((255 * Math.round((TOP + (FOOT - TOP) * down) * share * STEPS)) / STEPS);
  if (alpha === 0) return 0;
  const [r, g, b] = WARM.map((left, k) => nearest(Math.round(((ink >>> (8 * k)) & 255) * left) * alpha));
  return pack(r, g, b, alpha);
}

/** Lets all that `paint` adds to a picture glow, but for windows that shine already. */
export function floodlit(picture: Surface, em: Surface, paint: () => void): void {
  const { px, width, height } = picture;
  const before = px.slice();
  paint();
  const isNew = (i: number) => (px[i] | 0) !== (before[i] | 0) && px[i] >>> 24 === 255;
  const top = Math.floor(px.findIndex((_, i) => isNew(i)) / width);
  const foot = Math.floor(px.findLastIndex((_, i) => isNew(i)) / width) + 1;
  if (foot === 0) return;
  for (let i = top * width; i < foot * width; i++) {
    if (isNew(i) && em.px[i] === 0) em.px[i] = inLampLight(px[i], (Math.floor(i / width) - top) / (foot - top), 1);
  }
  em.version++;
  em.mark(0, top, width, Math.min(foot, height));
}

/** Lets what stands before the hills glow within the landmark's box, where no window shines already. */
export function floodlight({ lm: [x0, y0, w, h], front, em }: Pick<StreetKit, 'lm' | 'front' | 'em'>): void {
  const { px, width } = front;
  const [left, right] = [Math.max(0, x0), Math.min(width, x0 + w)];
  const [top, foot] = [Math.max(0, y0), Math.min(199, y0 + h)];
  if (right <= left || foot <= top) return;
  const soft = Math.max(SOFT, FADING * w);
  for (let y = top; y < foot; y++) {
    for (let x = left; x < right; x++) {
      const i = y * width + x;
      if (px[i] >>> 24 !== 255 || em.px[i] !== 0) continue;
      const side = clamp((Math.min(x - x0, x0 + w - 1 - x) + 1) / soft, 0, 1);
      em.px[i] = inLampLight(px[i], (y - top) / (foot - top), side);
    }
  }
  em.version++;
  em.mark(left, top, right, foot);
}
