/*
 * Puts up the station's wards one at a time, from the choice and the payment to the news of the
 * finished work. wardTryStart takes the first open ward in WARD_ORDER, pays for it and makes it
 * state.v8.cur; wardTick adds progress to its record in state.v8.w, and wardFinish closes it and
 * at once tries the next. A ward without a record there counts as a ruin. Bravery shifts both the
 * day and the purse that a start asks for.
 */
import type { WardId } from '../../data/ids';
import { isKey, own } from '../../data/lookup';
import { STATION_BALANCE } from '../../data/station-balance';
import { V8 } from '../../data/wards';
import { stReserve } from '../buildings/choice';
import { open16, phase16 } from '../buildings/site/phases';
import { hour } from '../clock/time';
import { canMats, payMats } from '../economy/costs';
import { spendable } from '../economy/purse';
import { firstTime } from '../intro/first-events';
import { R, state } from '../records';
import { robotHome } from '../robot/activity/current';
import { atStationInView } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { addXp } from '../robot/level/level';
import { robotName } from '../robot/name';
import { say } from '../robot/speech';
import { fx, sfx, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { K, T } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';
import { barrier, wardCount, wardDone } from './barrier';

const { WARDS, WARD_ORDER, careCoins, careDays } = V8;
/** His own hands make it so much faster. */
const WITH_ROBOT = 1.6;
/** So many wards come with a piece of lore. */
const LORE = 5;

/** While the player receives the yokai nothing is put up in their lanes, and no bubble hides them. */
const mayTell = () => atStationInView() && !R.night;

/**
 * Bravery below zero counts as 0, so a timid robot neither waits longer nor asks for the bold
 * margin; 50 gives 0.5.
 */
const boldness = () => clamp(state.robot.brave / 100, 0, 1);

/**
 * A ward being built is as closed as a finished one, and an id that WARDS does not know gives
 * false before its day is read.
 */
export function wardOpen(id: string): boolean {
  const ward = own(WARDS, id);
  const begun = (own(state.v8.w, id)?.st ?? 'ruin') !== 'ruin';
  return !!ward && !begun && state.day >= ward.day && ward.need.every(wardDone);
}

export const wardNext = (): WardId | null => WARD_ORDER.find(wardOpen) ?? null;

/** A brave robot feels safe a few days longer. */
export const wardDelay = () => Math.round(careDays * boldness());

/** The careful count on only half of what the next building will take. */
const purseForWards = () => (state.robot.brave < 0 ? state.coins - stReserve() / 2 : spendable());

/**
 * The factor only sets how much must be in the purse, halfway between plain and bold at boldness
 * 0.5; what is taken later is the bare price c.
 */
function affordable(id: WardId): boolean {
  const { c, m } = WARDS[id];
  const [plain, bold] = careCoins;
  return purseForWards() >= c * (plain + (bold - plain) * boldness()) && canMats(m);
}

/** Begins the next ward if its day has come and it can be paid. */
export function wardTryStart(): boolean {
  const v8 = state.v8;
  if (!state.station || state.ob.step !== 'done' || v8.cur || R.night) return false;
  const id = wardNext();
  // Only the first open ward is considered: if it is too dear or its day too near, a cheaper one
  // further on is not tried.
  if (!id || state.day < WARDS[id].day + wardDelay() || !affordable(id)) return false;
  const { c, m, icon, x } = WARDS[id];
  // Coins and materials were both checked above, so a start never stops half paid.
  state.coins -= c;
  payMats(m);
  v8.w[id] = { st: 'build', p: 0, day: state.day };
  v8.cur = id;
  journal('j.wardStart', { w: K(`ward.${id}`), coins: c }, icon, 'ward', { id, start: true });
  const w = T(`ward.${id}`);
  toldAtStation(
    () => toastMinor('toast.wardStart', { name: robotName(), w: K(`ward.${id}`) }, icon),
    () => state.v8.w[id]?.st === 'build',
  );
  firstTime('first_ward', { x, y: 150 });
  if (mayTell()) say('ward.say.start', { w }, 3.5);
  sfx('upgrade');
  return true;
}

function celebrate(id: WardId, b: number): void {
  const { icon, x } = WARDS[id];
  const w = T(`ward.${id}`);
  toldAtStation(() => toastMinor('toast.wardDone', { name: robotName(), w: K(`ward.${id}`), b }, icon));
  if (mayTell()) {
    say('ward.say.done', { w }, 3.5);
    fx('memory', x, 150);
  }
  if (!open16('ward', id)) sfx('bell');
}

export function wardFinish(id: WardId): void {
  const v8 = state.v8;
  v8.w[id] = { st: 'done', p: 1, day: state.day };
  // Must be cleared before the last line, since wardTryStart refuses while a ward is under way.
  if (v8.cur === id) v8.cur = null;
  const strength = barrier();
  const b = Math.round(strength * 100);
  const n = wardCount();
  const extra = { id, done: true, barrier: strength };
  journal('j.wardDone', { w: K(`ward.${id}`), b }, WARDS[id].icon, 'ward', extra);
  // The count already includes this ward, so the first five tell lore.0 to lore.4.
  if (n <= LORE) journal(`lore.${n - 1}` as 'lore.0', null, '📜', 'lore');
  celebrate(id, b);
  kick(0.12);
  addXp(10);
  wardTryStart();
}

/** What `step` game minutes add to the ward under construction. */
export function wardTick(step: number): void {
  const { cur, w } = state.v8;
  if (!isKey(WARDS, cur)) return;
  const { gmPerRealH, nightBuild } = STATION_BALANCE;
  // A current ward that has no record gets a fresh one, starting from nothing.
  const site = own(w, cur) ?? { st: 'build', p: 0, day: state.day };
  w[cur] = site;
  const h = hour();
  let gain = step / (WARDS[cur].h * gmPerRealH);
  if (h < 6 || h >= 21.5) gain *= nightBuild;
  // The factors multiply: at half pace by night, his help brings the work to 0.8 of the unaided
  // pace by day.
  if (state.act?.id === 'ward' && robotHome()) gain *= WITH_ROBOT;
  site.p = Math.min(1, site.p + gain * (R.fast16 || 1));
  phase16('ward', cur, site);
  // Summed fractions can stop just short of one, as ten steps of 0.1 give 0.9999999999999999; the
  // small tolerance lets the ward finish on that step.
  if (site.p >= 1 - 1e-9) wardFinish(cur);
}
