// Which places of the map are open, and the schedule by which the hours of play open them, one at a time.
import { CONFIG } from '../../core/config';
import type { PlayHoursState } from '../../core/records/state';
import { own } from '../../data/lookup';
import { VIL } from '../../data/settlements';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { cal20 } from '../clock/game-year';
import { v20H, v20S } from '../clock/play-hours';
import { season } from '../clock/season';
import { fact } from '../diary/facts';
import { state } from '../records';
import { robotName } from '../robot/name';
import { toast } from '../shared/calls';
import { journal } from '../shared/journal';
import { hundredths } from '../shared/maths';
import { K } from '../shared/texts';
import type { Need } from '../shared/things';

const { TIME, V20 } = CONFIG;
const town = (id: string) => own(TOWNS, id);
/** A settlement on its branch line. */
export const vilOpen = (id: string): boolean => !!own(state.v13.vil, id)?.open;

export function townOpen(id: string): boolean {
  const place = town(id);
  if (!place) return false;
  if (own(v20S().open, id)) return true;
  return place.vil ? vilOpen(id) : !place.big && place.day <= 1;
}

/** The rules from before the schedule: by day, train, reputation and level. Older games keep what these had opened. */
function openByOldRules(id: string, place: Town): boolean {
  if (state.day < place.day) return false;
  if (place.vil) return vilOpen(id);
  if (!place.big) return true;
  const { train, rep, robot } = state;
  return train.tier >= place.tier && rep >= (place.rep ?? 0) && robot.lvl >= (place.lvl ?? 0);
}

/** The hour of play that opens a place. */
const openingHour = (id: string): number | null => V20.open.find(([place]) => place === id)?.[1] ?? null;

/** Whole hours of play until a place opens. */
export function v20Left(id: string): number | string {
  const at = openingHour(id);
  return at === null ? '?' : Math.max(1, Math.ceil(at - v20H() - 1e-9));
}

export const townNeeds = (id: string): Need[] =>
  town(id) && !townOpen(id) ? [{ k: 'h20', need: v20Left(id), have: 0 }] : [];

/** The schedule with its hours in seconds. It is asked every game minute, most of the time for places long open. */
const SCHEDULE = V20.open.map(([id, at]) => ({ id, from: at * 3600 }));

/** A settlement waits for the city it belongs to. */
function mayOpen(id: string): boolean {
  const place = town(id);
  if (!place || townOpen(id)) return false;
  return !place.vil || (!!place.parent && townOpen(place.parent));
}

/** The first place that the schedule owes from the given row on; its length when it owes none. */
function nextDue(hours: PlayHoursState, i = 0): number {
  for (; i < SCHEDULE.length; i++) {
    const { id, from } = SCHEDULE[i];
    if (from <= hours.act && !hours.open[id] && mayOpen(id)) break;
  }
  return i;
}

/** What the schedule owes by now, in its order. */
export function v20Due(): string[] {
  const hours = v20S();
  const ids: string[] = [];
  for (let i = nextDue(hours); i < SCHEDULE.length; i = nextDue(hours, i + 1)) ids.push(SCHEDULE[i].id);
  return ids;
}

function announceVillage(id: string, parent: string, icon: string): void {
  const who = own(VIL, id)?.folk[0]?.id;
  const vars = { vil: K(`town.${id}`), town: K(`town.${parent}`), who: who ? K(`v13.folk.${who}`) : '' };
  journal('j13.vilOpen', vars, icon, 'town', { town: id, vil: true });
  toast('v13.toast.vil', { vil: K(`town.${id}`), town: K(`town.${parent}`) }, icon);
  fact('vilNew', id);
}

/** Opens one place and tells about it. */
export function v20Unlock(id: string): boolean {
  const place = town(id);
  if (!place || townOpen(id)) return false;
  const hours = v20S();
  hours.open[id] = state.day;
  hours.last = hours.act;
  hours.trip = state.stats.trips;
  if (place.vil) {
    state.v13.vil[id] ??= { open: 0, n: 0 };
    const village = state.v13.vil[id];
    if (village.open) return true;
    village.open = state.day;
    announceVillage(id, place.parent ?? '', place.icon);
    return true;
  }
  const icon = place.icon || '🗺️';
  journal('j20.open', { town: K(`town.${id}`) }, icon, 'town', { town: id, open20: true });
  toast('v20.toast.open', { town: K(`town.${id}`), name: robotName() }, icon);
  return true;
}

/** Opens the next place when its time has come: never two in a row, and an older game catches up trip by trip. */
export function v20Check(): void {
  if (!state.tut.done) return;
  const hours = v20S();
  for (let i = 0; i < SCHEDULE.length && SCHEDULE[i].from <= 0; i++) hours.open[SCHEDULE[i].id] ||= state.day;
  if (state.ob.step !== 'done') return;
  const next = SCHEDULE[nextDue(hours)];
  if (!next) {
    hours.mig = 0;
    return;
  }
  if (hours.mig && hours.trip === state.stats.trips) return;
  if (hours.last !== null && hours.act - hours.last < V20.gapMin * 60) return;
  v20Unlock(next.id);
}

/** A game from before the schedule keeps every place it had, and its hours of play are estimated once. */
export function v20Load(pre: boolean): void {
  if (!pre || !state.tut.done) return;
  const hours = v20S();
  const played = (state.gt / 1440) * 4 * TIME.speedDefault * 60;
  hours.d0 = state.day;
  hours.act = Math.max(state.v16w?.act ?? 0, played);
  for (const [id, place] of Object.entries(TOWNS)) if (openByOldRules(id, place)) hours.open[id] = state.day;
  hours.mig = 1;
  hours.trip = state.stats.trips;
}

/** The hours played, the places that they opened, and the next one. */
export type HoursOfPlay = ReturnType<typeof v20Info>;

/** The same for the interface, made anew. */
export function v20Info() {
  const hours = v20S();
  const next = V20.open.find(([id]) => !own(hours.open, id));
  return {
    h: hundredths(v20H()),
    open: Object.keys(TOWNS).filter(townOpen),
    due: v20Due(),
    next: next ? { id: next[0], h: next[1] } : null,
    mig: !!hours.mig,
    cal: cal20(),
    season: season(),
  };
}
