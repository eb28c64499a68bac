// Hours of play, the places they open, and the game's own calendar.
import { beforeEach, expect, it } from 'vitest';
import { R, state } from '../records';
import { playedGame } from '../testing';
import { townNeeds, townOpen, v20Check, v20Due, v20Left, v20Load, v20Unlock } from '../trips/open-places';
import { cal20, month } from './game-year';
import { v20Add, v20H, v20S, v20Tick } from './play-hours';
import { seasonKey } from './season';
import { v20Day } from './season-news';

const play = (hours: number) => {
  v20S().act = hours * 3600;
};
const opened = () => Object.keys(v20S().open);

beforeEach(() => {
  playedGame();
  R.catching = R.sim20 = false;
});

it.each([
  [90, 1],
  [15, 6],
  [180, 0.5],
  ['clock', 0.25],
] as const)('counts a second at speed %s as %f', (speed, seconds) => {
  state.settings.speed = speed;
  v20Tick(1);
  expect(v20S().act).toBe(seconds);
});

it('counts a quarter of the time away', () => {
  for (let minute = 0; minute < 8 * 240; minute++) v20Add(1);
  expect(v20H()).toBeCloseTo(2);
});

it('opens what is due in order, a quarter of an hour apart', () => {
  state.ob.step = 'go';
  play(1.2);
  v20Check();
  expect(opened()).toEqual(['market']);
  state.ob.step = 'done';
  v20Check();
  v20Check();
  expect(opened()).toEqual(['market', 'harbor']);
  play(1.45);
  v20Check();
  expect(opened()).toEqual(['market', 'harbor', 'kanazawa']);
  expect(state.journal.filter((j) => j.key === 'j20.open')).toHaveLength(2);
});

it('lets a settlement wait for its city', () => {
  play(1.7);
  for (const id of ['harbor', 'shirakawa']) expect(v20Due()).toContain(id === 'harbor' ? 'harbor' : 'kanazawa');
  expect(v20Due()).not.toContain('shirakawa');
  v20Unlock('kanazawa');
  expect(v20Due()).toEqual(['harbor', 'shirakawa']);
  expect(v20Unlock('shirakawa')).toBe(true);
  expect(v20Unlock('shirakawa')).toBe(false);
  expect(v20Unlock('constructor')).toBe(false);
  expect(state.v13.vil.shirakawa.open).toBe(state.day);
});

it.each([
  [1.2, 3],
  [3.45, 1],
])('tells after %f hours that a place at 3.5 opens in %i', (hours, left) => {
  play(hours);
  expect(v20Left('tokyo')).toBe(left);
  expect(townNeeds('tokyo')).toEqual([{ k: 'h20', need: left, have: 0 }]);
  expect(v20Left('nowhere')).toBe('?');
});

it('closes nothing in an older game, and opens the rest trip by trip', () => {
  playedGame(12, 12);
  Object.assign(state, { rep: 20 });
  state.train.tier = 1;
  state.robot.lvl = 3;
  v20Load(true);
  expect(['market', 'harbor', 'onsen', 'kanazawa', 'tokyo', 'kyoto'].map(townOpen)).toEqual([
    true,
    true,
    true,
    true,
    true,
    false,
  ]);
  expect(v20H()).toBeGreaterThan(60);
  const before = opened().length;
  v20Check();
  expect(opened()).toHaveLength(before);
  state.stats.trips++;
  v20Check();
  v20Check();
  expect(opened()).toHaveLength(before + 1);
});

it('runs through the year in days, from the season of the start', () => {
  Object.assign(v20S(), { y0: 3, d0: 1 });
  const days = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
  expect(days.map((day) => cal20(day).month)).toEqual([12, 2, 3, 5, 6, 8, 9, 11, 12, 2, 3]);
  expect(days.map((day) => cal20(day).year)).toEqual([0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 2]);
  state.day = 5;
  expect([month(), seasonKey()]).toEqual([6, 'g1:rainy']);
  v20Day();
  expect(state.journal[0].key).toBe('v20.season.rainy');
  state.debugMonth = 9;
  expect(seasonKey()).toBe('2026:autumn');
});
