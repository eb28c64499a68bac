// Tea house, ramen cart, market and bath house in the tall frame.
import { mix } from '../../kit';
import { ell, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp, lit } from '../lights';
import { bench, boards, footing, type Painter, parasol, shade, tiledRoof, tinRoof, wallShade } from '../painter';
import { DARK, TILE, type Tiles, WD } from '../palettes';
import { crate, lantern, noren, pot, sign } from '../pieces';
import { door, frameWall, round, shoji } from '../walls';

/**
 * Later calls cover earlier ones, so the order runs from the back to the front: footing, boards
 * and shading, then the openings, the roof, and last what stands or hangs before the house. `G` is
 * the ground row and the painting builds upward from it.
 */
export const teaHouse: Painter = (x, X, G, S, L) => {
  footing(x, X, G, 42);
  boards(x, X, G - 20, 42, 18, WD.l, 4);
  wallShade(x, X, G - 19, 42, 17);
  door(x, X + 15, G - 12, 12, 10);
  noren(x, X + 14, G - 16, 14, 6, '#5a7a3a', 'tea');
  // The light gets the same rectangle as the painted paper, so both calls must change together.
  for (const left of [X + 3, X + 30]) {
    shoji(x, left, G - 15, 9, 6, true);
    lit(L, left, G - 15, 9, 6);
  }
  tiledRoof(x, X + 21, G - 27, 6, 30, 50, TILE.brown);
  bench(x, X + 30, G, 12, '#c8343e');
  parasol(x, X + 36, G - 22, G);
  lantern(x, X + 9, G - 21, '#f4ecd6');
  lamp(L, X + 10, G - 18, 7, '#ffd890');
  sign(x, X + 1, G - 12, 3, 9);
  // Its rim just fits the sprite's margin.
  pot(x, X - 3, G, S.sn, 0);
};

/**
 * Two discs leave a dark rim one pixel wide, and the spokes, five pixels long, stay inside it. The
 * ramen cart passes cy = G - 4, so a radius of 3 ends on row G - 1, the last row above the ground
 * line.
 */
export function cartWheel(x: Ctx, cx: number, cy: number): void {
  ell(x, cx, cy, 3, 3, WD.d);
  ell(x, cx, cy, 2, 2, WD.l);
  R(x, cx - 2, cy, 5, 1, WD.d);
  R(x, cx, cy - 2, 1, 5, WD.d);
  P(x, cx, cy, WD.ll);
}

/**
 * Takes two rows. Called with G - 16 it fills rows G - 16 and G - 15, which sets it right on the
 * counter, whose top row is G - 14.
 */
export function bowl(x: Ctx, X: number, Y: number): void {
  R(x, X, Y, 3, 1, '#f4ecdc');
  P(x, X + 1, Y + 1, '#c8343e');
}

export const ramenStand: Painter = (x, X, G, _S, L) => {
  // The inside of the cart: a dim back wall so that the counter stands out before any background.
  R(x, X + 3, G - 23, 25, 9, '#4a342a');
  boards(x, X + 1, G - 12, 28, 9, '#8a4a34', 4);
  wallShade(x, X + 1, G - 12, 28, 9);
  R(x, X, G - 14, 30, 2, WD.ll);
  R(x, X, G - 14, 30, 1, '#d0a878');
  cartWheel(x, X + 5, G - 4);
  cartWheel(x, X + 24, G - 4);
  // Ten rows from G - 24 end at G - 15, just above the counter.
  for (const post of [X + 2, X + 27]) R(x, post, G - 24, 1, 10, WD.d);
  tinRoof(x, X + 15, G - 27, 3, 28, 34, TILE.tin);
  noren(x, X + 3, G - 23, 24, 5, '#c8343e', 'ramen');
  for (const left of [X - 1, X + 28]) lantern(x, left, G - 22);
  lamp(L, X + 1, G - 19, 8, '#ff7a4a');
  lamp(L, X + 30, G - 19, 8, '#ff7a4a');
  R(x, X + 18, G - 17, 5, 3, '#9aa0a8');
  R(x, X + 18, G - 17, 5, 1, '#c8ccd4');
  bowl(x, X + 7, G - 16);
  bowl(x, X + 12, G - 16);
  lamp(L, X + 15, G - 15, 10, '#ffc070');
  // Middle column of the pot (X + 18 to X + 22), one row above its rim at G - 17. This is an
  // assignment and not an addition: `L` holds one smoke place, and a later painter given the same
  // `L` would replace it.
  L.smoke = [X + 20, G - 18];
};

/** Stripe, ground and goods of the three stalls. */
export const STALLS = [
  ['#c8343e', '#f4ece0', ['#e8502a', '#f0a030', '#c82a2a']],
  ['#2a3a6a', '#f4ece0', ['#f4ecdc', '#8ab0d8', '#d8c8a0']],
  ['#3e7a4a', '#f0e0b0', ['#5aa040', '#e8d050', '#8a5ad0']],
] as const;

export function awning(x: Ctx, X: number, Y: number, stripe: string, ground: string, w = 18): void {
  // Stripes are three columns wide: c = 0 to 2 take `stripe`, 3 to 5 take `ground`. The default
  // width of 18 gives six whole stripes.
  for (let c = 0; c < w; c++) {
    const col = Math.floor(c / 3) % 2 ? ground : stripe;
    R(x, X + c, Y, 1, 4, col);
    P(x, X + c, Y, mix(col, '#ffffff', 0.3));
    // Leaving out the third column of each stripe gives the lower edge its scallops.
    if (c % 3 !== 2) P(x, X + c, Y + 4, mix(col, '#000000', 0.18));
  }
}

export const market: Painter = (x, X, G, _S, L) => {
  STALLS.forEach(([stripe, ground, goods], i) => {
    // A stall is 18 columns wide, so a step of 20 leaves a gap of two, and the three stalls end at
    // X + 57.
    const left = X + 20 * i;
    R(x, left + 1, G - 19, 16, 12, mix(stripe, '#2a2028', 0.62));
    shade(x, left + 1, G - 19, 16, 2, 0.35);
    for (const post of [left + 1, left + 16]) R(x, post, G - 19, 1, 12, WD.l);
    boards(x, left + 1, G - 7, 16, 7, WD.m);
    R(x, left, G - 8, 18, 1, WD.ll);
    for (let k = 0; k < 5; k++) {
      // Five goods from three colours run 0, 1, 2, 0, 1. The last one starts at left + 14 and ends
      // at left + 15, just short of the right post.
      R(x, left + 2 + 3 * k, G - 10, 2, 2, goods[k % 3]);
      P(x, left + 2 + 3 * k, G - 10, mix(goods[k % 3], '#ffffff', 0.4));
    }
    crate(x, left + 10, G, 5, 3);
    // Painted after the posts, because its fringe on row G - 19 has to cover their tops.
    awning(x, left, G - 23, stripe, ground);
    R(x, left + 8, G - 18, 1, 2, DARK);
    R(x, left + 8, G - 16, 2, 2, '#ffedb0');
    lamp(L, left + 9, G - 15, 7, '#ffe0a0');
  });
  sign(x, X + 20, G - 28, 18, 4);
};

export function chimney(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#a0563e');
  R(x, X, Y, 1, h, '#c07a58');
  R(x, X + w - 1, Y, 1, h, '#7a3e30');
  for (let r = Y + 4; r < Y + h; r += 3) {
    R(x, X, r, w, 1, '#7a3e30');
    // Rows step by 3, so r + Y changes between even and odd, and the joint moves between X + 1 and
    // X + 3. A width of at least 5 keeps both off the shaded right edge.
    P(x, X + 1 + ((r + Y) % 2) * 2, r + 1, '#7a3e30');
  }
  R(x, X - 1, Y, w + 2, 2, '#3a2e30');
  R(x, X - 1, Y, w + 2, 1, '#5a4a4c');
}

/** The curved gable over a bath house's door: pairs of tiles along a half sine, filled with plaster below. */
export function curvedGable(x: Ctx, X: number, Y: number, pairs: number, rise: number, tiles: Tiles): void {
  for (let a = 0; a < pairs; a++) {
    // `pairs` must be at least 2, since the angle is divided by pairs - 1. With 7 pairs and a rise
    // of 3, both ends stay at 0 and the middle three pairs rise by 3.
    const up = round(rise * Math.sin((Math.PI * a) / (pairs - 1)));
    // The height grows with `up`, so the plaster ends on row Y + 2 under every pair, however high
    // its tiles sit.
    R(x, X + 2 * a, Y - up + 2, 2, up + 1, '#e0d4ba');
    R(x, X + 2 * a, Y - up, 2, 2, tiles[1]);
    // The left part catches the light: of 7 pairs, a = 0 to 3 take the tone at index 3 and the
    // rest the one at index 2.
    R(x, X + 2 * a, Y - up, 2, 1, tiles[a * 2 < pairs ? 3 : 2]);
    R(x, X + 2 * a, Y - up + 2, 2, 1, DARK);
  }
}

export const bathhouse: Painter = (x, X, G, S, L) => {
  // Comes first so that the wall hides its foot: the shaft runs down to row G - 17, while the wall
  // starts at G - 20.
  chimney(x, X + 39, G - 46, 5, 30);
  footing(x, X, G, 48);
  frameWall(x, X, G - 20, 48, 18);
  wallShade(x, X, G - 19, 48, 17);
  tiledRoof(x, X + 24, G - 27, 6, 34, 54, TILE.gray);
  curvedGable(x, X + 17, G - 22, 7, 3, TILE.gray);
  door(x, X + 18, G - 13, 12, 11);
  R(x, X + 18, G - 17, 12, 4, '#2e2620');
  noren(x, X + 17, G - 17, 14, 7, '#2a4a7a', 'yu');
  for (const left of [X + 3, X + 35]) {
    shoji(x, left, G - 15, 10, 5, true);
    lit(L, left, G - 15, 10, 5);
  }
  sign(x, X + 20, G - 33, 8, 4);
  pot(x, X + 9, G, S.sn, 2);
  // Middle column of the chimney, one row above its cap.
  L.smoke = [X + 41, G - 47];
};
