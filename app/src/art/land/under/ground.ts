// The ground below the strip's line, a column at a time: embankment, ditch, verge, road, and what lies beyond the road.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { dk, drift, floor, max, min, mx, pick, round, sin, wrap } from '../brush';
import { rippled, type Stretch, water } from '../stretch';
import { parkingDepth, type UnderGeo, wallDepth } from './geo';
import { layPlots, PADDIES, type Plots, plotPx } from './plots';

type Tones = readonly [light: string, plain: string, dark: string];

/** A chunk's rows and colours while it is painted. */
export interface Ground extends UnderGeo {
  grass: string;
  dark: string;
  light: string;
  /** Grass by the water, and between the bushes of a wood. */
  meadow: Tones;
  thicket: Tones;
  plots: Plots;
}

/**
 * Mixes the tones once for the whole chunk, so that the columns only read them. The plots are laid
 * out for every row from `py` down to `h`, because plotPx looks its line up by depth and would
 * find none below a shorter layout.
 */
export function groundOf({ h, sp }: Stretch, geo: UnderGeo): Ground {
  const { g, gL, snow } = sp;
  const [light, grass, dark] = snow ? ['#ffffff', '#eef3f8', '#d0dae6'] : [gL, g, dk(g, 0.16)];
  const wood = dk(g, 0.25);
  return {
    ...geo,
    grass,
    dark,
    light,
    meadow: [mx(light, grass, 0.5), grass, mx(dark, grass, 0.3)],
    thicket: snow ? ['#f4f8fc', '#e6eef6', '#cfdcea'] : [mx(wood, gL, 0.3), wood, dk(wood, 0.14)],
    plots: layPlots(sp, h - geo.py),
  };
}

function embankment({ x, sp }: Stretch, X: number, { e, grass, dark, light }: Ground): void {
  P(x, X, 0, X % 3 === 0 ? '#6e685e' : '#8a8478');
  for (let y = 1; y < e; y++) P(x, X, y, hash(0.37 * X + 1.9 * y) < 0.18 ? light : y > 0.6 * e ? dark : grass);
  if (e > 2 && sp.fl.length && hash(1.7 * X) < 0.06) P(x, X, 1 + wrap(floor(X / 2), e - 1), pick(sp.fl, hash(3.1 * X)));
}

/**
 * The joint is painted last, since it has to cover both lips and the two rows between them.
 */
function ditch(L: Stretch, X: number, dy: number, kind: string): void {
  const { x } = L;
  P(x, X, dy, kind === 'coast' ? '#b8b0a0' : '#bcb8ae');
  if (L.sp.snow) R(x, X, dy + 1, 1, 2, X % 5 === 0 ? '#f4f8fc' : '#d6e2ec');
  else water(L, X, dy + 1, 1, 2, X % 11 === 0 ? '#6a909e' : '#5a7e8e');
  P(x, X, dy + 3, '#8a867c');
  // A joint of the concrete, or a plank across; two columns wide.
  if (X % 37 === 0 || (X - 1) % 37 === 0) R(x, X, dy, 1, 4, '#9a968c');
}

const isGravel = (kind: string): boolean => kind === 'forest' || kind === 'mountain';

/** Where the surface changes, the two fray into each other. */
function gravelAt(L: Stretch, X: number): boolean {
  const { segW } = L;
  const own = isGravel(L.kindAt(X));
  const at = X - segW * floor(X / segW);
  const toSeam = min(at, segW - at);
  if (toSeam >= 28) return own;
  const other = isGravel(L.kindAt(at < segW / 2 ? X - segW : X + segW));
  // At the seam half of the columns take the neighbour's surface, 14 columns off a quarter, from
  // 28 on none. Both sides do the same, so that the mixture has no jump where they meet.
  return other !== own && hash(1.37 * X) > 0.5 + (0.5 * toSeam) / 28 ? other : own;
}

function road(L: Stretch, X: number, { ry, rh, dark }: Ground): void {
  const { x } = L;
  const gravel = gravelAt(L, X);
  const [plain, fleck] = gravel ? ['#a49880', '#8a7e68'] : ['#62626a', '#56565e'];
  for (let y = ry; y < ry + rh; y++) P(x, X, y, hash(0.91 * X + 2.3 * y) < 0.12 ? fleck : plain);
  const last = ry + rh - 1;
  if (gravel) {
    if (hash(0.3 * X) < 0.3) P(x, X, ry + 2 + wrap(X, 3), '#c0b498');
    P(x, X, ry, dark);
  } else {
    const patch = floor(X / 53);
    // In three of ten stretches of 53 columns the first 14 are mended darker. The patch spares two
    // rows above and below, which belong to the edges and the white lines.
    if (hash(4.7 * patch) < 0.3 && X - 53 * patch < 14) R(x, X, ry + 2, 1, rh - 4, '#58585f');
    P(x, X, ry, '#8a8a90');
    P(x, X, last, '#4e4e56');
    P(x, X, ry + 1, '#dcd8cc');
    P(x, X, last - 1, '#dcd8cc');
    // Only the road of nine rows has room for a middle line: six columns on, six off, on its fifth
    // row.
    if (rh >= 8 && wrap(X, 12) < 6) P(x, X, ry + floor(rh / 2), '#e8e0b0');
  }
  if (!L.sp.snow) return;
  P(x, X, ry, '#ffffff');
  P(x, X, last, '#e8eef4');
  if (wrap(X, 9) < 2) P(x, X, ry + floor(rh / 2), '#f4f8fc');
}

function plotCol(L: Stretch, X: number, top: number, { plots }: Ground, paddies: number): void {
  for (let y = top; y < L.h; y++) {
    // No colour means that plotPx has cut water there itself, and painting would fill it again.
    const colour = plotPx(L, plots, X, y, top, paddies);
    if (colour) P(L.x, X, y, colour);
  }
}

function river(L: Stretch, X: number, { py, grass, meadow }: Ground): void {
  const { x, h, segW } = L;
  let bk = py + 2 + round(1.5 * sin(0.03 * X));
  let nb = max(bk + 1, h - max(3, round(0.32 * (h - py))) + round(1.5 * sin(0.041 * X + 2)));
  // At both ends of its stretch its banks close in.
  const at = X - segW * floor(X / segW);
  // Over the 34 columns next to a seam the water narrows about its middle, fastest at the end: 17
  // columns off `q` is 0.5, and 0.5 * 1.5 leaves 75 percent of the width; at the seam a single row
  // is left.
  const q = min(34, at, segW - at) / 34;
  if (q < 1) {
    const [middle, half] = [(bk + nb) / 2, ((nb - bk) / 2) * q * (2 - q)];
    bk = round(middle - half);
    nb = max(bk + 1, round(middle + half));
  }
  R(x, X, py, 1, bk - py - 1, grass);
  P(x, X, bk - 1, '#b4ae9e');
  rippled(L, X, bk, nb - bk, '#4e809c');
  P(x, X, nb, '#b4ae9e');
  P(x, X, nb + 1, X % 3 === 0 ? '#8a8478' : '#a8a08e');
  for (let y = nb + 2; y < h; y++) P(x, X, y, meadowPx(X, y, meadow));
}

function shore(L: Stretch, X: number, { py }: Ground): void {
  const { x, h, sp } = L;
  // `seaside` finds the wall's foot by the same wallDepth, so that its blocks and foam meet this
  // edge.
  const foot = py + wallDepth(h - py);
  for (let y = py; y < foot; y++) P(x, X, y, y === py ? '#d8d4c8' : (y - py) % 2 ? '#a8a49a' : '#b8b4aa');
  const surf = foot + 2 + round(1.5 * sin(0.02 * X));
  R(x, X, foot, 1, surf - foot, sp.snow ? '#e8eef4' : '#e2d2a4');
  // Where the sand already fills the band there is no water, whose height would come out negative
  // below.
  if (surf >= h) return;
  P(x, X, surf, '#eef8fc');
  water(L, X, surf + 1, 1, h - surf - 1, '#4a88b0');
}

function carPark(L: Stretch, X: number, ground: Ground): void {
  const { x, h } = L;
  const { py } = ground;
  const curb = py + parkingDepth(h - py);
  for (let y = py; y < curb; y++) P(x, X, y, drift(X, 2 * y, 8.3) < 0.3 ? '#88867f' : '#908e87');
  // The lines keep two rows clear at each end: in a car park 11 rows deep they run from the third
  // to the ninth. At a depth of 4 nothing is left of them.
  if (X % 14 === 0) R(x, X, py + 2, 1, curb - py - 4, '#e8e4d8');
  P(x, X, curb, '#c8c4ba');
  plotCol(L, X, curb + 1, ground, PADDIES.village);
}

/** Grass in soft patches of light and shade, with single blades. */
const meadowPx = (X: number, y: number, [light, plain, dark]: Tones): string => {
  const lie = drift(X, 2 * y, 3.7);
  // Blades show in the middle tone only, between 0.36 and 0.62; inside a patch they have the
  // patch's own colour.
  if (hash(0.7 * X + 1.9 * y) < 0.05) return lie > 0.5 ? light : dark;
  return lie > 0.62 ? light : lie < 0.36 ? dark : plain;
};

function thicketFloor({ x, h }: Stretch, X: number, { py, thicket }: Ground): void {
  for (let y = py; y < h; y++) P(x, X, y, meadowPx(X, y, thicket));
}

/** What lies below the road, by its kind. */
function beyond(L: Stretch, X: number, kind: string, ground: Ground): void {
  if (kind === 'rice' || kind === 'village') plotCol(L, X, ground.py, ground, PADDIES[kind]);
  else if (kind === 'river') river(L, X, ground);
  else if (kind === 'coast') shore(L, X, ground);
  else if (kind === 'city_edge') carPark(L, X, ground);
  else thicketFloor(L, X, ground);
}

export function underCol(L: Stretch, X: number, ground: Ground): void {
  const { e, dy, ry, rh, py, grass, dark } = ground;
  const kind = L.kindAt(X);
  embankment(L, X, ground);
  if (dy >= 0) ditch(L, X, dy, kind);
  // The verge runs on below the road, as its near shoulder.
  for (let y = dy < 0 ? e : e + 4; y < py; y++) P(L.x, X, y, hash(0.53 * X + y) < 0.2 ? dark : grass);
  // The verge loop has run over these rows too, so the road has to follow it. For a band of 60
  // rows underGeo gives the road rows 12 to 20, its near shoulder 21, and the plots begin on 22.
  if (ry >= 0 && rh) road(L, X, ground);
  if (py < L.h) beyond(L, X, kind, ground);
}
