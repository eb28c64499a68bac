// Small arithmetic on cost records: what is held, what is paid, and how an amount reads. Prices and selling live elsewhere.
import type { Cost } from '../../core/records/state';
import { own } from '../../data/lookup';
import { RES_ICON } from '../../data/resources';
import { state } from '../records';

export const held = (id: string) => own(state.res, id) ?? 0;

/** Amounts of some of the things that there are, as a table names them. */
export type Amounts = Readonly<Partial<Cost>>;
export const amountsOf = (cost: Amounts) => Object.entries(cost) as [id: string, n: number][];

export const canPay = (cost: Amounts) => amountsOf(cost).every(([id, n]) => held(id) >= n);
/** Callers ask `canPay` first. */
export function pay(cost: Amounts): void {
  for (const [id, n] of amountsOf(cost)) state.res[id] = held(id) - n;
}

/** What he has promised to bring somebody. */
export function promised(id: string): number {
  let sum = 0;
  for (const { kind, m, n = 0 } of state.v12.q.act) if (kind === 'collect' && m === id) sum += n;
  return sum;
}
/** What he may build with. */
export const unpromised = (id: string) => Math.max(0, held(id) - promised(id));
export const canMats = (m: Amounts) => amountsOf(m).every(([id, n]) => unpromised(id) >= n);
/** Takes what there is: what was missing has been paid for in coins. */
export function payMats(m: Amounts): void {
  for (const [id, n] of amountsOf(m)) state.res[id] = held(id) - Math.min(n, unpromised(id));
}

export const resIcon = (id: string) => own(RES_ICON, id) ?? '';
const written = (amounts: [string, number][]) => amounts.map(([id, n]) => `${resIcon(id)}${n}`).join(' ');
export const costText = (cost: Amounts) => written(amountsOf(cost));
/** The same without zero amounts. */
export const resText = (r: Cost) => written(Object.entries(r).filter(([, n]) => n));
