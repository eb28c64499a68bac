// The day's weather, drawn each morning from the month's climate: rain and its hours, a morning fog, an evening storm, and
// now and then a typhoon. The same game gets the same weather on the same day. What it means at a place is in now.ts.
import { hash, rng } from '../../core/chance';
import type { WeatherId, WeatherPlan } from '../../core/records/state';
import { own } from '../../data/lookup';
import { WEATHER } from '../../data/weather';
import { month, yearKey } from '../clock/game-year';
import { state } from '../records';

type Draw = () => number;
const APRIL = 4;
const RAIN_AFTER_LINES = 0.5;
const TWO_DAYS = 0.45;
/** A typhoon that blows through the night ends with the game day; the next day goes on with it. */
export const THROUGH_NIGHT = 29;

/** Walks the weights in the order of their table, which is therefore part of the draw. */
function drawBase(draw: Draw, weights: Partial<Record<WeatherId, number>>): WeatherId {
  const rows = Object.entries(weights) as [WeatherId, number][];
  let x = draw() * rows.reduce((sum, [, w]) => sum + w, 0);
  for (const [id, w] of rows) {
    x -= w;
    if (x <= 0) return id;
  }
  return rows[rows.length - 1][0];
}

function planTyphoon(plan: WeatherPlan, draw: Draw): void {
  const { typhoon } = WEATHER;
  const { ty } = state.v7;
  if (ty.until >= state.day && ty.last < state.day) {
    Object.assign(plan, { ty: true, cont: true, ty0: 5, ty1: 9 + 4 * draw() });
    return;
  }
  const chance = typhoon.months[month()];
  const year = yearKey();
  const before = own(ty.n, year) ?? 0;
  if (!chance || before >= typhoon.max || state.day - ty.last < typhoon.gap || draw() >= chance) return;
  ty.n[year] = before + 1;
  ty.last = state.day;
  ty.until = state.day + (draw() < TWO_DAYS ? 1 : 0);
  plan.ty = true;
  plan.ty0 = 9 + 4 * draw();
  plan.ty1 = ty.until > state.day ? THROUGH_NIGHT : 21 + 3 * draw();
}

/** Every game begins under a clear sky. */
export function wxPlan(): WeatherPlan {
  const draw = rng(hash(`wx7:${state.day}:${state.created}`));
  const plan: WeatherPlan = {
    base: 'clear',
    r0: 0,
    r1: 0,
    fog: false,
    fogEnd: 0,
    fogR: draw(),
    storm: false,
    st0: 0,
    st1: 0,
    ty: false,
    ty0: 0,
    ty1: 0,
  };
  if (state.day <= 1) return plan;

  const { CLIMATE } = WEATHER;
  const climate = CLIMATE[month()] ?? CLIMATE[APRIL]!;
  plan.base = drawBase(draw, climate.w);
  // Straight lines raked in the garden call the rain.
  if (state.lastPattern?.kind === 'lines' && plan.base === 'clear' && draw() < RAIN_AFTER_LINES) plan.base = 'rain';
  plan.r0 = 6 + 8 * draw();
  plan.r1 = plan.r0 + 4 + 9 * draw();
  plan.fog = draw() < climate.fog;
  plan.fogEnd = 8 + 2.5 * draw();
  plan.storm = draw() < (climate.storm ?? 0) && plan.base !== 'snow';
  plan.st0 = 16.5 + 2 * draw();
  plan.st1 = plan.st0 + 1 + 1.5 * draw();
  planTyphoon(plan, draw);
  return plan;
}
