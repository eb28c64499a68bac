// What only one place has along its street, first half: what is cooked, carried and sold there. Each is painted from column X, its last row
// on `by`.
import { jpDraw } from '../../../../art/japanese';
import { ell, line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import type { ThingKit } from '../../street/small-things';

/**
 * Paints small carts and stalls pixel by pixel, each at fixed offsets from its column and bottom
 * row. Painters work from back to front, so the order of calls decides what hides what. Parts that
 * shine are painted a second time on `gem`, in colours of their own, and must keep the same
 * offsets there. Smoke and lantern points are not drawn here but pushed onto the kit's `steam` and
 * `flights` lists. The `carts` table at the end hands the painters out by name.
 */
export type OwnThing = (kit: ThingKit, x: Ctx, X: number, by: number) => void;

const WOOD = '#6a4a32';
const DARK = '#2a2226';
const PALE = '#f4f0e6';

/** The rim of a wheel, one pixel wide. */
function ring(x: Ctx, cx: number, cy: number, r: number, colour: string): void {
  // Thirty-two steps make one full turn. At radius 5, the largest used here, neighbouring steps
  // lie just under a pixel apart; a much larger wheel would show gaps.
  for (let a = 0; a < 32; a++) {
    P(x, Math.round(cx + r * Math.cos((a * Math.PI) / 16)), Math.round(cy + r * Math.sin((a * Math.PI) / 16)), colour);
  }
}

/** Its folded-out hood, row by row. */
const HOOD = [
  [5, 5],
  [3, 8],
  [2, 10],
  [2, 4],
  [2, 3],
  [2, 3],
  [2, 2],
] as const;

/** Kyoto's rickshaw. */
const rick: OwnThing = ({ gem }, x, X, by) => {
  // Each pair is a left offset and a width: `[5, 5]` fills X+5 to X+9. The first three rows widen
  // into the roof, the others shrink to the back edge and leave the front open.
  HOOD.forEach(([left, w], j) => {
    R(x, X + left, by - 21 + j, w, 1, DARK);
  });
  R(x, X + 4, by - 20, 6, 1, '#5a5058');
  R(x, X + 3, by - 18, 1, 4, '#5a5058');
  R(x, X + 3, by - 14, 9, 5, '#c8343e');
  R(x, X + 3, by - 14, 9, 1, '#e8606a');
  R(x, X + 3, by - 10, 9, 1, '#8e2028');
  line(x, X + 10, by - 8, X + 21, by - 6, '#8a5a34');
  R(x, X + 21, by - 6, 1, 7, '#8a5a34');
  // The spokes cross at the hub and go in before the rims, which then cover their ends.
  line(x, X + 3, by - 8, X + 9, by - 2, '#c8a060');
  line(x, X + 9, by - 8, X + 3, by - 2, '#c8a060');
  ring(x, X + 6, by - 5, 3, '#8a5a34');
  ring(x, X + 6, by - 5, 4, '#c8a060');
  // Centred on `by - 5`, this outermost rim touches the ground row exactly; hub and radius have to
  // change together.
  ring(x, X + 6, by - 5, 5, DARK);
  P(x, X + 6, by - 5, '#e8c040');
  P(x, X + 18, by - 10, DARK);
  R(x, X + 17, by - 9, 2, 3, PALE);
  R(gem, X + 17, by - 9, 2, 3, '#fff0c0');
};

/** Osaka's octopus dumplings. */
const tako: OwnThing = ({ gem, flights }, x, X, by) => {
  R(x, X + 26, by - 15, 1, 16, WOOD);
  R(x, X + 22, by - 15, 5, 1, WOOD);
  R(x, X + 23, by - 14, 1, 2, DARK);
  R(x, X + 21, by - 12, 5, 1, DARK);
  R(x, X + 21, by - 11, 5, 5, '#e8402a');
  R(x, X + 22, by - 11, 2, 5, '#ff6a3a');
  R(x, X + 22, by - 6, 3, 1, DARK);
  R(gem, X + 21, by - 11, 5, 5, '#ffb060');
  // The point is the middle of the lantern, which fills X+21 to X+25 and `by - 11` to `by - 7`.
  flights.push([X + 23, by - 9, 8]);
  for (const leg of [X + 3, X + 17]) R(x, leg, by - 2, 1, 3, DARK);
  R(x, X + 1, by - 13, 19, 11, '#c8343e');
  R(x, X + 1, by - 13, 19, 1, '#e8707a');
  R(x, X + 1, by - 3, 19, 1, '#8e2028');
  // One pixel smaller than the box on every side, so the light and dark edge rows stay off this
  // layer.
  R(gem, X + 2, by - 12, 17, 9, '#e8404a');
  // The writing goes on both layers after their fills; on one alone, the other would show a blank
  // red front.
  for (const layer of [x, gem]) jpDraw(layer, 'たこ', X + 3, by - 11, '#fff0d0', 7);
};

/** Kanazawa's ice cream under gold leaf. */
const cone: OwnThing = ({ gem }, x, X, by) => {
  R(x, X + 5, by - 12, 1, 12, '#8a8e96');
  R(x, X + 3, by, 5, 1, '#5a5e66');
  // Half widths give rows of 7, 7, 5, 5, 3, 3 and 1 pixels, an odd number each time so that the
  // tip at `by - 13` meets the one-pixel stand below it.
  [3, 3, 2, 2, 1, 1, 0].forEach((half, j) => {
    R(x, X + 5 - half, by - 19 + j, 2 * half + 1, 1, j % 2 ? '#c8924a' : '#e0b06a');
  });
  R(x, X + 5, by - 25, 1, 1, '#fffaf0');
  R(x, X + 4, by - 24, 3, 2, '#fffaf0');
  R(x, X + 3, by - 22, 5, 3, '#fffaf0');
  R(x, X + 3, by - 21, 5, 1, '#e8dcc8');
  R(x, X + 4, by - 23, 3, 1, '#ece2d0');
  // The second number counts upwards from `by`. The flakes come after the shading rows, which
  // would otherwise paint over some of them.
  for (const [dx, dy] of [
    [5, 24],
    [3, 22],
    [6, 22],
    [4, 20],
    [7, 20],
  ]) {
    P(x, X + dx, by - dy, '#e8b830');
  }
  R(gem, X + 3, by - 25, 5, 6, '#fff2b0');
};

/** Hakone's eggs, black from the sulphur springs. The four signs need a board of 33 columns. */
const eggs: OwnThing = ({ steam, gem }, x, X, by) => {
  for (const post of [X + 1, X + 27]) R(x, post, by - 12, 2, 13, WOOD);
  // The board starts one column left of X and ends at X+31, so this thing needs room on both sides
  // of its posts.
  R(x, X - 1, by - 23, 33, 11, '#f4ecd8');
  R(x, X - 1, by - 23, 33, 1, WOOD);
  R(x, X - 1, by - 13, 33, 1, WOOD);
  R(gem, X, by - 22, 31, 9, '#ecd09a');
  for (const layer of [x, gem]) jpDraw(layer, '黒たまご', X, by - 21, DARK, 7);
  for (const leg of [X + 8, X + 21]) R(x, leg, by - 1, 1, 2, '#5a4030');
  R(x, X + 6, by - 5, 18, 4, '#a87a4a');
  R(x, X + 6, by - 5, 18, 1, '#c89a62');
  // The centres fall on X+8, 11, 14, 18 and 21. The extra column after the third egg leaves the
  // same margin at both ends of the 18-column tray.
  for (let j = 0; j < 5; j++) {
    ell(x, X + 8 + 3 * j + (j > 2 ? 1 : 0), by - 6, 1, 1, j % 2 ? '#3a3640' : '#26242c');
    P(x, X + 8 + 3 * j + (j > 2 ? 1 : 0), by - 7, '#6a6674');
  }
  steam.push([X + 15, by - 11]);
};

/** Uji's tea, roasted over a fire. */
const roast: OwnThing = ({ gem, steam }, x, X, by) => {
  R(x, X + 19, by - 30, 1, 31, WOOD);
  R(x, X + 19, by - 30, 8, 1, WOOD);
  R(x, X + 20, by - 29, 7, 14, '#3e7a3a');
  R(x, X + 20, by - 29, 7, 1, '#5a9a50');
  jpDraw(x, '茶', X + 20, by - 26, '#ffffff', 7);
  for (const leg of [X + 2, X + 12]) R(x, leg, by - 7, 1, 8, '#3a3a42');
  // The drum is painted over the tops of its legs, and the light row, the two dark spots and the
  // crank go on after it.
  ell(x, X + 7, by - 8, 5, 3, '#6a6e76');
  R(x, X + 3, by - 10, 9, 1, '#a8acb4');
  R(x, X + 5, by - 8, 1, 1, '#3a3e46');
  R(x, X + 9, by - 8, 1, 1, '#3a3e46');
  R(x, X + 13, by - 8, 3, 1, '#8a8e96');
  R(x, X + 15, by - 11, 1, 3, '#8a8e96');
  R(x, X + 4, by, 7, 1, '#5a4030');
  R(x, X + 5, by - 2, 5, 2, '#e8702a');
  P(x, X + 6, by - 3, '#ffb060');
  P(x, X + 8, by - 3, '#ffb060');
  R(gem, X + 5, by - 2, 5, 2, '#ff9a4a');
  steam.push([X + 7, by - 14]);
};

/** Kawagoe's roast sweet potatoes. */
const imo: OwnThing = ({ gem, steam, flights }, x, X, by) => {
  R(x, X + 2, by - 22, 1, 9, '#5a5e66');
  R(x, X + 1, by - 23, 3, 1, '#3a3a42');
  steam.push([X + 2, by - 26]);
  // The potatoes come before the cart, whose top row at `by - 13` hides their undersides, so they
  // seem to lie in it.
  for (let j = 0; j < 3; j++) ell(x, X + 14 + 2 * j, by - 14, 1, 1, '#8a3a5a');
  R(x, X + 1, by - 13, 20, 8, WOOD);
  R(x, X + 1, by - 13, 20, 1, '#8a6a48');
  R(x, X + 3, by - 11, 9, 5, '#3a3a42');
  R(x, X + 4, by - 10, 7, 3, '#e8702a');
  R(gem, X + 4, by - 10, 7, 3, '#ffb060');
  // Radius 3 around `by - 3` sets the wheels on the ground row; painted after the body, they stand
  // in front of it.
  for (const wheel of [X + 4, X + 17]) {
    ell(x, wheel, by - 3, 3, 3, DARK);
    ell(x, wheel, by - 3, 1, 1, '#8a8e96');
  }
  R(x, X + 19, by - 26, 1, 13, WOOD);
  R(x, X + 9, by - 27, 11, 1, WOOD);
  R(x, X + 9, by - 26, 5, 6, '#e8402a');
  R(x, X + 10, by - 26, 3, 6, '#ff6a3a');
  R(gem, X + 9, by - 26, 5, 6, '#ffb060');
  flights.push([X + 11, by - 23, 7]);
  line(x, X + 21, by - 9, X + 26, by - 7, WOOD);
};

/** Miyajima's oysters on the grill. */
const oyster: OwnThing = ({ gem, steam }, x, X, by) => {
  for (const leg of [X + 1, X + 16]) R(x, leg, by - 5, 1, 6, '#3a3a42');
  R(x, X, by - 8, 18, 3, '#5a5e66');
  R(x, X, by - 8, 18, 1, '#3a3e46');
  // Only the glowing row between the grill's ends is repeated on `gem`.
  R(x, X + 1, by - 7, 16, 1, '#ff8a3a');
  R(gem, X + 1, by - 7, 16, 1, '#ff9a4a');
  for (let j = 0; j < 4; j++) {
    ell(x, X + 3 + 4 * j, by - 9, 1, 1, '#7a766c');
    P(x, X + 3 + 4 * j, by - 10, '#f4f0e6');
    P(x, X + 4 + 4 * j, by - 10, '#c8c0b0');
  }
  steam.push([X + 9, by - 13]);
  R(x, X + 20, by - 7, 8, 8, '#f4f8fc');
  R(x, X + 20, by - 7, 8, 2, '#5a9ad0');
  R(x, X + 27, by - 5, 1, 6, '#c8d4e0');
  R(x, X + 22, by - 2, 4, 1, '#5a9ad0');
};

const TUB = '#a87a4a';

/** Ohara's pickles in red shiso, and the bundles of firewood its women carried to the city. */
const shiba: OwnThing = (_kit, x, X, by) => {
  // Two tubs of eight columns with one free column between them; the pickles and the pale stones
  // pile up above the rim, to `by - 10`.
  for (const left of [X, X + 9]) {
    R(x, left, by - 7, 8, 8, TUB);
    R(x, left, by - 7, 1, 8, '#c89a62');
    R(x, left + 7, by - 7, 1, 8, '#7a5430');
    for (const hoop of [5, 1]) R(x, left, by - hoop, 8, 1, '#5a4030');
    R(x, left, by - 8, 8, 1, '#7a2a5a');
    R(x, left + 1, by - 9, 6, 1, '#9a3a72');
    P(x, left + 3, by - 10, '#8a867c');
    P(x, left + 4, by - 10, '#aaa69c');
  }
  for (const leg of [X + 19, X + 26]) R(x, leg, by - 4, 1, 5, WOOD);
  R(x, X + 18, by - 5, 10, 1, WOOD);
  // Odd rows shift one column right, which frays the ends. Nine wide, they still stay within the
  // ten columns of the shelf, and both ties cross every row.
  for (let j = 0; j < 6; j++) R(x, X + 18 + (j % 2), by - 11 + j, 9, 1, j % 2 ? '#8a6444' : '#a88058');
  for (const tie of [X + 20, X + 25]) R(x, tie, by - 11, 1, 6, '#e8dcc0');
};

/**
 * The shorthand makes each constant's name its key, so renaming a painter also changes what
 * callers must look up.
 */
export const carts = { rick, tako, cone, eggs, roast, imo, oyster, shiba };
