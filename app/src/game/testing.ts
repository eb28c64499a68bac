// A game in progress for tests of the simulation: a still clock, a chance that the test sets, and silent neighbours.
import { rng, useSource } from '../core/chance';
import { QM } from '../core/qm';
import type { GameState } from '../core/records/state';
import { partsInit } from './robot/parts/parts';
import '../data/index';
import { fresh } from './saved-game/fresh';
import './index';
import { setupToday } from './clock/today';
import { setState, state } from './records';

/** 10 April, six in the morning: a game begun then starts its calendar in spring. */
export const WALL = new Date(2026, 3, 10, 6).getTime();

/** Game minutes since the game began, at an hour (5 to 29) of a day. */
export const minuteAt = (day: number, hour: number) => (day - 1) * 1440 + (hour - 5) * 60;

/** Puts a played game in place, past tutorial and first steps, at an hour of a day. */
export function playedGame(day = 3, hour = 12, change: Partial<GameState> = {}): GameState {
  useSource({ now: () => WALL, rnd: rng(1) });
  QM.TEXTS = { en: {} };
  const game = fresh();
  game.tut = { step: 3, done: true };
  game.ob.step = 'done';
  game.robot.found = game.robot.awake = true;
  game.train.vines = 0;
  Object.assign(game, { day, gt: minuteAt(day, hour) }, change);
  setState(game);
  partsInit(game.robot);
  setupToday();
  return state;
}

/** Every draw gives the same number, or the next of a list (the last one again and again). */
export function chance(...draws: number[]): void {
  let i = 0;
  useSource({ now: () => WALL, rnd: () => draws[Math.min(i++, draws.length - 1)] });
}
