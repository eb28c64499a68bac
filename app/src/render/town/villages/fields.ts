// Rice through the year: flooded paddies in spring, green ones in the rains and summer, gold with drying racks in autumn, snow in winter.
import { hash, mix } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { StreetKit } from '../street/types';

const { floor, max, min, round } = Math;

/** A rack of sheaves that stands on row `by`. */
export function hasaRack(ctx: Ctx, X: number, by: number, w: number): void {
  for (const pole of [X, X + w]) R(ctx, pole, by - 9, 1, 9, '#6a5040');
  line(ctx, X - 2, by, X, by - 9, '#5a4030');
  line(ctx, X + w + 2, by, X + w, by - 9, '#5a4030');
  R(ctx, X - 1, by - 9, w + 3, 1, '#7a5a40');
  for (let k = X + 1; k < X + w; k += 2) {
    R(ctx, k, by - 8, 2, 5, k % 4 ? '#d8b048' : '#c09a38');
    P(ctx, k, by - 3, '#a88a30');
  }
}

/** One terrace: its rows from `ya` to the bank on row `yb`. */
interface Terrace {
  ya: number;
  yb: number;
  hh: number;
  r: number;
}

interface Crop {
  head: readonly [light: string, plain: string];
  stalk: string;
  foot: string;
  ripe: boolean;
}
const GREEN: Crop = { head: ['#8ad064', '#6ab84e'], stalk: '#4e9a3a', foot: '#3a7a2c', ripe: false };
const GOLD: Crop = { head: ['#f8dc78', '#ecc858'], stalk: '#c89a38', foot: '#9a7428', ripe: true };

function seedlings(ctx: Ctx, X: number, { ya, yb, hh, r }: Terrace, h0: number): void {
  if ((X + 3 * r) % 4 === 0) for (let y = ya + 1; y < yb; y += 2) P(ctx, X, y, '#6aa84a');
  if (h0 < 0.05) R(ctx, X, ya + 1 + (floor(40 * h0) % max(1, hh - 1)), 3, 1, '#e8f4fc');
}

/** Rows of cut rice that look out of the snow, and the blue hollows between them. */
function stubble(ctx: Ctx, X: number, { ya, yb, hh, r }: Terrace, h0: number): void {
  if ((X + 2 * r) % 4 === 0 && h0 > 0.15)
    R(ctx, X, yb - max(1, hh - 4), 1, hh > 4 ? 2 : 1, h0 > 0.6 ? '#9a8a64' : '#b8ac8c');
  if (h0 < 0.2) R(ctx, X, ya + 1 + (floor(31 * h0) % max(1, hh - 1)), 4, 1, '#cad8e8');
}

function clump(ctx: Ctx, X: number, { yb, hh, r }: Terrace, h0: number, { head, stalk, foot, ripe }: Crop): void {
  if ((X + r) % 2) return;
  const ch = max(1, hh - 1 - floor(3 * h0));
  const colour = head[h0 < 0.3 ? 0 : 1];
  P(ctx, X, yb - ch, colour);
  if (ripe && h0 > 0.6) P(ctx, X + 1, yb - ch + 1, colour);
  if (ch > 2) R(ctx, X, yb - ch + 1, 1, ch - 2, stalk);
  P(ctx, X, yb - 1, foot);
  if (ch > 3 && h0 < 0.5) P(ctx, X + 1, yb - 2, foot);
}

/** Grass on the bank, and in autumn now and then a red spider lily. */
function bank(ctx: Ctx, X: number, { yb, r }: Terrace, seed: number, gold: boolean): void {
  const hb = hash(0.91 * X + 3.3 * r + seed);
  if (hb < 0.4) P(ctx, X, hb < 0.2 ? yb - 2 : yb - 1, gold ? '#9a9a4a' : '#7aa84a');
  if (gold && hb > 0.97) {
    P(ctx, X, yb - 1, '#d8302a');
    P(ctx, X + 1, yb - 2, '#e84a3a');
  }
}

/** Columns over which the slope falls away at each end: it would end upright before the sky. */
export const SLOPES = 30;
const RACK = 18;

function racks(ctx: Ctx, X0: number, X1: number, by: (X: number) => number, seed: number): void {
  for (let X = X0 + 24 + floor(20 * hash(seed)); X < X1 - SLOPES - RACK; X += 46 + floor(20 * hash(X)))
    hasaRack(ctx, X, by(X + RACK / 2), RACK);
}

/** Terraces in the columns X0 … X1 − 1, from row `y1` back to row `y0`. */
export function paddies(
  { season, Sn }: Pick<StreetKit, 'season' | 'Sn'>,
  ctx: Ctx,
  X0: number,
  X1: number,
  y0: number,
  y1: number,
  seed: number,
): void {
  const rows = max(2, round((y1 - y0) / 7));
  const gold = season === 'autumn';
  const base = (r: number) => {
    if (Sn.snow) return r % 2 ? '#e8eff7' : '#dfe8f3';
    if (season === 'spring') return mix('#9ac4dc', '#c8e0ec', r / rows);
    return gold ? '#d8b048' : season === 'rainy' ? '#5aa84a' : '#4e9a3a';
  };
  // The terraces follow the slope; the last one lies level before the road.
  const edge = (X: number, r: number) => {
    const swell = 2.6 * Math.sin(0.031 * X + seed) + 1.2 * Math.sin(0.083 * X + 2 * r);
    const risen = 1 - max(0, 1 - min(X - X0, X1 - 1 - X) / SLOPES) ** 2;
    return round(y1 - (y1 - y0 - swell * (r ? 1 : 0.6)) * (1 - r / rows) * risen);
  };
  for (let r = 0; r < rows; r++) {
    const colour = base(r);
    for (let X = X0; X < X1; X++) {
      const [ya, yb] = [edge(X, r), edge(X, r + 1) - 1];
      const terrace = { ya, yb, hh: yb - ya, r };
      if (terrace.hh < 1) continue;
      R(ctx, X, ya, 1, yb - ya, colour);
      const h0 = hash(0.37 * X + 7.1 * r + seed);
      if (Sn.snow) stubble(ctx, X, terrace, h0);
      else if (season === 'spring') seedlings(ctx, X, terrace, h0);
      else clump(ctx, X, terrace, h0, gold ? GOLD : GREEN);
    }
    for (let X = X0; X < X1; X++) {
      const [ya, yb] = [edge(X, r), edge(X, r + 1) - 1];
      if (yb < ya) continue;
      P(ctx, X, yb, Sn.snow ? '#a8a08c' : '#8a7a52');
      P(ctx, X, ya, Sn.snow ? '#b4c6da' : '#6a5e3e');
      if (!Sn.snow && X % 3 === 0) bank(ctx, X, { ya, yb, hh: yb - ya, r }, seed, gold);
    }
    if (gold && r === rows - 2) racks(ctx, X0, X1, (X) => edge(X, r + 1) - 1, seed);
  }
}
