// The game's console object as the panel's buttons call it, and what all of them share.
import { el } from '../kit/dom';
import { game } from '../kit/game';

export const tools = () => game().debug;

/** A click that belongs to the button alone: the scene never hears of it. */
export function button(caption: string, id: string | null, cls: string | null, action: () => void): HTMLButtonElement {
  const node = el('button', cls, caption, { id, type: 'button' });
  node.addEventListener('click', (event) => {
    event.stopPropagation();
    action();
  });
  return node;
}
