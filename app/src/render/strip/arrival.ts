// During a ride the place at its end is painted between frames, as it will be by then, also while the player looks into the carriages:
// arriving then costs no frame more than any other.
import type { View } from '../../core/records/view';
import { expectWards } from '../night/wards/frames';
import { WIDE } from '../shared/metrics';
import { expectSites } from '../shared/station/sites/memory';
import { worldW } from '../shared/world-width';
import { townAhead } from '../town/wide/picture';
import { stationAhead } from './station/build';

/** In every frame on the rails. */
export function expectArrival(view: View): void {
  if (!view.ride) return;
  if (view.ride.to !== 'station') {
    townAhead(view, worldW(view, 'town'));
    return;
  }
  const width = worldW(view, 'station');
  expectSites(view);
  stationAhead(view, width, WIDE.ih);
  expectWards(view, width);
}
