import { beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../../core/qm';
import type { Passenger } from '../../../core/records/view';
import { R, state } from '../../records';
import type { Animal } from '../../runtime';
import { frames, liveAtStation } from '../body/testing';
import { lifeChoose } from './choose';
import { lifeDone, lifeFav, lifeStart } from './effects';
import { lifeWhere } from './places';
import { lifeUpdate } from './update';
import { lifeWeight } from './weights';

beforeEach(() => liveAtStation());

describe('an hour of his own', () => {
  it.each([
    ['a ruined station', 0, 7],
    ['a growing station', 8, 13],
    ['a whole station', 20, 13],
  ])('%s: many things, and none takes over', (_, built, kinds) => {
    liveAtStation({ built });
    state.station!.residents = built ? [{ id: 'granny', job: 'tea', since: 1 }] : [];
    let idle = 0;
    frames(3600, 0.1, () => {
      if (!R.life) return;
      expect(R.robot.x).toBeGreaterThan(0);
      expect(R.robot.x).toBeLessThan(180);
      if (R.robot.anim === 'idle') idle++;
    });
    const { _walk, ...tasks } = R.lstat;
    const spent = Object.values(tasks);
    expect(spent.length).toBeGreaterThanOrEqual(kinds);
    expect(Math.max(...spent)).toBeLessThan(3600 * 0.5);
    expect(_walk).toBeGreaterThan(60);
    expect(idle).toBe(0);
    expect(Object.values(state.habits.t).reduce((a, b) => a + b)).toBeGreaterThan(100);
  });

  it('follows his activity', () => {
    liveAtStation({ built: 8, act: 'rest', hour: 16 });
    frames(1800, 0.1);
    const { read = 0, tea = 0, bench = 0 } = R.lstat;
    expect(read + tea + bench).toBeGreaterThan(900);
  });
});

describe('what he feels like', () => {
  it.each([
    ['feedBirds', { kind: 100 }, 3.15],
    ['feedBirds', { kind: -100 }, 0.315],
    ['kick', { kind: -100 }, 0.21],
    ['read', { brave: -100 }, 1.2],
    ['petCat', {}, 0.45],
    ['explore', {}, 0.25],
    ['explore', {}, 3, 'explore'],
  ])('%s of %o weighs %f', (id, robot, w, act = 'station') => {
    state.gt += 120;
    Object.assign(state.robot, robot);
    expect(lifeWeight(id, act)).toBeCloseTo(w, 9);
  });

  it('changes with storms, habit and what he has just done', () => {
    state.gt += 120;
    const calm = lifeWeight('read', 'station');
    state.today = { wplan: { ty: true, ty0: 0, ty1: 30 } } as typeof state.today;
    expect(lifeWeight('read', 'station')).toBeCloseTo(calm * 5, 9);
    state.today = null;
    state.habits.t.read = 80;
    R.life0 = 'read';
    expect(lifeWeight('read', 'station')).toBeCloseTo(calm * 1.6 * 0.35, 9);
    expect(lifeWeight('constructor', 'station')).toBe(0);
  });
});

it('mends what he broke, and leaves a broken bucket alone', () => {
  expect(lifeWhere('kick')).not.toBeNull();
  expect(lifeWhere('fixProp')).toBeNull();
  state.station!.props.bucket = 'broken';
  expect(lifeWhere('kick')).toBeNull();
  const { x, tgt } = lifeWhere('fixProp')!;
  lifeDone({ id: 'fixProp', x, tgt, anim: 'fix', hold: 'wrench', dur: 10, stage: 'do', t: 0 });
  expect(state.station!.props.bucket).toBe('ok');
});

it.each([
  ['climb', 1],
  ['talkRes', 0.2],
])('has a word as he begins to %s with a chance of %f', (id, chance) => {
  QM.TEXTS = { en: { [`life.${id}.0`]: '…' } };
  let said = 0;
  for (let i = 0; i < 1000; i++) {
    R.sayH = [];
    R.robot.talk = null;
    lifeStart({ id, x: 100, tgt: null, anim: 'talk', hold: null, dur: 10, stage: 'do', t: 10 });
    if (R.robot.talk) said++;
  }
  expect(said / 1000).toBeCloseTo(chance, 1);
});

it('greets a waiting passenger as soon as his hands are free', () => {
  frames(1, 0.1);
  R.passengers.push({ id: 'granny', x: 40, z: 0.5, state: 'wait', anim: 'idle', scene: 'meet' } as Passenger);
  frames(60, 0.1);
  expect(state.met.granny.n).toBe(1);
});

it('lays a chore aside to wave at a train, and takes it up again', () => {
  QM.Robot = { rooted: () => ({ n: 0, left: 0 }) } as typeof QM.Robot;
  const chore = { id: 'sweep', x: 100, tgt: null, anim: 'sweep', hold: 'broom', dur: 20, stage: 'go', t: 0 } as const;
  R.life = { ...chore };
  frames(2, 0.1);
  R.train = { kind: 'local', x: 20, doors: 0, state: 'in', timer: 0, carry: [], spawned: 0 };
  let waved = 0;
  frames(6, 0.1, () => {
    if (R.robot.anim !== 'wave') return;
    waved += 0.1;
    expect(R.robot.holding).toBeNull();
  });
  expect(waved).toBeCloseTo(2.6, 1);
  expect(R.life).toMatchObject({ id: 'sweep', stage: 'do' });
  expect(R.robot).toMatchObject({ anim: 'sweep', holding: 'broom' });
});

it('after his tea he turns to the next thing in the same moment, and for another tea he stays where he sits', () => {
  liveAtStation({ built: 20, act: 'rest' });
  const place = lifeWhere('tea')!;
  Object.assign(R.robot, { x: place.x, target: place.tgt, anim: 'sit' });
  expect(new Set(Array.from({ length: 9 }, () => lifeWhere('tea')!.x))).toEqual(new Set([place.x]));
  const cup = { id: 'tea', anim: 'sit', hold: 'cup', dur: 20, stage: 'do', t: 0.05 } as const;
  R.life = { ...cup, ...place };
  lifeUpdate(0.1, 'rest');
  expect(R.life).toMatchObject({ hold: R.robot.holding });
  expect(state.habits.t.tea).toBe(1);
});

it.each([
  ['wide', true],
  ['tall', false],
])('turns to neighbours and animals behind a visiting train: in the %s picture %s', (mode, turns) => {
  liveAtStation({ built: 8 });
  QM.Render = { getMode: () => mode } as typeof QM.Render;
  R.train = { kind: 'local', x: 6, doors: 1, state: 'stop', timer: 0, carry: [], spawned: 0 };
  const ids = new Set(Array.from({ length: 300 }, () => lifeChoose('rest').id));
  QM.Render = undefined;
  expect([ids.has('petCat'), ids.has('sweep')]).toEqual([turns, true]);
});

it('climbs the canopy, in the full window the station house', () => {
  liveAtStation({ built: 8 });
  const columnIn = (mode: string) => {
    QM.Render = { getMode: () => mode } as typeof QM.Render;
    return lifeWhere('climb')?.x;
  };
  expect(columnIn('wide')).toBeGreaterThan(90);
  expect(columnIn('tall')).toBeLessThan(52);
  QM.Render = undefined;
});

it('is on the other window’s roof once the player has changed over', () => {
  liveAtStation({ built: 8 });
  const columnIn = (mode: string) => {
    QM.Render = { getMode: () => mode } as typeof QM.Render;
    frames(2, 0.1);
    return [R.robot.x, R.robot.y < 162 && R.robot.up];
  };
  R.robot.x = 100;
  R.life = { id: 'climb', x: 100, tgt: null, anim: 'wave', hold: null, dur: 20, stage: 'do', t: 20 };
  const seen = ['wide', 'tall', 'wide'].map(columnIn);
  QM.Render = undefined;
  expect(seen).toEqual([
    [100, true],
    [22, true],
    [expect.closeTo(100, -1), true],
  ]);
});

it.each(['station', 'chores', 'fix'])('forgets after twelve seconds to ask about a deed, also during %s', (act) => {
  liveAtStation({ act });
  R.deedAsk = { id: 'hide', axis: 'brave', sign: -1, t: R.t, jid: 1 };
  frames(11, 0.1);
  expect(R.deedAsk).not.toBeNull();
  frames(2, 0.1);
  expect(R.deedAsk).toBeNull();
});

it('drops a task whose animal has gone, without its end', () => {
  const deer = { id: 'deer', key: 3, x: 108, z: 0.5 } as Animal;
  R.an.list.push(deer);
  const tgt = { kind: 'animal', id: 'deer', key: 3, x: 108 };
  R.life = { id: 'animal', x: 98, tgt, anim: 'pet', hold: null, dur: 9, stage: 'go', t: 0 };
  frames(3, 0.1);
  expect(R.life.stage).toBe('do');
  R.an.list.length = 0;
  lifeUpdate(0.1, 'station');
  expect([R.life, state.habits.t]).toEqual([null, {}]);
});

it('looks after an animal that walks on, and stays where he is', () => {
  const frog = { key: 5, id: 'frog', x: 110, z: 0.9 } as unknown as Animal;
  R.an.list.push(frog);
  const tgt = { kind: 'animal', id: 'frog', key: 5, x: 110 } as const;
  R.life = { id: 'animal', act: 'watch', x: 100, tgt, anim: 'think', hold: null, dur: 8, stage: 'do', t: 8 };
  Object.assign(R.robot, { x: 100, z: 0.85 });
  Object.assign(frog, { x: 60, z: 0.2 });
  frames(3, 1 / 30);
  expect(R.robot).toMatchObject({ x: 100, z: 0.85, anim: 'think', dir: -1 });
});

it('grows fond of the place where he spent most of his time', () => {
  state.habits.spot = { 2: 300, 5: 120, 7: 300 };
  lifeFav();
  expect(state.habits.fav).toBe(50);
  state.habits.spot = {};
  lifeFav();
  expect(state.habits.fav).toBeNull();
});

it.each([
  [5, 12],
  [80, 80],
  [175, 168],
])('from column %i he waves at %i: where he stands, in the picture', (x, at) => {
  R.robot.x = x;
  expect(lifeWhere('wave')).toEqual({ x: at, tgt: null });
});

it('he waters the garden and the flower beds, and mends and explores houses where they stand, in the full window too', () => {
  QM.Render = { getMode: () => 'tall' } as typeof QM.Render;
  const { b } = state.station!;
  for (const id in b) Object.assign(b[id as keyof typeof b], { st: 'done', w: 0 });
  const targetOf = (id: string) => lifeWhere(id)?.tgt;
  const watered = new Set(Array.from({ length: 20 }, () => targetOf('water')?.id));
  Object.assign(b.house1, { w: 0.5 });
  Object.assign(b.house2, { st: 'ruin' });
  const houses = [targetOf('fixB'), targetOf('explore')];
  QM.Render = undefined;
  expect(watered).toEqual(new Set(['garden', 'flower_beds']));
  expect(houses).toEqual([
    { kind: 'building', id: 'house1', x: 130 },
    { kind: 'building', id: 'house2', x: 58 },
  ]);
});
