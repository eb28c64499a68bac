import { afterEach, beforeEach, expect, test } from 'vitest';
import { rng, useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import type { WeatherId } from '../../core/records/state';
import { R, state } from '../records';
import { beginRide, RD } from '../ride/record';
import type { Animal, LifeTask } from '../runtime';
import { chance, playedGame, WALL } from '../testing';
import { anUpdate, bringAnimal, horn22 } from './animals';
import { bowsBack } from './behaviour';
import { anNew, anPool } from './species';
import { anAct, anDone, anHold, anTarget } from './with-robot';

const dice = (seed = 3) => useSource({ now: () => WALL, rnd: rng(seed) });
const live = (seconds: number, each: () => void = () => {}) => {
  for (let t = 0; t < seconds; t += 1 / 30) {
    R.t += 1 / 30;
    anUpdate(1 / 30);
    each();
  }
};
/** Nobody else, and nobody comes. */
function only(id: string, change: Partial<Animal> = {}): Animal {
  const animal = bringAnimal(id);
  R.an.list = [Object.assign(animal, { perch: null, y: null, anim: 'idle', t: 99 }, change)];
  R.an.t = 999;
  return animal;
}
const task = (animal: Animal, act: string): LifeTask => ({
  id: 'animal',
  x: 0,
  tgt: { kind: 'animal', id: animal.id, key: animal.key, x: animal.x },
  act,
  anim: 'idle',
  hold: null,
  dur: 9,
  stage: 'do',
  t: 9,
});

beforeEach(() => {
  playedGame();
  Object.assign(R, { scene: 'station', train: null, life: null, t: 1000, carMode: false });
  R.robot.x = -500;
  state.today!.weather = 'clear';
  dice();
});
afterEach(() => {
  R.scene = 'station';
  state.act = null;
  // No animal lives in a carriage, and whoever looks out again finds others.
  R.carMode = true;
  anUpdate(0);
});

test.each<[WeatherId, number, string, (ids: string[]) => boolean]>([
  ['typhoon', 12, 'spring', (ids) => !ids.length],
  ['snow', 12, 'winter', (ids) => !ids.includes('frog') && !ids.includes('butterfly')],
  ['clear', 20, 'summer', (ids) => ids.every((id) => ['tanuki', 'fox', 'frog', 'boar', 'deer'].includes(id))],
  ['clear', 12, 'winter', (ids) => !ids.includes('heron') && ids.includes('monkey')],
])('who may come in %s at %i in %s', (weather, hour, season, right) => {
  playedGame(3, hour);
  state.debugSeason = season as typeof state.debugSeason;
  state.today!.weather = weather;
  expect(right(anPool('station').map(([id]) => id))).toBe(true);
});

test('a paused game moves none', () => {
  const kite = only('kite', { y: 40, cx: 90 });
  for (let i = 0; i < 300; i++) anUpdate(0);
  expect(kite.y).toBe(40);
});

test('before the player’s eyes none appears or vanishes with the hour: who belongs to the day leaves', () => {
  live(1);
  expect(R.an.list.length).toBeGreaterThan(0);
  const [kite, fox] = [only('kite', { y: 40, cx: 90 }), bringAnimal('fox')];
  R.an.list = [kite, fox];
  state.gt += 10 * 60;
  anUpdate(0.1);
  expect(R.an.list).toEqual([kite, fox]);
  live(20);
  expect(R.an.list).not.toContain(kite);
  expect(R.an.list).toContain(fox);
});

test('in a new game they come in from the edges', () => {
  state.ob.step = 'explore';
  live(1);
  expect(R.an.list).toHaveLength(0);
  for (let i = 0; i < 9 && !R.an.list.length; i++) {
    R.an.t = 0;
    anUpdate(0);
  }
  expect(R.an.list.every(({ x }) => x < 0 || x > 180)).toBe(true);
});

test('a train that moves lifts the birds by the rails and leaves those further back', () => {
  const near = only('sparrow', { z: 0.3 });
  const far = bringAnimal('sparrow');
  Object.assign(far, { z: 0.9, tz: 0.9, t: 99 });
  R.train = { state: 'in', kind: 'local' } as typeof R.train;
  live(1);
  expect([near.flee, near.anim, far.flee]).toEqual([true, 'fly', false]);
  live(6);
  expect(R.an.list).toEqual([far]);
});

test('a butterfly moves on to other places, and never leaps', () => {
  const butterfly = only('butterfly', { cx: 90, tx: 90, t: 0 });
  live(0.1);
  let { x } = butterfly;
  let leap = 0;
  live(60, () => {
    leap = Math.max(leap, Math.abs(butterfly.x - x));
    x = butterfly.x;
  });
  expect(leap).toBeLessThan(1);
  expect(butterfly.cx).not.toBe(90);
});

test('a crow flies between wire and ground, and never leaps', () => {
  const crow = only('crow', { x: 90, t: 0 });
  const places = new Set<string>();
  let [x, y] = [crow.x, 166];
  let longest = 0;
  live(900, () => {
    const now = crow.y ?? 166;
    longest = Math.max(longest, Math.hypot(crow.x - x, now - y));
    [x, y] = [crow.x, now];
    places.add(crow.perch ?? (crow.y === null ? 'ground' : 'air'));
    R.an.t = 999;
  });
  expect([...places].sort()).toEqual(['air', 'ground', 'wire']);
  expect(longest).toBeLessThan(5);
});

test('in the fields of the full window, where no wire hangs, no crow sits on one', () => {
  let strip = true;
  QM.UI = { isMini: () => strip } as typeof QM.UI;
  R.scene = 'fields';
  anUpdate(0);
  const crow = only('crow', { x: 90, perch: 'wire', y: 118 });
  live(2);
  expect(crow.perch).toBe('wire');
  strip = false;
  const perches = new Set<unknown>();
  live(600, () => {
    perches.add(crow.perch).add(anNew('crow').perch);
    R.an.t = 999;
  });
  expect([...perches]).toEqual([null]);
  expect(R.an.list).toContain(crow);
  QM.UI = undefined;
});

test('a horn sends a deer by the rails running; a boar flinches, and so does whoever he is petting', () => {
  const deer = only('deer', { z: 0.3, x: 100 });
  const boar = Object.assign(bringAnimal('boar'), { z: 0.3 });
  const petted = Object.assign(bringAnimal('fox'), { z: 0.3 });
  const crow = Object.assign(bringAnimal('crow'), { perch: null, y: null });
  R.life = task(petted, 'pet');
  horn22();
  expect([deer.flee, deer.dir, boar.hornAt, petted.flee, petted.hornAt, crow.hornAt]).toEqual([
    true,
    1,
    WALL,
    false,
    WALL,
    undefined,
  ]);
});

test('a shy animal runs from the robot unless he is busy with it; a kite never does', () => {
  const deer = only('deer', { x: 60 });
  R.robot.x = 66;
  R.life = task(deer, 'feed');
  live(4);
  expect(deer.flee).toBe(false);
  R.life = null;
  live(4);
  expect([deer.flee, deer.dir]).toEqual([true, -1]);
});

test('in Nara a deer bows, and he may bow back', () => {
  Object.assign(state, { act: { id: 'town', t0: state.gt, dur: 60, town: 'nara', data: {} } });
  R.scene = 'town';
  const deer = only('deer', { x: 90, z: 0.4, tz: 0.4 });
  Object.assign(R.robot, { x: 80, z: 0.4, talk: null });
  chance(0.2);
  anUpdate(0.03);
  expect([deer.anim, deer.dir, bowsBack(R.robot), R.robot.anim]).toEqual(['bow', -1, true, 'bow']);
  dice();
  live(3);
  expect([bowsBack(R.robot), deer.anim === 'bow']).toEqual([false, false]);

  // Called away in the middle of it, he doesn't go on in the next town.
  only('deer', { x: 90, z: 0.4, tz: 0.4 });
  R.robot.talk = null;
  chance(0.2);
  anUpdate(0.03);
  expect(bowsBack(R.robot)).toBe(true);
  R.an.list.length = 0;
  expect(bowsBack(R.robot)).toBe(false);
});

test('along a ride animals stand in the landscape, and a fast train lifts the herons', () => {
  state.act = { id: 'ride', t0: state.gt, dur: 90, town: 'harbor', data: { to: 'harbor' } };
  R.scene = 'ride';
  beginRide(state.gt);
  const crane = only('heron', { x: 150 });
  R.an.rideT = 999;
  RD.v = 40;
  const seen: number[] = [];
  live(1.5, () => {
    RD.d += 40 / 30;
    seen.push(Math.round((crane.x - 90 + RD.d) * 10) / 10);
  });
  expect(Math.max(...seen) - Math.min(...seen)).toBeLessThan(1.5);
  expect([crane.flee, crane.anim]).toEqual([true, 'fly']);
  R.an.rideT = 0;
  RD.v = 50;
  live(20, () => {
    RD.d += 50 / 30;
  });
  expect(R.an.list.length).toBeGreaterThan(0);
});

test.each([
  ['crow', -40, 0, 'scare'],
  ['boar', 0, 40, 'approach'],
  ['boar', 50, 0, 'watch'],
  ['cat', 30, 0, 'pet'],
  ['deer', 20, 0, 'feed'],
  ['deer', 40, 0, 'pet'],
  ['fox', -40, 0, 'shoo'],
  ['fox', 0, 40, 'approach'],
  ['frog', 0, 40, 'watch'],
])('a %s, kindness %i, bravery %i: %s', (id, kind, brave, act) => {
  Object.assign(state.robot, { kind, brave });
  chance(0.9);
  expect(anAct(id)[0]).toBe(act);
});

test('his hand is answered, a scared crow leaves the wire, and the journal has three lines a day at most', () => {
  const dog = only('dog', { x: 60 });
  R.robot.x = 50;
  R.robot.anim = 'pet';
  const robot = QM.Robot;
  QM.Robot = { last: { pet: [0, 0, 1] } } as unknown as typeof QM.Robot;
  anHold(dog, task(dog, 'pet'));
  QM.Robot = robot;
  expect([dog.anim, dog.dir, dog.held]).toEqual(['pet2', -1, 0.5]);

  const crow = only('crow', { x: 100, perch: 'wire', y: 118 });
  expect(anTarget()).toBeNull();
  state.robot.kind = -40;
  expect(anTarget()?.tgt.key).toBe(crow.key);
  anHold(crow, task(crow, 'scare'));
  live(0.5);
  expect([crow.flee, crow.dir, crow.perch, crow.y! < 118]).toEqual([true, 1, null, true]);

  chance(0.1);
  const before = state.journal.length;
  for (const act of ['pet', 'feed', 'feed', 'photo', 'watch']) anDone(task(dog, act));
  expect(state.journal.length - before).toBe(3);
  expect(state.journal[1]).toMatchObject({ key: 'j.an.feed', icon: '🐕', vars: { an: '@an.dog' } });
});
