// Things that the robot is paid with, and those that travellers leave behind, each in 10 × 10 pixels.
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';

/**
 * Paints one thing; `x` is the drawing context, not a column. What a painter leaves empty matters
 * too: `outline` then darkens each empty pixel that has a painted one beside, above or below it,
 * but only inside the sheet. A shape that reaches column 0 or 9 therefore has no outline on that
 * side.
 */
export type Thing = (x: Ctx) => void;

/** Rows of what spreads from a hinge at the bottom: row, first column, width. */
export const FANNED = [
  [3, 2, 7],
  [4, 1, 9],
  [5, 2, 7],
  [6, 3, 5],
  [7, 4, 3],
] as const;

/**
 * Serves two things: it is `tea_leaf` as it stands, and `tea_gift` in made.ts lays a band over it
 * that is placed to suit these rows and columns. Moving the pouch or its label changes both
 * pictures.
 */
const tea: Thing = (x) => {
  R(x, 2, 2, 6, 7, '#4a8a4a');
  R(x, 2, 2, 1, 7, '#7ab46a');
  R(x, 7, 3, 1, 6, '#2e6436');
  R(x, 2, 1, 6, 1, '#3a7440');
  R(x, 3, 4, 4, 3, '#f4ecd0');
  P(x, 4, 5, '#4a8a4a');
  P(x, 5, 5, '#6aa858');
};

/**
 * `satisfies` checks each painter against `Thing` but keeps the exact keys, so made.ts can call
 * `RECEIVED.tea_leaf` as a member known to exist. The keys also serve as ids in `ITEM14`, so
 * renaming one turns its picture into the parcel.
 */
export const RECEIVED = {
  rice(x) {
    R(x, 3, 1, 4, 1, '#f4ead0');
    R(x, 4, 2, 2, 1, '#b8402c');
    R(x, 2, 3, 6, 1, '#f4ead0');
    R(x, 1, 4, 8, 4, '#ecdfc0');
    R(x, 2, 8, 6, 1, '#cbb990');
    R(x, 8, 4, 1, 4, '#cbb990');
    R(x, 3, 4, 4, 3, '#d8342e');
    P(x, 5, 5, '#ffffff');
  },
  sake(x) {
    R(x, 4, 0, 2, 1, '#f8f6ee');
    R(x, 4, 1, 2, 2, '#3e8048');
    R(x, 3, 3, 4, 6, '#3e8048');
    R(x, 6, 3, 1, 6, '#28582e');
    R(x, 3, 3, 1, 2, '#86c078');
    R(x, 3, 5, 3, 3, '#f8f6ee');
    P(x, 4, 6, '#c8343e');
  },
  himono(x) {
    ell(x, 4, 5, 3, 3, '#d8a45c');
    R(x, 1, 5, 6, 1, '#9a6430');
    R(x, 3, 3, 3, 1, '#f0c888');
    R(x, 3, 7, 3, 1, '#b8803e');
    P(x, 7, 5, '#b8803e');
    // The two halves of the tail leave row 5 of column 8 empty. It touches the painted pixel at
    // (7, 5), so `outline` fills the notch with its dark tone.
    R(x, 8, 3, 1, 2, '#9a6430');
    R(x, 8, 6, 1, 2, '#9a6430');
    P(x, 4, 1, '#9a6430');
    P(x, 4, 9, '#9a6430');
    P(x, 2, 4, '#241c1e');
  },
  tea_leaf: tea,
  kokeshi(x) {
    ell(x, 4, 2, 2, 2, '#f0cfa0');
    R(x, 3, 0, 3, 1, '#2a2026');
    R(x, 2, 1, 1, 2, '#2a2026');
    R(x, 6, 1, 1, 2, '#2a2026');
    P(x, 3, 2, '#2a2026');
    P(x, 5, 2, '#2a2026');
    R(x, 3, 5, 3, 4, '#d8342e');
    R(x, 2, 6, 5, 3, '#d8342e');
    R(x, 2, 6, 5, 1, '#f0c040');
    R(x, 2, 8, 5, 1, '#3a5ab0');
  },
  pottery(x) {
    R(x, 3, 1, 4, 1, '#d09a68');
    R(x, 3, 2, 4, 1, '#7a4a2c');
    ell(x, 4, 5, 3, 3, '#a86a3e');
    R(x, 8, 4, 1, 3, '#7a4a2c');
    R(x, 1, 5, 7, 2, '#3a62a8');
    R(x, 2, 4, 1, 3, '#d09a68');
    // Tints the highlight where it crosses the blue band in rows 5 and 6, so that only row 4 of
    // the stroke before keeps the light clay colour.
    R(x, 2, 5, 1, 2, '#7a9ad0');
    R(x, 3, 8, 4, 1, '#7a4a2c');
  },
  washi(x) {
    R(x, 1, 1, 8, 1, '#8a5a34');
    R(x, 2, 2, 6, 6, '#fbf6e8');
    R(x, 7, 2, 1, 6, '#e0d6bc');
    R(x, 1, 8, 8, 1, '#8a5a34');
    R(x, 3, 3, 1, 4, '#2a2430');
    R(x, 5, 3, 1, 3, '#2a2430');
    P(x, 6, 6, '#d8342e');
    P(x, 5, 7, '#d8342e');
  },
  miso(x) {
    R(x, 2, 1, 6, 2, '#3a2820');
    R(x, 3, 1, 4, 1, '#5e4434');
    R(x, 1, 3, 8, 5, '#9a5a30');
    R(x, 2, 8, 6, 1, '#6e3e20');
    R(x, 1, 3, 1, 4, '#c8854e');
    R(x, 8, 3, 1, 5, '#6e3e20');
    R(x, 3, 4, 4, 3, '#f4ecd0');
    R(x, 4, 5, 2, 1, '#9a5a30');
  },
  nori(x) {
    R(x, 1, 2, 8, 7, '#1e4434');
    R(x, 1, 2, 8, 1, '#3e7258');
    R(x, 8, 3, 1, 6, '#122c22');
    P(x, 2, 7, '#2e5a46');
    P(x, 6, 8, '#2e5a46');
    R(x, 3, 4, 4, 3, '#f4ecd0');
    R(x, 4, 5, 2, 1, '#c8343e');
  },
  umbrella(x) {
    R(x, 3, 1, 4, 1, '#e8504a');
    R(x, 2, 2, 6, 1, '#d8342e');
    R(x, 1, 3, 8, 1, '#d8342e');
    // The canopy grows by one pixel on each side per row, from 4 wide in row 1 to 10 here. This
    // row fills the whole sheet, so its ends get no outline.
    R(x, 0, 4, 10, 1, '#a82420');
    for (const rib of [3, 6]) R(x, rib, 2, 1, 2, '#f8a08a');
    P(x, 4, 0, '#5a3a28');
    R(x, 4, 5, 1, 4, '#8a5a34');
    R(x, 4, 9, 2, 1, '#8a5a34');
    P(x, 6, 8, '#8a5a34');
  },
  book(x) {
    R(x, 2, 1, 6, 8, '#b82e2c');
    R(x, 2, 1, 1, 8, '#7a1a1e');
    R(x, 8, 2, 1, 7, '#f8f4e6');
    R(x, 3, 8, 5, 1, '#f8f4e6');
    R(x, 4, 3, 3, 2, '#e8c050');
    P(x, 4, 6, '#d8605a');
  },
  fan(x) {
    const ribs = ['#c83a6e', '#f8c4d4', '#c83a6e', '#f8c4d4', '#c83a6e'];
    const tips = [
      [1, 4],
      [3, 3],
      [5, 2],
      [7, 3],
      [9, 4],
    ];
    for (const [row, from, w] of FANNED) R(x, from, row, w, 1, '#ee9cb6');
    // Ribs and tips are paired by index, so both lists need the same length and order. The ribs go
    // over the pale spread but under the darker edge, which covers the middle tip at (5, 2).
    for (const [i, [tx, ty]] of tips.entries()) line(x, 5, 9, tx, ty, ribs[i]);
    R(x, 2, 2, 7, 1, '#e86a94');
    P(x, 1, 3, '#e86a94');
    P(x, 9, 3, '#e86a94');
    // Comes last because the five ribs start at this pixel and would otherwise paint over the
    // hinge.
    P(x, 5, 9, '#5a3a28');
  },
  furoshiki(x) {
    R(x, 3, 0, 1, 2, '#5a86cc');
    R(x, 6, 0, 1, 2, '#5a86cc');
    R(x, 4, 2, 2, 1, '#2c4c8a');
    ell(x, 4, 6, 4, 2, '#3a62a8');
    R(x, 2, 4, 5, 1, '#5a86cc');
    R(x, 1, 8, 7, 1, '#2c4c8a');
    for (const [dx, dy] of [
      [2, 6],
      [4, 5],
      [6, 7],
      [7, 5],
    ])
      P(x, dx, dy, '#ffffff');
  },
  top(x) {
    R(x, 4, 0, 1, 3, '#8a5a34');
    R(x, 2, 3, 5, 1, '#f4d050');
    R(x, 1, 4, 7, 1, '#d8342e');
    R(x, 1, 5, 7, 1, '#3a62b0');
    R(x, 2, 6, 5, 1, '#f4d050');
    R(x, 3, 7, 3, 1, '#d8342e');
    R(x, 4, 8, 1, 2, '#5a5e68');
    P(x, 2, 4, '#ff8a6e');
  },
  cards(x) {
    // Three cards from back to front, each covering most of the one before. Of this one, row 1 and
    // column 8 stay in sight; of the second, only column 7.
    R(x, 3, 1, 6, 7, '#c8c4b8');
    R(x, 2, 2, 6, 7, '#e4e0d4');
    R(x, 1, 2, 6, 7, '#ffffff');
    R(x, 1, 8, 6, 1, '#c8c4b8');
    R(x, 2, 3, 2, 2, '#d8342e');
    R(x, 4, 6, 2, 2, '#3a62b0');
    P(x, 5, 3, '#d8342e');
  },
  straw_hat(x) {
    R(x, 3, 2, 4, 1, '#f0d890');
    R(x, 2, 3, 6, 2, '#e4c470');
    R(x, 2, 5, 6, 1, '#d8342e');
    R(x, 0, 6, 10, 1, '#f0d890');
    R(x, 1, 7, 8, 1, '#c09a48');
    P(x, 3, 3, '#fbeeb8');
    for (const straw of [2, 5, 8]) P(x, straw, 6, '#c09a48');
  },
} satisfies Record<string, Thing>;
