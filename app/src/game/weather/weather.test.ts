// The weather: the same game gets the same days, places differ, the ground remembers, and a typhoon runs its course.
import { beforeEach, describe, expect, it } from 'vitest';
import type { Activity, WeatherId, WeatherPlan } from '../../core/records/state';
import { advance } from '../clock/advance';
import { state } from '../records';
import { beginRide, RD } from '../ride/record';
import { setAct } from '../robot/activity/begin';
import { minuteAt, playedGame } from '../testing';
import { rideLen } from '../trips/lengths';
import { wxTick } from './minute';
import { tyBlocks, wxAt, wxPaxMinus, wxRegion } from './now';
import { wxPlan } from './plan';

const set = (plan: Partial<WeatherPlan>) =>
  Object.assign(state.today!.wplan!, { ty: false, fog: false, storm: false }, plan);
const at = (hour: number) => {
  state.gt = minuteAt(state.day, hour);
};
/** The ride has come so far. */
const comeTo = (p: number, ride: Activity) => {
  ride.t0 = state.gt - p * rideLen(ride);
};
const has = (key: string) => state.journal.filter((entry) => entry.key === key).length;

beforeEach(() => {
  playedGame();
});

it('draws the same day again, and a clear first one', () => {
  const days = Array.from({ length: 60 }, (_, i) => {
    state.day = i + 1;
    const typhoons = structuredClone(state.v7.ty);
    const plan = wxPlan();
    state.v7.ty = typhoons;
    expect(wxPlan()).toEqual(plan);
    return plan.base;
  });
  expect(days[0]).toBe('clear');
  expect(new Set(days)).toEqual(new Set(['clear', 'cloudy', 'rain', 'snow', 'heavy_rain']));
});

it('brings at most two typhoons a year, far enough apart', () => {
  state.debugMonth = 9;
  const first: number[] = [];
  for (state.day = 2; state.day < 400; state.day++) {
    const plan = wxPlan();
    if (plan.ty && !plan.cont) first.push(state.day);
    if (plan.cont) expect(first.at(-1)).toBe(state.day - 1);
  }
  expect(first).toHaveLength(2);
  expect(first[1] - first[0]).toBeGreaterThanOrEqual(12);
});

const spell = { r0: 8, r1: 16, fogR: 0.3 };
const storm = { ...spell, storm: true, st0: 15, st1: 17 };
it.each<[string, Partial<WeatherPlan>, number, string, number, WeatherId]>([
  ['rain before its hours', { base: 'rain', ...spell }, 5, 'local', 7, 'cloudy'],
  ['heavy rain beginning', { base: 'heavy_rain', ...spell }, 5, 'local', 8.5, 'rain'],
  ['heavy rain', { base: 'heavy_rain', ...spell }, 5, 'local', 12, 'heavy_rain'],
  ['winter clouds in snow country', { base: 'cloudy', ...spell }, 1, 'hokuriku', 12, 'snow'],
  ['the same outside the spell', { base: 'cloudy', ...spell }, 1, 'hokuriku', 18, 'cloudy'],
  ['winter clouds at home', { base: 'cloudy', ...spell, r0: 10 }, 1, 'local', 12, 'cloudy'],
  ['snow at the coast', { base: 'snow', ...spell }, 1, 'shonan', 12, 'cloudy'],
  ['snow that reaches the coast', { base: 'snow', ...spell, fogR: 0.2 }, 1, 'shonan', 12, 'snow'],
  ['a storm over rain', { base: 'rain', ...storm }, 7, 'local', 15.5, 'storm'],
  ['a storm under snow', { base: 'snow', ...storm }, 12, 'local', 15.5, 'snow'],
  ['fog at home', { base: 'clear', ...spell, fog: true, fogEnd: 9 }, 5, 'local', 8, 'fog'],
  ['fog in the city', { base: 'clear', ...spell, fog: true, fogEnd: 9 }, 5, 'kanto', 8, 'clear'],
  ['a typhoon', { base: 'clear', ty: true, ty0: 10, ty1: 22 }, 9, 'kanto', 10, 'typhoon'],
  ['its tail', { base: 'clear', ty: true, ty0: 10, ty1: 22 }, 9, 'kanto', 23, 'rain'],
])('%s', (_, plan, month, region, hour, weather) => {
  state.debugMonth = month;
  set(plan);
  expect(wxAt(region, hour)).toBe(weather);
});

it('follows the train from home’s sky to the town’s and back', () => {
  const sky = (from: string, to: string, p: number) => {
    const ride = setAct('ride', 50, { town: 'kyoto', data: { from, to } });
    comeTo(p, ride);
    return wxRegion();
  };
  expect([0.3, 0.4].map((p) => sky('station', 'kyoto', p))).toEqual(['local', 'kansai']);
  expect([0.4, 0.7].map((p) => sky('kyoto', 'station', p))).toEqual(['kansai', 'local']);
});

it('soaks the ground in 160 minutes of rain and tells about a weather once', () => {
  state.v7.puddles = 0;
  set({ base: 'heavy_rain', r0: 6, r1: 18 });
  at(6.5);
  for (let i = 0; i < 30; i++) wxTick(1);
  expect(state.v7.puddles).toBeCloseTo(30 / 160);
  at(12);
  wxTick(1);
  set({ base: 'clear' });
  wxTick(1);
  set({ base: 'heavy_rain' });
  wxTick(1);
  expect(has('j.wx.heavy_rain')).toBe(1);
  expect(state.v7.wetDay).toBe(state.day);
  expect(wxPaxMinus()).toBe(2);
});

it('tells of snow and thunder wherever he is', () => {
  setAct('ride', 50, { town: 'kyoto', data: { from: 'station', to: 'kyoto' } });
  for (const force of ['snow', 'storm'] as const) {
    set({ force });
    wxTick(0);
  }
  expect(['j.wx.snow', 'j.wx.storm'].map(has)).toEqual([1, 1]);
});

describe('a typhoon', () => {
  beforeEach(() => {
    set({ ty: true, ty0: 10, ty1: 22 });
    Object.assign(state.train, { clean: 1, scratches: 0, dents: 0 });
  });

  it('keeps the train at home and leaves its marks', () => {
    expect([5.4, 5.6, 15, 22].map(tyBlocks)).toEqual([false, true, true, false]);
    at(9.9);
    advance(13 * 60);
    expect([has('j.tyStart'), has('j.tyCancel'), has('j.tyEnd')]).toEqual([1, 1, 1]);
    expect(state.v7).toMatchObject({ tyOn: false, tyN: 1, cancel: 1, debris: 1, branch: true });
    expect(state.train).toMatchObject({ scratches: 0.14 * 0.6, dents: 0.05 * 0.5 });
  });

  it('holds a ride once and a stay in town for a while', () => {
    const stop = (p: number, on: boolean) => ({ p, kind: 'halt', on, dur: 0 });
    const ride = setAct('ride', 50, {
      town: 'kyoto',
      data: { to: 'kyoto', stops: [stop(0.3, true), stop(0.8, false)] },
    });
    at(21.5);
    comeTo(0.5, ride);
    // He is just leaving a halt, which is still in sight.
    beginRide(ride.t0);
    RD.cause = { stop: ride.data.stops![0], d: 0 };
    wxTick(1);
    expect(ride.data.stops).toHaveLength(2);
    RD.d = 2000;
    wxTick(1);
    wxTick(1);
    expect(ride.data.stops!.map((s) => [s.p, s.tyDur])).toEqual([
      [0.3, undefined],
      [0.502, 30],
      [0.8, undefined],
    ]);
    at(12);
    const stay = setAct('town', 60, { town: 'kyoto' });
    wxTick(1);
    expect(stay.dur).toBe(150);
  });

  it('is over on the next day even when the clock jumped past its end', () => {
    at(12);
    wxTick(1);
    expect(state.v7.tyOn).toBe(true);
    playedGame(4, 8, { v7: state.v7 });
    set({});
    wxTick(1);
    expect(state.v7).toMatchObject({ tyOn: false, debris: 1 });
  });
});
