// The hair of a look bust, behind the head and over it, and everything that is worn on the head.
import { mix } from '../../art/kit';
import { ell, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { byId } from '../../core/config/shapes';
import { disc } from './kit';
import type { Sitter } from './look-bust';

/**
 * Sitter is imported as a type only, so look-bust can import the painters below without a cycle at
 * run time.
 */
type Hair = (ctx: Ctx, s: Sitter) => void;
const TIE = '#e0303c';

/**
 * These run before the shoulders and the face, so just what sticks out past them remains visible.
 * Rows count from fy because the face sits lower on teens and children.
 */
const BEHIND = byId<string, Hair>({
  long(ctx, { fy, hc, hcD }) {
    R(ctx, 12, fy - 6, 24, 22, hc);
    R(ctx, 12, fy + 12, 4, 6, hcD);
    R(ctx, 32, fy + 12, 4, 6, hcD);
  },
  bob: (ctx, { fy, hc }) => ell(ctx, 24, fy, 14, 12, hc),
  ponytail(ctx, { fy, hc }) {
    R(ctx, 34, fy - 4, 5, 14, hc);
    R(ctx, 35, fy - 5, 2, 1, TIE);
  },
  pigtails(ctx, { fy, hc }) {
    ell(ctx, 10, fy + 4, 4, 7, hc);
    ell(ctx, 38, fy + 4, 4, 7, hc);
    P(ctx, 12, fy - 2, TIE);
    P(ctx, 36, fy - 2, TIE);
  },
  curly(ctx, { fy, hc }) {
    // Nine discs of radius 4 stand three columns apart and overlap into one mass; the shift of two
    // rows for odd k makes its edge wavy.
    for (let k = 0; k < 9; k++) disc(ctx, 12 + 3 * k, fy - 8 + 2 * (k % 2), 4, hc);
    ell(ctx, 11, fy + 2, 4, 6, hc);
    ell(ctx, 37, fy + 2, 4, 6, hc);
  },
});

/**
 * Also the fallback for a style without an entry in OVER. Rows count from ht, the first row of the
 * head: 24 - 10 - 1 = 13 for an adult, 14 for a teen, 15 for a child.
 */
const short: Hair = (ctx, { ht, fr, hc, hcL }) => {
  ell(ctx, 24, ht + 5, fr + 1, 6, hc);
  R(ctx, 14, ht + 8, 8, 3, hc);
  R(ctx, 25, ht + 8, 9, 2, hc);
  R(ctx, 13, ht + 8, 2, 6, hc);
  R(ctx, 33, ht + 8, 2, 6, hc);
  R(ctx, 20, ht + 1, 2, 1, hcL);
};

const flowing: Hair = (ctx, { ht, fr, hc, hcL, hs }) => {
  ell(ctx, 24, ht + 5, fr + 2, 7, hc);
  R(ctx, 15, ht + 8, 7, 4, hc);
  R(ctx, 26, ht + 8, 8, 3, hc);
  R(ctx, 20, ht + 2, 2, 1, hcL);
  // Loose hair also falls beside the face, over 14 rows; the tied styles stop here because BEHIND
  // paints their tails.
  if (hs !== 'long' && hs !== 'bob') return;
  R(ctx, 12, ht + 8, 4, 14, hc);
  R(ctx, 32, ht + 8, 4, 14, hc);
};

const OVER = byId<string, Hair>({
  bald(ctx, { fy, fr, ht, skin, hc, body }) {
    ell(ctx, 24, fy - 4, fr, 6, skin);
    P(ctx, 19, ht + 3, mix(skin, '#ffffff', 0.5));
    if (body !== 'elder') return;
    R(ctx, 13, fy - 3, 3, 4, hc);
    R(ctx, 32, fy - 3, 3, 4, hc);
  },
  bun(ctx, { ht, fr, hc, hcL }) {
    ell(ctx, 24, ht + 5, fr + 1, 6, hc);
    ell(ctx, 24, ht - 1, 5, 4, hc);
    P(ctx, 22, ht - 3, hcL);
    R(ctx, 28, ht - 2, 3, 1, '#d4af37');
    R(ctx, 13, ht + 5, 3, 7, hc);
    R(ctx, 32, ht + 5, 3, 7, hc);
  },
  // The cap takes the colour of the clothes, not of the hair. Its peak runs to column 40, past the
  // band that ends at 37, so the cap points to the right.
  cap(ctx, { ht, fr, hc, c }) {
    ell(ctx, 24, ht + 4, fr + 2, 6, c);
    R(ctx, 12, ht + 7, 26, 3, c);
    R(ctx, 26, ht + 9, 15, 2, mix(c, '#10141c', 0.4));
    P(ctx, 24, ht, mix(c, '#ffffff', 0.4));
    R(ctx, 13, ht + 10, 3, 4, hc);
  },
  // No hair is painted here, and BEHIND has no entry for this style, so the hair's colour shows in
  // the brows alone.
  hat(ctx, { ht }) {
    ell(ctx, 24, ht + 4, 11, 5, '#d8c08a');
    R(ctx, 13, ht + 6, 22, 2, '#8a5a3a');
    R(ctx, 6, ht + 8, 36, 2, '#c8b078');
  },
  towel(ctx, { ht, fr, hc }) {
    ell(ctx, 24, ht + 4, fr + 2, 5, '#f4f4f0');
    R(ctx, 14, ht + 6, 20, 2, '#e0e0e8');
    P(ctx, 18, ht + 3, '#4a6fa5');
    P(ctx, 28, ht + 3, '#4a6fa5');
    R(ctx, 13, ht + 8, 3, 5, hc);
  },
  spiky(ctx, { ht, fr, hc, hcL }) {
    ell(ctx, 24, ht + 5, fr + 1, 6, hc);
    for (let k = 0; k < 6; k++) R(ctx, 14 + 4 * k, ht - 1 + (k % 2), 2, 4, hc);
    R(ctx, 15, ht + 8, 18, 2, hc);
    P(ctx, 20, ht + 1, hcL);
  },
  curly(ctx, { ht, hc, hcL }) {
    for (let k = 0; k < 7; k++) disc(ctx, 15 + 3 * k, ht + 5 + (k % 2), 3, k % 2 ? hcL : hc);
  },
  long: flowing,
  bob: flowing,
  ponytail: flowing,
  pigtails: flowing,
});

/**
 * A style without an entry has nothing behind the head, and the call is skipped.
 */
export const hairBehind: Hair = (ctx, s) => BEHIND[s.hs]?.(ctx, s);
export const hairOver: Hair = (ctx, s) => (OVER[s.hs] ?? short)(ctx, s);
