// What the clock asks of the nights: each game minute, each morning, and at five o'clock, when a day ends. A night that waits or
// rests never outlives its day, and nobody waits for a player who isn't there.
import { QM } from '../../core/qm';
import { dayOf } from '../clock/time';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';
import { live } from '../shared/calls';
import { endRunningNight } from './break-off';
import { runSchedule } from './run-schedule';
import { holdBattle, rideNightEnd } from './run-stop';
import { spiritDay } from './spirits';
import { autoNight } from './station';
import { wardTick, wardTryStart } from './wards';

const nightBegun = () => state.act?.id === 'night' && !state.today?.nightDone;

function stopPassed(): boolean {
  const { act } = state;
  return act?.id !== 'ride' || !rideProg(act).stop;
}

/** The nights' minute: wards grow, and a night that nobody attends to is settled. */
export function v8Tick(step: number): void {
  wardTick(step);
  if (R.night) {
    if (R.night.ride) holdBattle();
  } else if (R.v8r) {
    if (!live() || stopPassed()) rideNightEnd(R.v8r.res, true);
  } else if (R.catching && nightBegun() && dayOf(state.act!.t0) === state.day) autoNight();
}

/** A night that is being played goes on, and leaves the new day alone. */
export function nightDawn(): void {
  if (R.night && (R.catching || QM.Night?.state?.paused)) endRunningNight();
  if (R.night) return;
  if (R.v8r) rideNightEnd(R.v8r.res, true);
  else if (nightBegun()) autoNight();
}

/** The nights' morning: kind spirits bring something, night runs are planned, a ward may begin. */
export function v8Day(): void {
  spiritDay();
  runSchedule();
  wardTryStart();
}
