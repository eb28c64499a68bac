// The fields between the line and the foot of the full window: grass, a field path, and below it whatever land the train passes.
import { hash } from '../kit';
import { P, R } from '../pixels';
import { dk, floor, max, pick, round, sin, wrap } from './brush';
import { layPaddies, type Paddies, paddyCol } from './paddies';
import { type Stretch, water } from './stretch';
import { hazeRack, jizo, scarecrow } from './things';
import { blob, broad, seasonTree } from './trees';
import { bushes } from './under/objects';

/** The path's first row; the fields begin below its far bank. */
const PATH = 6;

/** Trees stand on the path's near side: on the far one the band would cut their crowns off. */
const TREES = 12;

/**
 * The mean row of the water's edge: a band 50 rows high gives 50 - 19 = 31. `beach` sways up to
 * two rows about it and `slot` lays the foam on it, so both must go on using the same value.
 */
const surfRow = (h: number): number => h - round(0.38 * h);

function verge({ x, sp }: Stretch, X: number): void {
  R(x, X, 0, 1, PATH, sp.g);
  P(x, X, 0, sp.gD);
  if (X % 3 === 0) P(x, X, 1, sp.gL);
  if (sp.fl.length && hash(1.3 * X) < 0.15) P(x, X, 2 + wrap(X, 3), pick(sp.fl, hash(2.1 * X)));
  R(x, X, PATH, 1, 3, sp.path);
  if (X % 5 === 0) P(x, X, PATH + 1, dk(sp.path, 0.15));
}

function river(L: Stretch, X: number): void {
  const { x, h } = L;
  R(x, X, 9, 1, 3, '#a8a49a');
  water(L, X, 12, 1, h - 17, X % 9 === 0 ? '#6a9ab0' : '#5a8aa4');
  R(x, X, h - 5, 1, 5, '#a8a08e');
  // Each stone is two columns wide.
  if (X % 13 === 0 || (X - 1) % 13 === 0) R(x, X, h - 4, 1, 2, '#8a8478');
}

function beach(L: Stretch, X: number): void {
  const { x, h, sp } = L;
  const surf = surfRow(h) + round(2 * sin(0.03 * X));
  R(x, X, 9, 1, surf - 9, sp.snow ? '#e8eef4' : '#e2d2a4');
  // The fleck's row is wrapped into the sand, from 10 to surf - 1; `max` keeps that span from
  // reaching zero where the sand is shallow.
  if (X % 5 === 0) P(x, X, 10 + wrap(floor(X / 2), max(1, surf - 10)), '#c8b88a');
  P(x, X, surf, '#f4fbff');
  water(L, X, surf + 1, 1, h - surf - 1, '#4a88b0');
}

function parking({ x, h }: Stretch, X: number): void {
  R(x, X, 9, 1, h - 9, '#8e8c86');
  if (X % 12 === 0) R(x, X, 14, 1, h - 18, '#e8e4d8');
  if (X % 7 === 0) P(x, X, 10 + wrap(5 * X, h - 10), '#7a7872');
}

function woodland({ x, h, sp }: Stretch, X: number): void {
  R(x, X, 9, 1, h - 9, sp.snow ? '#e6eef6' : dk(sp.g, 0.3));
  for (let y = 10; y < h; y += 2) {
    const v = hash(0.77 * X + 1.3 * y);
    if (v < 0.25) P(x, X, y, sp.snow ? '#ffffff' : v < 0.1 ? sp.gL : sp.gD);
  }
}

function vegetables({ x, h, sp, season }: Stretch, X: number): void {
  const crop = sp.snow ? '#f2f6fa' : season === 'autumn' ? '#8a8a3a' : '#4a8a34';
  // Halving the row pairs the rows up: 10 and 11 are soil, 12 and 13 crop, and so on. Row 9 is the
  // lower half of a crop pair.
  for (let y = 9; y < h; y++) P(x, X, y, (y >> 1) % 2 ? sp.soil : crop);
  if (!sp.snow && X % 3 === 0) for (let y = 11; y < h; y += 4) P(x, X, y, '#7ac85a');
}

interface Fields {
  rice: Paddies;
  village: Paddies;
}

/**
 * Paints one column below the path by the kind of land there. The village hash takes the number of
 * a 30-column plot, not the column, so columns 60 to 89 agree on vegetables or paddies.
 */
function fieldCol(L: Stretch, X: number, { rice, village }: Fields): void {
  const kind = L.kindAt(X);
  if (kind === 'river') river(L, X);
  else if (kind === 'coast') beach(L, X);
  else if (kind === 'city_edge') parking(L, X);
  else if (kind === 'forest' || kind === 'mountain') woodland(L, X);
  else if (kind === 'village' && hash(2.9 * floor(X / 30)) < 0.6) vegetables(L, X);
  else paddyCol(L, X, kind === 'village' ? village : rice);
}

function inTheFields(L: Stretch, S: number, sx: number, r: number, r2: number): void {
  const { x, h, season } = L;
  if (season === 'autumn' && S % 9 === 2 && r < 0.6) hazeRack(x, sx, 20 + floor(r2 * (h - 24)), 18, season);
  if (season !== 'winter' && S % 13 === 6 && r > 0.4) scarecrow(x, sx, 22 + floor(r2 * (h - 26)));
  if (S % 7 !== 3 || r >= 0.5) return;
  const kind = season === 'winter' ? 'crane' : r2 < 0.5 ? 'heron' : 'frog';
  // Entries of `dyn` count columns from the chunk's left edge, while the painters get the absolute
  // column `sx`.
  L.dyn.push([kind, sx - L.ox, 18 + floor(r2 * (h - 20)), r]);
}

/**
 * Decides what stands at one 8-column slot. Every choice hangs on S, the season and the land at
 * its column, never on the chunk's bounds, so two chunks that both reach a slot choose the same
 * things for it.
 */
function slot(L: Stretch, S: number): void {
  const { x, season } = L;
  const sx = 8 * S;
  const kind = L.kindAt(sx);
  const [r, r2] = [hash(4.13 * S + 2.2), hash(1.77 * S)];
  if (kind === 'rice' || kind === 'village') inTheFields(L, S, sx, r, r2);
  if (kind === 'coast' && S % 5 === 1) L.dyn.push(['foam', sx - L.ox, surfRow(L.h), 6]);
  if (S % 17 === 9) jizo(x, sx, PATH);
  if (kind === 'coast' || S % 11 !== 4 || r >= 0.6) return;
  if (season === 'winter') broad(x, sx, TREES, 4, L.sp.dec, S, true, true);
  else seasonTree(x, sx, TREES, 4 + floor(2 * r2), season, S, r2 > 0.7 ? 'sakura' : 'momiji');
}

/** Bushes where the land changes, larger toward the viewer. */
function seam({ x, h, sp }: Stretch, s: number, bx: number): void {
  const colours = bushes(sp, dk(sp.g, 0.2));
  for (let y = TREES, row = 0; y < h + 5; row++) {
    // The radius grows with the row: in a band 48 high it is 3.5 at row 12 and 4.5 at row 36. The
    // step at the loop's end follows it, 4 rows and then 5, so larger bushes stand further apart.
    const r = 3 + (2 * y) / h;
    for (let k = -1; k <= 1; k++) {
      const lean = 5 * (hash(3.1 * s + 1.7 * row) - 0.5);
      blob(x, bx + round(1.5 * r * k + lean), y + (k & 1), r, colours, 17 * s + 5 * k + row, 0.75);
    }
    y += round(1.2 * r);
  }
}

/**
 * Works from back to front: ground columns first, then the bushes over the borders, then single
 * objects, since later paint covers earlier. The yields let the caller spread the work; nothing is
 * complete until the generator ends.
 */
export function* frontBuild(L: Stretch): Generator<void> {
  const { sp, ox, w, h, segW } = L;
  const fields = { rice: layPaddies(sp, 8, h, 5, 5), village: layPaddies(sp, 8, h, 7, 5) };
  for (let X = ox; X < ox + w; X++) {
    verge(L, X);
    fieldCol(L, X, fields);
    if (X % 32 === 0) yield;
  }
  // Borders up to 30 columns outside the chunk count too, as their bushes may reach in. With ox
  // 400 and segW 160, s starts at ceil(370 / 160) = 3, the border at column 480.
  for (let s = Math.ceil((ox - 30) / segW); s * segW <= ox + w + 30; s++) {
    if (L.kindAt(s * segW - 1) !== L.kindAt(s * segW)) seam(L, s, s * segW);
    yield;
  }
  for (let S = floor((ox - 30) / 8); 8 * S < ox + w + 30; S++) slot(L, S);
}
