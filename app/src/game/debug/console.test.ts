// The developer's console: the clock's jumps, and days lived in one call.
import { beforeEach, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import type { SaveApi } from '../../core/save-api';
import { Game } from '../index';
import { R, state } from '../records';
import { play } from '../testing-live';
import type { DayRow } from './day-rows';

interface Tools {
  [name: string]: (...args: unknown[]) => unknown;
}
const tools = () => Game.debug as Tools;

beforeEach(() => play());

it('stands by with the clock until the tutorial is done', () => {
  tools().shiftHours(3);
  expect(state.gt).toBe(60);
  tools().skipTutorial();
  tools().shiftHours(3);
  expect(state.gt).toBeCloseTo(240);
  expect(R.catching).toBe(false);
});

it.each([
  ['day', 11.25, 1],
  ['morning', 5.25, 2],
  ['nonsense', 6, 1],
])('goes forward to the phase %s', (phase, hour, day) => {
  tools().skipTutorial();
  tools().setPhase(phase);
  expect(Game.hour()).toBeCloseTo(hour);
  expect(state.day).toBe(day);
});

it.each([
  ['tier', 7, 4],
  ['lvl', 0, 1],
  ['stLevel', undefined, 6],
  ['weather', 'snow', 'snow'],
  ['season', 'winter', 'winter'],
  ['teleport', 'atlantis', false],
  ['teleport', 'kyoto', true],
])('%s(%j) gives %j', (name, arg, result) => {
  expect(tools()[name](arg)).toBe(result);
});

it('lives through days: the first row ends at the next morning, nothing stays pending, and it is saved once', () => {
  tools().skipTutorial();
  state.gt = 1439;
  const saved = vi.fn(() => true);
  QM.Save = { save: saved } as unknown as SaveApi;
  const rows = tools().sim(3) as DayRow[];
  expect(rows.map((row) => row.day)).toEqual([2, 3, 4]);
  expect(state).toMatchObject({ gt: 3 * 1440, pending: [] });
  expect(R).toMatchObject({ catching: false, sim20: false });
  expect(saved).toHaveBeenCalledOnce();
  QM.Save = undefined;
  expect(rows[2].mats).toMatch(/^w\d+ s\d+ p\d+ b\d+ w\d+ t\d+ c\d+$/);
});

it('gives the flags back when a day fails', () => {
  tools().skipTutorial();
  const fail = () => {
    throw new Error('stop');
  };
  expect(() => tools().sim(1, fail)).toThrow('stop');
  expect(R).toMatchObject({ catching: false, sim20: false });
});
