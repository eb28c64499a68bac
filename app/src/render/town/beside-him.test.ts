import { expect, it } from 'vitest';
import type { View } from '../../core/records/view';
import { standBesideHim } from './beside-him';

const DT = 1 / 30;

it('whoever speaks with him keeps beside where he is seen, gets there on foot, and waits while he walks', () => {
  const stroller = { kind: 'tf', x: 110 };
  const caller = { kind: 'caller', x: 0, dir: 0, anim: '' };
  /** A second in which the game has him in column 100, and he is seen elsewhere; answers each of the caller's columns. */
  const watch = (x: number, anim = 'idle') =>
    Array.from({ length: 30 }, () => {
      Object.assign(caller, { x: 125, dir: -1, anim: 'talk' });
      const view = { robot: { x: 100, anim }, walk: null } as View;
      standBesideHim([caller, stroller], view, { x }, DT, { pace: 50, column: (at) => at });
      if (caller.anim === 'walk') expect(caller.dir).toBe(Math.sign(x - 100));
      return caller.x;
    });
  expect(watch(110).at(-1)).toBe(135);
  expect(new Set(watch(150, 'walk'))).toEqual(new Set([135]));
  const way = watch(150);
  expect(Math.max(...way.map((x, i) => x - (way[i - 1] ?? 135)))).toBeLessThan(4);
  expect(caller).toEqual({ kind: 'caller', x: 175, dir: -1, anim: 'talk' });
  expect(stroller.x).toBe(110);
});

it('nobody stands in him where he stops, nor in another who is with him', () => {
  const people = [44, 46].map((x, i) => ({ kind: ['caller', 'arc13'][i], x, dir: 1, anim: 'idle' }));
  const view = { robot: { x: 45, anim: 'idle' }, walk: null } as View;
  for (let i = 0; i < 60; i++) {
    Object.assign(people[0], { x: 44 });
    Object.assign(people[1], { x: 46 });
    standBesideHim(people, view, { x: 50 }, DT, { pace: 50, column: (at) => at });
  }
  expect(people.map(({ x }) => x)).toEqual([36, 64]);
});
