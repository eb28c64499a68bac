// The course of a typhoon: its beginning, the ride or the town that it catches, its end and what it leaves behind.
// When one comes is in plan.ts; tying the station down and cleaning up are activities of their own.
import type { Activity, WeatherPlan } from '../../core/records/state';
import { hour } from '../clock/time';
import { firstTime } from '../intro/first-events';
import { state } from '../records';
import { rideProg, rideStops } from '../ride/progress';
import { causeInSight } from '../ride/stop-cause';
import { setAct } from '../robot/activity/begin';
import { lifeReset } from '../robot/life/update';
import { robotName } from '../robot/name';
import { notify, toast, toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { clamp, rint } from '../shared/maths';
import { K } from '../shared/texts';
import { tiedDown } from './now';
import { THROUGH_NIGHT } from './plan';

/** Activities that he drops to tie the station down. */
const DROPPED = new Set(['station', 'rest', 'gather', 'build', 'idle', 'garden', 'chores', 'craft', 'bodywork']);
const LONGEST_WAIT = 150;

function secureStation(): void {
  if (!state.act || !DROPPED.has(state.act.id) || tiedDown()) return;
  lifeReset();
  setAct('secure', rint(40, 55));
}

/** Then he neither stays at the station nor goes out to clean up, as the notices say. */
const away = () => state.act?.id === 'ride' || state.act?.id === 'town';

function tyStart(plan: WeatherPlan): void {
  const v7 = state.v7;
  v7.tyOn = true;
  if (!plan.cont) {
    const name = robotName();
    v7.tyN = (v7.tyN ?? 0) + 1;
    journal('j.tyStart', { name }, '🌀', 'weather');
    if (!away()) {
      toast('toast.typhoon', { name }, '🌀');
      notify('break', 'typhoon', { name });
    }
    firstTime('first_typhoon');
    if (!away() && (state.today?.trips ?? 0) < 2) {
      v7.cancel = (v7.cancel ?? 0) + 1;
      journal('j.tyCancel', { name }, '🚫', 'trip');
    }
  }
  secureStation();
}

/** The train waits on the way, once a ride. */
function tyRide(ride: Activity, plan: WeatherPlan, h: number): void {
  const at = rideProg(ride);
  if (at.stop || causeInSight(ride)) return;
  ride.data.tyDelay = true;
  if (at.p > 0.95) return;
  const tyDur = Math.round(clamp((plan.ty1 - h) * 60, 20, 70));
  const stops = rideStops(ride);
  const next = stops.findIndex((stop) => !stop.on && stop.p > at.p);
  const stop = { p: at.p + 0.002, kind: 'weather', on: false, dur: 0, ty: true, tyDur };
  stops.splice(next < 0 ? stops.length : next, 0, stop);
}

function waitInTown(stay: Activity, plan: WeatherPlan, h: number): void {
  stay.data.tyWait = true;
  const until = state.gt + Math.min(LONGEST_WAIT, (plan.ty1 - h) * 60 + 10);
  stay.dur = Math.max(stay.dur, until - stay.t0);
  journal('j.tyTown', { town: K(`town.${stay.town}`), name: robotName() }, '🌀', 'trip');
}

function tyEnd(): void {
  const v7 = state.v7;
  const { train, station } = state;
  const tied = v7.secured > 0 && v7.secured >= state.day - 1;
  v7.tyOn = false;
  v7.debris = 1;
  v7.branch = true;
  train.clean = clamp(train.clean - 0.3, 0, 1);
  train.scratches = clamp(train.scratches + 0.14 * (tied ? 0.6 : 1), 0, 1);
  train.dents = clamp(train.dents + 0.05 * (tied ? 0.5 : 1), 0, 1);
  if (station) station.dirt = clamp(station.dirt + 0.3, 0, 1);
  const name = robotName();
  journal('j.tyEnd', { name }, '🌤️', 'weather');
  if (!away()) toastMinor('toast.tyEnd', { name }, '🌤️');
}

/** Once a minute. A typhoon whose end the clock jumped over ends on the next day without one. */
export function tyTick(): void {
  const plan = state.today?.wplan;
  if (!plan?.ty) {
    if (state.v7.tyOn) tyEnd();
    return;
  }
  const h = hour();
  if (h >= plan.ty0 && h < plan.ty1) {
    if (!plan.on) {
      plan.on = true;
      tyStart(plan);
    }
    const { act } = state;
    if (act?.id === 'ride' && !act.data.tyDelay) tyRide(act, plan, h);
    if (act?.id === 'town' && !act.data.tyWait) waitInTown(act, plan, h);
  } else if (plan.on && !plan.off && h >= plan.ty1) {
    plan.off = true;
    if (plan.ty1 < THROUGH_NIGHT) tyEnd();
  }
}
