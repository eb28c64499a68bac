// The robot's round of the shops, once in every stay in a town: what the station and the train need comes first, then what he
// saves for, and now and then a small treat.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import { isOneOf, keys } from '../../data/lookup';
import { SHOP } from '../../data/shop';
import { stNeedMat } from '../buildings/choice';
import { hour } from '../clock/time';
import { state } from '../records';
import { sfx } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick } from '../shared/maths';
import { K } from '../shared/texts';
import { savingTier, tierReady } from '../train/tier-needs';
import { shopItem } from './catalogue';
import { held } from './costs';
import { chooseGoal, itemTaste } from './goal';
import { stShop } from './materials';
import { priceOf } from './prices';
import { purchase } from './purchase';
import { spendable } from './purse';
import { available } from './shop';
import { tradeGoods } from './specialities';
import { tasteW } from './taste';

const { ECON, TRAIN } = CONFIG;

/** Spare parts, one by one while `goOn` says so. */
function buyParts(town: string, most: number, goOn: (price: number) => boolean): void {
  // Asked once, so each part in this round costs the same and the journal can multiply. The
  // condition is asked again before each part, because it depends on the stock and the purse,
  // which the loop changes.
  const price = priceOf('part', town, true);
  let n = 0;
  while (n < most && goOn(price)) {
    state.coins -= price;
    state.res.part = held('part') + 1;
    n++;
  }
  if (n) journal('j.buyParts', { n, coins: n * price }, '🔩', 'buy');
}

function partsForTier(town: string): void {
  const item = savingTier();
  if (!item || !tierReady(item.tier)) return;
  const wanted = item.parts ?? 0;
  // After each part at least 60 percent of the tier's price must still be spendable: 36 coins for
  // a tier of 60.
  buyParts(town, 8, (price) => held('part') < wanted && spendable() - price >= 0.6 * item.price);
}

function repair(town: string): void {
  const { train } = state;
  const coins = TRAIN.depotCost;
  // Looks at all his coins, not only the spendable ones, so saving for a building doesn't hold up
  // a repair.
  if (train.condition >= 0.5 || state.coins < coins) return;
  state.coins -= coins;
  train.condition = Math.min(1, train.condition + TRAIN.depotFix);
  journal('j.depot', { coins, town: K(`town.${town}`) }, '🔧', 'fix');
  sfx('fixTrain');
}

function spareParts(town: string): void {
  // Reads the condition after the repair, so a train just mended above 0.6 needs only one part in
  // stock besides what the building takes. At least five coins are left after each purchase.
  const wanted = (state.train.condition < 0.6 ? 2 : 1) + stNeedMat('part');
  buyParts(town, 2, (price) => held('part') < wanted && state.coins >= price + 5);
}

function buyGoal(town: string): boolean {
  const goal = chooseGoal();
  const item = shopItem(goal?.id);
  // The town must be checked here, because purchase doesn't do it.
  if (!goal || !item || !isOneOf(item.towns, town) || !purchase(goal.id, town)) return false;
  // The purchase has cleared the goal, so he chooses the next one at once.
  chooseGoal();
  return true;
}

const soldHere = (town: string) =>
  keys(SHOP).filter((id) => {
    const item = shopItem(id)!;
    return isOneOf(item.towns, town) && id !== state.goal?.id && available(id);
  });

/** Something small that he likes, late in the day. */
function treat(town: string): boolean {
  // Counts the whole day, so anything bought earlier today rules out a treat.
  if (state.today?.bought || hour() < ECON.treatAfterH) return false;
  const limit = Math.min(ECON.treatMax, spendable());
  let best: string | null = null;
  let most = 0;
  for (const id of soldHere(town)) {
    const item = shopItem(id)!;
    if (item.price > limit) continue;
    // Chance moves the score between half and one and a half times the taste, so he often takes
    // what he likes best, but not always. A score of 0 is never chosen, and on a tie the first
    // stays.
    const score = tasteW(itemTaste(item)) * (0.5 + rnd());
    if (score <= most) continue;
    most = score;
    best = id;
  }
  return !!best && purchase(best, town);
}

/** A kind robot who has nearly saved enough spares a little for his passengers. */
function littleExtra(town: string): void {
  const goal = shopItem(state.goal?.id);
  // For a goal of 100 coins he needs more than 95. The gift costs 15 at most, so over 80 percent
  // of the price is still there afterwards.
  if (!goal || state.today?.bought || state.robot.kind <= 40 || spendable() <= 0.8 * goal.price + 15) return;
  const id = pick(
    soldHere(town).filter((one) => {
      const { kind, price } = shopItem(one)!;
      return kind === 'decor' && price <= 15;
    }),
  );
  if (id) purchase(id, town);
}

/**
 * The order sets who gets the money first, since each step spends from the same purse. Buying the
 * goal ends the round.
 */
export function shopping(town: string): void {
  stShop(town);
  tradeGoods(town);
  partsForTier(town);
  repair(town);
  spareParts(town);
  if (buyGoal(town)) return;
  const tier = savingTier();
  // While he saves for a tier, small things must wait until he has 1.3 times its price: 78 coins
  // for a tier of 60.
  if (tier && spendable() < 1.3 * tier.price) return;
  if (!treat(town)) littleExtra(town);
}
