// The small sprites of birds.
import type { Ctx } from '../surface';
import { E, INK, P, type Painter, R, round } from './brush';

/**
 * Added to one leg and subtracted from the other: the crane's legs at columns 5 and 7 meet at 6 in
 * frame 1 and stand at 4 and 8 in frame 3.
 */
const STILTS = [0, 1, 0, -1];

/** A wing that beats by so many rows at its tip. */
function wing(x: Ctx, left: number, row: number, length: number, beat: number, col: string, tip: string): void {
  for (let i = 0; i < length; i++) {
    // i = 0 is the tip and moves by the full beat, the root hardly at all. For the crane's beat of
    // −6 over 6 columns from row 7, the tip reaches row 1 and the fourth column row 4.
    const y = row + round(beat * (1 - i / length));
    // Filling from `row` to y keeps the wing solid and works for either direction of the beat.
    R(x, left + i, Math.min(y, row), 1, Math.abs(y - row) + 1, i < 2 ? tip : col);
  }
}

const CRANE = { white: '#f6f4ee', shade: '#cfcac0', black: '#1c1a22', red: '#d8343e', bill: '#c8c0a0', leg: '#3a3438' };

function craneHead(x: Ctx, left: number, top: number, back = false): void {
  const { black, red, bill } = CRANE;
  R(x, left, top, 2, 2, black);
  R(x, left, top, 2, 1, red);
  R(x, back ? left - 2 : left + 2, top + 1, 2, 1, bill);
}

const crane: Painter = (x, anim, f) => {
  const { white, shade, black, leg } = CRANE;
  if (anim === 'fly') {
    R(x, 0, 9, 3, 1, leg);
    R(x, 2, 7, 7, 3, white);
    R(x, 3, 9, 5, 1, shade);
    R(x, 9, 8, 2, 1, black);
    craneHead(x, 10, 7);
    wing(x, 2, 7, 6, [0, -3, 0, 2][f] * 2, white, black);
    return;
  }
  const step = anim === 'walk' ? STILTS[f] : 0;
  // Head, neck and body sink by a row in the odd frames of a walk while the feet stay on their
  // row.
  const low = anim === 'walk' ? f % 2 : 0;
  R(x, 5 + step, 11, 1, 7, leg);
  R(x, 7 - step, 11, 1, 7, leg);
  P(x, 6 + step, 17, leg);
  P(x, 8 - step, 17, leg);
  E(x, 6, 9 + low, 4, 2, white);
  R(x, 4, 11 + low, 5, 1, shade);
  R(x, 0, 9 + low, 3, 3, black);
  if (anim === 'idle' && f === 2) {
    R(x, 2, 5, 4, 3, white);
    R(x, 1, 4, 2, 2, black);
  }
  if (anim === 'sleep') {
    R(x, 6, 6, 2, 1, black);
    // With `back` set the bill points left, so it rests over the body.
    craneHead(x, 5, 5, true);
  } else if (anim === 'eat' && f < 2) {
    R(x, 10, 9, 1, 6, black);
    craneHead(x, 10, 14);
  } else {
    R(x, 9, 3 + low, 1, 5, black);
    R(x, 9, 7 + low, 2, 2, black);
    // `back` both shifts the head and turns the bill around, so for one frame the crane looks
    // behind itself.
    const back = anim === 'look' && f === 1;
    craneHead(x, back ? 8 : 9, 1 + low, back);
  }
};

const HERON = { grey: '#9aa4b4', dark: '#6e7888', white: '#e8ecf0', crest: '#2a2e38', bill: '#e8c040', leg: '#c8a848' };

function heronHead(x: Ctx, left: number, top: number): void {
  const { white, crest, bill } = HERON;
  R(x, left, top, 2, 2, white);
  R(x, left - 1, top, 2, 1, crest);
  P(x, left + 1, top, INK);
  R(x, left + 2, top + 1, 2, 1, bill);
}

const heron: Painter = (x, anim, f) => {
  const { grey, dark, white, leg } = HERON;
  if (anim === 'fly') {
    R(x, 0, 8, 3, 1, leg);
    R(x, 2, 6, 6, 3, grey);
    heronHead(x, 8, 6);
    wing(x, 1, 6, 6, [0, -2, 0, 2][f] * 2, grey, dark);
    return;
  }
  const step = anim === 'walk' ? STILTS[f] : 0;
  R(x, 4 + step, 10, 1, 5, leg);
  R(x, 6 - step, 10, 1, 5, leg);
  E(x, 4, 8, 3, 1, grey);
  R(x, 1, 9, 4, 1, dark);
  P(x, 0, 10, dark);
  if (anim === 'sleep' || anim === 'sit') {
    R(x, 6, 6, 2, 2, white);
    heronHead(x, 6, 5);
  } else if (anim === 'eat' && f < 3) {
    R(x, 8, 8, 1, 4, white);
    heronHead(x, 8, 12);
  } else {
    R(x, 7, 3, 1, 5, white);
    heronHead(x, 7 - (anim === 'look' && f === 1 ? 1 : 0), 1);
  }
};

interface SmallBird {
  body: string;
  wing: string;
  belly?: string;
  beak: string;
  big?: boolean;
}

/**
 * Builds a painter that keeps the given colours. Positions are derived from w and h instead of
 * being fixed, so birds of different sizes can share it.
 */
const birdSmall = ({ body, wing, belly, beak, big }: SmallBird): Painter => {
  const flying = (x: Ctx, f: number, w: number, h: number): void => {
    const beat = [-2, 0, 2, 0][f];
    const m = round(h / 2);
    R(x, 2, m, w - 4, 2, body);
    P(x, w - 2, m, body);
    P(x, w - 1, m + 1, beak);
    for (let i = 0; i < (big ? 4 : 3); i++) P(x, 3 + i, m - 1 + round(beat * (1 - i / 4)), wing);
  };
  return (x, anim, f, w, h) => {
    if (anim === 'fly') {
      flying(x, f, w, h);
      return;
    }
    const g = h - 1;
    const hop = anim === 'walk' || anim === 'run' ? f % 2 : 0;
    // On odd frames the head drops from g − 4 to g − 2; the body stays still, since eating has no
    // hop.
    const pecks = anim === 'eat' && f % 2 === 1;
    const n = round(w / 2);
    E(x, n - 1, g - 2 - hop, n - 2, big ? 2 : 1, body);
    R(x, n - 3, g - 2 - hop, 3, 1, wing);
    R(x, n - 3, g - 1 - hop, 2, 1, wing);
    if (belly) R(x, n - 1, g - 1 - hop, 2, 1, belly);
    const left = w - 3 - (anim === 'look' && f === 1 ? 1 : 0);
    const top = pecks ? g - 2 : g - 4 - hop;
    R(x, left, top, 2, 2, body);
    P(x, left + 2, top + 1, beak);
    // A sleeping bird's eye gets the body's colour and so disappears.
    P(x, left + 1, top, anim === 'sleep' ? body : '#d8d4e0');
    // The feet ignore `hop`, so they stay on the last row while the body rises.
    P(x, n - 1, g, beak);
    P(x, n + 1, g, beak);
    if (!big) return;
    P(x, n - 2, g - 3 - hop, '#4a4a6e');
    P(x, 0, g - 1 - hop, body);
    P(x, w - 1, top + (pecks ? 2 : 1), beak);
  };
};

const KITE = { main: '#7a5a3e', dark: '#3a2a22', head: '#9a7a5a', patch: '#c8a880' };

/** It soars whatever it does. */
const kite: Painter = (x, anim, f) => {
  const { main, dark, head, patch } = KITE;
  // Outside `fly` the tips hold still; the rest of the kite is the same in each clip.
  const tips = anim === 'fly' ? [0, 1, 0, -1][f] : 0;
  R(x, 3, 2, 11, 2, main);
  // Both halves mirror around column 8: `way` points outwards, and `Math.min` finds the left edge
  // of the two-pixel tip on either side, 1 for outer = 2 and 14 for outer = 14.
  for (const [inner, outer, way] of [
    [3, 2, -1],
    [13, 14, 1],
  ]) {
    P(x, inner, 3, patch);
    R(x, inner - way, 3, 1, 1, patch);
    R(x, Math.min(outer, outer + way), 2 + tips, 2, 1, dark);
    P(x, outer + 2 * way, 1 + tips, dark);
    P(x, outer + way, 3 + tips, dark);
  }
  R(x, 7, 1, 3, 5, main);
  R(x, 8, 0, 2, 2, head);
  P(x, 10, 1, dark);
  P(x, 7, 6, dark);
  P(x, 9, 6, dark);
};

export const BIRDS = {
  crane,
  heron,
  crow: birdSmall({ body: '#1e1c26', wing: '#2e2c3a', beak: '#3a3a44', big: true }),
  sparrow: birdSmall({ body: '#8a6a4a', wing: '#5a4430', belly: '#e8dcc8', beak: '#3a3030' }),
  kite,
};
