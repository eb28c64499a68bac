// What only one place has along its street, second half: racks, signs, shrines' and sea's things.
import { jpDraw } from '../../../../art/japanese';
import { ell, map, P, R } from '../../../../art/pixels';
import type { OwnThing } from './own-carts';

/**
 * Paints racks, signs and stones at fixed pixel offsets, frames first and what hangs on them
 * afterwards. Small figures such as the deer, the fish and the mask are letter grids that `map`
 * colours from a palette. Some painters ask the kit for more: the place decides between fish and
 * squid, the season what hangs to dry, and snow whitens the hut, the drying rack and the turtle.
 * The incense burner and the folding lantern also leave points in the kit's lists. `sights`
 * gathers them all by name.
 */
const WOOD = '#6a4a32';
const DARK = '#2a2226';
const PALE = '#f4f0e6';
const RED = '#c8343e';

/** Water for Kyoto's wooden houses. */
const buckets: OwnThing = (_kit, x, X, by) => {
  for (const leg of [X, X + 15]) R(x, leg, by - 7, 1, 8, WOOD);
  R(x, X, by - 7, 16, 1, '#8a6a48');
  // Buckets four wide, five apart, fill X+1 to X+14, just between the posts at X and X+15. A
  // fourth would need a longer stand.
  for (let j = 0; j < 3; j++) {
    const left = X + 1 + 5 * j;
    P(x, left + 1, by - 6, DARK);
    P(x, left + 2, by - 6, DARK);
    R(x, left, by - 5, 4, 4, RED);
    R(x, left, by - 5, 4, 1, '#e8707a');
    R(x, left, by - 3, 4, 1, DARK);
  }
  R(x, X + 3, by - 16, 9, 9, '#ffffff');
  R(x, X + 3, by - 8, 9, 1, '#c8c4bc');
  jpDraw(x, '火', X + 4, by - 15, RED, 7);
};

/** The temple's incense, for a clear head. */
const koro: OwnThing = ({ steam }, x, X, by) => {
  for (const post of [X + 2, X + 14]) R(x, post, by - 16, 1, 17, WOOD);
  // The roof widens from 7 to 11 to 15 pixels and repeats 15 for the eave. `j === 3` is tested
  // first, because 3 is odd and would otherwise take the middle tone.
  [3, 5, 7, 7].forEach((half, j) => {
    R(x, X + 8 - half, by - 20 + j, 2 * half + 1, 1, j === 3 ? '#2e4a4a' : j % 2 ? '#4a6a68' : '#5a7e7a');
  });
  R(x, X + 4, by - 8, 9, 1, '#d8d4cc');
  P(x, X + 8, by - 8, '#ff7a3a');
  P(x, X + 6, by - 9, '#a85a3a');
  P(x, X + 10, by - 9, '#a85a3a');
  R(x, X + 3, by - 7, 11, 1, '#8a7a5a');
  R(x, X + 4, by - 6, 9, 3, '#6a5c44');
  R(x, X + 5, by - 3, 7, 1, '#4a4030');
  P(x, X + 8, by - 5, '#d4af37');
  for (const leg of [X + 5, X + 11]) R(x, leg, by - 2, 1, 3, '#4a4030');
  // The steam starts over the middle of the bowl, between the embers and the roof.
  steam.push([X + 8, by - 11]);
};

/**
 * Dots have no entry in the palette; the letters alone carry colour.
 */
const DEER = ['D.D..', '.DD..', '..DDD', '..DDD', '..D.D'];

/** Nara's deer have the right of way. */
const deersign: OwnThing = (_kit, x, X, by) => {
  R(x, X + 5, by - 24, 2, 25, '#8a8e96');
  R(x, X + 6, by - 24, 1, 25, '#6a6e76');
  // `half` runs 0 to 5 and back, so the rows grow from 2 to 12 pixels and shrink again. The even
  // widths keep the diamond centred on the two-column pole, whose top lies right beneath it.
  for (let j = 0; j < 12; j++) {
    const half = j < 6 ? j : 11 - j;
    R(x, X + 5 - half, by - 36 + j, 2 * half + 2, 1, '#f0c020');
    P(x, X + 5 - half, by - 36 + j, '#a8861a');
    P(x, X + 6 + half, by - 36 + j, '#a8861a');
  }
  // At this height the diamond is already wide enough to hold the five columns of the deer inside
  // its dark border.
  map(x, DEER, { D: '#1a1a1e' }, X + 3, by - 33);
  R(x, X + 10, by - 4, 6, 5, '#c89a5a');
  R(x, X + 10, by - 4, 6, 1, '#e8c890');
  R(x, X + 10, by - 1, 6, 1, '#8a6434');
  for (const dx of [11, 13]) R(x, X + dx, by - 5, 2, 1, '#e0b878');
};

const BOARDS = ['#f4f8fc', '#6ac0e8', '#f0d040', '#f08ab0'];
/**
 * Matched to `BOARDS` by index; another board needs an edge here and a new modulus for the stripe
 * in `surf`.
 */
const EDGES = ['#c0ccd8', '#4a90b8', '#c09a20', '#c05a84'];

/**
 * Surfboards leaning in a rack. Every second one stands a row lower at the top, but its length is
 * reckoned from `top`, so all the tails end at `by - 1`. The stripe borrows the colour two boards
 * on, which pairs white with yellow and blue with pink. The upper rail is painted last and so
 * holds the boards from the front.
 */
const surf: OwnThing = (_kit, x, X, by) => {
  BOARDS.forEach((colour, j) => {
    const left = X + 4 * j;
    const top = by - 20 + (j % 2);
    P(x, left + 1, top, colour);
    R(x, left, top + 1, 3, by - top - 2, colour);
    R(x, left + 2, top + 2, 1, by - top - 4, EDGES[j]);
    P(x, left + 1, by - 1, colour);
    R(x, left + 1, top + 4, 1, 9, BOARDS[(j + 2) % 4]);
  });
  R(x, X, by - 6, 16, 1, '#8a6a48');
  for (const leg of [X, X + 15]) R(x, leg, by - 6, 1, 7, WOOD);
  R(x, X, by, 16, 1, WOOD);
};

const CRANES = ['#e8402a', '#f08a2a', '#f0d040', '#4eb05a', '#4a8ae0', '#9a5ad0', '#f08ab0'];

/** A thousand paper cranes, for peace. */
const cranes: OwnThing = (_kit, x, X, by) => {
  R(x, X - 1, by - 28, 24, 1, '#8a6a48');
  for (const post of [X - 1, X + 22]) R(x, post, by - 28, 1, 29, WOOD);
  for (let j = 0; j < 6; j++) {
    // The strings are 16, 18 and 20 rows long, then the same again; the longest ends at `by - 7`,
    // clear of the ground.
    const long = 16 + 2 * (j % 3);
    const at = X + 2 + 3 * j + (j > 2 ? 1 : 0);
    P(x, at, by - 27, '#c8c4bc');
    for (let k = 0; k < long; k++) {
      // Odd strings sway one column right for four rows out of every eight.
      const shift = j % 2 && k % 8 > 3 ? 1 : 0;
      // The colour changes every two rows, and each string begins one colour further on, so the
      // bands run slantwise across the rack.
      const colour = CRANES[(j + (k >> 1)) % CRANES.length];
      R(x, at + shift, by - 26 + k, 2, 1, colour);
    }
  }
};

const FISH = ['FFF', 'FEF', 'FFF', '.T.'];
const SQUID = ['FFF', 'FFF', 'FFF', 'F.F', '.F.'];

/** Fish on the line; in Ine it is squid. */
const himono: OwnThing = ({ id }, x, X, by) => {
  for (const post of [X, X + 23]) R(x, post, by - 15, 1, 16, WOOD);
  const squid = id === 'ine';
  // Seven rows between the lines leave six for the catch. The squid takes five and the fish four;
  // a grid of seven would run into the lower line.
  for (const row of [14, 7]) {
    R(x, X, by - row, 24, 1, '#c8c0b0');
    for (let j = 0; j < 5; j++) {
      const left = X + 2 + 4 * j + (j > 1 ? 1 : 0);
      if (squid) map(x, SQUID, { F: j % 2 ? '#f4f0ec' : '#e8dcd8' }, left, by - row + 1);
      else map(x, FISH, { F: j % 2 ? '#d8a868' : '#c89654', E: '#4a3020', T: '#8a8e96' }, left, by - row + 1);
    }
  }
};

/**
 * Each towel takes its dots from the next, the last from the first. Equal neighbours would make
 * the dots vanish.
 */
const TOWELS = [PALE, '#2a3a6a', PALE, RED];

/** For the public bath. */
const tenugui: OwnThing = (_kit, x, X, by) => {
  for (const post of [X - 1, X + 20]) R(x, post, by - 18, 1, 19, WOOD);
  R(x, X - 1, by - 18, 22, 1, '#8a6a48');
  TOWELS.forEach((colour, j) => {
    const left = X + 1 + 5 * j;
    const dots = TOWELS[(j + 1) % 4];
    R(x, left, by - 17, 4, 10, colour);
    R(x, left + 3, by - 17, 1, 10, j % 2 ? '#1a2446' : '#d0c8b8');
    // Dots switch between the first and third column every two rows, clear of the shaded right
    // edge.
    for (let k = 0; k < 4; k++) P(x, left + (k % 2 ? 2 : 0), by - 16 + 2 * k, dots);
  });
  R(x, X + 1, by - 3, 7, 4, '#c89a5a');
  R(x, X + 1, by - 3, 7, 1, '#ecc890');
  R(x, X + 1, by - 1, 7, 1, '#8a5a2e');
  R(x, X + 11, by - 3, 8, 1, '#d8b070');
  for (const leg of [X + 12, X + 17]) R(x, leg, by - 2, 1, 3, '#a8804a');
  P(x, X + 13, by - 3, RED);
  P(x, X + 16, by - 3, RED);
};

/** Wishes on wooden plaques. */
const ema: OwnThing = (_kit, x, X, by) => {
  for (const post of [X + 1, X + 20]) R(x, post, by - 17, 1, 18, WOOD);
  R(x, X + 2, by - 20, 18, 1, '#6a7a9a');
  R(x, X, by - 19, 22, 1, '#56668a');
  R(x, X - 1, by - 18, 24, 1, '#3a4664');
  // A tier takes five rows: one of rail, one of cord, three of plaque. The next rail follows
  // without a gap.
  for (let r = 0; r < 3; r++) {
    R(x, X + 2, by - 17 + 5 * r, 18, 1, '#8a6a48');
    for (let j = 0; j < 5; j++) {
      const left = X + 3 + 4 * j - (j > 2 ? 1 : 0);
      P(x, left + 1, by - 16 + 5 * r, RED);
      // A sum divisible by four gives a pale plaque with a red mark: the first and last of the top
      // tier, the fourth of the second and the third of the lowest.
      R(x, left, by - 15 + 5 * r, 3, 3, (r + j) % 4 ? '#c89a5a' : '#ecd0a0');
      P(x, left + 1, by - 14 + 5 * r, (r + j) % 4 ? '#8a6434' : '#c8343e');
    }
  }
};

/**
 * Nine columns wide for the nose alone, which runs out to the right edge; the face ends after
 * seven.
 */
const TENGU = ['.RRRRR...', 'RWWRWWR..', 'RRERRER..', 'RRRRNNNNN', 'RRRRNNNN.', '.RDDDR...', '..RRR....'];

/**
 * A long-nosed red mask on a stone base. The single wooden pixel, painted last, joins its chin at
 * `by - 7` to the stone at `by - 5`.
 */
const tengu: OwnThing = (_kit, x, X, by) => {
  ell(x, X + 8, by - 2, 6, 2, '#8a867c');
  R(x, X + 4, by - 5, 9, 2, '#aaa69c');
  R(x, X + 4, by - 3, 9, 1, '#6a665e');
  map(x, TENGU, { R: '#d8402a', W: '#ffffff', E: '#1a1a1e', N: '#f0705a', D: '#6a1a14' }, X + 5, by - 13);
  R(x, X + 8, by - 6, 1, 1, WOOD);
};

/** Miyama hides its fire hydrants in houses of their own. */
const hut: OwnThing = ({ Sn }, x, X, by) => {
  R(x, X + 2, by - 9, 12, 10, '#8a6a4a');
  for (const post of [X + 2, X + 13]) R(x, post, by - 9, 1, 10, '#5a4030');
  R(x, X + 5, by - 7, 6, 8, RED);
  R(x, X + 8, by - 7, 1, 8, '#8e2028');
  P(x, X + 7, by - 3, '#f4f0e6');
  R(x, X + 6, by - 18, 4, 1, '#3a2e24');
  // The straw spreads from 2 to 18 pixels and overhangs the walls by three columns each side. Its
  // last row lies on the walls' top row, so the roof has to come after them.
  for (let j = 0; j < 9; j++) {
    const straw = j === 8 ? '#6a5a3e' : j % 3 === 1 ? '#b8a07a' : '#9a8460';
    // Snow covers the upper five rows only and leaves the eaves in straw.
    R(x, X + 7 - j, by - 17 + j, 2 * j + 2, 1, Sn.snow && j < 5 ? '#f4f8fc' : straw);
  }
};

/**
 * A drying rack that changes with the year: persimmons in autumn and winter, otherwise white roots
 * with green tops. Five fruits three rows apart and three roots five rows apart both end at `by -
 * 7`, where the strings end too, so a new spacing or count needs a new string length.
 */
const hoshi: OwnThing = ({ season, Sn }, x, X, by) => {
  for (const post of [X - 1, X + 22]) R(x, post, by - 22, 1, 23, WOOD);
  R(x, X - 1, by - 22, 24, 1, '#8a6a48');
  if (Sn.snow) R(x, X - 1, by - 23, 24, 1, '#ffffff');
  const persimmons = season === 'autumn' || season === 'winter';
  for (let j = 0; j < 6; j++) {
    const at = X + 2 + 3 * j + (j > 2 ? 2 : 0);
    R(x, at, by - 21, 1, 15, '#c8b070');
    for (let k = 0; k < (persimmons ? 5 : 3); k++) {
      if (persimmons) {
        R(x, at, by - 20 + 3 * k, 2, 2, (j + k) % 2 ? '#e87a2a' : '#f09a3a');
      } else {
        R(x, at, by - 20 + 5 * k, 2, 1, '#4e9a3a');
        R(x, at, by - 19 + 5 * k, 2, 3, '#f4f0e6');
      }
    }
  }
};

/** Odawara's lantern folds into a traveller's sleeve. */
const odachin: OwnThing = ({ gem, flights }, x, X, by) => {
  R(x, X + 3, by - 30, 1, 31, WOOD);
  R(x, X + 2, by, 3, 1, '#4a3426');
  R(x, X + 3, by - 30, 6, 1, WOOD);
  P(x, X + 8, by - 29, DARK);
  const top = by - 28;
  R(x, X + 5, top, 7, 13, '#f4ecd8');
  R(x, X + 11, top, 1, 13, '#d8ccb0');
  R(gem, X + 5, top + 1, 7, 11, '#fff0c0');
  // Ribs fall on rows 3, 6 and 9 of the lantern. The red mark comes afterwards because it has to
  // cover the middle one.
  for (let r = 3; r < 12; r += 3) {
    R(x, X + 5, top + r, 7, 1, '#d0c4a4');
    R(gem, X + 5, top + r, 7, 1, '#e8d8a8');
  }
  R(x, X + 7, top + 4, 3, 4, RED);
  R(gem, X + 7, top + 4, 3, 4, '#e8503a');
  R(x, X + 5, top, 7, 1, DARK);
  R(x, X + 5, top + 12, 7, 1, DARK);
  flights.push([X + 8, by - 22, 10]);
};

/** Asuka's stone turtle; nobody knows who carved it. */
const kame: OwnThing = ({ Sn }, x, X, by) => {
  ell(x, X + 10, by - 4, 10, 5, '#8a867c');
  ell(x, X + 9, by - 6, 8, 3, '#a29e94');
  R(x, X, by - 1, 21, 2, '#6a665e');
  R(x, X, by - 1, 21, 1, '#7a766c');
  P(x, X + 16, by - 4, '#2a2a2e');
  P(x, X + 19, by - 4, '#2a2a2e');
  R(x, X + 15, by - 2, 5, 1, '#4a463e');
  R(x, X + 13, by - 6, 1, 4, '#6e6a60');
  // Snow takes the place of the moss on the shell; the two are never painted together.
  if (Sn.snow) R(x, X + 4, by - 10, 11, 1, '#ffffff');
  else for (const [dx, dy] of MOSS) P(x, X + dx, by - dy, '#6a8a4a');
  R(x, X + 24, by - 3, 1, 4, WOOD);
  R(x, X + 22, by - 10, 5, 8, '#e8dcc0');
  R(x, X + 22, by - 10, 5, 1, WOOD);
  for (const text of [8, 6]) R(x, X + 23, by - text, 3, 1, '#5a5a64');
};
/**
 * Offsets right of X and up from `by`. `kame` stands above this constant but reads it only when
 * called, after the module has loaded; reading it at the top level up there would throw.
 */
const MOSS = [
  [4, 8],
  [5, 8],
  [9, 9],
  [2, 5],
  [11, 3],
  [7, 5],
];

/**
 * Keys come from the constants' names, so a painter left out of this list cannot be reached from
 * outside.
 */
export const sights = {
  buckets,
  koro,
  deersign,
  surf,
  cranes,
  himono,
  tenugui,
  ema,
  tengu,
  hut,
  hoshi,
  odachin,
  kame,
};
