// The strip's rail: big buttons for the main panels and "More". It stands beside the column of small buttons and leaves the scene its room.
import { btn, byId, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { quickLabel } from '../kit/quick-label';
import { mini, sheet } from '../kit/state';
import { hasNews, markNews } from './badges';
import { closeGrid, toggleGrid } from './grid';
import { MORE, mainSections, moreSections, openSection, sign, title } from './sections';

/** A rail of a narrow strip covers no more than this share of it: the last of its buttons are under "More" then. */
const WIDEST = 0.4;
const GAP = 5;

let rail: HTMLElement | null = null;
let shown: string[] = [];
let laid = '';

/** The sections that have a button on the rail now. */
export const onRail = (): readonly string[] => shown;
const stripMore = () => moreSections(shown, []);

interface RailPlan {
  rows: number;
  /** Buttons that have room, "More" among them. */
  buttons: number;
}

export function planRail(wanted: number, height: number, width: number, size: number): RailPlan {
  const rows = Math.max(1, Math.min(wanted, Math.floor((height - 3) / (size + GAP))));
  const columns = Math.max(1, Math.floor((width * WIDEST) / (size + GAP)));
  return { rows, buttons: Math.max(1, Math.min(wanted, rows * columns)) };
}

function size(): number {
  const { classList } = document.body;
  return classList.contains('strip-low') ? 34 : classList.contains('strip-small') ? 38 : 44;
}

function railButton(id: string): HTMLElement {
  const button = btn(sign(id), 'm1b', () => {
    if (id === MORE) {
      toggleGrid(button, stripMore(), (other) => hasNews(other, []));
      return;
    }
    closeGrid();
    sfx('ui');
    openSection(id);
  });
  button.className = 'mbtn m1b';
  button.id = id === MORE ? 'm1More' : `m1-${id}`;
  button.dataset.section = id;
  if (id === MORE) {
    button.ariaHasPopup = 'menu';
    button.ariaExpanded = 'false';
  }
  return quickLabel(button, title(id));
}

/** Lays the rail out for the strip's size. */
export function layRail(): void {
  const height = byId('stripCtl')!.clientHeight ?? 0;
  if (!rail || !mini || !height) return;
  const wanted = [...mainSections(), MORE];
  const plan = planRail(wanted.length, height, innerWidth, size());
  const now = `${plan.rows}|${plan.buttons}`;
  if (now === laid) return;
  laid = now;
  const fits = [...wanted.slice(0, plan.buttons - 1), MORE];
  if (fits.join() !== shown.join()) {
    closeGrid();
    shown = fits;
    rail.replaceChildren(...fits.map(railButton));
  }
  rail.style.gridTemplateRows = `repeat(${Math.min(plan.rows, fits.length)}, auto)`;
}

/** Takes the place of the strip's simple panel buttons. */
export function buildRail(box: HTMLElement): boolean {
  closeGrid();
  shown = [];
  laid = '';
  rail = document.createElement('div');
  rail.className = 'm1rail';
  rail.role = 'toolbar';
  rail.ariaLabel = t('m1.moreT');
  box.classList.add('m1dock');
  box.replaceChildren(rail);
  layRail();
  return true;
}

export function markRail(): void {
  const more = stripMore();
  for (const button of rail?.querySelectorAll<HTMLElement>('.m1b') ?? []) {
    const id = button.dataset.section!;
    markNews(button, hasNews(id, more));
    button.classList.toggle('on', id === sheet);
  }
}
