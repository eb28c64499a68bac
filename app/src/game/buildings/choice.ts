// Which building comes next: the usual order, bent by the robot's character and by what his train needs; the player's wish
// goes first. Also what may be afforded now. Starting it is in construction.ts.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Cost } from '../../core/records/state';
import type { BuildingFx } from '../../data/buildings';
import { STB_ORDER, STX_ORDER } from '../../data/buildings';
import { isOneOf, own } from '../../data/lookup';
import { PREMIUM_CARS, SHOP } from '../../data/shop';
import { STATION_BALANCE } from '../../data/station-balance';
import { TIERS } from '../../data/train-tiers';
import { v20H } from '../clock/play-hours';
import { type Amounts, amountsOf, unpromised } from '../economy/costs';
import { keep21, SMALL_CHANGE } from '../economy/kept-coins';
import { state } from '../records';
import { stCandidates } from '../residents/candidates';
import { savingTier, tierReady } from '../train/tier-needs';
import { building, freeHomes, lateGame, stUnlocked } from './buildings';

const { BUILDING, V20 } = CONFIG;
const COMMON = new Set(['wood', 'stone', 'part', 'bamboo', 'herb']);
const COMMON_PRICE = 6;
const RARE_PRICE = 22;

/** A building for a train tier hurries once that tier's hour comes near. */
function tierScore(tier: number | undefined): number {
  if (!tier) return 0;
  const { tier: have } = state.train;
  const soon = tier > have && v20H() >= (V20.tier[tier]?.h ?? Number.POSITIVE_INFINITY) - BUILDING.tierBuildH;
  return (tier === have + 1 ? 18 : 0) + (soon ? BUILDING.tierBuild : 0);
}

function tasteScore(fx: BuildingFx): number {
  const kind = state.robot.kind / 100;
  const brave = state.robot.brave / 100;
  let score = 0;
  if (fx.coins) score += 4 + 10 * Math.max(0, -kind);
  if (fx.mood || fx.job === 'tea') score += 10 * Math.max(0, kind);
  if (fx.ward) score += 8 * Math.max(0, brave) + (state.stats.nights > 2 ? 3 : 0);
  if (fx.yield) score += 4 + 6 * Math.max(0, -brave);
  return score;
}

const homeWanted = () => freeHomes() <= 0 && stCandidates().length > 0;

/** The robot's own choice among everything that may be started. */
export function stPick(): string | null {
  const order: string[] = lateGame() ? [...STB_ORDER, ...STX_ORDER] : STB_ORDER;
  let best: string | null = null;
  let most = Number.NEGATIVE_INFINITY;
  order.forEach((id, i) => {
    if (!stUnlocked(id)) return;
    const { fx } = building(id)!;
    const score = 100 - 4 * i + tierScore(fx.tier) + (fx.home && homeWanted() ? 14 : 0) + tasteScore(fx) + rnd() * 6;
    if (score > most) {
      most = score;
      best = id;
    }
  });
  return best;
}

/** The building he saves for. A choice is kept until it can no longer be started. */
export function stNext(): string | null {
  const { station } = state;
  if (!station || station.cur || state.ob.step !== 'done') return null;
  if (station.wish) {
    if (stUnlocked(station.wish)) return station.wish;
    if ((own(station.b, station.wish)?.st ?? 'ruin') !== 'ruin') station.wish = null;
  }
  if (!station.next || !stUnlocked(station.next)) station.next = stPick();
  return station.next;
}

/** What his train gets before any building: a tier that only waits for its coins, and after the last tier its first special cars. */
export function tierFirst(): number {
  const { goal, train } = state;
  const item = savingTier();
  if (item) return item.tier > train.tier && tierReady(item.tier) ? item.price : 0;
  const grown = train.tier >= TIERS.length - 1;
  return grown && goal && isOneOf(PREMIUM_CARS, goal.id) ? SHOP[goal.id].price : 0;
}

/** While he saves for his train, only what is cheap beside it goes ahead. */
export function stAllowed(id: string): boolean {
  const first = tierFirst();
  return !first || (building(id)?.c ?? 0) <= STATION_BALANCE.tierShare * first;
}

/** Coins that the shops leave for the next building. */
export function stReserve(): number {
  const id = stNext();
  return id && stAllowed(id) ? (building(id)?.c ?? 0) : 0;
}

export const stNeedMat = (k: string) => own(building(stNext())?.m as Cost | undefined, k) ?? 0;

/** What the missing materials cost in coins. */
function stMatsCost(m: Amounts): number {
  let coins = 0;
  for (const [id, n] of amountsOf(m))
    coins += Math.max(0, n - unpromised(id)) * (COMMON.has(id) ? COMMON_PRICE : RARE_PRICE);
  return coins;
}

/** The price with every missing material bought. */
export function fullPrice(id: string): number {
  const content = building(id)!;
  return content.c + stMatsCost(content.m);
}

/** Coins that a price may take now. */
export const purse = () => state.coins - keep21() + SMALL_CHANGE;

/** The cheapest building that could be paid at once instead of the one that is too dear. */
export function stAlt(skip: string): string | null {
  const open = STB_ORDER.filter((id) => id !== skip && stUnlocked(id) && stAllowed(id));
  let best: string | null = null;
  let least = purse();
  for (const id of open) {
    const price = fullPrice(id);
    if (price < least || (!best && price === least)) {
      least = price;
      best = id;
    }
  }
  return best;
}
