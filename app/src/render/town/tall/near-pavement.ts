// The near pavement of the full window's streets, right of the request board: the place's own thing, the season's shrubs that reach in from
// the lower corner, and what the season leaves on the paving. People walk behind it.
import { P, R } from '../../../art/pixels';
import { season as paletteOf, type SeasonId } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import { wrap } from '../../../core/wrap';
import { reportOnce } from '../../paint';
import { oval } from '../../scenery/oval';
import { seasonShrub } from '../../tall/station/shrubs';
import { W21U, W21UP } from '../details/own-place';
import { strSeed } from '../street/rows';
import { type ThingKit, w21H } from '../street/small-things';

const { floor } = Math;

const WIDE = 180;
const HIGH = 46;
/** The row on which all of it stands, and that row in the picture: above the buttons of the smallest window. */
const GROUND = 45;
const STREET_ROW = 294;

function cracks(x: Ctx, seed: number): void {
  x.globalAlpha = 0.13;
  for (let j = 0; j < 3; j++) {
    const start = 10 + floor(160 * w21H(seed, j + 3));
    const length = 5 + floor(7 * w21H(seed, j + 9));
    for (let q = 0; q < length; q++) P(x, start + q, 190 + 3 * j + floor(3 * w21H(seed + q, j)), '#000000');
  }
  x.globalAlpha = 1;
}

const FALLEN: Readonly<Record<string, readonly string[] | undefined>> = {
  autumn: ['#c8502a', '#e8a030', '#a83a20', '#d8b040'],
  spring: ['#f4b8c8', '#f8d0d8', '#ffffff'],
};

/** Leaves and petals, snow, or tufts of grass, by column. */
function onThePaving(x: Ctx, season: string, seed: number): void {
  const fallen = FALLEN[season];
  for (let X = 0; X < WIDE; X++) {
    const h = w21H(seed + 9, X);
    if (fallen) {
      if (h < 0.12) P(x, X, 200 - (floor(997 * h) % 15), fallen[floor(37 * h) % fallen.length]);
      else if (h > 0.975) R(x, X, 199 - (floor(613 * h) % 9), 2, 1, fallen[floor(91 * h) % fallen.length]);
    } else if (season === 'winter') {
      if (X % 2 || h >= 0.3) continue;
      R(x, X, 200 - (floor(997 * h) % 14), 2 + (floor(31 * h) % 3), 1, h < 0.15 ? '#ffffff' : '#e4ecf4');
    } else if (season === 'summer' && h < 0.05) {
      const g = 200 - (floor(997 * h) % 13);
      P(x, X, g, '#5a8a4a');
      P(x, X, g - 1, '#7aa860');
      if (h < 0.02) P(x, X + 1, g, '#4a7a3e');
    }
  }
}

/** The last row of the picture, and the first that the bed along its lower edge may reach. */
const [BOTTOM, BED] = [GROUND + 26, GROUND + 8];
/** Shade, leaves and light of its bushes. */
const BUSHES: Readonly<Record<SeasonId, readonly [string, string, string]>> = {
  spring: ['#3e7a40', '#56964a', '#7ab45e'],
  rainy: ['#2e6640', '#3e7e4a', '#5a9a58'],
  summer: ['#2e6636', '#447e3e', '#629c4e'],
  autumn: ['#8a4a24', '#b86a2c', '#dc9a3c'],
  winter: ['#b4c4d8', '#dce6f0', '#f8fbff'],
};

/** A bed of low bushes between the street and whoever looks at it. */
function bed(x: Ctx, season: SeasonId, seed: number, from = 0, to = WIDE): void {
  const [shade, leaves, light] = BUSHES[season];
  const blooms = FLOWERS[season];
  for (let i = floor(from / 8), X = 8 * i - 3; X < to + 6; X += 8, i++) {
    const [a, b] = [w21H(seed + 31, i), w21H(seed + 57, i)];
    const [y, r] = [BED + 8 + floor(4 * a), 6 + floor(3 * b)];
    oval(x, X, y, r, r, shade);
    R(x, X - r, y, 2 * r + 1, BOTTOM - y, shade);
    oval(x, X - 1, y + 1, r - 1, r - 1, leaves);
    oval(x, X - 2, y - 2, r - 4, 1, light);
    for (let k = 0; k < 4 && blooms.length; k++) {
      P(
        x,
        X - 4 + floor(9 * w21H(seed + k, i)),
        y - 3 + floor(9 * w21H(seed + k + 9, i)),
        blooms[wrap(i + k, blooms.length)],
      );
    }
  }
}

/** Where people seldom walk the snow stays, so many rows above the ground line too. */
const DEEP = 17;

function snow(x: Ctx, seed: number, from = 0, to = WIDE): void {
  for (let X = from; X < to; X++) {
    const top = GROUND - DEEP + Math.round(1.6 * Math.sin(0.11 * X + seed) + 1.2 * Math.sin(0.37 * X));
    R(x, X, top, 1, BOTTOM - top, '#e2eaf4');
    P(x, X, top, '#ffffff');
    if (w21H(seed + 3, X) < 0.2) R(x, X, top + 3 + floor(9 * w21H(seed + 5, X)), 3, 1, '#cdd9e8');
  }
}

/** Somebody has gone from the board to the shrubs. */
function footprints(x: Ctx): void {
  for (let i = 0; i < 9; i++) {
    const [X, y] = [66 + 8 * i, GROUND + 6 - i + (i % 2 ? 3 : 0)];
    R(x, X, y, 3, 2, '#9db0cc');
    R(x, X, y + 2, 3, 1, '#ffffff');
  }
}

function puddles(x: Ctx, seed: number): void {
  for (let j = 0; j < 4; j++) {
    const X = 56 + 30 * j + floor(12 * w21H(seed, j));
    const y = 190 + floor(9 * w21H(seed, j + 5));
    oval(x, X, y, 5, 1, '#7a8a94');
    R(x, X - 2, y, 3, 1, '#b8ccd8');
  }
}

const FLOWERS: Readonly<Record<string, readonly string[]>> = {
  spring: ['#f8a0c0', '#ffffff', '#f0d040'],
  summer: ['#7fa7d9', '#9a7ad8', '#f0d040'],
  rainy: ['#7fa7d9', '#9a7ad8', '#c4a8f0'],
  autumn: ['#e8702a', '#f0d040', '#c8343e'],
  winter: [],
};

/** As much of a street as the painters of small things ask for; what glows or steams there is not shown here. */
function borrowedKit(id: string, season: SeasonId): ThingKit {
  const Sn = { snow: paletteOf(season).snow, fall: [], flower: [] };
  return { id, season, Sn, gem: new Surface(2, 2).getContext(), steam: [], flights: [] };
}

function attempt(x: Ctx, name: string, paint: () => void): void {
  x.save();
  try {
    paint();
  } catch (error) {
    reportOnce(`${name} on the near pavement`, error);
  }
  x.restore();
}

/** Middle column, lowest row and half the width of the shrubs: they look over the menu's edge. Beside the scene the ground goes on: none may be cut. */
const SHRUBS = [
  [65, 47, 6],
  [139, 47, 8],
  [160, 49, 16],
] as const;

/** The middle of the free room between the board and the shrubs: here the town's own thing stands. */
const OWN = 95;

function ownThing(x: Ctx, id: string, season: SeasonId): void {
  const own = W21UP[id]?.[0][0];
  const painter = own && W21U[own];
  if (!painter) return;
  const picture = new Surface(80, HIGH);
  const at = 20;
  attempt(picture.getContext(), own, () => painter(borrowedKit(id, season), picture.getContext(), at, GROUND));
  x.drawImage(picture, OWN - Math.round((picture.fromX + picture.toX) / 2), 0);
}

/** Here the street goes on as a crossing: shrubs stand so much farther up, at its kerb. */
const CROSSING = 'tokyo';
const KERB = 5;

/** The bed alone, or the snow on it, where it goes on beside the scene. */
export function bedBeside(ctx: Ctx, id: string, season: SeasonId, from: number, to: number): void {
  if (id === CROSSING || id === 'harbor') return;
  const seed = strSeed(id) % 97;
  ctx.save();
  ctx.translate(-from, STREET_ROW - GROUND);
  if (season === 'winter') snow(ctx, seed, from, to);
  bed(ctx, season, seed, from, to);
  ctx.restore();
}

function strip(x: Ctx, id: string, season: SeasonId): void {
  const seed = strSeed(id) % 97;
  if (id !== CROSSING) {
    if (season === 'winter') snow(x, seed);
    bed(x, season, seed);
  }
  if (season === 'winter') footprints(x);
  ownThing(x, id, season);
  x.save();
  // The street's row 200 falls on the ground line.
  x.translate(0, GROUND - 200);
  cracks(x, seed);
  if (season === 'rainy') puddles(x, seed);
  else onThePaving(x, season, seed);
  x.restore();
  const up = id === CROSSING ? KERB : 0;
  for (const [cx, by, r] of SHRUBS) seasonShrub(x, cx, by - up, r, season, r);
}

/** Paints it onto the street of a town, or with its ground on another row. */
export function nearPavement(ctx: Ctx, id: string, season: SeasonId, ground = STREET_ROW): void {
  ctx.save();
  ctx.translate(0, ground - GROUND);
  strip(ctx, id, season);
  ctx.restore();
}
