// The library car: dark wood, a wall of books with its ladder, and two armchairs.
import { hash } from '../../../art/kit';
import { line, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { boards, border, CAR_H, type CarriageState, hole, rows, uprights } from './kit';

/**
 * Paints from back to front with opaque colours: panelling, wall, framed windows, shelves, ladder,
 * floor and furniture. The tier matters only for the gold, chosen once and handed on. The wall
 * comes before the windows, since laying it later would fill their holes again.
 */
export const BOOKS = ['#c8343e', '#2a5ab0', '#e8c040', '#3e8a4a', '#8a4ab0', '#e8782a', '#f4f0e6', '#7a4a2a'];

export const goldOf = (tier: number): string => (tier === 4 ? '#d4af37' : '#c8a050');

function shelves(x: Ctx): void {
  R(x, 52, 46, 76, 126, '#2a1810');
  // The pitch of 15 rows is 13 for books and 2 for the board, so the last shelf starts at 157 and
  // its board ends on row 171, just above the floor.
  for (let s = 0; s < 8; s++) {
    const top = 52 + 15 * s;
    for (let X = 54; X <= 125; X++) {
      const h = hash(1.3 * X + 7 * s);
      if (h >= 0.86) continue;
      const short = h < 0.25 ? 3 : 0;
      // Short books lose their rows at the top and still stand on the board. The 8 must stay the
      // length of BOOKS.
      R(x, X, top + short, 1, 13 - short, BOOKS[(3 * X + 5 * s) % 8]);
    }
    R(x, 52, top + 13, 76, 2, '#6a4a2e');
  }
  R(x, 50, 46, 2, 126, '#3a2418');
  R(x, 128, 46, 2, 126, '#3a2418');
}

function ladder(x: Ctx): void {
  // A rung follows the rails' slope of 16 columns in 188 rows: at row 144 it starts at 100 + 8 =
  // 108.
  for (let y = 60; y < 238; y += 12) R(x, 100 + Math.floor((16 * (y - 50)) / 188 + 0.5), y, 7, 1, '#c89a5a');
  line(x, 100, 50, 116, 238, '#a87a4a');
  line(x, 106, 50, 122, 238, '#a87a4a');
}

/** The tall back stands at the chair's outer end. */
function armchair(x: Ctx, X: number, back: number): void {
  R(x, X + 2, 162, 3, 10, '#3a2418');
  R(x, X + 29, 162, 3, 10, '#3a2418');
  R(x, back, 120, 6, 42, '#7a1e2e');
  R(x, back + 1, 119, 4, 1, '#7a1e2e');
  R(x, back + 1, 121, 1, 38, '#9a3444');
  R(x, X, 150, 34, 12, '#8a2a3a');
  R(x, X, 150, 34, 2, '#b04a5a');
  for (const arm of [X, X + 30]) {
    R(x, arm, 140, 4, 22, '#7a1e2e');
    R(x, arm, 140, 4, 1, '#b04a5a');
  }
}

function readingTable(x: Ctx, gold: string): void {
  R(x, 88, 157, 4, 15, '#4a3020');
  R(x, 82, 154, 16, 3, '#6a4a2e');
  R(x, 82, 154, 16, 1, '#8a6a42');
  R(x, 89, 149, 2, 5, gold);
  R(x, 89, 136, 2, 6, gold);
  R(x, 86, 142, 8, 6, '#3e8a4a');
  R(x, 87, 142, 1, 5, '#5aae64');
  R(x, 86, 148, 8, 1, '#5ac06a');
}

export function library(x: Ctx, win: readonly Box[], { tier }: CarriageState): void {
  const gold = goldOf(tier);
  rows(x, 0, 45, '#3a2418');
  uprights(x, 9, 20, 2, 0, 40, '#5a3a22');
  rows(x, 40, 45, '#5a3a22');
  rows(x, 40, 40, gold);
  rows(x, 46, 171, '#5a3a26');
  for (const box of win) {
    // Each border fills the box as well, so the smaller one leaves a single pixel of gold and the
    // hole has to come last.
    border(x, box, 3, gold);
    border(x, box, 2, '#3a2418');
    hole(x, box);
  }
  shelves(x);
  ladder(x);
  rows(x, 172, CAR_H - 1, '#4a2a1e');
  boards(x, 180, 9, '#3a2018');
  R(x, 20, 236, 140, 40, '#8a3a2a');
  R(x, 22, 238, 136, 36, '#a84a32');
  for (let X = 24; X < 158; X += 8) {
    R(x, X, 240, 1, 1, gold);
    R(x, X, 272, 1, 1, gold);
  }
  armchair(x, 14, 14);
  armchair(x, 132, 160);
  readingTable(x, gold);
}
