// The snowshed: a concrete gallery against avalanches, open toward the viewer, with the hill running on over its roof.
import { hash, round } from '../../../../art/kit';
import { type LightAt, type PortalOptions, plate } from '../../../../art/land/portals';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';

const { floor, max, min } = Math;

/** From one column of the gallery to the next. */
export const BAY = 22;
const CONCRETE = '#a8aaa6';
const DARK = '#7e807c';
const LIGHT = '#c4c6c0';

/**
 * Rows grow downward and `base` is the last one painted, so a strip from rf + 7 that is base - rf
 * - 6 high ends exactly on it. Columns run from g0 to g1 - 1.
 */
interface Gallery {
  back: Ctx;
  front: Ctx;
  g0: number;
  g1: number;
  base: number;
  /** The roof slab's top row. */
  rf: number;
  snow: boolean;
}

function backWall({ back, g0, g1, base, rf }: Gallery): void {
  for (let X = g0; X < g1; X++) {
    // The darker tones fill columns 0 to 5 of a bay, just behind the front column, which takes 0
    // to 4.
    const at = (X - g0) % BAY;
    R(back, X, rf + 7, 1, base - rf - 6, at === 0 ? '#3e424a' : at > 5 ? '#5a5e66' : '#4a4e56');
    if (at > 5) R(back, X, base - 11, 1, 12, '#6a6e76');
  }
  R(back, g0, rf + 7, g1 - g0, 2, '#2e3238');
}

function roof({ back, g0, g1, rf, snow }: Gallery): void {
  R(back, g0 - 2, rf, g1 - g0 + 4, 7, CONCRETE);
  R(back, g0 - 2, rf, g1 - g0 + 4, 1, LIGHT);
  R(back, g0 - 2, rf + 6, g1 - g0 + 4, 1, DARK);
  for (let X = g0; X < g1; X += BAY) R(back, X, rf, 1, 7, DARK);
  for (let X = g0 - 2; X < g1 + 2; X++) {
    if (snow) {
      // The two waves add up to at most 3.5 rows either way, so the snow can thin out to nothing;
      // the test below then keeps its white edge off the slab.
      const drift = 3 + round(2 * Math.sin(0.07 * X) + 1.5 * Math.sin(0.023 * X + 1));
      R(back, X, rf - drift, 1, drift, '#f4f8fc');
      if (drift > 0) P(back, X, rf - drift, '#ffffff');
      if (hash(2.9 * X) < 0.12) P(back, X, rf, '#e8f0f8');
      continue;
    }
    const grass = 2 + (hash(0.9 * X) < 0.5 ? 0 : 1);
    R(back, X, rf - grass, 1, grass, X % 2 ? '#6a8a4a' : '#5e7a42');
    if (hash(1.7 * X) < 0.08) R(back, X, rf + 1, 1, 3 + floor(3 * hash(2.3 * X)), '#8a6a4a');
  }
}

function berm({ back, g0, g1, rf, snow }: Gallery, top: readonly number[]): void {
  for (let X = g0; X < g1; X++) {
    // The earth starts at the hill's crest, but no higher than 9 to 11 rows above the slab. `top`
    // is read by picture column, so it needs a row for each column from g0 to g1 - 1.
    const from = max(top[X], rf - 9 - floor(3 * hash(0.23 * X)));
    const end = rf - (snow ? 5 : 2);
    if (from >= end) continue;
    R(back, X, from, 1, end - from, snow ? '#dfe7f0' : floor(X / 4) % 2 ? '#56723f' : '#4e6a3e');
    P(back, X, from, snow ? '#ffffff' : '#6a8a4a');
  }
}

/** The row down to which a lintel reaches over an opening. */
const archRow = (rf: number, at: number): number => {
  // Half an ellipse over columns 5 to 21: at 13 the root is 1 and the lintel ends at rf + 7, at 5
  // and 21 it is 0 and the lintel hangs to rf + 14. The max keeps a rounding error from giving the
  // root of a negative number.
  const u = (at - 5) / 16;
  return rf + 7 + round(7 * (1 - Math.sqrt(max(0, 1 - (2 * u - 1) ** 2))));
};

function colonnade({ front, g0, g1, base, rf, snow }: Gallery): void {
  for (let X = g0; X < g1; X++) {
    const at = (X - g0) % BAY;
    // Six columns at either end are solid too, so a last bay cut short still closes with a post.
    if (at < 5 || min(X - g0, g1 - 1 - X) < 6) {
      R(front, X, rf + 7, 1, base - rf - 6, at === 0 ? DARK : at === 1 ? LIGHT : CONCRETE);
      continue;
    }
    const arch = archRow(rf, at);
    R(front, X, rf + 7, 1, arch - rf - 7, CONCRETE);
    P(front, X, arch, DARK);
    R(front, X, base - 2, 1, 3, CONCRETE);
    P(front, X, base - 2, LIGHT);
    if (snow && X % 2 === 0) R(front, X, arch + 1, 1, 1 + floor(4 * hash(2.3 * X)), '#d8e8f4');
  }
  if (snow) return;
  // The streak falls in column 10 of its bay, where the arch's edge lies at rf + 8, the row it
  // starts from.
  for (let X = g0 + 8; X < g1 - 8; X += BAY) {
    if (hash(X) < 0.5) R(front, X + 2, rf + 8, 1, 6 + floor(10 * hash(1.9 * X)), '#8a7a6a');
  }
}

const PLAQUE = { rim: '#4a4e56', bg: '#e8e8e2', ink: '#2a3a5a' };

function endFrame({ back, front, g0, g1, base, rf, snow }: Gallery, exit: boolean, options: PortalOptions): LightAt {
  const x = exit ? g1 - 7 : g0;
  R(front, x, rf - 2, 7, base - rf + 3, CONCRETE);
  R(front, x, rf - 2, 7, 1, LIGHT);
  R(front, exit ? x + 6 : x, rf - 2, 1, base - rf + 3, DARK);
  if (snow) R(front, x - 1, rf - 4, 9, 2, '#ffffff');
  const centre = exit ? g1 - 18 : g0 + 18;
  R(back, centre, rf - 9, 1, 10, '#4a4e56');
  plate(back, centre, rf - 18, options.num, options.back, PLAQUE);
  R(front, x + 2, rf + 9, 3, 2, '#e8e4c8');
  return [x + 3, rf + 10, 7, '#ffd890'];
}

/** `start` and `len` are the bore's, `top` the hill's crest. */
export function tunGallery(
  back: Ctx,
  front: Ctx,
  start: number,
  len: number,
  base: number,
  snow: boolean,
  options: PortalOptions,
  top: readonly number[],
): void {
  // With a start of 100 and a len of 200 the gallery covers columns 90 to 309, ten more than the
  // bore on each side.
  const gallery: Gallery = { back, front, g0: start - 10, g1: start + len + 10, base, rf: base - 56, snow };
  backWall(gallery);
  // The earth goes before the roof, whose grass or snow then covers its lower edge.
  berm(gallery, top);
  roof(gallery);
  colonnade(gallery);
  // The frames come last because they paint over the colonnade's ends and set the number plate
  // before the earth. The caller's list gains the entrance lamp first, then the exit's.
  options.lights.push(endFrame(gallery, false, options), endFrame(gallery, true, options));
}
