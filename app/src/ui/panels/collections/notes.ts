// The watcher's notes: a picture for every find, a shade until it has been caught on screen, and where to look for it.
import type { CollectionsInfo } from '../../../core/records/collections';
import { NOTES, type NotesPage } from '../../../data/finds';
import { own } from '../../../data/lookup';
import { announce } from '../../cards/hold';
import { btn, choose, el } from '../../kit/dom';
import { game, t } from '../../kit/game';
import { townIcon } from '../../kit/icons';
import { findTile } from './tiles';
import { type Find, PAGE_ICON, share, turn, view } from './view';

/** When and where an unseen find shows, as far as that narrows it down. */
export function findHint({ id, g }: Pick<Find, 'id' | 'g'>): string {
  // A find without an entry in the notes gets empty lists, so only its page can add a hint.
  const { sc = [], ph = [], wx = [] } = own(NOTES.FIND, id) ?? {};
  const parts: string[] = [];
  if (g !== 'any') parts.push(`${PAGE_ICON[g]} ${t(`f22.g.${g}`)}`);
  // The town test comes first, so ride and town together give the town hint. The ride hint is for
  // exactly two scenes, one of them the ride, with the town hint ruled out.
  if (!sc.includes('station') && sc.includes('town')) parts.push(`🏘️ ${t('f22.h.town')}`);
  else if (sc.length === 2 && sc.includes('ride')) parts.push(`🚃 ${t('f22.h.ride')}`);
  // A single phase is named as it is. Several that include night but not day are summed up as
  // evening.
  if (ph.length === 1) parts.push(t(`f22.h.${ph[0]}`));
  else if (ph.includes('night') && !ph.includes('day')) parts.push(t('f22.h.evening'));
  // Snow wins when both snow and rain are listed.
  if (wx.includes('snow')) parts.push(t('f22.h.snow'));
  else if (wx.includes('rain')) parts.push(t('f22.h.rain'));
  return parts.join(' · ');
}

/**
 * The town is named only when the scene is a town and the record says which. Apart from the ride,
 * the rest reads as the station.
 */
function placeOf({ sc, town }: NonNullable<Find['e']>): string {
  if (sc === 'town' && town) return `${townIcon(town)} ${t(`town.${town}`)}`;
  return t(sc === 'ride' ? 'f22.w.ride' : 'f22.w.station');
}

/**
 * Gives the three texts that both the card and the announcement use, so they say the same. An
 * unseen find hides its name but still shows its category, with the hint where the sighting would
 * stand.
 */
function words(find: Find, { catIcon }: CollectionsInfo): [name: string, text: string, more: string] {
  const { id, cat, e } = find;
  if (!e) return [t('f22.unknown'), `${catIcon[cat]} ${t(`f22.cat.${cat}`)}`, findHint(find)];
  const seen = t('f22.seen', { where: placeOf(e), d: e.d, h: game().hm(e.h), se: t(`f22.g.${e.se}`) });
  const times = e.n > 1 ? ` · ${t('f22.times', { n: e.n })}` : '';
  return [`${catIcon[cat]} ${t(`f22.${id}`)}`, t(`f22.d.${id}`), seen + times];
}

function card(find: Find, info: CollectionsInfo): HTMLElement {
  const box = el('article', find.e ? 'c22-card' : 'c22-card unseen');
  const [name, text, more] = words(find, info);
  const told = el('div');
  told.append(el('b', null, name), el('p', null, text));
  // The hint can be empty, and then no empty line is left.
  if (more) told.append(el('small', null, more));
  const picture = findTile(find, 'card');
  if (picture) box.append(picture);
  box.append(told);
  return box;
}

/**
 * Each chip counts its own page out of all finds, whatever filter is on. Choosing one clears the
 * selected find, which might not be on the new page.
 */
function filters(all: Find[], pages: readonly NotesPage[]): HTMLElement {
  const row = el('div', 'c22-chips', null, { role: 'group', 'aria-label': t('c22.tab.notes') });
  const chip = (grp: typeof view.grp, label: string, covered: Find[]) =>
    choose(
      btn(`${label} ${share(covered)}`, 'small', () => turn({ grp, sel: null })),
      view.grp === grp,
    );
  row.append(
    chip('all', `🔭 ${t('f22.all')}`, all),
    ...pages.map((page) =>
      chip(
        page,
        `${PAGE_ICON[page]} ${t(`f22.g.${page}`)}`,
        all.filter(({ g }) => g === page),
      ),
    ),
  );
  return row;
}

function tile(find: Find, info: CollectionsInfo): HTMLElement {
  const { id, e } = find;
  // A second press on the chosen tile closes its card. Only opening is announced, and only after
  // the view has turned.
  const button = btn('', e ? 'c22-tile' : 'c22-tile unseen', () => {
    const sel = view.sel === id ? null : id;
    turn({ sel });
    if (sel) announce(...words(find, info));
  });
  button.id = `c22-${id}`;
  const picture = findTile(find, 'grid');
  if (picture) button.append(picture);
  button.append(el('span', null, t(e ? `f22.${id}` : 'f22.unknown')));
  return choose(button, view.sel === id);
}

export function notesTab(body: HTMLElement, info: CollectionsInfo): void {
  const { finds, groups } = info;
  const list = view.grp === 'all' ? finds : finds.filter(({ g }) => g === view.grp);
  // Searched in the filtered list, so a find that the filter hides isn't shown on the card; the
  // tip stands there instead.
  const chosen = list.find(({ id }) => id === view.sel);
  const grid = el('div', 'c22-grid');
  grid.append(...list.map((find) => tile(find, info)));
  body.append(filters(finds, groups), chosen ? card(chosen, info) : el('p', 'muted', t('f22.tip')), grid);
}
