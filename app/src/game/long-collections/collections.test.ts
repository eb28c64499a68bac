// Long collections, the season's picture, and the small things that the robot buys for himself.
import { beforeEach, describe, expect, it } from 'vitest';
import { POST } from '../../data/letters';
import { COLL } from '../../data/long-collections';
import { keys } from '../../data/lookup';
import { achProg } from '../achievements/achievements';
import { v20S } from '../clock/play-hours';
import { f22Buy, f22ShopPick } from '../economy/small-buys';
import { f22S } from '../finds/record';
import { f22View } from '../finds/view';
import { setScene } from '../player/camera';
import { R, state } from '../records';
import { rev21S } from '../revival/stages';
import { setAct } from '../robot/activity/begin';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { f22Info } from './info';
import { f22CollCheck, f22Prog } from './sets';

// Noon on day 3 with an empty queue gives the tests the same quiet start; this is why day stamps
// further down are expected to be 3.
beforeEach(() => {
  play({ settled: true });
  Object.assign(state, { day: 3, gt: minuteAt(3, 12), invite: { st: 'done', d: 1 } });
  state.today!.queue = [];
  setScene('station');
  setAct('rest', 1200);
});

// Two stamps and two letters go in, yet each set counts one: the home stamp is filtered out of the
// stamps, and a letter whose sender begins with v: does not belong to the letters. The name
// constructor is found on any plain object, so it checks that an id which is no collection gives 0
// of 1.
it('counts what belongs to each set', () => {
  expect(keys(COLL).map((id) => f22Prog(id)[1])).toEqual([22, 22, 50, 29, 4, 11]);
  state.v11.stamps = { dovurodi: { d: 1, s: {} }, kyoto: { d: 2, s: {} } };
  f22S().letters = Object.fromEntries(
    ['granny', 'v_uji'].map((id) => [id, { d: 1, d2: 1, n: 1, r: 0, read: 1 as const }]),
  );
  expect([f22Prog('stamps')[0], f22Prog('letters')[0], f22Prog('constructor')]).toEqual([1, 1, [0, 1]]);
});

// The second check must find the day already noted under coll and pass the set by, so a single
// journal entry remains. The value of done is that day, 3, and not the day of the last print, 10.
it('a full set puts its reward at the station, once, and earns its award', () => {
  Object.assign(f22S().seasons, { spring: 1, summer: 4, autumn: 7, winter: 10 });
  f22CollCheck();
  f22CollCheck();
  expect(state.journal.filter(({ key }) => key === 'j22.coll')).toHaveLength(1);
  expect(f22View()!.rewards).toEqual(['prints']);
  expect([achProg('c22_seasons'), achProg('c22_notes')]).toEqual([1, 0]);
  expect(f22Info().coll.find(({ id }) => id === 'seasons')).toMatchObject({ p: 4, n: 4, done: 3 });
});

it('the living station is photographed once in a season, in good light', () => {
  const prints = () => state.photos.filter(({ se22 }) => se22).length;
  // Forced clear weather keeps rain and fog from deciding the result, so the revival stage is what
  // differs between the two runs: 6 gives no print, 7 does.
  state.today!.wplan!.force = 'clear';
  rev21S().st = 6;
  live(30);
  expect(prints()).toBe(0);
  rev21S().st = 7;
  expect(live(60, prints)).toBe(true);
  expect(R.gz21).toMatchObject({ anim: 'photo' });
  const season = f22S().seasons;
  expect(Object.values(season)).toEqual([3]);
  // Clearing this takes away one of the things that undisturbed() waits for. The count then stays
  // at 1 because the season is already noted, not because the picture is still being shown.
  R.cap21 = null;
  live(60);
  expect(prints()).toBe(1);
});

// The first test looks at what may be picked, the second at what a purchase changes, and the third
// at where and when a purchase comes about by itself.
describe('small buys', () => {
  /** What he might buy, with so many coins and the next building at this price. */
  const candidates = (coins: number, building: number) => {
    state.coins = coins;
    // A price of 0 puts the roof in as the current building, and any other price leaves none
    // chosen.
    state.station!.cur = building ? null : 'roof';
    const ids = new Set<string | null>();
    // One call gives one id or null, and calls can differ, so 200 of them gather the possible
    // answers in a set. A result of just null means that nothing was ever picked.
    for (let i = 0; i < 200; i++) ids.add(f22ShopPick(f22S()));
    return [...ids].sort();
  };

  it('keeps to his purse, to pocket money, and to what is of use', () => {
    v20S().act = 3600;
    const v = f22S();
    expect(candidates(200, 0)).toEqual(['feed', 'furin', 'kazaguruma', 'pot', 'teru']);
    v.shop.feed = 2;
    // Owning the pot brings in the seeds and takes the pot itself out. With teru owned and feed at
    // 2, those two go as well, so five candidates become three.
    v.shop.own = { pot: 1, teru: 1 };
    expect(candidates(200, 0)).toEqual(['furin', 'kazaguruma', 'seeds']);
    expect(candidates(60, 0)).toEqual([null]);
    v.met.granny = 1;
    expect(candidates(200, 0)).toContain('postcard');
  });

  it('each does what it is for', () => {
    state.coins = 500;
    const v = f22S();
    v.met.granny = 1;
    v.t = 700;
    for (const id of ['pot', 'seeds', 'feed', 'postcard'] as const) f22Buy(id, 'market');
    // The pot is stamped with the day it was bought, 3, and the seeds bloom four days later, on 7.
    // One purchase of feed counts as 3. The four prices come to 135, which leaves 365 of the 500
    // coins.
    expect(v.shop).toMatchObject({ own: { pot: 3 }, bloom: 7, feed: 3, n: 4, spent: 135 });
    expect([state.coins, v.t, v.mq[0].s]).toEqual([365, 150, 'granny']);
    // The postcard has put an answer from granny in the queue, and its due time is measured on the
    // activity clock, not in days.
    expect(v.mq[0].due - v20S().act).toBeLessThanOrEqual(600);
    expect(POST.SHOP.pot.kind).toBe('decor');
  });

  it('he buys where there are shops, in a mood for it', () => {
    v20S().act = 3600;
    state.coins = 400;
    const v = f22S();
    v.shop.t = 1;
    live(3);
    // At the station a timer that was nearly out brings no purchase and is above 10 afterwards. At
    // the market a purchase follows within 40 seconds, and the wait after it is longer than 500.
    expect(v.shop).toMatchObject({ n: 0 });
    expect(v.shop.t).toBeGreaterThan(10);
    setAct('town', 600, { town: 'market' });
    setScene('town');
    expect(live(40, () => v.shop.n)).toBe(true);
    expect(v.shop.t).toBeGreaterThan(500);
  });
});
