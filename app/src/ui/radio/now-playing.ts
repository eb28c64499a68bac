// The line that names what plays, with its buttons. The strip's plaque and an open settings panel each have one; all of them are written
// together, so that they always say the same.
import { choose, el, label, sfx } from '../kit/dom';
import { t } from '../kit/game';
import { type Now, radioName, radioNext, radioToggle } from './control';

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

const each = (selector: string, write: (node: HTMLElement) => void) =>
  document.querySelectorAll<HTMLElement>(selector).forEach(write);

function sign(node: HTMLElement, text: string, name: string): void {
  node.textContent = text;
  label(node, name);
}

export function radioFillAll({ on, id, station, track }: Now): void {
  const title = station || radioName();
  const told = on ? title + (track && ` · ${track}`) : t('radio.off');
  each('.rnow-t', (node) => {
    node.title = told;
    node.children[0].textContent = on ? title : t('radio.off');
    node.children[1].textContent = track;
  });
  each('.rnow-play', (node) => sign(node, on ? '⏸' : '▶', t(on ? 'radio.pause' : 'radio.play')));
  each('.rnow-next', (node) => sign(node, '⏭', t('radio.next')));
  each('.rm-ic', (node) => {
    node.title = radioName();
  });
  each('.rst-b', (node) => choose(node, on && node.dataset.st === id));
}
