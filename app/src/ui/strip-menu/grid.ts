// The grid of tiles that "More" opens: in the strip left of the rail, in the window above the menu. One at a time.
import { btn, byId, el, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { mini } from '../kit/state';
import { closeMenu } from '../popups/menu';
import { markNews } from './badges';
import { openSection, sign, title } from './sections';

const EDGE = 4;
const GAP = 6;
const MARGIN = 8;
const LOW = 150;

let grid: HTMLElement | null = null;
let anchor: HTMLElement | null = null;
let columns = 1;

export const gridOpen = () => !!grid;
/**
 * Without a grid the anchor is null as well, so the first test keeps a missing button from passing
 * as the owner of an open grid.
 */
export const gridOf = (button: Element | null) => !!grid && anchor === button;

/**
 * Whether the focus is inside has to be asked before the grid goes, since removing it loses the
 * focus. Only then does its button get the focus back; after a press elsewhere the focus stays
 * where it is. The anchor is cleared last because every step before needs it.
 */
export function closeGrid(): void {
  if (!grid) return;
  const focused = grid.contains(document.activeElement);
  grid.remove();
  grid = null;
  document.body.classList.remove('m1more-on');
  anchor?.classList.remove('open');
  if (anchor) anchor.ariaExpanded = 'false';
  if (focused) anchor?.focus({ preventScroll: true });
  anchor = null;
}

/**
 * Width and height are those of one tile in pixels, not of the grid.
 */
interface Plan {
  columns: number;
  width: number;
  height: number;
}

/** As low as the strip needs, as broad as the window allows; what doesn't fit scrolls. */
export function planGrid(tiles: number, strip: boolean, w: number, h: number): Plan {
  const [width, height] = !strip ? [104, 74] : h <= LOW ? [78, 52] : [92, 66];
  // A row of n tiles has n - 1 gaps, hence the one GAP added. A strip 200 high gives floor(182 /
  // 72) = 2 rows, so ten tiles want 5 columns.
  const room = (size: number, tile: number) =>
    Math.max(1, Math.floor((size - 2 * EDGE - 2 * MARGIN + GAP) / (tile + GAP)));
  const wanted = strip ? Math.ceil(tiles / room(h, height)) : w >= 440 ? 4 : 3;
  return { columns: Math.min(tiles, wanted, room(w, width)), width, height };
}

/**
 * The lower bound is applied last: a box too large for the window starts at EDGE and runs over the
 * far side.
 */
const held = (at: number, size: number, room: number) => Math.round(Math.max(EDGE, Math.min(at, room - size - EDGE)));

/**
 * Needs the box in the document and the anchor set: the columns go in first, then the resulting
 * size is measured and placed. The column count is kept for the arrow keys.
 */
function place(box: HTMLElement, tiles: number): void {
  const plan = planGrid(tiles, mini, innerWidth, innerHeight);
  columns = plan.columns;
  box.style.gridTemplateColumns = `repeat(${plan.columns}, ${plan.width}px)`;
  box.style.gridAutoRows = `${plan.height}px`;
  const { width, height } = box.getBoundingClientRect();
  const beside = mini && anchor?.closest('.m1rail')?.getBoundingClientRect();
  const menu = byId('nav')!.getBoundingClientRect();
  const x = beside ? beside.left - MARGIN - width : innerWidth - MARGIN - width;
  const y = beside ? beside.top + (beside.height - height) / 2 : menu.top - MARGIN - height;
  box.style.left = `${held(x, width, innerWidth)}px`;
  box.style.top = `${held(y, height, innerHeight)}px`;
}

function tile(id: string, news: boolean): HTMLElement {
  const button = btn('', 'm1tile', () => {
    // Closing comes first, so that the focus is back on the menu's button before the section
    // opens.
    closeGrid();
    sfx('ui');
    openSection(id);
  });
  button.role = 'menuitem';
  button.append(el('span', 'ic', sign(id), { 'aria-hidden': 'true' }), el('span', 'lb', title(id)));
  markNews(button, news);
  return button;
}

/**
 * Functions, because the column count is only known once a grid has been placed.
 */
const STEPS: Record<string, () => number> = {
  ArrowRight: () => 1,
  ArrowLeft: () => -1,
  ArrowDown: () => columns,
  ArrowUp: () => -columns,
};

function onKey(event: KeyboardEvent): void {
  const step = STEPS[event.key]?.();
  if (!step || !grid) return;
  event.preventDefault();
  event.stopPropagation();
  const tiles = [...grid.querySelectorAll('button')];
  // A step past either end finds no tile and leaves the focus alone: with ten tiles in 5 columns,
  // down from index 3 reaches 8, from 7 nothing.
  tiles[tiles.indexOf(document.activeElement as HTMLButtonElement) + step]?.focus();
}

/** A second press on the same button only closes it. */
export function toggleGrid(button: HTMLElement, ids: string[], news: (id: string) => boolean): void {
  // Asked before closing, which forgets the anchor.
  const again = gridOf(button);
  closeGrid();
  closeMenu();
  if (again) return;
  sfx('open');
  const box = el('div', `m1grid ${mini ? 'strip' : 'win'}`, null, { id: 'm1Grid', role: 'menu' });
  box.ariaLabel = t('m1.moreT');
  box.append(...ids.map((id) => tile(id, news(id))));
  box.addEventListener('click', (event) => event.stopPropagation());
  box.addEventListener('keydown', onKey);
  // Whoever goes on with the keyboard leaves it behind. A press on its own button takes the focus, too, and then closes it by itself.
  box.addEventListener('focusout', ({ relatedTarget }) => {
    if (relatedTarget instanceof Node && !box.contains(relatedTarget) && !button.contains(relatedTarget)) closeGrid();
  });
  byId('ui')!.append(box);
  button.classList.add('open');
  button.ariaExpanded = 'true';
  document.body.classList.add('m1more-on');
  grid = box;
  anchor = button;
  place(box, ids.length);
  box.querySelector('button')?.focus({ preventScroll: true });
}

/** A press elsewhere closes it. */
export function bindGrid(): void {
  const outside = ({ target }: Event) => {
    // The grid's own button is left out: this press would close the grid and the click that
    // follows would open it again.
    if (grid && !grid.contains(target as Node) && !anchor?.contains(target as Node)) closeGrid();
  };
  // Capturing hears the press even where a handler further down stops it.
  addEventListener('pointerdown', outside, true);
  // The place is worked out only on opening and would be wrong for another window size.
  addEventListener('resize', closeGrid);
}
