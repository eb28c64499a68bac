// The one pair of rails at the station and the train on it: visitors come in, let people out, wait for those who leave, ring
// and go. Runs only while someone watches; unseen, the same people come and go without a train.
// The robot's own train is in own-train.ts, the people are in passengers/.
import { CONFIG } from '../../core/config';
import type { StationTrain } from '../../core/records/view';
import { TRAIN_DUE } from '../../data/station-scene';
import { door22 } from '../passengers/boarding';
import { spawnPassenger } from '../passengers/platform';
import { R } from '../records';
import { live, sfx, sfxIn } from '../shared/calls';
import { pastEdge } from './call-train';
import { bellRung, bringOwnTrain, ownUpdate, pullOut } from './own-train';

const TRAIN_STOP = 6;
const DEPARTURE = [20, 1.5] as const;
const { BOARDING, W } = CONFIG;

/** It waits a while for whoever is still on the platform. */
const waitsForPeople = ({ timer }: StationTrain) =>
  R.passengers.length > 0 && timer < BOARDING.hold && R.scene === 'station' && live();

function comeIn(train: StationTrain, dt: number): void {
  // Sent away before it stands, it rolls on.
  train.v = Math.max(4, (TRAIN_STOP - train.x) * 1.6);
  train.x = Math.min(TRAIN_STOP, train.x + train.v * dt);
  if (TRAIN_STOP - train.x > 0.5) return;
  train.x = TRAIN_STOP;
  train.v = 0;
  train.state = 'stop';
  train.timer = 0;
  if (train.kind !== 'local') return;
  sfx('stopPsh');
  sfxIn(700, 'doorOpen');
}

function standLocal(train: StationTrain, dt: number): void {
  train.doors = Math.min(1, train.doors + 2 * dt);
  const { carry, spawned: i, timer } = train;
  if (train.doors >= 1 && i < carry.length && timer > 0.6 + 0.7 * i) {
    train.spawned++;
    spawnPassenger(carry[i], door22(train, 60 + 60 * i));
  }
  if (train.spawned < carry.length || timer <= 3 + 0.7 * carry.length) return;
  if (train.bellT == null && waitsForPeople(train)) return;
  if (bellRung(train)) train.state = 'close';
}

function closeDoors(train: StationTrain, dt: number): void {
  train.doors = Math.max(0, train.doors - 2 * dt);
  if (train.doors > 0) return;
  train.state = 'out';
  sfx('trainLeave');
}

/** Its bell has rung, and people step aside before it comes. Whoever watched his ride home finds them waiting. */
const announced = ({ state, mode, timer }: StationTrain) => state === 'in' && mode !== 'arrive' && timer < TRAIN_DUE;

export function trainUpdate(dt: number): void {
  if (R.cold) return;
  const train = R.train;
  if (!train) bringOwnTrain();
  R.lineSeen = R.scene === 'station' && live();
  if (!train) return;
  train.timer += dt;
  if (announced(train)) return;
  if (train.kind === 'own') {
    ownUpdate(train, dt);
    return;
  }
  if (train.state === 'in') comeIn(train, dt);
  else if (train.state === 'close') closeDoors(train, dt);
  else if (train.state === 'stop') {
    // A yokai train stands until its night is over.
    if (train.kind === 'local') standLocal(train, dt);
  } else if (train.state === 'pass') {
    train.x += (train.v ?? 120) * dt;
    if (train.x > W + pastEdge(10)) R.train = null;
  } else pullOut(train, DEPARTURE, dt);
}
