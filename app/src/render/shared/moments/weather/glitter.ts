// Moments that glitter: hoarfrost on wires and ground, and fireflies low over the rails.
import { clamp, hash } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { env } from '../../../light/env';
import { wireYAt } from '../../../ride/line/poles';
import { W } from '../../../surface';
import { frame, robotDraw } from '../../../traces';
import { landAt } from './land';
import { fraction, place, round, shown } from './place';
import { frostLand } from './washes';

const { max, min, sin } = Math;

/** It leaves him on the side that he faces. */
function breath(ctx: Ctx, t: number): void {
  const { fx, fy, flip } = robotDraw;
  if (frame.low || fx === null || fy === null) return;
  for (let j = 0; j < 3; j++) {
    const a = fraction(0.4 * t + j / 3);
    ctx.globalAlpha = 0.4 * place.k * (1 - a);
    const w = a > 0.5 ? 2 : 1;
    const ahead = round(5 + 5 * a);
    R(ctx, round(fx) + (flip ? 1 - ahead - w : ahead), round(fy - 22 - 6 * a), w, 1, '#f4faff');
  }
}

function onWire(ctx: Ctx, x: number, y: number, bright: boolean): void {
  ctx.globalAlpha = 0.85 * place.k;
  P(ctx, x, y, '#ffffff');
  P(ctx, x + 1, y, '#e4f2ff');
  if (bright) P(ctx, x, y + 1, '#d0e6ff');
}

function onGround(ctx: Ctx, x: number, y: number, twinkle: number): void {
  ctx.globalAlpha = place.k * (0.35 + 0.6 * twinkle);
  if (twinkle > 0.9) {
    R(ctx, x - 1, y, 3, 1, '#eaf6ff');
    R(ctx, x, y - 1, 1, 3, '#eaf6ff');
  }
  P(ctx, x, y, '#ffffff');
}

const RIDE_WIRES = [0, 2, 6];

/** Where hoarfrost sits high up in a column: on the wires, in towns on hills and roofs. Null where only air is. */
function highUp(x: number, i: number): number | null {
  const { stripStation, tallStation, ride, home, horizon, rail } = place;
  const wire = i % 4;
  if (ride) {
    const top = wireYAt(home ? W - 1 - x : x);
    return top === null ? null : top + RIDE_WIRES[wire % 3];
  }
  const top = stripStation ? max(1, rail - 58) : tallStation ? 112 : horizon - 14;
  const y = round(top + 3 * wire + 3 * sin(0.045 * x + wire));
  return stripStation || tallStation || landAt(x, y) ? y : null;
}

export function frost(ctx: Ctx, t: number): void {
  const { horizon, bottom, k } = place;
  frostLand(k);
  for (let i = 0, n = round(46 * place.n); i < n; i++) {
    const x = round(W * hash(5.3 * i + 1));
    if (!shown(x - 1, 3)) continue;
    const hw = hash(2.71 * i + 3);
    if (i % 3) {
      const y = highUp(x, i);
      if (y !== null) onWire(ctx, x, y, hw > 0.5);
    } else {
      const twinkle = 0.5 + 0.5 * sin(t * (2 + 3 * hw) + 1.3 * i);
      onGround(ctx, x, round(horizon + 4 + hw * (bottom - horizon - 8)), twinkle);
    }
  }
  breath(ctx, t);
}

let spark: Surface | null = null;

export function fireflies(ctx: Ctx, t: number): void {
  const { stripStation, tallStation, horizon, rail, bottom, k } = place;
  const seen = 0.45 + 0.55 * clamp(2 * env.dark, 0, 1);
  const top = stripStation ? rail - 16 : tallStation ? 176 : horizon + 12;
  const end = stripStation ? rail + 8 : tallStation ? 196 : bottom - 16;
  spark ??= glow(5, '#c8f060', 4);
  for (let i = 0, n = round(13 * place.n); i < n; i++) {
    const [f1, f2] = [hash(3.9 * i + 1), hash(6.7 * i + 4)];
    const blink = max(0, sin(t * (0.9 + 0.8 * f1) + 2.3 * i));
    if (blink < 0.08) continue;
    const x = round(f2 * W + 14 * sin(t * (0.21 + 0.2 * f1) + i) + 4 * sin(0.63 * t + 1.7 * i));
    if (!shown(x - 5, 11)) continue;
    const y = round(top + f1 * (end - top) + 5 * sin(t * (0.37 + 0.3 * f2) + 0.9 * i));
    ctx.globalCompositeOperation = 'lighter';
    ctx.globalAlpha = 0.55 * k * seen * blink;
    ctx.drawImage(spark, x - 5, y - 5);
    ctx.globalCompositeOperation = 'source-over';
    ctx.globalAlpha = k * min(1, 0.3 + blink);
    P(ctx, x, y, blink > 0.6 ? '#f8ffc0' : '#d0f070');
  }
}
