// First events: when a part of the game shows up for the first time, the journal notes it and the interface explains it.
// Each waits until the player has time for it and sees what it is about.
import type { Point } from '../../core/records/state';
import { own } from '../../data/lookup';
import { rate } from '../clock/pace';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { standsBroken } from '../ride/progress';
import { rideAct } from '../robot/activity/current';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { stillAboard } from '../trips/once-home';
import { wet } from '../weather/now';
import { glowUpdate, shineAt } from './glow';

/** Seconds between two looks at what waits. */
const LOOK_AGAIN = 1;
/** Seconds after a return until the first of them. */
const AFTER_RETURN = 40;
/** What has waited for so many days is told when it happens again; from so many on, an old game has long known it. */
const STALE_DAYS = 2;
const KNOWN_DAYS = 8;

/** What one has watched so often explains itself. */
const PLAIN = new Set(['first_trip', 'first_passenger', 'first_town', 'first_walk']);
const WATCHED = 3;

/** Real seconds for which it must still be seen, so that one can read its card and look at it. */
const TO_SEE = 30;

const lasting = (seen: boolean) => (seen ? Infinity : 0);
const atHome = (seen = true) => lasting(seen && R.scene === 'station' && !rideAct() && !stillAboard());
/** Until what he does now ends, or has come this far. */
function doing(id: string, seen = true, end = 1): number {
  const { act, gt } = state;
  return act?.id === id && seen ? act.t0 + act.dur * end - gt : 0;
}
const untilMorning = (seen: boolean) => (seen ? (29 - hour()) * 60 : 0);
const onPlatform = () => R.passengers.some(({ state }) => state !== 'leave');

/** For how many game minutes the player will still see what is explained; 0 when it can't be seen. */
const SEEN_FOR: Record<string, () => number> = {
  // What it was about is explained once the yokai have left.
  first_night: () => untilMorning(!!state.today?.nightDone),
  first_yokai: () => untilMorning(!!state.today?.nightDone),
  first_weather: () => lasting(wet() || state.today?.weather === 'fog'),
  // On the way home it would come too late.
  first_trip: () => doing('ride', R.scene === 'ride' && state.act?.data.to !== 'station'),
  first_passenger: () => doing('ride', !!state.act?.data.pax?.length) || lasting(onPlatform()),
  first_town: () => doing('town'),
  first_shop: () => doing('town'),
  first_walk: () => doing('town', !!state.act?.walk, state.act?.data.walk?.at1),
  first_break: standsBroken,
  first_nightrun: () => doing('ride', state.today?.run === 'go'),
  first_build: () => atHome(!!state.station?.cur),
  first_station: atHome,
  first_resident: atHome,
  first_part: atHome,
  first_tier: atHome,
  first_ward: atHome,
  first_spirit: atHome,
  first_mischief: () => atHome(state.v8.damage.length > 0),
  first_repel: () => atHome(hour() >= 18 || hour() < 6),
  first_matsuri: () => doing('matsuri'),
  first_typhoon: () => lasting(state.v7.tyOn),
};

type Event = (typeof state.ftQ)[number];

const seenFor = (id: string) => own(SEEN_FOR, id)?.() ?? Infinity;
const waits = (id: string) => state.ftQ.find((event) => event.id === id);
const inTime = (id: string) => !!waits(id) && seenFor(id) >= TO_SEE * rate();

function tell({ id, pos }: Event): void {
  if (!state.journal.some(({ type, x }) => type === 'first' && x?.id === id))
    journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  shineAt(pos);
  ui('firstTime', id, pos ?? null, { during: () => seenFor(id) > 0, inTime: () => inTime(id) });
}

function forgetOld(): void {
  state.ftQ = state.ftQ.filter(({ id }) => !ui('ftSeen', id));
  const age = ({ id }: Event) => state.day - state.ft[id];
  const stale = state.ftQ.filter((event) => age(event) >= STALE_DAYS);
  if (!stale.length) return;
  state.ftQ = state.ftQ.filter((event) => !stale.includes(event));
  for (const event of stale) if (age(event) < KNOWN_DAYS) delete state.ft[event.id];
}

/** It was seen before its card had found a moment: once again, and in the end it needs none. */
function watchedAgain(id: string): void {
  const event = waits(id);
  if (!event || !PLAIN.has(id) || !live()) return;
  event.n = (event.n ?? 1) + 1;
  if (event.n >= WATCHED) state.ftQ = state.ftQ.filter((other) => other !== event);
}

/** Marks an event, once for each game; false when it isn't news or comes too early. `pos` is where at the station its thing stands. */
export function firstTime(id: string, pos?: Point): boolean {
  if (Object.hasOwn(state.ft, id)) {
    watchedAgain(id);
    return false;
  }
  if (!state.tut.done && id !== 'first_train') return false;
  state.ft[id] = state.day;
  state.ftQ.push({ id, pos });
  return true;
}

export function ftUpdate(dt: number): void {
  glowUpdate(dt);
  if (R.ftT > 0) {
    R.ftT -= dt;
    return;
  }
  if (!state.ftQ.length || R.cold || !live() || R.dialog || R.night) return;
  R.ftT = LOOK_AGAIN;
  if (ui('ftBusy')) return;
  forgetOld();
  const next = state.ftQ.find(({ id }) => inTime(id));
  if (!next) return;
  tell(next);
  // Until it has been read it stays here, whatever becomes of its card. Without an interface the journal is all there is.
  if (ui('ftSeen', next.id) === undefined) state.ftQ = state.ftQ.filter((event) => event !== next);
}

/** Who has come back is greeted, and looks around, before anything is explained. */
export function explainLater(): void {
  R.ftT = AFTER_RETURN;
}
