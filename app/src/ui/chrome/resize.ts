// The frameless window's eight invisible handles: while one is dragged, the shell is asked for new bounds at a measured rate.
import type { Bounds } from '../../core/bridge';
import { CONFIG } from '../../core/config';
import { desk, deskCall } from '../kit/desk';
import { el } from '../kit/dom';
import { mini } from '../kit/state';

const { minMini, minFull, hz } = CONFIG.DESK;
const DIRECTIONS = ['n', 's', 'e', 'w', 'ne', 'nw', 'se', 'sw'] as const;
export type Direction = (typeof DIRECTIONS)[number];

/** Where a drag by dx, dy takes the window; the edges that aren't dragged stay where they are. */
export function resized(from: Bounds, dir: Direction, dx: number, dy: number, least: readonly number[]): Bounds {
  const [minW, minH] = least;
  const wide = dir.includes('e') ? dx : dir.includes('w') ? -dx : 0;
  const high = dir.includes('s') ? dy : dir.includes('n') ? -dy : 0;
  const width = dir.match(/[ew]/) ? Math.max(minW, from.width + wide) : from.width;
  const height = dir.match(/[ns]/) ? Math.max(minH, from.height + high) : from.height;
  return {
    x: Math.round(dir.includes('w') ? from.x + from.width - width : from.x),
    y: Math.round(dir.includes('n') ? from.y + from.height - height : from.y),
    width: Math.round(width),
    height: Math.round(height),
  };
}

interface Drag {
  dir: Direction;
  from: Bounds;
  x: number;
  y: number;
  handle: HTMLElement;
  id: number;
  /** When bounds were last sent, and those that still wait. */
  sent: number;
  next: Bounds | null;
  frame: number;
}
let drag: Drag | null = null;

function send(): void {
  if (!drag) return;
  drag.frame = 0;
  if (!drag.next) return;
  drag.sent = performance.now();
  deskCall('setBounds', drag.next);
  drag.next = null;
}

function aim({ screenX, screenY }: PointerEvent): void {
  if (!drag) return;
  const { from, dir, x, y } = drag;
  drag.next = resized(from, dir, screenX - x, screenY - y, mini ? minMini : minFull);
}

function move(event: PointerEvent): void {
  aim(event);
  if (!drag) return;
  if (performance.now() - drag.sent >= 1000 / hz) send();
  else drag.frame ||= requestAnimationFrame(send);
}

function end(event: PointerEvent): void {
  if (!drag) return;
  if (event.type === 'pointerup') aim(event);
  cancelAnimationFrame(drag.frame);
  send();
  const { handle, id } = drag;
  drag = null;
  try {
    handle.releasePointerCapture(id);
  } catch {
    // The browser has let go of it already.
  }
  handle.removeEventListener('pointermove', move);
  handle.removeEventListener('pointerup', end);
  handle.removeEventListener('pointercancel', end);
  document.body.classList.remove('resizing');
}

function start(event: PointerEvent, handle: HTMLElement, dir: Direction): void {
  if (drag || event.button !== 0 || !desk()?.setBounds) return;
  const from = deskCall('getBounds');
  if (!from || !(from.width > 0)) return;
  event.stopPropagation();
  event.preventDefault();
  const { screenX: x, screenY: y, pointerId: id } = event;
  drag = { dir, from, x, y, handle, id, sent: 0, next: null, frame: 0 };
  try {
    handle.setPointerCapture(id);
  } catch {
    // Then the drag ends where the pointer leaves the handle.
  }
  handle.addEventListener('pointermove', move);
  handle.addEventListener('pointerup', end);
  handle.addEventListener('pointercancel', end);
  document.body.classList.add('resizing');
}

export function addHandles(): void {
  for (const dir of DIRECTIONS) {
    const handle = el('div', `rz rz-${dir}`, null, { 'data-dir': dir, 'aria-hidden': 'true' });
    handle.addEventListener('pointerdown', (event) => start(event, handle, dir));
    document.body.append(handle);
  }
}
