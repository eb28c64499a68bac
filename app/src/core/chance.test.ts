/*
 * Moves a wall clock by hand to check steadyNow: the step of -500 adds nothing, and the next 10
 * count in full because the last reading followed it down.
 */
import { afterEach, expect, it } from 'vitest';
import { steadyNow, useSource } from './chance';

afterEach(() => useSource());

it('keeps a clock for what shows for a while, whatever happens to the computer’s', () => {
  let wall = 1000;
  useSource({ now: () => wall });
  const from = steadyNow();
  const after = (ms: number) => {
    wall += ms;
    return steadyNow() - from;
  };
  expect([after(10), after(-500), after(10), after(3000)]).toEqual([10, 10, 20, 3020]);
});
