// By day houses and walls stand in their own shade: it lies on the pavement before them in steps, leans to the right, and leaves the gaps between
// them in the light.
import type { StreetKit } from './types';

/** Rows of a front that are looked at, and how many of them make it a house. */
const FRONT = { top: 176, rows: 24, least: 17 };
/** For each row of the street how much of its light is left, in 256ths. */
const LEFT = [196, 200, 204, 214, 218, 228, 236, 246];
/** Columns to each side over which the shade runs out. */
const SOFT = 3;

const part = (p: number, left: number): number =>
  ((p & 0xff000000) |
    (((((p >>> 16) & 255) * ((left + 256) >> 1)) & 0xff00) << 8) |
    ((((p >>> 8) & 255) * left) & 0xff00) |
    (((p & 255) * left) >> 8)) >>>
  0;

export function shadeFeet({ front, x0, Sn }: Pick<StreetKit, 'front' | 'x0' | 'Sn'>): void {
  // Snow has its own blue shade.
  if (Sn.snow) return;
  const { px, width } = front;
  const house = new Uint8Array(width);
  for (let x = x0; x < width; x++) {
    let n = 0;
    for (let y = FRONT.top; y < FRONT.top + FRONT.rows; y++) if (px[y * width + x] >>> 24 === 255) n++;
    house[x] = n >= FRONT.least ? 1 : 0;
  }
  LEFT.forEach((left, row) => {
    for (let x = x0; x < width; x++) {
      let near = 0;
      for (let side = -SOFT; side <= SOFT; side++) near += house[x - row + side] ?? 0;
      const i = (200 + row) * width + x;
      if (near && px[i] >>> 24 === 255) px[i] = part(px[i], 256 - Math.round(((256 - left) * near) / (2 * SOFT + 1)));
    }
  });
  front.touch();
}
