// The train's own horns. Old trains blow a chord of reeds, newer ones a softer, higher one.
import type { Engine } from '../engine/types';
import { ahr, F, G, O, rnd, SILENCE } from '../kit/nodes';
import { lines } from '../kit/shapes';

/** From this tier on trains are electric. */
const NEWER = 3;
export const isNewer = (tier = 2) => tier >= NEWER;

interface HornNote {
  at: number;
  length: number;
  chord: readonly [number, number];
}

const HORNS: Record<'old' | 'newer', { wave: OscillatorType; cutoff: number; notes: readonly HornNote[] }> = {
  old: {
    wave: 'sawtooth',
    cutoff: 1250,
    notes: [
      { at: 0, length: 0.19, chord: [349, 440] },
      { at: 0.25, length: 0.5, chord: [294, 370] },
    ],
  },
  newer: {
    wave: 'triangle',
    cutoff: 1500,
    notes: [
      { at: 0, length: 0.15, chord: [523, 659] },
      { at: 0.21, length: 0.42, chord: [440, 554] },
    ],
  },
};

/** A short call of two notes. Every horn answers its length, and the engine remembers when it began. */
export function trainHorn(E: Engine, t: number, peak: number, dest: AudioNode, tier?: number): number {
  const { wave, cutoff, notes } = HORNS[isNewer(tier) ? 'newer' : 'old'];
  const gain = G(E, 0, F(E, 'lowpass', cutoff, 0.7, dest));
  const reeds = [1, 0.7].map((level, i) => {
    const reed = O(E, wave, notes[0].chord[i], G(E, level, gain));
    reed.detune.value = rnd(-6, 6);
    reed.start(t);
    reed.stop(t + 1);
    return reed;
  });
  for (const { at, length, chord } of notes) {
    for (const [i, reed] of reeds.entries()) reed.frequency.setValueAtTime(chord[i], t + at);
    ahr(gain.gain, t + at, peak, 0.02, length - 0.07, 0.05);
  }
  E.hornT = t;
  return 0.85;
}

/** Mellow, in two syllables that sink a little: for animals near the line, or a station ahead. */
export function hornSoft(E: Engine, t: number, dest: AudioNode, tier?: number): number {
  const gain = G(E, 0, F(E, 'lowpass', 1000, 0.6, dest));
  lines(gain.gain, t, [0, SILENCE], [0.06, 0.036], [0.22, 0.036], [0.3, 0.01], [0.38, 0.032], [0.95, 0.032]);
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + 1.45);
  for (const [i, f] of (isNewer(tier) ? [440, 554] : [349, 440]).entries()) {
    const reed = O(E, 'triangle', f, G(E, i ? 0.6 : 1, gain));
    reed.detune.value = rnd(-5, 5);
    lines(reed.frequency, t, [0, f], [0.3, f], [0.36, 0.94 * f]);
    reed.start(t);
    reed.stop(t + 1.6);
  }
  E.hornT = t;
  return 1.5;
}
