// The souvenirs that the small robot sprite wears. Positions follow the body's top row and the head's top left corner.
import { map, P, R } from '../pixels';
import type { Ctx } from '../surface';

/**
 * Both pins are 3 columns by 4 rows, so from y0 + 1 they cover columns 13 to 15 down to row y0 +
 * 4.
 */
const MOMIJI = ['r.o', 'rro', '.r.', '.s.'];
const AJISAI = ['bv.', 'vbv', '.vg', '.g.'];

/** Over the golden button on the chest. */
export function paintBadge(ctx: Ctx, id: string | null | undefined, y0: number): void {
  // An id that no branch knows, null and undefined included, leaves the chest as it is.
  if (id === 'momiji_pin') map(ctx, MOMIJI, { r: '#d8343e', o: '#f08a3a', s: '#6e4a26' }, 13, y0 + 1);
  else if (id === 'ajisai') map(ctx, AJISAI, { b: '#6a8ae8', v: '#a87ae0', g: '#4e9440' }, 13, y0 + 1);
  else if (id === 'gold_leaf') {
    R(ctx, 13, y0 + 1, 3, 3, '#d4af37');
    P(ctx, 13, y0 + 1, '#fff2b0');
    P(ctx, 15, y0 + 3, '#9a7a2a');
  }
}

export function paintNeckItem(ctx: Ctx, id: string, y0: number): void {
  if (id === 'furoshiki') {
    R(ctx, 7, y0 - 1, 10, 1, '#2b6e6e');
    R(ctx, 7, y0, 10, 1, '#1c4e4e');
    R(ctx, 9, y0 + 1, 5, 1, '#1c4e4e');
    for (const x of [8, 11, 14]) P(ctx, x, y0 - 1, '#f4f0e6');
    P(ctx, 12, y0, '#f19cb8');
    // The knot covers columns 15 to 17, and its gold pixel lands on column 16 of row y0 - 1, on
    // the end of the cloth, so it has to be painted after the cloth.
    map(ctx, ['t.t', '.g.'], { t: '#2b6e6e', g: '#d4af37' }, 15, y0 - 2);
    return;
  }
  if (id !== 'red_scarf') return;
  R(ctx, 7, y0 - 1, 10, 1, '#d8343e');
  R(ctx, 7, y0, 10, 1, '#9a1e2a');
  R(ctx, 8, y0 + 1, 2, 5, '#d8343e');
  R(ctx, 9, y0 + 1, 1, 5, '#9a1e2a');
}

const ANTLERS = ['t.t......t.t', '.aa......aa.', '.a........a.'];

export function paintHeadItem(ctx: Ctx, id: string | null | undefined, hx: number, hy: number): void {
  if (id === 'straw_hat') {
    R(ctx, hx + 2, hy - 5, 8, 1, '#f4dc8a');
    R(ctx, hx + 1, hy - 4, 10, 2, '#e8c66a');
    for (const x of [3, 6, 9]) P(ctx, hx + x, hy - 4, '#b08a3a');
    R(ctx, hx + 1, hy - 2, 10, 1, '#c8343e');
    R(ctx, hx - 2, hy - 1, 16, 1, '#e8c66a');
    for (let x = -1; x < 14; x += 3) P(ctx, hx + x, hy - 1, '#b08a3a');
  } else if (id === 'onsen_towel') {
    R(ctx, hx + 1, hy - 7, 7, 2, '#ffffff');
    R(ctx, hx + 1, hy - 6, 7, 1, '#dfe6f0');
    P(ctx, hx + 3, hy - 7, '#4a7ac8');
    P(ctx, hx + 5, hy - 7, '#4a7ac8');
  } else if (id === 'deer_headband') {
    map(ctx, ANTLERS, { a: '#9a6a3a', t: '#d8b078' }, hx, hy - 7);
    // Outer and inner column on either side of the head. hx - 2 and hx + 13 are equally far from
    // hx + 5.5, the middle of the antlers' 12 columns, so moving one side means moving the other.
    for (const [x, inner] of [
      [hx - 2, hx - 1],
      [hx + 13, hx + 12],
    ]) {
      P(ctx, x, hy, '#9a6a3a');
      P(ctx, inner, hy + 1, '#d8b078');
    }
  }
}

const FOX = ['w..w', 'wwww', 'rwkw', 'wwwr', '.wr.', '.ww.'];

export const accessory = {
  /** A festival coat, open over the chest panel. */
  happi(ctx: Ctx, y0: number): void {
    R(ctx, 7, y0, 10, 1, '#ff6a5a');
    R(ctx, 7, y0 + 1, 2, 6, '#d8343e');
    R(ctx, 14, y0 + 1, 3, 6, '#d8343e');
    R(ctx, 16, y0 + 1, 1, 6, '#a8202a');
    // Both strips begin on row y0 and cut through the coral one, so they come after it. Columns 10
    // to 12 stay unpainted below that row, which keeps the chest panel in sight.
    R(ctx, 9, y0, 1, 7, '#f4f0e6');
    R(ctx, 13, y0, 1, 7, '#f4f0e6');
    R(ctx, 7, y0 + 7, 3, 1, '#2a2a5a');
    R(ctx, 13, y0 + 7, 4, 1, '#2a2a5a');
    P(ctx, 7, y0 + 3, '#f4f0e6');
    P(ctx, 8, y0 + 4, '#ffd24a');
  },
  /** Pushed to the back of the head. */
  foxMask(ctx: Ctx, hx: number, hy: number): void {
    // Starting at hx - 2, the 4 columns of the mask hang half beyond the left edge of the head.
    map(ctx, FOX, { w: '#f8f4ec', r: '#d8343e', k: '#16131e' }, hx - 2, hy);
  },
};
