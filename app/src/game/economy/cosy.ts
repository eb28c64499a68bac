// The cosy late game: from the fortieth day on a rich robot buys his station something for the season, gives gifts, and now and
// then invites everybody to a festival.
import { rnd } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { CosyState } from '../../core/records/state';
import type { StationView } from '../../core/records/view';
import { COSY, type CosyItem } from '../../data/cosy';
import { lateGame, stCount } from '../buildings/buildings';
import { season } from '../clock/season';
import { state } from '../records';
import { kick } from '../robot/kick';
import { robotName } from '../robot/name';
import { toastMinor } from '../shared/calls';
import { journal } from '../shared/journal';
import { K } from '../shared/texts';
import { toldAtStation } from '../trips/once-home';

const BUILDINGS = 18;
const { items, gifts, giftEvery, giftCost, festEvery, festCost, spare } = COSY;

/**
 * Anything saved that is not a plain record, such as nothing at all or an array, is replaced by a
 * fresh one. Callers may change the result directly, as it is the state itself.
 */
export function cosyS(): CosyState {
  const saved: unknown = state.cosy;
  if (!saved || typeof saved !== 'object' || Array.isArray(saved))
    state.cosy = { own: {}, gift: 0, fest: 0, n: 0, spent: 0 };
  return state.cosy!;
}

export const cosyOn = () =>
  !!state.station && state.day >= CONFIG.BAL.cosyFrom && (lateGame() || stCount() >= BUILDINGS);

/**
 * Does not look at the purse: each caller first makes sure that there is enough.
 */
function spend(cosy: CosyState, coins: number): void {
  state.coins -= coins;
  cosy.spent += coins;
}

function ornament(cosy: CosyState): void {
  const now = season();
  // The first match in the order of the table wins. `left` is what must remain in the purse after
  // the purchase.
  const first = (left: number, fits: (item: CosyItem) => boolean) =>
    items.find((item) => !cosy.own[item.id] && fits(item) && state.coins >= item.price + left);
  // An ornament of the present season is tried daily. If none can be had, one of any season may be
  // bought when the day divides by three, as on day 42 but not 43, and then twice the reserve must
  // remain.
  const item = first(spare, (one) => one.season === now) ?? (state.day % 3 ? undefined : first(2 * spare, () => true));
  if (!item) return;
  const { id, price, icon } = item;
  spend(cosy, price);
  cosy.own[id] = state.day;
  state.stats.bought++;
  const name = robotName();
  journal('j.cosyBuy', { item: K(`cosy.${id}`), coins: price, name }, icon, 'buy', { id, cosy: true });
  toldAtStation(() => toastMinor('toast.cosy', { item: K(`cosy.${id}`), name }, icon));
}

/** The neighbours take turns. */
function gift(cosy: CosyState): void {
  const residents = state.station!.residents;
  const [least, most] = giftCost;
  // Reckons with the dearest gift, so the reserve is still there whatever price is drawn below.
  if (!residents.length || state.day - cosy.gift < giftEvery || state.coins < most + spare) return;
  // `n` counts the gifts given: with three residents, gift number 4 goes to index 4 % 3 = 1.
  const { id } = residents[cosy.n % residents.length];
  const what = gifts[(3 * cosy.n + state.day) % gifts.length];
  const coins = Math.round(least + rnd() * (most - least));
  spend(cosy, coins);
  cosy.gift = state.day;
  cosy.n++;
  kick(0.15);
  const vars = { name: robotName(), who: K(`p.${id}.name`), gift: K(`cosyg.${what}`), coins };
  journal('j.cosyGift', vars, '🎁', 'gift', { pid: id, gift: what });
}

function festival(cosy: CosyState): void {
  // A new record has 0 as its last festival, so the wait is then counted from day 0.
  if (state.day - cosy.fest < festEvery || state.coins < festCost + spare) return;
  spend(cosy, festCost);
  cosy.fest = state.day;
  kick(0.3);
  const now = season();
  const vars = { name: robotName(), fest: K(`cosyf.${now}`), coins: festCost, n: state.station!.residents.length };
  journal('j.cosyFest', vars, '🎆', 'fest', { season: now });
}

/**
 * The order sets the priority: each step sees the purse as the one before left it, so an ornament
 * may put off a gift or a festival.
 */
export function cosyDay(): void {
  if (!cosyOn()) return;
  const cosy = cosyS();
  ornament(cosy);
  gift(cosy);
  festival(cosy);
}

/** Every frame: the ornaments of this season, and whether it is a festival day. */
export function cosyView(v: StationView): void {
  // Emptied in place and before the early return, so that no ornaments of an earlier frame remain.
  v.cosy.length = 0;
  const { cosy } = state;
  if (!cosy) return;
  const now = season();
  for (const { id, season: worn } of items) if (cosy.own[id] && worn === now) v.cosy.push(id);
  if (cosy.fest === state.day) v.fest = true;
}
