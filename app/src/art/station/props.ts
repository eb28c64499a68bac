// The small things that lie and stand about the station, whole, broken or full, and the stone jizo by the wayside.
import { wrap } from '../../core/wrap';
import { get, shelves } from '../kit';
import { ell, line, P, R } from '../pixels';
import { season } from '../sky';
import type { Ctx, Surface } from '../surface';
import { animal } from './animals';
import { VINE } from './palettes';
import { bicycle, crate, laundry, pot } from './pieces';

/**
 * PROPS repeats these ids with sizes and painters, and nothing here ties the two together, so a
 * new prop has to be entered in both.
 */
export const PROP_IDS = [
  'bucket',
  'broom',
  'crate',
  'bench',
  'bird_feeder',
  'cat',
  'dog',
  'crows',
  'sparrows',
  'pots',
  'laundry',
  'bicycle',
  'vending',
] as const;

/** Paints a prop that stands on the sprite's last row, `g`. */
type PropPainter = (x: Ctx, g: number, frame: number, broken: boolean, full: boolean) => void;

const bucket: PropPainter = (x, g, _f, broken, full) => {
  // A broken bucket lies on its side, only three rows high, with a drop of water before it. The
  // early return means that `full` has no effect on it.
  if (broken) {
    R(x, 1, g - 2, 6, 3, '#6a7480');
    R(x, 1, g - 2, 6, 1, '#8a96a4');
    R(x, 6, g - 2, 1, 3, '#2e343c');
    P(x, 0, g, '#7ab8e8');
    return;
  }
  R(x, 1, g - 5, 5, 6, '#7a8aa0');
  R(x, 1, g - 5, 1, 6, '#9aaac0');
  R(x, 5, g - 5, 1, 6, '#5a6a80');
  R(x, 0, g - 5, 7, 1, '#9aaac0');
  R(x, 2, g - 6, 3, 1, '#5a6a80');
  R(x, 1, g - 2, 5, 1, '#5a6a80');
  R(x, 1, g, 5, 1, '#5a6a80');
  if (full) R(x, 1, g - 4, 5, 1, '#7ab8e8');
};

const broom: PropPainter = (x, g) => {
  R(x, 2, 0, 1, g - 4, '#b89058');
  P(x, 2, 0, '#5a3a24');
  // The outer two of the five bristles stop one row above the ground, which rounds the broom's
  // foot. The red band comes afterwards and covers their top row.
  for (let c = 0; c < 5; c++) R(x, c, g - 4, 1, 5 - (c === 0 || c === 4 ? 1 : 0), c % 2 ? '#c8a050' : '#e0c070');
  R(x, 0, g - 4, 5, 1, '#c8343e');
};

const box: PropPainter = (x, g, _f, broken, full) => {
  // crate wants the row below itself, hence g + 1. In a sprite 8 high the whole crate starts on
  // row 1, which leaves row 0 for the goods that show when it is full; a broken one starts on row
  // 3.
  crate(x, 0, g + 1, 9, broken ? 5 : 7);
  if (broken) {
    line(x, 3, g - 4, 5, g, '#3a2a1e');
    P(x, 7, g - 5, '#c89c66');
  }
  if (!full) return;
  R(x, 1, g - 7, 3, 2, '#e8502a');
  P(x, 1, g - 7, '#ff9a6a');
  R(x, 5, g - 7, 3, 2, '#5aa040');
  P(x, 5, g - 7, '#9ad070');
};

const bench: PropPainter = (x, g, _f, broken) => {
  const [wood, light, dark] = broken ? ['#6a5a4a', '#8a7a68', '#4a3e34'] : ['#8a5a34', '#b07a48', '#5a3a24'];
  R(x, 0, 0, 20, 1, light);
  for (const post of [2, 17]) R(x, post, 1, 1, 1, dark);
  R(x, 0, g - 6, 20, 2, wood);
  R(x, 0, g - 6, 20, 1, light);
  for (const leg of [2, 16]) R(x, leg, g - 4, 2, 5, dark);
  if (!broken) return;
  // The gap has to be cut after the back is painted. It removes columns 8 to 11 of the top rail,
  // and the line then hangs the loose end from the right-hand part.
  x.clearRect(8, 0, 4, 1);
  line(x, 12, 1, 10, 2, dark);
};

const birdFeeder: PropPainter = (x, g, _f, broken) => {
  R(x, 4, 7, 1, g - 7, '#6e4c32');
  R(x, 3, g, 3, 1, '#4e3626');
  R(x, 3, 0, 3, 1, '#c8504a');
  R(x, 1, 1, 7, 1, '#c8504a');
  R(x, 0, 2, 9, 1, '#8e3634');
  R(x, 1, 3, 7, 3, '#c89c66');
  R(x, 1, 3, 1, 3, '#e0bc88');
  R(x, 3, 3, 3, 3, '#3a2a20');
  R(x, 0, 6, 9, 1, '#8e6844');
  // The two grains are all that sets a feeder in order apart from a broken one.
  if (broken) return;
  P(x, 3, 5, '#f0d070');
  P(x, 5, 5, '#e8b040');
};

const pots: PropPainter = (x, g, frame, broken) => {
  // Rims reach from at - 1 to at + 4, so neighbours share a column and the three fill exactly 16.
  // The frame passes the plants along: frame 1 gives them the kinds 1, 2 and 0.
  [1, 6, 11].forEach((at, i) => {
    pot(x, at, g + 1, season('summer'), wrap(i + frame, 3));
  });
  if (!broken) return;
  // This wipes the middle plant but ends one row above the rims, so the pots themselves stay.
  x.clearRect(6, g - 6, 5, 4);
  // Each triple is a shard's column, its rows above the ground and its width.
  for (const [c, r, w] of [
    [6, 1, 3],
    [10, 1, 1],
    [5, 0, 6],
  ]) {
    R(x, c, g - r, w, 1, '#8e4a2e');
  }
  P(x, 7, g - 1, '#b8603a');
};

const bike: PropPainter = (x, g, _f, broken) => {
  bicycle(x, 1, g + 1);
  if (!broken) return;
  // On this sprite the cleared patch takes the top row of the basket and the right end of the
  // handlebar.
  x.clearRect(10, 0, 4, 3);
  R(x, 5, g - 4, 3, 2, '#7a5a40');
};

const washing: PropPainter = (x, g, frame) => {
  // X = 1 and w = 22 put laundry's posts on columns 0 and 23, the two edges of the sprite. The
  // wrap turns the frame into a sway of 0, 1 or 2.
  laundry(x, 1, 2, 22, wrap(frame, 3));
  // The pole's posts are short; here they must reach the ground.
  for (const post of [0, 23]) R(x, post, 1, 1, g, '#6a5e52');
};

const BOTTLES = ['#c8343e', '#3a7aca', '#e8a030', '#3a9a5a'];

const vending: PropPainter = (x, g, _f, broken) => {
  R(x, 0, 0, 12, 22, broken ? '#8a8e96' : '#e8eef4');
  R(x, 0, 0, 12, 1, broken ? '#6e727a' : '#b8c0c8');
  R(x, 11, 1, 1, 21, broken ? '#6e727a' : '#c4ccd6');
  R(x, 1, 2, 10, 8, broken ? '#4a5058' : '#9ad0f0');
  if (broken) line(x, 2, 3, 9, 9, '#8a929c');
  else {
    for (let r = 0; r < 3; r++) {
      // The extra column after the second bottle puts them on columns 2, 4, 7 and 9, evenly about
      // the middle of the window. Adding `r` shifts the colours by one on each shelf.
      for (let i = 0; i < 4; i++) R(x, 2 + 2 * i + (i > 1 ? 1 : 0), 2 + 3 * r, 1, 2, BOTTLES[(i + r) % 4]);
      if (r < 2) R(x, 1, 4 + 3 * r, 10, 1, '#d4ecfa');
    }
  }
  R(x, 1, 11, 10, 5, broken ? '#6a6e76' : '#3a6aaa');
  R(x, 2, 12, 4, 1, broken ? '#7e828a' : '#7aa8dc');
  R(x, 9, 12, 1, 2, '#2a2a30');
  R(x, 8, 15, 2, 1, '#2a2a30');
  R(x, 1, 18, 10, 3, '#2a2a30');
  R(x, 1, 20, 10, 1, '#4a4e58');
  if (!broken) return;
  for (let c = 0; c < 12; c++) {
    // Heights run 1, 2, 3, 4 and start again, so the vines look the same on every painting.
    const h = 1 + ((c * 5) % 4);
    R(x, c, g - h + 1, 1, h, VINE[c % 3]);
  }
};

/**
 * A null painter hands the id over to animal, with the width and height given here.
 */
const PROPS: ReadonlyMap<string, readonly [w: number, h: number, paint: PropPainter | null]> = new Map([
  ['bucket', [7, 7, bucket]],
  ['broom', [5, 16, broom]],
  ['crate', [9, 8, box]],
  ['bench', [20, 9, bench]],
  ['bird_feeder', [9, 16, birdFeeder]],
  ['cat', [14, 10, null]],
  ['dog', [15, 11, null]],
  ['crows', [9, 8, null]],
  ['sparrows', [6, 5, null]],
  ['pots', [16, 9, pots]],
  ['laundry', [24, 14, washing]],
  ['bicycle', [14, 10, bike]],
  ['vending', [12, 22, vending]],
]);

const shelved = shelves<Surface>();
const STATES = ['', 'ok', 'full', 'broken', 'ruin'];

/** A prop's sprite, its last row on the ground. Anything unknown is blank. */
export function prop(id: string, frame = 0, state = ''): Surface {
  // A frame that is not a number becomes 0, and fractions are cut off.
  const f = Math.trunc(frame) || 0;
  const shelf = shelved(id);
  // Every frame owns a block of five places, one for each state: frame 2 and 'broken' give 5 * 2 +
  // 3 = 13. An unlisted state has index -1 and is raised to 0, sharing the place of ''.
  const place = STATES.length * f + Math.max(0, STATES.indexOf(state));
  shelf[place] ??= paintProp(id, f, state);
  return shelf[place];
}

function paintProp(id: string, f: number, state: string): Surface {
  // Unknown ids get an 8 × 8 sprite and go to animal as well.
  const [w, h, paint] = PROPS.get(id) ?? [8, 8, null];
  return get(`prop|${id}|${f}|${state}`, w, h, (x) => {
    if (paint) paint(x, h - 1, f, state === 'broken' || state === 'ruin', state === 'full');
    else animal(x, id, f);
  });
}

/** The little stone guardian of travellers, 9 × 13. */
export const jizo = () =>
  get('jizo', 9, 13, (x) => {
    R(x, 2, 5, 5, 6, '#8a867c');
    R(x, 2, 5, 1, 6, '#aaa69c');
    ell(x, 4, 3, 2, 2, '#9a968c');
    R(x, 3, 0, 3, 1, '#b4b0a6');
    P(x, 3, 1, '#b4b0a6');
    P(x, 3, 3, '#3a3634');
    P(x, 5, 3, '#3a3634');
    // The bib is one column wider than the body on both sides, and has to be painted over it.
    R(x, 1, 6, 7, 3, '#c8343e');
    R(x, 1, 6, 2, 1, '#e0606a');
    R(x, 2, 9, 5, 1, '#a82a2a');
    R(x, 0, 11, 9, 2, '#7a766c');
    R(x, 0, 11, 9, 1, '#a09c92');
  });
