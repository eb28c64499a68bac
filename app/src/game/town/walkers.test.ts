import { afterEach, beforeEach, expect, test } from 'vitest';
import { CONFIG } from '../../core/config';
import { TOWNS } from '../../data/towns';
import { R, state } from '../records';
import { playedGame } from '../testing';
import { townWalkers, walkersView } from './walkers';

const stay = (town: string, companion: string | null = null) => {
  const walk = { spot: 'street', pid: companion, at0: 0.4, at1: 0.8, started: false };
  state.act = { id: 'town', t0: state.gt, dur: 80, town, data: { walk } };
  R.scene = 'town';
  townWalkers(0.1);
};
const watch = (seconds: number, each: () => void = () => {}) => {
  for (let t = 0; t < seconds; t += 0.1) {
    townWalkers(0.1);
    each();
  }
};

beforeEach(() => void playedGame());
afterEach(() => {
  R.scene = 'station';
  R.exit = null;
  townWalkers(0.1);
});

test.each([
  ['tokyo', 8],
  ['market', 5],
])('the street of %s has %i walkers, two of them known and none twice', (town, count) => {
  stay(town);
  expect(walkersView()).toHaveLength(count);
  expect(walkersView().filter((w) => !`${w.look}`.startsWith('tf|')).length).toBeGreaterThanOrEqual(2);
  let atStalls = 0;
  watch(120, () => {
    expect(walkersView()).toHaveLength(count);
    const known = walkersView().filter((w) => !`${w.look}`.startsWith('tf|'));
    expect(new Set(known.map((w) => w.id)).size).toBe(known.length);
    for (const w of walkersView())
      if (w.z === 0.95 && w.anim !== 'walk' && CONFIG.LAYOUT.townStallX.some((x) => Math.abs(x - w.x) <= 7.1))
        atStalls++;
  });
  expect(atStalls).toBeGreaterThan(10);
});

test('whoever walks with him is nowhere else in the street', () => {
  const { pass } = TOWNS.tokyo;
  stay('tokyo', pass![0]);
  watch(120, () => {
    const known = walkersView().filter((w) => !`${w.look}`.startsWith('tf|'));
    expect(known.map((w) => w.id)).not.toContain(pass![0]);
  });
});

test('while he walks back to the train the street lives on, and then it is empty', () => {
  stay('tokyo');
  const keys = walkersView().map((w) => w.key);
  state.act = { id: 'ride', t0: state.gt, dur: 90, town: 'tokyo', data: { to: 'station' } };
  R.exit = { to: 'ride', x: 10, t: 0, words: 0 };
  watch(30);
  expect(walkersView().map((w) => w.key)).toEqual(keys);
  R.exit = null;
  watch(0.1);
  expect(walkersView()).toEqual([]);
});
