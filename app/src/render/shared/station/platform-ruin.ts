// What an abandoned platform tells: weeds, cracks and broken edges, and the things that the last people left behind.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import { weedsIn } from '../../../art/station/leaves';
import type { Ctx } from '../../../art/surface';
import type { Ground } from './ground';
import type { Paved } from './platform';

/**
 * Paints age and litter over a platform whose paving and face are already drawn. `abandoned` takes
 * the span and rows from its caller and lays on wear, snow, grass, tracks, leaves and lost things
 * in that order, each layer covering what came before. Places and sizes come from `hash` of a
 * column or counter, so no state is kept between calls.
 */
export const LEAVES = ['#8a5a2a', '#a8742e', '#6e4a28', '#b88a3a'];

function decay(x: Ctx, p0: number, pEnd: number, plat: number, front: number, season: string): void {
  const w = pEnd - p0;
  const weeds = weedsIn(season);
  // Remnants of the yellow strip.
  for (let X = p0; X < pEnd; X += 5) if (hash(0.9 * X) > 0.4) R(x, X, plat + 3, 3, 2, '#a89a50');
  for (let i = 0; i < 26; i++) {
    const X = p0 + 2 + Math.floor((w - 8) * hash(2.1 * i + 3));
    const y = plat + 3 + Math.floor((front - plat - 6) * hash(3.7 * i + 1));
    line(x, X, y, X + 2 + Math.floor(3 * hash(i)), y + Math.floor(3 * hash(1.3 * i)), '#7a7266');
  }
  for (let X = p0; X < pEnd; X++) {
    if (hash(0.37 * X) <= 0.72) continue;
    // Tufts root at `plat + 1` and grow upward: with h = 3 the blade starts at `plat - 1`, one row
    // above the slabs.
    const h = 1 + Math.floor(3 * hash(1.9 * X));
    R(x, X, plat + 2 - h, 1, h, weeds[1]);
  }
  // One gap in each fifth of the length, which spreads them over the whole edge. They bite into
  // the light row that `face` has drawn at `front`, so the face must come first.
  for (let i = 0; i < 5; i++) {
    const X = p0 + Math.floor((w - 12) * (i + 0.2 + 0.6 * hash(4.1 * i)) * 0.2);
    R(x, X, front - 1, 6 + i, 2, '#5a544a');
    P(x, X - 1, front, '#5a544a');
    P(x, X + 6 + i, front, '#6e685e');
  }
}

function dryLeaves(x: Ctx, p0: number, w: number, plat: number, front: number): void {
  for (let i = 0; i < 7; i++) {
    // Each heap starts in the first 70 percent of its own seventh, so the seven are spread over
    // the length.
    const X = p0 + 6 + Math.floor((w - 20) * ((i + 0.7 * hash(5.1 * i)) / 7));
    const y = plat + 8 + Math.floor((front - plat - 12) * hash(2.9 * i));
    // Blown together into one low heap.
    R(x, X, y, 4, 1, LEAVES[i % 4]);
    P(x, X + 1 + (i % 2), y - 1, LEAVES[(i + 1) % 4]);
    P(x, X + 6, y, LEAVES[(i + 2) % 4]);
  }
  for (let X = p0 + 3; X < p0 + w; X += 7) if (hash(1.1 * X) < 0.5) P(x, X, plat + 2, LEAVES[X % 4]);
}

/** A suitcase that nobody came back for. */
function suitcase(x: Ctx, X: number, Y: number): void {
  R(x, X, Y + 1, 11, 1, '#7e7668');
  R(x, X, Y - 5, 10, 6, '#7a4a2e');
  R(x, X, Y - 5, 10, 1, '#966242');
  R(x, X + 9, Y - 5, 1, 6, '#5e3822');
  R(x, X + 3, Y - 7, 4, 1, '#4a2e1e');
  P(x, X + 3, Y - 6, '#4a2e1e');
  P(x, X + 6, Y - 6, '#4a2e1e');
  for (const strap of [2, 7]) R(x, X + strap, Y - 5, 1, 6, '#5a3620');
  R(x, X + 4, Y - 3, 3, 2, '#c8bc9c');
  P(x, X + 5, Y - 3, '#b8483a');
}

/**
 * X is the board's left edge. The post reaches back to X - 7 and the shadow on to X + 13, so the
 * picture needs room on both sides.
 */
function fallenSign(x: Ctx, X: number, Y: number): void {
  R(x, X - 4, Y + 1, 18, 1, '#7e7668');
  line(x, X - 5, Y, X + 1, Y - 3, '#5a5e66');
  line(x, X - 7, Y, X - 5, Y, '#5a5e66');
  R(x, X, Y - 5, 11, 6, '#e8e2d2');
  R(x, X, Y - 5, 11, 1, '#2a4a7a');
  R(x, X, Y, 11, 1, '#2a4a7a');
  R(x, X + 2, Y - 3, 6, 1, '#4a4640');
  R(x, X + 2, Y - 2, 4, 1, '#8a8478');
  P(x, X, Y - 4, '#9a5a2e');
  P(x, X + 9, Y - 2, '#9a5a2e');
  P(x, X + 10, Y - 1, '#7a4424');
}

function fallenBucket(x: Ctx, X: number, Y: number): void {
  R(x, X, Y + 1, 8, 1, '#7e7668');
  R(x, X, Y - 3, 7, 4, '#8a9098');
  R(x, X, Y - 3, 7, 1, '#b0b6be');
  R(x, X + 6, Y - 3, 1, 4, '#3e444c');
  R(x, X + 2, Y - 2, 1, 3, '#6e747c');
}

/**
 * A season without an entry yields undefined, and `meadow` then draws blades alone.
 */
const FLOWERS: Readonly<Record<string, readonly string[] | undefined>> = {
  spring: ['#fff4fa', '#f0a8d0'],
  rainy: ['#8a9af4', '#c8a8f0'],
  summer: ['#ffe070', '#ff9a5a'],
};

/** Tall grass has lifted the slabs, thickest along the track; flowers stand in it. */
function meadow(x: Ctx, p0: number, w: number, plat: number, front: number, season: string): void {
  const blades = weedsIn(season);
  const flowers = FLOWERS[season];
  // Clumps are 7 to 15 columns wide and start at least 17 apart, so they don't overlap, and the
  // last one ends before the paving does.
  for (let at = 10, i = 0; at < w - 16; at += 17 + Math.floor(34 * hash(1.9 * i)), i++) {
    const far = hash(2.7 * i + 1) < 0.62;
    const y = far ? plat + 3 : plat + 10 + Math.floor((front - plat - 10) * hash(4.3 * i));
    const wide = 7 + Math.floor(9 * hash(3.3 * i));
    for (let c = 0; c < wide; c++) {
      // Tallest in the middle, with odd columns one lower. For wide = 9 the middle column c = 4
      // gives 4.4 plus the hash, so 6 or 7 rows; the outer c = 0 gives 2 or 3.
      const high = 2 + Math.round((1 - Math.abs(2 * c - wide) / wide) * 5 - (c % 2) + hash(1.3 * c + i));
      const X = p0 + at + c;
      R(x, X, y - high, 1, high, blades[1]);
      R(x, X, y - high, 1, high >> 1, blades[2]);
      if (flowers && c % 5 === 2) R(x, X, y - high - 1, 2, 2, flowers[i % 2]);
    }
  }
}

/** Nobody has swept: drifts that leave the stones' edges free. */
function drifts(x: Ctx, p0: number, w: number, plat: number, front: number): void {
  for (let X = 0; X < w; X++) {
    const deep = 4 + 2.5 * Math.sin(0.045 * X) + 1.5 * Math.sin(0.17 * X + 2);
    R(x, p0 + X, plat, 1, Math.round(deep), '#eef3fa');
    P(x, p0 + X, plat + Math.round(deep), '#c4ced8');
    // The sum runs from -1 to 5.8, so the front edge stays bare in places; the check below skips a
    // height of zero or less.
    const near = Math.round(2.4 + 2.4 * Math.sin(0.06 * X + 1) + Math.sin(0.21 * X));
    if (near > 0) R(x, p0 + X, front - near, 1, near, '#e6edf6');
  }
  for (let i = 0; i < w / 26; i++) {
    const [X, y] = [
      p0 + 8 + Math.floor((w - 30) * hash(1.7 * i + 4)),
      plat + 9 + Math.floor((front - plat - 14) * hash(i)),
    ];
    ell(x, X, y, 5 + Math.floor(6 * hash(2.2 * i)), 1, '#e6edf6');
  }
}

export function abandoned(x: Ctx, { lay, season, snow }: Ground, { p0, pEnd }: Paved): void {
  const { plat, front } = lay;
  const w = pEnd - p0;
  const [far, near] = [plat + 7, front - 2];
  const at = (share: number) => p0 + Math.round(share * w);
  decay(x, p0, pEnd, plat, front, season);
  if (snow) drifts(x, p0, w, plat, front);
  // Grass comes after the drifts so that its blades stand out of the snow.
  meadow(x, p0, w, plat, front, season);
  ell(x, at(0.62), far + 5, 9, 2, '#9a9282');
  ell(x, at(0.62) + 1, far + 5, 6, 1, '#a49c8c');
  // Someone small still crosses the platform.
  for (let i = 0; i < 9; i++) {
    const [X, y] = [at(0.08) + 7 * i, near - 5 - (i % 2)];
    P(x, X, y, '#8e8676');
    P(x, X + 1, y - 1, '#8e8676');
    P(x, X + 2, y, '#8e8676');
  }
  dryLeaves(x, p0, w, plat, front);
  suitcase(x, at(0.27), far + 4);
  fallenSign(x, at(0.83), far + 2);
  fallenBucket(x, at(0.46), near - 4);
}
