// A picture as the list of its painted pixels, in a few tones. Glows are dithered and clouds are ragged: asking each pixel
// whether it is painted would cost more than laying it. What is done with a dot is the matter of whoever lays them.
import type { Surface } from '../../art/surface';

export interface Dots {
  version: number;
  /** First dot of each row, and the end of the last row's. */
  rows: Int32Array;
  /** Each dot's column in the upper half, its place in `tones` in the lower. */
  dots: Int32Array;
  tones: Int32Array;
  /** Room for the tones at the strength of the drawing under way. */
  inks: Int32Array;
}
const known = new WeakMap<Surface, Dots>();

function find({ px, width, height, version }: Surface): Dots {
  const rows = new Int32Array(height + 1);
  const dots = new Int32Array(px.length);
  const places = new Map<number, number>();
  let n = 0;
  // Neighbours are mostly of one tone.
  let [last, place] = [0, 0];
  for (let y = 0, i = 0; y < height; y++) {
    for (let x = 0; x < width; x++, i++) {
      const tone = px[i] | 0;
      if (tone === 0) continue;
      if (tone !== last) {
        last = tone;
        place = places.get(tone) ?? places.size;
        places.set(tone, place);
      }
      dots[n++] = (x << 16) | place;
    }
    rows[y + 1] = n;
  }
  const tones = Int32Array.from(places.keys());
  return { version, rows, dots: dots.slice(0, n), tones, inks: new Int32Array(tones.length) };
}

export function dotsOf(picture: Surface): Dots {
  let dots = known.get(picture);
  if (dots?.version !== picture.version) {
    dots = find(picture);
    known.set(picture, dots);
  }
  return dots;
}
