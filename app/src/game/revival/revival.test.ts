// The station comes back to life stage by stage, each time in a small moment with a picture of before and after.
import { beforeEach, expect, it } from 'vitest';
import { v20S } from '../clock/play-hours';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { gaze21 } from './held-look';
import { rev21S, rev21View, rev21Want } from './stages';

const HOUR = 3600;

beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 3, gt: minuteAt(3, 12), invite: { st: 'done', d: 1 } });
  state.today!.queue = [];
  state.station!.b = {};
  setScene('station');
  setAct('rest', 2400);
  state.rev21 = { st: 0, d: {}, wx: {} };
  live(30, () => R.train?.state === 'park');
  Object.assign(R, { rev21: null, rev21w: 0, gz21: null });
  R.robot.talk = null;
});

it.each([
  [0.5, 0],
  [0.6, 1],
  [5, 3],
  [28, 7],
  [400, 7],
])('after %f hours of play it stands at stage %i, also in an older game, without a word', (hours, stage) => {
  v20S().act = hours * HOUR;
  expect(rev21Want()).toBe(stage);
  state.rev21 = undefined;
  expect(rev21S().st).toBe(stage);
});

it('he looks, it changes, he is proud, and the album shows before and after; the next change waits', () => {
  v20S().act = 2 * HOUR;
  expect(live(60, () => R.rev21)).toBe(true);
  expect(R.cap21).toEqual({ part: 'a' });
  live(2);
  expect(rev21View()).toEqual({ stage: 0, from: 0, k: 1 });
  expect(R.robot.anim).toBe('idle');
  live(2);
  expect(rev21View()).toMatchObject({ stage: 1, from: 0 });
  expect(rev21View().k).toBeLessThan(1);
  expect(live(8, () => !R.rev21)).toBe(true);
  const [photo] = state.photos;
  expect(photo).toMatchObject({ k21: 'ph21.rev', rev: 1, star: true });
  expect(R.cap21).toEqual({ id: photo.id, part: 'b', pair: true });
  expect(state.journal.find(({ key }) => key === 'j21.rev.1')?.x).toEqual({ ph: photo.id, rev: 1 });
  expect(live(119, () => R.rev21)).toBe(false);
  expect(live(90, () => R.rev21)).toBe(true);
  expect(live(9, () => rev21S().st === 2)).toBe(true);
  expect(rev21S().d).toEqual({ 1: 3, 2: 3 });
});

it('a change whose end nobody sees at the station leaves no picture', () => {
  v20S().act = HOUR;
  live(60, () => R.rev21?.cut);
  expect(state.photos[0].rev).toBe(1);
  setScene('fields');
  setAct('gather', 600);
  live(10);
  expect(rev21S().st).toBe(1);
  expect(state.photos.filter(({ rev }) => rev)).toEqual([]);
});

it('a look ends with his activity', () => {
  gaze21(20, 'think', 'cloudwatch', -1);
  live(1);
  expect(R.robot.dir).toBe(-1);
  expect(R.v12.em).toBe('cloudwatch');
  setAct('station', 60);
  live(0.1);
  expect(R.gz21).toBeNull();
});
