// Wards that one passes through: the straw rope between two posts, the small vermilion gate, the gate of paper talismans.
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { BLACK, block, INK, pillar, RED, rope, STONE, shide, type WardPicture, WOOD } from './kit';

/**
 * `pillar` gets its tones in this order: middle, light, dark.
 */
const POST = [WOOD.m, WOOD.l, WOOD.d] as const;
const VERMILION = [RED.m, RED.l, RED.d] as const;

function tassels(x: Ctx, at: readonly number[], y: number, long: (i: number) => number): void {
  at.forEach((c, i) => {
    R(x, c, y, 1, long(i), '#c8b070');
  });
}

/**
 * Posts come first, then tassels, rope and paper strips, each over the one before. A `snow` entry
 * is a left column, a starting row and a width; a `glow` entry is a rectangle.
 */
export const shimenawa: WardPicture = {
  w: 30,
  h: 16,
  paint(x) {
    for (const c of [1, 27]) {
      pillar(x, c, 2, 2, 14, POST);
      R(x, c - 1, 1, 4, 1, WOOD.d);
    }
    tassels(x, [9, 15, 21], 7, (i) => (i === 1 ? 4 : 3));
    rope(x, 2, 28, 3, 3, 3);
    [6, 12, 18, 24].forEach((c, i) => {
      // Only the outer two, i = 0 and 3, give 0 here and hang from row 7; the inner two hang one
      // row lower.
      shide(x, c, i % 3 ? 8 : 7, 3);
    });
  },
  snow: [
    [0, 0, 4],
    [26, 0, 4],
  ],
  glow: [[2, 3, 26, 5]],
};

/**
 * Unlike the small one, it also has a run of snow from row 4 between the posts. Snow sinks in each
 * column to the first painted pixel, so it follows the rope instead of lying in a straight line.
 */
export const shimenawaWide: WardPicture = {
  w: 42,
  h: 22,
  paint(x) {
    for (const c of [2, 37]) {
      pillar(x, c, 3, 3, 19, POST);
      block(x, c - 1, 1, 5, 2, WOOD.d, WOOD.l);
    }
    tassels(x, [11, 17, 23, 29], 10, (i) => (i % 2 ? 5 : 4));
    rope(x, 4, 38, 4, 4, 4);
    [8, 14, 20, 26, 32].forEach((c, i) => {
      // Five strips have a single middle one, i = 2, and only that hangs lower.
      shide(x, c, i === 2 ? 11 : 10, 4);
    });
  },
  snow: [
    [1, 0, 5],
    [36, 0, 5],
    [8, 4, 26],
  ],
  glow: [[4, 4, 34, 7]],
};

export const torii: WardPicture = {
  w: 26,
  h: 26,
  paint(x) {
    for (const c of [5, 18]) {
      // Up to the beam, so that it rests on them.
      pillar(x, c, 5, 3, 19, VERMILION);
      // The black foot covers the last row of the post, so it has to follow the pillar.
      block(x, c - 1, 23, 5, 3, BLACK, '#4a3a40');
    }
    R(x, 2, 9, 22, 2, RED.d);
    R(x, 2, 9, 22, 1, RED.l);
    R(x, 12, 4, 2, 5, RED.m);
    R(x, 1, 3, 24, 2, RED.m);
    R(x, 1, 3, 24, 1, RED.l);
    R(x, 11, 5, 4, 3, '#3a2a28');
    R(x, 12, 6, 2, 1, '#d8b860');
    R(x, 0, 1, 26, 2, BLACK);
    R(x, 1, 1, 24, 1, '#4a3a40');
    // One pixel above each end of the top beam makes its corners turn up. They use row 0, which is
    // why the beam starts on row 1.
    P(x, 0, 0, BLACK);
    P(x, 25, 0, BLACK);
  },
  snow: [[0, 0, 26]],
  glow: [
    [1, 3, 24, 2],
    [5, 6, 3, 17],
    [18, 6, 3, 17],
    [2, 9, 22, 2],
  ],
};

export const toriiWide: WardPicture = {
  w: 38,
  h: 38,
  paint(x) {
    for (const c of [7, 27]) {
      pillar(x, c, 7, 4, 29, VERMILION);
      block(x, c - 2, 34, 8, 4, BLACK, '#4a3a40');
    }
    R(x, 3, 14, 32, 3, RED.m);
    R(x, 3, 14, 32, 1, RED.l);
    R(x, 3, 16, 32, 1, RED.d);
    R(x, 17, 6, 4, 8, RED.m);
    R(x, 1, 4, 36, 3, RED.m);
    R(x, 1, 4, 36, 1, RED.l);
    R(x, 1, 6, 36, 1, RED.d);
    R(x, 15, 7, 8, 6, BLACK);
    R(x, 16, 8, 6, 4, '#f4ead0');
    R(x, 19, 8, 1, 3, INK);
    R(x, 0, 1, 38, 3, BLACK);
    R(x, 1, 1, 36, 1, '#4a3a40');
    P(x, 0, 0, BLACK);
    P(x, 37, 0, BLACK);
    R(x, 9, 18, 20, 1, '#e8dcb0');
    // Each paper is two small squares, the second lower by two rows and right by one, which reads
    // as a zigzag fold.
    for (const c of [11, 16, 21, 26]) {
      R(x, c, 19, 2, 2, '#ffffff');
      R(x, c + 1, 21, 2, 2, '#e8e8f0');
    }
  },
  snow: [
    [0, 0, 38],
    [3, 13, 32],
  ],
  glow: [
    [1, 4, 36, 3],
    [7, 9, 4, 25],
    [27, 9, 4, 25],
    [3, 14, 32, 3],
  ],
};

function talismans(x: Ctx, at: readonly number[], y: number, h: number): void {
  for (const c of at) {
    R(x, c, y, 3, h, '#f6f0e0');
    R(x, c + 2, y, 1, h, '#dcd2ba');
    // The stroke starts one row down and grows with the paper: 4 rows for h = 7 and 6 rows for h =
    // 10, where one more row is taken off. So two or three rows stay blank below it.
    R(x, c + 1, y + 1, 1, h - 3 - (h > 8 ? 1 : 0), '#c8343e');
  }
}

/**
 * The `glow` rectangles repeat the places and size of the papers, 5 + 4 * i at row 9, so a change
 * to the `talismans` call must be made there too.
 */
export const ofudaGate: WardPicture = {
  w: 22,
  h: 22,
  paint(x) {
    for (const c of [2, 18]) pillar(x, c, 3, 2, 19, POST);
    R(x, 0, 2, 22, 2, WOOD.d);
    R(x, 0, 2, 22, 1, WOOD.l);
    R(x, 2, 8, 18, 1, WOOD.m);
    rope(x, 4, 18, 4, 1, 1);
    talismans(x, [5, 9, 13, 17], 9, 7);
    for (const c of [1, 17]) R(x, c, 21, 4, 1, STONE.m);
  },
  snow: [[0, 1, 22]],
  glow: [0, 1, 2, 3].map((i) => [5 + 4 * i, 9, 3, 7]),
};

/**
 * Five papers instead of four. Here too `glow` repeats the numbers of the `talismans` call:
 * columns 6 to 22 in steps of 4, row 12, 3 by 10.
 */
export const ofudaGateWide: WardPicture = {
  w: 30,
  h: 30,
  paint(x) {
    for (const c of [3, 24]) pillar(x, c, 4, 3, 26, POST);
    R(x, 0, 2, 30, 3, WOOD.d);
    R(x, 0, 2, 30, 1, WOOD.l);
    R(x, 3, 11, 24, 1, WOOD.m);
    rope(x, 6, 24, 5, 2, 2);
    talismans(x, [6, 10, 14, 18, 22], 12, 10);
    for (const c of [1, 23]) R(x, c, 29, 6, 1, STONE.m);
  },
  snow: [[0, 1, 30]],
  glow: [0, 1, 2, 3, 4].map((i) => [6 + 4 * i, 12, 3, 10]),
};
