// The bushes in which a wooded tunnel's hill ends on both sides: with them it belongs to the land around it.
import { hash, mix } from '../../../../art/kit';
import { pal } from '../../../../art/land';
import { blob } from '../../../../art/land/trees';
import type { Ctx } from '../../../../art/surface';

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

/** Columns from either end that they take up. */
const ENDS = 16;

export function foot(x: Ctx, { length }: readonly number[], base: number, season: string): void {
  for (const from of [-3, length - ENDS + 1]) {
    for (let X = from; X < from + ENDS + 3; X += 4) {
      const own = hash(3.7 * X + length);
      const r = 2 + Math.floor(3 * hash(1.9 * X));
      blob(x, X + Math.floor(3 * own), base - 2, r, leavesOf(season, own), X, 0.75);
    }
  }
}
