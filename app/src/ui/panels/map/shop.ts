// What the towns' shops sell, and the player's wish among it. The robot buys by himself; a wish goes first on his list.
import { QM } from '../../../core/qm';
import { keys, own } from '../../../data/lookup';
import type { ShopKind, ShopRow } from '../../../data/shop';
import { goalBlock } from '../../kit/blocks';
import { btn, el, label, line, section } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { decorIcon, KIND_ICON, MOD_ICON } from '../../kit/icons';
import { row, tag, townSigns } from '../../kit/rows';
import { toast } from '../../messages/toasts';
import { rerender } from '../../sheet/sheet';

/** In the order of the lists. Train tiers are the depot's. */
const KINDS: Exclude<ShopKind, 'tier'>[] = [
  'home',
  'mod',
  'station',
  'train',
  'car',
  'livery',
  'paint',
  'decor',
  'look',
];

function wishFor(id: string | null): void {
  const { itemName, setWish } = game();
  if (!setWish(id)) return;
  if (id) toast(() => t('toast.wish', { item: itemName(id) }), '⭐');
  rerender();
}

function signOf({ kind, decor, mod, icon }: ShopRow): string {
  if (kind === 'decor') return decorIcon(decor ?? '');
  return (mod && MOD_ICON.get(mod)) || icon || KIND_ICON.get(kind) || '';
}

function itemRow(id: string, item: ShopRow): HTMLElement {
  const { state, owned, available, itemName } = game();
  const name = itemName(id);
  const mine = owned(id);
  const free = !mine && available(id);
  const price = el('small', null, `${item.price}\u00a0🪙 · `);
  price.append(item.kind === 'home' ? t(`shop.${id}.d`) : townSigns(item.towns));
  let end: HTMLElement | null = null;
  if (mine) end = tag('✓');
  else if (state!.wish === id) end = tag(`⭐ ${t('ui.wished')}`);
  else if (state!.goal?.id === id) end = tag('🎯');
  else if (free)
    end = label(
      btn('⭐', 'small', () => wishFor(id)),
      `${t('ui.wish')}: ${name}`,
    );
  const node = row(el('li'), signOf(item), name, [price], ...(end ? [end] : []));
  node.classList.toggle('done', mine);
  node.classList.toggle('locked', !mine && !free);
  return node;
}

export function shopSection(body: HTMLElement): void {
  const { state, owned } = game();
  const box = section(body, 'shop', 'ui.shop');
  box.append(line('muted', 'ui.shopHelp'));
  goalBlock(box);
  if (state!.wish) box.append(btn(`✕ ${t('ui.wishClear')}`, 'wide', () => wishFor(null)));
  const { shop } = QM.DATA;
  for (const kind of KINDS) {
    // What no shop sells any more is only shown to those who have it.
    const items = keys(shop).filter((id) => shop[id].kind === kind && (!shop[id].retired || owned(id)));
    if (!items.length) continue;
    const list = el('ul', 'rows');
    list.append(...items.map((id) => itemRow(id, own(shop, id)!)));
    const count = kind === 'home' ? ` · ${items.filter(owned).length}/${items.length}` : '';
    box.append(el('h4', null, `${KIND_ICON.get(kind)} ${t(`shopk.${kind}`)}${count}`), list);
  }
}
