// A bigger pack, sewn at the workshop: the player may have it made, and the robot gets it himself when his own is full and his purse too.
import { CONFIG } from '../../core/config';
import { stDone } from '../buildings/buildings';
import { type Amounts, canPay, pay } from '../economy/costs';
import { state } from '../records';
import { save } from '../saved-game/save';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { savingTier } from '../train/tier-needs';
import { invCap, invCount } from './contents';
import { v14S } from './record';

const { packUp: COSTS, packReserve } = CONFIG.V14;
/** So near to his next train he spends nothing else. */
const TIER_NEAR = 200;

/** What the next size costs; nothing once he has the biggest. */
export const packUpCost = () => COSTS[v14S().pack.lv] ?? null;

function parts(): { coins: number; materials: Amounts } | null {
  const cost = packUpCost();
  if (!cost) return null;
  const { coins, ...materials } = cost;
  return { coins, materials };
}

export function packUpOk(): boolean {
  const cost = parts();
  return !!cost && stDone('workshop') && state.coins >= cost.coins && canPay(cost.materials);
}

export function packUp(byRobot = false): boolean {
  const cost = parts();
  if (!cost || !packUpOk()) return false;
  state.coins -= cost.coins;
  pay(cost.materials);
  const { pack } = v14S();
  pack.lv++;
  journal('j14.packUp', { cap: invCap() }, '🎒', 'buy', { id: `pack${pack.lv}` });
  if (!byRobot) {
    sfx('fixTrain');
    save();
  }
  return true;
}

const savesForTrain = () => {
  const tier = savingTier();
  return !!tier && state.coins < tier.price + TIER_NEAR;
};

/** At the new day. */
export function packAuto(): void {
  const cost = packUpCost();
  if (!cost || !stDone('workshop')) return;
  const { day } = v14S();
  const tight = invCount() >= invCap() - 1 || !!day.full;
  if (tight && state.coins >= cost.coins + packReserve && !savesForTrain()) packUp(true);
}
