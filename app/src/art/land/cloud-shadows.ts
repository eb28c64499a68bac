// The shadows of white clouds on the land.
import { hash } from '../kit';
import { abs, floor, max, min, round, sin } from './brush';
import type { Stretch } from './stretch';

/** What is left of red, green and blue, in 256ths: shade is bluer than sunlit grass, and so thin that houses in it don't look dirty. */
const SHADE = [184, 203, 222] as const;
/** One at its rim, for softness; and that of the pale clouds of other seasons than summer, under which ripe fields must stay golden. */
const HALF_SHADE = [220, 229, 238] as const;
const THIN_RIM = [238, 242, 247] as const;
const RIM = 4;

const MISSING = 0.2;

function shaded(p: number, [red, green, blue]: readonly number[]): number {
  const [r, g, b] = [p & 255, (p >>> 8) & 255, (p >>> 16) & 255];
  return ((255 << 24) | (((b * blue) >> 8) << 16) | (((g * green) >> 8) << 8) | ((r * red) >> 8)) >>> 0;
}

/** Over all that is painted so far; `apart` columns lie between the middles of two. */
export function cloudShadows({ chunk, ox, w, h, season }: Stretch, apart: number): void {
  const { px } = chunk.c;
  const [core, rim] = season === 'summer' ? [SHADE, HALF_SHADE] : [HALF_SHADE, THIN_RIM];
  for (let n = floor(ox / apart); apart * (n - 1) < ox + w; n++) {
    if (hash(4.7 * n + 0.6) < MISSING) continue;
    const half = apart * (0.17 + 0.09 * hash(2.3 * n));
    const [lies, deep] = [h * (0.45 + 0.2 * hash(6.1 * n)), 0.36 * h + 4];
    for (let y = max(0, round(lies - deep)); y < min(h, lies + deep); y++) {
      const share = Math.sqrt(max(0, 1 - ((y - lies) / deep) ** 2));
      const reach = half * share * (0.9 + 0.1 * sin(0.4 * y + n));
      const middle = apart * n + 0.5 * (y - h / 2);
      for (let X = max(ox, round(middle - reach)); X < min(ox + w, middle + reach); X++) {
        const i = y * w + X - ox;
        if (px[i] >>> 24 === 255) px[i] = shaded(px[i], reach - abs(X - middle) < RIM ? rim : core);
      }
    }
  }
  chunk.c.touch();
}
