// The specialities of Kyoto, Nara, Osaka and Hiroshima, as their stalls lay them out.
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { board, type GoodsPainter, griddle, iceTray, row } from './goods';

function yatsuhashi(x: Ctx): void {
  board(x);
  row(6, 4, 6, (X, i) => {
    const [sweet, fold] = i % 2 ? ['#a8c88a', '#7a9a5a'] : ['#f0e2c0', '#c8b088'];
    // Each row is one column wider than the last, 2, 3, 4 and 5, which makes a right-angled
    // triangle. The fold line then runs along its slanted side, from the top left to the last
    // column of row 28.
    for (let r = 0; r < 4; r++) R(x, X, 25 + r, r + 2, 1, sweet);
    line(x, X, 25, X + 4, 28, fold);
    P(x, X + 1, 27, '#5a2a2a');
  });
}

function matcha(x: Ctx): void {
  row(3, 4, 9, (X) => {
    R(x, X, 26, 7, 3, '#3a3034');
    R(x, X + 1, 25, 5, 1, '#6b8f3e');
    P(x, X + 2, 25, '#9abf6a');
    R(x, X + 2, 29, 3, 2, '#2a2024');
    P(x, X, 26, '#6a5a60');
  });
  R(x, 32, 23, 3, 3, '#c8a060');
  // Five one-column strips in alternating shades make the tines, one column wider on each side
  // than the handle above.
  for (let c = 0; c < 5; c++) R(x, 31 + c, 26, 1, 3, c % 2 ? '#e8d0a0' : '#c8a060');
  R(x, 32, 29, 3, 2, '#4a6a7a');
}

function tsukemono(x: Ctx): void {
  (
    [
      ['#f0c840', '#fff0a0'],
      ['#7a3a8a', '#b07ac0'],
      ['#5a9a44', '#9ad07a'],
    ] as const
  ).forEach(([pickle, light], i) => {
    const X = 4 + 12 * i;
    // Pickles go first; the tub begins on row 25 and covers the lower part of the ellipse, which
    // reaches row 26.
    ell(x, X + 4, 24, 4, 2, pickle);
    P(x, X + 2, 23, light);
    P(x, X + 5, 22, light);
    P(x, X + 6, 24, light);
    R(x, X, 25, 9, 6, '#a87c4c');
    R(x, X, 26, 9, 1, '#5a4030');
    R(x, X, 29, 9, 1, '#5a4030');
    R(x, X, 25, 1, 6, '#c89c66');
  });
}

function sensu(x: Ctx): void {
  ['#c8343e', '#2a5ab0', '#d4af37'].forEach((colour, i) => {
    const X = 9 + 11 * i;
    // Nine ribs spread from one pivot. A negative odd `k` gives -1 for `k % 2`, which still counts
    // as true, so colours alternate alike on both sides.
    for (let k = -4; k <= 4; k++) {
      // The rib height follows a circle: `k` 0 gives 5.48, rounded to 5, and `k` 4 gives 3.74,
      // rounded to 4, so the outer ribs end one row lower. `Math.max` keeps the root defined
      // should the range of `k` grow past 5.
      const high = Math.round(Math.sqrt(Math.max(0, 30 - k * k)));
      line(x, X, 30, X + k, 30 - high, k % 2 ? colour : '#f4ecd8');
    }
    // All ribs start on this pixel, so the pivot's colour must be set last.
    P(x, X, 30, '#5a3a22');
  });
}

function kiyomizu(x: Ctx): void {
  row(4, 4, 9, (X) => {
    R(x, X, 25, 7, 4, '#f4f4f8');
    R(x, X, 25, 7, 1, '#2a5ab0');
    R(x, X + 2, 29, 3, 2, '#d8d8e4');
    P(x, X + 2, 27, '#2a5ab0');
    P(x, X + 4, 27, '#2a5ab0');
    P(x, X + 3, 28, '#6a94d8');
    P(x, X + 6, 27, '#d8d8e4');
  });
}

function kakinoha(x: Ctx): void {
  board(x);
  row(7, 4, 5, (X, i) => {
    const [leaf, vein] = i % 2 ? ['#5e8a3a', '#8ab85a'] : ['#3e6a2e', '#6a9a4a'];
    R(x, X, 26, 4, 3, leaf);
    // Runs from the lower left to the upper right corner of the leaf, across its full width of 4.
    line(x, X, 28, X + 3, 26, vein);
  });
}

function narazuke(x: Ctx): void {
  row(4, 4, 9, (X) => {
    R(x, X, 25, 7, 6, '#e6d9b8');
    R(x, X, 25, 7, 1, '#f8f0dc');
    R(x, X + 1, 23, 5, 2, '#6a3a22');
    P(x, X + 2, 23, '#a86a42');
    R(x, X + 2, 27, 3, 2, '#6a3a22');
  });
}

function kuzumochi(x: Ctx): void {
  R(x, 3, 30, 34, 1, '#2a2226');
  row(6, 4, 6, (X) => {
    R(x, X, 26, 4, 4, '#dce6ec');
    R(x, X, 26, 4, 1, '#ffffff');
    R(x, X + 3, 27, 1, 3, '#b0c0cc');
    P(x, X + 1, 25, '#c8a060');
    P(x, X + 2, 26, '#c8a060');
  });
}

function sumi(x: Ctx): void {
  row(5, 4, 4, (X, i) => {
    R(x, X, 23, 3, 8, '#1a1a20');
    R(x, X, 23, 1, 8, '#4a4a54');
    // Only the first stick carries the gold mark.
    if (i === 0) R(x, X + 1, 25, 1, 3, '#d4af37');
  });
  row(4, 25, 3, (X) => {
    R(x, X, 19, 1, 8, '#c8a060');
    R(x, X, 27, 1, 2, '#f4f0e6');
    P(x, X, 29, '#1a1a20');
    P(x, X, 18, '#c8343e');
  });
  R(x, 24, 30, 13, 1, '#5a3a22');
}

function senbei(x: Ctx): void {
  row(3, 4, 8, (X) => {
    // Three biscuits of 2 rows each. The darker line replaces the lower row of each one and so
    // separates it from the next, down to row 30.
    for (let k = 0; k < 3; k++) {
      R(x, X, 25 + 2 * k, 6, 2, '#d8a868');
      R(x, X, 26 + 2 * k, 6, 1, '#a87838');
    }
    R(x, X + 1, 25, 3, 1, '#f0cc94');
  });
  R(x, 29, 22, 8, 9, '#f8f6f0');
  R(x, 29, 25, 8, 3, '#a87838');
  R(x, 29, 22, 8, 1, '#d8d4c8');
}

function ittobori(x: Ctx): void {
  ['#c8343e', '#3a62b0', '#3e7a34'].forEach((robe, i) => {
    const X = 5 + 11 * i;
    // The narrower upper part and the wider lower one share a colour and meet at row 27, giving
    // the figure a sloping outline.
    R(x, X + 1, 24, 5, 3, robe);
    R(x, X, 27, 7, 4, robe);
    R(x, X + 2, 21, 3, 3, '#f8e8d4');
    R(x, X + 2, 20, 3, 1, '#1c1c26');
    P(x, X + 1, 21, '#1c1c26');
    P(x, X + 3, 28, '#d4af37');
    P(x, X + 1, 27, '#ffffff');
  });
}

function takoyaki(x: Ctx): void {
  R(x, 3, 25, 34, 6, '#2a2a30');
  for (let r = 0; r < 2; r++) {
    // Six balls to a line. The lines start at rows 26 and 29, a step equal to the 3 rows of a
    // ball, so they touch.
    row(6, 5, 5, (X) => {
      const Y = 26 + 3 * r;
      ell(x, X + 1, Y + 1, 1, 1, '#c87a3a');
      P(x, X + 1, Y, '#e8b060');
      P(x, X + 2, Y + 1, '#5a3a22');
    });
  }
}

function kushikatsu(x: Ctx): void {
  row(7, 4, 3, (X) => {
    R(x, X, 28, 1, 3, '#e8d0a0');
    R(x, X, 22, 2, 6, '#c8843a');
    P(x, X, 23, '#e8b060');
    P(x, X + 1, 26, '#8a5220');
  });
  R(x, 28, 24, 9, 7, '#2a1e18');
  R(x, 27, 24, 11, 1, '#c8343e');
  R(x, 29, 25, 7, 1, '#5a3a22');
}

function okonomiyaki(x: Ctx): void {
  griddle(x);
  // `X` is a centre: 11 and 28 with a radius of 7 span columns 4-18 and 21-35, which leaves two
  // columns of griddle between them.
  row(2, 11, 17, (X) => {
    ell(x, X, 28, 7, 1, '#c8843a');
    R(x, X - 5, 27, 11, 1, '#5a2a1a');
    // `i % 2` picks both row and colour: green flecks on row 27, pale ones on row 28.
    for (let i = 0; i < 5; i++) P(x, X - 4 + 2 * i, 27 + (i % 2), i % 2 ? '#f8f6f0' : '#5aae44');
  });
}

function knives(x: Ctx): void {
  R(x, 3, 14, 34, 1, '#5a3a22');
  [4, 9, 14, 25, 30, 35].forEach((X, i) => {
    R(x, X, 15, 2, 3, '#2a2226');
    // Blade lengths cycle through 8, 7 and 6.
    const long = 8 - (i % 3);
    R(x, X, 18, 2, long, '#d8dce2');
    R(x, X + 1, 18, 1, long, '#9aa0aa');
    // The row below the blade gets a pixel in the left column only, which turns the square end
    // into a point.
    P(x, X, 18 + long, '#d8dce2');
  });
  R(x, 12, 29, 16, 2, '#f4ecd8');
}

function butaman(x: Ctx): void {
  // Each basket is 16 wide at a pitch of 17. The inner `row` counts from the basket's own column,
  // so the three buns move with it.
  row(2, 4, 17, (X) => {
    row(3, X + 1, 5, (B) => {
      ell(x, B + 1, 24, 2, 1, '#f8f4ec');
      P(x, B + 1, 22, '#d8d0c0');
    });
    R(x, X, 26, 16, 5, '#c8a060');
    R(x, X, 26, 16, 1, '#e8c890');
    R(x, X, 28, 16, 1, '#8a6a3a');
  });
}

function momiji(x: Ctx): void {
  board(x);
  row(6, 4, 6, (X, i) => {
    // One colour serves all the overlapping pieces, so they merge into a single leaf shape and
    // only the centre line stands out.
    const cake = i % 2 ? '#d89a4a' : '#c8843a';
    R(x, X + 1, 25, 3, 4, cake);
    R(x, X, 26, 5, 2, cake);
    P(x, X + 2, 24, cake);
    P(x, X, 28, cake);
    P(x, X + 4, 28, cake);
    R(x, X + 2, 26, 1, 2, '#8a5220');
  });
}

function oyster(x: Ctx): void {
  iceTray(x);
  row(5, 6, 7, (X) => {
    ell(x, X, 27, 3, 2, '#8a8a82');
    ell(x, X, 27, 2, 1, '#f0ece0');
    P(x, X + 1, 27, '#c8c0b0');
    P(x, X - 3, 26, '#5a5a54');
  });
}

function shamoji(x: Ctx): void {
  row(5, 5, 7, (X) => {
    ell(x, X + 1, 22, 2, 3, '#e8c890');
    R(x, X, 25, 2, 6, '#e8c890');
    R(x, X + 1, 25, 1, 6, '#c8a060');
    P(x, X, 20, '#fff0d0');
    P(x, X + 1, 22, '#c8343e');
  });
}

function lemon(x: Ctx): void {
  row(2, 4, 17, (X) => {
    // Odd lemons sit one row lower, on rows 25 and 26. The crate, painted afterwards from row 26,
    // covers their lower row, so they seem to lie deeper in it.
    row(4, X + 1, 4, (L, i) => {
      R(x, L, 24 + (i % 2), 3, 2, '#f8e040');
      P(x, L + 3, 24 + (i % 2), '#d8b820');
      P(x, L, 24 + (i % 2), '#fff8a0');
    });
    R(x, X, 26, 16, 5, '#a87c4c');
    R(x, X, 26, 16, 1, '#c89c66');
    R(x, X, 28, 16, 1, '#7a5638');
  });
}

/**
 * Paints 9 rows downwards from `top`: 3 of tip, 1 gold, 5 of handle. With `top` 22 it ends on row
 * 30.
 */
function brush(x: Ctx, X: number, top: number, tip: string): void {
  R(x, X, top, 1, 3, tip);
  P(x, X, top + 3, '#d4af37');
  R(x, X, top + 4, 1, 5, '#a8502a');
}

function fude(x: Ctx): void {
  // These brushes reach row 27, and the pot painted next covers them from row 25, so they appear
  // to stand in it.
  row(3, 6, 3, (X) => brush(x, X, 19, '#1a1a20'));
  R(x, 4, 25, 10, 6, '#8a5a34');
  R(x, 4, 25, 10, 1, '#b07a4a');
  row(6, 18, 3, (X, i) => brush(x, X, 22, i % 2 ? '#1a1a20' : '#f0e4c8'));
}

/**
 * Spread after `EAST` to build `G5`, where an equal key would silently replace the eastern
 * painter, so ids must stay distinct across both lists.
 */
export const WEST = {
  yatsuhashi,
  matcha,
  tsukemono,
  sensu,
  kiyomizu,
  kakinoha,
  narazuke,
  kuzumochi,
  sumi,
  senbei,
  ittobori,
  takoyaki,
  kushikatsu,
  okonomiyaki,
  knives,
  butaman,
  momiji,
  oyster,
  shamoji,
  lemon,
  fude,
} satisfies Record<string, GoodsPainter>;
