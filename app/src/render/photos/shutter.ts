// The white frame that snaps shut over the tall scene when the robot takes a photo.
import { R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { H, W } from '../surface';

/** The strength from which on it opens again. */
const SHUT = 0.82;
const MARK = 12;

/** `k` falls from 1 to 0. */
export function shutter(ctx: Ctx, k: number): void {
  const thick = Math.round(3 + (k > SHUT ? 18 * (1 - (k - SHUT) / (1 - SHUT)) : (6 * k) / SHUT));
  ctx.globalAlpha = Math.min(1, 1.6 * k);
  const white = '#ffffff';
  R(ctx, 0, 0, W, thick, white);
  R(ctx, 0, H - thick, W, thick, white);
  R(ctx, 0, 0, thick, H, white);
  R(ctx, W - thick, 0, thick, H, white);
  const m = thick + 6;
  for (const right of [false, true]) {
    for (const low of [false, true]) {
      const [x, y] = [right ? W - 1 - m : m, low ? H - 1 - m : m];
      R(ctx, right ? x - MARK + 1 : x, y, MARK, 1, white);
      R(ctx, x, low ? y - MARK + 1 : y, 1, MARK, white);
    }
  }
  ctx.globalAlpha = 1;
}
