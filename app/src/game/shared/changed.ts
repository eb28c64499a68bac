// Whether the facts that something was made for have changed since. They are compared one by one, which writes no text: this may be asked
// in every frame.

/** Compares with what was known, and knows it from now on. */
export function changed(known: unknown[], ...now: unknown[]): boolean {
  let differs = false;
  for (let i = 0; i < now.length; i++)
    if (known[i] !== now[i]) {
      known[i] = now[i];
      differs = true;
    }
  return differs;
}
