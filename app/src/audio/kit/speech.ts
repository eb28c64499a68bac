// People who speak without saying anything: nonsense syllables between two formants, and the station's loudspeakers.
import type { Engine } from '../engine/types';
import { F, G, inSteps, noise, O, P, pick, rnd } from './nodes';

/** First and second formant of a, i, u, e, o. */
export const VOW: readonly (readonly [f1: number, f2: number])[] = [
  [800, 1250],
  [300, 2250],
  [350, 1350],
  [500, 1900],
  [500, 900],
];

export interface Speech {
  /** Pitch, hertz. */
  base: number;
  vol: number;
  /** A phrase has `n0` syllables and up to `n1 − 1` more. */
  n0: number;
  n1: number;
  /** Seconds a syllable, from and to. */
  syl: readonly [number, number];
  phrases?: number;
  /** A call: opens high and loud. */
  up?: boolean;
  /** How far the pitch falls within a phrase. */
  fall?: number;
  /** Stretches the last syllable of each phrase, which drawls down. */
  tail?: number;
}

interface Mouth {
  pitch: AudioParam;
  f1: AudioParam;
  f2: AudioParam;
  voiced: AudioParam;
  breath: AudioParam;
}

function syllable(mouth: Mouth, t: number, length: number, x: number, first: boolean, last: boolean, speech: Speech) {
  const { base, vol, up, fall = 0.22, tail } = speech;
  const [v1, v2] = pick(VOW);
  mouth.f1.setTargetAtTime(v1 * rnd(0.9, 1.1), t, 0.02);
  mouth.f2.setTargetAtTime(v2 * rnd(0.9, 1.1), t, 0.025);
  mouth.pitch.setTargetAtTime(base * (up && x < 0.2 ? 1.15 : 1.1 - fall * x) * rnd(0.96, 1.04), t, 0.03);
  if (last && tail) mouth.pitch.setTargetAtTime(0.75 * base, t + 0.4 * length, 0.3 * length);
  if (rnd(0, 1) < 0.45) {
    mouth.breath.setTargetAtTime(0.5 * vol, t, 0.004);
    mouth.breath.setTargetAtTime(0, t + 0.03, 0.01);
  }
  const level = vol * rnd(0.6, 1) * (up && first ? 1.25 : 1);
  mouth.voiced.setTargetAtTime(level, t + 0.02, 0.015);
  mouth.voiced.setTargetAtTime(0.15 * level, t + 0.75 * length, 0.02);
}

/** Speaks from `t` on; answers when it has ended. */
export function voice(E: Engine, t: number, dest: AudioNode, speech: Speech): number {
  const { base, n0, n1, syl, phrases = 1, tail } = speech;
  const voiced = G(E, 0, dest);
  const buzz = O(E, 'sawtooth', base);
  const f1 = F(E, 'bandpass', 600, 5, voiced);
  const f2 = F(E, 'bandpass', 1500, 7, G(E, 0.6, voiced));
  buzz.connect(f1);
  buzz.connect(f2);
  for (const { frequency } of [buzz, f1, f2]) inSteps(frequency);
  const breath = G(E, 0, dest);
  const mouth: Mouth = {
    pitch: buzz.frequency,
    f1: f1.frequency,
    f2: f2.frequency,
    voiced: voiced.gain,
    breath: breath.gain,
  };
  let at = t;
  for (let phrase = 0; phrase < phrases; phrase++) {
    const n = n0 + Math.floor(rnd(0, n1));
    for (let i = 0; i < n; i++) {
      const last = i === n - 1;
      const length = rnd(...syl) * (last && tail ? tail : 1);
      syllable(mouth, at, length, i / n, i === 0, last, speech);
      at += length;
    }
    mouth.voiced.setTargetAtTime(0, at, 0.05);
    at += rnd(0.25, 0.5);
  }
  buzz.start(t);
  buzz.stop(at + 0.3);
  noise(E, F(E, 'bandpass', 3800, 1.5, breath), t, at - t + 0.2);
  return at;
}

/** Loudspeakers of a station: narrow, and heard again from the walls. */
export function paChain(E: Engine, out: AudioNode): GainNode {
  const speaker = F(E, 'highpass', 380, 0.7, F(E, 'lowpass', 3400, 0.7, P(E, rnd(-0.5, 0.5), out)));
  const input = G(E, 1, speaker);
  for (const [seconds, level] of [
    [0.13, 0.35],
    [0.27, 0.15],
  ]) {
    const wall = E.ctx.createDelay(0.5);
    wall.delayTime.value = seconds;
    input.connect(wall).connect(G(E, level, speaker));
  }
  return input;
}
