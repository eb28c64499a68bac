// What grows where nobody cuts it: vines from the eaves, ivy up the walls, moss on the ridges, weeds along the ground.
import { hash, hash2 } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import { VINE } from '../../../../art/station/palettes';
import type { Ctx } from '../../../../art/surface';
import { chance, round } from './stages';

const int = Math.floor;

/** Hanging strands; `lenK` is their length as a share of the longest. */
export function rev21Vines(
  x: Ctx,
  tops: Int16Array,
  w: number,
  h: number,
  seed: number,
  margin: number,
  n: number,
  lenK: number,
): void {
  for (let v = 0; v < n; v++) {
    const x0 = margin + int(hash(3.1 * seed + 1.7 * v) * (w - 2 * margin));
    const top = tops[x0] ?? -1;
    if (top < 0) continue;
    const long = Math.max(2, round((4 + int(hash(seed + 2.3 * v) * Math.min(16, h - top - 2))) * lenK));
    for (let s = 0; s < long; s++) {
      const X = x0 + round(0.8 * Math.sin(0.7 * s + v));
      P(x, X, top + s, s % 3 ? VINE[1] : VINE[0]);
      if (s % 3 === 1) P(x, X + (s % 2 ? 1 : -1), top + s, VINE[2 + (s % 2)]);
    }
  }
}

export function ivy(x: Ctx, w: number, h: number, seed: number, margin: number, k: number): void {
  for (let c = 0; c < 2; c++) {
    const x0 = margin + int(hash(5.3 * seed + c) * (w - 2 * margin));
    const high = round((5 + int(hash(seed + 7 * c) * Math.max(3, 0.45 * h))) * k);
    for (let s = 0; s < high; s++) {
      P(x, x0 + round(1.5 * Math.sin(0.5 * s + c)), h - 1 - s, VINE[s % 2]);
      if (s % 2 === 0) continue;
      P(x, x0 + 2, h - 1 - s, VINE[2]);
      P(x, x0 - 1, h - 2 - s, VINE[3]);
    }
  }
}

/** Moss on the upper edges, and one row below them. */
export function moss(x: Ctx, tops: Int16Array, seed: number, edge: number, below: number): void {
  tops.forEach((top, X) => {
    if (top < 0) return;
    if (chance(edge, 0.37 * X, seed)) P(x, X, top, hash(X + seed) > 0.5 ? VINE[2] : VINE[1]);
    if (chance(below, 0.21 * X, seed + 1)) P(x, X, top + 1, VINE[1]);
  });
}

/** Blades along the bottom edge, on `share` of the columns. */
export function blades(x: Ctx, w: number, h: number, seed: number, share: number, tall: (v: number) => number): void {
  for (let X = 0; X < w; X++) {
    if (!chance(share, X, 0.3 * seed)) continue;
    const high = tall(hash2(1.3 * X, seed));
    R(x, X, h - high, 1, high, VINE[(X % 3) + 1]);
  }
}
