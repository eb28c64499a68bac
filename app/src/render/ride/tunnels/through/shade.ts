// Darkness on the train inside a tunnel, and light behind it. The train is what has been drawn over the tunnel's own picture, pixel by pixel:
// so the one takes the cars in their shapes, and the other only the wall beside them.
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

let kept = new Uint32Array(0);

/** Lets `draw` paint in these columns and rows, and leaves of it what falls on the tunnel's own picture: by night that lies on the frame already. */
export function behindTrain(
  { picture: { back }, x, y }: Placed,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  draw: () => void,
): void {
  const [from, end] = [Math.max(0, x, x0), Math.min(wc.width, x + back.width, x1)];
  const [top, bottom] = [Math.max(0, y, y0), Math.min(wc.height, y + back.height, y1)];
  const w = end - from;
  if (w <= 0 || bottom <= top) return;
  if (kept.length < w * (bottom - top)) kept = new Uint32Array(w * (bottom - top));
  for (let Y = top; Y < bottom; Y++) {
    kept.set(wc.px.subarray(Y * wc.width + from, Y * wc.width + end), (Y - top) * w);
  }
  draw();
  for (let Y = top; Y < bottom; Y++) {
    const [was, own, to] = [(Y - top) * w, (Y - y) * back.width + from - x, Y * wc.width + from];
    for (let i = 0; i < w; i++) {
      const p = kept[was + i];
      if (p !== 0 && p !== back.px[own + i]) wc.px[to + i] = p;
    }
  }
}
