// The foot of a coastal tunnel: a ledge of the sea cliff below the line, open water before it, and rocks in the surf. Everything keeps its
// place on the cliff; only the water moves.
import { clamp, hash, hash2, round, shelves, smooth } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { type Ctx, Surface } from '../../../art/surface';
import { env } from '../../light/env';
import { H, W } from '../../surface';
import type { Span } from '../structures';

const { floor, max } = Math;

type Sea = readonly [water: string, light: string];

function seaOf(season: string): Sea {
  if (env.dark > 0.5) return ['#1a2a44', '#2a3e5e'];
  return season === 'winter' ? ['#4a6a88', '#6a8aa8'] : ['#2e6a8e', '#4a8aae'];
}

const kept = recent<Surface>(4);

/** The cliff, with holes where the sea is; toward its ends it fills the whole foreground. */
const cliffSpr = (w: number, h: number): Surface =>
  kept.get(`cliff|${w}|${h}`, () => {
    const picture = new Surface(w, h);
    const x = picture.getContext();
    for (let X = 0; X < w; X++) {
      const inland = Math.min(X, w - 1 - X);
      const ramp = smooth((inland + floor(10 * hash(0.37 * X)) - 5) / 40);
      const ledge = 3 + floor(3 * hash(0.41 * X));
      const deep = Math.min(h, round(ledge + (1 - ramp) * h));
      R(x, X, 0, 1, deep, hash2(floor(X / 2), 3) < 0.4 ? '#6e665c' : '#5e564c');
      for (let Y = 4 + (floor(X / 4) % 2); Y < deep; Y += 5) P(x, X, Y, '#4a443c');
      if (deep > ledge && deep < h) P(x, X, deep, '#e8eef4');
      // It breaks off in blocks where the land goes on.
      for (let Y = 0; inland < 6 && Y < h; Y += 4)
        if (6 * hash(0.7 * Y + (X < 6 ? 0 : 5)) > inland) x.clearRect(X, Y, 1, 4);
    }
    return picture;
  });

const SWELL = 23;
/** Columns of cliff at each end of the span before any water. */
const SHORE = 6;

/** Water as deep as the foreground, with a swell that repeats every few columns. */
const seaSpr = (w: number, h: number, [water, light]: Sea): Surface =>
  kept.get(`sea|${w}|${h}|${water}`, () => {
    const picture = new Surface(w + SWELL, h);
    const x = picture.getContext();
    R(x, 0, 0, w + SWELL, h, water);
    for (let row = 0; 4 * row + 7 < h; row++) {
      for (let X = -((3 * row) % SWELL); X < w + SWELL; X += SWELL) R(x, X, 4 * row + 7, 6, 1, light);
    }
    return picture;
  });

const rocks = shelves<Surface>();

function rock(r: number): Surface {
  const shelf = rocks('surf');
  const half = max(2, round(r / 2));
  shelf[r] ??= ((picture) => {
    const x = picture.getContext();
    ell(x, r, half, r, half, '#4e4842');
    R(x, r - floor(r / 2), 0, 2 * floor(r / 2) + 1, 1, '#7a7268');
    return picture;
  })(new Surface(2 * r + 1, 2 * half + 1));
  return shelf[r];
}

/** Columns from the span's ends to the first rock that surely stands in water. */
const SURF = 50;

function surf(ctx: Ctx, [x0, x1]: Span, y0: number, hh: number, t: number, place: number): void {
  for (let k = 0; k < 9; k++) {
    const x = x0 + SURF + round(hash(3.1 * k + 0.01 * place) * (x1 - x0 - 2 * SURF));
    const y = y0 + 6 + round(hash(1.3 * k) * max(2, hh - 10));
    const r = 3 + floor(5 * hash(7.7 * k));
    if (x < -10 || x > W + 10 || y > H - 2) continue;
    const stone = rock(r);
    ctx.drawImage(stone, x - r, y - (stone.height >> 1));
    const out = round(3 * Math.sin(Math.PI * ((0.6 * t + 0.37 * k) % 1)));
    ctx.globalAlpha = 0.85;
    R(ctx, x - r - 1 - out, y + 1, 2 * r + 2 + 2 * out, 1, '#f4f8fc');
    ctx.globalAlpha = 1;
    if (out <= 1) continue;
    P(ctx, x - r - 1, y - 1, '#ffffff');
    P(ctx, x + r + 1, y - 1, '#ffffff');
  }
}

/** `place` is where the tunnel begins on the line. */
export function coastFront(ctx: Ctx, span: Span, rail: number, t: number, season: string, place: number): void {
  const hh = H - rail - 3;
  if (hh < 6) return;
  const [x0, x1] = span;
  const [w, y0] = [x1 - x0, rail + 3];
  const cliff = cliffSpr(w, hh);
  const sea = seaSpr(w, hh, seaOf(season));
  const drift = floor(14 * t) % SWELL;
  const [from, end] = [clamp(x0 + SHORE, -2, W + 2), clamp(x1 - SHORE, -2, W + 2)];
  if (end > from) ctx.drawImage(sea, from - x0 + drift, 0, end - from, hh, from, y0, end - from, hh);
  ctx.drawImage(cliff, x0, y0);
  surf(ctx, span, y0, hh, t, place);
}
