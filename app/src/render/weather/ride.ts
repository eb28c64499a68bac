// What the wind drives across the sky, the bolt, and what only a ride shows: drops hopping on the carriage roofs, and land that sways in
// the wind.
import { hash, mix3, round } from '../../art/kit';
import { line, P } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { env, nightIn } from '../light/env';
import { buf, W } from '../surface';
import { frame } from '../traces';
import { blown, rainThere } from './overlay';
import { WXS } from './state';
import { qcol, scudBand, tintBand } from './tiles';

function drift(ctx: Ctx, band: Surface, y: number, moved: number, alpha: number, width = W): void {
  ctx.globalAlpha = alpha;
  for (let x = -Math.floor(wrap(moved, band.width)); x < width; x += band.width) ctx.drawImage(band, x, y);
  ctx.globalAlpha = 1;
}

function bolt(ctx: Ctx, horizon: number): void {
  const seed = WXS.bolt;
  let x = round(W * (0.15 + 0.7 * seed));
  ctx.globalAlpha = Math.min(1, WXS.flash);
  for (let y = 0; y < horizon; ) {
    const nx = x + round(6 * (hash(1.7 * y + 99 * seed) - 0.5));
    const ny = y + 3 + Math.floor(4 * hash(y + 7 * seed));
    line(ctx, x, y, nx, Math.min(horizon, ny), '#f4f6ff');
    if (hash(3.3 * y + seed) < 0.15) line(ctx, nx, ny, nx + round(12 * (hash(y) - 0.5)), ny + 6, '#c8d0ff');
    [x, y] = [nx, ny];
  }
  ctx.globalAlpha = 1;
}

/** What the wind drives along below closed clouds, and the bolt. Beside the full window's scene, from its column `from` on, it drifts on. */
export function drivenClouds(ctx: Ctx, horizon: number, from = 0, width = W): void {
  if (WXS.rainK > 0.02 && !WXS.sunny) scud(ctx, horizon, rainThere(), from, width);
  if (!from && WXS.flash > 0.5 && WXS.boltOn) bolt(ctx, horizon);
}

/** Rags that a storm tears off the clouds, and chases. */
function scud(ctx: Ctx, horizon: number, there: number, from: number, width: number): void {
  const way = 5 * (frame.view?.t || 0) + (60 + 60 * WXS.storm) * blown();
  const near = qcol(mix3('#68707e', env.mid, 0.35 + 0.5 * nightIn(env)));
  const far = qcol(mix3('#3c4454', env.top, 0.35 + 0.5 * nightIn(env)));
  const strength = there * (0.55 + 0.35 * WXS.storm);
  drift(ctx, tintBand(scudBand(2), far), round(0.04 * horizon), 0.6 * way + from, strength, width);
  drift(ctx, tintBand(scudBand(1), near), round(0.4 * horizon), way + from, strength, width);
}

/** After the train and its smoke, into the layer of the track. */
export function wxGround(ctx: Ctx, t: number, rail: number, x0: number, length: number): void {
  if (WXS.rainK <= 0.25 || frame.low) return;
  ctx.globalAlpha = 0.5 * WXS.rainK;
  for (let i = 0; i < length; i += 6) {
    const u = (3 * t + 0.13 * i) % 1;
    P(ctx, x0 + i + round(4 * u), rail - 46 - round(2 * Math.sin(Math.PI * u)), '#e8f0ff');
  }
  ctx.globalAlpha = 1;
}

/** Bends the rows y0..y1 of the frame in the wind, the top most, the foot not at all. */
export function wxShear(y0: number, y1: number, t: number): void {
  if (WXS.wind < 0.45 || frame.low) return;
  const sway = 4 * (WXS.wind - 0.35) * (0.4 * Math.sin(2.3 * t) + 0.25 * Math.sin(5.1 * t) + 0.75);
  const { px, width, height } = buf;
  for (let y = Math.max(0, y0); y < Math.min(y1, height); y++) {
    const k = 1 - (y - ((y - y0) % 2) - y0) / (y1 - y0);
    const by = Math.min(width, round(sway * k * k));
    if (by > 0) px.copyWithin(y * width + by, y * width, (y + 1) * width - by);
  }
  buf.touch();
}
