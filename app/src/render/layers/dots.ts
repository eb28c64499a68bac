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
  const tones: number[] = [];
  let n = 0;
  for (let y = 0, i = 0; y < height; y++) {
    for (let x = 0; x < width; x++, i++) {
      const tone = px[i] | 0;
      if (tone === 0) continue;
      const at = tones.indexOf(tone);
      dots[n++] = (x << 16) | (at < 0 ? tones.push(tone) - 1 : at);
    }
    rows[y + 1] = n;
  }
  return { version, rows, dots: dots.slice(0, n), tones: Int32Array.from(tones), inks: new Int32Array(tones.length) };
}

export function dotsOf(picture: Surface): Dots {
  let dots = known.get(picture);
  if (dots?.version !== picture.version) {
    dots = find(picture);
    known.set(picture, dots);
  }
  return dots;
}
