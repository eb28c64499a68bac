// What grows over everything that nobody cares for: creepers, moss and grass. Each is a few masses with a shape of their own, in light
// and shade, because single leaves are mere noise in a low strip.
import { hash, hash2 } from '../kit';
import { P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { weedsIn } from './leaves';
import { BLOSSOM, VINE } from './palettes';

const int = Math.floor;

/** The first painted row of every column, −1 for an empty one. */
export function columnTops({ px, width, height }: Surface): Int16Array {
  const tops = new Int16Array(width).fill(-1);
  for (let x = 0; x < width; x++) {
    for (let y = 0; y < height && tops[x] < 0; y++) if (px[y * width + x] >>> 24) tops[x] = y;
  }
  return tops;
}

/** How far a creeper hangs down in a column of its mass. */
const reach = (X: number, x0: number, r: number, deep: number): number => {
  const aside = Math.abs(X - x0) / (r + 1);
  return Math.round(deep * (1 - aside ** 3) * (0.8 + 0.17 * Math.sin(0.55 * X + x0) + 0.1 * hash(0.9 * (X >> 1) + x0)));
};

/** The rows below a column's top that can hold leaves: what is painted there or right beside it. */
function heldRows({ px, width, height }: Surface, X: number, top: number): number {
  let held = 0;
  // Leaves grow past a small gap.
  for (let row = 0; row <= held + 2 && top + row < height; row++) {
    const i = (top + row) * width + X;
    if ((px[i - 1] | px[i] | px[i + 1]) >>> 24) held = row + 1;
  }
  return held;
}

/** In winter only some of its stems can be seen, each as one line. */
const STEMS = 6;

function bareStem(x: Ctx, X: number, top: number, rows: number): void {
  for (let row = 0; row < rows; row++) P(x, X + Math.round(Math.sin(0.45 * row + X)), top + row, VINE[row < 2 ? 1 : 0]);
}

/** A spray that hangs in front of the leaves: wisteria in long clusters, other blossoms round. */
function spray(x: Ctx, X: number, y: number, [shade, light]: readonly [string, string], long: boolean): void {
  R(x, X, y, 3, 2, light);
  R(x, X + 2, y + 1, 1, 1, shade);
  if (!long) return;
  R(x, X, y + 2, 3, 1, shade);
  R(x, X + 1, y + 3, 1, 2, shade);
}

/** How far leaves hang down from what holds them. */
const CURTAIN = 9;

/** One thick mass of leaves over roof and wall, its tongues in light above and dark below; in winter its bare stems. */
export function creeper(
  picture: Surface,
  tops: Int16Array,
  x0: number,
  r: number,
  deep: number,
  season: string,
  curtain = CURTAIN,
): void {
  const { width, height } = picture;
  const x = picture.getContext();
  const [from, to] = [Math.max(1, x0 - r), Math.min(width - 2, x0 + r)];
  const [first, long] = [new Int16Array(width), new Int16Array(width)];
  for (let X = from; X <= to; X++) {
    if (tops[X] < 0) continue;
    // Not up a finial or a pole.
    first[X] = Math.max(tops[X], Math.min(tops[X - 1], tops[X + 1]));
    long[X] = Math.min(height - first[X], reach(X, x0, r, deep), heldRows(picture, X, first[X]) + curtain);
  }
  for (let X = from; X <= to; X++) {
    const [top, rows] = [first[X], long[X]];
    if (!rows) continue;
    if (season === 'winter') {
      if ((X - x0) % STEMS === 0) bareStem(x, X, top, rows);
      continue;
    }
    const tongue = 0.2 * Math.sin(0.55 * X + x0 + 0.9) - (0.22 * (X - x0)) / r;
    for (let row = hash(1.3 * (X >> 2) + x0) < 0.5 ? -1 : 0; row < rows; row++) {
      const leaf = hash2((X + (row >> 1)) >> 1, (row >> 1) + x0);
      const light = 0.92 - row / Math.max(6, rows) + tongue + 0.32 * (leaf - 0.5);
      P(x, X, top + row, VINE[row === rows - 1 ? 0 : light > 0.78 ? 3 : light > 0.3 ? 2 : light > -0.05 ? 1 : 0]);
    }
  }
  const blossom = BLOSSOM[season];
  if (!blossom) return;
  for (let i = 0, n = int(r / 3); i < n; i++) {
    const X = x0 - r + 2 + int(((i + 0.2 + 0.6 * hash(3.1 * i + x0)) * (2 * r - 6)) / n);
    if (X < 1 || long[X + 1] < 7) continue;
    spray(x, X, first[X + 1] + 1 + int(hash(1.7 * i + x0) * (long[X + 1] - 6)), blossom, season === 'spring');
  }
}

/** Columns of a cushion of moss. */
const CUSHION = 9;

/** Moss on the upper edges, over this share of them. */
export function moss(x: Ctx, tops: Int16Array, seed: number, share: number): void {
  tops.forEach((top, X) => {
    const here = hash(0.7 * int(X / CUSHION) + seed);
    if (top < 0 || here > share) return;
    const inside = X % CUSHION > 0 && X % CUSHION < CUSHION - 1;
    R(x, X, top, 1, inside && here < 0.5 * share ? 2 : 1, VINE[X % CUSHION < CUSHION / 2 ? 2 : 1]);
  });
}

/** Columns of a clump of grass. */
const CLUMP = 8;

/** One blade's height in a clump that is highest in its middle. */
const blade = (X: number, high: number): number =>
  Math.max(1, Math.round(high * (1 - Math.abs(((X % CLUMP) + 0.5) / CLUMP - 0.5) * 1.3) - 1.4 * (X % 2)));

/** Clumps of grass in row `foot` and above it, up to `most` high, on this share of the columns that `stands` allows. */
export function grass(
  c: Surface,
  foot: number,
  seed: number,
  share: number,
  most: number,
  season: string,
  stands: (X: number) => boolean,
): void {
  const x = c.getContext();
  const tones = weedsIn(season);
  const flower = BLOSSOM[season]?.[1];
  for (let X = 0; X < c.width; X++) {
    const clump = hash(0.6 * int(X / CLUMP) + seed);
    if (clump > share || !stands(X)) continue;
    const high = blade(X, most * (1 - (0.5 * clump) / share));
    const top = foot + 1 - high;
    R(x, X, top, 1, high, tones[1]);
    R(x, X, top, 1, high >> 1, tones[2]);
    if (flower && high > 4 && X % CLUMP === 4 && clump < 0.4 * share) R(x, X - 1, top - 1, 2, 2, flower);
  }
}
