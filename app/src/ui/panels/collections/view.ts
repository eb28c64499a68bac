// What the collections' panel is showing. It lasts as long as the page, so the panel opens again where it was left.
import type { CollectionsInfo } from '../../../core/records/collections';
import type { NotesPage } from '../../../data/finds';
import { sfx } from '../../kit/dom';
import { game } from '../../kit/game';
import { rerender } from '../../sheet/sheet';

export type Tab = 'goals' | 'notes' | 'letters';
export type Find = CollectionsInfo['finds'][number];
export type Letter = CollectionsInfo['letters'][number];

export const view = {
  tab: 'goals' as string,
  grp: 'all' as 'all' | NotesPage,
  sel: null as string | null,
  letter: null as string | null,
};

export const collections = (): CollectionsInfo | null => game().f22?.() ?? null;

export const PAGE_ICON: Readonly<Record<NotesPage, string>> = {
  spring: '🌸',
  summer: '☀️',
  autumn: '🍁',
  winter: '❄️',
  any: '🍃',
};

/** What was picked on the former tab is forgotten. */
export const chooseTab = (tab: string) => Object.assign(view, { tab, sel: null, letter: null });

/** A press in the panel: it shows something else from now on. */
export function turn(change: Partial<typeof view>): void {
  Object.assign(view, change);
  sfx('ui');
  rerender();
}

export const share = (some: readonly { e: unknown }[]) => `${some.filter(({ e }) => e).length}/${some.length}`;
