// What the robot earns and what he keeps: prices, the sale in a town, and his purse.
import { beforeEach, describe, expect, it } from 'vitest';
import type { Quest } from '../../core/records/state';
import { v20S } from '../clock/play-hours';
import { ch2Open } from '../day-hundred/branch-line';
import { state } from '../records';
import { chance, playedGame } from '../testing';
import { canMats, payMats } from './costs';
import { keepOf, priceOf, sellables } from './prices';
import { purchase } from './purchase';
import { sell } from './selling';

beforeEach(() => {
  playedGame();
  chance(0.5);
  state.station!.cur = 'platform';
  state.train.condition = 0.5;
  state.res = {};
});

it.each([
  ['herb', 'market', false, 4],
  ['herb', 'market', true, 5],
  ['part', 'market', false, 5],
  ['fish', 'nowhere', false, 5],
  ['fish', 'hiroshima', false, 5],
])('%s in %s, buying %s: %i', (k, town, buying, coins) => {
  expect(priceOf(k, town, buying)).toBe(coins);
});

it('asks more the better he is known, up to a quarter', () => {
  state.rep = 1000;
  expect(priceOf('part', 'kanazawa')).toBe(8);
});

it('keeps parts for a worn train and for the tier he saves for', () => {
  expect(keepOf('part')).toBe(5);
  state.goal = { id: 'tier1', wish: false };
  expect(keepOf('part')).toBe(8);
});

it('neither sells nor builds with what he has promised, and puts by for the branch line', () => {
  const { q } = state.v12;
  q.act = [{ id: 'q1', kind: 'collect', town: 'market', m: 'wood', n: 4, st: 'act' } as Quest];
  state.res = { wood: 5 };
  expect([sellables(), canMats({ wood: 2 })]).toEqual([{ wood: 1 }, false]);
  payMats({ wood: 3 });
  expect(state.res.wood).toBe(4);
  q.act = [];
  ch2Open();
  state.res.wood = 40;
  expect(sellables()).toEqual({ wood: 8 });
});

describe('a full load', () => {
  beforeEach(() => {
    state.robot.parts!.body = 'slim';
    state.res = { part: 13, wood: 10 };
  });

  it('is trimmed by a careful robot', () => {
    state.robot.brave = -1;
    expect(sell('market')).toBe(8 * 5 + 4 * 3);
    expect(state.res).toEqual({ part: 5, wood: 6 });
    expect([state.townRep.market, state.stats.sold, state.today!.earned]).toEqual([1, 12, 52]);
  });

  it('is taken along by a bold one, and wears the train', () => {
    sell('market');
    expect(sellables()).toEqual({});
    expect([state.flags.overload, state.train.condition]).toEqual([1, 0.48]);
    expect(sell('market')).toBe(0);
    expect(state.townRep.market).toBe(1);
  });
});

it('buys only with what the station and the purse can spare', () => {
  v20S().act = 3 * 3600;
  state.station!.cur = null;
  state.station!.wish = 'garden';
  state.coins = 10 + 40 + 50 - 1;
  expect(purchase('lamps', 'market')).toBe(false);
  state.coins++;
  expect(purchase('lamps', 'market')).toBe(true);
  expect([state.coins, state.train.lamps, purchase('lamps', 'market')]).toEqual([50, true, false]);
});
