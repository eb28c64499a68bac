// On the evening of the moon viewing one great moon stands above the offerings, in place of the night's own.
import { get } from '../../../../art/kit';
import { ell, glow, P } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { env } from '../../../light/env';
import { inWide } from '../../../surface';

/** Written with each frame of the station; the sky of the next one shows it. */
export const MOON13 = { on: false, x: 0, y: 0 };
const HALO = 18;
const R0 = 7;

const disc = () =>
  get('harvest moon', 2 * R0 + 1, 2 * R0 + 1, (x) => {
    ell(x, R0, R0, R0, R0, '#ffe9b0');
    ell(x, R0 - 1, R0 - 1, R0 - 2, R0 - 2, '#fff6d8');
    ell(x, R0 + 2, R0 + 2, 2, 1, '#ecd49a');
    ell(x, R0 - 3, R0 - 1, 1, 1, '#f0dca8');
    P(x, R0 + 3, R0 - 3, '#f0dca8');
  });

/** Draws it; false on every other evening. */
export function harvestMoon(ctx: Ctx, strength: number): boolean {
  if (!MOON13.on || !inWide || env.scene !== 'station') return false;
  const { x, y } = MOON13;
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = 0.5 * strength;
  ctx.drawImage(glow(HALO, '#ffe8a8', 4), x - HALO, y - HALO);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = strength;
  ctx.drawImage(disc(), x - R0, y - R0);
  ctx.globalAlpha = 1;
  return true;
}
