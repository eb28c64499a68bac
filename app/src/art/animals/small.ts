// The small sprites of frog and butterfly.
import { P, type Painter, R } from './brush';

const frog: Painter = (x, anim, f) => {
  const [main, light, dark] = ['#5aa844', '#8ad060', '#3a7a2e'];
  const hops = (anim === 'walk' || anim === 'run') && f % 2 === 1;
  const y = hops ? 0 : 1;
  R(x, 1, y, 4, 2, main);
  R(x, 1, y, 2, 1, light);
  R(x, 2, y + 1, 3, 1, '#e8e0a0');
  if (hops) {
    P(x, 0, 2, dark);
    P(x, 5, 2, dark);
  } else {
    R(x, 0, 2, 2, 1, dark);
    R(x, 0, 3, 2, 1, dark);
    R(x, 4, 3, 2, 1, dark);
  }
  // Comes after the body, which reaches row 0 in a hop and would cover the eye.
  P(x, 4, 0, anim === 'sleep' ? dark : '#2a2226');
  if (anim === 'idle' && f === 1) P(x, 5, 2, '#f4ecb0');
};

const butterfly: Painter = (x, anim, f) => {
  const [main, mark, body] = ['#f8d850', '#e8902a', '#2a2226'];
  // In flight the wings beat every other frame; otherwise they open only in frame 0, a quarter of
  // idle's four.
  const open = anim === 'fly' ? f % 2 === 0 : f === 0;
  if (open) {
    for (const left of [0, 4]) {
      R(x, left, 1, 3, 2, main);
      R(x, left ? 4 : 1, 3, 2, 2, main);
      P(x, left + 1, 2, mark);
    }
    P(x, 2, 4, mark);
    P(x, 4, 4, mark);
  } else {
    R(x, 2, 1, 1, 4, main);
    R(x, 4, 1, 1, 4, mark);
  }
  R(x, 3, 1, 1, 5, body);
  P(x, 2, 0, body);
  P(x, 4, 0, body);
};

/**
 * Both paint at fixed coordinates and ignore the size they are given, so SIZES in index.ts must
 * stay 6 × 4 and 7 × 6.
 */
export const SMALL = { frog, butterfly };
