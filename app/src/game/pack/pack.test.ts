// The robot's pack: how things come in, what they fetch, where they lie, and how it grows.
import { beforeEach, expect, test } from 'vitest';
import type { Activity } from '../../core/records/state';
import { Game } from '../index';
import { R, state } from '../records';
import { chance, playedGame } from '../testing';
import { packUp, packUpOk } from './bigger';
import { invAdd, invCap, invCount, invMerge, invTake } from './contents';
import { foundDrop, foundView } from './ground';
import { itemPrice, itemPrices } from './prices';
import { v14Load, v14S } from './record';
import { inv14Day, inv14Ride } from './sources';

beforeEach(() => {
  playedGame();
  state.inv = [];
  R.scene = 'station';
  R.found14 = undefined;
});
const keysOf = () => state.journal.map(({ key }) => key);

test.each([
  ['rice', 'market', 'market', 0, 8],
  ['rice', 'market', 'harbor', 0, 14],
  ['rice', 'market', 'kyoto', 0, 22],
  ['rice', 'market', 'kyoto', 20, 27],
  ['umbrella', null, 'kyoto', 0, 13],
  ['umbrella', null, 'uji', 0, 10],
  ['brick', null, 'kyoto', 0, 0],
  ['rice', 'market', 'atlantis', 0, 0],
])('%s from %s fetches in %s, where he is known by %d, %d coins', (id, home, town, known, coins) => {
  state.townRep[town] = known;
  expect(itemPrice(id, home, town)).toBe(coins);
});

test('a trader gets more, and the panel names the towns that pay best of those that are open', () => {
  state.robot.lvl = 50;
  expect(itemPrice('sake', 'market', 'kyoto')).toBe(39);
  const best = itemPrices('rice', 'market');
  expect(best.map(({ town }) => town)).not.toContain('kyoto');
  expect(best[0].p).toBeGreaterThanOrEqual(best[best.length - 1].p);
});

test('six things a day go in; a full pack loses what comes, and says so once', () => {
  expect(['rice', 'rice'].map((id) => invAdd(id, 'fare_in_kind', 'market'))).toEqual([true, true]);
  invAdd('rice', 'fare_in_kind', 'onsen');
  for (let i = 0; i < 4; i++) invAdd('shell', 'found');
  expect(state.inv!.map(({ id, n, home }) => `${id} ${n} ${home}`)).toEqual([
    'rice 2 market',
    'rice 1 onsen',
    'shell 3 null',
  ]);
  expect(v14S().st).toMatchObject({ got: 6, lost: 0, src: { fare_in_kind: 3, found: 3 } });
  state.day++;
  expect([invAdd('book', 'found'), invAdd('book', 'found'), invAdd('brick', 'found')]).toEqual([false, false, false]);
  expect([v14S().st.lost, keysOf().filter((key) => key === 'j14.full').length]).toEqual([2, 1]);
  expect([invTake('rice', null, 'onsen'), invTake('rice', 'garden'), invCount()]).toEqual([
    { id: 'rice', src: 'fare_in_kind', home: 'onsen' },
    null,
    5,
  ]);
});

test('passengers pay in kind as long as there is room, and leave things that lie about in the town', () => {
  chance(0);
  const ride = {
    town: 'harbor',
    data: { pax: ['granny', 'student', 'salaryman', 'foxlady'], inKind: 3 },
  } as unknown as Activity;
  expect(inv14Ride(ride.data, ride)).toBe(3);
  expect(state.inv).toMatchObject([
    { id: 'himono', n: 3, home: 'harbor' },
    { id: 'umbrella', n: 3, home: null },
  ]);
  expect(R.found14!.map(({ place }) => place)).toEqual(['harbor', 'harbor', 'harbor']);
});

test('a find lies on the platform until he walks by, or for two minutes and a half', () => {
  const here = () => foundView({ scene: 'station' } as never).map(({ id }) => id);
  chance(0.5);
  for (const id of ['shell', 'bottle']) foundDrop(id, 'station');
  foundDrop('book', 'harbor');
  R.robot.x = 90;
  expect(here()).toEqual(['bottle', 'shell']);
  R.found14![0].x = 30;
  R.t += 5;
  expect(here()).toEqual(['shell']);
  R.t += 150;
  expect([here(), R.found14]).toEqual([[], []]);
});

test('with a workshop the pack grows: for the player at once, by himself only with a full one and coins to spare', () => {
  Object.assign(state, { coins: 519, res: { ...state.res, wood: 9, part: 9 } });
  expect(packUpOk()).toBe(false);
  state.station!.b.workshop = { st: 'done', p: 1 };
  for (let i = 0; i < 5; i++) invAdd('shell', 'found');
  chance(0.99);
  inv14Day();
  expect(invCap()).toBe(6);
  state.coins = 520;
  inv14Day();
  expect([invCap(), state.coins, state.res.wood, keysOf()[0]]).toEqual([10, 400, 6, 'j14.packUp']);
  state.coins = 2000;
  expect([packUp(), packUp(), packUp(), invCap()]).toEqual([true, true, false, 20]);
  expect(Game.inv()).toMatchObject({ n: 5, cap: 20, lv: 3, next: null, canUp: false, workshop: true });
});

test('the console fills the pack past the day’s limit, and puts him to work', () => {
  const tools = Game.debug;
  expect([tools.packLv(9), tools.inv14(12, 'gift'), v14S().st.src.gift, v14S().day.n]).toEqual([20, 12, 12, 0]);
  chance(0);
  expect([tools.invSrc('left'), tools.invSrc('elsewhere'), tools.stall(), tools.act14('gather')]).toEqual([
    6,
    undefined,
    null,
    'gather',
  ]);
  expect([R.scene, state.act?.dur, tools.vmax()]).toEqual(['fields', 600, 28]);
});

test('a load keeps what it knows', () => {
  const item = { src: 'found', home: null, d: 1 };
  state.inv = [{ id: 'shell', n: 2, ...item }, { id: 'brick', n: 1, ...item }, { id: 'book', n: 0, ...item }, null!];
  v14Load();
  expect(state.inv.map(({ id }) => id)).toEqual(['shell']);
  state.inv.push({ id: 'shell', n: 1, ...item });
  invMerge();
  expect(state.inv).toMatchObject([{ id: 'shell', n: 3 }]);
  state.inv = 'gone' as never;
  v14Load();
  expect(state.inv).toEqual([]);
});
