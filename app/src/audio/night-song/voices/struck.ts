// Whatever is plucked or struck and dies away by itself: strings, bells, drops of water, and the arpeggios of the synth.
import { bell, F, G, mtof, O, type Partial3, perc } from '../../kit/nodes';
import { burst, glides } from '../../kit/shapes';
import { pluck } from '../../kit/strings';
import type { Voice } from './types';

/**
 * Semitones above the event's note, one for each of 16 steps.
 */
const ARPEGGIO = [0, 7, 12, 7, 0, 7, 12, 19, 0, 7, 12, 7, 0, 12, 19, 12];
const GONG: readonly Partial3[] = [
  [1, 1, 1],
  [1.48, 0.5, 0.8],
  [2.1, 0.35, 0.6],
  [2.76, 0.2, 0.4],
  [3.4, 0.1, 0.3],
];
const SPARK: readonly Partial3[] = [
  [1, 1, 1],
  [2.76, 0.12, 0.35],
];

/** A square wave that closes at once. */
const blip: Voice = (E, bus, t, { f, v }) => {
  const low = F(E, 'lowpass', 3200, 4, bus.arp);
  // Closing the filter from 3200 to 500 Hz takes the edge off the square wave before its level has
  // died away.
  glides(low.frequency, t, [0, 3200], [0.12, 500]);
  const gain = G(E, 0, low);
  perc(gain.gain, t, 0.05 * v, 0.13, 0.003);
  const wave = O(E, 'square', f, gain);
  wave.start(t);
  wave.stop(t + 0.17);
};

export const STRUCK: Record<string, Voice> = {
  sham(E, bus, t, { n, v }) {
    pluck(E, n, t, 0.42 * v, bus.sham, 'sham');
    burst(E, t, 0.03, ['highpass', 3000, 1], [0.08 * v, 0.015, 0.001], bus.sham);
  },
  // `void` drops what `pluck` returns, since a voice gives nothing back.
  koto: (E, bus, t, { n, v }) => void pluck(E, n, t, 0.36 * v, bus.koto, 'koto'),
  // The gong stays at 92 Hz whatever note the score gives; `spark` follows the note.
  gong: (E, bus, t, { v }) => bell(E, 92, t, 0.25 * v, 3.5, bus.pad, GONG),
  spark: (E, bus, t, { f, v }) => bell(E, f, t, 0.04 * v, 0.5, bus.arp, SPARK),
  /** A note on each step, at most a bar of them. */
  arp(E, bus, t, note) {
    // An event of 4 steps plays 0, 7, 12 and 7; one longer than 16 stops after the sixteenth. Each
    // blip gets its own start and pitch, while the strength is passed on unchanged.
    for (const [k, interval] of ARPEGGIO.slice(0, note.d).entries()) {
      blip(E, bus, t + k * note.stepDur, { ...note, f: mtof(note.n + interval) });
    }
  },
  saw(E, bus, t, { f, v }) {
    const low = F(E, 'lowpass', 1800, 0.8, bus.arp);
    glides(low.frequency, t, [0, 1800], [0.2, 380]);
    const gain = G(E, 0, low);
    perc(gain.gain, t, 0.032 * v, 0.22);
    // Two waves 12 cents apart beat against each other, at 440 Hz about three times a second,
    // which makes one note sound broad.
    for (const cents of [-6, 6]) {
      const wave = O(E, 'sawtooth', f, gain);
      wave.detune.value = cents;
      wave.start(t);
      wave.stop(t + 0.28);
    }
  },
  /** A bell under water: its overtones are gone at once. */
  wbell(E, bus, t, { f, v }) {
    const gain = G(E, 0, bus.water);
    perc(gain.gain, t, 0.05 * v, 0.16);
    const carrier = O(E, 'sine', f, gain);
    const depth = G(E, 0);
    // The second wave bends the carrier's frequency instead of being heard itself; this is what
    // creates the overtones.
    depth.connect(carrier.frequency);
    // The bend is in hertz, so it scales with the note: at 500 Hz it shrinks from 800 to 40 within
    // 0.08 seconds, leaving a nearly pure tone.
    glides(depth.gain, t, [0, 1.6 * f], [0.08, 0.08 * f]);
    for (const wave of [carrier, O(E, 'sine', 3.5 * f, depth)]) {
      wave.start(t);
      wave.stop(t + 0.22);
    }
  },
  drop(E, bus, t, { v }) {
    const gain = G(E, 0, bus.water);
    perc(gain.gain, t, 0.06 * v, 0.07);
    const water = O(E, 'sine', 520, gain);
    // The pitch shoots up from 520 to 1350 Hz in 0.05 seconds, within the decay of 0.07, so the
    // rise is still heard.
    glides(water.frequency, t, [0, 520], [0.05, 1350]);
    water.start(t);
    water.stop(t + 0.1);
  },
};
