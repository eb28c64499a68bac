// Who sits in which car: passengers take their seats in the order in which they boarded.
import type { Activity } from '../../core/records/state';
import { CARS } from '../../data/cars';
import { own } from '../../data/lookup';
import { state } from '../records';

const seatsOf = (kind: string) => own(CARS, kind)?.seats ?? 0;

/** The car in which a passenger of the ride sits; the first behind the engine for whoever has no seat. */
export function paxCar(a: Activity, pid: string): number {
  let place = a.data.pax?.indexOf(pid) ?? -1;
  if (place < 0) return 1;
  const { cars } = state.train;
  for (let i = 0; i < cars.length; i++) {
    place -= seatsOf(cars[i]);
    if (place < 0) return i;
  }
  return 1;
}
