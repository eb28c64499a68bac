// The achievements: their tab in the album, and the notice that leads there.
import { QM } from '../../../core/qm';
import { miniBadge } from '../../kit/badge';
import { el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { row, tag } from '../../kit/rows';
import { mini } from '../../kit/state';
import { tell } from '../../messages/toasts';
import { closeSheet, openPanel } from '../../sheet/sheet';
import { albumTo } from './shown';

type Achieved = ReturnType<ReturnType<typeof game>['achList']>[number];

const share = ({ p, n }: Achieved) => (n ? Math.min(1, p / n) : 0);

function achRow(one: Achieved): HTMLElement {
  const { id, icon, n, p, done } = one;
  const lines: (string | Node)[] = [t(`ach.${id}.d`)];
  if (!done && n > 1) {
    const track = el('span', 'track');
    const fill = el('i', 'fill');
    fill.style.width = `${Math.round(share(one) * 100)}%`;
    track.append(fill);
    lines.push(track);
  }
  const node = row(el('li'), icon, t(`ach.${id}`), lines, tag(done ? t('ach.done', { d: done }) : `${p}/${n}`));
  if (done) node.classList.add('done');
  return node;
}

export function achTab(body: HTMLElement): void {
  const all = game().achList();
  const earned = all.filter(({ done }) => done);
  body.append(el('p', 'muted', t('ach.count', { n: earned.length, max: all.length })));
  const list = el('ul', 'rows achs');
  const open = all.filter(({ done }) => !done).toSorted((a, b) => share(b) - share(a));
  list.append(...[...earned, ...open].map(achRow));
  body.append(list);
}

/** Tells of a new achievement; false for one that the album doesn't know. */
export function achToast(id: string): boolean {
  const ach = QM.DATA.ACH.find((one) => one.id === id);
  if (!ach) return false;
  if (mini) {
    miniBadge();
    return true;
  }
  const lead = () => {
    closeSheet(true);
    albumTo('ach');
    openPanel('album');
  };
  tell({ text: () => t('toast.ach', { ach: t(`ach.${id}`) }), icon: ach.icon, click: lead, cls: 'ach' });
  return true;
}
