// What the years do to a finished picture: grey colours, missing tiles, broken boards, and green over everything.
import { hash, hash2 } from '../kit';
import { line, R } from '../pixels';
import type { Ctx, PixelData, Surface } from '../surface';
import { columnTops, creeper, grass, moss } from './overgrowth';
import { round } from './walls';

/** Holes and plants keep this far from the sides. */
const INSET = 4;
const int = Math.trunc;

/** What years leave of colours: their share that goes grey, how bright the rest is, and its grain. */
interface Fading {
  share: number;
  bright: number;
  grain: number;
  /** What of the grey each of red, green and blue keeps, and what dust adds to it. */
  dust: readonly (readonly [grey: number, more: number])[];
}
/** Old wood is brown. */
export const BROWNED: Fading['dust'] = [
  [0.9, 14],
  [0.88, 6],
  [0.75, 0],
];

export function fade({ data, width, height }: PixelData, seed: number, { share, bright, grain, dust }: Fading): void {
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = 4 * (y * width + x);
      if (!data[i + 3]) continue;
      const grey = 0.3 * data[i] + 0.55 * data[i + 1] + 0.15 * data[i + 2];
      const n = (hash2((x >> 2) + seed, y >> 1) - 0.5) * grain;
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

/** Rafters over the dark, with a ragged edge; paints only over what is there. */
export function openRoof(x: Ctx, [left, top, w, h]: Hole, seed: number): void {
  for (let c = 0; c < w; c++) {
    const edge = c === 0 || c === w - 1 ? 1 : 0;
    const rows = h + int(2 * hash(1.9 * c + seed)) - 2 * edge;
    if (rows > 0) R(x, left + c, top + edge, 1, rows, c % 4 === 2 ? '#6a5444' : '#2a201a');
  }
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

/** Turns a picture into its own ruin, in place. */
export function ruinify(canvas: Surface, seed: number, season = 'summer'): void {
  const { width: w, height: h } = canvas;
  const x = canvas.getContext('2d');
  const pixels = x.getImageData(0, 0, w, h);
  const tops = columnTops(canvas);
  fade(pixels, seed, { share: 0.55, bright: 0.82, grain: 8, dust: BROWNED });
  x.putImageData(pixels, 0, 0);
  x.save();
  x.globalCompositeOperation = 'source-atop';
  for (const hole of roofHoles(tops, w, seed, INSET)) openRoof(x, hole, seed);
  wallHoles(x, w, h, seed, INSET);
  x.restore();
  moss(x, tops, seed, 0.5);
  const r = Math.max(4, round(w / 6));
  const right = seed % 2 === 1;
  creeper(canvas, tops, right ? w - INSET - r + 2 : INSET + r - 2, r, round(0.6 * h), season, 3);
  grass(canvas, h - 1, seed, 0.55, 5, season, () => true);
}
