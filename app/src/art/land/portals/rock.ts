// The portals that are cut into living rock: an arch of hewn stones inland, and a thin concrete lining in a sea cliff.
import { hash, hash2 } from '../../kit';
import { P, R } from '../../pixels';
import { floor, int, max, min } from '../brush';
import { fringe, icicles, lamp } from './growth';
import { type Mouth, ring, SPRING, throat } from './mouth';
import { plate } from './plaque';

/** The face's top in a column: uneven, and falling away over the last columns of each side. */
const faceTop = (X: number, from: number, to: number, top: number, slope: number): number =>
  top + 2 * max(0, slope - min(X - from, to - X));

const ROCK = ['#7a7268', '#8a8276', '#6a6258', '#9a9286'];
const CRACK = '#4e4840';

/**
 * Fills the whole face down to the rails, the mouth's columns too, so it has to come before the
 * ring and the throat, which paint over it. The top drops by two rows a column over the outer
 * eight: 16 rows lower at the very edge, level from the ninth column on.
 */
function rockFace({ behind, sd, hw0, hw1, base }: Mouth): void {
  const [from, to] = [hw0 - 6, hw1 + 6];
  for (let X = from; X <= to; X++) {
    const top = faceTop(X, from, to, base - 70 + int(3 * hash(0.61 * X + sd)), 8);
    for (let Y = top; Y <= base; Y++) {
      const h = hash2(0.37 * X + sd, 0.53 * Y);
      // One hash serves twice: below 0.12 it makes a crack, otherwise it shifts the shade within
      // patches four columns wide and eight rows high.
      P(behind, X, Y, h < 0.12 ? CRACK : ROCK[(floor(X / 4) + 3 * floor(Y / 8) + int(4 * h)) % 4]);
    }
    for (let Y = top + 5; Y <= base; Y += 7 + int(4 * hash(X + Y))) P(behind, X, Y, CRACK);
  }
}

function moss({ behind, sd, m0, m1, hw0, hw1, base }: Mouth): void {
  for (let i = 0; i < 26; i++) {
    const X = hw0 - 6 + int(hash(3.1 * i + sd) * (hw1 - hw0 + 12));
    const Y = base - 66 + int(40 * hash(1.7 * i + sd));
    // Moss is strewn after the throat is painted, so tufts that would reach into the mouth are
    // left out. The test begins at m0 - 2 because a tuft is up to three columns wide: one that
    // starts at m0 - 3 ends at m0 - 1.
    if (Y > base - 58 && X >= m0 - 2 && X <= m1) continue;
    R(behind, X, Y, 2 + (i % 2), 1, i % 2 ? '#6e8e44' : '#5a7a3a');
  }
}

export function stonePortal(m: Mouth): void {
  const { behind, near, sd, m0, m1, mc, hw0, hw1, base, snow, options } = m;
  rockFace(m);
  // At the crown the outer curve lies at base - 60 and the opening at base - 54, which leaves room
  // for just these six rows. The 7 given to `throat` below has to match the ring's default
  // `opening`, or the two would overlap or part.
  ring(m, { wider: 6, rise: 13, depth: 6 }, (X, k) =>
    k === 0 || X % 4 === 0 ? CRACK : floor(X / 4) % 2 ? '#9e9688' : '#b0a898',
  );
  throat(m, 7, '#24222a');
  if (snow) icicles(behind, m0 - 4, m1 + 4, base - 61, sd + 1);
  else moss(m);
  const style = { rim: '#3a3630', bg: '#5a5650', ink: '#e8e2d2', hi: '#6a665e' };
  plate(behind, mc, base - 66, options.num, options.back, style);
  lamp(behind, sd ? m0 - 4 : m1 + 6, base - 42, 'iron', options.lights);
  fringe(behind, hw0 - 4, hw1 + 4, base - 68, snow, 3 + sd);
  // The jamb straddles the edge of the mouth, two columns to either side of m0 or m1. Its dark
  // line further down is on the side of the opening.
  const x = sd ? m1 - 2 : m0 - 2;
  for (let X = x; X < x + 5; X++) {
    for (let Y = base - 52; Y <= base; Y++) {
      P(near, X, Y, hash2(X, Y) < 0.18 ? CRACK : ROCK[(floor(X / 2) + floor(Y / 4)) % 4]);
    }
  }
  R(near, sd ? x : x + 4, base - 52, 1, 53, CRACK);
}

const CLIFF = ['#6e665c', '#7e766a', '#5e5850', '#8a8276'];
const STRATUM = '#3e3a34';
const LINING = '#a4a29a';

/**
 * Shared by the face and the pines, so that the trees follow the same outline as the rock under
 * them.
 */
const cliffTop = ({ sd, hw0, hw1, base }: Mouth, X: number): number =>
  faceTop(X, hw0 - 8, hw1 + 8, base - 72 + int(4 * hash(0.61 * X + sd)), 10);

function cliffFace(m: Mouth): void {
  const { behind, sd, hw0, hw1, base } = m;
  for (let X = hw0 - 8; X <= hw1 + 8; X++) {
    for (let Y = cliffTop(m, X); Y <= base; Y++) {
      const salt = hash2(0.29 * X + sd, 0.71 * Y) < 0.1;
      const rock = salt ? '#a8a294' : CLIFF[(floor(X / 8) + floor(Y / 4)) % 4];
      // Strata lie five rows apart and climb one row for every eight columns to the right: row 52
      // in columns 64 to 71, row 51 in 72 to 79. The near jamb repeats this formula so that its
      // layers continue those behind the train; change both together.
      P(behind, X, Y, (Y + floor(X / 8)) % 5 === 0 ? STRATUM : rock);
    }
  }
}

/** Rust from the lining, salt at the foot, and out of the snow three black pines bent by the wind. */
function weathered(m: Mouth): void {
  const { behind, sd, m0, m1, hw0, hw1, base, snow } = m;
  for (let i = 0; i < 6; i++) {
    const X = m0 - 2 + int(hash(2.7 * i + sd) * (m1 - m0 + 4));
    R(behind, X, base - 46, 1, 4 + int(6 * hash(4.1 * i + sd)), '#8a5a3a');
  }
  for (let X = hw0 - 6; X <= hw1 + 6; X++) {
    if (hash(1.9 * X + sd) < 0.4) P(behind, X, base - int(3 * hash(3.7 * X + sd)), '#e8e4dc');
  }
  for (let i = 0; i < 3 && !snow; i++) {
    const X = hw0 - 4 + 16 * i + 6 * sd;
    // The smaller row is the higher one. At six rows above the rim the trunk, from Y + 2 to Y + 5,
    // ends right on top of the rock; without this bound the cliff's uneven edge could leave a tree
    // standing inside the face.
    const Y = min(base - 66 + int(6 * hash(5.3 * i + sd)), cliffTop(m, X + 3) - 6);
    R(behind, X + 3, Y + 2, 1, 4, '#5a3e2a');
    R(behind, X, Y, 7, 2, '#2e4a2e');
    R(behind, X + 2, Y - 2, 4, 2, '#3a5a34');
  }
}

export function cliffPortal(m: Mouth): void {
  const { behind, near, sd, m0, m1, mc, hw0, hw1, base, snow, options } = m;
  cliffFace(m);
  ring(m, { wider: 3, rise: 9, depth: 3 }, (X) => (X % 2 ? LINING : '#b8b6ae'));
  for (const X of [m0 - 3, m1 + 2]) R(behind, X, base - SPRING, 2, SPRING + 1, LINING);
  throat(m, 7, '#22262c');
  // After the throat, which would otherwise cover the rust that runs down from the arch.
  weathered(m);
  plate(behind, mc, base - 66, options.num, options.back, { rim: '#4a4a52', bg: '#e8e8e2', ink: '#2a3a5a' });
  lamp(behind, sd ? m0 - 5 : m1 + 6, base - 40, 'led', options.lights);
  fringe(behind, hw0 - 6, hw1 + 6, base - 68, snow, 11 + sd);
  const x = sd ? m1 + 1 : m0 - 4;
  for (let X = x; X < x + 4; X++) {
    for (let Y = base - 50; Y <= base; Y++) {
      P(near, X, Y, (Y + floor(X / 8)) % 5 === 0 ? STRATUM : CLIFF[(floor(X / 8) + floor(Y / 4)) % 4]);
    }
  }
  R(near, sd ? x : x + 3, base - 48, 1, 49, LINING);
}
