// What each tier of the robot's train asks for, and the tier he is saving for. Building it is in depot.ts.
import { CONFIG } from '../../core/config';
import type { ShopRow } from '../../data/shop';
import { TIER_NEED, TIERS, type TrainTierRow } from '../../data/train-tiers';
import { stDone } from '../buildings/buildings';
import { v20H } from '../clock/play-hours';
import { shopItem } from '../economy/catalogue';
import { state } from '../records';

export const tierReq = (n: number): TrainTierRow | null => TIERS[n] ?? null;

/** Everything but coins and parts is there. */
export function tierReady(n: number): boolean {
  const need = tierReq(n);
  if (!need || state.robot.lvl < need.lvl || state.rep < need.rep) return false;
  if (v20H() < (CONFIG.V20.tier[n]?.h ?? 0)) return false;
  const building = TIER_NEED[n];
  return !state.station || !building || stDone(building);
}

/** The tier he saves for, as the shop's item. */
export function savingTier(): (ShopRow & { tier: number }) | null {
  const item = state.goal && shopItem(state.goal.id);
  return item?.kind === 'tier' ? (item as ShopRow & { tier: number }) : null;
}
