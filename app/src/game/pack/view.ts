// The pack as the robot's picture carries it, and as its panel lists it.
import type { PackState } from '../../core/records/state';
import type { PackView } from '../../core/records/view';
import { own } from '../../data/lookup';
import { V14 } from '../../data/pack';
import { stDone } from '../buildings/buildings';
import { packUpCost, packUpOk } from './bigger';
import { invCap, invCount, inventory } from './contents';
import { itemPrices, type TownPrice } from './prices';
import { v14S } from './record';

/** So many things look out of it. */
const SEEN = 8;
const pack: PackView = { items: [], n: 0, cap: 0, full: 0, lv: 0 };

export function packView(): PackView {
  const list = inventory();
  const { items } = pack;
  items.length = 0;
  for (let i = list.length - 1; i >= 0; i--)
    for (let n = list[i].n; n > 0 && items.length < SEEN; n--) items.push(list[i].id);
  pack.n = invCount();
  pack.cap = invCap();
  pack.full = pack.cap ? Math.min(1, pack.n / pack.cap) : 0;
  pack.lv = v14S().pack.lv;
  return pack;
}

export interface PackInfo {
  items: {
    id: string;
    n: number;
    src: string;
    home: string | null;
    icon: string;
    base: number;
    /** Local produce. */
    meib: boolean;
    prices: TownPrice[];
  }[];
  n: number;
  cap: number;
  lv: number;
  /** What the next size costs and holds. */
  next: { coins: number; wood?: number; part?: number; cap: number } | null;
  canUp: boolean;
  workshop: boolean;
  st: PackState['st'];
}

export function invInfo(): PackInfo {
  const { pack: size, st } = v14S();
  const cost = packUpCost();
  return {
    items: inventory().map(({ id, n, src, home }) => {
      const { icon = '•', p = 0, ...more } = own(V14.ITEMS, id) ?? {};
      return { id, n, src, home, icon, base: p, meib: 'meib' in more, prices: itemPrices(id, home) };
    }),
    n: invCount(),
    cap: invCap(),
    lv: size.lv,
    next: cost && { ...cost, cap: invCap(size.lv + 1) },
    canUp: packUpOk(),
    workshop: stDone('workshop'),
    st,
  };
}
