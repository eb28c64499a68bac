// A butterfly and a dragonfly, two frames each, for gardens and fields.
import { get } from '../kit';
import { P, R } from '../pixels';
import { DARK } from './palettes';

/**
 * Paints two tiny insects whose wing pose follows the lowest bit of `f`, so a running counter can
 * be passed as it is. The key given to `get` holds that bit and, for the butterfly, its colour
 * too.
 */
export const butterfly = (f: number, col = '#f4e070') =>
  get(`bfly|${f & 1}${col}`, 5, 4, (x) => {
    R(x, 2, 1, 1, 2, DARK);
    if (f & 1) {
      P(x, 1, 1, col);
      P(x, 3, 1, col);
      return;
    }
    for (const left of [0, 3]) R(x, left, 0, 2, 2, col);
    P(x, 0, 2, col);
    P(x, 4, 2, col);
  });

export const dragonfly = (f: number) =>
  get(`dfly|${f & 1}`, 7, 4, (x) => {
    R(x, 0, 2, 6, 1, '#c8402e');
    P(x, 6, 2, DARK);
    for (const wing of f & 1 ? [2, 4] : [1, 4]) {
      if (f & 1) R(x, wing, 0, 1, 2, '#d8e8f4');
      else R(x, wing, 3, 2, 1, '#d8e8f4');
    }
  });
