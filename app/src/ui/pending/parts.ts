// What the cards are made of: one large sign, paragraphs, a person's picture, a text field with its button.
import type { JournalValues } from '../../core/records/state';
import type { Key } from '../../text/api';
import { btn, el, fieldKeys, write } from '../kit/dom';
import { portrait } from '../kit/portrait';
import { closeSheet } from '../sheet/sheet';

const PORTRAIT = 72;

export const hero = (sign: string) => el('div', 'hero', sign, { 'aria-hidden': 'true' });
export const story = <K extends string>(key: Key<K>, vars?: JournalValues | null, own?: Record<string, string>) =>
  write(el('p', 'story'), key, vars, own);
export const quoted = <K extends string>(key: Key<K>) => write(el('p', 'story quote'), key);
export const centred = (text: string) => el('p', 'mid', text);
export const small = (text: string) => el('p', 'mid muted', text);
export const heading = (text: string) => el('h3', 'mid', text);

export function face(id: string): HTMLElement {
  const box = el('div', 'hero');
  box.append(portrait(id, PORTRAIT));
  return box;
}

/** The button that a card is about. */
export function mainButton(text: string, action: () => void, cls = ''): HTMLButtonElement {
  const button = btn(text, `primary ${cls}`.trim(), action);
  button.id = 'btnPending';
  return button;
}

/** Two answers: one that changes nothing, and the one the card is about. Either closes it. */
export function answers(foot: HTMLElement, no: string, yes: string, action: () => void): void {
  const row = el('div', 'btns');
  const accept = () => {
    action();
    closeSheet();
  };
  row.append(
    btn(no, 'ghost', () => closeSheet()),
    mainButton(yes, accept),
  );
  foot.append(row);
}

interface FieldOptions {
  id: string;
  max: number;
  value: string;
  placeholder: string;
  confirm(): void;
}

export function textField({ id, max, value, placeholder, confirm }: FieldOptions): HTMLInputElement {
  const field = el('input', 'text', null, {
    id,
    type: 'text',
    maxlength: max,
    value,
    placeholder,
    'aria-label': placeholder,
    autocomplete: 'off',
    spellcheck: 'false',
    dir: 'auto',
    autofocus: true,
  });
  fieldKeys(field, confirm);
  return field;
}
