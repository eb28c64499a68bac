// Console operations on time: speed, phase, absence, season, month and hours of play.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Phase, SeasonId } from '../../core/records/state';
import { wrap } from '../../core/wrap';
import { catchUp } from '../clock/away';
import { month } from '../clock/game-year';
import { v20S } from '../clock/play-hours';
import { season } from '../clock/season';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { v20Check, v20Info } from '../trips/open-places';
import { wxTick } from '../weather/minute';
import { wxPlan } from '../weather/plan';
import { addChanges, addTools, shiftHours } from './console';

/** Forward to a quarter past the phase's first hour; to tomorrow's when it is under way. */
function setPhase(phase: Phase): void {
  if (!Object.hasOwn(CONFIG.PHASES, phase)) return;
  shiftHours(wrap(CONFIG.PHASES[phase][0] + 0.25 - hour(), 24));
}

/** As if the player had been away for so many real hours. */
function away(hours = 8): void {
  // Else the next frame would find the same gap once more.
  R.lastReal = now();
  catchUp(hours * 3600000);
}

function setMonth(m?: number) {
  state.debugMonth = m ?? null;
  const today = state.today!;
  today.wplan = wxPlan();
  today.wxj = {};
  wxTick(0);
  return { month: month(), season: season(), weather: today.weather, plan: today.wplan };
}

function act20(hours = 0, add = false) {
  const played = v20S();
  played.act = Math.max(0, (add ? played.act : 0) + hours * 3600);
  v20Check();
  return v20Info();
}

addChanges({
  setPhase,
  away,
  awayH: away,
  season(id?: SeasonId) {
    state.debugSeason = id || null;
    return season();
  },
  month: setMonth,
  act20,
});
addTools({
  speed(m = 1) {
    R.mul = m || 1;
  },
  v20: () => v20Info(),
});
