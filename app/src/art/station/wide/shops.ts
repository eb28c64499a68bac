// Tea house, ramen cart, bath house and market in the wide strip.
import { mix } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp, lantern, lit, room } from '../lights';
import { boards, footing, type Painter, parasol, shade, tiledRoof, tinRoof, wallShade } from '../painter';
import { DARK, TILE, WD } from '../palettes';
import { crate, noren, pot, sign } from '../pieces';
import { awning, bowl, cartWheel, chimney, curvedGable, STALLS } from '../tall/shops';
import { door, frameWall, shoji } from '../walls';
import { bench15, chochin } from './pieces';

/** Cream cloth with the three colours of a dumpling skewer. */
function dumplingBanner(x: Ctx, X: number, G: number): void {
  // Pole and arm come first; the cloth then hangs one row below the arm and one column beside the
  // pole.
  R(x, X, G - 21, 1, 21, '#6a4a30');
  R(x, X, G - 21, 6, 1, '#6a4a30');
  R(x, X + 1, G - 20, 5, 13, '#f8f0dc');
  R(x, X + 5, G - 20, 1, 13, '#dccfb4');
  R(x, X + 1, G - 20, 5, 2, '#c8343e');
  for (const [r, col] of [
    [17, '#f0a0b8'],
    [14, '#ffffff'],
    [11, '#8ac06a'],
  ] as const) {
    // The shaded patch is three wide and the bright one over it two, so one column of shade stays
    // as the right edge. Starting at 17, 14 and 11 above the ground and two rows high, the
    // dumplings keep one row of cloth between them.
    R(x, X + 2, G - r, 3, 2, mix(col, '#8a6a5a', 0.35));
    R(x, X + 2, G - r, 2, 2, col);
  }
}

/**
 * X is the left end of the wall and G the row just below its foot, so what is 21 high starts at G
 * - 21 and ends at G - 1. Painting runs from back to front. Lights are not painted along with the
 * picture: they go into L, at the same places.
 */
export const teaHouse: Painter = (x, X, G, { sn }, L) => {
  footing(x, X, G, 50);
  boards(x, X, G - 22, 50, 20, WD.l, 4);
  wallShade(x, X, G - 22, 50, 20);
  door(x, X + 18, G - 13, 14, 11);
  noren(x, X + 17, G - 17, 16, 7, '#4e7a3a', 'tea');
  for (const left of [X + 3, X + 36]) {
    shoji(x, left, G - 17, 11, 7, true);
    // The light gets the very rectangle of the paper window; move one and the other must follow.
    lit(L, left, G - 17, 11, 7);
  }
  tiledRoof(x, X + 25, G - 31, 7, 34, 60, TILE.brown);
  bench15(x, X + 36, G, 15);
  // The red cloth goes over the bench, so it has to come after it; the second call brightens its
  // upper row.
  R(x, X + 36, G - 6, 15, 2, '#c8343e');
  R(x, X + 36, G - 6, 15, 1, '#e8604e');
  parasol(x, X + 43, G - 24, G);
  dumplingBanner(x, X - 4, G);
  chochin(x, X + 9, G - 24, '#f4ecd6', '#4e7a3a');
  lantern(L, X + 9, G - 24, 8, '#ffd890');
  sign(x, X + 13, G - 13, 3, 9);
  pot(x, X + 31, G, sn, 0);
};

/**
 * The cart is 34 wide, with posts and wheels set evenly about its middle. The season is not used
 * here.
 */
export const ramenStand: Painter = (x, X, G, _S, L) => {
  R(x, X + 3, G - 26, 28, 11, '#5e463a');
  boards(x, X + 1, G - 13, 32, 10, '#a0704e', 4);
  wallShade(x, X + 1, G - 13, 32, 10);
  R(x, X, G - 15, 34, 2, WD.ll);
  R(x, X, G - 15, 34, 1, '#d0a878');
  cartWheel(x, X + 6, G - 4);
  cartWheel(x, X + 27, G - 4);
  // The posts start at G - 27 and end at G - 16, right on top of the counter, whose first row is G
  // - 15.
  for (const post of [X + 2, X + 31]) R(x, post, G - 27, 1, 12, WD.d);
  tinRoof(x, X + 17, G - 30, 3, 32, 38, TILE.tin);
  noren(x, X + 3, G - 25, 28, 6, '#c8343e', 'ramen');
  for (const left of [X - 2, X + 31]) {
    chochin(x, left, G - 25, '#d8402a', DARK);
    lantern(L, left, G - 25, 9, '#ff7a4a');
  }
  lamp(L, X + 17, G - 16, 11, '#ffc070');
  R(x, X + 21, G - 18, 6, 3, '#9aa0a8');
  R(x, X + 21, G - 18, 6, 1, '#c8ccd4');
  R(x, X + 20, G - 17, 1, 1, '#5a6270');
  for (const left of [X + 7, X + 13]) bowl(x, left, G - 17);
  // Like the bowls, these stand on the counter: two rows, G - 17 and G - 16.
  for (const c of [5, 18]) R(x, X + c, G - 17, 1, 2, '#d8402a');
  R(x, X + 11, G - 10, 12, 4, '#f4ecdc');
  for (let c = 12; c < 22; c += 3) R(x, X + c, G - 9, 2, 2, '#c8343e');
  // The smoke rises two rows above the pot, whose rim is at G - 18. L holds one such place, so a
  // painter sets it once.
  L.smoke = [X + 23, G - 20];
};

/**
 * The chimney is painted first, so that wall and roof hide its lower part.
 */
export const bathhouse: Painter = (x, X, G, { sn }, L) => {
  chimney(x, X + 46, G - 52, 6, 34);
  R(x, X + 46, G - 46, 6, 3, '#f4f0e6');
  R(x, X + 51, G - 46, 1, 3, '#cfc2a6');
  footing(x, X, G, 56);
  frameWall(x, X, G - 23, 56, 21);
  wallShade(x, X, G - 22, 56, 20);
  tiledRoof(x, X + 28, G - 31, 7, 38, 62, TILE.gray);
  curvedGable(x, X + 19, G - 25, 9, 4, TILE.gray);
  door(x, X + 21, G - 15, 14, 13);
  // Five dark rows close the gap between the curtain's top at G - 20 and the door's at G - 15.
  R(x, X + 21, G - 20, 14, 5, '#2e2620');
  noren(x, X + 22, G - 20, 14, 8, '#2a4a7a', 'yu');
  room(L, X + 21, G - 12, 14);
  // The right one first: the waiting room hides the other.
  for (const left of [X + 41, X + 3]) {
    shoji(x, left, G - 18, 12, 6, true);
    lit(L, left, G - 18, 12, 6);
  }
  sign(x, X + 23, G - 35, 10, 5);
  pot(x, X + 14, G, sn, 2);
  bench15(x, X + 39, G - 1, 12);
  // Its shadow parts it from the pale wall and from the curtain, whose colour its band has.
  shade(x, X + 16, G - 20, 7, 8, 0.42);
  chochin(x, X + 17, G - 20, '#f4ecd6', '#2a4a7a');
  lantern(L, X + 17, G - 20, 7, '#ffe2a8');
  // One row above the chimney's top at G - 52, and over its middle.
  L.smoke = [X + 49, G - 53];
};

/**
 * One stall, 20 wide. `i` picks its entry in STALLS, which must exist and have at least three
 * goods.
 */
function stall(x: Ctx, X: number, G: number, i: number): void {
  const [stripe, ground, goods] = STALLS[i];
  R(x, X + 1, G - 23, 18, 14, mix(stripe, '#8a6a52', 0.6));
  shade(x, X + 1, G - 23, 18, 2, 0.35);
  for (const post of [X + 1, X + 18]) R(x, post, G - 23, 1, 14, WD.l);
  boards(x, X + 1, G - 8, 18, 8, WD.m);
  R(x, X, G - 9, 20, 1, WD.ll);
  for (let k = 0; k < 6; k++) {
    // Six goods in three colours, each colour twice. From the fourth on they move one to the
    // right: they start at 1, 4, 7 and 11, 14, 17, which fills the counter evenly from post to
    // post.
    R(x, X + 1 + 3 * k + (k > 2 ? 1 : 0), G - 11, 2, 2, goods[k % 3]);
    P(x, X + 1 + 3 * k + (k > 2 ? 1 : 0), G - 11, mix(goods[k % 3], '#ffffff', 0.45));
  }
  crate(x, X + 3, G, 5, 4);
  crate(x, X + 9, G, 5, 3);
  // The awning comes after the back wall and posts, and the paper lantern after the awning, so
  // that it hangs in front.
  awning(x, X, G - 27, stripe, ground, 20);
  chochin(x, X + 8, G - 22, '#f4ecd6', stripe);
}

export const market: Painter = (x, X, G, _S, L) => {
  for (let i = 0; i < 3; i++) {
    // Stalls are 20 wide and 22 apart, which leaves two columns between them; the third ends at X
    // + 63, clear of the banner's pole at X + 66.
    stall(x, X + 22 * i, G, i);
    lamp(L, X + 22 * i + 10, G - 19, 8, '#ffe0a0');
  }
  R(x, X + 66, G - 26, 1, 26, '#6a4a30');
  R(x, X + 66, G - 26, 6, 1, '#6a4a30');
  R(x, X + 67, G - 25, 5, 16, '#c8343e');
  R(x, X + 67, G - 25, 1, 16, '#e85a5a');
  // Marks like writing: by turns 3 × 2 and 2 × 1, three rows apart.
  for (let r = 0; r < 4; r++) R(x, X + 68, G - 23 + 3 * r, 3 - (r % 2), 2 - (r % 2), '#ffffff');
  // The sign has the middle stall's left edge and width.
  sign(x, X + 22, G - 32, 20, 4);
};
