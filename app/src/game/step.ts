// The guard around each step of a frame, a minute, a day, a start and the view, so that a failing feature switches off only itself.
// Questions to other rooms have theirs in shared/calls.ts.
const reported = new Set<string>();

/** Logs a failure, once for each message. */
export function report(name: string, error: unknown): void {
  const line = `${name}: ${error instanceof Error ? error.message : error}`;
  if (reported.has(line) || reported.size > 200) return;
  reported.add(line);
  console.error(`[game] ${name}`, error);
}

/** Runs one step. When it throws, that is logged once for each message, nothing is answered, and the steps after it go on. */
export function step<A extends unknown[], T>(run: (...args: A) => T, ...args: A): T | null {
  try {
    return run(...args);
  } catch (error) {
    report(run.name, error);
    return null;
  }
}
