// The fields between the line and the foot of the full window: grass, a field path, and below it whatever land the train passes.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { dk, drift, floor, lt, max, min, mx, pick, round, sin, wrap } from '../brush';
import { layPaddies, paddyCol } from '../paddies';
import { rippled, type Stretch } from '../stretch';
import { beachedBoat, hazeRack, jizo, rock, scarecrow, strawStack } from '../things';
import { broad, pine, seasonTree } from '../trees';
import { shrubs } from '../under/bushes';
import { BANK, beyond, type Ground, groundOf, meadowPx } from '../under/ground';
import { underSlot } from '../under/objects';
import { alongBorder, atBorder, fromShore, kindOn, landCol } from './border';
import { NEAR_CROPS } from './crops';

/** The path's first row; the fields begin below its far bank. */
const PATH = 6;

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
function meadow({ x, h, sp }: Stretch, X: number, ground: Ground): void {
  for (let y = PATH + 3; y < h; y++) P(x, X, y, meadowPx(X, y, ground.meadow));
  if (sp.fl.length && hash(1.9 * X) < 0.2)
    P(x, X, PATH + 6 + floor(hash(2.3 * X) * (h - PATH - 8)), pick(sp.fl, hash(3.7 * X)));
}

function beach(L: Stretch, X: number): void {
  const { x, h, sp } = L;
  const surf = surfAt(L, X);
  const [dry, light, wet] = sp.snow ? ['#e4ebf2', '#f0f4f8', '#b4bcc4'] : ['#e0cf9f', '#e8dab0', '#bca97c'];
  for (let y = PATH + 3; y < min(h, surf); y++)
    P(x, X, y, y > surf - 4 ? wet : drift(X, 2 * y, 2.3) > 0.6 ? light : dry);
  // A line of weed and shells where the last tide turned.
  const wrack = surf - 8 + round(1.4 * sin(0.05 * X + 1));
  const find = hash(1.3 * X);
  if (find < 0.3) P(x, X, wrack, find < 0.06 ? '#f6f2ea' : find < 0.14 ? '#6a7a4a' : sp.snow ? '#c8d2dc' : '#c4b084');
  if (surf >= h) return;
  R(x, X, surf, 1, 1 + (floor(X / 9) % 3 ? 0 : 1), '#f4fbff');
  rippled(L, X, surf + 2, h - surf - 2, '#4a88b0');
  P(x, X, surf + 1, '#a8d0e0');
}

/** Below the path lies the same land as below the strip's road. */
const openGround = (L: Stretch): Ground => groundOf(L, { e: 0, dy: -1, ry: -1, rh: 0, py: PATH + 3 }, true);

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
  if (season === 'winter' && S % 9 === 2 && r < 0.7) {
    for (let i = 0; i < 3; i++) {
      const by = 22 + floor(r2 * (h - 26));
      shadow(x, sx + 13 * i - 3, by, 7);
      strawStack(x, sx + 13 * i, by, 10, true);
    }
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

function onTheBeach(L: Stretch, S: number, sx: number, r: number, r2: number): void {
  const { x, h, sp } = L;
  const surf = surfRow(h);
  if (fromShore(L, sx, 'coast') < CAPE + 4) return;
  if (S % 3 === 2 && r < 0.4) {
    shadow(x, sx - 2, TREES + 3, 9);
    pine(x, sx, TREES + 3, 11 + floor(2 * r2), S, sp.snow);
  }
  if (S % 11 === 5) beachedBoat(x, sx, surf - 3 - floor(0.3 * r2 * (surf - TREES)), r, sp.snow);
  if (S % 9 === 4 && r2 < 0.5) rock(x, sx, surf - 2, 2 + floor(2 * r));
}

function slot(L: Stretch, S: number): void {
  const { x, season } = L;
  const sx = 8 * S;
  const kind = L.kindAt(sx);
  const [r, r2] = [hash(4.13 * S + 2.2), hash(1.77 * S)];
  if (!atBorder(L, sx)) {
    if (kind === 'rice' || kind === 'village') onThePaddies(L, S, sx, r, r2);
    if (kind === 'coast') onTheBeach(L, S, sx, r, r2);
  }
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

/** What stands in the fields and on the beach is the full window's own. */
const OWN = new Set(['rice', 'village', 'coast']);
const WOODS = new Set(['forest', 'mountain']);

export function* frontBuild(L: Stretch): Generator<void> {
  const { sp, ox, w, h, segW } = L;
  const rice = { ...layPaddies(sp, 8, h, 5, 5), near: NEAR_CROPS };
  const ofVillage = { ...layPaddies(sp, 8, h, 7, 5), near: NEAR_CROPS };
  const ground = openGround(L);
  const paint = (X: number, kind: string) => {
    if (kind === 'rice') paddyCol(L, X, rice);
    else if (kind === 'village' && isPaddy(X) !== isPaddy(X - 2))
      R(L.x, X, PATH + 3, 1, h - PATH - 3, ground.plots.path);
    else if (kind === 'village' && isPaddy(X)) paddyCol(L, X, ofVillage);
    else if (kind === 'coast') beach(L, X);
    else if (kind === 'river' && fromShore(L, X, kind) <= BANK) meadow(L, X, ground);
    else beyond(L, X, kind, ground);
  };
  for (let X = ox; X < ox + w; X++) {
    verge(L, X);
    landCol(L, X, PATH + 3, (kind) => paint(X, kind));
    if (X % 32 === 0) yield;
  }
  const [X0, X1] = [ox - MARGIN, ox + w + MARGIN];
  const inAWood = (X: number, y: number) => WOODS.has(kindOn(L, X, y, PATH + 3));
  for (let S = floor(X0 / 6); 6 * S < X1; S++) {
    if (atBorder(L, 6 * S)) shrubs(L, S, ground.py, inAWood);
    else if (!OWN.has(L.kindAt(6 * S))) underSlot(L, S, ground);
    if (S % 8 === 0) yield;
  }
  for (let s = Math.ceil((X0 - BUSHES) / segW); s * segW <= X1 + BUSHES; s++) {
    if (L.kindAt(s * segW - 1) !== L.kindAt(s * segW)) alongBorder(L, s, PATH + 3);
    yield;
  }
  for (let S = floor(X0 / 8); 8 * S < X1; S++) slot(L, S);
}
