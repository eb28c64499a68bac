// First events: when a part of the game shows up for the first time, the journal notes it and the interface explains it.
// Each waits until the player has time for it and sees what it is about.
import { own } from '../../data/lookup';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { brokenDown } from '../ride/progress';
import { rideAct } from '../robot/activity/current';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

/** Seconds between two looks at what waits. */
const LOOK_AGAIN = 1;
/** Seconds after a return until the first of them. */
const AFTER_RETURN = 40;
/** What has waited for so many days is told when it happens again; from so many on, an old game has long known it. */
const STALE_DAYS = 2;
const KNOWN_DAYS = 8;

const atHome = () => R.scene === 'station';
const inTheDark = () => hour() >= 18 || hour() < 6;
const inTown = () => state.act?.id === 'town';

/** The moments in which a player sees what is explained. */
const HAPPENS: Record<string, () => boolean> = {
  // What it was about is explained once the yokai have left.
  first_night: () => !!state.today?.nightDone,
  first_weather: () => state.today?.weather !== 'clear',
  first_trip: () => !!rideAct(),
  first_passenger: () => !!rideAct()?.data.pax?.length || R.passengers.length > 0,
  first_town: inTown,
  first_shop: inTown,
  first_walk: () => inTown() && !!state.act?.walk,
  first_break: brokenDown,
  first_nightrun: () => !!rideAct() && state.today?.run === 'go',
  first_build: () => atHome() && !!state.station?.cur,
  first_station: atHome,
  first_resident: atHome,
  first_part: atHome,
  first_tier: atHome,
  first_ward: atHome,
  first_spirit: atHome,
  first_mischief: () => atHome() && state.v8.damage.length > 0,
  first_repel: () => atHome() && inTheDark(),
  first_matsuri: () => state.act?.id === 'matsuri',
  first_typhoon: () => state.v7.tyOn,
};

type Event = (typeof state.ftQ)[number];

function tell({ id }: Event): void {
  if (!state.journal.some(({ type, x }) => type === 'first' && x?.id === id))
    journal('j.first', { t: K(`ft.${id}.t`) }, '✨', 'first', { id });
  ui('firstTime', id, { during: own(HAPPENS, id) });
}

function forgetOld(): void {
  state.ftQ = state.ftQ.filter(({ id }) => !ui('ftSeen', id));
  const age = ({ id }: Event) => state.day - state.ft[id];
  const stale = state.ftQ.filter((event) => age(event) >= STALE_DAYS);
  if (!stale.length) return;
  state.ftQ = state.ftQ.filter((event) => !stale.includes(event));
  for (const event of stale) if (age(event) < KNOWN_DAYS) delete state.ft[event.id];
}

/** Marks an event, once for each game; false when it isn't news or comes too early. */
export function firstTime(id: string): boolean {
  if (Object.hasOwn(state.ft, id) || (!state.tut.done && id !== 'first_train')) return false;
  state.ft[id] = state.day;
  state.ftQ.push({ id });
  return true;
}

export function ftUpdate(dt: number): void {
  if (R.ftT > 0) {
    R.ftT -= dt;
    return;
  }
  if (!state.ftQ.length || R.cold || !live() || R.dialog || R.night) return;
  R.ftT = LOOK_AGAIN;
  if (ui('ftBusy')) return;
  forgetOld();
  const next = state.ftQ.find(({ id }) => own(HAPPENS, id)?.() !== false);
  if (!next) return;
  tell(next);
  // Until it has been read it stays here, whatever becomes of its card. Without an interface the journal is all there is.
  if (ui('ftSeen', next.id) === undefined) state.ftQ = state.ftQ.filter((event) => event !== next);
}

/** Who has come back is greeted, and looks around, before anything is explained. */
export function explainLater(): void {
  R.ftT = AFTER_RETURN;
}
