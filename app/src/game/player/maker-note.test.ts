import { beforeEach, expect, test } from 'vitest';
import { useSource } from '../../core/chance';
import { playedGame, WALL } from '../testing';
import { brakfen16S, brakfen16Shown, brakfen16Tick, brakfen16Want } from './maker-note';

const HOUR = 3600;
const later = (days: number) => useSource({ now: () => WALL + days * 86400000, rnd: () => 0.5 });

beforeEach(() => void playedGame());

test('the makers’ note comes after three watched hours, again after two weeks and three more, and three times at most', () => {
  brakfen16Tick(2.9 * HOUR);
  expect(brakfen16Want()).toBe(false);
  brakfen16Tick(0.1 * HOUR);
  expect(brakfen16Want()).toBe(true);
  brakfen16Shown();
  brakfen16Tick(5 * HOUR);
  later(10);
  expect(brakfen16Want()).toBe(false);
  later(20);
  expect(brakfen16Want()).toBe(true);
  brakfen16Shown();
  brakfen16Shown();
  brakfen16Tick(9 * HOUR);
  later(99);
  expect([brakfen16Want(), brakfen16S().n]).toEqual([false, 3]);
});
