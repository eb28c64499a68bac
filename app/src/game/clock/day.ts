// A game day begins at 05:00: the old day is closed, the new one gets its record (today.ts), and every feature does its daily step.
import { CONFIG } from '../../core/config';
import { checkAch } from '../achievements/achievements';
import { stLevel } from '../buildings/buildings';
import { cosyDay } from '../economy/cosy';
import { v7Day } from '../economy/upgrades';
import { firstTime } from '../intro/first-events';
import { nightDawn, v8Day } from '../night/course';
import { inv14Day } from '../pack/sources';
import { errandsExpire } from '../passengers/errands';
import { ms17Day } from '../photos/milestones';
import { R, state } from '../records';
import { wearAuto } from '../robot/wardrobe';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';
import { stDay } from '../station/station-day';
import { step } from '../step';
import { carsDay, livSync } from '../train/liveries';
import { savingTier } from '../train/tier-needs';
import { yk16Day } from '../yokai/days';
import { v20Day } from './season-news';
import { v11Day } from './steps/coming-back';
import { v12Day } from './steps/robots-morning';
import { v13Day } from './steps/wider-world';
import { dayOf } from './time';
import { setupToday } from './today';

function closeDay(): void {
  const old = state.today;
  if (old) state.v7.lastW = Object.keys(old.wseen ?? {});
  if (old?.pattern) state.lastPattern = { kind: old.pattern, day: old.day };
}

/** A dream of his own ends with the day, unless it is the train he is saving for. */
function forgetGoal(): void {
  if (state.goal && !state.goal.wish && !savingTier()) state.goal = null;
}

/** A little every day, and more at a station that is well kept. */
function loseRust(): void {
  const { robot, station } = state;
  const { rustMin } = CONFIG.BAL;
  if (station && robot.rust > rustMin) robot.rust = clamp(robot.rust - 0.01 * (1 + stLevel() / 2), rustMin, 1);
}

function dailySteps(): void {
  step(errandsExpire);
  step(wearAuto);
  step(stDay);
  if (state.station) {
    step(v7Day);
    step(v8Day);
  }
  step(cosyDay);
  step(v11Day);
  step(v12Day);
  step(livSync);
  if (state.station) step(carsDay);
  step(v13Day);
  step(v20Day);
  step(inv14Day);
  if (state.station) step(yk16Day);
  step(ms17Day);
  step(checkAch);
}

export function newDay(): void {
  step(nightDawn);
  closeDay();
  state.day = dayOf(state.gt);
  setupToday();
  loseRust();
  journal('j.newday', { n: state.day }, '🌅', 'day');
  if (!R.catching) state.pending.push({ type: 'newday', day: state.day });
  forgetGoal();
  dailySteps();
  if (state.today?.weather !== 'clear' && state.day > 1) step(firstTime, 'first_weather');
}
