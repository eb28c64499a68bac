// Water that never rests: brook, hot spring, surf, steam and rain.
import type { Engine } from '../../engine/types';
import { F, G, P } from '../../kit/nodes';
import type { Bed } from '../types';
import { BedMaker } from './bed';

function brook(E: Engine, out: AudioNode, rate: number): BedMaker {
  const bed = new BedMaker(E, out);
  const water = F(E, 'lowpass', 4500, 0.5, bed.o);
  bed.loop('stream', 7.3, P(E, -0.45, water), rate);
  bed.loop('stream', 11.1, P(E, 0.5, water), 0.92 * rate);
  return bed;
}

export const bedStream = (E: Engine, out: AudioNode): Bed => brook(E, out, 1);

/** A slower, deeper brook, and water that pours into the basin. */
export function bedOnsen(E: Engine, out: AudioNode): Bed {
  const bed = brook(E, out, 0.78);
  bed.noise(F(E, 'bandpass', 650, 0.6, G(E, 0.5, bed.o)));
  return bed;
}

/** A low wash; the hush of falling snow as well. */
export function bedSea(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  bed.noise(F(E, 'lowpass', 260, 0.6, bed.o));
  bed.sway(0.07, 0.3);
  return bed;
}

export function bedSteam(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  bed.noise(F(E, 'bandpass', 2200, 0.7, F(E, 'lowpass', 4500, 0.5, bed.o)));
  bed.sway(0.06, 0.6);
  return bed;
}

/** The wash over the land, drops on leaves, and the roof. */
export function bedRain(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  bed.noise(F(E, 'highpass', 400, 0.5, F(E, 'lowpass', 4200, 0.5, G(E, 0.45, bed.o))));
  const leaves = F(E, 'highpass', 700, 0.5, F(E, 'lowpass', 6500, 0.5, bed.o));
  bed.loop('patter', 7, P(E, -0.4, leaves));
  bed.loop('patter', 7, P(E, 0.45, leaves), 0.87);
  bed.noise(F(E, 'lowpass', 200, 0.6, G(E, 0.35, bed.o)));
  return bed;
}

export function bedHeavyRain(E: Engine, out: AudioNode): Bed {
  const bed = new BedMaker(E, out);
  bed.noise(F(E, 'highpass', 220, 0.5, F(E, 'lowpass', 2600, 0.5, bed.o)));
  const drops = F(E, 'highpass', 600, 0.5, F(E, 'lowpass', 5200, 0.5, G(E, 0.7, bed.o)));
  bed.loop('patter', 7, drops, 1.25);
  bed.sway(0.13, 0.12);
  return bed;
}
