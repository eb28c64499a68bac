// The light of tame yokai and of what they made: noted while they are drawn, added once the picture has its light.
import { clamp } from '../../../../art/kit';
import { glow } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { env } from '../../../light/env';
import { inWide } from '../../../surface';
import { S16, type SiteGlow } from '../../../traces';
import { onTrain } from '../../figures/footing';

const pool: SiteGlow[] = [];

export function shineAt(x: number, y: number, r: number, colour: string, strength: number): void {
  const i = S16.glow.length;
  pool[i] ??= { x, y, r, colour, strength };
  const point = pool[i];
  point.x = x;
  point.y = y;
  point.r = r;
  point.colour = colour;
  point.strength = strength;
  S16.glow.push(point);
}

/** Adds the noted lights to the finished picture. */
export function s16Glow(ctx: Ctx, t: number): void {
  const dark = clamp((env.dark - 0.2) * 1.6, 0, 1);
  if (!S16.glow.length || dark <= 0.02) return;
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < S16.glow.length; i++) {
    const { x, y, r, colour, strength } = S16.glow[i];
    // In the full window a train stands before whoever is on the platform.
    if (!inWide && onTrain(x, y)) continue;
    const radius = Math.trunc(r);
    ctx.globalAlpha = dark * strength * 0.7 * (0.85 + 0.15 * Math.sin(6 * t + 1.7 * i));
    ctx.drawImage(glow(radius, colour, 4), x - radius, y - radius);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
