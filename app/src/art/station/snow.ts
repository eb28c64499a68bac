// Snow on a finished picture: it lies on whatever faces the sky. Only painted pixels change, so that outlines stay.
import { hash } from '../kit';
import type { Surface } from '../surface';
import { pixelOf } from '../surface';

const SNOW = pixelOf('#f4f8ff');
const SHADE = pixelOf('#d4e0ee');
const ROWS = 3;
const solid = (p: number) => p >>> 24 >= 200;

/** A thin thing, such as a rope or a wire, carries none. */
const THINNEST = 3;

export function snowOn(picture: Surface): void {
  const { px, width, height } = picture;
  const tops: number[] = [];
  for (let i = 0; i < width * (height - THINNEST); i++) {
    if (!solid(px[i]) || (i >= width && px[i - width] >>> 24 > 40)) continue;
    if (solid(px[i + width]) && solid(px[i + 2 * width])) tops.push(i);
  }
  for (const top of tops) {
    const x = top % width;
    const rows = ROWS - (hash(0.71 * x + 0.13 * top) < 0.35 ? 1 : 0);
    for (let row = 0; row < rows && solid(px[top + row * width]); row++) {
      px[top + row * width] = row === rows - 1 ? SHADE : SNOW;
    }
  }
  picture.touch();
}
