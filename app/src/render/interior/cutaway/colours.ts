// The colours of the cut carriages: inside by kind, outside by the train's paint and tier.
import { trainPaint } from '../../../art/trains';
import { liveryOf } from '../../../art/trains/paints';
import type { Colours } from './kit';

/** Wall, wainscot, ceiling, floor, trim, curtain, seat; the dream train's colour stands before a stroke. "gold" is the trim's own. */
const TABLE: Readonly<Record<string, string | undefined>> = {
  passenger: '#e8dcc0 #6a4630 #d8ceb8 #9a7a54 #a8aeb6 #3e7a5a #3e7a5a',
  lounge: '#f2e6cc #7a2a3a #e8d8b8 #7a2a3a gold #a8304a #a8344a',
  dining: '#4a2234/#efe2c4 #3a1626/#7a4a2a #2a1420/#f2e6cc #5a2a2a gold #8a2a3a/#2b6e6e #8a2a3a',
  observation: '#3a1626/#dfe8ee #2a1420/#5a6a7a #2a1420/#c8d0d8 #3a2418/#b88a5a gold/#8a96a8 #3a62b0 #8a2a3a/#3a62b0',
  library: '#3a1a26/#5a3a26 #3a2418 #3a2418 #4a2a1e gold #7a1e2e #8a2a3a',
  tea_car: '#efe4c8 #b89a6a #e8dcc0 #c8c48a #6a4a30 #f2ead6 #8a3a4a',
  sleeper: '#d8d0c0 #4a5a7a #c8c0b0 #5a4a3e #8a8478 #2e4a7a #4a7aa8',
  garden_car: '#e4ecdc #6a5a44 #d0dcc8 #7a6a52 #5a6a5a #5a6a5a #6a5a44',
  cargo: '#9a6a44 #7a5a3a #6a4630 #7a5a3a #5a3a22 #5a3a22 #5a3a22',
  loco: '#4e5a5e #3a4246 #3a3a42 #4a4a52 #6a6a74 #3a3a42 #3a5a8a',
};

export const goldOf = (dream: boolean): string => (dream ? '#d4af37' : '#c8a050');

export function coloursOf(kind: string, dream: boolean): Colours {
  const row = (Object.hasOwn(TABLE, kind) && TABLE[kind]) || TABLE.passenger!;
  const [wall, wainscot, ceiling, floor, trim, curtain, seat] = row.split(' ').map((cell) => {
    const [first, second = first] = cell.split('/');
    const colour = dream ? first : second;
    return colour === 'gold' ? goldOf(dream) : colour;
  });
  return { wall, wainscot, ceiling, floor, trim, curtain, seat };
}

/** Body, end wall and stripe of the shells. */
export function carPal(paint: string, tier: number): readonly string[] {
  const livery = liveryOf(paint);
  const of = (colours: readonly string[]) => [colours[0], colours[1], colours[3]];
  if (tier === 4) return livery ? of(livery.x4) : ['#3a1626', '#5e2a40', '#d4af37'];
  if (tier === 3) return livery ? of(livery.x3) : ['#f2f0ea', '#d8d8de', '#2e8a5a'];
  return of(trainPaint(paint));
}
