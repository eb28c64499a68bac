// The great buildings of late days: finished in each season, growing behind their scaffolds, and at their places in the station.
import { BLD_IDS } from '../../app/src/art/station/buildings';
import type { Surface } from '../../app/src/art/surface';
import { spArt, spArtState } from '../../app/src/render/shared/station/specials/pictures';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { stationFrame, type Wish } from './strip-station';

/**
 * Shows the six great buildings alone and in place. The sheets of single pictures take them
 * straight from the art, by season or by progress, while the two station sheets hand a list of
 * buildings to stationFrame at 640 or 960 columns.
 */
const IDS = ['koi_pond', 'sakura_row', 'festival_stage', 'observatory', 'pagoda', 'guest_inn'];
const SEASONS = ['spring', 'summer', 'autumn', 'winter'];

/** A station with all of them. */
const withSpecials = (p = 1): object => ({
  buildings: [
    ...BLD_IDS.map((id) => ({ id, state: 'done', p: 1 })),
    ...IDS.map((id) => ({ id, state: p < 1 ? 'build' : 'done', p, special: true })),
  ],
});

/**
 * The rooms are awaited before the first frame is made. The building case passes 0.5, which puts
 * only the six specials into the build state; the ordinary buildings stay done in every case.
 */
async function places(w: number): Promise<SheetItem[]> {
  await loadRooms();
  const cases: [string, Partial<Wish>][] = [
    ...SEASONS.map((season): [string, Partial<Wish>] => [season, { season, more: withSpecials() }]),
    ['building', { season: 'summer', more: withSpecials(0.5) }],
    ['night', { season: 'summer', hour: 21, more: withSpecials() }],
  ];
  // The wish comes after w and h, so a case that named either would override the sheet's size.
  return cases.map(([label, wish]) => ({ label, picture: stationFrame({ w, h: 100, ...wish }) as Surface }));
}

export const sheets: Sheets = {
  specials: () =>
    IDS.flatMap((id) => SEASONS.map((season) => ({ label: `${id} ${season}`, picture: spArt(id, season).c }))),
  'specials-build': () =>
    IDS.flatMap((id) =>
      [0, 0.25, 0.5, 0.75, 1].map((p) => ({ label: `${id} ${p}`, picture: spArtState(id, 'summer', 'build', p).c })),
    ),
  'specials-narrow': () => places(640),
  'specials-wide': () => places(960),
};
