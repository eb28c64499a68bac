// The land at both ends of the platform: a field path, small rice paddies through the year, a shed or a woodpile, a persimmon, and
// the grass nearest to the viewer.
import { hash, mix } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import { type SeasonPalette, season as seasonPalette } from '../../../art/sky';
import { stoneLantern } from '../../../art/station/pieces';
import type { Ctx } from '../../../art/surface';
import { hillTree16, oval } from '../../scenery';
import { SLAY, type SpecialItem } from '../../shared/station/layout';

const STRAW = ['#e0c068', '#c8a448'];

interface Plot {
  /** Inner left edge, top row, size. */
  px: number;
  py: number;
  w: number;
  h: number;
  /** The plot's number, and the yard end's seed. */
  k: number;
  seed: number;
  /** Height of the whole yard end. */
  room: number;
}

function flooded(x: Ctx, { px, py, w, h }: Plot, season: string): void {
  R(x, px, py, w, h, '#9ab8d0');
  R(x, px, py, w, 1, '#c8dcec');
  const seedling = season === 'spring' ? '#7ab060' : '#5a9a48';
  for (let y = py + 2, row = 0; y < py + h; y += 3, row++) {
    for (let X = px + 1 + 2 * (row % 2); X < px + w; X += 4) {
      P(x, X, y, seedling);
      if (y > py + 1) P(x, X, y - 1, seedling);
    }
  }
  for (let i = 0; i < 4 && 1 + 2 * i < h; i++) {
    R(x, px + Math.trunc((w - 5) * hash(px + 2.3 * i)), py + 1 + 2 * i, 4, 1, '#dcecf8');
  }
}

function growing(x: Ctx, { px, py, w, h }: Plot): void {
  R(x, px, py, w, h, '#4e9636');
  for (let y = py + 1, row = 0; y < py + h; y += 2, row++) {
    for (let X = px + (row % 3); X < px + w; X += 3) {
      P(x, X, y, row % 2 ? '#3a7a2a' : '#6cb048');
      if (hash(1.1 * X + y) > 0.6) P(x, X, y - 1, '#8ac860');
    }
  }
  for (let X = px + 2; X < px + w - 3; X += 7) R(x, X, py + 1 + Math.trunc((h - 2) * hash(1.7 * X)), 3, 1, '#7ac052');
}

/** A strip of rice still standing at one end of the harvested plot. */
function standingRice(x: Ctx, { px, py, w, h, k, seed }: Plot): void {
  const wide = Math.min(18, Math.round(0.22 * w));
  const left = hash(2.1 * k + seed) < 0.5 ? px : px + w - wide;
  for (let X = left; X < left + wide; X++) {
    const tall = 4 + Math.trunc(3 * hash(1.9 * X));
    R(x, X, py + h - tall, 1, tall, X % 2 ? '#c8a440' : '#d8b850');
    P(x, X, py + h - tall, '#f0d070');
  }
}

/** Sheaves drying on poles, in one tier or two. */
function dryingRack(x: Ctx, { px, py, w, h, room }: Plot): void {
  const [hx0, hx1] = [px + 6, px + Math.min(w - 6, 70)];
  const foot = py + Math.min(h - 1, 9);
  const tiers = room > 30 ? 2 : 1;
  const top = foot - 3 - 6 * tiers;
  for (let X = hx0; X <= hx1; X += Math.max(12, Math.trunc((hx1 - hx0) / 3)))
    R(x, X, top, 1, foot - top + 1, '#5a3e24');
  for (let t = 0; t < tiers; t++) {
    const y = top + 1 + 6 * t;
    for (let X = hx0 + 1; X < hx1 - 1; X += 2) R(x, X, y + 1, 2, 4 + ((X >> 1) % 2), STRAW[(X >> 1) % 2]);
    R(x, hx0 - 1, y, hx1 - hx0 + 3, 1, '#6a4a2a');
  }
}

function harvested(x: Ctx, plot: Plot): void {
  const { px, py, w, h, k, seed } = plot;
  for (let y = 0; y < h; y++) R(x, px, py + y, w, 1, (y >> 1) % 2 ? '#c8a858' : '#bc9c4e');
  for (let y = py + 1; y < py + h; y += 2) {
    for (let X = px + 1 + (y % 3); X < px + w; X += 3) {
      if (hash(1.3 * X + 2.7 * y) < 0.15) continue;
      P(x, X, y, '#8a6e30');
      P(x, X, y - 1, '#e0c478');
    }
  }
  for (let i = 0; i < 2; i++) {
    const [X, y] = [
      px + 6 + Math.trunc((w - 12) * hash(3.3 * k + i + seed)),
      py + 3 + Math.trunc((h - 5) * hash(k + 2.9 * i)),
    ];
    oval(x, X, y, 3, 1, '#9a8a6a');
    P(x, X, y, '#b8c8d8');
  }
  if (k > 0) standingRice(x, plot);
  if (k === 0 || hash(k + seed) < 0.5) dryingRack(x, plot);
}

function snowed(x: Ctx, { px, py, w, h }: Plot): void {
  R(x, px, py, w, h, '#f2f6fa');
  for (let y = py + 2, row = 0; y < py + h; y += 3, row++) {
    for (let X = px + 2 + 2 * (row % 2); X < px + w; X += 5) P(x, X, y, '#c8cbd0');
  }
}

const SOIL = ['#7a5a3c', '#694c32'];
/** What grows on a vegetable plot, leaf and fruit. */
const GREENS: Readonly<Record<string, readonly [leaf: string, light: string, fruit: string] | undefined>> = {
  spring: ['#6a9a3a', '#8ab84a', '#f4d23a'],
  summer: ['#3e7a34', '#5a9a44', '#d83a2a'],
  rainy: ['#3e7a34', '#5a9a44', '#6a4a9a'],
  autumn: ['#5a8a3e', '#8ab06a', '#f0f0e4'],
};

function vegetables(x: Ctx, { px, py, w, h }: Plot, season: string): void {
  for (let y = 0; y < h; y++) R(x, px, py + y, w, 1, SOIL[(y >> 1) % 2]);
  const [leaf, light, fruit] = GREENS[season] ?? GREENS.summer!;
  for (let y = py + 3, row = 0; y < py + h; y += 4, row++) {
    for (let X = px + 2 + (row % 2); X < px + w - 3; X += 5) {
      R(x, X, y - 1, 3, 2, leaf);
      P(x, X + 1, y - 2, light);
      if (hash(1.9 * X + y) < 0.5) P(x, X + 1, y - 1, fruit);
    }
  }
}

/** Past the first yard end fields and beds take turns. */
const isBed = ({ k, seed }: Plot) => seed > 2 && (k + seed) % 2 === 0;

function plot(x: Ctx, p: Plot, season: string, { grass, grassD, snow }: SeasonPalette): void {
  R(x, p.px - 1, p.py - 1, p.w + 2, p.h + 2, snow ? '#e8eef4' : mix(grassD, '#6a5a3a', 0.45));
  R(x, p.px - 1, p.py - 1, p.w + 2, 1, snow ? '#ffffff' : grass);
  if (snow) snowed(x, p);
  else if (isBed(p)) vegetables(x, p, season);
  else if (season === 'spring' || season === 'rainy') flooded(x, p, season);
  else if (season === 'summer') growing(x, p);
  else harvested(x, p);
}

/** A tin-roofed shed with a crate. */
function shed(x: Ctx, X: number, Y: number, snow: boolean): void {
  R(x, X, Y - 12, 18, 12, '#6a4a30');
  for (let c = 2; c < 18; c += 3) R(x, X + c, Y - 12, 1, 12, '#553a26');
  R(x, X, Y - 12, 18, 2, '#4a3322');
  R(x, X + 5, Y - 9, 6, 9, '#2e2218');
  R(x, X - 2, Y - 15, 22, 3, snow ? '#f4f8fc' : '#8a8e96');
  if (!snow) for (let c = 0; c < 22; c += 2) P(x, X - 2 + c, Y - 14, '#6e727a');
  R(x, X + 20, Y - 4, 5, 4, '#a87c4c');
  R(x, X + 20, Y - 4, 5, 1, '#c89c66');
}

function woodpile(x: Ctx, X: number, Y: number, snow: boolean): void {
  for (let tier = 0; tier < 3; tier++) {
    for (let i = 0; i < 5 - tier; i++) {
      const lx = X + 2 * tier + 4 * i;
      R(x, lx, Y - 4 * (tier + 1), 4, 4, '#a87a4a');
      R(x, lx + 1, Y - 4 * (tier + 1) + 1, 2, 2, '#d8b080');
      P(x, lx, Y - 4 * tier - 1, '#7a5632');
    }
  }
  R(x, X - 1, Y - 14, 22, 1, snow ? '#ffffff' : '#5a3e28');
  R(x, X, Y - 13, 1, 13, '#5a3e28');
  R(x, X + 19, Y - 13, 1, 13, '#5a3e28');
}

/** Limbs of the persimmon from its trunk outwards, and the twigs' ends on which fruit hangs. */
const LIMBS = [
  [0, 13, -9, 3],
  [1, 10, 10, 1],
  [0, 6, -5, -5],
  [1, 5, 5, -6],
  [-5, 8, -11, 8],
  [6, 5, 12, 6],
  [0, 2, 0, -7],
] as const;

function persimmon(x: Ctx, tx: number, by: number, h: number, season: string): void {
  const top = by - h;
  const winter = season === 'winter';
  R(x, tx, top + 2, 2, h - 2, '#4a3426');
  R(x, tx + 1, top + 6, 1, h - 6, '#3a281e');
  R(x, tx - 1, by - 3, 4, 3, '#4a3426');
  for (const [ax, ay, bx, by2] of LIMBS) {
    if (winter) line(x, tx + ax, top + ay - 1, tx + bx, top + by2 - 1, '#f4f8fc');
    line(x, tx + ax, top + ay, tx + bx, top + by2, '#4a3426');
  }
  if (winter || season === 'autumn') {
    LIMBS.forEach(([, , bx, by2], i) => {
      if (winter ? i % 3 : i === 6) return;
      R(x, tx + bx, top + by2 + 1, 2, 2, '#d4501e');
      P(x, tx + bx, top + by2 + 1, '#f89a4a');
    });
    return;
  }
  const [dark, light] = season === 'spring' ? ['#7aa860', '#9ac870'] : ['#3a7a2e', '#4e9636'];
  const clumps = [
    [-8, 4, 6],
    [9, 3, 6],
    [-4, -3, 6],
    [5, -4, 6],
    [0, 2, 7],
  ];
  for (const [dx, dy, r] of clumps) oval(x, tx + dx + 1, top + dy + 1, r, r - 2, mix(dark, '#1a2418', 0.25));
  for (const [dx, dy, r] of clumps) oval(x, tx + dx, top + dy, r - 1, r - 3, dark);
  for (const [dx, dy, r] of clumps) oval(x, tx + dx - 1, top + dy - 1, r - 3, r - 4, light);
  if (season !== 'spring') return;
  for (let i = 0; i < 9; i++) {
    P(x, tx - 10 + Math.trunc(21 * hash(1.7 * i + tx)), top - 5 + Math.trunc(11 * hash(3.1 * i)), '#f0e8c8');
  }
}

function scarecrow(x: Ctx, X: number, foot: number): void {
  R(x, X, foot - 13, 1, 14, '#6a4a2a');
  R(x, X - 5, foot - 8, 11, 1, '#6a4a2a');
  R(x, X - 3, foot - 8, 7, 2, '#3a5a8a');
  R(x, X - 2, foot - 8, 5, 6, '#3a5a8a');
  R(x, X - 2, foot - 8, 1, 6, '#4e74aa');
  R(x, X - 1, foot - 11, 3, 3, '#f0dcc0');
  R(x, X - 3, foot - 12, 7, 1, '#c8a050');
  R(x, X - 1, foot - 14, 3, 2, '#e0bc6a');
}

function nearGrass(x: Ctx, x0: number, x1: number, y1: number, seed: number, { grassD, snow }: SeasonPalette): void {
  const [most, third] = snow ? ['#c4d0dc', '#dfe7f0'] : [mix(grassD, '#1e2a1e', 0.45), mix(grassD, '#1e2a1e', 0.25)];
  for (let X = x0; X < x1; X++) {
    const wave = (0.5 + 0.5 * Math.sin(0.09 * X + seed) * Math.sin(0.031 * X)) * 6;
    const h = 2 + Math.round(wave + 2 * hash(0.7 * X));
    R(x, X, y1 - h, 1, h, X % 3 ? most : third);
  }
}

function pampas(x: Ctx, x0: number, w: number, y1: number, seed: number): void {
  for (let i = 0; i < w / 14; i++) {
    const bx = x0 + Math.trunc(w * hash(2.9 * i + seed));
    const h = 7 + Math.trunc(6 * hash(4.1 * i));
    line(x, bx, y1 - 1, bx + 2, y1 - h, '#8a7a50');
    P(x, bx + 2, y1 - h - 1, '#efe4c4');
    P(x, bx + 3, y1 - h, '#dccca0');
  }
}

function path(x: Ctx, x0: number, w: number, y0: number, seed: number, snow: boolean): void {
  R(x, x0, y0, w, 2, snow ? '#dfe6ee' : '#b8a47c');
  for (let X = x0; X < x0 + w; X += 3) if (hash(1.3 * X + seed) < 0.4) P(x, X, y0 + 1, snow ? '#ffffff' : '#9a865e');
}

/** Where the fields at the right end begin: past the stream, and past the great buildings that stand there. */
const rightFields = (specials: readonly SpecialItem[]): number =>
  specials.reduce((x, it) => (it.row === 'front' ? Math.max(x, it.x + (it.w >> 1) + 6) : x), SLAY.stream + 24);

/** Columns that one farm takes, and the lane between two of them. */
const FARM = 200;
export const LANE = 14;

export type Yard = readonly [x0: number, x1: number, seed: number];

/** The farms of the right end, side by side: a wide strip has several. */
export function rightYards(specials: readonly SpecialItem[], ww: number): Yard[] {
  const [from, to] = [rightFields(specials), ww - 2];
  const n = Math.max(1, Math.round((to - from) / FARM));
  const each = (to - from - LANE * (n - 1)) / n;
  return Array.from({ length: n }, (_, i): Yard => {
    const x0 = Math.round(from + i * (each + LANE));
    return [x0, Math.round(x0 + each), 2 + i];
  });
}

/** At every other farm wood is piled up where the others have their shed. */
const hasWood = (seed: number) => seed % 2 === 1;

/** Left edge of what stands by the line at a farm. */
export const byTheLine = ([x0, x1, seed]: Yard): number => x0 + Math.round((hasWood(seed) ? 0.42 : 0.12) * (x1 - x0));

/** A lane from the near ground to the line, a tree and a stone lantern beside it. */
export function lane(x: Ctx, X: number, y0: number, y1: number, season: string): void {
  const pal = seasonPalette(season);
  const [earth, edge] = pal.snow ? ['#dfe6ee', '#ffffff'] : ['#b8a47c', '#9a865e'];
  for (let y = y0; y < y1; y++) {
    const half = 2 + Math.round((3 * (y - y0)) / (y1 - y0));
    R(x, X + 7 - half, y, 2 * half, 1, earth);
    if (hash(1.3 * y + X) < 0.5) P(x, X + 7 - half + Math.trunc(2 * half * hash(2.1 * y)), y, edge);
  }
  const foot = Math.min(y1 - 3, y0 + 22);
  hillTree16(x, X - 1, foot, pal, 0.41 * X);
  stoneLantern(x, X + 14, foot + 1, 9);
}

/** A yard end over the columns x0..x1 and the rows y0..y1; the left one has the seed 1, those at the right the following. */
export function wYard(x: Ctx, yard: Yard, y0: number, y1: number, season: string): void {
  const [x0, x1, seed] = yard;
  const [w, h] = [x1 - x0, y1 - y0];
  if (w < 30 || h < 10) return;
  const pal = seasonPalette(season);
  const snow = !!pal.snow;
  const first = hasWood(seed);
  path(x, x0, w, y0, seed, snow);

  const py = y0 + 4;
  const ph = Math.max(5, Math.min(h - 12, 20));
  const n = Math.max(1, Math.min(3, Math.round(w / 110)));
  const wide = Math.floor((w - 6) / n);
  for (let k = 0; k < n && wide - 4 >= 18; k++) {
    plot(x, { px: x0 + 3 + k * wide, py, w: wide - 4, h: ph, k, seed, room: h }, season, pal);
  }
  if (h > 30) {
    const kx = byTheLine(yard);
    // On the near side of the path, clear of the rails.
    R(x, kx - 1, y0 + 3, first ? 23 : 28, 1, snow ? '#b8c4d0' : mix(pal.grassD, '#1a1428', 0.45));
    if (first) woodpile(x, kx, y0 + 3, snow);
    else shed(x, kx, y0 + 3, snow);
  }
  const tb = Math.min(y1 - 2, py + ph + 4);
  persimmon(x, x0 + Math.round(w * (first ? 0.18 : 0.78)), tb, Math.min(40, Math.max(16, tb - y0 + 16)), season);
  const sx = x0 + Math.round(w * (first ? 0.62 : 0.4));
  if ((season === 'summer' || season === 'autumn') && h > 22) scarecrow(x, sx, py + Math.min(ph - 1, 10));
  else stoneLantern(x, sx, py + ph + 2, 10);
  nearGrass(x, x0, x1, y1, seed, pal);
  if (season === 'autumn') pampas(x, x0, w, y1, seed);
}
