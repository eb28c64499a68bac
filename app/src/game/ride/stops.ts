// A stop on the way begins: how long it lasts, and what it brings.
import { CONFIG } from '../../core/config';
import type { Activity, RideStop } from '../../core/records/state';
import { isOneOf, own } from '../../data/lookup';
import { LOCAL_FOLK } from '../../data/passengers';
import { RIDE_EVENTS } from '../../data/ride-events';
import { TRAIN_CARE } from '../../data/train-upgrades';
import { held } from '../economy/costs';
import { firstTime } from '../intro/first-events';
import { rideNightStop } from '../night/run-stop';
import { atTheHalt } from '../passengers/riders';
import { state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { audio, live, notify, sfx, sfxIn, toast, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { walkStart } from '../town/walks';
import { seats } from '../train/comfort';
import { scratch } from '../train/damage';
import { upFx } from '../train/effects';
import { brokenDown } from './progress';
import { isBad } from './stop-kinds';

const { CITY_TRIPS, TRAIN, TRIP_RULES } = CONFIG;
/** A soft breakdown, while everything is new, takes this share of the time. */
const SOFT = 0.55;

/**
 * `parts` must not exceed what is held, or the stock would go below zero; `breakdown` sees to
 * that. Without parts the train still gains a little, 0.05, or 0.08 after a soft breakdown.
 */
function repairs(parts: number, soft: boolean): void {
  const { train, stats } = state;
  const mended = parts ? TRAIN.partFix * parts * 0.5 : 0.05 + (soft ? 0.03 : 0);
  train.condition = clamp(train.condition + mended, 0, 1);
  state.res.part = held('part') - parts;
  stats.breaks++;
  stats.fixes++;
  kick(soft ? -0.08 : -0.2);
  scratch(0, TRAIN_CARE.SCR.brkDent * (soft ? 0.5 : 1));
}

function breakdown(): number {
  // One or two parts are wanted, but no more than there are. Zero is a valid result and means the
  // long repair without parts.
  const parts = Math.min(held('part'), rint(1, 2));
  const soft = state.day <= TRIP_RULES.breakEarlyDays || state.train.tier === 0;
  const full = parts ? rint(10, 18) : rint(25, 35);
  // A full repair of 18 minutes becomes 10 when soft, one of 35 becomes 19.
  const min = soft ? Math.max(6, Math.round(full * SOFT)) : full;
  repairs(parts, soft);
  // Soft is asked first, so an early breakdown without any parts still counts as a fussy train.
  const key = soft ? 'j.fussy' : parts ? 'j.break' : 'j.breakNoParts';
  journal(key, { n: parts, min }, '🔧', 'break');
  const name = robotName();
  if (soft) sfx('brake');
  else {
    sfx('breakdown');
    if (live()) sfxIn(300, 'brake');
  }
  firstTime('first_break');
  if (soft) toastMinor('toast.fussy', { name }, '🔧', brokenDown);
  else {
    toast('toast.break', { name }, '🔧', brokenDown);
    notify('break', 'break', { name });
  }
  return min;
}

/** A small halt in the mountains: somebody gets on, or takes the seat of somebody who gets off. */
function halt(a: Activity): number {
  // The list is written back to the ride, so that somebody who gets on is kept even if the ride
  // had no list before.
  const aboard = a.data.pax ?? [];
  a.data.pax = aboard;
  const who = atTheHalt(aboard);
  const off = aboard.findIndex((id) => isOneOf(LOCAL_FOLK, id));
  // A free seat goes first; only in a full train does the first of the local folk make room. With
  // neither, or with nobody waiting, the halt stays empty.
  if (who && aboard.length < seats()) {
    aboard.push(who);
    journal('j.halt', { who: K(`p.${who}.name`) }, '🚏', 'trip', { pid: who });
  } else if (who && off >= 0) {
    // Made before the seat is overwritten below, since afterwards both names would be the
    // newcomer's. The loop needs the old id in the seat for the same reason.
    const vars = { who: K(`p.${who}.name`), off: K(`p.${aboard[off]}.name`) };
    // Whatever was still to come with the one who leaves comes with the other.
    for (const event of a.data.events ?? []) {
      if (event.pid !== aboard[off]) continue;
      // Only what has not begun is passed on. An event in any other state ends here, so the
      // newcomer doesn't step into the middle of it.
      if (event.state === 'wait') event.pid = who;
      else event.state = 'done';
    }
    aboard[off] = who;
    journal('j.haltSwap', vars, '🚏', 'trip', { pid: who });
  } else journal('j.haltEmpty', null, '🚏', 'trip');
  return rint(5, 9);
}

function view(a: Activity): number {
  walkStart(a, a.town!, 'nature', true);
  return CITY_TRIPS.viewStopMin + rint(0, 4);
}

/**
 * The share of a delay that remains after the train's `safe` effect: an effect of 0.4 leaves 0.6.
 */
const safe = () => 1 - upFx('safe');
const minutes = (kind: 'deer' | 'signal' | 'weather' | 'branch') => rint(...RIDE_EVENTS.STOP_DUR[kind]);

function signal(): number {
  journal('j.signal', null, '🚦', 'trip');
  return minutes('signal');
}

/** A typhoon says itself how long it takes. What the plan feared may have passed: then only a signal holds the train. */
function badWeather(_: Activity, stop: RideStop): number {
  const w = state.today?.weather ?? 'clear';
  if (!stop.ty && !isBad(w)) {
    // Changed on the stop itself, because `causeView` reads the kind from there and the picture
    // must show a signal too. `findCause` does the same when it places the cause, but the weather
    // may have changed since.
    stop.kind = 'signal';
    return signal();
  }
  const storm = w === 'storm' ? 1.3 : 1;
  // Only half of the time can be saved by the `safe` effect: 10 minutes in a storm with 0.6
  // remaining give 10 * 1.3 * 0.8, so 10. The floor of 5 doesn't hold for `ty`, where a missing
  // duration counts as 0.
  const min = stop.ty ? (stop.tyDur ?? 0) : Math.max(5, Math.round(minutes('weather') * storm * (0.5 + 0.5 * safe())));
  journal(stop.ty ? 'j.tyRide' : 'j.stopWeather', { min, w: K(`wx.${w}`) }, stop.ty ? '🌀' : '🌧️', 'trip');
  return min;
}

function branch(): number {
  scratch(TRAIN_CARE.SCR.branch);
  state.res.wood = held('wood') + 1;
  journal('j.branch', { name: robotName() }, '🌿', 'trip');
  return minutes('branch');
}

function deer(): number {
  journal('j.deer', null, '🦌', 'trip');
  if (live()) audio('animal', 'deer');
  // Here the effect counts in full, unlike with the weather: 8 minutes at 0.6 become 5, and 3 is
  // the least.
  return Math.max(3, Math.round(minutes('deer') * safe()));
}

/**
 * Each entry journals its stop, apart from `view`, and returns the minutes. It may also change the
 * stop or the ride. `brk` and `yokai` are handled in `beginStop` before this table is asked.
 */
const ON_THE_WAY: Record<string, (a: Activity, stop: RideStop) => number> = {
  signal,
  weather: badWeather,
  branch,
  deer,
  halt,
  view,
};

/** The ride lasts longer by what the stop takes. */
export function beginStop(a: Activity, stop: RideStop): void {
  // Set before anything else, and so also for a night stop that returns early: while the train
  // stands, `current` in stop-cause.ts takes the last stop that is on.
  stop.on = true;
  // If `rideNightStop` takes the stop over, no minutes are added here. If it declines, the kind
  // has no entry in the table and the stop becomes a `view`.
  if (stop.kind === 'yokai' && rideNightStop(a, stop)) return;
  if (stop.kind === 'brk') stop.dur = breakdown();
  else {
    // Breakdowns are left out of the trip's count of stops; `repairs` counts them in the stats.
    if (state.trip) state.trip.stops++;
    sfx('brake');
    stop.dur = (own(ON_THE_WAY, stop.kind) ?? view)(a, stop);
  }
  a.dur += stop.dur;
}
