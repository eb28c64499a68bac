// The tea room car: plaster, sliding paper screens, an alcove with its scroll, and tatami.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { border, CAR_H, CAR_W, type CarriageState, hole, rows, uprights } from './kit';

/**
 * Lays ceiling and wall, cuts the windows and slides a screen over part of each, then sets the
 * alcove, the mats and two tables before them. The season changes a single thing, the flower in
 * the vase. Scattered marks take their places from a hash of their index, so repainting puts them
 * where they were.
 */
const BLOSSOM: Readonly<Record<string, string | undefined>> = { autumn: '#e8502a', winter: '#e8323a' };
/**
 * Seasons without an entry, unknown names among them, get the pink.
 */
export const blossomOf = (season: string): string => BLOSSOM[season] ?? '#f4a8c0';

/** A paper screen slid over the left half of the glass. */
function screen(x: Ctx, [X, Y, w, h]: Box): void {
  const half = w / 2;
  R(x, X, Y, half, h, '#f2ead6');
  // Bars stop short of the two columns kept for the screen's edge post. With glass 40 wide the
  // screen is 20, the bars stand at 6 and 13, and the post takes 18 and 19.
  for (let bar = X + 6; bar < X + half - 2; bar += 7) R(x, bar, Y, 1, h, '#a88a60');
  for (let rail = Y + 9; rail < Y + h; rail += 9) R(x, X, rail, half, 1, '#a88a60');
  R(x, X + half - 2, Y, 2, h, '#6a4a30');
}

function alcove(x: Ctx, season: string): void {
  R(x, 74, 52, 32, 118, '#d8ccac');
  R(x, 72, 50, 36, 3, '#5a3a22');
  R(x, 72, 53, 3, 117, '#5a3a22');
  R(x, 105, 53, 3, 117, '#5a3a22');
  R(x, 81, 57, 18, 1, '#6a4a30');
  R(x, 82, 58, 16, 66, '#f4f0e6');
  R(x, 81, 124, 18, 2, '#6a4a30');
  ell(x, 90, 76, 5, 4, '#4a5a7a');
  // A smaller oval in the paper's own colour turns the blue one into a ring.
  ell(x, 90, 76, 3, 2, '#f4f0e6');
  R(x, 88, 88, 5, 2, '#2a2226');
  line(x, 90, 86, 88, 96, '#2a2226');
  line(x, 91, 93, 94, 98, '#2a2226');
  R(x, 87, 104, 6, 1, '#2a2226');
  R(x, 76, 158, 28, 4, '#4a3020');
  R(x, 78, 162, 3, 8, '#4a3020');
  R(x, 99, 162, 3, 8, '#4a3020');
  // Two stems in a vase.
  line(x, 84, 148, 80, 132, '#4e7a3a');
  line(x, 86, 148, 92, 136, '#4e7a3a');
  P(x, 79, 140, '#4e7a3a');
  P(x, 90, 142, '#4e7a3a');
  // The vase follows the stems and covers their feet, which start on its top row, 148.
  R(x, 82, 148, 6, 10, '#5a6a7a');
  R(x, 83, 149, 1, 7, '#7a8a9a');
  ell(x, 80, 131, 2, 2, blossomOf(season));
  P(x, 80, 131, '#ffe27a');
  ell(x, 92, 135, 1, 1, '#f8f4ec');
}

function tatami(x: Ctx): void {
  rows(x, 172, CAR_H - 1, '#c8c48a');
  // Flecks come before the cloth edges, which therefore stay unbroken.
  for (let j = 0; j < 400; j++)
    P(x, Math.floor(hash(1.7 * j) * CAR_W), 176 + Math.floor(hash(2.9 * j) * 140), '#b8b47a');
  uprights(x, 0, 60, 3, 172, CAR_H - 172, '#3a5a3a');
  // Bands 3 wide at a pitch of 60 by 37 leave 57 by 34 of straw in each full mat.
  for (let y = 172; y < CAR_H; y += 37) R(x, 0, y, CAR_W, 3, '#3a5a3a');
}

function teaTable(x: Ctx, X: number): void {
  // Each cushion reaches six columns in under its end of the table, which spans X to X + 39.
  for (const cushion of [X - 10, X + 34]) {
    R(x, cushion, 216, 16, 4, '#8a3a4a');
    R(x, cushion + 1, 216, 14, 1, '#aa5a6a');
  }
  R(x, X + 2, 202, 3, 12, '#4a2818');
  R(x, X + 35, 202, 3, 12, '#4a2818');
  R(x, X, 196, 40, 6, '#6a3a22');
  R(x, X, 196, 40, 1, '#8a5a3a');
  R(x, X + 8, 182, 9, 1, '#2a2a30');
  R(x, X + 7, 183, 1, 4, '#2a2a30');
  R(x, X + 17, 183, 1, 4, '#2a2a30');
  // The body is drawn after the handle and covers its lower ends. Its lowest row, 195, rests on
  // the table top at 196.
  ell(x, X + 12, 190, 6, 5, '#2a2a30');
  R(x, X + 18, 187, 3, 1, '#2a2a30');
  R(x, X + 9, 187, 2, 2, '#5a5a64');
  R(x, X + 24, 190, 5, 5, '#7aa060');
  R(x, X + 24, 190, 5, 1, '#9ac07a');
  R(x, X + 31, 190, 5, 5, '#e8e4dc');
  R(x, X + 32, 190, 3, 1, '#8ab06a');
}

export function teaRoom(x: Ctx, win: readonly Box[], { season }: CarriageState): void {
  rows(x, 0, 45, '#e8dcc0');
  uprights(x, 14, 30, 3, 0, 40, '#8a6a48');
  rows(x, 40, 45, '#6a4a30');
  rows(x, 46, 171, '#efe4c8');
  for (const box of win) {
    border(x, box, 3, '#6a4a30');
    hole(x, box);
    // It has to follow the hole: the screen makes the left half of the glass opaque again.
    screen(x, box);
  }
  alcove(x, season);
  tatami(x);
  teaTable(x, 30);
  teaTable(x, 120);
}
