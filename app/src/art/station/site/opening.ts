// The finery of an opening: banners on their poles, and the ribbon that is cut.
import { wrap } from '../../../core/wrap';
import { mix, mk } from '../../kit';
import { line, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { round } from '../walls';
import { keep } from './kit';
import type { SiteProp } from './piles';

const BANNERS = [
  ['#d8432e', '#f4f0e4'],
  ['#2a4a8a', '#f4f0e4'],
  ['#3e7a4a', '#f4e6b0'],
] as const;
const turn = (v: number, n: number) => wrap(Math.trunc(v), n);

/** A banner in one of three pairs of colours, in four frames of wind. */
export function nobori(set: number, frame: number): SiteProp {
  // Both numbers are brought into range before the key is built, so equal pictures share one
  // entry: set 1 in frame 4 gives the key `nob|1|0`, the same as in frame 0.
  const [colours, f] = [turn(set, 3), turn(frame, 4)];
  return keep(`nob|${colours}|${f}`, () => {
    const [main, second] = BANNERS[colours];
    const c = mk(9, 24);
    const x = c.getContext();
    R(x, 1, 1, 6, 1, '#4e3626');
    for (let row = 2; row <= 16; row++) {
      // Each frame moves the wave on by about a quarter turn, so the fourth leads back into the
      // first. The factor 0.6 keeps the shift within one column to either side, and the pole,
      // painted last, covers cloth that blows onto it.
      const w = round(0.6 * Math.sin(0.5 * row + 1.57 * f));
      const colour = row < 4 ? second : main;
      R(x, 2 + w, row, 4, 1, colour);
      P(x, 5 + w, row, mix(main, '#000000', 0.25));
      if (row === 6 || row === 9 || row === 12) R(x, 3 + w, row, 2, 1, second);
    }
    R(x, 2, 2, 1, 15, '#e8e0cc');
    R(x, 1, 0, 1, 24, '#4e3626');
    return { c, ax: 1 };
  });
}

const [RED, DEEP, WHITE] = ['#e8343e', '#c8202e', '#ffffff'];

function whole(x: Ctx, width: number): void {
  for (let c = 2; c <= width + 1; c++) {
    const sag = round(1.6 * Math.sin(((c - 2) / (width - 1)) * Math.PI));
    // Colours change every two columns: 2 and 3 are red above, 4 and 5 white. The lower row takes
    // the opposite colour, so the cord looks twisted.
    const red = (c >> 1) % 2 === 1;
    P(x, c, 5 + sag, red ? RED : WHITE);
    P(x, c, 6 + sag, red ? WHITE : DEEP);
  }
  const m = (width >> 1) + 2;
  R(x, m - 2, 5, 5, 3, RED);
  P(x, m, 6, WHITE);
  P(x, m - 3, 4, RED);
  P(x, m + 3, 4, RED);
  line(x, m, 8, m - 2, 12, RED);
  line(x, m, 8, m + 2, 12, DEEP);
}

/**
 * What is left of the cord hangs at each post over rows 5 to 13. From the seventh pixel on it
 * curls one column inwards, and the two sides carry opposite colours.
 */
function halves(x: Ctx, width: number): void {
  for (let i = 0; i < 9; i++) {
    const curled = i > 5 ? 1 : 0;
    const white = (i >> 1) % 2 === 0;
    P(x, 2 + curled, 5 + i, white ? WHITE : RED);
    P(x, width + 1 - curled, 5 + i, white ? RED : WHITE);
  }
}

export const ribbon = (width: number, cut: boolean): SiteProp =>
  keep(`rib|${width}|${cut ? 1 : 0}`, () => {
    const c = mk(width + 4, 16);
    const x = c.getContext();
    for (const post of [1, width + 2]) {
      R(x, post, 3, 1, 13, '#4e3626');
      P(x, post, 2, '#ffd24a');
    }
    if (cut) halves(x, width);
    else whole(x, width);
    return { c, ax: 1 };
  });
