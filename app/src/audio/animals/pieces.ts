// What animal calls are made of: a buzz shaped by two moving formants, ticks, leaves that stir, drops and splashes.
// Every piece answers its length in seconds.
import type { Engine } from '../engine/types';
import { F, G, noise, O, perc, rnd, SILENCE, tone } from '../kit/nodes';
import { lines } from '../kit/shapes';

type Way = readonly [from: number, to: number];

export interface Call {
  /** The buzz's pitch at the start, a third in, and at the end; hertz. */
  f0: readonly [number, number, number];
  dur: number;
  vol: number;
  F1: Way;
  F2: Way;
  q?: number;
  type?: OscillatorType;
}

/** One syllable from a throat; answers the time at which it ends. */
export function formantVoice(E: Engine, t: number, dest: AudioNode, call: Call): number {
  const { f0, dur, vol, F1, F2, q = 5, type = 'sawtooth' } = call;
  const end = t + dur;
  const voice = G(E, 0, dest);
  const open = Math.min(0.05, 0.2 * dur);
  lines(voice.gain, t, [0, 0], [open, vol], [0.67 * dur, vol], [0.7 * dur, 0.85 * vol], [dur, 0]);
  const source = O(E, type, f0[0]);
  lines(source.frequency, t, [0, f0[0]], [0.35 * dur, f0[1]], [dur, f0[2]]);
  for (const [[from, to], width, out] of [
    [F1, q, voice],
    [F2, 1.4 * q, G(E, 0.7, voice)],
  ] as const) {
    const formant = F(E, 'bandpass', from, width, out);
    lines(formant.frequency, t, [0, from], [0.6 * dur, to]);
    source.connect(formant);
  }
  source.start(t);
  source.stop(end + 0.05);
  return end;
}

/** The same syllable so many times, each a little different. */
export function fv(E: Engine, t: number, dest: AudioNode, call: Call, n = 1, gap: Way = [0.1, 0.1]): number {
  let at = t;
  for (let i = 0; i < n; i++) {
    const k = rnd(0.95, 1.05);
    const [a, b, c] = call.f0;
    formantVoice(E, at, dest, { ...call, f0: [a * k, b * k, c * k], vol: call.vol * rnd(0.8, 1) });
    at += call.dur + rnd(...gap);
  }
  return at - t;
}

/** Clacking of a beak or of teeth. */
export function ticks(E: Engine, t: number, out: AudioNode, n: number, f: number, gap: number, level: number): number {
  for (let i = 0; i < n; i++) {
    const pitch = f * rnd(0.95, 1.05);
    tone(E, 'triangle', pitch, t + i * gap * rnd(0.85, 1.15), level, 0.05, out, 0.8 * pitch, 0.04);
  }
  return n * gap + 0.1;
}

/** Leaves or grass that something moves. */
export function rustle(E: Engine, t: number, out: AudioNode, duration: number, level: number): number {
  const gain = G(E, 0, F(E, 'bandpass', rnd(2000, 3000), 0.8, out));
  const stirs = [1, 2, 3, 4, 5].map((k) => [(duration * k) / 6, level * rnd(0.2, 1)] as const);
  lines(gain.gain, t, [0, 0], ...stirs, [duration, 0]);
  noise(E, gain, t, duration);
  return duration;
}

/** A drop, or a fish's mouth at the surface. */
export function plop(E: Engine, t: number, out: AudioNode, f: number, level: number): number {
  const gain = G(E, 0, out);
  const drop = O(E, 'sine', 0.6 * f, gain);
  drop.frequency.setValueAtTime(0.6 * f, t);
  drop.frequency.exponentialRampToValueAtTime(1.6 * f, t + 0.05);
  perc(gain.gain, t, level, 0.06);
  drop.start(t);
  drop.stop(t + 0.1);
  return 0.12;
}

export function splash(E: Engine, t: number, out: AudioNode, level: number, duration: number): number {
  const gain = G(E, 0, F(E, 'lowpass', 2600, 0.6, F(E, 'highpass', 300, 0.6, out)));
  lines(gain.gain, t, [0, SILENCE], [0.02, level]);
  gain.gain.exponentialRampToValueAtTime(0.3 * level, t + 0.3 * duration);
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + duration);
  noise(E, gain, t, duration);
  return duration;
}
