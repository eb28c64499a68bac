// Nights at the station: each belongs to the day it began on and is settled exactly once, whoever meets the yokai.
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { NightResult } from '../../night/api';
import { advance } from '../clock/advance';
import { catchUp } from '../clock/away';
import { hour } from '../clock/time';
import { Game } from '../index';
import { R, state } from '../records';
import { silently } from '../shared/silently';
import { minuteAt } from '../testing';
import { live, play } from '../testing-live';
import { barrier } from './barrier';
import { endNight } from './end';
import { meetTrain } from './station';
import { rhythm, rhythmGame } from './testing';

type Row = { v8: { oc: string[]; wards: number; mis: boolean; mend: boolean } };
const tools = () => Game.debug as { sim(days: number): Row[] };
/**
 * The settling of a night writes a rank into its entry, null if there is none. Comparing with
 * undefined keeps those and drops 'night' entries that carry no rank at all.
 */
const nights = () => state.journal.filter((entry) => entry.type === 'night' && entry.x?.rank !== undefined);

/** Just before the yokai come, on a day without other plans. */
function evening(day: number, h = 21.49): void {
  // Hours run on past midnight: 28.9 on day 5 is 4:54 in the morning, still before that day ends
  // at five.
  Object.assign(state, {
    day,
    gt: minuteAt(day, h),
    act: null,
    invite: { st: 'done', d: 1 },
    journal: [],
    pending: [],
  });
  Object.assign(state.today!, { nightDone: false, gardenDone: true, run: 'missed' });
}
/**
 * Runs until the train stands and the yokai wait, and gives up after 70 seconds.
 */
const waiting = () => live(70, () => R.nightWait > 0 && R.train?.state === 'stop');

beforeEach(() => {
  play({ settled: true });
  rhythmGame();
});
afterEach(() => {
  // QM and R outlive a single test, so the rhythm game and a forced outcome must not reach the
  // next one.
  QM.Night = undefined;
  R.v8f = null;
});

it('thirty unwatched days settle thirty nights; wards rise, and mischief is mended in the morning', () => {
  // stationOutcome returns a forced outcome before it looks at the barrier or draws by chance, so
  // there is sure to be mischief to mend.
  R.v8f = { outcome: 'mischief' };
  const rows = tools().sim(30);
  expect(rows.map(({ v8 }) => v8.oc.length)).toEqual(new Array(30).fill(1));
  expect(state.stats.nights).toBe(30);
  expect(rows[29].v8.wards).toBeGreaterThan(4);
  // Mending shows in the row of the following day: mischief in row 28 is looked up in row 29. The
  // last row has no successor and is left out.
  const pranks = rows.slice(0, 29).flatMap(({ v8 }, i) => (v8.mis ? [rows[i + 1].v8.mend] : []));
  // Without this the next check would pass on an empty list.
  expect(pranks.length).toBeGreaterThan(0);
  expect(pranks.every(Boolean)).toBe(true);
});

it('waits for the player, then the robot takes the night as it was shown', () => {
  evening(5);
  expect(waiting()).toBe(true);
  expect([Game.nightOffer(), Game.paradeOn(), Game.nightWaitS()]).toEqual([true, true, expect.any(Number)]);
  // Kept now because settling the night sets R.nightAuto to null.
  const { res } = R.nightAuto!;
  live(20);
  // A precision of -1 allows him to be up to 5 away from the spot.
  expect(R.robot.x).toBeCloseTo(CONFIG.LAYOUT.nightX, -1);
  live(70, () => state.today!.nightDone);
  const [night, ...others] = nights();
  expect(others).toEqual([]);
  expect(night.x).toMatchObject({ rank: res.rank, auto: true, station: res.outcome, place: 'station' });
  live(3);
  expect(R.robot.x).toBeCloseTo(CONFIG.LAYOUT.nightX, -1);
  expect(live(60, () => !R.train && state.act!.id !== 'night')).toBe(true);
  expect(state.stats.nights).toBe(1);
});

it('the first night is a gentle lesson, the seventh brings the tengu and the fourteenth the oni', () => {
  // The count is of nights already settled, so 0, 6 and 13 make tonight the first, the seventh and
  // the fourteenth.
  const asked = [0, 6, 13].map((count) => {
    evening(10);
    R.train = R.nightAuto = null;
    state.stats.nights = count;
    // Hard is chosen each time, so that 'easy' on the first night can only come from the lesson.
    state.settings.diff = 'hard';
    waiting();
    const shown = R.nightAuto!.res.yokai[0];
    meetTrain();
    const { difficulty, tutorial, nightType, kinds, boss, lead, pool } = rhythm.options!;
    expect(pool).not.toContain('nurikabe');
    expect(lead).toBe(shown);
    // Ends the night so that the next round of the loop doesn't start with one still running.
    rhythm.end({ rank: 'B' });
    return [difficulty, tutorial, nightType, kinds!.hold, boss];
  });
  expect(asked).toEqual([
    ['easy', true, 'calm', false, false],
    ['hard', false, 'normal', true, 'tengu'],
    ['hard', false, 'normal', true, 'oni'],
  ]);
});

describe('a played night', () => {
  const played = (result: Partial<NightResult>) => {
    evening(5);
    waiting();
    // Three nights behind him keep the lesson and the bosses out, and the phrase card too, which
    // is only added after the very first night.
    state.stats.nights = 3;
    state.repairs.lantern = false;
    meetTrain();
    rhythm.end(result);
    return state.pending.find((card) => card.type === 'night')!;
  };

  // Each row has the rank, what the rhythm game reports, the expected pay and the multiplier shown
  // on the card.
  it.each([
    ['S', { yokai: ['kodama', 'tanuki'], garden: ['kodama'], gifts: ['herb'] }, { part: 4, herb: 6 }, 2],
    ['B', { yokai: ['kodama'], garden: ['kodama'], gifts: ['herb'] }, { part: 2, herb: 5 }, 1.7],
    ['A', { boss: true, gold: 1 }, { part: 4, coin: 37, stone: 2 }, 1.8],
    ['C', { yokai: ['kappa'], noisy: 3 }, { part: 2 }, 1.5],
  ] as const)('of rank %s pays for what was caught', (rank, result, gain, mult) => {
    // A copy is needed, since pay() writes into state.res itself.
    const before = { ...state.res };
    const card = played({ rank, ...(result as Partial<NightResult>) });
    expect(card).toMatchObject({ gain, mult, place: 'station', text: 'night.done' });
    expect(state.res.part - before.part).toBe(gain.part);
    // Both try to settle the night again. With R.night gone, close() refuses a played end
    // outright, and the robot's end because nightDone is set.
    rhythm.options!.onEnd!({ rank, yokai: [] } as unknown as NightResult);
    endNight(null, true);
    expect(nights()).toHaveLength(1);
  });

  it('that is broken off is the robot’s, without a card', () => {
    // Only a played night puts a card into pending, so the search finds none.
    expect(played({ aborted: true })).toBeUndefined();
    expect(nights()[0].x).toMatchObject({ auto: true });
  });

  it('offers help after two bad ones in a row, once', () => {
    for (let i = 0; i < 4; i++) {
      played({ rank: 'C' });
      // The second C brings the streak to 2 and the offer. evening() empties pending each time, so
      // later rounds would show a new offer, but the assistOffered flag prevents it.
      expect(state.pending.filter((card) => card.type === 'assist')).toHaveLength(i === 1 ? 1 : 0);
    }
  });
});

describe('at five in the morning', () => {
  const late = () => {
    evening(5, 28.9);
    waiting();
    expect(hour()).toBeGreaterThan(28);
  };
  const toMorning = () => live(200, () => state.day === 6, 0.1);

  it('the robot settles a night that waits', () => {
    late();
    state.gt = minuteAt(6, 5) - 0.01;
    toMorning();
    // The entry belongs to day 5, while the new day's nightDone is still false: its own night is
    // yet to come.
    expect([nights().length, nights()[0].d, state.today!.nightDone]).toEqual([1, 5, false]);
  });

  it('and one that is paused', () => {
    late();
    meetTrain();
    // nightDawn breaks off a running night only if it is paused or the game is catching up;
    // otherwise it lets it play on.
    rhythm.paused = true;
    state.gt = minuteAt(6, 5) - 0.01;
    toMorning();
    expect([nights().length, rhythm.playing, R.night]).toEqual([1, 0, null]);
  });

  it('a playing one goes on, ends its activity, and leaves the new day its own night', () => {
    late();
    meetTrain();
    state.gt = minuteAt(6, 5) - 0.01;
    toMorning();
    live(20);
    expect([R.night?.day, state.act!.id]).toEqual([5, 'night']);
    rhythm.end({ rank: 'A' });
    // The player reads how it ended before what the new day brings.
    expect(state.pending).toMatchObject([{ type: 'night', day: 5 }, { type: 'newday' }, { type: 'phrase' }]);
    // close() marks today only if the night began today. This one began on day 5 and it is now day
    // 6, so the flag stays false.
    expect(state.today!.nightDone).toBe(false);
    expect(live(200, () => state.act!.id !== 'night', 0.1)).toBe(true);
    // Passing the whole of day 6 lets the robot settle that evening's night, which makes two.
    silently(() => advance(minuteAt(7, 5) - state.gt));
    expect(state.stats.nights).toBe(2);
  });

  it('a playing one that the computer’s sleep breaks off counts once, and the evening has its own', () => {
    late();
    meetTrain();
    state.gt = minuteAt(6, 5) - 0.01;
    toMorning();
    // This time nightDawn doesn't spare the playing night, as it does in the test above, because
    // the game is catching up.
    catchUp(60000);
    expect([state.stats.nights, R.night, state.today!.nightDone]).toEqual([1, null, false]);
  });
});

it('an absence settles a waiting night first, and the robot goes on with his', () => {
  evening(5);
  waiting();
  catchUp(30 * 60000);
  expect([nights().length, R.nightWait, state.act!.id]).toEqual([1, 0, 'vigil']);
});

it('stops the song when the rhythm game fails in the middle of it', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  evening(5);
  waiting();
  meetTrain();
  rhythm.fails = true;
  live(0.1);
  // The log has one error though several frames may run: the first failure ends the night, and
  // without R.night rhythmUpdate returns at once.
  expect([rhythm.playing, R.night, nights().length, errors.mock.calls.length]).toEqual([0, null, 1, 1]);
  errors.mockRestore();
  expect(barrier()).toBeGreaterThanOrEqual(0);
});
