// What the train stops for on its way: deer, a branch, a signal. It lies on the line before it comes into the picture, the train comes to a
// stand before it, and whatever doesn't walk away stays behind when the train goes on.
import type { Activity, RideStop } from '../../core/records/state';
import type { StopCause } from '../../core/records/view';
import { rate } from '../clock/pace';
import { R, state } from '../records';
import type { RideProgress } from '../shared/things';
import { ownLen } from '../station/own-train';
import { rideLen } from '../trips/lengths';
import { rideStops } from './progress';
import { RD } from './record';
import { isBad } from './stop-kinds';
import { beyondEdge } from './structures';

/** For the other kinds nothing stands on the line. */
const SEEN = new Set(['deer', 'branch', 'signal', 'weather', 'halt']);
/** By this share a second the train slows down. */
export const SLOWS = 0.9;

const current = (ride: Activity, { stop }: RideProgress): RideStop | undefined =>
  stop ? rideStops(ride).findLast(({ on }) => on) : rideStops(ride).find(({ on }) => !on);

/** Puts the next cause on the line once the train, at its usual speed, is so near that it would soon be seen. */
export function findCause(ride: Activity, progress: RideProgress, speed: number): void {
  const stop = current(ride, progress);
  if (!stop || stop === RD.cause?.stop || !SEEN.has(stop.kind)) return;
  const seconds = progress.stop ? 0 : ((stop.p - progress.p) * rideLen(ride)) / (rate() * R.mul);
  const away = speed * Math.max(0, seconds) + RD.v / SLOWS;
  if (!progress.stop && away > beyondEdge() + ownLen()) return;
  // The bad weather that was feared has passed.
  if (stop.kind === 'weather' && !stop.ty && !stop.on && !isBad(state.today?.weather ?? 'clear')) stop.kind = 'signal';
  RD.cause = { stop, d: RD.d + away };
}

/** How far the train still rolls until it stands before the next one; null while nothing is in its way. */
export function wayLeft(ride: Activity, progress: RideProgress): number | null {
  const { cause } = RD;
  return cause && cause.stop === current(ride, progress) ? Math.max(0, cause.d - RD.d) : null;
}

const shown: StopCause = { kind: '', d: 0, t: 0 };
export function causeView(ride: Activity, progress: RideProgress): StopCause | null {
  const { cause } = RD;
  if (!cause || RD.key !== ride.t0) return null;
  const { stop, d } = cause;
  shown.kind = stop.kind;
  shown.d = d;
  shown.t = !stop.on ? 0 : progress.stop && stop === current(ride, progress) ? progress.t : 1;
  return shown;
}
