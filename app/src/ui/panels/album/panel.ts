// The album panel: yokai, decorations and passengers met, the robot's photos, the keepsake books and the achievements. What isn't
// found yet is an outline that gives a hint.
import { QM } from '../../../core/qm';
import { btn, byId, choose, el, label, lock, section, sfx } from '../../kit/dom';
import { game, labelled, t } from '../../kit/game';
import { decorIcon } from '../../kit/icons';
import { portrait } from '../../kit/portrait';
import { step } from '../../kit/steps';
import { toast } from '../../messages/toasts';
import { photosTab } from '../../photos/tab';
import { shotSave } from '../../share/photo-mode';
import type { Panel } from '../../sheet/panel';
import { rerender, turnTo } from '../../sheet/sheet';
import { collectionsButton } from '../collections/panel';
import { achTab } from './achievements';
import { detail } from './detail';
import { albumTabs, type KeepsakeTabs } from './keepsakes/album-tabs';
import { albumHint, albumSets, type Entry, nameKey, RAR_STAR, type SetId } from './sets';
import { albumTo, shown } from './shown';

const THUMB = 64;
type Tab = readonly [id: string, name: string, icon: string, count: string];

/** Without them the album has its own tabs. */
function keepsakes(): KeepsakeTabs | null {
  // Filled from inside the step's callback, and left null when albumTabs has no album to show.
  // rAlbum handles null by leaving the tabs out.
  let books: KeepsakeTabs | null = null;
  step('keepsake books', () => {
    books = albumTabs();
  });
  return books;
}

/**
 * Three known of twelve gives "3/12".
 */
const countOf = (entries: Entry[]) => `${entries.filter(({ known }) => known).length}/${entries.length}`;

/**
 * Pressing a tab changes `shown` through albumTo, inside turnTo. The row itself keeps no state:
 * the chosen tab is read from `shown.tab` when the row is built.
 */
function tabRow(tabs: Tab[]): HTMLElement {
  const row = el('div', 'tabs album-tabs', null, { role: 'group', 'aria-label': t('nav.album') });
  for (const [id, name, icon, count] of tabs) {
    const button = btn('', 'tab', () => turnTo(() => albumTo(id)));
    button.id = `tab-${id}`;
    button.append(
      el('span', 'ic', icon, { 'aria-hidden': 'true' }),
      el('span', 'lb', t(name)),
      el('small', null, count),
    );
    row.append(choose(label(button, t(name)), id === shown.tab));
    // Set after label has been called, so that the text with the count is the one that stays.
    button.ariaLabel = `${t(name)} ${count}`;
  }
  return row;
}

/**
 * Opens an entry, or closes it with null. The old id is read before it is overwritten, because
 * closing puts the focus back on that card. The redraw comes before the focus, since the target
 * button is built by it. Opening keeps the scroll position; closing lets the browser scroll to the
 * card.
 */
function select(id: string | null): void {
  const before = shown.entry;
  shown.entry = id;
  rerender();
  byId(id ? 'albumBack' : `card-${before}`)?.focus({ preventScroll: !!id });
}

/**
 * A known entry opens. An unknown one stays closed and gives its hint as a toast.
 */
function press(set: SetId, { id, known }: Entry): void {
  sfx(known ? 'ui' : 'tap');
  if (known) select(id);
  else toast(() => albumHint(set, id), '🔒');
}

/**
 * The name of an unknown entry is hidden, but its rarity still shows in the class, the title and
 * the stars. For passengers a tick follows the stars once their record has an end.
 */
function card(set: SetId, entry: Entry): HTMLElement {
  const { id, known, rar } = entry;
  const name = known ? t(nameKey(set, id)) : '???';
  const button = btn('', `card found r-${rar}`, () => press(set, entry));
  // select looks for this id when the entry is closed.
  button.id = `card-${id}`;
  button.title = t(`rar.${rar}`);
  button.append(
    set === 'decor' ? el('span', 'ic', decorIcon(id)) : portrait(id, THUMB, { silhouette: !known }),
    el('b', null, name),
    el('small', 'stars', `${RAR_STAR[rar]}${set === 'pass' && game().state!.met[id]?.end ? ' ✓' : ''}`),
  );
  // The visible name is only '???', so the spoken label gives the rarity and the hint instead.
  if (!known) button.ariaLabel = labelled(t(`rar.${rar}`), albumHint(set, id));
  return lock(button, !known);
}

/**
 * Memories held come first, in the order the state has them, then one locked line for each that is
 * missing. With 2 held of 5 in the data there are three locked lines.
 */
function memories(body: HTMLElement): void {
  const { memories: mine } = game().state!;
  const box = section(body, 'mem', 'ui.tabMem');
  if (!mine.length) box.append(el('p', 'muted', t('ui.noMem')));
  for (const id of mine) {
    const memory = el('article', 'memory');
    memory.append(el('b', null, `🔮 ${t(`mem.${id}.title`)}`), el('p', null, t(`mem.${id}.text`)));
    box.append(memory);
  }
  const rest = QM.DATA.memories.filter((id) => !mine.includes(id));
  box.append(...rest.map(() => el('p', 'memory locked', `🔒 ${t('ui.memLocked')}`)));
}

/**
 * Draws either one entry or the grid. The total at the top covers all three sets, not only the one
 * on show.
 */
function setTab(body: HTMLElement, set: SetId, sets: Record<SetId, Entry[]>): void {
  const all = Object.values(sets).flat();
  const total = { n: all.filter(({ known }) => known).length, max: all.length };
  body.append(el('p', 'muted', t('album.total', total)));
  // An entry id that isn't in this set finds nothing, and the grid is drawn.
  const chosen = sets[set].find(({ id }) => id === shown.entry);
  if (chosen) {
    detail(body, set, chosen, () => select(null));
    return;
  }
  const grid = el('div', 'album');
  grid.append(...sets[set].map((entry) => card(set, entry)));
  body.append(grid);
  if (sets[set].some(({ known }) => !known)) body.append(el('p', 'muted', t('album.tapHint')));
  // Memories have no tab of their own; they follow the passengers, and albumTo turns 'mem' into
  // 'pass' for that reason.
  if (set === 'pass') memories(body);
}

/**
 * Collects all counts first, since the row of tabs shows them for each tab, then draws the one
 * page that `shown.tab` names.
 */
function rAlbum(body: HTMLElement): void {
  const sets = albumSets();
  const books = keepsakes();
  const achs = game().achList();
  const tabs: Tab[] = [
    ['yokai', 'ui.tabYokai', '👺', countOf(sets.yokai)],
    ['decor', 'ui.tabDecor', '🪴', countOf(sets.decor)],
    ['pass', 'ui.tabPass', '🧳', countOf(sets.pass)],
    ['photos', 'ui.tabPhotos', '📸', String(game().state!.photos.length)],
    ...(books?.tabs ?? []),
    ['ach', 'ui.tabAch', '🏆', `${achs.filter(({ done }) => done).length}/${achs.length}`],
  ];
  // The tab remembered may be gone, for instance a keepsake tab when there are no books. This must
  // come before tabRow, which marks the chosen tab, and before the choice of page below, whose
  // last branch takes what is left for one of the three sets.
  if (!tabs.some(([id]) => id === shown.tab)) albumTo('yokai');
  body.append(tabRow(tabs));
  step('collections', collectionsButton, body, 'goals');
  if (shown.tab === 'photos') {
    // The button needs a renderer that can take a picture. Photos already taken are listed either
    // way.
    if (QM.Render?.shot) {
      const shoot = btn(`📷 ${t('ui.shot')}`, 'wide', shotSave);
      shoot.title = t('ui.shotHelp');
      body.append(shoot);
    }
    photosTab(body);
  } else if (shown.tab === 'ach') achTab(body);
  else if (books?.ids.has(shown.tab)) books.render(shown.tab, body);
  else setTab(body, shown.tab as SetId, sets);
}

/**
 * Sums the album up in one string that differs when its content does. The first photo's id is
 * there beside the number because a list can change and keep its length. Sightings go in by value,
 * so a repeated one counts: 2 and 1 give "2,1". Of passengers only the number met is used.
 */
function live(): string {
  const { state, achList } = game();
  if (!state) return '';
  const { photos, bestiary, met, memories: mine } = state;
  const seen = Object.values(bestiary).join();
  return [photos[0]?.id, photos.length, seen, Object.keys(met).length, mine.length, achList().length].join('|');
}

export const albumPanel: Panel = {
  render: rAlbum,
  live,
  // Forgets the open entry and photo but keeps the tab, so the album opens again on the same tab
  // with nothing enlarged.
  close() {
    Object.assign(shown, { entry: null, photo: 0 });
  },
};
