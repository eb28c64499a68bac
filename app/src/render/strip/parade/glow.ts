// The soft light that goes with every yokai of the parade.
import { glow } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { YOKAI_GLOW } from '../../../art/yokai';
import { WNP } from '../../traces';

const R = 8;
const PALE = '#7affe0';
const lights = new Map<string, Surface>();

function lightOf(id: string): Surface {
  let light = lights.get(id);
  if (!light) {
    light = glow(R, YOKAI_GLOW[id] ?? PALE, 4);
    lights.set(id, light);
  }
  return light;
}

export function wNightGlow(ctx: Ctx, t: number): void {
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < WNP.list.length; i++) {
    const { id, x, y, al } = WNP.list[i];
    ctx.globalAlpha = 0.26 * al * (0.8 + 0.2 * Math.sin(4 * t + i));
    ctx.drawImage(lightOf(id), Math.round(x) - R, Math.round(y) - 12 - R);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  // The list holds for one frame only.
  WNP.list.length = 0;
}
