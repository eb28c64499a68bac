// Adds light to the frame, channel by channel: what the context's `lighter` does, several times faster for the many small lights of
// a village at night.
import type { Triple } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { brighten, dimmed, shownPart } from '../../onto-frame';
import { buf } from '../../surface';
import { frame, type Rect } from '../../traces';

const channel = (v: number) => Math.min(255, Math.round(v));
const lightOf = (colour: Triple, strength: number) =>
  (channel(colour[2] * strength) << 16) | (channel(colour[1] * strength) << 8) | channel(colour[0] * strength);

/** A rectangle of one colour. */
export function shineRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const [dx, dy] = frame.shake;
  const [left, top, right, bottom] = shownPart();
  const light = lightOf(colour, strength);
  const from = Math.max(left, X + dx);
  const to = Math.min(right, X + dx + w);
  const end = Math.min(bottom, Y + dy + h);
  for (let y = Math.max(top, Y + dy); y < end; y++) {
    for (let i = y * width + from, last = y * width + to; i < last; i++) px[i] = brighten(px[i], light);
  }
}

/** A lit surface of which things before it may hide a part: `seen` is 1 for each pixel that shows, row by row. */
export interface Glass {
  at: Rect;
  seen: Uint8Array;
}

/** The first `w` columns and `h` rows of a glass in one colour, as far as they are seen. */
export function shineGlass({ at, seen }: Glass, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const [left, top, right, bottom] = shownPart();
  const light = lightOf(colour, strength);
  const X = at[0] + frame.shake[0];
  const Y = at[1] + frame.shake[1];
  const from = Math.max(0, left - X);
  const to = Math.min(w, at[2], right - X);
  const end = Math.min(h, at[3], bottom - Y);
  for (let y = Math.max(0, top - Y); y < end; y++) {
    const row = (Y + y) * width + X;
    for (let x = from, k = y * at[2] + from; x < to; x++, k++) if (seen[k]) px[row + x] = brighten(px[row + x], light);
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
