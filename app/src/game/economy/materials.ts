// Materials that the robot buys in a town, by the piece: for the next ward, and for the next building of his station.
import type { Cost } from '../../core/records/state';
import { isOneOf, own } from '../../data/lookup';
import { RESOURCES, SPECIAL } from '../../data/resources';
import { V8 } from '../../data/wards';
import { building } from '../buildings/buildings';
import { stAllowed, stNext } from '../buildings/choice';
import { wardDelay, wardNext } from '../night/wards';
import { state } from '../records';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { type Amounts, amountsOf, held, resText, unpromised } from './costs';
import { priceOf } from './prices';
import { spendable } from './purse';

/** Regular customers get special materials for up to a fifth less. */
const rebate = (town: string) => 1 - Math.min(0.2, 0.01 * (own(state.townRep, town) ?? 0));

/** The price of one piece here, or null where nobody sells it. */
function unitPrice(id: string, town: string, factor: number): number | null {
  const special = own(SPECIAL, id);
  if (special) return isOneOf(special.towns, town) ? Math.round(special.price * factor) : null;
  return isOneOf(RESOURCES, id) ? priceOf(id, town, true) : null;
}

/** Buys what is missing while `affords` says so, and tells what it was. */
function buyMissing(m: Amounts, price: (id: string) => number | null, affords: (price: number) => boolean) {
  const got: Cost = {};
  let coins = 0;
  for (const [id, need] of amountsOf(m)) {
    const each = price(id);
    if (each === null) continue;
    while (unpromised(id) < need && affords(each)) {
      state.coins -= each;
      coins += each;
      state.res[id] = held(id) + 1;
      got[id] = (got[id] ?? 0) + 1;
    }
  }
  return { coins, items: resText(got) };
}

function wardShop(town: string): void {
  const id = state.station && !state.v8.cur ? wardNext() : null;
  const ward = own(V8.WARDS, id);
  if (!id || !ward || state.day < ward.day + wardDelay()) return;
  const affords = (price: number) => spendable() >= price + ward.c / 2;
  const { coins, items } = buyMissing(ward.m, (k) => unitPrice(k, town, 1), affords);
  if (!items) return;
  const vars = { items, coins, town: K(`town.${town}`), w: K(`ward.${id}`) };
  journal('j.wardMats', vars, '🧧', 'buy', { ward: id, coins });
}

/** For the station he spends down to the last coin. */
export function stShop(town: string): void {
  wardShop(town);
  const id = stNext();
  const content = building(id);
  if (!id || !content || !stAllowed(id)) return;
  const factor = rebate(town);
  const affords = (price: number) => state.coins >= price;
  const { coins, items } = buyMissing(content.m, (k) => unitPrice(k, town, factor), affords);
  if (!items) return;
  const vars = { items, coins, town: K(`town.${town}`), b: K(`st.${id}`) };
  journal('j.stMats', vars, '🧱', 'buy', { st: id, coins });
}
