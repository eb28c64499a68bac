// Light on rails and water: glints that run along the rails by day, the paths of sun and moon on water, and the sea in the colours
// of the sky above it.
import { css, hash, mix, mix3, round } from '../../art/kit';
import { R, sparkle } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { moonPos, sunPos } from '../sky/bodies';
import { W } from '../surface';
import { frame, SUN } from '../traces';
import { wxBase } from '../weather/state';
import { env } from './env';

const fraction = (v: number) => v - Math.floor(v);

export function dayGlints(ctx: Ctx, t: number, rails: readonly number[]): void {
  if (frame.low || !SUN.on || SUN.k < 0.3 || env.dark > 0.3) return;
  ctx.globalCompositeOperation = 'lighter';
  rails.forEach((row, i) => {
    const run = 0.45 * t + 0.37 * i;
    const p = fraction(run);
    if (p >= 0.3) return;
    ctx.globalAlpha = SUN.k * Math.sin((Math.PI * p) / 0.3);
    const x = Math.floor(W * hash(7.3 * i + Math.floor(run)));
    ctx.drawImage(sparkle('#fff8d8', p > 0.1 && p < 0.2), x - 3, row - 3);
  });
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** A shimmering path on water below a light, from row y0 to before y1. */
function lightPath(ctx: Ctx, cx: number, y0: number, y1: number, t: number, colour: string, alpha: number): void {
  if (alpha <= 0.01 || frame.low) return;
  ctx.globalCompositeOperation = 'lighter';
  for (let y = y0; y < y1; y += 2) {
    if ((7 * y + Math.floor(5 * t)) % 6 === 0) continue;
    const u = (y - y0) / Math.max(1, y1 - y0);
    const half = 1 + round(6 * u + 1.2 * Math.sin(2 * t + 0.7 * y));
    const sway = round(Math.sin(1.3 * t + 0.45 * y) * (1 + 3 * u));
    ctx.globalAlpha = Math.min(1, alpha * (0.45 + 0.4 * Math.sin(3 * t + 1.1 * y)) * (1 - 0.35 * u));
    R(ctx, round(cx - half + sway), y, 2 * half, 1, colour);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

export function waterPaths(ctx: Ctx, y0: number, y1: number, t: number): void {
  const moon = env.dark > 0.45 && wxBase(env.weather) !== 'rain' ? moonPos(env.hour) : null;
  if (moon) {
    const strength = (0.7 * (env.dark - 0.45)) / 0.55;
    lightPath(ctx, moon[0], y0, y1, t, '#fff0c8', env.weather === 'fog' ? strength / 2 : strength);
  }
  const sun = SUN.on && env.gold > 0.15 ? sunPos(env.hour) : null;
  if (sun) lightPath(ctx, sun[0], y0, y1, t, mix(env.rim, '#ffffff', 0.3), env.gold * 0.8 * SUN.k);
}

const BANDS = 6;
const IN_FOG = '#0c2c40';

/** In fog it is laid on dark, from 0 to 1: else sea and sky would be one grey. */
export function drawSea(ctx: Ctx, y0: number, y1: number, t: number, inFog = 0): void {
  const h = y1 - y0;
  const top = mix3(mix3(env.hor, '#3a6a9a', 0.35), IN_FOG, 0.8 * inFog);
  const bottom = mix3(mix3(mix3(env.top, '#0a2a4a', 0.4), '#1a3a5a', 0.3), IN_FOG, 0.6 * inFog);
  const edge = (band: number) => y0 + round((band * h) / BANDS);
  for (let b = 0; b < BANDS; b++) R(ctx, 0, edge(b), W, edge(b + 1) - edge(b), mix(top, bottom, b / (BANDS - 1)));
  // Sea and sky meet in the haze; a bright row would be a line drawn across the picture.
  R(ctx, 0, y0, W, 1, mix(top, env.hor, 0.4 * (1 - env.dark) * (1 - inFog)));
  const foam = css(mix3(env.hor, '#ffffff', 0.55 - 0.3 * env.dark));
  for (let i = 0; i < (frame.low ? 10 : 34); i++) {
    const p = fraction(t * (0.3 + 0.3 * hash(i)) + hash(2.2 * i));
    const y = y0 + 2 + Math.floor(hash(3.1 * i) * (h - 3));
    const x = ((hash(5.3 * i) * (W + 20) + t * (2 + 0.08 * (y - y0))) % (W + 20)) - 10;
    ctx.globalAlpha = 0.8 * Math.sin(Math.PI * p);
    R(ctx, Math.trunc(x), y, 2 + Math.floor((4 * (y - y0)) / h), 1, foam);
  }
  ctx.globalAlpha = 1;
  waterPaths(ctx, y0 + 2, y1, t);
}
