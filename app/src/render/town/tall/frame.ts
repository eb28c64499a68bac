// The towns of the full window: cities and villages, and the three first towns with the train behind the street.
import type { View } from '../../../core/records/view';
import { CB } from './cities/builders';
import { frameCity } from './city-frame';
import { cityAhead } from './kit';
import { frameOldTown } from './old-towns/frame';
import { isOld, type OldTown, oldTownAhead } from './old-towns/kit';

/** Whatever is neither a city nor a village looks like the market town. */
const oldTown = (id = 'market'): OldTown => (isOld(id) ? id : 'market');

export function frameTown(view: View, t: number, dt: number): void {
  const id = view.town?.id;
  if (id && CB[id]) frameCity(view, t, dt);
  else frameOldTown(view, oldTown(id), t, dt);
}

/** In every frame of a ride: by the arrival the town's picture is there. */
export function tallTownAhead({ ride, season = 'autumn' }: View): void {
  if (!ride || ride.to === 'station') return;
  if (CB[ride.to]) cityAhead({ id: ride.to, season, lm: false });
  else oldTownAhead({ id: oldTown(ride.to), season });
}
