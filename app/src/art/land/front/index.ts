// The fields between the line and the foot of the full window: grass, a field path, and below it whatever land the train passes.
import { hash, hash2 } from '../../kit';
import { P, R } from '../../pixels';
import { dk, drift, floor, lt, max, min, mx, pick, round, sin, wrap } from '../brush';
import { layPaddies, paddyCol } from '../paddies';
import { rippled, type Stretch, water } from '../stretch';
import { hazeRack, jizo, scarecrow } from '../things';
import { broad, seasonTree } from '../trees';
import { shrubs } from '../under/bushes';
import { parkedCar } from '../under/objects';
import { alongBorder, atBorder, fromShore, kindOn, landCol } from './border';
import { NEAR_CROPS } from './crops';

/** The path's first row, and the fields'. */
const [PATH, FIELDS] = [6, 9];

/** Trees stand on the path's near side: on the far one the band would cut their crowns off. */
const TREES = 12;

/** What stands so far beyond an edge is painted too, and cut; and so far from a change of land bushes grow along it. */
const MARGIN = 40;
const BUSHES = 80;

const surfRow = (h: number): number => h - round(0.38 * h);

function verge({ x, sp }: Stretch, X: number): void {
  const shade = sp.snow ? sp.gD : mx(sp.g, sp.gD, 0.7);
  R(x, X, 0, 1, PATH, sp.g);
  R(x, X, 0, 1, 2 + round(0.8 * sin(0.13 * X) + 0.6 * sin(0.31 * X)), shade);
  // Flowers of one kind stand together.
  if (sp.fl.length && hash(1.3 * X) < 0.3 && drift(X, 0, 7.9) > 0.55)
    P(x, X, 2 + wrap(X, 3), pick(sp.fl, hash(2.1 * floor(X / 40))));
  // A farm track: two ruts, and grass that grows between them.
  R(x, X, PATH, 1, 3, sp.path);
  P(x, X, PATH, lt(sp.path, 0.18));
  P(x, X, PATH + 1, drift(2 * X, 0, 2.1) > 0.42 ? mx(sp.path, sp.g, 0.6) : dk(sp.path, 0.1));
  P(x, X, PATH + 2, dk(sp.path, 0.12));
}

/** Columns over which the sea draws back where the coast ends. */
const CAPE = 64;

/** Where the sea ends in a column. */
function surfAt(L: Stretch, X: number): number {
  const { h } = L;
  const q = min(1, max(0, fromShore(L, X, 'coast') - 4) / CAPE);
  return round(h + 4 - (h + 4 - surfRow(h)) * q * (2 - q)) + round(2 * sin(0.03 * X));
}

/** Between the end of a river and other land its bank goes on. */
function meadow({ x, h, sp }: Stretch, X: number): void {
  R(x, X, FIELDS, 1, h - FIELDS, sp.g);
  for (let y = FIELDS; y < h; y++) if (drift(X, 2 * y, 3.7) > 0.6) P(x, X, y, mx(sp.g, sp.gL, 0.5));
  if (sp.fl.length && hash(1.9 * X) < 0.2)
    P(x, X, FIELDS + 3 + floor(hash(2.3 * X) * (h - FIELDS - 5)), pick(sp.fl, hash(3.7 * X)));
}

/** Columns from other land at which a river has ended, and over which it closes in before. */
const [ENDS, CLOSES] = [8, 34];
/** Rows of its far bank and of its near one. */
const [FAR_BANK, NEAR_BANK] = [3, 5];

/** It fills the fields between its stone banks. */
function river(L: Stretch, X: number): void {
  const { x, h } = L;
  const q = min(1, (fromShore(L, X, 'river') - ENDS) / CLOSES);
  if (q < 1) meadow(L, X);
  if (q <= 0) return;
  const [first, end] = [FIELDS + FAR_BANK, h - NEAR_BANK];
  const half = ((end - first) / 2) * q * (2 - q);
  const top = round((first + end) / 2 - half);
  const bottom = max(top + 1, round((first + end) / 2 + half));
  R(x, X, top - FAR_BANK, 1, FAR_BANK, '#a8a49a');
  water(L, X, top, 1, bottom - top, X % 9 === 0 ? '#6a9ab0' : '#5a8aa4');
  R(x, X, bottom, 1, NEAR_BANK, '#a8a08e');
  // Each stone is two columns wide.
  if (wrap(X, 13) < 2) R(x, X, bottom + 1, 1, 2, '#8a8478');
}

/** Columns from one line of a car park to the next. */
const STALL = 12;

function carPark({ x, h }: Stretch, X: number): void {
  R(x, X, FIELDS, 1, h - FIELDS, '#8e8c86');
  if (X % STALL === 0) R(x, X, 14, 1, h - 18, '#e8e4d8');
  if (X % 7 === 0) P(x, X, 10 + wrap(5 * X, h - 10), '#7a7872');
}

function woodland({ x, h, sp }: Stretch, X: number): void {
  R(x, X, FIELDS, 1, h - FIELDS, sp.snow ? '#e6eef6' : dk(sp.g, 0.3));
  for (let y = 10; y < h; y += 2) {
    const v = hash(0.77 * X + 1.3 * y);
    if (v < 0.25) P(x, X, y, sp.snow ? '#ffffff' : v < 0.1 ? sp.gL : sp.gD);
  }
}

/** In rows that a spade has left uneven. The earth is close to the crop's colour: with more contrast they would be a barcode. */
function vegetables({ x, h, sp, season }: Stretch, X: number): void {
  const crop = sp.snow ? '#f2f6fa' : season === 'autumn' ? '#8a8a3a' : '#4a8a34';
  const earth = mx(sp.soil, crop, sp.snow ? 0.8 : 0.5);
  for (let y = FIELDS; y < h; y++) {
    const row = y >> 1;
    P(x, X, y, row % 2 && hash2(floor(X / 4), row) > 0.16 ? earth : crop);
  }
  if (!sp.snow && X % 3 === 0) for (let y = 11; y < h; y += 4) P(x, X, y, '#7ac85a');
}

function beach(L: Stretch, X: number): void {
  const { x, h, sp } = L;
  const surf = surfAt(L, X);
  const [dry, light, wet] = sp.snow ? ['#e4ebf2', '#f0f4f8', '#b4bcc4'] : ['#e0cf9f', '#e8dab0', '#bca97c'];
  for (let y = FIELDS; y < min(h, surf); y++) P(x, X, y, y > surf - 4 ? wet : drift(X, 2 * y, 2.3) > 0.6 ? light : dry);
  // A line of weed and shells where the last tide turned.
  const wrack = surf - 8 + round(1.4 * sin(0.05 * X + 1));
  const find = hash(1.3 * X);
  if (find < 0.3) P(x, X, wrack, find < 0.06 ? '#f6f2ea' : find < 0.14 ? '#6a7a4a' : sp.snow ? '#c8d2dc' : '#c4b084');
  if (surf >= h) return;
  R(x, X, surf, 1, 1 + (floor(X / 9) % 3 ? 0 : 1), '#f4fbff');
  rippled(L, X, surf + 2, h - surf - 2, '#4a88b0');
  P(x, X, surf + 1, '#a8d0e0');
}

/** What stands in the open throws a short shadow to its right. */
function shadow(x: Stretch['x'], from: number, by: number, w: number): void {
  x.globalAlpha = 0.26;
  R(x, from, by, w, 1, '#1c2a3a');
  R(x, from + 2, by + 1, w, 1, '#1c2a3a');
  x.globalAlpha = 1;
}

function onThePaddies({ x, h, season, dyn, ox }: Stretch, S: number, sx: number, r: number, r2: number): void {
  if (season === 'autumn' && S % 9 === 2 && r < 0.6) {
    const by = 20 + floor(r2 * (h - 24));
    shadow(x, sx, by, 19);
    hazeRack(x, sx, by, 18, season);
  }
  if (season !== 'winter' && S % 13 === 6 && r > 0.4) {
    const by = 22 + floor(r2 * (h - 26));
    shadow(x, sx, by, 3);
    scarecrow(x, sx, by);
  }
  if (S % 7 !== 3 || r >= 0.5) return;
  const kind = season === 'winter' ? 'crane' : r2 < 0.5 ? 'heron' : 'frog';
  dyn.push([kind, sx - ox, 18 + floor(r2 * (h - 20)), r]);
}

function slot(L: Stretch, S: number): void {
  const { x, season } = L;
  const sx = 8 * S;
  const kind = L.kindAt(sx);
  const [r, r2] = [hash(4.13 * S + 2.2), hash(1.77 * S)];
  if ((kind === 'rice' || kind === 'village') && !atBorder(L, sx)) onThePaddies(L, S, sx, r, r2);
  if (kind === 'coast' && S % 5 === 1) L.dyn.push(['foam', sx - L.ox, surfRow(L.h), 6]);
  if (wrap(S, 17) === 9) jizo(x, sx, PATH);
  if (kind === 'coast' || S % 11 !== 4 || r >= 0.6) return;
  if (kind !== 'river') shadow(x, sx - 2, TREES, 6);
  if (season === 'winter') broad(x, sx, TREES, 4, L.sp.dec, S, true, true);
  else seasonTree(x, sx, TREES, 4 + floor(2 * r2), season, S, r2 > 0.7 ? 'sakura' : 'momiji');
}

/** Columns of a village's plots, and the share of them with vegetables; the others are paddies. */
const [PLOT, VEGETABLES] = [30, 0.6];
const isPaddy = (X: number): boolean => hash(2.9 * floor(X / PLOT)) >= VEGETABLES;

const WOODS = new Set(['forest', 'mountain']);

export function* frontBuild(L: Stretch): Generator<void> {
  const { sp, ox, w, h, segW } = L;
  const rice = { ...layPaddies(sp, 8, h, 5, 5), near: NEAR_CROPS };
  const ofVillage = { ...layPaddies(sp, 8, h, 7, 5), near: NEAR_CROPS };
  const paint = (X: number, kind: string) => {
    if (kind === 'river') river(L, X);
    else if (kind === 'coast') beach(L, X);
    else if (kind === 'city_edge') carPark(L, X);
    else if (WOODS.has(kind)) woodland(L, X);
    else if (kind === 'village' && isPaddy(X) !== isPaddy(X - 2))
      R(L.x, X, FIELDS, 1, h - FIELDS, sp.snow ? '#f4f8fc' : sp.g);
    else if (kind === 'village' && !isPaddy(X)) vegetables(L, X);
    else paddyCol(L, X, kind === 'village' ? ofVillage : rice);
  };
  for (let X = ox; X < ox + w; X++) {
    verge(L, X);
    landCol(L, X, FIELDS, (kind) => paint(X, kind));
    if (X % 32 === 0) yield;
  }
  const [X0, X1] = [ox - MARGIN, ox + w + MARGIN];
  const inAWood = (X: number, y: number) => WOODS.has(kindOn(L, X, y, FIELDS));
  for (let S = floor(X0 / 6); 6 * S < X1; S++) {
    const sx = 6 * S;
    shrubs(L, S, FIELDS, inAWood);
    // Between two lines.
    if (sx % STALL === 0 && L.kindAt(sx) === 'city_edge' && !atBorder(L, sx, sx + STALL)) parkedCar(L, S, sx + 2, 16);
    if (S % 8 === 0) yield;
  }
  for (let s = Math.ceil((X0 - BUSHES) / segW); s * segW <= X1 + BUSHES; s++) {
    if (L.kindAt(s * segW - 1) !== L.kindAt(s * segW)) alongBorder(L, s, FIELDS);
    yield;
  }
  for (let S = floor(X0 / 8); 8 * S < X1; S++) slot(L, S);
}
