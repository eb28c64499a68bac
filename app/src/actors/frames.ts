// Painted frames: each is painted once under a key, outlined, measured and kept. Placing them is blit.ts's work.
import { mk } from '../art/kit';
import type { Surface } from '../art/surface';
import { withPen } from './kit';

export type Box = readonly [x: number, y: number, w: number, h: number];

export interface Frame {
  c: Surface;
  w: number;
  h: number;
  /** The column and row of the point between the feet. */
  ax: number;
  ay: number;
  /** The mirrored picture, made when the figure first faces left. */
  m: Surface | null;
  /** Copies for far rows and for figures far away, made when first seen. */
  z: Map<string, Frame> | null;
  /** The pixels that are really covered. */
  bb: Box;
}

const MOST_FRAMES = 9000;
const frames = new Map<string, Frame>();

export const cacheSize = () => frames.size;
export const clearCache = () => frames.clear();

/** The box around everything visible. */
export function tightBox({ px, width, height }: Surface): Box {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if (px[y * width + x] >>> 24 <= 20) continue;
      if (x < left) left = x;
      if (x > right) right = x;
      if (y < top) top = y;
      bottom = y;
    }
  }
  return right < 0 ? [0, 0, 0, 0] : [left, top, right - left + 1, bottom - top + 1];
}

export const COVERED = 40;
const EDGE = [28, 20, 48];
const RIM = [255, 246, 224];

/** Darkens a figure's sides and soles and warms its upper edge, so that it stands out from any ground. */
export function selout(c: Surface, k: number): void {
  const ctx = c.getContext();
  const { width: w, height: h } = c;
  const picture = ctx.getImageData(0, 0, w, h);
  const { data } = picture;
  const covered = (x: number, y: number) => x >= 0 && y >= 0 && x < w && y < h && data[(y * w + x) * 4 + 3] > COVERED;
  for (let y = 0; y < h; y++) {
    for (let x = 0; x < w; x++) {
      if (!covered(x, y)) continue;
      const side = !covered(x, y + 1) || !covered(x - 1, y) || !covered(x + 1, y);
      if (!side && covered(x, y - 1)) continue;
      const [tone, share] = side ? [EDGE, k] : [RIM, 0.35 * k];
      const i = (y * w + x) * 4;
      for (let n = 0; n < 3; n++) data[i + n] = data[i + n] * (1 - share) + tone[n] * share;
    }
  }
  ctx.putImageData(picture, 0, 0);
}

/** The frame of a key. A painter that fails leaves nothing behind. */
export function frame(
  key: string,
  w: number,
  h: number,
  ax: number,
  ay: number,
  paint: () => void,
  outline = 0,
): Frame {
  const known = frames.get(key);
  if (known) return known;
  if (frames.size > MOST_FRAMES) frames.clear();
  const c = mk(w, h);
  withPen(c.getContext(), ax, ay, paint);
  if (outline > 0) selout(c, outline);
  const made: Frame = { c, w: c.width, h: c.height, ax, ay, m: null, z: null, bb: tightBox(c) };
  frames.set(key, made);
  return made;
}

export function mirrorOf(f: Frame): Surface {
  if (f.m) return f.m;
  const m = mk(f.w, f.h);
  for (let y = 0; y < f.h; y++) {
    for (let x = 0; x < f.w; x++) m.px[y * f.w + x] = f.c.px[y * f.w + f.w - 1 - x];
  }
  m.touch();
  f.m = m;
  return m;
}
