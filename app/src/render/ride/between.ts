// What is seen past something that lies before it.
import { clamp } from '../../art/kit';
import type { Ctx } from '../../art/surface';
import { H, W } from '../surface';
import type { Span } from './structures';

/** `draw` reaches only these columns, and rows from `top` on down to `bottom`. */
export function between(ctx: Ctx, [from, to]: Span, draw: () => void, bottom = H, top = 0): void {
  if (Math.max(0, from) >= Math.min(W, to)) return;
  ctx.save();
  ctx.beginPath();
  ctx.rect(from, top, to - from, bottom - top);
  ctx.clip();
  draw();
  ctx.restore();
}

/** Columns over which a lamp comes out from behind a train: all of its light at once would flash. */
const COMES_OUT = 14;
/** How much of the light of a lamp in this column one sees past a train, 0 to 1. */
export const seenPast = (x: number, [tail, nose]: Span): number =>
  clamp(Math.max(tail - x, x - nose) / COMES_OUT, 0, 1);
