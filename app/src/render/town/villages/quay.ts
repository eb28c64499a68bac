// The quay before Ine's boathouses, with what a morning's catch leaves on it. None of it draws from the street's generator.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import type { StreetKit } from '../street/types';

const { floor, min, round, sin } = Math;

const CRATES = ['#3f78b0', '#d8a23c', '#4e8a72'];
const FLOATS = ['#e8762e', '#f0c84a', '#f0f0e8'];

/** What a morning's catch leaves on the quay: nets, crates of fish, floats, and bollards with their ropes. */
const QUAY_THINGS: readonly ((x: Ctx, X: number) => void)[] = [
  (x, X) => {
    oval(x, X + 6, 198, 7, 3, '#3a6e68');
    oval(x, X + 5, 197, 5, 2, '#4f8c82');
    for (let j = 0; j < 5; j++) P(x, X + 1 + 3 * j, 197 + (j % 2), FLOATS[j % 2]);
  },
  (x, X) => {
    for (const [dx, y] of [
      [0, 196],
      [9, 196],
      [4, 192],
    ]) {
      R(x, X + dx, y, 8, 4, CRATES[(X + dx) % CRATES.length]);
      R(x, X + dx + 1, y, 6, 1, '#dfe8ec');
    }
  },
  (x, X) => {
    R(x, X, 195, 4, 5, '#33363e');
    R(x, X - 1, 194, 6, 2, '#4c5058');
    for (let j = 0; j < 14; j++) P(x, X + 5 + j, 197 + round(1.4 * sin(0.25 * j)), '#d8c8a0');
  },
  (x, X) => {
    for (const [j, colour] of FLOATS.entries()) {
      oval(x, X + 2 + 5 * j, 197, 2, 2, colour);
      P(x, X + 1 + 5 * j, 196, '#ffffff');
    }
  },
];

/** The quay of a fishing village between its boathouses and the street, from column `x0` to `x1`. */
export function quayside({ fx }: StreetKit, x0: number, x1: number): void {
  R(fx, x0, 194, x1 - x0, 6, '#8a867c');
  R(fx, x0, 194, x1 - x0, 1, '#a8a49a');
  for (let X = x0; X < x1; X += 11) {
    R(fx, X, 195, 1, 2, '#77736a');
    R(fx, min(x1 - 1, X + 5), 198, 1, 2, '#77736a');
  }
  R(fx, x0, 197, x1 - x0, 1, '#7e7a70');
  for (let X = x0 + 12, i = floor(9 * hash(x0)); X < x1 - 22; X += 34 + floor(26 * hash(1.7 * X)), i++) {
    QUAY_THINGS[i % QUAY_THINGS.length](fx, X);
  }
}
