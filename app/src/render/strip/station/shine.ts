// Adds light to the frame, channel by channel: what the context's `lighter` does, several times faster for the many small lights of
// a village at night.
import type { Triple } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { brighten, dimmed, shownPart } from '../../onto-frame';
import { buf } from '../../surface';
import { frame } from '../../traces';

/** A rectangle of one colour. */
export function shineRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const [dx, dy] = frame.shake;
  const [left, top, right, bottom] = shownPart();
  const channel = (i: number) => Math.min(255, Math.round(colour[i] * strength));
  const light = (channel(2) << 16) | (channel(1) << 8) | channel(0);
  const from = Math.max(left, X + dx);
  const to = Math.min(right, X + dx + w);
  const end = Math.min(bottom, Y + dy + h);
  for (let y = Math.max(top, Y + dy); y < end; y++) {
    for (let i = y * width + from, last = y * width + to; i < last; i++) px[i] = brighten(px[i], light);
  }
}

/** A picture of light with its corner at X, Y. */
export function shinePicture(picture: Surface, X: number, Y: number, strength: number): void {
  const { px, width } = buf;
  const [dx, dy] = frame.shake;
  const [left, top, right, bottom] = shownPart();
  const light = picture.px;
  const share = Math.min(256, Math.round(256 * strength));
  const from = Math.max(0, left - X - dx);
  const to = Math.min(picture.width, right - X - dx);
  const end = Math.min(picture.height, bottom - Y - dy);
  for (let y = Math.max(0, top - Y - dy); y < end; y++) {
    const row = (y + Y + dy) * width + X + dx;
    for (let x = from, i = y * picture.width + from; x < to; x++, i++) {
      const p = light[i];
      if (p === 0) continue;
      const at = row + x;
      px[at] = brighten(px[at], dimmed(p, share));
    }
  }
}
