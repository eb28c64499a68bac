// When the robot leaves, and where he goes.
import { beforeEach, describe, expect, it } from 'vitest';
import { v20S } from '../clock/play-hours';
import { R, state } from '../records';
import { setAct } from '../robot/activity/begin';
import { chance, minuteAt, playedGame } from '../testing';
import { chooseTown } from './choice';
import { homeByH, lastTripH, tripFits } from './hours';
import { placeOf } from './places';
import { branch21, route21 } from './routes';
import { wantTrip } from './want-trip';

const open = (...ids: string[]) => {
  for (const id of ids) v20S().open[id] = 1;
};
const seen = (...ids: string[]) => {
  for (const id of ids) state.stamps[id] = 1;
};

// The typhoon is switched off for all tests; the one that needs it switches it on again.
beforeEach(() => {
  playedGame(4, 9);
  state.today!.wplan!.ty = false;
  state.stats.trips = 5;
});

// Only the middle row is a late day: it needs tier 1 or more and a day that lateRunEvery divides.
// The other two take the largest of the three usual last hours. The hour to be home comes to 21 on
// both paths.
it.each([
  [0, 3, 18.5],
  [1, 3, 17],
  [1, 4, 18.5],
])('a train of tier %i leaves on day %i until %f', (tier, day, last) => {
  state.train.tier = tier;
  state.day = day;
  expect([lastTripH(), homeByH()]).toEqual([last, 21]);
  // tripFits() looks at the hour of coming home, not at the last departure: from 19 only two hours
  // remain until 21, too few for the market and back.
  expect([tripFits('market', 12), tripFits('market', 19)]).toEqual([true, false]);
});

it.each([
  ['before the first hour', 7.4, {}, false],
  ['with goods to sell', 7.6, { res: { wood: 20 } }, true],
  ['with nothing to do', 7.6, { res: {} }, false],
])('the first trip of the day: %s', (_, h, change, wanted) => {
  state.gt = minuteAt(4, h);
  // Object.assign replaces the whole store of goods, so an empty one really leaves him nothing to
  // sell. The train's condition is full in each row and can't decide the matter.
  Object.assign(state, change);
  Object.assign(state.train, { condition: 1 });
  chance(0.9);
  expect(wantTrip()).toBe(wanted);
});

describe('the choice', () => {
  // At 20 the loop in chooseTown() skips the places that don't fit, and its starting value, the
  // market, is what remains.
  it('is the market when nothing fits any more', () => {
    open('tokyo');
    state.gt = minuteAt(4, 20);
    expect(chooseTown()).toBe('market');
  });

  it('goes where he has not been, in the order in which the places opened', () => {
    seen('market');
    open('tokyo', 'kanazawa');
    // The second call leaves out the winner of the first, which shows who comes next.
    expect([chooseTown(), chooseTown(9, ['kanazawa'])]).toEqual(['kanazawa', 'tokyo']);
  });

  it('never takes him to the same city twice a day', () => {
    seen('market', 'tokyo');
    open('tokyo');
    state.rep = 900;
    // Eight idle days earn tokyo a bonus for variety; a visit today makes variety() return null,
    // which rules the city out whatever its score.
    state.visits.tokyo = state.day - 8;
    expect(chooseTown()).toBe('tokyo');
    state.visits.tokyo = state.day;
    expect(chooseTown()).toBe('market');
  });

  it('is not the best fare every day', () => {
    seen('market', 'harbor', 'onsen', 'tokyo', 'hiroshima');
    open('harbor', 'onsen', 'tokyo', 'hiroshima');
    // The long train makes fares high. mindNow() then weighs each coin less: with a best guess of
    // 400, 40 / 400 = 0.1, so the best fare adds 40 points. That leaves room for the penalty on
    // the last town.
    Object.assign(state.train, { tier: 4, cars: ['loco', ...Array(6).fill('passenger')] });
    state.rep = 5000;
    state.visits = { market: 1, harbor: 1, onsen: 1, tokyo: 1, hiroshima: 3 };
    state.lastTown = 'hiroshima';
    expect(chooseTown()).not.toBe('hiroshima');
  });

  it.each([
    ['is new to him', [], 'uji'],
    ['he knows', ['uji'], 'kyoto'],
  ])('of a settlement, after the last one for today, when it %s', (_, known, town) => {
    seen('market', 'kyoto', ...known);
    open('kyoto', 'uji');
    // outward() counts the day's legs to settlements here. Nine is plenty: a settlement he knows
    // loses to the city, a new one still wins.
    state.today!.vil13 = 9;
    expect(chooseTown()).toBe(town);
  });
});

describe('a branch leg', () => {
  const stay = () => setAct('town', 80, { town: 'kyoto' });
  beforeEach(() => {
    open('kyoto', 'uji', 'ohara');
    // The lengths of a branch stay in R until startRide() takes them, so they are cleared lest one
    // test see those of another.
    R.br21 = null;
  });

  it('leads from a city to its settlements, the unseen ones first', () => {
    // scoreOf() adds this number, so the minus makes uji a weaker goal for a trip of its own.
    expect(route21('uji', placeOf('uji')!)).toBe(-54);
    const a = stay();
    seen('kyoto', 'uji');
    // With uji seen, ohara is next. branch21() returns the town and leaves the lengths of the leg
    // in R.br21 for startRide().
    expect([branch21(a), R.br21]).toEqual(['ohara', { len: 28, len0: 8 }]);
  });

  it.each([
    ['late in the day', () => void Object.assign(state, { gt: minuteAt(4, 19) })],
    ['as a guest', () => void Object.assign(state.act!, { guest: true })],
    ['before a typhoon', () => void Object.assign(state.today!.wplan!, { ty: true, ty0: 14, ty1: 20 })],
  ])('is left out %s', (_, change) => {
    // The stay must begin before the change, since the guest row writes into the current activity.
    const a = stay();
    change();
    expect([branch21(a), R.br21]).toEqual([null, null]);
  });
});
