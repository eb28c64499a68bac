// How each kind of bore is lined, column by column. Patterns count from the bore's beginning.
import { hash, mix } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';

const { floor } = Math;

/** The lining's colours. */
export type Lining = readonly [base: string, light: string, joint: string, accent: string];

/**
 * `tunBore` builds one of these and hands it to the wall for every column. It sets `vt` 52 rows
 * and `bot` 7 rows above the rails, so 45 rows lie between them. The shaded base colour is already
 * painted there, and whatever a wall leaves out shows it.
 */
export interface Bore {
  x: Ctx;
  /** Its first column. */
  b0: number;
  /** The vault's top row and the walkway's. */
  vt: number;
  bot: number;
  lining: Lining;
}

/** Lines one column; `c` is its number in the bore. */
type Wall = (bore: Bore, X: number, c: number) => void;

/** Rings of concrete segments, bolted together. */
const segments: Wall = ({ x, vt, bot, lining: [base, light, joint, accent] }, X, c) => {
  const at = c % 24;
  if (at === 0) R(x, X, vt + 5, 1, bot - vt - 5, joint);
  else if (at === 1) R(x, X, vt + 6, 1, bot - vt - 6, light);
  else if (at % 4) {
    // Two level seams, broken at every fourth column so that they read as dashes.
    P(x, X, vt + 16, joint);
    P(x, X, vt + 31, joint);
  }
  if (at === 3 || at === 21) {
    // Bolts sit three columns to either side of the ring's joint, at vt + 10, 21, 32 and 43. Each
    // is two rows high, and the limit of bot - 1 keeps the second above the walkway.
    for (let Y = vt + 10; Y < bot - 1; Y += 11) {
      P(x, X, Y, joint);
      P(x, X, Y + 1, accent);
    }
  }
  // Damp is drawn by groups of five columns, about one in twelve, and spares the joint and its lit
  // edge. It goes by X, not by `c`.
  if (at < 2 || hash(1.3 * floor(X / 5)) >= 0.08) return;
  const damp = mix(base, '#101418', 0.4);
  for (let k = 0, n = floor(20 * hash(X)); k < n; k += 2) P(x, X, vt + 6 + k, damp);
};

interface Bond {
  course: number;
  block: number;
  tones: readonly [string, string, string];
}
const BRICK: Bond = { course: 4, block: 8, tones: ['#3e2830', '#45303a', '#3a2630'] };
const GRANITE: Bond = { course: 6, block: 12, tones: ['#34364a', '#3a3c50', '#30323f'] };

/** Running bond, with an arch of stretchers now and then. */
const bonded = ({ course, block, tones }: Bond): Wall => {
  // Mixed once for each bond, not for each column.
  const lights = tones.map((tone) => mix(tone, '#ffffff', 0.04));
  return ({ x, vt, bot, lining: [, light, joint, accent] }, X, c) => {
    // Arches take columns 28 to 31, 76 to 79 and so on; 48 stands for none, as before the first.
    const arch = c >= 28 ? (c - 28) % 48 : 48;
    for (let Y = vt + 3; Y < bot; Y++) {
      const row = floor((Y - vt - 3) / course);
      const dy = (Y - vt - 3) % course;
      if (arch < 4) {
        P(x, X, Y, arch === 0 || dy === 0 ? joint : row % 2 ? accent : light);
        continue;
      }
      // Odd courses shift by half a block: with bricks of 8, column 8 is a joint in row 0 but the
      // middle of a brick in row 1. An even `block` keeps the shift whole.
      const along = c + (row % 2) * (block / 2);
      const at = along % block;
      // Drawn from the course and the block's number, so all pixels of a block agree on its tone.
      // Between 0.33 and 0.8 its face stays unpainted.
      const h = hash(7.3 * row + 1.7 * floor(along / block));
      if (dy === 0 || at === 0) P(x, X, Y, joint);
      else if (dy === 1 && at < block - 1) P(x, X, Y, lights[floor(3 * h)]);
      else if (h < 0.33) P(x, X, Y, tones[0]);
      else if (h > 0.8) P(x, X, Y, tones[2]);
    }
  };
};

/** Boards between posts, under a beam. */
const boarded: Wall = ({ x, vt, bot, lining: [, , joint] }, X, c) => {
  const at = c % 16;
  const set = floor(c / 16);
  // Posts run down to the rail row, past the walkway where the boards stop.
  if (at < 2) R(x, X, vt + 2, 1, bot + 8 - vt - 2, at ? '#3e2e20' : '#4a3828');
  else {
    for (let Y = vt + 4; Y < bot; Y += 3) {
      R(x, X, Y, 1, 2, hash(3.1 * set + 0.7 * Y) < 0.5 ? '#2c221a' : '#30251c');
      P(x, X, Y + 2, joint);
    }
  }
  // The beam comes last, so that it crosses the posts.
  R(x, X, vt + 2, 1, 2, '#3e2e20');
  P(x, X, vt + 2, '#4e3a2a');
};

/** Hewn stones, as wide as each course has them. */
const hewn: Wall = ({ x, vt, bot, lining: [base, light, joint] }, X, c) => {
  const half = mix(base, light, 0.5);
  for (let Y = vt + 3; Y < bot; Y++) {
    const course = floor((Y - vt - 3) / 6);
    const dy = (Y - vt - 3) % 6;
    // Width and shift hang on the course alone, so neighbouring columns agree where a stone of 8
    // to 13 columns ends.
    const w = 8 + floor(6 * hash(3.7 * course));
    const along = c + floor(w * hash(1.9 * course));
    const at = along % w;
    const h = hash(2.3 * floor(along / w) + 11.1 * course);
    if (dy === 0 || at === 0) P(x, X, Y, joint);
    else if (h < 0.3) P(x, X, Y, half);
    else if (h > 0.85 || (dy === 1 && at < 3)) P(x, X, Y, light);
  }
};

/** The wet strata of a cliff. */
const strata: Wall = ({ x, vt, bot, lining: [, light, joint] }, X, c) => {
  for (let Y = vt + 3, course = 0; Y < bot; Y += 4, course++) {
    // Each course moves its five-column dashes two to the left, which tilts the strata: the dash
    // over columns 5 to 9 is followed below by one over 3 to 7.
    const h = hash(2.3 * floor((c + 2 * course) / 5) + 11.1 * course);
    if (h < 0.5) P(x, X, Y, joint);
    else if (h > 0.75) P(x, X, Y, light);
  }
};

/**
 * A kind without an entry gets no pattern: `tunBore` skips the call and the plain shaded lining
 * stays.
 */
export const WALLS: Readonly<Record<string, Wall | undefined>> = {
  concrete_modern: segments,
  brick_meiji: bonded(BRICK),
  shrine_portal: bonded(GRANITE),
  timber: boarded,
  stone_arch: hewn,
  coastal_rock: strata,
};
