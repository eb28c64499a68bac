// The land behind a city's street. The scene shows a part of it under its landmarks; beside the scene, in a wide window, it goes on until it
// ends by itself.
import { hash2 } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import { type Ctx, Surface } from '../../../../art/surface';
import { darker } from '../../../scenery/shades';
import { forestPal, hillSlices, type Slices, snowRange } from '../../pieces';
import { FOOT, H, W } from './brush';

const { ceil, exp, floor, max, min, round, sin } = Math;

/** Paints the columns from `from` to before `to`; those of the scene are 0 to 179. */
type Country = (x: Ctx, season: SeasonId, from: number, to: number) => Slices;

/** Columns to the left of the scene, or to the right of it; 0 within. */
const outside = (X: number): number => max(-X, X - W, 0);

export const kanazawaRange = (x: Ctx, base: number, foot: number, season: SeasonId, from = 0, to = W): void => {
  const ridge = (X: number) =>
    base +
    6 * sin(0.05 * X + 1) +
    4 * sin(0.13 * X) -
    16 * exp(-(((X - 120) / 20) ** 2)) -
    8 * exp(-(((X - 40) / 14) ** 2));
  snowRange(x, from, to, ridge, foot, '#8a9ccc', 8, season !== 'summer');
};

/** The white mountains, and before them the hill on which the castle stands and the garden's lawn. */
export const kanazawa: Country = function* (x, season, from, to) {
  const winter = season === 'winter';
  kanazawaRange(x, 104, 152, season, from, to);
  const hill = winter ? ['#d8e2ec', '#b8c6d6', '#eef4fa'] : forestPal(season);
  const ridge = (X: number) => 134 + 3 * sin(0.09 * X) - 6 * exp(-(((X - 46) / 26) ** 2));
  // It runs on under the whole castle before it eases down.
  yield* hillSlices(x, from, 124, ridge, 172, hill, 1);
  R(x, 94, 150, to - 94, 24, winter ? '#eef2f8' : '#6a8a4a');
};

/** The hills above the bay; the beach and its road run along the water. */
export const kamakura: Country = function* (x, season, from, to) {
  const ridge = (X: number) => 98 + 8 * sin(0.06 * X) + 60 * (max(0, X) / 106) ** 3;
  yield* hillSlices(x, from, 106, ridge, 178, forestPal(season, '#2e5a3a'), 3);
  R(x, 100, 160, to - 100, 18, '#e8dcbc');
  R(x, 100, 160, to - 100, 1, '#ffffff');
};

export const cedars = (season: SeasonId): string[] => {
  if (season === 'winter') return ['#2a4a3e', '#d8e2ec', '#1e3e30'];
  return season === 'autumn' ? ['#24483a', '#c2462e', '#2e5e4e', '#e88a34'] : ['#24483a', '#2e5e4e', '#1e3e30'];
};

/** Wooded slopes on both shores of the lake. */
export const hakone: Country = function* (x, season, from, to) {
  const left = (X: number) => 100 + 0.62 * max(0, X) + 4 * sin(0.2 * X) + 16 * sin(0.011 * min(0, X)) ** 2;
  yield* hillSlices(x, from, 72, left, 178, cedars(season), 4);
  const right = (X: number) => 124 - 0.14 * (min(X, W) - 128) + 3 * sin(0.3 * X) + 12 * sin(0.017 * max(0, X - W)) ** 2;
  yield* hillSlices(x, 128, to, right, 178, cedars(season), 6);
};

/** The eastern hills. */
export const kyoto: Country = (x, season, from, to) => {
  const ridge = (X: number) => 106 + 8 * sin(0.045 * X + 0.5) + 5 * sin(0.11 * X);
  return hillSlices(x, from, to, ridge, 176, forestPal(season, '#2e5232'), 1);
};

export const naraGrass = (season: SeasonId) =>
  season === 'winter' || season === 'autumn' ? ['#b8a868', '#a8985a', '#c8b878'] : ['#8aa860', '#7a9852', '#9ab870'];
export const naraRidge = (base: number) => (X: number) => base + 10 * sin(0.03 * X + 2) + 3 * sin(0.2 * X);

/** A grass hill whose terraces show as dark edges. */
export function wakakusa(x: Ctx, cx: number, by: number, w: number, h: number, grass: readonly string[]): void {
  const edge = darker(grass[0], 0.2);
  for (let X = round(cx - w / 2); X < round(cx + w / 2); X++) {
    const u = (X - cx) / (w / 2);
    for (let y = round(by - h * (1 - u * u)); y < by; y++) {
      const down = y - (by - h);
      const tuft = hash2(X >> 2, y >> 2) > 0.7 ? 1 : 0;
      P(x, X, y, down % round(h / 3) === 0 ? edge : grass[(floor(down / (h / 3)) + tuft) % 3]);
    }
  }
}

/** Woods to the right of the grass hill, before them the park. */
export const nara: Country = function* (x, season, from, to) {
  R(x, from, 158, to - from, 20, naraGrass(season)[1]);
  yield* hillSlices(x, 70, to, naraRidge(96), 168, forestPal(season, '#24482e'), 4);
  wakakusa(x, 50, 160, 110, 54, naraGrass(season));
};

/** An island of the inland sea, far out. */
export function island(x: Ctx, c: number, half: number, foot: number, h: number, seed: number): Slices {
  const ridge = (X: number) => foot - (1 - ((X - c) / half) ** 2) * h;
  return hillSlices(x, c - half, c + half, ridge, foot, ['#9db8c7', '#a8c2d0'], seed);
}

/** How far the shrine's island goes on to the right of the scene. */
const SHRINE_ISLAND = 84;

/** Islands all along the horizon, and the shrine's own one. */
export const hiroshima: Country = function* (x, season, from, to) {
  for (let i = ceil((from - 10) / 34); 10 + 34 * i < to + 40; i++) {
    const c = 10 + 34 * i;
    yield* island(x, c, 20 + 8 * (((i % 3) + 3) % 3), 117, 5 + ((((7 * c) % 5) + 5) % 5), i);
  }
  const end = min(to, W + SHRINE_ISLAND);
  const ridge = (X: number) =>
    98 + 8 * sin(0.05 * X) - 12 * exp(-(((X - 150) / 18) ** 2)) + 50 * (outside(X) / SHRINE_ISLAND) ** 3;
  const woods = season === 'winter' ? forestPal(season) : ['#3e6a5a', '#2e5a4a', '#4e7a6a'];
  yield* hillSlices(x, 96, end, ridge, 152, woods, 3);
  // The beach runs out into the water.
  for (let row = 0; row < 4; row++) {
    const short = 3 * (3 - row) ** 2;
    R(x, 96 + short, 148 + row, W + SHRINE_ISLAND - 96 - 2 * short, 1, '#c8bca0');
  }
};

/** The quay behind its houses, on which the tram runs. */
export function hiroshimaQuay(x: Ctx, from: number, to: number): void {
  R(x, from, 176, to - from, 24, '#9a948a');
  R(x, from, 176, to - from, 1, '#b8b2a6');
  R(x, from, 179, to - from, 1, '#c8c8d0');
}

function* shore(x: Ctx, season: SeasonId, from: number, to: number): Slices {
  yield* hiroshima(x, season, from, to);
  hiroshimaQuay(x, from, to);
}

/** Trees close the gaps between the houses beside the scene. */
function* trees(x: Ctx, season: SeasonId, from: number, to: number): Slices {
  const ridge = (X: number) => 168 + 3 * sin(0.07 * X) + 2 * sin(0.19 * X + 1);
  yield* hillSlices(x, from, to, ridge, FOOT + 1, forestPal(season, '#3a6a4a'), 17);
}

function* lawn(x: Ctx, season: SeasonId, from: number, to: number): Slices {
  yield* nara(x, season, from, to);
  R(x, from, 178, to - from, FOOT - 177, naraGrass(season)[1]);
}

/** The ropeway's lower station, in the woods to the left of the scene. */
function* ropeway(x: Ctx, season: SeasonId, from: number, to: number): Slices {
  yield* hakone(x, season, from, to);
  line(x, -14, 110, to, 108 - (20 * to) / 179, '#3a3a42');
  R(x, -26, 106, 14, 8, '#8a5a42');
  R(x, -28, 104, 18, 2, '#4a4a54');
  R(x, -15, 108, 3, 4, '#2a2226');
}

const BESIDE: Readonly<Record<string, readonly Country[] | undefined>> = {
  kanazawa: [kanazawa, trees],
  kamakura: [kamakura, trees],
  hakone: [ropeway, trees],
  kyoto: [kyoto, trees],
  nara: [lawn],
  hiroshima: [shore],
};

export const hasCountry = (id: string): boolean => id in BESIDE;

/** The land on both sides of a city's scene, `before` columns of it first; undefined where a skyline closes the street. */
export function* countryBeside(
  id: string,
  season: SeasonId,
  before: number,
  width: number,
): Generator<void, Surface | undefined> {
  const painters = BESIDE[id];
  if (!painters) return;
  const land = new Surface(width, H);
  const x = land.getContext();
  x.translate(before, 0);
  // What ends within a picture eases down to the ground: the land goes on past its right end.
  for (const paint of painters) yield* paint(x, season, -before, width);
  return land;
}
