// The round hill that stands behind streets.
import type { Ctx } from '../../../art/surface';
import { hillSlices } from '../pieces';
import type { Painting } from './types';

/** A hill about column `c0`, `w` to each side, `h` high above its foot on row `by`; painted in slices. */
export function wtHill(
  ctx: Ctx,
  c0: number,
  w: number,
  h: number,
  by: number,
  palette: readonly string[],
  seed: number,
): Painting {
  const ridge = (X: number) => by - (1 - ((X - c0) / w) ** 2) * h;
  return hillSlices(ctx, Math.max(0, c0 - Math.round(w)), c0 + Math.round(w), ridge, by, palette, seed);
}
