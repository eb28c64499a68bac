import { beforeEach, expect, it } from 'vitest';
import { passport } from '../../passport/passport';
import { state } from '../../records';
import { playedGame } from '../../testing';
import { fearLv, fears, growStage, soul } from './character';

beforeEach(() => {
  playedGame(3, 12);
});

it('draws a character once; the same beginnings give the same one', () => {
  const drawn = () => {
    state.v12.soul = null;
    return { ...soul() };
  };
  const first = drawn();
  expect(new Set(first.habits).size).toBe(2);
  expect(drawn()).toEqual(first);
  state.robot.name = 'Other';
  expect(soul()).toEqual(first);
  expect(drawn().seed).not.toBe(first.seed);
  // The seed is a fixed recipe: saved games and players compare by it.
  Object.assign(state, { created: 1 });
  Object.assign(state.robot, { name: null, parts: null });
  expect(drawn()).toMatchObject({ seed: 2129464075, born: 3 });
});

it('follows his courage, his days and his level', () => {
  const at = (brave: number) => {
    state.robot.brave = brave;
    const { storm, tunnel } = fears();
    return [storm, tunnel, fearLv(storm), fearLv(tunnel)].map((v) => Math.round(v * 100) / 100);
  };
  expect([at(-100), at(0), at(100)]).toEqual([
    [0.95, 0.85, 2, 2],
    [0.45, 0.3, 1, 0],
    [0, 0, 0, 0],
  ]);
  const stage = (day: number, lvl: number) => {
    Object.assign(state, { day });
    state.robot.lvl = lvl;
    return growStage();
  };
  expect([stage(6, 1), stage(7, 1), stage(3, 15), stage(50, 1)]).toEqual([0, 1, 3, 3]);
});

it('counts how rare he is', () => {
  Object.assign(state.robot, { kind: 0, brave: 20, lvl: 3, parts: null });
  expect(passport()).toMatchObject({
    style: 'calm',
    odds: 40000,
    parts: [{ slot: 'head', id: 'box' }, {}, {}, {}, {}],
  });
  const trait = (kind: number) => {
    state.robot.kind = kind;
    return passport().traits[0];
  };
  expect([trait(30), trait(31), trait(-31)]).toEqual(['v12.trait.kind.1', 'v12.trait.kind.2', 'v12.trait.kind.0']);
});
