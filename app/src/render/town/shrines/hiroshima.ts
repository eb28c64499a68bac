// Hiroshima in the evening: a stone guardian and rows of blue banners on the embankment, the town's lights in the water.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { toriiRefl } from '../landmarks';
import { toro, winGrid } from '../pieces';
import { p20Hiro, QUAY } from '../street/city-sights';
import { mirrorGate } from '../street/floodlight';
import { overLights } from '../street/kit';
import { bank, river } from '../street/scenery';
import { lower, topOf } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { p20GreatTorii } from './great-torii';

const { abs, floor } = Math;

const STONE = '#8e8a80';
const LIGHT = '#aaa69c';
const DARK = '#6a665e';

/** A guardian on its plinth, looking to the right. */
function p20Komainu(ctx: Ctx, X: number, foot: number): void {
  R(ctx, X - 7, foot - 4, 15, 4, STONE);
  R(ctx, X - 7, foot - 4, 15, 1, LIGHT);
  P(ctx, X - 4, foot - 3, '#5a8a3e');
  P(ctx, X + 3, foot - 1, '#5a8a3e');
  R(ctx, X - 5, foot - 11, 11, 7, LIGHT);
  R(ctx, X + 5, foot - 11, 1, 7, STONE);
  R(ctx, X - 6, foot - 12, 13, 1, LIGHT);
  R(ctx, X - 5, foot - 21, 2, 6, STONE);
  P(ctx, X - 5, foot - 22, LIGHT);
  P(ctx, X - 6, foot - 20, STONE);
  oval(ctx, X - 1, foot - 15, 4, 3, STONE);
  R(ctx, X + 1, foot - 20, 4, 7, LIGHT);
  oval(ctx, X + 3, foot - 22, 3, 3, LIGHT);
  for (const ear of [X + 1, X + 4]) P(ctx, ear, foot - 25, LIGHT);
  for (const [x, y] of [
    [X, 22],
    [X + 1, 20],
    [X, 18],
    [X + 2, 24],
  ]) {
    P(ctx, x, foot - y, DARK);
  }
  P(ctx, X + 4, foot - 23, '#2a2226');
  R(ctx, X + 5, foot - 21, 2, 1, '#2a2226');
  P(ctx, X + 6, foot - 22, LIGHT);
  R(ctx, X + 3, foot - 14, 1, 2, STONE);
  R(ctx, X + 5, foot - 14, 1, 2, DARK);
}

/** Banners on poles that end on row `foot` − 1; the frame waves the cloth. */
function bannerRow({ fx, nobori }: StreetKit, from: number, to: number, foot: number): void {
  for (let x = from, n = 0; x < to; x += 21, n++) {
    R(fx, x, foot - 37, 1, 37, '#c8ccd4');
    R(fx, x, foot - 36, 10, 1, '#a8acb4');
    R(fx, x - 1, foot - 2, 3, 2, '#8a867c');
    nobori.push([x, foot - 35, n % 3 === 2 ? '神社' : '奉納', 0.37 * x]);
  }
}

const GLINTS = ['#e8b860', '#f0d8a0', '#e8b860', '#d87a50'];

/** One light on the water, drawn out into dashes. */
function onTheWater(em: Ctx, x: number, y: number, length: number): void {
  const colour = GLINTS[floor(4 * hash(1.7 * x))];
  for (let k = 0; k < length; k += 3) R(em, x, y + k, 1, 2, colour);
}

export const hiroshima: DistrictBuilder = function* (kit, span, rows) {
  const { x0, x1, cx } = span;
  yield* p20Hiro(kit, span, rows);
  const top = topOf(kit, 145);
  const foot = 180 + lower(kit, 145, 5);
  toriiRefl(kit.bx, cx, foot, 30, QUAY - foot, '#e0452b');
  p20GreatTorii(kit.fx, cx, foot, 30, foot - top - 1);
  mirrorGate(kit, cx, foot, 48, foot - top, QUAY);
  kit.lm = [cx - 24, top, 48, foot - top];
  for (const x of [cx - 30, cx + 26]) toro(kit, kit.fx, x, 200, 13);
  p20Komainu(kit.fx, x0 + 16, QUAY + 1);
  bannerRow(kit, x0 + 30, cx - 34, QUAY);
  for (let x = x0 + 30; x < x1 - 30; x += 6 + floor(11 * hash(0.9 * x))) {
    if (abs(x - cx) < 20 || x > cx + 26) continue;
    onTheWater(kit.emx, x, 172 + floor(7 * hash(3.1 * x)), 4 + floor(8 * hash(2.3 * x)));
    x += 8;
  }
};

const TOWERS = ['#8a96a8', '#7a8b99', '#98a2b0'];

function acrossTheRiver(kit: StreetKit, x0: number, x1: number): void {
  const { bx, behind } = kit;
  // In a low strip the far bank lies lower.
  const foot = 158 + lower(kit, 149, 12);
  for (let x = x0 + 6; x < x1 - 14; x += 20 + floor(16 * hash(0.31 * x))) {
    const w = 10 + floor(8 * hash(0.7 * x));
    const top = 122 + floor(22 * hash(1.3 * x));
    const colour = TOWERS[x % 3];
    R(bx, x, top, w, foot - top, colour);
    R(bx, x + w - 1, top, 1, foot - top, darker(colour, 0.15));
    winGrid(behind, bx, x + 2, top + 3, w - 4, 150 - top, 1, 1, 1, 2, 0.5, '#f2d48a', x, darker(colour, 0.25));
  }
}

/** The far bank's houses and willows stand before the towers' windows. */
const riverside = overLights(river);

export const promenade: DistrictBuilder = function* (kit, span, rows) {
  const { x0, x1 } = span;
  // Where the land behind the street is painted apart, the open sea goes on. Nothing waves there, and banners would be bare poles.
  if (kit.bare) {
    bank(kit, x0, x1);
    p20Komainu(kit.fx, x0 + 15, 201);
    return;
  }
  acrossTheRiver(kit, x0, x1);
  yield* riverside(kit, span, rows);
  for (let x = x0 + 5; x < x1 - 2; x += 11 + floor(14 * hash(0.9 * x))) {
    P(kit.emx, x, 165, GLINTS[floor(4 * hash(1.7 * x))]);
    onTheWater(kit.emx, x, 170, 5 + floor(9 * hash(2.3 * x)));
  }
  p20Komainu(kit.fx, x0 + 15, 201);
  bannerRow(kit, x0 + 34, x1 - 14, 200);
};
