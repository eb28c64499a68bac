// The small things that lean and stand at the seam between two houses, centred on column X with their last row on 199.
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { wrap } from '../../../../core/wrap';
import { type ThingKit, w21H } from '../../street/small-things';

/**
 * Rows are absolute, so a thing can be moved sideways through X only. The kit matters to those
 * that change with the season.
 */
type SeamThing = (x: Ctx, X: number, kit: ThingKit) => void;
const { floor } = Math;

const gas: SeamThing = (x, X) => {
  R(x, X - 3, 189, 7, 1, '#7a7e86');
  // The bottles are three columns wide, X - 3 to X - 1 and X + 1 to X + 3, and leave column X open
  // between them under the shared pipe.
  for (const left of [X - 3, X + 1]) {
    R(x, left + 1, 190, 1, 2, '#7a7e86');
    P(x, left + 1, 191, '#5a5e66');
    R(x, left, 192, 3, 8, '#c4c8d0');
    R(x, left, 192, 1, 8, '#e0e4ea');
    R(x, left + 2, 192, 1, 8, '#9a9ea8');
    P(x, left + 1, 195, '#c8343e');
  }
};

const acunit: SeamThing = (x, X) => {
  R(x, X + 4, 185, 1, 9, '#e8e4dc');
  // The casing starts on row 193, the last row of the pipe, and covers its end, so the pipe seems
  // to run into it.
  R(x, X - 4, 193, 9, 6, '#d4d8de');
  R(x, X - 4, 193, 9, 1, '#eceff2');
  R(x, X - 4, 198, 9, 1, '#a8acb4');
  ell(x, X - 1, 196, 2, 2, '#8a8e98');
  P(x, X - 1, 196, '#5a5e66');
  P(x, X - 2, 195, '#a8acb4');
  for (const y of [195, 197]) R(x, X + 2, y, 2, 1, '#a8acb4');
  P(x, X - 3, 199, '#5a5e66');
  P(x, X + 3, 199, '#5a5e66');
};

const broom: SeamThing = (x, X) => {
  line(x, X - 1, 197, X + 1, 186, '#a87a4a');
  // The head is painted after the stick and hides its lower end.
  R(x, X - 3, 196, 4, 4, '#c8a868');
  R(x, X - 3, 196, 4, 1, '#c8343e');
  for (const dx of [-3, -1]) R(x, X + dx, 198, 1, 2, '#a88848');
  R(x, X + 2, 196, 4, 4, '#4a7ab0');
  R(x, X + 2, 196, 4, 1, '#7aa2d0');
  R(x, X + 5, 197, 1, 3, '#3a6090');
  R(x, X + 3, 195, 2, 1, '#8a8e96');
};

/**
 * Five rows high from `top`; whoever stacks crates has to set them five rows apart.
 */
function crate(x: Ctx, left: number, top: number, colour: string, light: string, dark: string): void {
  R(x, left, top, 6, 5, colour);
  R(x, left, top, 6, 1, light);
  for (const slot of [1, 4]) R(x, left + slot, top + 2, 1, 2, dark);
  R(x, left, top + 4, 6, 1, dark);
}

const crates: SeamThing = (x, X) => {
  // The lower crate fills rows 195 to 199 and the upper one 190 to 194, one column further right,
  // so they touch without overlapping. The bottle necks between the two calls stand on row 189,
  // just above the upper crate.
  crate(x, X - 4, 195, '#e8b830', '#f8d870', '#b08a20');
  for (const dx of [-3, -1, 1]) P(x, X + dx, 189, '#5a3a22');
  crate(x, X - 3, 190, '#c8343e', '#e8707a', '#8e2028');
};

const planter: SeamThing = (x, X, { Sn }) => {
  R(x, X - 4, 196, 9, 4, '#eceef0');
  R(x, X - 4, 199, 9, 1, '#c0c4cc');
  R(x, X - 4, 196, 9, 1, '#ffffff');
  for (let k = 0; k < 4; k++) {
    const at = X - 3 + 2 * k;
    // Stems are 1 to 3 rows high and grow up from the box's rim: for 0.7, floor(2.1) = 2 makes 3,
    // so rows 193 to 195, and what sits on the tip goes to row 192.
    const h = 1 + floor(3 * w21H(X, k));
    R(x, at, 196 - h, 1, h, Sn.snow ? '#7a8a78' : k % 2 ? '#4e9a3a' : '#3e7a34');
    // Snow is asked first, so a snowed-in plant has no flower. Otherwise only the even stems
    // bloom, and the test of the length keeps an empty list from giving a colour index of NaN.
    if (Sn.snow) P(x, at, 195 - h, '#f4f8fc');
    else if (k % 2 === 0 && Sn.flower.length) P(x, at, 195 - h, Sn.flower[k % Sn.flower.length]);
  }
};

const barrel: SeamThing = (x, X) => {
  R(x, X - 3, 193, 7, 7, '#dcc494');
  R(x, X - 3, 193, 1, 7, '#f0dcb0');
  R(x, X + 3, 193, 1, 7, '#a88e5c');
  for (const hoop of [194, 198]) R(x, X - 3, hoop, 7, 1, '#8a6a3a');
  R(x, X - 1, 195, 3, 3, '#c8343e');
  P(x, X, 196, '#f4f0e6');
  R(x, X - 2, 192, 5, 1, '#c8a870');
};

function bucket(x: Ctx, left: number, top: number, w: number, colour: string): void {
  R(x, left, top, w, 4, colour);
  R(x, left, top, w, 1, '#ecc890');
  R(x, left, top + 2, w, 1, '#8a5a2e');
  // Starts one row below the rim, which stays light right across, and is drawn last so that the
  // hoop darkens with the side.
  R(x, left + w - 1, top + 1, 1, 3, '#a0743c');
}

const buckets: SeamThing = (x, X) => {
  line(x, X + 4, 199, X + 5, 190, '#a87a4a');
  // Each bucket is four rows high, so the upper one ends on row 195, directly on the rim of the
  // lower.
  bucket(x, X - 2, 192, 5, '#d4a666');
  bucket(x, X - 3, 196, 6, '#c89a5a');
};

const wood: SeamThing = (x, X, { Sn }) => {
  R(x, X - 5, 190, 10, 10, '#5a4030');
  for (let r = 0; r < 3; r++) {
    // Logs of two by two pixels every three leave one pixel of the dark ground between them and
    // around the stack; r + j alternates the two tones like a chessboard.
    for (let j = 0; j < 3; j++) R(x, X - 4 + 3 * j, 191 + 3 * r, 2, 2, (r + j) % 2 ? '#c09868' : '#d0a878');
  }
  // The cover is 12 wide over a stack of 10, one column over on each side. Snow turns it white and
  // adds a narrower row above.
  R(x, X - 6, 189, 12, 1, Sn.snow ? '#ffffff' : '#7a8a9a');
  if (Sn.snow) R(x, X - 5, 188, 10, 1, '#ffffff');
};

const cone: SeamThing = (x, X) => {
  R(x, X - 3, 199, 7, 1, '#2a2a30');
  // A half width gives 2 * half + 1 columns, an odd number, so each row is centred on X: 1, 3 and
  // then 5 wide.
  for (const [y, half] of [
    [193, 0],
    [194, 0],
    [195, 1],
    [196, 1],
    [197, 1],
    [198, 2],
  ]) {
    R(x, X - half, y, 2 * half + 1, 1, y === 196 ? '#f4f0e6' : '#e8702a');
  }
};

function can(x: Ctx, left: number, top: number, w: number, colour: string, light: string): void {
  // The height follows from `top`, so that a can of any size ends on row 199.
  R(x, left, top, w, 200 - top, colour);
  R(x, left, top, 1, 200 - top, light);
  R(x, left + 1, top - 1, 2, 1, '#3a3a42');
  P(x, left + w - 2, top - 1, light);
  R(x, left + 1, top + 2, w - 2, 1, light);
}

const kerosene: SeamThing = (x, X) => {
  can(x, X - 4, 194, 5, '#c8343e', '#e8707a');
  can(x, X + 2, 195, 4, '#3a6aa8', '#6a9ad0');
};

const shovel: SeamThing = (x, X) => {
  line(x, X + 2, 186, X, 195, '#a87a4a');
  R(x, X + 1, 185, 3, 1, '#8a5a34');
  R(x, X - 3, 195, 5, 4, '#c8ccd4');
  R(x, X - 3, 195, 5, 1, '#e8ecf0');
  R(x, X - 3, 198, 5, 1, '#9a9ea8');
  // Painted over the blade's corner, and centred on row 199 with a half height of 2, so the heap
  // reaches two rows further down than the wall's foot.
  ell(x, X + 4, 199, 4, 2, '#f4f8fc');
  R(x, X + 3, 201, 4, 1, '#d8e2ec');
};

const sudare: SeamThing = (x, X) => {
  R(x, X - 5, 182, 10, 1, '#7a5a3a');
  R(x, X - 4, 183, 8, 17, '#c8b070');
  for (let y = 184; y < 200; y += 2) R(x, X - 4, y, 8, 1, '#aa9254');
  // The cords come after the slats, or the slats would cut them; each is two columns in from its
  // edge of the blind.
  for (const cord of [-2, 1]) R(x, X + cord, 183, 1, 17, '#8a7240');
};

/**
 * Violet is in the list twice, so two of the four blooms have it.
 */
const BLOOMS = ['#7a5ad0', '#5a8ae8', '#e87aa8', '#7a5ad0'];

const asagao: SeamThing = (x, X) => {
  for (const cane of [-2, 0, 2]) R(x, X + cane, 185, 1, 12, '#a88a52');
  R(x, X - 3, 184, 7, 1, '#a88a52');
  for (let y = 186; y < 197; y += 3) {
    // `dx & 2` is set for -1 and 3 and clear for -3 and 1, which gives the leaves a zigzag of one
    // row. `dx % 3` is zero at the two outer columns, so those take the darker green.
    for (let dx = -3; dx <= 3; dx += 2) P(x, X + dx, y + (dx & 2 ? 1 : 0), dx % 3 ? '#4e9a3a' : '#3e7a34');
  }
  R(x, X - 2, 197, 5, 3, '#b8603a');
  R(x, X - 2, 197, 5, 1, '#d08058');
  BLOOMS.forEach((colour, k) => {
    // Blooms use 3 to 6 for the column and 9 to 12 for the row, so the two do not run together.
    // They fall within X - 3 to X + 3 and rows 186 to 194.
    P(x, X - 3 + floor(7 * w21H(X, k + 3)), 186 + floor(9 * w21H(X, k + 9)), colour);
  });
};

const umbrellas: SeamThing = (x, X) => {
  ['#c8343e', '#3a6aa8', '#e8e4dc'].forEach((colour, k) => {
    const at = X - 2 + 2 * k;
    P(x, at, 187 + (k % 2), '#5a4030');
    R(x, at, 188 + (k % 2), 1, 7, colour);
  });
  // The stand is painted last and hides the foot of the middle umbrella, which sits one row lower
  // and ends on row 195.
  R(x, X - 2, 195, 5, 5, '#5a5e6a');
  R(x, X - 2, 195, 5, 1, '#8a8e96');
  R(x, X - 1, 197, 3, 1, '#3a3e46');
};

const kaki: SeamThing = (x, X) => {
  for (const dx of [-3, -1, 1]) {
    R(x, X + dx, 194, 2, 2, '#f08a2a');
    P(x, X + dx, 194, '#ffb060');
  }
  P(x, X, 193, '#4e8a3a');
  R(x, X - 4, 196, 8, 4, '#a87a4a');
  R(x, X - 4, 196, 8, 1, '#c89a62');
  R(x, X - 4, 198, 8, 1, '#7a5430');
  ell(x, X + 5, 199, 2, 1, '#f08a2a');
  P(x, X + 5, 198, '#4e8a3a');
};

const TULIPS = ['#e8323a', '#f0d040', '#f8a0c0', '#ffffff'];

const tulips: SeamThing = (x, X) => {
  for (let k = 0; k < 4; k++) {
    const at = X - 3 + 2 * k;
    const top = 194 - (k % 2);
    // Both heights end on row 196, just above the box: from 194 the stem has two rows, from 193 it
    // has three.
    R(x, at, top + 1, 1, 196 - top, '#4e8a3a');
    // The column shifts where the colours start, so neighbouring boxes differ while each still
    // shows all four.
    R(x, at, top - 1, 1, 2, TULIPS[(k + wrap(X, 4)) % 4]);
  }
  R(x, X - 4, 197, 9, 3, '#8a5a34');
  R(x, X - 4, 197, 9, 1, '#a87a4a');
};

/** Things that stand by a wall, centred on X with their last row on 199. */
export const W21P: Readonly<Record<string, SeamThing>> = {
  gas,
  acunit,
  broom,
  crates,
  planter,
  barrel,
  buckets,
  wood,
  cone,
  kerosene,
  shovel,
  sudare,
  asagao,
  umbrellas,
  kaki,
  tulips,
};

/** One named twice is met twice as often. */
export const W21K = {
  m: ['gas', 'acunit', 'crates', 'planter', 'broom', 'cone', 'acunit', 'planter'],
  t: ['broom', 'planter', 'barrel', 'buckets', 'planter', 'gas'],
  v: ['wood', 'broom', 'buckets', 'planter', 'barrel', 'wood'],
} as const;

/** Those that come with a season. */
export const W21S: Readonly<Record<string, readonly string[]>> = {
  winter: ['kerosene', 'shovel'],
  summer: ['sudare', 'asagao'],
  rainy: ['umbrellas', 'asagao'],
  autumn: ['kaki'],
  spring: ['tulips'],
};
