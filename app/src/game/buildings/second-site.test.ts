/*
 * Tests the second site against real game state: a half-built garden occupies the robot while
 * roof, the wish, is opened, grown and handed over to him.
 */
import { beforeEach, expect, it } from 'vitest';
import { v20S } from '../clock/play-hours';
import { state } from '../records';
import { playedGame } from '../testing';
import { stB } from './buildings';
import { fullPrice } from './choice';
import { stFinish } from './growth';
import { st21Start, st21Tick } from './second-site';

beforeEach(() => {
  playedGame(3, 12);
  for (const id of ['platform', 'depot']) stB(id).st = 'done';
  v20S().act = 3 * 3600;
  Object.assign(stB('garden'), { st: 'build', p: 0.5 });
  Object.assign(state.station!, { cur: 'garden', cur2: null, wish: 'roof' });
});

// With 49 coins beyond the price it is refused, with 50 it opens. The next call fails because cur2
// is taken, the last because cur is empty.
it('opens beside a busy one, with 50 coins left in the purse', () => {
  state.coins = fullPrice('roof') + 49;
  expect(st21Start()).toBe(false);
  state.coins++;
  expect([st21Start(), state.coins, state.station!.cur2, st21Start()]).toEqual([true, 50, 'roof', false]);
  state.station!.cur2 = null;
  state.station!.cur = null;
  expect(st21Start()).toBe(false);
});

// The robot is building, yet the expected share has no bonus for him.
it('grows without the robot, and is his once the first is done', () => {
  state.coins = 900;
  st21Start();
  state.act = { id: 'build', t0: state.gt, dur: 60, data: {} };
  st21Tick(60);
  expect(stB('roof').p).toBeCloseTo((60 / (0.7 * 240)) * 0.7);
  stFinish('garden');
  expect(state.station).toMatchObject({ cur: 'roof', cur2: null });
});
