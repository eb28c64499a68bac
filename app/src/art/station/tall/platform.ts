// Canopy bay, platform lamp, flower bed and slab in the tall frame.
import { map, P, R } from '../../pixels';
import type { SeasonPalette } from '../../sky';
import { lamp } from '../lights';
import { type Painter, tinRoof } from '../painter';
import { DARK, TILE } from '../palettes';
import { lantern } from '../pieces';

/** 山里 for the small hanging sign, which the sign font does not fit. */
const TINY_NAME = ['..X...XXXXX', 'X.X.X.X.X.X', 'X.X.X.XXXXX', 'X.X.X...X..', 'XXXXX.XXXXX'];

/** The flowers of a bed: white and pale under snow, red where a season names none. */
const blooms = (sn: SeasonPalette): readonly string[] =>
  sn.snow ? ['#ffffff', '#d8e0ea'] : sn.flower.length ? sn.flower : ['#e8323a'];

export const canopy: Painter = (x, X, G, _S, L) => {
  for (const post of [X + 4, X + 54]) {
    R(x, post, G - 30, 2, 30, '#4a6a72');
    R(x, post, G - 30, 1, 30, '#7a9aa2');
    R(x, post - 1, G - 2, 4, 2, '#3a4a52');
    // Two braces climb outwards from the post, one pixel per row, from G − 26 to G − 29, and so
    // end right under the beam at G − 30.
    for (let k = 0; k < 4; k++) {
      P(x, post - 1 - k, G - 26 - k, '#3a5660');
      P(x, post + 2 + k, G - 26 - k, '#3a5660');
    }
  }
  R(x, X, G - 31, 60, 2, '#3a5660');
  R(x, X, G - 31, 60, 1, '#5a7a84');
  tinRoof(x, X + 30, G - 34, 3, 60, 64, TILE.blue);
  lantern(x, X + 29, G - 28, '#f4ecd6');
  lamp(L, X + 30, G - 25, 12, '#ffe8b0');
  // The rods reach down to G − 27, the board's first row; the board is painted afterwards and
  // covers their ends.
  for (const rod of [X + 11, X + 21]) R(x, rod, G - 29, 1, 3, DARK);
  R(x, X + 9, G - 27, 15, 7, '#fbfaf4');
  R(x, X + 9, G - 21, 15, 1, '#c8c4b8');
  // Eleven columns of lettering on a board of fifteen leave two free on either side. A longer name
  // would need a wider board.
  map(x, TINY_NAME, { X: '#26386a' }, X + 11, G - 26);
};

export const platformLamp: Painter = (x, X, G, _S, L) => {
  R(x, X + 3, G - 26, 2, 26, '#3a4452');
  R(x, X + 3, G - 26, 1, 26, '#6a7688');
  R(x, X + 2, G - 2, 4, 2, '#2e3642');
  R(x, X + 2, G - 20, 4, 1, '#2e3642');
  // The lamp's box ends at row G − 27, just above the pole, which starts at G − 26.
  R(x, X + 1, G - 32, 6, 6, '#2e3642');
  R(x, X + 2, G - 31, 4, 4, '#fbf0cc');
  R(x, X + 2, G - 31, 2, 2, '#ffffff');
  R(x, X, G - 33, 8, 1, '#4a5668');
  P(x, X + 3, G - 34, '#6a7688');
  lamp(L, X + 4, G - 29, 14, '#ffc060');
};

export const flowerBed: Painter = (x, X, G, { sn }) => {
  const colours = blooms(sn);
  for (let i = 0; i < 11; i++) {
    const c = X + 1 + 2 * i;
    // Each third flower stands a row higher, and its stem is a row longer, so that all stems end
    // at G − 5, on the box's upper edge.
    const top = G - 7 - (i % 3 === 0 ? 1 : 0);
    R(x, c, top + 1, 1, G - 4 - top - 1, sn.snow ? '#9aa49e' : '#3e7a34');
    // Colours repeat along the bed. `blooms` falls back to red when a season lists no flowers, so
    // the remainder is not taken by zero.
    P(x, c, top, colours[i % colours.length]);
  }
  R(x, X, G - 4, 24, 4, '#8a6038');
  R(x, X, G - 4, 24, 1, '#b08450');
  R(x, X, G - 1, 24, 1, '#6a4628');
  for (let c = X + 5; c < X + 24; c += 6) R(x, c, G - 3, 1, 3, '#6a4628');
};

export const slab: Painter = (x, X, G) => {
  R(x, X, G - 5, 40, 5, '#c9c1ae');
  R(x, X, G - 5, 40, 1, '#e2dccb');
  R(x, X, G - 1, 40, 1, '#a49c8a');
};
