// The bubble over the sleeping robot, in which his dreams follow one another through the night.
import { clamp, mk, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { inWide, W } from '../../surface';
import { robotDraw } from '../../traces';
import { friend, garden, pax } from './friends';
import { bridge, city, DREAM_H, DREAM_W, type Dream, sea } from './places';

/** The dreams in the order of the list; a night goes backwards through it. */
export const N20D: Readonly<Record<string, Dream>> = { bridge, city, sea, friend, garden, pax };
/** The names of all dreams. */
export const N20DL = Object.keys(N20D);

/** A cloud in moonlight: the lanterns are the picture's brightest lights. */
const PALE = '#6c78b8';
const SHADE = '#454f8c';
const DARK = '#161a3c';
const ASLEEP = 1.5;
/** In the full window there is sky: the cloud hides no house. */
const OVER_ROOFS = 76;
/** Rows from his feet up to the cloud's upper edge and to the first drop. The strip shows no more above him. */
const HIGH = { strip: [51, 24], tall: [58, 30] };

/** The night's `k`-th dream. */
export const dreamOf = (k: number, seed: number): string => {
  const n = N20DL.length;
  return N20DL[wrap(5 * k + 5 * seed, n)];
};

const picture = mk(DREAM_W, DREAM_H);

function show(ctx: Ctx, id: string, t: number, x: number, y: number, strength: number): void {
  N20D[id](picture.getContext(), t);
  ctx.globalAlpha = strength;
  ctx.drawImage(picture, x, y);
}

/** From his head up to the cloud, in a bow toward its middle: a small drop, and ever larger ones. */
function trail(ctx: Ctx, x: number, y: number, middle: number, cloudEnd: number, t: number): void {
  const bob = (0.5 * t) % 1 >= 0.5 ? 1 : 0;
  const [wide, high] = [middle - x, cloudEnd + 3 - y];
  const n = Math.max(2, Math.min(4, round(-high / 11)));
  for (let i = 0; i <= n; i++) {
    const u = i / (n + 0.4);
    const size = 2 + Math.min(3, i);
    const [X, Y] = [round(x + wide * u * u), round(y + high * u) - (i ? bob : 0)];
    R(ctx, X, Y + 1, size, size - 2 || 1, PALE);
    R(ctx, X + 1, Y, size - 2 || 1, size, PALE);
    if (i > 1) R(ctx, X + 1, Y + 1, size - 2, size - 2, DARK);
  }
}

function cloud(ctx: Ctx, L: number, T: number): void {
  // Without overlaps: they would show through each other while it fades in.
  R(ctx, L + 2, T, 28, 1, PALE);
  R(ctx, L + 1, T + 1, 30, 1, PALE);
  R(ctx, L, T + 2, 2, 18, PALE);
  R(ctx, L + 30, T + 2, 2, 18, PALE);
  R(ctx, L + 1, T + 20, 30, 1, SHADE);
  R(ctx, L + 2, T + 21, 28, 1, SHADE);
  R(ctx, L + 2, T + 2, DREAM_W, DREAM_H, DARK);
}

/** Draws the bubble with the dream of the hour. His last words before it have the place to themselves. */
export function n20Dream(ctx: Ctx, { n20, robot }: View, t: number): void {
  const { fx, fy } = robotDraw;
  if (!n20 || n20.sleep < ASLEEP || fx === null || fy === null || robot?.talk) return;
  const [P0, F] = [n20.dreamSec || 150, n20.dreamFade || 4];
  const k = Math.floor(n20.sleep / P0);
  const into = n20.sleep - k * P0;
  const strength = clamp((n20.sleep - ASLEEP) / 2, 0, 1);
  const mixed = k > 0 ? clamp(into / F, 0, 1) : 1;
  const [X, Y] = [round(fx), round(fy)];
  const L = clamp(X - 38, 1, W - 33);
  const [high, drop] = HIGH[inWide ? 'strip' : 'tall'];
  const T = Math.max(1, Math.min(Y - high, inWide ? Y : OVER_ROOFS) + round(Math.sin(0.9 * t)));
  ctx.globalAlpha = strength;
  trail(ctx, X - 5, Y - drop, L + 16, T + 22, t);
  cloud(ctx, L, T);
  if (mixed < 1) show(ctx, dreamOf(k - 1, n20.seed), t, L + 2, T + 2, strength);
  show(ctx, dreamOf(k, n20.seed), t, L + 2, T + 2, strength * mixed);
  ctx.globalAlpha = strength;
  for (const x of [L + 2, L + 29]) for (const y of [T + 2, T + 19]) P(ctx, x, y, PALE);
  ctx.globalAlpha = 1;
}
