// The pen that all figures are painted with: its place in the frame being painted, and the shapes it draws.
// Coordinates are relative to the point between the feet. Keeping and placing finished frames is frames.ts's and blit.ts's.
import { P as dot, R as fill, map as stamp } from '../art/pixels';
import type { Ctx, Surface } from '../art/surface';
import { round } from './tones';

type Ink = string | null | undefined;

let ctx: Ctx | null = null;
let ax = 0;
let ay = 0;

/** Runs a painter with the pen on a context. The pen returns to where it was, whatever happens. */
export function withPen(on: Ctx, x: number, y: number, paint: () => void): void {
  const was = [ctx, ax, ay] as const;
  [ctx, ax, ay] = [on, x, y];
  try {
    paint();
  } finally {
    [ctx, ax, ay] = was;
  }
}

/** Fills a rectangle. */
export function R(x: number, y: number, w: number, h: number, colour: Ink): void {
  if (ctx && colour && w > 0 && h > 0) fill(ctx, ax + round(x), ay + round(y), round(w), round(h), colour);
}

/** Sets a pixel. */
export function P(x: number, y: number, colour: Ink): void {
  if (ctx && colour) dot(ctx, ax + round(x), ay + round(y), colour);
}

/** A thick line. A steep one lies right of its coordinates, a flat one below them. */
export function seg(x0: number, y0: number, x1: number, y1: number, w: number, colour: Ink): void {
  const [x, y] = [round(x0), round(y0)];
  const [dx, dy] = [round(x1) - x, round(y1) - y];
  const n = Math.max(Math.abs(dx), Math.abs(dy));
  const steep = Math.abs(dy) >= Math.abs(dx);
  for (let i = 0; i <= n; i++) {
    const u = n ? i / n : 0;
    R(round(x + dx * u), round(y + dy * u), steep ? w : 1, steep ? 1 : w, colour);
  }
}

export const line = (x0: number, y0: number, x1: number, y1: number, colour: Ink) => seg(x0, y0, x1, y1, 1, colour);

/** Answers per cell with another colour, with null to leave it empty, or with nothing. */
type CellRule = (nx: number, ny: number, i: number, j: number, colour: string) => string | null | undefined;
type Shades = string | readonly [base: string, light?: string | null, dark?: string | null];

/** A filled oval, light at the upper left and dark at the lower right. */
export function oval(x: number, y: number, w: number, h: number, shades: Shades, rule?: CellRule): void {
  const [left, top, width, height] = [round(x), round(y), round(w), round(h)];
  const [base, light, dark] = typeof shades === 'string' ? [shades] : shades;
  for (let j = 0; j < height; j++) {
    for (let i = 0; i < width; i++) {
      const nx = (i + 0.5) / (width / 2) - 1;
      const ny = (j + 0.5) / (height / 2) - 1;
      const e = nx * nx + ny * ny;
      if (e > 1.08) continue;
      let colour = base;
      if (e > 0.42 && nx + 1.2 * ny > 0.55) colour = dark || base;
      else if (e > 0.3 && nx + 1.3 * ny < -0.75) colour = light || base;
      const other = rule?.(nx, ny, i, j, colour);
      if (other !== null) P(left + i, top + j, other || colour);
    }
  }
}

/** Stamps rows of characters; a character without a colour is a hole. */
export function map(rows: readonly string[], colours: Readonly<Record<string, string>>, x: number, y: number): void {
  if (ctx) stamp(ctx, rows, colours, ax + round(x), ay + round(y));
}

/** Lifts everything that is still to be painted in this frame by so many rows. */
export function lift(rows: number): void {
  ay -= rows;
}

/** Moves everything that is still to be painted in this frame by so many columns to the right. */
export function shift(columns: number): void {
  ax += columns;
}

/** The frame being painted, for whoever changes it as a whole. */
export const painted = () => ctx!.canvas as Surface;
