// Foods of sea and river: fish, shellfish, roe, crab and octopus.
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { dotted, type Food, grainy, ground, hs, layers, oneIn, riceBed, slabs, spread, sprinkle, strewn } from './cell';

/**
 * Paints single compartments in the same way as the foods of the land: each function gets a cell,
 * and what it draws later lies on top. Many start from a bed of rice, and the helpers for layers,
 * slabs and dotted rows do the repeated work, handing back the place of each piece for its
 * details. Sizes follow the cell where the food should fill it and are fixed where single pieces
 * should keep their shape. ekiFood finds the painters through the table at the end and clips them
 * to their cell.
 */
const { floor, max } = Math;
const STRAW = '#e8dcc0';
const CREAM = '#f4f2ea';
const LEAF = '#4a8a3a';

/** Tiny boiled fish over rice, with their eyes. */
const tinyFish =
  (body: string, eye: string, one: number, greens: number, green: string): Food =>
  (c) => {
    riceBed(c);
    // The number of fish follows the area: one for every 4 pixels of a 21 by 32 cell makes 168.
    // The eye covers the left of the body's two pixels, so it is drawn second.
    strewn(c, oneIn(c, one), 30, 1, (x, y) => {
      R(c.ctx, x, y, 2, 1, body);
      P(c.ctx, x, y, eye);
    });
    sprinkle(c, greens, 70, green);
  };

const salmon: Food = ({ ctx, X, Y, w, h }) => {
  R(ctx, X + 1, Y + 2, w - 2, h - 4, '#f08a6a');
  // The stripes stay within the fillet, which ends at column w - 2. The skin replaces its last row
  // and therefore comes after them.
  for (let x = 2; x < w - 2; x += 3) R(ctx, X + x, Y + 2, 1, h - 4, '#f8b090');
  R(ctx, X + 1, Y + h - 3, w - 2, 1, '#c8c0b0');
};

const kamaboko: Food = ({ ctx, X, Y, w, h }) => {
  // Leaves one free column between the two slices: at a width of 21 they cover 1 to 9 and 11 to
  // 19.
  const wide = floor(w / 2) - 1;
  for (const left of [X + 1, X + 1 + floor(w / 2)]) {
    R(ctx, left, Y + 2, wide, h - 4, '#f8f4ec');
    R(ctx, left, Y + 2, wide, 2, '#e85a7a');
  }
};

const ikura: Food = (c) => {
  ground(c, CREAM);
  for (let r = 0; 2 * r < c.h; r++) {
    // Odd rows start one pixel further right, so the eggs lie staggered as if packed.
    for (let x = r % 2; x < c.w; x += 2) {
      R(c.ctx, c.X + x, c.Y + 2 * r, 2, 2, '#d8401e');
      P(c.ctx, c.X + x, c.Y + 2 * r, '#ffa070');
    }
  }
  R(c.ctx, c.X + 2, c.Y + 2, 4, 2, LEAF);
};

const ebi: Food = (c) => {
  ground(c, CREAM);
  for (const y of [c.Y + 3, c.Y + 8]) {
    // The body takes w - 5 columns and the tail follows directly: at a width of 21, columns 1 to
    // 16 and then 17 and 18.
    R(c.ctx, c.X + 1, y, c.w - 5, 3, '#f07a50');
    dotted(c.ctx, c.X + 1, y, c.w - 5, 2, '#ffffff');
    R(c.ctx, c.X + c.w - 4, y, 2, 3, '#c8402a');
  }
};

const maguro: Food = (c) => {
  ground(c, CREAM);
  // Three columns each and one between. The slices do not widen with the cell; the ground shows to
  // their right.
  for (const x of [1, 5, 9]) {
    R(c.ctx, c.X + x, c.Y + 2, 3, c.h - 4, '#c8343e');
    P(c.ctx, c.X + x, c.Y + 3, '#f08a8a');
  }
};

const kani: Food = (c) => {
  riceBed(c);
  // At 32 rows each layer is 14 high and starts 16 below the last, which leaves two rows of rice
  // between them.
  layers(c, 2, floor(c.h / 2) - 2, '#f8f4ec', (left, top, wide, rows) => {
    for (let x = 0; x < wide; x += 2) {
      R(c.ctx, left + x, top + 2, 1, rows - 3, '#f6dcd0');
      // min keeps the red tips from running below a very thin layer.
      R(c.ctx, left + x, top, 1, Math.min(2, rows), '#e8603a');
    }
  });
};

const gold: Food = (c) => {
  riceBed(c);
  R(c.ctx, c.X + 2, c.Y + 2, c.w - 4, c.h - 4, '#e8a8a0');
  // sprinkle keeps 2 pixels from the edges, the same margin as the slab, so the flakes land on the
  // slab and not on the rice.
  sprinkle(c, 6, 30, '#ffe060');
  R(c.ctx, c.X + 4, c.Y + 4, 3, 2, '#f8d040');
};

const asari: Food = (c) => {
  grainy(c, '#c8a878', '#dcc094', '#b49264');
  spread(c, 8, 2, (x, y) => {
    oval(c.ctx, x, y, 1, 1, '#8a6a4a');
    P(c.ctx, x, y - 1, '#f0e0c0');
  });
  sprinkle(c, 5, 40, LEAF);
};

const aji: Food = (c) => {
  riceBed(c);
  layers(c, 2, floor(c.h / 2) - 2, '#b8c0c8', (left, top, wide, rows) => {
    // Pressed, and cut into pieces.
    for (let x = 4; x < wide; x += 5) R(c.ctx, left + x, top, 1, rows, '#9aa6b2');
    // Rows 2, 5 and 8 start at columns 1, 2 and 1, so the scales are staggered.
    for (let r = 2; r < rows; r += 3) dotted(c.ctx, left + 1 + (r % 2), top + r, wide - 2, 5, '#d0d8de');
    // Drawn after the cuts, so that the dark back runs across them unbroken.
    R(c.ctx, left, top, wide, 1, '#8a96a2');
    P(c.ctx, left + floor(wide / 2), top + 1, '#e88a9a');
  });
};

const saba: Food = (c) => {
  riceBed(c);
  // The fish takes the upper half and leaves the lower to the rice: 9 rows give 4 of fish, then
  // the pale edge in row 5.
  const rows = floor(c.h / 2);
  R(c.ctx, c.X + 1, c.Y + 1, c.w - 2, rows, '#8a9aa8');
  // Every second dotted row is shifted by one. The width of w - 3 allows for that shift, so no dot
  // passes the fillet's right edge.
  for (let r = 0; r < rows - 1; r += 2) dotted(c.ctx, c.X + 1 + ((r / 2) % 2), c.Y + 1 + r, c.w - 3, 2, '#4a5a6a');
  R(c.ctx, c.X + 1, c.Y + 1 + rows, c.w - 2, 1, '#e8dcd8');
};

const tako: Food = (c) => {
  // Flakes of dried fish all about.
  grainy(c, '#d8c098', '#e8d8b4', '#c4a678');
  for (let i = 0; i < 4; i++) {
    // The four lie at a quarter and three quarters of each side; i % 2 picks the column and i >> 1
    // the row. A width of 21 gives 5 and 15.
    const x = c.X + floor((c.w * (1 + 2 * (i % 2))) / 4);
    const y = c.Y + floor((c.h * (1 + 2 * (i >> 1))) / 4);
    oval(c.ctx, x, y, 2, 2, '#b8783a');
    R(c.ctx, x - 1, y - 1, 3, 1, '#5a2e1a');
    P(c.ctx, x, y, '#5a2e1a');
    P(c.ctx, x + 1, y, '#6ab040');
    P(c.ctx, x - 1, y - 2, '#ffffff');
  }
};

const anago: Food = (c) => {
  riceBed(c);
  layers(c, 3, floor(c.h / 3) - 1, '#8a4a2a', (left, top, wide, rows) => {
    // The shift runs 0, 2, 1 over the dotted rows and is taken off the width, so the marks slant
    // without leaving the layer.
    for (let r = 0; r < rows; r += 2) dotted(c.ctx, left + (r % 3), top + r, wide - (r % 3), 3, '#c8844a');
  });
};

const kaki: Food = (c) => {
  ground(c, STRAW);
  spread(c, 3, 3, (x, y) => {
    oval(c.ctx, x, y, 2, 2, '#c8a87a');
    oval(c.ctx, x, y, 1, 1, '#f0e4cc');
    P(c.ctx, x + 2, y, '#6a5a4a');
  });
};

const hako: Food = (c) => {
  const half = floor(c.h / 2);
  R(c.ctx, c.X + 1, c.Y + 1, c.w - 2, c.h - 2, CREAM);
  // The fish lies over the upper half of the rice block. At 15 rows it covers 1 to 6, rice shows
  // in 7 and 8, the yellow line is row 9, and more rice follows.
  R(c.ctx, c.X + 1, c.Y + 1, c.w - 2, half - 1, '#e8a070');
  R(c.ctx, c.X + 1, c.Y + 1, c.w - 2, 1, '#ffb090');
  R(c.ctx, c.X + 1, c.Y + half + 2, c.w - 2, 1, '#f8d050');
};

const unagi: Food = (c) => {
  riceBed(c);
  layers(c, 2, floor(c.h / 2) - 1, '#7a3a1a', (left, top, wide, rows) => {
    for (let r = 0; r < rows; r += 3) dotted(c.ctx, left + (r % 2), top + r, wide - 1, 2, '#b8743a');
    // Comes last in each layer, since a dotted row can fall on the same line.
    R(c.ctx, left, top + rows - 1, wide, 1, '#4a2a1a');
  });
};

const kaniRice: Food = (c) => {
  riceBed(c);
  strewn(c, oneIn(c, 4), 30, 1, (x, y, i) => R(c.ctx, x, y, 2, 1, i % 2 ? '#f8f0e8' : '#f07a5a'));
};

const ika: Food = (c) => {
  ground(c, '#c89a5a');
  const [x, y] = [c.X + floor(c.w / 2), c.Y + floor(c.h / 2)];
  const [rx, ry] = [floor(c.w / 2) - 1, floor(c.h / 2) - 2];
  oval(c.ctx, x, y, rx, ry, '#8a4a2a');
  R(c.ctx, x - rx + 3, y - ry + 1, rx, 1, '#b8704a');
  // Three cuts, two rows short of the body's top and bottom, so that they stay inside where the
  // oval narrows.
  for (const dx of [-4, 0, 4]) R(c.ctx, x + dx, y - max(1, ry - 2), 2, 2 * max(1, ry - 2) + 1, '#f4ead8');
};

const masu: Food = (c) => {
  riceBed(c);
  // Reaches the cell's edges without a margin, so in a round box the oval cut gives it its shape.
  // The last two rows are left for the leaf.
  R(c.ctx, c.X, c.Y, c.w, c.h - 2, '#f08a8a');
  for (let x = 1; x < c.w; x += 3) R(c.ctx, c.X + x, c.Y, 1, c.h - 2, '#f8b0b0');
  R(c.ctx, c.X, c.Y + c.h - 2, c.w, 2, LEAF);
};

const ayu: Food = (c) => {
  riceBed(c);
  // Of the six columns taken off, two are the margin at the left, two the tail and two the margin
  // at the right.
  const [left, y, wide] = [c.X + 2, c.Y + floor(c.h / 2) - 1, c.w - 6];
  R(c.ctx, left, y, wide, 3, '#8a9a8a');
  R(c.ctx, left + 1, y, wide - 1, 1, '#c8d0b8');
  P(c.ctx, left + 1, y + 1, '#1e1c22');
  R(c.ctx, left + 4, y + 2, wide - 5, 1, '#e8c040');
  R(c.ctx, left + wide, y, 2, 1, '#7a8a7a');
  R(c.ctx, left + wide, y + 2, 2, 1, '#7a8a7a');
  // One pixel here, between two rows of two, makes the tail forked.
  P(c.ctx, left + wide, y + 1, '#7a8a7a');
};

const buri: Food = (c) => {
  riceBed(c);
  // The rice is laid first because slabs paints no ground of its own and leaves gaps.
  slabs(c, '#f0c8b8', '#c86a5a', '#c86a5a');
};

const sazae: Food = (c) => {
  grainy(c, '#c8a878', '#dcc094', '#b49264');
  const tall = c.h > c.w;
  for (let i = 0; i < 2; i++) {
    // The two lie one below the other in a tall cell and side by side in a wide one. At 21 by 32
    // both are at column 10, in rows 8 and 24.
    const x = c.X + floor((c.w * (tall ? 2 : 1 + 2 * i)) / 4);
    const y = c.Y + floor((c.h * (tall ? 1 + 2 * i : 2)) / 4);
    oval(c.ctx, x, y, 3, 3, '#6a5a4a');
    // The whorl, its lid, and spikes along the shoulder.
    R(c.ctx, x - 2, y - 2, 4, 1, '#8e7c66');
    R(c.ctx, x - 3, y - 1, 1, 3, '#8e7c66');
    oval(c.ctx, x + 1, y + 1, 1, 1, '#f0e4cc');
    P(c.ctx, x + 1, y + 1, '#8aa070');
    // The spikes stand one row above the shell's radius of 3 and so show against the ground.
    for (const dx of [-2, 0, 2]) P(c.ctx, x + dx, y - 4, '#4a3c30');
    P(c.ctx, x - 4, y, '#4a3c30');
  }
  sprinkle(c, 4, 40, LEAF);
};

const kakiRice: Food = (c) => {
  ground(c, '#d8b888');
  // As x picks the shade, grains in one column are alike.
  strewn(c, oneIn(c, 6), 30, 1, (x, y) => P(c.ctx, x, y, hs(c, x) < 0.5 ? '#f0dcb8' : '#e8cc9c'));
  spread(c, 3, 3, (x, y) => {
    oval(c.ctx, x, y, 2, 2, '#b8a07a');
    R(c.ctx, x - 1, y - 1, 2, 2, '#ece0c4');
  });
  sprinkle(c, 1, 70, LEAF);
};

/**
 * tinyFish is called once for each name when the module loads, so the colours and amounts are
 * fixed here: the second has fewer fish for its area and twice the greens.
 */
export const FROM_THE_WATER = {
  salmon,
  kamaboko,
  ikura,
  ebi,
  maguro,
  kani,
  gold,
  asari,
  shirasu: tinyFish('#f0ece0', '#9a948a', 4, 4, LEAF),
  aji,
  saba,
  tako,
  anago,
  kaki,
  hako,
  unagi,
  kani_rice: kaniRice,
  ika,
  masu,
  chirimen: tinyFish('#e8e2d2', '#7a7468', 5, 8, '#3a8a2a'),
  ayu,
  buri,
  sazae,
  kaki_rice: kakiRice,
} satisfies Record<string, Food>;
