// Small pieces that several effects share: coins, puffs of an engine, knocks, and runs of koto or bells.
import type { Engine } from '../engine/types';
import { bell, F, G, mtof, noise, type Partial3, perc, rnd, tone } from '../kit/nodes';
import { burst, lines } from '../kit/shapes';
import { koto } from '../kit/strings';

const COIN: readonly Partial3[] = [
  [1, 1, 1],
  [2.4, 0.45, 0.6],
  [3.1, 0.2, 0.4],
];

export function coins(E: Engine, t: number, peak: number): void {
  const f = rnd(2300, 2500);
  bell(E, f, t, peak, 0.35, E.sfxBus, COIN);
  bell(E, 1.19 * f, t + 0.07, 0.7 * peak, 0.3, E.sfxBus, COIN);
}

/** Puffs of steam or exhaust whose gaps grow or shrink evenly. */
export function chuffs(E: Engine, t: number, n: number, firstGap: number, lastGap: number, peak: number): void {
  let at = t;
  for (let i = 0; i < n; i++) {
    burst(E, at, 0.2, ['lowpass', 900, 0.7], [peak, 0.14, 0.01]);
    at += firstGap + ((lastGap - firstGap) * i) / Math.max(1, n - 1);
  }
}

/** Wood that is struck: a falling thump and a dry noise. */
export function knock(
  E: Engine,
  t: number,
  [from, to]: readonly [number, number],
  [peak, decay]: readonly [number, number],
  [noiseAt, noisePeak]: readonly [number, number],
): void {
  tone(E, 'sine', from, t, peak, decay, E.sfxBus, to, 0.8 * decay, 0.002);
  burst(E, t, 0.05, ['bandpass', noiseAt, 1.4], [noisePeak, 0.035, 0.001]);
}

/** Koto notes one after another. */
export function kotoRun(E: Engine, t: number, notes: readonly number[], gap: number, level: number): void {
  for (const [i, note] of notes.entries()) koto(E, note, t + i * gap, level);
}

/** A bell on a note. */
export const ring = (
  E: Engine,
  note: number,
  t: number,
  peak: number,
  length: number,
  partials?: readonly Partial3[],
) => bell(E, mtof(note), t, peak, length, E.sfxBus, partials);

export function bellRun(
  E: Engine,
  t: number,
  notes: readonly number[],
  gap: number,
  peak: number,
  length: number,
  partials: readonly Partial3[],
): void {
  for (const [i, note] of notes.entries()) ring(E, note, t + i * gap, peak, length, partials);
}

/** A soft bell: its note and one overtone. */
export const overtone = (ratio: number, level: number, length: number): readonly Partial3[] => [
  [1, 1, 1],
  [ratio, level, length],
];

/** One stroke of something that rubs: noise whose colour moves while it swells and dies. */
export function stroke(
  E: Engine,
  t: number,
  duration: number,
  [from, to, q]: readonly [number, number, number],
  peak: number,
  rise: number,
): void {
  const band = F(E, 'bandpass', from, q, E.sfxBus);
  lines(band.frequency, t, [0, from], [duration, to]);
  const gain = G(E, 0, band);
  perc(gain.gain, t, peak, duration - rise, rise);
  noise(E, gain, t, duration);
}
