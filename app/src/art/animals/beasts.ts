// The small sprites of those on four legs.
import type { Ctx } from '../surface';
import { bob, E, INK, legs4, P, type Painter, R } from './brush';

const DEER = {
  main: '#a8703e',
  light: '#c48c56',
  dark: '#7a5030',
  cream: '#ead8b4',
  white: '#f8f2e4',
  hoof: '#2a2226',
};

/**
 * `left` and `top` are the corner of the 4 × 3 skull; the ear lies one column before it and the
 * muzzle one after, so the head takes columns left − 1 to left + 4. The ink nose must follow the
 * muzzle, whose upper pixel it replaces.
 */
function deerHead(x: Ctx, left: number, top: number, shut: boolean, earUp = false): void {
  const { main, light, dark, cream } = DEER;
  R(x, left, top, 4, 3, main);
  R(x, left, top, 3, 1, light);
  R(x, left + 4, top + 1, 1, 2, main);
  P(x, left + 4, top + 1, INK);
  P(x, left + 3, top + 2, cream);
  P(x, left + 2, top + 1, shut ? dark : INK);
  P(x, left - 1, top - (earUp ? 1 : 0), dark);
}

const deer: Painter = (x, anim, f) => {
  const { main, light, dark, cream, white, hoof } = DEER;
  // Lying down ignores `f`. Asleep, the neck is left out and the head drops from row 4 to 11,
  // beside the body.
  if (anim === 'sit' || anim === 'sleep') {
    const asleep = anim === 'sleep';
    E(x, 8, 11, 6, 2, main);
    R(x, 5, 9, 6, 1, light);
    for (const spot of [5, 8, 10]) P(x, spot, 11, cream);
    R(x, 1, 11, 2, 2, white);
    R(x, 4, 14, 8, 1, dark);
    if (!asleep) R(x, 12, 6, 2, 5, main);
    deerHead(x, 12, asleep ? 11 : 4, asleep);
    return;
  }
  const up = bob(anim, f);
  // Legs come before the body, so the belly stripe stays on top where they meet. They are given no
  // `up`, since `legs4` works out the same lift from `anim` and `f` and lengthens them to reach
  // the body.
  legs4(x, f, anim, { columns: [4, 5, 11, 12], top: 10, length: 5, main, dark, hoof });
  E(x, 8, 8 - up, 5, 2, main);
  R(x, 5, 6 - up, 7, 1, light);
  R(x, 5, 10 - up, 7, 1, cream);
  R(x, 2, 7 - up, 2, 2, white);
  for (const [sx, sy] of [
    [5, 7],
    [7, 8],
    [9, 7],
    [11, 8],
  ])
    P(x, sx, sy - up, cream);
  // Frame 3 falls through to the standing pose, so a grazing deer raises its head in that frame.
  if (anim === 'eat' && f < 3) {
    R(x, 12, 7, 2, 3, main);
    R(x, 13, 9, 2, 3, main);
    deerHead(x, 13, 12, false);
    return;
  }
  R(x, 11, 4 - up, 2, 4, main);
  // `back` draws the head one column towards the body for a single frame; idling instead raises
  // the ear in frame 1 and shuts the eye in frame 3.
  const back = anim === 'look' && f === 1 ? 1 : 0;
  deerHead(x, 12 - back, 2 - up, anim === 'idle' && f === 3, anim === 'idle' && f === 1);
};

const MONKEY = { fur: '#8a7a6a', light: '#aa9a88', dark: '#625446', face: '#d8605a' };

/**
 * Unlike the other heads here, this one is placed by its centre: the face covers cx to cx + 2,
 * with the eye in its middle.
 */
function monkeyHead(x: Ctx, cx: number, cy: number, shut: boolean): void {
  E(x, cx, cy, 2, 2, MONKEY.light);
  R(x, cx, cy - 1, 3, 3, MONKEY.face);
  P(x, cx + 1, cy, shut ? '#a03a3a' : INK);
}

const monkey: Painter = (x, anim, f) => {
  const { fur, light, dark, face } = MONKEY;
  // On all fours the body stays level even when running. The sitting pose below serves any other
  // clip, eating included.
  if (anim === 'walk' || anim === 'run') {
    legs4(x, f, anim, { columns: [3, 4, 8, 9], top: 8, length: 3, main: fur, dark });
    E(x, 5, 6, 4, 2, fur);
    R(x, 3, 4, 5, 1, light);
    monkeyHead(x, 9, 3, false);
    return;
  }
  const asleep = anim === 'sleep';
  E(x, 4, 7, 3, 3, fur);
  R(x, 2, 5, 2, 2, light);
  R(x, 3, 10, 6, 1, dark);
  P(x, 0, 9, dark);
  const back = anim === 'look' && f === 1 ? 1 : 0;
  monkeyHead(x, 7 - back, asleep ? 4 : 2, asleep || (anim === 'idle' && f === 2));
  if (anim !== 'eat') {
    R(x, 6, 8, 2, 1, face);
    return;
  }
  // The hand alternates between rows 5 and 4, and the arm is 8 − hand rows long, 3 or 4, so its
  // lower end stays at row 7 while hand and morsel rise together.
  const hand = 5 - (f % 2);
  R(x, 6, hand, 1, 8 - hand, dark);
  P(x, 8, hand, face);
  P(x, 9, hand, '#e8c040');
};

const TANUKI = { main: '#8c6a48', light: '#ae8a62', dark: '#3a2a26', belly: '#c8a87a' };

/**
 * Takes the clip and frame to work the eye itself: the white pixel on the dark mask vanishes in
 * frame 3 of idling as a blink, and looking adds a second one to its left in frame 1, so the head
 * need not move.
 */
function tanukiHead(x: Ctx, left: number, top: number, anim: string, f: number): void {
  const { main, light, dark, belly } = TANUKI;
  R(x, left, top, 4, 4, main);
  R(x, left, top, 3, 1, light);
  P(x, left, top - 1, dark);
  P(x, left + 3, top - 1, dark);
  R(x, left + 1, top + 1, 3, 2, dark);
  R(x, left + 3, top + 2, 2, 2, belly);
  P(x, left + 4, top + 2, INK);
  if (anim !== 'idle' || f !== 3) P(x, left + 2, top + 1, '#ffffff');
  if (anim === 'look' && f === 1) P(x, left + 1, top + 1, '#ffffff');
}

const tanuki: Painter = (x, anim, f) => {
  const { main, light, dark, belly } = TANUKI;
  // Curled up, the face is only suggested by a pale patch with a dark bar, so `tanukiHead` is not
  // called.
  if (anim === 'sleep') {
    E(x, 6, 6, 5, 2, main);
    R(x, 4, 4, 5, 1, light);
    R(x, 7, 6, 4, 2, light);
    R(x, 8, 7, 3, 1, dark);
    R(x, 3, 8, 5, 1, belly);
    R(x, 1, 7, 2, 1, dark);
    return;
  }
  const up = bob(anim, f);
  legs4(x, f, anim, { columns: [3, 4, 8, 9], top: 7, length: 2, main: dark, dark });
  R(x, 0, 4 - up, 3, 3, light);
  R(x, 1, 4 - up, 1, 3, dark);
  E(x, 6, 5 - up, 4, 2, main);
  R(x, 4, 3 - up, 4, 1, light);
  R(x, 4, 7 - up, 5, 1, belly);
  tanukiHead(x, 8, anim === 'eat' ? 5 : 2 - up, anim, f);
};

const FOX = { main: '#e8823a', light: '#f8a85a', dark: '#b8582a', white: '#fff2e2', paw: '#4a2a26' };

function foxHead(x: Ctx, left: number, top: number, shut = false): void {
  const { main, light, dark, white } = FOX;
  P(x, left, top - 1, dark);
  P(x, left + 2, top - 1, dark);
  R(x, left, top, 3, 2, main);
  P(x, left + 1, top, light);
  R(x, left, top + 2, 4, 1, white);
  R(x, left + 3, top + 1, 1, 1, main);
  P(x, left + 4, top + 1, INK);
  P(x, left + 2, top + 1, shut ? dark : INK);
}

const SWAY = [0, 1, 0, -1];

const fox: Painter = (x, anim, f) => {
  const { main, light, dark, white, paw } = FOX;
  if (anim === 'sleep') {
    E(x, 7, 6, 5, 2, main);
    R(x, 5, 4, 5, 1, light);
    foxHead(x, 8, 5, true);
    // The tail comes after the head so that it lies over the chin.
    R(x, 3, 7, 6, 2, dark);
    R(x, 9, 8, 3, 1, white);
    return;
  }
  if (anim === 'sit') {
    R(x, 1, 7, 5, 2, main);
    R(x, 0, 7, 2, 2, white);
    E(x, 7, 6, 2, 2, main);
    R(x, 8, 3, 2, 5, main);
    R(x, 9, 4, 1, 4, white);
    R(x, 9, 8, 2, 1, paw);
    foxHead(x, 8, 1);
    return;
  }
  const up = bob(anim, f);
  // A larger row is lower, so idling moves the tail through rows 4, 5, 4, 3. `SWAY` has four
  // entries; an idle frame past 3 would give NaN here.
  const tail = 4 - up + (anim === 'idle' ? SWAY[f] : 0);
  legs4(x, f, anim, { columns: [4, 5, 10, 11], top: 6, length: 3, main, dark, hoof: paw });
  R(x, 1, tail, 4, 2, main);
  R(x, 0, tail, 2, 2, white);
  R(x, 3, 4 - up, 9, 2, main);
  R(x, 4, 3 - up, 7, 1, light);
  R(x, 5, 6 - up, 5, 1, white);
  if (anim === 'eat' && f < 3) foxHead(x, 10, 6);
  else foxHead(x, 10 - (anim === 'look' && f === 1 ? 1 : 0), 2 - up);
};

const BOAR = { main: '#5a4434', light: '#7a604a', dark: '#3a2c22', hoof: '#1e1820' };

/**
 * The columns are fixed and callers choose just the row, so the boar has no turn of the head for
 * `look`.
 */
function boarHead(x: Ctx, top: number, shut = false): void {
  const { main, light, dark } = BOAR;
  P(x, 11, top - 1, dark);
  R(x, 10, top, 4, 4, main);
  R(x, 10, top, 3, 1, light);
  R(x, 14, top + 1, 1, 3, dark);
  R(x, 15, top + 1, 1, 3, '#c89a8a');
  P(x, 13, top + 3, '#f4ecd8');
  P(x, 12, top + 1, shut ? dark : INK);
}

const boar: Painter = (x, anim, f) => {
  const { main, light, dark, hoof } = BOAR;
  const asleep = anim === 'sleep';
  const up = bob(anim, f);
  // Counted downwards, unlike `up`: 2 when asleep, −1 in the lifted frames of a run, else 0. Body,
  // back, bristles and tail all add it, so they move as one.
  const low = asleep ? 2 : -up;
  if (asleep) R(x, 3, 9, 10, 1, dark);
  else legs4(x, f, anim, { columns: [4, 5, 11, 12], top: 8, length: 2, main: dark, dark: hoof });
  E(x, 7, 5 + low, 5, 2, main);
  R(x, 3, 3 + low, 8, 1, light);
  for (let i = 3; i < 11; i += 2) P(x, i, 2 + low, dark);
  P(x, 1, 5 + low, dark);
  P(x, 1, 6 + low, dark);
  // `f % 2` makes the feeding snout root between rows 5 and 6.
  boarHead(x, asleep ? 6 : anim === 'eat' ? 5 + (f % 2) : 3 - up, asleep);
};

const CAT = { main: '#e89848', light: '#f8ba6a', dark: '#b8682e', white: '#fff0dc' };

/**
 * The face is turned to the viewer, so both eyes show, and `shut` has to darken the two.
 */
function catHead(x: Ctx, left: number, top: number, shut: boolean): void {
  const { main, light, dark, white } = CAT;
  P(x, left, top - 1, dark);
  P(x, left + 3, top - 1, dark);
  R(x, left, top, 4, 3, main);
  R(x, left + 1, top, 2, 1, light);
  R(x, left + 2, top + 2, 2, 1, white);
  P(x, left + 1, top + 1, shut ? dark : '#3a5a2a');
  P(x, left + 3, top + 1, shut ? dark : '#3a5a2a');
}

const CURL = [0, 1, 2, 1];

const cat: Painter = (x, anim, f) => {
  const { main, light, dark, white } = CAT;
  if (anim === 'sleep') {
    E(x, 5, 5, 4, 2, main);
    R(x, 3, 3, 4, 1, light);
    R(x, 3, 5, 1, 2, dark);
    catHead(x, 6, 5, true);
    R(x, 1, 7, 5, 1, dark);
    return;
  }
  if (anim === 'sit' || anim === 'idle' || anim === 'look') {
    R(x, 1, 7, 3, 1, main);
    P(x, 0, 7 - CURL[f % 4], dark);
    // Fills the column from under the tip down to row 7. With a curl of 2 the tip is at row 5 and
    // this covers rows 6 and 7; with 0 it has no rows.
    R(x, 0, 8 - CURL[f % 4], 1, CURL[f % 4], main);
    E(x, 4, 6, 2, 1, main);
    R(x, 4, 4, 3, 3, main);
    R(x, 7, 4, 1, 3, white);
    R(x, 6, 7, 2, 1, white);
    catHead(x, 5 - (anim === 'look' && f === 1 ? 1 : 0), 1, anim === 'idle' && f === 3);
    return;
  }
  const up = bob(anim, f);
  legs4(x, f, anim, { columns: [3, 4, 7, 8], top: 6, length: 2, main, dark, hoof: white });
  R(x, 2, 4 - up, 7, 2, main);
  R(x, 3, 3 - up, 5, 1, light);
  for (const stripe of [3, 5]) P(x, stripe, 4 - up, dark);
  R(x, 1, 2 - up, 1, 3, main);
  P(x, 0, 1 - up, dark);
  catHead(x, 7, anim === 'eat' ? 5 : 2 - up, false);
};

const DOG = { main: '#d8924a', light: '#ecb070', dark: '#a86a32', cream: '#fff2dc' };

function dogHead(x: Ctx, left: number, top: number, shut = false): void {
  const { main, light, dark, cream } = DOG;
  P(x, left, top - 1, dark);
  P(x, left + 2, top - 1, dark);
  R(x, left, top, 4, 4, main);
  R(x, left, top, 3, 1, light);
  R(x, left + 2, top + 2, 3, 2, cream);
  P(x, left + 4, top + 2, INK);
  P(x, left + 2, top + 1, shut ? dark : INK);
}

/**
 * Running is absent: its bob already lifts the tail with the body on odd frames, and a wag in the
 * same frames would double that.
 */
const WAGS = new Set(['idle', 'look', 'walk']);

const dog: Painter = (x, anim, f) => {
  const { main, light, dark, cream } = DOG;
  if (anim === 'sleep') {
    E(x, 6, 7, 5, 2, main);
    R(x, 4, 5, 5, 1, light);
    dogHead(x, 7, 6, true);
    R(x, 1, 8, 5, 2, dark);
    P(x, 6, 9, cream);
    return;
  }
  if (anim === 'sit') {
    R(x, 1, 6, 2, 2, cream);
    E(x, 5, 7, 3, 2, main);
    R(x, 6, 4, 3, 5, main);
    R(x, 8, 5, 1, 4, cream);
    R(x, 8, 9, 2, 1, cream);
    dogHead(x, 7, 1);
    return;
  }
  const up = bob(anim, f);
  const wag = WAGS.has(anim) ? f % 2 : 0;
  legs4(x, f, anim, { columns: [3, 4, 9, 10], top: 7, length: 3, main, dark, hoof: cream });
  R(x, 1, 2 - up - wag, 2, 3, main);
  P(x, 3, 2 - up - wag, cream);
  R(x, 2, 4 - up, 9, 3, main);
  R(x, 3, 4 - up, 6, 1, light);
  R(x, 4, 7 - up, 5, 1, cream);
  const back = anim === 'look' && f === 1 ? 1 : 0;
  dogHead(x, 8 - back, anim === 'eat' ? 6 : 2 - up);
};

export const BEASTS = { deer, monkey, tanuki, fox, boar, cat, dog };
