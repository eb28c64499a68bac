// The older modules for arms and legs, and the robot's paint.
import { QM } from '../../../core/qm';
import type { ShopRow } from '../../../data/shop';
import { btn, choose, el, label, lock, section } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { MOD_ICON } from '../../kit/icons';
import { toast } from '../../messages/toasts';
import { rerender } from '../../sheet/sheet';

type Slot = 'arms' | 'legs';

/** Wishes for a module that a shop has. */
function wishFor(item: string): void {
  const { available, setWish, itemName } = game();
  if (!available(item)) return;
  setWish(item);
  toast(() => t('toast.wish', { item: itemName(item) }), '⭐');
  rerender();
}

function moduleCard(id: string, slot: Slot): HTMLElement | null {
  const { state, shopItem, equip } = game();
  const { own, [slot]: worn } = state!.robot;
  const item = `mod_${id}`;
  const row = shopItem(item);
  const shop: Record<string, ShopRow | undefined> = QM.DATA.shop;
  const mine = Object.hasOwn(own, id) && !!own[id];
  // What no shop sells any more is only shown to those who have it.
  if (!mine && shop[item]?.retired) return null;
  const on = mine && worn === id;
  const last = mine ? t(on ? 'ui.equipped' : 'ui.equip') : row ? `${row.price} 🪙` : '';
  const card = btn('', 'card', () => {
    if (!mine) wishFor(item);
    else {
      equip(id);
      rerender();
    }
  });
  card.append(
    el('span', 'ic', MOD_ICON.get(id), { 'aria-hidden': 'true' }),
    el('b', null, t(`mod.${id}.name`)),
    el('small', null, t(`mod.${id}.fx`)),
    el('span', 'tag', last),
  );
  return lock(choose(card, on), !mine);
}

function swatches(): HTMLElement {
  const { state, setPaint } = game();
  const row = el('div', 'swatches');
  for (const [id, color] of Object.entries(QM.DATA.paints)) {
    const swatch = btn('', 'swatch', () => {
      setPaint(id);
      rerender();
    });
    swatch.style.background = color;
    row.append(choose(label(swatch, t(`paint.${id}`)), state!.robot.paint === id));
  }
  return row;
}

export function workshopSection(body: HTMLElement): void {
  const box = section(body, 'workshop', 'ui.modules');
  const modules = Object.entries(QM.DATA.modules);
  for (const slot of ['arms', 'legs'] as const) {
    const cards = modules.filter(([, row]) => row.slot === slot).map(([id]) => moduleCard(id, slot));
    const shown = cards.filter((card) => card !== null);
    if (!shown.length) continue;
    const grid = el('div', 'grid');
    grid.append(...shown);
    box.append(el('h4', null, t(`ui.slot.${slot}`)), grid);
  }
  box.append(el('h4', null, t('ui.look')), swatches());
}
