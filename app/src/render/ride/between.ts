// A painter that reaches only some columns of the picture.
import type { Ctx } from '../../art/surface';
import { H, W } from '../surface';
import type { Span } from './structures';

/** Down to a row. */
export function between(ctx: Ctx, [from, to]: Span, draw: () => void, bottom = H): void {
  if (Math.max(0, from) >= Math.min(W, to)) return;
  ctx.save();
  ctx.beginPath();
  ctx.rect(from, 0, to - from, bottom);
  ctx.clip();
  draw();
  ctx.restore();
}
