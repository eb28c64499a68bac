// How the window darkens outward, in dithered steps.
import { BAYER, type Triple } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { TALL_W } from '../../surface';

const { step, k, shade } = CONFIG.TALL.sides;
const { floor, max, min } = Math;
/** The dark of the page. */
const PAGE: Triple = [10, 8, 20];

/** It darkens by a step after so many columns, and at most that far. */
export const vignette = { step, most: shade };

/** How much darker the window is at a column outside the scene; rows count from the scene's first. */
export function sideShade(x: number, y: number, left: number): number {
  if (x >= left && x < left + TALL_W) return 0;
  const far = x < left ? left - x : x - left - TALL_W + 1;
  const level = floor(far / vignette.step + (BAYER[(x & 3) + 4 * (y & 3)] / 16 - 0.5) * 0.9);
  return min(vignette.most, max(0, level) * k);
}

/** A share of the way from a colour to the page's own. */
export function darker(colour: number, part: number): number {
  let out = 0xff000000;
  for (let c = 0; c < 3; c++) {
    const v = (colour >>> (8 * c)) & 255;
    out |= Math.round(v + (PAGE[c] - v) * part) << (8 * c);
  }
  return out;
}
