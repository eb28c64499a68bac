// Bare rock: the body of a tunnel's mountain with its slanting strata, bands that break through the woods, and the cut around a portal.
import { hash, hash2, round } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { TUN_M } from '../kinds';

/**
 * Paints rock column by column, from the crest row in `top` towards `base`, the hill's last row.
 * Strata fill the whole body of a bare hill, while a wooded one gets bands over its groves. The
 * cut around a portal follows either, since it must cover them before portal and bore are drawn.
 */
const { floor, max, min } = Math;

type Palette = readonly [body: string, light: string, joint: string, accent: string];

const ROCKS: Readonly<Record<'rock' | 'coast', readonly [bare: Palette, snowed: Palette]>> = {
  rock: [
    ['#8a8276', '#9a9284', '#6a6258', '#b0a898'],
    ['#a8a6b0', '#b8b6be', '#8a8892', '#ffffff'],
  ],
  coast: [
    ['#7a7064', '#8a8072', '#5e564c', '#a89e8e'],
    ['#9a96a0', '#aaa6ae', '#7a7680', '#f4f8fc'],
  ],
};

export const rockPalette = (terr: 'rock' | 'coast', snow: boolean): Palette => ROCKS[terr][snow ? 1 : 0];

/** Columns x0 to x1 - 1, from the crest down to the base. */
export function tunRockBody(
  x: Ctx,
  top: readonly number[],
  x0: number,
  x1: number,
  base: number,
  snow: boolean,
  [body, light, joint, accent]: Palette,
  seed: number,
): void {
  for (let X = x0; X < x1; X++) {
    // Slant and clefts follow the hill's own columns, so a body painted in slices shows no seams.
    const slant = 0.22 * X + 5 * Math.sin(0.031 * X + seed);
    const cleft = X % 7 === 0 && hash(floor(X / 7) + seed) < 0.18;
    // NaN equals nothing, so the first row picks a tone, too.
    let known = Number.NaN;
    let tone = body;
    for (let Y = top[X]; Y <= base; Y += 2) {
      const stratum = floor((Y - slant) / 5);
      // Rows advance by two, so a column shows every other joint: at Y - slant = 10.4 the
      // remainder is 0.4, then come 2.4, 4.4, 1.4 and 3.4 before 20.4 hits again.
      const edge = Y - slant - 5 * stratum < 1;
      if (stratum !== known) {
        known = stratum;
        tone = hash(1.37 * stratum + seed) < 0.35 ? light : body;
      }
      R(x, X, Y, 1, min(2, base + 1 - Y), edge || cleft ? joint : tone);
      if (!edge && !cleft && hash2(X, Y) < 0.04) P(x, X, Y, accent);
    }
    P(x, X, top[X], snow ? '#ffffff' : accent);
  }
}

export const CUT = '#7a7268';
export const CUT_DARK = '#5a544c';
const CUT_LIGHT = '#9a9286';

/** Ragged bands of rock under the crest, clear of the portals. */
export function outcrops(
  x: Ctx,
  top: readonly number[],
  o: { w: number; h: number; len: number; base: number; snow: boolean; seed: number },
): void {
  const { w, h, len, base, snow, seed } = o;
  const n = max(2, round(w / 110));
  for (let i = 0; i < n; i++) {
    // Spread over the width the shape was made for, so a tunnel cut short keeps its bands in
    // place.
    const centre = round(w * (0.08 + ((i + 0.5) / n) * 0.84 + (hash(3.7 * i + seed) - 0.5) * 0.06));
    const half = 8 + floor(10 * hash(1.9 * i + h));
    if (min(Math.abs(centre - TUN_M), Math.abs(centre - TUN_M - len)) < 26) continue;
    for (let X = max(6, centre - half); X <= min(top.length - 7, centre + half); X++) {
      const e = 1 - Math.abs(X - centre) / half;
      const from = top[X] + 2 + round(3 * (1 - e)) + floor(3 * hash(0.83 * X + i));
      const end = min(base - 2, from + round(3 + 8 * e + 4 * hash(1.3 * X + i)));
      const inBore = X >= TUN_M && X < TUN_M + len;
      // Over the bore a band ends 56 rows above the base; under a low crest that leaves the column
      // empty.
      const bottom = inBore ? min(end, base - 56) : end;
      for (let Y = from; Y < bottom; Y += 3) {
        const block = floor((Y - from) / 3) + floor(X / 3);
        const tone = block % 2 ? CUT_DARK : hash2(floor(X / 3), Y) < 0.2 ? CUT_LIGHT : CUT;
        R(x, X, Y, 1, min(3, bottom - Y), tone);
      }
      if (from < bottom) P(x, X, from, snow ? '#ffffff' : '#a8a296');
      if (bottom - from > 1 && !inBore) R(x, X, bottom, 1, 2, '#1e2218');
    }
  }
}

/** The raw rock around one end of the bore. */
export function cutting(x: Ctx, top: readonly number[], end: number, base: number): void {
  for (let X = end - 18; X < end + 18; X++) {
    // Flat for 12 columns either side, then three rows lower per column: 18 columns out it starts
    // at base - 46, and never above the crest.
    const from = max(top[X], base - 64 + 3 * max(0, Math.abs(X - end) - 12));
    for (let Y = from; Y <= base; Y += 2) {
      R(x, X, Y, 1, min(2, base + 1 - Y), hash2(X, Y) < 0.3 ? CUT_DARK : CUT);
    }
  }
}
