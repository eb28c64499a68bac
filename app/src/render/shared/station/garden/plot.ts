// The raked garden's place in the picture, and painting that never leaves it.
import { P } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { CONFIG } from '../../../../core/config';

export { round } from '../../../../art/kit';

export const G = CONFIG.LAYOUT.gardenRect;

/** Columns between the garden's two lanterns: a window of the usual width shows both. */
export const LANTERNS_APART = 159;

export const SAND = '#e6dcc4';
export const SAND_L = '#f6eedc';
export const SAND_D = '#c4b694';

export const inGarden = (x: number, y: number): boolean => x >= G.x && x < G.x + G.w && y >= G.y && y < G.y + G.h;

/** One pixel, where it lies in the garden. */
export function sandPixel(ctx: Ctx, x: number, y: number, colour: string): void {
  if (inGarden(x, y)) P(ctx, x, y, colour);
}
