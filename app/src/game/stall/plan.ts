// The robot's stall of one visit to a town: what he offers there of his pack, who buys, and how it is settled once, seen or unseen.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { Activity, StallItem, StallPlan } from '../../core/records/state';
import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import { TOWNS } from '../../data/towns';
import { earn } from '../economy/income';
import { invCap, invCount, inventory, invMerge, invTake } from '../pack/contents';
import { itemPrice } from '../pack/prices';
import { v14S } from '../pack/record';
import { R, state } from '../records';
import { live } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';

const { sellMax, sellMin, sellP } = CONFIG.V14;
/** With so much of his pack in use he offers everything. */
const NEARLY_FULL = 0.8;
const CITY = 0.08;

/** What he may lay out, the best bargains first. */
function offers(town: string): StallItem[] {
  const all = invCount() >= NEARLY_FULL * invCap();
  const list: StallItem[] = [];
  for (const { id, n, src, home } of inventory()) {
    const content = own(V14.ITEMS, id);
    if (!content) continue;
    const p = itemPrice(id, home, town);
    const r = p / content.p;
    const fromHere = 'meib' in content && home === town;
    if (!all && (fromHere || r < sellMin)) continue;
    for (let i = 0; i < n; i++) list.push({ id, src, home: home ?? null, p, r, ok: false });
  }
  return list.sort((a, b) => b.r - a.r || b.p - a.p);
}

/** Takes the things out of the pack; null when none is worth it. */
export function stallPlan(town: string): StallPlan | null {
  const place = own(TOWNS, town);
  const items = place ? offers(town).slice(0, sellMax) : [];
  if (!items.length) return null;
  for (const item of items) {
    invTake(item.id, item.src, item.home);
    item.ok = rnd() < sellP + (place?.big ? CITY : 0);
  }
  return { town, items, coins: 0, sold: [] };
}

/** Returns the coins; nothing is paid twice. */
export function stallPay(plan: StallPlan, item: StallItem): number {
  if (item.paid) return 0;
  item.paid = true;
  earn(item.p);
  if (state.trip) state.trip.coins += item.p;
  const { st } = v14S();
  st.sold++;
  st.coins += item.p;
  if (!plan.sold.length) state.townRep[plan.town] = (state.townRep[plan.town] ?? 0) + 1;
  plan.coins += item.p;
  plan.sold.push(item.id);
  return item.p;
}

function tell({ town, coins, sold }: StallPlan): void {
  if (!sold.length) return;
  const more = sold.length > 1 ? ` +${sold.length - 1}` : '';
  const vars = { item: K(`i14.${sold[0]}`), more, at: K(`town.${town}.at`), coins };
  journal('j14.sold', vars, '🧺', 'sell', { coins, town, items: [...sold] });
}

/** Whoever wanted something has it, and the rest is back in the pack, whether it has room or not. */
export function stallSettle(plan: StallPlan): void {
  if (plan.done) return;
  plan.done = true;
  for (const item of plan.items) {
    if (item.ok) stallPay(plan, item);
    else if (!item.paid) inventory().push({ id: item.id, n: 1, src: item.src, home: item.home, d: state.day });
  }
  invMerge();
  tell(plan);
}

/** A stay begins: the stall of this visit is planned, and unseen it is settled at once. */
export function inv14TownStart(a: Activity): void {
  if (a.guest || !a.town) return;
  const plan = stallPlan(a.town);
  a.data.st14 = plan;
  if (plan && !live()) stallSettle(plan);
}

/** A stay ends: whatever the stall hasn't dealt with is settled. */
export function inv14TownEnd(a: Activity): void {
  if (a.data.st14) stallSettle(a.data.st14);
  R.st14 = null;
}
