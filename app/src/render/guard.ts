// Runs one painter so that it can't harm the rest of the frame: when it fails, its part is left out, the failure is reported
// once, and the context stands as it stood before.
import type { Ctx } from '../art/surface';

interface CountedCtx extends Ctx {
  /** States saved and not yet restored. */
  saves?: number;
}

/** Contexts don't tell how many states are saved, so a failing painter's leftovers could not be taken off. */
function counted(ctx: CountedCtx): CountedCtx {
  if (ctx.saves !== undefined) return ctx;
  const { save, restore } = ctx;
  ctx.saves = 0;
  ctx.save = () => {
    ctx.saves!++;
    save.call(ctx);
  };
  ctx.restore = () => {
    if (ctx.saves! > 0) ctx.saves!--;
    restore.call(ctx);
  };
  return ctx;
}

const isContext = (value: unknown): value is CountedCtx =>
  typeof value === 'object' && value !== null && 'fillRect' in value && 'restore' in value;

const reported = new Set<string>();

export function reportOnce(name: string, error: unknown): void {
  if (reported.has(name)) return;
  reported.add(name);
  console.error(`[render] ${name} failed and is left out`, error);
}

/** Calls `draw` with its arguments; a context as the first of them is as before afterwards. */
export function guarded<A extends unknown[], T>(name: string, draw: (...args: A) => T, args: A): T | undefined {
  const ctx = isContext(args[0]) ? counted(args[0]) : null;
  const before = ctx?.saves ?? 0;
  ctx?.save();
  try {
    return draw(...args);
  } catch (error) {
    reportOnce(name, error);
  } finally {
    if (ctx) while (ctx.saves! > before) ctx.restore();
  }
}
