// The clothes of a look bust, and what the person carries: on the chest, on the face and in the hand.
import { ell, line, map, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { byId } from '../../core/config/shapes';
import { ringPx } from '../fx/shapes';
import type { Sitter } from './look-bust';
import { mapleLeaf } from './robot';

type Thing = (ctx: Ctx, s: Sitter) => void;
const CREAM = '#f4f0e6';
const GOLD = '#d4af37';

/** Boys' hair goes with the high collar, any other with the sailor's. */
const highCollar = ({ hs }: Sitter) => ['short', 'cap', 'spiky', 'bald'].includes(hs);

/** The colour of the top and its shade. */
export function topOf(s: Sitter): [string, string] {
  // A uniform has colours of its own, so the look's colour is passed over. The collar in school
  // depends on the same highCollar test; the two have to agree, or a dark collar would land on a
  // white blouse.
  if (s.out !== 'school') return [s.c, s.cD];
  return highCollar(s) ? ['#1c1c26', '#0e0e16'] : ['#f4f2ec', '#d0d0d8'];
}

/** A colour that a look names for one thing: only "#" colours are known here. */
const own = (value: unknown, fallback: string) => (typeof value === 'string' && value[0] === '#' ? value : fallback);

/**
 * The lines meet at about row 45. The sashes of yukata and kimono start in that row and are
 * painted afterwards to cover the crossing.
 */
const crossedCollar: Thing = (ctx) => {
  line(ctx, 19, 37, 25, 47, '#f6eee2');
  line(ctx, 29, 37, 23, 47, '#f6eee2');
  line(ctx, 20, 37, 26, 47, '#f6eee2');
};

const school: Thing = (ctx, s) => {
  if (highCollar(s)) {
    R(ctx, 20, 37, 8, 3, '#0e0e16');
    for (const y of [41, 44, 47]) P(ctx, 24, y, GOLD);
    return;
  }
  for (const x of [8, 31]) {
    R(ctx, x, 37, 9, 11, '#283a72');
    R(ctx, x + 1, 44, 7, 1, '#ffffff');
  }
  // The scarf is red unless the look itself names a colour; hence the test of look.color and not
  // of s.c.
  R(ctx, 21, 39, 6, 4, s.look.color ? s.c : '#e0303c');
};

/**
 * These go on after the shoulders and before the neck, which lookPortrait then paints over columns
 * 21 to 26 down to row 37. In those columns an outfit shows from row 38 on.
 */
const OUTFITS = byId<string, Thing>({
  suit(ctx, s) {
    const [, dark] = topOf(s);
    map(ctx, ['X.....X', 'XX...XX', '.XX.XX.', '..XXX..'], { X: '#f4f4f8' }, 21, 38);
    // A tie colour that doesn't start with "#" falls back to red: 'blue' gives '#c8343e'.
    R(ctx, 23, 40, 2, 8, own(s.look.tie, '#c8343e'));
    line(ctx, 18, 38, 22, 46, dark);
    line(ctx, 30, 38, 26, 46, dark);
  },
  yukata(ctx, s) {
    for (let k = 0; k < 6; k++) P(ctx, 9 + 6 * k, 41 + 2 * (k % 2), CREAM);
    crossedCollar(ctx, s);
    R(ctx, 6, 45, 36, 3, '#2a3a6a');
  },
  kimono(ctx, s) {
    crossedCollar(ctx, s);
    R(ctx, 6, 45, 36, 3, '#eabc4c');
  },
  monk(ctx, s) {
    crossedCollar(ctx, s);
    line(ctx, 8, 40, 30, 47, '#c8a050');
    line(ctx, 8, 41, 30, 48, '#c8a050');
  },
  school,
  work(ctx, { cL }) {
    R(ctx, 19, 37, 10, 3, CREAM);
    R(ctx, 6, 45, 36, 1, '#8a6a3a');
    R(ctx, 32, 42, 4, 3, cL);
  },
  apron(ctx) {
    R(ctx, 14, 40, 20, 8, CREAM);
    R(ctx, 14, 40, 20, 1, '#d8d8e0');
    line(ctx, 14, 40, 18, 36, CREAM);
    line(ctx, 33, 40, 29, 36, CREAM);
  },
  coat(ctx, { cD, cL }) {
    line(ctx, 22, 38, 18, 47, cD);
    line(ctx, 26, 38, 30, 47, cD);
    P(ctx, 27, 42, GOLD);
    P(ctx, 27, 45, GOLD);
    R(ctx, 19, 37, 10, 2, cL);
  },
  hanten(ctx, { cL }) {
    R(ctx, 22, 38, 4, 10, '#e8e0cc');
    R(ctx, 18, 37, 4, 11, '#2a2226');
    R(ctx, 26, 37, 4, 11, '#2a2226');
    for (let k = 0; k < 5; k++) P(ctx, 9 + 6 * k, 42, cL);
  },
  cardigan(ctx, { cL }) {
    R(ctx, 21, 37, 6, 11, CREAM);
    for (const y of [40, 43, 46]) P(ctx, 28, y, cL);
  },
});

const shirt: Thing = (ctx, { cD }) => {
  R(ctx, 20, 37, 8, 11, CREAM);
  R(ctx, 20, 37, 8, 1, cD);
};

/**
 * An outfit without an entry gets the plain shirt front.
 */
export const outfit: Thing = (ctx, s) => (OUTFITS[s.out] ?? shirt)(ctx, s);

const straps = (ctx: Ctx, dark: string, light: string) => {
  line(ctx, 30, 37, 36, 47, dark);
  line(ctx, 31, 37, 37, 47, light);
};

/**
 * The order is the order of painting: the strap of a camera lies over a scarf. Entries don't
 * exclude each other, so a person can wear several.
 */
const CHEST: readonly (readonly [word: string, paint: Thing])[] = [
  [
    'scarf',
    (ctx) => {
      R(ctx, 14, 35, 20, 4, '#c8343e');
      R(ctx, 28, 38, 4, 7, '#a82a32');
    },
  ],
  [
    'towel',
    (ctx) => {
      R(ctx, 13, 35, 22, 4, '#f4f4f0');
      P(ctx, 17, 36, '#4a6fa5');
      P(ctx, 27, 36, '#4a6fa5');
      R(ctx, 30, 38, 4, 6, '#f4f4f0');
    },
  ],
  [
    'camera',
    (ctx) => {
      line(ctx, 12, 37, 22, 44, '#2a2a30');
      R(ctx, 22, 42, 8, 5, '#2a2a30');
      ell(ctx, 26, 44, 2, 2, '#5a6a7a');
      P(ctx, 26, 43, '#8ac8f0');
    },
  ],
];

const has = (s: Sitter, word: string) => s.acc.includes(word);

export const chest: Thing = (ctx, s) => {
  for (const [word, paint] of CHEST) if (has(s, word)) paint(ctx, s);
  // There is one pair of straps: a backpack wins over a bag when the look has both.
  if (has(s, 'backpack')) straps(ctx, '#3a5e26', '#4e7a34');
  else if (has(s, 'bag')) straps(ctx, '#5a3a22', '#7a4a2a');
  if (!has(s, 'beads')) return;
  for (let k = 0; k < 9; k++) {
    // Half a sine wave makes the string sag: the ends, k = 0 and 8, are in row 40, k = 2 is in row
    // 43 (4 × 0.71 = 2.8, rounded) and the middle, k = 4, in row 44.
    P(ctx, 18 + k, 40 + Math.round(4 * Math.sin((k * Math.PI) / 8)), k % 2 ? '#5a3a22' : '#7a5a3a');
  }
};

/**
 * Measured from fy so that the rings follow the eyes, which features places at fy - 1. The fill
 * style is set first because ringPx takes no colour.
 */
const glasses: Thing = (ctx, { fy }) => {
  ctx.fillStyle = '#4a4a5a';
  ringPx(ctx, 19, fy + 1, 4);
  ringPx(ctx, 29, fy + 1, 4);
  R(ctx, 23, fy + 1, 2, 1, '#4a4a5a');
};

/**
 * Unlike CHEST, these are painted after the face, the hair and the features. The mask relies on
 * that: its rows fy + 3 to fy + 8 cover the mouth at fy + 6.
 */
const HELD: readonly (readonly [word: string, paint: Thing])[] = [
  ['glasses', glasses],
  [
    'mask',
    (ctx, { fy }) => {
      R(ctx, 17, fy + 3, 14, 6, '#f4f4f8');
      R(ctx, 17, fy + 3, 14, 1, '#ffffff');
    },
  ],
  [
    'fan',
    (ctx) => {
      // Seven ribs spread from one point, (40, 44), to every second column from 34 to 46 in row
      // 34; red ones are outermost.
      for (let k = 0; k < 7; k++) line(ctx, 40, 44, 34 + 2 * k, 34, k % 2 ? '#f4e9d8' : '#c8343e');
    },
  ],
  ['leaf', (ctx) => mapleLeaf(ctx, 36, 40)],
  ['paper', (ctx) => map(ctx, ['..X..', '.XXX.', 'XXXXX', 'X.X.X'], { X: '#f4a8c0' }, 36, 40)],
  [
    'brush',
    (ctx) => {
      R(ctx, 39, 32, 2, 12, '#c89a5a');
      R(ctx, 39, 44, 2, 3, '#2a2226');
    },
  ],
  [
    'staff',
    (ctx) => {
      R(ctx, 41, 6, 2, 42, '#8a5a30');
      R(ctx, 39, 4, 6, 2, '#c8a050');
    },
  ],
  [
    'umbrella',
    (ctx, { look }) => {
      // Whether there is an umbrella depends on the belongings; look.umbrella merely colours it.
      ell(ctx, 40, 8, 10, 4, own(look.umbrella, '#7fa7d9'));
      R(ctx, 40, 10, 1, 30, '#3a2a3a');
    },
  ],
];

export const belongings: Thing = (ctx, s) => {
  for (const [word, paint] of HELD) if (has(s, word)) paint(ctx, s);
};
