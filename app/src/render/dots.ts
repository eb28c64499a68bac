// A small picture as the list of its painted pixels, in a few tones. Glows are dithered and clouds are ragged: asking each pixel
// whether it is painted would cost more than laying it. What is done with a dot is the matter of whoever lays them.
import type { Surface } from '../art/surface';

export interface Dots {
  version: number;
  /** First dot of each row, and the end of the last row's. */
  rows: Uint32Array;
  columns: Uint16Array;
  /** Each dot's place in `tones`. */
  toneOf: Uint16Array;
  tones: Int32Array;
  /** Room for the tones at the strength of the drawing under way. */
  inks: Int32Array;
}
const known = new WeakMap<Surface, Dots>();

function find({ px, width, height, version }: Surface): Dots {
  const rows = new Uint32Array(height + 1);
  const columns: number[] = [];
  const toneOf: number[] = [];
  const tones = new Map<number, number>();
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const tone = px[y * width + x] | 0;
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
    inks: new Int32Array(tones.size),
  };
}

export function dotsOf(picture: Surface): Dots {
  let dots = known.get(picture);
  if (dots?.version !== picture.version) {
    dots = find(picture);
    known.set(picture, dots);
  }
  return dots;
}
