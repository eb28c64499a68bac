// The sun glints along the rails, now here, now there.
import { hash } from '../../../art/kit';
import { sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { W } from '../../surface';
import { frame, SUN } from '../../traces';

const SMALL = sparkle('#fff8d8');
const BIG = sparkle('#fff8d8', true);
const SHINES = 0.3;

export function wRails(ctx: Ctx, t: number, rail: number): void {
  if (frame.low || !SUN.on || SUN.k < 0.3 || env.dark > 0.3) return;
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < 3; i++) {
    const c = 0.45 * t + 0.37 * i;
    const phase = c % 1;
    if (phase >= SHINES) continue;
    ctx.globalAlpha = SUN.k * Math.sin((Math.PI * phase) / SHINES);
    const x = Math.floor(hash(7.3 * i + Math.floor(c)) * W);
    ctx.drawImage(phase > 0.1 && phase < 0.2 ? BIG : SMALL, x - 3, rail - 4);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
