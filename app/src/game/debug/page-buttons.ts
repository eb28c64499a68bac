// The game's own buttons on the developer's panel (ui/debug/): building sites, tame yokai, the maker's note.
import { debugAsked } from '../../core/debug-switch';
import { V16 } from '../../data/sites';
import { V16Y } from '../../data/tame-yokai';
import { provide } from '../hooks';
import { R } from '../records';
import { ui } from '../shared/calls';
import { brakfen } from './maker-note';
import { siteFast, siteOn } from './sites';
import { catchYokai, tameNow } from './yokai';

let caught = 0;

function catchNext(): void {
  const friend = catchYokai(V16Y.KINDS[caught++ % V16Y.KINDS.length]);
  console.log('[debug] yokai', friend?.key, friend?.id);
  ui('rerender');
}

function tameAll(): void {
  console.log('[debug] tame', tameNow());
  ui('rerender');
}

const BUTTONS: readonly (readonly [caption: string, id: string, action: () => unknown])[] = [
  ['стройка: следующая фаза', 'dbgSiteNext', siteOn],
  [`быстрая стройка ×${V16.fast}`, 'dbgSiteFast', () => siteFast(R.fast16 ? false : V16.fast)],
  ['поймать ёкая', 'dbgYkCatch', catchNext],
  ['приручить сразу', 'dbgYkTame', tameAll],
  ['плашка Brakfen', 'dbgBrakfen', brakfen],
];

/** True once nothing is left to add. The panel may still be to come. */
function dbg16(): boolean {
  if (R.dbg16 || !debugAsked()) return true;
  const panel = globalThis.document?.getElementById('debug');
  if (!panel) return false;
  for (const [caption, id, action] of BUTTONS) {
    const button = Object.assign(document.createElement('button'), { id, type: 'button', textContent: caption });
    button.addEventListener('click', (event) => {
      event.stopPropagation();
      action();
    });
    panel.append(button);
  }
  return true;
}

provide({ dbg16 });
