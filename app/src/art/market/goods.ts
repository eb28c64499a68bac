// What a market stall sells: the plain goods of the six kinds. Each painter fills the counter of a stall's picture, whose top is row 31:
// things stand on row 30 and hang from row 13.
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';

/**
 * These names key `GOODS`, `SIGN` and every city's entry in `CITY_GOODS`. Those records demand all
 * of them, so a new kind does not compile until each table has an entry for it.
 */
export type GoodsKind = 'food' | 'parts' | 'fish' | 'herbs' | 'crafts' | 'tea';
/**
 * The shape shared by plain goods and city specialities, which lets either be painted on the same
 * counter.
 */
export type GoodsPainter = (x: Ctx) => void;

/** The colour on the sign of each kind. */
export const SIGN: Readonly<Record<GoodsKind, string>> = {
  food: '#ff9ab8',
  parts: '#c8ccd2',
  fish: '#8ac8f0',
  herbs: '#8ad860',
  crafts: '#f2a0b8',
  tea: '#6ab84a',
};

const STRING = '#c8b890';

/** A skewer with three pieces on it. */
export function stick(x: Ctx, X: number, Y: number, n: number, c1: string, c2: string): void {
  // `n` is the whole length, including the three rows under the pieces, so it should be at least
  // 3. The stick goes first because the pieces cover its top.
  R(x, X, Y, 1, n, '#c8a060');
  P(x, X, Y, c1);
  P(x, X, Y + 1, c2);
  P(x, X, Y + 2, c1);
}

/** A string from the awning down to whatever hangs on row `y`. */
export const string = (x: Ctx, X: number, y: number): void => R(x, X, 13, 1, y - 13, STRING);

/**
 * Fills rows 27-30. Painters call it before laying out their goods, since it would paint over
 * whatever already stands there.
 */
export function iceTray(x: Ctx): void {
  R(x, 3, 27, 34, 4, '#d8f0ff');
  R(x, 3, 27, 34, 1, '#f4fbff');
  R(x, 3, 30, 34, 1, '#a8c8dc');
  for (let i = 0; i < 8; i++) P(x, 5 + 4 * i, 29, '#ffffff');
}

/** Calls `draw` for each of `n` like items, `pitch` columns apart. */
export function row(n: number, from: number, pitch: number, draw: (X: number, i: number) => void): void {
  // `draw` gets the item's column first and its index second. `row(3, 4, 12, draw)` calls it with
  // 4, 16 and 28; an `n` of 0 draws nothing.
  for (let i = 0; i < n; i++) draw(from + pitch * i, i);
}
/**
 * Occupies rows 29 and 30, so goods on it end on row 28. `colour` changes only the lower row; the
 * light front edge stays the same.
 */
export const board = (x: Ctx, colour = '#8a5a34') => {
  R(x, 3, 29, 34, 2, colour);
  R(x, 3, 29, 34, 1, '#b07a4a');
};
/**
 * Covers rows 25-30 and must come before the food that lies on it.
 */
export const griddle = (x: Ctx) => {
  R(x, 3, 25, 34, 6, '#2a2a30');
  R(x, 3, 25, 34, 1, '#4a4a54');
};

function food(x: Ctx): void {
  for (let i = 0; i < 3; i++) {
    const X = 4 + 4 * i;
    R(x, X + 1, 22, 1, 9, '#c8a060');
    // Each piece is 2 rows high, so the three fill rows 22-27 without gaps and leave the stick
    // bare below.
    ['#f4a8c0', '#f8f6f0', '#8ab858'].forEach((colour, k) => {
      R(x, X, 22 + 2 * k, 3, 2, colour);
    });
    P(x, X, 22, '#ffd0e0');
  }
  for (let i = 0; i < 3; i++) {
    const X = 17 + 4 * i;
    // The shape widens downwards from 1 to 3 to 4 columns, and the dark patch is laid over its
    // lower part.
    P(x, X + 1, 26, '#ffffff');
    R(x, X, 27, 3, 1, '#ffffff');
    R(x, X, 28, 4, 3, '#f4f4f0');
    R(x, X + 1, 29, 2, 2, '#2a3a2a');
  }
  R(x, 30, 24, 7, 7, '#3a3a42');
  R(x, 29, 24, 9, 1, '#8a8e96');
  R(x, 30, 23, 7, 1, '#e8a860');
  P(x, 32, 27, '#e8a860');
}

/**
 * The teeth sit one pixel beyond the radius: with `cx` 7 and `r` 2 they fall on columns 4 and 10.
 * The highlight and the hole lie inside the disc and so follow it.
 */
function gear(x: Ctx, cx: number, cy: number, r: number): void {
  ell(x, cx, cy, r, r, '#9aa0a8');
  for (const [dx, dy] of [
    [-r - 1, 0],
    [r + 1, 0],
    [0, -r - 1],
    [0, r + 1],
  ])
    P(x, cx + dx, cy + dy, '#7a8088');
  P(x, cx - 1, cy - 1, '#c8ccd4');
  P(x, cx, cy, '#3a3e46');
}

function parts(x: Ctx): void {
  gear(x, 7, 27, 2);
  gear(x, 13, 26, 2);
  gear(x, 11, 21, 1);
  // Light and dark rows alternate, each pair 2 rows below the last, which reads as a coil.
  for (let i = 0; i < 5; i++) {
    R(x, 18, 22 + 2 * i, 6, 1, '#d0d4da');
    R(x, 18, 23 + 2 * i, 6, 1, '#5e626c');
  }
  R(x, 29, 21, 7, 10, '#fff2b0');
  R(x, 30, 23, 5, 5, '#ffffe0');
  R(x, 28, 21, 9, 1, '#3a3a42');
  R(x, 28, 30, 9, 1, '#3a3a42');
  R(x, 28, 21, 1, 10, '#3a3a42');
  R(x, 32, 21, 1, 10, '#3a3a42');
  R(x, 36, 21, 1, 10, '#3a3a42');
}

function fish(x: Ctx): void {
  iceTray(x);
  for (let i = 0; i < 4; i++) {
    const X = 5 + 6 * i;
    R(x, X, 27, 4, 2, i % 2 ? '#8aa8c8' : '#6a88a8');
    P(x, X + 4, 26, '#6a88a8');
    P(x, X + 4, 29, '#6a88a8');
    P(x, X, 27, '#1a1622');
  }
  R(x, 30, 25, 5, 3, '#e8483a');
  for (let i = 0; i < 4; i++) P(x, 29 + 2 * i, 28 + (i % 2), '#c8302a');
  P(x, 31, 26, '#ffffff');
  P(x, 33, 26, '#ffffff');
  // `string` stops on row 14, one above the body, so the same 15 serves as the string's end and
  // the body's top.
  for (const X of [5, 9, 30, 34]) {
    string(x, X, 15);
    R(x, X, 15, 2, 5, '#b89a6a');
    P(x, X, 20, '#8a6a4a');
    P(x, X + 1, 16, '#d8ba8a');
  }
}

function herbs(x: Ctx): void {
  [5, 10, 29, 34].forEach((X, i) => {
    string(x, X, 15);
    R(x, X - 1, 15, 3, 1, '#8a6a3a');
    R(x, X - 1, 16, 3, 4, i % 2 ? '#5aae44' : '#3e7a34');
    P(x, X - 1, 20, '#5aae44');
    P(x, X + 1, 20, '#3e7a34');
  });
  // `as const` keeps each entry a tuple; without it `X` would have the type string or number and
  // could not be used in the sums below.
  for (const [X, heap, dot] of [
    [4, '#5aae44', '#8ad860'],
    [15, '#8a5a34', '#f0e0c0'],
  ] as const) {
    // The heap comes before its box, which covers the ellipse from row 27 down and leaves only a
    // mound showing.
    ell(x, X + 4, 26, 4, 2, heap);
    P(x, X + 3, 25, dot);
    P(x, X + 6, 26, dot);
    R(x, X, 27, 9, 4, '#b8844e');
    R(x, X, 27, 9, 1, '#d8a870');
    for (let i = 1; i < 9; i += 2) P(x, X + i, 29, '#8a5a34');
  }
  R(x, 29, 27, 6, 4, '#b8603a');
  R(x, 28, 27, 8, 1, '#d07a50');
  ell(x, 31, 23, 3, 3, '#3e7a34');
  P(x, 30, 21, '#6aaa48');
  P(x, 33, 23, '#6aaa48');
}

function crafts(x: Ctx): void {
  ['#f2a0b8', '#e8c040', '#f2a0b8'].forEach((body, i) => {
    const X = 4 + 5 * i;
    R(x, X, 25, 4, 6, body);
    P(x, X + 1, 28, '#c8343e');
    R(x, X, 21, 4, 4, '#f8e0c4');
    // Hair overlaps the head's top row, 21, and therefore has to be painted after it.
    R(x, X, 20, 4, 2, '#2a2230');
    P(x, X + 1, 23, '#1a1622');
    P(x, X + 3, 23, '#1a1622');
  });
  for (const [X, colour, rim] of [
    [20, '#3a62b0', '#8ab0e8'],
    [26, '#8a5a34', '#c89a6a'],
  ] as const) {
    R(x, X, 27, 5, 2, colour);
    R(x, X, 26, 5, 1, rim);
    R(x, X + 1, 29, 3, 2, colour);
  }
  R(x, 34, 25, 1, 6, '#8a5a34');
  ell(x, 34, 22, 3, 3, '#f2a0b8');
  line(x, 32, 22, 36, 22, '#d87a98');
  P(x, 34, 20, '#ffd8e4');
}

function tea(x: Ctx): void {
  ['#3e7a34', '#8a3a2a', '#2a3a6a'].forEach((tin, i) => {
    const X = 4 + 6 * i;
    R(x, X, 23, 5, 8, tin);
    R(x, X, 22, 5, 1, '#d4af37');
    R(x, X + 1, 26, 3, 3, '#f4f0e6');
    P(x, X, 24, '#ffffff');
  });
  R(x, 24, 25, 8, 5, '#4a5a4a');
  R(x, 25, 24, 6, 1, '#6a7a6a');
  R(x, 27, 23, 2, 1, '#2a3a2a');
  // Two slanted lines rise to row 21, where the bar across columns 26-29 joins them into a handle.
  line(x, 24, 24, 26, 21, '#2a3a2a');
  line(x, 31, 24, 29, 21, '#2a3a2a');
  R(x, 26, 21, 4, 1, '#2a3a2a');
  P(x, 32, 26, '#4a5a4a');
  P(x, 33, 25, '#4a5a4a');
  R(x, 34, 28, 4, 3, '#f4f0e6');
  R(x, 34, 28, 4, 1, '#8ab85a');
}

export const GOODS: Readonly<Record<GoodsKind, GoodsPainter>> = { food, parts, fish, herbs, crafts, tea };

/**
 * Checks own keys only, so inherited names such as `toString` are refused. A true result also
 * narrows `kind`, which can then index `GOODS` and `SIGN`.
 */
export const isGoods = (kind: string): kind is GoodsKind => Object.hasOwn(GOODS, kind);
