// Who and what comes with the rare moments: the looks of the visitors, the merchant's handcart, and the colours of the rainbow.
import type { Look } from '../../actors/look';
import { mk } from '../../art/kit';
import { ell, line, map, P, R } from '../../art/pixels';
import type { Ctx, Surface } from '../../art/surface';

/** The famous passenger of a ride has a look of their own; this is the one on the cards. */
export const RLOOK = {
  trader: { body: 'elder', hair: 'hat', outfit: 'hanten', color: 'brown', acc: 'bag' },
  celeb: { body: 'adult', hair: 'bob', outfit: 'kimono', color: '#2a3a6a', acc: 'fan' },
  fan1: { body: 'teen', hair: 'ponytail', outfit: 'school', color: 'navy', acc: 'camera' },
  fan2: { body: 'adult', hair: 'short', outfit: 'jacket', color: 'teal', acc: 'camera' },
} as const satisfies Record<string, Look>;

/** From outside to inside. */
export const RBW = ['#e04a4a', '#f08a3a', '#f0d04a', '#6ab04a', '#4a8ad8', '#6a5ac8', '#9a5ab8'] as const;

const WOOD = '#8a6a42';
const RIM = '#3a2a20';

function wheel(ctx: Ctx, cx: number, cy: number): void {
  ell(ctx, cx, cy, 5, 5, RIM);
  ctx.globalCompositeOperation = 'destination-out';
  ell(ctx, cx, cy, 4, 4, RIM);
  ctx.globalCompositeOperation = 'source-over';
  for (let k = 0; k < 4; k++) {
    const angle = (k * Math.PI) / 4;
    const [dx, dy] = [Math.round(3 * Math.cos(angle)), Math.round(3 * Math.sin(angle))];
    line(ctx, cx - dx, cy - dy, cx + dx, cy + dy, WOOD);
  }
  P(ctx, cx, cy, RIM);
}

function goods(ctx: Ctx): void {
  // A bundle in a knotted cloth.
  R(ctx, 5, 12, 7, 6, '#3a5a8a');
  R(ctx, 4, 13, 9, 5, '#3a5a8a');
  map(ctx, ['X.X', '.X.'], { X: '#2a4268' }, 7, 10);
  P(ctx, 6, 15, '#e8e4f0');
  P(ctx, 10, 16, '#e8e4f0');
  R(ctx, 14, 13, 7, 5, '#a8743e');
  R(ctx, 14, 13, 7, 1, '#7a5028');
  R(ctx, 17, 14, 1, 4, '#8a5c30');
  // A daruma with its wish still open.
  ell(ctx, 25, 15, 3, 3, '#d8402a');
  R(ctx, 23, 14, 2, 2, '#ffffff');
  R(ctx, 26, 14, 2, 2, '#ffffff');
  P(ctx, 24, 14, '#2a2226');
  R(ctx, 28, 13, 4, 5, '#8aa888');
  R(ctx, 28, 13, 4, 1, '#a8c4a4');
}

/** A banner with a skewer of dumplings. */
function banner(ctx: Ctx): void {
  R(ctx, 3, 0, 1, 18, '#6a4a2a');
  R(ctx, 4, 1, 5, 10, '#f4ecd8');
  R(ctx, 4, 1, 5, 1, '#c8402a');
  R(ctx, 6, 2, 1, 9, '#b89058');
  for (const [i, colour] of ['#f0a0b4', '#fbf6ea', '#8ab868'].entries()) R(ctx, 5, 3 + 2 * i, 3, 2, colour);
  P(ctx, 5, 5, '#e0d4bc');
}

let cart: Surface | null = null;

/** The merchant's handcart, 40 × 30. */
export function traderArt(): Surface {
  if (cart) return cart;
  cart = mk(40, 30);
  const ctx = cart.getContext();
  wheel(ctx, 9, 24);
  R(ctx, 2, 18, 30, 2, WOOD);
  R(ctx, 2, 18, 30, 1, '#a8845a');
  line(ctx, 32, 19, 39, 23, WOOD);
  banner(ctx);
  goods(ctx);
  return cart;
}
