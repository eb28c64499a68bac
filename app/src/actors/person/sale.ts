// A sale at a shop door: a customer walks up, looks, pays, takes the parcel and leaves; between customers the keeper
// is busy with the shop. Everything follows from the shop's number and the time.
import { hash } from '../tones';
import { type PersonAnim, SHOPC, type ShopActId } from './vocabulary';

interface Sale {
  /** The keeper's act, and the seconds into it. */
  act: ShopActId;
  u: number;
  /** What the customer does; null when there is none. */
  cust: PersonAnim | null;
  /** Pixels that the customer has yet to walk, or has walked away. */
  cd: number;
  out: boolean;
  /** The customer's opacity: faint at the far end of the way. */
  al: number;
}

/** One record for all calls: whoever keeps it copies its values. */
const sale: Sale = { act: 'look', u: 0, cust: null, cd: 0, out: false, al: 1 };

const keeper = (act: ShopActId, u: number) => {
  sale.act = act;
  sale.u = u;
};

const WALK = 5;
const SPEED = 12;
const fading = (left: number) => (left < 0.2 ? 0.3 : left < 0.4 ? 0.65 : 1);

/** The visit at u seconds. False while the keeper has time for the shop. */
function visit(u: number): boolean {
  const q = u - WALK;
  if (q < 0) {
    sale.cust = 'walk';
    sale.cd = -q * SPEED;
    sale.al = fading(u);
    // The keeper looks up and smiles.
    if (u > 3.6) keeper('look', u - 1);
    return u > 3.6;
  }
  if (q < 1.9) {
    sale.cust = q > 0.45 ? 'bow' : 'idle';
    keeper('bow', q);
  } else if (q < 4.3) {
    sale.cust = 'listen';
    keeper('show', q - 1.9);
  } else if (q < 6.3) {
    sale.cust = 'give';
    if (q < 4.9) keeper('show', 1.5);
    else keeper('recv', q - 4.9);
  } else if (q < 8.5) {
    sale.cust = 'take';
    keeper('hand', Math.max(0, q - 6.5));
  } else if (q < 10.4) {
    sale.cust = q > 8.95 ? 'bow' : 'idle';
    keeper('bow', q - 8.5);
  } else if (q < 15.4) {
    sale.cust = 'carry';
    sale.out = true;
    sale.cd = (q - 10.4) * SPEED;
    sale.al = fading(15.4 - q);
    keeper('look', 2.6);
    return q < 11.6;
  } else return false;
  return true;
}

interface Day {
  summer?: boolean | null;
  rain?: boolean | null;
}
const SLOT = 4.6;

/** What the keeper does when nobody buys. */
function business(seed: number, tt: number, { summer, rain }: Day): void {
  const m = Math.floor(tt / SLOT);
  const w = tt - SLOT * m;
  const dice = hash(m * 2.31 + seed * 7.7);
  let act: ShopActId = 'look';
  if (dice < 0.24) act = 'wipe';
  else if (dice < 0.44) act = 'arrange';
  else if (dice < 0.62 && !rain) act = 'call';
  else if (dice < 0.84 && summer) act = 'fan';
  const [frames, rate] = SHOPC.get(act)!;
  const length = frames / rate;
  if (act === 'look' || act === 'fan') keeper(act, w);
  else if (w > length * (act === 'wipe' ? 2 : 1)) keeper('look', w);
  else keeper(act, act === 'wipe' ? w % length : w);
}

/** Keeper and customer of one shop at a moment. */
export function shopDuo(seed: number, t: number, day?: Day | null): Readonly<Sale> {
  const h0 = hash(seed * 5.71 + 2.3);
  const cycle = 30 + 16 * h0;
  const tt = t + 50 * h0;
  const n = Math.floor(tt / cycle);
  sale.cust = null;
  sale.cd = 0;
  sale.out = false;
  sale.al = 1;
  const visited = !day?.rain && hash(n * 1.93 + seed * 3.1) < 0.8;
  if (!visited || !visit(tt - n * cycle)) business(seed, tt, day ?? {});
  return sale;
}
