// Wooded hillsides of small crowns, far ranges with snow caps, and the blossom or maple branch of the season.
import { hash, hash2, mix } from '../../../art/kit';
import { relief } from '../../../art/land/relief';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, type HillShades, hillShades, lighter } from '../../scenery/shades';
import { type LeafCloud, leafClouds, leafTones } from './foliage';

type Ridge = (X: number) => number;

const AIR = '#b2c2d4';
const SHADE = '#10201a';
/** How far a hillside takes to rise where it ends within the picture. */
const EASE = 30;

/** The crown colours of a season; `base` replaces the main green while there is any. */
export function forestPal(season: string, base?: string): string[] {
  if (season === 'winter') return ['#d8e2ec', '#8a96a8', '#eef4fa', '#5a6a6a'];
  if (season === 'autumn') return [base ?? '#2e5a3a', '#c2462e', '#e88a34', '#3e6a44', '#a8302a'];
  if (season === 'spring') return [base ?? '#3e7a44', '#f0b4c8', '#5e8a4e', '#4e8a48'];
  return [base ?? '#2e5a3a', '#3e6a44', '#4e7a4a', '#24482e'];
}

/** The hill's crest, column by column; it eases down to the ground where the hill ends within the picture. */
function crest(ctx: Ctx, X0: number, X1: number, yFn: Ridge, yBot: number): Int32Array {
  const tops = new Int32Array(Math.max(0, X1 - X0));
  const ends = [X0 > 0, X1 < ctx.canvas.width];
  for (let i = 0; i < tops.length; i++) {
    const e = Math.min(ends[0] ? i / EASE : 9, ends[1] ? (tops.length - i) / EASE : 9);
    const y = yFn(X0 + i);
    tops[i] = Math.round(e < 1 ? yBot - (yBot - y) * e * e * (3 - 2 * e) : y);
  }
  return tops;
}

/** Which colour grows at a point: groves of one accent, and few accents between the main green. */
function patch(x: number, y: number, colours: number, seed: number): number {
  if (colours < 2) return 0;
  const grove = hash2(Math.floor((x + 13 * seed) / 17), Math.floor(y / 10));
  if (grove >= 0.66) return 1 + (Math.floor(31 * grove) % (colours - 1));
  const dot = hash2(Math.floor((x + 7 + 5 * seed) / 9), Math.floor((y + 3) / 6));
  return dot < 0.86 ? 0 : 1 + (Math.floor(97 * dot) % (colours - 1));
}

/** A colour paler by distance; asked for once a crown, and there are only few rows and colours. */
function airy(): (colour: string, share: number) => string {
  const known = new Map<string, Map<number, string>>();
  return (colour, share) => {
    let shades = known.get(colour);
    if (!shades) {
      shades = new Map();
      known.set(colour, shades);
    }
    let shade = shades.get(share);
    if (!shade) {
      shade = mix(colour, AIR, share);
      shades.set(share, shade);
    }
    return shade;
  };
}

function body(ctx: Ctx, X0: number, tops: Int32Array, yBot: number, base: string): void {
  const foot = darker(base, 0.14);
  tops.forEach((top, i) => {
    const high = yBot - top;
    if (high <= 0) return;
    R(ctx, X0 + i, top, 1, high, base);
    const low = Math.floor(high / 4);
    if (high > 10) R(ctx, X0 + i, yBot - low, 1, low, foot);
  });
}

/** Two nearer folds across the slope, so that it reads in planes. */
function spurs(ctx: Ctx, X0: number, tops: Int32Array, yBot: number, big: number, rim: string, seed: number): void {
  for (let k = 1; k <= 2; k++) {
    const p = 1.7 * seed + 2.3 * k;
    tops.forEach((top, i) => {
      const X = X0 + i;
      const wave = 7 * Math.sin(0.035 * X + p) + 3 * Math.sin(0.11 * X + 2 * p);
      const y = Math.round(top + big * (k === 1 ? 0.34 : 0.62) + wave);
      if (y >= yBot - 3 || y <= top + 3) return;
      ctx.globalAlpha = 0.45;
      P(ctx, X, y - 1, rim);
      ctx.globalAlpha = 0.2 + 0.05 * k;
      R(ctx, X, y, 1, Math.min(yBot - y, 4 + 2 * k), SHADE);
      ctx.globalAlpha = 0.1;
      R(ctx, X, y, 1, yBot - y, SHADE);
    });
  }
  ctx.globalAlpha = 1;
}

/** Painting that can rest after each yield, so that a street-long hill doesn't hold up a frame. */
export type Slices = Generator<void, void>;

/** Everything painted until `restore` stays within the hill's columns and above its foot. */
function clipTo(ctx: Ctx, X0: number, X1: number, yBot: number): void {
  ctx.save();
  ctx.beginPath();
  ctx.rect(X0, -yBot, X1 - X0, 2 * yBot);
  ctx.clip();
}

interface Hill {
  X0: number;
  X1: number;
  tops: Int32Array;
  yBot: number;
  /** Row of the highest crest, and the height of a hill that is big enough for haze and folds, else 0. */
  highest: number;
  big: number;
  seed: number;
}

/** One row of small crowns, each over its shade. */
function crownRow(ctx: Ctx, hill: Hill, r: number, { m, d, l }: HillShades, paler: ReturnType<typeof airy>): void {
  const { X0, X1, tops, yBot, highest, big, seed } = hill;
  for (let x = X0 - 2 + 2 * (r % 2); x < X1 + 2; x += 4) {
    const cx = x + Math.floor(3 * hash(1.37 * x + 3.1 * r + seed)) - 1;
    const y = highest + 3 * r + Math.floor(2 * hash(2.3 * x + r + seed));
    const top = tops[Math.max(0, Math.min(tops.length - 1, cx - X0))];
    if (y < top + 1 || top >= yBot - 1) continue;
    const depth = (y - top) / Math.max(4, yBot - top);
    const size = hash(4.1 * x + 1.3 * r + seed) < 0.35 ? 3 : 2;
    const i = patch(cx, y, m.length, seed);
    let crown = depth > 0.7 ? d[i] : m[i];
    let under = depth > 0.7 ? darker(d[i], 0.12) : d[i];
    const haze = big && 0.3 * Math.max(0, 1 - (y - highest) / big);
    if (haze > 0.03) {
      crown = paler(crown, haze);
      under = paler(under, 0.8 * haze);
    }
    ell(ctx, cx + 1, y + 1, size, size - 1, under);
    ell(ctx, cx, y, size, size - 1, crown);
    if (depth >= 0.55) continue;
    P(ctx, cx - 1, y - size + 1, l[i]);
    if (size > 2) P(ctx, cx, y - size + 1, l[i]);
  }
}

/** A wooded hillside in the columns X0 … X1 − 1, under the ridge `yFn`, down to row `yBot` − 1; painted in slices. */
export function* hillSlices(
  ctx: Ctx,
  X0: number,
  X1: number,
  yFn: Ridge,
  yBot: number,
  palette: readonly string[],
  seed: number,
): Slices {
  const tops = crest(ctx, X0, X1, yFn, yBot);
  if (!tops.length) return;
  const shades = hillShades(palette);
  body(ctx, X0, tops, yBot, shades.base);
  let highest = tops[0];
  for (let i = 0; i < tops.length; i += 4) highest = Math.min(highest, tops[i]);
  const big = yBot - highest > 48 ? yBot - highest : 0;
  const hill = { X0, X1, tops, yBot, highest, big, seed };
  const paler = airy();
  for (let r = 0; highest + 3 * r < yBot + 2; r++) {
    clipTo(ctx, X0, X1, yBot);
    crownRow(ctx, hill, r, shades, paler);
    ctx.restore();
    yield;
  }
  const { m, l } = shades;
  tops.forEach((top, i) => {
    if (top >= yBot - 1) return;
    P(ctx, X0 + i, top, l[0]);
    if (hash(0.71 * (X0 + i) + seed) < 0.3) P(ctx, X0 + i, top - 1, m[0]);
  });
  if (big) spurs(ctx, X0, tops, yBot, big, l[0], seed);
}

/** The same hillside at once. */
export function hillCols(...hill: Parameters<typeof hillSlices>): void {
  const slices = hillSlices(...hill);
  while (!slices.next().done);
}

/** A far mountain range, lit where its ridge falls to the right. */
export function snowRange(
  ctx: Ctx,
  X0: number,
  X1: number,
  yFn: Ridge,
  yBot: number,
  colour: string,
  capH: number,
  snow: boolean,
): void {
  const litBody = lighter(colour, 0.12);
  const beyond = 60;
  const { lit } = relief(
    Array.from({ length: X1 - X0 + 2 * beyond }, (_, i) => Math.round(yFn(X0 + i - beyond))),
    1,
    1,
    X0,
  );
  for (let X = X0; X < X1; X++) {
    const top = Math.round(yFn(X));
    const cap = capH * (0.8 + 0.25 * Math.sin(0.23 * X) + 0.15 * Math.sin(0.61 * X + 2) + 0.1 * hash(X >> 1));
    const line = snow ? Math.min(yBot, top + Math.round(cap)) : top;
    for (let y = top, end = y; y < yBot; y = end) {
      const sunny = lit(X - X0 + beyond, y);
      const stop = y < line ? line : yBot;
      for (end = y + 1; end < stop && lit(X - X0 + beyond, end) === sunny; ) end++;
      R(ctx, X, y, 1, end - y, y < line ? (sunny ? '#f4f7fa' : '#cdd8ea') : sunny ? litBody : colour);
    }
  }
}

/** A branch of cherry or maple about (cx, cy); bare in winter, with a dab of snow. */
export function sakuraOrMomiji(ctx: Ctx, cx: number, cy: number, r: number, season: string, seed: number): void {
  if (season === 'winter') {
    line(ctx, cx, cy + r, cx - r, cy - 0.4 * r, '#5a3e2e');
    line(ctx, cx, cy + r, cx + r, cy - 0.6 * r, '#5a3e2e');
    R(ctx, cx - r, Math.round(cy - 0.4 * r) - 1, 3, 1, '#ffffff');
    return;
  }
  line(ctx, cx + r, cy - 2, cx - r, cy + 4, '#4a3022');
  line(ctx, cx, cy + 1, cx - 0.5 * r, cy - 0.6 * r, '#4a3022');
  const cloud = (dx: number, dy: number, rx: number, ry: number): LeafCloud => [
    Math.round(dx * r + hash(seed + dx) - 0.5),
    Math.round(dy * r),
    Math.round(rx * r),
    Math.max(1, Math.round(ry * r)),
  ];
  const clouds = [cloud(0.45, 0.05, 0.55, 0.3), cloud(-0.55, 0.2, 0.5, 0.26), cloud(-0.1, -0.35, 0.6, 0.34)];
  leafClouds(ctx, Math.round(cx), Math.round(cy), clouds, leafTones(season));
}
