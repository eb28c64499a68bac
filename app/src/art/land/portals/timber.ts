// The timber portal: two log posts under a lintel in an earth bank, planks between them.
import { hash, hash2 } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { floor, int, round, wrap } from '../brush';
import { fringe, icicles, lamp } from './growth';
import { type Mouth, throat } from './mouth';
import { plate } from './plaque';

/**
 * Sets a timber frame into a bank of earth, and paints the dark bore between its posts. Bank and
 * planks come first and fill the mouth as well; frame, throat, plaque and lamp are laid over them
 * in turn. The post on the side away from the bore is painted once more on the `near` layer, so
 * that a train passes between the two copies.
 */
const JOINT = '#3e2a1a';
const PLANKS = ['#7a5a3a', '#6a4c30', '#8a6844'];
const LIGHT = '#a88a5a';
const DARK = '#4a3422';

function bank({ behind, m0, m1, hw0, hw1, base }: Mouth): void {
  for (let X = hw0 - 4; X <= hw1 + 4; X++) {
    for (let Y = base - 64 + int(4 * hash(0.61 * X)); Y <= base; Y++) {
      P(behind, X, Y, hash2(X, Y) < 0.25 ? '#5a4a3a' : '#6e5e4a');
    }
  }
  for (let X = m0 - 4; X <= m1 + 4; X++) {
    for (let Y = base - 54; Y <= base; Y++) {
      // Seams are counted from m0, so they fall at m0 - 4, m0, m0 + 4 and so on, wherever the
      // mouth stands in the picture.
      P(behind, X, Y, wrap(X - m0, 4) === 0 ? JOINT : PLANKS[(floor(X / 4) + floor(Y / 16)) % 3]);
    }
  }
}

function post(ctx: Ctx, x: number, base: number, right: boolean): void {
  R(ctx, x, base - 52, 4, 53, PLANKS[0]);
  if (right) R(ctx, x + 3, base - 52, 1, 53, DARK);
  else R(ctx, x, base - 52, 1, 53, LIGHT);
}

function frame({ behind, m0, m1, base }: Mouth): void {
  post(behind, m0 - 3, base, false);
  post(behind, m1, base, true);
  // From m0 - 6 to m1 + 6, both included. Its lowest row, base - 53, rests directly on the posts,
  // which begin at base - 52.
  const w = m1 - m0 + 13;
  R(behind, m0 - 6, base - 56, w, 4, PLANKS[2]);
  R(behind, m0 - 6, base - 56, w, 1, LIGHT);
  R(behind, m0 - 6, base - 53, w, 1, DARK);
  for (const X of [m0 - 6, m1 + 5]) R(behind, X, base - 56, 2, 4, '#c8a878');
  for (let i = 0; i < 4; i++) {
    P(behind, m0 + 1 + i, base - 52 + i, PLANKS[1]);
    P(behind, m1 - 1 - i, base - 52 + i, PLANKS[1]);
  }
}

export function timberPortal(m: Mouth): void {
  const { behind, near, sd, m0, m1, mc, hw0, hw1, base, snow, options } = m;
  bank(m);
  frame(m);
  // Narrowed by a column at both sides, since the posts take up m0 and m1 themselves. The flat
  // rise of 4 puts the crown at base - 51; the 7 of the other portals would reach base - 54 and
  // cut into the lintel.
  throat(m, 4, '#221a14', m0 + 1, m1 - 1);
  // Before the plaque: the grass would hide its words.
  fringe(behind, hw0 - 4, hw1 + 4, base - 64, snow, 9 + sd);
  const style = { rim: JOINT, bg: '#a8885a', ink: '#f4ece0', hi: '#b89868' };
  plate(behind, mc, base - 66, options.num, options.back, style);
  for (const X of [round(mc) - 4, round(mc) + 4]) R(behind, X, base - 58, 1, 2, JOINT);
  lamp(behind, sd ? m0 - 5 : m1 + 5, base - 48, 'oil', options.lights);
  if (snow) {
    R(behind, m0 - 6, base - 57, m1 - m0 + 13, 1, '#ffffff');
    icicles(behind, m0 - 5, m1 + 5, base - 52, sd + 3);
  }
  // The same columns as the post in `frame`, so the two copies coincide.
  const x = sd ? m1 : m0 - 3;
  post(near, x, base, sd === 1);
  for (let Y = base - 46; Y <= base; Y += 9) R(near, x, Y, 4, 1, DARK);
}
