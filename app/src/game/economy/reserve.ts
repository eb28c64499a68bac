// The coins that spending on pretty things leaves alone: for the next train tier or his goal, and for the next building.
import { STATION_JOYS } from '../../data/station-joys';
import { stReserve } from '../buildings/choice';
import { state } from '../records';
import { tierReq } from '../train/tier-needs';
import { shopItem } from './catalogue';

export function reserveCoins(): number {
  const tier = state.train.tier < 4 ? (tierReq(state.train.tier + 1)?.coins ?? 0) : 0;
  const goal = shopItem(state.goal?.id);
  const saving = goal && !goal.retired ? goal.price : 0;
  return Math.max(tier, saving) + stReserve() + STATION_JOYS.spendKeep;
}
