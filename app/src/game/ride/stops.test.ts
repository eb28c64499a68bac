// What a stop on the way changes for whoever rides.
import { beforeEach, expect, it } from 'vitest';
import type { Activity, RideEvent, RideStop, WeatherId } from '../../core/records/state';
import { state } from '../records';
import { chance, playedGame } from '../testing';
import { stopKind } from './stop-kinds';
import { beginStop } from './stops';

beforeEach(() => playedGame());

const ride = (data: Activity['data'] = {}): Activity => ({ id: 'ride', t0: state.gt, dur: 90, town: 'nara', data });
const stop = (kind: string, more = {}): RideStop => ({ p: 0.5, kind, on: false, dur: 0, ...more });

it('whoever takes a seat at a halt also takes over what was to come with the one who got off', () => {
  state.train.cars = ['loco', 'passenger'];
  chance(0);
  const scene = (pid: string, is: RideEvent['state']) => ({ pid, state: is }) as RideEvent;
  // One event for each case of the swap: already done, still to come, and belonging to somebody
  // who stays.
  const events = [scene('granny', 'done'), scene('granny', 'wait'), scene('p_nara_1', 'wait')];
  // Four aboard leave no seat free, otherwise the newcomer would be added at the end and granny
  // would keep her place.
  const a = ride({ pax: ['p_nara_1', 'granny', 'p_nara_2', 'p_nara_3'], events });
  beginStop(a, stop('halt'));
  // The newcomer takes over the very index of the one who leaves, here the second.
  const [, newcomer] = a.data.pax!;
  expect(newcomer).not.toBe('granny');
  // Only granny's waiting event changes hands; the finished one keeps her name.
  expect(events.map(({ pid }) => pid)).toEqual(['granny', newcomer, 'p_nara_1']);
});

it.each<[WeatherId, object, string, string]>([
  ['heavy_rain', {}, 'weather', 'j.stopWeather'],
  ['cloudy', {}, 'signal', 'j.signal'],
  ['cloudy', { ty: true, tyDur: 30 }, 'weather', 'j.tyRide'],
])('in %s, %o, the train waits for %s', (weather, more, kind, key) => {
  state.today!.weather = weather;
  // Kept in a variable because `beginStop` may rewrite the kind on the stop itself, as it does in
  // cloudy weather unless `ty` is set.
  const planned = stop('weather', more);
  beginStop(ride(), planned);
  expect([planned.kind, state.journal[0].key]).toEqual([kind, key]);
});

it.each<[WeatherId, number]>([
  ['heavy_rain', 4],
  ['snow', 1.5],
  ['rain', 0.8],
  ['cloudy', 0],
])('in %s bad weather weighs %f beside the signal of a passed station', (weather, weight) => {
  // Of the signal's three parts and the weather's, the draw falls on the last.
  chance(0.999);
  expect(stopKind('station_pass', weather, 'local', [])).toBe(weight ? 'weather' : 'signal');
  // Just below the border between the two kinds: in heavy rain 3 / 7 - 0.001 is about 0.428, which
  // of 7 parts reaches 2.99 and so still falls on the signal.
  chance(3 / (3 + weight) - 0.001);
  expect(stopKind('station_pass', weather, 'local', [])).toBe('signal');
});
