// A portrait's face: its shape, eyes, brows, nose, mouth and blush by expression, an elder's lines, glasses and mask.
import { line, P, R } from '../kit';
import { dk, mix } from '../tones';
import { type Bust, ellipse, halfWidth } from './bust';
import { bareBrow } from './hair';

const LASH = '#1e1420';
const EYE_WHITE = '#f8f6f4';
const DARK_MOUTH = '#6a2230';
const [BLUSH, DEEP_BLUSH] = ['#f6a8b0', '#f07888'];

/**
 * Ears come first, then the face, its shade and the chin. The sizes follow `rx` and `ry`, so a
 * child's wider face moves its ears outwards too.
 */
export function headShape({ s, fy, rx, ry }: Bust): void {
  R(24 - rx - 2, fy - 1, 2, 4, s.skinD);
  R(24 + rx + 1, fy - 1, 2, 4, s.skinD);
  ellipse(24, fy, rx, ry, s.skin);
  // The same `halfWidth` as in `ellipse` makes these three columns end exactly on the right edge
  // of each row.
  for (let j = -ry + 2; j < ry; j++) R(22 + halfWidth(rx, ry, j), fy + j, 3, 1, s.skinD);
  // Broadens the chin, in an adult from five to nine columns in the lowest row, and covers the
  // shade there.
  ellipse(24, fy + ry - 2, rx - 3, 2, s.skin);
  R(24 - rx + 2, fy - 2, 2, 3, s.skinL);
}

/** An eye in a box of 5 × 5; `out` is the column just outside its outer corner, `edge` the outermost one inside. */
interface Eye {
  b: Bust;
  x: number;
  /**
   * The top row of the box. Some painters also go below it: `openEye` reaches row y + 5, and y + 7
   * with tears.
   */
  y: number;
  out: number;
  edge: number;
}

function shutEye({ x, y, out }: Eye): void {
  R(x, y + 3, 5, 1, LASH);
  P(out, y + 2, LASH);
}

function happyEye({ x, y }: Eye): void {
  // The rows are y + 3, 2, 1, 2, 3 from left to right: an arch open below.
  for (let i = 0; i < 5; i++) P(x + i, y + 1 + Math.abs(2 - i), LASH);
}

const irisTone = ({ b }: Eye) => mix(b.s.iris, '#8a5a3a', 0.45);

function halfEye(eye: Eye): void {
  const { x, y, b } = eye;
  // The lid hangs two rows lower than in an open eye, which leaves two rows for white and iris.
  R(x, y + 2, 5, 1, LASH);
  R(x, y + 3, 5, 2, EYE_WHITE);
  R(x + 1, y + 3, 3, 2, irisTone(eye));
  P(x + 2, y + 3, b.s.iris);
  P(x + 1, y + 3, '#ffffff');
}

function lowEye(eye: Eye): void {
  R(eye.x, eye.y + 3, 5, 1, LASH);
  R(eye.x + 1, eye.y + 4, 3, 1, irisTone(eye));
}

function eyeWhite({ x, y, out, edge }: Eye): void {
  R(x, y, 5, 1, LASH);
  P(out, y + 1, LASH);
  R(x, y + 1, 5, 4, EYE_WHITE);
  // A darker pixel rounds the outer corner; it has to follow the white, which would cover it.
  P(edge, y + 1, mix(EYE_WHITE, LASH, 0.3));
}

function wideEye(eye: Eye): void {
  eyeWhite(eye);
  // Two columns of iris instead of the three of `openEye` leave more white around it.
  R(eye.x + 2, eye.y + 2, 2, 2, eye.b.s.iris);
  P(eye.x + 2, eye.y + 2, '#ffffff');
}

/**
 * Paints every kind without an entry in EYES, and tells "up" and "sad" apart itself. Looking up,
 * the iris loses its lowest row and the pupil rises by one.
 */
function openEye(eye: Eye): void {
  const { x, y, b, edge } = eye;
  const { iris, skin, skinD } = b.s;
  const tone = irisTone(eye);
  const looksUp = b.face.eyes === 'up';
  const up = looksUp ? 1 : 0;
  eyeWhite(eye);
  // The lash keeps what an upward glance hides.
  R(x + 1, y + 1, 3, 4 - up, tone);
  if (!looksUp) R(x + 1, y + 1, 3, 1, iris);
  R(x + 2, y + 2 - up, 1, 2, '#140c18');
  P(x + 1, y + 2 - up, iris);
  // The glint stays in this row for both glances. Looking up, it covers the upper pixel of the
  // pupil, so it must come after it.
  R(x + 1, y + 1, 2, 1, '#ffffff');
  P(x + 3, y + 3 - up, mix(tone, '#ffffff', 0.55));
  R(x + 1, y + 5, 3, 1, mix(skin, skinD, 0.6));
  if (b.face.eyes !== 'sad') return;
  P(edge, y + 6, '#8ac8f0');
  P(edge, y + 7, '#bfe0f8');
}

const EYES: Partial<Record<string, (eye: Eye) => void>> = {
  closed: shutEye,
  blink: shutEye,
  happy: happyEye,
  half: halfEye,
  down: lowEye,
  wide: wideEye,
};

export function eyes(b: Bust): void {
  // An elder's eyes are half shut at rest; other expressions stay as they are set.
  const kind = b.s.body === 'elder' && b.face.eyes === 'open' ? 'half' : b.face.eyes;
  const paint = EYES[kind] ?? openEye;
  paint({ b, x: 15, y: b.ey, out: 14, edge: 15 });
  paint({ b, x: 28, y: b.ey, out: 33, edge: 32 });
}

/** Rows above the eyes at the four ends of the two brows, from left to right. */
const BROWS = { up: [4, 4, 4, 4], sad: [2, 3, 3, 2], angry: [3, 2, 2, 3], think: [2, 2, 4, 3], none: [2, 2, 2, 2] };

/**
 * A larger number lifts that end. With `ey` at 22, "sad" runs from row 20 outside to row 19 at the
 * nose, and "angry" the other way round. A missing brow counts as "none".
 */
export function brows({ s, face, ey }: Bust): void {
  const [a, b, c, d] = BROWS[face.brow ?? 'none'];
  line(15, ey - a, 19, ey - b, s.brow);
  line(28, ey - c, 32, ey - d, s.brow);
}

export function nose({ s, fy }: Bust): void {
  P(25, fy + 3, s.skinD);
  P(24, fy + 4, mix(s.skin, s.skinD, 0.5));
}

function laugh(my: number): void {
  R(21, my - 1, 6, 1, DARK_MOUTH);
  R(22, my, 4, 2, DARK_MOUTH);
  R(23, my + 1, 2, 1, '#e87a8a');
  R(23, my - 1, 2, 1, '#ffffff');
}

function roundMouth(my: number): void {
  R(23, my - 1, 2, 3, DARK_MOUTH);
  P(23, my + 1, '#c85a6a');
}

/** A line of four pixels whose corners turn up (−1) or down (1). */
function lips(my: number, turn: number, colour: string, corners = colour): void {
  R(22, my, 4, 1, colour);
  P(21, my + turn, corners);
  P(26, my + turn, corners);
}

export function mouth({ s, face, my }: Bust): void {
  const { lip, skin } = s;
  switch (face.mouth) {
    case 'smile':
      lips(my, -1, lip);
      break;
    case 'laugh':
      laugh(my);
      break;
    case 'o':
      roundMouth(my);
      break;
    case 'frown':
      lips(my, 1, lip);
      break;
    case 'side':
      R(24, my, 3, 1, lip);
      P(27, my - 1, lip);
      break;
    case 'flat':
      R(22, my, 4, 1, dk(skin, 0.4));
      break;
    default:
      // The mouth at rest is a faint smile: its colours are mixed with skin, the corners more than
      // the middle.
      lips(my, -1, mix(skin, lip, 0.7), mix(skin, lip, 0.4));
  }
}

export function blush({ s, face, fy }: Bust): void {
  // Children and teens have at least level 1, since a blush of 0 falls through to it. From level 2
  // on the tone is deeper and a pixel is added above.
  const level = face.blush || (s.body === 'child' || s.body === 'teen' ? 1 : 0);
  if (!level || s.acc.has('mask')) return;
  for (const x of [14, 30]) {
    R(x, fy + 3, 4, 1, level > 1 ? DEEP_BLUSH : BLUSH);
    if (level > 1) P(x + 1, fy + 2, BLUSH);
  }
}

export function linesOfAge(b: Bust): void {
  const { s, ey, my } = b;
  if (s.body !== 'elder') return;
  P(14, ey + 4, s.skinD);
  P(33, ey + 4, s.skinD);
  P(20, my - 2, s.skinD);
  P(28, my - 2, s.skinD);
  // Only where no fringe or hat covers the brow. An elder's short hair repaints this row with
  // skin, so a line drawn before the hair would be lost.
  if (bareBrow(b)) R(21, ey - 5, 6, 1, mix(s.skin, s.skinD, 0.5));
}

export function glasses({ s, ey }: Bust): void {
  if (!s.acc.has('glasses')) return;
  const rim = s.body === 'elder' ? '#a8884a' : '#3a3a4a';
  // Each rim is nine columns wide and encloses the box of its eye, columns 15–19 or 28–32, with a
  // free column on both sides.
  for (const x of [13, 26]) {
    R(x, ey - 1, 9, 1, rim);
    R(x, ey + 6, 9, 1, rim);
    R(x, ey, 1, 6, rim);
    R(x + 8, ey, 1, 6, rim);
  }
  R(22, ey, 4, 1, rim);
  P(20, ey + 5, 'rgba(255,255,255,0.6)');
  P(33, ey + 5, 'rgba(255,255,255,0.6)');
}

/**
 * The cloth has a fixed place and only the loops follow `rx`. It spans the rows of nose and mouth,
 * so it hides them only if it is painted after them.
 */
export function mask({ s, fy, rx }: Bust): void {
  if (!s.acc.has('mask')) return;
  line(24 - rx, fy + 1, 16, fy + 3, '#d8d8e0');
  line(24 + rx, fy + 1, 31, fy + 3, '#d8d8e0');
  R(17, fy + 2, 14, 7, '#f4f4f8');
  R(17, fy + 2, 14, 1, '#ffffff');
  R(17, fy + 8, 14, 1, '#d8d8e0');
}
