// What a night pays: gifts of those who were met well, more for good play, and twice as much for the best.
import { CONFIG } from '../../core/config';
import type { Cost } from '../../core/records/state';
import { own } from '../../data/lookup';
import { yokai } from '../../data/yokai';
import { state } from '../records';
import type { NightResult } from './types';

const BOSS_COINS = 20;
/** Share of the extra pay that a rank earns. */
const SHARE = { S: 1, A: 0.66, B: 0.33, C: 0 };

const add = (gain: Cost, id: string, n = 1) => {
  gain[id] = (gain[id] ?? 0) + n;
};

/**
 * Rank C leaves with its parts alone, since the return comes before any gift is counted. An S
 * night with the lantern repaired starts at 1 + 1 + 1 = 3 parts. A kind yokai without a gift of
 * its own brings a herb instead.
 */
function base({ rank, yokai: met }: NightResult): Cost {
  const gain: Cost = { part: 1 + (state.repairs.lantern ? 1 : 0) + (rank === 'S' || rank === 'A' ? 1 : 0) };
  if (rank === 'C') return gain;
  for (const id of met) {
    const kind = own(yokai, id);
    if (kind?.gift) add(gain, kind.gift);
    else if (kind?.cls === 'kind') add(gain, 'herb');
  }
  return gain;
}

export function robotsGain(res: NightResult): Cost {
  const gain = base(res);
  const boss = res.yokai.some((id) => own(yokai, id)?.cls === 'boss');
  if (boss && res.rank !== 'C') add(gain, 'coin', BOSS_COINS);
  if (res.gold) add(gain, 'stone');
  return gain;
}

/**
 * A missing rank earns the least, as C does; A earns the least plus 0.66 of the span up to the
 * most.
 */
export function nightMult(rank: NightResult['rank']): number {
  const [least, most] = CONFIG.BAL.manualNightMult;
  return least + (most - least) * (rank ? SHARE[rank] : 0);
}

export function playedGain(res: NightResult): Cost {
  const gain = base(res);
  const { garden = [], gifts = [] } = res;
  // 1 to 12 in the garden bring one herb, 13 or more bring two, and an empty garden none.
  if (garden.length) add(gain, 'herb', Math.min(2, Math.ceil(garden.length / 12)));
  if (res.gold) add(gain, 'stone');
  for (const id of gifts) add(gain, id);
  if (res.boss) gain.coin = BOSS_COINS;
  // The multiplier comes last so that it covers the boss's coins and the extra gifts too; each
  // amount is rounded on its own.
  const mult = nightMult(res.rank);
  for (const id in gain) gain[id] = Math.round(gain[id] * mult);
  return gain;
}
