// The frameless window's own bar: its title, and the buttons for strip or full window, minimising and closing. Moving the window
// is the platform's doing: the bar is its drag region. Only under the desktop shell.
import { desk, deskCall } from '../kit/desk';
import { byId, el, label, sfx } from '../kit/dom';
import { game, t } from '../kit/game';
import { mini, sheet } from '../kit/state';
import { onRelabel, UI } from '../registry';
import { addHandles } from './resize';
import './window.css';

function changeMode(): void {
  sfx('ui');
  if (mini && sheet && sheet !== 'pending') UI.fullFrom?.();
  else UI.setMini?.(!mini);
}

function closeWindow(): void {
  try {
    game().save();
  } catch (error) {
    console.warn('[desk] save before closing', error);
  }
  deskCall(desk()?.close ? 'close' : 'quit');
}

function barButton(id: string, sign: string, action: () => void): HTMLButtonElement {
  const button = el('button', 'db-b', sign, { id, type: 'button' });
  button.addEventListener('click', (event) => {
    event.stopPropagation();
    action();
  });
  return button;
}

/** The bar's signs and names, after a change of mode or language. */
export function labelWindowBar(): void {
  const mode = byId('dbMode');
  if (!mode) return;
  mode.textContent = mini ? '⤢' : '▭';
  label(mode, t(mini ? 'desk.full' : 'desk.mini'));
  label(byId('dbMin')!, t('desk.min'));
  label(byId('dbClose')!, t('desk.close'));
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
  addHandles();
  labelWindowBar();
}

onRelabel(labelWindowBar);
