// The hand of the woodblock prints: their colours, and the strokes that most of them share.
import { BAYER, hash, mix } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';

const { floor, round, abs, max, min } = Math;

/** Paints a whole print of the given size. */
export type Scene = (x: Ctx, w: number, h: number) => void;

export const UK = {
  ai: '#2a4a7a',
  aiL: '#5a7aa8',
  sumi: '#2a2420',
  pink: '#ecc8bc',
  ver: '#c8452c',
  verD: '#9a3020',
  snow: '#f6f2ea',
  sea: '#3a6a8a',
  seaL: '#6a9ab0',
  green: '#3e5a3a',
  greenL: '#5a7a4a',
  paper: '#f2e8d0',
  paperD: '#e2d4b4',
} as const;

/** Pale mist, where it isn't pink. */
export const MIST = '#f4ece0';
export const BARK = '#4a3426';

/**
 * A sky that fades in seven tones, each dithered into the next. `depth` is how far down it reaches, below it the horizon's colour goes
 * on; `band` is the share of it that keeps the top tone.
 */
export function ukSky(ctx: Ctx, w: number, depth: number, top: string, horizon: string, band: number): void {
  const tones = Array.from({ length: 7 }, (_, i) => mix(top, horizon, (i / 6) ** 0.8));
  R(ctx, 0, 0, w, ctx.canvas.height, horizon);
  for (let y = 0; y < depth; y++) {
    const u = y / max(1, depth - 1);
    const f = u < band ? 0 : (6 * (u - band)) / (1 - band);
    const tone = min(6, floor(f));
    const next = tones[min(6, tone + 1)];
    R(ctx, 0, y, w, 1, tones[tone]);
    for (let x = 0; x < w; x++) if ((f - floor(f)) * 16 > BAYER[(x % 4) + 4 * (y % 4)]) P(ctx, x, y, next);
  }
}

/** The sea between two rows, its crests in regular lines. */
export function ukWaves(ctx: Ctx, w: number, y0: number, y1: number): void {
  R(ctx, 0, y0, w, y1 - y0, UK.sea);
  for (let r = 0, y = y0 + 2; y < y1; r++, y += 3) {
    for (let x = 4 * (r % 2); x < w; x += 8) {
      P(ctx, x, y, UK.seaL);
      R(ctx, x + 1, y - 1, 2, 1, UK.seaL);
      P(ctx, x + 3, y, UK.seaL);
      if (r % 3 === 0) P(ctx, x + 1, y - 2, '#e8f0f0');
    }
  }
}

/** A leaning pine with flat layered pads; (X, Y) is its foot. */
export function ukPine(ctx: Ctx, X: number, Y: number, s: number, dir: 1 | -1): void {
  for (let i = 0; i < s; i++) P(ctx, X + round((dir * i * i) / (1.6 * s)), Y - i, BARK);
  const [tx, ty] = [X + round((dir * s) / 1.6), Y - s];
  for (let k = 0; k < 4; k++) {
    const px = tx + dir * (k % 2 ? 4 - 4 * k : -4 * k - 4);
    const py = ty + 3 * k;
    oval(ctx, px, py, 5 - floor(k / 2), 1, '#2e4a2e');
    R(ctx, px - 3, py - 1, 6 - k, 1, '#4a6a3a');
  }
}

/** A band of mist with rounded ends. */
export function kasumi(ctx: Ctx, x0: number, x1: number, y: number, h: number, colour: string): void {
  const half = floor(h / 2);
  R(ctx, x0 + h, y, x1 - x0 - 2 * h, h, colour);
  oval(ctx, x0 + h, y + half, h, half, colour);
  oval(ctx, x1 - h, y + half, h, half, colour);
}

/** Where a mountain's edge lies in the column `x`, and nothing beside the mountain. */
export function ridge(x: number, base: number, peak: number, height: number, half: number): number | null {
  const d = abs(x - peak) / half;
  return d < 1 ? round(base - height * (1 - d) ** 1.4) : null;
}

/** A mountain; its left slope takes the lit colour. */
export function ukMount(
  ctx: Ctx,
  w: number,
  base: number,
  peak: number,
  height: number,
  half: number,
  colour: string,
  lit = colour,
): void {
  for (let x = 0; x < w; x++) {
    const top = ridge(x, base, peak, height, half);
    if (top !== null) R(ctx, x, top, 1, base - top, x < peak ? lit : colour);
  }
}

const leaves =
  (spread: number, some: string, most: string) => (ctx: Ctx, X: number, Y: number, n: number, s: number) => {
    for (let i = 0; i < n; i++) {
      const x = X + floor(spread * hash(3.3 * i + s)) - spread / 2;
      oval(ctx, x, Y + floor(8 * hash(1.7 * i + s)), 2, 1, i % 3 ? most : some);
    }
  };
/** Maple leaves about a place: how many, and their seed. */
export const ukMaple = leaves(22, '#e8803a', '#c8452c');
/** Maple leaves on a bough that reaches into the picture from its nearest side. */
export function mapleBough(ctx: Ctx, X: number, Y: number, n: number, seed: number): void {
  const side = 2 * X < ctx.canvas.width ? 0 : ctx.canvas.width - 1;
  line(ctx, side, Y - 2, X, Y + 3, BARK);
  line(ctx, X, Y + 3, X + (side ? -7 : 7), Y + 4, BARK);
  ukMaple(ctx, X, Y, n, seed);
}
/** Cherry blossom, likewise. */
export const ukSakura = leaves(26, '#f8dce0', '#f0c4cc');

export function pcLantern(ctx: Ctx, X: number, Y: number): void {
  R(ctx, X, Y, 3, 5, '#d8402a');
  R(ctx, X, Y + 1, 1, 3, '#f07a5a');
  R(ctx, X, Y - 1, 3, 1, UK.sumi);
  R(ctx, X, Y + 5, 3, 1, UK.sumi);
}

/** `n` marks at places that look like chance and never change. */
export function scattered(
  n: number,
  [a, b]: readonly [number, number],
  [w, y0, span]: readonly [number, number, number],
  mark: (x: number, y: number, i: number) => void,
): void {
  for (let i = 0; i < n; i++) mark(floor(hash(a * i) * w), y0 + floor(hash(b * i) * span), i);
}

/** Falling snow, or stars, down to a row. */
export function flakes(ctx: Ctx, n: number, w: number, rows: number): void {
  for (let i = 0; i < n; i++) P(ctx, floor(hash(2.2 * i) * w), floor(hash(5.1 * i) * rows), '#ffffff');
}
