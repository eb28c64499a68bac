// The strips of the six regions that the later lines run through, painted once for each season.
import { recent } from '../../../../art/recent';
import { season as seasonPalette } from '../../../../art/sky';
import type { View } from '../../../../core/records/view';
import type { StripBuilder, StripKit } from '../kit';
import { chugoku } from './chugoku';
import { fuji } from './fuji';
import { hokuriku } from './hokuriku';
import { kansai } from './kansai';
import { kanto } from './kanto';
import { shonan } from './shonan';

export const REGB: Readonly<Record<string, StripBuilder>> = { hokuriku, kanto, shonan, fuji, kansai, chugoku };

/** The home line's region, which has no strips of its own, and the others. */
export const REGIONS: readonly string[] = ['local', ...Object.keys(REGB)];

const kits = recent<StripKit>(6);

/** A region's strips; none for the home line and for what is no region. */
export const regionKit = (region: string, season: string): StripKit | undefined =>
  Object.hasOwn(REGB, region)
    ? kits.get(`${region}|${season}`, () => REGB[region](season, seasonPalette(season)))
    : undefined;

/** The region whose strips a ride shows, if it has any. */
export function rideRegion({ ride }: Pick<View, 'ride'>): string | null {
  return ride && Object.hasOwn(REGB, ride.region) ? ride.region : null;
}
