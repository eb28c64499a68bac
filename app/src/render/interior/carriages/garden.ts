// The garden car: a greenhouse under a glass roof.
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { canopy } from '../../scenery';
import type { Box } from '../layouts';
import { boards, CAR_H, CAR_W, type CarriageState, hole, rows, uprights } from './kit';

export const GREENS = ['#3e8a34', '#5aae44', '#2e6a2a', '#6ac050'];
const LEAVES: Readonly<Record<string, readonly string[] | undefined>> = {
  autumn: ['#d8402a', '#f07a2c', '#c8a040'],
  spring: ['#f8c4d4', '#f0a0b8', '#5e8a4e'],
};
const FLOWERS = ['#ff8aa8', '#ffd24a', '#ffffff', '#c08aff'];

function glass(x: Ctx, win: readonly Box[]): void {
  for (const box of win) hole(x, box);
  uprights(x, 0, 22, 2, 0, 132, '#5a6a5a');
  rows(x, 40, 59, '#d0dcc8');
  rows(x, 40, 41, '#5a6a5a');
  rows(x, 58, 59, '#5a6a5a');
  rows(x, 130, 132, '#5a6a5a');
}

function basket(x: Ctx, cx: number): void {
  R(x, cx, 40, 1, 24, '#5a4a3a');
  R(x, cx - 6, 64, 13, 8, '#a8784a');
  R(x, cx - 6, 64, 13, 2, '#c8985a');
  for (let s = 0; s < 12; s++) R(x, cx - 6 + s, 72 + 3 * (s % 4), 1, 4 + 3 * (s % 3), s % 2 ? '#4e9a3a' : '#6ab84a');
}

function pottingTable(x: Ctx, leaves: readonly string[]): void {
  R(x, 76, 166, 3, 30, '#4a2a18');
  R(x, 101, 166, 3, 30, '#4a2a18');
  R(x, 74, 160, 32, 6, '#5a3a22');
  R(x, 74, 160, 32, 1, '#7a5a3a');
  line(x, 90, 149, 85, 140, '#5a3e2e');
  line(x, 90, 149, 96, 138, '#5a3e2e');
  R(x, 80, 150, 20, 10, '#4a5a6a');
  R(x, 80, 150, 20, 2, '#6a7a8a');
  ell(x, 84, 139, 4, 2, leaves[0]);
  ell(x, 96, 137, 4, 2, leaves[1]);
  ell(x, 90, 134, 4, 2, leaves[0]);
}

function pottedTree(x: Ctx, X: number, leaves: readonly string[]): void {
  R(x, X + 9, 120, 3, 56, '#5a3e2e');
  R(x, X, 176, 20, 22, '#c0603a');
  R(x, X + 17, 179, 3, 19, '#9a4a2a');
  R(x, X - 2, 176, 24, 3, '#d87a4a');
  canopy(x, X + 10, 116, 16, leaves, X);
}

function flowerBed(x: Ctx): void {
  rows(x, 200, 209, '#6a4a32');
  for (let X = 2; X < CAR_W; X += 3) {
    P(x, X, 199, '#4e9a3a');
    P(x, X, 198 - (X % 3), FLOWERS[X % 4]);
  }
}

export function bench(x: Ctx): void {
  R(x, 54, 242, 3, 16, '#6a4a2e');
  R(x, 123, 242, 3, 16, '#6a4a2e');
  R(x, 50, 236, 80, 6, '#a8845e');
  R(x, 50, 236, 80, 1, '#c8a478');
}

export function garden(x: Ctx, win: readonly Box[], { season }: CarriageState): void {
  const leaves = LEAVES[season] ?? GREENS.slice(0, 3);
  rows(x, 0, CAR_H - 1, '#e4ecdc');
  glass(x, win);
  for (const cx of [22, 68, 114, 160]) basket(x, cx);
  rows(x, 133, 172, '#c8d4c0');
  pottingTable(x, leaves);
  pottedTree(x, 12, GREENS);
  pottedTree(x, 148, leaves);
  rows(x, 200, CAR_H - 1, '#7a6a52');
  boards(x, 206, 12, '#6a5a44');
  flowerBed(x);
  bench(x);
}
