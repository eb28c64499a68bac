// The station's buildings from choice to income.
import { beforeEach, describe, expect, it } from 'vitest';
import { v20S } from '../clock/play-hours';
import { costText, resText } from '../economy/costs';
import { state } from '../records';
import { setAct } from '../robot/activity/begin';
import { stDay } from '../station/station-day';
import { chance, minuteAt, playedGame } from '../testing';
import { freeHomes, stB, stLevel, stUnlocked } from './buildings';
import { stAllowed, stNext, stPick } from './choice';
import { stTick, stTryStart } from './construction';
import { stFinish } from './growth';

/**
 * Plays the building rules against the shared game state: a test sets coins, wishes or finished
 * buildings directly, calls the choosing, starting, ticking or daily step, and reads the state
 * back. Each test begins from a newly played game with ample materials and no activity, so a test
 * that depends on scarcity or on work at the site sets that itself. Expected numbers follow from
 * the building data and the pace rules, and change with them.
 */
const station = () => state.station!;
/**
 * Writes only the record. Nothing that stFinish does happens here, such as raising the level or
 * handing over the site.
 */
const finish = (...ids: string[]) => {
  for (const id of ids) Object.assign(stB(id), { st: 'done', p: 1, w: 0 });
};
/**
 * Moves the clock within the current day; `state.day` stays as it is.
 */
const at = (hour: number) => {
  state.gt = minuteAt(state.day, hour);
};

beforeEach(() => {
  playedGame();
  state.res = { wood: 50, stone: 50, part: 50, herb: 50 };
  state.act = null;
  chance(0.5);
});

describe('what comes next', () => {
  it('begins with the platform or the garden, and follows a wish that can be had', () => {
    expect([stUnlocked('platform'), stUnlocked('garden'), stUnlocked('depot')]).toEqual([true, true, false]);
    expect(['platform', 'garden']).toContain(stPick());
    station().wish = 'garden';
    expect(stNext()).toBe('garden');
    station().wish = 'depot';
    // A locked wish is passed over but kept, because its record is still a ruin. Once the depot
    // stands, the next call of stNext drops the wish.
    expect(stNext()).not.toBe('depot');
    expect(station().wish).toBe('depot');
    finish('platform', 'depot');
    stNext();
    expect(station().wish).toBeNull();
  });

  it('saves for a train tier first', () => {
    finish('depot');
    Object.assign(state, { goal: { id: 'tier1', wish: false }, rep: 6 });
    state.robot.lvl = 2;
    expect(stAllowed('shrine')).toBe(true);
    // Only the played time changes between the two checks. From here the tier comes first, and the
    // shrine costs more than the share left for buildings, while the roof fits into it.
    v20S().act = 1.5 * 3600;
    expect([stAllowed('shrine'), stAllowed('roof')]).toEqual([false, true]);
  });

  it('leaves the coins of a grown train’s special car alone, at a site under way, too', () => {
    Object.assign(station(), { cur: 'garden', b: { garden: { st: 'build', p: 0, c: 100, due: 100 } } });
    state.goal = { id: 'car_observation', wish: false };
    const left = [3, 4].map((tier) => {
      state.train.tier = tier;
      state.coins = 440;
      // The first round pays the debt off, so it is owed anew for the second. Tier 3 pays all 100;
      // at tier 4 only 10 of the 440 coins are free, as 430 are held back.
      stB('garden').due = 100;
      stTick(1);
      return state.coins;
    });
    expect(left).toEqual([340, 430]);
  });
});

describe('a building site', () => {
  it('is paid, built at half pace by night, and finished', () => {
    state.coins = 100;
    station().wish = 'garden';
    expect(stTryStart()).toBe(true);
    expect([state.coins, state.res.wood, station().cur, station().wish]).toEqual([90, 49, 'garden', null]);
    at(21.4);
    stTick(1);
    const byDay = stB('garden').p;
    // One minute by day is 1/168 of the garden. The minute at 21.5 adds half as much, and the one
    // at noon with him building adds 1.6 times as much, hence 1.5 and then 3.1.
    expect(byDay).toBeCloseTo(1 / (0.7 * 240));
    at(21.5);
    stTick(1);
    expect(stB('garden').p / byDay).toBeCloseTo(1.5);
    at(12);
    setAct('build', 60);
    stTick(1);
    expect(stB('garden').p / byDay).toBeCloseTo(3.1);
    // More minutes than are needed: once the site is finished `cur` is empty, and further ticks
    // leave the garden alone.
    for (let i = 0; i < 170; i++) stTick(1);
    expect(stB('garden')).toMatchObject({ st: 'done', p: 1, day: 3 });
    expect(station().cur).toBeNull();
  });

  it('begun on part of its price, waits at the paid share', () => {
    finish('platform', 'depot');
    v20S().act = 7 * 3600;
    state.coins = 100;
    station().wish = 'water_tower';
    // The first call only starts the waiting time. After 45 minutes he may begin on credit, and
    // since the tower is his wish, no cheaper building goes between.
    expect(stTryStart()).toBe(false);
    state.gt += 45;
    expect(stTryStart()).toBe(true);
    const site = stB('water_tower');
    // Of 100 coins 50 are kept back, so 50 of the 90 are paid and 40 stay owed.
    expect([state.coins, site.due, site.c]).toEqual([50, 40, 90]);
    for (let i = 0; i < 600; i++) stTick(1);
    // Work stops at 1 - 40/90, however many minutes pass, because the 50 coins left are all kept
    // back. With 200 coins the next tick pays the 40 and work goes on.
    expect(site.p).toBeCloseTo(50 / 90);
    state.coins = 200;
    stTick(1);
    expect([state.coins, site.due]).toEqual([160, 0]);
    expect(site.p).toBeGreaterThan(50 / 90);
  });

  it('buys what is missing when he can pay it all, down to the last coin', () => {
    state.res = { wood: 1 };
    state.coins = 10;
    station().wish = 'platform';
    // Succeeds on the first call, without the wait that credit needs: 6 of the 10 coins cover
    // everything and nothing is owed.
    expect(stTryStart()).toBe(true);
    expect([state.coins, state.res.wood, stB('platform').due]).toEqual([4, 0, 0]);
  });

  it('raises the station’s level once and hands the site over to the second one', () => {
    finish('platform');
    Object.assign(station(), { cur: 'garden', cur2: 'depot', lvl: 0 });
    stFinish('garden');
    // Platform and garden make two finished buildings, enough for level 1. The bench follows from
    // the platform.
    expect([station().cur, station().cur2, station().lvl, stLevel()]).toEqual(['depot', null, 1, 1]);
    expect(state.journal.filter((j) => j.key === 'j.stLevel')).toHaveLength(1);
    expect(state.repairs.bench).toBe(true);
  });
});

it('brings in coins and goods by the day, and keeps the fractions', () => {
  finish('garden', 'tea_house');
  Object.assign(station(), { watered: 3, residents: [{ id: 'granny', job: 'tea', since: 1 }] });
  state.res = {};
  state.coins = 0;
  stDay();
  expect([state.coins, state.res.herb, station().inc]).toEqual([21, 2, 21]);
  // The first day yields 2.5 herbs: 2 go into stock and the half waits in `acc`, where it helps
  // the second day to add 3.
  expect(station().acc.herb).toBeCloseTo(0.5);
  stDay();
  expect(state.res.herb).toBe(5);
  expect(station().props).toMatchObject({ bird_feeder: 'empty', cat: 'hungry' });
  // Neither building offers a home, so the one resident makes the balance negative; it isn't held
  // at zero.
  expect(freeHomes()).toBe(-1);
});

it('writes amounts with their icons', () => {
  // A price shows a zero amount, while a list of goods leaves it out.
  expect([costText({ wood: 4, herb: 0 }), resText({ herb: 0, wood: 2 }), costText({})]).toEqual(['🪵4 🌿0', '🪵2', '']);
});
