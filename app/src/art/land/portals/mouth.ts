// What the portals have in common: their measures, the curve of their arches, and the masonry that one sees edge-on inside a mouth.
import { mix } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { int, max, round } from '../brush';

/** Where a lamp shines after dark: centre, radius, colour. */
export type LightAt = [x: number, y: number, r: number, colour: string];

export interface PortalOptions {
  /** The tunnel's number, on its plaque. */
  num: number;
  /** The picture will be turned as a whole: what can be read on it is turned beforehand. */
  back: boolean;
  /** Every lamp and lantern adds its light. */
  lights: LightAt[];
}

/** One portal as its painters read it. The columns of the mouth are `m0` to `m1`, those of the headwall `hw0` to `hw1`. */
export interface Mouth {
  behind: Ctx;
  /** Before the train. */
  near: Ctx;
  /** 0: the entry, with the bore to its right; 1: the exit. */
  sd: 0 | 1;
  m0: number;
  m1: number;
  /** The middle of the mouth and half its width. */
  mc: number;
  mr: number;
  hw0: number;
  hw1: number;
  /** The rails' row. */
  base: number;
  season: string;
  snow: boolean;
  /** Climbers are green. */
  ivy: boolean;
  options: PortalOptions;
}

/** Rows from the rails up to where every arch springs. */
export const SPRING = 47;

/** The row of an arch in a column, none beside it. */
export function archTop(X: number, centre: number, radius: number, base: number, rise: number): number | null {
  const dx = (X - centre) / radius;
  return Math.abs(dx) > 1 ? null : round(base - SPRING - rise * Math.sqrt(max(0, 1 - dx * dx)));
}

/** The ring over a mouth: from its outer curve down, until the opening begins or it is `depth` rows deep. */
export function ring(
  { behind, m0, m1, mc, mr, base }: Mouth,
  { wider, rise, depth, opening = 7 }: { wider: number; rise: number; depth: number; opening?: number },
  colour: (X: number, k: number) => string,
): void {
  for (let X = m0 - wider; X <= m1 + wider; X++) {
    const top = archTop(X, mc, mr + wider, base, rise);
    if (top === null) continue;
    const bottom = archTop(X, mc, mr, base, opening) ?? base - SPRING;
    for (let k = 0; k < depth && top + k < bottom; k++) P(behind, X, top + k, colour(X, k));
  }
}

/** The throat of the bore: lit at the mouth and shading inward, never to black. */
export function throat(m: Mouth, rise: number, inner: string, p = m.m0, q = m.m1): void {
  const { behind, sd, base } = m;
  const face = mix(inner, '#a09a90', 0.62);
  for (let X = p; X <= q; X++) {
    const top = archTop(X, (p + q) / 2, (q - p) / 2, base, rise) ?? base - SPRING;
    const depth = (sd ? q - X : X - p) / (q - p);
    const body = mix(face, inner, Math.min(0.85, 0.85 * depth));
    const joint = mix(body, '#0c0a10', 0.35);
    const light = mix(body, '#ffffff', 0.12);
    const block = int((X - p) / 5);
    if ((X - p) % 5 === 0) {
      R(behind, X, top, 1, base + 1 - top, joint);
      continue;
    }
    for (let Y = top; Y <= base; Y++) {
      const c = (Y - top + 2 * (block % 2)) % 4;
      P(behind, X, Y, Y === top || c === 3 ? joint : c === 0 ? light : body);
    }
  }
}
