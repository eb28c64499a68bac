// The album's three books of keepsakes: station stamps with their seasonal forms, station lunch boxes, and postcards with autographs
// and the small things that he has brought home.
import { V11 } from '../../../../data/album';
import { own } from '../../../../data/lookup';
import type { KeepsakeAlbum } from '../../../../game/keepsakes/album';
import { el } from '../../../kit/dom';
import { comma, game, t } from '../../../kit/game';
import { colButton } from '../../../share/overlay';
import { lunchBoxPicture, postcardPicture, stampPicture } from './pictures';

/** From so many on a collection is worth sharing. */
const WORTH_SHARING = 3;

type Stamp = KeepsakeAlbum['stamps'][number];
type LunchBox = KeepsakeAlbum['ekiben'][number];
type Postcard = KeepsakeAlbum['cards'][number];

/**
 * A `d` of 0 means not obtained yet; above 0 it is the day that dayText shows.
 */
const had = ({ d }: { d: number }) => d > 0;
/**
 * Two obtained out of five gives "2/5".
 */
const count = (all: { d: number }[]) => `${all.filter(had).length}/${all.length}`;
/**
 * This one id has its name under a key of its own; the others are looked up under `town.`.
 */
const placeName = (id: string) => t(id === 'dovurodi' ? 'v11.dovurodi' : `town.${id}`);
const dayText = (d: number) => (d > 0 ? t('ui.dayShort', { n: d }) : t('ui11.unknown'));
/**
 * Cards with `famous` set are autographs. They appear in the grid of postcards but stay out of its
 * count, out of the tab's count and out of the threshold for sharing.
 */
const towns = ({ cards }: KeepsakeAlbum) => cards.filter(({ famous }) => !famous);

/**
 * An unknown keepsake loses only its name, to '???'; the picture and the small line are shown as
 * given. The picture is a canvas that pictures.ts keeps and hands out again, and a node has one
 * place in the page, so two cells asking for the same picture would leave the first without it.
 */
function cell(kind: string, known: boolean, picture: Node, name: string, line: string): HTMLElement {
  const item = el('li', `v11-cell ${kind}${known ? '' : ' unknown'}`);
  item.append(picture, el('b', 'v11-ct', known ? name : '???'), el('small', 'v11-cs', line));
  return item;
}

/**
 * `cls` is glued to the class name as it is, so it must start with a space, as ' wide' does.
 */
function grid(cells: HTMLElement[], cls = ''): HTMLElement {
  const box = el('ul', `v11-grid${cls}`);
  box.append(...cells);
  return box;
}

/**
 * The large stamp depends on the day alone, the small ones on the seasons recorded in `s`. Each
 * season gets a small picture, taken or not, so the rows of different stamps line up.
 */
function stampCell({ id, d, s }: Stamp, seasons: readonly string[]): HTMLElement {
  const item = cell('st', d > 0, stampPicture(id, null, d > 0), placeName(id), dayText(d));
  const got = seasons.filter((season) => own(s, season));
  const names = got.map((season) => t(`season.${season}`)).join(comma());
  // The row is announced as one image that names the seasons taken. With none taken there is
  // nothing to name, so it gets neither role nor label.
  const row = el('div', 'v11-ses', null, got.length ? { role: 'img', 'aria-label': names, title: names } : undefined);
  row.append(...seasons.map((season) => stampPicture(id, season, got.includes(season))));
  item.append(row);
  return item;
}

function stampsPage(body: HTMLElement, { stamps, seasons }: KeepsakeAlbum): void {
  // Adds up the season entries of all stamps. With 4 seasons and 10 stamps the most is 40, so
  // three entries show as 3/40.
  const seasonal = stamps.reduce((n, { s }) => n + Object.keys(s).length, 0);
  const all = seasons.length * stamps.length;
  body.append(
    el('p', 'acount', `${count(stamps)} · ${t('ui11.seasonal')} ${seasonal}/${all}`),
    el('p', 'muted small', t('ui11.stampsHint')),
    grid(stamps.map((stamp) => stampCell(stamp, seasons))),
  );
}

/** Where to find one. */
function sold({ town, season }: LunchBox): string {
  // A town wins over a season. With a season alone the box is sold anywhere in that season, and
  // with neither it comes from the merchant.
  if (town) return placeName(town);
  return season ? `${t(`season.${season}`)} · ${t('ui11.any')}` : `🛒 ${t('v11.merchant.t')}`;
}

function lunchBoxesPage(body: HTMLElement, { ekiben }: KeepsakeAlbum): void {
  body.append(
    el('p', 'acount', count(ekiben)),
    el('p', 'muted small', t('ui11.ekiHint')),
    grid(ekiben.map((box) => cell('ek', had(box), lunchBoxPicture(box), t(`eki.${box.id}`), sold(box)))),
  );
}

/**
 * An autograph is named after the person in `famous`, a plain card after its place. The day line
 * is filled for both in the same way.
 */
function postcardCell({ id, famous, d }: Postcard): HTMLElement {
  const name = famous ? t('ui11.auto', { who: t(`famous.${famous}`) }) : placeName(id);
  return cell('pc', d > 0, postcardPicture(id, d > 0, 'v11-pcs'), name, dayText(d));
}

/**
 * An empty list adds nothing, not even its heading.
 */
function brought(body: HTMLElement, heading: string, things: string[]): void {
  if (things.length) body.append(el('h4', 'v11-h', heading), el('p', 'v11-things', things.join(' · ')));
}

function postcardsPage(body: HTMLElement, album: KeepsakeAlbum): void {
  const { cards, souv, finds, decor } = album;
  // Returns a function for map that puts the icon before the name. An id without an icon would
  // leave a leading space, which trim takes away.
  const iconed = (icons: object, kind: string) => (id: string) =>
    `${own(icons as Record<string, string>, id) ?? ''} ${t(`${kind}.${id}`)}`.trim();
  body.append(
    el('p', 'acount', count(towns(album))),
    el('p', 'muted small', t('ui11.cardsHint')),
    grid(cards.map(postcardCell), ' wide'),
  );
  brought(body, t('ui11.souv'), souv.map(iconed(V11.SOUV_ICON, 'souv')));
  brought(body, t('ui11.finds'), finds.map(iconed(V11.FIND_ICON, 'find')));
  brought(
    body,
    t('ui11.decor'),
    decor.map((id) => t(`m11.${id}`)),
  );
}

/** The album tabs of the keepsake books. */
export interface KeepsakeTabs {
  ids: ReadonlySet<string>;
  /** Id, text key of the name, icon, count. */
  tabs: readonly (readonly [id: string, name: string, icon: string, count: string])[];
  render(id: string, body: HTMLElement): void;
}

/**
 * Gives null when the game has no keepsake album, and the panel then leaves these tabs out. The
 * counts are worked out here, so the tabs must be asked for again after a change; the panel does
 * so at each render.
 */
export function albumTabs(): KeepsakeTabs | null {
  const album = game().album11();
  if (!album) return null;
  const { stamps, ekiben } = album;
  // Keyed by tab id. `set` is the name handed to the share button, which differs for lunch boxes:
  // tab 'eki', set 'ekiben'. `of` is the list that decides whether there is enough to share.
  const pages = {
    stamps: { set: 'stamps', of: stamps, draw: stampsPage },
    eki: { set: 'ekiben', of: ekiben, draw: lunchBoxesPage },
    cards: { set: 'cards', of: towns(album), draw: postcardsPage },
  } as const;
  return {
    ids: new Set(Object.keys(pages)),
    tabs: [
      ['stamps', 'ui11.tabStamps', '🔴', count(stamps)],
      ['eki', 'ui11.tabEki', '🍱', count(ekiben)],
      ['cards', 'ui11.tabCards', '💌', count(towns(album))],
    ],
    render(id, body) {
      // An id that isn't one of these pages leaves the body untouched.
      const page = own(pages, id);
      if (!page) return;
      // Only obtained keepsakes count: two stamps of ten give no button, three do. The button is
      // added before the page, so it stands above it.
      if (page.of.filter(had).length >= WORTH_SHARING) colButton(body, page.set);
      page.draw(body, album);
    },
  };
}
