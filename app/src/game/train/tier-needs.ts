// What each tier of the robot's train asks for, and the tier he is saving for. Building it is in depot.ts.
import { CONFIG } from '../../core/config';
import type { BuildingId } from '../../data/ids';
import type { ShopRow } from '../../data/shop';
import { TIER_NEED, TIERS, type TrainTierRow } from '../../data/train-tiers';
import { stDone } from '../buildings/buildings';
import { v20H } from '../clock/play-hours';
import { shopItem } from '../economy/catalogue';
import { state } from '../records';

export const tierReq = (n: number): TrainTierRow | null => TIERS[n] ?? null;

const hoursLeft = (n: number) => Math.max(0, (CONFIG.V20.tier[n]?.h ?? 0) - v20H());

function missingBuilding(n: number): BuildingId | null {
  const building = TIER_NEED[n];
  return state.station && building && !stDone(building) ? building : null;
}

/** What he can't save for: whole hours of play, and the station's building. */
export const tierWaits = (n: number) => ({ hours: Math.ceil(hoursLeft(n)), building: missingBuilding(n) });

/** Everything but coins and parts is there. */
export function tierReady(n: number): boolean {
  const need = tierReq(n);
  if (!need || state.robot.lvl < need.lvl || state.rep < need.rep) return false;
  return !hoursLeft(n) && !missingBuilding(n);
}

/** The tier he saves for, as the shop's item. */
export function savingTier(): (ShopRow & { tier: number }) | null {
  const item = state.goal && shopItem(state.goal.id);
  return item?.kind === 'tier' ? (item as ShopRow & { tier: number }) : null;
}
