// The strips of the first three destinations, painted once for each season.
import { recent } from '../../../art/recent';
import { season as seasonPalette } from '../../../art/sky';
import type { View } from '../../../core/records/view';
import { harborMid, harborNear } from './harbor';
import { mkStrips, type StripKit } from './kit';
import { marketMid, marketNear } from './market';
import { type Destination, paintMountains } from './mountains';
import { onsenMid, onsenNear } from './onsen';

const PAINTERS = {
  market: [marketMid, marketNear],
  harbor: [harborMid, harborNear],
  onsen: [onsenMid, onsenNear],
} as const;

const destination = (id: string): Destination => (id === 'harbor' || id === 'onsen' ? id : 'market');

/** Each is a megabyte with its lit copies; two seasons or towns are ever in sight at once. */
const kits = recent<StripKit>(6);

/** Landscapes in strips that repeat every 360 columns: of the first three destinations, and of a region. */
export function rideKit(id: string, season: string): StripKit {
  const dest = destination(id);
  return kits.get(`${dest}|${season}`, () => {
    const kit = mkStrips();
    const pal = seasonPalette(season);
    const [mid, near] = PAINTERS[dest];
    paintMountains(kit.far, dest, season);
    mid(kit.mid.getContext(), season, pal);
    near(kit.near.getContext(), season, pal);
    return kit;
  });
}

/** Whose strips a ride shows: those of the town it leads to, or, on the way home, comes from. */
export function rideDest({ ride }: Pick<View, 'ride'>): Destination {
  return destination((ride?.to === 'station' ? ride.from : ride?.to) ?? '');
}
