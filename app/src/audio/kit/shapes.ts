// Shapes that many voices share: a parameter's way through points, a flutter, and a burst of filtered noise.
import type { Engine } from '../engine/types';
import { F, G, noise, O, perc, rnd } from './nodes';

/** A whole number from a to b, both included. */
export const whole = (a: number, b: number) => a + Math.floor(rnd(0, b - a + 1));

/** So many things in turn, each from the end of the one before; `each` answers the seconds until the next. */
export function inTurn(t: number, n: number, each: (at: number, i: number) => number): number {
  let at = t;
  for (let i = 0; i < n; i++) at += each(at, i);
  return at - t;
}

type Points = readonly (readonly [after: number, value: number])[];

/** Sets a parameter and leads it in straight lines: [seconds after t, value]. */
export function lines(param: AudioParam, t: number, ...points: Points): void {
  for (const [i, [after, value]] of points.entries()) {
    if (i) param.linearRampToValueAtTime(value, t + after);
    else param.setValueAtTime(value, t + after);
  }
}

/** The same in exponential curves, as pitches glide. */
export function glides(param: AudioParam, t: number, ...points: Points): void {
  for (const [i, [after, value]] of points.entries()) {
    if (i) param.exponentialRampToValueAtTime(value, t + after);
    else param.setValueAtTime(value, t + after);
  }
}

/** What enters here swings between silence and full level, so many times a second. */
export function flutter(E: Engine, t: number, end: number, rate: number, dest: AudioNode): GainNode {
  const gain = G(E, 0.5, dest);
  const depth = G(E, 0.5);
  depth.connect(gain.gain);
  const wave = O(E, 'sine', rate, depth);
  wave.start(t);
  wave.stop(end);
  return gain;
}

/** A pitch that trembles around its own value. */
export function vibrato(E: Engine, t: number, end: number, rate: number, depth: number, pitch: AudioParam): void {
  const gain = G(E, depth);
  gain.connect(pitch);
  const wave = O(E, 'sine', rate, gain);
  wave.start(t);
  wave.stop(end);
}

export type FilterShape = readonly [type: BiquadFilterType, frequency: number, q: number];
export type Strike = readonly [peak: number, decay: number, attack?: number];

/** A strike of filtered noise. */
export function burst(
  E: Engine,
  t: number,
  duration: number,
  [type, frequency, q]: FilterShape,
  [peak, decay, attack]: Strike,
  dest: AudioNode = E.sfxBus,
): void {
  const gain = G(E, 0, F(E, type, frequency, q, dest));
  perc(gain.gain, t, peak, decay, attack);
  noise(E, gain, t, duration);
}

/** A short dry tick. */
export const click = (E: Engine, t: number, f: number, q: number, peak: number, decay: number, dest: AudioNode) =>
  burst(E, t, decay + 0.03, ['bandpass', f, q], [peak, decay, 0.0008], dest);
