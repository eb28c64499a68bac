import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DeskBridge } from '../../core/bridge';
import { useSource } from '../../core/chance';
import { steamAch, steamAchSync } from '../achievements/store';
import { moduleOperations } from '../operations/module';
import { state } from '../records';
import { playedGame, WALL } from '../testing';
import { brakfen16S, brakfen16Shown, brakfen16Tick, brakfen16Want } from './maker-note';

const HOUR = 3600;
const later = (days: number) => useSource({ now: () => WALL + days * 86400000, rnd: () => 0.5 });

beforeEach(() => void playedGame());
afterEach(() => {
  delete globalThis.QMDesk;
});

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

test('achievements reach the store, by the older way when the newer fails, and nowhere without it', () => {
  expect([steamAch('first'), moduleOperations.steamOn()]).toEqual([false, false]);
  const sent: string[] = [];
  const unlock = (id: string) => sent.push(id) > 0;
  state.ach = { b: 2, a: 1 };
  globalThis.QMDesk = { steam: { available: true, setAchievement: unlock } as unknown as DeskBridge['steam'] };
  vi.useFakeTimers();
  steamAchSync();
  expect(sent).toEqual(['b']);
  vi.runAllTimers();
  steamAchSync();
  vi.runAllTimers();
  vi.useRealTimers();
  expect([sent, moduleOperations.steamOn()]).toEqual([['b', 'a'], true]);
  globalThis.QMDesk = {
    achievement: unlock,
    steam: {
      available: true,
      setAchievement: () => {
        throw new Error('gone');
      },
    } as unknown as DeskBridge['steam'],
  };
  expect(steamAch('c')).toBe(true);
});
