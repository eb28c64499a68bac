// What the collections look after every few seconds: yokai who have moved in, neighbours who still owe a letter, the season's picture, and
// sets that are full.
import type { FindsState } from '../../core/records/state';
import { f22R } from '../finds/record';
import { neighboursWrite } from '../letters/pool';
import { state } from '../records';
import { seasonPrint } from './season-print';
import { f22CollCheck } from './sets';

const EVERY = 4;

/** Runs these looks every few seconds. */
export function f22Slow(dt: number, v: FindsState): void {
  const live = f22R();
  live.st -= dt;
  if (live.st > 0) return;
  live.st = EVERY;
  for (const { home, id } of state.yokaiFriends ?? []) if (home === 'station') v.tamed[id] ??= state.day;
  neighboursWrite(v);
  seasonPrint();
  f22CollCheck();
}
