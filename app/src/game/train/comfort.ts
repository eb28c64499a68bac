// How pleasant the robot's train is to ride in, from 0 to 1, and how many it seats.
import { CONFIG } from '../../core/config';
import { CARS } from '../../data/cars';
import { DECOR } from '../../data/decor';
import { own } from '../../data/lookup';
import { state } from '../records';
import { clamp } from '../shared/maths';
import { upFx } from './effects';

/** A thing that the table of decorations no longer knows. */
const UNKNOWN_DECOR = 0.03;

/** Asked in every frame: makes nothing anew. */
export function comfort(): number {
  const { clean, condition, cars, decor, tier, flowers, lamps } = state.train;
  let sum = 0.2 * clean + 0.2 * condition + CONFIG.CITY_TRIPS.tierComfort * tier + upFx('comfort');
  if (flowers) sum += 0.05;
  if (lamps) sum += 0.04;
  for (let i = 0; i < cars.length; i++) sum += own(CARS, cars[i])?.comfort ?? 0;
  for (let i = 0; i < decor.length; i++)
    for (let k = 0; k < decor[i].length; k++) sum += own(DECOR, decor[i][k].id)?.comfort ?? UNKNOWN_DECOR;
  return clamp(sum, 0, 1);
}

export function seats(): number {
  const { cars } = state.train;
  let n = 0;
  for (let i = 0; i < cars.length; i++) n += own(CARS, cars[i])?.seats ?? 0;
  return n;
}
