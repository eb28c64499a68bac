// Simulating without a word, a sound or a burst.
import { R } from '../records';

/** Runs something with every effect silent; also after an exception the flag is as before. */
export function silently<T>(run: () => T): T {
  const before = R.catching;
  R.catching = true;
  try {
    return run();
  } finally {
    R.catching = before;
  }
}
