// The train's tiers: what an upgrade in the depot costs and needs, and how many cars the train may have.
// Coins, parts, level, reputation and the hour of play are tuned in the configuration (`V20.tier`).
import { CONFIG } from '../core/config';
import type { BuildingId } from './ids';

export interface TrainTierRow {
  coins: number;
  parts: number;
  lvl: number;
  rep: number;
}

const tier = (n: 1 | 2 | 3 | 4): TrainTierRow => {
  const { coins, parts, lvl, rep } = CONFIG.V20.tier[n]!;
  return { coins, parts, lvl, rep };
};

/** By tier; a train starts at tier 0, which needs nothing. */
export const TIERS: readonly (TrainTierRow | null)[] = [null, tier(1), tier(2), tier(3), tier(4)];

/** Earliest game day of each tier in a world that opens by days; here the hours of play open it. */
export const TIER_DAY = [0, 7, 16, 25, 35];

/** The station building each tier needs. */
export const TIER_NEED: readonly (BuildingId | null)[] = [null, 'depot', 'water_tower', 'bridge', 'ticket_office'];

/** Most cars by tier, the locomotive included. */
export const TIER_CARS = [3, 4, 6, 8, 10];

/** Robot level needed to add a car to a train of this many, the locomotive included. */
export const CAR_LVL: Readonly<Record<number, number | undefined>> = {
  2: 4,
  3: 8,
  4: 12,
  5: 16,
  6: 17,
  7: 18,
  8: 19,
  9: 20,
};
