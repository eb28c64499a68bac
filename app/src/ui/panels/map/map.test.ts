import { expect, it } from 'vitest';
import '../../../data';
import { framing, onMap } from './framing';
import { nameLines, placeName } from './labels';
import { townAt } from './schematic';

it('keeps the close-up on the map when the robot is at its edge', () => {
  const frame = framing(true, [30, 160]);
  expect(frame.centre[0]).toBeCloseTo(115.4, 1);
  const corner = onMap(frame, 0, 0);
  expect(corner[0]).toBeCloseTo(0);
  expect(onMap(framing(false), 0.5, 0.5)).toEqual([170, 115]);
});

it('takes the nearest town within reach, never the station', () => {
  expect(townAt([178, 98])).toBeNull();
  expect(townAt([296, 104 + 21])).toBe('tokyo');
  expect(townAt([30 - 22, 160 - 6])).toBeNull();
});

it('cuts no word of a long name', () => {
  const names = ['Market Town.', 'Hiroshima & Miyajima', '広島・宮島', 'Marktstädtchen', 'Горячие источники'];
  expect(names.map(nameLines)).toEqual([
    ['Market Town.'],
    ['Hiroshima'],
    ['広島'],
    ['Marktstädtchen'],
    ['Горячие', 'источники'],
  ]);
});

it('finds each name a free place, and leaves out only those that may go', () => {
  const seen = { x0: 1, y0: 1, x1: 99, y1: 99 };
  const name = { at: [50, 50] as const, r: 5, width: 40, height: 10, optional: true };
  const taken = [{ x0: 0, y0: 0, x1: 100, y1: 56 }];
  expect(placeName(name, seen, taken)).toEqual([30, 57]);
  expect(placeName(name, seen, taken)).toEqual([30, 67]);
  expect(placeName(name, seen, taken)).toBeNull();
  expect(placeName({ ...name, at: [95, 50], optional: false }, seen, taken)).toEqual([58, 57]);
});
