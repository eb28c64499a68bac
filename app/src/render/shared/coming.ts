// What is put up or taken away in the player's sight comes and goes little by little; after a pause that has happened unseen.
import { clamp } from '../../art/kit';

/** How much of it is seen, and when that was worked out. */
export interface Coming {
  k: number;
  t: number;
}
const PAUSE = 1;

/** The player has seen the picture go on since then. */
export const watchedSince = (last: number, t: number): boolean => t > last && t - last < PAUSE;

export function coming(it: Coming, there: boolean, t: number, seconds: number): number {
  const passed = t - it.t;
  const step = watchedSince(it.t, t) ? passed / seconds : 1;
  it.t = t;
  it.k = clamp(it.k + (there ? step : -step), 0, 1);
  return it.k;
}
