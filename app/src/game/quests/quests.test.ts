import { beforeEach, expect, it } from 'vitest';
import { rng, useSource } from '../../core/chance';
import type { GameState, Quest, SeasonId } from '../../core/records/state';
import { TOWNS } from '../../data/towns';
import { Game } from '../index';
import { R, state } from '../records';
import { chance, playedGame } from '../testing';
import { isFree, qBoard } from './board';
import { boardView12 } from './board-view';
import { qDone, questDrop, v12QDay } from './ending';
import { qNew } from './new-quest';
import { v12RideHome, v12TownArrive, v12TownBonus, v12TownEnd, v12Walk } from './on-the-way';
import { townTake } from './slip-walk';
import { accept, qScore, qTake } from './taking';
import { qTitle } from './words';

const TODAY = 10;
let number = 0;

function given(change: Partial<Quest>): Quest {
  const quest: Quest = {
    id: `t${++number}`,
    kind: 'find',
    town: 'market',
    tv: 0,
    st: 'act',
    made: 8,
    until: 15,
    step: 0,
    need: 1,
    g: 'baker',
    took: 9,
    ...change,
  };
  state.v12.q.act.push(quest);
  return quest;
}

/** No new slips: he holds as many as he may. */
const full = () => {
  for (let i = 0; i < 3; i++) given({ town: 'nowhere', took: TODAY });
};

beforeEach(() => {
  playedGame(TODAY, 12);
  chance(0.5);
});

const arrive = () => v12TownArrive('market');
const walk = () => v12Walk('market', 'nature');
const leave = () => v12TownEnd('market');
const home = () => v12RideHome({ id: 'ride', t0: 0, dur: 1, data: { to: 'station' }, town: 'market' });

it.each<[string, () => void, Partial<Quest>, Quest['st']]>([
  ['a parcel arrives', arrive, { kind: 'delivery', town: 'harbor', to: 'market', took: TODAY }, 'done'],
  ['a parcel for elsewhere stays', arrive, { kind: 'delivery', to: 'harbor' }, 'act'],
  ['a guest is brought', arrive, { kind: 'escort', town: 'harbor', to: 'market' }, 'done'],
  ['small work waits for the next visit', arrive, { kind: 'repair' }, 'done'],
  ['not on the day it was taken', arrive, { kind: 'repair', took: TODAY }, 'act'],
  ['enough was brought', arrive, { kind: 'collect', m: 'stone', n: 3 }, 'done'],
  ['too little was brought', arrive, { kind: 'collect', m: 'stone', n: 4 }, 'act'],
  ['field work on a walk to nature', walk, { kind: 'help_field', took: TODAY }, 'done'],
  ['a photo of another spot', walk, { kind: 'photo', spot: 'street' }, 'act'],
  ['a photo of this spot', walk, { kind: 'photo', spot: 'nature' }, 'done'],
  ['a repair before he leaves', leave, { kind: 'repair', took: TODAY }, 'done'],
  ['only of today', leave, { kind: 'repair' }, 'act'],
  ['a guest is brought home', home, { kind: 'escort', to: 'station' }, 'done'],
  ['not one from another town', home, { kind: 'escort', town: 'harbor', to: 'station' }, 'act'],
])('%s', (_, moment, change, end) => {
  state.res.stone = 3;
  const quest = given(change);
  full();
  moment();
  expect(quest.st).toBe(end);
  expect(state.v12.q.act.includes(quest)).toBe(end === 'act');
  if (change.kind === 'collect') expect(state.res.stone).toBe(end === 'done' ? 2 : 3);
});

it('prepares a festival over several visits', () => {
  const quest = given({ kind: 'festival', need: 3, took: TODAY });
  full();
  leave();
  state.day++;
  arrive();
  expect([quest.step, quest.st]).toEqual([2, 'act']);
  arrive();
  expect([quest.step, quest.st]).toEqual([3, 'done']);
});

it('pays by the town and the purse, and counts what it paid', () => {
  chance(0.5);
  Object.assign(state, { coins: 3000, day: TODAY });
  const stone = state.res.stone ?? 0;
  const got = qDone(given({ kind: 'photo', town: 'kyoto' }));
  const k = 1 + 0.25 * TOWNS.kyoto.tier;
  expect(got).toEqual({ c: Math.round(12 * k * 0.5), stone: Math.max(1, Math.round(0.7 + 0.3 * k)) });
  expect(state.coins).toBe(3000 + got.c);
  expect(state.res.stone).toBe(stone + Number(got.stone));
  expect(state.v12.q.st).toMatchObject({ done: 1, c: got.c, days: { [TODAY]: 1 } });
  expect(state.v12.q.hist[0]).toMatchObject({ kind: 'photo', r: 'done', d: TODAY });
  expect(state.v12.wk?.quests).toBe(1);
});

it('keeps a board for two days, then renews it with what still hangs there', () => {
  const first = qBoard('market');
  expect(first.list.length).toBeGreaterThanOrEqual(3);
  first.list[0].until = 99;
  for (const quest of first.list.slice(1)) quest.until = TODAY;
  const [lasting] = first.list;
  state.day = 11;
  expect(qBoard('market')).toMatchObject({ day: 10 });
  expect(qBoard('market').list.filter(isFree)).toHaveLength(3);
  state.day = 12;
  const renewed = qBoard('market');
  expect([renewed.day, renewed.list[0]]).toEqual([12, lasting]);
});

it('takes what suits him, as many as his level allows, and one more in a settlement', () => {
  chance(0.6);
  state.robot.lvl = 3;
  expect(qTake('market')).toBe(2);
  expect(qTake('harbor')).toBe(0);
  expect(qTake('uji')).toBe(1);
  expect(state.v12.q.act[2]).toMatchObject({ vq: 1, town: 'uji', until: expect.any(Number) });
  expect(['help_field', 'delivery', 'collect']).toContain(state.v12.q.act[2].kind);

  const festival = given({ kind: 'festival' });
  state.robot.kind = 80;
  const warm = qScore(festival);
  state.robot.kind = -80;
  expect(warm - qScore(festival)).toBeCloseTo(2.5);
});

it('lets the player drop a quest once, and forgets what is too late', () => {
  const dropped = given({});
  const late = given({ until: TODAY - 1 });
  expect(questDrop(dropped.id)).toMatchObject({ em: 'nod' });
  expect(questDrop(dropped.id)).toBeNull();
  v12QDay();
  expect([dropped.st, late.st, state.v12.q.act]).toEqual(['drop', 'exp', []]);
  expect(state.v12.q.st).toMatchObject({ drop: 1, exp: 1, done: 0 });
});

it('draws him to where his quests lead', () => {
  given({ kind: 'delivery', town: 'harbor', to: 'market' });
  given({ kind: 'repair' });
  given({ kind: 'escort', to: 'station' });
  expect([v12TownBonus('market'), v12TownBonus('harbor'), v12TownBonus('onsen')]).toEqual([38, 14, 0]);
});

it('keeps a promise before its last day is over, if he has what it takes', () => {
  given({ kind: 'collect', m: 'stone', n: 3, until: TODAY + 1 });
  state.res.stone = 2;
  expect(v12TownBonus('market')).toBe(14);
  state.res.stone = 3;
  expect(v12TownBonus('market')).toBeGreaterThan(300);
});

it('goes to the board and tears off each slip; until then it hangs there', () => {
  const { list } = qBoard('market');
  const act = { id: 'town', t0: state.gt, dur: 80, data: {}, town: 'market' };
  state.act = act;
  R.scene = 'town';
  accept(list[0]);
  accept(list[1]);
  R.qtk = { town: 'market', list: [list[0].id, list[1].id], cur: null };
  const taken = () => boardView12('market').quests.filter((quest) => quest.taken).length;
  const r = R.robot;
  Object.assign(r, { x: 60, z: 0.4 });
  expect([taken(), townTake(r, { ...act, town: 'harbor' }, 0.1)]).toEqual([0, false]);
  const seen = new Set<string>();
  let seconds = 0;
  for (; townTake(r, act, 0.1) && seconds < 60; seconds += 0.1) seen.add(`${r.anim} ${r.holding} ${taken()}`);
  expect([...seen]).toEqual([
    'walk null 0',
    'fix null 0',
    'idle postcard 0',
    'idle postcard 1',
    'happy postcard 1',
    'happy null 1',
    'fix null 1',
    'idle postcard 2',
    'happy postcard 2',
    'happy null 2',
  ]);
  expect(seconds).toBeGreaterThan(6.4);
  expect([R.qtk, taken()]).toEqual([null, 2]);
});

it('holds a taken quest once, also after the game was saved and loaded', () => {
  const { list } = qBoard('market');
  accept(list[0]);
  const saved = JSON.parse(JSON.stringify(state)) as GameState;
  // What an older game may have left: ended, yet still on the board as if nothing had happened.
  saved.v12.q.hist.unshift({ id: list[1].id, kind: 'find', town: 'market', t: '', d: TODAY, r: 'done' });
  saved.lastSeen = 0;
  Game.load(saved);
  const { act, boards } = state.v12.q;
  expect(boards.market.list[0]).toBe(act[0]);
  expect(boards.market.list[1].st).toBe('done');
  qDone(act[0]);
  const pinned = boardView12('market').quests.map(({ id }) => id);
  expect([list[0], list[1]].map(({ id }) => pinned.includes(id))).toEqual([true, false]);
});

it.each([
  ['shirakawa', qTitle],
  ['market', ({ kind, tv }: Quest) => `${kind} ${tv}`],
])('never asks for the same twice on one board: %s', (town, wish) => {
  const draw = rng(7);
  useSource({ rnd: draw });
  for (let i = 0; i < 40; i++) {
    state.v12.q.boards = {};
    const wishes = qBoard(town).list.map(wish);
    expect(new Set(wishes).size, wishes.join()).toBe(wishes.length);
  }
});

it.each([
  ['winter', 'harbor', ['collect', 'delivery', 'escort', 'festival', 'find', 'photo', 'repair']],
  ['spring', 'uji', ['collect', 'delivery', 'help_field']],
  ['winter', 'uji', ['collect', 'delivery']],
  ['winter', 'shirakawa', ['collect', 'help_field', 'repair']],
  ['rainy', 'shirakawa', ['collect', 'repair']],
] as const)('asks for what there is to do: %s, %s', (now, town, kinds) => {
  state.debugSeason = now;
  useSource({ rnd: rng(7) });
  const asked = new Set(Array.from({ length: 80 }, () => qNew(town).kind));
  expect([...asked].sort()).toEqual(kinds);
});

it('asks for a photo of what blooms only while it does', () => {
  const titles = (now: SeasonId) => {
    state.debugSeason = now;
    return Array.from({ length: 40 }, () => qNew('asuka'))
      .filter(({ kind }) => kind === 'photo')
      .map(qTitle);
  };
  expect(titles('autumn').every((title) => title.includes('higanbana'))).toBe(true);
  expect(titles('winter').join()).not.toContain('higanbana');
});
