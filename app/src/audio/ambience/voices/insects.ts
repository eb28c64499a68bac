// Cicadas and crickets close by, each call with draws of its own. `I` is how much of the chorus is awake.
// Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { pd } from '../../kit/loops';
import { F, G, inSteps, noise, O, P, rnd } from '../../kit/nodes';
import { flutter, glides, inTurn, lines, whole } from '../../kit/shapes';

const awake = (I: number) => 0.6 + 0.4 * I;

/** How loud each note of a min-min cicada is, x from 0 at the first to 1 at the last: it swells and then tires. */
const swellOf = (x: number) => Math.min(1, 0.45 + 1.4 * x) * (x > 0.8 ? 1 - 2.5 * (x - 0.8) : 1);

/** Min-min cicada: it buzzes itself warm, then sings note after note, and sinks. */
export function evMinmin(E: Engine, t: number, out: AudioNode, I = 1): number {
  const near = rnd(0, 1);
  const f0 = rnd(2700, 3400);
  const vol = (0.032 + 0.056 * near) * awake(I);
  const song = G(E, 0, F(E, 'lowpass', 3600 + 2000 * near, 0.6, P(E, rnd(-0.9, 0.9), out)));
  const notes = whole(6, 17);
  const period = rnd(0.3, 0.42);
  const paces = Array.from({ length: notes }, () => period * rnd(0.95, 1.05));
  const warm = rnd(0.6, 1.4);
  const tail = t + warm + paces.reduce((sum, pace) => sum + pace, 0);
  const end = tail + 1.6;

  const wings = O(E, 'sine', f0, flutter(E, t, end, rnd(95, 140), song));
  lines(song.gain, t, [0, 0], [warm, 0.25 * vol]);
  lines(inSteps(wings.frequency), t, [0, 0.8 * f0], [warm, 0.9 * f0]);
  let at = t + warm;
  for (const [i, pace] of paces.entries()) {
    const level = vol * swellOf(i / (notes - 1));
    song.gain.linearRampToValueAtTime(0.3 * level, at + 0.04);
    song.gain.linearRampToValueAtTime(level, at + 0.16);
    song.gain.linearRampToValueAtTime(0.12 * level, at + 0.92 * period);
    wings.frequency.setValueAtTime(0.86 * f0, at);
    wings.frequency.exponentialRampToValueAtTime(f0 * rnd(0.99, 1.02), at + 0.15);
    at += pace;
  }
  wings.frequency.setValueAtTime(f0, tail);
  wings.frequency.exponentialRampToValueAtTime(0.72 * f0, tail + 1.4);
  song.gain.linearRampToValueAtTime(0.45 * vol, tail + 0.2);
  song.gain.linearRampToValueAtTime(0, tail + 1.5);
  wings.start(t);
  wings.stop(end);
  noise(E, F(E, 'bandpass', 1.05 * f0, 5, G(E, 1.6, song)), t, end - t);
  return end - t;
}

/** Evening cicada: ringing pulses that slow down and sink. */
export function evHigurashi(E: Engine, t: number, out: AudioNode, I = 1): number {
  const near = rnd(0, 1);
  const f0 = rnd(3700, 4300);
  const vol = (0.022 + 0.044 * near) * awake(I);
  const song = G(E, 0, pd(E, out, 5400, 0.85));
  const length = rnd(3, 6);
  let at = t;
  for (let i = 0; at < t + length; i++) {
    const x = (at - t) / length;
    const gap = 1 / (9.5 - 2.5 * x);
    const swell = x < 0.15 ? 0.6 + (0.4 * x) / 0.15 : 1 - 0.95 * (x - 0.15);
    song.gain.setTargetAtTime(vol * swell * (i % 2 ? 0.7 : 1), at, 0.003);
    song.gain.setTargetAtTime(0, at + 0.012, 0.28 * gap);
    at += gap;
  }
  const end = at + 0.4;
  for (const [ratio, level] of [
    [1, 1],
    [1.004, 0.6],
    [0.5, 0.1],
  ]) {
    const f = f0 * ratio;
    const ring = O(E, 'sine', f, G(E, level, song));
    glides(inSteps(ring.frequency), t, [0, f], [length, 0.87 * f]);
    ring.start(t);
    ring.stop(end);
  }
  return end - t;
}

/** Field cricket: groups of quick pulses. */
export function evCricket(E: Engine, t: number, out: AudioNode, I = 1): number {
  const song = G(E, 0, P(E, rnd(-0.85, 0.85), out));
  const vol = rnd(0.012, 0.03) * awake(I);
  const length = inTurn(t, whole(3, 6), (at) => {
    const pulses = whole(3, 6);
    for (let i = 0; i < pulses; i++) {
      song.gain.setTargetAtTime(vol, at + 0.042 * i, 0.002);
      song.gain.setTargetAtTime(0, at + 0.042 * i + 0.016, 0.005);
    }
    return 0.042 * pulses + rnd(0.35, 0.8);
  });
  const wings = O(E, 'sine', rnd(3900, 4600), song);
  wings.start(t);
  wings.stop(t + length + 0.1);
  return length;
}

/** Bell cricket: long tones like a tiny bell. */
export function evSuzumushi(E: Engine, t: number, out: AudioNode, I = 1): number {
  const song = G(E, 0, P(E, rnd(-0.8, 0.8), out));
  const vol = rnd(0.01, 0.021) * awake(I);
  const f = rnd(4000, 4500);
  const wings = O(E, 'sine', f);
  inSteps(wings.frequency);
  const length = inTurn(t, whole(3, 7), (at) => {
    const ring = rnd(0.25, 0.5);
    lines(wings.frequency, at, [0, 0.985 * f], [ring, f]);
    song.gain.setTargetAtTime(vol, at, 0.03);
    song.gain.setTargetAtTime(0, at + ring, 0.06);
    return ring + rnd(0.5, 1.4);
  });
  wings.connect(flutter(E, t, t + length, rnd(36, 48), song));
  wings.start(t);
  wings.stop(t + length);
  return length;
}
