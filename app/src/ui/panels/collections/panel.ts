// The collections' panel: long goals, the watcher's notes and the letters; and the button by which album and journal open it.
import type { CollectionsInfo } from '../../../core/records/collections';
import type { AddedPanel } from '../../api';
import { btn, choose, el, label, sfx } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { openPanel, turnTo } from '../../sheet/sheet';
import { goalsTab } from './goals';
import { lettersTab } from './letters';
import { notesTab } from './notes';
import { chooseTab, collections, share, type Tab, view } from './view';

const TABS: [id: Tab, icon: string][] = [
  ['goals', '🗂️'],
  ['notes', '🔭'],
  ['letters', '✉️'],
];
const DRAW: Record<string, typeof goalsTab | undefined> = { notes: notesTab, letters: lettersTab };

const goalShare = ({ coll }: CollectionsInfo) => `${coll.filter(({ done }) => done).length}/${coll.length}`;

function tabRow(body: HTMLElement, info: CollectionsInfo): void {
  const counts = { goals: goalShare(info), notes: share(info.finds), letters: share(info.letters) };
  const current = DRAW[view.tab] ? view.tab : 'goals';
  const row = el('div', 'tabs c22-tabs', null, { role: 'group', 'aria-label': t('c22.title') });
  for (const [id, icon] of TABS) {
    const name = t(`c22.tab.${id}`);
    const button = btn('', 'tab', () => turnTo(() => chooseTab(id)));
    button.append(
      el('span', 'ic', icon, { 'aria-hidden': 'true' }),
      el('span', 'lb', name),
      el('small', null, counts[id]),
    );
    const news = id === 'letters' && (info.unread > 0 || info.box);
    if (news) button.append(el('i', 'c22-dot'));
    button.id = `c22-tab-${id}`;
    row.append(choose(label(button, name), id === current));
    button.ariaLabel = [name, counts[id], news && t('ui6.new')].filter(Boolean).join(' ');
  }
  body.append(row);
}

function render(body: HTMLElement): void {
  const info = collections();
  if (!info) {
    body.append(el('p', 'muted', '…'));
    return;
  }
  tabRow(body, info);
  (DRAW[view.tab] ?? goalsTab)(body, info);
}

function live(): string {
  const info = collections();
  if (!info) return '';
  const { coll, shop, finds, letters, unread, box, seasons } = info;
  const known = [finds, letters].map((all: { e: { n: number } | null }[]) => all.map(({ e }) => e?.n ?? 0).join(''));
  return [coll.map(({ p }) => p), shop.map(({ own }) => own), known, unread, box, Object.keys(seasons)].join('|');
}

function open(tab?: string): void {
  if (tab) chooseTab(tab);
  openPanel('coll22');
}

/** Leads from the album to the goals, and from the journal to the letters. */
export function collectionsButton(body: HTMLElement, tab?: Tab): void {
  const info = game().state?.tut.done ? collections() : null;
  if (!info) return;
  const letters = tab === 'letters';
  const text = letters
    ? `✉️ ${t('c22.tab.letters')} ${share(info.letters)}${info.unread ? ' •' : ''}`
    : `🗂️ ${t('c22.title')} ${goalShare(info)}`;
  const button = btn(text, 'wide soft', () => {
    sfx('ui');
    open(tab ?? 'goals');
  });
  button.id = `c22-open-${tab ?? 'goals'}`;
  body.append(button);
}

export const collectionsPanel: AddedPanel = { icon: '🗂️', title: 'c22.title', render, live };

/** `QM.F22UI`. Others may choose the tab before they open the panel. */
export const Collections = Object.assign(view, { open, button: collectionsButton });
