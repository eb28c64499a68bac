// Room along the platform's front edge, where the flower beds stand: post box and rewards keep clear of them and of each other, and a find
// on the ground doesn't sit behind one.
import { round } from '../../../art/kit';
import { mapX } from '../metrics';
import { bedSpan, cabDoorW, SLAY } from '../station/layout';

const AIR = 3;
const PASSES = 14;

/** What has been taken in this frame: first column, width, first column, width … */
export const F22U: number[] = [];

const overlaps = (x: number, w: number, from: number, to: number) => x < to + AIR && x + w > from - AIR;

/** Takes the first free place from a column on to the right, and answers where it begins. */
export function f22Free(x: number, width: number): number {
  let at = x;
  let before = Number.NaN;
  for (let pass = 0; pass < PASSES && at !== before; pass++) {
    before = at;
    for (let i = 0; i < SLAY.beds.length; i++) {
      const [from, to] = bedSpan(i);
      if (overlaps(at, width, from, to)) at = to + AIR;
    }
    for (let i = 0; i < F22U.length; i += 2) {
      const to = F22U[i] + F22U[i + 1];
      if (overlaps(at, width, F22U[i], to)) at = to + AIR;
    }
  }
  F22U.push(at, width);
  return at;
}

/** Columns from the post box's left to its middle. */
export const MIDDLE = 4;
/** The box with all that can stand around it, and how far that reaches to its left. */
const CORNER = 34;
const LEFT = 9;

/** Before the cab's door nothing so high stands. */
const CAB = 32;

/** The strip's column for a post box that the game has at `x`. It is the first to find room. */
export function boxColumn(x: number): number {
  F22U.length = 0;
  F22U.push(cabDoorW() - CAB / 2, CAB);
  const at = f22Free(round(mapX(x)) - MIDDLE - LEFT, CORNER);
  // Smaller things may stand there.
  F22U[0] = at;
  F22U[1] = CORNER;
  F22U.length = 2;
  return at + LEFT;
}

/** Half of a small find's width. */
const HALF = 5;

/** The column beside a bed that would hide what lies at this one. */
export function besideBeds(x: number): number {
  for (let i = 0; i < SLAY.beds.length; i++) {
    const [from, to] = bedSpan(i);
    if (x > from - HALF && x < to + HALF) return x - from < to - x ? from - HALF : to + HALF;
  }
  return x;
}
