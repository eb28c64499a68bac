// Small builders of elements. Everything a player typed is set as text, never as markup, and isolated from what surrounds it.
import type { SfxId } from '../../audio/api';
import { QM } from '../../core/qm';
import type { JournalValues } from '../../core/records/state';
import type { Key } from '../../text/api';

const FROM_RIGHT = /[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufefc]/;

/**
 * A text of the game as plain text can hold it: words that the player wrote from right to left are isolated from the words
 * around them, which would else change places.
 */
export function inOrder(text: string): string {
  const { robotName, state } = QM.Game ?? {};
  let told = text;
  for (const word of [robotName?.(), state?.phrase])
    if (word && FROM_RIGHT.test(word)) told = told.replaceAll(word, `\u2068${word}\u2069`);
  return told;
}

type Attributes = Record<string, string | number | boolean | null | undefined | ((event: Event) => void)>;

/** An element with its class, text and attributes; the attribute `on` is its click action. True sets an empty attribute. */
export function el<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  cls?: string | null,
  text?: string | number | null,
  attributes?: Attributes,
): HTMLElementTagNameMap[K] {
  const node = document.createElement(tag);
  if (cls) node.className = cls;
  if (text !== undefined && text !== null && text !== '') node.textContent = inOrder(String(text));
  for (const [name, value] of Object.entries(attributes ?? {})) {
    if (typeof value === 'function') node.addEventListener('click', value);
    else if (value !== false && value != null) node.setAttribute(name, value === true ? '' : String(value));
  }
  return node;
}

export function sfx(id: SfxId): void {
  try {
    QM.Audio?.sfx(id);
  } catch {
    // Silence is no fault of the interface.
  }
}

/**
 * A button whose click goes no further. A disabled one stays in reach of the keyboard, says so, and only taps.
 * A label that is only a sign needs a name: `button.ariaLabel = …`.
 */
export function btn(
  label: string,
  cls?: string | null,
  action?: (() => void) | null,
  disabled?: boolean,
): HTMLButtonElement {
  const button = el('button', `btn${cls ? ` ${cls}` : ''}${disabled ? ' disabled' : ''}`, label, { type: 'button' });
  if (disabled) button.ariaDisabled = 'true';
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    if (button.classList.contains('disabled')) sfx('tap');
    else action?.();
  });
  return button;
}

/** Marks one of several buttons as the chosen one, for eye and ear. The station's panels style it as `on`. */
export function choose<E extends HTMLElement>(button: E, on: boolean): E {
  button.classList.toggle('sel', on);
  button.classList.toggle('on', on);
  button.ariaPressed = String(on);
  return button;
}

/** Shown, but not to be had yet. */
export function lock<E extends HTMLElement>(button: E, on: boolean): E {
  button.classList.toggle('locked', on);
  if (on) button.ariaDisabled = 'true';
  return button;
}

/** Writes a text only where it isn't there yet: the browser lays out and paints anew whatever is written. */
export function say(node: Element, text: string): void {
  if (node.textContent !== text) node.textContent = text;
}

/** Tooltip and spoken name in one. */
export function label<E extends HTMLElement>(node: E, name: string): E {
  const text = inOrder(name);
  if (node.title !== text) node.title = text;
  if (node.ariaLabel !== text) node.ariaLabel = text;
  return node;
}

/** A titled section; its id is what `openPanel` scrolls to. */
export function section<K extends string>(body: HTMLElement, id: string, titleKey?: Key<K>): HTMLElement {
  const box = el('section', 'sec', null, { id: `sec-${id}` });
  if (titleKey) {
    box.append(el('h3', null, QM.t(titleKey), { id: `sec-${id}-t` }));
    box.setAttribute('aria-labelledby', `sec-${id}-t`);
  }
  body.append(box);
  return box;
}

/** What a player typed, as text of its own direction. */
export const typed = (text: string): HTMLElement => el('bdi', null, text);

// Stand-ins for typed values while a text is filled; no text of the game holds these signs.
const MARK = 0xe000;

/**
 * Writes a text into an element, with what a player typed isolated: the robot's name wherever the text says `{name}`, and
 * any value named in `own`.
 */
export function write<E extends HTMLElement, K extends string>(
  node: E,
  key: Key<K>,
  vars?: JournalValues | null,
  own: Record<string, string> = {},
): E {
  const name = vars?.name === undefined ? { name: QM.Game?.robotName() ?? '' } : {};
  const words = Object.entries({ ...name, ...own });
  const marks = Object.fromEntries(words.map(([word], i) => [word, String.fromCharCode(MARK + i)]));
  const pieces = QM.t(key, { ...vars, ...marks }).split(/([\ue000-\ue00f])/);
  node.replaceChildren(
    ...pieces.filter(Boolean).map((piece) => {
      const word = words[piece.charCodeAt(0) - MARK];
      return word && piece.length === 1 ? typed(word[1]) : piece;
    }),
  );
  return node;
}

/** A line of text of the game in an element of its own. */
export const line = <K extends string>(cls: string | null, key: Key<K>, vars?: JournalValues | null) =>
  write(el('p', cls), key, vars);

/** An element of the page frame. */
export const byId = <E extends HTMLElement = HTMLElement>(id: string) => document.getElementById(id) as E | null;

/** A click on an element of the page frame that belongs to it alone. */
export function onClick(id: string, action: () => void): void {
  byId(id)!.addEventListener('click', (event) => {
    event.stopPropagation();
    action();
  });
}

/** True while a Japanese or Chinese word is being composed: then Enter and Escape belong to the input method. */
export const composing = (event: KeyboardEvent) => event.isComposing || event.keyCode === 229;

/**
 * The keys of a text field: none reaches the game, Enter confirms, Escape leaves the field (a second one then closes what
 * holds it).
 */
export function fieldKeys(field: HTMLElement, confirm?: () => void): void {
  field.addEventListener('keydown', (event) => {
    event.stopPropagation();
    if (composing(event)) return;
    if (event.key === 'Escape') {
      event.preventDefault();
      const holder = field.closest<HTMLElement>('[tabindex="-1"]');
      if (holder) holder.focus({ preventScroll: true });
      else field.blur();
    } else if (event.key === 'Enter' && confirm) {
      event.preventDefault();
      confirm();
    }
  });
}

/** The player asks their system for less motion. */
export const calm = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Someone is writing in a field of the page. */
export function typing(): boolean {
  const field = document.activeElement;
  return (
    field instanceof HTMLTextAreaElement || (field instanceof HTMLInputElement && /^(text|number)$/.test(field.type))
  );
}
