// Osaka: signs, lanterns, an octopus and a giant bun over the canal that mirrors them all, under the castle.
import { line, P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery/oval';
import { castle, RR } from '../../landmarks';
import { chochin, forestPal, hillSlices, neon, type Slices, streetStone, winGrid } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { block, type CityBuilder, everywhere, hiding, pieces, W } from './brush';

const { exp, max, round, sin } = Math;

function octopus(x: Ctx, cx: number, cy: number, s: number): void {
  oval(x, cx, cy, 7 * s, 5 * s, '#e8604a');
  oval(x, cx - 2 * s, cy - 2 * s, 3 * s, 2 * s, '#ff8a6a');
  for (let t = 0; t < 5; t++) RR(x, cx - 7 * s + 3 * s * t, cy + 3 * s, 2 * s, 5 * s, t % 2 ? '#c8402a' : '#e8604a');
  for (const eye of [cx - 2 * s, cx + 2 * s]) {
    oval(x, eye, cy, s, s, '#ffffff');
    P(x, round(eye), round(cy), '#1a1622');
  }
  RR(x, cx - s, cy + 2 * s, 2 * s, s, '#a8302a');
}

function bun(x: Ctx, cx: number, cy: number, s: number): void {
  oval(x, cx, cy, 8 * s, 5 * s, '#f8f0e0');
  oval(x, cx - 2 * s, cy - 2 * s, 4 * s, 2 * s, '#ffffff');
  for (let p = 0; p < 4; p++) {
    line(x, round(cx), round(cy - 5 * s), round(cx - 4 * s + 3 * s * p), round(cy - s), '#e0d4c0');
  }
  R(x, round(cx - 9 * s), round(cy + 4 * s), round(18 * s), max(1, round(2 * s)), '#c8a060');
}

const PINK = '#ff3e7f';
const CYAN = '#00c2d1';
const YELLOW = '#ffd23f';
type Sign = readonly [x: number, y: number, w: number, h: number, colour: string, seed: number];

/** They hang on the far side of the canal. */
const signs = ({ behind, bx }: TallKit, ...list: readonly Sign[]) => {
  for (const [x, y, w, h, colour, seed] of list) {
    behind.emx.clearRect(x, y, w, h);
    neon(behind, bx, x, y, w, h, colour, seed);
  }
};

function lanterns({ behind, bx }: TallKit, X: number, Y: number, columns: number, rows: number, step: number): void {
  for (let r = 0; r < rows; r++) {
    for (let c = 0; c < columns; c++) {
      behind.emx.clearRect(X + 8 * c - 1, Y + step * r, 5, 6);
      chochin(behind, bx, X + 8 * c, Y + step * r, '#e8402a');
    }
  }
}

const keep = (x: Ctx, by: number, h: number) => castle(x, 22, by, h, '#f4f2ec', '#3e8e7e', '#e8c040', '#9a948a');

const OFFICES = [
  [96, 18, 78],
  [112, 14, 64],
  [124, 20, 86],
  [144, 16, 70],
  [160, 20, 82],
];

function offices({ behind, bx }: TallKit): void {
  OFFICES.forEach(([X, w, top], i) => {
    behind.emx.clearRect(X, top, w, 150 - top);
    block(bx, X, top, w, 150, i % 2 ? '#7a8b99' : '#8a96a8', 0);
    winGrid(behind, bx, X + 2, top + 3, w - 4, 140 - top, 1, 1, 1, 2, 0.45, '#f2d48a', 5 * i, '#5a6a7e');
    if (i % 2) behind.blink.push([X + (w >> 1), top - 1]);
  });
}

type Facade = readonly [x: number, w: number, top: number, colour: string];

function facades({ behind, bx }: TallKit, list: readonly Facade[], bottom: number, rows: number, pane: number): void {
  list.forEach(([X, w, top, colour], i) => {
    behind.emx.clearRect(X, top, w, bottom - top);
    block(bx, X, top, w, bottom, colour, 0.3);
    winGrid(behind, bx, X + 3, top + 3, w - 6, rows, pane, 2, 3, 3, 0.5, '#ffd890', 9 * i, '#2a2a36');
  });
}

function railing(x: Ctx, y: number, thick: number, postH: number, step: number, first: number): void {
  R(x, 0, y, W, thick, '#3a3a42');
  for (let X = first; X < W; X += step) R(x, X, y, thick, postH, '#3a3a42');
}

function walk(x: Ctx, y0: number, y1: number): void {
  R(x, 0, y0, W, y1 - y0, '#6a6a72');
  R(x, 0, y0, W, 1, '#8a8a92');
}

const QUARTER: readonly Facade[] = [
  [0, 40, 150, '#4a3a4a'],
  [40, 40, 138, '#5a4a3a'],
  [80, 40, 142, '#3a4a5a'],
  [120, 30, 116, '#4a2a3a'],
  [150, 30, 132, '#3a3a4e'],
];

/** What the quarter is known for glows over its signs. */
const shining = ({ back, behind }: TallKit, paint: () => void): void =>
  floodlit(back, behind.em, () => hiding(back, behind.em, paint));

function* street(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx } = kit;
  offices(kit);
  // It ends with the castle's wall, inside the picture.
  const ridge = (X: number) => 124 + 6 * sin(0.1 * X) - 6 * exp(-(((X - 22) / 16) ** 2)) + 4 * max(0, 7 - X);
  yield* hillSlices(bx, 0, 64, ridge, 152, forestPal(season, '#2e5a3a'), 2);
  shining(kit, () => keep(bx, 126, 48));
  facades(kit, QUARTER, 177, 24, 2);
  yield;
  signs(kit, [4, 156, 32, 9, PINK, 3]);
  shining(kit, () => octopus(bx, 60, 132, 1.4));
  signs(kit, [44, 146, 8, 28, CYAN, 17], [66, 150, 12, 9, YELLOW, 29]);
  lanterns(kit, 86, 150, 4, 2, 8);
  signs(kit, [84, 166, 32, 8, YELLOW, 41], [122, 120, 10, 42, PINK, 53]);
  signs(kit, [134, 128, 14, 9, CYAN, 61], [134, 140, 14, 9, YELLOW, 67]);
  shining(kit, () => bun(bx, 165, 128, 1.1));
  signs(kit, [152, 140, 26, 9, CYAN, 71], [154, 152, 8, 22, PINK, 79]);
  kit.canal = [177, 196];
  walk(fx, 194, 200);
  railing(fx, 186, 1, 8, 10, 2);
  streetStone(fx, 200, '#7e7e86', '#66666e', season === 'winter', 5);
}

const BANK: readonly Facade[] = [
  [0, 46, 130, '#4a3a4a'],
  [46, 46, 54, '#5a4a3a'],
  [92, 44, 76, '#3a4a5a'],
  [136, 44, 46, '#4a2a3a'],
];
/** Beside the great signs the bank goes on with lower houses. */
const MORE_BANK: readonly Facade[] = [
  [0, 38, 118, '#3a3a4e'],
  [38, 44, 134, '#5a4a3a'],
  [82, 34, 104, '#4a3a4a'],
  [116, 36, 126, '#3a4a5a'],
  [152, 28, 138, '#4a2a3a'],
];
const MORE_SIGNS: readonly Sign[] = [
  [5, 148, 28, 12, CYAN, 5],
  [44, 158, 12, 30, PINK, 9],
  [60, 148, 20, 12, YELLOW, 13],
  [86, 146, 12, 34, YELLOW, 19],
  [119, 148, 30, 12, PINK, 23],
  [157, 158, 12, 30, CYAN, 31],
];
const CANAL = [201, 246] as const;

/** The bank `left` of the scene's first column; its signs lie in the water, too. */
function moreBank(kit: TallKit, left: number): void {
  facades(
    kit,
    MORE_BANK.map(([x, ...rest]) => [left + x, ...rest]),
    201,
    30,
    3,
  );
  for (const [x, y, w, h, colour, seed] of MORE_SIGNS) {
    signs(kit, [left + x, y, w, h, colour, seed]);
    const [top, bottom] = CANAL;
    for (let row = top + 1; row < bottom; row += 2) {
      kit.emx.globalAlpha = 0.32 * (1 - (0.6 * (row - top)) / (bottom - top));
      R(kit.emx, left + x + 1 + round(sin(0.9 * row)), row, w - 2, 1, colour);
    }
    kit.emx.globalAlpha = 1;
  }
}

function* canal(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx, from } = kit;
  yield* hillSlices(bx, from, 76, (X) => 120 + 4 * sin(0.1 * X), 140, forestPal(season, '#2e5a3a'), 4);
  shining(kit, () => keep(bx, 122, 46));
  facades(kit, BANK, 201, 30, 3);
  yield;
  signs(kit, [4, 150, 38, 12, PINK, 5], [30, 166, 12, 30, YELLOW, 9]);
  shining(kit, () => octopus(bx, 68, 70, 2.6));
  signs(kit, [50, 100, 14, 60, CYAN, 13], [68, 110, 22, 12, YELLOW, 19], [68, 128, 22, 12, PINK, 23]);
  lanterns(kit, 96, 116, 5, 3, 9);
  signs(kit, [96, 150, 40, 12, CYAN, 31], [98, 168, 14, 28, PINK, 37], [140, 52, 16, 80, PINK, 43]);
  shining(kit, () => bun(bx, 166, 66, 1.8));
  signs(kit, [158, 90, 20, 12, CYAN, 47], [158, 106, 20, 12, YELLOW, 53], [142, 150, 34, 12, YELLOW, 59]);
  for (const left of pieces(kit)) if (left) moreBank(kit, left);
  kit.canal = [...CANAL];
  kit.boat = { y: 226 };
  everywhere(kit, fx, (x) => {
    walk(x, 244, 252);
    railing(x, 234, 2, 10, 12, 3);
    streetStone(x, 252, '#7e7e86', '#66666e', false, 5);
  });
}

export const osaka: CityBuilder = (kit, season, lm) => (lm ? canal : street)(kit, season);
