// The buttons by which panels are opened: the navigation bar of the full window and the strip's menu. Panels may be added while the game
// runs: each gets its button in both.
import type { AddedPanel } from '../api';
import { byId, label } from '../kit/dom';
import { ownText, t } from '../kit/game';
import { onRelabel } from '../kit/relabel';
import { sheet } from '../kit/state';
import { addedPanel, addedPanels, keepPanel, panelIcon, panelTitle } from '../sheet/added-panels';
import { panels } from '../sheet/panel';
import { rerender } from '../sheet/sheet';
import { StripMenu } from '../strip-menu';
import { navButton } from './page';

/** Short label under the sign, full title as name and tooltip. */
function labelNav(button: HTMLElement): void {
  const id = button.dataset.panel;
  if (!id) return;
  const panel = addedPanel(id);
  const title = panel ? panelTitle(panel, id) : t(`nav.${id}`);
  const text = button.querySelector('.lb');
  if (text) text.textContent = ownText(`nav.s.${id}`) ?? title;
  label(button, title);
}

export function buildStripMenu(): void {
  const box = byId('stripPanels');
  if (box) StripMenu.strip(box);
}

/** Added panels stand before the train's button, in the order in which they came. */
function placeButton(id: string, panel: AddedPanel): void {
  const nav = byId('nav');
  if (!nav) return;
  let button = byId(`nav-${id}`);
  if (!button) {
    button = navButton(id, '');
    nav.insertBefore(button, byId('nav-train'));
  }
  button.querySelector('.ic')!.textContent = panelIcon(panel);
  labelNav(button);
}

/** Panels may be added before the page has its elements. */
export function placeButtons(): void {
  for (const id of addedPanels()) placeButton(id, addedPanel(id)!);
}

/** False for a panel that can't be drawn, or that would take the place of one of the interface's own. */
export function addPanel(id: string, panel: AddedPanel): boolean {
  if (!id || typeof panel?.render !== 'function' || panels.has(id)) {
    console.warn('[ui] addPanel: bad panel', id);
    return false;
  }
  keepPanel(id, panel);
  placeButton(id, panel);
  buildStripMenu();
  if (sheet === id) rerender();
  return true;
}

onRelabel(() => {
  for (const button of document.querySelectorAll<HTMLElement>('#nav .nav-b')) labelNav(button);
  buildStripMenu();
});
