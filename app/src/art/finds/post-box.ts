// The green post box on the platform, and the small things that the robot has bought to stand and hang around it.
import type { FindsView } from '../../core/records/view';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { glow, INK, round } from './kit';

const { floor, sin } = Math;

/**
 * Drawings keep nothing from one frame to the next: the same values give the same picture, and all
 * movement is worked out from `t`.
 */
export interface CornerOptions {
  t: number;
  /** How dark it is, from 0 to 1: lamps are lit by it. */
  dark: number;
  snow: boolean;
}

/** From this darkness on the lamps burn. */
export const LAMPS_LIT = 0.35;

export function shadow(ctx: Ctx, x: number, y: number, w: number): void {
  const { globalAlpha } = ctx;
  // Multiplies the caller's alpha instead of replacing it, so a shadow fades with its scene: at
  // 0.5 it is drawn with 0.125. The old value is put back for whatever is painted next.
  ctx.globalAlpha = 0.25 * globalAlpha;
  R(ctx, x, y, w, 1, INK);
  ctx.globalAlpha = globalAlpha;
}

function flagUp(ctx: Ctx, X: number, gy: number, t: number): void {
  R(ctx, X + 3, gy - 12, 2, 1, '#ffffff');
  R(ctx, X + 8, gy - 19, 1, 8, '#b4b8c0');
  R(ctx, X + 9, gy - 19, 3, 2, '#e8323a');
  P(ctx, X + 9, gy - 19, '#ff7a70');
  // The tip moves out to column 12 only while the sine is above about 0.83. Otherwise it falls on
  // column 11, which already has this red, and the flag looks one pixel shorter.
  P(ctx, X + (round(0.6 * sin(2.2 * t)) > 0 ? 12 : 11), gy - 18, '#e8323a');
}

function flagDown(ctx: Ctx, X: number, gy: number): void {
  R(ctx, X + 8, gy - 12, 1, 3, '#8a8e96');
  R(ctx, X + 8, gy - 10, 3, 1, '#9a2a30');
  R(ctx, X + 8, gy - 9, 2, 1, '#9a2a30');
}

/** `X` is the box's left column, `gy` its last row. */
export function postBox(ctx: Ctx, X: number, gy: number, flag: boolean, open: boolean, t: number): void {
  shadow(ctx, X - 1, gy + 1, 11);
  // Nine rows from gy - 8 end exactly on gy, just below the body, whose last row is gy - 9.
  R(ctx, X + 3, gy - 8, 2, 9, '#7a5636');
  R(ctx, X + 3, gy - 8, 1, 9, '#a47a50');
  R(ctx, X + 2, gy, 4, 1, '#5a3e28');
  R(ctx, X, gy - 14, 8, 6, '#3e7a5a');
  R(ctx, X, gy - 14, 8, 1, '#62a07c');
  R(ctx, X + 7, gy - 14, 1, 6, '#2c5a42');
  R(ctx, X - 1, gy - 15, 10, 1, '#2c5a42');
  R(ctx, X, gy - 16, 8, 1, '#4e8e6c');
  // Has to come before the flag: `flagUp` lays two white pixels into this slot, on the same row.
  R(ctx, X + 2, gy - 12, 4, 1, INK);
  R(ctx, X + 2, gy - 10, 4, 1, '#f4e8cc');
  P(ctx, X + 3, gy - 10, '#c8343e');
  if (flag) flagUp(ctx, X, gy, t);
  else flagDown(ctx, X, gy);
  if (!open) return;
  R(ctx, X - 2, gy - 9, 3, 1, '#62a07c');
  R(ctx, X, gy - 13, 1, 4, INK);
}

/**
 * One signature for all, so that `things` can call them alike; only the pot makes use of `bloom`.
 */
type Thing = (ctx: Ctx, X: number, gy: number, o: CornerOptions, bloom: boolean) => void;

const pot: Thing = (ctx, X, gy, { snow }, bloom) => {
  shadow(ctx, X - 9, gy + 1, 7);
  R(ctx, X - 8, gy - 3, 5, 4, '#b0623c');
  R(ctx, X - 4, gy - 3, 1, 4, '#8a482a');
  R(ctx, X - 9, gy - 4, 7, 1, '#d08a5c');
  for (const [dx, top] of [
    [-8, 6],
    [-6, 7],
    [-4, 6],
  ]) {
    // The height of top - 4 ends each stem on gy - 5, right above the rim, however tall it is.
    R(ctx, X + dx, gy - top, 1, top - 4, '#4a8a3a');
  }
  P(ctx, X - 7, gy - 6, '#6aae50');
  P(ctx, X - 5, gy - 5, '#6aae50');
  if (bloom) {
    P(ctx, X - 9, gy - 6, '#f0a8bc');
    P(ctx, X - 7, gy - 7, '#f2c84a');
    P(ctx, X - 6, gy - 8, '#fbd4e0');
    P(ctx, X - 4, gy - 7, '#e8605a');
    P(ctx, X - 3, gy - 6, '#ffffff');
  }
  if (snow) P(ctx, X - 6, gy - 7, '#ffffff');
};

const teru: Thing = (ctx, X, gy, { t }) => {
  // Sways by one column at most, while the pixel it hangs from stays at X - 1.
  const x = X - 1 + round(0.6 * sin(1.3 * t));
  P(ctx, X - 1, gy - 8, '#b8a890');
  R(ctx, x - 1, gy - 7, 3, 2, '#f8f6f0');
  // The face changes sides every 2.5 units of `t`: right at t = 1, left at t = 3.
  P(ctx, floor(0.4 * t) % 2 ? x - 1 : x + 1, gy - 6, INK);
  P(ctx, x, gy - 5, '#e0443a');
  R(ctx, x - 1, gy - 4, 3, 2, '#eceaf0');
  P(ctx, x - 1, gy - 2, '#d4d4e0');
  P(ctx, x + 1, gy - 2, '#d4d4e0');
};

const furin: Thing = (ctx, X, gy, { t }) => {
  const x = X + 6;
  P(ctx, x, gy - 8, '#b8a890');
  R(ctx, x - 1, gy - 7, 3, 2, '#8ad0f0');
  P(ctx, x - 1, gy - 7, '#eefaff');
  P(ctx, x + 1, gy - 6, '#e8505a');
  P(ctx, x, gy - 5, '#5a5e68');
  // Only the paper strip swings, by -1, 0 or 1; the added 1 has it start out to the right at t =
  // 0.
  R(ctx, x + round(1.2 * sin(1.7 * t + 1)), gy - 4, 1, 3, '#fbf0d8');
};

const BLADES = ['#e8323a', '#f2c84a', '#2e7ec8', '#f6f2ea'];
/** Clockwise from the top: on the axis, and the diagonal one step on. */
const TIPS = [
  [0, -2, 1, -1],
  [2, 0, 1, 1],
  [0, 2, -1, 1],
  [-2, 0, -1, -1],
] as const;

const kazaguruma: Thing = (ctx, X, gy, { t }) => {
  const [x, y] = [X + 13, gy - 9];
  shadow(ctx, x - 1, gy + 1, 3);
  R(ctx, x, gy - 8, 1, 9, '#a47a50');
  // Even phases show the tips on the axis and the diagonals, odd ones the diagonals alone. The
  // colours move on by one blade in phases 2 and 3: at t = 0.5 the phase is 2 and the top blade
  // turns from red to yellow.
  const phase = floor(5 * t) % 4;
  for (let i = 0; i < 4; i++) {
    const [ax, ay, dx, dy] = TIPS[i];
    const colour = BLADES[(i + (phase >> 1)) % 4];
    if (phase % 2 === 0) P(ctx, x + ax, y + ay, colour);
    P(ctx, x + dx, y + dy, colour);
  }
  P(ctx, x, y, '#34384a');
};

const andon: Thing = (ctx, X, gy, { t, dark }) => {
  // Strictly greater: at exactly 0.35 the lantern is still off.
  const lit = dark > LAMPS_LIT;
  const paper = !lit ? '#efe6d2' : sin(7.3 * t) > 0.6 ? '#ffe9a8' : '#ffdf8a';
  shadow(ctx, X + 18, gy + 1, 4);
  R(ctx, X + 18, gy - 9, 4, 9, paper);
  R(ctx, X + 18, gy - 9, 1, 9, '#4a3426');
  R(ctx, X + 21, gy - 9, 1, 9, '#4a3426');
  R(ctx, X + 18, gy - 5, 4, 1, '#6a4e38');
  R(ctx, X + 18, gy, 4, 1, '#34241c');
  // Comes last, since it adds light to what is already painted, paper and frame alike.
  if (lit) glow(ctx, X + 20, gy - 5, 7, '#ffcf6a', 0.9);
};

/**
 * The constants' names are also the ids looked up in `own`, so renaming one here would make that
 * thing disappear.
 */
const THINGS: Readonly<Record<string, Thing | undefined>> = { pot, teru, furin, kazaguruma, andon };

/** Draws what has been bought, each at its own place around the post box whose left column is `X`. */
export function things(
  ctx: Ctx,
  { own, bloom }: Pick<FindsView, 'own' | 'bloom'>,
  X: number,
  gy: number,
  o: CornerOptions,
): void {
  // An id without a painter is skipped. Later entries paint over earlier ones where they meet.
  for (let i = 0; i < own.length; i++) THINGS[own[i]]?.(ctx, X, gy, o, !!bloom);
}
