// What houses' walls are made of: boards with seams, joints and knots, or plaster with its rain streaks, patches and splashes.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { w21H } from '../street/small-things';
import type { StreetKit } from '../street/types';
import { w21Lum } from './small-kit';

const { floor, max } = Math;

interface Wall {
  X: number;
  Y: number;
  w: number;
  h: number;
  colour: string;
  s: number;
}

function boards(x: Ctx, { X, Y, w, h, colour, s }: Wall): void {
  const [seam, grain] = [darker(colour, 0.17), lighter(colour, 0.09)];
  // A seam every fourth row closes a board of three: the joint and the grain of board k lie in the
  // rows above its seam. For h = 12 the seams are at Y + 3 and Y + 7.
  for (let j = Y + 3, k = 0; j < Y + h - 1; j += 4, k++) {
    R(x, X + 1, j, w - 2, 1, seam);
    R(x, X + 3 + floor(w21H(s, k) * (w - 6)), j - 3, 1, 3, seam);
    R(x, X + 2 + floor(w21H(s + 5, k) * (w - 7)), j - 2, 3, 1, grain);
  }
  if (w21H(s, 31) >= 0.5) return;
  P(x, X + 3 + floor(w21H(s, 32) * (w - 6)), Y + 2 + floor(w21H(s, 33) * (h - 4)), darker(colour, 0.32));
}

function plaster(x: Ctx, { X, Y, w, h, colour, s }: Wall, ground: boolean): void {
  const [streak, faint] = [darker(colour, 0.08), darker(colour, 0.04)];
  const n = 1 + floor(3 * w21H(s, 1));
  // Up to three streaks, so the hash numbers 2 to 4, 7 to 9 and 12 to 14 do not collide; a fourth
  // streak would still fit, a sixth would not.
  for (let k = 0; k < n; k++) {
    const at = X + 2 + floor(w21H(s, 2 + k) * (w - 4));
    const long = 3 + floor(w21H(s, 7 + k) * 0.55 * h);
    R(x, at, Y + 1, 1, long, streak);
    R(x, at, Y + 1 + long, 1, 2, faint);
    if (w21H(s, 12 + k) < 0.4) R(x, at + 1, Y + 1, 1, floor(long / 2), faint);
  }
  if (w21H(s, 20) < 0.3 && w > 14) {
    const [px, py] = [X + 3 + floor(w21H(s, 21) * (w - 10)), Y + 2 + floor(w21H(s, 22) * max(1, h - 6))];
    R(x, px, py, 4, 3, lighter(colour, 0.07));
  }
  if (!ground) return;
  const splash = darker(colour, 0.07);
  R(x, X, Y + h - 2, w, 2, splash);
  for (let c = X + 1; c < X + w - 1; c += 2) if (w21H(s + c, 40) < 0.35) P(x, c, Y + h - 3, splash);
}

/** Paints the material of one storey's wall. */
export function w21Wall(
  kit: StreetKit,
  x: Ctx,
  X: number,
  Y: number,
  w: number,
  h: number,
  colour: string,
  wood: boolean,
  ground: boolean,
): void {
  // Below this size the spans taken off in `boards`, such as w - 7, would reach zero or less and
  // put marks outside the wall.
  if (w < 8 || h < 6) return;
  // The place is part of the seed, so storeys of one house differ, yet a wall looks the same each
  // time it is painted.
  const wall = { X, Y, w, h, colour, s: kit.w21s + 0.37 * X + 0.11 * Y };
  // Dark colours get boards even when `wood` is false; `ground` counts for plaster only.
  if (wood || w21Lum(colour) < 0.42) boards(x, wall);
  else plaster(x, wall, ground);
}
