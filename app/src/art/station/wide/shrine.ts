// The station's shrine behind its vermilion gate in the wide strip.
import { ell, map, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp } from '../lights';
import { boards, type Painter, tiledRoof, wallShade } from '../painter';
import { STONE, TILE } from '../palettes';
import { stoneLantern } from '../pieces';
import { gate, paperRope } from '../tall/sacred';

/**
 * One letter for each pixel, looked up in DOG_COLOURS; a dot has no colour there. The last two
 * rows are the plinth. All rows must be equally long, or mirroring would shift them against each
 * other.
 */
const DOG = ['..ll..', '.mlkl.', 'mmllls', 'l.rrr.', 'lmsll.', 'mssll.', 'msslls', 'DDDDDD', 'dddddd'];
const DOG_COLOURS = { l: '#d0cabe', m: '#b4aea2', s: '#98928a', k: '#2a2420', r: '#c8343e', D: STONE.l, d: STONE.d };

/** A seated stone dog with a red bib, 6 × 9, facing left or right. */
function guardianDog(x: Ctx, X: number, G: number, left: boolean): void {
  // The picture faces right, so the left one is mirrored row by row. Spreading a row makes a new
  // array, and DOG itself stays as it is.
  map(x, left ? DOG.map((row) => [...row].reverse().join('')) : DOG, DOG_COLOURS, X, G - 9);
}

function votiveRack(x: Ctx, X: number, G: number): void {
  for (const post of [X, X + 8]) R(x, post, G - 9, 1, 9, '#6e4c32');
  R(x, X - 1, G - 9, 11, 1, '#ac8458');
  for (let i = 0; i < 3; i++) {
    // The last tablet moves one to the left: at X + 7 its two columns would cover the post at X +
    // 8, so they start at 1, 4 and 6.
    const left = X + 1 + i * 3 - (i === 2 ? 1 : 0);
    P(x, left, G - 8, '#c8343e');
    R(x, left, G - 7, 2, 3, '#e8c890');
    P(x, left, G - 6, '#7a4a2a');
  }
}

function bush(x: Ctx, cx: number, G: number): void {
  ell(x, cx, G - 3, 3, 2, '#2e5a2a');
  ell(x, cx - 1, G - 4, 2, 1, '#447a34');
  P(x, cx - 2, G - 5, '#5e9a42');
}

export const shrine: Painter = (x, X, G, { sn }, L) => {
  // Bushes are left out when snow lies. They come first, so that the stone base covers the right
  // side of the nearer one.
  if (!sn.snow) for (const at of [X + 19, X + 56]) bush(x, at, G);
  R(x, X + 20, G - 7, 24, 7, STONE.m);
  R(x, X + 20, G - 7, 24, 1, STONE.l);
  // Three steps of two rows each, light above dark, fill the base from G - 6 down to the ground.
  for (let r = 0; r < 3; r++) {
    R(x, X + 26, G - 6 + 2 * r, 12, 2, STONE.d);
    R(x, X + 26, G - 6 + 2 * r, 12, 1, STONE.l);
  }
  boards(x, X + 23, G - 20, 18, 13, '#8a5a3a', 3);
  wallShade(x, X + 23, G - 20, 18, 13);
  R(x, X + 27, G - 16, 10, 9, '#2a1e1e');
  R(x, X + 27, G - 17, 10, 1, '#d8b050');
  P(x, X + 32, G - 11, '#e8c860');
  tiledRoof(x, X + 32, G - 28, 6, 14, 28, TILE.green);
  R(x, X + 31, G - 31, 3, 1, '#d8b050');
  P(x, X + 32, G - 32, '#ffe27a');
  paperRope(x, X + 24, G - 20, 16);
  R(x, X + 32, G - 17, 1, 7, '#c8343e');
  R(x, X + 31, G - 17, 2, 1, '#e8c860');
  // The far lantern stands on a pillar behind the tablets.
  R(x, X + 45, G - 10, 5, 10, STONE.m);
  R(x, X + 45, G - 10, 1, 10, STONE.l);
  // The rack covers the lower part of the pillar, so it must follow it.
  votiveRack(x, X + 44, G);
  gate(x, X - 2, G, 24, 4, 2, 28);
  paperRope(x, X + 4, G - 18, 12);
  // Its foot is at G - 10, the pillar's top, and its middle is the pillar's.
  stoneLantern(x, X + 47, G - 10, 9);
  lamp(L, X - 3, G - 7, 6, '#ffc870');
  stoneLantern(x, X - 3, G, 11);
  lamp(L, X + 47, G - 15, 5, '#ffc870');
  guardianDog(x, X + 20, G, true);
  // The dogs leave the steps free, which take X + 26 to X + 37. This one reaches X + 44, over the
  // rack's first post, and therefore comes last.
  guardianDog(x, X + 39, G, false);
};
