// Station stamps: one worn ink on paper, large with the place's landmark and name, small with a glyph of its own.
import { jpDraw, jpName, jpW } from '../../../art/japanese';
import { hash, hash2, mk } from '../../../art/kit';
import { map, P, R } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { piecesOf, type StampPlace, stId } from '../ids';
import { type KeepsakePainter, type KeepsakeTarget, kept, souvBlit } from '../picture';
import { STAMP_G } from './glyphs';
import { stampMotif } from './motifs';
import { MOTIF_H, MOTIF_W } from './shapes';
import { SEASON_INK, SEASON_MINI, STAMP_INK, STAMP_SQ, type StampSeason } from './tables';

const { floor, round, cos, sin, PI } = Math;
const SIZE = 48;
const SMALL = 18;
const WHITE = '#ffffff';

interface Print {
  place: StampPlace;
  season: StampSeason | null;
  ink: string;
  square: boolean;
}

/** What a stamp's key asks for: a place, and perhaps a season after ":". */
function printOf(key: string): Print {
  const [first, second] = piecesOf(key);
  const place = stId(first);
  const named = second === 'rainy' ? 'summer' : second;
  const season = named && Object.hasOwn(SEASON_INK, named) ? (named as StampSeason) : null;
  return {
    place,
    season,
    ink: season ? SEASON_INK[season] : STAMP_INK[place],
    square: !season && STAMP_SQ.has(place),
  };
}

/** The landmark in ink: what is dark and solid stays, the rest is bare paper. */
function inkMotif(ctx: Ctx, place: StampPlace, ink: string): void {
  const motif = mk(MOTIF_W, MOTIF_H).getContext();
  stampMotif(motif, place);
  const { data } = motif.getImageData(0, 0, MOTIF_W, MOTIF_H);
  for (let y = 0, i = 0; y < MOTIF_H; y++) {
    for (let x = 0; x < MOTIF_W; x++, i += 4) {
      const luminance = 0.3 * data[i] + 0.59 * data[i + 1] + 0.11 * data[i + 2];
      if (data[i + 3] >= 128 && luminance < 150) P(ctx, 7 + x, 9 + y, ink);
    }
  }
}

function ring(ctx: Ctx, ink: string): void {
  for (const r of [22.5, 22, 19]) {
    for (let a = 0; a <= 6.283; a += 0.02) P(ctx, round(24 + r * cos(a)), round(24 + r * sin(a)), ink);
  }
}

/** A square outline from `from` to `to` both ways, its corners cut. */
function roundedSquare(ctx: Ctx, from: number, to: number, ink: string): void {
  const side = to - from - 3;
  for (const edge of [from, to]) {
    R(ctx, from + 2, edge, side, 1, ink);
    R(ctx, edge, from + 2, 1, side, ink);
  }
  for (const x of [from + 1, to - 1]) for (const y of [from + 1, to - 1]) P(ctx, x, y, ink);
}

function nameBand(ctx: Ctx, place: StampPlace, ink: string): void {
  const name = jpName(place) || '山里';
  R(ctx, 11, 37, 26, 9, ink);
  jpDraw(ctx, name, 24 - floor(jpW(name, 7) / 2), 38, WHITE, 7);
}

function plus(ctx: Ctx, x: number, y: number, ink: string): void {
  R(ctx, x, y + 1, 3, 1, ink);
  R(ctx, x + 1, y, 1, 3, ink);
}

const MAPLE = ['..X..', 'X.X.X', 'XXXXX', '.XXX.', '..X..'];

/** The season's sign sits on the ring, which breaks off for it. */
function onRing(ctx: Ctx, season: StampSeason, cx: number, cy: number, ink: string): void {
  for (let y = -5; y <= 5; y++) {
    const half = Math.abs(y) > 3 ? 3 : 5;
    ctx.clearRect(cx - half, cy + y, 2 * half + 1, 1);
  }
  seasonMark(ctx, season, cx, cy, ink);
}

/** A season's sign about (cx, cy): a blossom, a firework, a maple leaf or a snowflake. */
function seasonMark(ctx: Ctx, season: string, cx: number, cy: number, ink: string): void {
  const around = (angle: number, far: number) => [cx + round(far * cos(angle)), cy + round(far * sin(angle))] as const;
  if (season === 'spring') {
    for (let i = 0; i < 5; i++) oval(ctx, ...around(-PI / 2 + (2 * PI * i) / 5, 2), 1, 1, ink);
    P(ctx, cx, cy, WHITE);
  } else if (season === 'summer') {
    for (let k = 0; k < 8; k++) for (const far of [2, 3]) P(ctx, ...around((PI * k) / 4, far), ink);
    P(ctx, cx, cy, ink);
  } else if (season === 'autumn') {
    map(ctx, MAPLE, { X: ink }, cx - 2, cy - 2);
  } else {
    R(ctx, cx - 3, cy, 7, 1, ink);
    R(ctx, cx, cy - 3, 1, 7, ink);
    for (const x of [-2, 2]) for (const y of [-2, 2]) P(ctx, cx + x, cy + y, ink);
  }
}

/** Every print is worn in its own way, and more towards the lower right, where the hand pressed less. */
function wear(ctx: Ctx, key: string): void {
  let seed = 0;
  for (const char of key) seed = (31 * seed + char.charCodeAt(0)) % 997;
  const print = ctx.getImageData(0, 0, SIZE, SIZE);
  const { data } = print;
  for (let y = 0, i = 3; y < SIZE; y++) {
    for (let x = 0; x < SIZE; x++, i += 4) {
      if (!data[i]) continue;
      const n = 0.6 * hash2(0.31 * x + seed, 0.29 * y) + 0.4 * hash2(1.7 * x + seed, 1.9 * y);
      data[i] = n < 0.11 + (0.15 * (x + y)) / 96 ? 0 : round(255 * (0.72 + 0.28 * n));
    }
  }
  ctx.putImageData(print, 0, 0);
}

export const stampArt = (key: string): Surface =>
  kept(`st|${key}`, SIZE, SIZE, (ctx) => {
    const { place, season, ink, square } = printOf(key);
    inkMotif(ctx, place, ink);
    if (square) {
      roundedSquare(ctx, 2, 45, ink);
      roundedSquare(ctx, 5, 42, ink);
      R(ctx, 5, 6, 38, 1, ink);
    } else ring(ctx, ink);
    nameBand(ctx, place, ink);
    if (season) for (const x of [9, 39]) onRing(ctx, season, x, 9, ink);
    else for (const x of square ? [7, 38] : [9, 36]) plus(ctx, x, square ? 9 : 13, ink);
    wear(ctx, key);
  });

/** Rows 0 to 6 of the small ring's left half, as column and length; the rest mirrors them. */
const SMALL_RING = [
  [6, 3],
  [4, 2],
  [3, 1],
  [2, 1],
  [1, 1],
  [1, 1],
  [0, 1],
  [0, 1],
  [0, 1],
] as const;

function smallRing(ctx: Ctx, ink: string): void {
  SMALL_RING.forEach(([x, w], y) => {
    for (const row of [y, SMALL - 1 - y]) for (const left of [x, SMALL - x - w]) R(ctx, left, row, w, 1, ink);
  });
}

export const stampSmall = (key: string): Surface =>
  kept(`st18|${key}`, SMALL, SMALL, (ctx) => {
    const { place, season, ink, square } = printOf(key);
    if (square) roundedSquare(ctx, 0, SMALL - 1, ink);
    else smallRing(ctx, ink);
    map(ctx, STAMP_G[place], { X: ink }, 4, 3);
    R(ctx, 5, 13, 8, 2, ink);
    ctx.clearRect(7, 13, 1, 1);
    ctx.clearRect(10, 14, 1, 1);
    if (season) for (const x of [0, 15]) map(ctx, SEASON_MINI[season], { X: ink }, x, 0);
    for (let i = 0; i < 5; i++) {
      const y = floor(hash(5.3 * i + 1.3 * key.length) * SMALL);
      // The glyph's strokes are too thin to lose a pixel.
      if (y < 3 || y > 12) ctx.clearRect(floor(hash(3.7 * i + key.length) * SMALL), y, 1, 1);
    }
  });

const isTiny = (canvas?: KeepsakeTarget | null) => !!canvas && canvas.width <= 24 && canvas.height <= 24;

export const stamp = ((id?: string | null, canvas?: KeepsakeTarget | null) => {
  const [place, season] = piecesOf(String(id || 'station').replace(/^stamp[:|]/, ''));
  const key = stId(place) + (season ? `:${season}` : '');
  return souvBlit(isTiny(canvas) ? stampSmall(key) : stampArt(key), canvas);
}) as KeepsakePainter;
