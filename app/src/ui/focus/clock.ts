// The timer's own clock: the computer's, which developers can speed up, shift or replace. Dates are always the computer's.
import { now, steadyNow } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { FocusRun } from '../../core/records/focus';
import { focusRun } from './record';

export const MINUTE = 60_000;

let wall = steadyNow;
let shifted = 0;

export const clockSpeed = () => Math.max(1, CONFIG.FOCUS.debugScale || 1);
export const timerNow = () => wall() * clockSpeed() + shifted;

/** Another clock in place of the computer's; without one the computer's returns. */
export function useClock(other?: () => number): void {
  wall = other ?? steadyNow;
}
export function shiftClock(ms: number): void {
  shifted += ms;
}

/** The local date so many days ago, as 2024-05-09. */
export function dateKey(daysAgo = 0): string {
  const date = new Date(now());
  date.setDate(date.getDate() - daysAgo);
  const two = (n: number) => String(n).padStart(2, '0');
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** Milliseconds left of the run's stretch. */
export function timeLeft(run: FocusRun | null = focusRun()): number {
  if (!run) return 0;
  return run.paused ? run.rem : Math.max(0, run.end - timerNow());
}
