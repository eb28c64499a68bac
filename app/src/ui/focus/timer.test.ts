// The timer over hours, in milliseconds: a clock to turn, a station with a small railway of its own, and whoever listens to toasts, bells and
// notices.
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useSource } from '../../core/chance';
import '../../core/config';
import '../../data';
import { forgetFormerGame } from '../../core/new-game';
import { QM } from '../../core/qm';
import type { FocusInfo, FocusState } from '../../core/records/focus';
import { timeLeft } from './clock';
import { sums } from './minutes';
import { focusState } from './record';
import { pause, resume, skip, start, stop, tick } from './timer';

const said: string[] = [];
vi.mock('../messages/toasts', () => ({ toast: (text: () => string) => said.push(text()) }));

const SECOND = 1000;
const MINUTE = 60 * SECOND;

let at = 0;
let notices: string[] = [];
let sounds: string[] = [];

/** A ride out takes 200 seconds at the normal pace, a stay 100, and the ride home as long as the one out. */
const world = {
  act: 'rest',
  town: 'kyoto',
  to: '',
  left: 0,
  k: 1,
  held: false,
  info: (): FocusInfo => ({
    act: world.act,
    town: world.act === 'town' ? world.town : '',
    to: world.to,
    p: world.act === 'ride' ? 1 - world.left / 200 : 0,
    stop: false,
    rem: world.left,
    nightRun: false,
    guest: false,
    ok: true,
  }),
  setK: (k: number) => Object.assign(world, { k }),
  hold: (held: boolean) => Object.assign(world, { held }),
  ride(to: string) {
    Object.assign(world, { act: 'ride', to, left: 200 });
    return to;
  },
  depart: () => world.ride(world.town),
  leave: () => !!world.ride('station'),
  gift: () => ({ key: 'town.nara', icon: '💌' }),
  live(seconds: number): void {
    if (world.act === 'rest') return;
    world.left -= seconds * world.k;
    if (world.left > 0) return;
    if (world.act === 'town') world.leave();
    else Object.assign(world, world.to === 'station' ? { act: 'rest', left: 0 } : { act: 'town', left: 100 });
  },
};

/** The time goes on, hidden or not: the world once a second, the timer twice. */
function live(minutes: number, eachSecond?: () => void): void {
  for (const end = at + minutes * MINUTE; at < end; ) {
    at += SECOND / 2;
    tick();
    if (at % SECOND) continue;
    world.live(1);
    eachSecond?.();
  }
}

beforeEach(() => {
  at = new Date(2024, 4, 9, 10).getTime();
  [notices, sounds] = [[], []];
  said.length = 0;
  Object.assign(world, { act: 'rest', town: 'kyoto', to: '', left: 0, k: 1, held: false });
  useSource({ now: () => at });
  QM.t = ((key: string, values?: Record<string, unknown>) => `${key} ${values?.min ?? ''}`.trim()) as typeof QM.t;
  QM.Audio = { sfx: (id: string) => sounds.push(id) } as never;
  QM.Game = { state: { tut: { done: true } }, save: () => {}, robotName: () => 'Pip', focus22: world } as never;
  Object.assign(globalThis, {
    document: { hidden: true, hasFocus: () => false },
    QMDesk: { notify: (title: string) => notices.push(title) },
  });
  forgetFormerGame();
});
afterEach(() => {
  useSource();
  Object.assign(globalThis, { document: undefined, QMDesk: undefined });
});

it('brings the train in as the work ends, rings and tells it once, and fills the break with his stroll', () => {
  start(25, 5, 1);
  expect([world.act, said]).toEqual(['ride', ['fc.t.go']]);
  let arrived = 0;
  let leftTown = 0;
  live(25, () => {
    if (world.act === 'town') arrived ||= at;
  });
  const workEnd = at;
  expect((workEnd - arrived) / SECOND).toBeGreaterThan(0);
  expect((workEnd - arrived) / SECOND).toBeLessThan(10);
  expect([notices, sounds.filter((id) => id === 'bell')]).toEqual([['⏱ fc.n.break'], ['bell']]);
  expect(said.at(-1)).toBe('fc.t.break');
  live(5, () => {
    if (world.act !== 'town') leftTown ||= at;
  });
  expect(Math.abs(leftTown - at)).toBeLessThan(10 * SECOND);
  expect([focusState().cur, world.k, world.held]).toEqual([null, 1, false]);
  expect(said.at(-1)).toBe('fc.t.done 25');
  expect(sums()).toEqual({ today: 25, week: 25, total: 25, sessions: 1 });
});

it.each([
  ['market', 'fc.t.goHome'],
  ['kyoto', 'fc.t.goSelf'],
])('says that he rides home only where he does not ride on: from %s', (town, told) => {
  Object.assign(world, { act: 'town', town, left: 100 });
  start(25, 5, 1);
  expect([world.act, said]).toEqual(['ride', [told]]);
});

it('keeps him home through a break there, and lets him go when the run is stopped', () => {
  start(25, 5, 0);
  Object.assign(world, { to: 'station', left: 20 });
  // He is home for the break.
  world.setK = () => world;
  live(25.2);
  expect([focusState().cur?.seg, world.act, world.held]).toEqual(['break', 'rest', true]);
  stop();
  expect(world.held).toBe(false);
  world.setK = (k) => Object.assign(world, { k });
});

it.each([
  ['closed before its end', 10, 10, false],
  ['closed past its end', 120, 25, true],
])('asks after a run was cut off, and counts no minute twice: %s', (_, away, counted, over) => {
  start(25, 5, 4);
  live(2);
  at += (away - 2) * MINUTE;
  forgetFormerGame();
  expect([world.k, world.held]).toEqual([1, false]);
  live(30);
  expect(focusState().cur).toMatchObject({ ask: true, paused: true, over });
  expect(said).toContain('fc.t.go');
  expect(sums().total).toBe(counted);
  expect([focusState().stamps, focusState().cur?.seg]).toEqual([0, 'work']);
  resume(true);
  live(over ? 0.1 : 25 - counted);
  expect([focusState().stamps, focusState().cur?.seg, sums().total]).toEqual([1, 'break', 25]);
});

it('asks about the run of an imported game, and forgets it when told so', () => {
  start(25, 5, 4);
  live(3);
  const imported = structuredClone(focusState());
  stop();
  QM.Game = { ...QM.Game, state: { tut: { done: true }, focus22: imported } } as never;
  forgetFormerGame();
  live(0.1);
  expect(focusState().cur?.ask).toBe(true);
  resume(false);
  expect([focusState().cur, said.at(-1)]).toEqual([null, 'fc.t.stop 3']);
});

it('gives no stamp for a skipped stretch, but its minutes; and a pass and a gift for the tenth stamp', () => {
  focusState().stamps = 9;
  start(25, 5, 4);
  live(4);
  skip();
  expect([focusState().stamps, focusState().cur?.seg, sums()]).toMatchObject([9, 'break', { total: 4, sessions: 0 }]);
  pause(true);
  skip();
  expect(focusState().cur).toMatchObject({ seg: 'work', n: 2, paused: false });
  live(25);
  expect(focusState()).toMatchObject({
    stamps: 0,
    cards: 1,
    gift: { key: 'town.nara' },
    stats: { sessions: 1, segs: 1 },
  });
});

it('holds the time while it is paused, and counts only work until the stretch ended when the computer slept', () => {
  start(25, 5, 4);
  live(5);
  pause();
  live(30);
  expect([timeLeft(), sums().total, world.k]).toEqual([20 * MINUTE, 5, 1]);
  pause();
  at += 120 * MINUTE;
  tick();
  expect([sums().total, focusState().cur?.seg, timeLeft()]).toEqual([25, 'break', 5 * MINUTE]);
});

it('keeps its length when the clock is set back', () => {
  start(25, 5, 1);
  live(5);
  at -= 400 * 24 * 60 * MINUTE;
  live(20.1);
  expect([sums().total, focusState().cur?.seg]).toEqual([25, 'break']);
});

it('repairs a damaged record, and keeps three weeks of days', () => {
  const days = Object.fromEntries(Array.from({ length: 21 }, (_, i) => [`2024-04-${10 + i}`, 5]));
  const damaged = {
    set: { work: 999, brk: 'x', cycles: 0 },
    cur: { seg: 'work' },
    stamps: 3.7,
    cards: 'a',
    stats: { days },
  };
  Object.assign(QM.Game!.state!, { focus22: damaged as unknown as FocusState });
  expect(focusState()).toMatchObject({
    set: { sound: true, notify: true, work: 180, brk: 5, cycles: 0 },
    cur: null,
    stamps: 3,
    cards: 0,
    stats: { total: 0, sessions: 0 },
  });
  start(5, 1, 1);
  live(1);
  const kept = Object.keys(focusState().stats.days);
  expect([kept.length, kept.includes('2024-04-10'), kept.includes('2024-05-09')]).toEqual([21, false, true]);
});
