// The home station dressed up in the strip: seasonal decorations, storm debris and the festival.
import '../../app/src/actors/index';
import { Surface } from '../../app/src/art/surface';
import type { SheetItem, Sheets } from '../sheet';
import { loadRooms } from '../sheet-rooms';
import { stationFrame, type Wish } from './strip-station';

/**
 * Draws the strip's home station once for each case in a list and cuts two pieces out of the
 * frame, so that a case gives two pictures. A case is a label and a partial wish, which `platform`
 * lays over a frame of 640 by 100. The first sheet changes season and decoration together; the
 * second sets up festival evenings and storm debris.
 */
const SEASONS = ['spring', 'rainy', 'summer', 'autumn', 'winter'];
const GUESTS = ['granny', 'student', 'salaryman', 'foxlady', 'traveler', 'merchant'];

/**
 * Guests stand 24 pixels apart, from x 26 to 146. Numbers 0 and 3 wave while the others idle, and
 * the facing direction alternates, beginning with -1.
 */
const matsuri = (stage: boolean) => ({
  stage,
  lanterns: stage ? 40 : 32,
  guests: GUESTS.map((id, i) => ({
    id,
    look: null,
    x: 26 + 24 * i,
    anim: i % 3 ? 'idle' : 'wave',
    dir: i % 2 ? 1 : -1,
  })),
});

/** The platform, in pieces that can be seen enlarged. */
async function platform(label: string, wish: Partial<Wish>): Promise<SheetItem[]> {
  // The rooms must be there before `stationFrame` draws.
  await loadRooms();
  const whole = stationFrame({ w: 640, h: 100, ...wish });
  // The pieces cover x 200 to 369 and 360 to 529, so ten columns show up in both.
  return [200, 360].map((left) => {
    const part = new Surface(170, 100);
    part.getContext().drawImage(whole, -left, 0);
    return { label: `${label} ${left}`, picture: part };
  });
}

const all = async (cases: [string, Partial<Wish>][]): Promise<SheetItem[]> => {
  const items: SheetItem[] = [];
  // Awaited one by one, which keeps the items in the order of the cases.
  for (const [label, wish] of cases) items.push(...(await platform(label, wish)));
  return items;
};

export const sheets: Sheets = {
  'festival-seasons': () => all(SEASONS.map((season) => [season, { season, more: { deco: season } }])),
  festival: () =>
    all([
      ['evening', { season: 'autumn', hour: 19.5, more: { matsuri: matsuri(false) } }],
      ['with stage', { season: 'summer', hour: 21, more: { matsuri: matsuri(true), deco: 'summer' } }],
      ['after the storm', { season: 'summer', more: { debris: 1 } }],
      ['half cleared', { season: 'autumn', more: { debris: 0.5 } }],
    ]),
};
