// Darkness on the train inside a tunnel. It takes what has been drawn over the tunnel's own picture, pixel by pixel: the cars in their
// shapes, and never the wall beside them.
import { opaque, veiled, veilOf } from '../../../layers/onto-frame';
import { wc } from '../../../surface';
import type { TunnelPicture } from '../../structures';

/** A tunnel's picture with its corner. */
export interface Placed {
  picture: TunnelPicture;
  x: number;
  y: number;
}

/** Columns x0 to x1 - 1 and rows y0 to y1 - 1 of the dynamic layer. */
export function shadeTrain(
  { picture: { back }, x, y }: Placed,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  colour: string,
  alpha: number,
): void {
  const kept = Math.round(256 * (1 - alpha));
  const veil = veilOf(opaque(colour), kept);
  const [from, end] = [Math.max(0, x, x0), Math.min(wc.width, x + back.width, x1)];
  for (let Y = Math.max(0, y, y0); Y < Math.min(wc.height, y + back.height, y1); Y++) {
    const row = (Y - y) * back.width - x;
    const to = Y * wc.width;
    for (let X = from; X < end; X++) {
      const p = wc.px[to + X];
      if (p !== back.px[row + X] && p >>> 24 === 255) wc.px[to + X] = veiled(p | 0, kept, veil);
    }
  }
}
