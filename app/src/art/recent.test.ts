/*
 * Pins that a cache of two makes a value once and, when a third arrives, drops b, because
 * rereading a counted as use.
 */
import { expect, it } from 'vitest';
import { recent } from './recent';

it('makes a thing once, and lets go of what was used longest ago', () => {
  const dropped: string[] = [];
  const kept = recent<string>(2, (thing) => dropped.push(thing));
  const get = (key: string) => kept.get(key, () => `${key}${dropped.length}`);
  get('a');
  get('b');
  expect(get('a')).toBe('a0');
  get('c');
  expect([dropped, kept.peek('a'), kept.peek('b')]).toEqual([['b0'], 'a0', undefined]);
});
