// What lies beside the scene in a wide window: one land for each kind of place.
import type { View } from '../../../core/records/view';
import { fields } from './fields';
import type { Land } from './land-beside';
import { carriage, ride } from './ride';
import { atLandmark, landmark, street } from './town';
import { valley } from './valley';

export function outskirts(view: View): Land {
  const { scene, night, town } = view;
  if (scene === 'car') return carriage;
  // A night run's battle may be on a ride.
  if (scene === 'ride' || (scene === 'night' && night?.place === 'train' && view.ride)) return ride;
  if (scene === 'station' || scene === 'night') return valley;
  if (scene === 'town' && town) return atLandmark(view) ? landmark : street;
  return fields;
}
