// The yokai that are animals: tanuki, kitsune, kappa and nekomata.
import { line, oval, P, R, seg } from '../kit';
import { dk, INK, lt } from '../tones';
import type { YokaiMotion } from './motion';
import { trunk, WHITE, yArms, yEye, yFeet, yMouth } from './parts';

/**
 * The tones stand in the order base, light, dark, as in the belly's lt and dk calls below.
 */
const FUR = ['#946644', '#b88a5e', '#64442c'] as const;
const BELLY = '#f0d8a8';
const MASK = '#3a2a26';

/**
 * Painted from back to front, because later pixels cover earlier ones: tail, feet, body, arms,
 * then the head with all that sits on it. Tail, belly and arms add `b` themselves, while the head
 * hangs from `top`.
 */
function tanuki(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 12, 10);
  const tail = -9 + b - (m.tw > 0 ? 1 : 0);
  oval(-10, tail, 6, 7, FUR);
  R(-9, tail + 2, 4, 1, MASK);
  R(-9, tail + 4, 5, 1, MASK);
  P(-8, tail, FUR[1]);
  yFeet(m, [1, -3], 2, 3, FUR[2], MASK);
  oval(left, top, w, h, FUR);
  oval(-3, -h + 2 + b, 7, h - 3, [BELLY, lt(BELLY, 0.3), dk(BELLY, 0.15)]);
  yArms(m, -5, 5, -8 + b, FUR[2], 3);
  const hy = top - 8;
  oval(-7, hy, 14, 10, FUR);
  for (const ear of [-7, 3]) {
    oval(ear, hy - 1, 4, 4, [FUR[2], FUR[0], MASK]);
    R(ear + 1, hy + 1, 2, 1, '#d8987a');
  }
  R(-5, hy + 3, 11, 3, MASK);
  R(-6, hy + 4, 13, 1, MASK);
  oval(-2, hy + 5, 5, 4, [BELLY, WHITE, dk(BELLY, 0.15)]);
  R(0, hy + 5, 2, 1, INK);
  for (const eye of [-4, 2]) {
    yEye(eye, hy + 3, m.e, '#f8e8c8');
    if (m.e === 'open') P(eye + 1, hy + 4, INK);
  }
  yMouth(0, hy + 7, m.mo);
  P(-5, hy + 7, '#f0a090');
  P(5, hy + 7, '#f0a090');
  // On frames 1 and 5 the leaf hops up one pixel. The stem's length is worked out from it, so its
  // foot stays on row hy: at rest leaf is hy - 3 and the stem has 2 rows, in the hop leaf is hy -
  // 4 and it has 3.
  const leaf = hy - 3 - (m.k % 4 === 1 ? 1 : 0);
  R(1, leaf + 2, 1, hy - leaf - 1, '#3e8a2a');
  R(-1, leaf, 4, 2, '#6ccf4a');
  P(0, leaf, '#a8f070');
  P(2, leaf, '#a8f070');
  P(1, leaf + 1, '#3e8a2a');
}

const FOX = ['#f0983a', '#ffc070', '#c0622a'] as const;
const CREAM = '#fff6ea';

function kitsune(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 9, 9);
  // Both ovals of the tail take m.tw, so the pale tip stays on it as it swings, while the line
  // between them keeps the root still.
  oval(-12 + m.tw, -17 + b, 7, 11, FOX);
  line(-7, -6 + b, -5, -4 + b, FOX[2]);
  oval(-11 + m.tw, -19 + b, 5, 5, [CREAM, WHITE, '#e0cdb8']);
  yFeet(m, [1, -3], 2, 3, FOX[2], '#3a2228');
  oval(left, top, w, h, FOX);
  oval(-2, top + 2, 5, h - 3, [CREAM, WHITE, '#e0cdb8']);
  yArms(m, -4, 4, -7 + b, FOX[2]);
  const hy = top - 8;
  for (const ear of [-5, 3]) {
    // Mirrors the ear so that its dark edge faces outwards: -5 gives out -5 and inner -4, 3 gives
    // out 4 and inner 3. The head comes after the ears and covers their lower ends.
    const out = ear < 0 ? ear : ear + 1;
    const inner = ear < 0 ? ear + 1 : ear;
    R(out, hy - 3, 1, 4, '#5a2e26');
    R(inner, hy - 2, 1, 3, '#ff9a8a');
    P(inner, hy - 2, '#5a2e26');
    R(ear < 0 ? inner + 1 : inner - 1, hy - 1, 1, 2, FOX[0]);
    P(ear < 0 ? out - 1 : out + 1, hy, FOX[0]);
  }
  oval(-6, hy, 13, 9, FOX);
  oval(-3, hy + 4, 10, 5, [CREAM, WHITE, '#e0cdb8']);
  // The head ends at column 6, so the snout at 6 and 7 and the nose at 8 stand out from it and
  // make the face look to the right.
  R(6, hy + 5, 2, 2, CREAM);
  P(8, hy + 5, INK);
  P(-3, hy + 2, '#d8343e');
  P(3, hy + 2, '#d8343e');
  R(left, top + 1, 9, 2, '#d8343e');
  R(0, top + 2, 2, 2, '#f2c450');
  P(1, top + 3, '#b8862a');
  for (const eye of [-4, 2]) {
    if (m.e !== 'open') yEye(eye, hy + 3, m.e);
    else {
      R(eye, hy + 4, 2, 1, INK);
      P(eye + 2, hy + 3, INK);
    }
  }
  yMouth(1, hy + 6, m.mo);
  P(-4, hy + 6, '#ffb0a0');
  P(5, hy + 7, '#ffb0a0');
}

const SKIN = ['#5ab86a', '#8ad890', '#2e8a4a'] as const;
const SHELL = '#8a6a3a';

function kappa(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 10, 9);
  yFeet(m, [1, -3], 2, 3, SKIN[2], SKIN[2]);
  // The shell comes before the body, which overlaps it. Where i + j divides by 3 the tone is
  // darkened, as at i = 1, j = 2, which draws slanting stripes.
  oval(-7, top, 7, h + 1, [SHELL, '#b08a52', '#5e4424'], (_nx, _ny, i, j, c) => ((i + j) % 3 ? c : dk(c, 0.2)));
  oval(left + 1, top, w, h, SKIN);
  oval(-1, top + 2, 6, h - 3, ['#e8e8a0', '#f8f8d0', '#c8c878']);
  yArms(m, -4, 5, -7 + b, SKIN[2]);
  const hy = top - 9;
  oval(-6, hy, 13, 10, SKIN);
  R(-5, hy + 1, 11, 2, '#2e6a3a');
  for (let x = -5; x <= 5; x += 2) P(x, hy + 3, '#2e6a3a');
  oval(-4, hy - 2, 9, 4, ['#bfe8f4', WHITE, '#7ab8d0']);
  // The glint on the water runs through columns -2 to 1 and jumps back, twice in eight frames.
  P(-2 + (m.k % 4), hy - 1, WHITE);
  R(4, hy + 6, 4, 2, '#f2c450');
  R(4, hy + 7, 3, 1, '#c8922a');
  yEye(-3, hy + 4, m.e);
  yEye(2, hy + 4, m.e);
  // The beak is drawn the same in every mood, and yMouth is not used; only 'open' adds a pixel
  // below it.
  if (m.mo === 'open') P(4, hy + 8, '#7a2a24');
  P(-4, hy + 7, '#f0a090');
}

const COAT = ['#f8f2ec', '#ffffff', '#c8bcb0'] as const;
const ORANGE = '#e89848';
const DARK = '#3a3440';

/** Orange on his left, dark on his right. */
const patched =
  (leftTo: number, rightFrom: number, rows: number) =>
  (_nx: number, _ny: number, i: number, j: number): string | undefined => {
    if (j >= rows) return undefined;
    // Odd rows pull both edges one pixel outwards, so the patches get a ragged border. With (3, 8,
    // 4) orange reaches column 3 on even rows and 2 on odd ones, and dark starts at 8 or 9. An
    // undefined result leaves the coat's own tone.
    if (i <= leftTo - (j % 2)) return ORANGE;
    return i >= rightFrom + (j % 2) ? DARK : undefined;
  };

function nekomata(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 9, 9);
  // Two tails that swing against each other, each with a ghostly light at its tip.
  for (const [bend, x, y] of [
    [-m.tw, -13, -10],
    [m.tw, -9, -15],
  ]) {
    // The lower half ends at a fixed point and only the upper half follows `bend`, so the tail
    // curls from its middle.
    seg(-4, -3 + b, x + 1, y / 2 + b, 2, COAT[2]);
    seg(x + 1, y / 2 + b, x + bend, y + b, 2, COAT[0]);
    R(x + bend, y - 3 + b, 2, 3, '#c8a0ff');
    P(x + bend, y - 3 + b, '#ecdcff');
  }
  yFeet(m, [1, -3], 2, 3, COAT[0], '#f4c0c0');
  oval(left, top, w, h, COAT, (_nx, _ny, i, j) =>
    i > 5 && j > 1 && j < 5 ? DARK : i < 3 && j > 4 ? ORANGE : undefined,
  );
  yArms(m, -4, 4, -7 + b, COAT[2]);
  const hy = top - 8;
  for (const [ear, fur] of [
    [-6, COAT[0]],
    [3, DARK],
  ] as const) {
    R(ear, hy - 1, 3, 3, fur);
    P(ear + (ear < 0 ? 0 : 2), hy - 2, fur);
    P(ear + 1, hy, '#f4a0a0');
  }
  oval(-6, hy, 12, 9, COAT, patched(3, 8, 4));
  for (const eye of [-4, 2]) {
    if (m.e !== 'open') yEye(eye, hy + 4, m.e);
    else {
      R(eye, hy + 4, 2, 2, '#e8c040');
      R(eye + 1, hy + 4, 1, 2, INK);
    }
  }
  P(0, hy + 6, '#e88a9a');
  // He has just two mouths: 'open' and 'o' share the dark one, and any other mood gets the two
  // dots.
  if (m.mo === 'open' || m.mo === 'o') R(0, hy + 7, 2, 1, '#5a1a24');
  else {
    P(-1, hy + 7, INK);
    P(1, hy + 7, INK);
  }
  R(-8, hy + 6, 2, 1, WHITE);
  R(6, hy + 6, 2, 1, WHITE);
}

export const BEASTS = { tanuki, kitsune, kappa, nekomata };
