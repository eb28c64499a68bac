// How far a ride has come: it stands still during a stop, and every stop makes it last longer.
import type { Activity, RideStop } from '../../core/records/state';
import { rate } from '../clock/pace';
import { R, state } from '../records';
import { clamp } from '../shared/maths';
import type { RideProgress } from '../shared/things';
import { rideLen } from '../trips/lengths';

/** The ride's stops in their order. A ride from an older save knows at most one breakdown. */
export function rideStops(a: Activity): RideStop[] {
  const { brk, fixed, delay } = a.data;
  a.data.stops ??= brk === undefined ? [] : [{ p: brk, kind: 'brk', on: !!fixed, dur: delay ?? 0 }];
  return a.data.stops;
}

// Asked several times a frame: one record, refilled. Nobody keeps it.
const now: RideProgress = { p: 0, stop: false, kind: null, t: 0 };

export function rideProg(a: Activity): RideProgress {
  const len = rideLen(a);
  const elapsed = state.gt - a.t0;
  let stood = 0;
  for (const stop of rideStops(a)) {
    if (!stop.on) continue;
    const since = elapsed - stood - stop.p * len;
    if (since < 0) break;
    if (since < stop.dur) {
      now.p = stop.p;
      now.stop = true;
      now.kind = stop.kind;
      now.t = since / Math.max(1, stop.dur);
      return now;
    }
    stood += stop.dur;
  }
  now.p = clamp((elapsed - stood) / len, 0, 1);
  now.stop = false;
  now.kind = null;
  now.t = 0;
  return now;
}

/** Real seconds until the train is at a point of its way, if nothing stops it before. */
export const secondsTo = (a: Activity, { p }: RideProgress, point: number): number =>
  ((point - p) * rideLen(a)) / (rate() * R.mul);

/** His train stands on the way with something broken. */
export const brokenDown = () => state.act?.id === 'ride' && rideProg(state.act).kind === 'brk';

/** For so many game minutes it still stands at its stop; 0 on its way. */
export function standsFor(a: Activity): number {
  const { stop, t } = rideProg(a);
  return stop ? (1 - t) * rideStops(a).findLast(({ on }) => on)!.dur : 0;
}

/** The same in real seconds. */
export const standsSeconds = (a: Activity): number => standsFor(a) / (rate() * R.mul);
