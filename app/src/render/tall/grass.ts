// What grass in the tall scenes is strewn with: soft patches of another tone, and tufts that the snow covers.
import { hash, mix } from '../../art/kit';
import { P, R } from '../../art/pixels';
import { season as palette, type SeasonPalette } from '../../art/sky';
import type { Ctx } from '../../art/surface';

/** The grass of the green half of the year covers so much of the picture that it has to be calm. */
export function homePalette(season: string): SeasonPalette {
  const colours = palette(season);
  if (season !== 'summer' && season !== 'rainy') return colours;
  const [grass, grassL, grassD] = [colours.grass, colours.grassL, colours.grassD].map((c) => mix(c, '#7c8a68', 0.34));
  return { ...colours, grass, grassL, grassD };
}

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
