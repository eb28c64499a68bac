// The hours of play: real time spent with the game, scaled to its usual pace, and a little for time away. They open the
// places of the map one after another (trips/open-places.ts), and gate train tiers, buildings and more.
import { CONFIG } from '../../core/config';
import type { PlayHoursState } from '../../core/records/state';
import { R, state } from '../records';
import { live } from '../shared/calls';
import { fastDay, guestFast, nowMs } from './time';

const { TIME, V20 } = CONFIG;

/** The season of the year that a month of the computer's calendar belongs to: 0 spring to 3 winter. */
const quarter = (month: number) => Math.floor(((month + 9) % 12) / 3);

/** The saved hours of play, made when they are first asked for. */
export function v20S(): PlayHoursState {
  state.v20 ??= {
    act: 0,
    open: {},
    last: null,
    trip: -1,
    mig: 0,
    y0: quarter(new Date(nowMs()).getMonth() + 1),
    d0: Math.max(1, state.day),
  };
  return state.v20;
}

/** The hours of play so far. */
export const v20H = () => v20S().act / 3600;

/** Keeps the schedule in step with the game day, which counts as six hours at any speed. */
function scale(): number {
  const { speed } = state.settings;
  if (speed === 'clock') return 0.25;
  if (fastDay() || guestFast()) return 1;
  return TIME.speedDefault / (speed || TIME.speedDefault);
}

/** A frame of watched play. */
export function v20Tick(dt: number): void {
  if (state.tut.done && live()) v20S().act += dt * scale();
}

/** Game minutes that passed unseen. A simulated life counts in full. */
export function v20Add(step: number): void {
  v20S().act += (step * TIME.speedDefault * (R.sim20 ? 1 : V20.offK)) / 6;
}

/** Whether a building's hour of play is still to come. */
export const stEarly20 = (building: { h20?: number }) => building.h20 !== undefined && v20H() < building.h20;
