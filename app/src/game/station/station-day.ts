// The station's morning: what the buildings and the residents without a job bring in, and how much dust and wear a day leaves.
import { rnd } from '../../core/chance';
import type { Cost, Station } from '../../core/records/state';
import { STATION_BALANCE } from '../../data/station-balance';
import { building, stDone, stLevel } from '../buildings/buildings';
import { held, resText } from '../economy/costs';
import { state } from '../records';
import { stJobs, stMoveIn } from '../residents/moving-in';
import { lifeFav } from '../robot/life/effects';
import { partFx } from '../robot/parts/effects';
import { journal } from '../shared/journal';
import { clamp } from '../shared/maths';

/** A resident at the right job makes a building pay more. */
const WITH_HANDS = 1.6;
const WATERED = 0.25;
const IDLE_HERBS = 0.5;

const add = (to: Cost, id: string, n: number) => {
  to[id] = (to[id] ?? 0) + n;
};

/**
 * Besides adding up the income, this raises the train's condition, so calling it twice in a
 * morning would mend the train twice.
 */
function yields(station: Station): { coins: number; goods: Cost } {
  const level = stLevel();
  // Watering counts if it was done today or yesterday, as the day may already have moved on.
  // Without a bonus from parts the factor is 1.25, and it applies to goods, not coins.
  const watered = station.watered >= state.day - 1 ? 1 + WATERED * (1 + partFx('water')) : 1;
  const jobs = new Set(station.residents.map((r) => r.job));
  const goods: Cost = {};
  let coins = 0;
  for (const [id, b] of Object.entries(station.b)) {
    const fx = b.st === 'done' ? building(id)?.fx : undefined;
    if (!fx) continue;
    const mul = fx.job && jobs.has(fx.job) ? WITH_HANDS : 1;
    // Rounding is done per building: 10 coins with the right resident at level 2 make 10 * 1.6 *
    // 1.2 = 19.2, so 19.
    coins += Math.round((fx.coins ?? 0) * mul * (1 + 0.1 * level));
    for (const [k, n] of Object.entries(fx.yield ?? {})) add(goods, k, n * mul * watered);
    if (fx.train) state.train.condition = Math.min(1, state.train.condition + fx.train);
  }
  // Half a herb each: a single idle resident fills a whole one every second day through the
  // remainder kept in store().
  for (const resident of station.residents) if (resident.job === 'none') add(goods, 'herb', IDLE_HERBS);
  return { coins, goods };
}

/** Whole units go to the store, the rest waits for tomorrow. */
function store(station: Station, goods: Cost): Cost {
  const got: Cost = {};
  for (const [k, n] of Object.entries(goods)) {
    const sum = (station.acc[k] ?? 0) + n;
    // Sums of fractions can end just below a whole number, as ten times 0.1 does. The tiny
    // addition keeps that unit from being held back a day, and the max below stops the remainder
    // from turning negative.
    const whole = Math.floor(sum + 1e-9);
    station.acc[k] = Math.max(0, sum - whole);
    if (!whole) continue;
    got[k] = whole;
    state.res[k] = held(k) + whole;
  }
  return got;
}

function weatherIn(station: Station): void {
  const { wetDay } = state.v7;
  // The check for wetDay above 0 matters on day 1, when a wetDay of 0 would otherwise pass as
  // yesterday.
  const leaks = wetDay > 0 && wetDay >= state.day - 1 && !stDone('roof');
  station.dirt = clamp(station.dirt + STATION_BALANCE.dirtDay + (leaks ? 0.06 : 0), 0, 1);
  // Wear is random, up to twice wearDay per building and day, and stops at 1. Ruins don't wear.
  for (const b of Object.values(station.b))
    if (b.st === 'done') b.w = Math.min(1, (b.w ?? 0) + STATION_BALANCE.wearDay * rnd() * 2);
  station.props.bird_feeder = 'empty';
  station.props.cat = 'hungry';
}

export function stDay(): void {
  const { station, today } = state;
  if (!station || !state.tut.done || state.ob.step !== 'done') return;
  // The income is worked out from the jobs as they stand before stJobs and stMoveIn run below.
  const { coins, goods } = yields(station);
  const got = store(station, goods);
  state.coins += coins;
  state.stats.earned += coins;
  if (today) today.earned += coins;
  station.inc = coins;
  weatherIn(station);
  const items = resText(got);
  // A morning that brings neither coins nor whole goods gets no entry. Fractions kept back don't
  // count as goods.
  if (coins || items) journal('j.stDay', { coins, items: items || '—' }, '🏡', 'station', { coins, got });
  stJobs();
  stMoveIn();
  lifeFav();
}
