// The clock with a time source of its own: pace, reading, advancing, absence, and the computer's clock.
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { useSource } from '../../core/chance';
import type { Activity } from '../../core/records/state';
import '../../data/index';
import { fresh } from '../fresh';
import { hook, provide } from '../hooks';
import { R, setState, state } from '../records';
import { advance } from './advance';
import { alignClock, catchUp } from './away';
import { rate, rate0 } from './pace';
import { hm, hour, season } from './time';
import { update } from './update';

const HOUR = 3600000;
let wall = 0;
const at = (h: number) => new Date(2026, 3, 10, Math.floor(h), Math.round((h % 1) * 60)).getTime();

beforeEach(() => {
  wall = at(6);
  useSource({ now: () => wall, rnd: () => 0.5 });
  setState(fresh());
  state.tut.done = true;
  Object.assign(R, {
    catching: false,
    night: null,
    lastReal: 0,
    ahead: false,
    fK22: undefined,
    paused: false,
    clockT: 0,
  });
  for (const name of Object.keys(hook)) provide({ [name]: undefined });
});

describe('reading the clock', () => {
  it.each([
    [14.1, '14:06'],
    [7 + 2 / 3, '7:40'],
    [25.5, '1:30'],
    [9.25, '9:15'],
    [23.999999999, '0:00'],
  ])('%f is %s', (h, text) => expect(hm(h)).toBe(text));

  it('counts hours from 5 to 29, and follows a forced season', () => {
    expect(hour()).toBe(6);
    state.gt = 1439;
    expect(hour()).toBeCloseTo(28.98, 2);
    state.debugMonth = 6;
    expect(season()).toBe('rainy');
  });
});

describe('pace', () => {
  const ride = { id: 'ride', t0: 0, dur: 60, data: {} } as Activity;
  it.each([
    ['a morning at speed 90', { day: 2, gt: 1500 }, 360 / 5400],
    ['a night at speed 90', { day: 2, gt: 1440 + 1000 }, 480 / 5400],
    ['the first morning', { gt: 60 }, 1],
    ['a ride on the first morning', { gt: 60, act: ride }, 1 / 1.6],
    ['the night before the invitation trip', { gt: 1000, invite: { st: 'given' as const, d: 1 } }, 480 / 90],
    ['early on day 2 with the ticket', { day: 2, gt: 1440 + 60, invite: { st: 'given' as const, d: 1 } }, 1],
    ['later on day 2 with the ticket', { day: 2, gt: 1440 + 100, invite: { st: 'given' as const, d: 1 } }, 360 / 5400],
  ])('%s', (_, fields, expected) => {
    Object.assign(state, fields);
    expect(rate0()).toBeCloseTo(expected, 6);
  });

  it('is real time by the computer clock, and the focus timer only slows', () => {
    state.settings.speed = 'clock';
    expect(rate()).toBeCloseTo(1 / 60, 9);
    R.fK22 = 0.5;
    expect(rate()).toBeCloseTo(1 / 120, 9);
    R.fK22 = 3;
    expect(rate()).toBeCloseTo(1 / 60, 9);
  });
});

describe('advancing', () => {
  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
  });

  it('stands still during the tutorial', () => {
    state.tut.done = false;
    advance(100);
    expect(state.gt).toBe(60);
  });

  it('ticks in slices of a minute at most and begins each day once', () => {
    const steps: number[] = [];
    provide({ needsTick: (step) => void steps.push(step) });
    advance(3 * 1440 + 0.5);
    expect(Math.max(...steps)).toBe(1);
    expect(steps.reduce((a, b) => a + b)).toBeCloseTo(3 * 1440 + 0.5, 6);
    expect(state.day).toBe(4);
    expect(state.journal.filter((e) => e.key === 'j.newday').map((e) => e.vars?.n)).toEqual([4, 3, 2]);
    expect(state.pending.filter((c) => c.type === 'newday')).toHaveLength(3);
  });

  it('ends at most eight activities in a tick, and a failing feature stops nobody else', () => {
    let ended = 0;
    const act = { id: 'rest', t0: 0, dur: 1, data: {} };
    provide({
      planNext: () => {
        throw new Error('no plan');
      },
      actDone: () => true,
      actEnd: () => {
        ended++;
        state.act = { ...act };
      },
    });
    advance(0.5);
    state.act = act;
    advance(0.5);
    expect(ended).toBe(8);
  });
});

describe('time away', () => {
  beforeEach(() => {
    Object.assign(state, { day: 3, gt: 2 * 1440 + 60 });
  });

  it('simulates at most eight hours, silently, and tells the real absence', () => {
    const t0 = state.gt;
    const silent: boolean[] = [];
    provide({ needsTick: () => void silent.push(R.catching) });
    const passed = catchUp(12 * HOUR);
    expect(passed).toBeCloseTo(1440 * (8 / 6), -2);
    expect(state.gt - t0).toBe(passed);
    expect(silent.every(Boolean)).toBe(true);
    expect(R.catching).toBe(false);
    expect(state.pending).toEqual([expect.objectContaining({ type: 'away', ms: 12 * HOUR, d0: 3 })]);
  });

  it('has no card for a short absence, and nothing happens when the clock was set back', () => {
    catchUp(5 * 60000);
    expect(state.pending).toEqual([]);
    expect(catchUp(-HOUR)).toBe(0);
  });

  it('ends a running night first', () => {
    const ends: unknown[] = [];
    provide({ endNight: (...args) => void ends.push(args.slice(0, 2)) });
    R.night = { done: false, day: 3 };
    catchUp(60000);
    expect(ends).toEqual([[null, true]]);
    expect(R.night).toBeNull();
  });

  it('catches up gaps between frames over five seconds', () => {
    update(0.1);
    wall += 4000;
    update(0.1);
    expect(state.gt - 2 * 1440 - 60).toBeLessThan(0.05);
    wall += 600000;
    update(0.1);
    expect(state.gt - 2 * 1440 - 60).toBeCloseTo(40, 0);
  });
});

describe("the computer's clock", () => {
  beforeEach(() => {
    Object.assign(state, { day: 3, gt: 2 * 1440 + 60 });
    state.settings.speed = 'clock';
  });

  it.each([
    ['half an hour behind: simulated', 6.5, 30, true],
    ['ten hours behind: skipped', 16, 600, false],
    ['an hour ahead: waited out', 5, 0, false],
    ['two minutes ahead: left alone', 5 + 58 / 60, 0, false],
  ])('%s', (_, computer, minutes, simulated) => {
    let ticks = 0;
    provide({ needsTick: () => void ticks++ });
    wall = at(computer);
    alignClock();
    expect(state.gt - 2 * 1440 - 60).toBeCloseTo(minutes, 6);
    expect(ticks > 0).toBe(simulated);
  });

  it('keeps the same hour and loses no day after an absence', () => {
    wall = at(6) + 12 * HOUR;
    catchUp(12 * HOUR);
    expect(hour()).toBeCloseTo(18, 3);
    expect(state.day).toBe(3);
  });
});
