// Tells the player that his game is not being saved, as on a full disk. That can't wait until everything else has been read: in the strip,
// cards and questions make room for it.
import { steadyNow } from '../../core/chance';
import { QM } from '../../core/qm';
import { typing } from '../kit/dom';
import { t } from '../kit/game';
import { mayShow } from '../kit/may-show';
import { lastInput, mini, setWarning, warning } from '../kit/state';
import { tell, warns } from './toasts';

const STAYS_MS = 8000;
const AGAIN_MS = 3600_000;
/** Whoever has typed nothing for so long has left the word as it is. */
const TYPING_MS = 5000;

let told = Number.NEGATIVE_INFINITY;

/** Ten times a second. */
export function unsavedTick(): void {
  const at = steadyNow();
  const due = at - told >= AGAIN_MS && mayShow('warning') && !(typing() && at - lastInput < TYPING_MS);
  setWarning((warns() || due) && !!QM.Save?.unsaved());
  if (!warning || warns() || (mini && !mayShow('message'))) return;
  told = at;
  tell({ text: () => t('toast.unsaved'), icon: '💾', ms: STAYS_MS, urgent: true });
}
