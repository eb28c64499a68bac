// Fresh snow on everything that faces the sky: roofs, eaves, fences. Which pixels those are is found once for each picture of the
// station; a frame only lays the snow that has piled up.
import { clamp, hash } from '../../../art/kit';
import { Surface } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { type StillLayers, WSL } from '../../shared/station/still-layers';
import { WXS } from '../../weather/state';

/** The snow of each picture; every build of the station paints new ones. */
const caps = new WeakMap<Surface, Surface>();

const pixel = (r: number, g: number, b: number, a: number): number => {
  const part = (v: number) => Math.round((v * a) / 255);
  return ((a << 24) | (part(b) << 16) | (part(g) << 8) | part(r)) >>> 0;
};
const CAP = pixel(244, 248, 255, 255);
const BELOW = pixel(244, 248, 255, 170);
const HEAP = pixel(236, 242, 252, 200);

const solid = (p: number) => p >>> 24 >= 200;

/** What lies under a roof, as the platform under its canopy, stays clear; a wire neither carries snow nor keeps it off. */
function find({ px, width, height }: Surface): Surface {
  const snow = new Surface(width, height);
  for (let x = 0; x < width; x++) {
    for (let y = 1; y < height - 1; y++) {
      const i = y * width + x;
      if (!solid(px[i]) || !solid(px[i + width])) continue;
      if (px[i - width] >>> 24 <= 40) {
        if (y > 1 && hash(1.7 * x + 0.3 * y) > 0.5) snow.px[i - width] = HEAP;
        snow.px[i] = CAP;
        if (hash(0.31 * x + y) > 0.55) snow.px[i + width] = BELOW;
      }
      break;
    }
  }
  return snow;
}

export function wSnowCaps(layer: string, { season }: Pick<View, 'season'>): void {
  const picture = WSL[layer as keyof StillLayers]?.c;
  const piled = WXS.snowAcc;
  // Winter's own pictures wear their snow.
  if (!picture || piled < 0.05 || season === 'winter') return;
  const snow = caps.get(picture) ?? find(picture);
  caps.set(picture, snow);
  const alpha = clamp(2.4 * piled, 0, 1) * (1 - 0.45 * env.dark);
  layDots(snow, 0, 0, alpha);
  if (piled > 0.45) layDots(snow, 0, -1, alpha * (piled - 0.45) * 1.6);
}
