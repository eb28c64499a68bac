// What ended stories have left behind: things on a small shelf beside the departure board, and a tanuki who naps beside it.
import { ell, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { acAnimal } from '../../figures/people';
import type { ChoreProp } from '../../station/chores/entries';
import { type ChorePainter, chShadow, layStill } from '../../station/chores/kit';
import { NAPS_BESIDE } from '../../station/chores/table';
import { frac } from './set';

/** The shelf of keepsakes as a chore. */
export const G13: ChoreProp & { g: readonly string[] } = { id: 'gifts13', g: [] };
/**
 * This gift is a figure, not a thing on the shelf: `still` ignores him when it decides whether a
 * shelf is needed, and `figures` paints him with or without one.
 */
const FRIEND = 'tanuki_friend';

/** (0, 0) is the shelf's foot. */
const THINGS: Readonly<Record<string, ((x: Ctx) => void) | undefined>> = {
  // The boards begin at rows -16 and -6, so a thing must end on row -17 or -7 to stand on one.
  aoi_photo(x) {
    R(x, -13, -25, 8, 9, '#6a4630');
    R(x, -12, -24, 6, 7, '#8ac4ec');
    R(x, -12, -20, 6, 3, '#6aa84a');
    P(x, -11, -23, '#ffffff');
    R(x, -9, -21, 1, 2, '#d8402a');
    P(x, -9, -22, '#f2cba4');
  },
  station_painting(x) {
    R(x, -4, -28, 11, 12, '#d8a838');
    R(x, -4, -28, 11, 1, '#f8d878');
    R(x, -3, -27, 9, 10, '#9ad0f0');
    R(x, -3, -21, 9, 4, '#6aa84a');
    P(x, 4, -26, '#ffe27a');
    R(x, -1, -21, 5, 3, '#f0e4cc');
    R(x, -2, -22, 7, 1, '#c8342e');
    P(x, 1, -19, '#5a3e28');
  },
  kutani_plate(x) {
    R(x, 8, -17, 5, 1, '#5a3e28');
    ell(x, 10, -21, 4, 4, '#e8b828');
    ell(x, 10, -21, 2, 2, '#2a5aa8');
    P(x, 8, -24, '#c8342e');
    P(x, 12, -18, '#c8342e');
    P(x, 12, -24, '#3e8a4a');
    P(x, 8, -18, '#3e8a4a');
    P(x, 10, -21, '#f4f0e6');
  },
  tea_tin(x) {
    R(x, -11, -13, 5, 7, '#3e7a4a');
    R(x, -11, -13, 1, 7, '#6aa878');
    R(x, -11, -13, 5, 2, '#d8a838');
    R(x, -10, -10, 3, 3, '#f4efe0');
  },
  genzo_letter(x) {
    R(x, -3, -10, 8, 4, '#f8f0d8');
    R(x, -3, -7, 8, 1, '#d8c8a0');
    for (const [at, y] of [
      [-3, -10],
      [-2, -9],
      [-1, -8],
      [2, -8],
      [3, -9],
      [4, -10],
    ])
      P(x, at, y, '#c0ac80');
    R(x, 0, -8, 2, 1, '#c8342e');
  },
};

function shelf(x: Ctx): void {
  for (const [top, depth] of [
    [-16, 2],
    [-6, 2],
  ]) {
    R(x, -15, top, 30, depth, '#9a7048');
    R(x, -15, top, 30, 1, '#c89c68');
  }
  // The posts run from the upper board down to row 0, the foot, and are painted last so that they
  // pass in front of both boards.
  for (const post of [-14, 13]) R(x, post, -16, 1, 17, '#6a4a30');
}

/**
 * One record is used again in every frame; `tanuki` must set anim, t and z before handing it on.
 */
const pose = { anim: 'sleep', t: 0, dir: -1, z: 0, id: 'tanuki13' };

function tanuki(x: Ctx, X: number, Y: number, z: number, t: number): void {
  // A round lasts 1 / 0.08 = 12.5 seconds: 7.5 asleep, then 5 awake.
  pose.anim = frac(0.08 * t) < 0.6 ? 'sleep' : 'idle';
  pose.t = t;
  pose.z = z;
  // When acAnimal reports no success, a plain shape of two ellipses and a dark stripe takes its
  // place.
  if (acAnimal(x, X, Y, 'tanuki', pose)) return;
  ell(x, X, Y - 3, 6, 3, '#8a6444');
  ell(x, X - 5, Y - 5, 3, 2, '#a88058');
  R(x, X - 7, Y - 5, 4, 1, '#3a2a26');
}

let shown = '';
let named: readonly string[] = [];
/** The list only grows, so its length tells whether it is the same. */
function keyOf(gifts: readonly string[]): string {
  // The bar after the number matters: a key that begins with "12|" must not pass for a list of
  // length 1. A gift exchanged in place, at the same length, would go unnoticed.
  if (named !== gifts || !shown.startsWith(`${gifts.length}|`)) {
    named = gifts;
    shown = `${gifts.length}|${gifts.join()}`;
  }
  return shown;
}

export const storyGifts: ChorePainter = {
  still(ctx, entry, X, Y) {
    const { g } = G13;
    // Without a thing to show there is neither shelf nor shadow.
    if (!g.some((id) => id !== FRIEND)) return;
    chShadow(ctx, X, Y + 1, 30);
    // The gifts are part of the key, so a new one leads to a new picture.
    layStill(ctx, entry, `gifts|${keyOf(g)}`, [-16, -30, 32, 31], (x) => {
      x.translate(16, 30);
      shelf(x);
      // An id without a painter is passed over, and hasOwn keeps inherited names such as
      // "toString" from being called as one.
      for (const id of g) if (Object.hasOwn(THINGS, id)) THINGS[id]!(x);
    });
  },
  figures(ctx, { z }, X, Y, t) {
    if (G13.g.includes(FRIEND)) tanuki(ctx, X + NAPS_BESIDE, Y, z, t);
  },
};
