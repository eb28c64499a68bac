// Runs painting that is made in slices.
/** Runs a painting to its end at once, and answers what it hands on. */
export function finish<T>(painting: Generator<void, T>): T {
  for (;;) {
    const step = painting.next();
    if (step.done) return step.value;
  }
}
