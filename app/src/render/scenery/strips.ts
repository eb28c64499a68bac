// Pictures that are laid over the whole width of a scene: strips tiled at a scroll offset, and canvases filled by a colour rule.
import type { Triple } from '../../art/kit';
import type { Ctx, Surface } from '../../art/surface';
import { wrap } from '../../core/wrap';
import { W } from '../surface';

/**
 * Tiles a strip across the columns `xa`..`xb` of a frame or of a picture with its top on row `y`; a growing offset moves the strip left.
 */
export function wrapDraw(x: Ctx, img: Surface, off: number, y: number, xa = 0, xb = W): void {
  const from = Math.trunc(Math.max(0, xa));
  const end = Math.trunc(Math.min(x.canvas.width, xb));
  const w = img.width;
  let source = wrap(Math.round(off) + from, w);
  for (let at = from; at < end; ) {
    const n = Math.min(w - source, end - at);
    x.drawImage(img, source, 0, n, img.height, at, y, n, img.height);
    at += n;
    source = 0;
  }
}

/** Replaces the area from the origin by the pixels that the rule gives; no colour leaves a hole. */
export function imgFill(
  x: Ctx,
  w: number,
  h: number,
  colour: (X: number, Y: number) => Triple | null | undefined,
): void {
  const data = new Uint8ClampedArray(w * h * 4);
  for (let X = 0; X < w; X++) {
    for (let Y = 0; Y < h; Y++) {
      const c = colour(X, Y);
      if (!c) continue;
      const i = 4 * (Y * w + X);
      data[i] = c[0];
      data[i + 1] = c[1];
      data[i + 2] = c[2];
      data[i + 3] = 255;
    }
  }
  x.putImageData({ data, width: w, height: h }, 0, 0);
}
