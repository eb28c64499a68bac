// Three dreams of places: the train on a river bridge at night, a city that never sleeps, the sea under the moon. Each fills the bubble's
// window of 28 × 18 pixels.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { wrap } from '../../../core/wrap';

/**
 * The pictures mostly repeat 28 and 18 as plain numbers, so a new size has to be carried into each
 * of them as well.
 */
export const DREAM_W = 28;
export const DREAM_H = 18;
/**
 * A dream has to paint the whole window opaquely before anything else: the bubble draws one dream
 * after another on the same surface without clearing it, and gaps would show the one before.
 */
export type Dream = (x: Ctx, t: number) => void;

const { floor, round, sin } = Math;

function stars(x: Ctx, colour: string, ...at: readonly (readonly [number, number])[]): void {
  for (const [X, Y] of at) P(x, X, Y, colour);
}

const CREAM = '#f0e0b8';
const WINDOW = '#ffd86a';
function bridgeTrain(x: Ctx, rear: number): void {
  for (let car = 0; car < 2; car++) {
    const X = rear + 5 * car;
    R(x, X, 8, 4, 3, CREAM);
    R(x, X, 10, 4, 1, '#a8483a');
    P(x, X + 1, 9, WINDOW);
    P(x, X + 3, 9, WINDOW);
  }
  R(x, rear + 10, 8, 5, 3, '#c8403a');
  R(x, rear + 10, 7, 2, 1, '#e86a52');
  P(x, rear + 11, 9, WINDOW);
  P(x, rear + 14, 9, '#fff6d0');
}

export const bridge: Dream = (x, t) => {
  R(x, 0, 0, 28, 18, '#141c4a');
  R(x, 0, 6, 28, 6, '#1e2a5e');
  stars(x, '#c8d4ff', [3, 2], [9, 4], [14, 1], [25, 5]);
  R(x, 20, 2, 2, 2, '#fff4d0');
  R(x, 0, 9, 4, 5, '#121a30');
  R(x, 0, 8, 2, 1, '#121a30');
  R(x, 24, 8, 4, 6, '#121a30');
  R(x, 26, 7, 2, 1, '#121a30');
  R(x, 0, 14, 28, 4, '#24408a');
  R(x, 0, 14, 28, 1, '#3858a8');
  // `rear` runs from -14 to 31. The train is 15 columns long, so it enters with just its lamp in
  // column 0, and from 28 on the window is empty until the next round.
  const rear = floor((5 * t) % 46) - 14;
  bridgeTrain(x, rear);
  const age = (1.5 * t) % 1;
  P(x, round(rear + 13 - 3 * age), round(6 - 2 * age), '#a8b0d8');
  // Deck and piers follow the water and the train, since the piers stand in front of the river
  // from row 14 down.
  R(x, 0, 11, 28, 1, '#8a6a5a');
  for (let X = 3; X < 28; X += 7) {
    R(x, X, 12, 2, 4, '#5a4848');
    P(x, X, 16, '#32509a');
  }
  for (let k = 0; k < 4; k++) P(x, floor((3 * t + 8 * k) % 28), 15 + (k & 1), '#7aa0e8');
};

/**
 * Left column, width and height. Each block begins where the one before ends, and together they
 * fill all 28 columns.
 */
const BLOCKS = [
  [0, 5, 8],
  [5, 3, 12],
  [8, 5, 6],
  [13, 4, 13],
  [17, 4, 9],
  [21, 3, 11],
  [24, 4, 7],
] as const;

export const city: Dream = (x, t) => {
  R(x, 0, 0, 28, 18, '#171440');
  R(x, 0, 9, 28, 9, '#2c2060');
  R(x, 23, 1, 2, 2, '#fff4d0');
  stars(x, '#c8c0ff', [3, 3], [10, 2]);
  BLOCKS.forEach(([left, w, h], i) => {
    const top = DREAM_H - h;
    R(x, left, top, w, h, i & 1 ? '#26346e' : '#1c264e');
    for (let X = left + 1; X < left + w - (w > 3 ? 0 : 1); X += 2) {
      for (let Y = top + 1; Y < 17; Y += 2) {
        // The time step changes once in 2 of t, but at another moment for each column: column 1
        // changes first at about t = 1.26, column 3 at 1.78. Without the shift by X all windows
        // would switch at once.
        const lit = hash(3.1 * X + 7.7 * Y + 0.61 * floor(0.5 * t + 0.37 * X));
        if (lit > 0.45) P(x, X, Y, lit > 0.85 ? '#fff0b0' : '#e8a040');
      }
    }
  });
  // The lamp sits right on the roof of the block that is 13 high, whose top row is 5.
  if ((1.2 * t) % 1 < 0.5) P(x, 14, 4, '#ff4a4a');
  R(x, 0, 17, 28, 1, '#0e1024');
  const car = floor((4 * t) % 40) - 6;
  P(x, car, 17, '#fff6d0');
  P(x, car - 1, 17, '#e83a3a');
};

const WAVES = [
  [11, 3],
  [12, 20],
  [14, 9],
  [15, 25],
  [17, 14],
] as const;

export const sea: Dream = (x, t) => {
  R(x, 0, 0, 28, 6, '#1a2258');
  R(x, 0, 6, 28, 3, '#34427e');
  R(x, 0, 9, 28, 9, '#1c3a78');
  R(x, 0, 9, 28, 1, '#4a6ab0');
  stars(x, '#c8d4ff', [3, 2], [9, 4], [13, 1]);
  R(x, 18, 2, 3, 3, '#fff4d0');
  P(x, 20, 4, '#d8ccb4');
  WAVES.forEach(([row, at], i) => {
    // Odd waves go left, where a plain % would keep the minus sign. The round of 34 columns, less
    // 3, lets a wave three pixels wide vanish wholly at one edge before it comes in at the other.
    const X = floor(wrap((i & 1 ? -2 : 2) * t + at, 34)) - 3;
    R(x, X, row, 3, 1, '#5a86cc');
  });
  for (let row = 10; row <= 16; row += 2) {
    // The moon's reflection sways more the nearer it is: by one column at most in row 10, by two
    // in row 16.
    const X = 19 + round(sin(1.6 * t + row) * (1 + 0.2 * (row - 9)));
    if (row < 14) P(x, X, row, '#fff0c0');
    else R(x, X - 1, row, 3, 1, '#e8dcb8');
  }
  const X = 6 + round(2 * sin(0.3 * t));
  const Y = 11 + (sin(1.4 * t) <= 0 ? 1 : 0);
  R(x, X - 2, Y, 4, 1, '#a85a3a');
  R(x, X, Y - 5, 1, 5, '#5a3a2a');
  R(x, X + 1, Y - 4, 2, 3, '#f4f0e4');
  R(x, 25, 7, 2, 3, '#5a5a78');
  // The light flashes for 0.3 out of every 2.5 of t.
  if ((t / 2.5) % 1 < 0.12) R(x, 25, 8, 2, 1, '#fff6b0');
};
