// When the station's chores give off their small bursts: water from the can, chips from the bench, steam from a cup.
import { shelves } from '../../../../art/kit';
import { rnd } from '../../../../core/chance';
import type { BurstId } from '../../../fx/burst-patterns';
import { burstAt } from '../../../fx/bursts';
import { type ChoreEntry, lapse } from './entries';

const left = shelves<number>();

/** A burst every so many seconds of work, never in an even beat. One timer for each chore; while the game rests it rests too. */
export function choreEmit({ p, i }: ChoreEntry, burst: BurstId, every: number, x: number, y: number): void {
  const timers = left(p.id);
  timers[i] = (timers[i] ?? 0) - lapse.dt;
  if (timers[i] > 0 || !lapse.dt) return;
  timers[i] = every * (0.8 + 0.4 * rnd());
  burstAt(burst, x, y);
}

const rounds = shelves<number>();

/** True once in each round, as it begins: however few frames a second there are, and not again while the clock stands still. */
export function begins(what: string, i: number, round: number): boolean {
  const known = rounds(what);
  const before = known[i];
  known[i] = Math.floor(round);
  return before !== undefined && before !== known[i];
}

/** A burst at the beginning of each round. */
export function eachRound(what: string, i: number, round: number, burst: BurstId, x: number, y: number): void {
  if (begins(what, i, round)) burstAt(burst, x, y);
}
