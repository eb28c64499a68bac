// The elements of the line that names what plays, with its buttons. The strip's plaque and an open settings panel each have one; tell.ts
// writes them.
import { el, sfx } from '../kit/dom';
import { radioNext, radioToggle } from './control';

function signButton(cls: string, action: () => void): HTMLButtonElement {
  const button = el('button', `rnow-b ${cls}`, null, { type: 'button' });
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    sfx('ui');
    action();
  });
  return button;
}

export const radioIcon = () => el('span', 'rm-ic', '📻', { 'aria-hidden': 'true' });

export function nowText(): HTMLElement {
  const text = el('span', 'rnow-t');
  text.append(el('b'), el('span', 'rnow-tr'));
  return text;
}

export const nowButtons = () => [signButton('rnow-play', radioToggle), signButton('rnow-next', radioNext)];
