// Runs painting that is made in slices.
import type { Painting } from './types';

/** Runs a painting to its end at once. */
export function finish(painting: Painting): void {
  while (!painting.next().done);
}
