// First events: when a part of the game shows up for the first time, the journal notes it and the interface explains it, with a
// light around the thing itself if it stands at the station. What happens unseen waits for the player, and only the latest two of it are told.
// Some are only explained while they happen: who missed that is told the next time.
import type { Point } from '../../core/records/state';
import { own } from '../../data/lookup';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { brokenDown } from '../ride/progress';
import { rideAct } from '../robot/activity/current';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

/** Seconds between two of them. */
const APART = 6;
const MOST_WAITING = 2;
/** Seconds after a return until the first of those that happened unseen. */
const AFTER_RETURN = 40;

/** What waited for longer than these days is no news to an old game. */
const NEWS_DAYS = 2;

const atHome = () => R.scene === 'station';
const inTheDark = () => hour() >= 18 || hour() < 6;

const HAPPENS: Record<string, () => boolean> = {
  first_resident: atHome,
  first_spirit: atHome,
  first_mischief: atHome,
  first_repel: () => atHome() && inTheDark(),
  first_town: () => state.act?.id === 'town',
  first_walk: () => state.act?.id === 'town' && !!state.act.walk,
  first_break: brokenDown,
  first_nightrun: () => !!rideAct() && state.today?.run === 'go',
  first_matsuri: () => state.act?.id === 'matsuri',
  first_typhoon: () => state.v7.tyOn,
};

/** It is news again the next time. */
const missed = (id: string) => {
  delete state.ft[id];
};

function ftShow(id: string, pos?: Point): void {
  R.ftT = APART;
  if (!state.journal.some(({ type, x }) => type === 'first' && x?.id === id))
    journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  const during = own(HAPPENS, id);
  ui('firstTime', id, pos ?? null, during && { during, missed: () => missed(id) });
}

/** Something of another day is over, too. */
const over = ({ id }: { id: string }) => state.ft[id] < state.day || own(HAPPENS, id)?.() === false;

function forgetWhatIsOver(): void {
  const past = state.ftQ.filter(over);
  if (!past.length) return;
  state.ftQ = state.ftQ.filter((event) => !past.includes(event));
  for (const { id } of past) if (state.ft[id] >= state.day - NEWS_DAYS) missed(id);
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
  forgetWhatIsOver();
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
