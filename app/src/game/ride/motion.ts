// The ride in real time. Its progress counts in game minutes, but the picture scrolls by seconds: the progress gives a speed
// (pull away, run, brake, stand), and the speed a distance along the line that picture and sound share.
import type { Activity } from '../../core/records/state';
import { R, state } from '../records';
import { audio, departBell } from '../shared/calls';
import type { RideProgress } from '../shared/things';
import { ownTrain } from '../station/own-train';
import { crossingUpdate } from './crossing';
import { rideHorn } from './horns';
import { rideProg } from './progress';
import { beginRide, RD, rideLoco } from './record';
import { showRideAt } from './scenery';
import { trainSound } from './sound';
import { findCause, SLOWS, wayLeft } from './stop-cause';
import { inTunnel, rideAnchors } from './structures';

/** Seconds that the train stands for the bell of a halt. */
const BELL_HOLD = 2.4;
const KMH = 1.1;

function ridden(): Activity | null {
  const { act } = state;
  return act?.id === 'ride' && !R.cold && !R.night && state.tut.done ? act : null;
}

/** The share of the top speed at a point of the way: he pulls away, and brakes over the last tenth. */
export const speedShare = ({ p, stop }: RideProgress): number =>
  stop || p >= 1 ? 0 : Math.min(1, 0.2 + p / 0.08, 0.1 + (1 - p) / 0.1);

/** The train still stands at the platform; in a town until he has walked back to it. */
const boarding = () => {
  if (R.scene === 'town') return true;
  const train = R.scene === 'station' ? ownTrain() : null;
  return !!train && (train.state !== 'out' || train.mode !== 'depart');
};

/** Counts down the time that the train stands for a bell; true while it does. */
function heldByBell(progress: RideProgress | null, scrolling: boolean, dt: number): boolean {
  const leavesHalt = R.rStop11 && R.rStopK11 === 'halt' && !progress?.stop;
  if (leavesHalt && scrolling && RD.v < 3 && departBell()) R.depHold = BELL_HOLD;
  R.rStop11 = !!progress?.stop;
  R.rStopK11 = progress?.stop ? progress.kind : null;
  if (!progress) R.depHold = 0;
  const left = R.depHold ?? 0;
  if (left <= 0) return false;
  R.depHold = left - dt;
  return true;
}

function tellSpeed(kmh: number): void {
  if (Math.abs(kmh - RD.kmh) < 2 && (kmh === 0) === (RD.kmh === 0)) return;
  RD.kmh = kmh;
  audio('trainSpeed', kmh);
}

function tellTunnel(inside: boolean): void {
  if (inside === RD.tun) return;
  RD.tun = inside;
  audio('tunnel', inside);
}

export function rideUpdate(dt: number): void {
  const ride = ridden();
  const onScreen = !!ride && R.scene === 'ride' && !R.carMode;
  const scrolling = onScreen || (!!ride && R.carMode);
  const progress = ride && rideProg(ride);
  if (ride) {
    if (RD.key !== ride.t0) beginRide(ride.t0);
    rideAnchors(ride);
  }
  const held = heldByBell(progress, scrolling, dt);
  const top = 46 + 30 * state.train.condition;
  if (scrolling) findCause(ride!, progress!, top);
  const left = ride && wayLeft(ride, progress!);
  const share = progress && (left !== null && left > 1 ? 1 : speedShare(progress));
  const target = !share || held || boarding() ? 0 : top * share;
  RD.v += (target - RD.v) * Math.min(1, SLOWS * dt);
  if (left !== null) RD.v = Math.min(RD.v, SLOWS * left);
  if (scrolling) {
    showRideAt(RD.d, RD.v);
    RD.d += RD.v * Math.min(dt, 0.25);
  }
  const kmh = ride ? Math.round(RD.v * KMH) : 0;
  tellSpeed(kmh);
  crossingUpdate(onScreen);
  trainSound(kmh, !!ride);
  tellTunnel(onScreen && inTunnel(RD.d, rideLoco()));
  if (ride && progress && onScreen && RD.v > 15) rideHorn(ride, progress);
}
