/*
 * Checks the order in which sights come along the way to each town, and the pictures themselves.
 * Most tests lay out a row of consecutive numbers, ask `sightOf` for each, and look for repeats
 * among close neighbours; the last one checks the openings in the land where sights stand.
 */
import { expect, it } from 'vitest';
import { SEGN } from '../../../art/land';
import { isOpen, openingsIn } from '../../../art/land/near/openings';
import { SIGHT_ROWS } from '../../../art/land/near/sight';
import { TOWNS } from '../../../data/towns';
import { sightOf } from './sights';

it('shows something of every town in turn with old trees', () => {
  for (const town of Object.keys(TOWNS)) {
    for (const n of [-2, 0, 1]) {
      const { picture, lights } = sightOf(town, 'winter', n)!;
      // The last row must have some paint, or the sight would hang above the ground.
      const foot = picture.px.subarray((SIGHT_ROWS - 1) * picture.width);
      expect([town, picture.height, foot.some((p) => p !== 0)]).toEqual([town, SIGHT_ROWS, true]);
      for (const [x, y, w, h] of lights) {
        expect(x >= 0 && y >= 0 && x + w <= picture.width && y + h <= SIGHT_ROWS).toBe(true);
      }
    }
    expect(sightOf(town, 'winter', 3)).toBeUndefined();
  }
  // A plain lookup would find this name on the object's prototype; `sightOf` takes own keys alone.
  expect(sightOf('toString', 'summer', 0)).toBeUndefined();
});

it('never shows the same twice in one picture, and goes on to others than the first three', () => {
  for (const town of Object.keys(TOWNS)) {
    const row = Array.from({ length: 24 }, (_, n) => sightOf(town, 'summer', n - 12)?.picture);
    const near = row.map((one, n) => one !== undefined && row.slice(n + 1, n + 4).includes(one));
    // Trees count as one entry, `undefined`, so more than four means at least four different
    // pictures.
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
  // Sixteen numbers are four rounds: a town with a single, unique sight shows it again at 16.
  const seen = Array.from({ length: 16 }, (_, n) => n).filter((n) => sightOf(town, 'summer', n) === only);
  expect(seen).toEqual([at]);
});

it('shows one pagoda at a time, since from afar all are alike', () => {
  // No other sight is as wide as one of them.
  const pagodas = ['kurama', 'kyoto'].map((town) => sightOf(town, 'summer', 0)!.picture.width);
  for (const town of Object.keys(TOWNS)) {
    // Width still tells a pagoda when the picture is turned round.
    const row = Array.from({ length: 40 }, (_, n) => pagodas.includes(sightOf(town, 'summer', n)?.picture.width ?? 0));
    expect([town, row.some((one, n) => one && row.slice(n + 1, n + 4).includes(true))]).toEqual([town, false]);
  }
});

it('stands in the middle of each segment of land, far from where the land changes', () => {
  const sights = openingsIn(-8 * SEGN, 8 * SEGN);
  expect(sights.length).toBe(16);
  for (const { at, half, sight } of sights) {
    expect(Math.abs(at - SEGN * (sight + 0.5))).toBeLessThanOrEqual(120);
    // The opening ends before `at + half`, which is already closed.
    expect([isOpen(at), isOpen(at - half + 1), isOpen(at + half)]).toEqual([true, true, false]);
  }
});
