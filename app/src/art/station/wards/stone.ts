// Stone wards: the lantern and the pair of lion dogs, small and large.
import { ell, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { BLACK, block, DOG, INK, MOSS, pillar, RED, STONE, type WardPicture } from './kit';

/**
 * The order matters: pillar unpacks this tuple as body, left column and right column, so swapping
 * the last two would light the shaft from the other side.
 */
const SHAFT = [STONE.m, STONE.l, STONE.d] as const;

export const lantern: WardPicture = {
  w: 11,
  h: 24,
  // Painted from the ground up: the base ends on row 23, the last of 24, and later pieces cover
  // the edges of earlier ones. The opening at 4, 7 has the same place and size as the glow entry
  // below, and the light sits inside it at 5, 8, so the three have to move together.
  paint(x) {
    block(x, 1, 21, 9, 3, STONE.m, STONE.l);
    block(x, 2, 19, 7, 2, STONE.d, STONE.m);
    pillar(x, 4, 12, 3, 7, SHAFT);
    block(x, 2, 10, 7, 2, STONE.m, STONE.l);
    pillar(x, 3, 6, 5, 4, SHAFT);
    R(x, 4, 7, 3, 2, '#2a2420');
    R(x, 0, 4, 11, 2, STONE.d);
    // One pixel narrower than the slab beneath it, so that column 10 keeps the dark tone and the
    // roof's right tip falls into shade.
    R(x, 0, 4, 10, 1, STONE.m);
    R(x, 1, 3, 9, 1, STONE.l);
    R(x, 4, 1, 3, 2, STONE.m);
    P(x, 5, 0, STONE.l);
    P(x, 1, 22, MOSS);
    P(x, 2, 23, MOSS);
    P(x, 8, 5, MOSS);
  },
  snow: [
    [1, 2, 9],
    [4, 0, 3],
    [1, 20, 9],
  ],
  lights: [[5, 8, 7, '#ffc870']],
  glow: [[4, 7, 3, 2]],
};

export const lanternWide: WardPicture = {
  w: 16,
  h: 32,
  // Works upward like the small lantern, with room for finer steps. The roof comes after the fire
  // box, so its lower edge at row 7 meets the box's top at row 8 without a gap.
  paint(x) {
    block(x, 1, 28, 14, 4, STONE.m, STONE.ll);
    R(x, 1, 31, 14, 1, STONE.d);
    block(x, 3, 25, 10, 3, STONE.d, STONE.m);
    pillar(x, 6, 15, 4, 10, SHAFT);
    R(x, 6, 18, 4, 1, STONE.d);
    block(x, 3, 13, 10, 2, STONE.m, STONE.ll);
    pillar(x, 4, 8, 8, 5, SHAFT);
    R(x, 5, 9, 6, 3, '#2a2420');
    R(x, 6, 10, 4, 2, '#4a3424');
    // A stone bar over the dark opening, which spans columns 5 to 10. It takes columns 7 and 8 and
    // leaves two panes of two pixels. Painted earlier, it would vanish under the opening; the glow
    // below still spans the whole width, bar included.
    R(x, 7, 8, 2, 5, STONE.m);
    R(x, 0, 5, 16, 3, STONE.m);
    R(x, 0, 7, 16, 1, STONE.d);
    // Shades the right end of the roof on rows 5 and 6 and stops short of row 7, which is already
    // the darker edge.
    R(x, 10, 5, 6, 2, '#98948a');
    R(x, 1, 4, 14, 1, STONE.ll);
    R(x, 3, 3, 10, 1, STONE.m);
    R(x, 6, 1, 4, 2, STONE.m);
    R(x, 7, 0, 2, 1, STONE.ll);
    for (const [c, r] of [
      [1, 30],
      [2, 31],
      [13, 29],
      [4, 26],
      [12, 6],
    ]) {
      P(x, c, r, MOSS);
    }
  },
  snow: [
    [1, 3, 14],
    [6, 0, 4],
    [3, 24, 10],
    [3, 12, 10],
  ],
  lights: [[8, 10, 9, '#ffc870']],
  glow: [[5, 9, 6, 3]],
};

/**
 * Both dogs of the pair share this body, drawn facing right; `open` changes just the mouth and one
 * small detail. Plinth, body, chest, head, mane and face follow in that order because the later
 * shapes overlap the earlier ones.
 */
function smallDog(x: Ctx, open: boolean): void {
  block(x, 1, 13, 13, 5, STONE.d, STONE.m);
  R(x, 1, 14, 13, 1, STONE.l);
  R(x, 1, 5, 2, 2, DOG.l);
  P(x, 2, 7, DOG.m);
  ell(x, 5, 10, 4, 3, DOG.m);
  R(x, 3, 8, 3, 1, DOG.l);
  R(x, 3, 12, 5, 1, DOG.d);
  P(x, 6, 10, DOG.d);
  P(x, 7, 11, DOG.d);
  R(x, 7, 6, 4, 7, DOG.m);
  R(x, 10, 9, 2, 4, DOG.l);
  P(x, 9, 12, DOG.d);
  ell(x, 9, 4, 4, 3, DOG.m);
  R(x, 7, 1, 4, 1, DOG.l);
  // Curls of the mane as column, row and tone: 1 takes the light colour, 0 the dark one. They come
  // after the head, whose fill would otherwise hide them.
  for (const [c, r, light] of [
    [5, 2, 1],
    [6, 3, 0],
    [5, 4, 0],
    [6, 5, 1],
    [5, 6, 1],
    [7, 4, 1],
    [7, 6, 0],
    [7, 2, 0],
  ]) {
    P(x, c, r, light ? DOG.l : DOG.d);
  }
  R(x, 12, 3, 2, 3, DOG.l);
  P(x, 13, 3, DOG.d);
  R(x, 9, 2, 3, 1, DOG.d);
  // Two dark pixels, of which the next line turns the left one white; the remaining one at column
  // 11 looks forward.
  R(x, 10, 3, 2, 1, INK);
  P(x, 10, 3, '#ffffff');
  R(x, 7, 7, 5, 2, '#c8343e');
  R(x, 7, 7, 5, 1, RED.l);
  if (open) {
    R(x, 12, 6, 2, 1, '#5a3a3a');
    P(x, 1, 17, MOSS);
  } else {
    R(x, 11, 6, 3, 1, DOG.d);
    P(x, 12, 4, '#e4dfd4');
  }
}

function bigDog(x: Ctx, open: boolean): void {
  block(x, 1, 17, 18, 7, STONE.m, STONE.ll);
  R(x, 1, 23, 18, 1, STONE.d);
  // Joints at columns 4, 8, 12 and 16, set by hand because block is called without a joint width
  // here.
  for (let c = 4; c < 19; c += 4) P(x, c, 21, STONE.joint);
  ell(x, 2, 8, 1, 2, DOG.l);
  P(x, 2, 8, DOG.d);
  P(x, 3, 10, DOG.m);
  ell(x, 6, 13, 5, 4, DOG.m);
  R(x, 4, 9, 5, 1, DOG.l);
  R(x, 3, 10, 2, 2, DOG.l);
  for (const [c, r] of [
    [8, 12],
    [9, 13],
    [9, 14],
    [8, 15],
  ]) {
    P(x, c, r, DOG.d);
  }
  R(x, 3, 16, 8, 1, DOG.d);
  R(x, 9, 7, 6, 10, DOG.m);
  R(x, 13, 12, 3, 5, DOG.l);
  R(x, 12, 13, 1, 4, DOG.d);
  ell(x, 12, 5, 5, 4, DOG.m);
  R(x, 10, 1, 5, 1, DOG.l);
  for (const [c, r, light] of [
    [7, 2, 1],
    [8, 3, 0],
    [7, 4, 1],
    [8, 5, 0],
    [7, 6, 1],
    [8, 7, 1],
    [9, 2, 0],
    [9, 4, 1],
    [9, 6, 0],
    [10, 8, 0],
    [7, 8, 0],
  ]) {
    P(x, c, r, light ? DOG.l : DOG.d);
  }
  R(x, 16, 4, 3, 4, DOG.l);
  R(x, 18, 4, 1, 1, DOG.d);
  R(x, 12, 3, 5, 1, DOG.d);
  R(x, 13, 4, 3, 1, INK);
  P(x, 13, 4, '#ffffff');
  R(x, 9, 9, 7, 3, '#c8343e');
  R(x, 9, 9, 7, 1, RED.l);
  P(x, 12, 11, '#e8c050');
  if (open) {
    R(x, 16, 7, 3, 2, '#5a3a3a');
    P(x, 17, 7, '#f4f0e6');
    P(x, 1, 22, MOSS);
  } else {
    R(x, 15, 8, 4, 1, BLACK);
    R(x, 15, 8, 4, 1, DOG.d);
  }
}

/**
 * Size, snow and glow are the same for both mouths, so they are kept once. Coordinates are those
 * of the picture before it is turned: the glow at x 9, 3 wide in a picture 15 wide, ends up at 15
 * - 9 - 3 = 3 on the mirrored dog.
 */
const small = {
  w: 15,
  h: 18,
  snow: [
    [6, 1, 6],
    [1, 12, 13],
  ],
  glow: [[9, 4, 3, 2]],
} satisfies Partial<WardPicture>;
const big = {
  w: 20,
  h: 24,
  snow: [
    [8, 1, 8],
    [1, 16, 18],
  ],
  glow: [[12, 5, 4, 2]],
} satisfies Partial<WardPicture>;

export const openDog: WardPicture = { ...small, paint: (x) => smallDog(x, true) } as WardPicture;
/**
 * Painted facing right like its partner; the flag has the finished picture turned, so nothing in
 * smallDog needs a left-facing case.
 */
export const shutDog: WardPicture = { ...small, paint: (x) => smallDog(x, false), mirrored: true } as WardPicture;
export const openDogWide: WardPicture = { ...big, paint: (x) => bigDog(x, true) } as WardPicture;
export const shutDogWide: WardPicture = { ...big, paint: (x) => bigDog(x, false), mirrored: true } as WardPicture;
