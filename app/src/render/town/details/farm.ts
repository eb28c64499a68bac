// What hangs and stands at a thatched farmhouse: persimmons or onions on strings under the eaves, firewood, and smoke from the hearth.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { w21H } from '../street/small-things';
import type { StreetKit } from '../street/types';
import { beforeHouses } from './lit';
import { w21Shade } from './small-kit';
import { W21P } from './things/seam';

const { floor, min, round } = Math;

function strings(x: Ctx, sx: number, top: number, n: number, s: number, persimmons: boolean): void {
  R(x, sx - 1, top + 2, 3 * n + 1, 1, '#8a6a44');
  for (let j = 0; j < n; j++) {
    const at = sx + 3 * j;
    const items = 3 + floor(3 * w21H(s, j));
    const dried = j % 2 ? '#f4f0e6' : '#d8b070';
    for (let k = 0; k < items; k++) {
      P(x, at, top + 3 + 2 * k, persimmons ? (k % 2 ? '#e87a2a' : '#f09a3a') : dried);
      P(x, at, top + 4 + 2 * k, '#c8b070');
    }
  }
}

/** Adds its details to a finished farmhouse; `thatchTop` is its roof's highest row, `top` that of its walls. */
export function w21Farm(kit: StreetKit, x: Ctx, X: number, top: number, w: number, thatchTop: number): void {
  const s = kit.w21s + 0.41 * X;
  const n = min(6, floor((w - 10) / 5));
  const persimmons = kit.season === 'autumn' || kit.season === 'winter';
  beforeHouses(kit, X - 2, X + w + 2, () => {
    strings(x, X + w - 6 - 3 * n, top, n, s, persimmons);
    W21P.wood(x, X + 6, kit);
    if (w > 40) W21P.buckets(x, X + 18, kit);
  });
  w21Shade(x, X, top + 2, w, 2, 0.16);
  if (kit.season !== 'summer') kit.smk21.push([round(X + w / 2), thatchTop - 1, 20 * w21H(s, 9)]);
}
