// Things of the robot's own garden and workbench, his gifts, and what he finds along the way, each in 10 × 10 pixels.
import { ell, line, P, R } from '../pixels';
import { FANNED, RECEIVED, type Thing } from './received';

/**
 * Each painter works in rows and columns 0 to 9, and later strokes cover earlier ones, so base
 * shapes come first and lights and shades after them. The keys are the ids that `itemSpr` looks
 * up; an id without a painter is drawn as the parcel. `ITEM14` spreads these after `RECEIVED`, so
 * a key used in both would take its painter from here.
 */
export const MADE = {
  pickles(x) {
    R(x, 2, 1, 6, 2, '#b0763e');
    R(x, 2, 1, 6, 1, '#d8a468');
    R(x, 1, 3, 8, 6, '#cfe8e4');
    R(x, 2, 4, 6, 4, '#6aa83e');
    R(x, 3, 4, 1, 3, '#9ad05e');
    R(x, 6, 5, 1, 3, '#3e7a2c');
    R(x, 1, 3, 1, 5, '#ffffff');
    R(x, 1, 8, 8, 1, '#9cc0bc');
  },
  veg_basket(x) {
    R(x, 1, 5, 8, 1, '#d0a060');
    R(x, 1, 6, 8, 3, '#a8743e');
    for (const weave of [2, 4, 6]) P(x, weave, 7, '#d0a060');
    R(x, 2, 9, 6, 1, '#7a5028');
    ell(x, 2, 3, 1, 1, '#4a9a3e');
    R(x, 3, 2, 2, 3, '#6abc52');
    P(x, 1, 2, '#8ad868');
    R(x, 5, 2, 2, 3, '#fbf8ee');
    P(x, 5, 1, '#6abc52');
    P(x, 6, 0, '#4a9a3e');
    R(x, 7, 3, 2, 2, '#d8342e');
  },
  birdhouse(x) {
    // The roof widens by one pixel on each side per row: row 0 fills columns 4 and 5, row 3
    // columns 1 to 8. Odd rows take the darker red.
    for (let r = 0; r < 4; r++) R(x, 4 - r, r, 2 + 2 * r, 1, r % 2 ? '#a83e2a' : '#c8543a');
    R(x, 2, 4, 6, 5, '#dcb07c');
    R(x, 7, 4, 1, 5, '#b4865a');
    R(x, 4, 5, 2, 2, '#2e2018');
    R(x, 4, 8, 2, 1, '#7a5636');
    R(x, 2, 9, 6, 1, '#8a6240');
  },
  lantern_s(x) {
    R(x, 3, 0, 4, 1, '#2a2226');
    ell(x, 4, 4, 3, 3, '#d8342e');
    // The ellipse has a middle column, so it reaches from column 1 to 7. Column 8 makes the width
    // even and centres the body under the cap in columns 3 to 6.
    R(x, 8, 3, 1, 3, '#a82420');
    R(x, 3, 3, 4, 3, '#ffb050');
    R(x, 4, 3, 2, 3, '#ffe8a0');
    R(x, 2, 2, 6, 1, '#f06a4e');
    R(x, 3, 8, 4, 1, '#2a2226');
    P(x, 5, 9, '#e8c050');
  },
  stool(x) {
    R(x, 1, 3, 8, 2, '#d8a468');
    R(x, 1, 3, 8, 1, '#f0c890');
    R(x, 1, 5, 8, 1, '#9a6a3c');
    R(x, 2, 6, 1, 4, '#b07c48');
    R(x, 7, 6, 1, 4, '#b07c48');
    R(x, 3, 8, 4, 1, '#8a5e36');
  },
  chime(x) {
    P(x, 4, 0, '#8a8478');
    R(x, 3, 1, 3, 1, '#d4f0fa');
    R(x, 2, 2, 5, 3, '#a4d8ee');
    P(x, 3, 2, '#ffffff');
    R(x, 6, 3, 1, 2, '#74b0cc');
    P(x, 4, 5, '#d8342e');
    R(x, 3, 6, 3, 4, '#f8f2dc');
    R(x, 4, 7, 1, 2, '#d8605a');
  },
  manju(x) {
    // The stick comes first so that the balls hide it where they sit. Their centres follow its
    // slope, column plus row being 9 each time: 7 + 2, 4 + 5, 2 + 7.
    line(x, 0, 9, 9, 0, '#c8a060');
    for (const [cx, cy, colour, light] of [
      [7, 2, '#f0a0b4', '#ffd0dc'],
      [4, 5, '#fbf6ea', '#ffffff'],
      [2, 7, '#8ab868', '#b4dc90'],
    ] as const) {
      ell(x, cx, cy, 1, 1, colour);
      P(x, cx, cy - 1, light);
    }
  },
  tea_gift(x) {
    RECEIVED.tea_leaf(x);
    // Must follow the pouch: it covers the bottom row of the label and sticks out one pixel on
    // both sides of the pouch, which fills columns 2 to 7.
    R(x, 1, 6, 8, 1, '#d8342e');
  },
  daruma_s(x) {
    ell(x, 4, 5, 4, 4, '#d8342e');
    R(x, 2, 3, 5, 3, '#fbf6ea');
    P(x, 3, 4, '#241c1e');
    P(x, 5, 4, '#241c1e');
    R(x, 2, 1, 5, 1, '#f06a58');
    R(x, 2, 7, 5, 1, '#e8b838');
    R(x, 1, 9, 7, 1, '#9a201e');
  },
  shell(x) {
    for (const [row, from, w] of FANNED) R(x, from, row, w, 1, '#e4a088');
    for (const [tx, ty] of [
      [1, 5],
      [3, 4],
      [5, 3],
      [7, 4],
      [9, 5],
    ])
      line(x, 5, 8, tx, ty, '#fdeadc');
    // Covers the top row of the spread, and with it the tip of the middle rib at (5, 3). The dark
    // foot in row 8 likewise hides the point where the ribs meet.
    R(x, 2, 3, 7, 1, '#f4c4ae');
    R(x, 3, 2, 5, 1, '#f4c4ae');
    R(x, 4, 8, 3, 1, '#c8806a');
  },
  stone_p(x) {
    ell(x, 4, 6, 4, 2, '#8a8e96');
    R(x, 2, 4, 4, 1, '#c4c8d0');
    P(x, 2, 5, '#b0b4bc');
    R(x, 2, 8, 5, 1, '#5e626c');
    P(x, 6, 6, '#6e727c');
  },
  old_coin(x) {
    ell(x, 4, 5, 4, 4, '#c8962e');
    ell(x, 4, 5, 3, 3, '#f0c850');
    R(x, 3, 4, 3, 3, '#5a3e18');
    P(x, 2, 3, '#fff0b0');
    P(x, 4, 2, '#a87a20');
    P(x, 4, 8, '#a87a20');
    P(x, 7, 5, '#a87a20');
  },
  glass_float(x) {
    ell(x, 4, 5, 4, 4, '#3a86c0');
    R(x, 2, 2, 2, 2, '#b4e4f8');
    R(x, 6, 6, 2, 2, '#245e90');
    line(x, 1, 3, 7, 8, '#d8bc80');
    line(x, 7, 2, 1, 8, '#d8bc80');
    R(x, 4, 0, 1, 2, '#b8985c');
  },
  bottle(x) {
    R(x, 4, 0, 2, 1, '#b08050');
    R(x, 4, 1, 2, 2, '#5aa87a');
    R(x, 3, 3, 4, 1, '#6abc8a');
    R(x, 2, 4, 6, 5, '#4a9a6e');
    R(x, 2, 4, 1, 4, '#a8e4c0');
    R(x, 7, 4, 1, 5, '#2e6e4a');
    R(x, 3, 5, 4, 2, '#f4ecd0');
  },
} satisfies Record<string, Thing>;
