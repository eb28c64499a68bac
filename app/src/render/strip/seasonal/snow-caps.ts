// Fresh snow on everything that faces the sky: roofs, eaves, fences. Which pixels those are is found once for each picture of the
// station; a frame only lays the snow that has piled up.
import { behind, over } from '../../../art/blend';
import { clamp, hash } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { env } from '../../light';
import { shownPart } from '../../onto-frame';
import type { Painters } from '../../painters';
import { buf, W } from '../../surface';
import { frame } from '../../traces';
import { WXS } from '../../weather';
import { type StillLayers, WSL } from '../station/build';

/** The pixels of a layer that carry snow, in its rows' order. */
interface Caps {
  of: Surface | null;
  at: Uint32Array;
  px: Uint32Array;
}
const noCaps = (): Caps => ({ of: null, at: new Uint32Array(0), px: new Uint32Array(0) });
const caps = { back: noCaps(), props: noCaps() };

const pixel = (r: number, g: number, b: number, a: number): number => {
  const part = (v: number) => Math.round((v * a) / 255);
  return ((a << 24) | (part(b) << 16) | (part(g) << 8) | part(r)) >>> 0;
};
const CAP = pixel(244, 248, 255, 255);
const BELOW = pixel(244, 248, 255, 170);
const HEAP = pixel(236, 242, 252, 200);

const solid = (p: number) => p >>> 24 >= 200;

/** What lies under a roof, as the platform under its canopy, stays clear; a wire neither carries snow nor keeps it off. */
function find({ px, width, height }: Surface): [number, number][] {
  const found: [number, number][] = [];
  for (let x = 0; x < width; x++) {
    for (let y = 1; y < height - 1; y++) {
      const i = y * width + x;
      if (!solid(px[i]) || !solid(px[i + width])) continue;
      if (px[i - width] >>> 24 <= 40) {
        if (y > 1 && hash(1.7 * x + 0.3 * y) > 0.5) found.push([i - width, HEAP]);
        found.push([i, CAP]);
        if (hash(0.31 * x + y) > 0.55) found.push([i + width, BELOW]);
      }
      break;
    }
  }
  return found;
}

function capsOf(name: 'back' | 'props', picture: Surface): Caps {
  const known = caps[name];
  // Every build of the station paints new pictures.
  if (known.of === picture) return known;
  const found = find(picture).sort(([a], [b]) => a - b);
  known.of = picture;
  known.at = Uint32Array.from(found, ([at]) => at);
  known.px = Uint32Array.from(found, ([, px]) => px);
  return known;
}

function lay({ at, px }: Caps, alpha: number, dy: number): void {
  const { left, top, right, bottom } = shownPart();
  const shift = (dy + frame.shake[1]) * W + frame.shake[0];
  const weight = Math.round(256 * alpha);
  const [from, end] = [top * W, bottom * W];
  const onto = buf.px;
  const { width } = buf;
  for (let n = 0, row = from; n < at.length; n++) {
    const i = (at[n] + shift) | 0;
    if (i >= end) return;
    while (i >= row + width) row += width;
    if (i >= row + left && i < row + right) onto[i] = over(behind(px[n] | 0, weight), onto[i] | 0);
  }
}

export const wSnowCaps: Painters['wSnowCaps'] = (_ctx, layer, { season }) => {
  const name = layer as 'back' | 'props';
  const picture = WSL[name as keyof StillLayers]?.c;
  const piled = WXS.snowAcc;
  // Winter's own pictures wear their snow.
  if (!picture || piled < 0.05 || season === 'winter') return;
  const snow = capsOf(name, picture);
  const alpha = clamp(2.4 * piled, 0, 1) * (1 - 0.45 * env.dark);
  lay(snow, alpha, 0);
  if (piled > 0.45) lay(snow, clamp(alpha * (piled - 0.45) * 1.6, 0, 1), -1);
  buf.touch();
};
