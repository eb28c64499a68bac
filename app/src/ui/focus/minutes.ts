// What a focus run earns: the minutes worked, by day, and a stamp for every work stretch that ran to its end. Ten stamps fill a pass,
// and a full pass brings something from the robot.
import { CONFIG } from '../../core/config';
import { QM } from '../../core/qm';
import type { FocusRun } from '../../core/records/focus';
import { t } from '../kit/game';
import { dateKey, MINUTE, timerNow } from './clock';
import { focusState } from './record';
import { say } from './signals';

const DAYS_KEPT = 21;
const GIFT_TOAST_MS = 1800;

/** Counts the work time since it was last counted. Not stored by itself: it reaches the save with whatever is saved next. */
export function credit(run: FocusRun): void {
  const until = Math.min(timerNow(), run.end);
  // A clock that was set back leaves the stretch as long as it was.
  if (until < run.last) run.end -= run.last - until;
  const minutes = (until - run.last) / MINUTE;
  run.last = until;
  if (run.seg !== 'work' || minutes <= 0) return;
  run.done += minutes;
  const { stats } = focusState();
  const today = dateKey();
  stats.total += minutes;
  stats.days[today] = (stats.days[today] || 0) + minutes;
  const dates = Object.keys(stats.days).sort();
  for (const oldest of dates.slice(0, -DAYS_KEPT)) delete stats.days[oldest];
}

/** Thousands of small spans may add up to a hair less than the 25 minutes that they are. */
const whole = (minutes: number) => Math.floor(minutes + 1e-6);

export function sums(): { today: number; week: number; total: number; sessions: number } {
  const { total, sessions, days } = focusState().stats;
  const minutes = (daysAgo: number) => days[dateKey(daysAgo)] || 0;
  const week = [0, 1, 2, 3, 4, 5, 6].reduce((sum, daysAgo) => sum + minutes(daysAgo), 0);
  return { today: whole(minutes(0)), week: whole(week), total: whole(total), sessions };
}

function passFilled(): void {
  const record = focusState();
  record.stamps = 0;
  record.cards++;
  try {
    const gift = QM.Game?.focus22?.gift();
    if (!gift) return;
    record.gift = { key: gift.key, icon: gift.icon };
    setTimeout(() => say('fc.t.gift', gift.icon || '🎁', { item: () => t(gift.key) }), GIFT_TOAST_MS);
  } catch (error) {
    console.warn('[focus] gift', error);
  }
}

export function stamp(): void {
  const record = focusState();
  record.stats.segs++;
  record.stamps++;
  if (record.stamps >= CONFIG.FOCUS.stamps) passFilled();
}
