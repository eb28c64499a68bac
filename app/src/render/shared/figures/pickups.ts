// What lies about to be picked up, and how it glints: by day a little, at night like a lamp.
import { round } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import { pickup } from '../../../art/small-things';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { hitAdd, mapX, mapY } from '../metrics';

export const bobOf = (x: number, t: number): number => round(1.5 * Math.sin(3 * t + 0.3 * x));

/** The thing and its shadow; it hovers over its ground by `bob`. */
export function lying(ctx: Ctx, kind: string, X: number, ground: number, bob: number): void {
  const { globalAlpha } = ctx;
  ctx.globalAlpha = 0.3 * globalAlpha;
  R(ctx, X - 2, ground, 5, 1, '#1a1428');
  ctx.globalAlpha = globalAlpha;
  ctx.drawImage(pickup(kind), X - 4, ground - 8 + bob);
}

/** The `i`th thing's glow, and now and then a sparkle. */
export function glint(ctx: Ctx, kind: string, X: number, Y: number, r: number, t: number, i: number): void {
  const firefly = kind === 'firefly';
  const radius = firefly ? 7 : r;
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = (0.35 + 0.25 * Math.sin(4 * t + i)) * (firefly ? 1 : 0.35 + 0.65 * env.dark);
  ctx.drawImage(glow(radius, firefly ? '#e6ff7a' : '#ffd890', 3), X - radius, Y - radius);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  const twinkle = (0.55 * t + 0.37 * i) % 1.6;
  if (twinkle < 0.35) ctx.drawImage(sparkle('#fff6a0', twinkle > 0.12 && twinkle < 0.24), X + 1, Y - 9);
}

export function wPickups(ctx: Ctx, { pickups }: View, t: number): void {
  if (!pickups) return;
  for (let i = 0; i < pickups.length; i++) {
    const { id, kind, x, y } = pickups[i];
    const X = round(mapX(x));
    const ground = mapY(y);
    lying(ctx, kind, X, ground, bobOf(x, t));
    hitAdd('pickup', id, X - 7, ground - 12, 14, 14);
  }
}

export function wPickupGlints(ctx: Ctx, { pickups }: View, t: number): void {
  if (!pickups) return;
  for (let i = 0; i < pickups.length; i++) {
    const { kind, x, y } = pickups[i];
    glint(ctx, kind, round(mapX(x)), mapY(y) - 4 + bobOf(x, t), 4, t, i);
  }
}
