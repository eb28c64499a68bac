// What the painters of the yokai sprites share: ink, shaded ovals, mirrored halves, legs, eyes with four expressions, and how much
// moves in which frame.
import { INK, round } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';

export { INK, round } from '../kit';
export { ell, line, map, P, R } from '../pixels';

/** Paints a key pose or a frame into an empty sprite of the yokai's box. */
export type Painter = (ctx: Ctx, f: number, expression: string) => void;

export const TEAR = '#8ad0ff';
export const WHITE = '#ffffff';

/** Rows by which each foot is lifted and the body lowered, and how the arms swing, by frame. */
export const LIFT_L = [0, 1, 1, 0, 0, 0, 0, 0];
export const LIFT_R = [0, 0, 0, 0, 0, 1, 1, 0];
export const BOB = [1, 0, 0, 1, 1, 0, 0, 1];
export const SWING = [0, 1, 1, 0, 0, -1, -1, 0];
/** Tips of tails and tongues in the four key poses. */
export const SWAY = [0, 1, 0, -1];

/** A rectangle and its mirror image about a column. */
export function M(ctx: Ctx, x: number, y: number, w: number, h: number, colour: string, a = 12): void {
  R(ctx, x, y, w, h, colour);
  R(ctx, 2 * a + 1 - x - w, y, w, h, colour);
}

/** A pixel and its mirror image. */
export function MP(ctx: Ctx, x: number, y: number, colour: string, a = 12): void {
  P(ctx, x, y, colour);
  P(ctx, 2 * a - x, y, colour);
}

/** Light from the upper left: what lies there, the thing itself, and its shaded side. */
export type Shades = readonly [light: string, base: string, dark: string];

/** A filled oval, light along its upper left edge and dark along its lower right one. */
export function ball(ctx: Ctx, cx: number, cy: number, rx: number, ry: number, [light, base, dark]: Shades): void {
  for (let dy = -ry; dy <= ry; dy++) {
    const half = round(rx * Math.sqrt(Math.max(0, 1 - (dy * dy) / ((ry + 0.5) * (ry + 0.5)))));
    const edge = dy === -ry ? light : dy === ry ? dark : base;
    R(ctx, cx - half, cy + dy, 2 * half + 1, 1, edge);
    if (dy < ry / 2) P(ctx, cx - half, cy + dy, light);
    if (dy > -ry / 2) P(ctx, cx + half, cy + dy, dark);
  }
}

type Tint = string | readonly [left: string, right: string];
/** Stamps rows of characters from the outer edge to the middle column `a`, and their mirror image beyond it. */
export function twin(ctx: Ctx, rows: readonly string[], tints: Record<string, Tint>, top: number, a = 12): void {
  rows.forEach((row, y) => {
    for (let i = 0; i < row.length; i++) {
      const tint = tints[row[i]];
      if (!tint) continue;
      const out = row.length - 1 - i;
      const [left, right] = typeof tint === 'string' ? [tint, tint] : tint;
      P(ctx, a + out, top + y, right);
      P(ctx, a - out, top + y, left);
    }
  });
}

/** Rows by which the feet are lifted in a key pose. */
export const lifted = (f: number) => [f === 1 ? 1 : 0, f === 3 ? 1 : 0] as const;

interface Legs {
  /** First columns of the left and the right one. */
  at: readonly [number, number];
  w: number;
  top: number;
  leg: string;
  foot: string;
}
/** Two legs, whose feet reach one pixel outward on row 21. */
export function legs(ctx: Ctx, f: number, { at: [left, right], w, top, leg, foot }: Legs): void {
  const [l, r] = lifted(f);
  R(ctx, left, top, w, 21 - top - l, leg);
  R(ctx, right, top, w, 21 - top - r, leg);
  R(ctx, left - 1, 21 - l, w + 1, 1, foot);
  R(ctx, right, 21 - r, w + 1, 1, foot);
}

function eye(ctx: Ctx, x: number, y: number, expression: string, left: boolean, colour: string): void {
  const out = left ? x - 1 : x + 2;
  if (expression === 'joy') {
    R(ctx, x, y, 2, 1, colour);
    P(ctx, x - 1, y + 1, colour);
    P(ctx, x + 2, y + 1, colour);
  } else if (expression === 'sad') {
    R(ctx, x, y + 1, 2, 1, colour);
    P(ctx, out, y + 2, colour);
    if (left) P(ctx, x + 1, y + 2, TEAR);
  } else if (expression === 'blink') R(ctx, x, y + 1, 2, 1, colour);
  else {
    R(ctx, x, y, 2, 2, colour);
    P(ctx, x, y, WHITE);
  }
}

export function eyes(ctx: Ctx, left: number, right: number, y: number, expression: string, colour = INK): void {
  eye(ctx, left, y, expression, true, colour);
  eye(ctx, right, y, expression, false, colour);
}
