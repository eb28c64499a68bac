// Small things of a place that effects play as well: wind chime, hand bell, a wave, the creak of old wood. Every voice answers its
// length in seconds.
import type { Engine } from '../engine/types';
import { bell, F, G, noise, O, P, type Partial3, perc, rnd } from '../kit/nodes';
import { lines, whole } from '../kit/shapes';

const GLASS: readonly Partial3[] = [
  [1, 1, 1],
  [1.003, 0.6, 1],
  [2.32, 0.35, 0.6],
  [3, 0.1, 0.35],
];

/** A glass wind chime. */
export function evFurin(E: Engine, t: number, out: AudioNode, _intensity?: number, vol = 0.022): number {
  const place = P(E, rnd(-0.5, 0.5), out);
  const f = rnd(1900, 2500);
  let at = t;
  for (let n = whole(1, 4); n > 0; n--) {
    bell(E, f * rnd(0.997, 1.003), at, vol * rnd(0.5, 1), rnd(1.6, 2.4), place, GLASS);
    at += rnd(0.12, 0.6);
  }
  return at - t + 2.4;
}

const HANDBELL: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.4, 0.6],
  [2.76, 0.25, 0.4],
  [4.07, 0.08, 0.25],
];

/** A merchant rings. */
export function evHandbell(E: Engine, t: number, out: AudioNode): number {
  const place = F(E, 'lowpass', 4500, 0.5, P(E, rnd(-0.7, 0.7), out));
  const f = rnd(1300, 1600);
  const strikes = whole(5, 9);
  let at = t;
  for (let i = 0; i < strikes; i++) {
    bell(E, f, at, 0.016 * (i % 2 ? 0.7 : 1), 0.5, place, HANDBELL);
    at += rnd(0.12, 0.16);
  }
  return at - t + 0.6;
}

/** One wave rises, breaks into foam and draws back. */
export function evWave(E: Engine, t: number, out: AudioNode, _intensity?: number, amp = rnd(0.15, 0.27)): number {
  const length = rnd(5, 8);
  const place = P(E, rnd(-0.4, 0.4), out);
  const low = F(E, 'lowpass', 300, 0.6, place);
  lines(low.frequency, t, [0, 300], [0.38 * length, 1700]);
  low.frequency.exponentialRampToValueAtTime(400, t + length);
  const body = G(E, 0, low);
  perc(body.gain, t, amp, 0.6 * length, 0.4 * length);
  noise(E, body, t, length);
  const foam = G(E, 0, F(E, 'bandpass', 2400, 0.5, F(E, 'lowpass', 6000, 0.5, place)));
  perc(foam.gain, t + 0.35 * length, 0.3 * amp, 0.55 * length, 0.1 * length);
  noise(E, foam, t + 0.35 * length, 0.65 * length);
  return length;
}

/** Old wood gives a little. */
export function evCreak(E: Engine, t: number, out: AudioNode, _intensity?: number, vol = 0.22): number {
  const length = rnd(0.25, 0.6);
  const gain = G(E, 0, F(E, 'bandpass', rnd(350, 700), 7, P(E, rnd(-0.6, 0.6), out)));
  lines(gain.gain, t, [0, 0], [0.3 * length, vol], [length, 0]);
  const from = rnd(25, 45);
  const wood = O(E, 'sawtooth', from, gain);
  lines(wood.frequency, t, [0, from], [length, from * rnd(0.5, 1.6)]);
  wood.start(t);
  wood.stop(t + length + 0.05);
  return length;
}
