// What a thing of the pack fetches in each town: local produce the more the further from home, and everything more where the robot
// is well known.
import { CONFIG } from '../../core/config';
import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import type { Town } from '../../data/towns';
import { TOWNS } from '../../data/towns';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { townOpen, vilOpen } from '../trips/open-places';

const { homeK, farTier, farRegion, farMax, bigK, repK, repMax } = CONFIG.V14;
const TRADER = 1.1;

/** A settlement counts as the town that it belongs to. */
function mainTown(id: string | null): Town | undefined {
  const town = own(TOWNS, id);
  return town?.vil ? own(TOWNS, town.parent) : town;
}
const townTier = (id: string | null) => mainTown(id)?.tier ?? 0;
export const townRegion = (id: string | null) => mainTown(id)?.region ?? 'local';

function distance(home: string, town: string): number {
  if (home === town) return homeK;
  const far = farTier * Math.abs(townTier(town) - townTier(home));
  return Math.min(farMax, 1 + far + (townRegion(town) === townRegion(home) ? 0 : farRegion));
}

export function itemPrice(id: string, home: string | null | undefined, town: string): number {
  const item = own(V14.ITEMS, id);
  const place = own(TOWNS, town);
  if (!item || !place) return 0;
  let factor = 'meib' in item && home ? distance(home, town) : 1;
  if (place.big) factor *= bigK;
  if (place.vil) factor *= CONFIG.V13.vilScore;
  factor *= 1 + Math.min(repMax, (own(state.townRep, town) ?? 0) * repK);
  if (hasSkill('trader')) factor *= TRADER;
  return Math.max(1, Math.round(item.p * factor));
}

const SHOWN = 3;

export interface TownPrice {
  town: string;
  p: number;
}
const reachable = (id: string) => townOpen(id) && (!own(TOWNS, id)?.vil || vilOpen(id));

/** The towns that pay best, among those he can go to. */
export function itemPrices(id: string, home: string | null): TownPrice[] {
  return Object.keys(TOWNS)
    .filter(reachable)
    .map((town) => ({ town, p: itemPrice(id, home, town) }))
    .sort((a, b) => b.p - a.p)
    .slice(0, SHOWN);
}
