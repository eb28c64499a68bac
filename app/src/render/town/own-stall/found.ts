// Small things that lie on the ground until the robot picks them up. Each glints now and then, one after the other.
import { itemSpr } from '../../../art/goods';
import { ell, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { beginScale, endDepth } from '../../shared/figures/depth';
import { hitAdd, zS } from '../../shared/metrics';
import type { FoundFigure } from './entries';

const GLINT = 0.35;

/** One found thing with its glint. */
export function foundDraw14(ctx: Ctx, { id, i, x, wy: Y, z }: FoundFigure, t: number): void {
  const X = Math.floor(x + 0.5);
  const before = ctx.globalAlpha;
  ctx.globalAlpha = 0.3 * before;
  ell(ctx, X, Y, 5, 1, '#1a1428');
  ctx.globalAlpha = before;
  const onto = beginScale(ctx, X, Y, zS(z ?? 0));
  try {
    onto.drawImage(itemSpr(id), X - 5, Y - 9);
  } finally {
    endDepth();
  }
  const glint = (0.7 * t + 0.37 * i) % 3;
  if (glint < GLINT) {
    ctx.globalCompositeOperation = 'lighter';
    ctx.globalAlpha = before * Math.sin((Math.PI * glint) / GLINT);
    ctx.drawImage(sparkle('#fffbe0'), X - 2, Y - 15);
    ctx.globalAlpha = before;
    ctx.globalCompositeOperation = 'source-over';
  }
  hitAdd('found', id, X - 6, Y - 10, 12, 11);
}
