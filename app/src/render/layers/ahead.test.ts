import { expect, test, vi } from 'vitest';
import { ahead, paintAhead } from './ahead';

const slices: string[] = [];
function* paint(name: string): Generator<void, string> {
  for (const part of ['sky', 'land']) {
    slices.push(`${name} ${part}`);
    yield;
  }
  if (name === 'broken') throw new Error('no paint');
  return `${name}!`;
}

test('a picture grows slice by slice, is finished when it is needed, and is forgotten last of all', () => {
  const pictures = ahead(2, paint);
  expect(pictures.soon('a', 'a')).toBeUndefined();
  paintAhead(0);
  expect(slices).toEqual(['a sky']);
  expect(pictures.now('a', 'a')).toBe('a!');
  expect(pictures.soon('a', 'a')).toBe('a!');
  pictures.soon('b', 'b');
  pictures.soon('c', 'c');
  paintAhead(100);
  expect(pictures.soon('a', 'a')).toBeUndefined();
  expect(pictures.soon('c', 'c')).toBe('c!');
});

test('a painter that fails is not begun again in every frame, and keeps no other picture waiting', () => {
  const pictures = ahead(3, paint);
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  pictures.soon('broken', 'broken');
  pictures.soon('fine', 'fine');
  paintAhead(100);
  expect(pictures.soon('fine', 'fine')).toBe('fine!');
  slices.length = 0;
  expect(() => pictures.now('broken', 'broken')).toThrow('no paint');
  expect(slices).toEqual([]);
});
