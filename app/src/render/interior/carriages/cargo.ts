// The cargo car: a box of planks with barred vents, and what the robot trades with.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { crate } from './crate';
import { boards, border, CAR_H, hole, rows, uprights } from './kit';

function vent(x: Ctx, box: Box): void {
  const [X, Y, w, h] = box;
  border(x, box, 2, '#5a3a22');
  hole(x, box);
  for (let bar = X + 5; bar < X + w; bar += 6) R(x, bar, Y, 1, h, '#3a3a42');
}

function barrel(x: Ctx, cx: number, Y: number): void {
  const X = cx - 9;
  R(x, X + 1, Y, 17, 22, '#8a5a34');
  R(x, X, Y + 4, 19, 14, '#8a5a34');
  R(x, X + 2, Y + 3, 2, 16, '#a8743e');
  R(x, X + 16, Y + 3, 2, 16, '#6a4226');
  for (const stave of [6, 10, 13]) R(x, X + stave, Y + 3, 1, 18, '#74482a');
  R(x, X, Y + 5, 19, 2, '#5a5a64');
  R(x, X, Y + 15, 19, 2, '#5a5a64');
  ell(x, cx, Y + 1, 8, 2, '#6a4226');
  ell(x, cx, Y, 8, 1, '#a8743e');
}

function sack(x: Ctx, cx: number, cy: number): void {
  ell(x, cx, cy + 2, 9, 7, '#d8c8a0');
  ell(x, cx - 2, cy, 6, 5, '#e8dcbc');
  R(x, cx - 2, cy - 9, 5, 3, '#e8dcbc');
  R(x, cx - 2, cy - 6, 5, 1, '#a8986a');
  R(x, cx - 8, cy + 9, 17, 1, '#a8986a');
  P(x, cx + 4, cy + 1, '#a8986a');
}

export function cargo(x: Ctx, win: readonly Box[]): void {
  rows(x, 0, CAR_H - 1, '#9a6a44');
  boards(x, 5, 6, '#74502e', 170);
  rows(x, 0, 33, '#6a4630');
  rows(x, 34, 37, '#5a3a22');
  uprights(x, 20, 45, 6, 0, 40, '#5a3a22');
  for (const box of win) vent(x, box);
  rows(x, 170, CAR_H - 1, '#7a5a3a');
  rows(x, 170, 173, '#4a3020');
  boards(x, 176, 8, '#5a4028');
  crate(x, 7, 186, 34, 30);
  crate(x, 9, 156, 28, 30);
  crate(x, 43, 196, 26, 20);
  barrel(x, 142, 190);
  barrel(x, 162, 196);
  sack(x, 112, 236);
  ell(x, 80, 244, 6, 2, '#a8845e');
  R(x, 76, 242, 8, 1, '#c8a070');
}
