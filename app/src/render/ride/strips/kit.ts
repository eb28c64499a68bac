// What the scenery strips are made with: three pictures 360 columns wide that repeat sideways, in daylight colours.
import { hash, hash2, mk } from '../../../art/kit';
import { crowns, undergrowth } from '../../../art/land/hillside';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';

/** Width of every strip. */
export const SW = 360;

export interface StripKit {
  /** Mountains, 90 rows; hills or a bay, 80 rows; fields, a beach or a river, 64 rows. */
  far: Surface;
  mid: Surface;
  near: Surface;
  /** First and last row of a living sea behind the middle strip, where the strips stand at the rows 70, 140 and 186. */
  sea?: readonly [top: number, bottom: number];
}

export const mkStrips = (): StripKit => ({ far: mk(SW, 90), mid: mk(SW, 80), near: mk(SW, 64) });

export type StripBuilder = (season: string, pal: SeasonPalette) => StripKit;

/** A column's angle around the strip: sines of its multiples join at the ends. */
export const angle = (X: number): number => (X / SW) * 2 * Math.PI;

/** A bump about a column, also where that lies across the strip's ends. */
export function bump(X: number, c: number, s: number): number {
  const away = Math.abs(X - c) % SW;
  const d = Math.min(away, SW - away);
  return Math.exp(-(d * d) / (s * s));
}

export const column = (h: number): number => Math.floor(SW * h);

/** Fills columns from their top down in cells two rows high, so that textures look like leaves and not like stripes. */
export function stripCols(
  x: Ctx,
  X0: number,
  X1: number,
  topFn: (X: number) => number,
  bottom: number,
  colour: string | ((X: number, Y: number) => string),
): void {
  for (let X = X0; X < X1; X++) {
    const top = Math.round(topFn(X));
    if (typeof colour === 'string') R(x, X, top, 1, bottom - top, colour);
    else for (let Y = top; Y < bottom; Y += 2) R(x, X, Y, 1, Math.min(2, bottom - Y), colour(X, Y));
  }
}

/** Blocks laid like bricks, four columns wide and two rows high. */
export const bricks =
  (colours: readonly string[], shift = 0) =>
  (X: number, Y: number): string => {
    const row = Math.floor(Y / 2) + shift;
    return colours[Math.floor(colours.length * hash2(Math.floor((X + 2 * (Math.floor(Y / 2) % 2)) / 4), row))];
  };

/** Single pixels strewn over rows, in one of two colours. */
export function speckles(x: Ctx, n: number, top: number, rows: number, [a, b]: readonly string[], seed = 0): void {
  for (let i = 0; i < n; i++) {
    const at = column(hash(1.7 * i + seed));
    P(x, at, top + Math.floor(rows * hash(3.3 * i + 1 + seed)), hash(5.1 * i + seed) > 0.5 ? a : b);
  }
}

export const grassSpeckles = (x: Ctx, n: number, top: number, rows: number, pal: SeasonPalette): void =>
  speckles(x, n, top, rows, [pal.grassL, pal.grassD]);

/** Over so many columns the woods at the strip's end grow into those at its beginning. */
const JOIN = 48;

/** A wooded slope around the whole strip, from its crest down to before the row `end`. */
export function woodedSlope(x: Ctx, season: string, crest: (X: number) => number, end: number): void {
  const slope = new Surface(SW + JOIN, end);
  const to = slope.getContext();
  const top = (X: number) => crest((X + SW) % SW);
  for (let X = 0; X < SW + JOIN; X++) R(to, X, top(X), 1, end - top(X), undergrowth(season));
  for (const _ of crowns(to, season, 0, SW + JOIN, top, () => end));
  const { px, width } = slope;
  for (let X = 0; X < JOIN; X++) {
    for (let y = 0; y < end; y++) {
      if (hash2(X >> 2, Math.floor(y / 3)) > X / JOIN) px[y * width + X] = px[y * width + X + SW];
    }
  }
  slope.touch();
  x.drawImage(slope, 0, 0, SW, end, 0, 0, SW, end);
}
