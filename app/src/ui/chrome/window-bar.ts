// The frameless window's own bar: its title, and the buttons for strip or full window, minimising and closing. Moving the window
// is the platform's doing: the bar is its drag region. Only under the desktop shell.
import { desk, deskCall } from '../kit/desk';
import { byId, el, sfx } from '../kit/dom';
import { game } from '../kit/game';
import { mini, sheet } from '../kit/state';
import { fullFrom, setMini } from '../strip/mode';
import { labelWindowBar } from './labels';
import { addHandles } from './resize';

function changeMode(): void {
  sfx('ui');
  if (mini && sheet && sheet !== 'pending') fullFrom();
  else setMini(!mini);
}

function closeWindow(): void {
  try {
    game().save();
  } catch (error) {
    console.warn('[desk] save before closing', error);
  }
  deskCall(desk()?.close ? 'close' : 'quit');
}

/** The player's last two presses: where, and whether on this bar. */
let [before, last] = [
  { x: 0, y: 0, bar: true },
  { x: 0, y: 0, bar: true },
];
const STILL = 4;

const fromLast = (x: number, y: number) => Math.hypot(x - last.x, y - last.y);

function notePress({ clientX, clientY, target }: PointerEvent): void {
  before = last;
  last = { x: clientX, y: clientY, bar: !!(target as Element).closest?.('#deskBar') };
  byId('deskBar')!.classList.toggle('still', !last.bar);
  addEventListener('pointermove', wakeBar, true);
}

/** Until the pointer moves on, none of the buttons that may come up beneath it lights up. */
function wakeBar({ clientX, clientY }: PointerEvent): void {
  if (fromLast(clientX, clientY) < STILL) return;
  byId('deskBar')!.classList.remove('still');
  removeEventListener('pointermove', wakeBar, true);
}

/** A second press on the same spot was meant for what stood there before, such as the cross of a panel. */
const meantOther = () => !before.bar && fromLast(before.x, before.y) < STILL;

function barButton(id: string, sign: string, action: () => void): HTMLButtonElement {
  const button = el('button', 'db-b', sign, { id, type: 'button' });
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    const { detail } = event;
    if (!detail || (detail === 1 && !meantOther())) action();
  });
  return button;
}

export function buildWindowBar(): void {
  if (byId('deskBar')) return;
  const bar = el('div', null, null, { id: 'deskBar' });
  const close = barButton('dbClose', '×', closeWindow);
  close.classList.add('db-x');
  bar.append(
    el('span', 'db-t', 'Quenmoor'),
    barButton('dbMode', '', changeMode),
    barButton('dbMin', '–', () => deskCall('minimize')),
    close,
  );
  document.body.append(bar);
  addEventListener('pointerdown', notePress, true);
  addHandles();
  labelWindowBar();
}
