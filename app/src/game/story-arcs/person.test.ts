// Where the person of a story stands while the robot goes about his day.
import { beforeEach, expect, it } from 'vitest';
import { R, state } from '../records';
import { liveAtStation } from '../robot/body/testing';
import { storyPersonUpdate } from './person';

const frames = (seconds: number) => {
  for (let t = 0; t < seconds; t += 1 / 30) storyPersonUpdate(1 / 30);
};

beforeEach(() => {
  liveAtStation();
  R.arc13 = { arc: 'aoi', ep: 0, pick: 0, at: 'station', t0: R.t, person: null };
});

it.each([
  ['before him', 90, 1, 102, -1],
  ['before him as he looks left', 90, -1, 78, 1],
  ['towards the middle at the right end', 160, 1, 148, 1],
  ['towards the middle at the left end', 20, -1, 32, -1],
])('the person stands %s', (_, x, dir, at, faces) => {
  Object.assign(R.robot, { x, dir });
  frames(0.1);
  expect(R.arc13!.person).toMatchObject({ x: at, dir: faces, walks: false });
});

it('keeps the place when he turns or takes a few steps, and walks after him when he goes far', () => {
  Object.assign(R.robot, { x: 90, dir: 1 });
  frames(0.1);
  Object.assign(R.robot, { x: 120, dir: -1 });
  frames(1);
  expect(R.arc13!.person).toMatchObject({ x: 102, dir: 1, walks: false });
  R.robot.x = 150;
  frames(0.5);
  expect(R.arc13!.person).toMatchObject({ dir: 1, walks: true });
  frames(4);
  expect(R.arc13!.person!.walks).toBe(false);
  expect(Math.abs(R.arc13!.person!.x - 138)).toBeLessThan(1.1);
});

it('makes room when he has stopped right there', () => {
  Object.assign(R.robot, { x: 90, dir: 1, anim: 'idle' });
  frames(0.1);
  R.robot.x = 99;
  frames(3);
  expect(R.arc13!.person!.x).toBeGreaterThan(109);
});

it('waits in a town until he has come into the street', () => {
  R.arc13!.at = 'kyoto';
  frames(0.1);
  R.scene = 'town';
  state.act = { id: 'town', t0: 0, dur: 600, town: 'kyoto', data: {} };
  R.robot.x = 5;
  frames(0.1);
  expect(R.arc13!.person).toBeNull();
  R.robot.x = 20;
  frames(0.1);
  expect(R.arc13!.person).toMatchObject({ x: 28, walks: false });
});

it('stands behind him while he has his own stall there', () => {
  R.arc13!.at = 'kyoto';
  R.scene = 'town';
  state.act = { id: 'town', t0: 0, dur: 600, town: 'kyoto', data: {} };
  R.st14 = { phase: 'wait' } as typeof R.st14;
  Object.assign(R.robot, { x: 60, dir: 1 });
  frames(0.1);
  expect(R.arc13!.person).toMatchObject({ x: 52, dir: 1 });
  R.st14 = null;
});
