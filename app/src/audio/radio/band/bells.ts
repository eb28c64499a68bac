// Bells, music box, vibraphone, wind chimes; and the bamboo flutes.
import { mtof, type Partial3, bell as strike } from '../../kit/nodes';
import * as kit from '../../kit/voices';
import { type Desk, lay } from './layers';

/**
 * Plays struck sounds from a table and blown ones through the kit, each on its own layer of the
 * desk. ring turns a table entry into a voice; each voice answers a time a little after its sound,
 * which the band uses to extend desk.until.
 */
interface BellSound {
  peak: number;
  seconds: number;
  partials: readonly Partial3[];
}

const BELLS: Record<'bell' | 'box' | 'vib' | 'chime', BellSound> = {
  bell: {
    peak: 0.5,
    seconds: 2.6,
    partials: [
      [1, 1, 1],
      [2.76, 0.18, 0.45],
      [5.4, 0.05, 0.25],
    ],
  },
  box: {
    peak: 0.5,
    seconds: 1.6,
    partials: [
      [1, 1, 1],
      [3, 0.16, 0.3],
      [5.8, 0.04, 0.12],
    ],
  },
  vib: {
    peak: 0.5,
    seconds: 2.4,
    partials: [
      [1, 1, 1],
      [4, 0.09, 0.22],
    ],
  },
  chime: {
    peak: 0.4,
    seconds: 2.2,
    partials: [
      [1, 1, 1],
      [2.32, 0.25, 0.5],
    ],
  },
};

const ring =
  (name: keyof typeof BELLS) =>
  (desk: Desk, note: number, t: number, velocity: number): number => {
    const { peak, seconds, partials } = BELLS[name];
    // Velocity scales the peak alone, not the length: vib at 0.5 gets a peak of 0.25 and answers t
    // + 2.45.
    strike(desk.E, mtof(note), t, peak * velocity, seconds, lay(desk, name).in, partials);
    return t + seconds + 0.05;
  };

export const bell = ring('bell');
export const box = ring('box');
export const vib = ring('vib');
export const chime = ring('chime');

export function shaku(
  desk: Desk,
  note: number,
  t: number,
  duration: number,
  velocity: number,
  layer: 'shaku' | 'flute' = 'shaku',
): number {
  // The layer changes only where the sound goes on the desk; the voice is the same for both names.
  kit.shaku(desk.E, note, t, duration, velocity, lay(desk, layer).in);
  return t + duration + 0.4;
}
