// The beam of a lighthouse by the line: it sweeps round, and rain and mist show it best.
import { BAYER, get } from '../../../art/kit';
import { flipped } from '../../../art/pixels';
import { addDots } from '../../layers/onto-frame';
import { WXS } from '../../weather/state';

const [LENGTH, HALF] = [96, 11];
const LEVELS = 6;

/** To the right of the lamp. */
const beam = () =>
  get('lighthouse-beam', LENGTH, 2 * HALF + 1, (x) => {
    const [width, height] = [LENGTH, 2 * HALF + 1];
    const data = new Uint8ClampedArray(width * height * 4);
    for (let column = 0; column < width; column++) {
      const along = column / width;
      const half = 1.5 + (HALF - 1.5) * along;
      for (let row = 0; row < height; row++) {
        const inside = 1 - Math.abs(row - HALF) / half;
        if (inside <= 0) continue;
        const threshold = (BAYER[4 * (row & 3) + (column & 3)] + 0.5) / 16;
        const share = Math.floor((1 - along) ** 1.2 * Math.min(1, 2 * inside) * LEVELS + threshold) / LEVELS;
        data.set([255, 240, 190, 200 * share], (row * width + column) * 4);
      }
    }
    x.putImageData({ data, width, height }, 0, 0);
  });

/** It never goes out to either side, or half of all looks would miss it. */
const LEAST = 0.3;

/** `cut`: the picture ends too near on its right, and goes on beside it without the beam. */
export function lighthouseBeam(x: number, y: number, strength: number, t: number, cut = false): void {
  const picture = beam();
  const seen = strength * (0.5 + 0.4 * Math.max(WXS.rainK, WXS.fogK));
  const toRight = 0.5 + 0.5 * Math.sin(0.7 * t);
  if (!cut) addDots(picture, x + 2, y - HALF, seen * (LEAST + (1 - LEAST) * toRight));
  addDots(flipped(picture), x - 1 - LENGTH, y - HALF, seen * (LEAST + (1 - LEAST) * (1 - toRight)));
}
