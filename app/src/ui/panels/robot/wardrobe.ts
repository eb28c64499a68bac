// The souvenirs that the robot owns, and which he wears. He chooses himself; the player may ask for something else.
import { QM } from '../../../core/qm';
import { btn, choose, el, line } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';

export function wearBlock(box: HTMLElement): void {
  const { wearOwn, wear: worn } = game().state!.robot;
  const { wear, wearSlots } = QM.DATA;
  box.append(line('muted', 'ui.wearHelp'));
  if (!wearOwn.length) {
    box.append(line('muted', 'ui.wearEmpty'));
    return;
  }
  const items = wearOwn.filter((id): id is keyof typeof wear => Object.hasOwn(wear, id));
  for (const slot of wearSlots) {
    const own = items.filter((id) => wear[id].slot === slot);
    if (!own.length) continue;
    const chip = (text: string, id: string | null) =>
      choose(
        btn(text, 'chip', () => {
          if (game().setWear(slot, id)) rerender();
        }),
        worn[slot] === id,
      );
    const row = el('div', 'wear-row', null, { role: 'group', 'aria-label': t(`wslot.${slot}`) });
    const chips = el('div', 'chips');
    chips.append(
      chip(`∅ ${t('ui.wearNone')}`, null),
      ...own.map((id) => chip(`${wear[id].icon} ${t(`wear.${id}`)}`, id)),
    );
    row.append(el('span', 'wear-slot', t(`wslot.${slot}`)), chips);
    box.append(row);
  }
}
