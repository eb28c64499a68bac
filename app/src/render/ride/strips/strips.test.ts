import { afterEach, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { RideView } from '../../../core/records/view';
import { enterWide, leaveWide } from '../../surface';
import { tallBox } from '../../tall/extension/box';
import { quietView } from '../../testing';
import { REGIONS, regionKit, rideDest, rideKit, rideRegion } from '.';
import { approachCity, wApproach } from './skyline';

const riding = (ride: Partial<RideView>) => quietView({ ride });
afterEach(leaveWide);

/** The first painted row of a column. */
const top = ({ px, width, height }: Surface, X: number) => {
  for (let y = 0; y < height; y++) if (px[y * width + X]) return y;
  return height;
};

it('shows the strips of the place that a ride leads to, or on the way home comes from', () => {
  const dest = (from: string, to: string) => rideDest(riding({ from, to }));
  expect([dest('station', 'harbor'), dest('onsen', 'station'), dest('station', 'kyoto')]).toEqual([
    'harbor',
    'onsen',
    'market',
  ]);
  expect([
    rideRegion(riding({ region: 'fuji' })),
    rideRegion(riding({ region: 'local' })),
    rideRegion(quietView()),
  ]).toEqual(['fuji', null, null]);
  expect(REGIONS).toEqual(['local', 'hokuriku', 'kanto', 'shonan', 'fuji', 'kansai', 'chugoku']);
  expect(regionKit('local', 'summer')).toBeUndefined();
});

it.each(['market', 'harbor', 'onsen'])("joins the %s's mountains where their strip repeats", (dest) => {
  const { far } = rideKit(dest, 'winter');
  expect(Math.abs(top(far, 0) - top(far, 359))).toBeLessThan(3);
  expect(Math.min(...Array.from({ length: 360 }, (_, X) => top(far, X)))).toBeGreaterThan(0);
});

it.each(REGIONS.slice(1))('in winter snow lies in %s', (region) => {
  const white = (season: string) => regionKit(region, season)!.near.px.filter((p) => ((p >>> 16) & 255) > 220).length;
  expect(white('winter')).toBeGreaterThan(white('autumn') + 2000);
});

/** Where a skyline is seen: its first column and the row below it. */
function seen(draw: (to: Surface) => void, w: number): number[] | null {
  const to = new Surface(w, 320);
  draw(to);
  return to.toX ? [to.fromX, to.toY] : null;
}

it('lets a city rise over the last stretch of the way there', () => {
  const tall = (ride: Partial<RideView>) => seen((to) => approachCity(to.getContext(), riding(ride)), 180);
  expect(tall({ to: 'kyoto', progress: 1 })).toEqual([76, 152]);
  for (const ride of [
    { to: 'kyoto', progress: 0.85 },
    { to: 'kyoto' },
    { to: 'harbor', progress: 1 },
    { to: 'station', progress: 1 },
  ]) {
    expect(tall(ride)).toBeNull();
  }
  // In a window wider than the scene it is whole from the first.
  tallBox(400, 320, 1, 110);
  expect(tall({ to: 'kyoto', progress: 0.86 })).toEqual(tall({ to: 'kyoto', progress: 1 }));
  tallBox();
  enterWide(400, 200);
  const wide = (progress: number) =>
    seen((to) => wApproach(to.getContext(), riding({ to: 'tokyo', progress }), 100), 400);
  expect(wide(1)).toEqual([400 - 120 - 100, 100]);
  expect(wide(0.9)).toEqual([400 - 10 - 105, 108]);
});
