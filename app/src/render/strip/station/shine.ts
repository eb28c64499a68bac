// Adds light to the frame, channel by channel: what the context's `lighter` does, several times faster for the many small lights of
// a village at night.
import type { Triple } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { buf } from '../../surface';
import { frame } from '../../traces';

const plus = (p: number, r: number, g: number, b: number): number =>
  (p & 0xff000000) |
  (Math.min(255, ((p >>> 16) & 255) + b) << 16) |
  (Math.min(255, ((p >>> 8) & 255) + g) << 8) |
  Math.min(255, (p & 255) + r);

/** A rectangle of one colour. */
export function shineRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width, height } = buf;
  const [dx, dy] = frame.shake;
  const r = Math.round(colour[0] * strength);
  const g = Math.round(colour[1] * strength);
  const b = Math.round(colour[2] * strength);
  const from = Math.max(0, X + dx);
  const to = Math.min(width, X + dx + w);
  const end = Math.min(height, Y + dy + h);
  for (let y = Math.max(0, Y + dy); y < end; y++) {
    for (let i = y * width + from, last = y * width + to; i < last; i++) px[i] = plus(px[i], r, g, b);
  }
}

/** A picture of light with its corner at X, Y. */
export function shinePicture(picture: Surface, X: number, Y: number, strength: number): void {
  const { px, width, height } = buf;
  const [dx, dy] = frame.shake;
  const k = Math.round(256 * strength);
  const from = Math.max(0, -X - dx);
  const to = Math.min(picture.width, width - X - dx);
  const end = Math.min(picture.height, height - Y - dy);
  for (let y = Math.max(0, -Y - dy); y < end; y++) {
    const row = (y + Y + dy) * width + X + dx;
    for (let x = from, i = y * picture.width + from; x < to; x++, i++) {
      const p = picture.px[i];
      if (p === 0) continue;
      const at = row + x;
      px[at] = plus(px[at], ((p & 255) * k) >> 8, (((p >>> 8) & 255) * k) >> 8, (((p >>> 16) & 255) * k) >> 8);
    }
  }
}
