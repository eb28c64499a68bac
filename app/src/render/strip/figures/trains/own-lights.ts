// The light of the robot's own train, added to the lit picture, and its smoke. Both take the train's left edge and its rail row.
import { clamp, get, hash } from '../../../../art/kit';
import { glow, P, R, sparkle } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { type CarMeta, ownMeta } from '../../../../art/trains/records';
import { rnd } from '../../../../core/chance';
import { QM } from '../../../../core/qm';
import { env } from '../../../light';
import { W } from '../../../surface';
import { ownLayout, type TrainLike, tierOf, upMap } from './layout';

const FAR_OUT = 10;

/** The head lamp's beam: a short soft cone that widens and fades. */
const cone = () =>
  get('ownCone', 70, 24, (x) => {
    const data = new Uint8ClampedArray(70 * 24 * 4);
    for (let col = 0; col < 70; col++) {
      const u = col / 70;
      const half = 1.5 + 9 * u;
      for (let row = 0; row < 24; row++) {
        const dy = Math.abs(row - 12);
        if (dy > half) continue;
        const a = Math.round(5 * (1 - u) ** 1.5 * (1 - (0.6 * dy) / (half + 1))) / 5;
        if (a > 0) data.set([255, 240, 200, 110 * a], (row * 70 + col) * 4);
      }
    }
    x.putImageData({ data, width: 70, height: 24 }, 0, 0);
  });

/** The glass itself, which the evening has dimmed with the whole train, and its shine around it. */
function windows(ctx: Ctx, { windows: list }: CarMeta, x: number, top: number, dark: number, colour: string): void {
  for (let i = 0; i < list.length; i++) {
    const [wx, wy, w, h] = list[i];
    const r = w > 12 ? 8 : 5;
    ctx.globalAlpha = (dark - 0.3) * 0.6;
    R(ctx, x + wx, top + wy, w, h, colour);
    ctx.globalAlpha = (dark - 0.3) * 0.42;
    ctx.drawImage(glow(r, colour, 3), x + wx + (w >> 1) - r, top + wy + (h >> 1) - r);
  }
}

/** By day the marker lamps are lit pixels; their shine comes with the dusk. */
function markers(ctx: Ctx, { lamps }: CarMeta, x: number, top: number, t: number, i: number, dark: number): void {
  for (let l = 0; l < lamps.length; l++) {
    const flicker = 0.85 + 0.15 * Math.sin(7 * t + 2 * l + i);
    const halo = (0.18 + 0.4 * dark) * flicker * clamp((dark - 0.15) / 0.3, 0, 1);
    const [lx, ly] = [x + lamps[l][0] + 1, top + lamps[l][1] + 2];
    if (halo > 0.01) {
      ctx.globalAlpha = halo;
      ctx.drawImage(glow(5, '#ff8a3a', 3), lx - 5, ly - 5);
    }
    ctx.globalAlpha = 0.5 + 0.4 * dark;
    P(ctx, lx, ly, '#ffe0a0');
  }
}

function headLamp(ctx: Ctx, x: number, y: number, dark: number, led: boolean): void {
  ctx.globalAlpha = 0.6;
  P(ctx, x, y, '#fff6d8');
  const k = clamp((dark - 0.15) / 0.3, 0, 1);
  if (k > 0.01) {
    ctx.globalAlpha = Math.min(1, (0.35 + 0.6 * dark) * k);
    if (led) ctx.drawImage(glow(9, '#f4fbff', 3), x - 9, y - 8);
    else ctx.drawImage(glow(7, '#fff2c0', 3), x - 7, y - 6);
  }
  if (dark <= 0.3) return;
  ctx.globalAlpha = Math.min(1, (dark - 0.3) * 1.2);
  ctx.drawImage(cone(), x + 1, y - 12);
}

/** A polished train gleams by day, now here, now there. */
function gleam(ctx: Ctx, x: number, top: number, w: number, t: number, i: number): void {
  const n = 0.6 * t + 0.29 * i;
  const g = n % 1;
  if (g >= 0.25) return;
  ctx.globalAlpha = Math.sin((Math.PI * g) / 0.25) * (1 - env.dark);
  const at = x + 6 + Math.floor(hash(i + Math.floor(n)) * (w - 14));
  const row = top + 14 + Math.floor(hash(3 * i + Math.floor(0.6 * t)) * 10);
  ctx.drawImage(sparkle('#ffffff', g > 0.08 && g < 0.17), at, row);
}

const seen = (x: number, w: number) => x <= W + FAR_OUT && x + w >= -FAR_OUT;

/** What shines through the windows after dark. */
export function windowLight(ctx: Ctx, train: TrainLike, x0: number, rail: number, dark: number): void {
  if (dark <= 0.3) return;
  const { list } = ownLayout(train);
  const colour = upMap(train)?.lamps_warm ? '#ffb868' : '#ffd890';
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < list.length; i++) {
    const { kind, x, w } = list[i];
    if (seen(x0 + x, w)) windows(ctx, ownMeta(kind, tierOf(train)), x0 + x, rail - 45, dark, colour);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

/** The lamps outside, and the gleam of a polished train. */
export function lampLight(ctx: Ctx, train: TrainLike, x0: number, rail: number, t: number, dark: number): void {
  const { list } = ownLayout(train);
  const top = rail - 45;
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < list.length; i++) {
    const { kind, w } = list[i];
    const x = x0 + list[i].x;
    if (!seen(x, w)) continue;
    const meta = ownMeta(kind, tierOf(train));
    if (train?.lamps) markers(ctx, meta, x, top, t, i, dark);
    if (meta.head) headLamp(ctx, x + meta.head[0], top + meta.head[1], dark, !!upMap(train)?.headlight_led);
    if ((train?.condition ?? 0.6) > 0.8 && env.dark < 0.75) gleam(ctx, x, top, w, t, i);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}

export function ownTrainLights(ctx: Ctx, train: TrainLike, x0: number, rail: number, t: number, dark: number): void {
  windowLight(ctx, train, x0, rail, dark);
  lampLight(ctx, train, x0, rail, t, dark);
}

let nextPuff = 0;

/** Puffs from the chimney, on a clock of its own; once a frame. */
export function trainSmoke(
  train: TrainLike,
  x0: number,
  rail: number,
  dt: number,
  moving: boolean,
  wind: number,
): void {
  nextPuff -= dt;
  if (nextPuff > 0) return;
  const { list } = ownLayout(train);
  const loco = list[list.length - 1];
  const chimney = ownMeta(loco.kind, tierOf(train)).chimney;
  if (!chimney) {
    nextPuff = 0.5;
    return;
  }
  const x = x0 + loco.x + chimney[0];
  if (x < -FAR_OUT || x > W + FAR_OUT) {
    nextPuff = 0.3;
    return;
  }
  const worn = (train?.condition ?? 0.6) < 0.35;
  const colour = worn ? (rnd() < 0.5 ? '#3a3438' : '#4a4248') : '#f4f4f8';
  const drift = wind + 6 * rnd() - 3;
  const y = rail - 45 + chimney[1];
  QM.FX?.puff?.(x + Math.round(2 * rnd() - 1), y, drift, -14 - 8 * rnd(), colour, worn ? 2 : 1.5, moving ? 2 : 1, 0.6);
  nextPuff = moving ? (worn ? 0.09 : 0.13) : 0.55;
}
