// The robot's own train at the station: when it stands at the platform, how it comes in, takes the robot or lets him out,
// waits parked by day and leaves. The one pair of rails and the visiting trains on it are in trains.ts; the robot's steps
// into and out of the cab belong to his body.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { Passenger, StationTrain } from '../../core/records/view';
import { WEATHER } from '../../data/weather';
import { hour, phase } from '../clock/time';
import { waitingFor } from '../passengers/next-scene';
import { R, state } from '../records';
import { hornSoft } from '../ride/soft-horn';
import { departBell, live, sfx, sfxArg, sfxIn, unseenYet } from '../shared/calls';
import { carWidth } from '../train/width';
import { tyNow } from '../weather/now';
import { pastEdge } from './call-train';
import { toward } from './depth';

const { LAYOUT, W } = CONFIG;
const BELL_SEC = 2.1;
/** He is seen at home for so many seconds, however soon he leaves again. */
const AT_HOME = 9;
/** Columns a second with which a train sets out, and how many more each column brings that it leaves behind. */
type Departure = readonly [setsOut: number, gathers: number];
const DEPARTURE: Departure = [10, 1.3];
/** How fast a wreck rolls with nobody at the controls. */
const BY_ITSELF = 16;
/** A bell that nobody could hear counts as rung long ago. */
const UNHEARD = 9;

/** Work on the train itself. */
const TRAIN_ACTS = new Set(['chores', 'fix', 'depot', 'findTrain', 'repairTrain', 'bodywork']);
const NEVER_PARKED = new Set(['ride', 'town', 'night', 'sleep', 'vigil', 'findTrain', 'repairTrain']);

export const ownLen = () => state.train.cars.reduce((sum, kind) => sum + carWidth(kind) + 2, -2);
/** Where its left end stops. */
export const ownStop = () => Math.min(36, W - 6 - ownLen());
/** The cab's door: the engine is the car on the right. */
export const ownCabX = () => ownTrain()?.cab ?? Math.round(ownStop() + ownLen() - carWidth('loco') / 2);

export const ownTrain = (): StationTrain | null => (R.train?.kind === 'own' ? R.train : null);

/** A train that nothing else at the station may get in the way of. */
export function trainBusy(): boolean {
  const train = R.train;
  return !!train && (train.kind !== 'own' || train.mode === 'arrive' || train.mode === 'depart');
}

/** Whether it waits at the platform for its next trip. */
export function parkWanted(): boolean {
  const { act, ob, train } = state;
  if (!act || ob.step !== 'done' || train.vines > 0 || NEVER_PARKED.has(act.id) || R.d20?.hold) return false;
  const [from, until] = WEATHER.park;
  const h = hour();
  if (h < from || h >= until || tyNow()) return false;
  // The local train will need the platform.
  return act.id !== 'station' || !waitingFor(phase());
}

export function ownWanted(): boolean {
  const { act } = state;
  if (!act || R.scene !== 'station' || R.carMode || R.night) return false;
  return TRAIN_ACTS.has(act.id) || parkWanted();
}

function enter(mode: NonNullable<StationTrain['mode']>, parked: boolean, carry: string[] = []): void {
  R.train = {
    kind: 'own',
    x: parked ? ownStop() : -ownLen() - pastEdge(20),
    doors: 0,
    state: parked ? 'park' : 'in',
    timer: 0,
    carry,
    spawned: 0,
    mode,
    boarded: mode === 'arrive',
    bellT: null,
  };
}

/** It sets out for the platform; whom it carries gets off there. */
export function ownCall(mode: NonNullable<StationTrain['mode']>, carry: string[] = []): void {
  enter(mode, false, carry);
  if (mode === 'arrive' || mode === 'depart') hornSoft('station');
}

/** He leaves on a trip: the train at the platform takes him, or one comes for him. Who is just coming home gets off first. */
export function ownDepart(): void {
  const train = ownTrain();
  if (!train || train.state === 'out') {
    ownCall('depart');
    return;
  }
  train.again = train.mode === 'arrive' && (train.state === 'in' || train.state === 'stop');
  if (!train.again) takeHim(train);
}

function takeHim(train: StationTrain): void {
  train.mode = 'depart';
  train.again = false;
  train.bellT = null;
  if (train.state === 'park' || train.state === 'close') {
    train.state = 'stop';
    train.timer = 0;
  }
}

const free = () => state.tut.done && live() && !R.dialog && !R.passengers.length && !R.night;

/** With the rails empty: brings the train when it is wanted. It rolls in early in the morning, and wherever one would see it appear. */
export function bringOwnTrain(): void {
  if (!ownWanted() || !free()) return;
  if (parkWanted()) {
    const early = R.parkDay !== state.day && hour() < WEATHER.park[0] + 1;
    R.parkDay = state.day;
    if (early || R.lineSeen) ownCall('park');
    else enter('park', true);
  } else if (state.train.vines > 0) {
    // Its wheels are fine: while he looks for it, it rolls out of the depot by its own weight.
    enter('park', !R.lineSeen);
  } else ownCall('depot');
}

/** A train leaves to the right from wherever it stands, or rolls on, and is gone once nobody can see it any more. */
export function pullOut(train: StationTrain, [setsOut, gathers]: Departure, dt: number): void {
  train.from ??= train.x;
  train.x += Math.max(train.v ?? 0, setsOut + gathers * (train.x - train.from)) * dt;
  if (train.x > W + pastEdge(10)) R.train = null;
}

function turn(train: StationTrain, next: StationTrain['state']): void {
  train.state = next;
  train.timer = 0;
}

/** Coming home, the ride has braked already, when the sound module can let it. */
const brakedBefore = (train: StationTrain) =>
  train.mode === 'arrive' && !!QM.Audio?.train && R.rideBrakeT !== undefined && R.t - R.rideBrakeT < 60;

function arrive(train: StationTrain, dt: number): void {
  if (train.mode === 'arrive' && unseenYet(train.timer)) return;
  const stop = ownStop();
  const most = state.train.vines > 0 ? BY_ITSELF : Number.POSITIVE_INFINITY;
  train.x = toward(train.x, stop, Math.min(most, Math.max(5, Math.abs(stop - train.x) * 1.4)) * dt);
  if (Math.abs(stop - train.x) > 0.5) return;
  train.x = stop;
  turn(train, train.mode === 'park' ? 'park' : 'stop');
  if (train.mode === 'park') return;
  if (!brakedBefore(train)) sfx('brake');
  if (live()) sfxIn(350, 'stopPsh');
}

function letRobotOut(train: StationTrain): void {
  train.boarded = false;
  Object.assign(R.robot, {
    x: ownCabX(),
    y: LAYOUT.feetY,
    z: 0.02,
    dir: -1,
    ent: 1,
    entOut: true,
    mode: 'walk',
    tx: 100,
    after: 'idle',
  });
  sfx('doorOpen');
}

/** Rings once; true when the train may go. */
export function bellRung(train: StationTrain): boolean {
  train.bellT ??= departBell() ? train.timer : train.timer - UNHEARD;
  return train.timer >= train.bellT + BELL_SEC;
}

/** Of those who ride with him: the others go away, past the platform's edge. */
export const getsOn = ({ tx }: Passenger): boolean => tx >= 0;

const gettingOff = ({ spawned, carry }: StationTrain) =>
  spawned < carry.length || R.company.some((p) => p.state === 'arrive');

function stand(train: StationTrain, dt: number): void {
  train.doors = Math.min(1, train.doors + 2 * dt);
  if (train.mode === 'depart') {
    if (train.boarded && train.timer > 0.8 && !R.company.some(getsOn) && bellRung(train)) turn(train, 'close');
  } else if (train.mode === 'arrive' && train.boarded) {
    if (train.timer > 0.9) letRobotOut(train);
  } else if (train.again) {
    if (train.timer > AT_HOME && !gettingOff(train)) takeHim(train);
  } else if (train.timer > 2.6 && !gettingOff(train)) turn(train, 'close');
}

function close(train: StationTrain, dt: number): void {
  train.doors = Math.max(0, train.doors - 2 * dt);
  if (train.doors > 0) return;
  if (train.mode !== 'depart' && ownWanted()) {
    // Whatever it came for is over: from here on it only waits.
    train.mode = 'park';
    turn(train, 'park');
    return;
  }
  turn(train, 'out');
  if (train.mode === 'depart') sfxArg('depart', state.train.cars.length || 3);
  else train.mode = 'away';
}

/** One frame; `timer` has been counted. */
export function ownUpdate(train: StationTrain, dt: number): void {
  if (train.state === 'in') arrive(train, dt);
  else if (train.state === 'stop') stand(train, dt);
  else if (train.state === 'close') close(train, dt);
  else if (train.state === 'park') sendAway(train);
  else pullOut(train, DEPARTURE, dt);
}

/** A parked train that is no longer wanted leaves quietly; true when it does. */
function sendAway(train: StationTrain): boolean {
  if (train.state !== 'park' || train.mode === 'depart' || ownWanted()) return false;
  train.mode = 'away';
  turn(train, 'out');
  return true;
}
