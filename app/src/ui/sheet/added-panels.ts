// Panels that other modules add while the game runs: each gets a button in the navigation bar and one in the strip, and is drawn
// by calling its module back.
import type { AddedPanel } from '../api';
import { byId, el, label, sfx } from '../kit/dom';
import { ownText, t } from '../kit/game';
import { navButton } from '../page/page';
import { expose, onRelabel, part, UI } from '../registry';

/** Panels of the interface itself. Their ids can't be taken. */
const BUILTIN = new Set(['robot', 'map', 'train', 'album', 'journal', 'settings', 'pending', 'whatsnew']);
/** The strip's buttons for them. */
const STRIP_OWN = [
  ['journal', '📜'],
  ['album', '📖'],
  ['map', '🗺️'],
  ['settings', '⚙️'],
];
const NO_ICON = '•';

const added = new Map<string, AddedPanel>();
export const addedPanel = (id: string): AddedPanel | undefined => added.get(id);
/** Their ids, in the order in which they came. */
export const addedPanels = () => [...added.keys()];

export function panelTitle(panel: AddedPanel, id: string): string {
  let title: string | undefined;
  try {
    title = typeof panel.title === 'function' ? panel.title() : panel.title;
  } catch {
    // Then the id has to do.
  }
  return title ? t(title) : id;
}

/** Short label under the sign, full title as name and tooltip. */
function labelNav(button: HTMLElement): void {
  const id = button.dataset.panel;
  if (!id) return;
  const panel = added.get(id);
  const title = panel ? panelTitle(panel, id) : t(`nav.${id}`);
  const text = button.querySelector('.lb');
  if (text) text.textContent = ownText(`nav.s.${id}`) ?? title;
  label(button, title);
}

function stripButton(id: string, icon: string, title: string): HTMLElement {
  const button = el('button', 'sp-b', icon, { id: `sp-${id}`, type: 'button' });
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    sfx('ui');
    UI.openFull?.(id);
  });
  return label(button, title);
}

export function stripPanelsBuild(): void {
  const box = byId('stripPanels');
  if (!box || part.stripMenu?.(box)) return;
  box.replaceChildren(
    ...[...added].map(([id, panel]) => stripButton(id, panel.icon || NO_ICON, panelTitle(panel, id))),
    ...STRIP_OWN.map(([id, icon]) => stripButton(id, icon, t(`nav.${id}`))),
  );
}

export function addPanel(id: string, panel: AddedPanel): boolean {
  if (!id || typeof panel?.render !== 'function' || BUILTIN.has(id)) {
    console.warn('[ui] addPanel: bad panel', id);
    return false;
  }
  added.set(id, panel);
  placeButton(id, panel);
  stripPanelsBuild();
  if (UI.sheet === id) UI.rerender?.();
  return true;
}

/** Registered panels stand before the train's button, in the order in which they came. */
function placeButton(id: string, panel: AddedPanel): void {
  const nav = byId('nav');
  if (!nav) return;
  let button = byId(`nav-${id}`);
  if (!button) {
    button = navButton(id, '');
    nav.insertBefore(button, byId('nav-train'));
  }
  button.querySelector('.ic')!.textContent = panel.icon || NO_ICON;
  labelNav(button);
}

/** Panels may register before the page has its elements. */
export function placeButtons(): void {
  for (const [id, panel] of added) placeButton(id, panel);
}

onRelabel(() => {
  for (const button of document.querySelectorAll<HTMLElement>('#nav .nav-b')) labelNav(button);
  stripPanelsBuild();
});

expose({
  addPanel,
  panels: addedPanels,
  panelInfo(id) {
    const panel = added.get(id);
    return panel ? { icon: panel.icon || NO_ICON, title: panelTitle(panel, id) } : null;
  },
});
