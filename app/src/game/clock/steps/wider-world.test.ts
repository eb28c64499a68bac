// The wider world: who greets the robot in a settlement, which waves open, which holidays are kept, how stories go on, and what he
// does with too many coins.
import { beforeEach, expect, it, test } from 'vitest';
import type { GameState } from '../../../core/records/state';
import { VIL } from '../../../data/settlements';
import { fest20 } from '../../holidays/calendar';
import { festCheck } from '../../holidays/celebration';
import { v13LifeW } from '../../holidays/chore';
import { Game } from '../../index';
import { radioOn, radioTown, radioUnlock } from '../../radio-waves/waves';
import { R, state } from '../../records';
import { vilQuest } from '../../settlements/quest';
import { vilScore } from '../../settlements/trips';
import { arcAt, arcS } from '../../story-arcs/arcs';
import { arcPlay, arcTry } from '../../story-arcs/episodes';
import { chance, playedGame } from '../../testing';
import { live, play } from '../../testing-live';
import { v20S } from '../play-hours';
import { v13Day } from './wider-world';

/**
 * Checks settlements, radio waves, holidays, story arcs and the coin cap against the one shared
 * game state, which beforeEach sets up anew. Where a rule can be asked directly, a test sets
 * fields of that state and calls the feature's function; the ride and the reload go through Game
 * and live() instead, so that time passes. The calls within a test often build on each other,
 * since waves, holidays and stories leave marks in the state that change the next answer.
 */
const tools = () => Game.debug;

beforeEach(() => {
  playedGame(20, 12);
  // No holiday of the real year, and none so soon after the last.
  state.v13.festDay = 19;
  chance(0.5);
});

it('on a watched ride into Uji one of its two people waits for him, greets him and walks off', () => {
  play({ settled: true });
  tools().vil('uji', false);
  tools().ride('uji', true);
  expect(live(2000, () => Game.view().town?.caller?.speaks, 0.1)).toBe(true);
  expect(R.scene).toBe('town');
  const { vil, parent, look, caller } = Game.view().town!;
  expect([vil?.id, parent, look, vil?.folk.map(({ x }) => x)]).toEqual(['uji', 'kyoto', 'tea_river', [52, 132]]);
  expect(VIL.uji.folk.map(({ id }) => id)).toContain(vil?.greet);
  // The key carries the id from vil.greet, so the one who speaks must be the person chosen to
  // greet him.
  expect(caller).toMatchObject({ key: `v13|${vil?.greet}`, anim: 'talk' });
  live(0.2);
  expect(caller!.speaks).toBe(true);
  expect(Math.abs(caller!.x - R.robot.x)).toBeLessThan(40);
  expect(live(30, () => !Game.view().town?.caller)).toBe(true);
});

// From a score of 100, Kyoto stays at 100 even after two trips to settlements. Uji falls to 85
// when seen before and one such trip was made, and is ruled out with null after two; unseen, it
// rises to 107 in spite of two.
test.each([
  ['kyoto', false, 2, 100],
  ['uji', true, 1, 85],
  ['uji', true, 2, null],
  ['uji', false, 2, 107],
])('a trip to %s, seen before: %s, after %i to settlements today', (id, seen, trips, score) => {
  if (seen) state.stamps[id] = 1;
  state.today!.vil13 = trips;
  expect(vilScore(id, 100)).toBe(score);
});

it('a quest of a settlement is of its own kinds, and asked by its own people', () => {
  const quest = { id: 'q', kind: 'festival', town: 'uji', pid: 'granny', to: 'tokyo', need: 3 };
  // In go the kind 'festival', a need of 3 and granny; out come a kind from Uji's own list, a need
  // of 1 and an f that begins with uji_.
  const shaped = vilQuest(quest as Parameters<typeof vilQuest>[0], 'uji');
  expect(VIL.uji.qk).toContain(shaped.kind);
  expect(shaped).toMatchObject({ vq: 1, need: 1, f: expect.stringMatching(/^uji_/) });
  // Looks at the keys, because a pid that is merely undefined would still be there.
  expect(Object.keys(shaped)).not.toContain('pid');
});

it('a place opens its own wave, lends it while it is far away, and every trigger counts once', () => {
  expect(radioOn()).toEqual(['morning', 'lofi', 'shinjuku']);
  radioTown('kyoto');
  // The second visit must add nothing: slice(3) leaves out the three waves that are on from the
  // start, and koto stands there once.
  radioTown('kyoto');
  expect(radioOn().slice(3)).toEqual(['koto']);
  v20S().open.ohara = 1;
  const first = radioUnlock('night');
  // Ohara is open and keeps its own; the moon waits for the antenna.
  expect(['fields', 'moon', 'koto', null]).not.toContain(first);
  expect(radioUnlock('antenna')).toBe('moon');
  // Each trigger has a name of its own, so none is refused as a repeat. Three waves from the
  // start, koto, the first one and moon make 6; five more are won here, and the other triggers
  // bring nothing.
  for (let n = 0; n < 12; n++) radioUnlock(`dbg${n}`);
  expect([radioOn().length, radioOn().includes('fields')]).toEqual([11, false]);
});

test.each<[string, Partial<GameState>, string | null]>([
  ['of the real date', { debugMonth: 7 }, null],
  ['of the game’s first summer', { day: 5 }, 'tanabata'],
  ['of its second, a game year later', { day: 13 }, 'obon'],
  ['not on the first day', { day: 1 }, null],
])('the holiday %s', (_, change, id) => {
  Object.assign(v20S(), { y0: 0, d0: 3 });
  state.v13.festR = { hanami: 'r2026' };
  // Three of the rows move the day back to 5, 13 or 1, before the 19 that beforeEach has put here.
  delete state.v13.festDay;
  Object.assign(state, change);
  expect(fest20()?.id ?? null).toBe(id);
});

it('a holiday is kept once, at home, and a reload neither repeats nor loses it', () => {
  state.debugFest = 'obon';
  state.coins = 500;
  // With this act he is in town, so the check gives null. It must leave no mark either, or the
  // call after the act is cleared could not give 'obon'.
  state.act = { id: 'town', t0: state.gt, dur: 90, town: 'market', data: {} };
  expect(festCheck()).toBeNull();
  state.act = null;
  expect([festCheck(), festCheck()]).toEqual(['obon', null]);
  // Read after the holiday has begun, so that the comparison below catches coins that the reload
  // gives or takes a second time.
  const { coins } = state;
  // The JSON round trip makes a copy that shares no objects with the running state. Clearing
  // debugFest keeps the debug choice from bringing obon back after the load.
  Game.load(JSON.parse(JSON.stringify({ ...state, lastSeen: 0, debugFest: null })) as GameState);
  live(5);
  expect(state).toMatchObject({ coins, today: { fest13: 'obon' }, v13: { festDone: 1 } });
  expect(Game.view().fest13).toMatchObject({ id: 'obon', act: 'lanterns', lit: false });
  expect(v13LifeW('fest13')).toBe(4);
});

it('a story waits its days, one episode a day, gives way to a closed town, and ends with a keepsake', () => {
  state.robot.kind = 60;
  expect(arcTry('station')).toMatchObject({ id: 'mio', ep: 0, pick: 1 });
  expect(arcTry('station')).toBeNull();
  // Day 20 becomes 21, which lifts the limit of one episode a day. The same 21 is expected under
  // got.arc at the end.
  state.day++;
  expect(arcTry('station')?.id).toBe('sota');
  arcS('aoi').ep = 2;
  expect(arcAt('aoi')).toBe('kyoto');
  v20S().open.uji = 1;
  expect(arcAt('aoi')).toBe('uji');
  arcS('aoi').ep = 4;
  expect(arcPlay('aoi', 'station')).toMatchObject({ done: true });
  expect(state.photos[0]).toMatchObject({ town: 'kyoto', star: true, arc: 'aoi' });
  expect([state.v13.gifts, state.v13.radio.got.arc]).toEqual([['aoi_photo'], 21]);
});

test.each([
  [9000, 8100, 900],
  [7500, 7500, undefined],
])('of %i coins he keeps %i', (coins, kept, joy) => {
  state.coins = coins;
  // At 7500 the little joys end before anything is written, so joy stays undefined and not 0. At
  // 9000 the 900 that leave the coins are found whole in joy.
  v13Day();
  expect([state.coins, state.v12.joy]).toEqual([kept, joy]);
});
