// The guard around each layer of a picture: when one fails it is left out, the failure is reported once, and the context stands as it
// stood before.
import type { Ctx } from '../art/surface';

interface CountedCtx extends Ctx {
  /** States saved and not yet restored. */
  saves?: number;
}

/** The browser's contexts don't tell how many states are saved, so a failing painter's leftovers could not be taken off. */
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

/** Asked several hundred times a frame, and reading a member is quicker than looking for it. */
const isContext = (value: unknown): value is CountedCtx =>
  typeof value === 'object' && value !== null && !!(value as Ctx).fillRect && !!(value as Ctx).restore;

const reported = new Set<string>();

export function reportOnce(name: string, error: unknown): void {
  if (reported.has(name)) return;
  reported.add(name);
  console.error(`[render] ${name} failed and is left out`, error);
}

/** Saves a context's state, whatever is done with it next; `putBack` takes the answer. */
export function keep(ctx: Ctx): number {
  const known = counted(ctx);
  const before = known.saves ?? 0;
  known.save();
  return before;
}

/** Brings a context back to where it was kept, however many states a failing painter has left on it. */
export function putBack(ctx: CountedCtx, before: number): void {
  while ((ctx.saves ?? 0) > before) ctx.restore();
}

/** Calls `draw` with its arguments; a context as the first of them is as before afterwards. Without a name, it is known by its own. */
export function guarded<A extends unknown[], T>(name: string, draw: (...args: A) => T, args: A): T | undefined {
  const ctx = isContext(args[0]) ? args[0] : null;
  const before = ctx ? keep(ctx) : 0;
  try {
    return draw(...args);
  } catch (error) {
    reportOnce(name || draw.name, error);
  } finally {
    if (ctx) putBack(ctx, before);
  }
}

/** Paints one layer. When it fails it is left out, and the context stands as before; nothing is answered then. */
export const paint = <A extends unknown[], T>(painter: (...args: A) => T, ...args: A): T | undefined =>
  guarded('', painter, args);
