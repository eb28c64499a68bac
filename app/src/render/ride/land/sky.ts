// What fills the upper sky of a tall strip: a paler range behind the range, a bank of clouds on it, flocks, and now and then a heron.
import { hash, mix, round } from '../../../art/kit';
import * as land from '../../../art/land';
import { P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { layLitStrip, lightThrough } from '../../light/lay-lit';
import { thunderheads } from '../../sky/clouds';
import { W } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather/state';
import { cloudBand } from '../../weather/tiles';
import { LG } from './geometry';
import { towers } from './summer';

const kept = recent<Surface>(2);

/** The range with its last row carried on below it: where the nearer one is low, it must not end in mid-air. */
const onItsFoot = (strip: Surface, key: string, rows: number): Surface =>
  kept.get(`${key}|${rows}`, () => {
    const { px, width, height } = strip;
    const whole = new Surface(width, height + rows);
    whole.px.set(px);
    // Rows lie one after another in `px`, so the tail from `(height - 1) * width` is the last row.
    // `rows` must not be negative, or the copy above would not fit.
    for (let y = height; y < whole.height; y++) whole.px.set(px.subarray((height - 1) * width), y * width);
    return whole;
  });

function fartherRange(region: string, season: string, d: number, home: boolean): void {
  const { farY, farH } = LG;
  const h = Math.min(farY + farH - 6, round(1.3 * farH));
  // Swapped before the key is made, so summer and spring share one kept strip.
  const [of, at] = [region === 'kanto' ? 'local' : region, season === 'summer' ? 'spring' : season];
  // The foot lies 62 hundredths down the nearer range, whatever `h` is. With `farY` 60 and `farH`
  // 40, `h` is 52 and `y` is 60 + 25 - 52 = 33; the added rows then fill from 85 down to `LG.hor +
  // 2`.
  const y = farY + round(0.62 * farH) - h;
  const strip = onItsFoot(land.far(of, at, h), `${of}|${at}|${h}`, LG.hor + 2 - y - h);
  layLitStrip(strip, 0.015 * d + 731, y, lightThrough(0.58), home);
}

function cloudBank(ctx: Ctx, t: number): void {
  const bank = cloudBand(7);
  const y = Math.max(6, LG.farY - 18 + round(0.25 * LG.farH));
  ctx.globalAlpha = 0.32 * (1 - env.dark) * (env.gold > 0.3 ? 0.8 : 1);
  // Starts at or left of column 0, by less than one width, so no gap opens at the left edge.
  for (let x = -Math.floor((1.1 * t + 211) % bank.width); x < W; x += bank.width) ctx.drawImage(bank, x, y);
  // Whatever is drawn next on this context would otherwise be faint too.
  ctx.globalAlpha = 1;
}

function flock(ctx: Ctx, f: number, t: number, colour: string): void {
  const span = W + 160;
  // Runs from 80 columns left of the picture to 80 right of it, so the jump back happens out of
  // sight.
  const x = round((((6 + 3.5 * f) * t + hash(7.1 * f) * span) % span) - 80);
  const y = round(8 + hash(3.3 * f + 1) * Math.max(6, 0.7 * LG.farY) + 2 * Math.sin(0.4 * t + f));
  const beat = Math.floor(5 * t) % 2;
  for (let i = 0; i < 3 + f; i++) {
    // Bird 0 leads, 1 and 2 have rank 1, 3 and 4 rank 2: odd ones trail above, even ones below, in
    // a wedge.
    const rank = Math.ceil(i / 2);
    const bx = x - rank * (4 - (f % 2));
    const by = y + 2 * rank * (i % 2 ? -1 : 1);
    const wing = by - (i % 2 === beat ? 1 : 0);
    P(ctx, bx, by, colour);
    P(ctx, bx - 1, wing, colour);
    P(ctx, bx + 1, wing, colour);
  }
}

function heron(ctx: Ctx, t: number): void {
  // He is there for 47 seconds, then away for 47.
  if (Math.floor(t / 47) % 2) return;
  const x = round(((9 * t + 400) % (W + 120)) - 60);
  const y = round(0.55 * LG.farY + 3 * Math.sin(0.3 * t));
  const colour = mix('#8a93a4', env.mid, 0.35);
  const deep = mix('#4a5264', env.mid, 0.3);
  const beat = Math.sin(3.2 * t);
  const wing = beat > 0.3 ? -1 : beat < -0.3 ? 1 : 0;
  R(ctx, x - 2, y, 5, 1, colour);
  // Neck drawn in, beak ahead, legs trailing.
  P(ctx, x + 3, y - 1, colour);
  P(ctx, x + 4, y - 1, '#c8a04a');
  R(ctx, x - 5, y, 3, 1, deep);
  for (let k = 1; k <= 3; k++) {
    // The tip, at `k` 3, sits one column further back, which sweeps the wing; at `wing` 0 it lies
    // flat along the body.
    P(ctx, x - (k > 2 ? 2 : 1), y + k * wing, k === 3 ? deep : colour);
    P(ctx, x + (k > 2 ? 0 : 1), y + k * wing, k === 3 ? deep : colour);
  }
}

/** After the sky, before the range. */
export function skyLayers(ctx: Ctx, t: number, d: number, region: string, season: string, home: boolean): void {
  // Each layer asks for its own height of free sky: over 26 rows for the farther range, 34 for
  // birds, 40 for clouds.
  const free = LG.farY;
  const { dark } = env;
  const sea = !!land.region(region).sea;
  // Clouds take the place of what would be pale behind them.
  if (towers()) thunderheads(t, LG.farY + round(0.4 * LG.farH));
  else if (free > 26 && !sea && dark < 0.7) fartherRange(region, season, d, home);
  if (free > 40 && dark < 0.7 && WXS.rainK < 0.4) cloudBank(ctx, t);
  if (free > 34 && !frame.low && WXS.rainK < 0.3 && dark < 0.6) {
    const colour = mix('#2a2436', env.mid, 0.45);
    for (let f = 0; f < 3; f++) flock(ctx, f, t, colour);
    heron(ctx, t);
  }
}
