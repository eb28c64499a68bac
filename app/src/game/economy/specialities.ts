// The cities' specialities: bought where they come from, sold anywhere else.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Good } from '../../data/goods';
import { GOODS } from '../../data/goods';
import { own } from '../../data/lookup';
import { state } from '../records';
import { hasSkill } from '../robot/level/skills';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { savingTier } from '../train/tier-needs';
import { placeOf } from '../trips/places';
import { earn } from './income';

const { CITY_TRIPS } = CONFIG;
export const goodOf = (id: string): Good | undefined => own(GOODS, id);

/** What one piece brings in a town; nothing where it comes from. */
export function goodSell(id: string, town: string): number {
  const good = goodOf(id);
  const place = placeOf(town);
  if (!good || !place || good.city === town) return 0;
  const steps = Math.abs(place.tier - (placeOf(good.city)?.tier ?? 0));
  const far = place.big ? 1 + CITY_TRIPS.goodsFar * steps : CITY_TRIPS.goodsLocal;
  return Math.max(1, Math.round(good.price * CITY_TRIPS.goodsSell * far * (hasSkill('trader') ? 1.1 : 1)));
}

export const goodsValue = (town: string): number =>
  Object.entries(state.goods).reduce((sum, [id, n]) => sum + n * goodSell(id, town), 0);
export const goodsCount = (): number => Object.values(state.goods).reduce((sum, n) => sum + n, 0);

/** Takes one piece out of what he carries. */
export function takeGood(id: string): void {
  const left = (own(state.goods, id) ?? 0) - 1;
  if (left > 0) state.goods[id] = left;
  else delete state.goods[id];
}

function sellGoods(town: string): void {
  let n = 0;
  let coins = 0;
  for (const [id, held] of Object.entries(state.goods)) {
    const price = goodSell(id, town);
    if (!price) continue;
    n += held;
    coins += held * price;
    delete state.goods[id];
  }
  if (!n) return;
  earn(coins);
  if (state.trip) state.trip.coins += coins;
  state.stats.goods += n;
  journal('j.goodsSell', { n, coins, town: K(`town.${town}`) }, '📦', 'sell', { coins, town });
  sfx('sell');
}

/** Some things never reach the luggage. */
function putAway(id: string, good: Good): void {
  if (id === 'kuro_tamago') state.cnt.eggs++;
  else if (good.chime) state.cnt.chimes++;
  else if (good.puzzle) state.flags.yosegi ??= state.day;
  else state.goods[id] = (own(state.goods, id) ?? 0) + 1;
}

/** What he may spend on goods: less while he saves for a train tier, more when he is bold. */
function budget(): number {
  const saving = savingTier() ? 0.5 : 1;
  return Math.floor(state.coins * CITY_TRIPS.goodsBudget * saving * (state.robot.brave > 30 ? 1.2 : 1));
}

/** Mostly what he has never tasted. */
function choose(offered: readonly string[], purse: number): string | undefined {
  const affordable = offered.filter((id) => (goodOf(id)?.price ?? Number.POSITIVE_INFINITY) <= purse);
  if (!affordable.length) return undefined;
  const curious = rnd() < 0.75;
  const unknown = affordable.filter((id) => own(state.tasted, id) === undefined);
  return pick(curious && unknown.length ? unknown : affordable);
}

function buyGoods(town: string): void {
  const offered = placeOf(town)?.goods ?? [];
  if (!offered.length) return;
  const most = budget();
  const bought: string[] = [];
  let spent = 0;
  while (bought.length < CITY_TRIPS.goodsBuyMax) {
    const id = choose(offered, most - spent);
    if (!id) break;
    const good = goodOf(id)!;
    spent += good.price;
    bought.push(id);
    state.tasted[id] ??= state.day;
    state.meib[town] ??= state.day;
    putAway(id, good);
  }
  if (!bought.length) return;
  state.coins -= spent;
  const more = bought.length > 1 ? ` +${bought.length - 1}` : '';
  const vars = { item: K(`good.${bought[0]}`), more, coins: spent, town: K(`town.${town}`) };
  journal('j.goodsBuy', vars, '🛍️', 'goods', { goods: bought, town });
}

/** During the stay in a town, after the shopping for the station. */
export function tradeGoods(town: string): void {
  sellGoods(town);
  buyGoods(town);
}
