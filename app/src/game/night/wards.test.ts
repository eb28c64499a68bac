// Wards, their barrier, and what it makes of a night.
import { beforeEach, describe, expect, it } from 'vitest';
import { V8 } from '../../data/wards';
import { advance } from '../clock/advance';
import { spendable } from '../economy/purse';
import { R, state } from '../records';
import { chance, minuteAt, playedGame } from '../testing';
import { barrier, wardLevel } from './barrier';
import { stationOutcome } from './outcome';
import { spiritDay, spiritMaybe } from './spirits';
import { stationNightFx } from './station-night';
import { v8Plan } from './ward-work';
import { wardFinish, wardNext, wardOpen, wardTick, wardTryStart } from './wards';

// Five nights played puts the tests past the first two nights, which stay calm whatever the draw;
// a test that wants those sets the count back itself.
beforeEach(() => {
  playedGame(30, 12);
  Object.assign(R, { night: null, v8f: null, catching: false });
  state.stats.nights = 5;
  for (const b of Object.values(state.station!.b)) b.st = 'ruin';
});
/**
 * Writes finished records straight into the state, bypassing wardFinish, so no journal entry,
 * experience or start of the next ward gets in the way.
 */
const done = (...ids: string[]) => {
  for (const id of ids) state.v8.w[id] = { st: 'done', p: 1, day: 1 };
};

it('rise in their order, as those they need and their days allow', () => {
  expect([barrier(), wardLevel(), wardNext()]).toEqual([0, 0, 'shimenawa']);
  state.day = 9;
  // On day 9 komainu_b lacks only komainu_a: once that is done, it opens on the same day.
  expect([wardOpen('komainu_b'), wardOpen('bell_tower')]).toEqual([false, false]);
  done('komainu_a');
  expect(wardOpen('komainu_b')).toBe(true);
  state.day = 24;
  done('torii_small');
  expect(wardOpen('shrine_big')).toBe(false);
  // With every ward done wardNext gives null, because wardOpen refuses whatever has already been
  // begun.
  done(...V8.WARD_ORDER);
  expect([barrier(), wardLevel(), wardNext()]).toEqual([1, 5, null]);
});

// Neighbouring rows stand on either side of one limit. At full boldness day 5 is too early and day
// 6 is not, and 44 coins fail where 45 do. A bravery of -50 counts as boldness 0, so there is no
// extra wait and 25 coins are enough.
it.each([
  [100, 5, 45, false],
  [100, 6, 44, false],
  [100, 6, 45, true],
  [-50, 2, 24, false],
  [-50, 2, 25, true],
])('a robot of bravery %i begins the first on day %i with %i coins: %s', (brave, day, coins, begins) => {
  Object.assign(state, { day, coins });
  state.robot.brave = brave;
  state.station!.cur = 'platform';
  Object.assign(state.res, { herb: 3, wood: 1 });
  // What he always keeps for himself is not for wards.
  const kept = brave > 0 ? coins - spendable() : 0;
  // Adding the withheld sum makes spendable() come to the table's figure: were 10 of 45 coins
  // withheld, 55 would leave 45 to spend. A timid robot's purse does not go through spendable(),
  // so he gets nothing extra.
  state.coins += kept;
  // Never among the yokai that the player receives.
  R.night = { done: false, day, ride: false };
  // A running night refuses even the rows that could begin, and does so before anything is paid,
  // so the second call finds the same purse and herbs.
  expect(wardTryStart()).toBe(false);
  R.night = null;
  expect(wardTryStart()).toBe(begins);
  expect(state.res.herb).toBe(begins ? 0 : 3);
});

it('grows half as fast by night, and tells what it has become', () => {
  // One ward done beforehand makes shimenawa the second, which is why the journal is expected to
  // hold lore.1: the lore counts from zero.
  done('stone_lantern');
  state.v8.cur = 'shimenawa';
  state.v8.w.shimenawa = { st: 'build', p: 0, day: 30 };
  wardTick(60);
  expect(state.v8.w.shimenawa.p).toBeCloseTo(0.5);
  // The same 60 minutes add 0.5 at noon but 0.25 at ten in the evening, hence 0.75.
  state.gt = minuteAt(30, 22);
  wardTick(60);
  expect(state.v8.w.shimenawa.p).toBeCloseTo(0.75);
  // Finishing sets p to 1 from wherever it stood. It also tries to begin the next ward, so cur is
  // null afterwards only if none could start.
  wardFinish('shimenawa');
  expect(state.v8).toMatchObject({ cur: null, w: { shimenawa: { st: 'done', p: 1, day: 30 } } });
  expect(state.journal.map(({ key }) => key)).toEqual(expect.arrayContaining(['j.wardDone', 'lore.1']));
});

describe('a night', () => {
  // With no barrier, an unplayed night of rank B turns between the draws 0.54 and 0.56, from
  // mischief to calm, while a played rank A stays calm even at 0.01.
  it.each([
    [0.35, 'A', true, 0.99, 'repelled'],
    [0.35, 'B', false, 0.01, 'mischief'],
    [0.65, 'C', true, 0.99, 'repelled'],
    [0.5, 'B', false, 0.49, 'repelled'],
    [0, 'B', false, 0.54, 'mischief'],
    [0, 'B', false, 0.56, 'calm'],
    [0, 'A', false, 0.28, 'calm'],
    [0, 'A', true, 0.01, 'calm'],
    [0, 'C', true, 0.54, 'mischief'],
  ] as const)('behind a barrier of %f, rank %s, played %s, at a draw of %f: %s', (b, rank, manual, draw, outcome) => {
    state.v8.force = b;
    state.day = 18;
    chance(draw);
    expect(stationOutcome(rank, manual, false)).toBe(outcome);
  });

  it('is calm for three days after some mischief, and the first two always', () => {
    chance(0.01);
    // It is day 30: mischief on day 28 still protects, on day 27 no longer.
    state.v8.lastMis = 28;
    expect(stationOutcome('C', false, false)).toBe('calm');
    state.v8.lastMis = 27;
    expect(stationOutcome('C', false, false)).toBe('mischief');
    // Draw and last mischief stay as they were, so the calm here comes from the count of nights
    // alone.
    state.stats.nights = 1;
    expect(stationOutcome('C', false, false)).toBe('calm');
  });

  it('of mischief leaves marks, which the robot mends once in the morning', () => {
    chance(0.99);
    stationNightFx('mischief', false);
    const { damage } = state.v8;
    expect(damage.map(({ id }) => id).sort()).toEqual(['bucket', 'crate', 'laundry']);
    expect(state.journal.find(({ key }) => key === 'j.mischiefs')?.vars).toMatchObject({ n: 2 });
    // Mending is planned from six until before thirteen, so at thirteen the marks have to wait.
    expect(v8Plan(13)).toBeNull();
    state.gt = minuteAt(30, 7);
    // Planning is not a mere question: it begins the activity and notes the day in mendDay.
    // Running the clock on then ends the mending, which clears the marks.
    expect(v8Plan(7)!.id).toBe('mend');
    advance(60);
    expect([state.v8.damage, state.journal.some(({ key }) => key === 'j.mend')]).toEqual([[], true]);
    expect(v8Plan(8)?.id).not.toBe('mend');
  });

  it('behind a whole barrier may bring a friend, or blow the lanterns out', () => {
    state.v8.force = 1;
    chance(0.2);
    // The outcome has to come first in the array: stationOutcome writes vary into the state, and
    // the second element reads it afterwards.
    expect([stationOutcome('B', false, false), state.v8.vary]).toEqual(['calm', 'visit']);
    stationNightFx('calm', false);
    expect(state.v8.spirits).toMatchObject([{ id: 'kodama', x: 28, day: 30 }]);
    expect([stationOutcome('B', false, false), state.v8.vary]).toEqual(['repelled', null]);
    state.today!.weather = 'fog';
    expect([stationOutcome('B', false, false), state.v8.vary]).toEqual(['mischief', 'lamps']);
  });
});

it('spirits stay from the garden, three at most, and bring herbs', () => {
  chance(0.1);
  // The kodama is listed once although two gardens name it, and the fourth garden adds nothing to
  // the three.
  for (const garden of [['tanuki', 'kodama_gold'], ['kodama', 'kappa'], ['karakasa'], ['kodama']])
    spiritMaybe({ yokai: [], garden, rank: 'B' });
  expect(state.v8.spirits.map(({ id, x }) => [id, x])).toEqual([
    ['kodama', 28],
    ['kappa', 140],
    ['karakasa', 64],
  ]);
  const herbs = state.res.herb ?? 0;
  // The day does not change between the two calls, and together they bring three herbs, as many as
  // there are spirits.
  spiritDay();
  spiritDay();
  expect(state.res.herb).toBe(herbs + 3);
});
