// The specialities of Tokyo, Kamakura, Hakone and Kanazawa, as their stalls lay them out.
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { board, type GoodsPainter, griddle, iceTray, row, stick, string } from './goods';

function ningyoyaki(x: Ctx): void {
  // Two layers of four cakes. Each is 2 rows high and the layers start 3 rows apart, which leaves
  // one row between them.
  for (const y of [25, 28]) {
    row(4, 4, 5, (X) => {
      R(x, X, y, 4, 2, '#c8843a');
      P(x, X, y, '#e8b060');
      P(x, X + 3, y + 1, '#8a5220');
    });
  }
  R(x, 25, 26, 13, 5, '#3a3a42');
  R(x, 25, 26, 13, 1, '#5a5a64');
  row(3, 27, 4, (X) => {
    ell(x, X, 28, 1, 1, '#1a1a20');
    P(x, X, 28, '#8a5220');
  });
}

/**
 * Indexed with `i % 4`, so the seven pieces run through the list and begin again at the fifth.
 */
const TOPPINGS = ['#e8604a', '#ff9a6a', '#f8f6f0', '#c8343e'];
function sushi(x: Ctx): void {
  R(x, 3, 29, 34, 2, '#5a3a22');
  row(7, 4, 5, (X, i) => {
    R(x, X, 27, 4, 2, '#f8f6f0');
    R(x, X, 26, 4, 1, TOPPINGS[i % 4]);
    // The pale topping, at index 2, gets a dark fleck; with seven pieces that happens on the third
    // piece only.
    if (i % 4 === 2) P(x, X + 1, 26, '#2a3a2a');
  });
}

function kiriko(x: Ctx): void {
  row(5, 4, 7, (X, i) => {
    // Even positions are red and odd ones blue, each with its own lighter rim.
    const [glass, rim] = i % 2 ? ['#2a5ab0', '#8ab8f0'] : ['#c8343e', '#f8a0a8'];
    R(x, X, 24, 5, 6, glass);
    R(x, X + 1, 30, 3, 1, glass);
    R(x, X, 23, 5, 1, rim);
    // The pairs mix two systems: the first number is an offset from the glass's left edge, the
    // second a row of the picture itself.
    for (const [dx, dy] of [
      [1, 25],
      [3, 25],
      [2, 27],
      [1, 29],
      [3, 29],
    ])
      P(x, X + dx, dy, '#ffffff');
  });
}

function furin(x: Ctx): void {
  for (const X of [6, 12, 28, 34]) {
    string(x, X, 15);
    ell(x, X, 17, 2, 1, '#bfe6ff');
    // The band replaces the lowest row of the dome, so it is painted after the ellipse.
    R(x, X - 2, 18, 5, 1, '#8ac8e8');
    P(x, X, 17, '#e8303a');
    P(x, X, 19, '#8a8e96');
    R(x, X, 20, 1, 4, '#f6e2a0');
  }
  stick(x, 20, 24, 7, '#3a6ae0', '#ffffff');
  stick(x, 23, 24, 7, '#3a6ae0', '#ffffff');
}

/**
 * The four hanging towels use every entry and the folded ones the first three, so shortening the
 * list would leave a towel without a colour.
 */
const TOWELS = ['#2a3a6a', '#c8343e', '#3e7a34', '#e8c040'];
function tenugui(x: Ctx): void {
  [4, 9, 27, 32].forEach((X, i) => {
    R(x, X - 1, 14, 6, 1, '#8a6a4a');
    R(x, X, 15, 4, 11, TOWELS[i]);
    // Starts on rows 17, 20 and 23. Each pass sets two diagonal dots, the last on row 24, still
    // inside a towel that ends on row 25.
    for (let r = 17; r < 26; r += 3) {
      P(x, X + 1, r, '#f4f0e6');
      P(x, X + 2, r + 1, '#f4f0e6');
    }
  });
  row(3, 14, 4, (X, i) => {
    R(x, X, 28, 3, 3, TOWELS[i]);
    R(x, X, 28, 3, 1, '#f4f0e6');
  });
}

function monja(x: Ctx): void {
  griddle(x);
  // Two ellipses with one centre: the smaller, lighter one comes second and leaves the darker one
  // showing as a rim at both ends.
  ell(x, 16, 28, 10, 1, '#c8a060');
  ell(x, 16, 28, 6, 1, '#e0c48a');
  for (const [X, y, colour] of [
    [9, 28, '#5aae44'],
    [13, 27, '#c8343e'],
    [17, 28, '#5aae44'],
    [21, 27, '#c8343e'],
    [15, 29, '#5aae44'],
  ] as const)
    P(x, X, y, colour);
  R(x, 30, 27, 3, 3, '#d0d4da');
  line(x, 33, 27, 36, 24, '#5a3a22');
}

function pigeon(x: Ctx): void {
  board(x);
  row(6, 4, 6, (X) => {
    R(x, X, 26, 4, 3, '#f0c040');
    R(x, X + 3, 25, 2, 2, '#f0c040');
    P(x, X + 5, 26, '#c8843a');
    P(x, X - 1, 26, '#f0c040');
    P(x, X + 1, 27, '#d8a020');
    P(x, X + 4, 25, '#5a3a22');
  });
}

function shirasu(x: Ctx): void {
  // The mound is painted before the bowl, which covers it from row 27 down. The grey flecks
  // alternate between rows 25 and 26 to break up the white.
  row(3, 4, 12, (X) => {
    ell(x, X + 4, 26, 4, 2, '#f8f8f4');
    for (let i = 0; i < 4; i++) P(x, X + 1 + 2 * i, 25 + (i % 2), '#c8ccd0');
    P(x, X + 4, 24, '#e8483a');
    R(x, X, 27, 9, 2, '#2a3a6a');
    R(x, X + 2, 29, 5, 2, '#1e2a52');
    P(x, X + 1, 27, '#6a8ac8');
  });
}

function kamakurabori(x: Ctx): void {
  row(3, 4, 12, (X) => {
    R(x, X, 25, 9, 6, '#8a1e1e');
    R(x, X, 25, 9, 1, '#c84a3a');
    R(x, X + 2, 27, 5, 3, '#3a0e0e');
    P(x, X + 3, 28, '#c84a3a');
    P(x, X + 5, 28, '#c84a3a');
    P(x, X + 4, 27, '#c84a3a');
  });
}

function dango(x: Ctx): void {
  row(6, 5, 6, (X) => {
    R(x, X, 21, 1, 10, '#c8a060');
    // Pieces are 2 rows high at a step of 2, so they touch from row 21 to 26. The shade pixel is
    // on the lower right of each.
    ['#f4c8d4', '#f8f6f0', '#8ab858'].forEach((colour, k) => {
      R(x, X - 1, 21 + 2 * k, 3, 2, colour);
      P(x, X + 1, 22 + 2 * k, '#a8a08a');
    });
  });
}

/**
 * Fills rows 27-30 at a chosen width. Goods standing on it should end on row 26, as the vegetables
 * in `veg` do.
 */
function crate(x: Ctx, X: number, w: number): void {
  R(x, X, 27, w, 4, '#a87c4c');
  R(x, X, 27, w, 1, '#c89c66');
  R(x, X, 29, w, 1, '#7a5638');
}

function veg(x: Ctx): void {
  (
    [
      ['#e8483a', '#ff8a7a'],
      ['#5aae44', '#8ad860'],
      ['#7a3a8a', '#a86ab8'],
    ] as const
  ).forEach(([colour, light], i) => {
    const X = 4 + 12 * i;
    crate(x, X, 10);
    // Each vegetable is 3 columns wide at a pitch of 3, so they lie side by side: in the crate at
    // column 4 they start at columns 5, 8 and 11.
    row(3, X + 1, 3, (V) => {
      ell(x, V + 1, 25, 1, 1, colour);
      P(x, V, 24, light);
      P(x, V + 1, 23, '#3e7a34');
    });
  });
}

function egg(x: Ctx, X: number, Y: number): void {
  R(x, X, Y, 3, 3, '#1a1a1e');
  P(x, X, Y, '#6a6a72');
}

function kurotamago(x: Ctx): void {
  for (const y of [24, 28]) row(4, 4, 5, (X) => egg(x, X, y));
  R(x, 25, 26, 12, 5, '#f0e4c8');
  R(x, 25, 26, 12, 1, '#ffffff');
  // Painted after the box because the eggs, on rows 24-26, overlap its top row.
  row(3, 27, 3, (X) => egg(x, X, 24));
  R(x, 29, 28, 4, 2, '#c8343e');
}

function yosegi(x: Ctx): void {
  row(4, 4, 8, (X) => {
    R(x, X, 24, 7, 7, '#c8955a');
    R(x, X, 24, 7, 1, '#e8c08a');
    // Two zigzags in opposite phase: at even `c` the upper dot is on row 26 and the lower on 29,
    // at odd `c` on 27 and 28. Together they form a chain of diamonds.
    for (let c = 0; c < 7; c++) {
      P(x, X + c, 26 + (c % 2), '#5a3a22');
      P(x, X + c, 28 + ((c + 1) % 2), '#8a4a2a');
    }
  });
}

function manju(x: Ctx): void {
  row(7, 4, 4, (X, i) => {
    const [bun, light] = i % 2 ? ['#8a5a34', '#b8845a'] : ['#f4ece0', '#ffffff'];
    ell(x, X + 1, 29, 1, 1, bun);
    P(x, X, 28, light);
  });
  R(x, 32, 25, 6, 6, '#a87c4c');
  R(x, 32, 25, 6, 1, '#d8a870');
  R(x, 34, 27, 2, 2, '#f4ecd8');
}

function kamaboko(x: Ctx): void {
  row(4, 4, 9, (X) => {
    R(x, X, 30, 7, 1, '#b07a4a');
    R(x, X, 27, 7, 3, '#f8f6f4');
    // The cap is inset by one column on each side, and the two pixels below carry it down the
    // ends, which rounds the loaf.
    R(x, X + 1, 26, 5, 1, '#f08aa8');
    P(x, X, 27, '#f08aa8');
    P(x, X + 6, 27, '#f08aa8');
  });
}

function goldleaf(x: Ctx): void {
  row(5, 4, 7, (X) => {
    R(x, X, 25, 6, 6, '#d4af37');
    R(x, X + 2, 27, 2, 2, '#fff2b0');
    P(x, X, 25, '#f4dc80');
    P(x, X + 5, 25, '#f4dc80');
    P(x, X, 30, '#9a7a1e');
    P(x, X + 5, 30, '#9a7a1e');
  });
}

function kutani(x: Ctx): void {
  // `X` is the middle of the plate here, not its left edge, so the row begins at 8: a radius of 5
  // makes the first plate span columns 3-13.
  row(3, 8, 12, (X) => {
    ell(x, X, 26, 5, 4, '#2a3a6a');
    ell(x, X, 26, 3, 3, '#3e8a5a');
    P(x, X - 1, 25, '#e8c040');
    P(x, X + 1, 26, '#c8343e');
    P(x, X, 28, '#8a4ab0');
    R(x, X - 2, 30, 5, 1, '#5a3a22');
  });
}

/**
 * Read by the same index as `SWEET_TOPS`, so the two lists must keep equal length and order. The
 * sixth and seventh sweets repeat the first two.
 */
const SWEETS = ['#f4a8c0', '#8ab858', '#f8f4ec', '#e8c040', '#c8a8e8'];
const SWEET_TOPS = ['#ffd8e4', '#c0e090', '#ffffff', '#f8e490', '#e4d4f8'];
function wagashi(x: Ctx): void {
  board(x, '#2a1e18');
  row(7, 4, 5, (X, i) => {
    R(x, X, 26, 4, 3, SWEETS[i % 5]);
    R(x, X + 1, 25, 2, 1, SWEET_TOPS[i % 5]);
    P(x, X, 26, SWEET_TOPS[i % 5]);
  });
}

function hojicha(x: Ctx): void {
  ['#8a5a34', '#d4af37', '#2b6e6e', '#c8343e'].forEach((tin, i) => {
    const X = 4 + 9 * i;
    R(x, X, 22, 6, 9, tin);
    R(x, X, 21, 6, 1, '#e8e0d0');
    R(x, X + 1, 25, 4, 3, '#f4ecd8');
    P(x, X + 2, 26, '#5a3a22');
    P(x, X, 23, '#ffffff');
  });
}

function seafood(x: Ctx): void {
  iceTray(x);
  row(3, 8, 11, (X) => {
    ell(x, X, 26, 3, 1, '#e8483a');
    P(x, X - 1, 25, '#ff8a7a');
    // Multiplying each offset by -1 and then 1 mirrors legs and claws about the body. Around
    // column 8 the claw tips land on columns 3 and 13.
    for (const side of [-1, 1]) {
      P(x, X + 4 * side, 25, '#e8483a');
      P(x, X + 4 * side, 24, '#c8302a');
      P(x, X + 5 * side, 23, '#e8483a');
      P(x, X + 3 * side, 28, '#c8302a');
      P(x, X + 2 * side, 28, '#c8302a');
    }
    P(x, X - 1, 27, '#1a1622');
    P(x, X + 1, 27, '#1a1622');
  });
}

/**
 * `satisfies` checks that every entry is a painter yet keeps the exact keys. Those keys become the
 * ids in `G5`, and as shorthand they follow the function names, so renaming a function here
 * changes its id.
 */
export const EAST = {
  ningyoyaki,
  sushi,
  kiriko,
  furin,
  tenugui,
  monja,
  pigeon,
  shirasu,
  kamakurabori,
  dango,
  veg,
  kurotamago,
  yosegi,
  manju,
  kamaboko,
  goldleaf,
  kutani,
  wagashi,
  hojicha,
  seafood,
} satisfies Record<string, GoodsPainter>;
