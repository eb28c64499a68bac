// Temples, shrines and gardens: what is struck, shaken, knocks or drips. Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { bell, F, G, noise, P, type Partial3, rnd, SILENCE, tone } from '../../kit/nodes';
import { burst, inTurn, lines, whole } from '../../kit/shapes';

/** The second and third beat against each other: its slow throb. */
const GREAT_BELL: readonly Partial3[] = [
  [0.5, 0.35, 1],
  [1, 1, 1],
  [1.011, 0.75, 0.95],
  [2.02, 0.5, 0.65],
  [2.69, 0.4, 0.5],
  [3.43, 0.25, 0.38],
  [4.62, 0.14, 0.28],
  [5.9, 0.07, 0.2],
];
const GREAT_BELL_LENGTH = 12;

/** The great temple bell, struck once with a wooden beam. */
export function evBonsho(E: Engine, t: number, out: AudioNode): number {
  const place = F(E, 'lowpass', 2400, 0.5, P(E, rnd(-0.3, 0.3), out));
  burst(E, t, 0.25, ['lowpass', 320, 0.8], [0.3, 0.18, 0.003], place);
  bell(E, rnd(98, 118), t, 0.11, GREAT_BELL_LENGTH, place, GREAT_BELL);
  return GREAT_BELL_LENGTH;
}

const JINGLE: readonly Partial3[] = [
  [1, 1, 1],
  [1.52, 0.4, 0.5],
];

/** The rope bell of a shrine is shaken, and mostly two claps follow. */
export function evSuzu(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.5, 0.5), out);
  const n = whole(10, 15);
  const length = rnd(0.8, 1.2);
  for (let i = 0; i < n; i++) {
    const at = t + (i / n) * length + rnd(0, 0.03);
    bell(E, rnd(2600, 3900), at, 0.014 * (1 - (0.7 * i) / n), 0.3, place, JINGLE);
  }
  if (rnd(0, 1) >= 0.6) return length + 0.4;
  for (const after of [1.3, 1.8]) {
    burst(E, t + length + after, 0.08, ['bandpass', 1150, 1.4], [0.3, 0.05, 0.001], place);
  }
  return length + 2.2;
}

/** Hollow stalks touch in the grove. */
export function evBambooKnock(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.8, 0.8), out);
  const f = rnd(380, 620);
  const v = rnd(0.02, 0.045);
  const knocks = inTurn(t, whole(2, 4), (at) => {
    const stalk = f * rnd(0.9, 1.15);
    tone(E, 'sine', stalk, at, v, 0.09, place, 0.92 * stalk, 0.08, 0.001);
    burst(E, at, 0.05, ['bandpass', 2.3 * stalk, 6], [3 * v, 0.03, 0.001], place);
    return rnd(0.08, 0.3);
  });
  return knocks + 0.1;
}

const JAR: readonly Partial3[] = [
  [1, 1, 1],
  [2.43, 0.3, 0.45],
  [3.9, 0.1, 0.3],
];

/** Drops ring in a jar under the garden. */
export function evSuikin(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.6, 0.6), out);
  const drops = inTurn(t, whole(1, 3), (at) => {
    bell(E, rnd(900, 1700), at, rnd(0.008, 0.02), 1.2, place, JAR);
    return rnd(0.2, 0.9);
  });
  return drops + 1.2;
}

/** A bamboo pipe fills, tips over, knocks on its stone and spills. */
export function evShishi(E: Engine, t: number, out: AudioNode): number {
  tone(E, 'sine', rnd(480, 540), t, 0.08, 0.22, out, 430, 0.15, 0.001);
  burst(E, t, 0.08, ['bandpass', 950, 8], [0.45, 0.06, 0.001], out);
  burst(E, t, 0.08, ['bandpass', 1650, 10], [0.3, 0.05, 0.001], out);
  tone(E, 'sine', 470, t + 0.3, 0.02, 0.1, out, 430, 0.08);
  const water = G(E, 0, F(E, 'bandpass', 1700, 0.7, out));
  lines(water.gain, t, [0.05, SILENCE], [0.1, 0.025]);
  water.gain.exponentialRampToValueAtTime(SILENCE, t + 0.6);
  noise(E, water, t + 0.05, 0.6);
  return 1.5;
}
