// Adds light to the frame, channel by channel: what the context's `lighter` does, several times faster for the many small lights of
// a village at night.
import type { Triple } from '../../../art/kit';
import type { Surface } from '../../../art/surface';
import { brighten, dimmed, shownPart } from '../../onto-frame';
import { buf } from '../../surface';
import { frame } from '../../traces';

const channel = (v: number) => Math.min(255, Math.round(v));
const lightOf = (colour: Triple, strength: number) =>
  (channel(colour[2] * strength) << 16) | (channel(colour[1] * strength) << 8) | channel(colour[0] * strength);

/** A rectangle of one colour. */
export function shineRect(X: number, Y: number, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const x = X + frame.shake[0];
  const y = Y + frame.shake[1];
  const light = lightOf(colour, strength);
  const from = Math.max(left, x);
  const to = Math.min(right, x + w);
  for (let row = Math.max(top, y), end = Math.min(bottom, y + h); row < end; row++) {
    for (let i = row * width + from, last = row * width + to; i < last; i++) px[i] = brighten(px[i] | 0, light);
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

/** The first `w` columns and `h` rows of a glass in one colour, as far as they are seen. */
export function shineGlass(glass: Glass, w: number, h: number, colour: Triple, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const light = lightOf(colour, strength);
  const { seen } = glass;
  const X = glass.x + frame.shake[0];
  const Y = glass.y + frame.shake[1];
  const from = Math.max(0, left - X);
  const to = Math.min(w, glass.w, right - X);
  const end = Math.min(h, glass.h, bottom - Y);
  for (let y = Math.max(0, top - Y); y < end; y++) {
    const row = (Y + y) * width + X;
    for (let x = from, k = y * glass.w + from; x < to; x++, k++)
      if (seen[k]) px[row + x] = brighten(px[row + x] | 0, light);
  }
}

/** The pixels of a picture that hold any light, row by row. Glows are dithered: asking each pixel would cost more than adding it. */
interface Sparks {
  version: number;
  /** First spark of each row, and the end of the last row's. */
  rows: Uint32Array;
  columns: Uint16Array;
  /** Each spark's place in `tones`. */
  toneOf: Uint16Array;
  tones: Int32Array;
  /** The tones at the strength of the drawing under way. */
  dim: Int32Array;
}
const known = new WeakMap<Surface, Sparks>();

function findSparks({ px, width, height, version }: Surface): Sparks {
  const rows = new Uint32Array(height + 1);
  const columns: number[] = [];
  const toneOf: number[] = [];
  const tones = new Map<number, number>();
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const tone = px[y * width + x] & 0xffffff;
      if (tone === 0) continue;
      if (!tones.has(tone)) tones.set(tone, tones.size);
      columns.push(x);
      toneOf.push(tones.get(tone)!);
    }
    rows[y + 1] = columns.length;
  }
  return {
    version,
    rows,
    columns: Uint16Array.from(columns),
    toneOf: Uint16Array.from(toneOf),
    tones: Int32Array.from(tones.keys()),
    dim: new Int32Array(tones.size),
  };
}

function sparksOf(picture: Surface): Sparks {
  let sparks = known.get(picture);
  if (sparks?.version !== picture.version) {
    sparks = findSparks(picture);
    known.set(picture, sparks);
  }
  return sparks;
}

/** A picture of light with its corner at X, Y. */
export function shinePicture(picture: Surface, X: number, Y: number, strength: number): void {
  const { px, width } = buf;
  const { left, top, right, bottom } = shownPart();
  const { rows, columns, toneOf, tones, dim } = sparksOf(picture);
  const x = X + frame.shake[0];
  const y = Y + frame.shake[1];
  const share = Math.min(256, Math.round(256 * strength));
  for (let i = 0; i < tones.length; i++) dim[i] = dimmed(tones[i], share);
  for (let row = Math.max(0, top - y), end = Math.min(picture.height, bottom - y); row < end; row++) {
    let first = rows[row];
    let last = rows[row + 1];
    while (first < last && x + columns[first] < left) first++;
    while (first < last && x + columns[last - 1] >= right) last--;
    const start = (y + row) * width + x;
    for (let k = first; k < last; k++) {
      const i = start + columns[k];
      px[i] = brighten(px[i] | 0, dim[toneOf[k]]);
    }
  }
}
