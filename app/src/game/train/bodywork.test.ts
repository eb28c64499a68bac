import { expect, test } from 'vitest';
import { state } from '../records';
import { playedGame } from '../testing';
import { bodyNeed, bodyworkDone, planBodywork } from './bodywork';

test.each([
  ['careful', -40, 0, 0.25, 0],
  ['kind', 0, 40, 0.35, 0],
  ['calm', 0, 0, 0.4, 0],
  ['brave', 40, 0, 0.6, 0],
  ['strict', 0, -40, 0, 0.25],
])('a %s robot has his measure', (_, brave, kind, scratches, dents) => {
  playedGame();
  Object.assign(state.robot, { brave, kind });
  Object.assign(state.train, { scratches, dents });
  expect(bodyNeed()).toBe(true);
  Object.assign(state.train, { scratches: scratches - 0.01, dents: dents - 0.01 });
  expect(bodyNeed()).toBe(false);
});

test('once a day, and a spare part mends the dents', () => {
  playedGame(9, 10);
  Object.assign(state.train, { scratches: 0.8, dents: 0.5 });
  state.res.part = 1;
  expect(planBodywork(10)?.id).toBe('bodywork');
  bodyworkDone();
  expect([state.train.scratches, state.train.dents, state.res.part].map((n) => +n.toFixed(2))).toEqual([0.4, 0.1, 0]);
  expect(planBodywork(10)).toBeNull();
});
