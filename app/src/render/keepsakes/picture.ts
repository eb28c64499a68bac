// Finished pictures of keepsakes: each is painted once, kept for as long as the page lives, and copied into the caller's canvas.
import type { PageCanvas } from '../../art/canvas';
import { mk } from '../../art/kit';
import { type Ctx, type PixelData, Surface } from '../../art/surface';
import type { KeepsakeId } from './ids';

/** What a keepsake can be put into: a canvas of the page, or a surface. */
export type KeepsakeTarget = PageCanvas | Surface;

/** Draws a keepsake into a canvas and answers it; without one it answers the kept picture, which nobody may draw on. */
export interface KeepsakePainter {
  <T extends KeepsakeTarget>(id: KeepsakeId, canvas: T): T;
  (id?: KeepsakeId, canvas?: null): Surface;
}

/** All kinds share it, each under a prefix of its own. There are only as many as the game has places, boxes and famous people. */
export const SOUV = new Map<string, Surface>();

export function kept(key: string, width: number, height: number, paint: (ctx: Ctx) => void): Surface {
  let picture = SOUV.get(key);
  if (!picture) {
    picture = mk(width, height);
    paint(picture.getContext());
    SOUV.set(key, picture);
  }
  return picture;
}

/** A smaller copy in which every pixel is the mean of what it covers. */
function reduced(from: Surface, width: number, height: number): Surface {
  const small = mk(width, height);
  const [kx, ky] = [from.width / width, from.height / height];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) small.px[y * width + x] = meanOf(from, x * kx, y * ky, (x + 1) * kx, (y + 1) * ky);
  }
  small.touch();
  return small;
}

function meanOf({ px, width, height }: Surface, x0: number, y0: number, x1: number, y1: number): number {
  const sum = [0, 0, 0, 0];
  for (let y = Math.floor(y0); y < Math.min(y1, height); y++) {
    const tall = Math.min(y + 1, y1) - Math.max(y, y0);
    for (let x = Math.floor(x0); x < Math.min(x1, width); x++) {
      const weight = tall * (Math.min(x + 1, x1) - Math.max(x, x0));
      const pixel = px[y * width + x];
      for (let c = 0; c < 4; c++) sum[c] += weight * ((pixel >>> (8 * c)) & 255);
    }
  }
  const area = (x1 - x0) * (y1 - y0);
  return sum.reduce((pixel, v, c) => pixel | (Math.round(v / area) << (8 * c)), 0) >>> 0;
}

/** The picture in the middle of a canvas of that size, at the largest whole scale that fits; one that is too large is reduced. */
function centredOn(src: Surface, width: number, height: number): Surface {
  if (src.width === width && src.height === height) return src;
  const fit = Math.min(width / src.width, height / src.height);
  const scale = fit < 1 ? fit : Math.floor(fit);
  const [w, h] = [Math.max(1, Math.round(scale * src.width)), Math.max(1, Math.round(scale * src.height))];
  const sheet = mk(width, height);
  const left = Math.round((width - scale * src.width) / 2);
  const top = Math.round((height - scale * src.height) / 2);
  sheet.getContext().drawImage(scale < 1 ? reduced(src, w, h) : src, left, top, w, h);
  return sheet;
}

/**
 * Puts a keepsake into a canvas in place of all that was there. Whole pixels are handed over, so neither the canvas's own transform nor
 * its settings matter, and the album's hundred stamps need no canvas of their own.
 */
export function souvBlit<T extends KeepsakeTarget>(src: Surface, canvas?: T | null): T | Surface {
  const ctx = canvas?.getContext?.('2d') as Ctx | null | undefined;
  if (!canvas || !ctx) return src;
  const { width, height } = canvas;
  if (!width || !height) return canvas;
  const pixels = centredOn(src, width, height).getContext().getImageData(0, 0, width, height);
  ctx.putImageData(canvas instanceof Surface ? pixels : pageData(pixels), 0, 0);
  return canvas;
}

const pageData = ({ data, width }: PixelData) => new ImageData(data as ImageDataArray, width);

/** Lays the part of a picture that lies in an oval over the same place of another: surfaces clip only rectangles. */
export function drawInOval(ctx: Ctx, picture: Surface, cx: number, cy: number, rx: number, ry: number): void {
  for (let dy = -ry; dy <= ry; dy++) {
    const half = Math.round(rx * Math.sqrt(Math.max(0, 1 - (dy * dy) / ((ry + 0.5) * (ry + 0.5)))));
    const [left, top, w] = [Math.max(0, cx - half), cy + dy, 2 * half + 1];
    if (top >= 0) ctx.drawImage(picture, left, top, w, 1, left, top, w, 1);
  }
}
