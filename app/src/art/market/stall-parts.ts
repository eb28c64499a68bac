// What all market stalls are built of: vendor, posts, counter, roofs, curtains, lanterns, the sign and the shade over the whole. A stall's
// picture is 40 × 44; its counter's top is row 31.
import { wrap } from '../../core/wrap';
import { mix, SKIN } from '../kit';
import { ell, P, R } from '../pixels';
import type { Ctx } from '../surface';

/**
 * The art below is placed by fixed coordinates, so these two sizes can't be changed alone: the
 * posts at 2–3 and 36–37, for instance, mirror each other about a width of 40. Some roof loops do
 * follow STALL_W.
 */
export const STALL_W = 40;
export const STALL_H = 44;

const SKIN_SHADE = '#d9a882';
const EYE = '#1a1622';
export const darker = (colour: string, by: number) => mix(colour, '#000000', by);
export const lighter = (colour: string, by: number) => mix(colour, '#ffffff', by);

type Wear = 'hachimaki' | 'tenugui' | 'none' | 'straw' | 'apron' | 'bun' | 'glasses';
/**
 * Rows are picked by a wrap over a literal 7 in `vendor`, so a row added here also needs that
 * number raised.
 */
const VEND: readonly (readonly [hair: string, clothes: string, wear: Wear])[] = [
  ['#2a2230', '#3a62b0', 'hachimaki'],
  ['#c8c8d2', '#8a5a3a', 'tenugui'],
  ['#1c1c26', '#4e7a3a', 'none'],
  ['#5a3a2a', '#c8463a', 'straw'],
  ['#2a2230', '#2a3a6a', 'apron'],
  ['#3a2a22', '#7a3a6a', 'bun'],
  ['#c8c8d2', '#3a4a5a', 'glasses'],
];

/**
 * Drawn after the hair and the face, because most of these cover part of one or the other. The
 * Record type makes a new Wear fail to compile until it has an entry here.
 */
const WORN: Readonly<Record<Wear, (x: Ctx, hair: string) => void>> = {
  none() {},
  // Empty because `vendor` paints the apron itself, together with the clothes and before the neck
  // and head.
  apron() {},
  hachimaki(x) {
    R(x, 16, 16, 9, 1, '#f4f4f0');
    P(x, 25, 17, '#f4f4f0');
    P(x, 26, 18, '#f4f4f0');
  },
  tenugui(x) {
    R(x, 17, 14, 7, 1, '#3a5aa8');
    R(x, 16, 15, 9, 2, '#3a5aa8');
    P(x, 18, 15, '#f4f0e6');
    P(x, 22, 16, '#f4f0e6');
  },
  straw(x) {
    R(x, 17, 13, 7, 2, '#e8c66a');
    R(x, 17, 15, 7, 1, '#c8a050');
    R(x, 13, 16, 15, 1, '#e8c66a');
  },
  bun(x, hair) {
    R(x, 19, 12, 3, 2, hair);
    R(x, 17, 12, 2, 1, '#e8c040');
  },
  // The frames cover row 19, the upper half of the eyes that `face` put in columns 18 and 22. The
  // pale pixels then stand where that half was, while the eyes' row 20 stays visible below.
  glasses(x) {
    R(x, 17, 18, 3, 2, '#5a5a6a');
    R(x, 21, 18, 3, 2, '#5a5a6a');
    P(x, 20, 18, '#5a5a6a');
    P(x, 18, 19, '#c8d8e8');
    P(x, 22, 19, '#c8d8e8');
  },
};

/** Strong enough to be seen in the light of the stall's lamp. */
function face(x: Ctx): void {
  for (const eye of [18, 22]) R(x, eye, 19, 1, 2, EYE);
  for (const cheek of [17, 23]) P(x, cheek, 21, '#f0a088');
  R(x, 19, 22, 3, 1, '#a8483a');
}

/** One of the seven vendors behind the counter; some wear the cloth of their town. */
export function vendor(x: Ctx, index: number, cloth?: string): void {
  const [hair, own, wear] = VEND[wrap(index, 7)];
  // The town's cloth goes to indices divisible by three: of 0 to 6, these are 0, 3 and 6. The test
  // uses the index as given, not the wrapped one, so 7 takes row 0 but keeps that row's own
  // clothes.
  const clothes = cloth && index % 3 === 0 ? cloth : own;
  // The dark shape covers columns 13–27 and the brighter one after it 15–25, which leaves two dark
  // columns on each side as arms.
  R(x, 13, 25, 15, 7, darker(clothes, 0.25));
  R(x, 15, 24, 11, 8, clothes);
  R(x, 15, 24, 11, 1, lighter(clothes, 0.25));
  if (wear === 'apron') {
    R(x, 17, 25, 7, 7, '#f4f0e6');
    R(x, 17, 25, 7, 1, '#d8d0c0');
  }
  R(x, 19, 23, 3, 1, SKIN_SHADE);
  ell(x, 20, 19, 4, 4, SKIN);
  R(x, 24, 17, 1, 5, SKIN_SHADE);
  R(x, 17, 14, 7, 1, hair);
  R(x, 16, 15, 9, 2, hair);
  P(x, 16, 17, hair);
  P(x, 24, 17, hair);
  face(x);
  WORN[wear](x, hair);
  // The hands lie on row 30, right above the counter's top, so they stay visible when the counter
  // is painted later.
  P(x, 14, 30, SKIN);
  P(x, 25, 30, SKIN);
}

/** The vendor of a street's first stall. */
export function plainVendor(x: Ctx, hair: string, clothes: string, band: string): void {
  R(x, 14, 24, 13, 8, clothes);
  R(x, 26, 24, 1, 8, darker(clothes, 0.25));
  ell(x, 20, 19, 4, 4, SKIN);
  R(x, 17, 14, 7, 1, hair);
  R(x, 16, 15, 9, 2, hair);
  // Row 17 is free between the hair, which ends on row 16, and the eyes, which begin on row 19.
  R(x, 16, 17, 9, 1, band);
  face(x);
}

/**
 * Callers paint the posts after the vendor but before counter and roof, which then cover their
 * lower and upper ends.
 */
export function posts(x: Ctx): void {
  R(x, 2, 6, 2, 36, '#8a5a34');
  R(x, 36, 6, 2, 36, '#5a3a22');
}

/**
 * Goes first in a stall, since it fills the area where the vendor and the goods will stand.
 */
export function backWall(x: Ctx, colour: string, top: string): void {
  R(x, 3, 12, 34, 20, colour);
  R(x, 3, 12, 34, 1, top);
}

export function counter(x: Ctx, front: string, top: string, edge: string, slat: string, every = 5): void {
  R(x, 2, 34, 36, 8, front);
  // Slats start at column 4: with the default of 5 they fall on 4, 9, 14 and so on to 34. `every`
  // must be above zero or the loop would not end.
  for (let c = 4; c < 38; c += every) R(x, c, 34, 1, 8, slat);
  R(x, 2, 42, 36, 1, slat);
  // The top is one column wider than the front on both sides, and its bright edge is row 31,
  // painted last.
  R(x, 1, 31, 38, 3, top);
  R(x, 1, 31, 38, 1, edge);
}
export const woodenCounter = (x: Ctx): void => counter(x, '#8a5a34', '#b07a4a', '#d8a070', '#5a3a22');

/**
 * Reaches down to row 3, where roofs already have colour, so it must be drawn after the roof.
 */
export function signBoard(x: Ctx, block: string): void {
  R(x, 14, 0, 12, 4, '#f4ecd8');
  R(x, 14, 0, 12, 1, '#3a2a1e');
  R(x, 18, 1, 4, 2, block);
}

/** The ornament at a ridge's end. */
const ridgeEnd = (x: Ctx, X: number, Y: number): void => P(x, X, Y, '#2a2a30');

/** Rows of tiles that widen downward by two columns every second row. */
export function tiles(x: Ctx, rows: number, inset: number, c0: string, c1: string, eave: string): void {
  for (let r = 0; r < rows; r++) {
    // With an inset of 2 and six rows the left edge runs 2, 2, 1, 1, 0, 0 and the widths 36, 36,
    // 38, 38, 40, 40. The clamp keeps longer roofs from starting left of the picture. Six rows end
    // on row 7, just above the eave, whose row 8 is fixed.
    const X = Math.max(0, inset - (r >> 1));
    R(x, X, 2 + r, STALL_W - 2 * X, 1, r % 2 ? c0 : c1);
  }
  R(x, 0, 8, STALL_W, 1, eave);
}

export function kawaraRoof(x: Ctx, c0: string, c1: string): void {
  tiles(x, 6, 2, c0, c1, darker(c0, 0.4));
  const light = lighter(c1, 0.2);
  for (let c = 3; c < STALL_W; c += 3) P(x, c, 7, light);
  // After the highlights, because their last one falls on column 39, which the right ornament must
  // cover.
  ridgeEnd(x, 0, 7);
  ridgeEnd(x, STALL_W - 1, 7);
}

export function thatchRoof(x: Ctx, colour: string, steep = false): void {
  const h = steep ? 9 : 7;
  const light = lighter(colour, 0.12);
  for (let r = 0; r < h; r++) {
    // The inset shrinks row by row until the lowest one is 40 wide in both shapes. The flat roof
    // starts at round(7 × 0.6) = 4, so columns 3–36; the steep one at round(9 × 1.4) = 13, so
    // columns 12–27.
    const inset = Math.round((h - r) * (steep ? 1.4 : 0.6));
    R(x, inset - 1, 1 + r, 42 - 2 * inset, 1, r % 2 ? colour : light);
  }
  const fringe = darker(colour, 0.35);
  for (let c = 1; c <= 37; c += 2) P(x, c, h, fringe);
  const moss = mix(colour, '#3a5a2a', 0.4);
  // The remainder staggers the moss over rows 4, 3, 5, 4, 3, 5, 4 from left to right.
  for (let c = 4; c <= 34; c += 5) P(x, c, 3 + (c % 3), moss);
  const ridge = darker(colour, 0.3);
  if (steep) R(x, 12, 0, 16, 1, ridge);
  else R(x, 6, 0, 28, 1, ridge);
}

export function stripeRoof(x: Ctx, a: string, b: string, step: number): void {
  for (let c = 0; c < STALL_W; c++) R(x, c, 2, 1, 6, Math.floor(c / step) % 2 ? a : b);
  // Scallops hang below the stripes in the same colours, since k equals floor(c / step) above
  // them. They are two columns narrower than a stripe: 2 wide at a step of 4, 3 at 5. A step of 2
  // would leave them no width.
  for (let k = 0; k * step < STALL_W; k++) R(x, k * step + 1, 8, step - 2, 1, k % 2 ? a : b);
  R(x, 0, 2, STALL_W, 1, '#ffffff');
  x.globalAlpha = 0.25;
  R(x, 0, 7, STALL_W, 1, '#10101a');
  // The alpha stays set on the context, so without this whatever is drawn next would come out
  // faint.
  x.globalAlpha = 1;
}

/** Curtains under the roof, with a round mark in the middle where one is given. */
export function noren(x: Ctx, colour: string, n: number, mark?: string): void {
  // Three curtains give a pitch of 10: panels 9 wide from columns 5, 15 and 25, with a one-column
  // gap between. The mark is fixed at column 20, which then lies in the middle panel.
  const pitch = Math.floor(30 / n);
  const hem = darker(colour, 0.3);
  for (let i = 0; i < n; i++) {
    R(x, 5 + i * pitch, 9, pitch - 1, 6, colour);
    R(x, 5 + i * pitch, 14, pitch - 1, 1, hem);
  }
  if (mark) ell(x, 20, 11, 2, 2, mark);
}

/** A paper lantern about column X, its cap on row Y. */
export function chochin(x: Ctx, X: number, Y: number, colour: string): void {
  // From cord to foot a lantern takes seven rows, Y − 1 to Y + 5, and five columns about X.
  P(x, X, Y - 1, '#2a2226');
  R(x, X - 1, Y, 3, 1, '#2a2226');
  R(x, X - 2, Y + 1, 5, 4, colour);
  R(x, X - 1, Y + 1, 1, 4, lighter(colour, 0.35));
  R(x, X - 2, Y + 3, 5, 1, darker(colour, 0.2));
  R(x, X - 1, Y + 5, 3, 1, '#2a2226');
}

/** Puts a finished stall into its own shadow and onto the ground. */
export function stallShade(x: Ctx): void {
  // Translucent, so it belongs last and once per picture: a second call would darken the same rows
  // again. It dims the rows under the roof, the row above the counter and the ground below the
  // feet.
  x.globalAlpha = 0.28;
  R(x, 3, 12, 34, 3, '#10101a');
  R(x, 3, 30, 34, 1, '#10101a');
  x.globalAlpha = 0.18;
  R(x, 1, 43, 38, 1, '#10101a');
  x.globalAlpha = 1;
}
