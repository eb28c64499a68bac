// The lounge: dark wood, crimson velvet and gold.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { border, CAR_H, CAR_W, diamonds, hole, rows, uprights } from './kit';

/**
 * Builds the room in layers: ceiling and panelling, dressed windows, the bench across the full
 * width, then carpet and two tables. It reads nothing of the carriage's state, so this painting is
 * the same for every season and tier. The bench follows the windows and hides any drape that
 * reaches below row 123.
 */
const GOLD = '#c8a050';

function drape(x: Ctx, X: number, [, Y, , h]: Box): void {
  R(x, X, Y - 4, 8, h + 10, '#a8304a');
  // Folds at the second, fifth and eighth column of the eight.
  for (let fold = X + 1; fold < X + 8; fold += 3) R(x, fold, Y - 4, 1, h + 10, '#7a1e34');
  R(x, X, Y + 24, 8, 2, '#e8c060');
}

function window(x: Ctx, box: Box): void {
  const [X, Y, w] = box;
  border(x, box, 3, GOLD);
  border(x, box, 2, '#8a6a2a');
  hole(x, box);
  // The two drapes mirror each other: each covers two columns of frame and six of glass. They must
  // follow the hole, which would cut them away.
  drape(x, X - 2, box);
  drape(x, X + w - 6, box);
  R(x, X - 4, Y - 6, w + 8, 4, '#7a1e34');
  for (let fringe = X - 3; fringe < X + w + 4; fringe += 4) P(x, fringe, Y - 2, GOLD);
}

function bench(x: Ctx): void {
  rows(x, 124, 127, '#3a2418');
  rows(x, 128, 149, '#8a2a3a');
  rows(x, 128, 129, '#a8344a');
  for (let X = 5; X < CAR_W; X += 10) P(x, X, 136, '#5a1a28');
  rows(x, 150, 159, '#a8344a');
  rows(x, 150, 150, '#c8546a');
  rows(x, 160, 169, '#4a2818');
}

function teaTable(x: Ctx, cx: number): void {
  // The shadow, stem, foot and top have odd widths about cx, which keeps them centred on one
  // column.
  R(x, cx - 12, 238, 25, 1, '#5a1a28');
  R(x, cx - 1, 210, 3, 28, '#4a2a18');
  R(x, cx - 1, 210, 1, 28, '#6a4a2a');
  R(x, cx - 5, 236, 11, 2, '#4a2a18');
  ell(x, cx, 208, 13, 3, '#6a4a2a');
  ell(x, cx, 207, 12, 2, '#8a6a42');
  // A white teapot, and a cup of green tea.
  ell(x, cx - 4, 203, 4, 2, '#f4ecdc');
  R(x, cx - 7, 205, 7, 1, '#d8ccb8');
  P(x, cx - 4, 200, '#d8ccb8');
  R(x, cx + 1, 202, 2, 1, '#f4ecdc');
  R(x, cx - 10, 202, 1, 3, '#d8ccb8');
  R(x, cx + 5, 203, 5, 3, '#f4ecdc');
  R(x, cx + 6, 203, 3, 1, '#8ab06a');
}

export function lounge(x: Ctx, win: readonly Box[]): void {
  rows(x, 0, 45, '#f2e6cc');
  uprights(x, 14, 30, 3, 0, 40, '#a8743e');
  rows(x, 40, 45, '#8a5a34');
  rows(x, 40, 40, GOLD);
  rows(x, 46, 169, '#5a3a26');
  uprights(x, 2, 22, 18, 48, 10, '#6a4630');
  for (const box of win) window(x, box);
  R(x, 86, 76, 8, 6, GOLD);
  R(x, 87, 70, 6, 6, '#fff2c0');
  bench(x);
  rows(x, 170, CAR_H - 1, '#7a2a3a');
  rows(x, 170, 173, '#5a1a28');
  // The shift of 8 is half the spacing of 16, so rows start in turn at columns 4 and 12.
  diamonds(x, 182, 16, 16, 8, GOLD);
  teaTable(x, 46);
  teaTable(x, 134);
}
