// The shapes that street pieces are built of: tiled roofs and make-believe writing.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';

/** A tiled roof band about `cx`, with its eaves' tips turned up. */
export function roofBand(
  ctx: Ctx,
  cx: number,
  yTop: number,
  h: number,
  wTop: number,
  wBot: number,
  colour: string,
): void {
  const light = lighter(colour, 0.2);
  const dark = darker(colour, 0.38);
  const middle = mix(colour, light, 0.35);
  for (let k = 0; k < h; k++) {
    const width = Math.round(wTop + ((wBot - wTop) * k) / (h - 1));
    const shade = k === 0 ? light : k === h - 1 ? dark : k % 2 ? colour : middle;
    R(ctx, Math.round(cx - width / 2), yTop + k, width, 1, shade);
  }
  const left = Math.round(cx - wBot / 2);
  P(ctx, left - 1, yTop + h - 2, dark);
  P(ctx, left + Math.round(wBot), yTop + h - 2, dark);
}

/** Three by three pixels that read as a character from afar, dim by day and lit in the emissive layer. */
export function glyph(ctx: Ctx, em: Ctx, x: number, y: number, seed: number, dim: string, lit: string): void {
  for (let k = 0; k < 9; k++) {
    if (hash(7.3 * seed + 1.9 * k) <= 0.42) continue;
    P(ctx, x + (k % 3), y + Math.floor(k / 3), dim);
    P(em, x + (k % 3), y + Math.floor(k / 3), lit);
  }
}
