// Day one hundred and what follows: the festival that the neighbours pay, the letter that is never lost, and the branch line.
import { beforeEach, expect, it, test } from 'vitest';
import { v11Day, v11Load, v11Minute } from '../clock/steps/coming-back';
import { state } from '../records';
import { minuteAt, playedGame } from '../testing';
import { ch2Day, ch2Open } from './branch-line';
import { letterDone } from './letter';

/**
 * Follows d100 from 'fest' to 'letter' and ch2 from 'build' to 'done', calling the morning and
 * minute functions by hand in place of a running clock. Each test begins after a first v11Day() on
 * day 100, which has already made the d100 record.
 */
const letters = () => state.pending.filter(({ type }) => type === 'letter100').length;

beforeEach(() => {
  playedGame(100, 5, { coins: 40 });
  Object.assign(state.today!.wplan!, { base: 'clear', ty: false });
  v11Day();
});

it('has its festival once he is back, at the neighbours’ cost, and its letter in the evening', () => {
  state.gt = minuteAt(100, 17.6);
  state.act = { id: 'ride', t0: state.gt, dur: 50, data: {} };
  v11Minute();
  expect(state.act.id).toBe('ride');
  state.act = { id: 'rest', t0: state.gt, dur: 50, data: {} };
  v11Minute();
  // The neighbours add the cost to his coins and take it off spent before the festival charges it,
  // so 40 and 0 remain.
  expect([state.act!.id, state.coins, state.v7.spent]).toEqual(['matsuri', 40, 0]);
  expect(state.v11.d100).toEqual({ day: 100, st: 'fest' });
  state.gt = minuteAt(100, 19);
  v11Minute();
  v11Minute();
  expect([state.v11.d100!.st, letters()]).toEqual(['letter', 1]);
});

it('a letter that was lost comes again, until it is read; reading it opens the second chapter once', () => {
  state.v11.d100!.st = 'letter';
  for (const again of [v11Load, v11Day]) {
    state.pending = [];
    again();
    expect(letters()).toBe(1);
  }
  const former = state.v11.board;
  letterDone();
  const { ch2, board } = state.v11;
  expect([ch2?.st, letters(), board === former]).toEqual(['build', 0, false]);
  letterDone();
  expect(state.v11.board).toBe(board);
});

// The first row pays the full daily share. In the second, 2 of each material are held back: 7 wood
// leave 5, 2 stone leave 0; of 200 coins 150 are kept.
test.each([
  [{ wood: 99, stone: 99, part: 99 }, 9999, { wood: 6, stone: 5, part: 3, coins: 120 }],
  [{ wood: 7, stone: 2, part: 0 }, 200, { wood: 5, stone: 0, part: 0, coins: 50 }],
])('with %j and %i coins a morning pays', (res, coins, paid) => {
  Object.assign(state, { res, coins });
  ch2Open();
  ch2Day();
  expect(state.v11.ch2?.paid).toEqual(paid);
});

it('opens the line with the fifth full payment', () => {
  Object.assign(state, { res: { wood: 99, stone: 99, part: 99 }, coins: 9999 });
  ch2Open();
  // Stone pays 5 four times and then the last 4; parts are full after four mornings at 3; wood and
  // coins need all five.
  for (let day = 0; day < 5; day++) {
    expect(state.v11.ch2?.st).toBe('build');
    ch2Day();
  }
  expect(state.v11.ch2).toMatchObject({ st: 'done', p: 1, paid: { wood: 30, stone: 24, part: 12, coins: 600 } });
  expect(state.pending.filter(({ type }) => type === 'ch2done')).toHaveLength(1);
});
