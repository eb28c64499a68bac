// Rare events: the merchant and what the robot buys of him, the famous passenger's two rides, the sky's daily chances.
import { beforeEach, expect, it, test, vi } from 'vitest';
import { QM } from '../../core/qm';
import type { GameState } from '../../core/records/state';
import { advance } from '../clock/advance';
import { v11Minute } from '../clock/steps/coming-back';
import { Game } from '../index';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { chance, minuteAt, playedGame } from '../testing';
import { startRide } from '../trips/departure';
import { rareNote } from './events';
import { famousDay } from './famous';
import { merchantBuy, merchantDay, merchantStock } from './merchant';

// Checks the rare events on a played game that is set up anew before each test, so a test may
// overwrite the shared state. Some tests call the functions directly, others go through the minute
// step, the clock or a departure. The clear plan keeps a rainbow from taking the place of the
// event under test.
beforeEach(() => {
  playedGame(20, 12);
  Object.assign(state.today!.wplan!, { base: 'clear', ty: false });
});

// The third value is the parts he already has. At 200 coins the daruma is too dear, yet the loop
// goes on to the parts; at 260 the first purchase leaves too little for the second; with 8 parts
// he wants no more, and after two things he stops.
test.each([
  [200, ['ikameshi', 'daruma', 'parts'], 0, ['ikameshi', 'parts']],
  [260, ['daruma', 'maneki'], 8, ['daruma']],
  [9999, ['parts', 'daruma', 'maneki', 'glass_furin'], 8, ['daruma', 'maneki']],
  [141, ['ikameshi'], 0, []],
])('with %i coins, of %j, he buys', (coins, stock, part, bought) => {
  Object.assign(state, { coins, res: { part } });
  expect(merchantBuy({ id: 'merchant', g0: 0, g1: 1, stock })).toEqual(bought);
});

it('the merchant comes once on his day, stays his hours, and is still there after a reload', () => {
  const { rare } = state.v11;
  rare.mDay = 20;
  rare.mH = 12;
  expect(merchantStock()).toEqual(merchantStock());
  v11Minute();
  const { stock, bought } = rare.cur!;
  expect([stock!.length, new Set(stock).size]).toEqual([3, 3]);
  const saved = JSON.parse(JSON.stringify(state)) as GameState;
  saved.lastSeen = 0;
  Game.load(saved);
  expect(state.v11.rare.cur).toMatchObject({ stock, bought });
  // The end of his stay lies between these two steps: still there after 209 minutes, gone after
  // 212.
  advance(209);
  expect(state.v11.rare.cur?.id).toBe('merchant');
  advance(3);
  expect([state.v11.rare.cur, state.v11.rare.seen.merchant]).toEqual([null, 1]);
  state.day = 21;
  merchantDay();
  // Day 20 is past on day 21, so the next visit is 21 plus a draw less 1; 25 to 27 stands for a
  // draw of 5 to 7.
  expect(state.v11.rare.mDay).toBeGreaterThanOrEqual(25);
  expect(state.v11.rare.mDay).toBeLessThanOrEqual(27);
});

it('the merchant waits for the robot, towards evening no longer, and sells nothing to who is away', () => {
  const { rare } = state.v11;
  Object.assign(rare, { mDay: 20, mH: 10 });
  const at = (h: number, act: string) => {
    state.gt = minuteAt(20, h);
    setAct(act, 600);
    v11Minute();
    // Gives null without a merchant, false while the robot hasn't looked at the cart, and true
    // once he has, even if he bought nothing, as an empty list is truthy too.
    return rare.cur && !!rare.cur.bought;
  };
  expect([at(11, 'town'), at(16.9, 'ride'), at(17, 'town'), at(18, 'station')]).toEqual([null, null, false, true]);
});

it('is told of wherever one looks, three times a day at most', () => {
  const toast = vi.fn();
  QM.UI = { toast } as unknown as typeof QM.UI;
  for (const scene of ['town', 'station', 'ride', 'station'] as const) {
    R.scene = scene;
    rareNote('stars');
  }
  expect(toast).toHaveBeenCalledTimes(3);
  QM.UI = undefined;
});

it('a famous passenger rides out and back, signs, and the next one takes his time', () => {
  famousDay();
  // The first call only sets a date at least two days ahead, so day 20 brings nobody.
  expect(state.v11.famous).toBeNull();
  state.train.tier = 1;
  state.day = 22;
  famousDay();
  expect(state.v11.famous).toMatchObject({ id: 'poet', stage: 0 });
  const out = startRide('station', 'market');
  const home = startRide('market', 'station');
  expect([out.data.famous, home.data.famous]).toEqual(['poet', 'poet']);
  expect(state.v11).toMatchObject({ famous: null, auto: { poet: 22 }, rare: { fNext: 36 } });
  // The ride home has just moved fNext to day 36, so on day 22 nobody new is invited.
  famousDay();
  expect(state.v11.famous).toBeNull();
});

test.each([
  ['a rainbow after the rain', 13.2, 4, { base: 'rain', r0: 8, r1: 13 }, 'rainbow2'],
  ['no rainbow after six', 18.2, 4, { base: 'rain', r0: 8, r1: 18 }, undefined],
  ['falling stars on a summer evening', 21.5, 7, {}, 'stars'],
  ['and past midnight', 25.5, 7, {}, 'stars'],
  ['no falling stars in fog', 21.6, 7, { weather: 'fog' }, undefined],
  ['no falling stars in autumn', 21.6, 10, {}, undefined],
  ['a golden yokai late at night', 26.5, 10, {}, 'gold_yokai'],
])('%s', (_, h, month, weather, event) => {
  // Hours run on past 24: 25.5 is half past one at night and still belongs to day 20. Rain that
  // ends at 13 allows a rainbow from 13.1 until 14, but never from 18 on.
  state.gt = minuteAt(20, h);
  state.debugMonth = month;
  Object.assign(state.today!, { weather: 'clear', ...weather });
  Object.assign(state.today!.wplan!, weather);
  // A low draw lets luck through, so where nothing comes it is the hour, season or weather that
  // forbids it.
  chance(0.01);
  v11Minute();
  expect(state.v11.rare.cur?.id).toBe(event);
});
