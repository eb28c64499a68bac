// The robot's level, wardrobe and achievements, and what he does with coins to spare.
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { QM } from '../../core/qm';
import type { UiMembers } from '../../ui/api';
import { achList, achProg, checkAch } from '../achievements/achievements';
import { state } from '../records';
import { addXp, lvlInfo } from '../robot/level/level';
import { gainWear, setWear, toggleScarf, wearAuto } from '../robot/wardrobe';
import { chance, playedGame } from '../testing';
import { cosyDay } from './cosy';
import { upPick, v7Spend } from './upgrades';

/**
 * Marks the first n buildings as done, in the order in which the station object lists them.
 * Object.assign changes each record in place, so its other fields stay as the played game left
 * them.
 */
const build = (n: number) => {
  for (const b of Object.values(state.station!.b).slice(0, n)) Object.assign(b, { st: 'done', p: 1, w: 0 });
};
const news = (key: string) => state.journal.filter((entry) => entry.key === key).length;

// A fresh game on day 10 with chance pinned to 0 keeps the numbers below exact; 10 is also the
// date that the achievement and the gift are expected to carry.
beforeEach(() => {
  playedGame(10);
  chance(0);
  state.station!.cur = 'platform';
});

// The first level takes exactly 60 points, which leaves progress 0, and 85.9 more fall just short
// of the third. The next 2000 cross several levels in one call, and each still gets its own
// journal line: 11 lines from level 2 to level 12. Level 20 is the top, where progress stays at 1
// however much is left over.
it('gains levels one by one, each with its skills', () => {
  addXp(60);
  expect([state.robot.lvl, lvlInfo().p]).toEqual([2, 0]);
  addXp(85.9);
  expect(state.robot.lvl).toBe(2);
  addXp(2000);
  expect([state.robot.lvl, news('j.lvl'), news('j.skill')]).toEqual([12, 11, 5]);
  addXp(9000);
  expect(lvlInfo()).toMatchObject({ lvl: 20, p: 1 });
});

// The choice is made on day 10 and still holds on day 12, even against a newly gained hat. On day
// 13 it has run out, and wearAuto picks for itself.
it('wears what the player chose for three days', () => {
  for (const id of ['straw_hat', 'fox_mask']) gainWear(id);
  expect([setWear('head', 'happi'), setWear('head', 'fox_mask')]).toEqual([false, true]);
  state.robot.kind = 100;
  state.day = 12;
  gainWear('neon_antenna');
  wearAuto();
  expect(state.robot.wear.head).toBe('fox_mask');
  state.day = 13;
  wearAuto();
  expect(state.robot.wear.head).toBe('straw_hat');
});

it('puts on and takes off a scarf only if he has one', () => {
  // Toggles first and then reads the neck, so the order of the calls in the last expectation
  // matters: the first puts the scarf on, the second takes it off.
  const worn = () => {
    toggleScarf();
    return state.robot.wear.neck;
  };
  expect(worn()).toBeNull();
  state.robot.wearOwn.push('red_scarf');
  expect([worn(), worn()]).toEqual(['red_scarf', null]);
});

it('grants an achievement once, and lets the interface tell of it', () => {
  const achToast = vi.fn(() => true);
  QM.UI = { achToast } as unknown as UiMembers;
  state.flags.fuji = 4;
  Object.assign(state.friends, { granny: 5, student: 4.9 });
  // The second call must change nothing: one toast, one journal line and 6 points of experience in
  // all.
  checkAch();
  checkAch();
  delete QM.UI;
  expect(achToast.mock.calls).toEqual([['mt_fuji']]);
  expect([state.ach, news('j.ach'), state.robot.xp]).toEqual([{ mt_fuji: 10 }, 1, 6]);
  state.seen.momiji = { nara: 3, kyoto: 4 };
  expect(achProg('momijigari')).toBe(1);
  const shown = Object.fromEntries(achList().map(({ id, p }) => [id, p]));
  expect(shown).toMatchObject({ tsukumogami: 10, omotenashi: 1, mt_fuji: 1, yokai_all: 0 });
});

describe('coins to spare', () => {
  it('go to the train while the reserve stays: less of it for a ward', () => {
    state.train.tier = 1;
    state.robot.kind = -100;
    expect(upPick()).toBe('plaque');
    // One coin less than 410 buys nothing. With one ward run behind him 234 is enough: 150 goes on
    // the upgrade and 84 stays.
    state.coins = 200 + 150 + 60 - 1;
    v7Spend();
    expect(state.train.upgrades).toEqual([]);
    state.v8.runs = 1;
    state.coins = 150 + 84;
    v7Spend();
    expect([state.train.upgrades, state.coins]).toEqual([['ofuda_cab'], 84]);
  });

  it('go to the neighbour who is least at home', () => {
    build(20);
    state.train.tier = 4;
    state.v7.deco = { key: 'g0:spring', id: 'spring' };
    state.v7.upDay = state.day;
    state.station!.residents = ['granny', 'student'].map((id) => ({ id, job: 'none', since: 1 }));
    Object.assign(state.friends, { granny: 3, student: 5 });
    // Of 180 coins 120 go on the gift. It lifts granny from 3 to 5, while the student, already at
    // 5, gets nothing.
    state.coins = 180;
    v7Spend();
    expect([state.coins, state.friends, state.v7.gifted]).toEqual([60, { granny: 5, student: 5 }, { granny: 10 }]);
  });

  it.each([
    [39, 'spring', 3000, []],
    [40, 'spring', 3000, ['koinobori']],
    [41, 'winter', 1850, []],
    [42, 'winter', 1850, ['teru_bozu']],
  ] as const)('from the fortieth day make the station cosy: day %i in %s', (day, season, coins, bought) => {
    build(18);
    Object.assign(state, { day, coins, debugSeason: season });
    // In winter he already has the kadomatsu, dated day 40. With the same 1850 coins day 41 brings
    // nothing and day 42 the next piece, so the days between purchases decide here, not the money.
    // The kadomatsu is filtered out below because it was not bought in this call.
    state.cosy = { own: season === 'winter' ? { kadomatsu: 40 } : {}, gift: day, fest: day, n: 0, spent: 0 };
    cosyDay();
    expect(Object.keys(state.cosy.own).filter((id) => id !== 'kadomatsu')).toEqual(bought);
  });
});
