// What all painted busts share: the dithered background, the rounded frame, the face and two kinds of eyes; and the switch that leaves
// nothing but the figure while its dark shape is taken.
import { BAYER, mix } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

export const SIZE = 48;
export type Bust = (ctx: Ctx) => void;

export const INK = '#2a1a1a';
const PUPIL = '#1a1020';

/** A dark shape is being taken: backgrounds and frames stay out of it. */
let shapeOnly = false;

export function asShape(paint: () => void): void {
  shapeOnly = true;
  try {
    paint();
  } finally {
    shapeOnly = false;
  }
}

/** A gradient in seven tones. */
export function pbg(ctx: Ctx, top: string, bottom: string): void {
  const tones = [0, 1, 2, 3, 4, 5, 6].map((n) => mix(top, bottom, n / 6));
  for (let y = 0; y < SIZE; y++) {
    const f = (6 * y) / (SIZE - 1);
    const i = Math.floor(f);
    for (let x = 0; x < SIZE; x++) P(ctx, x, y, tones[(f - i) * 16 > BAYER[(x % 4) + 4 * (y % 4)] ? i + 1 : i]);
  }
}

/** Every painter calls this between its background and its figure. */
export function bgEnd(ctx: Ctx): void {
  if (shapeOnly) ctx.clearRect(0, 0, SIZE, SIZE);
}

/** A faint border with cut corners. */
export function pframe(ctx: Ctx, colour: string): void {
  if (shapeOnly) return;
  const last = SIZE - 1;
  for (const [x, y] of [
    [0, 0],
    [last, 0],
    [0, last],
    [last, last],
  ]) {
    ctx.clearRect(x, y, 1, 1);
    ctx.clearRect(x ? x - 1 : 1, y, 1, 1);
    ctx.clearRect(x, y ? y - 1 : 1, 1, 1);
  }
  ctx.globalAlpha = 0.6;
  for (const edge of [0, last]) {
    R(ctx, 2, edge, SIZE - 4, 1, colour);
    R(ctx, edge, 2, 1, SIZE - 4, colour);
    P(ctx, edge ? last - 1 : 1, 1, colour);
    P(ctx, edge ? last - 1 : 1, last - 1, colour);
  }
  ctx.globalAlpha = 1;
}

export function face(ctx: Ctx, skin: string, shade: string, cx: number, cy: number, rx: number, ry: number): void {
  ell(ctx, cx, cy, rx, ry, skin);
  R(ctx, cx + rx - 2, cy - ry + 4, 2, 2 * ry - 7, shade);
  ell(ctx, cx, cy + ry - 2, rx - 3, 2, skin);
}

/** Four pixels wide: closed in a smile, with heavy lids, or open. */
export function animeEye(ctx: Ctx, x: number, y: number, iris: string, dark: string, mode = 'open'): void {
  if (mode === 'arc') {
    R(ctx, x + 1, y + 1, 2, 1, INK);
    P(ctx, x, y + 2, INK);
    P(ctx, x + 3, y + 2, INK);
    return;
  }
  if (mode === 'half') {
    R(ctx, x, y + 1, 4, 1, INK);
    R(ctx, x, y + 2, 4, 1, iris);
    P(ctx, x + 1, y + 2, '#ffffff');
    R(ctx, x, y + 3, 4, 1, dark);
    return;
  }
  R(ctx, x, y, 4, 1, INK);
  P(ctx, x - 1, y + 1, INK);
  R(ctx, x, y + 1, 4, 4, iris);
  R(ctx, x, y + 4, 4, 1, dark);
  R(ctx, x + 1, y + 2, 2, 2, PUPIL);
  R(ctx, x + 1, y + 1, 2, 1, '#ffffff');
  P(ctx, x + 3, y + 3, mix(iris, '#ffffff', 0.5));
}

/** Five pixels wide and round, as yokai have them. */
export function eyeBig(ctx: Ctx, x: number, y: number, iris: string, closed = false): void {
  if (closed) {
    R(ctx, x + 1, y + 1, 3, 1, INK);
    P(ctx, x, y + 2, INK);
    P(ctx, x + 4, y + 2, INK);
    return;
  }
  R(ctx, x, y, 5, 5, INK);
  R(ctx, x + 1, y + 1, 3, 3, iris);
  R(ctx, x + 2, y + 2, 2, 2, PUPIL);
  P(ctx, x + 1, y + 1, '#ffffff');
  P(ctx, x + 3, y + 3, mix(iris, '#ffffff', 0.5));
}

/** A round spot. */
export const disc = (ctx: Ctx, x: number, y: number, r: number, colour: string): void => ell(ctx, x, y, r, r, colour);

/** Shoulders with a rounded line, from row 37 down. */
export function shoulders(ctx: Ctx, colour: string, shade: string): void {
  R(ctx, 6, 39, 36, 9, colour);
  ell(ctx, 24, 39, 17, 3, colour);
  R(ctx, 38, 40, 4, 8, shade);
  R(ctx, 37, 39, 3, 1, shade);
}

export function cheeks(ctx: Ctx, left: number, right: number, y: number, colour = '#f49aa8'): void {
  R(ctx, left, y, 2, 1, colour);
  R(ctx, right, y, 2, 1, colour);
}

export function smile(ctx: Ctx, y: number, colour = '#b86a5a'): void {
  R(ctx, 22, y, 4, 1, colour);
  P(ctx, 21, y - 1, colour);
  P(ctx, 26, y - 1, colour);
}
