// What grows at the foot of a tunnel's hill: with bushes before it and green ledges on bare rock it belongs to the land around it.
import { clamp, hash, mix } from '../../../../art/kit';
import { pal } from '../../../../art/land';
import { blob } from '../../../../art/land/trees';
import type { Ctx } from '../../../../art/surface';
import { TUN_M } from '../kinds';

const FROSTED = ['#a9bccf', '#dfe9f2', '#8199ae'];
const AUTUMN = [
  ['#6a7236', '#8a7a3a', '#56623a'],
  ['#b0603a', '#c8803e', '#8a4a30'],
];

function leavesOf(season: string, own: number): readonly string[] {
  const { f, gD, snow } = pal(season);
  if (snow) return FROSTED;
  if (season === 'autumn') return AUTUMN[own < 0.7 ? 0 : 1];
  return [mix(f[0], gD, 0.4), f[1], mix(f[0], '#1c3c30', 0.3)];
}

/** Columns from the portal's wall that stay free. */
const WALL = 22;

/** `bare` hills are grown over on their slopes as well. */
export function foot(x: Ctx, top: readonly number[], len: number, base: number, season: string, bare: boolean): void {
  const ends = [
    [-3, TUN_M - WALL],
    [TUN_M + len + WALL, top.length + 3],
  ];
  for (const [from, to] of ends) {
    for (let X = from; X < to; X += 4) {
      const aside = from < 0 ? X : top.length - X;
      const high = base - top[clamp(X, 0, top.length - 1)];
      const own = hash(3.7 * X + len);
      // Rows over the ground: bushes stand in a line at the foot, and on bare rock in steps above each other.
      const steps = bare ? 1 + Math.floor(high / 13) : aside < 16 ? 1 : 0;
      for (let k = steps - 1; k >= 0; k--) {
        const here = hash(1.9 * X + 7.3 * k);
        if (k && here > 0.62 - 0.004 * high) continue;
        const up = k ? Math.min(high - 3, 13 * k + Math.floor(8 * here)) : 2;
        blob(x, X + Math.floor(3 * own), base - up, 2 + Math.floor(3 * here), leavesOf(season, own), X + k, 0.75);
      }
    }
  }
}
