// What nature does to a platform that nobody sweeps: stains and cracks, weeds in the joints, dry leaves.
import { hash, hash2 } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import { VINE } from '../../../../art/station/palettes';
import type { Ctx } from '../../../../art/surface';
import { LEAVES } from '../platform-ruin';
import { round } from './stages';

const int = Math.floor;

interface Paving {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
}

function stains(x: Ctx, { x0, x1, y0, y1 }: Paving, n: number, colour: string): void {
  x.globalAlpha = 0.45;
  for (let i = 0; i < n; i++) {
    const w = 4 + int(4 * hash(2.1 * i + 3));
    // The stain's own width is taken off the range before the hash picks a column, so that it does
    // not run past `x1`.
    R(x, x0 + int((x1 - x0 - w) * hash(3.7 * i + 1)), y0 + int((y1 - y0) * hash(5.9 * i + 2)), w, 1, colour);
  }
  x.globalAlpha = 1;
}

function cracks(x: Ctx, { x0, x1, y0, y1 }: Paving, n: number, colour: string): void {
  for (let i = 0; i < n; i++) {
    // The 6 columns and 2 rows held back leave room for the crack, which runs 2 to 5 columns to
    // the right and up to 2 rows down.
    const [X, y] = [x0 + int((x1 - x0 - 6) * hash(4.3 * i + 7)), y0 + int((y1 - y0 - 2) * hash(6.1 * i + 5))];
    line(x, X, y, X + 2 + int(4 * hash(1.3 * i)), y + (i % 3), colour);
  }
}

function weed(x: Ctx, X: number, y: number, v: number, k: number): void {
  // The wilder the place, the taller a weed can grow: up to 5 rows at `k` = 1, but 3 at 0.25.
  const high = 1 + int(hash(3.1 * X + y) * (2 + 3 * k));
  const green = VINE[1 + (X % 3)];
  R(x, X, y - high + 1, 1, high, green);
  P(x, X + (X % 2 ? 1 : -1), y, VINE[2]);
  if (high > 2) P(x, X + (X % 2 ? -1 : 1), y - high + 2, VINE[3]);
  if (v < 0.3 * k) R(x, X - 1, y, 3, 1, VINE[2]);
}

/** `k` is how wild the place is; `joints` are the first joint row, the rows and the columns from one to the next. */
export function rev21Weeds(
  x: Ctx,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  k: number,
  snow: boolean,
  [first, rows, columns]: readonly [number, number, number],
): void {
  const paved = { x0, x1, y0, y1 };
  const w = x1 - x0;
  // Counts grow with the platform's length: 110 columns at `k` = 1 get 2 stains and 3 cracks.
  stains(x, paved, round((w / 55) * k), snow ? '#b8c4d0' : '#7e8e5e');
  cracks(x, paved, round((w / 36) * k), snow ? '#b4bcc8' : '#8e8676');
  // Under snow the stains and cracks remain in colder colours, but nothing grows and no leaves lie
  // about.
  if (snow) return;
  for (let y = first, row = 0; y < y1; y += rows, row++) {
    // Odd rows start half a slab further in, as in a brick bond: with columns of 18 they are
    // shifted by 9.
    for (let X = x0 + (row % 2 ? columns >> 1 : 0); X < x1; X += columns) {
      const v = hash2(X - x0, row);
      // A joint's `v` does not depend on `k`, so a tidier stage only takes weeds away and never
      // sprouts one in a new place. The limit is 0.85 at `k` = 1 and 0.51 at 0.6.
      if (v <= 0.85 * k) weed(x, X, y, v, k);
    }
  }
  // Each pass drops a loose heap of five leaves within 6 columns and 3 rows.
  for (let i = 0; i < round((w / 42) * k); i++) {
    const [X, y] = [x0 + 3 + int((w - 8) * hash(7.7 * i + 2)), y0 + 1 + int((y1 - y0 - 2) * hash(8.3 * i + 4))];
    for (let j = 0; j < 5; j++) {
      P(x, X + int(6 * hash(i + 1.9 * j)) - 2, y + int(3 * hash(2 * i + 2.7 * j)) - 1, LEAVES[(i + j) % 4]);
    }
  }
}
