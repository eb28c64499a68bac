// The bottom sheet, where every panel opens: in the full window from below, in the strip as a panel at its side. Opening,
// drawing, closing and the navigation bar are here; what a panel shows is its own matter.
import { take } from '../cards/queue';
import { forget } from '../kit/changes';
import { byId, label, sfx } from '../kit/dom';
import { game, inCut, t } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { dlg, mini, setSheet, sheet, sheetPending } from '../kit/state';
import { NOTICE_HIGH } from '../messages/notice';
import { reservePanel } from '../strip/layout';
import { addedPanel, panelTitle } from './added-panels';
import { InSight, readingLine } from './in-sight';
import { keepingPlace, PressGuard } from './keep';
import { panels } from './panel';
import { syncReach } from './reach';

/** By then a sheet that has just opened has its size. */
const SETTLED_MS = 250;

let guard: PressGuard | null = null;
let inSight: InSight | null = null;
/** What had the focus before the sheet took it. */
let before: HTMLElement | null = null;
let lastLive = '';

/** "85 %" and "+12 🪙" never break between number and sign. */
function bindSigns(root: HTMLElement): void {
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode() as Text | null; node; node = walker.nextNode() as Text | null)
    if (/ [%🪙]/u.test(node.data)) node.data = node.data.replace(/ (?=[%🪙])/gu, '\u00a0');
}

const liveOf = (id: string) => {
  try {
    return (panels.get(id) ?? addedPanel(id))?.live?.() ?? '';
  } catch {
    return '';
  }
};

/** Notices hide nothing of a sheet that is all in sight. In a high one, which can be scrolled, they stand above its own buttons. */
function keepNoticesAbove(): void {
  const { offsetTop, offsetHeight } = byId('sheet')!;
  const height = offsetTop > NOTICE_HIGH ? offsetHeight : byId('sheetFoot')!.offsetHeight;
  byId('ui')!.style.setProperty('--foot', `${height}px`);
}

function renderSheet(): void {
  if (!sheet) return;
  const id = sheet;
  const body = byId('sheetBody')!;
  const foot = byId('sheetFoot')!;
  const title = byId('sheetTitle')!;
  body.replaceChildren();
  foot.replaceChildren();
  byId('sheet')!.className = `sheet sheet-${id}`;
  label(byId('sheetFull')!, t('ui6.full'));
  label(byId('sheetClose')!, t('ui10.close'));
  const own = panels.get(id);
  const added = own ? undefined : addedPanel(id);
  lastLive = liveOf(id);
  try {
    if (added) {
      title.textContent = `${added.icon ? `${added.icon} ` : ''}${panelTitle(added, id)}`;
      added.render(body, foot);
    } else {
      title.textContent = own?.title?.() ?? t(`nav.${id}`);
      own?.render(body, title, foot);
    }
  } catch (error) {
    console.error(`[panel ${id}]`, error);
  }
  bindSigns(body);
  bindSigns(foot);
}

function markNav(): void {
  for (const button of document.querySelectorAll<HTMLElement>('#nav [data-panel]')) {
    const on = button.dataset.panel === sheet;
    button.classList.toggle('on', on);
    button.ariaPressed = String(on);
  }
}

/** Focus goes into the sheet, unless someone writes elsewhere. */
function focusSheet(): void {
  const box = byId('sheet')!;
  const active = document.activeElement;
  if (active instanceof HTMLElement && box.contains(active)) return;
  // Whoever came with the mouse isn't left with a frame around the button when he closes with a key.
  if (active instanceof HTMLElement && active !== document.body)
    before = active.matches(':focus-visible') ? active : null;
  const target = box.querySelector<HTMLElement>('[autofocus]') ?? box;
  target.focus({ preventScroll: true });
  // What is typed takes the place of what was proposed.
  if (target instanceof HTMLInputElement) target.select();
}

function returnFocus(): void {
  const inside = byId('sheet')!.contains(document.activeElement) || document.activeElement === document.body;
  const target = before;
  before = null;
  if (!inside) return;
  if (target?.isConnected && target.checkVisibility()) target.focus({ preventScroll: true });
  else (document.activeElement as HTMLElement | null)?.blur();
}

/** Brings the place that the player asked for to the top of the sheet. */
export function toTop(target: Element | null | undefined): void {
  const body = byId('sheetBody');
  if (!body || !target) return;
  body.scrollTop += target.getBoundingClientRect().top - readingLine(body);
}

/** At once: a panel that follows the game is drawn anew at any moment, which would stop a gliding one on its way. */
function scrollTo(section: string): void {
  const show = () => {
    if (sheet) toTop(byId(`sec-${section}`));
  };
  show();
  setTimeout(show, SETTLED_MS);
}

/** A panel that isn't there, or not yet, opens nothing; nor does any during a talk, or over a card that waits for the player. */
export function openPanel(id: string, section?: string): void {
  if (!panels.has(id) && !addedPanel(id)) return;
  if (dlg || (sheet === 'pending' && id !== 'pending')) return;
  if (mini && inCut()) return;
  if (sheet && sheet !== id) panels.get(sheet)?.leave?.();
  setSheet(id, id === 'pending' ? (sheetPending ?? game().state?.pending[0]) : null);
  const { classList } = document.body;
  classList.toggle('spanel-on', mini);
  classList.add('sheet-on');
  if (id === 'journal') byId('nav-journal')!.classList.remove('badge');
  renderSheet();
  // A card that nobody can draw has closed the sheet again.
  if (!sheet) return;
  byId('sheetBack')!.classList.add('open');
  keepNoticesAbove();
  byId('sheetBody')!.scrollTop = 0;
  sfx('open');
  forget('hint', 'actions');
  markNav();
  focusSheet();
  syncReach();
  if (section) scrollTo(section);
}

/** Opens a panel where the player is, or closes it again. The train's own leads out of its cars. */
export function openFull(panel: string): void {
  if (panel === 'train' && game().carMode()) game().setCarMode(false);
  if (sheet === panel) {
    closeSheet();
    return;
  }
  if (sheet && sheet !== 'pending') closeSheet(true);
  openPanel(panel);
}

/** Opens the first card that waits for the player. */
export const openPending = () => openPanel('pending');

/**
 * Closes the sheet. A pending card is used up only when the player closes it, not when the interface needs the room; without a
 * word on that, closing in silence is the interface's doing.
 */
export function closeSheet(silent = false, usesCard = !silent): void {
  const was = sheet;
  if (!was) return;
  const card = sheetPending;
  panels.get(was)?.leave?.();
  setSheet(null);
  for (const panel of panels.values()) panel.close?.(was);
  byId('sheetBack')!.classList.remove('open');
  document.body.classList.remove('spanel-on', 'sheet-on');
  // Already for the next frame, which is painted before the interface looks at the strip again.
  reservePanel();
  markNav();
  syncReach();
  if (!silent) sfx('close');
  forget('hint', 'actions');
  returnFocus();
  if (usesCard && card) take(card);
}

function redraw(): void {
  if (sheet) inSight?.keep(() => keepingPlace(byId('sheet')!, byId('sheetBody')!, renderSheet));
}

/** Draws the open panel again. The player keeps their place in it, and sees what their press has unfolded. */
export function rerender(): void {
  if (sheet) guard?.run(redraw);
}

/** A tab's press shows another page of the open panel. It is read from its top on, however far down the last one was left. */
export function turnTo(choose: () => void): void {
  choose();
  sfx('ui');
  rerender();
  byId('sheetBody')!.scrollTop = 0;
}

/** Every two seconds: panels that tell of the running game follow it. */
export function followGame(): void {
  if (sheet && liveOf(sheet) !== lastLive) rerender();
}

/** The train's button leads into its cars and out again. */
function navClick(id: string): void {
  sfx('ui');
  if (id === 'train') {
    const { state, isNight, carMode, setCarMode } = game();
    if (!state?.tut.done || isNight() || sheet === 'pending') return;
    closeSheet(true);
    setCarMode(!carMode());
  } else if (id === sheet) closeSheet();
  else openPanel(id);
}

export function bindSheet(): void {
  guard = new PressGuard(byId('sheet')!);
  inSight = new InSight(byId('sheetBody')!);
  // The window may change its size, and the sheet what it shows.
  const watch = new ResizeObserver(keepNoticesAbove);
  for (const id of ['ui', 'sheet', 'sheetFoot']) watch.observe(byId(id)!);
  byId('nav')!.addEventListener('click', (event) => {
    const id = (event.target as Element).closest<HTMLElement>('[data-panel]')?.dataset.panel;
    if (id) navClick(id);
  });
  // The focus lies on a card as a whole until one tabs on: Enter is for its one button.
  byId('sheet')!.addEventListener('keydown', (event) => {
    const button = byId('btnPending');
    if (!button || event.key !== 'Enter' || event.repeat || event.target !== event.currentTarget) return;
    event.preventDefault();
    button.click();
  });
  byId('sheetClose')!.addEventListener('click', () => closeSheet());
  byId('sheetBack')!.addEventListener('click', (event) => {
    if (event.target === event.currentTarget) closeSheet();
  });
}

onRelabel(rerender);
