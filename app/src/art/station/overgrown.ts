// What the years do to a building of the wide strip. Its pictures are seen small and many at a time, so nature comes in a few large
// strokes: a creeper's strands at one corner, moss along a ridge, tufts at the foot. Walls, doors and boards between them stay calm.
import { hash, hash2 } from '../kit';
import { P, R } from '../pixels';
import type { Ctx, PixelData, Surface } from '../surface';
import { BLOSSOM, VINE } from './palettes';

const int = Math.trunc;
/** Narrower things are bare posts, on which a creeper would only hide what they are. */
const POST = 40;
/** The first painted row of every column, −1 for an empty one. */
export function columnTops({ px, width, height }: Surface): Int16Array {
  const tops = new Int16Array(width).fill(-1);
  for (let x = 0; x < width; x++) {
    for (let y = 0; y < height && tops[x] < 0; y++) if (px[y * width + x] >>> 24) tops[x] = y;
  }
  return tops;
}

/** Colours that have faded, with hardly any grain; `k` is how far. */
export function bleached({ data, width, height }: PixelData, seed: number, k: number): void {
  const f = 0.2 + 0.2 * k;
  const bright = 0.98 - 0.1 * k;
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = 4 * (y * width + x);
      if (!data[i + 3]) continue;
      const grey = 0.3 * data[i] + 0.55 * data[i + 1] + 0.15 * data[i + 2];
      const n = 5 * k * (hash2((x >> 2) + seed, y >> 1) - 0.5);
      data[i] = (data[i] * (1 - f) + (0.92 * grey + 12) * f) * bright + n;
      data[i + 1] = (data[i + 1] * (1 - f) + (0.92 * grey + 8) * f) * bright + n;
      data[i + 2] = (data[i + 2] * (1 - f) + 0.84 * grey * f) * bright + n;
    }
  }
}

/** Between two strands of a creeper what is behind it shows. */
const APART = 6;

/** One stem that sways as it hangs, with a leaf now to its left, now to its right. */
function strand(x: Ctx, X: number, top: number, rows: number, blossom?: readonly string[]): void {
  for (let row = 0; row < rows; row++) {
    const at = X + (hash2(X, row >> 2) < 0.4 ? 1 : 0);
    P(x, at, top + row, VINE[row % 3 ? 1 : 0]);
    if (row % 3 === 1) P(x, at + (row % 2 ? 1 : -1), top + row, VINE[2]);
  }
  if (!blossom || rows < 5) return;
  const y = top + 2 + int(hash(1.7 * X) * (rows - 4));
  R(x, X, y, 2, 2, blossom[0]);
  P(x, X, y, blossom[1]);
}

/** It runs along the roof's edge around column `x0` and hangs down in thin strands, the longest in its middle. */
function creeper(
  x: Ctx,
  tops: Int16Array,
  h: number,
  x0: number,
  r: number,
  long: number,
  blossom?: readonly string[],
): void {
  const to = Math.min(tops.length - 2, x0 + r);
  for (let X = Math.max(1, x0 - r), i = 0; X <= to; X++, i++) {
    const top = tops[X];
    if (top < 0) continue;
    if (hash(0.9 * (X >> 2) + x0) < 0.7) R(x, X, top, 1, 1 + (X & 1), VINE[1 + ((X >> 1) & 1)]);
    if (i % APART !== 2) continue;
    const share = (1 - Math.abs(X - x0) / (r + 3)) * (0.7 + 0.5 * hash(2.3 * X));
    strand(x, X, top, Math.min(h - 1 - top, int(long * share)), blossom);
  }
}

/** In long runs, or it would be a fringe. */
function mossyRidge(x: Ctx, tops: Int16Array, seed: number, k: number): void {
  tops.forEach((top, X) => {
    if (top >= 0 && hash(0.7 * (X >> 3) + seed) < 0.5 * k) R(x, X, top, 1, 1 + (((X >> 1) + seed) & 1), VINE[1]);
  });
}

function tufts(x: Ctx, tops: Int16Array, w: number, h: number, seed: number, k: number): void {
  for (let i = 0, n = int((k * w) / 20); i < n; i++) {
    const X = int(((i + 0.15 + 0.5 * hash(seed + 2.9 * i)) * w) / n);
    if ((tops[Math.min(w - 1, X + 2)] ?? -1) < 0) continue;
    [2, 4, 5, 3, 2].forEach((high, c) => {
      if (X + c < w) R(x, X + c, h - high, 1, high, VINE[c % 2 ? 2 : 1]);
    });
  }
}

/** What grows on a building, in place; `k` says how wild it is. In winter the creepers are bare, and only snow lies there. */
export function overgrow(picture: Surface, seed: number, k: number, season: string, margin: number): void {
  const { width: w, height: h } = picture;
  const x = picture.getContext();
  const tops = columnTops(picture);
  if (season !== 'winter' && w >= POST) {
    mossyRidge(x, tops, seed, k);
    const blossom = seed % 3 ? BLOSSOM[season] : undefined;
    const r = int((w >= 70 ? 11 : 9) * (0.5 + 0.5 * k));
    const at = margin + r - 2;
    // Not up a chimney.
    const right =
      seed % 2 === 1 && tops.subarray(w - at - r, w - at + r).every((top) => top < 0 || top >= tops[w >> 1]);
    creeper(x, tops, h, right ? w - 1 - at : at, r, int((14 + 12 * hash(seed)) * k), blossom);
  }
  if (season !== 'winter' || w >= POST) tufts(x, tops, w, h, seed, k);
}
