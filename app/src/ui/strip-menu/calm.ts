// Whether the screen is the scene's alone, so that a menu may stay open over it or a tour may speak.
import { byId } from '../kit/dom';
import { game, inCut } from '../kit/game';
import { dlg, ftOn, mcard, sheet } from '../kit/state';

/** Nothing that wants to be read or answered stands on the screen; a question in the strip may be left out. */
export function sceneFree(besideQuestion = false): boolean {
  if (document.hidden || inCut() || game().isNight()) return false;
  return !sheet && !dlg && !ftOn && (besideQuestion || !mcard) && !document.body.classList.contains('cutting');
}

/** Nor a small card or a message that leaves by itself, his words, or a menu. */
export function calm(): boolean {
  const { classList } = document.body;
  const { talk, thought } = game().R.robot;
  const card =
    classList.contains('ask17-on') ||
    !!byId('toasts')!.firstElementChild ||
    !!byId('sideCard')!.classList.contains('show');
  return (
    sceneFree() && !card && !talk && !thought && !classList.contains('pop17-on') && !classList.contains('m1more-on')
  );
}
