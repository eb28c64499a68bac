// The train's cars and the decorations in them, which the player may rearrange.
import type { DecorItem } from '../../../core/records/state';
import { btn, el, label, line, section } from '../../kit/dom';
import { comma, game, t } from '../../kit/game';
import { decorIcon } from '../../kit/icons';
import { row } from '../../kit/rows';
import { mini } from '../../kit/state';
import { rerender } from '../../sheet/sheet';
import { freeSlot, nextSlot, otherCar } from './moves';

function emptyText(kind: string): string | null {
  if (kind === 'cargo') return t('train.cargoD');
  return t(kind === 'loco' ? 'train.locoD' : 'train.noDecor', { name: game().robotName() });
}

/**
 * Cars are counted from 0 in the save and from 1 on screen, so index 0 is shown as car 1.
 */
const carName = (i: number) => `${i + 1}. ${t(`car.${game().state!.train.cars[i]}`)}`;

/**
 * Builds one decoration's row with its arrows. The arrows wrap round the six places: from slot 5,
 * shown as place 6, the right arrow leads to slot 0, shown as place 1.
 */
function decorRow(car: number, { id, slot }: DecorItem): HTMLElement {
  const { train } = game().state!;
  const name = t(`decor.${id}`);
  const place = (n: number) => t('train.slot', { n: n + 1 });
  const mover = (sign: string, toCar: number, toSlot: number, goal: string) => {
    // The car and slot to move from are fixed when the row is drawn. The redraw after a move is
    // what gives the buttons their new starting place.
    const move = () => {
      game().moveDecor(car, slot, toCar, toSlot);
      rerender();
    };
    return label(btn(sign, 'small', move), `${name}: ${goal}`);
  };
  const [before, after] = [nextSlot(slot, -1), nextSlot(slot, 1)];
  const buttons = el('span', 'movers');
  buttons.append(mover('◀', car, before, place(before)), mover('▶', car, after, place(after)));
  // A negative index means that no other car takes decorations, and the third button is then left
  // out. In a full car freeSlot names the same slot.
  const other = otherCar(train, car);
  if (other >= 0) buttons.append(mover('⇄', other, freeSlot(train, other, slot), carName(other)));
  return row(el('li'), decorIcon(id), name, [place(slot)], buttons);
}

function carBox(kind: string, car: number): HTMLElement {
  // Sorts a copy, so the order in the save stays as it is. A car without an entry counts as empty.
  const decor = (game().state!.train.decor[car] ?? []).toSorted((a, b) => a.slot - b.slot);
  const box = el('section', 'car');
  box.append(el('h4', null, carName(car)));
  // The locomotive gets its text in any case, other cars only when they hold nothing.
  if (kind === 'loco' || !decor.length) box.append(el('p', 'muted', emptyText(kind)));
  if (!decor.length) return box;
  const list = el('ul', 'rows');
  list.append(...decor.map((item) => decorRow(car, item)));
  box.append(list);
  return box;
}

export function carsSection(body: HTMLElement): void {
  const { cars, store } = game().state!.train;
  const box = section(body, 'cars', 'train.cars');
  box.append(...cars.map(carBox));
  if (store.length)
    box.append(el('p', null, t('train.store', { items: store.map((id) => t(`decor.${id}`)).join(comma()) })));
  // In the strip a tap on a thing moves nothing: there the arrows do.
  if (!mini) box.append(line('muted', 'train.help'));
}
