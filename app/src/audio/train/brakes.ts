// Braking and standing still: the brakes' song, air, couplers and the car body that settles.
import type { Engine } from '../engine/types';
import { ahr, bell, F, G, noise, O, type Partial3, rnd, SILENCE, tone } from '../kit/nodes';
import { click, lines, vibrato } from '../kit/shapes';
import { clack } from '../kit/voices';

/**
 * The upper ratios are not whole multiples of the first, so it rings like struck metal and not
 * like a tuned note.
 */
const CLANK: readonly Partial3[] = [
  [1, 1, 1],
  [1.48, 0.6, 0.5],
  [2.3, 0.3, 0.35],
];

/** The slack between two cars is taken up. */
export function coupler(E: Engine, t: number, peak: number, dest: AudioNode): void {
  // All three layers scale with peak: at 0.08 the clank gets 0.04, the thud 0.08 and the click
  // 0.048.
  bell(E, rnd(250, 320), t, 0.5 * peak, 0.3, dest, CLANK);
  tone(E, 'sine', rnd(85, 105), t, peak, 0.12, dest, 60, 0.1);
  click(E, t + 0.01, rnd(900, 1300), 2, 0.6 * peak, 0.04, dest);
}

export function airHiss(E: Engine, t: number, duration: number, peak: number, dest: AudioNode): void {
  const band = F(E, 'bandpass', 3400, 0.8, F(E, 'lowpass', 6000, 0.5, dest));
  // The ramp needs this starting point at t; without it the sweep would not begin there.
  band.frequency.setValueAtTime(3400, t);
  band.frequency.exponentialRampToValueAtTime(1500, t + duration);
  const gain = G(E, 0, band);
  // With 0.9 s and a peak of 0.045, it is full after 0.03 s, falls to about 0.025 at 0.315 s and
  // fades out by 0.9 s. The points stay in order only while duration is above about 0.09 s.
  lines(gain.gain, t, [0, SILENCE], [0.03, peak], [0.35 * duration, 0.55 * peak]);
  // An exponential ramp cannot reach zero, so it ends at SILENCE, and the noise runs 0.1 s longer.
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + duration);
  noise(E, gain, t, duration + 0.1);
}

/** Two high tones that climb as the wheels slow down. */
function brakeSqueal(E: Engine, t: number, duration: number, peak: number, dest: AudioNode): void {
  const end = t + duration + 0.1;
  const song = G(E, 0, F(E, 'lowpass', 4200, 0.5, dest));
  // Over 2.9 s the song is loudest at 2.32 s, shortly before the halt.
  lines(song.gain, t, [0, SILENCE], [0.3 * duration, 0.4 * peak], [0.8 * duration, peak], [duration, SILENCE]);
  for (const [f, level] of [
    [rnd(2150, 2400), 1],
    [rnd(3000, 3300), 0.45],
  ]) {
    const wheel = O(E, 'sine', f, G(E, level, song));
    lines(wheel.frequency, t, [0, f], [duration, 1.05 * f]);
    // The depth is a share of the pitch, so both tones waver equally: 13.2 Hz at 2200 Hz.
    vibrato(E, t, end, rnd(5, 8), 0.006 * f, wheel.frequency);
    wheel.start(t);
    wheel.stop(end);
  }
  const shoe = G(E, 0, F(E, 'bandpass', 1300, 0.9, dest));
  // The three shares add up to the whole duration, so the rubbing noise ends with the song.
  ahr(shoe.gain, t, 0.6 * peak, 0.3 * duration, 0.4 * duration, 0.3 * duration);
  noise(E, shoe, t, duration);
}

/** Braking into a platform, down to the last breath of air. */
export function stationBrake(E: Engine, t: number, dest: AudioNode): number {
  brakeSqueal(E, t + 0.2, 2.9, 0.022, dest);
  let at = t;
  let gap = 0.2;
  // Wheel beats slow down and soften: pairs start at 0, 0.4 and 0.872 s, the last near 2.86 s,
  // just before the stop at 3.1 s.
  for (let i = 0; i < 6; i++) {
    clack(E, at, 0.09 * (1 - i / 7), dest);
    clack(E, at + gap / 2, 0.07 * (1 - i / 7), dest);
    at += 2 * gap;
    gap *= 1.18;
  }
  tone(E, 'sine', 70, t + 3.1, 0.12, 0.25, dest, 50, 0.2, 0.01);
  coupler(E, t + 3.15, 0.08, dest);
  airHiss(E, t + 3.3, 0.9, 0.045, dest);
  // The air starts at 3.3 s, lasts 0.9 s, and its noise runs 0.1 s over: 4.3 s.
  return 4.3;
}

/** A halt breathes out, and the car sinks back. */
export function softPsh(E: Engine, t: number, dest: AudioNode, k = 1): number {
  const band = F(E, 'bandpass', 2400, 0.7, F(E, 'lowpass', 3600, 0.5, dest));
  band.frequency.setValueAtTime(2400, t);
  band.frequency.exponentialRampToValueAtTime(850, t + 1.8);
  const gain = G(E, 0, band);
  // k scales the loudness only; the timing and the answered two seconds stay the same.
  lines(gain.gain, t, [0, SILENCE], [0.09, 0.03 * k], [0.6, 0.02 * k]);
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + 1.9);
  noise(E, gain, t, 2);
  tone(E, 'sine', 92, t, 0.045 * k, 0.32, dest, 62, 0.28, 0.01);
  return 2;
}
