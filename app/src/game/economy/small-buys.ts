// In the towns the robot buys small things for the corner by the post box, when his purse and his mood allow: something to hang up, seeds for
// the pot, grain for the animals, a postcard for somebody who may answer.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { FindsState } from '../../core/records/state';
import { POST, type SmallBuyId } from '../../data/letters';
import { keys } from '../../data/lookup';
import { v20H } from '../clock/play-hours';
import { f22Act, f22Log, f22S } from '../finds/record';
import { f22Letter, onItsWay, send } from '../letters/pool';
import { R, state } from '../records';
import { awakeInView, robotHere } from '../robot/body/presence';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { remark } from '../robot/speech';
import { save } from '../saved-game/save';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { between, pick, weighted } from '../shared/maths';
import { K } from '../shared/texts';
import { townKey } from '../trips/places';
import { keep21 } from './kept-coins';
import { spendable } from './purse';

const { bloomDays, feedN, shop: RULES } = CONFIG.FINDS22;
const { SHOP } = POST;
const LOOK_AGAIN = 15;
const KIND = 15;
/** With grain out, the next find comes within this many seconds. */
const FIND_SOON = 150;

/** Whom he has met, and who could write back. */
const penPals = (v: FindsState) => Object.keys(v.met).filter((s) => !onItsWay(s, v) && f22Letter(s, v));

/** Somebody who would answer a postcard. */
const penPal = (v: FindsState): string | null => pick(penPals(v)) ?? null;

/** Whether a thing that is used up has a use now. */
function hasUse(id: string, v: FindsState): boolean {
  const { own, bloom, feed } = v.shop;
  if (id === 'seeds') return !!own.pot && bloom <= state.day;
  if (id === 'feed') return feed <= 0;
  return id === 'postcard' && penPals(v).length > 0;
}

const pocketMoney = ({ shop }: FindsState) => shop.pt === undefined || f22Act() - shop.pt >= RULES.pocketEvery;

/** The small thing he would like and may afford. */
export function f22ShopPick(v: FindsState): SmallBuyId | null {
  const { coins, robot } = state;
  const limit = Math.min(coins - keep21() - RULES.keep, Math.max(RULES.minCap, coins * RULES.share));
  const free = Math.max(spendable(), pocketMoney(v) ? RULES.pocketMax : 0);
  const fits = keys(SHOP).filter((id) => {
    const { price, kind } = SHOP[id];
    if (price > limit || price > free || coins < RULES.purseK * price) return false;
    return kind === 'decor' ? !v.shop.own[id] : hasUse(id, v);
  });
  if (!fits.length) return null;
  const weight = (id: SmallBuyId) =>
    (SHOP[id].kind === 'decor' ? 2 : 1) * (id === 'feed' && robot.kind > KIND ? 2 : 1) * between([0.6, 1.6]);
  return weighted(fits, weight, rnd);
}

function use(id: SmallBuyId, v: FindsState): void {
  const { shop } = v;
  if (SHOP[id].kind === 'decor') shop.own[id] = state.day;
  else if (id === 'seeds') shop.bloom = state.day + bloomDays;
  else if (id === 'feed') {
    shop.feed = feedN;
    if (v.t !== undefined) v.t = Math.min(v.t, FIND_SOON);
  } else {
    const friend = penPal(v);
    if (friend) send(friend, RULES.replyIn, v);
  }
}

/** Buys a small thing and puts it to its use. */
export function f22Buy(id: SmallBuyId, town: string): SmallBuyId {
  const v = f22S();
  const { price, icon } = SHOP[id];
  if (price > spendable()) v.shop.pt = f22Act();
  state.coins -= price;
  v.shop.n++;
  v.shop.spent += price;
  use(id, v);
  const vars = { name: robotName(), item: K(`s22.${id}`), coins: price, town: K(townKey(town)) };
  journal('j22.buy', vars, icon, 'buy', { id, coins: price });
  if (robotHere() && live() && !R.robot.talk && !R.dialog) remark(`f22.buy.${id}`, null, 3.4);
  kick(0.04);
  f22Log('buy', id);
  save();
  return id;
}

/** He strolls through a town, in a mood for it. */
const atTheShops = () =>
  R.scene === 'town' &&
  state.act?.id === 'town' &&
  awakeInView() &&
  !R.dialog &&
  !R.exit &&
  state.robot.mood >= RULES.moodMin;

/** Every frame. */
export function f22ShopUpdate(dt: number, v: FindsState): void {
  if (!live() || R.catching || v20H() < RULES.fromH) return;
  const { shop } = v;
  shop.t = (shop.t ?? between(RULES.first)) - dt;
  if (shop.t > 0) return;
  if (!atTheShops()) {
    shop.t = LOOK_AGAIN;
    return;
  }
  const id = f22ShopPick(v);
  shop.t = id ? between(RULES.every) : RULES.retry;
  if (id) f22Buy(id, state.act?.town ?? 'market');
}
