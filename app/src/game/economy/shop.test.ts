// What can be had, what he saves for, and his round of the shops.
import { beforeEach, describe, expect, it } from 'vitest';
import { v20S } from '../clock/play-hours';
import { state } from '../records';
import { setAct } from '../robot/activity/begin';
import { chance, minuteAt, playedGame } from '../testing';
import { comfort } from '../train/comfort';
import { moveDecor, placeDecor } from '../train/decor';
import { canUpgrade, tierUpgrade } from '../train/depot';
import { carsDay, livSync } from '../train/liveries';
import { chooseGoal, setWish } from './goal';
import { purchase } from './purchase';
import { available, owned } from './shop';
import { shopping } from './shopping';

const open = (...towns: string[]) => {
  for (const id of towns) v20S().open[id] = 1;
};
/**
 * The locomotive is always at index 0, so the first car named here has index 1. Each car gets an
 * empty decoration list of its own, as the two lists must match in length.
 */
const cars = (...kinds: string[]) => {
  state.train.cars = ['loco', ...kinds];
  state.train.decor = state.train.cars.map(() => []);
};

// Replacing the whole stock leaves five parts and nothing else, and level 20 keeps the level from
// barring what the tests want to buy.
beforeEach(() => {
  playedGame(12, 14);
  chance(0.5);
  state.station!.cur = 'platform';
  state.res = { part: 5 };
  state.train.condition = 0.8;
  state.robot.lvl = 20;
});

describe('the cars', () => {
  beforeEach(() => {
    state.train.tier = 3;
    open('tokyo', 'osaka', 'kyoto', 'onsen', 'harbor', 'nara');
  });

  // With six cars, the locomotive included, there are only as many free places as wanted cars
  // still due, so the dining car fits and the cargo car doesn't. One car fewer leaves a place to
  // spare. The third passenger car fails for another reason: it needs two on the train already.
  it('leaves a place free for each car that he wants before all others', () => {
    cars('passenger', 'passenger', 'lounge', 'lounge', 'lounge');
    expect([available('car_cargo'), available('car_dining')]).toEqual([false, true]);
    cars('passenger', 'passenger', 'lounge', 'lounge');
    expect(available('car_cargo')).toBe(true);
    cars('passenger');
    state.train.tier = 4;
    expect(available('car_passenger3')).toBe(false);
  });

  // The passenger cars are at 1 and 2, and the later one becomes the library. One is left and one
  // is counted as refitted, which makes two, so the second passenger car still counts as owned.
  it('refits the later of two cars on a full train, and still owns what it was', () => {
    cars('passenger', 'passenger', 'lounge', 'cargo', 'dining', 'observation', 'cargo');
    state.coins = 5000;
    expect(purchase('car_library', 'nara')).toBe(true);
    expect(state.train.cars[2]).toBe('library');
    expect([owned('car_passenger2'), state.v13.refit]).toEqual([true, { passenger: 1 }]);
  });

  it('gets its cargo car however full it is', () => {
    cars('passenger', 'passenger', 'lounge', 'library', 'dining', 'observation', 'tea_car');
    state.coins = 500;
    expect(purchase('car_cargo', 'harbor')).toBe(true);
    expect(state.train.cars[2]).toBe('cargo');
  });

  // The stock began without herbs, so the single herb comes from this one call.
  it('gives him joy and herbs each day', () => {
    cars('sleeper', 'sleeper', 'garden_car');
    carsDay();
    expect(state.v13.carMood).toBeCloseTo(0.06);
    expect(state.res.herb).toBe(1);
  });
});

it.each([
  [['sakura', 'kaga_gold'], 'spring', 'sakura'],
  [['sakura', 'kaga_gold'], 'summer', 'kaga_gold'],
  [['yuki'], 'autumn', null],
  [['kaga_gold', 'matsuri', 'edo_indigo'], 'winter', 'edo_indigo'],
] as const)('of the liveries %j the train wears in %s: %s', (own, season, worn) => {
  // Copied because the table's rows are read-only, while the game's list must stay open to change.
  state.v13.liv.own = [...own];
  state.debugSeason = season;
  expect(livSync()).toBe(worn);
});

describe('his goal', () => {
  it('is the wish while it can be had', () => {
    // The lounge can't be had yet, so setWish refuses it and leaves the state alone.
    expect([setWish('car_lounge'), setWish('lamps')]).toEqual([false, true]);
    expect(chooseGoal()).toEqual({ id: 'lamps', wish: true });
    // Set directly, past the check in setWish, to show that chooseGoal itself drops a wish that
    // can't be had. The old goal is cleared too, since it is still marked as a wish and could be
    // returned as it is.
    state.wish = 'car_lounge';
    state.goal = null;
    expect([chooseGoal()?.wish, state.wish]).toEqual([false, null]);
  });

  // The tier takes 60 of the 69 coins and three of the five parts, and leaves the train in full
  // condition. The second call fails, as tier 2 is not ready.
  it('is the next tier as soon as only the money is missing, and the depot builds it', () => {
    Object.assign(state.station!.b.depot, { st: 'done' });
    Object.assign(state, { rep: 6, coins: 69 });
    v20S().act = 1.5 * 3600;
    expect(chooseGoal()?.id).toBe('tier1');
    expect([canUpgrade(1), canUpgrade(2)]).toEqual([true, false]);
    expect(tierUpgrade()).toBe(true);
    expect(state).toMatchObject({ coins: 9, goal: null, res: { part: 2 }, train: { tier: 1, condition: 1 } });
    expect(tierUpgrade()).toBe(false);
  });
});

describe('in a town', () => {
  beforeEach(() => {
    setAct('town', 60, { town: 'market' });
    // After the lunch box of his first visit.
    state.coins = 200;
    state.res.part = 3;
    // A ward under way wants no materials for the next one.
    state.v8.cur = 'shimenawa';
  });

  // The lamps cost 50 of the 200 coins. Buying them clears the wish and ends the round before any
  // treat.
  it('buys what he saves for, and no treat beside it', () => {
    setWish('lamps');
    shopping('market');
    expect([state.coins, state.act!.data.buys, state.wish]).toEqual([150, ['lamps'], null]);
  });

  // The vase is not sold in this market, so the round goes on past the goal to the treat. At 12.4
  // hours it is still too early, at 12.5 it is time. Kanazawa must be open, or the wish for the
  // vase would be refused.
  it('treats himself only in the afternoon', () => {
    open('kanazawa');
    setWish('d_kutani_vase');
    state.gt = minuteAt(12, 12.4);
    shopping('market');
    expect(state.stats.bought).toBe(0);
    state.gt = minuteAt(12, 12.5);
    shopping('market');
    expect(state.stats.bought).toBe(1);
    expect(200 - state.coins).toBeLessThanOrEqual(30);
  });

  // The repair lifts the condition from 0.4 to 0.75. Since that comes first, the train no longer
  // counts as worn when parts are bought, and he wants one instead of two. Both together cost 37
  // coins, and the 21 left are too few for the lamps.
  it('has a worn train mended and buys the parts that are missing', () => {
    state.gt = minuteAt(12, 10);
    state.train.condition = 0.4;
    state.res.part = 0;
    setWish('lamps');
    state.coins = 58;
    shopping('market');
    expect(state.train.condition).toBeCloseTo(0.75);
    expect([state.coins, state.res.part]).toEqual([21, 1]);
  });
});

describe('decorations', () => {
  it('find their places by taste, and wait for one in the store', () => {
    expect(comfort()).toBeCloseTo(0.2 * 0.85 + 0.2 * 0.8);
    cars('passenger', 'lounge');
    expect(placeDecor('bonsai')).toEqual({ car: 2, slot: 5 });
    cars('passenger');
    // Six plants fill the only car, so the lantern has to wait in the store until the lounge is
    // bought.
    const ids = ['plant', 'plant', 'plant', 'plant', 'plant', 'plant', 'lantern'];
    ids.forEach(placeDecor);
    expect(state.train.store).toEqual(['lantern']);
    open('onsen');
    state.coins = 500;
    purchase('car_lounge', 'onsen');
    expect([state.train.store, state.train.decor[2].length]).toEqual([[], 1]);
  });

  it('change places where the player puts them', () => {
    cars('passenger', 'lounge');
    state.train.decor[1] = [
      { id: 'plant', slot: 0 },
      { id: 'noren', slot: 1 },
    ];
    // The arguments are car and slot, then the new car and slot. The target is taken, so the two
    // trade slots while their order in the list stays.
    expect(moveDecor(1, 0, 1, 1)).toBe(true);
    expect(state.train.decor[1].map(({ slot }) => slot)).toEqual([1, 0]);
    // After the trade slot 0 holds the noren, which moves to the second car. The locomotive takes
    // no decorations, and slot 4 is empty, so the other two moves are refused.
    expect([moveDecor(1, 0, 2, 3), moveDecor(1, 1, 0, 1), moveDecor(1, 4, 1, 2)]).toEqual([true, false, false]);
    expect(state.train.decor[2]).toEqual([{ id: 'noren', slot: 3 }]);
  });
});
