// Three small effects over the scene that the game asks for: a text that floats up, a short black flash, a carriage's slide.
import { QM } from '../../core/qm';
import { byId, el } from './dom';
import { mini, u } from './state';

const FLOAT_MS = 1100;
const SLIDE_MS = 320;

/** Puts a class on from the start of its animation, also while it runs. */
export function restart(node: HTMLElement, cls: string): void {
  node.classList.remove(cls);
  void node.offsetWidth;
  node.classList.add(cls);
}

export function float(text: string, x: number, y: number): void {
  if (mini) return;
  const node = el('div', 'float', text, { 'aria-hidden': 'true' });
  node.style.left = `${x * u + (QM.Render?.tallLeft ?? 0)}px`;
  node.style.top = `${y * u + (QM.Render?.tallOff ?? 0)}px`;
  byId('ui')?.append(node);
  setTimeout(() => node.remove(), FLOAT_MS);
}

export function flashFade(): void {
  const fade = byId('fade');
  if (fade) restart(fade, 'flash');
}

let slides = 0;
export function carSlide(direction: number): void {
  const canvas = byId('game');
  if (!canvas) return;
  canvas.classList.remove('slideL', 'slideR');
  restart(canvas, direction > 0 ? 'slideL' : 'slideR');
  const mine = ++slides;
  setTimeout(() => mine === slides && canvas.classList.remove('slideL', 'slideR'), SLIDE_MS);
}
