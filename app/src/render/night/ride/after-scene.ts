// What the night adds to a finished picture of a ride or a town.
import type { View } from '../../../core/records/view';
import { B } from '../../surface';
import { v8RideNight } from './ride';
import { v8TownNight } from './town';

/** Sends a finished ride or town to the painter of its night. */
export function v8Post(view: View, t: number, scene: string, wide: boolean): void {
  if (scene === 'ride' && view.ride?.night) v8RideNight(B, view, t);
  else if (scene === 'town') v8TownNight(B, view, t, wide);
}
