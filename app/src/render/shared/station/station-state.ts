// How far the home station has been rebuilt, for the painters of both windows: the state of each building as its still picture shows it, and
// what stands there while the game gives no station.
import { BLD_IDS } from '../../../art/station/buildings';
import type { StationView, View } from '../../../core/records/view';
import { S16 } from '../../traces';

const STANDING = new Set<string>([
  'platform',
  'roof',
  'waiting_room',
  'ticket_office',
  'lamp_row',
  'flower_beds',
  'depot',
  'workshop',
  'water_tower',
  'garden',
]);
let plain: StationView | null = null;
/** What is shown while the game gives no station: the first ten buildings stand. */
function plainStation(): StationView {
  plain ??= {
    level: 3,
    residents: [],
    props: [
      { id: 'cat', x: 150 },
      { id: 'sparrows', x: 70 },
      { id: 'vending', x: 18 },
    ],
    buildings: BLD_IDS.map((id) => ({ id, state: STANDING.has(id) ? 'done' : 'ruin', p: 1 })),
  } as unknown as StationView;
  return plain;
}

export const stationOf = (view: View): StationView => (view.station?.buildings ? view.station : plainStation());

type BuildingState = { id: string; state: 'ruin' | 'build' | 'done'; p: number; special?: boolean };
const RUIN: BuildingState = { id: '', state: 'ruin', p: 0 };

/** The platform's canopy isn't raised anew in the strip: it stands over its own site, and is mended bay by bay. */
export const isMended = (id: string): boolean => id === 'roof';

/** While a site raises a building, the site shows the work and the still picture keeps the ruin, or a great one's empty place. */
export const raised = ({ id, state }: { id: string; state?: string }): boolean =>
  state === 'build' && !isMended(id) && (id === S16.hide || id === S16.hide2);

export function bState(station: StationView, id: string): BuildingState | null {
  const known = station.buildings.find((b) => b.id === id);
  if (!known) return null;
  return raised(known) ? RUIN : known;
}

/** Changes with every building that is to be painted anew; work on one counts in quarters. */
export function stBKey(station: StationView): string {
  let key = '';
  for (const b of station.buildings) {
    // A great one already has its place.
    const state = raised(b) ? (b.special ? 'site' : 'ruin') : b.state || 'ruin';
    key += b.id.slice(0, 3) + state[0];
    if (state === 'build') key += Math.round(4 * (b.p || 0));
  }
  return key;
}

export const hasProp = (station: StationView | null, prop: string): boolean =>
  !!station?.props?.some(({ id }) => id === prop);
