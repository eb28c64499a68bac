// Two marks that lead the player's eye: a warm breathing glow around what a first-time card speaks of, and a ring with an arrow over
// what a hint speaks of.
import { clamp, round } from '../../../art/kit';
import { glow, R, sparkle } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Point } from '../../../core/records/state';
import type { Highlight } from '../../../core/records/view';
import { ringPx } from '../../fx/shapes';
import { env } from '../../light/env';
import { mapX, mapY } from '../metrics';
import { robotHeadX, robotHeadY } from './robot';

const { sin, cos, PI } = Math;

function arrowDown(ctx: Ctx, x: number, top: number): void {
  for (let row = 0; row < 3; row++) R(ctx, x - 2 + row, top + row, 5 - 2 * row, 1, '#ffe27a');
}

/** The glow around a point, in the context's own pixels. */
export function hintGlowAt(ctx: Ctx, x: number, y: number, r: number, t: number): void {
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
}

export function wHintGlow(ctx: Ctx, { x, y }: Point, t: number): void {
  hintGlowAt(ctx, mapX(x), mapY(y) - 8, 12, t);
}

/** From the top of the robot's head to his middle. */
const HIS_MIDDLE = 14;

/** His head needs no ring here: the words of the hint say that it is meant. */
export function wHighlight(ctx: Ctx, { x, y, r: radius, robot }: Highlight, t: number, scene: string): void {
  // Carriages seen from inside have no place for the tall scene's points.
  if (robot === 'head' || scene === 'car') return;
  const r = Math.max(6, round(0.7 * (radius || 12) + sin(5 * t)));
  const cx = round(robot ? robotHeadX() : mapX(x));
  const cy = robot ? round(robotHeadY()) + HIS_MIDDLE : mapY(y) - 10;
  ctx.globalAlpha = 0.9;
  ctx.fillStyle = '#1a0a30';
  ringPx(ctx, cx, cy, r + 1);
  ctx.fillStyle = '#ffe27a';
  ringPx(ctx, cx, cy, r);
  ctx.globalAlpha = 1;
  arrowDown(ctx, cx, Math.max(0, cy - r - 6 + round(sin(6 * t))));
}
