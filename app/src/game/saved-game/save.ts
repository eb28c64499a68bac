// Saves the running game. Loading it is in load.ts.
import { now } from '../../core/chance';
import { QM } from '../../core/qm';
import { R, state } from '../records';

let entering = false;

/**
 * Saves now. Nothing is written while a reset is about to reload the page: it would overwrite the reset. Nor is a game that is
 * still loading: it may turn out to be broken. Days simulated in one go are saved once, at their end.
 */
export function save(): void {
  if (!QM.Save || R.resetting || R.sim20 || entering) return;
  state.lastSeen = now();
  QM.Save.save(state);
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
