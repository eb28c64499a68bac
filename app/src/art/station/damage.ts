// What a noisy night leaves lying about: a tipped bucket, scattered leaves, claw marks, a torn paper streamer.
import { get, hash } from '../kit';
import { ell, line, P, R } from '../pixels';
import type { Ctx } from '../surface';

const KINDS: ReadonlyMap<string, (x: Ctx) => void> = new Map([
  [
    'bucket',
    (x) => {
      ell(x, 9, 8, 6, 1, '#4a7aa8');
      R(x, 5, 8, 9, 1, '#6a9ac8');
      P(x, 13, 8, '#c8e4ff');
      R(x, 1, 4, 6, 4, '#7a5a3a');
      R(x, 1, 4, 6, 1, '#9a7a4a');
      R(x, 1, 5, 1, 2, '#5a3e22');
      R(x, 7, 4, 1, 4, '#3a2a1a');
      R(x, 3, 4, 1, 4, '#5a5a64');
      P(x, 0, 3, '#5a5a64');
    },
  ],
  [
    'leaves',
    (x) => {
      // Shadows come first, so that leaves can cover them. The last pair falls on columns 14 and
      // 15, the edge of the picture.
      for (let j = 0; j < 4; j++) {
        P(x, 2 + 4 * j, 9, '#3a3040');
        P(x, 3 + 4 * j, 8, '#3a3040');
      }
      for (let i = 0; i < 9; i++) {
        // Nine leaves over three colours give three of each. Colour and place follow from i alone,
        // so the scatter takes no seed from the caller.
        const colour = ['#c86a2a', '#e8a040', '#8a6a2a'][i % 3];
        P(x, Math.floor(15 * hash(3.1 * i)), 6 + Math.floor(4 * hash(1.7 * i)), colour);
      }
    },
  ],
  [
    'scratch',
    (x) => {
      for (let k = 0; k < 3; k++) {
        line(x, 4 + 3 * k, 1, 7 + 3 * k, 8, '#5a3a22');
        // One column to the left of the dark line and painted after it, so the light line wins
        // where both touch a pixel. The third pair ends on columns 12 and 13.
        line(x, 3 + 3 * k, 1, 6 + 3 * k, 8, '#f4e8d0');
      }
    },
  ],
  [
    'shide',
    (x) => {
      R(x, 4, 6, 2, 2, '#ffffff');
      R(x, 6, 8, 2, 2, '#e8e8f0');
      R(x, 10, 7, 2, 1, '#ffffff');
      P(x, 12, 8, '#e8e8f0');
    },
  ],
]);

/** A damage picture, 16 × 10; a kind that nobody knows is empty. */
export const damage = (kind: string) => get(`dmg8|${kind}`, 16, 10, (x) => KINDS.get(kind)?.(x));
