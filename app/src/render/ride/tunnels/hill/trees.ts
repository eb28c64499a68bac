// The single trees on a tunnel's hill: black pines and cedars along a rocky crest, conifers on a wooded slope.
import { hash } from '../../../../art/kit';
import { cedarAt } from '../../../../art/land';
import { R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { TUN_M } from '../kinds';

/**
 * Plants single trees from left to right along `top`, after the rock or groves that they stand
 * before. Both walks take their next gap from a hash of the column and pass over low ground and
 * the surroundings of a portal. A foot sits three rows below the crest, so that no tree floats.
 */
const { floor, min } = Math;

/** A black pine bent by the wind. */
function tunPine(x: Ctx, X: number, foot: number, h: number, snow: boolean): void {
  const [dark, light] = snow ? ['#e8eef6', '#ffffff'] : ['#2e4a2e', '#3a5a34'];
  R(x, X, foot - h + 3, 1, h - 2, '#5a3e2a');
  for (const [dx, dy, w] of [
    [-4, 2, 8],
    [-2, 0, 6],
    [1, 5, 5],
  ]) {
    R(x, X + dx, foot - h + dy, w, 1, light);
    R(x, X + dx, foot - h + dy + 1, w, 1, dark);
  }
}

const nearPortal = (X: number, len: number, room: number) => min(Math.abs(X - TUN_M), Math.abs(X - TUN_M - len)) < room;

export function crestTrees(
  x: Ctx,
  top: readonly number[],
  len: number,
  base: number,
  coast: boolean,
  snow: boolean,
  seed: number,
): void {
  for (let X = 6; X < top.length - 6; X += 9 + floor(14 * hash(0.31 * X + seed))) {
    if (top[X] > base - 20 || nearPortal(X, len, 18)) continue;
    if (coast || hash(1.1 * X) < 0.6) tunPine(x, X, top[X] + 3, 7 + floor(6 * hash(2.3 * X)), snow);
    else cedarAt(x, X, top[X] + 3, 10 + floor(8 * hash(X)), snow);
  }
}

export function slopeConifers(
  x: Ctx,
  top: readonly number[],
  kinds: readonly string[],
  len: number,
  base: number,
  snow: boolean,
  seed: number,
): void {
  for (let X = 4; X < top.length - 4; X += 5 + floor(6 * hash(0.37 * X + seed))) {
    if (top[X] > base - 14 || nearPortal(X, len, 16)) continue;
    // Beyond the groves' cedars and pines only about one try in ten plants a tree.
    if (kinds[X] !== 'cedar' && kinds[X] !== 'pine' && hash(0.93 * X + seed) < 0.9) continue;
    const room = min(26, base - 64 - top[X]);
    // With the crest at base - 80 there is room for 16 rows, so dy is 2 to 17 and a lowered foot
    // stays at least 60 rows above the base. Without room dy is at most 3 and the tree remains on
    // the crest.
    const dy = 2 + floor(hash(2.9 * X) * (room > 0 ? room : 2));
    const lower = dy > 4 && hash(X) < 0.5 ? dy : 0;
    cedarAt(x, X, top[X] + 3 + lower, 10 + floor(9 * hash(1.7 * X)), snow);
  }
}
