// What grass in the tall scenes is strewn with: soft patches of another tone, and tufts that the snow covers.
import { hash } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { SeasonPalette } from '../../art/sky';
import type { Ctx } from '../../art/surface';

/** `wide` is half its width. */
export function softPatch(ctx: Ctx, x: number, y: number, wide: number, tone: string): void {
  R(ctx, x - wide, y, 2 * wide, 1, tone);
  R(ctx, x - wide + 3, y + 1, 2 * wide - 4, 1, tone);
}

/** The `i`th of a meadow's. */
export function tuft(ctx: Ctx, x: number, y: number, i: number, { snow, grassD, grassL }: SeasonPalette): void {
  if (snow) {
    R(ctx, x, y, 3, 1, hash(i) > 0.5 ? '#ffffff' : grassD);
    return;
  }
  R(ctx, x, y - 1, 1, 2, grassD);
  R(ctx, x + 2, y - 1, 1, 2, grassD);
  P(ctx, x + 1, y, grassD);
  P(ctx, x + 1, y - 2, grassL);
}
