// What the painters of cities have in common: scattered pixels, and towers with their windows.
import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { SeasonId, SeasonPalette } from '../../../../art/sky';
import { type Ctx, Surface } from '../../../../art/surface';
import { darker } from '../../../scenery/shades';
import type { Slices } from '../../pieces';
import type { TallKit } from '../kit';

/**
 * Paints a city's still layers and notes what moves and shines: of the street, or with `lm` of its landmark seen from near. The same
 * arguments always give the same picture. It yields between slices.
 */
export type CityBuilder = (kit: TallKit, season: SeasonId, lm: boolean, palette: SeasonPalette) => Slices;

export const W = 180;
export const H = 320;
/** The street line on which houses stand. */
export const FOOT = 200;

/** Pixels strewn over an area; `a` and `b` are the steps of their columns and rows through the noise. */
export function speckles(
  x: Ctx,
  n: number,
  [x0, w, a]: readonly [from: number, over: number, step: number],
  [y0, h, b]: readonly [from: number, over: number, step: number],
  colour: string | ((i: number) => string),
): void {
  for (let i = 0; i < n; i++) {
    const at = [x0 + Math.floor(w * hash(a * i)), y0 + Math.floor(h * hash(b * i))] as const;
    P(x, ...at, typeof colour === 'string' ? colour : colour(i));
  }
}

/** Paints something that doesn't shine over lit windows, and puts those out that it hides. */
export function hiding({ px }: Surface, lights: Surface, paint: () => void): void {
  const before = px.slice();
  paint();
  for (let i = 0; i < px.length; i++) if (px[i] !== before[i]) lights.px[i] = 0;
  lights.version++;
}

/** The first columns of pieces as wide as the scene that cover a landmark's land; 0 is the scene itself. */
export function pieces({ from, to }: TallKit): number[] {
  const all: number[] = [];
  for (let left = W * Math.floor(from / W); left < to; left += W) all.push(left);
  return all;
}

/** Ground that looks alike everywhere: the same piece comes again and again. */
export function everywhere(kit: TallKit, x: Ctx, paint: (piece: Ctx) => void): void {
  const piece = new Surface(W, H);
  paint(piece.getContext());
  for (const left of pieces(kit)) x.drawImage(piece, left, 0);
}

/** Two colours that take turns by chance. */
export const either = (first: string, second: string) => (i: number) => (hash(i) > 0.5 ? first : second);

/** A plain block from its top down to before row `bottom`, its right edge in the shade. */
export function block(x: Ctx, X: number, top: number, w: number, bottom: number, colour: string, shade = 0.2): void {
  R(x, X, top, w, bottom - top, colour);
  if (shade) R(x, X + w - 1, top, 1, bottom - top, darker(colour, shade));
}
