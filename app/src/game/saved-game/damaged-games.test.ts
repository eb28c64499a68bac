// A damaged game is played on as if only the damaged value were new; a sound one is left as it is.
import { beforeAll, expect, it, vi } from 'vitest';
import { rng, useSource } from '../../core/chance';
import { SHAPES } from '../../core/records/saved-shapes';
import type { GameState } from '../../core/records/state';
import { mend } from '../../core/save/mend';
import '../../data/index';
import { sim } from '../debug/simulation';
import { Game } from '../index';
import { state } from '../records';
import { fresh } from './fresh';

type Fields = Record<string, unknown>;
let wall = new Date(2026, 3, 10, 6).getTime();
let text = '';
const changed: string[] = [];
let lived = 0;

beforeAll(() => {
  useSource({ now: () => wall, rnd: rng(3) });
  Game.load();
  let minutes = 0;
  sim(100, () => {
    wall += 15_000;
    if (minutes++ % 397) return;
    text = JSON.stringify(state);
    const game = JSON.parse(text);
    if (mend(game, SHAPES, fresh()) || JSON.stringify(game) !== text) changed.push(`day ${state.day}`);
  });
  lived = state.day;
});

it('leaves a sound game as it is, on each of a hundred days', () => {
  expect([changed, lived]).toEqual([[], 101]);
});

/** The game with one value replaced. */
function damaged(path: string, value: unknown): GameState {
  const game = JSON.parse(text);
  const names = path.split('/');
  const last = names.pop()!;
  names.reduce((record, name) => record[name], game)[last] = value;
  return game;
}

it.each([
  ['met/granny', 5, undefined],
  ['station/b/platform', null, { st: 'ruin', p: 0 }],
  ['today/queue', { 0: 'granny' }, []],
  ['dir20', 'x', undefined],
  ['v14/day', 7, { d: 0, n: 0, full: 0 }],
  ['today/queue', undefined, []],
  ['lastSeenVersion', ['0.22.1'], undefined],
  ['lastTown', '__proto__', null],
  ['robot/wear', 7, fresh().robot.wear],
  ['v11/rare/cur', { id: 4, g0: 1, g1: 2 }, null],
  ['train/decor/0', null, []],
  ['unknown', [null], [null]],
])('replaces a damaged %s by its fresh value', (path, value, mended) => {
  const game = damaged(path, value);
  mend(game, SHAPES, fresh());
  expect(path.split('/').reduce<unknown>((record, name) => (record as Fields)[name], game)).toEqual(mended);
});

it.each(['tut', 'ob', 'robot/awake', 'day'])('begins nothing anew when %s is lost', (path) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  wall = JSON.parse(text).lastSeen;
  Game.load(damaged(path, undefined));
  const { tut, ob, robot, day } = state;
  expect([tut.done, ob.step, robot.awake, day]).toEqual([true, 'done', true, JSON.parse(text).day]);
});

it('leaves out only the journal entry that is lost', () => {
  const game = damaged('journal/1', null);
  const { length } = game.journal;
  expect([mend(game, SHAPES, fresh()), game.journal.length, game.journal.includes(null as never)]).toEqual([
    1,
    length - 1,
    false,
  ]);
});

const shapeOf = (value: unknown) => (value === null ? 'null' : Array.isArray(value) ? 'list' : typeof value);

function paths(value: unknown, path = ''): string[] {
  if (typeof value !== 'object' || !value) return [path];
  const inner = Object.entries(value).flatMap(([name, part]) => paths(part, path ? `${path}/${name}` : name));
  return path ? [path, ...inner] : inner;
}

it('plays a day without a failure, whichever value is damaged', () => {
  const failures = vi.spyOn(console, 'error');
  vi.spyOn(console, 'warn').mockReturnValue();
  const sound = JSON.parse(text);
  const all = paths(sound);
  const chance = rng(11);
  const draw = <T>(list: readonly T[]) => list[Math.floor(chance() * list.length)];
  for (let i = 0; i < 60; i++) {
    // Half of them among the records that hold the rest.
    const path = draw(i % 2 ? all : all.filter((one) => one.split('/').length < 3));
    const was = shapeOf(path.split('/').reduce((record, name) => record[name], sound));
    const bad = draw([null, 7, 'x', [], {}].filter((value) => shapeOf(value) !== was));
    wall = sound.lastSeen + 1000;
    Game.load(damaged(path, structuredClone(bad)));
    sim(1);
    Game.update(0.1);
    Game.view();
    expect(failures.mock.calls, `${path} = ${JSON.stringify(bad)}`).toEqual([]);
    expect(Number.isFinite(state.coins + state.gt), path).toBe(true);
  }
});
