import { afterEach, beforeEach, expect, test } from 'vitest';
import type { AudioApi } from '../../audio/api';
import { QM } from '../../core/qm';
import type { Passenger, StationTrain } from '../../core/records/view';
import { STB_ORDER } from '../../data/buildings';
import { advance } from '../clock/advance';
import { R, state } from '../records';
import { actEnd } from '../robot/activity/end';
import { planNext } from '../robot/day-plan';
import { load } from '../saved-game/load';
import { minuteAt, playedGame } from '../testing';
import { startRide } from '../trips/departure';
import { soundSync } from '../view/sound';
import { stationView } from '../view/station';
import { matsuriDue, matsuriStart } from './festival';
import { festivalGuests } from './guests';

/** A late game on a fine evening. */
function evening(): void {
  playedGame(60, 17.6, { coins: 660, friends: { p_kyoto_0: 5, p_hakone_2: 9, granny: 4, p_tokyo_0: 2 } });
  state.train.tier = 3;
  for (const id of STB_ORDER.slice(0, 14)) state.station!.b[id] = { st: 'done', p: 1 };
  state.v20!.open.kyoto = 1;
  state.today!.weather = 'clear';
  R.lastDrum = false;
}
beforeEach(evening);
afterEach(() => {
  delete QM.Audio;
  state.act = null;
});

test.each<[string, number, () => void]>([
  ['late', 19, () => {}],
  ['without the reserve', 18, () => (state.coins = 649)],
  ['in the rain', 18, () => (state.today!.weather = 'rain')],
  ['with a small train', 18, () => (state.train.tier = 2)],
])('no festival %s', (_, h, spoil) => {
  expect(matsuriDue(18)).toBe(true);
  spoil();
  expect(matsuriDue(h)).toBe(false);
});

test('friends and neighbours come, the drum sounds as long as it lasts, and once a season is enough', () => {
  const drum: unknown[] = [];
  QM.Audio = { matsuri: (on) => void drum.push(on) } as AudioApi;
  const festival = matsuriStart();
  expect(festival.data.guests).toEqual(['p_kyoto_0', 'granny', 'student', 'salaryman', 'traveler', 'foxlady']);
  expect([state.coins, matsuriDue(18)]).toEqual([160, false]);
  soundSync();
  for (let t = 0; t < 30; t += 0.1) festivalGuests(0.1);
  const { matsuri } = stationView();
  expect(matsuri).toMatchObject({ stage: false, lanterns: 26, guests: { length: 6 } });
  expect(matsuri?.guests.every((guest) => guest.x > 0 && guest.x < 180)).toBe(true);
  state.gt = festival.t0 + festival.dur - 0.1;
  for (let t = 0; t < 10; t += 0.1) festivalGuests(0.1);
  expect(matsuri?.guests.some((guest) => guest.x > -10 && guest.x < 190)).toBe(false);

  const { rep } = state;
  actEnd(festival);
  soundSync();
  expect([state.rep - rep, R.mats.length, drum]).toEqual([12, 0, [true, false]]);
  expect(stationView().matsuri).toBeNull();
});

test('whoever waits on the platform, or comes with a train, is no second time among the guests', () => {
  const guests = () => {
    festivalGuests(0.1);
    return R.mats.map(({ id }) => id);
  };
  matsuriStart();
  R.passengers = [{ id: 'granny' } as Passenger];
  R.train = { kind: 'local', carry: ['foxlady', 'student'], spawned: 1 } as StationTrain;
  expect(guests()).toEqual(['p_kyoto_0', 'salaryman', 'traveler', 'foxlady']);
  R.passengers = [];
  R.train = null;
  expect(guests()).toHaveLength(6);
});

test('a game that is loaded in the middle of its festival drums again', () => {
  const drum: unknown[] = [];
  QM.Audio = { matsuri: (on) => void drum.push(on) } as AudioApi;
  matsuriStart();
  soundSync();
  load(structuredClone(state));
  soundSync();
  expect(drum).toEqual([true, true]);
});

test('a typhoon: he ties the station down, stays in, clears up in the morning, and meets a branch on the rails', () => {
  const plan = state.today!.wplan!;
  state.gt = minuteAt(60, 12);
  Object.assign(plan, { ty: true, ty0: 11, ty1: 22, cont: false });
  expect(planNext().id).toBe('secure');
  expect(stationView().secured).toBe(false);
  actEnd(state.act!);
  expect([state.v7.secured, stationView().secured]).toEqual([60, true]);
  expect(['rest', 'station']).toContain(state.act?.id);
  advance(11 * 60);
  expect([state.v7.debris, state.v7.branch]).toEqual([1, true]);
  const wood = state.res.wood ?? 0;
  state.gt = minuteAt(61, 6.1);
  state.day = 61;
  Object.assign(state.today!.wplan!, { ty: false });
  expect(planNext().id).toBe('cleanup');
  actEnd(state.act!);
  expect([state.v7.debris, state.res.wood]).toEqual([0, wood + 2]);

  const ride = startRide('station', 'market');
  expect(ride.data.stops?.map((stop) => stop.kind)).toContain('branch');
  expect(state.v7.branch).toBe(false);
});
