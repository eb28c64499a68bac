// One notice on the screen, as toasts and the strip's messages show it.
import { lettersOf } from '../../text/phrases';
import type { LiveText } from '../api';
import { el, inOrder } from '../kit/dom';

/** How long a leaving notice takes to fade. */
const FADE_MS = 400;

/** The milliseconds that it takes to notice a text and read it. */
export const readingMs = (text: string) => 2000 + (lettersOf(text) * 1000) / 15;

/** What something tells of is over. */
export const over = ({ during }: { during?: () => boolean }) => during?.() === false;

/** The text of the moment; a function that fails says nothing. */
export function textNow(text: LiveText): string {
  if (typeof text !== 'function') return inOrder(text ?? '');
  try {
    return inOrder(text() ?? '');
  } catch {
    return '';
  }
}

/** A notice: a button when it leads somewhere, else a line that lets presses through. */
export function notice(text: string, icon?: string, click?: (() => void) | null): HTMLElement {
  const node = el(click ? 'button' : 'div', `toast${click ? ' click' : ''}`);
  if (icon) node.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }));
  node.append(el('span', 'tx', text));
  if (click)
    node.addEventListener('click', (event) => {
      event.stopPropagation();
      node.remove();
      click();
    });
  return node;
}

export function fadeOut(node: HTMLElement): void {
  node.classList.add('out');
  setTimeout(() => node.remove(), FADE_MS);
}
