// The passenger car: a long seat under its windows, seen across the aisle.
import { mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { type Box, CAR_L } from '../layouts';
import { boards, border, CAR_H, CAR_W, hole, rows, uprights } from './kit';

/**
 * Draws the car from the ceiling down, each helper filling its own band of rows. The rack lies
 * over the wall, the panes are cut after both, and sill, seat and floor close the picture below.
 * Nothing here depends on the carriage's state.
 */
function ceiling(x: Ctx): void {
  // The colour lightens down to row 12 and then holds: without the cap the share would go past 1.
  for (let y = 0; y < 46; y++) rows(x, y, y, mix('#d8ceb8', '#ece4d0', Math.min(1, y / 12)));
  rows(x, 44, 45, '#c8bea8');
  for (const lamp of CAR_L.passenger.lamps) {
    R(x, lamp - 8, 22, 16, 5, '#fff6dc');
    R(x, lamp - 8, 22, 16, 1, '#ffffff');
    R(x, lamp - 9, 27, 18, 1, '#b8b0a0');
  }
  rows(x, 34, 34, '#9aa0a8');
  for (let X = 6; X < CAR_W; X += 14) {
    R(x, X, 35, 1, 6, '#e8e0c8');
    R(x, X - 1, 41, 3, 3, '#f4f4f4');
    P(x, X, 42, '#b8b0a0');
  }
}

function rack(x: Ctx): void {
  rows(x, 54, 54, '#a8aeb6');
  rows(x, 55, 55, '#7a8088');
  // Every second column is left as wall, which makes the row look like netting.
  for (let X = 0; X < CAR_W; X += 2) P(x, X, 56, '#8a9098');
  rows(x, 57, 57, '#9aa0a8');
  rows(x, 58, 58, '#7a8088');
}

function pane(x: Ctx, window: Box): void {
  const [X, Y, w] = window;
  border(x, window, 2, '#a8aeb6');
  border(x, window, 1, '#d0d4da');
  hole(x, window);
  // A blind over the top nine rows of glass. It must follow the hole, or it would be cleared with
  // it. The pull hangs at w / 2, a whole column only if the width is even.
  R(x, X, Y, w, 9, '#e8dcc0');
  R(x, X, Y + 8, w, 1, '#c8b890');
  P(x, X + w / 2, Y + 9, '#8a7a5a');
}

function seat(x: Ctx): void {
  rows(x, 132, 151, '#3e7a5a');
  rows(x, 132, 133, '#5a9a74');
  rows(x, 150, 151, '#2a5a40');
  // One-pixel seams at columns 29, 59, 89 and on divide the long back into places 30 wide.
  uprights(x, 29, 30, 1, 133, 18, '#2e6a4a');
  rows(x, 152, 160, '#4a8a66');
  rows(x, 152, 152, '#6aaa84');
  rows(x, 161, 170, '#3a3a42');
  uprights(x, 1, 3, 1, 163, 6, '#2a2a30');
}

function floor(x: Ctx): void {
  rows(x, 171, CAR_H - 1, '#9a7a54');
  rows(x, 171, 173, '#6a4a2e');
  boards(x, 180, 9, '#7a5a3a');
  for (let j = 0, y = 180; y < CAR_H; j++, y += 9) {
    // The start moves 23 columns with each board and 23 is a third of 69, so the joints repeat
    // after three boards: 0, 23, 46, 0.
    for (let X = (23 * j) % 69; X < CAR_W; X += 69) R(x, X, y, 1, 9, '#7a5a3a');
  }
}

export function passenger(x: Ctx, win: readonly Box[]): void {
  ceiling(x);
  rows(x, 46, 125, '#efe6cc');
  rack(x);
  for (const window of win) pane(x, window);
  rows(x, 124, 126, '#c8b890');
  rows(x, 124, 124, '#e0d4b0');
  rows(x, 127, 131, '#a8743e');
  seat(x);
  floor(x);
}
