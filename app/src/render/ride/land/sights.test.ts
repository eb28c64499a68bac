import { expect, it } from 'vitest';
import { SEGN, SIGHTS_APART } from '../../../art/land';
import { lotsIn } from '../../../art/land/near/lots';
import { isOpen, openingsIn } from '../../../art/land/near/openings';
import { SIGHT_ROWS } from '../../../art/land/near/sight';
import { TOWNS } from '../../../data/towns';
import { sightOf } from './sights';

it('shows something of every town in turn with old trees', () => {
  for (const town of Object.keys(TOWNS)) {
    for (const n of [-2, 0, 1]) {
      const { picture, lights } = sightOf(town, 'winter', n)!;
      const foot = picture.px.subarray((SIGHT_ROWS - 1) * picture.width);
      expect([town, picture.height, foot.some((p) => p !== 0)]).toEqual([town, SIGHT_ROWS, true]);
      for (const [x, y, w, h] of lights) {
        expect(x >= 0 && y >= 0 && x + w <= picture.width && y + h <= SIGHT_ROWS).toBe(true);
      }
    }
    expect(sightOf(town, 'winter', 3)).toBeUndefined();
  }
  expect(sightOf('toString', 'summer', 0)).toBeUndefined();
});

it('never shows the same twice in one picture, and goes on to others than the first three', () => {
  for (const town of Object.keys(TOWNS)) {
    const row = Array.from({ length: 24 }, (_, n) => sightOf(town, 'summer', n - 12)?.picture);
    const near = row.map((one, n) => one !== undefined && row.slice(n + 1, n + 4).includes(one));
    expect([town, near.some(Boolean), new Set(row).size > 4]).toEqual([town, false, true]);
  }
});

it.each([
  ['miyajima_town', 0],
  ['tokyo', 0],
  ['kamakura', 0],
  ['hiroshima', 4],
])('of what there is only one in the world, the way to %s shows it once', (town, at) => {
  const only = sightOf(town, 'summer', at);
  expect(only).toBeDefined();
  const seen = Array.from({ length: 16 }, (_, n) => n).filter((n) => sightOf(town, 'summer', n) === only);
  expect(seen).toEqual([at]);
});

it('shows one pagoda at a time, since from afar all are alike', () => {
  // No other sight is as wide as one of them.
  const pagodas = ['kurama', 'kyoto'].map((town) => sightOf(town, 'summer', 0)!.picture.width);
  for (const town of Object.keys(TOWNS)) {
    const row = Array.from({ length: 40 }, (_, n) => pagodas.includes(sightOf(town, 'summer', n)?.picture.width ?? 0));
    expect([town, row.some((one, n) => one && row.slice(n + 1, n + 4).includes(true))]).toEqual([town, false]);
  }
});

it('shows one sight whole, free of the train in the middle, in strips of every width, and none where the land changes', () => {
  const sights = openingsIn(-4000, 4000);
  const TRAIN = 105;
  const wide = (n: number) => sightOf('odawara', 'summer', n)?.picture.width ?? 44;
  for (const width of [427, 455, 512, 640]) {
    const side = (width - TRAIN) / 2;
    const free = (from: number) =>
      sights.some(({ at, sight }) => {
        const [left, right] = [at - wide(sight) / 2 - from, at + wide(sight) / 2 - from];
        return (left >= 0 && right <= side) || (left >= side + TRAIN && right <= width);
      });
    const places = Array.from({ length: 720 }, (_, from) => from);
    expect(places.filter((from) => !free(from)).length / places.length).toBeLessThan(0.08);
  }
  for (const { at, half: open } of sights) {
    expect(isOpen(at)).toBe(true);
    expect(Math.floor((at - open) / SEGN)).toBe(Math.floor((at + open) / SEGN));
  }
});

it('no telegraph pole ever stands before a sight, and farms leave it room', () => {
  for (let pole = -40 * SIGHTS_APART; pole < 40 * SIGHTS_APART; pole += SIGHTS_APART) {
    expect(isOpen(pole, 8)).toBe(false);
    expect(lotsIn(pole - 40, pole + 40, SEGN).filter(({ x, w }) => x < pole + 2 && x + w > pole - 2)).toEqual([]);
  }
});
