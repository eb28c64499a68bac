// By night the large things along the track are lit from below, as castles, gates and old cherry trees are.
import { clamp, hash2 } from '../../../art/kit';
import { type LandChunk, type LitFrom, mirrorOf } from '../../../art/land';
import { flipped } from '../../../art/pixels';
import { Surface } from '../../../art/surface';
import { layDots } from '../../layers/onto-frame';
import { env } from '../../light/env';
import { W } from '../../surface';
import type { Lie } from './chunks';

/** Lamplight in 256ths, and how much of it still reaches the top. */
const LAMP = [256, 226, 180] as const;
const AT_THE_TOP = 0.8;
/** Dark wood and bronze give back some of it too. */
const LEAST = 0.16;

const lit = new WeakMap<Surface, Surface>();

/** Rows above the ground that the light of a home's windows reaches. */
const UNDER_THE_EAVES = 17;

/** How much light from below reaches a place of a picture. */
const REACHES: Readonly<Record<LitFrom, (at: Surface, x: number, y: number) => number>> = {
  lamps: ({ height }, _, y) => AT_THE_TOP + ((1 - AT_THE_TOP) * y) / height,
  // A lantern at its foot lights trunk and underside; the crown above is cool and dark, but for single tufts.
  lanterns({ width, height }, x, y) {
    const [up, aside] = [1 - y / height, Math.abs(2 * x - width) / width];
    return clamp(1.16 - 1.12 * up - 0.5 * aside ** 2 + 0.24 * (hash2(x >> 2, y >> 1) - 0.5), 0, 1);
  },
  // The tower is lit from its lamp down; the rock below it is as dark as the sea.
  beacon: ({ height }, _, y) => clamp(1.25 - (1.25 * y) / (height - 5), 0, 1),
  windows: ({ height }, _, y) => 0.6 * clamp(1 - (height - 6 - y) / UNDER_THE_EAVES, 0.12, 1),
};

/** The picture in lamplight, the sheerer the farther from it. */
function inLamplight(picture: Surface, from: LitFrom = 'lamps'): Surface {
  let known = lit.get(picture);
  if (known) return known;
  const { px, width, height } = picture;
  known = new Surface(width, height);
  for (let i = 0; i < px.length; i++) {
    const p = px[i];
    // In few steps: the picture is laid by its tones.
    const share = Math.round(8 * REACHES[from](picture, i % width, Math.floor(i / width))) / 8;
    const shown = (c: number) => LEAST * (p >>> 24) + (1 - LEAST) * ((p >>> (8 * c)) & 255);
    const channel = (c: number) => Math.round((shown(c) * LAMP[c] * share) / 256) << (8 * c);
    if (p >>> 24 && share)
      known.px[i] = ((Math.round((p >>> 24) * share) << 24) | channel(2) | channel(1) | channel(0)) >>> 0;
  }
  known.touch();
  lit.set(picture, known);
  return known;
}

const mirrors = new WeakMap<LandChunk, (Surface | null)[]>();

/** The lit pictures as the water before them shows them. */
function inTheWater(chunk: LandChunk): (Surface | null)[] {
  let known = mirrors.get(chunk);
  if (!known) {
    known = chunk.sights.map(([picture, middle, top, from, inWater]) =>
      mirrorOf(chunk, inLamplight(picture, from), middle - (picture.width >> 1), top, inWater),
    );
    mirrors.set(chunk, known);
  }
  return known;
}

const STRENGTH = 0.72;
/** An old tree is the one bright thing in its fields. */
const ON_A_TREE = 1.12;
/** What of it water gives back. */
const GIVEN_BACK = 0.5;

const lampsNow = () => STRENGTH * clamp((env.dark - 0.3) / 0.35, 0, 1);

/** One picture, right after it was laid there itself. */
export function floodlight(picture: Surface, left: number, top: number, home: boolean, from?: LitFrom): void {
  const strength = lampsNow();
  if (strength <= 0) return;
  const shown = inLamplight(picture, from);
  layDots(
    home ? flipped(shown) : shown,
    home ? W - left - picture.width : left,
    top,
    from === 'lanterns' ? ON_A_TREE * strength : strength,
  );
}

/** Right after the band itself. */
export function floodlights({ chunks, xs, y }: Lie, home: boolean): void {
  const strength = lampsNow();
  if (strength <= 0) return;
  for (let i = 0; i < chunks.length; i++) {
    const { sights, w } = chunks[i];
    if (!sights.length) continue;
    for (const image of inTheWater(chunks[i])) {
      if (image) layDots(home ? flipped(image) : image, home ? W - xs[i] - w : xs[i], y, GIVEN_BACK * strength);
    }
    for (let j = 0; j < sights.length; j++) {
      const [picture, middle, top, from] = sights[j];
      // The neighbour has it too, unless that is still beyond the picture's edge.
      if (middle < 0 ? i > 0 : middle >= w && i < chunks.length - 1) continue;
      const left = xs[i] + middle - (picture.width >> 1);
      if (left > W || left + picture.width < 0) continue;
      floodlight(picture, left, y + top, home, from);
    }
  }
}
