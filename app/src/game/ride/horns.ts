// The soft horn on the way: for the station or town ahead, for a halt that is passed, for an animal by the rails. The gate that
// keeps horns apart is in soft-horn.ts.
import type { Activity } from '../../core/records/state';
import { R } from '../records';
import { ridesHome } from '../robot/activity/current';
import type { Animal } from '../runtime';
import type { RideProgress } from '../shared/things';
import { hornSoft } from './soft-horn';
import { rideVisScn } from './structures';

const WORTH_A_HORN = new Set([
  'deer',
  'monkey',
  'boar',
  'fox',
  'tanuki',
  'dog',
  'cat',
  'heron',
  'crane',
  'rabbit',
  'serow',
  'bear',
]);

const byTheRails = (animal: Animal, from: number, to: number) =>
  WORTH_A_HORN.has(animal.id) && !animal.flee && !animal.gone && !animal.perch && animal.x > from && animal.x < to;

function animalAhead(): boolean {
  const home = ridesHome();
  for (const animal of R.an.list) if (byTheRails(animal, home ? 24 : 104, home ? 96 : 176)) return true;
  return false;
}

export function rideHorn(ride: Activity, { p, stop }: RideProgress): void {
  const { data, t0 } = ride;
  if (!stop && p >= 0.84 && p < 0.97 && data.horn11 !== t0) {
    if (hornSoft('arrive')) data.horn11 = t0;
    return;
  }
  const passed = rideVisScn();
  const before = R.vsHorn11;
  R.vsHorn11 = passed;
  if (passed === 'station_pass' && before !== 'station_pass') hornSoft('halt');
  else if (animalAhead()) hornSoft('animal');
}
