// Adds light to the frame, channel by channel: what the context's `lighter` does, several times faster for the many small lights of
// a village at night.
import type { Triple } from '../../art/kit';
import type { Surface } from '../../art/surface';
import { addDots, brighten, layDots, opaque, shownPart, veiled, veilOf } from '../layers/onto-frame';
import type { Light } from '../shared/trains/light';
import { buf } from '../surface';
import { frame } from '../traces';
import { env } from './env';

const channel = (v: number) => Math.min(255, Math.round(v));
const lightOf = (colour: Triple, strength: number) =>
  (channel(colour[2] * strength) << 16) | (channel(colour[1] * strength) << 8) | channel(colour[0] * strength);

/** How far the ground is white: winter's snow by day. */
export const whiteGround = (): number => (env.snow ? 1 - env.dark : 0);

/** Under a bright sky it takes more of a colour to be seen. */
const ON_SNOW = 1.8;

const onFrame: Pick<Light, 'picture' | 'cover'> = { picture: addDots, cover: layDots };

/** What a lamp throws on the ground. Added to white snow it would be lost: there it colours it. */
export function shineOnGround(picture: Surface, x: number, y: number, strength: number, light = onFrame): void {
  const white = whiteGround();
  if (white < 1) light.picture(picture, x, y, strength);
  if (white > 0) light.cover(picture, x, y, ON_SNOW * strength * white);
}

/** A rectangle of one colour. */
export function shineRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const x = (X + frame.shake[0]) | 0;
  const y = (Y + frame.shake[1]) | 0;
  const light = lightOf(colour, strength);
  const from = Math.max(left, x);
  const to = Math.min(right, x + w);
  for (let row = Math.max(top, y), end = Math.min(bottom, y + h); row < end; row++) {
    for (let i = row * width + from, last = row * width + to; i < last; i++) px[i] = brighten(px[i] | 0, light);
  }
}

/** A mirrored light: it takes the place of the surface's own colour, as far as it is strong. */
export function mirrorRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const x = (X + frame.shake[0]) | 0;
  const y = (Y + frame.shake[1]) | 0;
  const kept = Math.round(256 * (1 - strength));
  const veil = veilOf(opaque(colour), kept);
  const to = Math.min(right, x + w);
  for (let row = Math.max(top, y), end = Math.min(bottom, y + h); row < end; row++) {
    for (let i = row * width + Math.max(left, x), last = row * width + to; i < last; i++)
      px[i] = veiled(px[i] | 0, kept, veil);
  }
}

/** A lit surface of which things before it may hide a part: `seen` is 1 for each pixel that shows, row by row. */
export interface Glass {
  x: number;
  y: number;
  w: number;
  h: number;
  seen: Uint8Array;
}

/** A glass in one colour, as far as it is seen. */
export function shineGlass(glass: Glass, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const light = lightOf(colour, strength);
  const { seen } = glass;
  const X = (glass.x + frame.shake[0]) | 0;
  const Y = (glass.y + frame.shake[1]) | 0;
  const from = Math.max(0, left - X);
  const to = Math.min(glass.w, right - X);
  const end = Math.min(glass.h, bottom - Y);
  for (let y = Math.max(0, top - Y); y < end; y++) {
    const row = (Y + y) * width + X;
    for (let x = from, k = y * glass.w + from; x < to; x++, k++)
      if (seen[k]) px[row + x] = brighten(px[row + x] | 0, light);
  }
}
