// The warm breathing light around a thing at home that has just shown up for the first time. Which thing, and for how long, the view
// says.
import { clamp, round } from '../../../art/kit';
import { glow, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { HintGlow } from '../../../core/records/view';
import { ringPx } from '../../fx/shapes';
import { env } from '../../light/env';
import { mapX, mapY } from '../metrics';
import { arrowDown } from './marks';

const { sin, cos, PI } = Math;
const RADIUS = 12;

/** The glow around a point, in the context's own pixels. */
function hintGlowAt(ctx: Ctx, x: number, y: number, r: number, t: number, arrow = false): void {
  const [cx, cy] = [round(x), round(y)];
  const strength = 0.55 + 0.45 * clamp(env.dark, 0, 1);
  const breath = 0.5 + 0.5 * sin(2.4 * t);
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = (0.07 + 0.08 * breath) * strength;
  ctx.drawImage(glow(r, '#e8a850', 6), cx - r, cy - r);
  const u = (0.45 * t) % 1;
  ctx.globalAlpha = 0.22 * (1 - u) * (1 - u) * strength;
  ctx.fillStyle = '#ffd890';
  ringPx(ctx, cx, cy, round(r * (0.5 + 0.6 * u)));
  for (let i = 0; i < 2; i++) {
    const phase = (0.8 * t + 0.5 * i) % 1;
    if (phase > 0.5) continue;
    const angle = 0.7 * t + 3.14 * i;
    ctx.globalAlpha = 0.7 * sin((phase / 0.5) * PI);
    ctx.drawImage(sparkle('#ffe0a0'), round(x + cos(angle) * 0.95 * r) - 3, round(y + sin(angle) * 0.6 * r) - 3);
  }
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = 1;
  if (arrow) arrowDown(ctx, cx, Math.max(0, cy - r - 6 + round(sin(4 * t))));
}

/** It breathes on while a card has stopped the game, and with it the view's own clock. */
let breathed = 0;

export function tallHintGlow(ctx: Ctx, { x, y, r, id }: HintGlow, dt: number): void {
  breathed += dt;
  hintGlowAt(ctx, x, y, r || RADIUS, breathed, !!id);
}

export function wHintGlow(ctx: Ctx, { x, y }: HintGlow, dt: number): void {
  breathed += dt;
  hintGlowAt(ctx, mapX(x), mapY(y) - 8, RADIUS, breathed);
}
