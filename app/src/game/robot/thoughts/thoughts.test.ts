import { beforeEach, expect, it, vi } from 'vitest';
import { useSource } from '../../../core/chance';
import { QM } from '../../../core/qm';
import { en } from '../../../text/en';
import { R, state } from '../../records';
import { chance, minuteAt, playedGame } from '../../testing';
import { robotHere } from '../body/presence';
import { express, v12Push } from './express';
import { ON_A_RIDE, THERE, vkHere } from './in-view';
import { v12Update } from './inner-life';
import { freshInnerLife } from './record';

const frame = (seconds: number) => {
  R.t += seconds;
  v12Update(seconds);
};

beforeEach(() => {
  playedGame(10, 10);
  Object.assign(R, {
    t: 100,
    scene: 'station',
    v12: freshInnerLife(),
    life: null,
    night: null,
    look: null,
    cold: null,
  });
  Object.assign(R.robot, { talk: null, target: null, anim: 'idle' });
  state.act = { id: 'station', t0: state.gt, dur: 60, data: {} };
  state.today!.weather = 'clear';
  expect(robotHere()).toBe(true);
});

it('shows something of his own after a while, and moments before that', () => {
  frame(20);
  expect(R.robot.thought).toBeNull();
  frame(6);
  expect(R.robot).toMatchObject({ thought: { ctx: R.v12.lastCtx }, emote: { t: 0, f: 1 } });
  const shown = R.v12.lastCtx;
  v12Push('pax', 'nod', null, 1);
  v12Push('player', 'hug', null, 3);
  frame(3);
  expect(R.v12.lastCtx).toBe(shown);
  frame(3.1);
  expect(R.v12).toMatchObject({ lastCtx: 'player', em: 'hug', q: [{ ctx: 'pax' }] });
  R.robot.talk = 'hello';
  frame(7);
  expect([R.v12.q.length, R.robot.thought]).toEqual([1, null]);
  expect(R.v12.exT).toBeGreaterThan(20);
});

it('thinks of nothing else between his greeting and the card of a return', () => {
  frame(20);
  R.v11meet = { t: 4, gift: null, g: {} as never, said: true };
  frame(6);
  expect(R.robot.thought).toBeNull();
  R.v11meet = null;
  frame(0.5);
  expect(R.robot.thought).toBeNull();
  frame(0.6);
  frame(0.1);
  expect(R.robot.thought).not.toBeNull();
});

it('comes back to no thought before eight others, but always has words for a moment', () => {
  const thoughts = (moment: 'cat' | null, n: number) =>
    Array.from({ length: n }, () => {
      R.v12.th = null;
      express(moment && { ctx: moment, em: 'nod', vars: null, pri: 0 });
      return (R.v12.th as { key: string } | null)?.key;
    }).filter(Boolean);
  const own = thoughts(null, 200);
  expect(own.length).toBeGreaterThan(150);
  expect(own.filter((key, i) => own.slice(Math.max(0, i - 8), i).includes(key))).toEqual([]);
  const cat = thoughts('cat', 30);
  expect(cat).toHaveLength(30);
  expect(cat.filter((key, i) => i >= 6 && key !== cat[i - 6])).toEqual([]);
});

it('speaks of a blue sky, of neon and of a city’s shops only where they are', () => {
  const said = (ctx: 'clear' | 'town') => {
    return Array.from({ length: 24 }, () => {
      R.v12.th = null;
      express({ ctx, em: 'nod', vars: null, pri: 0 });
      return (R.v12.th as { key: string } | null)?.key;
    });
  };
  expect(said('clear')).toContain('clear.3');
  state.today!.weather = 'cloudy';
  expect(said('clear')).not.toContain('clear.3');
  const inTown = (town: string) => {
    state.act!.town = town;
    const words = said('town');
    return [words.includes('town.6'), words.includes('town.10')];
  };
  expect([inTown('osaka'), inTown('market')]).toEqual([
    [true, true],
    [false, false],
  ]);
});

it.each([
  ['the cold, but not under cherry blossom', 'chat.kind', 'winter', 10, 11, [0, 1]],
  ['the cold, but not under cherry blossom', 'chat.kind', 'spring', 10, 11, [0]],
  ['yesterday and his work, but not on the first day', 'chat.idle', 'spring', 1, 11, [1, 3, 4]],
  ['frogs and rice, but not in winter', 'chat.fields', 'winter', 10, 11, [1]],
  ['noon and the midday train', 'rsay.st.day', 'summer', 10, 12, [0, 1, 2]],
  ['noon and the midday train, but not in the afternoon', 'rsay.st.day', 'summer', 10, 14, [2]],
  ['crickets and yokai after dark', 'rsay.st.late', 'summer', 10, 22, [0, 1, 2]],
  ['crickets and yokai, but not by day', 'rsay.st.late', 'summer', 10, 16.5, [0]],
] as const)('speaks of %s: %s, %s, day %i, %d h', (_, pool, season, day, h, lines) => {
  Object.assign(state, { day, gt: minuteAt(day, h), debugSeason: season });
  const size = { 'chat.kind': 2, 'chat.idle': 5 }[pool as string] ?? 3;
  const said = new Set(Array.from({ length: 40 }, () => vkHere(pool, size)));
  said.delete(null);
  expect([...said].sort()).toEqual(lines.map((line) => `${pool}.${line}`));
});

it('ties what must be in the picture to the lines that speak of it', () => {
  const tied = [THERE, ON_A_RIDE].flatMap((conditions) => Object.entries(conditions));
  const lines = tied.map(([key, [words]]) => [key, words, en[key as keyof typeof en]]);
  expect(lines.filter(([, words, line]) => !line?.includes(words))).toEqual([]);
});

it.each([
  ['platform', [0, 1, 3]],
  ['tea_house', [0, 1, 2, 3, 4, 5]],
] as const)('speaks of rooms and walls only where some are built: %s', (id, lines) => {
  Object.assign(state.station!, { cur: id, b: { [id]: { st: 'build', p: 0.5 } } });
  const said = new Set(Array.from({ length: 40 }, () => vkHere('v12.th.b16frame', 6)));
  expect([...said].sort()).toEqual(lines.map((line) => `v12.th.b16frame.${line}`));
});

it('keeps five moments, the oldest goes first, and none of an absence', () => {
  for (const id of ['cat', 'res', 'pax', 'ride', 'town', 'food'] as const) v12Push(id);
  expect(R.v12.q.map(({ ctx }) => ctx)).toEqual(['res', 'pax', 'ride', 'town', 'food']);
  R.catching = true;
  v12Push('home');
  R.catching = false;
  expect(R.v12.q).toHaveLength(5);
});

it('notices the weather, but not a cloud in the evening, and no thought about it outlives it', () => {
  const turn = (weather: 'rain' | 'cloudy' | 'snow') => {
    state.today!.weather = weather;
    R.v12.q = [];
    R.robot.talk = 'busy';
    frame(0.1);
    return R.v12.q.map(({ ctx }) => ctx);
  };
  expect([turn('rain'), turn('cloudy'), turn('snow'), state.v12.log.f]).toEqual([[], ['clear'], ['snow'], { snow: 1 }]);
  state.gt = minuteAt(10, 17);
  expect(turn('cloudy')).toEqual([]);
  expect(express({ ctx: 'snow', em: null, vars: null, pri: 1 })).toBe(false);
});

it('fears lightning as much as he is careful', () => {
  chance(0.9);
  R.wx.flash = 1;
  R.robot.talk = 'busy';
  const afraid = (brave: number) => {
    state.robot.brave = brave;
    Object.assign(R.v12, { flashT: 0, q: [] });
    frame(0.1);
    return R.v12.q.length;
  };
  expect([afraid(100), afraid(0), afraid(-100)]).toEqual([0, 0, 1]);
  R.wx.flash = 0;
});

it('thinks of nothing while he sleeps at the station, and asks himself only once', () => {
  state.act = { id: 'sleep', t0: state.gt, dur: 300, data: {} };
  Object.assign(R.v12, { exT: 0, blinkT: 99 });
  const rnd = vi.fn(() => 0.5);
  useSource({ rnd });
  v12Push('storm', 'startle', null, 2);
  for (let i = 0; i < 20; i++) frame(0.1);
  expect([R.v12.idle, R.robot.thought, rnd.mock.calls.length]).toEqual([state.act, null, 1]);
  state.act = { id: 'station', t0: state.gt, dur: 60, data: {} };
  frame(0.1);
  expect(R.robot.thought).not.toBeNull();
});

it('has eyes for what he feels, looks at and does', () => {
  Object.assign(state.robot, { mood: 0.6, energy: 0.9 });
  R.robot.target = { kind: 'prop', id: 'x', x: R.robot.x + 60 };
  R.v12.blinkT = 99;
  for (let i = 0; i < 30; i++) frame(0.1);
  expect(R.robot.eyes).toMatchObject({ shape: 'happy', lid: 0.25, pupil: { x: 1, y: 0 } });
  R.robot.anim = 'sleep';
  frame(0.1);
  expect(R.robot.eyes).toMatchObject({ shape: 'sleepy', lid: 1, glow: 0.12 });
});

it.each([
  ['wide', 'harbor', true],
  ['tall', 'harbor', false],
  ['tall', 'kyoto', true],
])('speaks of a town’s request board only where it is seen: %s %s', (mode, town, speaks) => {
  state.act = { id: 'town', town } as typeof state.act;
  QM.Render = { ...QM.Render, getMode: () => mode } as typeof QM.Render;
  const said = Array.from({ length: 12 }, () => {
    express({ ctx: 'town', em: 'nod', vars: null, pri: 0 });
    return R.v12.th?.key;
  });
  expect(said.includes('town.2')).toBe(speaks);
  QM.Render = undefined;
});

it.each([
  ['farmer', 'ride.10', 'ride.3'],
  ['crossing', 'ride.3', 'ride.10'],
])('on the way he speaks of what is seen from the train: a %s', (sight, seen, other) => {
  Object.assign(R, { scene: 'ride' });
  QM.Render = { ...QM.Render, rideShows: (one: string) => one === sight } as typeof QM.Render;
  const said = Array.from({ length: 12 }, () => {
    express({ ctx: 'ride', em: 'nod', vars: null, pri: 0 });
    return R.v12.th?.key;
  });
  expect([said.includes(seen), said.includes(other)]).toEqual([true, false]);
  QM.Render = undefined;
});
