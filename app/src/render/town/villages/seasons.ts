// What all painters of villages ask first: the season of the fields, the colours of the woods behind, and which layer shines with the one
// that is being painted.
import type { SeasonId } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import type { LightKit } from '../landmarks';
import type { StreetKit } from '../street/types';

/** In the fields the rains belong to summer. */
export const vSeason = ({ season }: Pick<StreetKit, 'season'>): SeasonId => (season === 'rainy' ? 'summer' : season);

/** A village's animals are drawn with its people. */
export function vAnimal(
  kit: Pick<StreetKit, 'fauna'>,
  id: string,
  x0: number,
  x1: number,
  z: number,
  mode: 'roam' | 'sit' | 'fly' = 'roam',
  n = 1,
): void {
  for (let i = 0; i < n; i++) kit.fauna.push({ id, x0, x1, z, mode });
}

/** Where the lights of something on this layer go: behind the houses they are put out where a wall hides them. */
export const lightsOf = (kit: StreetKit, layer: Ctx): LightKit => (layer === kit.bx ? kit.behind : kit);

/** Row of every second stone in a course of `step` columns, by column. */
export const course = (x: number, step: number, rows = 1): number => Math.round(rows * ((x / step) % 2));
