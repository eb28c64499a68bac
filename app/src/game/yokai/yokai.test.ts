// Tame yokai: who comes along, how they grow close, what they bring, and that they survive a reload.
import { beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { advance } from '../clock/advance';
import type { NightResult } from '../night/types';
import { R, state } from '../records';
import { load } from '../saved-game/load';
import { chance, playedGame } from '../testing';
import { yk16Catch } from './catching';
import { yk16Day } from './days';
import { yk16Fx, ykHome, ykLamp } from './friends';
import { yk16Bye, yk16Free, yk16Rename } from './home';
import { yk16Ach, yk16Info } from './info';
import { yk16S } from './record';

// Follows tame yokai from the night they come along, through the lantern, to their life at the
// station and their leaving. The setup gives a game with some nights played, no forced kind and a
// fixed draw, so that results do not depend on luck. Tests set `R.yk16f` to choose who comes, and
// `chance` to choose the draw.
beforeEach(() => {
  playedGame(10, 12);
  Object.assign(R, { night: null, catching: false, yk16f: null, yk16now: false });
  state.stats.nights = 8;
  QM.lang = 'en';
  chance(0.5);
});

const night = (run: Record<string, number>, rank: NightResult['rank'] = 'S', gold: string[] = []): NightResult => ({
  yokai: Object.keys(run),
  rank,
  difficulty: 'normal',
  catch16: { run, gold },
});
/**
 * Letting it out with `auto` skips the wait for tameness. The forced kind is cleared again so that
 * it does not decide later nights.
 */
const settle = (id: string) => {
  R.yk16f = id;
  const friend = yk16Catch(night({}), false)!;
  R.yk16f = null;
  yk16Free(friend.key, true);
  return friend;
};

// Each row gives the night, the draw, and the kind and reason expected, or null. Draws of 0.54 and
// 0.56 lie on either side of the chance for a run of six.
it.each([
  ['five in a row are not enough', night({ kappa: 5 }), 0.01, null],
  ['six are', night({ kappa: 6, tanuki: 6 }), 0.54, ['kappa', 'run']],
  ['by chance', night({ kappa: 6 }), 0.56, null],
  ['a boss never', night({ oni: 30 }), 0.01, null],
  ['gold goes first', night({ kappa: 9 }, 'S', ['tengu', 'chochin']), 0.87, ['chochin', 'gold']],
  ['a bad night', night({ kappa: 9 }, 'C'), 0.09, null],
])('comes along after a played night: %s', (_, result, draw, came) => {
  // One has come before, so the rule that the very first comes for sure stays out of these rows.
  yk16S().n = 1;
  chance(draw);
  const friend = yk16Catch(result, false);
  expect(friend && [friend.id, friend.why]).toEqual(came);
});

it('the very first comes for sure, but not after the first night; one may ask by itself once a week', () => {
  chance(0.99);
  state.stats.nights = 0;
  expect(yk16Catch(night({ kodama: 9 }, 'B'), false)).toBeNull();
  state.stats.nights = 1;
  expect(yk16Catch(night({ kodama: 9 }, 'B'), false)).toMatchObject({ name: 'Moss', home: 'lantern', need: 1 });
  state.stats.nights = 9;
  chance(0.04);
  const own: NightResult = { yokai: ['tanuki', 'kodama'], rank: 'B', auto: true };
  // The first kodama still bears "Moss", so `ykName` passes on to a spare name.
  expect(yk16Catch(own, true)).toMatchObject({ id: 'kodama', name: 'Button', why: 'ask' });
  // An empty list rules out lack of room, so the refusal that follows comes from the weekly limit.
  state.yokaiFriends!.length = 0;
  expect(yk16Catch(own, true)).toBeNull();
});

it('grows tame in the lantern, leaves it by itself after three days, and survives a reload', () => {
  R.yk16f = 'tanuki';
  const { key } = yk16Catch(night({}), false)!;
  R.yk16f = null;
  expect(yk16Free(key)).toBe(false);
  advance(1440);
  expect(ykLamp()[0].tame).toBeCloseTo(0.5);
  load(JSON.parse(JSON.stringify(state)));
  advance(1440);
  expect(yk16Info()).toMatchObject({ lamp: [{ key, canFree: true, left: 1 }], home: [] });
  // One minute more than a day brings the total to 4321 minutes, just past the three days of 4320.
  advance(1441);
  expect(ykHome()).toMatchObject([{ key, home: 'station', tame: 1 }]);
  expect([yk16Ach('yokai_friend'), yk16Ach('yokai_all'), yk16Ach('other')]).toEqual([1, 1, null]);
});

it('brings what it is good at, and makes three things for the station', () => {
  const tanuki = settle('tanuki');
  settle('chochin');
  state.yokaiFriends!.forEach((friend) => {
    friend.bond = 1;
  });
  // At full friendship `ykK` is 1, so the skill counts whole; at a bond of 0.1 it would count 0.55
  // of that.
  expect([yk16Fx('barrier'), yk16Fx('build')]).toEqual([0.05, 0]);
  const { coins } = state;
  for (let day = 0; day < 15; day++) {
    state.day++;
    yk16Day();
  }
  expect(state.coins).toBe(coins + 60);
  const made = yk16S().decor;
  expect(made.map(({ x }) => x)).toEqual([10, 22, 34, 150, 162, 172]);
  expect(made.filter(({ by }) => by === 'tanuki').map(({ id }) => id)).toEqual(new Array(3).fill('leaf_pile'));
  // The angle brackets and the line break are dropped and the ends trimmed. A name of blanks
  // cleans to nothing, so the old one stays; an unknown key gives null.
  expect([yk16Rename(tanuki.key, ' <b>Ma\nru </b>'), yk16Rename(tanuki.key, ' '), yk16Rename('y99', 'x')]).toEqual([
    'bMaru /b',
    'bMaru /b',
    null,
  ]);
  // The second farewell finds nobody, and the three things the tanuki made remain among the six.
  expect([yk16Bye(tanuki.key), yk16Bye(tanuki.key), yk16S().decor.length]).toEqual([true, false, 6]);
});

it('lives at the station with five others at most', () => {
  // Six of one kind use up all that `ykName` tries: the kind's own name, three spare ones and two
  // further along the list.
  for (let i = 0; i < 6; i++) settle('kodama');
  R.yk16f = 'kappa';
  expect(yk16Catch(night({}), false)).toBeNull();
  expect([state.yokaiFriends!.length, state.journal[0].key]).toEqual([6, 'y16.j.full']);
  expect(new Set(state.yokaiFriends!.map(({ name }) => name)).size).toBe(6);
});
