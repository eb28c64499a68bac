// The night run: its days, its ride home with the yokai on the rails, and that it is the day's only night, whoever handles it.
import { afterEach, beforeEach, expect, it } from 'vitest';
import { QM } from '../../core/qm';
import { advance } from '../clock/advance';
import { hour } from '../clock/time';
import { Game } from '../index';
import { R, state } from '../records';
import { rideProg, rideStops, standsFor } from '../ride/progress';
import { planNext } from '../robot/day-plan';
import { silently } from '../shared/silently';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { runSchedule, runToday, v8Run } from './run-schedule';
import { trainOutcome } from './run-stop';
import { rhythm, rhythmGame } from './testing';

beforeEach(() => {
  play({ settled: true });
  rhythmGame();
});
// Without a rhythm game `canPlay` is false again, so none of these nights leaks into another test.
afterEach(() => {
  QM.Night = undefined;
});

/**
 * Finds the first run day from day 9 on and sets the clock to hour `h`. The tier must be set
 * first: `runToday` is false below it, and the search would never end. Clearing `today.run`
 * matters as well, because `v8Run` gives up on a day whose run is already decided.
 */
function runDay(h: number): void {
  state.train.tier = 1;
  for (state.day = 9; !runToday(); state.day++);
  Object.assign(state, {
    gt: minuteAt(state.day, h),
    act: null,
    invite: { st: 'done', d: 1 },
    journal: [],
    pending: [],
  });
  Object.assign(state.today!, { day: state.day, gardenDone: true, run: undefined, weather: 'clear' });
  state.today!.wplan!.force = 'clear';
  state.today!.wplan!.ty = false;
}

it('leaves once or twice a week, never on two days in a row, and not before its time', () => {
  state.train.tier = 1;
  for (let week = 0; week < 40; week++) {
    // The first day of each block of seven: week 0 starts on day 1, week 1 on day 8.
    state.day = week * 7 + 1;
    const { days } = runSchedule();
    expect([1, 2]).toContain(days.length);
    expect(days.every((day) => Math.floor((day - 1) / 7) === week)).toBe(true);
    if (days[1]) expect(days[1] - days[0]).toBeGreaterThan(1);
  }
  for (state.day = 1; state.day < 9; state.day++) expect(runToday()).toBe(false);
  runDay(18.4);
  expect([v8Run(18.4), state.today!.run]).toEqual([null, undefined]);
  // The array is filled from left to right, so `today.run` is read after `v8Run` has had its
  // chance to change it. Too early leaves the day open; too late marks it as missed.
  expect([v8Run(20.8), state.today!.run]).toEqual([null, 'missed']);
});

/** Lives on until the train stands before the yokai, then lets `meet` answer, and comes home. */
function rideHome(meet: () => void): void {
  runDay(18.6);
  expect(planNext()).toMatchObject({ id: 'ride', data: { night: true, from: 'station' } });
  silently(() => {
    // The outward ride and the stay in town pass first; only the ride back to the station carries
    // the yokai's stop.
    while (!(state.act?.id === 'ride' && state.act.data.to === 'station')) advance(1);
    const stops = rideStops(state.act);
    expect(stops.filter(({ kind }) => kind === 'view')).toEqual([]);
    // Other stops closer than 0.12 of the way must have been dropped, which leaves the yokai alone
    // around 0.45.
    expect(stops.filter(({ p }) => Math.abs(p - 0.45) < 0.12).map(({ kind }) => kind)).toEqual(['yokai']);
  });
  meet();
  silently(() => {
    const { day } = state;
    while (state.day === day) advance(1);
  });
}
const untilStop = () => expect(live(1200, () => R.v8r, 0.1)).toBe(true);
const told = (key: string) => state.journal.filter((entry) => entry.key === key).length;
/**
 * The dot at the end of the prefix matters: it counts the entries for an outcome, such as
 * `j.run.calm`, and passes over `j.runGo`, `j.runYokai` and `j.runBonus`.
 */
const outcomes = () => state.journal.filter(({ key }) => key.startsWith('j.run.')).length;

it.each<[string, () => void, boolean]>([
  ['unseen', () => undefined, false],
  [
    'skipped',
    () => {
      untilStop();
      Game.act('skip');
      // One sees how they make way.
      expect(standsFor(state.act!)).toBeGreaterThan(8);
    },
    false,
  ],
  [
    'waited out',
    () => {
      untilStop();
      // Longer than the 30 seconds that the train waits, so the robot has to settle it by himself.
      live(35, () => !R.v8r);
    },
    false,
  ],
  [
    'played',
    () => {
      untilStop();
      expect(Game.nightOffer()).toBe(true);
      Game.act('meet');
      expect([rhythm.options!.place, R.night?.ride]).toEqual(['train', true]);
      // Far beyond the wait of 30 seconds: a battle under way must not be settled by the robot,
      // nor may the ride go on without it.
      live(95, undefined, 0.1);
      // The train waits for the end of the battle.
      expect(rideProg(state.act!)).toMatchObject({ stop: true, kind: 'yokai' });
      rhythm.end({ rank: 'A', yokai: ['tanuki'] });
      // Rank A in a played battle repels them whatever the train's ward. The yokai of the player's
      // result replace those drawn when the train stopped.
      expect(R.v8out).toMatchObject({ outcome: 'repelled', yokai: ['tanuki'] });
      expect(Game.view().ride!.yokai).toMatchObject([{ id: 'tanuki', anim: 'flee' }]);
    },
    true,
  ],
])('%s, it is the only night of its day and pays double', (_, meet, played) => {
  rideHome(meet);
  // A played night and a robot's night have separate journal entries, and just one of the two may
  // appear. The bonus is paid either way.
  expect([told('j.nightAuto2'), told('j.night2'), told('j.runBonus')]).toEqual([played ? 0 : 1, played ? 1 : 0, 1]);
  expect([state.stats.nights, outcomes()]).toEqual([1, 1]);
  const paid = state.journal.find((entry) => entry.key === 'j.runBonus')!.x!.coins as number;
  // The coins of the trip's entry already include the bonus, so the bonus is exactly half of them.
  expect(state.journal.find((entry) => entry.key === 'j.tripRes')!.vars!.coins).toBe(2 * paid);
  expect(hour()).toBeCloseTo(5, 1);
});

it('forgets the yokai on the rails when the game is closed: the night is the station’s as always', () => {
  rideHome(() => {
    untilStop();
    // What waits on the rails is kept in `R` and not in the saved `state`, so loading a copy of
    // the state drops it. No outcome of the run is then told, but the night still counts once and
    // the bonus is still paid.
    Game.load(structuredClone(state));
    expect([R.v8r, Game.nightOffer()]).toEqual([null, false]);
  });
  expect([state.stats.nights, outcomes(), told('j.nightAuto2'), told('j.runBonus')]).toEqual([1, 0, 1, 1]);
});

// With no upgrades, the same rank A repels when played and only calms when the robot handles it.
// Higher up the ward does the work: from 0.6 on, B is enough to repel and even C ends calm.
it.each([
  [0, 'A', true, 'repelled'],
  [0, 'A', false, 'calm'],
  [0, 'C', false, 'mischief'],
  [0.3, 'A', false, 'repelled'],
  [0.65, 'B', false, 'repelled'],
  [0.65, 'C', false, 'calm'],
] as const)('behind train wards of %f a night of rank %s, played %s, ends %s', (ward, rank, manual, outcome) => {
  // The ward column only picks the upgrades; the strength itself is worked out by `trainWard` from
  // what is fitted.
  state.train.upgrades = ward > 0.5 ? ['ofuda_cab', 'suzu_bell'] : ward ? ['suzu_bell'] : [];
  expect(trainOutcome(rank, manual)).toBe(outcome);
  expect(state.v8.runs).toBe(0);
});
