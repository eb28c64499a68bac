// The older modules for arms and legs, and the robot's paint.
import { QM } from '../../../core/qm';
import { ROBOT_COLORS } from '../../../data/robot-colors';
import type { ShopRow } from '../../../data/shop';
import { btn, choose, el, label, lock, section, sfx } from '../../kit/dom';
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

/** His paints are colour sets as well; one that he may not have yet says from when. */
function paintButton(id: string, color: string): HTMLButtonElement {
  const { state, setPaint, colorOk } = game();
  const { parts, colorId, paint } = state!.robot;
  const set = ROBOT_COLORS.find((one) => one.id === id);
  const free = !set || !parts || colorOk(set);
  const button = btn('', 'swatch', () => {
    if (!free) {
      sfx('tap');
      return;
    }
    setPaint(id);
    rerender();
  });
  button.style.background = color;
  const name = t(`paint.${id}`);
  label(button, free ? name : t('ui.remark', { a: name, b: t('ui6.ws.colorLock', { n: set.lvl ?? 1 }) }));
  return lock(choose(button, (parts ? colorId : paint) === id), !free);
}

function swatches(): HTMLElement {
  const row = el('div', 'swatches');
  row.append(...Object.entries(QM.DATA.paints).map(([id, color]) => paintButton(id, color)));
  return row;
}

export function workshopSection(body: HTMLElement): void {
  const modules = Object.entries(QM.DATA.modules);
  const slots = (['arms', 'legs'] as const).map((slot) => {
    const cards = modules.filter(([, row]) => row.slot === slot).map(([id]) => moduleCard(id, slot));
    return { slot, cards: cards.filter((card) => card !== null) };
  });
  const shown = slots.filter(({ cards }) => cards.length);
  const box = section(body, 'workshop', shown.length ? 'ui.modules' : 'ui.look');
  for (const { slot, cards } of shown) {
    const grid = el('div', 'grid');
    grid.append(...cards);
    box.append(el('h4', null, t(`ui.slot.${slot}`)), grid);
  }
  if (shown.length) box.append(el('h4', null, t('ui.look')));
  box.append(swatches());
}
