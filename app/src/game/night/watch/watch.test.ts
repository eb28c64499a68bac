// The watched night at the station, from the yokai's farewell to the new day, at every pace.
import { beforeEach, expect, it } from 'vitest';
import type { Settings } from '../../../core/records/state';
import { advance } from '../../clock/advance';
import { hour } from '../../clock/time';
import { Game } from '../../index';
import { R, state } from '../../records';
import { minuteAt } from '../../testing';
import { live, play } from '../../testing-live';
import { n20Plan } from './plan';
import { n20Build, n20Can } from './tasks';

// Plays the night watch in a running game and checks its course, its plans and its manners in bad
// weather. Each test starts from a settled game; `at` then sets the clock and a clear, free
// evening, and a test changes what it needs after that.
beforeEach(() => play({ settled: true }));

/**
 * Sets the minute and the day together so that they agree, and the weather both as today's value
 * and as the forced plan. No activity is left running.
 */
function at(day: number, h: number, speed: Settings['speed'] = 90): void {
  state.settings.speed = speed;
  state.gt = minuteAt(day, h);
  state.day = day;
  Object.assign(state.today!, { nightDone: true, gardenDone: true, weather: 'clear' });
  state.today!.wplan!.force = 'clear';
  state.invite = { st: 'done', d: 2 };
  state.act = null;
}

it.each([15, 45, 90, 180] as const)('goes from watch to dream to dawn at pace %s', (speed) => {
  at(4, 22, speed);
  const course: string[] = [];
  let dreams = 0;
  let most = 0;
  // The fastest pace is played in coarser frames; dreams adds the same step, so it still counts
  // seconds.
  const step = speed > 90 ? 0.5 : 0.25;
  live(
    3 * 3600,
    () => {
      const { act } = state;
      // A vigil is noted by its part, so evening and dawn appear as two entries around the sleep.
      const now = act?.id === 'vigil' ? `${act.data.part}` : `${act?.id}`;
      if (act && course.at(-1) !== now) course.push(now);
      const v = Game.view().n20!;
      if (v.sleep > 0) dreams += step;
      most = Math.max(most, v.andon);
      return state.day === 5 && hour() >= 6;
    },
    step,
  );
  expect(course.slice(0, 3)).toEqual(['eve', 'sleep', 'dawn']);
  // 15 = 1 + 2 + 4 + 8: the four lanterns were all lit at the same moment.
  expect(most).toBe(15);
  // He dreams for a quarter of an hour, and in a short night for less than half of it.
  expect(dreams / 60).toBeGreaterThan(speed < 45 ? 4 : 12);
  expect(dreams / 60).toBeLessThan(19.5);
  expect(R.n20!.seen).toMatchObject({ sweep: expect.any(Number), out: 1 });
  expect(state.station!.n20lit).toBe(0);
});

// Hours run on past midnight, so 25 is one o'clock. The first row's 120 minutes from 23 end at 25,
// where the second row already plans sleep; 48 minutes from 5.2 end at six.
it.each([
  ['clock', 23, 'vigil', 120],
  ['clock', 25, 'sleep', 240],
  ['clock', 5.2, 'vigil', 48],
  [15, 22, 'vigil', 228],
] as const)('plans at pace %s, at %s: %s for %i minutes', (speed, h, id, minutes) => {
  at(4, h, speed);
  const act = n20Plan(h);
  expect([act.id, Math.round(act.dur)]).toEqual([id, minutes]);
});

it('gets up again when he lay down for the whole night', () => {
  at(4, 22);
  // Eight hours of sleep from ten o'clock, which would otherwise fill the night; a single advance
  // has to replace it.
  state.act = { id: 'sleep', t0: state.gt, dur: 480, data: {} };
  advance(1);
  expect([state.act?.id, state.act?.data.part]).toEqual(['vigil', 'eve']);
});

it('keeps out of the rain, and lights no lantern in it', () => {
  at(4, 23);
  // Has to follow `at`, which makes the weather clear.
  state.today!.weather = 'storm';
  expect(['round', 'andon', 'cat', 'stars', 'sweep', 'nonsense'].filter(n20Can)).toEqual([]);
  // All three places are measured from the hut at x 150: 16, 14 and 20 to its left.
  expect(['tea', 'fix', 'note'].map((id) => [n20Build(id)[0].x, n20Build(id)[0].z])).toEqual([
    [134, 0.9],
    [136, 0.86],
    [130, 0.84],
  ]);
});
