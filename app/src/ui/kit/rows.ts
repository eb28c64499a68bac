// Rows of lists in panels: a sign, a name over smaller lines, and something at the end. A row can be a button as a whole.
import { el } from './dom';
import { comma, t } from './game';
import { townIcon } from './icons';

type Line = string | Node | null | undefined | false;

/** Makes an element a row. Lines of plain text are small; missing ones are left out. */
export function row<E extends HTMLElement>(
  node: E,
  icon: string,
  name: string | Node,
  lines: Line[],
  ...end: Node[]
): E {
  const words = el('span', 'row-t');
  const title = el('b');
  title.append(name);
  words.append(title);
  for (const line of lines) if (line) words.append(typeof line === 'string' ? el('small', null, line) : line);
  node.classList.add('row');
  node.append(el('span', 'ic', icon, { 'aria-hidden': 'true' }), words, ...end);
  return node;
}

export const tag = (text: string) => el('span', 'tag', text);

/** A list item that is a button from end to end. */
export function pickRow(button: HTMLElement): HTMLLIElement {
  const item = el('li');
  button.classList.add('pick');
  item.append(button);
  return item;
}

/** Towns as their signs; their names are there for the ear and in the tooltip. */
export function townSigns(ids: readonly string[]): HTMLElement {
  const names = ids.map((id) => t(`town.${id}`)).join(comma());
  return el('span', 'towns', ids.map(townIcon).join(' '), { role: 'img', 'aria-label': names, title: names });
}
