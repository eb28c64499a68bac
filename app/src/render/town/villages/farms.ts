// The districts of fields and farms: Ohara's red shiso, Uji's tea, the paddies of Shirakawa and Asuka, Miyama's thatched lane.

import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { stn } from '../../../art/station';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { canopy } from '../../scenery/trees';
import { wCedar } from '../../scenery/woods';
import { roofBand } from '../landmarks';
import { forestPal, hillSlices } from '../pieces';
import { curtain } from '../street/cloths';
import { pick } from '../street/rows';
import { SLIM } from '../street/scenery';
import { topOf, underSky } from '../street/sight';
import type { DistrictBuilder, DistrictSpan, Painting, StreetKit } from '../street/types';
import { hasaRack, paddies } from './fields';
import { gasshoHouse } from './gassho';
import { shoji, vHouse } from './houses';
import { course, vAnimal, vSeason } from './seasons';
import { farmhouse } from './thatch';

const { floor, max, min, round, sin } = Math;

/** A wooded hillside behind a district, ten columns beyond both its ends. */
export const hill = (
  kit: StreetKit,
  { x0, x1 }: DistrictSpan,
  ridge: (X: number) => number,
  foot: number,
  palette: readonly string[],
  seed: number,
): Painting => hillSlices(kit.bx, x0 - 10, x1 + 10, underSky(kit, ridge), foot, palette, seed);

/** A persimmon tree, red with fruit in autumn; bare with a little snow in winter. */
export function persimmon(
  { season, Sn }: StreetKit,
  ctx: Ctx,
  x: number,
  foot: number,
  high: number,
  r: number,
  leaves: readonly string[],
): void {
  const top = foot - high;
  R(ctx, x, top, 2, high, '#5a3e2e');
  const crownY = top - 2;
  if (Sn.snow) {
    for (const side of [-1, 1]) {
      for (let k = 1; k < r; k++) P(ctx, x + side * k, top + 2 - round(0.8 * k), '#5a3e2e');
      R(ctx, x + side * (r - 2) - 1, top + 1 - round(0.8 * (r - 1)), 3, 1, '#ffffff');
    }
    return;
  }
  if (season !== 'autumn') {
    canopy(ctx, x + 1, crownY, r, Sn.tree, x);
    return;
  }
  canopy(ctx, x + 1, crownY, r, leaves, x);
  for (let k = 0; k < 9; k++) {
    const dx = round((hash(3.3 * k + x) - 0.5) * 1.5 * r);
    P(ctx, x + 1 + dx, round(crownY + (hash(1.9 * k + x) - 0.5) * r), '#ff8a1a');
  }
}

type Shiso = readonly [leaf: string, light: string, foot: string, high: number];
const SHISO: Readonly<Record<string, Shiso>> = {
  summer: ['#8a2a4a', '#b0446a', '#5e1a34', 3],
  spring: ['#6a9a48', '#9a4a6a', '#4e7a34', 2],
  autumn: ['#6a3a3a', '#8a5a44', '#4a2a2a', 1],
};

function shisoRows(kit: StreetKit, x0: number, x1: number): void {
  const { fx, Sn } = kit;
  const season = vSeason(kit);
  const [leaf, light, foot, high] = SHISO[season] ?? SHISO.summer;
  R(fx, x0, 180, x1 - x0, 20, Sn.snow ? '#e4ecf4' : '#6a4e36');
  [183, 188, 193, 198].forEach((ry, row) => {
    R(fx, x0, ry + 1, x1 - x0, 1, Sn.snow ? '#d0dae6' : '#4a3424');
    if (Sn.snow) return;
    for (let X = x0 + ((2 * row) % 4); X < x1; X += 4) {
      const h = hash(1.3 * X + 7 * row);
      R(fx, X, ry - high + 1, 3, high, leaf);
      if (high > 1) R(fx, X, ry, 3, 1, foot);
      P(fx, X + 1, ry - high, light);
      P(fx, h < 0.5 ? X : X + 2, ry - high + 1, light);
      if (season === 'summer' && h < 0.25) P(fx, X + 1, ry - high + 1, '#d85a8a');
    }
  });
}

/** Barrels of red pickles under a curtain. */
function pickleStand(kit: StreetKit, px: number): void {
  const { fx, emx } = kit;
  R(fx, px, 180, 34, 20, '#6a4a32');
  R(emx, px + 2, 181, 30, 10, '#ffc070');
  roofBand(fx, px + 17, 174, 6, 28, 42, '#4a4a54');
  curtain(kit, fx, px + 3, 180, 28, 6, '#6a1e3a', 'shop');
  emx.clearRect(px + 3, 180, 28, 5);
  for (let j = 0; j < 3; j++) {
    const x = px + 6 + 11 * j;
    oval(fx, x, 195, 4, 4, '#8a5a34');
    oval(fx, x, 192, 4, 1, '#7a1e3a');
    R(fx, x - 4, 194, 9, 1, '#5a5a64');
  }
}

const PERSIMMON = ['#4e6a34', '#c8a040', '#8a7a34', '#3e5a2a'];

export const shibazuke: DistrictBuilder = function* (kit, span) {
  const { fx, r, season } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 150 + 6 * sin(0.04 * X) + 3 * sin(0.13 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#3a6a44'), 6);
  for (let X = x0 + 6, i = 0; X < x1 - 40; i++) {
    const w = 32 + floor(10 * r());
    // In the street's own row: haze and fog would turn them into ghosts.
    vHouse(kit, fx, X, 181, w, 13, pick(r, ['#b08c62', '#96744e']), '#34363f');
    if (season !== 'summer') kit.smk21.push([X + 8, 165, 20 * hash(X)]);
    if (i % 2 === 0) persimmon(kit, fx, X + w + 12, 181, 19, 8, PERSIMMON);
    X += 70 + floor(20 * r());
  }
  yield;
  shisoRows(kit, x0, x1);
  if (season === 'autumn') hasaRack(fx, x0 + 20, 186, 22);
  pickleStand(kit, x1 - 44);
  kit.traders.push([x1 - 44 + 17, 0]);
  vAnimal(kit, 'crow', x0 + 10, x1 - 10, 0.95);
  vAnimal(kit, 'sparrow', x0 + 10, x1 - 10, 0.85, 'roam', 2);
};

export const kayabuki: DistrictBuilder = function* (kit, span) {
  const { fx, r, season } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 132 + 8 * sin(0.04 * X) + 4 * sin(0.15 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#2e5a3a'), 4);
  for (let X = x0 + 4; X < x1 - 30; ) {
    const w = 34 + floor(12 * r());
    if (X + w > x1 - 2) break;
    farmhouse(kit, X, w, 14, 20);
    X += w + 12 + floor(10 * r());
    yield;
  }
  const hx = x1 - 18;
  R(fx, hx, 184, 10, 16, '#7a5a40');
  roofBand(fx, hx + 5, 180, 4, 6, 14, '#5a5e6a');
  R(fx, hx + 2, 188, 6, 4, '#c8343e');
  R(fx, x0, 197, x1 - x0, 3, '#7a8a9a');
  for (let X = x0; X < x1; X += 7) R(fx, X, 196, Math.min(5, x1 - X), 1, '#8a867c');
  vAnimal(kit, 'cat', x0 + 10, x1 - 20, 0.92, 'sit');
  vAnimal(kit, 'crow', x0 + 10, x1 - 10, 0.95);
};

type Tea = readonly [tip: string, leaf: string, stem: string];
/** Young leaves in spring. */
function teaColours(kit: StreetKit): Tea {
  if (kit.Sn.snow) return ['#e8eef6', '#c8d4e0', '#5a7a5a'];
  return vSeason(kit) === 'spring' ? ['#b4e060', '#74b440', '#3e7a34'] : ['#8ac050', '#4e943c', '#2c6432'];
}

/** Fans that keep the frost from the tea. */
function frostFan(kit: StreetKit, X: number): void {
  const { fx } = kit;
  const top = topOf(kit, 146);
  R(fx, X, top, 1, 176 - top, '#8a8e96');
  oval(fx, X + 1, top, 3, 2, '#c8ccd4');
  P(fx, X + 1, top, '#5a5e66');
}

function teaHedges(kit: StreetKit, { x0, x1 }: DistrictSpan): void {
  const { fx, Sn } = kit;
  const [tip, leaf, stem] = teaColours(kit);
  const [soil, edge] = Sn.snow ? ['#e4ecf4', '#b4c6da'] : ['#a08a58', '#7a683e'];
  // The slope is round: its rows follow it, and it falls away to both ends.
  const swell = (X: number) => 5 * sin(0.045 * (X - x0) + 0.8) - 20 * max(0, 1 - min(X - x0, x1 - X) / 26) ** 2;
  for (let X = x0; X < x1; X++) {
    const up = swell(X);
    for (let j = 0; j < 5; j++) {
      const ry = round(171 + 6 * j - (up * (5 - j)) / 5);
      R(fx, X, ry + 1, 1, 199 - ry, soil);
      const bush = sin(0.7 * X + 2 * j) > -0.8;
      R(fx, X, ry + (bush ? 0 : 1), 1, bush ? 4 : 3, stem);
      R(fx, X, ry + (bush ? 0 : 1), 1, 2, leaf);
      if (bush) P(fx, X, ry - 1, tip);
      P(fx, X, ry + 4, edge);
    }
  }
}

export const teafield: DistrictBuilder = function* (kit, span) {
  const { fx, season } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 140 + 6 * sin(0.05 * X) + 3 * sin(0.2 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#2e5a3a'), 5);
  teaHedges(kit, span);
  for (let X = x0 + 24; X < x1 - 10; X += 60) frostFan(kit, X);
  const sx = x1 - 30;
  R(fx, sx, 174, 22, 14, '#7a5a40');
  shoji(kit, fx, [sx + 3, 177, 16, 7], [sx + 7, sx + 11, sx + 15]);
  stn.roof(fx, sx + 11, 169, 5, 18, 28, ['#6a4a3a', '#8a5e44', '#a87454', '#4a3a2a'], 'tin');
  vAnimal(kit, 'sparrow', x0 + 10, x1 - 10, 0.9, 'roam', 2);
  vAnimal(kit, 'butterfly', x0 + 10, x1 - 10, 0.7, 'fly');
};

export const paddyFields: DistrictBuilder = function* (kit, span) {
  const { fx, season, Sn } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 120 + 12 * sin(0.03 * X) + 4 * sin(0.14 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#24482e'), 5);
  paddies(kit, fx, x0, x1, 168, 200, 3);
  const top = topOf(kit, 147);
  for (const [share, foot, w] of [
    [0.24, 193, 34],
    [0.66, 197, 44],
  ]) {
    const hx = x0 + floor(share * (x1 - x0));
    for (const side of [-1, 1]) wCedar(fx, hx + side * (w / 2 + 9), foot - 2, 22 + 3 * side, Sn, SLIM);
    gasshoHouse(kit, { hx, by: foot, w, h: min(w - 4, foot - 6 - top), far: false });
  }
  vAnimal(kit, 'heron', x0 + 10, x1 - 10, 0.98);
  vAnimal(kit, 'crow', x0 + 10, x1 - 10, 0.95);
};

/** What blooms along Asuka's fields: rape, lotus pink of high summer, and the red spider lilies of autumn. */
const BLOOMS: Readonly<Record<string, readonly [bloom: string, light: string, leaf: string] | undefined>> = {
  spring: ['#f0c828', '#ffe45a', '#6a9a3a'],
  rainy: ['#7a7ad8', '#a8a8f0', '#4e8a3a'],
  summer: ['#e86a9a', '#ffa0c0', '#4e8a3a'],
  autumn: ['#d8202a', '#ff4a3a', '#5a8a3a'],
};

/** A band of flowers before the street's far edge, thicker here and thinner there. */
export function flowers({ fx, season, Sn }: StreetKit, x0: number, x1: number): void {
  const colours = Sn.snow ? undefined : BLOOMS[season];
  if (!colours) return;
  const [bloom, light, leaf] = colours;
  for (let X = x0; X < x1 - 1; X += 2) {
    const h = hash(1.3 * X);
    if (h > 0.62 + 0.3 * sin(0.05 * X)) continue;
    const high = 3 + (floor(9 * h) % 4);
    R(fx, X, 200 - high, 1, high, leaf);
    R(fx, X, 199 - high, 2, 2, bloom);
    P(fx, X + floor(2 * hash(X)), 199 - high, light);
  }
}

/** One of the old stone figures that stand about in Asuka's fields. */
function stoneFigure(ctx: Ctx, sx: number): void {
  oval(ctx, sx, 192, 5, 4, '#9a968c');
  oval(ctx, sx - 1, 190, 3, 2, '#aaa69c');
  P(ctx, sx - 2, 190, '#5a564e');
  P(ctx, sx + 1, 190, '#5a564e');
}

export const asukafields: DistrictBuilder = function* (kit, span) {
  const { fx, season } = kit;
  const { x0, x1 } = span;
  const ridge = (X: number) => 150 + 5 * sin(0.03 * X) + 3 * sin(0.12 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#3a6a44'), 4);
  paddies(kit, fx, x0, x1, 172, 200, 5);
  vHouse(kit, fx, x0 + 20, 181, 36, 13, '#c8a878', '#34363f');
  vHouse(kit, fx, max(x0, x1 - 70), 181, 30, 13, '#b08c62', '#34363f');
  flowers(kit, x0, x1);
  stoneFigure(fx, x1 - 30);
  vAnimal(kit, 'heron', x0 + 10, x1 - 10, 0.98);
  vAnimal(kit, 'butterfly', x0, x1, 0.6, 'fly');
  vAnimal(kit, 'frog', x0, x1, 0.97, 'sit');
};

/** Stones along a bank, in staggered courses. */
export function stones(ctx: Ctx, x0: number, x1: number, y: number, w: number, step: number, colour: string): void {
  for (let X = x0; X < x1; X += step) R(ctx, X, y + course(X, step), Math.min(w, x1 - X), 2, colour);
}
