// Water that never rests: brook, hot spring, surf, steam and rain.
import type { Engine } from '../../engine/types';
import { F, G, P } from '../../kit/nodes';
import type { Bed } from '../types';
import { BedMaker } from './bed';
import { type Part, play } from './recording';

/** A bed that is nothing but one unchanging part. */
const steady =
  (part: Part, channels?: number) =>
  (E: Engine, out: AudioNode): BedMaker => {
    const bed = new BedMaker(E, out);
    play(E, bed, part, bed.o, channels);
    return bed;
  };

const brook =
  (rate: number): Part =>
  (bed, out) => {
    const { E } = bed;
    const water = F(E, 'lowpass', 4500, 0.5, out);
    bed.loop('stream', 7.3, P(E, -0.45, water), rate);
    bed.loop('stream', 11.1, P(E, 0.5, water), 0.92 * rate);
  };

export const bedStream = steady(brook(1));

const slowBrook = brook(0.78);
/** A slower, deeper brook, and water that pours into the basin. */
export const bedOnsen = steady((bed, out) => {
  slowBrook(bed, out);
  bed.noise(F(bed.E, 'bandpass', 650, 0.6, G(bed.E, 0.5, out)));
});

const wash = steady((bed, out) => bed.noise(F(bed.E, 'lowpass', 260, 0.6, out)), 1);
/** A low wash; the hush of falling snow as well. */
export function bedSea(E: Engine, out: AudioNode): Bed {
  const bed = wash(E, out);
  bed.sway(0.07, 0.3);
  return bed;
}

const hiss = steady((bed, out) => {
  bed.noise(F(bed.E, 'bandpass', 2200, 0.7, F(bed.E, 'lowpass', 4500, 0.5, out)));
}, 1);
export function bedSteam(E: Engine, out: AudioNode): Bed {
  const bed = hiss(E, out);
  bed.sway(0.06, 0.6);
  return bed;
}

/** The wash over the land, drops on leaves, and the roof. */
export const bedRain = steady((bed, out) => {
  const { E } = bed;
  bed.noise(F(E, 'highpass', 400, 0.5, F(E, 'lowpass', 4200, 0.5, G(E, 0.45, out))));
  const leaves = F(E, 'highpass', 700, 0.5, F(E, 'lowpass', 6500, 0.5, out));
  bed.loop('patter', 7, P(E, -0.4, leaves));
  bed.loop('patter', 7, P(E, 0.45, leaves), 0.87);
  bed.noise(F(E, 'lowpass', 200, 0.6, G(E, 0.35, out)));
});

const downpour = steady((bed, out) => {
  const { E } = bed;
  bed.noise(F(E, 'highpass', 220, 0.5, F(E, 'lowpass', 2600, 0.5, out)));
  const drops = F(E, 'highpass', 600, 0.5, F(E, 'lowpass', 5200, 0.5, G(E, 0.7, out)));
  bed.loop('patter', 7, drops, 1.25);
}, 1);
export function bedHeavyRain(E: Engine, out: AudioNode): Bed {
  const bed = downpour(E, out);
  bed.sway(0.13, 0.12);
  return bed;
}
