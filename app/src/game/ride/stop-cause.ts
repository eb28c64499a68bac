// What the train stops for on its way: deer, a branch, a signal. It lies on the line before it comes into the picture, the train comes to a
// stand before it, and whatever doesn't walk away stays behind when the train goes on.
import type { Activity, RideStop } from '../../core/records/state';
import type { StopCause } from '../../core/records/view';
import { state } from '../records';
import type { RideProgress } from '../shared/things';
import { ownLen } from '../station/own-train';
import { rideStops, secondsTo, standsSeconds } from './progress';
import { RD } from './record';
import { isBad } from './stop-kinds';
import { beforeBridge, beyondEdge, landHidden } from './structures';

/** For the other kinds nothing stands on the line. */
const SEEN = new Set(['deer', 'branch', 'signal', 'weather', 'halt']);
/** By this share a second the train slows down. */
export const SLOWS = 0.9;

const current = (ride: Activity, { stop }: RideProgress): RideStop | undefined =>
  stop ? rideStops(ride).findLast(({ on }) => on) : rideStops(ride).find(({ on }) => !on);

/** By this share of the way a stop is put off where the train can't stand; later than `LATEST` there is none. */
const PUT_OFF = 0.01;
const LATEST = 0.95;

/** In a tunnel, on a bridge, at a small station or a level crossing nothing stops it: it does so in the open country beyond. */
function putOff(ride: Activity, stop: RideStop): void {
  const stops = rideStops(ride);
  stop.p += PUT_OFF;
  if (stop.p >= Math.min(LATEST, stops[stops.indexOf(stop) + 1]?.p ?? 1)) stop.on = true;
}

/** Puts the next cause on the line once the train, at its usual speed, is so near that it would soon be seen. */
export function findCause(ride: Activity, progress: RideProgress, speed: number): void {
  const stop = current(ride, progress);
  if (!stop || stop === RD.cause?.stop || !SEEN.has(stop.kind)) return;
  const seconds = progress.stop ? 0 : secondsTo(ride, progress, stop.p);
  const away = speed * Math.max(0, seconds) + RD.v / SLOWS;
  // A halt's platform reaches back along the whole train.
  const room = stop.kind === 'halt' ? 2 * ownLen() : ownLen();
  if (!progress.stop && away > beyondEdge() + room) return;
  const place = RD.d + away;
  if (!progress.stop && !stop.ty && (landHidden(place) || beforeBridge(place))) {
    putOff(ride, stop);
    return;
  }
  // The bad weather that was feared has passed.
  if (stop.kind === 'weather' && !stop.ty && !stop.on && !isBad(state.today?.weather ?? 'clear')) stop.kind = 'signal';
  RD.cause = { stop, d: place };
}

/** What stops the train next, or did last, may be in the picture: nothing else can take its place yet. */
export const causeInSight = (ride: Activity): boolean =>
  !!RD.cause && RD.key === ride.t0 && Math.abs(RD.cause.d - RD.d) < 2 * beyondEdge();

/** How far the train still rolls until it stands before the next one; null while nothing is in its way. */
export function wayLeft(ride: Activity, progress: RideProgress): number | null {
  const { cause } = RD;
  return cause && cause.stop === current(ride, progress) ? Math.max(0, cause.d - RD.d) : null;
}

const shown: StopCause = { kind: '', d: 0, t: 0, left: 0 };
export function causeView(ride: Activity, progress: RideProgress): StopCause | null {
  const { cause } = RD;
  if (!cause || RD.key !== ride.t0) return null;
  const { stop, d } = cause;
  shown.kind = stop.kind;
  shown.d = d;
  const waits = progress.stop && stop === current(ride, progress);
  shown.t = !stop.on ? 0 : waits ? progress.t : 1;
  shown.left = !stop.on ? Number.POSITIVE_INFINITY : waits ? standsSeconds(ride) : 0;
  return shown;
}
