// The pack panel: what the robot carries to sell in towns, where each thing came from and where it sells best. The player may pay for
// a bigger pack.
import { own } from '../../../data/lookup';
import { V14 } from '../../../data/pack';
import type { PackInfo } from '../../../game/pack/view';
import type { AddedPanel } from '../../api';
import { btn, el, sfx } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { rerender } from '../../sheet/sheet';
import { bar, head, list, matIcon, note, row } from '../station/parts';

/** The town that he walks about in. */
function townNow(): string | undefined {
  const act = game().state?.act;
  return act?.id === 'town' ? act.town : undefined;
}

function thing({ id, n, src, home, icon, meib, prices }: PackInfo['items'][number]): HTMLElement {
  const from = `${own(V14.SRC_ICON, src) ?? ''} ${t(`i14.src.${src}`)}`.trim();
  const sells = prices.map(({ town, p }) => `${t(`town.${town}`)} ~${p}`).join(' · ');
  return row('', icon, `${t(`i14.${id}`)}${n > 1 ? ` ×${n}` : ''}`, [
    home ? `${from} · ${t(`town.${home}`)}` : from,
    el('small', 's qm14-pr', `🪙 ${sells}`),
    meib && home && home === townNow() && `↓ ${t('ui14.inv.home')}`,
  ]);
}

function bigger({ next, workshop, canUp }: PackInfo): HTMLElement {
  const box = el('div', 'qmst-slot');
  if (!next) box.append(note(t('ui14.inv.max')));
  else if (!workshop) box.append(note(`🔒 ${t('ui14.inv.upNeed')}`));
  else {
    const { cap, ...costs } = next;
    const price = Object.entries(costs).map(([id, n]) => `${id === 'coins' ? '🪙' : matIcon(id)}${n}`);
    const enlarge = () => {
      if (!game().packUp()) return;
      sfx('ui');
      rerender();
    };
    const button = btn(`${t('ui14.inv.up', { cap })} · ${price.join(' ')}`, 'wide soft', enlarge, !canUp);
    button.id = 'packUp';
    box.append(button);
  }
  return box;
}

function render(body: HTMLElement): void {
  const carried = game().inv();
  if (!carried) {
    body.append(note('—'));
    return;
  }
  const { n, cap, st, items } = carried;
  const title = t('ui14.inv.cap', { n, cap });
  const fullness = bar(n / Math.max(1, cap), title);
  fullness.classList.add('qm14-bar');
  body.append(head('🎒', title, fullness, t('ui14.inv.stats', { got: st.got, sold: st.sold, coins: st.coins })));
  body.append(items.length ? list(items.map(thing)) : note(t('ui14.inv.empty')));
  body.append(bigger(carried), note(t('ui14.inv.help')));
}

const live = () => JSON.stringify([game().inv(), townNow()]);

export const packPanel: AddedPanel = { icon: '🎒', title: 'ui14.inv.title', render, live };
