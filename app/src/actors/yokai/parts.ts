// The faces, feet and arms that the yokai share.
import { line, P, R } from '../kit';
import { dk, INK, mix } from '../tones';
import { type EyeMood, hopOf, type Mouth, sq, stepOf, type YokaiMotion } from './motion';

export const TEAR = '#8ad0ff';
export const WHITE = '#ffffff';

/** One eye with its upper left at (x, y). */
export function yEye(x: number, y: number, mood: EyeMood, colour = INK, big = false): void {
  // `w` matters to the blinking, scared and open eyes alone; joy, calm and sad cover three columns
  // even when `big` is false.
  const w = big ? 3 : 2;
  if (mood === 'joy') {
    P(x, y + 1, colour);
    P(x + 1, y, colour);
    P(x + 2, y + 1, colour);
  } else if (mood === 'calm') {
    P(x, y, colour);
    P(x + 1, y + 1, colour);
    P(x + 2, y, colour);
  } else if (mood === 'blink') R(x, y + 1, w, 1, colour);
  else if (mood === 'sad') {
    P(x, y, colour);
    R(x, y + 1, 2, 1, colour);
    P(x + 2, y + 1, colour);
    P(x + 1, y + 2, TEAR);
  } else if (mood === 'scared') {
    R(x, y - 1, w, big ? 4 : 3, WHITE);
    R(x + 1, y, 1, big ? 2 : 1, colour);
  } else {
    R(x, y, w, w, colour);
    P(x, y, WHITE);
    if (big) P(x + 2, y + 2, mix(colour, WHITE, 0.25));
  }
}

/**
 * The round mouths share one 2 × 2 hole, whose lower row `open` covers in pink. The others span x
 * − 1 to x + 2, with the ends above the bar for a smile and below it when sad.
 */
export function yMouth(x: number, y: number, mouth: Mouth, colour = '#5a1a24'): void {
  if (mouth === 'open' || mouth === 'o') {
    R(x, y, 2, 2, colour);
    if (mouth === 'open') R(x, y + 1, 2, 1, '#f07a8a');
    return;
  }
  const bar = mouth === 'sad' ? y : y + 1;
  const ends = mouth === 'sad' ? y + 1 : y;
  R(x, bar, 2, 1, colour);
  P(x - 1, ends, colour);
  P(x + 2, ends, colour);
}

/** The near foot and the far one, which is painted first and darker. */
export function yFeet(
  m: YokaiMotion,
  at: readonly [near: number, far: number],
  w: number,
  h: number,
  leg: string,
  sole: string,
): void {
  const [hop, longer] = hopOf(m);
  for (const i of [1, 0] as const) {
    const [step, aside] = stepOf(m, i);
    const x = at[i] + aside;
    const up = step + hop;
    // Leg and sole share `up`, so they stay joined. For h = 3 and a bob of −5, `hopOf` gives a hop
    // of 3 and 2 extra rows: with no step the leg fills rows −7 to −4 and the sole row −3.
    R(x, 1 - h - longer - up, w, h - 1 + longer, i ? dk(leg, 0.2) : leg);
    R(x, -up, w + 1, 1, i ? dk(sole, 0.2) : sole);
  }
}

export function yArms(m: YokaiMotion, left: number, right: number, y: number, colour: string, length = 3): void {
  const odd = m.k % 2;
  if (m.arm === 1) {
    line(left, y, left - 2, y - length, colour);
    line(right, y, right + 2, y - length - odd, colour);
  } else if (m.arm === 2) {
    // Odd frames raise the left hand and lower the right one, so the two flail against each other;
    // `length` plays no part here.
    line(left, y, left - 3, y - 1 - 2 * odd, colour);
    line(right, y, right + 3, y - 2 + 2 * odd, colour);
  } else if (m.arm === -1) {
    line(left, y, left - 1, y + length, colour);
    line(right, y, right + 1, y + length, colour);
  } else {
    line(left, y, left - 2, y + length - 1, colour);
    line(right, y, right + 2, y + length - 1 - (m.tw > 0 ? 1 : 0), colour);
  }
}

/** Where a body of this size lies: `up` rows of legs show below it. */
export function trunk(m: YokaiMotion, width: number, height: number, up = 1) {
  const [w, h] = sq(m, width, height);
  // The lowest row is bob − up − 1 whatever the height, so squashing moves the top and leaves the
  // base: 11 × 15 starts at row −16 at rest and, as 13 × 13, at −14.
  return { w, h, left: -Math.floor(w / 2), top: -h - up + m.bob, b: m.bob };
}
