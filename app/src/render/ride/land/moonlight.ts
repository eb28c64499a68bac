// Moonlight on the land of a ride: it catches the upper edges of roofs, crowns and banks, so that by night, too, one thing stands out before
// the next.
import { clamp, mix } from '../../../art/kit';
import type { LandChunk } from '../../../art/land';
import { flipped } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { addDots, opaque } from '../../layers/onto-frame';
import { env, nightIn } from '../../light/env';
import { W } from '../../surface';
import { WXS } from '../../weather/state';
import type { Lie } from './chunks';

const MOON = '#86a8f4';
/** What of it an edge gives back, and what the rows right below it do. */
const SHARES = [1, 0.42, 0.22] as const;
const TONES = SHARES.map((share) => opaque(mix('#000000', MOON, share)));

const SOLID = 200;
const edges = new WeakMap<LandChunk, Surface>();

/** Edges of at least so many columns: blades and seedlings would be sparks. */
const BROAD = 3;

/** The light on one chunk: below every place where something stands out before what is behind it. */
function edgesOf(chunk: LandChunk): Surface {
  let known = edges.get(chunk);
  if (known) return known;
  const { c, w, h, roofs } = chunk;
  known = new Surface(w, h);
  const { px } = known;
  const solid = (i: number) => c.px[i] >>> 24 > SOLID;
  const rim = (x: number, y: number) => {
    for (let k = 0; k < SHARES.length && y + k < h; k++) {
      const i = (y + k) * w + x;
      if (!solid(i)) return;
      if (!px[i] || k === 0) px[i] = TONES[k];
    }
  };
  for (let y = 1; y < h; y++) {
    for (let x = 0; x < w; x++) {
      let to = x;
      while (to < w && solid(y * w + to) && !solid((y - 1) * w + to)) to++;
      // A slope's steps are short, and go on a row above or below.
      if (to - x >= BROAD || (to > x && (x === 0 || solid((y - 1) * w + x - 1) || solid((y - 1) * w + to))))
        for (let X = x; X < to; X++) rim(X, y);
      x = Math.max(x, to);
    }
  }
  for (const [x, y, width] of roofs) {
    for (let X = Math.max(0, x); X < Math.min(w, x + width); X++) if (y + 1 >= 0 && y + 1 < h) rim(X, y + 1);
  }
  known.touch();
  edges.set(chunk, known);
  return known;
}

/** How much of the moon the clouds let through. */
const CLOUDED: Readonly<Record<string, number | undefined>> = { clear: 1, cloudy: 0.75, fog: 0.4, snow: 0.5 };
const RAINING = 0.5;

/** Right after a band of land itself. */
export function moonlight({ chunks, xs, y }: Lie, home: boolean, share: number): void {
  const clouds = WXS.sunny ? 1 : (CLOUDED[env.weather] ?? RAINING);
  const strength = 0.34 * share * clouds * clamp(nightIn(env), 0, 1) * (env.snow ? 0.6 : 1);
  if (strength < 0.02) return;
  for (let i = 0; i < chunks.length; i++) {
    if (xs[i] >= W || xs[i] + chunks[i].w <= 0) continue;
    const lit = edgesOf(chunks[i]);
    addDots(home ? flipped(lit) : lit, home ? W - xs[i] - lit.width : xs[i], y, strength);
  }
}
