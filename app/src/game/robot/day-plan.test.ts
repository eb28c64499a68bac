// The day plan and the course of an activity: which rule answers at which hour, and what an activity leaves behind.
import { beforeEach, describe, expect, it } from 'vitest';
import type { Passenger } from '../../core/records/view';
import { stCount } from '../buildings/buildings';
import { advance } from '../clock/advance';
import { rate } from '../clock/pace';
import { v20S } from '../clock/play-hours';
import { R, state } from '../records';
import { silently } from '../shared/silently';
import { callTrain } from '../station/call-train';
import { ownCall } from '../station/own-train';
import { chance, minuteAt, playedGame } from '../testing';
import { setAct } from './activity/begin';
import { actEnd } from './activity/end';
import { actDone, actTick } from './activity/minutes';
import { planNext } from './day-plan';

const plan = () => {
  const { id, dur } = planNext();
  return [id, Math.round(dur)];
};

beforeEach(() => {
  playedGame();
  R.passengers.length = 0;
  R.dialog = R.train = R.night = null;
  R.nightWait = 0;
});

describe('evening and night', () => {
  it.each([
    [21 + 1 / 6, false, false, 'garden', 20],
    [21 + 1 / 3, true, false, 'rest', 10],
    [21.5, true, false, 'night', 60],
    [23, true, true, 'vigil', 270],
    [28, true, true, 'sleep', 60],
    [23, false, true, 'garden', 20],
    [5.5, false, false, 'vigil', 30],
  ])('at %f with garden %s and yokai settled %s: %s for %i', (hour, gardenDone, nightDone, id, dur) => {
    playedGame(3, hour);
    Object.assign(state.today!, { gardenDone, nightDone, n20g: 90 });
    expect(plan()).toEqual([id, dur]);
  });

  it('rakes the garden for some seconds on the first day, too', () => {
    playedGame(1, 23);
    Object.assign(state.today!, { gardenDone: false, nightDone: true });
    expect(planNext()).toMatchObject({ id: 'garden', dur: 12 * rate() });
  });

  it('meets the yokai once his late train has let everybody off and left', () => {
    playedGame(3, 21.6);
    state.today!.gardenDone = true;
    const next = (['in', 'stop', 'out', null] as const).map((now) => {
      R.scene = 'station';
      ownCall('arrive', ['granny']);
      if (now) R.train!.state = now;
      else R.train = null;
      return planNext().id;
    });
    expect(next).toEqual(['rest', 'rest', 'rest', 'night']);
  });

  it('meets the yokai once whoever was leaving has gone, and waits for nobody else', () => {
    playedGame(3, 21.6);
    state.today!.gardenDone = true;
    const next = (['bow', 'leave', 'wait'] as const).map((now) => {
      R.passengers = [{ state: now } as Passenger];
      return planNext().id;
    });
    expect(next).toEqual(['rest', 'rest', 'night']);
  });

  it('ends a night when it is settled, never before', () => {
    playedGame(3, 21.5);
    const night = setAct('night', 60);
    state.gt += 90;
    expect(actDone(night)).toBe(false);
    state.today!.nightDone = true;
    expect(actDone(night)).toBe(true);
    R.train = null;
    R.nightWait = 0;
    const quick = silently(() => setAct('night', 60));
    state.gt += 4;
    expect(actDone(quick)).toBe(false);
    state.gt += 1;
    expect(actDone(quick)).toBe(true);
  });
});

it('leads from the ruined station to the first trip', () => {
  playedGame(1, 6);
  state.ob.step = 'explore';
  Object.assign(state.train, { vines: 1, condition: 0.3, clean: 0.1 });
  const steps: [string, number][] = [];
  for (let a = planNext(); a.id !== 'ride'; a = state.act!) {
    steps.push([a.id, a.dur]);
    state.gt += a.dur;
    actEnd(a);
  }
  expect(steps).toEqual([
    ['explore', 34],
    ['findTrain', 25],
    ['repairTrain', 50],
  ]);
  expect(state.act!.data).toMatchObject({ from: 'station', to: 'market' });
  // He left with 0.72 and 0.6, less what the way costs.
  expect(state.train).toMatchObject({ vines: 0, condition: expect.closeTo(0.7), clean: expect.closeTo(0.57) });
  state.tut.done = false;
  expect(plan()).toEqual(['idle', 600]);
});

it('leaves again as soon as he is home, when he wants another trip', () => {
  playedGame(3, 10);
  state.today!.queue.length = 0;
  state.today!.trips = 1;
  state.act = { id: 'ride', t0: state.gt - 40, dur: 40, data: {} };
  expect(planNext().id).toBe('ride');
});

it.each([
  [100, 0, 0.34, 1, 'fix'],
  [100, 0, 0.36, 0.29, 'chores'],
  [100, 0, 0.36, 0.31, null],
  [-100, 100, 0.74, 1, 'fix'],
  [-100, 100, 0.76, 0.84, 'chores'],
  [-100, 100, 0.76, 0.86, null],
])('brave %i and kind %i, condition %f and cleanliness %f: %s', (brave, kind, condition, clean, id) => {
  Object.assign(state.robot, { brave, kind });
  Object.assign(state.train, { condition, clean });
  const next = planNext().id;
  if (id) expect(next).toBe(id);
  else expect(['fix', 'chores']).not.toContain(next);
});

it('washes a very dirty train twice a day, another once', () => {
  state.train.condition = 1;
  for (const [clean, times] of [
    [0.25, 2],
    [0.4, 1],
  ]) {
    state.today!.washed = false;
    for (let n = 0; n < times; n++) {
      state.train.clean = clean;
      expect(planNext().id).toBe('chores');
      actEnd(state.act!);
    }
    state.train.clean = clean;
    expect(planNext().id).not.toBe('chores');
  }
});

it('gathers by the hour, in whole units, and keeps the rest within the activity', () => {
  Object.assign(state.robot, { energy: 1, mood: 0 });
  state.today!.weather = 'clear';
  state.res = {};
  const a = setAct('gather', 60);
  for (let minute = 0; minute < 60; minute++) actTick(a, 1);
  expect(state.res).toEqual({ herb: 2 });
  expect(a.data.acc!.herb).toBeCloseTo(0.42);
  expect(a.data.acc!.wood).toBeCloseTo(0.88);
  expect(a.data.got).toEqual({ herb: 2 });
});

describe('waiting at the station', () => {
  it('waits for a talk, but not for ever', () => {
    const a = setAct('station', 40);
    R.dialog = {} as never;
    state.gt += 69;
    expect(actDone(a)).toBe(false);
    state.gt += 1;
    expect(actDone(a)).toBe(true);
  });

  it('hears a whole talk out on the first day, whose minutes run fast', () => {
    playedGame(1, 11);
    const a = setAct('station', 40);
    R.dialog = {} as never;
    state.gt += 40 + 120 * rate();
    expect(actDone(a)).toBe(false);
    state.gt += 60 * rate();
    expect(actDone(a)).toBe(true);
  });

  it('is not over before a local train that can be seen has left the rails to his own', () => {
    const a = setAct('station', 40);
    callTrain('local');
    state.gt += 41;
    expect(actDone(a)).toBe(false);
    R.train = null;
    expect(actDone(a)).toBe(true);
  });

  it('expects no further train once its time is over', () => {
    state.today!.queue = ['granny'];
    const a = setAct('station', 40);
    state.gt += 41;
    actTick(a, 1);
    expect([R.train, state.today!.queue]).toEqual([null, ['granny']]);
  });

  it('lets the local train bring today’s passengers, one or two at a time', () => {
    state.today!.queue = ['granny', 'student', 'traveler'];
    chance(0.1);
    const a = setAct('station', 60);
    state.gt = a.data.trainAt!;
    actTick(a, 1);
    expect(R.train).toMatchObject({ kind: 'local', carry: ['granny', 'student'] });
    expect(a.data.trainAt! - state.gt).toBeGreaterThanOrEqual(8);
    state.gt = a.data.trainAt!;
    actTick(a, 1);
    expect(state.today!.queue).toEqual(['traveler']);
  });

  it('leaves those at home whose part of the day it is not, until the evening', () => {
    const came: string[][] = [];
    chance(0.1);
    for (const hour of [8, 12, 18]) {
      state.gt = minuteAt(3, hour);
      if (hour === 8) state.today!.queue = ['traveler', 'salaryman'];
      const a = setAct('station', 60);
      state.gt = a.data.trainAt!;
      actTick(a, 1);
      came.push(R.train!.carry);
      R.train = null;
      if (hour === 12) state.today!.queue.push('granny');
    }
    expect(came).toEqual([['salaryman'], ['traveler'], ['granny']]);
  });
});

it('lives ten days in which nothing starves and nothing takes over', () => {
  playedGame(2, 6);
  state.coins = 2000;
  v20S().act = 30 * 3600;
  const hours: Record<string, number> = {};
  silently(() => {
    for (let minute = 0; minute < 14400; minute++) {
      advance(1);
      hours[state.act!.id] = (hours[state.act!.id] ?? 0) + 1 / 600;
    }
  });
  expect(state.gt).toBe(minuteAt(12, 6));
  for (const id of ['station', 'gather', 'build', 'rest', 'garden', 'night', 'sleep'])
    expect(hours[id], id).toBeGreaterThan(0.05);
  for (const id in hours) expect(hours[id], id).toBeLessThan(10);
  expect(stCount()).toBeGreaterThan(4);
});
