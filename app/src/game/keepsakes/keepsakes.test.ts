// The robot's books: stamps with their seasons, lunch boxes that he can afford, small finds, and the album that shows them.
import { beforeEach, expect, it, test } from 'vitest';
import { v11Load } from '../clock/steps/coming-back';
import { state } from '../records';
import { chance, playedGame } from '../testing';
import { v11Ach, v11Album } from './album';
import { ekibenBuy } from './lunch-boxes';
import { v11Find } from './small-finds';
import { stampGive } from './stamps';

beforeEach(() => {
  playedGame(20, 12);
  state.debugSeason = 'rainy';
  // With each draw at 0, any chance above zero comes true.
  chance(0);
});

it('a town gives its stamp first and the season’s only later; the rainy season counts as summer', () => {
  // The first stamp needs no luck, the second wins its draw, and the third is refused because this
  // season already has its day in the book.
  expect([stampGive('kyoto'), stampGive('kyoto'), stampGive('kyoto')]).toEqual(['base', 'season', null]);
  expect(state.v11.stamps.kyoto.s).toEqual({ summer: 20 });
  expect([v11Ach('stamp_book'), v11Ach('stamp_seasons'), v11Ach('unknown')]).toEqual([1, 1, 0]);
  expect(v11Album().stamps.find(({ id }) => id === 'kyoto')).toMatchObject({ icon: '⛩️', d: 20 });
});

test.each([
  ['market', 15, [0], null],
  ['market', 16, [0], 'oyaki_box'],
  ['kyoto', 99, [0], 'unagi_bento'],
  ['kyoto', 99, [0.5], 'saba_zushi'],
  ['uji', 99, [0.5], 'chasoba_box'],
])('in %s with %i coins he eats', (town, coins, draws, box) => {
  // A draw of 0 gives the lowest price, 6, and for a new box 10 coins must remain: 16 are enough,
  // 15 are not. In Kyoto a draw of 0 is below SEASONAL and brings the season's box, while 0.5 is
  // not below it and leaves the town's own.
  state.coins = coins;
  chance(...draws);
  expect(ekibenBuy(town)).toBe(box);
  expect(Object.keys(state.v11.ekiben)).toEqual(box ? [box] : []);
});

it('finds every small thing once before any comes again', () => {
  const found = Array.from({ length: 8 }, v11Find);
  expect(new Set(found).size).toBe(8);
  state.day = 30;
  // With all eight seen he picks among the old ones again, and the find keeps its first day, 20,
  // not 30.
  expect(state.v11.finds[v11Find()]).toBe(20);
});

it('an older game gets a stamp for every place that it has seen, and its days go on past the hundredth', () => {
  playedGame(104, 12, { day: 100, stamps: { market: 1, kyoto: 9 }, visits: { market: 90, nara: 100 } });
  v11Load();
  expect(Object.keys(state.v11.stamps)).toEqual(['market', 'kyoto', 'dovurodi']);
  expect(state.v11.towns, 'he is still on his way to Nara').toEqual({ market: 1, kyoto: 1 });
  // The hundredth day has already passed when the game is loaded, so the feast is dated to the
  // current day, 104.
  expect(state.v11).toMatchObject({ d100: { day: 104, st: 'fest' }, board: { day: 104 } });
});
