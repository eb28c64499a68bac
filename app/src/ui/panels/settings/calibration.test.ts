// What is made of the player's taps along the clicks.
import { expect, it } from 'vitest';
import { latencyOf } from './calibration';

it.each([
  [Array(8).fill(0), 0],
  [Array(8).fill(-0.33), -300],
  [[0.1, 0.12, 0.11, 0.13, 0.12, 0.3, 0.1], 120],
  [[0.1, 0.1, 0.1, 0.1, 0.1], null],
  [[-0.3, 0.3, -0.2, 0.2, -0.1, 0.1, 0, 0.25], null],
])('%j seconds late are %s ms', (taps, ms) => {
  expect(latencyOf(taps)).toBe(ms);
});
