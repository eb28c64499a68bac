// Three dreams of those he likes: a forest spirit that waves, a raked garden under falling leaves, a passenger's farewell.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Dream } from './places';

const { floor, round, sin } = Math;

/**
 * `look` moves the three dark pixels of the face together, from -1 to 1: the outer two then stay
 * between X and X + 4, inside the head's five columns. A larger value would put one beside the
 * head.
 */
function spirit(x: Ctx, X: number, Y: number, look: number, wave: boolean): void {
  R(x, X + 1, Y, 3, 1, '#f4fbf0');
  R(x, X, Y + 1, 5, 4, '#f4fbf0');
  R(x, X, Y + 4, 5, 1, '#d4e4d4');
  R(x, X + 1, Y + 5, 3, 3, '#e4f0e0');
  R(x, X + 1, Y + 7, 3, 1, '#c0d4c4');
  P(x, X + 1 + look, Y + 2, '#2a3030');
  P(x, X + 3 + look, Y + 2, '#2a3030');
  P(x, X + 2 + look, Y + 3, '#2a3030');
  P(x, X, Y + 6, '#e4f0e0');
  P(x, X + 4, Y + (wave ? 5 : 6), '#e4f0e0');
  if (wave) P(x, X + 5, Y + 4, '#f4fbf0');
}

export const friend: Dream = (x, t) => {
  R(x, 0, 0, 28, 18, '#12302c');
  R(x, 6, 3, 16, 11, '#1c4438');
  R(x, 9, 5, 10, 9, '#285c48');
  R(x, 0, 14, 28, 4, '#1c3a24');
  R(x, 0, 14, 28, 1, '#3a6a3a');
  for (const X of [3, 23]) {
    R(x, X, 2, 2, 13, '#3a2a20');
    P(x, X, 6, '#5a4430');
    P(x, X + 1, 11, '#5a4430');
  }
  // The foliage comes after the trunks, so that it covers their upper ends.
  R(x, 0, 0, 8, 3, '#0e2420');
  R(x, 0, 3, 4, 1, '#0e2420');
  R(x, 20, 0, 8, 3, '#0e2420');
  R(x, 24, 3, 4, 1, '#0e2420');
  // The two figures bob against each other: with `down` at 1 the spirit stands at row 7 and its
  // small companion at row 10, with 0 they are at 6 and 11.
  const down = sin(2.2 * t) <= 0 ? 1 : 0;
  spirit(x, 11, 6 + down, round(sin(1.1 * t)), floor(2 * t) % 2 === 0);
  const Y = 10 + 1 - down;
  R(x, 18, Y, 3, 3, '#e8f4e4');
  P(x, 18, Y + 1, '#2a3030');
  P(x, 20, Y + 1, '#2a3030');
  R(x, 18, Y + 3, 3, 1, '#c0d4c4');
  // Three sparks, a third of a cycle apart, rise from row 14 to row 3 while t goes on by 2. At age
  // 0.5 one is at row 9; past 0.7 it turns darker before it starts again below.
  for (let k = 0; k < 3; k++) {
    const age = (t / 2 + k / 3) % 1;
    const X = round(8 + 6 * k + 1.5 * sin(3 * t + 2 * k));
    P(x, X, round(14 - 11 * age), age > 0.7 ? '#3a8a5a' : '#8affb0');
  }
};

/**
 * Left column, top row, width and height of each rock.
 */
const STONES = [
  [6, 6, 4, 3],
  [17, 11, 5, 3],
  [22, 4, 3, 2],
] as const;
const [GRAVEL, FURROW] = ['#6a6888', '#504e70'];

/** In moonlight: raked gravel, and three rocks in their rings. */
export const garden: Dream = (x, t) => {
  R(x, 0, 0, 28, 18, GRAVEL);
  for (let Y = 2; Y < 18; Y += 3) R(x, 0, Y, 28, 1, FURROW);
  for (const [X, Y, w, h] of STONES) {
    // Two crossed rectangles and the gravel laid on them leave a ring one pixel wide with open
    // corners. Around the first rock it shows in columns 4 and 11 and in rows 4 and 10. The rock
    // has to come last, as the gravel would cover it.
    R(x, X - 2, Y - 1, w + 4, h + 2, FURROW);
    R(x, X - 1, Y - 2, w + 2, h + 4, FURROW);
    R(x, X - 1, Y - 1, w + 2, h + 2, GRAVEL);
    R(x, X, Y, w, h, '#2c2e4a');
    R(x, X + 1, Y - 1, w - 2, 1, '#a8b0d4');
    R(x, X, Y, w, 1, '#6c7498');
    R(x, X, Y + h - 1, w, 1, '#1c1e36');
  }
  P(x, 6, 7, '#3e7a44');
  P(x, 7, 8, '#4e8a50');
  for (let k = 0; k < 2; k++) {
    const age = (0.22 * t + 0.5 * k) % 1;
    // From age 0 to 1 a leaf drifts eight columns to the right and swings up to two to either
    // side. Its row runs from -1 to 18, both outside the window, so nobody sees it jump back to
    // the top.
    const X = round(5 + 10 * k + 8 * age + 2 * sin(9 * age + 3 * k));
    const wide = floor(3 * t) % 2 === 1;
    R(x, X, floor(20 * age) - 1, wide ? 2 : 1, 1, k ? '#f08a3a' : '#e0582e');
  }
};

export const pax: Dream = (x, t) => {
  R(x, 0, 0, 28, 18, '#1a1c48');
  R(x, 0, 8, 28, 6, '#262a5c');
  P(x, 12, 2, '#c8d4ff');
  P(x, 25, 4, '#c8d4ff');
  R(x, 0, 14, 28, 4, '#5a5470');
  R(x, 0, 14, 28, 1, '#e8b84a');
  R(x, 1, 3, 7, 5, '#3c3658');
  R(x, 2, 2, 5, 7, '#4a4060');
  R(x, 4, 5, 1, 9, '#2a2436');
  R(x, 3, 4, 3, 2, '#ffd27a');
  P(x, 4, 4, '#fff6d0');
  R(x, 20, 6, 3, 3, '#f2cba4');
  R(x, 20, 5, 3, 1, '#4a2a20');
  P(x, 20, 6, '#4a2a20');
  R(x, 20, 9, 3, 3, '#d8404a');
  R(x, 20, 12, 1, 2, '#2a2436');
  R(x, 22, 12, 1, 2, '#2a2436');
  const up = floor(3 * t) % 2 === 0;
  P(x, 19, up ? 8 : 10, '#d8404a');
  P(x, 18, up ? 7 : 11, '#f2cba4');
  R(x, 24, 11, 3, 3, '#8a5a36');
  P(x, 25, 10, '#5a3a24');
  // The body bobs by one row, but the feet stay on the platform: the legs begin at Y + 6 and are 8
  // - Y long, two rows for Y = 6 and one for Y = 7, and so end at row 13 either way.
  const Y = 6 + (sin(2 * t) <= 0 ? 1 : 0);
  R(x, 11, Y, 4, 3, '#a8c8e0');
  P(x, 13, Y + 1, '#ffe27a');
  P(x, 12, Y - 1, '#6a7a90');
  P(x, 12, Y - 2, '#ff5a4a');
  R(x, 11, Y + 3, 4, 3, '#7a9cbc');
  P(x, 10, Y + 4, '#7a9cbc');
  P(x, 15, Y + 4, '#7a9cbc');
  R(x, 11, Y + 6, 1, 8 - Y, '#4a5a70');
  R(x, 14, Y + 6, 1, 8 - Y, '#4a5a70');
  const age = (0.6 * t) % 1;
  // The heart climbs from row 3 to row -1, partly out of the window, and is darker for the last
  // two fifths of its way.
  const top = round(3 - 4 * age);
  const pink = age > 0.6 ? '#a84a78' : '#ff7ab0';
  P(x, 12, top, pink);
  P(x, 14, top, pink);
  R(x, 12, top + 1, 3, 1, pink);
  P(x, 13, top + 2, pink);
};
