// The small yokai that look like somebody: house child, temple child, tree spirit, and the head on the well rope.
import { line, oval, P, R } from '../kit';
import { INK } from '../tones';
import type { YokaiMotion } from './motion';
import { TEAR, trunk, WHITE, yArms, yEye, yFeet, yMouth } from './parts';

const RED = ['#d8364a', '#f05a6a', '#a02438'] as const;
const HAIR = ['#1c1a2a', '#3c3a5a', '#0e0c18'] as const;

/** The house child's ball; on the run she has left it behind. */
function temari({ arm, k }: YokaiMotion, b: number): void {
  if (arm === 2) return;
  // A raised arm holds the ball at -14; otherwise it rests at -7 and hops one pixel on frames 2
  // and 6.
  const y = arm === 1 ? -14 + b : -7 + b - (k % 4 === 2 ? 1 : 0);
  oval(3, y, 4, 4, ['#5ab4e4', '#9ad8ff', '#2a84b4']);
  P(4, y + 1, '#ffd24a');
  P(5, y + 2, '#ff5a6a');
  P(4, y + 3, WHITE);
}

function warashi(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 10, 9);
  yFeet(m, [1, -3], 2, 2, '#f4f0e8', '#8a5a3a');
  R(left, top, w, h, RED[0]);
  // The lowest three rows are one pixel wider on both sides. The light and dark edges that follow
  // step out at the same row, so a change to the hem has to be made in all of them.
  R(left - 1, top + h - 3, w + 2, 3, RED[0]);
  R(left, top, 1, h - 3, RED[1]);
  R(left - 1, top + h - 3, 1, 3, RED[1]);
  R(left + w - 1, top, 1, h - 3, RED[2]);
  R(left + w, top + h - 3, 1, 3, RED[2]);
  R(left, -6 + b, w, 2, '#f2c84a');
  R(left, -5 + b, w, 1, '#c8962a');
  R(-1, -6 + b, 2, 2, '#ff7a8a');
  // The loop adds `b` to every flower. The two placed from `top` take it off beforehand, so they
  // end up at top + 1 and top + 2.
  for (const [x, y] of [
    [-4, -3],
    [2, -4],
    [3, top + 1 - b],
    [-3, top + 2 - b],
  ])
    P(x, y + b, '#ffd0e0');
  yArms(m, -5, 4, -8 + b, RED[2]);
  const hy = top - 9;
  // The hair is laid down as a full shape and the face cut into it afterwards, which leaves a rim
  // of hair around it.
  oval(-6, hy, 13, 11, HAIR);
  R(-6, hy + 5, 13, 5, HAIR[0]);
  R(-4, hy + 4, 9, 7, '#f8dcc4');
  R(-4, hy + 4, 9, 1, HAIR[0]);
  R(0, hy + 1, 1, 3, HAIR[1]);
  R(-4, hy + 10, 9, 1, '#e8c4a8');
  P(-1, hy + 11, WHITE);
  R(0, hy + 12, 1, 1, WHITE);
  P(1, hy + 11, WHITE);
  yEye(-3, hy + 5, m.e);
  yEye(2, hy + 5, m.e);
  P(-4, hy + 8, '#ff9aa8');
  P(4, hy + 8, '#ff9aa8');
  yMouth(0, hy + 8, m.mo);
  R(4, hy + 2, 3, 1, '#ff7a9a');
  R(5, hy + 1, 1, 3, '#ff9ab8');
  P(5, hy + 2, '#ffd24a');
  temari(m, b);
}

/** One large eye in the middle of his face. */
function templeEye({ e }: YokaiMotion, y: number): void {
  if (e === 'joy' || e === 'calm') {
    // Joy puts the bar above its ends and makes an arch, calm puts it below them and makes a bowl.
    const [bar, ends] = e === 'joy' ? [y + 1, y + 2] : [y + 3, y + 2];
    R(-1, bar, 2, 1, INK);
    P(-2, ends, INK);
    P(1, ends, INK);
  } else if (e === 'blink') R(-2, y + 2, 4, 1, INK);
  else if (e === 'sad') {
    R(-3, y + 1, 6, 1, INK);
    R(-2, y + 2, 4, 2, WHITE);
    R(-1, y + 2, 2, 2, '#3a5aa8');
    R(-2, y + 4, 1, 2, TEAR);
  } else {
    oval(-3, y, 6, 5, WHITE);
    // Fright takes one row off the iris, so more white shows.
    R(-1, y + 1, 2, e === 'scared' ? 2 : 3, '#3a5aa8');
    P(0, y + 2, INK);
    P(-1, y + 1, WHITE);
  }
}

const INDIGO = '#3a4a8a';

function hitotsume(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 10, 9);
  yFeet(m, [1, -3], 2, 2, '#f4f0e8', '#8a5a3a');
  R(left, top, w, h, INDIGO);
  R(left, top, 1, h, '#5a6aaa');
  R(left + w - 1, top, 1, h, '#28346a');
  R(left, -5 + b, w, 1, '#e8c040');
  P(-1, top + 1, '#f4f0e8');
  P(1, top + 1, '#f4f0e8');
  yArms(m, -5, 4, -8 + b, '#5a6aaa');
  const hy = top - 10;
  oval(-6, hy, 12, 11, ['#b8d0e8', '#dcecf8', '#86a0c0']);
  templeEye(m, hy + 2);
  R(-2, hy + 8, 3, 1, '#5a1a24');
  // The first match wins: a sad mouth has no tongue at all, a hit shows 4 rows, and otherwise it
  // is 2 rows with a third on frames 2 and 6.
  const tongue = m.mo === 'sad' ? 0 : m.st === 'hit' ? 4 : m.k % 4 === 2 ? 3 : 2;
  R(-1, hy + 9, 2, tongue, '#ff7a9a');
  P(-5, hy + 7, '#f0a0b0');
  P(4, hy + 7, '#f0a0b0');
}

const BARK = ['#eef8f0', '#ffffff', '#b8d0c4'] as const;
const HOLLOW = '#2a3a34';
/**
 * One sideways shift of the head for each of the eight frames, indexed by `k`; a different number
 * of frames needs a different table.
 */
const TILT = [0, 0, 1, 1, 0, 0, -1, -1];

function tiltOf({ st, k }: YokaiMotion): number {
  if (st === 'flee') return k % 2 ? 1 : -1;
  return st === 'come' || st === 'garden' ? TILT[k] : 0;
}

/** A hollow for an eye; `out` is its outer column. */
function hollowEye({ e }: YokaiMotion, x: number, y: number, out: number): void {
  if (e === 'joy' || e === 'calm') {
    // `out` mirrors the slant: with 0 the outer pixel is in column x and the inner one in x + 1,
    // with 1 the other way round. The outer one is the higher in both.
    P(x + 1 - out, y + 1, HOLLOW);
    P(x + out, y, HOLLOW);
  } else if (e === 'blink') R(x, y + 1, 2, 1, HOLLOW);
  else if (e === 'sad') {
    R(x, y, 2, 2, HOLLOW);
    P(x + out, y - 1, HOLLOW);
    P(x + out, y + 2, TEAR);
  } else R(x, y, 2, e === 'scared' ? 3 : 2, HOLLOW);
}

function kodama(m: YokaiMotion): void {
  const { w, h, left, top, b } = trunk(m, 6, 6);
  yFeet(m, [0, -2], 1, 3, BARK[2], BARK[0]);
  oval(left, top, w, h + 1, BARK);
  yArms(m, -3, 2, -5 + b, BARK[0]);
  // Only the head takes the tilt; feet, body and arms are placed without it.
  const [x, hy] = [-5 + tiltOf(m), top - 9];
  oval(x, hy, 10, 10, BARK);
  hollowEye(m, x + 2, hy + 4, 0);
  hollowEye(m, x + 6, hy + 4, 1);
  R(x + 4, hy + 7, 2, m.mo === 'open' || m.mo === 'o' ? 2 : 1, HOLLOW);
  R(x + 3, hy + 1, 2, 1, WHITE);
}

const MANE = ['#2a2230', '#4a4058', '#141018'] as const;
const FACE = ['#f2c89a', '#ffe0bc', '#c8946a'] as const;

function tsurubeOtoshi(m: YokaiMotion): void {
  const { w, h, left, top } = trunk(m, 14, 12, 3);
  const middle = top + h / 2;
  // The rope comes out of the dark.
  for (let i = 1; i < 18; i++) {
    // Every third pixel is darker, like the twist of a rope. It fades from 0.94 at i = 1 to 0.06
    // at i = 17, and 18 would be invisible.
    const colour = i % 3 ? '184,152,90' : '122,90,50';
    P(0, top - 3 - i, `rgba(${colour},${(1 - i / 18).toFixed(2)})`);
  }
  oval(left - 3, top - 2, w + 6, h + 4, MANE);
  for (let i = 0; i < 7; i++) {
    // Seven tufts from -PI to 0 in steps of PI / 6. Since y grows downwards, that is the upper
    // half of the face, from left over the crown (i = 3) to right.
    const a = -Math.PI + (i * Math.PI) / 6;
    const at = (reach: number) => [(w / 2 + reach) * Math.cos(a), middle + (h / 2 + reach) * Math.sin(a)] as const;
    line(...at(2), ...at(4), i > 3 ? MANE[0] : MANE[1]);
  }
  R(-1, top - 4, 3, 2, '#7a5a32');
  oval(left, top, w, h, FACE);
  R(left + 2, top, w - 4, 2, MANE[0]);
  for (let x = left + 2; x < left + w - 2; x += 2) P(x, top + 2, MANE[0]);
  yEye(-4, top + 4, m.e, INK, true);
  yEye(2, top + 4, m.e, INK, true);
  P(left + 1, top + 7, '#f09a8a');
  P(left + w - 2, top + 7, '#f09a8a');
  // The sad mouth replaces the wide one, so neither teeth nor tongue may follow.
  if (m.mo === 'sad') {
    yMouth(0, top + 8, 'sad');
    return;
  }
  R(-4, top + 8, 9, 3, '#5a1a24');
  R(-3, top + 8, 7, 1, WHITE);
  if (m.mo !== 'smile') R(-1, top + 10, 3, 1, '#ff7a8a');
}

/**
 * The keys are the yokai's ids, so the function with a camel-case name needs its underscore
 * spelling here.
 */
export const FOLK = { warashi, hitotsume, kodama, tsurube_otoshi: tsurubeOtoshi };
