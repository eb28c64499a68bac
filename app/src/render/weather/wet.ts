// The wet station in the rain: its platform darkens and mirrors lamps and sky, and puddles ripple. The falling rain is in
// render/weather/overlay.ts.
import { clamp, css, hash, mix, mix3, round } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import type { View } from '../../core/records/view';
import { env } from '../light/env';
import { TURNING, turnedColour } from '../light/turn';
import { type Coming, coming } from '../shared/coming';
import { frame, hidden, type Rect, WSTB } from '../traces';
import { WXS } from './state';

/** After dark only a burning lamp can be mirrored; by day its post and glass are. */
const mirrored = ({ station }: Pick<View, 'station'>) => env.dark <= 0.3 || !station || station.lit;

function lampsOnPaving(ctx: Ctx, [, top, , h]: Rect, wet: number, colour: string): void {
  for (const lamp of WSTB.lamps) {
    if (hidden(lamp, 10)) continue;
    for (let row = 0; row < h; row += 2) {
      ctx.globalAlpha = 0.22 * wet * (1 - row / h);
      R(ctx, lamp + 4 + (Math.floor(row / 4) % 2), top + row, 2, 1, colour);
    }
  }
}

/** How wet the platform is: from the first minutes of rain until its puddles have dried. */
export const wetness = (): number => clamp(Math.max(3 * WXS.rainK, WXS.puddles), 0, 1);

/** Wet stone is darker; laid under everybody who stands on it. */
export function wetPaving(ctx: Ctx): void {
  const wet = wetness();
  if (!WSTB.plat || !wet) return;
  const [left, top, w, h] = WSTB.plat;
  ctx.globalAlpha = 0.3 * wet;
  R(ctx, left, top, w, h, '#1a2238');
  ctx.globalAlpha = 1;
}

function platform(ctx: Ctx, view: View, at: Rect, wet: number): void {
  const [left, top, w] = at;
  const sky = css(mix3(env.hor, '#ffffff', 0.3));
  if (mirrored(view)) lampsOnPaving(ctx, at, wet, env.dark > 0.3 ? '#ffd890' : sky);
  ctx.globalAlpha = 0.12 * wet;
  for (let x = left; x < left + w; x += 9) {
    if (!hidden(x, 8)) R(ctx, x + Math.floor(4 * hash(x)), top + 1, 4, 1, sky);
  }
}

/** The ring that a drop draws on the `i`th puddle, until it reaches the shore. */
export function dropRing(ctx: Ctx, x: number, y: number, r: number, t: number, i: number): void {
  const q = (1.5 * t + 0.37 * i) % 1;
  const half = round(1 + q * (r - 1));
  ctx.globalAlpha = 0.6 * (1 - q);
  P(ctx, x - half, y, '#e8f0ff');
  P(ctx, x + half, y, '#e8f0ff');
  if (half <= 2) return;
  R(ctx, x - 1, y - 1, 2, 1, '#e8f0ff');
  R(ctx, x - 1, y + 1, 2, 1, '#e8f0ff');
}

const lying: Coming = { k: 0, t: Number.NaN };
/** How much is seen of the puddles: they come and go as the land turns dark and light again. */
export const puddlesLie = (view: View, t: number): number => coming(lying, view.weather === 'rain', t, TURNING);

export function wRain(ctx: Ctx, view: View, t: number, puddles?: readonly (readonly number[])[] | null): void {
  const there = puddles ? puddlesLie(view, t) : 0;
  if (!puddles || !there) return;
  const wet = clamp(1.6 * (WXS.rainK - 0.1), 0, 1);
  if (WSTB.plat && wet > 0) platform(ctx, view, WSTB.plat, wet);
  const water = mix(turnedColour('mid'), '#3a4258', 0.35);
  const sheen = mix(turnedColour('hor'), '#ffffff', 0.4);
  puddles.forEach(([x, y, r], j) => {
    if (hidden(x - r, 2 * r)) return;
    ctx.globalAlpha = 0.5 * there;
    ell(ctx, x, y, r, 1, water);
    ctx.globalAlpha = 0.65 * there;
    R(ctx, x - r + 2, y, Math.max(2, r - 2), 1, sheen);
    if (!frame.low && there === 1) dropRing(ctx, x, y, r, t, j);
  });
  ctx.globalAlpha = 1;
}
