// The paper-lantern shelter in which newly caught yokai rest until they are tame, and the small things that yokai carry about.
import { clamp, mk } from '../../kit';
import { P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import type { LitProp } from './decor';
import { keep, W } from './kit';

const TALL = 34;
/**
 * The last row, on which the post stands.
 */
const FOOT = TALL - 1;

function lanternPost(x: Ctx): void {
  R(x, 11, 6, 2, 28, '#4e3626');
  R(x, 11, 6, 1, 28, '#6e4c30');
  R(x, 6, FOOT, 12, 1, '#3a2a20');
  R(x, 8, FOOT - 1, 8, 1, W.stone);
  R(x, 2, 4, 20, 2, '#3e4654');
  R(x, 2, 4, 20, 1, '#6c7686');
  R(x, 4, 2, 16, 2, '#525c6c');
  R(x, 11, 0, 2, 2, '#3e4654');
  R(x, 13, 7, 6, 1, '#4e3626');
  // The hook ends at row 9, directly above the lantern's upper rim, and its column 17 is the
  // middle of the paper.
  R(x, 17, 8, 1, 2, '#3a2a20');
}

function lantern(x: Ctx, f: number, guests: number, lit: boolean): void {
  R(x, 13, 10, 9, 1, '#3a2a20');
  R(x, 13, 22, 9, 1, '#3a2a20');
  R(x, 12, 11, 11, 11, lit ? '#ffe2a0' : '#f4e6c8');
  for (const row of [12, 14, 16, 18, 20]) R(x, 12, row, 11, 1, lit ? '#e8b060' : '#c8b490');
  // The corners are cleared instead of painted over, so that they become transparent and the paper
  // looks rounded. This must come after the paper and its ribs.
  for (const column of [12, 22]) for (const row of [11, 21]) x.clearRect(column, row, 1, 1);
  P(x, 16, 15, '#d8402a');
  R(x, 15, 16, 3, 1, '#d8402a');
  P(x, 17, 17, '#d8402a');
  const shade = lit ? '#c8803a' : '#a89070';
  for (let i = 0; i < guests; i++) {
    // Neighbours bob in opposite time, one on row 18 while the next is on 19. Each shadow is two
    // columns wide and they start at 14, 17 and 20, so three fit within the paper.
    const row = 18 + ((f + i) % 2);
    R(x, 14 + 3 * i, row, 2, 2, shade);
    P(x, 14 + 3 * i, row - 1, shade);
  }
  R(x, 16, 23, 3, 2, '#d8402a');
  P(x, 17, 25, '#d8402a');
}

/** The guests inside show as shadows on the paper. */
export function shelter(frame: number, guests: number, lit: boolean): LitProp {
  // The mask keeps the frame between 0 and 3, for negative numbers too: -1 becomes 3.
  const f = frame & 3;
  // NaN counts as no guest, and more than three are shown as three.
  const inside = clamp(Math.trunc(guests) || 0, 0, 3);
  return keep(`shel|${f}|${inside}|${lit ? 1 : 0}`, () => {
    const c = mk(24, TALL);
    lanternPost(c.getContext());
    lantern(c.getContext(), f, inside, lit);
    // The glow sits on the middle of the paper, column 17 and row 16. An unlit lantern has an
    // empty list, so callers need no special case.
    return { c, ax: 12, glow: lit ? [[17, 16, 10, '#ffcf70']] : [] };
  });
}

/** Paints what is carried; `f` is 0 or 1. */
type Load = (x: Ctx, f: number) => void;

const LOADS: ReadonlyMap<string, Load> = new Map<string, Load>([
  [
    'sapling',
    (x, f) => {
      R(x, 4, 6, 4, 3, '#a8643a');
      R(x, 4, 6, 4, 1, '#c8844a');
      R(x, 6, 2, 1, 4, '#5aa83a');
      // The two leaves spread by one column each in the second frame.
      P(x, 5 - f, 2, '#8ad860');
      P(x, 7 + f, 1, '#8ad860');
    },
  ],
  [
    'water',
    (x, f) => {
      R(x, 3, 4, 6, 5, '#7a6a5a');
      R(x, 4, 4, 4, 1, '#6ac0f0');
      R(x, 3, 3, 6, 1, '#4e3e30');
      if (f) P(x, 9, 5, '#9ad0f0');
    },
  ],
  [
    'nails',
    (x, f) => {
      for (let i = 0; i < 4; i++) {
        // Only every second nail drops by a row in the second frame. The rope is painted last and
        // covers the tips that then reach row 7.
        const top = 3 + (i % 2 ? f : 0);
        R(x, 3 + 2 * i, top, 1, 4, '#8a909a');
        P(x, 3 + 2 * i, top, '#c8ccd4');
      }
      R(x, 2, 7, 8, 1, W.rope);
    },
  ],
  [
    'cloth',
    (x, f) => {
      // The rows shift in pairs, and the other frame swaps which pairs stand to the right, so the
      // cloth seems to ripple.
      for (let k = 0; k < 8; k++) R(x, 2 + (((k >> 1) + f) % 2), k + 1, 7, 1, k < 2 ? '#e8343e' : '#f4f0e4');
    },
  ],
  [
    'leaf',
    (x) => {
      R(x, 4, 4, 4, 3, '#7aa84a');
      P(x, 5, 3, '#9ac860');
      R(x, 5, 5, 2, 1, '#4a7a2e');
      P(x, 8, 7, '#4a7a2e');
    },
  ],
  [
    'stone',
    (x) => {
      R(x, 3, 4, 6, 4, W.stone);
      R(x, 3, 4, 6, 1, W.stoneL);
      P(x, 8, 7, W.stoneD);
    },
  ],
  [
    'plank',
    (x) => {
      R(x, 0, 4, 12, 2, W.raw);
      R(x, 0, 4, 12, 1, W.rawL);
    },
  ],
  [
    'letter',
    (x, f) => {
      R(x, 3, 3, 6, 4, '#f6f2e6');
      R(x, 3, 3, 6, 1, '#d8402a');
      P(x, 5 + f, 5, '#2a2228');
    },
  ],
  [
    'flag',
    (x) => {
      R(x, 2, 0, 1, 10, '#4e3626');
      R(x, 3, 1, 5, 5, '#d8432e');
      R(x, 3, 1, 5, 1, '#f4f0e4');
    },
  ],
]);

/** The anchor is the point at which it is held. */
export interface Carried {
  c: Surface;
  ax: number;
  ay: number;
}
export function yprop(kind: string, frame: number): Carried {
  // Odd and even frames alternate, so any whole frame number will do.
  const f = frame & 1;
  return keep(`yp|${kind}|${f}`, () => {
    const c = mk(12, 10);
    // An unknown kind leaves the picture empty; the caller still gets a surface with its anchor.
    LOADS.get(kind)?.(c.getContext(), f);
    return { c, ax: 6, ay: 5 };
  });
}
