// What the station's panels are made of: a head, rows with a sign and small lines, bars, state labels, and amounts of material.
import { QM } from '../../../core/qm';
import type { Cost } from '../../../core/records/state';
import { own } from '../../../data/lookup';
import { RES_ICON } from '../../../data/resources';
import { el } from '../../kit/dom';
import { game } from '../../kit/game';

type Line = string | Node | null | undefined | false;

/** Hours as the language writes them: "1,5" or "1.5". */
export const hours = (h: number, digits?: number) =>
  h.toLocaleString(QM.lang, { minimumFractionDigits: digits, maximumFractionDigits: digits });

/** A share in whole percent. */
export const whole = (share: number) => Math.round(share * 100);

const fill = (box: HTMLElement, lines: Line[]) => {
  for (const line of lines) if (line) box.append(typeof line === 'string' ? el('small', 's', line) : line);
  return box;
};

function bold(name: string | Node): HTMLElement {
  const node = el('b');
  node.append(name);
  return node;
}

/** The head of a panel. */
export function head(icon: string, title: string | Node, ...lines: Line[]): HTMLElement {
  const box = el('div', 'qmst-head');
  const words = el('div', 'qmst-ht');
  words.append(bold(title));
  box.append(el('span', 'qmst-lv', icon, { 'aria-hidden': 'true' }), fill(words, lines));
  return box;
}

/** One listed thing; its class says what state it is in. */
export function row(cls: string, icon: string | Node, name: string | Node, lines: Line[], end?: Node | null) {
  const item = el('li', `qmst-row ${cls}`.trim());
  const sign = el('span', 'qmst-ic', null, { 'aria-hidden': 'true' });
  sign.append(icon);
  const words = el('div', 'qmst-tx');
  words.append(bold(name));
  item.append(sign, fill(words, lines));
  if (end) item.append(end);
  return item;
}

export function list(rows: Node[]): HTMLElement {
  const box = el('ul', 'qmst-list');
  box.append(...rows);
  return box;
}

/** A section with a heading that is more than one text of the game. */
export function titled(body: HTMLElement, heading: string, id = ''): HTMLElement {
  const box = el('section', 'sec', null, { id: id || null, 'aria-label': heading });
  box.append(el('h3', null, heading));
  body.append(box);
  return box;
}

export function bar(share: number, name: string): HTMLElement {
  const value = Math.min(100, Math.max(0, whole(share)));
  const track = el('div', 'qmst-bar', null, {
    role: 'meter',
    'aria-label': name,
    'aria-valuemin': 0,
    'aria-valuemax': 100,
    'aria-valuenow': value,
  });
  const inner = el('i');
  inner.style.width = `${value}%`;
  track.append(inner);
  return track;
}

export const tag = (text: string, cls = '') => el('span', `qmst-tag ${cls}`.trim(), text);
export const note = (text: string) => el('p', 'qmst-note', text);

export const matIcon = (id: string): string => own(RES_ICON, id) ?? id;

/** "🪵2! 🪨1": the exclamation mark says that he has less, where that is asked. */
export function matsText(mats: Cost | null | undefined, checked: boolean): string {
  const held = checked ? game().state?.res : undefined;
  return Object.entries(mats ?? {})
    .filter(([, n]) => n)
    .map(([id, n]) => `${matIcon(id)}${n}${held && (held[id] ?? 0) < n ? '!' : ''}`)
    .join(' ');
}
