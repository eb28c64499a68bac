// The shop's catalogue by id, and the names of its things.
import { own } from '../../data/lookup';
import type { ShopRow } from '../../data/shop';
import { SHOP } from '../../data/shop';
import { inEnglish, T } from '../shared/texts';

export const shopItem = (id: string | null | undefined): ShopRow | null => own(SHOP, id) ?? null;

/** The key of its name; without one, the id itself. */
export function itemKey(id: string): string {
  const item = shopItem(id);
  if (!item || inEnglish(`shop.${id}`)) return item ? `shop.${id}` : id;
  const { decor, tier, mod, rep } = item;
  if (decor) return `decor.${decor}`;
  if (mod) return `mod.${mod}.name`;
  if (rep) return `rep.${rep}.name`;
  return item.kind === 'tier' ? `tier.${tier ?? 0}` : id;
}
export const itemName = (id: string): string => T(itemKey(id));
