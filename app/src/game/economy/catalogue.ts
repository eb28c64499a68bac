// The shop's catalogue by id, and the names of its things.
import { own } from '../../data/lookup';
import type { ShopRow } from '../../data/shop';
import { SHOP } from '../../data/shop';
import { inEnglish, T } from '../shared/texts';

export const shopItem = (id: string | null | undefined): ShopRow | null => own(SHOP, id) ?? null;

export function itemName(id: string): string {
  const item = shopItem(id);
  if (!item) return id;
  if (inEnglish(`shop.${id}`)) return T(`shop.${id}`);
  const { decor, tier, mod, rep } = item;
  if (decor) return T(`decor.${decor}`);
  if (mod) return T(`mod.${mod}.name`);
  if (rep) return T(`rep.${rep}.name`);
  return item.kind === 'tier' ? T(`tier.${tier ?? 0}`) : id;
}
