import { expect, test } from 'vitest';
import { mk } from '../../../art/kit';
import { SOUV } from '../picture';
import { compartments, ekiben, ekiFood, FOODS } from './box';
import { EKI, EKIBEN_IDS } from './recipes';

test('a box is divided as its dishes ask', () => {
  const cells = (id: string) => compartments(EKI[id]).cells;
  expect(cells('station')).toEqual([
    [10, 9, 17, 26],
    [28, 9, 12, 12],
    [28, 22, 12, 12],
  ]);
  expect(cells('market')).toEqual([[6, 6, 16, 32], ...[6, 14, 22, 30].map((y) => [23, y, 21, 7])]);
  expect(cells('nara')[3]).toEqual([25, 22, 18, 15]);
  expect(cells('kyoto')[8]).toEqual([30, 26, 11, 9]);
  expect(compartments({ box: 'wood', parts: ['ayu', 'ayu'] }).cells).toHaveLength(1);
  expect(compartments(EKI.station).foods).toEqual(['kuri', 'nasu', 'kinoko']);
});

test('every food of a recipe has a picture of its own', () => {
  const named = new Set(Object.values(EKI).flatMap(({ parts }) => parts));
  expect([...named].filter((kind) => !(kind in FOODS))).toEqual([]);
  const painted = Object.keys(FOODS).map((kind) => {
    const cell = mk(24, 36);
    ekiFood(cell.getContext(), kind, 2, 2, 20, 32, 4);
    const { px } = cell;
    expect([kind, px.some((pixel, i) => pixel && (i % 24 < 2 || i % 24 > 21 || i < 48))]).toEqual([kind, false]);
    return px.join();
  });
  expect(new Set(painted).size).toBe(50);
});

test('any id leads to a box', () => {
  expect([EKIBEN_IDS.length, EKIBEN_IDS[0], EKIBEN_IDS[41]]).toEqual([42, 'station', 'kodaimai_box']);
  const cases = {
    uji: 'ek|uji',
    'ekiben|chasoba_box': 'ek|chasoba_box',
    'nara:autumn': 'ek|nara',
    'uji:autumn': 'ek|station',
    dovurodi: 'ek|station',
    constructor: 'ek|station',
  };
  for (const [id, key] of Object.entries(cases)) expect([id, ekiben(id) === SOUV.get(key)]).toEqual([id, true]);
  expect(EKI.uji).toBe(EKI.chasoba_box);
});
