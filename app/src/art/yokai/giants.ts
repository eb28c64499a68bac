// The flying strip of cotton, the wall on legs and the drumming ogre: the large yokai with a picture for each of the eight frames.
import { mix } from '../kit';
import { ball, ell, INK, LIFT_L, LIFT_R, line, M, MP, P, type Painter, R, round, SWING, TEAR, WHITE } from './brush';

/** Not quite a full turn, as in all living details. */
export const TURN = 6.283;

const SHADE = '#bcc4dc';
const SEAM = '#8a94b8';

const ittanMomen: Painter = (x, f, e) => {
  const phase = (f * TURN) / 8;
  // Whole rows for the head and arms: 0 in frames 0 and 4, 1 in frames 1 to 3, and -1 in frames 5
  // to 7.
  const h = round(Math.sin(phase));
  for (let c = 2; c <= 26; c++) {
    // u runs from 1 at the tail to 0 at the head. The wave swings by 4 rows at the tail and by 0.6
    // at the head, while the share of h grows towards the head, so the strip meets it at any
    // height.
    const u = (26 - c) / 24;
    const middle = 9 + h * (1 - u) + Math.sin(phase - 0.42 * c) * (0.6 + 3.4 * u);
    const thick = Math.max(2, round(4 - 1.8 * u));
    const top = round(middle - thick / 2);
    P(x, c, top - 1, SEAM);
    P(x, c, top + thick, SEAM);
    R(x, c, top, 1, thick, (c + f) % 6 ? WHITE : SHADE);
    P(x, c, top + thick - 1, SHADE);
    // Loose threads at the tail: columns 2 to 4 take turns by frame, fraying at the lower edge for
    // odd columns and at the upper one for even.
    if (c < 5 && (c + f) % 2) P(x, c - 1, c % 2 ? top + thick - 1 : top, SHADE);
  }
  // SWING is split by sign, so the upper arm lifts in frames 1 and 2 and the lower one drops in
  // frames 5 and 6.
  const [up, down] = [Math.max(0, SWING[f]), Math.max(0, -SWING[f])];
  R(x, 22, 5 + h - up, 2, 2, WHITE);
  P(x, 21, 5 + h - up, SEAM);
  R(x, 22, 12 + h + down, 2, 2, SHADE);
  P(x, 21, 13 + h + down, SEAM);
  const top = 6 + h;
  R(x, 24, top - 1, 7, 8, SEAM);
  R(x, 25, top, 5, 6, WHITE);
  R(x, 25, top + 5, 5, 1, SHADE);
  // Opens the seam on the left side of the head, so that the cloth runs into it without a line
  // between.
  R(x, 24, top + 1, 1, 4, WHITE);
  const eyeRow = top + 2;
  for (const c of [26, 28]) {
    if (e === 'joy') {
      P(x, c, eyeRow - 1, INK);
      P(x, c === 26 ? 25 : 29, eyeRow, INK);
    } else if (e === 'blink') P(x, c, eyeRow, '#7a7a94');
    else if (e === 'sad') P(x, c, eyeRow + 1, INK);
    else R(x, c, eyeRow - 1, 1, 2, INK);
  }
  if (e === 'sad') P(x, 25, eyeRow + 2, TEAR);
  P(x, 27, top + 4, e === 'joy' ? '#e85a7a' : '#c87a8a');
  P(x, 25, top + 3, '#ffb8c0');
  P(x, 29, top + 3, '#ffb8c0');
};

/**
 * The left foot is up in frames 1 to 3, the right one in 5 to 7. Two rows is the limit: at three
 * the foot would reach row 25, which the wall paints over.
 */
const WALL_LIFT_L = [0, 1, 2, 1, 0, 0, 0, 0];
const WALL_LIFT_R = [0, 0, 0, 0, 0, 1, 2, 1];
const PLASTER = '#cabd9c';
const DARK = '#857a62';

function wall(x: Parameters<Painter>[0], q: number): void {
  // With q = 1 the wall is a column wider on each side and a row lower, while its bottom stays at
  // row 25.
  const [left, right, top] = [4 - q, 28 + q, 3 + q];
  const w = right - left + 1;
  R(x, left, top, w, 26 - top, PLASTER);
  const joint = mix(PLASTER, DARK, 0.4);
  for (let course = 0, y = top + 5; y < 26; course++, y += 5) {
    R(x, left, y, w, 1, DARK);
    // Every other course starts its joints four columns further on, half the spacing of eight.
    // With left = 4 they fall on 7, 15, 23 and then on 11, 19, 27.
    for (let c = left + (course % 2 ? 7 : 3); c < right; c += 8) R(x, c, y - 4, 1, 4, joint);
  }
  R(x, left, top, 1, 26 - top, '#ece2c8');
  R(x, right, top, 1, 26 - top, DARK);
  R(x, left, 25, w, 1, '#6a604c');
  // Moss, with two flowers.
  R(x, left, top, w, 2, '#5a8e44');
  for (let c = left; c <= right; c += 2) P(x, c, top + 2, c % 4 ? '#5a8e44' : '#8aba5a');
  for (let c = left + 1; c <= right; c += 3) P(x, c, top, '#8aba5a');
  // Erases the two upper corners to round them. This has to follow the stone and the moss, which
  // both paint there.
  x.clearRect(left, top, 1, 1);
  x.clearRect(right, top, 1, 1);
  for (const [c, petals] of [
    [8, '#ffffff'],
    [24, '#ff9ac0'],
  ] as const) {
    // The petals reach up to top - 3, which is row 0 when q is 0, so the wall can't start any
    // higher.
    R(x, c - 1, top - 2, 3, 1, petals);
    R(x, c, top - 3, 1, 3, petals);
    P(x, c, top - 2, '#ffd24a');
  }
  line(x, 25, top + 4, 23, top + 7, '#5a5040');
  line(x, 23, top + 7, 25, top + 10, '#5a5040');
}

const nurikabe: Painter = (x, f, e) => {
  // The wall settles in frames 0 and 4, just when both feet are on the ground.
  const q = f % 4 ? 0 : 1;
  for (const [column, up] of [
    [8, WALL_LIFT_L[f]],
    [20, WALL_LIFT_R[f]],
  ]) {
    R(x, column, 26, 5, 3 - up, '#a89a7a');
    R(x, column + 4, 26, 1, 3 - up, DARK);
    R(x, column - 1, 28 - up, 7, 2, '#8a7e64');
    R(x, column - 1, 28 - up, 7, 1, '#b0a280');
  }
  wall(x, q);
  const [lower, higher] = [Math.max(0, SWING[f]), Math.max(0, -SWING[f])];
  // The hands move outward with the wall and keep touching it. At q = 1 they fill columns 0 to 2
  // and 30 to 32, the very edges of the sprite.
  R(x, 1 - q, 14 + lower, 3, 3, PLASTER);
  R(x, 1 - q, 17 + lower, 3, 2, '#a89a7a');
  R(x, 29 + q, 14 + higher, 3, 3, '#a89a7a');
  R(x, 29 + q, 17 + higher, 3, 2, DARK);
  const y = 13 + q;
  // Plain plaster around a sleepy face.
  R(x, 8, y - 2, 17, 9, PLASTER);
  for (const left of [10, 20]) {
    const out = left === 10 ? left - 1 : left + 3;
    if (e === 'joy') {
      R(x, left, y, 3, 1, INK);
      P(x, left - 1, y + 1, INK);
      P(x, left + 3, y + 1, INK);
      continue;
    }
    if (e === 'blink') {
      R(x, left, y + 1, 3, 1, INK);
      continue;
    }
    // Heavy lids.
    R(x, left, y - 1, 3, 1, '#6a5e4a');
    R(x, left, y, 3, 1, INK);
    R(x, left, y + 1, 3, 1, WHITE);
    P(x, left + 1, y + 1, INK);
    // The outer corner drops a row when he is sad.
    P(x, out, y + (e === 'sad' ? 1 : 0), INK);
  }
  if (e === 'sad') {
    R(x, 10, y + 2, 1, 2, TEAR);
    R(x, 14, y + 4, 5, 1, '#5a3a34');
    M(x, 13, y + 5, 1, 1, '#5a3a34', 16);
  } else {
    R(x, 14, y + 5, 5, 1, '#5a3a34');
    MP(x, 13, y + 4, '#5a3a34', 16);
  }
  M(x, 8, y + 3, 2, 1, '#f0a898', 16);
};

/** The angle of his arm: raised by steps, struck, and brought back. */
const ONI_A = [-0.2, -0.8, -1.4, -1.9, 0.55, 0.35, 0.15, 0];
const RED = ['#ff8a64', '#e0503a', '#a8302a'] as const;

function drumArm(x: Parameters<Painter>[0], f: number, b: number): void {
  const a = ONI_A[f];
  const at = (px: number, py: number, reach: number) =>
    [round(px + reach * Math.cos(a)), round(py + reach * Math.sin(a))] as const;
  const [hx, hy] = at(24, 15 + b, 4);
  // Held out to the side, the stick is seen from its end: the knob stays in the picture.
  const room = Math.cos(a) > 0 ? (31 - hx) / Math.cos(a) : 7;
  // Less than the full 7 where the picture ends: at angle 0 the hand is at column 28, so the stick
  // gets 3 and its tip stops at 31, leaving column 32 for the knob.
  const [ex, ey] = at(hx, hy, Math.min(7, room));
  line(x, 24, 15 + b, hx, hy, RED[1]);
  line(x, 24, 16 + b, hx, hy + 1, RED[2]);
  line(x, hx, hy, ex, ey, '#c89a5a');
  line(x, hx, hy + 1, ex, ey + 1, '#8a5e30');
  R(x, ex - 1, ey - 1, 3, 3, '#e8c080');
  P(x, ex + 1, ey + 1, '#a8743e');
  R(x, hx - 1, hy - 1, 3, 3, RED[0]);
}

function oniFace(x: Parameters<Painter>[0], b: number, e: string): void {
  const y = 7 + b;
  for (const left of [11, 19]) {
    R(x, left === 11 ? 10 : 19, y - 2, 4, 1, '#3a1a1e');
    if (e === 'joy') {
      R(x, left, y, 3, 1, INK);
      P(x, left - 1, y + 1, INK);
      P(x, left + 3, y + 1, INK);
    } else if (e === 'blink') R(x, left, y + 1, 3, 1, INK);
    else if (e === 'sad') {
      R(x, left, y + 1, 3, 1, INK);
      P(x, left === 11 ? 11 : 21, y, INK);
    } else {
      R(x, left, y, 3, 3, WHITE);
      // The left pupil is moved a column and the right one isn't, so both look towards the nose.
      R(x, left + (left === 11 ? 1 : 0), y + 1, 2, 2, INK);
      P(x, left + (left === 11 ? 1 : 0), y + 1, WHITE);
    }
  }
  if (e === 'sad') R(x, 11, y + 2, 1, 2, TEAR);
  R(x, 15, y + 2, 3, 2, RED[2]);
  R(x, 15, y + 2, 2, 1, RED[0]);
  if (e === 'sad') R(x, 13, y + 6, 7, 1, '#5a1418');
  else {
    R(x, 12, y + 5, 9, 2, '#5a1418');
    R(x, 13, y + 5, 7, 1, WHITE);
    R(x, 15, y + 6, 3, 1, '#ff7a7a');
    MP(x, 12, y + 4, WHITE, 16);
  }
  MP(x, 10, y + 4, '#ffb08a', 16);
  MP(x, 9, y + 4, '#ffb08a', 16);
}

const oni: Painter = (x, f, e) => {
  for (const [column, up, out] of [
    [11, LIFT_L[f], 9],
    [18, LIFT_R[f], 18],
  ]) {
    R(x, column, 24, 4, 5 - up, RED[1]);
    R(x, column + 3, 24, 1, 5 - up, RED[2]);
    R(x, out, 29 - up, 6, 1, '#5a2420');
  }
  // Only the blow in frame 4 presses the body down a row. The feet don't take b, and both stand on
  // the ground then.
  const b = f === 4 ? 1 : 0;
  ball(x, 16, 18 + b, 9, 7, RED);
  ell(x, 16, 19 + b, 5, 4, '#f07a58');
  // The wrap of a tiger's skin.
  R(x, 7, 21 + b, 19, 4, '#f4c040');
  R(x, 7, 21 + b, 19, 1, '#ffe08a');
  for (let c = 8; c < 26; c += 3) R(x, c, 22 + b, 1, 3, '#3a2418');
  for (let c = 7; c < 26; c += 2) P(x, c, 25 + b, '#f4c040');
  R(x, 5, 15 + b, 3, 6, RED[1]);
  R(x, 5, 15 + b, 1, 6, RED[0]);
  R(x, 5, 21 + b, 3, 2, RED[0]);
  ball(x, 16, 8 + b, 8, 7, RED);
  ell(x, 16, 3 + b, 7, 2, '#3a2234');
  // Curl by curl.
  for (let c = 9; c <= 23; c += 2) {
    P(x, c, 5 + b, '#3a2234');
    P(x, c, 3 + b, '#7a5874');
  }
  for (let c = 11; c <= 21; c += 4) {
    R(x, c - 1, b, 3, 1, '#3a2234');
    P(x, c, 1 + b, '#7a5874');
  }
  // Horns: the outer edge stays at columns 9 and 23, and below the one-pixel tip they widen
  // inward. The tips are at row 0 when b is 0, so the body may sink but not rise.
  for (let i = 0; i < 4; i++) M(x, 9, i + b, i ? 2 : 1, 1, i > 2 ? '#c8b07a' : '#f8ecc8', 16);
  oniFace(x, b, e);
  // Last, because the raised stick crosses the head: in frame 3 its tip is at column 21, row 4.
  drumArm(x, f, b);
};

/**
 * The index asks these painters for frames 0 to 7 and adds neither derived frames nor living
 * touches, so all movement has to be in the painters.
 */
export const GIANTS = { ittan_momen: ittanMomen, nurikabe, oni };
