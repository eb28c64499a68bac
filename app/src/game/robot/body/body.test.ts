import { beforeEach, describe, expect, it } from 'vitest';
import { QM } from '../../../core/qm';
import type { StationTrain } from '../../../core/records/view';
import { R, state } from '../../records';
import { ownCabX } from '../../station/own-train';
import { petRobot } from './petting';
import { robotHere } from './presence';
import { frames, liveAtStation } from './testing';
import { robotUpdate } from './update';
import { robotPose, spotPose } from './walk';

const FRAMES = [1 / 60, 1 / 15, 0.25, 1];
const train = (fields: Partial<StationTrain>): StationTrain => ({
  kind: 'local',
  x: 6,
  doors: 0,
  state: 'in',
  timer: 0,
  carry: [],
  spawned: 0,
  ...fields,
});

beforeEach(() => liveAtStation());

it('goes about his small tasks in silence while the player is asked for his name', () => {
  state.tut.done = false;
  Object.assign(QM, { UI: { isOpen: () => true } });
  frames(200, 0.1);
  Object.assign(QM, { UI: undefined });
  expect([!!R.life, R.robot.talk]).toEqual([true, null]);
});

describe('walking', () => {
  it.each(FRAMES)('reaches its place and never passes it, in frames of %f s', (dt) => {
    const r = R.robot;
    for (const goal of [31, 150, 90.4]) {
      const side = Math.sign(goal - r.x);
      let sec = 0;
      while (!robotPose(r, goal, 'fix', 'wrench', null, dt, 20, 0.9)) {
        expect(Math.sign(goal - r.x)).not.toBe(-side);
        sec += dt;
        expect(sec).toBeLessThan(12);
      }
      expect(Math.abs(r.x - goal)).toBeLessThanOrEqual(1.5);
      expect(r.anim).toBe('fix');
    }
  });

  it('begins a round at the nearest spot and never stays for the next', () => {
    const r = R.robot;
    const seen: number[] = [];
    const how = (i: number) => {
      if (seen.at(-1) !== i) seen.push(i);
      return ['sweep', 'broom'] as const;
    };
    for (let i = 0; i < 3000; i++) spotPose(r, 'round', [20, 60, 95, 140], how, null, 0.1, 20);
    expect(seen[0]).toBe(2);
    expect(seen.length).toBeGreaterThan(10);
    expect(new Set(seen).size).toBe(4);
  });

  it('lets a spot drift a little without setting off again', () => {
    const r = R.robot;
    const at = (x: number) => spotPose(r, 'drift', [x], null, null, 0.1, 20);
    while (!at(80));
    expect(at(83.5)).toBe(true);
    expect(at(86)).toBe(false);
  });
});

describe('presence', () => {
  it.each([
    ['at home', {}, {}, true],
    ['not found yet', {}, { found: false }, false],
    ['his work is elsewhere', { scene: 'fields' }, {}, false],
    ['asleep in another scene', { scene: 'fields' }, { awake: false }, false],
    ['inside the car view', { carMode: true }, {}, false],
    ['a rhythm night', { night: true, carMode: true }, {}, true],
    ['on his way out', { scene: 'fields', exit: { to: 'station', x: -16, t: 15 } }, {}, true],
    ['aboard his train', { train: train({ kind: 'own', boarded: true }) }, {}, false],
    ['beside his parked train', { train: train({ kind: 'own', state: 'park', boarded: true }) }, {}, true],
  ])('%s', (_, runtime, robot, here) => {
    Object.assign(R, runtime);
    Object.assign(state.robot, robot);
    expect(robotHere()).toBe(here);
  });
});

describe('his train', () => {
  it('waits for the doors and his own words, boards once, and climbs out again', () => {
    const own = train({ kind: 'own', mode: 'depart', state: 'stop', boarded: false });
    R.train = own;
    state.act!.id = 'ride';
    frames(8, 0.05);
    expect(own.boarded).toBe(false);
    expect(R.robot.x).toBeCloseTo(ownCabX(), 0);
    own.doors = 1;
    Object.assign(R.robot, { talk: 'It runs!', talkT: 3 });
    frames(1.3, 0.05);
    expect(R.robot, 'first he finishes what he says').toMatchObject({ talk: 'It runs!', ent: 0 });
    R.robot.talk = null;
    frames(1.3, 0.05);
    expect(own.boarded).toBe(true);

    Object.assign(own, { mode: 'arrive', boarded: false });
    Object.assign(R.robot, { ent: 1, entOut: true });
    frames(1, 0.05);
    expect(R.robot.x).toBeCloseTo(ownCabX(), 0);
    frames(4, 0.05);
    expect(Math.abs(R.robot.x - 100)).toBeLessThanOrEqual(1.5);
  });
});

describe('attention', () => {
  const stand = () => Object.assign(state.act!, { id: 'nothing' });

  it('waves once for each movement of a train', () => {
    stand();
    QM.Robot = { rooted: () => ({ n: 0, left: 0 }) } as typeof QM.Robot;
    frames(2, 0.1);
    R.train = train({ x: 20 });
    let waved = 0;
    const count = () => {
      if (R.robot.anim === 'wave') waved += 0.1;
    };
    frames(10, 0.1, count);
    expect(waved).toBeCloseTo(2.6, 1);
    expect(R.robot.look).toMatchObject({ kind: 'train', x: 166 });
    R.train.state = 'out';
    frames(10, 0.1, count);
    expect(waved).toBeCloseTo(5.2, 1);
  });

  it('plants his feet during a transition, also on a ladder, but never holds a jump', () => {
    stand();
    const rooted = { n: 1, left: 5 };
    QM.Robot = { rooted: () => rooted } as typeof QM.Robot;
    Object.assign(R.robot, { x: 60, z: 0.9, hy: 0.4 });
    frames(0.7, 0.1);
    expect(R.robot).toMatchObject({ x: 60, z: 0.9, hy: 0.4 });
    frames(0.5, 0.1);
    expect(R.robot.x).toBeGreaterThan(61);
    rooted.n = 2;
    robotUpdate(0.5);
    expect(R.robot.x).toBeGreaterThan(70);
  });
});

it('likes every pet, but trusts only the first five of a day more', () => {
  const { trust } = state;
  state.today = { pets: 0 } as typeof state.today;
  for (let i = 0; i < 7; i++) petRobot();
  expect(state.trust - trust).toBe(5);
  expect(R.robot).toMatchObject({ mode: 'react', anim: 'celebrate' });
});
