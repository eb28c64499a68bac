// The seasonal branch of streets and postcards as a tree that stands on the ground.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { sakuraOrMomiji } from './hills';

/** A maple or cherry about (cx, cy), with its trunk down to the row before `foot`. */
export function gardenTree(
  ctx: Ctx,
  cx: number,
  cy: number,
  r: number,
  season: string,
  seed: number,
  foot = 200,
): void {
  const top = season === 'winter' ? cy + r : cy + 1;
  R(ctx, cx, top, 2, foot - top, '#4a3022');
  R(ctx, cx + 1, top, 1, foot - top, '#3a2418');
  sakuraOrMomiji(ctx, cx, cy, r, season, seed);
}
