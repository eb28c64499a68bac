// What the radio's voices share: a gain whose level moves as a note does, and sources that start and stop with it.
import { G, noise, O } from '../../kit/nodes';
import type { Desk } from './layers';

/**
 * A gain at 0 that rises to `peak` within `attack` seconds. Each further step is [from, to, τ]: from that time on the level
 * approaches `to`, by 63 % every τ seconds.
 */
export function envelope(
  { E }: Desk,
  dest: AudioNode,
  t: number,
  peak: number,
  attack: number,
  ...steps: (readonly [from: number, to: number, tau: number])[]
): GainNode {
  const node = G(E, 0, dest);
  const { gain } = node;
  gain.setValueAtTime(0, t);
  gain.linearRampToValueAtTime(peak, t + attack);
  for (const [from, to, tau] of steps) gain.setTargetAtTime(to, from, tau);
  return node;
}

/** An oscillator from t to `end`. */
export function voice(
  { E }: Desk,
  type: OscillatorType,
  f: number,
  dest: AudioNode,
  t: number,
  end: number,
): OscillatorNode {
  const source = O(E, type, f, dest);
  source.start(t);
  source.stop(end);
  return source;
}

/** Lets a pitch slide from one frequency to another. */
export function glide({ frequency }: OscillatorNode, from: number, to: number, t: number, seconds: number): void {
  frequency.setValueAtTime(from, t);
  frequency.exponentialRampToValueAtTime(to, t + seconds);
}

/** A short piece of the engine's noise. */
export function hiss({ E }: Desk, dest: AudioNode, t: number, seconds: number): number {
  noise(E, dest, t, seconds);
  return t + seconds + 0.05;
}
