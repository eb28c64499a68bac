// What stands at a precinct's earthen wall: footing stones, tile ends, posts, moss, and on a long one wish plaques and paper fortunes.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';
import { w21H } from '../street/small-things';
import type { StreetKit } from '../street/types';
import { w21Lum, w21Shade } from './small-kit';

/**
 * Dresses an earthen wall between two columns of the street's front layer. w21Walls works on a
 * wall that is already painted: stones, tile ends, shade, posts, stains and moss go straight onto
 * it, and a long wall also gets a rack of plaques and perhaps one of paper fortunes. The choices
 * come from a seed based on the wall's first column.
 */
const { floor, min } = Math;
const POST = '#6a4a32';
const PALE = '#f4f0e6';

function footing(x: Ctx, X0: number, X1: number, s: number): void {
  for (let at = X0; at < X1; at += 5) {
    // Stones are 4 wide with a joint after them, and the last is cut to fit: from 10 to 27 they
    // start at 10, 15, 20 and 25, the last only 2 wide.
    const w = min(4, X1 - at);
    R(x, at, 196, w, 4, hash(0.77 * at + s) < 0.4 ? '#9a968c' : '#8a867c');
    R(x, at, 196, w, 1, '#aaa69c');
    if (at + 4 < X1) P(x, at + 4, 197, '#5e5a54');
  }
}

function timber(x: Ctx, X0: number, X1: number, wall: string): void {
  // A dark wall gets posts in a darker tone of itself, other walls a fixed brown.
  const colour = w21Lum(wall) < 0.45 ? darker(wall, 0.3) : '#6a5444';
  for (let at = X0 + 11; at < X1 - 6; at += 22) {
    R(x, at, 176, 2, 20, colour);
    P(x, at, 176, lighter(colour, 0.2));
  }
}

/** A rack of wooden plaques with people's wishes. */
function plaques(x: Ctx, ex: number, s: number): void {
  for (const post of [ex, ex + 19]) R(x, post, 180, 1, 20, POST);
  R(x, ex - 2, 178, 24, 2, '#4a4a54');
  R(x, ex - 1, 177, 22, 1, '#5e5e6a');
  for (let r = 0; r < 3; r++) {
    for (let j = 0; j < 5; j++) {
      if (w21H(s + r, j + 50) >= 0.85) continue;
      // The middle row hangs one column further right.
      const at = ex + 2 + 3 * j + (r % 2);
      R(x, at, 182 + 5 * r, 3, 3, r === 1 && j === 2 ? '#e8c890' : '#c89a5a');
      P(x, at + 1, 181 + 5 * r, '#c8343e');
    }
  }
}

function fortunes(x: Ctx, ox: number, s: number): void {
  for (const post of [ox, ox + 15]) R(x, post, 184, 1, 16, POST);
  for (let r = 0; r < 3; r++) {
    R(x, ox, 186 + 4 * r, 16, 1, '#8a8478');
    for (let j = 1; j < 15; j++) if (w21H(s + 3 * r, j + 70) < 0.6) P(x, ox + j, 187 + 4 * r, PALE);
  }
}

/** Adds its details to a precinct's wall. */
export function w21Walls(kit: StreetKit, X0: number, X1: number, wall: string, cap: string): void {
  if (X1 - X0 < 16) return;
  const { fx: x } = kit;
  const s = kit.w21s + 0.31 * X0;
  footing(x, X0, X1, s);
  const disc = darker(cap, 0.5);
  for (let at = X0 + 2; at < X1 - 1; at += 3) P(x, at, 176, disc);
  w21Shade(x, X0, 177, X1 - X0, 2, 0.14);
  timber(x, X0, X1, wall);
  const stain = darker(wall, 0.08);
  for (let at = X0 + 5; at < X1 - 3; at += 7) {
    if (w21H(s, at) < 0.3) R(x, at, 179, 1, 4 + floor(9 * w21H(s + 3, at)), stain);
  }
  if (!kit.Sn.snow) for (let at = X0 + 1; at < X1 - 1; at += 2) if (w21H(s + 7, at) < 0.22) P(x, at, 195, '#6a8a4a');
  if (X1 - X0 <= 60) return;
  // On a wall of 100 columns the rack starts 16 to 59 columns in, as long as w21H stays below 1.
  const ex = X0 + 16 + floor(w21H(s, 91) * (X1 - X0 - 56));
  plaques(x, ex, s);
  // The second rack is 16 wide and needs more than 4 columns after it: on 100 columns an offset of
  // 53 still fits, 54 does not.
  if (ex + 26 + 16 < X1 - 4) fortunes(x, ex + 26, s);
}
