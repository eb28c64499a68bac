// First events: when a part of the game shows up for the first time, a light marks the spot, the journal notes it and the interface
// explains it. What happens unseen waits for the player, and only the latest two of it are told.
import type { Point } from '../../core/records/state';
import { R, state } from '../records';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { glowUpdate, shineAt } from './glow';

/** Seconds between two of them. */
const APART = 6;
const MOST_WAITING = 2;

type Event = (typeof state.ftQ)[number];

function tell({ id, pos }: Event): void {
  shineAt(pos);
  R.ftT = APART;
  journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  ui('firstTime', id, pos);
}

/** Marks an event, once for each game; false when it isn't news or comes too early. `pos` is where at the station its thing stands. */
export function firstTime(id: string, pos?: Point): boolean {
  if (Object.hasOwn(state.ft, id) || (!state.tut.done && id !== 'first_train')) return false;
  state.ft[id] = state.day;
  const event = { id, pos };
  if (live() && !R.cold) tell(event);
  else state.ftQ.push(event);
  return true;
}

export function ftUpdate(dt: number): void {
  glowUpdate(dt);
  if (R.ftT > 0) {
    R.ftT -= dt;
    return;
  }
  const queue = state.ftQ;
  if (!queue.length || R.cold || !live() || R.dialog || R.night) return;
  if (queue.length > MOST_WAITING) queue.splice(0, queue.length - MOST_WAITING);
  tell(queue.shift()!);
}
