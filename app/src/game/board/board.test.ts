// The day's departure board: what it plans, how he keeps to it, and what comes next.
import { beforeEach, expect, it, test } from 'vitest';
import { QM } from '../../core/qm';
import { v20S } from '../clock/play-hours';
import { R, state } from '../records';
import { chance, minuteAt, playedGame } from '../testing';
import { startRide } from '../trips/departure';
import { v11Board } from './board';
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
  // Much draws him to the cities, and to one above all.
  const errand = { id: 1, kind: 'parcel', pid: 'granny', day: 20, due: 30, thing: 0, reward: 0 } as const;
  const wanted = ['kyoto', 'kyoto', 'nara', 'tokyo'];
  state.errands = wanted.flatMap((to) => Array.from({ length: 5 }, () => ({ ...errand, to })));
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
  ['the hundredth day', () => morning(100), ['18:00 d100']],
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

it('keeps the morning’s rows: a trip that it didn’t plan, or one that goes on from a town, adds and changes none', () => {
  v11Board();
  const before = structuredClone(state.v11.board!.rows);
  state.today!.trips = 3;
  state.gt = minuteAt(20, 7.5);
  startRide('station', 'kyoto');
  R.br21 = { len: 20, len0: 20 };
  startRide('kyoto', 'miyama');
  expect(state.v11.board!.rows).toEqual(before);
});

it('ends a trip that never left three hours after its time, and its return never comes', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  v11Board();
  const over = (h: number) => {
    state.gt = minuteAt(20, h);
    const { kind, done } = boardView()!.rows[0];
    return [kind, done];
  };
  expect([10.6, 10.7].map(over)).toEqual([
    ['dep', false],
    ['dep', true],
  ]);
  expect(todayLine(true)!.icon).not.toBe('🏠');
});

it('names no hour that has passed while he is away', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  const [first, second] = v11Board()!.rows.filter(({ kind }) => kind === 'dep');
  state.gt = minuteAt(20, second.h - 0.2);
  chance(0.1);
  startRide('station', first.to);
  const returns = state.v11.board!.rows.find((row) => row.kind === 'arr' && row.i === 0)!;
  returns.done = true;
  expect(todayLine(true)).toMatchObject({ time: second.time });
  state.gt = minuteAt(20, second.h + 0.5);
  expect(todayLine(true)).toMatchObject({ icon: second.icon, time: '' });
});

it('waits for nobody who never left, and makes its texts only when something changes', () => {
  QM.t = ((key: string) => key) as typeof QM.t;
  v11Board();
  // Also when he is late.
  state.gt = minuteAt(20, 8.5);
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
