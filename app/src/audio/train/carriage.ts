// Inside the carriage: the chime before a station with its announcement, and seats. Every voice answers its length.
import { evCreak } from '../ambience/small-voices';
import type { Engine } from '../engine/types';
import { ahr, bell, F, G, mtof, O, P, type Partial3, rnd } from '../kit/nodes';
import { lines } from '../kit/shapes';
import { paChain, voice } from '../kit/speech';

/**
 * Whole multiples of the base make a clean note, unlike the spring's partials below.
 */
const CHIME: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.2, 0.5],
  [3, 0.06, 0.3],
];

export function evInCarChime(E: Engine, t: number, dest: AudioNode): number {
  // Chime and announcement share one chain, so both seem to come from the same loudspeaker.
  const speaker = paChain(E, dest);
  bell(E, mtof(88), t, 0.05, 1.4, speaker, CHIME);
  bell(E, mtof(84), t + 0.42, 0.05, 1.4, speaker, CHIME);
  const words = { base: rnd(190, 230), vol: 0.045, n0: 9, n1: 8, syl: [0.08, 0.13], phrases: 2 } as const;
  // The voice answers a moment on the context's clock; taking off t makes it a length, with half a
  // second to ring out. An end at t + 5 gives 5.5.
  return voice(E, t + 1.6, speaker, words) - t + 0.5;
}

const SPRING: readonly Partial3[] = [
  [1, 1, 1],
  [1.41, 0.6, 0.6],
  [2.2, 0.3, 0.3],
];

/** A smooth cover squeaks, or an old spring gives. */
export function evSeat(E: Engine, t: number, dest: AudioNode): number {
  const place = P(E, rnd(-0.6, 0.6), dest);
  // The spring gives in 45 of 100 cases, otherwise the cover squeaks.
  if (rnd(0, 1) >= 0.55) {
    bell(E, rnd(700, 950), t, 0.012, 0.35, place, SPRING);
    return evCreak(E, t + 0.05, place, 1, 0.12) + 0.1;
  }
  const length = rnd(0.12, 0.25);
  const f = rnd(380, 520);
  const gain = G(E, 0, F(E, 'bandpass', 2 * f, 3, place));
  // Rise, hold and fall add up to length; the shortest, 0.12 s, still leaves 0.06 s of hold.
  const end = ahr(gain.gain, t, rnd(0.03, 0.05), 0.02, length - 0.06, 0.04);
  const cover = O(E, 'sawtooth', f, gain);
  lines(cover.frequency, t, [0, f], [length, f * rnd(1.2, 1.5)]);
  cover.start(t);
  // Stops just after the envelope has closed, so the cut is not heard.
  cover.stop(end + 0.02);
  return length + 0.1;
}
