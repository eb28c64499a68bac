// Fireworks over the hills once the great day grows dark: three shells take turns. The same time always gives the same picture.
import { clamp, hash } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { keepMoving } from '../../../layers/resting';
import { env } from '../../../light/env';
import { inWide, W } from '../../../surface';
import { WIDE } from '../../metrics';
import { round } from './dress';

const HCOL = ['#ff6a5a', '#ffd04a', '#7ad8ff', '#c08aff', '#7aff9a', '#ffffff'];
const CYCLE = 3.4;
const SHELLS = 3;
const SPARKS = 18;
const RISING = 0.2;
const DUSK = 0.4;
const FLASH = 10;
/** Rows of open sky over the full window's mountains. */
const TALL_SKY = 90;

function burst(ctx: Ctx, x: number, y: number, v: number, turned: number, colour: string, strength: number): void {
  const r = 4 + 16 * v;
  const fade = (1 - v) ** 2;
  for (let k = 0; k < SPARKS; k++) {
    const a = (k / SPARKS) * 6.283 + turned;
    const [dx, dy] = [Math.cos(a) * r, Math.sin(a) * r];
    ctx.globalAlpha = strength * fade;
    P(ctx, round(x + dx), round(y + dy + 8 * v * v), colour);
    ctx.globalAlpha = 0.4 * strength * fade;
    P(ctx, round(x + 0.7 * dx), round(y + 0.7 * dy + 5 * v * v), colour);
  }
  if (v >= 0.25) return;
  ctx.globalAlpha = clamp(strength * (0.25 - v) * 2, 0, 1);
  ctx.drawImage(glow(FLASH, colour, 4), round(x) - FLASH, round(y) - FLASH);
}

function shell(ctx: Ctx, s: number, t: number, strength: number): void {
  const turns = (t + 1.13 * s) / CYCLE;
  const c = Math.floor(turns);
  const u = turns - c;
  const x = W * (0.15 + 0.7 * hash(3.3 * c + s));
  const skyH = inWide ? WIDE.skyH : TALL_SKY;
  const y = skyH * (0.25 + 0.35 * hash(1.7 * c + s));
  if (u < RISING) {
    ctx.globalAlpha = 0.8 * strength;
    R(ctx, round(x), round(y + (1 - u / RISING) * 0.5 * skyH), 1, 2, '#fff0c0');
  } else burst(ctx, x, y, (u - RISING) / (1 - RISING), c, HCOL[Math.floor(6 * hash(5.5 * c + s))], strength);
}

/** Part of the resting sky, which has to be painted in every frame meanwhile. */
export function wHanabi(ctx: Ctx, t: number): void {
  if (env.dark < DUSK) return;
  keepMoving();
  const strength = clamp((env.dark - DUSK) * 2.5, 0, 1);
  ctx.globalCompositeOperation = 'lighter';
  for (let s = 0; s < SHELLS; s++) shell(ctx, s, t, strength);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
