// The fields, villages, woods and shores right behind the line, down to the embankment that the rails lie on.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { abs, dk, floor, lt, max, min, mx, pick, round, wrap } from '../brush';
import { cloudShadows } from '../cloud-shadows';
import { mirrorLand, mirrorStanding } from '../mirror';
import { inFullLight } from '../palette';
import type { Stretch } from '../stretch';
import { broad, cedar, pine, seasonTree } from '../trees';
import { type Band, bandOf, isLowBand } from './band';
import { BAY, bayCol, bayShores, baysOf, meadowCol, SHORE } from './bay';
import { groundCol, groundOf, surfRow } from './ground';
import { mtnCrowns, slopeAir } from './mountains';
import { foremostAt, hindmostAt, objAt, waterfallAt } from './objects';
import { isOpen, openingsIn } from './openings';
import { isInPond, openingAt } from './sight';
import { stepAside } from './step-aside';

/** What stands so far beyond an edge is painted too, and cut: the neighbour paints the rest. */
const MARGIN = 40;

/** Columns from one cloud's shadow to the next. */
const CLOUDS_APART = 180;

const WOODED = new Set(['forest', 'mountain']);
/** Paddies lie between gardens here: a strip of water that shows scraps of houses would be a riddle. */
const TILLED = new Set(['village', 'city_edge']);

/** The row of a lane pole's wires; poles stand in fixed slots, so that neighbours agree on them. */
function wireRow(kind: string, S: number, { yb, laneY }: Band): number | undefined {
  if (kind === 'rice' && S % 23 === 5) return yb - 10;
  if (kind === 'village' && S % 21 === 9) return laneY - 15;
  if (kind === 'city_edge' && S % 7 === 4) return yb - 11;
}

function wires(L: Stretch, band: Band): void {
  const { ox, w, sp } = L;
  const colour = sp.snow ? '#5a5664' : '#4a4452';
  let last: [x: number, y: number] | undefined;
  for (let S = floor((ox - 220) / 6); 6 * S < ox + w + 220; S++) {
    const row = isOpen(6 * S, 3) ? undefined : wireRow(L.kindAt(6 * S), S, band);
    if (row === undefined) continue;
    if (last) {
      const [from, y0] = [last[0] + 2, last[1]];
      const end = 6 * S - 2;
      const span = end - from;
      if (span >= 4 && span <= 170) {
        for (let c = max(from, ox - 1); c <= min(end, ox + w); c++) {
          const t = (c - from) / span;
          P(L.x, c, round(y0 + (row - y0) * t + 8 * t * (1 - t)), colour);
        }
      }
    }
    last = [6 * S, row];
  }
}

/** Trees and a hedge where the land changes. */
function seam(L: Stretch, s: number, band: Band): void {
  const { x, sp, season } = L;
  const { yb, yf } = band;
  const bx = s * L.segW;
  for (let k = -3; k <= 3; k++) {
    const cx = bx + 4 * k;
    if (L.kindAt(cx) === 'coast') {
      if (k % 2) pine(x, cx, surfRow(L, cx, band) + 4, 10 + (k & 3), 7 * s + k, sp.snow);
    } else if (sp.snow) broad(x, cx, yb + 2 + 2 * (k & 1), 4 + (k & 1), sp.dec, 9 * s + k, true, true);
    else if (k % 2) cedar(x, cx, yb + 4, 14 + 2 * (k & 3), sp.f[0]);
    else seasonTree(x, cx, yb + 5, 5, season, 13 * s + k, 'any');
  }
  for (let X = bx - 14; X < bx + 14; X++) {
    const high = X % 3 === 0 ? 4 : 3;
    R(x, X, yf - high, 1, high, sp.snow ? '#dfe8f2' : sp.gD);
  }
}

function embankment(L: Stretch, X: number, { yf }: Band): void {
  const { x, h, sp } = L;
  const kind = L.kindAt(X);
  const top = yf + floor(2 * hash(0.37 * floor(X / 5))) - (kind === 'coast' ? 0 : 1);
  if (kind === 'coast' || kind === 'city_edge') {
    const stone = kind === 'coast' ? '#a8a49a' : '#9a9890';
    R(x, X, top, 1, h - top, X % 7 === 0 ? dk(stone, 0.2) : stone);
    P(x, X, top, lt(stone, 0.2));
  } else {
    R(x, X, top, 1, h - top, sp.g);
    P(x, X, top, mx(sp.g, sp.gL, 0.5));
    if (sp.fl.length && hash(1.7 * X) < 0.12) P(x, X, top + 1 + wrap(floor(X / 2), 3), pick(sp.fl, hash(3.1 * X)));
  }
  R(x, X, h - 2, 1, 2, X % 3 === 0 ? '#6e685e' : '#8a8478');
}

export function* nearBuild(L: Stretch): Generator<void> {
  const { ox, w, segW } = L;
  L.sp = inFullLight(L.sp);
  const band = bandOf(L);
  const [X0, X1] = [ox - MARGIN, ox + w + MARGIN];
  const { kindAt } = L;
  const bays = baysOf(L, MARGIN);
  const bayAt = (X: number) => bays.find(({ at, half }) => abs(X - at) <= half);
  if (bays.length) L.kindAt = (X) => (bayAt(X) ? BAY : kindAt(X));
  for (let X = ox; X < ox + w; X++) {
    const bay = bayAt(X);
    if (!bay) groundCol(L, X, band);
    else {
      const kind = kindAt(X);
      if (WOODED.has(kind)) meadowCol(L, X, band);
      else groundOf(kind, L, X, band);
      bayCol(L, X, bay, band, kind === 'river' ? 0 : SHORE);
    }
    if (X % 32 === 0) yield;
  }
  for (let S = floor(X0 / 4); 4 * S < X1; S++) {
    mtnCrowns(L, S, band);
    if (S % 8 === 0) yield;
  }
  for (let S = floor(X0 / 6); 6 * S < X1; S++) hindmostAt(L, S, band);
  yield;
  for (let S = floor(X0 / 6); 6 * S < X1; S++) {
    objAt(L, S, band);
    if (S % 8 === 0) yield;
  }
  for (let S = floor(X0 / 6); 6 * S < X1; S++) waterfallAt(L, S, band);
  slopeAir(L, band);
  for (let S = floor(X0 / 6); 6 * S < X1; S++) foremostAt(L, S, band);
  for (const bay of bays) bayShores(L, bay, band, WOODED.has(kindAt(bay.at)));
  wires(L, band);
  for (const opening of openingsIn(X0, X1)) {
    openingAt(L, opening, band);
    yield;
  }
  for (let s = Math.ceil(X0 / segW); s * segW <= X1; s++) {
    if (L.kindAt(s * segW - 1) !== L.kindAt(s * segW + 1)) seam(L, s, band);
  }
  for (let X = ox; X < ox + w; X++) embankment(L, X, band);
  stepAside(L);
  if (L.season !== 'rainy' && !L.sp.snow) cloudShadows(L, CLOUDS_APART);
  yield;
  // A low band's river is narrow: with the grass or snow of its bank in it, it would be no river.
  if (isLowBand(L.h)) L.chunk.mirrored = L.sp.snow ? 0 : band.yb + 1;
  mirrorLand(L.chunk, (column) => !isInPond(L, column) && !TILLED.has(L.kindAt(ox + column)));
  for (const [picture, at, top, , inWater] of L.sights) {
    if (inWater) mirrorStanding(L.chunk, picture, at - ox - (picture.width >> 1), top + picture.height);
  }
}
