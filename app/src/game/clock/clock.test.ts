// The clock with a time source of its own: pace, reading, advancing, absence, and the computer's clock.
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import type { Activity } from '../../core/records/state';
import '../../data/index';
import '../connect';
import { R, setState, state } from '../records';
import { actEnd } from '../robot/activity/end';
import { needsTick } from '../robot/needs';
import { fresh } from '../saved-game/fresh';
import { advance } from './advance';
import { alignClock, catchUp } from './away';
import { rate, rate0 } from './pace';
import { season } from './season';
import { hm, hour } from './time';
import { setupToday } from './today';
import { update } from './update';

vi.mock('../robot/needs', async (original) => {
  const real = await original<typeof import('../robot/needs')>();
  return { ...real, needsTick: vi.fn(real.needsTick) };
});
vi.mock('../robot/activity/end', async (original) => {
  const real = await original<typeof import('../robot/activity/end')>();
  return { ...real, actEnd: vi.fn(real.actEnd) };
});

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
  vi.clearAllMocks();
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
  it('stands still during the tutorial', () => {
    state.tut.done = false;
    advance(100);
    expect(state.gt).toBe(60);
  });

  it('ticks in slices of a minute at most and begins each day once', () => {
    advance(3 * 1440 + 0.5);
    const steps = vi.mocked(needsTick).mock.calls.map(([span]) => span);
    expect(Math.max(...steps)).toBe(1);
    expect(steps.reduce((a, b) => a + b)).toBeCloseTo(3 * 1440 + 0.5, 6);
    expect(state.day).toBe(4);
    expect(state.journal.filter((e) => e.key === 'j.newday').map((e) => e.vars?.n)).toEqual([4, 3, 2]);
    expect(state.pending.filter((c) => c.type === 'newday')).toEqual([2, 3, 4].map((day) => ({ type: 'newday', day })));
  });

  it('ends at most eight activities in a tick', () => {
    const act = { id: 'rest', t0: 0, dur: 1, data: {} };
    state.act = act;
    vi.mocked(actEnd).mockImplementation(() => {
      state.act = { ...act };
    });
    advance(0.5);
    expect(actEnd).toHaveBeenCalledTimes(8);
    vi.mocked(actEnd).mockReset();
  });
});

describe('time away', () => {
  beforeEach(() => {
    Object.assign(state, { day: 3, gt: 2 * 1440 + 60, invite: { st: 'done', d: 1 } });
  });

  it('simulates at most eight hours, silently, and tells the real absence', () => {
    const t0 = state.gt;
    const loud = vi.fn();
    QM.Audio = { sfx: loud } as unknown as typeof QM.Audio;
    const passed = catchUp(12 * HOUR);
    expect(passed).toBeCloseTo(1440 * (8 / 6), -2);
    expect(state.gt - t0).toBe(passed);
    expect(loud).not.toHaveBeenCalled();
    QM.Audio = undefined;
    expect(R.catching).toBe(false);
    const told = state.pending.filter((card) => card.type === 'away');
    expect(told).toEqual([expect.objectContaining({ ms: 12 * HOUR, d0: 3 })]);
  });

  it('has no card for a short absence, and nothing happens when the clock was set back', () => {
    catchUp(5 * 60000);
    expect(state.pending).toEqual([]);
    expect(catchUp(-HOUR)).toBe(0);
  });

  it('ends a running night first', () => {
    setupToday();
    R.night = { done: false, day: 3 };
    catchUp(60000);
    expect([R.night, state.today!.nightDone, state.stats.nights]).toEqual([null, true, 1]);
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
    wall = at(computer);
    alignClock();
    expect(state.gt - 2 * 1440 - 60).toBeCloseTo(minutes, 6);
    expect(vi.mocked(needsTick).mock.calls.length > 0).toBe(simulated);
  });

  it('shows its hour as soon as it is chosen', () => {
    wall = at(5);
    alignClock(true, true);
    expect([hour(), state.day]).toEqual([5, 4]);
  });

  it('keeps the same hour and loses no day after an absence', () => {
    wall = at(6) + 12 * HOUR;
    catchUp(12 * HOUR);
    expect(hour()).toBeCloseTo(18, 3);
    expect(state.day).toBe(3);
  });
});
