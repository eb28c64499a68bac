// The day's departure board: what it plans, how he keeps to it, and what comes next.
import { beforeEach, expect, it, test } from 'vitest';
import { QM } from '../../core/qm';
import { advance } from '../clock/advance';
import { v20S } from '../clock/play-hours';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { silently } from '../shared/silently';
import { K } from '../shared/texts';
import { chance, minuteAt, playedGame } from '../testing';
import { startRide } from '../trips/departure';
import { boardReturn, boardRowsLive, v11Board } from './board';
import { v11Planned, v11PlanTrips } from './plan';
import { boardView, todayLine } from './view';

function morning(day = 20, h = 5): void {
  playedGame(day, h, { coins: 60 });
  Object.assign(state.today!.wplan!, { base: 'clear', ty: false, fog: false, storm: false });
  state.today!.queue = [];
  state.stats.trips = 30;
  for (const id of ['market', 'harbor', 'kanazawa', 'tokyo', 'kyoto', 'nara']) {
    v20S().open[id] = 1;
    state.stamps[id] = 1;
  }
}
beforeEach(() => morning());

const rows = () => v11Board()!.rows.map(({ time, kind }) => `${time} ${kind}`);

it('begins at 7:40, never names a city twice, and keeps six rows at most', () => {
  Object.assign(state.v11.rare, { mDay: 20, mH: 10.5 });
  Object.assign(state.today!, { queue: ['granny'] });
  Object.assign(state.today!.wplan!, { base: 'rain', r0: 8, r1: 12 });
  const { towns } = v11PlanTrips();
  expect([towns.length, new Set(towns).size]).toEqual([3, 3]);
  const board = rows();
  expect(board[0]).toMatch(/^7:40 dep$/);
  expect(board).toHaveLength(6);
  expect(board.filter((row) => row.endsWith('dep'))).toHaveLength(3);
});

test.each<[string, () => void, string[]]>([
  [
    'a typhoon from one o’clock',
    () => Object.assign(state.today!.wplan!, { ty: true, ty0: 13, ty1: 24 }),
    ['7:40 dep'],
  ],
  ['the hundredth day', () => morning(100), ['17:30 d100']],
])('%s leaves room for little', (_, happens, some) => {
  happens();
  const board = rows();
  expect(board).toEqual(expect.arrayContaining(some));
  expect(board.filter((row) => row.endsWith('dep') && Number.parseInt(row, 10) >= 12)).toEqual([]);
});

it('is followed while it fits, and says so when he leaves for another place', () => {
  v11Board();
  const [first, second] = state.today!.plan11!;
  state.gt = minuteAt(20, 8);
  expect(v11Planned()).toBe(first);
  const other = ['market', 'harbor'].find((id) => id !== first)!;
  chance(0.1);
  startRide('station', other);
  const out = state.v11.board!.rows.find((row) => row.kind === 'dep' && row.i === 0);
  expect(out).toMatchObject({ to: other, time: '8:00', done: true, chg: 1 });
  expect(boardView()!.rows.find((row) => row.kind === 'arr')).toMatchObject({ changed: true, text: 'v11.b.arr' });
  // Even odds: this time he thinks the rest over.
  expect([state.today!.plan11x, v11Planned()]).toEqual([1, null]);
  state.today!.plan11x = 0;
  expect(v11Planned()).toBe(second);
});

it('once home says where he goes next, and keeps to it', () => {
  v11Board();
  const [first, second] = state.today!.plan11!;
  state.gt = minuteAt(20, 8);
  chance(0.1);
  startRide('station', first!);
  // What he has seen today already is no longer worth a trip.
  state.visits[second!] = 20;
  boardReturn();
  const next = state.v11.board!.rows.find(({ kind, i }) => kind === 'dep' && i === 1)!;
  expect([next.chg, next.to === second, v11Planned()]).toEqual([1, false, next.to]);
});

it('finds room for the return of a trip under way', () => {
  v11Board();
  const { rows } = state.v11.board!;
  rows.splice(0, rows.length, ...rows.filter(({ kind }) => kind === 'dep'));
  state.gt = minuteAt(20, 8);
  startRide('station', state.today!.plan11![0]!);
  expect(todayLine(true)).toMatchObject({ icon: '🏠' });
});

it('names the last town of a trip that goes on from another', () => {
  v11Board();
  state.gt = minuteAt(20, 8);
  startRide('station', 'kyoto');
  R.br21 = { len: 20, len0: 20 };
  startRide('kyoto', 'miyama');
  const back = state.v11.board!.rows.find(({ kind, i }) => kind === 'arr' && i === 0)!;
  expect(back.v).toEqual({ town: K('town.miyama') });
});

it('goes later to the place that he has put off for one of a later trip', () => {
  v11Board();
  const [first, second] = state.today!.plan11!;
  state.gt = minuteAt(20, 8);
  startRide('station', second!);
  const trips = state.v11.board!.rows.filter(({ kind }) => kind === 'dep');
  expect(trips.slice(0, 2).map(({ to, done }) => [to, done])).toEqual([
    [second, true],
    [first, false],
  ]);
  expect(state.today!.plan11![1]).toBe(first);
});

it('writes down a trip that it didn’t plan, with its return, and never more rows than it has room for', () => {
  v11Board();
  for (const trips of [3, 4]) {
    state.today!.trips = trips;
    state.gt = minuteAt(20, 12 + trips);
    boardRowsLive();
    startRide('station', 'market');
    const { rows } = boardRowsLive()!;
    const own = rows.filter(({ i }) => i === trips).map(({ kind, to, done }) => [kind, to, done]);
    expect(own).toEqual([
      ['dep', 'market', true],
      ['arr', 'dovurodi', false],
    ]);
    expect(rows.length).toBeLessThan(7);
  }
});

it('puts off what can’t keep its hour, and tells of nothing that should have been', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  v11Board();
  const back = () => state.v11.board!.rows.find(({ kind, i }) => kind === 'arr' && i === 0)!.h;
  const planned = back();
  state.gt = minuteAt(20, 7.3);
  setAct('chores', 60);
  expect(todayLine(true)).toMatchObject({ time: '8:20' });
  expect(back() - planned).toBeCloseTo(40 / 60, 0);
  state.gt = minuteAt(20, 8.25);
  startRide('station', state.today!.plan11![0]!);
  const { time } = todayLine(true)!;
  expect(Number.parseFloat(time.replace('~', '').replace(':', '.'))).toBeGreaterThan(8.2);
});

it('tells a trip that was made from one that the day became too short for', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  v11Board();
  state.gt = minuteAt(20, 8);
  startRide('station', state.today!.plan11![0]!);
  state.gt = minuteAt(20, 21);
  const own = boardView()!.rows.filter(({ kind, done }) => kind === 'dep' && done);
  expect(own.map(({ dropped }) => dropped)).toEqual([false, true, true]);
});

it('names the hour at which he leaves, all day long', () => {
  const late: number[] = [];
  silently(() => {
    for (const day of [20, 22, 24]) {
      morning(day, 6);
      v11Board();
      let said: number | undefined;
      let trips = 0;
      while (hour() < 20) {
        const next = boardRowsLive()!.rows.find(({ kind, i }) => kind === 'dep' && i === state.today!.trips);
        if (said && state.today!.trips > trips) late.push(Math.abs(60 * (state.act!.data.h0! - said)));
        trips = state.today!.trips;
        said = next?.h;
        advance(0.5);
      }
    }
  });
  expect(late.length).toBeGreaterThan(5);
  expect(Math.max(...late)).toBeLessThan(3);
});

it('waits for nobody who never left, and makes its texts only when something changes', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  v11Board();
  expect(todayLine(true)).toMatchObject({ time: '7:40' });
  const shown = boardView()!;
  const { text } = shown.rows[0];
  let asked = 0;
  QM.t = ((key: string) => {
    asked++;
    return key;
  }) as typeof QM.t;
  expect(boardView()!.rows[0].text).toBe(text);
  expect(asked).toBe(0);
  state.gt = minuteAt(20, 28);
  expect(todayLine()).toBe('v11.today.none');
  expect([boardView()!.visible, todayLine(true)]).toEqual([false, null]);
});
