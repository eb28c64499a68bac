// The brushes of buildings and towns that take fractions of a size: a rectangle that never vanishes, thick lines, a pond and
// writing too small to read.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';

/** A rectangle between rounded corners, of at least one pixel. */
export function RR(x: Ctx, left: number, top: number, w: number, h: number, colour: string): void {
  const [X, Y] = [Math.round(left), Math.round(top)];
  R(x, X, Y, Math.max(1, Math.round(left + w) - X), Math.max(1, Math.round(top + h) - Y), colour);
}

/** A row of pixels centred on a column. */
export function centred(x: Ctx, cx: number, y: number, w: number, colour: string): void {
  R(x, Math.round(cx - w / 2), y, w, 1, colour);
}

/** `n` lines side by side. */
export function thick(x: Ctx, x0: number, y0: number, x1: number, y1: number, n: number, colour: string): void {
  for (let i = 0; i < n; i++) line(x, x0 + i, y0, x1 + i, y1, colour);
}

/** A small oval pond with ripples. */
export function waterRect(x: Ctx, cx: number, cy: number, rx: number, ry: number, base: string): void {
  oval(x, cx, cy, rx, ry, base);
  oval(x, cx, cy - 1, rx - 2, Math.max(0, ry - 2), lighter(base, 0.15));
  const ripple = lighter(base, 0.35);
  for (let i = 0; i < rx; i += 5)
    R(x, Math.round(cx - 0.6 * rx + i), Math.round(cy - 0.3 * ry + (i % 3)), 3, 1, ripple);
}

/** Something like a character, three pixels each way, dim in the picture and lit in its emissive layer. */
export function glyph(x: Ctx, em: Ctx, gx: number, gy: number, seed: number, dim: string, colour: string): void {
  for (let k = 0; k < 9; k++) {
    if (hash(7.3 * seed + 1.9 * k) <= 0.42) continue;
    P(x, gx + (k % 3), gy + Math.floor(k / 3), dim);
    P(em, gx + (k % 3), gy + Math.floor(k / 3), colour);
  }
}
