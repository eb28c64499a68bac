// Writes what plays onto every control of the radio: the strip's plaque and an open settings panel. All of them together, so that they
// always say the same.
import { choose, label } from '../kit/dom';
import { t } from '../kit/game';
import type { Now } from './control';

const each = (selector: string, write: (node: HTMLElement) => void) =>
  document.querySelectorAll<HTMLElement>(selector).forEach(write);

function sign(node: HTMLElement, text: string, name: string): void {
  node.textContent = text;
  label(node, name);
}

export function tellRadio({ on, id, station, track }: Now): void {
  const name = t('radio.title');
  const title = station || name;
  const told = on ? title + (track && ` · ${track}`) : t('radio.off');
  each('.rnow-t', (node) => {
    node.title = told;
    node.children[0].textContent = on ? title : t('radio.off');
    node.children[1].textContent = track;
  });
  each('.rnow-play', (node) => sign(node, on ? '⏸' : '▶', t(on ? 'radio.pause' : 'radio.play')));
  each('.rnow-next', (node) => sign(node, '⏭', t('radio.next')));
  each('.rm-ic', (node) => {
    node.title = name;
  });
  each('.rst-b', (node) => choose(node, on && node.dataset.st === id));
}
