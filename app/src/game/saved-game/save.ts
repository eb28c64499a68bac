// Saves the running game. Loading it is in load.ts.
import { now } from '../../core/chance';
import { QM } from '../../core/qm';
import { R, state } from '../records';
import { live, toast } from '../shared/calls';

let entering = false;

const HOUR = 3600_000;
/** When the player was last told that nothing is being saved. */
let told = Number.NEGATIVE_INFINITY;

/**
 * Saves now. Nothing is written while a reset is about to reload the page: it would overwrite the reset. Nor is a game that is
 * still loading: it may turn out to be broken. Days simulated in one go are saved once, at their end.
 */
export function save(): void {
  if (!QM.Save || R.resetting || R.sim20 || entering) return;
  state.lastSeen = now();
  if (QM.Save.save(state) !== false || !live() || Math.abs(now() - told) < HOUR) return;
  told = now();
  toast('toast.unsaved', null, '💾');
}

/** Runs `load`, while which nothing is saved. */
export function whileLoading<T>(load: () => T): T {
  entering = true;
  try {
    return load();
  } finally {
    entering = false;
  }
}
