// What stands along a street's near edge frames the picture: it lies a step in the shade, its colours are calmer, and so the eye goes on to the people
// and shops behind it.
import type { Surface } from '../../../art/surface';

/** Of each colour so much is its own, so much the grey of its brightness, and the rest shade; in 256ths. */
const [OWN, GREY] = [196, 28];
/** The shade is a little blue. */
const SHADE = [5, 5, 10] as const;

export function shadeNear(things: Surface): void {
  const { px } = things;
  for (let i = 0; i < px.length; i++) {
    const p = px[i];
    if (!p) continue;
    const [r, g, b] = [p & 255, (p >>> 8) & 255, (p >>> 16) & 255];
    const grey = (GREY * (77 * r + 151 * g + 28 * b)) >> 16;
    // What is thin has as little shade as colour: with more it would shine through all that it is laid over.
    const tone = (c: number, i: number) => ((OWN * c) >> 8) + grey + ((SHADE[i] * (p >>> 24)) >> 8);
    px[i] = ((p & 0xff000000) | (tone(b, 2) << 16) | (tone(g, 1) << 8) | tone(r, 0)) >>> 0;
  }
  things.touch();
}
