// One notice on the screen, and how long it takes to read.
import { lettersOf } from '../../text/phrases';
import type { LiveText } from '../api';
import { el, inOrder } from '../kit/dom';
import { mini } from '../kit/state';

export interface Notice {
  text: LiveText;
  icon?: string;
  /** What it shows in place of icon and text. */
  parts?: () => HTMLElement[];
  /** Where a press leads. */
  click?: (() => void) | null;
  /** It stays so long, however long its words are. */
  ms?: number;
  /** It is told only while this holds. */
  during?: () => boolean;
  /** A style class of its own. */
  cls?: string;
  /** It goes before all others, and makes room for none. */
  urgent?: boolean;
  /** It leaves only once somebody has been there to see it. */
  kept?: boolean;
  /** It waits until this one has left. */
  after?: Element | null;
}

/** Page pixels that a notice of two lines takes above an open sheet. */
export const NOTICE_HIGH = 45;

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

/** Writes its words, in the language of the moment. */
export function fill(node: HTMLElement, { text, icon, parts }: Notice): void {
  if (parts) {
    node.replaceChildren(...parts());
    return;
  }
  const words = textNow(text);
  // The strip cuts a long one off.
  if (mini) node.title = words;
  node.replaceChildren(el('span', 'tx', words));
  if (icon) node.prepend(el('span', 'ic', icon, { 'aria-hidden': 'true' }));
}

/** A button when it leads somewhere, else a line that lets presses through. A press takes it away, which `pressed` is told. */
export function noticeNode(notice: Notice, pressed: () => void): HTMLElement {
  const { click, cls } = notice;
  const classes = ['toast', click && 'click', cls].filter(Boolean);
  const node = el(click ? 'button' : 'div', classes.join(' '));
  fill(node, notice);
  if (click)
    node.addEventListener('click', (event) => {
      event.stopPropagation();
      node.remove();
      pressed();
      click();
    });
  return node;
}

/** The others move up into its place only once they need not stay in theirs. */
export function fadeOut(node: HTMLElement, othersStay: () => boolean): void {
  node.classList.add('out');
  const leave = () => {
    if (othersStay()) setTimeout(leave, FADE_MS);
    else node.remove();
  };
  setTimeout(leave, FADE_MS);
}
