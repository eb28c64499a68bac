// Who sits in which car of his train: the passengers of a ride take their seats in the order in which they boarded; who finds none is in no
// car.
import { CARS } from '../../data/cars';
import { own } from '../../data/lookup';
import { state } from '../records';
import { rideAct } from '../robot/activity/current';
import { changed } from '../shared/changed';
import { EMPTY } from '../shared/maths';
import { passerBy } from '../town/walkers';

export type Seats = readonly (readonly string[])[];

/** Beyond the few who are known by name, riders are strangers of that place and season. */
const rider = (id: string, i: number, pax: readonly string[]) => (pax.indexOf(id) < i ? passerBy(i) : id);

const seats: string[][] = [];
const listed: unknown[] = [];

/** Those of the ride that he is on, car by car; nobody at other times. Listed anew when that changes. */
export function seated(): Seats {
  const ride = rideAct();
  const pax = ride?.data.pax ?? EMPTY;
  const { cars } = state.train;
  if (!changed(listed, ride?.t0, cars.length, pax.length, ...pax)) return seats;
  const all = pax.map(rider);
  seats.length = 0;
  for (const kind of cars) seats.push(all.splice(0, own(CARS, kind)?.seats ?? 0));
  return seats;
}

/** The car in which a passenger sits; the first behind the engine for whoever has no seat. */
export function paxCar(id: string): number {
  const car = seated().findIndex((riders) => riders.includes(id));
  return car < 0 ? 1 : car;
}
