// Tells the player that his game is not being saved, as on a full disk. That can't wait until everything else has been read: in the strip,
// cards and questions make room for it.
import { steadyNow } from '../../core/chance';
import { QM } from '../../core/qm';
import { typing } from '../kit/dom';
import { t } from '../kit/game';
import { mayCome } from '../kit/may-show';
import { lastInput, setWarning } from '../kit/state';
import { tell, warns } from './toasts';

const STAYS_MS = 8000;
const AGAIN_MS = 3600_000;
/** Whoever has typed nothing for so long has left the word as it is. */
const TYPING_MS = 5000;

const unsaved = () => !!QM.Save?.unsaved();
const writes = () => typing() && steadyNow() - lastInput < TYPING_MS;

let told = Number.NEGATIVE_INFINITY;

/** Ten times a second. */
export function unsavedTick(): void {
  const at = steadyNow();
  if (at - told >= AGAIN_MS && unsaved() && !warns() && mayCome('warning') && !writes()) {
    told = at;
    tell({ text: () => t('toast.unsaved'), icon: '💾', ms: STAYS_MS, urgent: true, during: unsaved });
  }
  setWarning(warns());
}
