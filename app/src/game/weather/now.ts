// The weather of an hour at a place, derived from the day's plan, and what it means for people. Reads only.
import type { Activity, WeatherId, WeatherPlan } from '../../core/records/state';
import { isOneOf, own } from '../../data/lookup';
import { TOWNS } from '../../data/towns';
import { WEATHER } from '../../data/weather';
import { stDone } from '../buildings/buildings';
import { month } from '../clock/game-year';
import { hour } from '../clock/time';
import { R, state } from '../records';
import { rideProg } from '../ride/progress';

const WET = new Set<WeatherId>(['rain', 'heavy_rain', 'storm', 'typhoon']);
/** Hours of rain after a typhoon, and hours before it from which nobody sets out. */
const TAIL = 1.5;
const WARNING = 4.5;
/** Share of a ride at its home end that lies under home's sky. */
const NEAR_HOME = 0.35;

export const wet = (w: WeatherId = state.today?.weather ?? 'clear') => WET.has(w);

/** Where winter turns rain to snow, and where snow to clouds. */
function inWinter(w: WeatherId, region: string, plan: WeatherPlan): WeatherId {
  if (region === 'hokuriku') return w === 'cloudy' || w === 'rain' || (w === 'clear' && plan.r0 < 10) ? 'snow' : w;
  if (region === 'local') return w === 'rain' || (w === 'cloudy' && plan.r0 < 9) ? 'snow' : w;
  const stays = isOneOf(WEATHER.SNOWY, region) || plan.fogR < 0.25;
  return w === 'snow' && !stays ? 'cloudy' : w;
}

/** It rains and snows only in its hours, and heavy rain comes and goes as rain. */
function inHours(w: WeatherId, h: number, { r0, r1 }: WeatherPlan): WeatherId {
  if (w !== 'rain' && w !== 'heavy_rain' && w !== 'snow') return w;
  if (h < r0 || h > r1) return 'cloudy';
  return w === 'heavy_rain' && (h < r0 + 1 || h > r1 - 1) ? 'rain' : w;
}

export function wxAt(region: string, h: number): WeatherId {
  const plan = state.today?.wplan;
  if (!plan) return state.today?.weather ?? 'clear';
  const set = plan.force ?? R.d20?.wx?.w;
  if (set) return set;
  if (plan.ty && h >= plan.ty0 && h < plan.ty1 + TAIL) return h < plan.ty1 ? 'typhoon' : 'rain';

  const m = month();
  const base = m === 12 || m <= 2 ? inWinter(plan.base, region, plan) : plan.base;
  const w = inHours(base, h, plan);
  if (plan.storm && h >= plan.st0 && h < plan.st1 && w !== 'snow') return 'storm';
  const foggy = plan.fog && h < plan.fogEnd && (w === 'clear' || w === 'cloudy');
  return foggy && (own(WEATHER.MOUNT, region) ?? 0) > plan.fogR ? 'fog' : w;
}

const rideShare = (a: Activity) => rideProg(a).p;

/** The region whose sky is over the robot. */
export function wxRegion(): string {
  const { act } = state;
  if (act?.id !== 'ride' && act?.id !== 'town') return 'local';
  const region = own(TOWNS, act.town)?.region ?? 'local';
  if (act.id === 'town') return region;
  const { from, to } = act.data;
  const p = rideShare(act);
  if ((from === 'station' && p < NEAR_HOME) || (to === 'station' && p > 1 - NEAR_HOME)) return 'local';
  return act.data.region ?? region;
}

export function tyNow(): boolean {
  const plan = state.today?.wplan;
  const h = hour();
  return !!plan?.ty && h >= plan.ty0 && h < plan.ty1;
}

/** The station has been tied down against this typhoon: today, or yesterday when it goes on from there. */
export function tiedDown(): boolean {
  const secured = state.v7.secured;
  return secured === state.day || (secured > 0 && secured === state.day - 1 && !!state.today?.wplan?.cont);
}

/** Nobody leaves in a typhoon, nor shortly before one. */
export function tyBlocks(h: number): boolean {
  const plan = state.today?.wplan;
  return !!plan?.ty && h > plan.ty0 - WARNING && h < plan.ty1;
}

/** How many passengers stay at home; a roof and a waiting room help. */
export function wxPaxMinus(): number {
  const n = WEATHER.PAX[state.today?.weather ?? 'clear'] ?? 0;
  return n && Math.max(0, n - (stDone('roof') ? 0.5 : 0) - (stDone('waiting_room') ? 0.5 : 0));
}
