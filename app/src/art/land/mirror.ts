// What stands at the water is seen in it, upside down: painted into the water's own picture, since both pass by at one speed.
import { hash2 } from '../kit';
import { Surface } from '../surface';
import { floor, max, min } from './brush';
import type { LandChunk } from './types';

/** The alpha of a pixel that shows land: whoever lights the water leaves it more of its colour than open water. */
export const MIRRORED = 254;

/** Rows of land that are seen in the water, and how far they are pressed together. */
const DEEP = 24;
const PRESSED = 1.25;
/** Paddies and ditches are too small: they would mirror nothing but their banks. */
const ROWS = 6;
/** Ripples break the image into dashes, more of them the farther it is from the shore. */
const broken = (X: number, y: number, deep: number): boolean => hash2(floor((X + 5 * y) / 9), y) < 0.02 + 0.012 * deep;

type Pixels = Pick<LandChunk, 'c' | 'wm' | 'ox' | 'w' | 'h' | 'mirrored'>;

/** Goes through the water that mirrors something: its pixel, and the row whose picture is seen there. */
function eachMirrored(
  { c, wm, ox, w, h, mirrored = h }: Pixels,
  x0: number,
  x1: number,
  see: (i: number, row: number) => void,
): void {
  if (!wm) return;
  for (let X = x0; X < x1; X++) {
    const open = (y: number) => y < h && wm.px[y * w + X] !== 0 && c.px[y * w + X] === 0;
    for (let shore = 1, end = 1; shore < h; shore = end + 1) {
      for (end = shore; open(end); ) end++;
      if (end - shore < ROWS) continue;
      // The first row is the water's own edge: without it bank and image would float as one.
      for (let y = shore + 1; y < min(end, shore + DEEP); y++) {
        const row = min(shore, mirrored) - 1 - floor((y - shore - 1) * PRESSED);
        if (row >= 0 && !broken(ox + X, y, y - shore)) see(y * w + X, row);
      }
    }
  }
}

/** Call it when all of the chunk is painted. `shows` says whether the water in a row mirrors what the column has in another. */
export function mirrorLand(chunk: Pixels, shows?: (column: number, row: number, y: number) => boolean): void {
  const { c, wm, w } = chunk;
  eachMirrored(chunk, 0, w, (i, row) => {
    if (shows && !shows(i % w, row, floor(i / w))) return;
    // Two columns alike: ripples blur it, and whoever lights it has half the work.
    const p = c.px[row * w + ((i % w) & ~1)];
    if (p >>> 24 > 200) wm!.px[i] = ((MIRRORED << 24) | (p & 0xffffff)) >>> 0;
  });
  wm?.touch();
}

/** Of what stands in the water itself all is seen: it is pressed together more, or a small pond would show its feet alone. */
const FLAT = 1.7;

/** Goes through the water below a picture whose foot stands on the row before `by`: its pixel, and what of the picture is seen there. */
function eachBelow(
  { c, wm, ox, w, h }: Pixels,
  { px, width, height }: Surface,
  left: number,
  by: number,
  see: (i: number, p: number) => void,
): void {
  if (!wm) return;
  for (let y = max(0, by); y < h; y++) {
    const row = height - 1 - floor((y - by) * FLAT);
    if (row < 0) return;
    for (let X = max(0, left); X < min(w, left + width); X++) {
      const [i, p] = [y * w + X, px[row * width + X - left]];
      if (p >>> 24 < 200 || wm.px[i] === 0 || c.px[i] !== 0) continue;
      // Single rows break off, the deeper the more.
      if (hash2(floor((ox + X + 3 * y) / 7), y) > 0.1 + 0.012 * (y - by)) see(i, p);
    }
  }
}

/** Mirrors what stands in the chunk's water. */
export function mirrorStanding(chunk: Pixels, picture: Surface, left: number, by: number): void {
  eachBelow(chunk, picture, left, by, (i, p) => {
    chunk.wm!.px[i] = ((MIRRORED << 24) | (p & 0xffffff)) >>> 0;
  });
  chunk.wm?.touch();
}

/** How the chunk's water mirrors a picture with its corner at `left`, `top`, at the shore or in the water; as large as the chunk. */
export function mirrorOf(chunk: Pixels, picture: Surface, left: number, top: number, inWater = false): Surface | null {
  const { px, width, height } = picture;
  const { w, h } = chunk;
  let image: Surface | null = null;
  const see = (i: number, p: number) => {
    if (!p || chunk.wm!.px[i] >>> 24 !== MIRRORED) return;
    image ??= new Surface(w, h);
    image.px[i] = p;
  };
  if (inWater) eachBelow(chunk, picture, left, top + height, see);
  else {
    eachMirrored(chunk, max(0, left), min(w, left + width), (i, row) => {
      see(i, row >= top && row < top + height ? px[(row - top) * width + (i % w) - left] : 0);
    });
  }
  (image as Surface | null)?.touch();
  return image;
}
