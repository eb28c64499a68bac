// What the years do to a finished picture: grey colours, missing tiles, broken boards, and green over everything.
import { hash, hash2 } from '../kit';
import { line, P, R } from '../pixels';
import type { Ctx, PixelData, Surface } from '../surface';
import { VINE } from './palettes';
import { round } from './walls';

/** Holes and plants keep this far from the sides. */
const INSET = 4;
const int = Math.trunc;
const RAFTER = [42, 32, 26, 255];

/** The first painted row of every column, −1 for an empty one. */
function columnTops({ data, width, height }: PixelData): Int16Array {
  const tops = new Int16Array(width).fill(-1);
  for (let x = 0; x < width; x++) {
    for (let y = 0; y < height && tops[x] < 0; y++) if (data[(y * width + x) * 4 + 3]) tops[x] = y;
  }
  return tops;
}

function greyed({ data, width, height }: PixelData, seed: number): void {
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const i = (y * width + x) * 4;
      if (!data[i + 3]) continue;
      const r = data[i];
      const g = data[i + 1];
      const b = data[i + 2];
      const grey = 0.3 * r + 0.55 * g + 0.15 * b;
      const n = hash2(0.7 * x + seed, 1.3 * y) * 18 - 9;
      data[i] = (0.45 * r + 0.55 * (0.9 * grey + 14)) * 0.82 + n;
      data[i + 1] = (0.45 * g + 0.55 * (0.88 * grey + 6)) * 0.82 + n;
      data[i + 2] = (0.45 * b + 0.55 * 0.75 * grey) * 0.82 + n;
    }
  }
}

function missingTiles({ data, width, height }: PixelData, tops: Int16Array, seed: number): void {
  const holes = 2 + int(hash(seed) * 3);
  for (let k = 0; k < holes; k++) {
    const left = INSET + int(hash(seed + 3.7 * k) * (width - 2 * INSET - 8));
    const wide = 3 + int(hash(seed + k) * 7);
    const roofTop = tops[left + (wide >> 1)] ?? -1;
    if (roofTop < 0) continue;
    const top = roofTop + 1 + int(hash(2 * seed + k) * 3);
    const bottom = Math.min(height, top + 2 + int(hash(seed + 9 * k) * 3));
    for (let y = top; y < bottom; y++) {
      for (let x = left; x < Math.min(width, left + wide); x++) {
        const i = (y * width + x) * 4;
        if (!data[i + 3] || hash2(x, y + seed) <= 0.25) continue;
        // Every second column shows a rafter through the hole.
        if ((x - left) % 2 === 0) data.set(RAFTER, i);
        else data[i + 3] = 0;
      }
    }
  }
}

function brokenBoards(ctx: Ctx, w: number, h: number, seed: number): void {
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  for (let b = 0; b < 3; b++) {
    const x = INSET + int(hash(1.9 * seed + b) * (w - 2 * INSET - 6));
    const y = h - 4 - int(hash(seed + 5 * b) * Math.max(4, h / 2));
    R(ctx, x, y, 2 + (b % 3), 2 + ((b + 1) % 2), '#221a18');
    line(ctx, x - 1, y - 2, x + 4, y + 2, '#5a4a40');
  }
  ctx.restore();
}

function moss(ctx: Ctx, tops: Int16Array, seed: number): void {
  tops.forEach((top, x) => {
    if (top < 0) return;
    if (hash2(0.37 * x, seed) > 0.45) P(ctx, x, top, hash(x + seed) > 0.5 ? VINE[2] : VINE[1]);
    if (hash2(0.21 * x, seed + 1) > 0.7) P(ctx, x, top + 1, VINE[1]);
  });
}

function hangingVines(ctx: Ctx, tops: Int16Array, w: number, h: number, seed: number): void {
  const vines = Math.max(3, round(w / 9));
  for (let v = 0; v < vines; v++) {
    const x0 = INSET + int(hash(3.1 * seed + 1.7 * v) * (w - 2 * INSET));
    const top = tops[x0] ?? -1;
    if (top < 0) continue;
    const length = 4 + int(hash(seed + 2.3 * v) * Math.min(16, h - top - 2));
    for (let s = 0; s < length; s++) {
      const x = x0 + round(0.8 * Math.sin(0.7 * s + v));
      P(ctx, x, top + s, s % 3 ? VINE[1] : VINE[0]);
      if (s % 3 === 1) P(ctx, x + (s % 2 ? 1 : -1), top + s, VINE[2 + (s % 2)]);
    }
  }
}

function climbingIvy(ctx: Ctx, w: number, h: number, seed: number): void {
  for (let c = 0; c < 2; c++) {
    const x0 = INSET + int(hash(5.3 * seed + c) * (w - 2 * INSET));
    const height = 5 + int(hash(seed + 7 * c) * Math.max(3, 0.45 * h));
    for (let s = 0; s < height; s++) {
      P(ctx, x0 + round(1.5 * Math.sin(0.5 * s + c)), h - 1 - s, VINE[s % 2]);
      if (s % 2 === 0) continue;
      P(ctx, x0 + 2, h - 1 - s, VINE[2]);
      P(ctx, x0 - 1, h - 2 - s, VINE[3]);
    }
  }
}

function weeds(ctx: Ctx, w: number, h: number, seed: number): void {
  for (let x = 0; x < w; x++) {
    if (hash2(x, 0.3 * seed) <= 0.45) continue;
    const tall = 1 + int(hash2(1.3 * x, seed) * 4);
    R(ctx, x, h - tall, 1, tall, VINE[(x % 3) + 1]);
  }
}

/** Turns a picture into its own ruin, in place. */
export function ruinify(canvas: Surface, seed: number): void {
  const { width: w, height: h } = canvas;
  const ctx = canvas.getContext('2d');
  const pixels = ctx.getImageData(0, 0, w, h);
  const tops = columnTops(pixels);
  greyed(pixels, seed);
  missingTiles(pixels, tops, seed);
  ctx.putImageData(pixels, 0, 0);
  brokenBoards(ctx, w, h, seed);
  moss(ctx, tops, seed);
  hangingVines(ctx, tops, w, h, seed);
  climbingIvy(ctx, w, h, seed);
  weeds(ctx, w, h, seed);
}
