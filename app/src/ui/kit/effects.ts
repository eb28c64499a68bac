// Three small effects over the scene that the game asks for: a text that floats up, a short black flash, a carriage's slide.
import { steadyNow } from '../../core/chance';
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

const DARKENS_MS = 160;
/** Should the new picture never come, the old one isn't left in the dark. */
const LONGEST_MS = 8000;
let darkUntil = 0;

export function flashFade(): void {
  byId('fade')?.classList.add('dark');
  darkUntil = steadyNow() + DARKENS_MS;
}

const growLight = () => {
  if (!darkUntil) byId('fade')?.classList.remove('dark');
};

/**
 * It grows light again once the new place is painted, however long a slow machine takes. The browser shows the canvas later than what changes
 * in the page: two frames of the display on, the old place can't come to light once more.
 */
export function fadeTick(): void {
  const late = steadyNow() - darkUntil;
  if (!darkUntil || late < 0 || (late < LONGEST_MS && QM.Render?.stillElsewhere())) return;
  darkUntil = 0;
  requestAnimationFrame(() => requestAnimationFrame(growLight));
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
