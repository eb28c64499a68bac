// What the years do to a finished picture: grey colours, missing tiles, broken boards, and green over everything.
import { hash, hash2 } from '../kit';
import { line, P, R } from '../pixels';
import type { Ctx, PixelData, Surface } from '../surface';
import { columnTops } from './overgrowth';
import { VINE } from './palettes';
import { round } from './walls';

/** Holes and plants keep this far from the sides. */
const INSET = 4;
const int = Math.trunc;

/** What years leave of colours: their share that goes grey, how bright the rest is, and its grain. */
interface Fading {
  share: number;
  bright: number;
  grain: number;
  /** The grain is one of single pixels, not of small patches. */
  fine?: boolean;
  /** What of the grey each of red, green and blue keeps, and what dust adds to it. */
  dust: readonly (readonly [grey: number, more: number])[];
}
/** Old wood is brown; the wilder a place (`k`, up to 1), the greyer and the rougher. */
export const weathered = (k: number): Fading => ({
  share: 0.3 + 0.25 * k,
  bright: 0.82 + 0.13 * (1 - k),
  grain: 18 * (0.35 + 0.65 * k),
  fine: true,
  dust: [
    [0.9, 14],
    [0.88, 6],
    [0.75, 0],
  ],
});

export function fade(
  { data, width, height }: PixelData,
  seed: number,
  { share, bright, grain, fine, dust }: Fading,
): void {
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = 4 * (y * width + x);
      if (!data[i + 3]) continue;
      const grey = 0.3 * data[i] + 0.55 * data[i + 1] + 0.15 * data[i + 2];
      const n = ((fine ? hash2(0.7 * x + seed, 1.3 * y) : hash2((x >> 2) + seed, y >> 1)) - 0.5) * grain;
      for (let c = 0; c < 3; c++) {
        const [kept, more] = dust[c];
        data[i + c] = (data[i + c] * (1 - share) + (kept * grey + more) * share) * bright + n;
      }
    }
  }
}

export type Hole = readonly [x: number, y: number, w: number, h: number];

/** Where tiles are missing. */
export function roofHoles(tops: Int16Array, w: number, seed: number, margin: number): Hole[] {
  const holes: Hole[] = [];
  for (let k = 0; k < 2 + int(3 * hash(seed)); k++) {
    const x = margin + int(hash(seed + 3.7 * k) * Math.max(1, w - 2 * margin - 8));
    const wide = 3 + int(7 * hash(seed + k));
    const top = tops[x + (wide >> 1)] ?? -1;
    if (top >= 0) holes.push([x, top + 1 + int(3 * hash(2 * seed + k)), wide, 2 + int(3 * hash(seed + 9 * k))]);
  }
  return holes;
}

/** Boards have come off the walls, and hang askew. */
export function wallHoles(x: Ctx, w: number, h: number, seed: number, margin: number): void {
  for (let k = 0; k < 3; k++) {
    const X = margin + int(hash(1.9 * seed + k) * Math.max(1, w - 2 * margin - 6));
    const y = h - 4 - int(hash(seed + 5 * k) * Math.max(4, h / 2));
    R(x, X, y, 2 + (k % 3), 2 + ((k + 1) % 2), '#221a18');
    line(x, X - 1, y - 2, X + 4, y + 2, '#5a4a40');
  }
}

const RAFTER = [42, 32, 26, 255];

/** Tiles are gone here and there, and every second column shows a rafter through the gap. */
export function missingTiles({ data, width, height }: PixelData, [left, top, w, h]: Hole, seed: number): void {
  for (let y = top; y < Math.min(height, top + h); y++) {
    for (let x = left; x < Math.min(width, left + w); x++) {
      const i = (y * width + x) * 4;
      if (!data[i + 3] || hash2(x, y + seed) <= 0.25) continue;
      if ((x - left) % 2 === 0) data.set(RAFTER, i);
      else data[i + 3] = 0;
    }
  }
}

/** Moss on this share of the upper edges, and of the pixels below them. */
export function mossyEdges(x: Ctx, tops: Int16Array, seed: number, edge: number, below: number): void {
  tops.forEach((top, X) => {
    if (top < 0) return;
    if (hash2(0.37 * X, seed) > 1 - edge) P(x, X, top, hash(X + seed) > 0.5 ? VINE[2] : VINE[1]);
    if (hash2(0.21 * X, seed + 1) > 1 - below) P(x, X, top + 1, VINE[1]);
  });
}

/** `n` strands hang from the eaves; `lenK` is their length as a share of the longest. */
export function rev21Vines(
  x: Ctx,
  tops: Int16Array,
  w: number,
  h: number,
  seed: number,
  margin: number,
  n: number,
  lenK: number,
): void {
  for (let v = 0; v < n; v++) {
    const x0 = margin + int(hash(3.1 * seed + 1.7 * v) * (w - 2 * margin));
    const top = tops[x0] ?? -1;
    if (top < 0) continue;
    const length = Math.max(2, round((4 + int(hash(seed + 2.3 * v) * Math.min(16, h - top - 2))) * lenK));
    for (let s = 0; s < length; s++) {
      const X = x0 + round(0.8 * Math.sin(0.7 * s + v));
      P(x, X, top + s, s % 3 ? VINE[1] : VINE[0]);
      if (s % 3 === 1) P(x, X + (s % 2 ? 1 : -1), top + s, VINE[2 + (s % 2)]);
    }
  }
}

function climbingIvy(x: Ctx, w: number, h: number, seed: number, margin: number, k: number): void {
  for (let c = 0; c < 2; c++) {
    const x0 = margin + int(hash(5.3 * seed + c) * (w - 2 * margin));
    const height = round((5 + int(hash(seed + 7 * c) * Math.max(3, 0.45 * h))) * k);
    for (let s = 0; s < height; s++) {
      P(x, x0 + round(1.5 * Math.sin(0.5 * s + c)), h - 1 - s, VINE[s % 2]);
      if (s % 2 === 0) continue;
      P(x, x0 + 2, h - 1 - s, VINE[2]);
      P(x, x0 - 1, h - 2 - s, VINE[3]);
    }
  }
}

/** Blades along the bottom edge, on `share` of the columns; `tall` makes a height of a number from 0 to 1. */
export function weeds(x: Ctx, w: number, h: number, seed: number, share: number, tall: (v: number) => number): void {
  for (let X = 0; X < w; X++) {
    if (hash2(X, 0.3 * seed) <= 1 - share) continue;
    const high = tall(hash2(1.3 * X, seed));
    R(x, X, h - high, 1, high, VINE[(X % 3) + 1]);
  }
}

/** Everything green that covers a ruin, less of it the tamer the place is (`k`, from 1 to 0). */
export function overgrow(canvas: Surface, tops: Int16Array, seed: number, margin: number, k: number): void {
  if (!k) return;
  const { width: w, height: h } = canvas;
  const x = canvas.getContext();
  mossyEdges(x, tops, seed, 0.55 * k, 0.3 * k);
  rev21Vines(x, tops, w, h, seed, margin, round(Math.max(3, w / 9) * k), 0.45 + 0.55 * k);
  if (k > 0.5) climbingIvy(x, w, h, seed, margin, k);
  weeds(x, w, h, seed, 0.55 * k, (v) => Math.max(1, round((1 + int(4 * v)) * (0.4 + 0.6 * k))));
}

/** Turns a picture into its own ruin, in place. */
export function ruinify(canvas: Surface, seed: number): void {
  const { width: w, height: h } = canvas;
  const x = canvas.getContext('2d');
  const pixels = x.getImageData(0, 0, w, h);
  const tops = columnTops(canvas);
  fade(pixels, seed, weathered(1));
  for (const hole of roofHoles(tops, w, seed, INSET)) missingTiles(pixels, hole, seed);
  x.putImageData(pixels, 0, 0);
  x.save();
  x.globalCompositeOperation = 'source-atop';
  wallHoles(x, w, h, seed, INSET);
  x.restore();
  overgrow(canvas, tops, seed, INSET, 1);
}
