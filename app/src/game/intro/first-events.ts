// First events: when a part of the game shows up for the first time, the journal notes it and the interface explains it, with a
// light around the thing itself if it stands at the station. What happens unseen waits for the player, and only the latest two of it are told.
import type { Point } from '../../core/records/state';
import { R, state } from '../records';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

/** Seconds between two of them. */
const APART = 6;
const MOST_WAITING = 2;
/** Seconds after a return until the first of those that happened unseen. */
const AFTER_RETURN = 40;

function ftShow(id: string, pos?: Point): void {
  R.ftT = APART;
  journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  ui('firstTime', id, pos ?? null);
}

/** Marks an event, once for each game; false when it isn't news or comes too early. `pos` is where in the station its thing stands. */
export function firstTime(id: string, pos?: Point): boolean {
  if (Object.hasOwn(state.ft, id) || (!state.tut.done && id !== 'first_train')) return false;
  state.ft[id] = state.day;
  if (!live() || R.cold) state.ftQ.push({ id, pos });
  else ftShow(id, pos);
  return true;
}

export function ftUpdate(dt: number): void {
  if (R.ftT > 0) {
    R.ftT -= dt;
    return;
  }
  const queue = state.ftQ;
  if (!queue.length || R.cold || !live() || R.dialog || R.night) return;
  if (queue.length > MOST_WAITING) queue.splice(0, queue.length - MOST_WAITING);
  const next = queue.shift()!;
  ftShow(next.id, next.pos);
}

/** Who has come back is greeted, and looks around, before anything is explained. */
export function explainLater(): void {
  R.ftT = AFTER_RETURN;
}
