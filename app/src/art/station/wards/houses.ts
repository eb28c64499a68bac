// The two wards with a roof: the bell tower and the big shrine, small and large.
import { ell, line, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { block, pillar, rope, STONE, shide, type WardPicture, WOOD } from './kit';

const POST = [WOOD.m, WOOD.l, WOOD.d] as const;

/** A hipped roof, `grow` pixels wider in each row, in three tones. */
function hips(
  x: Ctx,
  left: number,
  top: number,
  rows: number,
  w: number,
  grow: number,
  [first, odd, even]: readonly [string, string, string],
): void {
  for (let i = 0; i < rows; i++) {
    // Each row moves left by half of `grow`, which keeps the roof centred. `grow` must be even to
    // stay on whole pixels. The bell tower starts at column 8 with width 10 and ends, five rows
    // down, at column 3 with width 20.
    const [from, wide] = [left - (grow / 2) * i, w + grow * i];
    R(x, from, top + i, wide, 1, i ? (i % 2 ? odd : even) : first);
    // The sun on the left hip.
    R(x, from, top + i, 2, 1, first);
  }
}

const SLATE = ['#5a5e6a', '#3a3e4a', '#4a4e5a'] as const;

function eave(x: Ctx, X: number, Y: number, w: number, dark: string, light: string): void {
  R(x, X, Y, w, 2, dark);
  R(x, X, Y, w, 1, light);
}

/** A bronze bell over its body, with studs on its shoulder. */
function bell(x: Ctx, cx: number, cy: number, rx: number, ry: number, w: number, h: number, studs: number): void {
  const left = cx - (w >> 1);
  // The ellipse gives the dome; the box from its middle row down covers its lower half and makes
  // straight sides.
  ell(x, cx, cy, rx, ry, '#7a5a2e');
  R(x, left, cy, w, h, '#7a5a2e');
  R(x, left + 1, cy - ry + 2, 2, h + ry - 2, '#a8804a');
  R(x, left + w - 2, cy - ry + 2, 2, h + ry - 2, '#5a4020');
  R(x, left, cy + h - 1, w, 1, '#5a4020');
  // Studs stand four to a row, the second row two pixels lower and one to the right: i = 5 lands
  // at left + 5, cy + 1. The shift suits two rows, so at most 8 studs.
  for (let i = 0; i < studs; i++) P(x, left + 2 + 2 * (i % 4) + (i > 3 ? 1 : 0), cy - 1 + 2 * (i >> 2), '#c8a060');
}

/**
 * The roof comes after the posts and the bell, since its eave covers the top row of the posts. The
 * `glow` rectangle is the bell's own outline: column 13 - 4 = 9, row 19 - 4 = 15, 9 wide and 4 + 5
 * = 9 high. Moving the bell means changing it as well.
 */
export const bellTower: WardPicture = {
  w: 26,
  h: 38,
  paint(x) {
    block(x, 2, 32, 22, 6, STONE.m, STONE.l, 5);
    R(x, 5, 25, 16, 1, WOOD.l);
    line(x, 6, 30, 9, 26, WOOD.d);
    line(x, 19, 30, 16, 26, WOOD.d);
    for (const c of [4, 20]) pillar(x, c, 12, 2, 20, POST);
    R(x, 12, 13, 2, 2, '#3a3238');
    bell(x, 13, 19, 4, 4, 9, 5, 3);
    R(x, 21, 13, 1, 4, '#d8c47c');
    R(x, 18, 17, 7, 2, '#c8a878');
    R(x, 18, 18, 7, 1, '#a08050');
    hips(x, 8, 5, 6, 10, 2, SLATE);
    eave(x, 0, 11, 26, '#2a2e38', '#5a5e6a');
    P(x, 0, 10, '#5a5e6a');
    P(x, 25, 10, '#4a4e5a');
    block(x, 10, 3, 6, 2, '#3a3e4a', '#5a5e6a');
    P(x, 13, 2, '#c8a040');
  },
  snow: [
    [1, 4, 24],
    [0, 10, 26],
  ],
  lights: [[13, 14, 9, '#ffc070']],
  glow: [[9, 15, 9, 9]],
};

/**
 * Built in the same order as the small tower, with numbers of its own and not a scaled copy, so a
 * change to one does not reach the other.
 */
export const bellTowerWide: WardPicture = {
  w: 36,
  h: 52,
  paint(x) {
    block(x, 2, 44, 32, 8, STONE.m, STONE.ll, 6);
    R(x, 9, 34, 18, 1, WOOD.l);
    line(x, 9, 42, 13, 36, WOOD.d);
    line(x, 26, 42, 22, 36, WOOD.d);
    P(x, 13, 35, WOOD.d);
    P(x, 22, 35, WOOD.d);
    for (const c of [6, 27]) pillar(x, c, 17, 3, 27, POST);
    R(x, 16, 17, 4, 3, '#3a3238');
    bell(x, 18, 25, 6, 5, 13, 7, 8);
    R(x, 29, 17, 1, 6, '#d8c47c');
    R(x, 25, 23, 10, 2, '#c8a878');
    R(x, 25, 24, 10, 1, '#a08050');
    hips(x, 11, 6, 9, 14, 2, SLATE);
    eave(x, 0, 15, 36, '#2a2e38', '#5a5e6a');
    P(x, 0, 14, '#5a5e6a');
    P(x, 35, 14, '#4a4e5a');
    block(x, 14, 4, 8, 2, '#3a3e4a', '#5a5e6a');
    R(x, 17, 3, 2, 1, '#c8a040');
  },
  snow: [
    [2, 5, 32],
    [0, 14, 36],
  ],
  lights: [[18, 19, 11, '#ffc070']],
  glow: [[12, 20, 13, 13]],
};

const COPPER = ['#5a8a7a', '#3e6a5e', '#4a7a6a'] as const;

/** A shrine's raised floor: posts in the dark between the wall and the stone base. */
function underfloor(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#2e211c');
  for (let c = X; c < X + w; c += 4) R(x, c, Y, 1, h, '#5a3a22');
  // The floor's edge comes last, to cover the tops of the posts, and juts out by one pixel on both
  // sides.
  R(x, X - 1, Y, w + 2, 1, '#a87c50');
}

function wall(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#7a5434');
  for (let c = X; c < X + w; c += 4) R(x, c, Y, 1, h, '#5a3a22');
  // The loop meets the right edge only if w - 1 divides by 4. For w = 28 its last post is at 24,
  // so the corner at 27 needs this line.
  R(x, X + w - 1, Y, 1, h, '#5a3a22');
}

function latticeDoors(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#c8a878');
  for (let c = X; c < X + w; c += 2) R(x, c, Y, 1, h, '#8a6a46');
  R(x, X, Y, w, 2, '#a08058');
  // The middle post goes over lattice and lintel and parts the two doors.
  R(x, X + (w >> 1), Y, 1, h, '#5a3a22');
}

function offeringBox(x: Ctx, X: number, Y: number, w: number, h: number): void {
  block(x, X, Y, w, h, '#6a4628', '#a87c50');
  // Slots in the lid stay clear of its first and last column.
  for (let c = X + 1; c < X + w - 1; c += 2) P(x, c, Y, '#2e211c');
}

/** Crossed beams rise over both ends of the ridge. */
function crossedBeams(x: Ctx, left: number, right: number, y: number, reach: number): void {
  // The beams end on row -2, above the picture, so they seem to run out of it. In both shrines
  // `reach` equals the rise, here 3 from row 1 or 4 from row 2, which gives a slope of 45 degrees.
  line(x, left, y, left - reach, -2, '#c8a040');
  line(x, right, y, right + reach, -2, '#c8a040');
}

export const bigShrine: WardPicture = {
  w: 40,
  h: 34,
  paint(x) {
    underfloor(x, 6, 26, 28, 4);
    wall(x, 6, 14, 28, 12);
    latticeDoors(x, 12, 16, 16, 9);
    block(x, 0, 30, 40, 4, STONE.m, STONE.l, 6);
    // The steps go over the raised floor and must follow it. The lower step is wider by a column
    // on each side.
    block(x, 15, 26, 10, 2, STONE.m, STONE.l);
    block(x, 14, 28, 12, 2, STONE.m, STONE.l);
    offeringBox(x, 15, 23, 10, 3);
    hips(x, 13, 4, 9, 14, 4, COPPER);
    R(x, -1, 12, 42, 2, '#2e5248');
    crossedBeams(x, 16, 23, 1, 3);
    // The ridge block fills columns 17 to 22, just between the feet of the crossed beams at 16 and
    // 23.
    block(x, 17, 0, 6, 4, '#3e6a5e', '#5a8a7a');
    R(x, 17, 6, 6, 4, '#f4ead0');
    R(x, 19, 7, 2, 3, '#3a2a22');
    rope(x, 10, 30, 14, 3, 2);
    shide(x, 14, 17, 3);
    shide(x, 25, 17, 3);
    R(x, 20, 17, 1, 6, '#f0e2c8');
    R(x, 19, 15, 2, 2, '#e8c050');
    // Two stone lanterns. Their dark opening on row 21 is where the first two `lights` and both
    // `glow` pixels lie, at the middle columns 3 and 36.
    for (const c of [2, 35]) {
      R(x, c, 22, 3, 8, '#8a867c');
      R(x, c, 22, 1, 8, STONE.m);
      R(x, c - 1, 20, 5, 2, STONE.m);
      R(x, c, 21, 3, 1, '#2a2420');
    }
  },
  snow: [
    [4, 4, 32],
    [-1, 11, 42],
    [17, 0, 6],
  ],
  lights: [
    [3, 21, 7, '#ffc070'],
    [36, 21, 7, '#ffc070'],
    [20, 8, 6, '#ffe0a0'],
  ],
  glow: [
    [3, 21, 1, 1],
    [36, 21, 1, 1],
  ],
};

export const bigShrineWide: WardPicture = {
  w: 56,
  h: 46,
  paint(x) {
    underfloor(x, 8, 35, 40, 6);
    wall(x, 8, 19, 40, 16);
    latticeDoors(x, 16, 22, 24, 12);
    block(x, 0, 41, 56, 5, STONE.m, STONE.ll, 7);
    block(x, 22, 35, 12, 3, STONE.m, STONE.ll);
    block(x, 20, 38, 16, 3, STONE.m, STONE.ll);
    offeringBox(x, 21, 31, 14, 4);
    hips(x, 18, 5, 12, 20, 4, COPPER);
    // Runs from -1 to 56, one column past the picture on both sides, so the eave shows no end. The
    // matching `snow` entry also starts at -1; columns outside the picture are dropped when snow
    // is laid.
    R(x, -1, 16, 58, 3, '#2e5248');
    R(x, -1, 16, 58, 1, '#3e6a5e');
    crossedBeams(x, 23, 32, 2, 4);
    block(x, 24, 1, 8, 4, '#3e6a5e', '#5a8a7a');
    R(x, 24, 8, 8, 5, '#f4ead0');
    R(x, 26, 9, 4, 4, '#3a2a22');
    rope(x, 13, 43, 19, 4, 3);
    shide(x, 18, 23, 4);
    shide(x, 36, 23, 4);
    shide(x, 27, 24, 3);
    R(x, 28, 22, 1, 10, '#f0e2c8');
    R(x, 27, 20, 2, 2, '#e8c050');
    // The opening is on row 28 here, the row used by the outer `lights` and by `glow`, so these
    // must move with the lanterns.
    for (const c of [2, 50]) {
      R(x, c, 30, 4, 11, '#8a867c');
      R(x, c, 30, 1, 11, STONE.m);
      R(x, c - 1, 27, 6, 3, STONE.m);
      R(x, c, 28, 4, 1, '#2a2420');
      R(x, c - 2, 26, 8, 1, STONE.ll);
    }
  },
  snow: [
    [6, 5, 44],
    [-1, 15, 58],
    [24, 1, 8],
  ],
  lights: [
    [4, 28, 8, '#ffc070'],
    [52, 28, 8, '#ffc070'],
    [28, 10, 7, '#ffe0a0'],
  ],
  glow: [
    [4, 28, 1, 1],
    [52, 28, 1, 1],
  ],
};
