/*
 * Compares decor and shelter pictures by their pixels, and by identity where one stored picture
 * should serve several requests. The ids come from the skills in the game data, so a new decor
 * there is tested without a change here.
 */
import { expect, it } from 'vitest';
import { V16Y } from '../../../data/tame-yokai';
import { s16 } from '.';

const MADE = Object.values(V16Y.SKILL).flatMap(({ decor }) => decor);
const pixels = (id: string, season: string, f = 0) => s16.decor(id, season, f).c.px.join();

it('knows everything that friends make, and lays small offerings for all else', () => {
  // Every plain object inherits a property called 'constructor', so this id also proves that the
  // lookup finds only real entries.
  const offerings = pixels('constructor', 'spring');
  for (const id of MADE) expect(pixels(id, 'spring'), id).not.toBe(offerings);
  expect(s16.decor('moss', 'spring', 4)).toBe(s16.decor('moss', 'spring', 0));
});

it('changes the sapling in autumn, and what grows or holds water in winter', () => {
  const changed = (season: string) => MADE.filter((id) => pixels(id, season) !== pixels(id, 'summer')).sort();
  expect(changed('autumn')).toEqual(['sapling']);
  expect(changed('winter')).toEqual(['moss', 'reeds', 'sapling', 'stone_wall', 'water_jar']);
});

it('shelters three guests at most, and shines only when lit', () => {
  expect(s16.shelter(1, 5, true)).toBe(s16.shelter(1, 3, true));
  expect(s16.shelter(1, 2, true)).not.toBe(s16.shelter(1, 3, true));
  expect([s16.shelter(0, 0, true).glow.length, s16.shelter(0, 0, false).glow.length]).toEqual([1, 0]);
});
