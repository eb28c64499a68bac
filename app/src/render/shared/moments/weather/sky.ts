// Moments of the sky: mist combed by sunbeams, a night of falling stars, and the red sun on the horizon.
import { clamp, hash } from '../../../../art/kit';
import { glow, P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { env } from '../../../light/env';
import { seenAtEdge, widerThanScene } from '../../../page/box';
import { W } from '../../../surface';
import { SUN } from '../../../traces';
import { WXS } from '../../../weather/state';
import { landAt, sunPlace } from './land';
import { place, round, shown } from './place';
import { redSky, warmLand } from './washes';

const { floor, max, min, PI, sin } = Math;

const BEAM = '#fff0c8';
const WARM_BEAM = '#ffe0a0';
/** A beam in the full window fades in four steps and ends above the platform. */
const fading = (q: number) => (q < 0.35 ? 1 : q < 0.6 ? 0.7 : q < 0.82 ? 0.42 : 0.2);

function beam(ctx: Ctx, i: number, t: number, toward: number): void {
  const { wide, rail, horizon, k } = place;
  const left = (W + 80) * hash(3.7 * i + 1) - 40 + 6 * sin(0.07 * t + i);
  const width = wide ? 8 + 14 * hash(1.9 * i) : 5 + 6 * hash(1.9 * i);
  const slope = toward * (wide ? 0.55 : 0.38);
  const alpha = k * (0.06 + 0.05 * (0.5 + 0.5 * sin(0.31 * t + 2.1 * i)));
  const end = wide ? rail : min(rail, horizon + 34);
  if (!shown(min(left, left + slope * end), 1.6 * width + Math.abs(slope) * end)) return;
  const step = wide ? 1 : 2;
  for (let y = 0; y < end; y += step) {
    const q = y / end;
    const [x, w] = [floor(left + slope * y), floor(width * (1 + 0.6 * q))];
    if (wide) {
      ctx.globalAlpha = alpha;
      R(ctx, x, y, w, step, BEAM);
      continue;
    }
    // Its edges are soft, so that it is air and no bar.
    const half = w / 2 + 2;
    ctx.globalAlpha = 0.6 * alpha * fading(q) * seenAtEdge(x + half, half);
    for (const inset of [0, 2, 4]) R(ctx, x + inset, y, w + 4 - 2 * inset, step, WARM_BEAM);
  }
}

function wisp(ctx: Ctx, i: number, t: number): void {
  const { horizon, k } = place;
  const length = 30 + 50 * hash(2.3 * i);
  const x = (((W + length) * hash(5.1 * i) + t * (1.2 + 1.6 * hash(i))) % (W + length)) - length;
  if (!shown(x, length)) return;
  const y = horizon - 6 + floor(16 * hash(7.7 * i));
  const seen = k * seenAtEdge(x + length / 2, length / 2);
  ctx.globalAlpha = 0.45 * seen;
  R(ctx, round(x), y, round(length), 2, '#f4f6fa');
  ctx.globalAlpha = 0.3 * seen;
  R(ctx, round(x + 6), y - 1, round(length - 12), 1, '#ffffff');
  R(ctx, round(x + 4), y + 2, round(length - 8), 1, '#e8eef6');
}

export function mistrays(ctx: Ctx, t: number): void {
  const toward = SUN.x < W / 2 ? 1 : -1;
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0, n = round(4 * place.n); i < n; i++) beam(ctx, i, t, toward);
  ctx.globalCompositeOperation = 'source-over';
  for (let i = 0, n = round(7 * place.n); i < n; i++) wisp(ctx, i, t);
}

let meteorHead: Surface | null = null;

function meteor(ctx: Ctx, i: number, t: number, band: number, strength: number): void {
  const at = (t + 1.37 * i) / 2.6;
  const c = floor(at);
  const u = ((at - c) * 2.6) / 0.9;
  if (u > 1 || hash(3.1 * c + i) < 0.25) return;
  const length = 10 + 20 * hash(c + 4.4 * i);
  const d = hash(2.2 * c + i) < 0.5 ? -1 : 1;
  const x = W * hash(7.3 * c + 1.9 * i) + 2.2 * d * u * length;
  const y = 2 + 0.6 * band * hash(5.1 * c + i) + 0.9 * u * length;
  if (!shown(x - 40, 80)) return;
  const fade = sin(PI * u);
  for (let q = 0; q < length; q++) {
    const [tx, ty] = [round(x - 1.1 * d * q), round(y - 0.45 * q)];
    if (landAt(tx, ty)) continue;
    ctx.globalAlpha = 0.9 * strength * fade * (1 - q / length) ** 2;
    P(ctx, tx, ty, q < 2 ? '#ffffff' : q < 0.4 * length ? '#fff4d0' : '#a8c0ff');
  }
  if (landAt(round(x), round(y))) return;
  meteorHead ??= glow(3, '#fff8e0', 2);
  ctx.globalAlpha = strength * fade;
  ctx.drawImage(meteorHead, round(x) - 3, round(y) - 3);
}

export function meteors(ctx: Ctx, t: number): void {
  const dark = clamp(3 * (env.dark - 0.3), 0, 1);
  // None are seen through closed clouds.
  if (dark <= 0 || WXS.cloudy) return;
  const band = max(16, 0.8 * place.horizon);
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0, n = round(3 * place.n) + 2; i < n; i++) meteor(ctx, i, t, band, place.k * dark);
}

/** A run of one row, where it lies before open sky. */
function skyRun(ctx: Ctx, x: number, y: number, w: number, colour: string): void {
  const end = min(place.x1, x + w);
  for (let c = max(place.x0, x), from = c; c <= end; c++) {
    if (c < end && !landAt(c, y)) continue;
    R(ctx, from, y, c - from, 1, colour);
    from = c + 1;
  }
}

function disc(ctx: Ctx, cx: number, cy: number, r: number, colour: string): void {
  for (let dy = -r; dy <= r; dy++) {
    const half = round(r * Math.sqrt(max(0, 1 - (dy * dy) / ((r + 0.5) * (r + 0.5)))));
    skyRun(ctx, cx - half, cy + dy, 2 * half + 1, colour);
  }
}

function litCloud(ctx: Ctx, i: number, t: number): void {
  const { horizon } = place;
  const w = 26 + 40 * hash(2.9 * i);
  const x = (((W + w) * hash(6.1 * i) + 0.5 * t) % (W + w)) - w;
  const y = round(horizon * (0.25 + 0.5 * hash(4.3 * i)));
  // Where the sky goes on beside the scene no edge cuts it.
  const k = widerThanScene() ? place.k * clamp(min(x, W - x - w) / 12, 0, 1) : place.k;
  ctx.globalAlpha = 0.5 * k;
  skyRun(ctx, round(x), y, round(w), '#ffd0a0');
  ctx.globalAlpha = 0.4 * k;
  skyRun(ctx, round(x + 4), y + 1, round(w - 8), '#8a3050');
}

let sunGlow: Surface | null = null;

export function redsun(ctx: Ctx, t: number): void {
  const { k } = place;
  const { x: sun, y } = sunPlace(t - place.since);
  if (place.wide) SUN.red = y;
  redSky(k);
  for (let i = 0, n = round(5 * place.n); i < n; i++) litCloud(ctx, i, t);
  sunGlow ??= glow(22, '#ff5a30', 6);
  ctx.globalCompositeOperation = 'lighter';
  ctx.globalAlpha = 0.5 * k;
  ctx.drawImage(sunGlow, sun - 22, y - 22);
  ctx.globalCompositeOperation = 'source-over';
  ctx.globalAlpha = k;
  disc(ctx, sun, y, 7, '#ff4a2e');
  disc(ctx, sun - 1, y - 1, 5, '#ff6a3e');
  skyRun(ctx, sun - 7, y + 2, 15, '#e8482e');
  warmLand(k);
}
