// The light that a window or a lamp throws on the ground before it: a flat glow.
import { BAYER, type Colour, get, hex } from '../../art/kit';
import type { Surface } from '../../art/surface';

const LEVELS = 8;

/** So many columns to either side of its middle, and so many rows above and below. */
export const pool = (rx: number, ry: number, colour: Colour): Surface =>
  get(`pool|${rx}|${ry}|${colour}`, 2 * rx + 1, 2 * ry + 1, (ctx) => {
    const [width, height] = [2 * rx + 1, 2 * ry + 1];
    const data = new Uint8ClampedArray(width * height * 4);
    const [red, green, blue] = hex(colour as string);
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const far = Math.hypot((x - rx) / (rx + 0.5), (y - ry) / (ry + 0.5));
        const threshold = (BAYER[4 * (y & 3) + (x & 3)] + 0.5) / 16;
        const share = Math.floor(Math.max(0, 1 - far) ** 1.3 * LEVELS + threshold) / LEVELS;
        data.set([red, green, blue, 255 * share], (y * width + x) * 4);
      }
    }
    ctx.putImageData({ data, width, height }, 0, 0);
  });
