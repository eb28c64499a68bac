// First events: when a part of the game shows up for the first time, a glow marks the spot, the journal notes it and the
// interface explains it. What happens unseen waits for the player, and only the latest two of it are told.
import type { Point } from '../../core/records/state';
import { STATION_BALANCE } from '../../data/station-balance';
import { R, state } from '../records';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

/** Seconds between two of them. */
const APART = 6;
const MOST_WAITING = 2;
/** Seconds after a return until the first of those that happened unseen. */
const AFTER_RETURN = 40;

function ftShow(id: string, { x, y }: Point): void {
  R.glow = { x, y, t: STATION_BALANCE.firstGlowSec };
  R.ftT = APART;
  journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  ui('firstTime', id, { x, y });
}

/** Marks an event, once for each game; false when it isn't news or comes too early. */
export function firstTime(id: string, pos?: Point): boolean {
  if (Object.hasOwn(state.ft, id) || (!state.tut.done && id !== 'first_train')) return false;
  state.ft[id] = state.day;
  const at = pos ? { x: pos.x, y: pos.y } : { x: R.robot.x, y: R.robot.y - 16 };
  if (!live() || R.cold) state.ftQ.push({ id, pos: at });
  else ftShow(id, at);
  return true;
}

export function ftUpdate(dt: number): void {
  if (R.glow) {
    R.glow.t -= dt;
    if (R.glow.t <= 0) R.glow = null;
  }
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
