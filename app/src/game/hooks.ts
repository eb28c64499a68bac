// The one table through which the parts of the simulation call each other: every function that a feature file offers to
// others, by name. A feature registers its own with `provide({ … })` when its file loads; callers write
// `hook.name?.(…)`. A feature that is missing answers undefined, and one that throws is logged and answers undefined too,
// so that it switches off only itself.
// Not here: what every file may import directly (shared/, clock/, storage.ts, records.ts).
import type { DayHooks } from './hook-types/day';
import type { EconomyHooks } from './hook-types/economy';
import type { LaterHooks } from './hook-types/later';
import type { LifeHooks } from './hook-types/life';
import type { NightHooks } from './hook-types/night';
import type { StationHooks } from './hook-types/station';
import type { TripHooks } from './hook-types/trips';
import type { WorldHooks } from './hook-types/world';

export interface GameHooks
  extends DayHooks,
    WorldHooks,
    EconomyHooks,
    StationHooks,
    TripHooks,
    LifeHooks,
    NightHooks,
    LaterHooks {}

export type * from './hook-types/things';

export const hook: Partial<GameHooks> = {};

const reported = new Set<string>();

/** Logs a failure of a feature once for each message: some are called every frame. */
function report(name: string, error: unknown): void {
  const line = `${name}: ${error instanceof Error ? error.message : error}`;
  if (reported.has(line) || reported.size > 200) return;
  reported.add(line);
  console.error(`[game] ${name}`, error);
}

// biome-ignore lint/suspicious/noExplicitAny: the table holds functions of every shape
type AnyFunction = (...args: any[]) => unknown;

/** Puts a guard around a feature's function. Its arguments are counted out so that a call allocates nothing. */
function guarded(name: string, fn: AnyFunction): AnyFunction {
  return (a, b, c, d, e, f, g, h, i) => {
    try {
      return fn(a, b, c, d, e, f, g, h, i);
    } catch (error) {
      report(name, error);
      return undefined;
    }
  };
}

/** Registers a feature's functions; an undefined one is taken out again. */
export function provide(functions: Partial<GameHooks>): void {
  const table = hook as Record<string, AnyFunction>;
  for (const [name, fn] of Object.entries(functions)) {
    if (fn) table[name] = guarded(name, fn as AnyFunction);
    else delete table[name];
  }
}
