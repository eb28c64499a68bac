// What stands on the near pavement of the full window's streets, right of the request board: the place's poster and a timetable, its own thing,
// four everyday things, and the season on the paving. People walk behind it.
import { jpDraw } from '../../../art/japanese';
import { P, R } from '../../../art/pixels';
import { season as paletteOf, type SeasonId } from '../../../art/sky';
import { type Ctx, Surface } from '../../../art/surface';
import { reportOnce } from '../../paint';
import { oval } from '../../scenery/oval';
import { w21Motif } from '../details/motifs';
import { W21U, W21UP } from '../details/own-place';
import { W21K, W21P, W21S } from '../details/things/seam';
import { strSeed } from '../street/rows';
import { type ThingKit, w21H } from '../street/small-things';
import { styleOf } from '../wide/layout';

const { floor } = Math;

const WIDE = 180;
/** The row on which all of it stands, and that row in the picture: above the buttons of the smallest window. */
const GROUND = 45;
const STREET_ROW = 294;
/** What stands right of the signs is low: so many rows further back the buttons leave it in sight as the window opens. */
const BACK = 6;
/** Signs stand so many columns from the picture's edge. */
const BESIDE_BOARD = 41;

/** The place's own thing. A narrow window leaves out the scene's last columns: signs end before them, also the wide one over Hakone's eggs. */
const OWN = { x: 147, w: 28 };
const EGGS = 141;

const PALE = '#f4f0e6';

/** At the foot of something, falling to the right: what has none floats. */
function shadow(x: Ctx, X: number, y: number, w: number, alpha = 0.16): void {
  x.globalAlpha = alpha;
  R(x, X, y, w, 1, '#000000');
  R(x, X + 1, y, w - 1, 1, '#000000');
  R(x, X + 3, y + 1, w - 3, 1, '#000000');
  x.globalAlpha = 1;
}

/** The place's poster. */
function posterStand(x: Ctx, id: string): void {
  for (const post of [9, 24]) R(x, post, 26, 1, 19, '#5a4030');
  for (const foot of [7, 22]) R(x, foot, 44, 5, 1, '#3a2a22');
  shadow(x, 5, 45, 24);
  shadow(x, 35, 45, 12);
  R(x, 7, 12, 20, 16, '#3a2a22');
  R(x, 8, 13, 18, 14, PALE);
  w21Motif(x, id, 10, 14);
  R(x, 8, 26, 18, 1, '#d8d0c0');
}

function timetable(x: Ctx): void {
  R(x, 40, 22, 1, 23, '#5a5e66');
  R(x, 38, 44, 5, 1, '#3a3e46');
  R(x, 32, 8, 18, 16, '#2a3a6a');
  R(x, 33, 9, 16, 14, PALE);
  jpDraw(x, '時刻', 34, 10, '#1a1a24', 7);
  ['#2a5ab0', '#c8343e'].forEach((colour, j) => {
    R(x, 34, 18 + 2 * j, 9, 1, '#5a5a64');
    R(x, 45, 18 + 2 * j, 3, 1, colour);
  });
}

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
function borrowedKit(id: string, season: SeasonId, withColours: boolean): ThingKit {
  const Sn = {
    snow: paletteOf(season).snow,
    fall: withColours ? (FALLEN[season] ?? []) : [],
    flower: withColours ? FLOWERS[season] : [],
  };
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

const MODERN = new Set(['tokyo', 'osaka', 'hiroshima', 'harbor']);
const kindOf = (id: string): keyof typeof W21K => (MODERN.has(id) ? 'm' : styleOf(id).vil ? 'v' : 't');
const PLACES = [99, 111, 123, 135];

function byTheWall(x: Ctx, id: string, season: SeasonId, seed: number): void {
  const usual = W21K[kindOf(id)];
  const seasonal = W21S[season];
  const of = (list: readonly string[], n: number) => list[(seed + n) % list.length];
  const things = [of(usual, 0), of(usual, 3), of(seasonal, 0), of(usual, 5)];
  things.forEach((thing, i) => {
    const painter = W21P[thing];
    if (i === 1 && thing === things[0]) return;
    shadow(x, PLACES[i] - 5, 200, 11);
    attempt(x, thing, () => painter(x, PLACES[i], borrowedKit(id, season, true)));
  });
}

function strip(x: Ctx, id: string, season: SeasonId): void {
  x.save();
  x.translate(BESIDE_BOARD, 0);
  posterStand(x, id);
  timetable(x);
  x.restore();
  const own = W21UP[id]?.[0][0];
  const painter = own && W21U[own];
  const X = own === 'eggs' ? EGGS : OWN.x;
  const row = GROUND - BACK;
  if (painter) shadow(x, X - 1, row, OWN.w);
  if (painter) attempt(x, own, () => painter(borrowedKit(id, season, false), x, X, row));
  const seed = strSeed(id) % 97;
  x.save();
  // The street's row 200 falls on the ground line.
  x.translate(0, GROUND - 200);
  cracks(x, seed);
  if (season === 'rainy') puddles(x, seed);
  else onThePaving(x, season, seed);
  x.translate(0, -BACK);
  byTheWall(x, id, season, seed);
  x.restore();
}

/** Paints it onto the street of a town, or with its ground on another row. */
export function nearPavement(ctx: Ctx, id: string, season: SeasonId, ground = STREET_ROW): void {
  ctx.save();
  ctx.translate(0, ground - GROUND);
  strip(ctx, id, season);
  ctx.restore();
}
