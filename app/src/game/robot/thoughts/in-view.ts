// Which of his thoughts speak of something that the player should see with him, and whether it is there. What isn't in the picture stays a
// gesture.
import { QM } from '../../../core/qm';
import { own } from '../../../data/lookup';
import type { RideSight } from '../../../render/api';
import { R, state } from '../../records';
import { RD } from '../../ride/record';
import { ask } from '../../shared/calls';

const NEON = new Set(['tokyo', 'osaka']);
const blueSky = () => state.today?.weather === 'clear';

/** What is there only sometimes, or in some places. */
const THERE: Record<string, () => boolean> = {
  // The request board, for which the full window's narrow quay has no room.
  'v12.th.town.2': () => state.act?.town !== 'harbor' || QM.Render?.getMode() !== 'tall',
  'v12.th.town.10': () => NEON.has(state.act?.town ?? ''),
  'v12.th.clear.0': blueSky,
  'v12.th.clear.3': blueSky,
  'v12.th.clear.4': blueSky,
};

/** What he may see beside the line, and what he thinks of it. */
const BESIDE_THE_LINE: Record<string, RideSight> = {
  'v12.th.ride.1': 'fields',
  'v12.th.ride.3': 'crossing',
  'v12.th.ride.5': 'scarecrow',
  'v12.th.ride.8': 'dog',
  'v12.th.ride.10': 'farmer',
};
const OF_THE_WHEELS = new Set(['v12.th.ride.0', 'v12.th.ride.1', 'v12.th.ride.8']);
/** Under way nobody gets on, and in his cab there are no steps in the snow and no flakes on his antenna. */
const NOT_IN_THE_CAB = new Set([
  'v12.th.pax.0',
  'v12.th.snow.0',
  'v12.th.snow.1',
  'v12.th.snow.2',
  'v12.th.snow.4',
  'v12.th.fog.1',
]);

/** Whoever looks into the train sees none of it. */
export const rideShows = (sight: RideSight, region?: string): boolean =>
  !R.carMode && !!ask('what the ride shows', () => QM.Render?.rideShows(sight, region));

function seenFromTheTrain(key: string): boolean {
  if (NOT_IN_THE_CAB.has(key) || (OF_THE_WHEELS.has(key) && RD.v < 5)) return false;
  const sight = own(BESIDE_THE_LINE, key);
  return !sight || (!RD.tun && rideShows(sight));
}

/** Whether the picture has what the words of a thought speak of. */
export function inView(key: string): boolean {
  if (R.scene === 'ride' && !seenFromTheTrain(key)) return false;
  return own(THERE, key)?.() ?? true;
}

const names = (list: string) => new Set(list.split(' '));
/** Places of a walk that no street shows, and those that one of the two windows doesn't. */
const OUT_OF_SIGHT = {
  both: names(
    'market.nature kanazawa.nature tokyo.nature kyoto.nature kurama.nature shirakawa.nature kawagoe.nature odawara.nature enoshima.nature asuka.street',
  ),
  tall: names('market.landmark osaka.street ohara.nature kurama.street miyama.street'),
  wide: names('harbor.nature kamakura.nature hakone.nature osaka.nature miyama.nature'),
};

/** Whether one sees the place that he walks to in a town. */
export function townShows(town: string, spot: string): boolean {
  const place = `${town}.${spot}`;
  const mode = QM.Render?.getMode() === 'tall' ? 'tall' : 'wide';
  return !OUT_OF_SIGHT.both.has(place) && !OUT_OF_SIGHT[mode].has(place);
}
