// Stars and the flocks that cross the sky, in both layouts.
import { clamp, hash, mix, round } from '../../art/kit';
import { P, R } from '../../art/pixels';
import type { SkyEnv } from '../../art/sky';
import type { Ctx } from '../../art/surface';
import { WIDE } from '../shared/metrics';
import { W } from '../surface';
import { VR } from '../traces';

/** Place, and a seed between 0 and 1 that gives colour, speed and strength. */
interface Star {
  x: number;
  y: number;
  seed: number;
}

const scatter = (n: number, w: number, h: number): Star[] =>
  Array.from({ length: n }, (_, i) => ({
    x: Math.floor(hash(3.1 * i) * w),
    y: Math.floor(hash(7.7 * i + 2) * h),
    seed: hash(1.3 * i + 9),
  }));

const TALL = scatter(80, 180, 128);
const wide = { list: [] as Star[], w: 0, h: 0 };

/** `crossFrom`: stars of a higher seed show a cross at their brightest. */
function twinkle(ctx: Ctx, star: Star, i: number, t: number, strength: number, crossFrom: number): void {
  const { x, y, seed } = star;
  const bright = 0.55 + 0.45 * Math.sin(t * (1.5 + 3 * seed) + i);
  ctx.globalAlpha = strength * bright * (seed > 0.85 ? 1 : 0.7);
  const colour = seed > 0.9 ? '#fff2c8' : seed < 0.2 ? '#c8d8ff' : '#ffffff';
  if (seed > crossFrom && bright > 0.9) {
    R(ctx, x - 1, y, 3, 1, colour);
    R(ctx, x, y - 1, 1, 3, colour);
  } else P(ctx, x, y, colour);
}

export function drawStars(ctx: Ctx, e: SkyEnv, t: number): void {
  if (e.stars <= 0.01) return;
  TALL.forEach((star, i) => {
    twinkle(ctx, star, i, t, e.stars * clamp(1.25 - star.y / 128, 0, 1), 0.93);
  });
  ctx.globalAlpha = 1;
}

export function wStars(ctx: Ctx, e: SkyEnv, t: number): void {
  if (e.stars <= 0.01) return;
  const { skyH } = WIDE;
  if (wide.w !== W || wide.h !== skyH) {
    Object.assign(wide, { w: W, h: skyH, list: scatter(round((W * skyH) / 260), W, 0.95 * skyH) });
  }
  // On a ride only the lower sky is seen.
  const clear = e.scene === 'ride' ? 1.7 : 1.2;
  for (let i = 0; i < wide.list.length; i++) {
    const star = wide.list[i];
    if (VR.on && (star.x < VR.x || star.x > VR.x + VR.w || star.y < VR.y)) continue;
    twinkle(ctx, star, i, t, e.stars * clamp(clear - star.y / skyH, 0, 1), 0.95);
  }
  ctx.globalAlpha = 1;
}

/** The tall view's five birds in a V that is open behind the leader: for 14 of every 35 seconds. */
export function skyBirds(ctx: Ctx, t: number, e: SkyEnv): void {
  const u = (t % 35) / 14;
  if (u > 1) return;
  const x = round(-20 + 230 * u);
  const y = round(70 - 26 * u + 3 * Math.sin(0.7 * t));
  const colour = mix('#2a2436', e.mid, 0.35);
  for (let i = 0; i < 5; i++) {
    const rank = Math.ceil(i / 2);
    const [bx, by] = [x - 6 * rank, i % 2 ? y - 4 * rank : y + 4 * rank];
    P(ctx, bx - 1, by, colour);
    P(ctx, bx + 1, by, colour);
    P(ctx, bx, by + ((Math.floor(6 * t) + i) % 2), colour);
  }
}

/** The strip's flock: for 16 of every 30 seconds. */
export function wBirds(ctx: Ctx, t: number, e: SkyEnv, hides?: (x: number, y: number) => boolean): void {
  const u = (t % 30) / 16;
  if (u > 1) return;
  const x = round(-20 + u * (W + 40));
  const y = round(0.45 * WIDE.skyH - 8 * u + 2 * Math.sin(0.7 * t));
  const colour = mix('#2a2436', e.mid, 0.35);
  for (let i = 0; i < 5; i++) {
    const rank = Math.ceil(i / 2);
    const wing = (Math.floor(6 * t) + i) % 2;
    const [bx, by] = [x - 5 * rank, y + 3 * rank * (i % 2 ? -1 : 1) + wing];
    for (let side = -1; side <= 1; side++) {
      const row = side ? by - wing : by;
      if (!hides?.(bx + side, row)) P(ctx, bx + side, row, colour);
    }
  }
}
