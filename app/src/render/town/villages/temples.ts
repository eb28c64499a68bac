// The landmarks on the slopes: Ohara's temple with its moss garden, the stairs to Kurama's gate, Odawara's castle, Kawagoe's bell tower.

import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { pine } from '../../scenery/trees';
import { wCedar } from '../../scenery/woods';
import { castle, roofBand, torii, waterRect } from '../landmarks';
import { forestPal, gardenTree, toro } from '../pieces';
import { facadeRow } from '../street/facades';
import { lightFrom } from '../street/floodlight';
import { inFront } from '../street/kit';
import { hallBehind, walls } from '../street/precinct';
import { SLIM } from '../street/scenery';
import { inView, lower, lowered, topOf, upFront } from '../street/sight';
import type { DistrictBuilder, DistrictSpan, StreetKit } from '../street/types';
import { hill, stones } from './farms';
import { kura, redLantern, shoji, snowOnRidge, stoneSteps } from './houses';
import { vAnimal, vSeason } from './seasons';

const { floor, max, min, round, sin } = Math;

const MOSS: Readonly<Record<string, readonly string[]>> = {
  autumn: ['#5a7a3a', '#6a8a44'],
  winter: ['#e4ecf4', '#c8d4e0'],
};

function mossGarden(kit: StreetKit, { x0, x1, cx }: DistrictSpan): void {
  const { fx } = kit;
  const moss = MOSS[vSeason(kit)] ?? ['#3e7a3a', '#4e8a44'];
  const [W, wide] = [x1 - x0, x1 - x0 - 60];
  R(fx, x0 + 30, 182, wide, 18, moss[0]);
  for (let j = 0; j < 1.2 * W; j++) {
    P(fx, x0 + 30 + floor(hash(1.7 * j) * wide), 182 + floor(18 * hash(2.9 * j)), moss[j % 2]);
  }
  oval(fx, cx, 182, wide / 2, 2, moss[1]);
  for (let j = 0; j < 5; j++) {
    const [jx, y] = [round(cx - 30 + 15 * j), 190 + 2 * (j % 2)];
    oval(fx, jx, y, 3, 3, '#9a968c');
    P(fx, jx - 1, y - 1, '#5a564e');
    P(fx, jx + 1, y - 1, '#5a564e');
    P(fx, jx, y + 1, '#7a5a4e');
    R(fx, jx - 3, y + 3, 7, 2, moss[0]);
  }
}

/** Sanzen-in behind its walls. */
export const ohara: DistrictBuilder = function* (kit, span) {
  const { bx, fx, r, season, Sn } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 134 + 8 * sin(0.05 * X + 1) + 4 * sin(0.17 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#3a6a4a'), 3);
  for (let X = x0 + 4; X < x1; ) {
    wCedar(bx, X, 178, inView(kit, 34 + floor(16 * r()), 178), Sn, SLIM);
    X += 14 + floor(10 * r());
  }
  yield;
  const down = lower(kit, 149);
  hallBehind(upFront(kit), cx + 10, 70, 182 + down, '#3a3e48');
  if (Sn.snow) snowOnRidge(fx, cx + 10, 151 + down, 28);
  // Between the maples.
  for (const x of [cx - 21, cx + 11]) {
    shoji(kit, fx, [x, 169 + down, 10, 9], [x + 5]);
    kit.lights.push([x + 5, 174 + down, 13, '#ffb050']);
  }
  const leaves = season === 'spring' ? 'summer' : season;
  lowered(kit, Math.min(down, 9), () => {
    mossGarden(kit, span);
    for (const [dx, seed] of [
      [-32, 3],
      [0, 4],
      [32, 5],
    ]) {
      gardenTree(fx, cx + dx, 172, 9, leaves, seed, 188);
    }
  });
  for (const [from, to] of [
    [x0, cx - 46],
    [cx + 46, x1],
  ]) {
    for (let X = from + 16, i = 0; X < to - 14; X += 46, i++)
      gardenTree(fx, X, 166 + 2 * (i % 2), 12, season, i + 1, 178);
    walls(kit, from, to, '#e8e2d4', '#3a3e48', true);
    stones(fx, from, to, 192, 4, 5, '#8a867c');
  }
  for (const x of [cx - 21, cx + 11]) lightFrom(kit, x - 1, 182 + down, 12, 18 - down);
  // It stands where the moss meets the wall.
  toro(kit, fx, cx + 45, 201, 17);
  R(fx, cx - 46, 172, 10, 28, '#5a4030');
  roofBand(fx, cx - 41, 166, 6, 10, 22, '#3a3e48');
  R(fx, cx - 44, 178, 6, 22, '#2a1e18');
  stoneSteps(fx, cx - 41, 200, 3, 8);
  kit.lm = [cx - 50, 149 + down, 100, 51 - down];
  vAnimal(kit, 'frog', x0 + 40, x1 - 40, 0.97, 'sit');
};

const PEAK = ['#1e3e30', '#24483a', '#2e5e4e'];
const SNOWY_PEAK = ['#2a4a3e', '#d8e2ec', '#1e3e30'];

function gateOnTheSlope(kit: StreetKit, cx: number): void {
  const { fx, emx, lights, Sn } = kit;
  R(fx, cx - 18, 156, 36, 2, '#2a2226');
  for (const post of [cx - 16, cx + 12]) R(fx, post, 158, 4, 18, '#c8402a');
  for (const wall of [cx - 12, cx + 6]) R(fx, wall, 160, 6, 14, '#f0eadc');
  R(fx, cx - 6, 160, 12, 16, '#2a1e18');
  R(emx, cx - 5, 162, 10, 12, '#ffcf80');
  R(fx, cx - 18, 158, 36, 2, '#c8402a');
  roofBand(fx, cx, 147, 9, 22, 46, '#34343c');
  if (Sn.snow) for (const k of [0, 1]) R(fx, cx - 11 - k, 146 + k, 22 + 2 * k, 1, '#ffffff');
  lights.push([cx, 166, 12, '#ffb860']);
}

/** Half the width of such a tree: the street's end meets its beginning in a wide window, and would cut the last one. */
const CEDAR = 16;

/** Kurama's gate at the top of its stairs, between lanterns and tall cedars. */
const p20Kura: DistrictBuilder = function* (kit, span) {
  const { fx, r, Sn } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 108 + 26 * ((X - cx) / (0.6 * (x1 - x0))) ** 2 + 4 * sin(0.2 * X);
  yield* hill(kit, span, ridge, 200, Sn.snow ? SNOWY_PEAK : PEAK, 2);
  for (let X = x0 + 2; X < x1; ) {
    if (Math.abs(X - cx) >= 26) {
      const h = inView(kit, 52 + floor(22 * r()));
      if (X < x1 - CEDAR) wCedar(fx, X, 200, h, Sn, SLIM);
    }
    X += 8 + floor(7 * r());
  }
  yield;
  for (let j = 0; j < 14; j++) {
    const half = 16 - floor(j / 2);
    R(fx, cx - half, 198 - 3 * j, 2 * half, 2, '#a8a49a');
    R(fx, cx - half, 200 - 3 * j, 2 * half, 1, '#7a766c');
  }
  for (let j = 0; j < 4; j++) {
    redLantern(kit, fx, cx - 20 + 3 * j, 198 - 9 * j, 8);
    redLantern(kit, fx, cx + 18 - 3 * j, 198 - 9 * j, 8);
  }
  const down = lower(kit, 146);
  lowered(kit, down, () => gateOnTheSlope(kit, cx));
  kit.lm = [cx - 24, 146 + down, 48, 54 - down];
  vAnimal(kit, 'monkey', x0 + 10, x1 - 10, 0.95);
  vAnimal(kit, 'kite', x0, x1, 0, 'fly');
};

/** The straw rope under the gate's beam, with its paper streamers. */
function strawRope({ fx }: StreetKit, cx: number): void {
  const sag = (j: number) => round(2 * (1 - j ** 2 / 81));
  for (let j = -9; j <= 9; j++) {
    P(fx, cx + j, 176 + sag(j), '#d8c890');
    if (j % 2 === 0) P(fx, cx + j, 177 + sag(j), '#a89458');
  }
  for (const j of [-6, -2, 2, 6]) {
    const s = 178 + sag(j);
    P(fx, cx + j, s + 1, '#ffffff');
    P(fx, cx + j + 1, s + 2, '#ffffff');
    P(fx, cx + j, s + 3, '#ffffff');
  }
}

export const kurama: DistrictBuilder = function* (kit, span, rows) {
  const { fx } = kit;
  const { cx } = span;
  yield* p20Kura(kit, span, rows);
  const first = () => {
    torii(fx, cx, 187, 24, 21, '#d8402a');
    strawRope(kit, cx);
    R(fx, cx - 2, 167, 4, 5, '#2a2226');
    R(fx, cx - 1, 168, 2, 3, '#d4af37');
  };
  inFront(kit, cx - 20, cx + 20, () => lowered(kit, lower(kit, 146, 13), first));
};

const STONES = ['#b8a688', '#a08e72', '#ac9a80'];
const CRESTS = ['#c8303a', '#2a3a6a'];

/** A hanging banner with the three scales of the castle's lords. */
function crestBanner({ fx }: StreetKit, x: number, colour: string): void {
  R(fx, x - 1, 175, 8, 1, '#3a2a22');
  R(fx, x, 176, 6, 15, colour);
  R(fx, x + 5, 177, 1, 14, darker(colour, 0.2));
  for (const [dx, y] of [
    [2, 179],
    [1, 181],
    [3, 181],
  ]) {
    R(fx, x + dx, y, 2, 1, '#f4f0e6');
  }
}

/** A white wall under dark tiles on warm stones; maples and pines look over it. */
function moatWall(kit: StreetKit, x0: number, x1: number): void {
  const { fx, season, Sn } = kit;
  const w = x1 - x0;
  for (let X = x0 + 16, i = 0; X < x1 - 10; X += 26, i++) {
    if (i % 3 === 2) pine(fx, X, 186, 22);
    else if (!Sn.snow) gardenTree(fx, X, 172 - (i % 3), 9, season, X, 188);
  }
  R(fx, x0, 188, w, 12, '#86765e');
  [188, 192, 196].forEach((y, row) => {
    for (let X = x0 + (row === 1 ? 3 : 0); X < x1; X += 7) {
      R(fx, X, y, min(6, x1 - X), 3, STONES[floor(3 * hash(0.7 * X + row))]);
    }
  });
  R(fx, x0, 180, w, 8, '#f0eadc');
  R(fx, x0, 187, w, 1, '#c8bca4');
  for (let X = x0 + 7; X < x1 - 2; X += 12) R(fx, X, 183, 2, 2, '#3a3a42');
  roofBand(fx, x0 + w / 2, 177, 3, w, w + 2, '#34404a', true);
  if (Sn.snow) R(fx, x0, 176, w, 2, '#ffffff');
  for (let X = x0 + 28, i = 0; X < x1 - 12; X += 52, i++) crestBanner(kit, X, CRESTS[i % 2]);
}

export const odawara: DistrictBuilder = function* (kit, span) {
  const { bx, fx, season, Sn } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 150 + 26 * ((X - cx) / (0.6 * (x1 - x0))) ** 2;
  yield* hill(kit, span, ridge, 200, forestPal(season, '#2e5a3a'), 3);
  // Before the keep is painted: the middle tree would hide it.
  if (season === 'spring') {
    for (let j = 0; j < 3; j++) gardenTree(bx, round(x0 + 30 + (j * (x1 - x0 - 60)) / 2), 170, 11, season, 3 + j, 188);
  }
  const down = lower(kit, 124, 6);
  const top = topOf(kit, 124);
  // With its fish the keep is an eighth higher than it says.
  castle(fx, cx, 188 + down, round((188 + down - top) / 1.14), '#f4f2ec', '#34404a', null, '#9a968c');
  pine(bx, cx - 44, 186, 26, Sn.snow);
  pine(bx, cx + 38, 186, 24, Sn.snow);
  // Down to its kerb the moat is full: the hill would show under the water.
  R(bx, cx - 36, 187 + down, 72, 13 - down, '#4a6a7a');
  waterRect(bx, cx, 190 + down, 50, 3, '#4a6a7a');
  R(fx, cx - 34, 198, 68, 2, '#9a968c');
  moatWall(kit, x0, cx - 34);
  moatWall(kit, cx + 34, x1);
  R(fx, cx - 16, 186 + down, 32, 2, '#c8402a');
  for (let X = cx - 16; X <= cx + 16; X += 8) R(fx, min(X, cx + 15), 184 + down, 1, 4, '#a8302a');
  R(fx, cx - 16, 184 + down, 32, 1, '#d8502a');
  for (const x of [x0 + 16, cx - 40, cx + 40, x1 - 16]) toro(kit, fx, x, 200, 14);
  kit.lm = [cx - 36, top, 72, 196 - top];
  vAnimal(kit, 'crow', x0, x1, 0.95);
};

const ROOF = '#2a2a32';
const WIDTHS = [13, 11, 9];
/** Rows that the middle storey can lose before it goes altogether. */
const SPARE = 8;
/** The storeys' rows where `over` rows of the tower have no room; the bell's is always whole. */
const storeys = (over: number) => (over > SPARE ? [min(16, 32 - over), 0, 13] : [16, 13 - over, 13]);

/** Answers its top row. */
function bellTower(kit: StreetKit, cx: number): number {
  const { fx, emx, Sn, lights } = kit;
  R(fx, cx - 9, 194, 18, 6, '#8a867c');
  R(fx, cx - 9, 194, 18, 1, '#a8a49a');
  let foot = 194;
  const over = lower(kit, 137);
  storeys(over).forEach((h, i) => {
    if (h < 5) return;
    const w = WIDTHS[i] + (over > SPARE ? 4 : 0);
    const [left, top] = [cx - floor(w / 2), foot - h];
    R(fx, left, top, w, h, i === 2 ? '#3a2a20' : '#4a3426');
    for (const edge of [left, left + w - 1]) R(fx, edge, top, 1, h, '#2a1e18');
    for (let X = left + 3; X < left + w - 2; X += 3) R(fx, X, top + 2, 1, h - 4, '#2a1e18');
    if (i === 2) {
      R(fx, left + 2, top + 3, w - 4, h - 6, '#1a1210');
      R(emx, left + 2, top + 3, w - 4, 2, '#ffcf80');
      oval(fx, cx, top + 8, 2, 3, '#a87a3a');
      P(fx, cx - 1, top + 6, '#d4a050');
    }
    roofBand(fx, cx, top - 3, 3, w - 2, w + 8, ROOF);
    if (Sn.snow) R(fx, cx - floor(w / 2), top - 4, w - 1, 1, '#ffffff');
    foot = top - 3;
  });
  R(fx, cx, foot - 5, 1, 5, '#5a4a3a');
  P(fx, cx, foot - 6, '#d4af37');
  lights.push([cx, 170, 8, '#ffb860']);
  return foot - 6;
}

/** Kawagoe's bell tower among the black houses. */
export const kawagoe: DistrictBuilder = function* (kit, { x0, x1, cx, st }) {
  const { fx, season } = kit;
  yield* facadeRow(kit, x0, cx - 18, 'lattice', st, ['lattice', 'shop']);
  kura(kit, cx + 20, max(20, min(40, x1 - cx - 24)), true);
  if (x1 - cx - 66 > 26) yield* facadeRow(kit, cx + 64, x1, 'shop', st, ['shop', 'lattice']);
  // Against the black houses, the colour of the season.
  for (const x of [cx - 15, cx + 13]) gardenTree(fx, x, 174, 11, season, x);
  const top = bellTower(kit, cx);
  kit.lm = [cx - 12, top, 24, 200 - top];
  vAnimal(kit, 'sparrow', x0, x1, 0.9, 'roam', 2);
};
