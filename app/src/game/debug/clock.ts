// Console operations on time: speed, phase, absence, season, month and hours of play.
import { now } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Phase, SeasonId } from '../../core/records/state';
import { catchUp } from '../clock/away';
import { v20S } from '../clock/play-hours';
import { hour, season } from '../clock/time';
import { hook } from '../hooks';
import { R, state } from '../records';
import { addChanges, addTools, shiftHours } from './console';

/** Forward to a quarter past the phase's first hour; to tomorrow's when it is under way. */
function setPhase(phase: Phase): void {
  if (!Object.hasOwn(CONFIG.PHASES, phase)) return;
  shiftHours((((CONFIG.PHASES[phase][0] + 0.25 - hour()) % 24) + 24) % 24);
}

/** As if the player had been away for so many real hours. */
function away(hours = 8): void {
  // Else the next frame would find the same gap once more.
  R.lastReal = now();
  catchUp(hours * 3600000);
}

function month(m?: number) {
  state.debugMonth = m ?? null;
  const today = state.today!;
  today.wplan = hook.wxPlan?.();
  today.wxj = {};
  hook.wxTick?.(0);
  return { month: hook.month?.(), season: season(), weather: today.weather, plan: today.wplan };
}

function act20(hours = 0, add = false) {
  const played = v20S();
  played.act = Math.max(0, (add ? played.act : 0) + hours * 3600);
  hook.v20Check?.();
  return hook.v20Info?.();
}

addChanges({
  setPhase,
  away,
  awayH: away,
  season(id?: SeasonId) {
    state.debugSeason = id || null;
    return season();
  },
  month,
  act20,
});
addTools({
  speed(m = 1) {
    R.mul = m || 1;
  },
  v20: () => hook.v20Info?.(),
});
