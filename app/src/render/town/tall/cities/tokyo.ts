// Tokyo: the old downtown under a skyline, around the gate with the great lantern.

import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { darker, lighter } from '../../../scenery/shades';
import { bigGate, fuji, latTower, pagoda, roofBand } from '../../landmarks';
import { chochin, forestPal, hillSlices, neon, type Slices, streetStone, winGrid } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { block, type CityBuilder, either, everywhere, FOOT, H, hiding, pieces, speckles, W } from './brush';

const SHOPS = [
  ['#d8ccb4', '#c8102e', '#ff5ad8'],
  ['#c8bca4', '#2a3a6a', '#5af0ff'],
  ['#b8b0a0', '#3e7a4a', '#ffd23f'],
];
const CLOTHS = ['#2a3a6a', '#c8343e', '#f4f0e6'];

/** An open shop with hanging goods under a plain upper storey. */
function tokyoShop(kit: TallKit, x: Ctx, X: number, w: number, top: number, seed: number): void {
  const { emx } = kit;
  const [wall, awning, sign] = SHOPS[seed % 3];
  const mid = top + 22;
  block(x, X, top, w, FOOT, wall);
  roofBand(x, X + w / 2, top - 3, 3, w - 2, w + 2, '#5a6070', true);
  winGrid(kit, x, X + 4, top + 5, w - 10, 12, 5, 5, 3, 2, 0.6, '#f6c870', seed);
  R(x, X - 1, mid, w + 2, 3, awning);
  R(x, X - 1, mid, w + 2, 1, '#f4f0e6');
  R(x, X + 2, mid + 3, w - 4, FOOT - mid - 3, '#3a2a22');
  const rows = FOOT - mid - 13;
  R(emx, X + 3, mid + 10, w - 6, rows, '#ffc878');
  for (let bar = X + 3; bar < X + w - 3; bar += 7) emx.clearRect(bar, mid + 10, 1, rows);
  // The shopkeeper stands before his lamp.
  emx.clearRect(X + (w >> 1) - 4, mid + 12, 8, FOOT - mid - 15);
  R(x, X + 3, mid + 5, w - 6, FOOT - mid - 8, '#6a5040');
  for (let k = X + 3; k < X + w - 3; k += 6) {
    R(x, k, mid + 3, 5, 7, CLOTHS[(k + seed) % 3]);
    P(x, k + 2, mid + 5, '#f4f0e6');
  }
  neon(kit, x, seed % 2 ? X + 1 : X + w - 10, top + 2, 9, 26, sign, 11 * seed);
  chochin(kit, x, X + (w >> 1), mid + 4, '#e8402a');
}

const SKYLINE = [
  [0, 22, 104],
  [20, 16, 90],
  [34, 24, 112],
  [56, 18, 82],
  [72, 26, 100],
  [96, 14, 116],
  [108, 22, 94],
  [128, 16, 108],
  [142, 18, 88],
  [158, 22, 102],
];
const CONCRETE = ['#7a8b99', '#8a96a8', '#6a7a8e', '#9aa4b4'];

function skyline({ bx, behind }: TallKit): void {
  // The alley that one sees through the gate.
  R(bx, 0, 176, W, 24, '#9a968e');
  SKYLINE.forEach(([X, w, top], i) => {
    const colour = CONCRETE[i % 4];
    behind.emx.clearRect(X, top, w, 176 - top);
    block(bx, X, top, w, 176, colour);
    R(bx, X, top, w, 1, lighter(colour, 0.3));
    winGrid(behind, bx, X + 2, top + 3, w - 4, 170 - top, 1, 1, 1, 2, 0.4, '#f2d48a', 13 * i, darker(colour, 0.25));
    if (i % 3) return;
    R(bx, X + (w >> 1), top - 4, 1, 4, '#5a5a64');
    behind.blink.push([X + (w >> 1), top - 5]);
  });
}

function polesAndWires(x: Ctx): void {
  for (const pole of [3, 176]) {
    R(x, pole, 120, 2, 80, '#5a5450');
    R(x, pole - 4, 124, 10, 1, '#3a3430');
    R(x, pole - 3, 130, 8, 1, '#3a3430');
  }
  for (let k = 0; k < 3; k++) {
    for (let X = 0; X < W; X++) {
      const u = X / W;
      P(x, X, 124 + 3 * k + Math.round(36 * u * (1 - u) * (0.6 + 0.2 * k)), '#2a2430');
    }
  }
}

function road(x: Ctx, snow: boolean): void {
  R(x, 0, 200, W, 8, '#b8b4ac');
  R(x, 0, 200, W, 1, '#d8d4cc');
  R(x, 0, 207, W, 1, '#8a867c');
  R(x, 0, 208, W, H - 208, '#5a5e66');
  if (!snow) speckles(x, 160, [0, W, 3.7], [208, 112, 1.1], either('#6a6e76', '#4e525a'));
  R(x, 0, 290, W, 1, '#e8e8ec');
  for (let X = 4; X < W; X += 12) R(x, X, 294, 7, 20, '#e8e8ec');
}

function* street(kit: TallKit, season: string): Slices {
  const { bx, fx, behind } = kit;
  fuji(bx, 22, 134, 44, 13, season === 'summer' ? 0.1 : 0.45, '#8a9ccc', W);
  skyline(kit);
  latTower(bx, 152, 176, 132).forEach(([x, y], i) => {
    behind.lights.push([x, y, 8 - 2 * i, '#ff9a4a']);
  });
  kit.tower = [152, 176, 132];
  floodlit(kit.back, behind.em, () => hiding(kit.back, behind.em, () => pagoda(bx, 22, 180, 76, '#c8102e', '#3a3e4a')));
  yield;
  tokyoShop(kit, fx, 0, 54, 152, 0);
  tokyoShop(kit, fx, 126, 54, 150, 1);
  floodlit(kit.front, kit.em, () => bigGate(kit, fx, 90, FOOT, 66, 60));
  polesAndWires(fx);
  road(fx, season === 'winter');
}

type Tower = readonly [x: number, w: number, top: number];
const TOWERS: readonly Tower[] = [
  [0, 30, 128],
  [28, 22, 118],
  [120, 26, 124],
  [146, 34, 114],
];
/** Beside the gate they stand close together. */
const MORE_TOWERS: readonly Tower[] = [
  [0, 26, 122],
  [24, 20, 108],
  [44, 28, 130],
  [70, 18, 116],
  [86, 30, 126],
  [116, 22, 104],
  [136, 24, 120],
  [156, 24, 112],
];

function towers({ bx, behind }: TallKit, list: readonly Tower[], left: number): void {
  list.forEach(([x, w, top], i) => {
    const X = left + x;
    behind.emx.clearRect(X, top, w, 190 - top);
    block(bx, X, top, w, 190, i % 2 ? '#7a8b99' : '#8a96a8', 0);
    winGrid(behind, bx, X + 2, top + 3, w - 4, 60, 1, 1, 1, 2, 0.4, '#f2d48a', 7 * i, '#5a6a7e');
  });
}

/** The paved way that leads on behind the gate; its joints draw together with the distance. */
function forecourt(x: Ctx): void {
  R(x, 0, 168, W, 94, '#bab6ac');
  for (let y = 171, step = 3; y < 262; y += step, step += 2) R(x, 0, y, W, 1, '#a8a49a');
}

function* gate(kit: TallKit, season: string): Slices {
  const { bx, fx, from, to } = kit;
  everywhere(kit, bx, forecourt);
  for (const left of pieces(kit)) towers(kit, left ? MORE_TOWERS : TOWERS, left);
  const trees = (X: number) => 176 + 4 * Math.sin(0.09 * X) + 2 * Math.sin(0.31 * X);
  yield* hillSlices(bx, from, 0, trees, 194, forestPal(season), 3);
  yield* hillSlices(bx, W, to, trees, 194, forestPal(season), 5);
  latTower(bx, 36, 168, 118);
  // What the gate's roof leaves of it: the rest must not shine through the tiles.
  kit.tower = [36, 90, 40];
  yield;
  floodlit(kit.front, kit.em, () => {
    pagoda(fx, 160, 232, 150, '#c8102e', '#3a3e4a');
    bigGate(kit, fx, 84, 262, 148, 172);
  });
  everywhere(kit, fx, (x) => streetStone(x, 262, '#a8a49a', '#8a867c', season === 'winter', 5));
  for (const X of [5, 173]) R(fx, X, 190, 1, 73, '#3a2a22');
  for (const y of [196, 210, 224, 238, 252]) {
    chochin(kit, fx, 4, y, '#f4ecd8');
    chochin(kit, fx, 172, y, '#e8402a');
  }
}

export const tokyo: CityBuilder = (kit, season, lm) => (lm ? gate : street)(kit, season);
