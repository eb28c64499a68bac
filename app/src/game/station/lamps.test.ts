// Whoever looks in after dark finds the platform lit; while somebody watches, the robot does it himself.
import { beforeEach, expect, it } from 'vitest';
import { useSource } from '../../core/chance';
import '../../data/index';
import '../connect';
import { advance } from '../clock/advance';
import { R, setState, state } from '../records';
import { fresh } from '../saved-game/fresh';
import { silently } from '../shared/silently';
import { lampsBurn, lampsWait } from './lamps';

beforeEach(() => {
  useSource({ rnd: () => 0.5 });
  setState(fresh());
  state.tut.done = true;
  // Away from the station `lampsMinute` would light them even in watched time.
  R.scene = 'station';
  state.station!.b.lamp_row = { st: 'done', p: 1 };
});

/**
 * Runs the clock forward to an hour of the current day, which starts at 5: 18 is minute 780, and
 * hours past midnight go on from 24.
 */
const until = (hour: number) => advance((hour - 5) * 60 - (state.gt % 1440));

it.each([
  { time: 'unwatched time lights them', unseen: true, row: true, burn: true },
  { time: 'but no ruins', unseen: true, row: false, burn: false },
  { time: 'watched time leaves them to him', unseen: false, row: true, burn: false },
])('$time', ({ unseen, row, burn }) => {
  if (!row) state.station!.b.lamp_row.st = 'ruin';
  if (unseen) silently(() => until(18));
  else until(18);
  expect([lampsBurn(), lampsWait()]).toEqual([burn, row && !burn]);
});

it('burn until first light, and are out the next evening; the paper lanterns always wait for him', () => {
  // 28 still belongs to the day they were lit on, while 29.5 is half an hour into the next, where
  // `litDay` must match the day before.
  for (const dark of [28, 29.5]) {
    silently(() => until(dark));
    expect([lampsBurn(), state.station!.n20lit ?? 0]).toEqual([true, 0]);
  }
  silently(() => until(6.5));
  expect(lampsBurn()).toBe(false);
  // Watched time just past 17.5: last night's `litDay` no longer counts, so they wait for him
  // again.
  until(17.6);
  expect([lampsBurn(), lampsWait()]).toEqual([false, true]);
});
