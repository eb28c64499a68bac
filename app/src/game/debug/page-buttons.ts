// The game's own buttons on the developer's panel (ui/debug/): building sites, tame yokai, the maker's note.
import { debugAsked } from '../../core/debug-switch';
import type { YokaiFriend } from '../../core/records/state';
import { V16 } from '../../data/sites';
import { V16Y } from '../../data/tame-yokai';
import { stB } from '../buildings/buildings';
import { stNext } from '../buildings/choice';
import { R, state } from '../records';
import { ui } from '../shared/calls';
import { tools } from './console';

let caught = 0;

function catchNext(): void {
  const friend = tools.catchYokai(V16Y.KINDS[caught++ % V16Y.KINDS.length]) as YokaiFriend | null;
  console.log('[debug] yokai', friend?.key, friend?.id);
  ui('rerender');
}

function tameAll(): void {
  console.log('[debug] tame', tools.tameNow());
  ui('rerender');
}

/** Where nothing is being built, the robot's next building begins first. */
function siteOn(): void {
  const { station, v8 } = state;
  const id = station && !station.cur && !v8.cur ? stNext() : null;
  if (id) {
    Object.assign(stB(id), { st: 'build', p: 0 });
    station!.cur = id;
  }
  tools.siteNext();
}

const BUTTONS: readonly (readonly [caption: string, id: string, action: () => unknown])[] = [
  ['стройка: следующая фаза', 'dbgSiteNext', siteOn],
  [`быстрая стройка ×${V16.fast}`, 'dbgSiteFast', () => tools.siteFast(R.fast16 ? false : V16.fast)],
  ['поймать ёкая', 'dbgYkCatch', catchNext],
  ['приручить сразу', 'dbgYkTame', tameAll],
  ['плашка Brakfen', 'dbgBrakfen', () => tools.brakfen()],
];

/** True once nothing is left to add. The panel may still be to come. */
function addButtons(): boolean {
  if (!debugAsked()) return true;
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

/** Every frame, until they are there. */
export function debugButtons(): void {
  if (!R.dbg16 && addButtons()) R.dbg16 = true;
}
