// The five people of the valley who have faces drawn by hand.
import { hash, round } from '../../art/kit';
import { ell, line, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { ringPx } from '../fx/shapes';
import { animeEye, type Bust, bgEnd, cheeks, disc, face, INK, pbg, pframe, shoulders, smile } from './kit';

const { floor, sin } = Math;

/**
 * Painted from back to front, since later strokes cover earlier ones: clothes, neck, bun, face,
 * front hair, then the glasses over the closed eyes.
 */
export const granny: Bust = (ctx) => {
  pbg(ctx, '#ffd8a8', '#e88a6a');
  disc(ctx, 38, 10, 5, '#fff2d0');
  R(ctx, 36, 8, 2, 1, '#ffffff');
  // The sun has to come before this call: while a dark shape is taken, bgEnd wipes the canvas, so
  // whatever is painted later counts as figure.
  bgEnd(ctx);
  shoulders(ctx, '#9a6292', '#7c4a76');
  R(ctx, 20, 34, 8, 14, '#f4ead8');
  for (const x of [19, 28]) R(ctx, x, 37, 1, 11, '#b47aac');
  P(ctx, 24, 40, '#9a6292');
  P(ctx, 24, 44, '#9a6292');
  R(ctx, 21, 30, 6, 5, '#e2b892');
  R(ctx, 21, 34, 6, 2, '#f4ead8');
  ell(ctx, 24, 7, 4, 3, '#cfcfda');
  R(ctx, 22, 5, 3, 1, '#ececf4');
  R(ctx, 21, 9, 7, 1, '#a4a4b4');
  face(ctx, '#f2cba4', '#dcae88', 24, 23, 10, 10);
  for (const x of [13, 34]) R(ctx, x, 22, 2, 3, '#dcae88');
  ell(ctx, 24, 15, 11, 4, '#cfcfda');
  R(ctx, 13, 15, 3, 8, '#cfcfda');
  R(ctx, 32, 15, 3, 8, '#b8b8c6');
  R(ctx, 17, 12, 6, 1, '#ececf4');
  R(ctx, 23, 13, 1, 5, '#b8b8c6');
  // In arc mode animeEye returns before it uses the iris or the dark colour, so these two have no
  // effect here.
  animeEye(ctx, 17, 22, '#4a3a2a', '#1a1010', 'arc');
  animeEye(ctx, 27, 22, '#4a3a2a', '#1a1010', 'arc');
  // ringPx is given no colour and paints with the current fill style, so it is set right before
  // the rings.
  ctx.fillStyle = '#8a6a4a';
  ringPx(ctx, 19, 24, 3);
  ringPx(ctx, 29, 24, 3);
  R(ctx, 22, 24, 4, 1, '#8a6a4a');
  cheeks(ctx, 15, 32, 27);
  smile(ctx, 29);
  P(ctx, 16, 26, '#dcae88');
  P(ctx, 32, 26, '#dcae88');
  pframe(ctx, '#7a3a4a');
};

function sailorTop(ctx: Ctx): void {
  shoulders(ctx, '#f4f2ec', '#d0d0d8');
  for (const x of [9, 30]) {
    R(ctx, x, 37, 9, 10, '#283a72');
    R(ctx, x, 44, 9, 1, '#ffffff');
  }
  // The neck starts at row 30, above the lower edge of the face, so the caller paints the face
  // afterwards to cover its top.
  R(ctx, 21, 30, 6, 9, '#dcae88');
  R(ctx, 19, 37, 10, 3, '#e0303c');
  R(ctx, 22, 39, 4, 3, '#b02030');
  line(ctx, 21, 41, 19, 46, '#e0303c');
  line(ctx, 22, 41, 20, 46, '#e0303c');
  line(ctx, 26, 41, 28, 46, '#e0303c');
  line(ctx, 25, 41, 27, 46, '#e0303c');
}

export const student: Bust = (ctx) => {
  pbg(ctx, '#9ad8ff', '#5a8ae0');
  for (let i = 0; i < 6; i++) P(ctx, floor(46 * hash(3 * i)), floor(20 * hash(5 * i)), '#ffffff');
  bgEnd(ctx);
  // The back hair goes under the blouse and the face, which leaves it showing at the sides.
  ell(ctx, 24, 23, 13, 14, '#22202e');
  R(ctx, 11, 23, 26, 15, '#22202e');
  sailorTop(ctx);
  face(ctx, '#f2cba4', '#dcae88', 24, 24, 10, 10);
  ell(ctx, 24, 15, 12, 5, '#22202e');
  // The fringe leaves gaps over the brow.
  for (const [x, w, h] of [
    [13, 3, 9],
    [16, 4, 3],
    [21, 4, 4],
    [26, 3, 3],
    [30, 2, 4],
    [33, 2, 9],
  ]) {
    // Heights count from row 16: 9 brings the two outer strands down to row 24, beside the eyes,
    // while 3 or 4 ends the inner ones at row 18 or 19, above the lashes at row 21.
    R(ctx, x, 16, w, h, '#22202e');
  }
  R(ctx, 17, 11, 7, 1, '#4a4868');
  R(ctx, 19, 12, 3, 1, '#4a4868');
  R(ctx, 31, 15, 2, 1, '#ff5a6a');
  R(ctx, 31, 16, 2, 1, '#c8303c');
  animeEye(ctx, 17, 21, '#6a3a2a', '#3a1a12');
  animeEye(ctx, 27, 21, '#6a3a2a', '#3a1a12');
  cheeks(ctx, 15, 31, 28);
  smile(ctx, 30);
  pframe(ctx, '#2a3a72');
};

function city(ctx: Ctx): void {
  for (let i = 0; i < 8; i++) {
    // Towers stand on row 33, six columns apart and five wide, which leaves a gap of one. With h =
    // 8 the roof is at row 26 and the window of an odd tower takes rows 29 and 30, so even the
    // lowest has room for it.
    const h = 8 + floor(14 * hash(i));
    R(ctx, 6 * i, 34 - h, 5, h, '#4a5070');
    if (i % 2) R(ctx, 6 * i + 1, 37 - h, 1, 2, '#ffe08a');
  }
  R(ctx, 0, 34, 48, 14, '#3a4060');
}

export const salaryman: Bust = (ctx) => {
  pbg(ctx, '#8a9ab8', '#3a4060');
  city(ctx);
  bgEnd(ctx);
  shoulders(ctx, '#3e4454', '#2c303e');
  R(ctx, 20, 35, 8, 7, '#f4f4f8');
  R(ctx, 21, 42, 6, 3, '#f4f4f8');
  R(ctx, 21, 31, 6, 6, '#d8aa84');
  R(ctx, 23, 37, 2, 2, '#2a52a8');
  R(ctx, 23, 39, 2, 7, '#3a6ac8');
  line(ctx, 19, 37, 23, 47, '#2c303e');
  line(ctx, 28, 37, 25, 47, '#2c303e');
  line(ctx, 18, 37, 22, 47, '#545c70');
  face(ctx, '#f0c8a0', '#d8aa84', 24, 24, 10, 11);
  for (const x of [13, 34]) R(ctx, x, 23, 2, 4, '#d8aa84');
  ell(ctx, 24, 14, 11, 4, '#1c1c26');
  R(ctx, 13, 14, 3, 8, '#1c1c26');
  R(ctx, 33, 14, 2, 8, '#1c1c26');
  R(ctx, 19, 17, 13, 1, '#1c1c26');
  R(ctx, 24, 18, 8, 1, '#1c1c26');
  R(ctx, 18, 11, 1, 7, '#3a3a4a');
  R(ctx, 21, 12, 7, 1, '#3a3a4a');
  animeEye(ctx, 17, 21, '#3a3a4a', '#1a1a24', 'half');
  animeEye(ctx, 27, 21, '#3a3a4a', '#1a1a24', 'half');
  // A frame is 8 by 5 pixels. The left one leaves columns 16 to 21 and rows 22 to 24 open, and the
  // half-closed eye fills columns 17 to 20 of those rows, so column 21 is free for the glint.
  for (const x of [15, 25]) {
    R(ctx, x, 21, 8, 1, '#2a2a34');
    R(ctx, x, 25, 8, 1, '#2a2a34');
    R(ctx, x, 21, 1, 5, '#2a2a34');
    R(ctx, x + 7, 21, 1, 5, '#2a2a34');
    P(ctx, x + 6, 22, '#9ac8f0');
  }
  R(ctx, 23, 22, 2, 1, '#2a2a34');
  for (const x of [17, 28]) R(ctx, x, 27, 3, 1, '#c89878');
  R(ctx, 22, 31, 5, 1, '#a86a58');
  for (const [x, y] of [
    [19, 32],
    [21, 33],
    [24, 33],
    [27, 33],
    [29, 32],
    [23, 34],
  ]) {
    P(ctx, x, y, '#c09878');
  }
  pframe(ctx, '#1a1e30');
};

function strawHat(ctx: Ctx): void {
  ell(ctx, 24, 12, 11, 6, '#c8b078');
  for (const y of [8, 11]) R(ctx, 16, y, 14, 1, '#dcc890');
  R(ctx, 13, 14, 22, 2, '#8a4a2a');
  R(ctx, 9, 16, 30, 2, '#dcc890');
  R(ctx, 9, 17, 30, 1, '#a89058');
}

export const traveler: Bust = (ctx) => {
  pbg(ctx, '#a8e0f8', '#7ac08a');
  for (let m = 0; m < 48; m++) {
    // Both waves together swing by at most 8, so the ridge stays between rows 22 and 38. At m = 0
    // it is row 30, and the 18 rows below it end at the last row, 47.
    const top = 30 + round(5 * sin(0.2 * m) + 3 * sin(0.5 * m));
    R(ctx, m, top, 1, 48 - top, '#5a9a6a');
    P(ctx, m, top, '#7ab888');
  }
  bgEnd(ctx);
  shoulders(ctx, '#e8782a', '#c05c1a');
  R(ctx, 20, 36, 8, 3, '#f4a05a');
  R(ctx, 21, 31, 6, 6, '#dcae88');
  R(ctx, 24, 38, 1, 10, '#8a4014');
  R(ctx, 24, 39, 1, 2, '#ffd84a');
  R(ctx, 24, 44, 1, 2, '#ffd84a');
  for (const x of [12, 32]) {
    R(ctx, x, 38, 4, 10, '#4e7a34');
    R(ctx, x, 38, 1, 10, '#6a9a48');
    R(ctx, x, 43, 4, 1, '#d8b860');
  }
  R(ctx, 12, 16, 24, 9, '#7a4a2a');
  face(ctx, '#f4cfa8', '#deb088', 24, 25, 10, 10);
  R(ctx, 13, 17, 3, 7, '#7a4a2a');
  R(ctx, 32, 17, 3, 7, '#643a20');
  R(ctx, 16, 18, 6, 1, '#7a4a2a');
  R(ctx, 27, 18, 5, 1, '#7a4a2a');
  // The hat goes over hair and face, so its brim hides rows 16 and 17 and the fringe comes out
  // right under it at row 18.
  strawHat(ctx);
  animeEye(ctx, 17, 21, '#3a7a5a', '#1e4a34');
  animeEye(ctx, 27, 21, '#3a7a5a', '#1e4a34');
  for (const [x, y] of [
    [16, 27],
    [18, 28],
    [30, 28],
    [32, 27],
  ]) {
    P(ctx, x, y, '#c88a60');
  }
  R(ctx, 21, 29, 6, 1, '#ffffff');
  R(ctx, 21, 30, 6, 1, '#a84a48');
  R(ctx, 22, 31, 4, 1, '#d87a70');
  P(ctx, 20, 28, '#a84a48');
  P(ctx, 27, 28, '#a84a48');
  pframe(ctx, '#2a5a3a');
};

/**
 * Five by five pixels from the top left corner, in one colour of the caller's choice. The
 * mapleLeaf in robot.ts is another function, with fixed colours.
 */
function mapleLeaf(ctx: Ctx, x: number, y: number, colour: string): void {
  R(ctx, x + 2, y, 1, 5, colour);
  R(ctx, x, y + 2, 5, 1, colour);
  R(ctx, x + 1, y + 1, 3, 3, colour);
  P(ctx, x, y + 1, colour);
  P(ctx, x + 4, y + 1, colour);
}

/**
 * Narrow eyes with an iris one row high. The column of the red marks is listed for each eye
 * because it lies on the outer side: 16 is left of the iris at 17, and 32 is right of the one that
 * ends at 30.
 */
function foxEyes(ctx: Ctx): void {
  for (const [x, out] of [
    [17, 16],
    [28, 32],
  ]) {
    R(ctx, x - 1, 22, 5, 1, INK);
    P(ctx, out, 21, '#c8303c');
    R(ctx, x, 23, 3, 1, '#f2b830');
    P(ctx, x + 1, 23, '#1a1020');
    P(ctx, out, 23, '#c8303c');
  }
}

export const foxlady: Bust = (ctx) => {
  pbg(ctx, '#8a1a3a', '#2a0a2a');
  [
    [6, 8],
    [38, 6],
    [41, 30],
    [4, 34],
    [30, 3],
  ].forEach(([x, y], i) => {
    mapleLeaf(ctx, x, y, i % 2 ? '#e2482a' : '#f07a2c');
  });
  bgEnd(ctx);
  ell(ctx, 24, 22, 13, 13, '#1a1428');
  R(ctx, 11, 22, 26, 20, '#1a1428');
  for (const x of [13, 35]) {
    // The ear grows by two columns every second row, centred on x: 1, 1, 3, 3, 5 and so on up to
    // 9. At k = 4 it starts at x - 2, is 5 wide and lies in row 7. The first three rows make the
    // orange tip.
    for (let k = 0; k < 9; k++) R(ctx, x - (k >> 1), 3 + k, 1 + 2 * (k >> 1), 1, k < 3 ? '#f0782c' : '#1a1428');
    R(ctx, x, 8, 1, 3, '#7e2244');
  }
  shoulders(ctx, '#7e2244', '#5c1430');
  // The shoulders have just covered the lower end of the back hair, so two strands are laid over
  // them again.
  R(ctx, 11, 37, 4, 8, '#1a1428');
  R(ctx, 33, 37, 4, 8, '#1a1428');
  R(ctx, 21, 31, 6, 8, '#e8c4b0');
  // Three lines side by side make each lapel three pixels wide. They lean towards each other and
  // cross just above the sash, which then covers their ends in row 45.
  for (let k = 0; k < 3; k++) {
    line(ctx, 18 + k, 36, 25 + k, 45, '#f6eee2');
    line(ctx, 30 - k, 36, 23 - k, 45, '#e0d4c8');
  }
  R(ctx, 6, 45, 36, 3, '#eabc4c');
  R(ctx, 6, 45, 36, 1, '#ffe08a');
  face(ctx, '#fae4d4', '#e4c0b0', 24, 24, 9, 10);
  ell(ctx, 24, 14, 11, 4, '#1a1428');
  R(ctx, 13, 14, 3, 14, '#1a1428');
  R(ctx, 32, 14, 3, 14, '#1a1428');
  R(ctx, 16, 17, 5, 2, '#1a1428');
  R(ctx, 27, 17, 5, 2, '#1a1428');
  R(ctx, 18, 12, 6, 1, '#4a3a6a');
  line(ctx, 30, 15, 38, 13, '#eabc4c');
  R(ctx, 38, 14, 2, 2, '#e0303c');
  R(ctx, 38, 17, 2, 2, '#ffffff');
  foxEyes(ctx);
  cheeks(ctx, 16, 31, 27, '#f0b0a8');
  R(ctx, 22, 30, 4, 1, '#d0202e');
  R(ctx, 23, 31, 2, 1, '#a01424');
  pframe(ctx, '#f2c450');
};
