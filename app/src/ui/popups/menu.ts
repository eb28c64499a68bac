// A small menu at a button, for both forms of the window: it fits a strip of a few dozen pixels, and closes at the first press
// elsewhere. One at a time.
import { el, sfx } from '../kit/dom';

export interface MenuItem {
  label: string;
  /** The current choice. */
  sel?: boolean;
  cls?: string;
  on(): void;
}

const EDGE = 4;
const WIDEST = 540;

let menu: HTMLElement | null = null;
let anchor: HTMLElement | null = null;

export function closeMenu(): void {
  if (!menu) return;
  const focused = menu.contains(document.activeElement);
  menu.remove();
  menu = null;
  document.body.classList.remove('pop17-on');
  if (!anchor) return;
  anchor.classList.remove('open');
  anchor.ariaExpanded = 'false';
  if (focused) anchor.focus({ preventScroll: true });
  anchor = null;
}

/** Below its button, above it where there is no room below, else beside it as high as it goes. */
function rowFor(height: number, { top, bottom }: DOMRect): number {
  if (bottom + EDGE + height <= innerHeight - EDGE) return bottom + EDGE;
  if (top - EDGE - height >= EDGE) return top - EDGE - height;
  return Math.max(EDGE, Math.min(innerHeight - height - EDGE, top));
}

function place(box: HTMLElement, at: DOMRect): void {
  box.style.maxWidth = `${Math.min(WIDEST, innerWidth - 2 * EDGE)}px`;
  box.style.maxHeight = `${innerHeight - 2 * EDGE}px`;
  const { width, height } = box.getBoundingClientRect();
  box.style.left = `${Math.round(Math.max(EDGE, Math.min(at.left, innerWidth - width - EDGE)))}px`;
  box.style.top = `${Math.round(rowFor(height, at))}px`;
}

function entry({ label, sel, cls, on }: MenuItem): HTMLButtonElement {
  const classes = ['pop17-i', sel && 'sel', cls].filter(Boolean).join(' ');
  const button = el('button', classes, label, { type: 'button', role: 'menuitemradio' });
  button.ariaChecked = String(!!sel);
  button.addEventListener('click', () => {
    closeMenu();
    sfx('ui');
    on();
  });
  return button;
}

/** A second press on the same button closes it. */
export function openMenu(button: HTMLElement, title: string, items: MenuItem[]): void {
  const again = anchor === button;
  closeMenu();
  if (again) return;
  const box = el('div', 'pop17', null, { role: 'menu' });
  if (title) box.append(el('div', 'pop17-t', title));
  box.ariaLabel = title;
  box.append(...items.map(entry));
  box.addEventListener('click', (event) => event.stopPropagation());
  document.body.append(box);
  document.body.classList.add('pop17-on');
  button.classList.add('open');
  button.ariaExpanded = 'true';
  menu = box;
  anchor = button;
  place(box, button.getBoundingClientRect());
  (box.querySelector<HTMLElement>('.sel') ?? box.querySelector('button'))?.focus({ preventScroll: true });
}

const ARROWS = new Map([
  ['ArrowDown', 1],
  ['ArrowRight', 1],
  ['ArrowUp', -1],
  ['ArrowLeft', -1],
]);

/** Escape and the arrows belong to the open menu alone. */
function onKey(event: KeyboardEvent): void {
  const step = ARROWS.get(event.key);
  if (!menu || (event.key !== 'Escape' && !step)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (!step) {
    closeMenu();
    return;
  }
  const entries = [...menu.querySelectorAll('button')];
  const now = entries.indexOf(document.activeElement as HTMLButtonElement);
  entries[(now + step + entries.length) % entries.length]?.focus({ preventScroll: true });
}

export function bindMenus(): void {
  const outside = (event: Event) => {
    const target = event.target as Node;
    if (menu && !menu.contains(target) && !anchor?.contains(target)) closeMenu();
  };
  addEventListener('pointerdown', outside, true);
  addEventListener('keydown', onKey, true);
  addEventListener('resize', closeMenu);
}
