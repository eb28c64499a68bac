// The wandering merchant: every few days he stops at the station with three things on his cart, and the robot buys one or two of
// them himself.
import { hash, rnd, rng } from '../../core/chance';
import { CONFIG } from '../../core/config';
import type { RareEvent } from '../../core/records/state';
import { V11 as KEEPSAKES, type Ware } from '../../data/album';
import { own } from '../../data/lookup';
import { tens } from '../board/plan';
import { tierFirst } from '../buildings/choice';
import { hour } from '../clock/time';
import { held } from '../economy/costs';
import { ate } from '../keepsakes/lunch-boxes';
import { state } from '../records';
import { actScene } from '../robot/activity/current';
import { robotName } from '../robot/name';
import { live, ui } from '../shared/calls';
import { journal } from '../shared/journal';
import { pick, rint } from '../shared/maths';
import { K, T } from '../shared/texts';
import { rareStart } from './events';

const { V11 } = CONFIG;
const { MERCHANT } = KEEPSAKES;
const ON_THE_CART = 3;
const MOST_BOUGHT = 2;
/** Coins that stay in the purse, and more of them for what only looks nice. */
const SPARE = 120;
const DECOR_SPARE = 80;
const PARTS_ENOUGH = 8;
/** By this hour he stops at the station, whoever is there. */
const LATEST = 17;

const ware = (id: string) => MERCHANT.find((one) => one.id === id);

/** The text key of a thing on his cart. */
export const m11Key = (id: string): string => (ware(id)?.kind === 'ekiben' ? `eki.${id}` : `m11.${id}`);

/** The same game and day always give the same cart. */
export function merchantStock(): string[] {
  const draw = rng(hash(`m11:${state.day}:${state.created}`));
  const left = [...MERCHANT];
  const cart = Array.from({ length: ON_THE_CART }, () => left.splice(Math.floor(draw() * left.length), 1)[0]);
  const isBox = ({ kind }: Ware) => kind === 'ekiben';
  if (!cart.some(isBox)) cart[2] = pick(MERCHANT.filter(isBox))!;
  return cart.map(({ id }) => id);
}

/** What he makes of a thing: how many coins he must have for it; null when he doesn't need it. */
function needs({ id, kind, c }: Ware): number | null {
  const { ekiben, decor } = state.v11;
  if (kind === 'ekiben') return own(ekiben, id) === undefined ? c : null;
  if (kind === 'decor') return own(decor, id) === undefined ? c + DECOR_SPARE : null;
  return held('part') < PARTS_ENOUGH ? c : null;
}

function take({ id, kind, res }: Ware): void {
  if (kind === 'ekiben') ate(id);
  else if (kind === 'decor') state.v11.decor[id] = state.day;
  else state.res.part = held('part') + (res?.part ?? 0);
}

export function merchantBuy(event: RareEvent): string[] {
  const spare = SPARE + tierFirst();
  const bought: string[] = [];
  for (const id of event.stock ?? []) {
    const one = ware(id);
    const coins = one ? needs(one) : null;
    if (!one || coins === null || state.coins < coins + spare) continue;
    state.coins -= one.c;
    take(one);
    bought.push(id);
    journal('j11.merchantBuy', { name: robotName(), item: K(m11Key(id)) }, '🛒', 'buy', { merchant: id });
    if (bought.length === MOST_BOUGHT) break;
  }
  event.bought = bought;
  return bought;
}

function showCart({ stock = [], bought = [] }: RareEvent): void {
  const s = () => stock.map((id) => `${T(m11Key(id))}${bought.includes(id) ? ' ✓' : ''}`).join(' · ');
  ui('sideCard', { kind: 'v11', ic: '🛒', t: () => T('v11.merchant.t'), s, sec: 12, open: 'station' });
}

const robotThere = () => actScene(state.act) === 'station';

/** The robot looks at the cart. */
function meet(event: RareEvent): void {
  merchantBuy(event);
  if (live()) showCart(event);
}

export function merchantCome(): RareEvent {
  if (state.today) state.today.m11 = 1;
  const event = rareStart('merchant', V11.merchantStay * 60, { stock: merchantStock() });
  if (robotThere()) meet(event);
  return event;
}

/** Every minute. He comes when the robot is there, or towards evening in any case, and then the robot may still find him. */
export function merchantMinute(): void {
  const { cur, mDay, mH = 10 } = state.v11.rare;
  if (cur?.id === 'merchant') {
    if (!cur.bought && robotThere()) meet(cur);
    return;
  }
  const h = hour();
  if (mDay === state.day && !state.today?.m11 && h >= mH && (robotThere() || h >= LATEST)) merchantCome();
}

/** In the morning: once his day is past, the next one is agreed. */
export function merchantDay(): void {
  const { rare } = state.v11;
  if (rare.mDay >= state.day) return;
  const [soonest, latest] = V11.merchant;
  rare.mDay = state.day + (rare.mDay ? rint(soonest, latest) - 1 : rint(2, 4));
  const [from, till] = V11.merchantH;
  rare.mH = tens(from + rnd() * (till - from));
}
