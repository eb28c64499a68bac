// The console's operations on nights and yokai bring about what they say.
import { afterEach, beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { Game } from '../index';
import { rhythm, rhythmGame } from '../night/testing';
import { R, state } from '../records';
import { live, play } from '../testing-live';

/**
 * Calls the operations by name through Game.debug and checks both their answers and the state they
 * leave behind. Each test starts from a settled game with the rhythm game from night/testing in
 * place. Within a test the calls build on one another, so their order matters.
 */
const tools = () => Game.debug as Record<string, (...args: unknown[]) => Record<string, unknown>>;

beforeEach(() => {
  play({ settled: true });
  rhythmGame();
});
afterEach(() => {
  // QM outlives a single test, so the rhythm game is taken out again.
  QM.Night = undefined;
});

it('stages a night, with what was forced upon it', () => {
  tools().force({ outcome: 'mischief' });
  // The outcome forced one call earlier must still be there beside the yokai.
  expect(tools().force({ yokai: 'kappa' })).toEqual({ outcome: 'mischief', yokai: 'kappa' });
  expect(tools().stationNight(1)).toMatchObject({ outcome: 'mischief', auto: true });
  expect([Game.hour(), R.train!.kind]).toEqual([21.5, 'yokai']);
  expect(tools().nightEnd()).toMatchObject({ outcome: 'mischief', barrier: 1 });
  expect(tools().stationNight(0, true)).toBe('manual');
  expect(rhythm.options).toMatchObject({ lead: 'kappa', kinds: { hold: true, double: true } });
  expect(tools().force()).toBeNull();
});

it('builds wards, and sends the robot to the yokai on the rails', () => {
  expect(tools().wards(2)).toBeCloseTo(0.18 + Game.stWard() * 0.25);
  // The first two wards are done by now, so the third in the order gets built.
  expect(tools().wardNow()).toBe('komainu_a');
  expect(tools().v8()).toMatchObject({ wards: ['shimenawa', 'stone_lantern', 'komainu_a'], cur: null });
  expect(tools().nightRun()).toEqual({ stop: expect.closeTo(0.003), night: true });
  expect(live(60, () => R.v8r)).toBe(true);
});

it('brings yokai along, frees them, and watches through the night', () => {
  expect(tools().catchYokai('kitsune')).toMatchObject({ id: 'kitsune', home: 'lantern' });
  expect(tools().tameNow()).toEqual(['y1:kitsune']);
  expect(tools().ykDays(12)).toMatchObject({ home: [{ bond: 1, dec: 1 }], decor: 1 });
  state.invite = { st: 'done', d: 1 };
  // No part is passed to n20: it must choose the evening for tea and the dawn for sweeping.
  for (const [occ, part] of [
    ['tea', 'eve'],
    ['sweep', 'dawn'],
  ]) {
    tools().n20(occ);
    state.today!.weather = 'clear';
    live(0.1);
    expect(tools().n20Info()).toMatchObject({ act: 'vigil', part, occ });
  }
  tools().n20Sleep(5);
  live(1);
  // The count starts at the 5 given to n20Sleep, so a second later it must be past 5.
  expect(Game.view().n20!.sleep).toBeGreaterThan(5);
});
