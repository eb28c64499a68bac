// One compartment of a lunch box, and the handful of ways in which food lies in it.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const { ceil, floor, max } = Math;

export interface Cell {
  readonly ctx: Ctx;
  readonly X: number;
  readonly Y: number;
  readonly w: number;
  readonly h: number;
  readonly seed: number;
}
export type Food = (cell: Cell) => void;

/** Chance that is the same at every drawing of this cell. */
export const hs = ({ seed }: Cell, q: number): number => hash(3.1 * seed + 7.7 * q);

export const ground = ({ ctx, X, Y, w, h }: Cell, colour: string): void => R(ctx, X, Y, w, h, colour);

/** One for every so many pixels of the cell. */
export const oneIn = ({ w, h }: Cell, pixels: number): number => ceil((w * h) / pixels);

/** Scatters `n` things at least `inset` pixels from the cell's edges; `q` tells this scattering from the cell's others. */
export function strewn(
  cell: Cell,
  n: number,
  q: number,
  inset: number,
  lay: (x: number, y: number, i: number) => void,
): void {
  const [w, h] = [max(1, cell.w - 2 * inset), max(1, cell.h - 2 * inset)];
  for (let i = 0; i < n; i++) {
    lay(cell.X + inset + floor(hs(cell, i + q) * w), cell.Y + inset + floor(hs(cell, i + q + 9) * h), i);
  }
}

/** Lays a few things over the whole cell, none on a heap. */
export function spread(cell: Cell, n: number, inset: number, lay: (x: number, y: number, i: number) => void): void {
  const [w, h] = [max(1, cell.w - 2 * inset), max(1, cell.h - 2 * inset)];
  for (let i = 0; i < n; i++) {
    const across = (0.618 * i + 0.3 * hs(cell, i)) % 1;
    const down = (i + 0.2 + 0.6 * hs(cell, i + 9)) / n;
    lay(cell.X + inset + floor(across * w), cell.Y + inset + floor(down * h), i);
  }
}

/** A ground with a grain to it: rice in broth, sauce, flakes. */
export function grainy(cell: Cell, colour: string, light: string, dark: string): void {
  ground(cell, colour);
  grains(cell, oneIn(cell, 7), [light, dark]);
}

/** Single pixels of something green, white or golden on top. */
export const sprinkle = (cell: Cell, n: number, q: number, colour: string): void =>
  strewn(cell, n, q, 2, (x, y) => P(cell.ctx, x, y, colour));

export function grains(cell: Cell, n: number, colours: readonly [string, string]): void {
  const { ctx, X, Y, w, h } = cell;
  for (let i = 0; i < n; i++) {
    P(ctx, X + floor(hs(cell, i) * w), Y + floor(hs(cell, i + 99) * h), colours[hs(cell, i + 7) < 0.5 ? 0 : 1]);
  }
}

export function riceBed(cell: Cell): void {
  ground(cell, '#f4f2ea');
  grains(cell, oneIn(cell, 5), ['#ffffff', '#e2ded2']);
}

/** Three slices side by side. */
export function slabs({ ctx, X, Y, w, h }: Cell, colour: string, top: string, bottom: string): void {
  const pitch = floor((w - 2) / 3);
  for (let i = 0; i < 3; i++) {
    const left = X + 1 + i * pitch;
    R(ctx, left, Y + 2, pitch - 1, h - 4, colour);
    R(ctx, left, Y + 2, pitch - 1, 1, top);
    R(ctx, left, Y + h - 3, pitch - 1, 1, bottom);
  }
}

/** Layers that lie across the cell, one below another; `lay` draws on each. */
export function layers(
  { ctx, X, Y, w, h }: Cell,
  n: number,
  rows: number,
  colour: string,
  lay: (left: number, top: number, wide: number, rows: number) => void,
): void {
  const pitch = floor(h / n);
  for (let i = 0; i < n; i++) {
    const [left, top, wide] = [X + 1, Y + 1 + i * pitch, w - 2];
    R(ctx, left, top, wide, rows, colour);
    lay(left, top, wide, rows);
  }
}

/** A pixel every so many columns of a row. */
export function dotted(ctx: Ctx, left: number, y: number, w: number, every: number, colour: string): void {
  for (let x = 0; x < w; x += every) P(ctx, left + x, y, colour);
}
