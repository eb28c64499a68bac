// A step of a longer list: of a frame, of the start, of a panel. One that fails is logged once and switches off only itself; the
// steps after it go on.

const reported = new Set<string>();

export function step<A extends unknown[]>(name: string, work: (...args: A) => void, ...args: A): void {
  try {
    work(...args);
  } catch (error) {
    const line = `${name}: ${error}`;
    if (!reported.has(line)) console.error(`[ui] ${name}`, error);
    reported.add(line);
  }
}
