// The distant mountains of each region: a long strip whose right edge joins its left. It depends on the far band's height, so only the
// ones in use are kept.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { abs, floor, lt, max, min, mx, round, sin, wrap } from './brush';
import { type Region, region } from './regions';
import { relief } from './relief';

/** Width of the strip, after which the mountains repeat. */
export const FW = 1600;
const TURN = 6.283;
/** Wider than half a mountain. */
const BEYOND = 160;

interface Strip {
  x: Ctx;
  h: number;
  base: number;
  winter: boolean;
  snowK: number;
  back: string;
  mid: string;
  front: string;
}

/**
 * One range: its ridge stands up to `amp` over `lift`, with f1 and f2 humps around the strip. `snow` is how far down its snow reaches,
 * `jag` 2 makes a ragged ridge. Answers how high it is at a column.
 */
function range(
  { x, base }: Strip,
  seed: number,
  amp: number,
  lift: number,
  colour: string,
  f1: number,
  f2: number,
  snow: number,
  jag: number,
): (X: number) => number {
  const hump = (u: number) =>
    0.32 * sin(f1 * u + seed) + 0.18 * sin(f2 * u + 1.7 * seed) + 0.08 * sin(3 * f2 * u + seed);
  const crest = (X: number) => {
    const at = wrap(X, FW);
    return round(base - lift - amp * (0.5 + hump((at / FW) * TURN)) + floor(hash(floor(at / 2) + seed) * jag));
  };
  // Beyond the strip's ends its mountains go on, or their light would break there.
  const tops = Array.from({ length: FW + 2 * BEYOND }, (_, i) => crest(i - BEYOND));
  const { lit } = relief(tops, -1, max(1, amp / 30));
  const [light, edge] = [lt(colour, 0.05), lt(colour, 0.12)];
  for (let X = 0; X < FW; X++) {
    const u = (X / FW) * TURN;
    const top = tops[X + BEYOND];
    // Snow runs down the gullies.
    const gully = max(0, 0.6 * sin(61 * u + 3 * seed) + 0.45 * sin(23 * u + seed)) * (1.5 + 3 * snow);
    const line = snow ? min(base, round(base - lift - amp * (0.75 - 0.35 * snow) + gully)) : 0;
    // Light and shade are lost in the haze of the valley; low ranges lie in it altogether.
    const clear = amp > 0.35 * base || snow ? min(base, top + round(0.5 * amp)) : top;
    R(x, X, top, 1, base - top + 1, colour);
    for (let y = top, end = y; y < clear; y = end) {
      const sunny = lit(X + BEYOND, y);
      const stop = y < line ? min(line, clear) : clear;
      for (end = y + 1; end < stop && lit(X + BEYOND, end) === sunny; ) end++;
      if (y < line) R(x, X, y, 1, end - y, sunny ? '#f4f7fb' : '#d3deea');
      else if (sunny) R(x, X, y, 1, end - y, light);
    }
    if (top >= line) P(x, X, top, edge);
  }
  return (X) => base - crest(X);
}

/** A lone volcano with a white cap. */
function farPeak({ x }: Strip, cx: number, h: number, foot: number, colour: string, cap: (X: number) => number): void {
  for (let X = round(cx - 2 * h); X < cx + 2 * h; X++) {
    const d = abs(X - cx) / (2 * h);
    const top = round(foot - h * (1 - d) ** 1.7);
    R(x, X, top, 1, foot - top, colour);
    if (d < 0.3) R(x, X, top, 1, cap(X), '#f4f8fc');
  }
}

const HAZE = '#c8d4e4';

function cityPlain(strip: Strip): void {
  const { x, h, base, back } = strip;
  range(strip, 2.1, 0.2 * h, 0, back, 4, 11, 0, 0);
  const [fx, fh] = [0.62 * FW, round(0.45 * h)];
  farPeak(strip, fx, fh, base, mx('#8aa0c0', HAZE, 0.35), (X) => 2 + (X % 2));
  const town = mx('#9aaac0', HAZE, 0.3);
  for (let b = 0; b < 40; b++) {
    const bx = floor(hash(3.3 * b) * FW);
    const high = 3 + floor(hash(7.7 * b) * 0.25 * h);
    if (abs(bx - fx) >= 1.5 * fh) R(x, bx, base - high, 3 + floor(6 * hash(5.1 * b)), high, town);
  }
}

/** Islands, or capes, over the open sea. What crosses an end of the strip goes on at the other. */
function islands({ x, h, base, back, mid }: Strip, n: number, half: number, tall: number): void {
  const colours = [back, mx(back, mid, 0.4), mid];
  for (let i = 0; i < n; i++) {
    const ix = hash(4.7 * i + 1) * FW;
    const iw = half + 80 * hash(2.9 * i);
    const ih = 4 + hash(6.1 * i) * h * tall;
    for (let X = round(ix - iw); X < ix + iw; X++) {
      const dome = max(0, 1 - ((X - ix) / iw) ** 2);
      const top = round(base - ih * dome * (0.82 + 0.12 * sin(0.06 * X + i) + 0.06 * sin(0.17 * X + 2 * i)));
      R(x, wrap(X, FW), top, 1, base - top, colours[i % 3]);
    }
  }
}

/** It stands on the nearer range, `crest` rows high there. */
function farPagoda({ x, base, front }: Strip, crest: number): void {
  const px = round(0.55 * FW);
  const foot = base - crest + 2;
  for (let t = 0; t < 5; t++) {
    R(x, px - 4 + t, foot - 3 * t - 1, 9 - 2 * t, 1, front);
    R(x, px - 2 + (t >> 1), foot - 3 * t, 5 - t, 2, front);
  }
  R(x, px, foot - 19, 1, 5, front);
}

/** What each region's distance is made of, from the back to the front. */
const STYLES: Readonly<Record<Region['far'], (strip: Strip) => void>> = {
  alps(s) {
    range(s, 1.3, 0.78 * s.h, 4, s.back, 5, 13, 0.9, 1);
    range(s, 4.1, 0.5 * s.h, 2, s.mid, 7, 17, s.winter ? 0.6 : 0.35, 2);
    range(s, 2.2, 0.28 * s.h, 0, s.front, 9, 21, s.winter ? 0.5 : 0, 1);
  },
  fuji(s) {
    range(s, 3.1, 0.25 * s.h, 0, s.back, 6, 14, s.winter ? 0.4 : 0, 1);
    range(s, 5.7, 0.22 * s.h, 0, s.front, 8, 19, s.winter ? 0.3 : 0, 1);
  },
  plain: cityPlain,
  sea(s) {
    islands(s, 4, 50, 0.3);
    farPeak(s, 0.8 * FW, round(0.55 * s.h), s.base - 6, mx('#9ab0cc', '#d8e2ee', 0.3), () => 3);
  },
  islands: (s) => islands(s, 9, 30, 0.4),
  soft(s) {
    range(s, 1.1, 0.42 * s.h, 2, s.back, 4, 9, s.winter ? 0.3 : 0, 0);
    const height = range(s, 3.3, 0.3 * s.h, 0, s.mid, 6, 13, 0, 0);
    farPagoda(s, height(round(0.55 * FW)));
  },
  green(s) {
    range(s, 2.7, 0.6 * s.h, 3, s.back, 5, 12, s.snowK > 0.5 ? 0.5 * s.snowK : 0, 1);
    range(s, 0.9, 0.42 * s.h, 1, s.mid, 7, 15, s.winter ? 0.4 : 0, 1);
    range(s, 4.4, 0.25 * s.h, 0, s.front, 9, 19, 0, 0);
  },
};

const SNOW: Readonly<Record<string, number | undefined>> = { winter: 1, spring: 0.6, autumn: 0.35 };

function paint(id: string, season: string, h: number): Surface {
  const picture = mk(FW, h);
  const autumn = season === 'autumn';
  STYLES[region(id).far]({
    x: picture.getContext(),
    h,
    base: h - 1,
    winter: season === 'winter',
    snowK: SNOW[season] ?? 0.15,
    back: season === 'spring' ? '#9ab0cc' : season === 'summer' ? '#6aa2c4' : mx('#8aa0c0', HAZE, 0.2),
    mid: autumn ? '#7a7c94' : season === 'summer' ? '#4c8ca8' : '#6a84a4',
    front: autumn ? '#6a6a84' : season === 'summer' ? '#3c7c8c' : '#56708e',
  });
  return picture;
}

const strips = recent<Surface>(4);

/** The region's distant mountains in a band `h` rows high, FW wide. */
export const far = (id: string, season: string, h: number): Surface =>
  strips.get(`${id}|${season}|${h}`, () => paint(id, season, h));
