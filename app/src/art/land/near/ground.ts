// The ground of the near fields, a column at a time, by the kind of land there.
import { hash, hash2 } from '../../kit';
import { P, R } from '../../pixels';
import { dk, drift, floor, lt, max, min, round, sin, wrap } from '../brush';
import { fromShore, landCol } from '../front/border';
import { paddyCol } from '../paddies';
import { rippled, type Stretch, water, waterPix } from '../stretch';
import { type Band, isDeepWood } from './band';
import { meadowCol } from './bay';
import { gardenCol } from './gardens';
import { mtnTop } from './mountains';
import { insideBy, isOpen, openness } from './openings';

type Painter = (L: Stretch, X: number, band: Band) => void;

function village(L: Stretch, X: number, { yb, yf, laneY }: Band): void {
  const { x, sp } = L;
  R(x, X, yb, 1, yf - yb, sp.g);
  R(x, X, laneY, 1, 3, sp.path);
  if (laneY - yb > 14) gardenCol(L, X, yb + 5, laneY - 3);
  gardenCol(L, X, laneY + 4, yf - 1);
}

/** Stone in two tones, and the snow on it, in soft patches: flat it would look empty, and single stones would flicker. */
type Stone = readonly [plain: string, other: string, snow: string, deep: string];
const PAVED: Stone = ['#a4a29a', '#98958c', '#e4eaf1', '#dbe3ec'];
const GRAVEL: Stone = ['#b0aa9c', '#9a968a', '#ebf0f6', '#dde5ee'];

function stoneCol({ x, sp }: Stretch, X: number, from: number, end: number, stone: Stone): void {
  const [plain, other] = sp.snow ? stone.slice(2) : stone;
  for (let y = from; y < end; y++) P(x, X, y, drift(X, 2 * y, 1.3) < 0.45 ? other : plain);
}

/** Paved up to its road; gravel, car parks and gardens lie between that and the line. */
function cityEdge(L: Stretch, X: number, band: Band): void {
  const { yb, yf, laneY } = band;
  const { x, sp } = L;
  stoneCol(L, X, yb, yf, PAVED);
  if (sp.snow) {
    // Two wheels have gone through the snow.
    R(x, X, laneY, 1, 3, '#b9cbe2');
    P(x, X, laneY + 1, '#f4f8fc');
  } else {
    R(x, X, laneY, 1, 3, '#84848a');
    if (wrap(X, 6) < 3) P(x, X, laneY + 1, '#c8c6be');
  }
  if (isOpen(X)) {
    // A park on both sides of the road.
    R(x, X, yb, 1, laneY - yb, sp.g);
    R(x, X, laneY + 3, 1, yf - laneY - 3, sp.g);
    if (drift(X, 11, 7.9) > 0.55) R(x, X, laneY + 6, 1, 2, sp.snow ? '#d3e0ee' : sp.gL);
    return;
  }
  const top = laneY + 4;
  const at = wrap(X + 17, 46);
  const lot = hash(4.13 * floor((X + 17) / 46) + 0.7);
  // A hedge parts one lot from the next.
  if (at < 2) {
    R(x, X, top, 1, yf - top, sp.snow ? '#c9d5e1' : sp.gD);
    P(x, X, top, sp.snow ? '#ffffff' : sp.g);
  } else if (lot < 0.4) {
    R(x, X, top, 1, yf - top, sp.snow ? '#d5dde6' : '#9a9a92');
    if (at % 10 === 0) R(x, X, top + 1, 1, yf - top - 3, sp.snow ? '#e3e9f0' : '#b8b6aa');
  } else if (lot < 0.72) gardenCol(L, X, top, yf);
  else stoneCol(L, X, top, yf, GRAVEL);
}

/** How far a river or the sea has opened at a place, up to 1: toward other land the shore closes in, or the water would end as if cut. */
function opened(L: Stretch, X: number, kind: string, within = 34): number {
  const q = min(1, fromShore(L, X, kind) / within);
  return q * (2 - q);
}

/** Calm: one broken line of light runs along it, and a few long ripples. */
function riverWater(L: Stretch, X: number, r0: number, r1: number): void {
  water(L, X, r0, 1, r1 - r0, '#5a8aa4');
  for (let y = r0 + 2; y < r1 - 1; y++) if (hash2(floor((X + 31 * y) / 14), y) < 0.03) waterPix(L, X, y, '#78a2b8');
  const light = r0 + round(0.66 * (r1 - r0) + 0.8 * sin(0.027 * X));
  if (r1 - r0 > 8 && drift(X, 0, 2.7) > 0.34) waterPix(L, X, light, '#f4fbff');
}

function river(L: Stretch, X: number, band: Band): void {
  const { x, sp } = L;
  const { yb, yf, r0: far, r1: near } = band;
  meadowCol(L, X, band);
  if ((7 * X) % 5 === 0) P(x, X, yb + 1, sp.gD);
  const open = opened(L, X, 'river');
  const r1 = near + round(2 * sin(0.023 * X + 1));
  const r0 = r1 - round((r1 - far - round(2 * sin(0.031 * X))) * open);
  if (r0 === r1) return;
  P(x, X, r0 - 1, '#a8a49a');
  riverWater(L, X, r0, r1);
  const gravel = round((yf - r1 - 2) * open);
  R(x, X, r1, 1, 2, '#b4ae9e');
  R(x, X, r1 + 2, 1, gravel, '#a8a08e');
  if (hash(2.3 * X) < 0.25) P(x, X, r1 + 2 + floor(hash(1.1 * X) * max(1, gravel)), '#8a8478');
}

/** Columns within which the far shore runs back to the horizon. */
const CAPE = 110;

function coast(L: Stretch, X: number, band: Band): void {
  const { x, sp } = L;
  const { yb, yf } = band;
  meadowCol(L, X, band);
  const surf = surfRow(L, X, band);
  const far = min(surf, round(yb * (1 - opened(L, X, 'coast', CAPE))));
  if (far === surf) return;
  if (far > 0 && !L.land.sea) P(x, X, far - 1, sp.snow ? '#e8eef4' : '#c8b88a');
  rippled(L, X, far, surf - far, '#4a88b0');
  P(x, X, surf, '#e8f4f8');
  // Up to the embankment's wall, which begins a row lower here and there.
  const sand = round((yf - surf) * opened(L, X, 'coast'));
  R(x, X, surf + 1, 1, sand, sp.snow ? '#e8eef4' : '#e2d2a4');
  if (hash(2.3 * X) < 0.25)
    P(x, X, surf + 2 + floor(hash(1.1 * X) * max(1, sand - 3)), sp.snow ? '#c8d4e0' : '#c8b88a');
}

/** Where the sea ends at a place. */
export function surfRow(L: Stretch, X: number, { yb, yf, s0 }: Band): number {
  // A bay comes closer, for what stands in it.
  const bay = openness(X, 24) * max(0, min(yf - 3 - s0, 7));
  return yb + round((s0 + bay - yb + round(1.5 * sin(0.02 * X))) * opened(L, X, 'coast'));
}

function mountain(L: Stretch, X: number, { yb, yf }: Band): void {
  const { x, sp, season } = L;
  R(x, X, yb, 1, yf - yb, sp.g);
  const top = mtnTop(L, X, yb);
  if (top >= yf) return;
  if (isOpen(X)) {
    // A meadow in the valley between two slopes.
    R(x, X, top, 1, yf - top, sp.g);
    P(x, X, top, sp.gL);
    return;
  }
  const slope = season === 'autumn' ? '#6a6a34' : sp.snow ? '#cfd8e2' : sp.f[1];
  R(x, X, top, 1, yf - top, dk(slope, 0.12));
  if (sp.snow) R(x, X, top, 1, 2, '#ffffff');
  else P(x, X, top, lt(sp.f[0], 0.2));
  if (hash(2.7 * floor(X / 7)) < 0.12 && top + 6 < yf)
    R(x, X, top + 4 + wrap(3 * X, 5), 1, 3, X % 2 ? '#8a867c' : '#a8a296');
}

/** Some woods are bamboo where the region has it. */
export const isGrove = ({ land }: Pick<Stretch, 'land'>, segment: number): boolean =>
  !!land.bamboo && hash(3.3 * segment) < 0.5;

/** Columns over which a grove or a deep wood rises from its end. */
const RISES = 28;

/** How much of its height it has at a place: an upright end would look cut. */
export const grown = (L: Stretch, X: number): number => 0.3 + 0.7 * min(1, fromShore(L, X, 'forest') / RISES);

/** How high the bamboo before a wood stands. */
export const groveHeight = (L: Stretch, X: number, { yb }: Band): number => max(18, yb + 10) * grown(L, X);

/** The first row of a clearing in a column: it widens toward the line, and its sides are ragged. */
const clearingTop = (X: number, { yb, yf }: Band): number =>
  max(yb, yf - round((yf - yb) * (insideBy(X) / 13 + 0.3 * hash(1.9 * floor(X / 2)))));

/** Grass, and here and there a tuft. */
function clearing({ x, sp }: Stretch, X: number, band: Band): void {
  const { yb, yf } = band;
  const top = clearingTop(X, band);
  R(x, X, top, 1, yf - top, sp.g);
  P(x, X, top, top > yb ? sp.gL : sp.gD);
  for (let y = max(top, yb + 2); y < yf; y++) if (drift(X, 2 * y, 7.9) > 0.62) P(x, X, y, sp.snow ? '#d3e0ee' : sp.gL);
}

/** Stands of young trees lie between the old ones: so many rows are they lower. */
export const youth = (X: number): number => 9 * drift(X, 0, 3.1);

function forest(L: Stretch, X: number, band: Band): void {
  const { x, h, sp } = L;
  const { yb, yf } = band;
  const isDeep = isDeepWood(band);
  const share = isDeep || isGrove(L, floor(X / L.segW)) ? grown(L, X) : 1;
  // Between the tops of a deep wood one sees the hills, as far down as these reach.
  const high = isDeep ? yf - max(yb - 2, floor(0.42 * (h - 1)) - 2) : 0.55 * (yb + 9 - youth(X)) + 3 * hash(1.7 * X);
  const top = yf - round(share * high);
  const floorTop = isOpen(X) ? max(top, clearingTop(X, band) - 6) : top;
  // Behind the wood lie meadows; behind a low end the land beside it goes on.
  const beside = share < 1 && [X - RISES, X + RISES].map(L.kindAt).find((kind) => kind !== 'forest');
  if (beside) groundOf(beside, L, X, band);
  else if (floorTop > yb) R(x, X, yb, 1, floorTop - yb, sp.snow ? '#dde7f1' : dk(sp.g, 0.1));
  R(x, X, floorTop, 1, yf - floorTop, sp.snow ? '#e6eef6' : dk(sp.g, 0.35));
  for (let y = floorTop + 2; y < yf; y += 2) {
    if (hash(0.91 * X + 3.1 * y) < 0.3) P(x, X, y, sp.snow ? '#ffffff' : sp.gD);
  }
  if (isOpen(X)) {
    clearing(L, X, band);
    return;
  }
  if (!isGrove(L, floor(X / L.segW))) return;
  // It is dark under the leaves, and little snow falls through: else one would see green bars and no grove.
  const shade = yf - round(0.74 * groveHeight(L, X, band));
  for (let y = shade; y < yf - 3; y++) P(x, X, y, hash(0.7 * X + 2.3 * y) < 0.16 ? '#4e7050' : '#3a5a46');
}

const GROUNDS: Readonly<Record<string, Painter | undefined>> = {
  rice(L, X, band) {
    R(L.x, X, band.yb, 1, 2, L.sp.gD);
    paddyCol(L, X, band.fields);
  },
  village,
  city_edge: cityEdge,
  river,
  coast,
  mountain,
  forest,
};

/** Between these the border runs aslant, as field paths do; woods and slopes have edges of their own, and waters end in the same meadow. */
const FIELDS = new Set(['rice', 'village', 'city_edge']);
const WATERS = new Set(['river', 'coast']);

const isAslant = (kinds: readonly string[]): boolean =>
  kinds.some((kind) => FIELDS.has(kind)) && kinds.every((kind) => FIELDS.has(kind) || WATERS.has(kind));

export function groundOf(kind: string, L: Stretch, X: number, band: Band): void {
  const ground = GROUNDS[kind];
  if (ground) ground(L, X, band);
  else R(L.x, X, band.yb, 1, band.yf - band.yb, L.sp.g);
}

const SCRUBBY = new Set(['rice', 'village', 'city_edge', 'river']);

/** Scrub grows in tufts along the fields' far edge: before woods a straight line would be cut out of paper. */
function scrub({ x, sp }: Stretch, X: number, { yb }: Band): void {
  const high = floor(4.4 * drift(3.1 * X, 5, 9.9) + 0.9 * hash(1.9 * floor(X / 2))) - 1;
  if (high <= 0) return;
  R(x, X, yb - high, 1, high + 1, sp.snow ? '#b4c8dc' : dk(sp.g, 0.24));
  P(x, X, yb - high, sp.snow ? '#eaf1f8' : dk(sp.g, 0.08));
}

export function groundCol(L: Stretch, X: number, band: Band): void {
  if (SCRUBBY.has(L.kindAt(X))) scrub(L, X, band);
  const paint = (kind: string) => groundOf(kind, L, X, band);
  const change = L.segW * round(X / L.segW);
  if (isAslant([L.kindAt(change - 1), L.kindAt(change)])) landCol(L, X, band.yb + 2, paint);
  else paint(L.kindAt(X));
}
