// What stands at the station for good once one of the six long collections is complete.
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { glow, hash } from './kit';
import { type CornerOptions, LAMPS_LIT, shadow } from './post-box';

/** Widths, by which they are set on their places and kept clear of each other. */
export const REW_W: Readonly<Record<string, number | undefined>> = {
  eki_case: 13,
  stamp_board: 12,
  birdhouse: 9,
  mail_wall: 13,
  prints: 18,
  yokai_lamp: 7,
};

const { floor } = Math;
const WOOD = '#8a5a34';
const DARK_WOOD = '#5e3c22';

type Reward = (ctx: Ctx, X: number, gy: number, o: CornerOptions) => void;

function posts(ctx: Ctx, xs: readonly number[], top: number, gy: number, colour: string): void {
  // The + 1 counts both ends: from gy - 4 to gy are five rows, so the foot stands on gy itself.
  for (const x of xs) R(ctx, x, top, 1, gy - top + 1, colour);
}

/** Lunch boxes with rice and something red, green or yellow beside it. */
const LUNCHES = [
  ['#c8343e', '#f6f2ea'],
  ['#5aa844', '#f6f2ea'],
  ['#e88a2c', '#2e2430'],
  ['#34384a', '#e8605a'],
  ['#f2c84a', '#f6f2ea'],
  ['#8a5a34', '#9ab84a'],
];

const ekiCase: Reward = (ctx, X, gy) => {
  shadow(ctx, X, gy + 1, 13);
  posts(ctx, [X + 1, X + 11], gy - 4, gy, DARK_WOOD);
  R(ctx, X, gy - 15, 13, 11, WOOD);
  R(ctx, X, gy - 15, 13, 1, '#b07c4c');
  R(ctx, X + 1, gy - 14, 11, 9, '#cfe2ea');
  R(ctx, X + 1, gy - 10, 11, 1, '#a8744a');
  LUNCHES.forEach(([box, food], i) => {
    // Columns start at X + 2, X + 6 and X + 9, the one extra pixel following the first box. The
    // upper three end on gy - 11, right on the shelf, the lower three on gy - 6, the last row of
    // glass.
    const [x, y] = [X + 2 + 3 * (i % 3) + (i % 3 ? 1 : 0), gy - (i < 3 ? 12 : 7)];
    R(ctx, x, y, 2, 2, box);
    P(ctx, x, y, food);
  });
  const { globalAlpha } = ctx;
  // Half of the caller's alpha, for a reflection falling down to the left across the glass.
  // Without the reset below, everything painted afterwards would be half transparent too.
  ctx.globalAlpha = 0.5 * globalAlpha;
  for (let i = 0; i < 3; i++) P(ctx, X + 10 - i, gy - 14 + i, '#ffffff');
  ctx.globalAlpha = globalAlpha;
};

const stampBoard: Reward = (ctx, X, gy) => {
  shadow(ctx, X, gy + 1, 12);
  posts(ctx, [X + 1, X + 10], gy - 6, gy, DARK_WOOD);
  R(ctx, X, gy - 16, 12, 10, WOOD);
  R(ctx, X, gy - 16, 12, 1, '#b07c4c');
  R(ctx, X + 1, gy - 15, 10, 8, '#f4ead0');
  for (let i = 0; i < 6; i++) {
    const [x, y] = [X + 2 + 3 * (i % 3), gy - (i < 3 ? 14 : 10)];
    // The hash depends on the index alone, so each stamp keeps its colour from frame to frame; a
    // random number would make the board flicker.
    R(ctx, x, y, 2, 2, hash(3.1 * i) > 0.3 ? '#c8343e' : '#a04a8a');
    P(ctx, x + 1, y, '#f4ead0');
  }
};

/** A bird looks out for 8.8 of every 24 seconds, first to one side, then to the other. */
function lodger(ctx: Ctx, X: number, gy: number, t: number): void {
  // A round takes 24 units of `t`, as 6 / 0.25. At t = 2 the value is 0.5 and the bird looks left,
  // at t = 6 it is 1.5 and it looks right, at t = 10 it is 2.5 and the hole is empty.
  const at = (0.25 * t) % 6;
  if (at >= 2.2) return;
  R(ctx, X + 3, gy - 16, 3, 2, '#8ac04a');
  const left = at < 1.1;
  P(ctx, left ? X + 3 : X + 5, gy - 16, '#1a1428');
  // The beak lies one column outside the head, which fills the whole width of the hole.
  P(ctx, left ? X + 2 : X + 6, gy - 15, '#f2a83a');
}

const birdhouse: Reward = (ctx, X, gy, { t, snow }) => {
  shadow(ctx, X + 2, gy + 1, 5);
  R(ctx, X + 4, gy - 11, 1, 12, DARK_WOOD);
  R(ctx, X + 1, gy - 18, 7, 7, '#c89a64');
  R(ctx, X + 7, gy - 18, 1, 7, '#a07848');
  // The roof's rows are 3, 5 and 9 wide: the last one skips a step and so juts out over the walls,
  // from X to X + 8, the full width given in REW_W.
  for (let i = 0; i < 3; i++)
    R(ctx, X + 3 - (i + (i > 1 ? 1 : 0)), gy - 21 + i, 3 + 2 * (i + (i > 1 ? 1 : 0)), 1, '#a0483a');
  R(ctx, X + 4, gy - 22, 1, 1, '#7a3028');
  R(ctx, X + 3, gy - 16, 3, 3, '#2a1c18');
  R(ctx, X + 3, gy - 12, 3, 1, DARK_WOOD);
  // Must follow the hole, which would otherwise cover the bird's head.
  lodger(ctx, X, gy, t);
  if (snow) R(ctx, X + 3, gy - 22, 3, 1, '#ffffff');
};

const CARDS = [
  ['#f6ead0', '#c8343e'],
  ['#dceaf4', '#2e7ec8'],
  ['#f8e0e4', '#5aa844'],
  ['#e8f0d8', '#e88a2c'],
  ['#f6f2ea', '#a04a8a'],
  ['#fbf0c0', '#c8343e'],
];

const mailWall: Reward = (ctx, X, gy) => {
  shadow(ctx, X, gy + 1, 13);
  posts(ctx, [X + 1, X + 11], gy - 5, gy, DARK_WOOD);
  R(ctx, X, gy - 16, 13, 11, '#7a8a7a');
  R(ctx, X, gy - 16, 13, 1, '#a0b0a0');
  CARDS.forEach(([card, stamp], i) => {
    // Odd cards hang one row lower, which makes the rows uneven. Cards are 3 wide and set 4 apart,
    // so a column of the board stays visible between them.
    const [x, y] = [X + 1 + 4 * (i % 3), gy - (i < 3 ? 15 : 10) + (i % 2)];
    R(ctx, x, y, 3, 3, card);
    P(ctx, x + 2, y, stamp);
    P(ctx, x + 1, y, '#4a4650');
  });
};

/** Spring, summer, autumn and winter: sky, mountain, ground, sun. */
const PRINTS = [
  ['#f8dce4', '#8a9ac0', '#9ac070', '#fff6c8'],
  ['#8ad0f0', '#3a7a5a', '#4a9a3a', '#fff6c8'],
  ['#f4c88a', '#7a4a5a', '#c86a2c', '#e2482a'],
  ['#8a9ab8', '#e8f0f8', '#ffffff', '#fff6c8'],
];

const prints: Reward = (ctx, X, gy) => {
  shadow(ctx, X, gy + 1, 18);
  posts(ctx, [X, X + 17], gy - 11, gy, DARK_WOOD);
  R(ctx, X, gy - 11, 18, 1, WOOD);
  R(ctx, X, gy - 3, 18, 1, WOOD);
  PRINTS.forEach(([sky, mountain, ground, sun], i) => {
    // Frames start at X, X + 4, X + 9 and X + 13: the pairs touch, with one free column in the
    // middle.
    const [x, y] = [X + 4 * i + (i > 1 ? 1 : 0), gy - 12];
    R(ctx, x, y, 4, 7, '#34241c');
    R(ctx, x + 1, y + 1, 2, 3, sky);
    P(ctx, x + 2, y + 1, sun);
    // Paints over the lowest row of the sky, so the order of sky, mountain and ground matters.
    R(ctx, x + 1, y + 3, 2, 2, mountain);
    R(ctx, x + 1, y + 5, 2, 1, ground);
  });
};

const yokaiLamp: Reward = (ctx, X, gy, { t, dark, snow }) => {
  shadow(ctx, X, gy + 1, 7);
  R(ctx, X, gy - 1, 7, 2, '#6a6e74');
  R(ctx, X, gy - 1, 7, 1, '#8a8e94');
  R(ctx, X + 2, gy - 6, 3, 5, '#7a7e84');
  R(ctx, X + 4, gy - 6, 1, 5, '#5e6268');
  R(ctx, X + 1, gy - 11, 5, 5, '#8a8e94');
  R(ctx, X + 2, gy - 10, 3, 3, '#1e2230');
  R(ctx, X, gy - 12, 7, 1, '#6a6e74');
  R(ctx, X + 1, gy - 13, 5, 1, '#9a9ea4');
  R(ctx, X + 3, gy - 15, 1, 2, '#8a8e94');
  R(ctx, X + 3, gy - 9, 1, 2, '#c8f0ff');
  // The flame's tip runs through the three columns of the opening, X + 2 to X + 4, and starts
  // again.
  P(ctx, X + 2 + (floor(6 * t) % 3), gy - 10, '#7ad8ff');
  // Burns by day as well, unlike the paper lantern: strength 0.5 and radius 4 at dark 0, strength
  // 0.9 and radius 7 at dark 1. The radius jumps at LAMPS_LIT, while the strength grows evenly.
  glow(ctx, X + 3, gy - 9, dark > LAMPS_LIT ? 7 : 4, '#7ad8ff', 0.5 + 0.4 * dark);
  if (snow) R(ctx, X + 1, gy - 13, 5, 1, '#ffffff');
};

/**
 * The keys have to match those of REW_W, which holds the widths apart from the painters. An id
 * missing here paints nothing.
 */
const REWARDS: Readonly<Record<string, Reward | undefined>> = {
  eki_case: ekiCase,
  stamp_board: stampBoard,
  birdhouse,
  mail_wall: mailWall,
  prints,
  yokai_lamp: yokaiLamp,
};

/** `X` is its left column, `gy` its last row. */
export const reward = (ctx: Ctx, id: string, X: number, gy: number, o: CornerOptions): void =>
  REWARDS[id]?.(ctx, X, gy, o);
