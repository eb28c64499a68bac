// Loading: a new game, older saves, the time away, another game's code while a night runs.
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { useSource } from '../../core/chance';
import { QM } from '../../core/qm';
import type { GameState } from '../../core/records/state';
import type { SaveApi } from '../../core/save-api';
import '../../data/index';
import { Game } from '../index';
import { R, state } from '../records';
import { lvlOf } from '../robot/level/curve';
import { fill } from '../shared/fill';
import { fresh } from './fresh';
import { load } from './load';
import { convertXp } from './older-games';
import { detectLang } from './settings';

const HOUR = 3600000;
let wall = 0;
let stored: GameState | undefined;
const copy = (s: GameState): GameState => JSON.parse(JSON.stringify(s));

/** A game past its tutorial, as the store would return it. */
function played(change: Partial<GameState> = {}): GameState {
  const s = fresh();
  s.tut = { step: 3, done: true };
  s.robot.found = s.robot.awake = true;
  Object.assign(s, { day: 3, gt: 2 * 1440 + 60, lastSeen: wall }, change);
  return copy(s);
}

/** Looks like a game until it is loaded. */
const broken = () => played({ phrase: 'broken' });
const codes: Record<string, (() => GameState) | undefined> = {
  good: () => played({ coins: 77 }),
  broken,
  named: () => {
    const s = played({ phrase: '<b>all  aboard</b>' });
    s.robot.name = '  Mio\n\n of the very long line ';
    return s;
  },
};

beforeEach(() => {
  wall = new Date(2026, 3, 10, 6).getTime();
  useSource({ now: () => wall, rnd: () => 0.5 });
  stored = undefined;
  R.night = null;
  QM.TEXTS = { en: {}, de: {} };
  QM.Save = {
    load: () => stored,
    save: (s: GameState) => {
      stored = copy(s);
      return true;
    },
    normalize(s: GameState) {
      if (s.phrase === 'broken') throw new Error('broken');
      return s;
    },
    importCode: (code: string) => codes[code]?.(),
    backup: () => 'kept',
  } as unknown as SaveApi;
});

it('begins a new game with the film, at six in the morning with its first two passengers', () => {
  load();
  expect(state).toMatchObject({ day: 1, gt: 60, coins: 10, launch17: 1, lang: 'en', tut: { step: 0, done: false } });
  expect(R.cold).toEqual({ t: 0 });
  expect(state.today?.queue).toEqual(['granny', 'student']);
  expect(R.cam.zoom).toBe(1.5);
  load(copy(state));
  expect(state.launch17).toBe(2);
});

it('fills what an older save lacks and leaves lists and values alone', () => {
  const target = { a: null, list: [1], inner: { kept: 1 } };
  fill(target, { a: 5, list: [1, 2, 3], inner: { kept: 2, added: 3 }, fresh: true });
  expect(target).toEqual({ a: null, list: [1], inner: { kept: 1, added: 3 }, fresh: true });
});

it.each([
  ['de-AT', 'de'],
  ['pt-BR', 'en'],
  ['ja', 'en'],
])('speaks for %s: %s', (language, lang) => {
  vi.stubGlobal('navigator', { language });
  expect(detectLang()).toBe(lang);
  vi.unstubAllGlobals();
});

it.each([
  [1.7, 1.5],
  [1.8, 2],
  [1.25, 1],
])('snaps a zoom of %f to %f', (zoom, snapped) => {
  const s = played();
  Object.assign(s.settings, { zoom, zoomSet101: 1 });
  load(s);
  expect(R.cam.zoom).toBe(snapped);
});

it.each([
  ['rest', ''],
  ['ride', 'kyoto'],
  ['town', 'kyoto'],
])('greets the player at the station alone: %s', (id, town) => {
  vi.useFakeTimers();
  const game = played();
  Object.assign(game, { act: { id, town, t0: game.gt, dur: 200, data: {} } });
  load(game);
  R.robot.talk = null;
  vi.advanceTimersByTime(1500);
  vi.useRealTimers();
  expect(R.robot.talk).toBe(town ? null : 'robot.hello.0');
});

describe('older saves', () => {
  it('keeps the level, and the way to the next, on the newer curve', () => {
    // Level 5 began at 244 on the older curve, level 6 at 340.
    const half = convertXp(292);
    expect(lvlOf(half)).toBe(5);
    expect(half).toBe(Math.round((396 + 560) / 2));
  });

  it('builds the station that was earned, once', () => {
    const s = played();
    Object.assign(s, { station: undefined, lastSeenVersion: undefined });
    s.repairs = { lantern: true, bench: true, roof: false };
    s.train.tier = 2;
    s.stats.trips = 11;
    load(s);
    const done = Object.entries(state.station!.b)
      .filter(([, b]) => b.st === 'done')
      .map(([id]) => id);
    expect(done.sort()).toEqual(['depot', 'garden', 'lamp_row', 'platform', 'waiting_room', 'water_tower']);
    expect(state.pending.filter((c) => c.type === 'mig06')).toHaveLength(1);
    expect(state.lastSeenVersion).toBe('0.8.0');
    load(copy(state));
    expect(state.pending.filter((c) => c.type === 'mig06')).toHaveLength(1);
  });

  it('remembers the weather moments that have other names now', () => {
    const seen = { 'big:wx': { 'wx:snow': 1, 'wx:frost': 1, _l: 'wx:snow' }, rare: { snow: 1 } };
    load(played({ dir20: { bags: {}, seen, n: { big: 1, quiet: 0 } } }));
    expect(state.dir20!.seen).toMatchObject({
      'big:wx': { 'wx:firstsnow': 1, 'wx:frost': 1, _l: 'wx:firstsnow' },
      rare: { snow: 1 },
    });
  });

  it('greets a migrated save once', () => {
    load(played({ migratedFrom: '0.2.0' }));
    load(copy(state));
    expect(state.pending.filter((c) => c.type === 'migrated')).toHaveLength(1);
  });
});

describe('time since the game was closed', () => {
  it.each([
    ['at a speed of its own', 90, 8],
    ["by the computer's clock", 'clock' as const, 12],
  ])('%s', (_, speed, hours) => {
    const s = played();
    s.settings.speed = speed;
    wall += 12 * HOUR;
    load(s);
    const passed = speed === 'clock' ? hours * 60 : (hours / 6) * 1440;
    expect(state.gt - 2 * 1440 - 60).toBeCloseTo(passed, -2);
    expect(state.lastSeen).toBeLessThanOrEqual(wall);
  });

  it("loses no day however often the game starts by the computer's clock", () => {
    const s = played();
    s.settings.speed = 'clock';
    load(s);
    for (let start = 0; start < 10; start++) {
      wall += HOUR;
      state.lastSeen = wall - HOUR;
      load(copy(state));
    }
    expect(state.gt).toBeCloseTo(2 * 1440 + 60 + 600, 3);
  });
});

it('settles a running night in the game it was played in before another is imported', () => {
  load(played({ coins: 5 }));
  const left: GameState[] = [];
  QM.Save!.backup = (game) => `copy ${left.push(copy(game!))}`;
  R.night = { done: false, day: 3 };
  expect([Game.importCode('bad'), state.today?.nightDone]).toEqual([false, false]);
  expect([Game.importCode('good'), R.night]).toEqual([true, null]);
  expect(left).toMatchObject([{ day: 3, today: { nightDone: true } }]);
  expect([state.coins, stored?.coins]).toEqual([77, 77]);
  expect(state.pending).toEqual([]);
});

it('begins another game as on a new page: only clock, camera and what the page is at go on', () => {
  const game = played();
  load(copy(game));
  const first = copy(R as never);
  // Whatever a game may leave behind, in fields that every game has and in those that some moment adds.
  const page = { t: 900, mul: 4, cam: R.cam, tr22: 5, paused: true, resetting: false, asQuiet: 1, dbg16: true };
  for (const [field, value] of Object.entries(R))
    if (typeof value === 'number') Object.assign(R, { [field]: value + 7 });
  Object.assign(R.robot, { talk: 'Of before', holding: 'cup' });
  R.cat.x += 30;
  Object.assign(R, {
    company: [{}],
    talkTill: 950,
    hornT11: 890,
    sayH: ['robot.hello'],
    xing: {},
    car14: {},
    fast16: 8,
  });
  Object.assign(R, page);
  load(copy(game));
  expect(R).toMatchObject(page);
  expect({ ...copy(R as never), ...page }).toEqual({ ...first, ...page });
  Object.assign(R, { mul: 1, paused: false, asQuiet: undefined, dbg16: false });
});

it('plays the next copy when the newest one breaks as it loads, and saves nothing of the broken one', () => {
  const copies = [broken(), played({ coins: 42 })];
  const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { normalize } = QM.Save!;
  Object.assign(QM.Save!, {
    load: () => copies[0],
    refuse: () => copies.shift(),
    normalize(game: GameState) {
      Game.save();
      return normalize(game);
    },
  });
  load();
  expect([state.coins, errors.mock.calls.length, stored]).toEqual([42, 1, undefined]);
  errors.mockRestore();
});

it('goes on with the running game when an imported one breaks as it loads or no copy could be kept', () => {
  load(played({ coins: 5 }));
  const warnings = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  expect([Game.importCode('broken'), state.coins, stored]).toEqual([false, 5, undefined]);
  QM.Save!.backup = () => undefined;
  expect([Game.importCode('good'), state.coins]).toEqual([null, 5]);
  warnings.mockRestore();
});

it('cleans the texts of an imported game like typed ones', () => {
  load(played());
  expect(Game.importCode('named')).toBe(true);
  expect([state.robot.name, state.phrase]).toEqual(['Mio of the very ', 'ball aboard/b']);
});

it('keeps the game when no backup of it could be made, and saves nothing once a reset is under way', () => {
  load(played());
  QM.Save!.backup = () => undefined;
  expect(Game.newGame()).toBe(false);
  R.resetting = true;
  stored = undefined;
  Game.save();
  expect(stored).toBeUndefined();
  R.resetting = false;
});
