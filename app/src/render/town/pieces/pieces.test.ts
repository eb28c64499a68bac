import { describe, expect, it } from 'vitest';
import { Surface } from '../../../art/surface';
import type { LightKit } from '../landmarks';
import { chochin, hillCols, neon, neonWord, townhouse } from '.';

const RED = 0xff0000ff;
const newKit = (w: number, h: number) => {
  const em = new Surface(w, h);
  const kit: LightKit = { emx: em.getContext(), lights: [], lanterns: [], neon: [] };
  return { em, kit, picture: new Surface(w, h) };
};

it.each([
  [8, 0, ''],
  [9, 0, '茶'],
  [24, 1, '焼肉'],
  [32, 3, '居酒屋'],
  [26, 11, '居酒屋'],
  [40, 0, 'ラーメン'],
])('a sign %i long with seed %i says "%s"', (length, seed, word) => {
  expect(neonWord(length, seed)).toBe(word);
});

it('leaves out the tubes of a narrow worded sign, and records every sign once', () => {
  const { em, kit, picture } = newKit(60, 40);
  neon(kit, picture.getContext(), 0, 0, 32, 9, '#ff0000', 3);
  expect(em.px[60 + 1]).toBe(0);
  neon(kit, picture.getContext(), 0, 20, 32, 11, '#ff0000', 3);
  expect(em.px[60 * 21 + 1]).toBe(RED);
  expect(kit.neon).toEqual([
    [16, 4, 18, '#ff0000', 3, 0, 0, 32, 9],
    [16, 25, 18, '#ff0000', 3, 0, 20, 32, 11],
  ]);
});

it('lights a townhouse between its bars only, and hangs its lantern', () => {
  const { em, kit, picture } = newKit(60, 210);
  townhouse(kit, picture.getContext(), 10, 140, 40, {
    two: true,
    wall: '#fff',
    wood: '#5e4632',
    roof: '#444',
    lantern: '#d8343e',
  });
  const row = 150 * 60;
  expect(em.px[row + 13]).toBe(0);
  expect(em.px[row + 14]).not.toBe(0);
  expect(kit.lanterns).toHaveLength(1);
  chochin(kit, picture.getContext(), 4, 4, '#f4ecd8');
  expect(kit.lanterns[1]).toEqual([5, 7, '#fff0c0']);
});

describe('a hillside', () => {
  const topOf = (picture: Surface, x: number) =>
    (picture.px.findIndex((p, i) => p !== 0 && i % picture.width === x) / picture.width) | 0;
  it('runs over the picture borders, eases down where it ends inside, and keeps to its columns', () => {
    const picture = new Surface(200, 100);
    hillCols(picture.getContext(), 0, 120, () => 40, 90, ['#2e5a3a', '#c2462e'], 1);
    expect(Math.abs(topOf(picture, 0) - 40)).toBeLessThan(2);
    expect(topOf(picture, 105)).toBeGreaterThan(55);
    expect(picture.px.some((p, i) => p !== 0 && (i % 200 >= 120 || i >= 90 * 200))).toBe(false);
  });
});
