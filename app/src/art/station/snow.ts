// Snow on a finished picture: it lies on whatever faces the sky. Only painted pixels change, so that outlines stay.
import { pixelOf } from '../blend';
import { hash } from '../kit';
import type { Surface } from '../surface';

const SNOW = pixelOf('#f4f8ff');
const SHADE = pixelOf('#d4e0ee');
const ROWS = 3;
/** On the broad slope of a house's roof it lies deeper, and has slid down unevenly. */
const ON_SLOPES = 6;
const HOUSE = 40;
const solid = (p: number) => p >>> 24 >= 200;

/** A thin thing, such as a rope or a wire, carries none and shelters nothing. */
const THINNEST = 3;

/** A bare rafter beside a hole carries no snow either. */
const alone = (px: Uint32Array, i: number) => !solid(px[i - 1]) && !solid(px[i + 1]);

/** The pixel in a column on which snow comes to lie; −1 where there is none. What hangs under a roof stays clear. */
function firstRoof(px: Uint32Array, width: number, height: number, x: number): number {
  let thick = 0;
  for (let y = 0; y < height; y++) {
    thick = solid(px[y * width + x]) ? thick + 1 : 0;
    if (thick === THINNEST) return (y + 1 - THINNEST) * width + x;
  }
  return -1;
}

export function snowOn(picture: Surface, slopes = picture.width >= HOUSE): void {
  const { px, width, height } = picture;
  for (let x = 0; x < width; x++) {
    const top = firstRoof(px, width, height, x);
    if (top < 0 || alone(px, top + width)) continue;
    const slid = slopes ? Math.round((ON_SLOPES - ROWS) * hash(0.37 * (x >> 2)) - 0.2) : 0;
    const rows = ROWS + slid - (hash(0.71 * x + 0.13 * top) < 0.35 ? 1 : 0);
    for (let row = 0; row < rows && solid(px[top + row * width]); row++) {
      px[top + row * width] = row === rows - 1 ? SHADE : SNOW;
    }
  }
  picture.touch();
}
