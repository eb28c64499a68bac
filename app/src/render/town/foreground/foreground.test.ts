/*
 * Lays the near edge of a district 900 columns wide and checks the spacing, the choice of things
 * and the seeded draws. `street` builds a kit from a town's id, lets `fgRow` fill it and hands it
 * back, so that places are read from `fgX`, kinds from `seen` and paint from `gx`. Three tests lay
 * a street twice with one thing changed and compare the two; the last tries `shadeNear` alone on a
 * single pixel.
 */
import { expect, it, vi } from 'vitest';
import { season } from '../../../art/sky';
import { Surface } from '../../../art/surface';
import { wtNew2 } from '../street/kit';
import { strSeed, townGeo, tRng } from '../street/rows';
import { type DistrictType, TSTY } from '../street/tables';
import type { StreetKit } from '../street/types';
import { fgRow, streetThings } from '.';
import { shadeNear } from './shade';

function street(
  id: string,
  type: DistrictType,
  D = 72,
  lm: StreetKit['lm'] = [0, 0, 0, 0],
  stationEnds = 2000,
): StreetKit & { seen: string[] } {
  const kit = { ...wtNew2(900, 200 + D), seen: [] as string[] };
  Object.assign(kit, {
    id,
    season: 'autumn',
    Sn: season('autumn'),
    r: tRng(strSeed(id) + 17),
    lm,
    dis: [{ x1: stationEnds }],
  });
  for (const name of Object.keys(streetThings) as (keyof typeof streetThings)[]) {
    // Taken before the spy goes in, so the spy calls the real drawer and not itself.
    const thing = streetThings[name];
    vi.spyOn(streetThings, name).mockImplementation((...args) => {
      kit.seen.push(name);
      thing(...args);
    });
  }
  fgRow(kit, 0, 900, TSTY[id]!, type, townGeo(D));
  // Otherwise the next street would take these spies for the real drawers.
  vi.restoreAllMocks();
  return kit;
}

it.each([
  ['market', 'homes'],
  ['tokyo', 'shops'],
  ['kyoto', 'temple'],
  ['osaka', 'water'],
  ['hiroshima', 'station'],
] as const)('%s: things stand apart, one of each single kind, inside the %s', (id, type) => {
  const { fgX, seen, gx } = street(id, type);
  // A thing drawn through `unseen` would be in `seen` but not in `fgX`, so equal lengths also mean
  // that none was dropped.
  expect(seen).toHaveLength(fgX.length);
  expect(fgX[0]).toBeGreaterThanOrEqual(10);
  expect(fgX[0]).toBeLessThanOrEqual(25);
  expect(fgX[fgX.length - 1]).toBeLessThan(892);
  const gaps = fgX.slice(1).map((x, i) => x - fgX[i]);
  // Steps are 30 plus 0 to 39, hence 30 to 69, as long as nothing steps aside.
  expect(Math.min(...gaps)).toBeGreaterThanOrEqual(30);
  expect(Math.max(...gaps)).toBeLessThanOrEqual(69);
  for (const single of ['post', 'vending']) expect(seen.filter((kind) => kind === single).length).toBeLessThan(2);
  expect(seen).not.toContain('pole');
  if (type === 'water') expect(new Set(seen)).toEqual(new Set(['lamp', 'reeds', 'bollard']));
  expect(gx.getImageData(0, 0, 900, 272).data.some((v) => v)).toBe(true);
});

it('draws as often for a young ginkgo as for a grown one', () => {
  // The next draw is the same only if both streets have used up equally many.
  expect(street('tokyo', 'park', 40).r()).toBe(street('tokyo', 'park', 72).r());
});

it('nothing at the near edge of a low strip stands before the landmark, and no later house moves for it', () => {
  const plain = street('odawara', 'park', 24);
  const tall = plain.fgX.find((x) => plain.gx.getImageData(x, 0, 2, 200).data.some((v) => v))!;
  // The sight's middle falls on `tall` and its half width is 20 + 8, so what stood there goes to
  // 28 columns beside it, or is left out.
  const sight = street('odawara', 'park', 24, [tall - 20, 160, 40, 40]);
  const over = ({ gx }: StreetKit) => gx.getImageData(tall - 20, 0, 40, 200).data.some((v) => v);
  expect([over(plain), over(sight)]).toEqual([true, false]);
  expect(sight.r()).toBe(plain.r());
});

it('tall things leave the place of the notice board free, and none is missing', () => {
  const plain = street('kyoto', 'station');
  const tall = ({ gx }: StreetKit, x: number) => gx.getImageData(x, 0, 2, 240).data.some((v) => v);
  const lamp = plain.fgX.find((x) => x > 100 && tall(plain, x))!;
  const boarded = street('kyoto', 'station', 72, [0, 0, 0, 0], lamp + 30);
  expect([tall(plain, lamp), tall(boarded, lamp)]).toEqual([true, false]);
  expect(boarded.fgX).toHaveLength(plain.fgX.length);
});

it('a thin thing in the shade is still thin before what is bright', () => {
  const [thing, wall] = [new Surface(1, 1), new Surface(1, 1)];
  const paint = (to: Surface, colour: string) => {
    to.getContext().fillStyle = colour;
    to.getContext().fillRect(0, 0, 1, 1);
  };
  // Alpha 0x14 is 20 of 255: black this thin would leave the white wall at 235, below the limit of
  // 245.
  paint(thing, '#ffffff14');
  paint(wall, '#ffffff');
  shadeNear(thing);
  wall.getContext().drawImage(thing, 0, 0);
  expect(Math.min(...wall.getContext().getImageData(0, 0, 1, 1).data)).toBeGreaterThan(245);
});
