import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { DeskBridge } from '../../core/bridge';
import { moduleOperations } from '../operations/module';
import { state } from '../records';
import { playedGame } from '../testing';
import { steamAch, steamAchSync } from './store';

beforeEach(() => void playedGame());
afterEach(() => {
  delete globalThis.QMDesk;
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
