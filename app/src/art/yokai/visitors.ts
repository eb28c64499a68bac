// Temple child, snow maiden and the head on the well rope: yokai of the standard size that have a picture for each of the eight frames.
import {
  BOB,
  ball,
  ell,
  INK,
  LIFT_L,
  LIFT_R,
  line,
  M,
  MP,
  P,
  type Painter,
  R,
  type Shades,
  SWING,
  TEAR,
  twin,
  WHITE,
} from './brush';

/**
 * Each letter needs an entry in the palette that hitotsume hands to twin; the dot has none. The
 * rows must stay equally long.
 */
const ROBE = ['..lkkwkk', '.lkkkkwk', '.lkkkkkw', '.lyyyyyy', '.loooooo', '.lkkkkkk', '..lkkkkk'];

/** Rows by which the arms hang lower. */
const armsAt = (f: number) => [Math.max(0, SWING[f]), Math.max(0, -SWING[f])] as const;

/**
 * Legs and feet take no b: they move only with LIFT_L and LIFT_R, so the child stays on the ground
 * while everything from the arms up rides on BOB. Later calls paint over earlier ones, so the
 * order runs from back to front.
 */
const hitotsume: Painter = (x, f, e) => {
  const b = BOB[f];
  for (const [column, up, out] of [
    [9, LIFT_L[f], 8],
    [14, LIFT_R[f], 14],
  ]) {
    // A lift of 1 moves leg, thong and sandal up together, from rows 19, 20 and 21 to 18, 19 and
    // 20.
    R(x, column, 19 - up, 2, 2, '#f0d0b0');
    R(x, out, 21 - up, 3, 1, '#c8a050');
    P(x, column, 20 - up, '#d8343e');
  }
  // One value serves both arms: a SWING of 2 gives [2, 0], one of -1 gives [0, 1], so at most one
  // arm hangs lower at a time.
  const [left, right] = armsAt(f);
  R(x, 5, 14 + b + left, 2, 4, '#2a3e72');
  R(x, 5, 18 + b + left, 2, 1, '#f0d0b0');
  R(x, 18, 14 + b + right, 2, 4, '#22305a');
  R(x, 18, 18 + b + right, 2, 1, '#f0d0b0');
  twin(x, ROBE, { l: ['#6a80c0', '#22305a'], k: '#3a4e8e', w: '#f4f0e8', y: '#f2c84a', o: '#c8962a' }, 12 + b);
  ball(x, 12, 7 + b, 7, 6, ['#ffe8d0', '#f4d4b4', '#d4a888']);
  R(x, 8, 2 + b, 3, 1, WHITE);
  MP(x, 5, 9 + b, '#e8c0a0');
  ell(x, 12, 7 + b, 4, 3, '#a87058');
  if (e === 'joy' || e === 'blink') {
    // Even closed it is one large eye.
    ell(x, 12, 7 + b, 3, 3, '#e8b894');
    // The ends of the lid lie on row 7 + b. Joy puts its middle on row 6 + b, an upward arch; a
    // blink puts it on 8 + b, so it sags.
    const arc = e === 'joy' ? -1 : 1;
    R(x, 10, 7 + b + arc, 5, 1, INK);
    MP(x, 9, 7 + b, INK);
    if (e === 'joy') MP(x, 9, 8 + b, INK);
  } else {
    ell(x, 12, 7 + b, 3, 3, WHITE);
    R(x, 10, 4 + b, 5, 1, INK);
    R(x, 11, 6 + b, 3, 3, '#8a5a2a');
    R(x, 12, 6 + b, 2, 2, INK);
    P(x, 11, 6 + b, WHITE);
    // Has to follow the open eye, since it covers the upper part of it with skin and sets the
    // heavy lid on row 6 + b.
    if (e === 'sad') {
      R(x, 9, 4 + b, 7, 2, '#f4d4b4');
      R(x, 9, 6 + b, 7, 1, INK);
      R(x, 9, 10 + b, 1, 2, TEAR);
    }
  }
  R(x, 11, 2 + b, 3, 1, '#8a6a58');
  R(x, 11, 11 + b, 3, 1, '#8a2a2a');
  if (e === 'joy') MP(x, 10, 10 + b, '#8a2a2a');
  // The tongue is out in frames 2, 3, 6 and 7, so twice in each round of eight.
  if (e !== 'sad' && f % 4 > 1) {
    R(x, 11, 12 + b, 3, 2, '#ff7a9a');
    R(x, 12, 14 + b, 1, 1, '#e85a7a');
  }
  M(x, 6, 10 + b, 2, 1, '#ff9a9a');
};

/**
 * One entry for each frame. Neighbours differ by at most one, also from the last back to the
 * first, so nothing jumps when the loop closes. HAIR_ENDS follows DRIFT a frame or two late.
 */
const DRIFT = [0, 1, 1, 1, 0, -1, -1, -1];
const HAIR_ENDS = [0, 0, 1, 1, 1, 0, 0, -1];
const GOWN = [
  '...lkkwkk',
  '..lkkkkwk',
  '.llkkkkkw',
  'llskkbbbb',
  'llskkcccc',
  'llskkkkkk',
  'lls.lkkkk',
  'vv..lkkkk',
  '...lkkkkk',
  '...lkkkkk',
];
const VEIL = [
  '...HHhh',
  '..Hhhhh',
  '.Hhhhhh',
  '.Hhhhhf',
  'hhhhfff',
  'hhhffff',
  'hhfffff',
  'hhfffff',
  'hhfffff',
  'hh.ffff',
];

/**
 * Everything but the loose snow adds o. The back hair has to come first and the veil after the
 * gown, or they would cover the wrong parts.
 */
const yukiOnna: Painter = (x, f, e) => {
  const o = DRIFT[f];
  const sway = HAIR_ENDS[f];
  // Hair down to her hips, behind everything.
  M(x, 7, 8 + o, 3, 7, '#1c1a2a');
  R(x, 7 + sway, 15 + o, 3, 2, '#1c1a2a');
  R(x, 15 + sway, 15 + o, 3, 2, '#1c1a2a');
  twin(
    x,
    GOWN,
    { l: [WHITE, '#b0c8e0'], k: '#eaf4fc', s: '#a8c4dc', w: '#8ac8e8', b: '#7ac0ea', c: '#4a90c0', v: '#b0c8e0' },
    11 + o,
  );
  // No feet: her hem melts into the snow that goes with her.
  for (let c = 8; c <= 16; c++) P(x, c, 21 + o, c % 2 ? '#dcecf8' : '#b8d4ea');
  // Without o, so the snow stays on rows 22 and 23 while she floats. The shift holds for two
  // frames: 0 and 1 start at column 4, 2 and 3 at column 5, 6 and 7 at column 7.
  for (let c = 4 + (f >> 1); c <= 20; c += 3) P(x, c, 22 + (c % 2), WHITE);
  twin(x, VEIL, { H: ['#5a5a80', '#2a2840'], h: '#1c1a2a', f: '#f4f2fa' }, 1 + o);
  M(x, 6, 10 + o, 2, 4, '#1c1a2a');
  R(x, 10, 10 + o, 5, 1, '#d0d4e8');
  // A snowflake in it.
  R(x, 15, 3 + o, 3, 1, '#8ae0ff');
  R(x, 16, 2 + o, 1, 3, '#8ae0ff');
  P(x, 16, 3 + o, WHITE);
  // Joy lifts the middle of the eye above its ends, a blink is flat, and sorrow drops the outer
  // end by one row. Any other value of e gets the open eyes.
  if (e === 'joy') {
    M(x, 9, 6 + o, 2, 1, INK);
    MP(x, 8, 7 + o, INK);
    MP(x, 11, 7 + o, INK);
  } else if (e === 'blink') M(x, 9, 7 + o, 2, 1, INK);
  else if (e === 'sad') {
    M(x, 9, 7 + o, 2, 1, INK);
    MP(x, 8, 8 + o, INK);
    R(x, 9, 8 + o, 1, 2, TEAR);
  } else {
    // She looks down, under long lashes.
    M(x, 8, 7 + o, 3, 1, INK);
    M(x, 9, 8 + o, 2, 1, '#5a8ac0');
    MP(x, 8, 8 + o, INK);
  }
  P(x, 12, 9 + o, e === 'joy' ? '#e85a7a' : '#d8708a');
  MP(x, 8, 9 + o, '#f8c8d8');
};

/**
 * Added to 12, this puts the centre of the head between rows 11 and 14. The upper hand reaches to
 * cy - 10, so an entry below -2 would push it over the top edge.
 */
const SINK = [0, 1, 2, 2, 1, 0, -1, -1];
const MANE: Shades = ['#7a5a44', '#4a3222', '#2a1a14'];

const tsurubeOtoshi: Painter = (x, f, e) => {
  const cy = 12 + SINK[f];
  // The rope ends at cy - 7 and so grows with the fall: rows 0 to 7 at cy 14, only 0 to 4 at cy
  // 11. Adding f moves the dark strands from frame to frame.
  for (let y = 0; y <= cy - 7; y++) {
    P(x, 12, y, (y + f) % 3 ? '#d8b878' : '#7a5a32');
    P(x, 13, y, (y + f) % 3 ? '#a8824a' : '#5a3e22');
  }
  // Tufts stand out all around.
  for (const [from, to, y] of [
    [3, 1, -3],
    [2, 0, 1],
    [3, 1, 4],
    [5, 3, 6],
    [8, 7, 8],
  ]) {
    // Column 12 is the axis: a tuft from column 3 to 1 has its counterpart from 21 to 23, in a
    // darker shade.
    line(x, from, cy + y, to, cy + y + 1, MANE[1]);
    line(x, 24 - from, cy + y, 24 - to, cy + y + 1, MANE[2]);
  }
  ball(x, 12, cy, 10, 7, MANE);
  for (const [c, y] of [
    [6, -5],
    [9, -6],
    [15, -6],
    [4, -2],
    [19, -4],
  ])
    line(x, c, cy + y, c - 1, cy + y + 2, MANE[0]);
  ball(x, 12, cy + 1, 7, 5, ['#ffd0a0', '#f0b484', '#c8845a']);
  for (let c = 6; c <= 18; c++) R(x, c, cy - 4, 1, c % 3 ? 2 : 3, MANE[1]);
  // The second number is the cell beside the eye on its outer side. Only sorrow uses it, to let
  // the outer corners hang.
  for (const [left, out] of [
    [8, 7],
    [14, 17],
  ]) {
    if (e === 'joy') {
      R(x, left, cy - 1, 3, 1, INK);
      P(x, left - 1, cy, INK);
      P(x, left + 3, cy, INK);
    } else if (e === 'blink') R(x, left, cy, 3, 1, INK);
    else if (e === 'sad') {
      R(x, left, cy, 3, 1, INK);
      P(x, out, cy + 1, INK);
    } else {
      R(x, left, cy - 2, 3, 3, WHITE);
      R(x, left + 1, cy - 1, 2, 2, INK);
      P(x, left + 1, cy - 1, '#8a8a9a');
    }
  }
  if (e === 'sad') {
    R(x, 8, cy + 1, 1, 2, TEAR);
    R(x, 9, cy + 4, 7, 1, '#5a1a1a');
  } else {
    R(x, 8, cy + 3, 9, 2, '#5a1a1a');
    R(x, 9, cy + 3, 7, 1, WHITE);
    MP(x, 7, cy + 2, '#5a1a1a');
    R(x, 11, cy + 5, 3, 1, '#5a1a1a');
  }
  MP(x, 6, cy + 2, '#ff9a80');
  // Little hands hold on to the rope; a leaf came along from the tree.
  line(x, 9, cy - 6, 10, cy - 7, '#c8845a');
  line(x, 15, cy - 6, 15, cy - 8, '#c8845a');
  R(x, 10, cy - 8, 3, 2, '#ffd0a0');
  R(x, 12, cy - 10, 3, 2, '#f0b484');
  R(x, 17, cy - 7, 4, 2, '#6aba4a');
  P(x, 21, cy - 8, '#6aba4a');
  P(x, 18, cy - 7, '#a8e070');
};

export const VISITORS = { hitotsume, yuki_onna: yukiOnna, tsurube_otoshi: tsurubeOtoshi };
