// The sleeper: two stacks of curtained berths with a ladder between them.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { boards, border, CAR_H, type CarriageState, hole, rows } from './kit';
import { goldOf } from './library';

/**
 * Two tables, one of stacks and one of berths, are crossed to draw four beds. The stack's index
 * also picks the blanket and the curtains' widths, so STACKS and the blanket pairs must keep the
 * same length and order. Walls and windows come first, then beds, curtains, ladder and floor.
 */
const STACKS = [6, 94];
const STACK_W = 80;

/** Base row, blanket on the left and on the right, and the reading lamp's row. */
const BERTHS = [
  [112, ['#4a7aa8', '#5a8a5a'], 48],
  [196, ['#c8504a', '#c8a040'], 126],
] as const;

function berth(x: Ctx, X: number, base: number, blanket: string, lamp: number): void {
  R(x, X, base, STACK_W, 8, '#6a4a32');
  R(x, X, base, STACK_W, 1, '#8a6a48');
  // Everything is measured from the base row: for 112 the mattress fills rows 104 to 111 and the
  // pillow starts at 100.
  R(x, X, base - 8, STACK_W, 8, '#e8e4dc');
  R(x, X + 4, base - 12, 16, 6, '#f8f6f0');
  R(x, X + 4, base - 7, 16, 1, '#d0ccc4');
  R(x, X + 24, base - 8, 52, 6, blanket);
  R(x, X + 24, base - 8, 4, 6, '#f8f6f0');
  R(x, X + 4, lamp, 5, 5, '#fff2c0');
}

/** It hangs at the stack's right end. */
function curtain(x: Ctx, end: number, top: number, w: number, bottom: number, gold: string): void {
  // The end column is left out and the bottom row is included: the upper left curtain covers
  // columns 36 to 85 and rows 44 to 99.
  R(x, end - w, top, w, bottom - top + 1, '#2e4a7a');
  for (let pleat = end - w + 2; pleat < end; pleat += 5) R(x, pleat, top, 1, bottom - top + 1, '#24385e');
  R(x, end - w, top - 2, w, 2, gold);
}

function ladder(x: Ctx): void {
  R(x, 84, 104, 2, 96, '#a88a40');
  R(x, 94, 104, 2, 96, '#a88a40');
  for (let y = 104; y < 200; y += 9) R(x, 84, y, 12, 2, '#c8a050');
}

export function sleeper(x: Ctx, win: readonly Box[], { tier }: CarriageState): void {
  const gold = goldOf(tier);
  rows(x, 0, CAR_H - 1, '#d8d0c0');
  rows(x, 0, 39, '#c8c0b0');
  rows(x, 38, 39, '#8a8478');
  for (const box of win) {
    border(x, box, 2, '#8a8e96');
    hole(x, box);
  }
  STACKS.forEach((X, i) => {
    for (const [base, blankets, lamp] of BERTHS) berth(x, X, base, blankets[i], lamp);
    // Curtains cover the beds behind them. Even the widest, 60 of 80 columns, leaves the first 20
    // free for pillow and lamp.
    curtain(x, X + STACK_W, 44, i ? 30 : 50, 99, gold);
    curtain(x, X + STACK_W, 124, i ? 60 : 24, 187, gold);
  });
  // Its 12 columns, 84 to 95, bridge the gap and overlap both stacks by two, so it comes after
  // their curtains.
  ladder(x);
  rows(x, 204, CAR_H - 1, '#5a4a3e');
  rows(x, 204, 205, '#3a2a22');
  boards(x, 210, 10, '#4a3a30');
}
