// Small voices that several rooms of sound share: air, horn, drum, flute, piano, steps and knocks.
import type { Engine } from '../engine/types';
import { ahr, F, G, mtof, noise, O, P, perc, rnd, SILENCE, tone } from './nodes';
import { wheel } from './wheels';

/** A sweep of air. */
export function whoosh(
  E: Engine,
  t: number,
  duration: number,
  f1: number,
  f2: number,
  peak: number,
  dest: AudioNode = E.sfxBus,
  pan = 0,
): void {
  // Nodes are built from the output backwards, as each helper takes its destination last. Sound
  // runs from the noise through the gain, the band and the pan to `dest`.
  const band = F(E, 'bandpass', f1, 1.4, P(E, pan, dest));
  band.frequency.setValueAtTime(f1, t);
  // An exponential ramp needs a positive start and end, so neither `f1` nor `f2` may be zero. The
  // line above gives it its starting point.
  band.frequency.exponentialRampToValueAtTime(f2, t + duration);
  const gain = G(E, 0, band);
  gain.gain.setValueAtTime(SILENCE, t);
  gain.gain.linearRampToValueAtTime(peak, t + 0.4 * duration);
  // The fade ends on SILENCE because an exponential ramp can't reach zero. In a sweep of 2 seconds
  // the peak comes at 0.8 and the fade takes the other 1.2.
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + duration);
  noise(E, gain, t, duration);
}

/** The diesel's chord. */
export function horn(E: Engine, t: number, duration: number, peak: number, dest: AudioNode): void {
  const gain = G(E, 0, F(E, 'lowpass', 1400, 0.8, dest));
  // The three times add up to `duration`, which therefore has to be at least 0.25, or the middle
  // one turns negative.
  ahr(gain.gain, t, peak, 0.05, duration - 0.25, 0.2);
  for (const f of [233, 277.2, 466]) {
    const voice = O(E, 'sawtooth', f, gain);
    // 466 is exactly twice 233. Eight cents sharp makes it about 468.2, so it beats some twice a
    // second against the overtone of the lowest voice instead of melting into it.
    if (f === 466) voice.detune.value = 8;
    voice.start(t);
    voice.stop(t + duration + 0.1);
  }
}

/** Low noise that swells and dies, or is struck and dies. */
export function rumble(E: Engine, t: number, duration: number, peak: number, fadeIn: boolean, dest: AudioNode): void {
  const gain = G(E, 0, F(E, 'lowpass', 180, 0.7, dest));
  if (fadeIn) {
    gain.gain.setValueAtTime(SILENCE, t);
    // The swell takes half the duration and the fade below the other half. A struck rumble starts
    // at its peak and fades over the whole length.
    gain.gain.exponentialRampToValueAtTime(peak, t + duration / 2);
  } else gain.gain.setValueAtTime(peak, t);
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + duration);
  noise(E, gain, t, duration);
}

export function taikoHit(E: Engine, t: number, peak: number, dest: AudioNode): void {
  const skins = [
    { from: 120, to: 52, glide: 0.28, level: 1, decay: 0.65, stop: 0.7 },
    { from: 210, to: 110, glide: 0.15, level: 0.35, decay: 0.22, stop: 0.3 },
  ];
  // Each skin sounds a little past its decay before it stops, 0.7 seconds against 0.65 for the
  // deep one, so that the cut isn't heard.
  for (const { from, to, glide, level, decay, stop } of skins) {
    const gain = G(E, 0, dest);
    const skin = O(E, 'sine', from, gain);
    skin.frequency.setValueAtTime(from, t);
    skin.frequency.exponentialRampToValueAtTime(to, t + glide);
    perc(gain.gain, t, peak * level, decay, 0.002);
    skin.start(t);
    skin.stop(t + stop);
  }
  const slap = G(E, 0, F(E, 'lowpass', 900, 0.7, dest));
  perc(slap.gain, t, 0.7 * peak, 0.05, 0.001);
  noise(E, slap, t, 0.08);
}

/** A bamboo flute. It scoops up into its note, or comes from a grace note so many semitones away. */
export function shaku(
  E: Engine,
  note: number,
  t: number,
  duration: number,
  peak: number,
  dest: AudioNode,
  grace?: number,
): void {
  const f = mtof(note);
  const end = t + duration;
  const gain = G(E, 0, dest);
  const body = O(E, 'sine', f, gain);
  // The octave shares the envelope of the body but keeps its pitch: neither the scoop nor the
  // vibrato below reaches it.
  const octave = O(E, 'triangle', 2 * f, G(E, 0.12, gain));
  const pitch = body.frequency;
  // A grace of 0 counts as none and gets the ordinary scoop.
  if (grace) {
    const from = mtof(note + grace);
    pitch.setValueAtTime(from, t);
    // Holds the grace note for 0.05 seconds. Without this second point the ramp would begin at `t`
    // already.
    pitch.setValueAtTime(from, t + 0.05);
    pitch.exponentialRampToValueAtTime(f, t + 0.12);
  } else {
    // 0.965 of the pitch is about 62 cents below the note.
    pitch.setValueAtTime(0.965 * f, t);
    pitch.exponentialRampToValueAtTime(f, t + 0.14);
  }
  const depth = G(E, 0);
  // A signal connected to a parameter is added to its scheduled value, so the vibrato rides on the
  // scoop. Its depth is in hertz and hence scaled by `f`: 0.012 is some 20 cents either way.
  depth.connect(pitch);
  depth.gain.setValueAtTime(0, t);
  depth.gain.linearRampToValueAtTime(0.012 * f, t + Math.min(0.6, 0.6 * duration));
  const vibrato = O(E, 'sine', 5.2, depth);
  gain.gain.setValueAtTime(SILENCE, t);
  // The shorter time wins, so the peak stays ahead of the next point. A note of 0.2 seconds peaks
  // at 0.06 and sags until 0.12.
  gain.gain.linearRampToValueAtTime(peak, t + Math.min(0.14, 0.3 * duration));
  gain.gain.linearRampToValueAtTime(0.75 * peak, t + 0.6 * duration);
  gain.gain.exponentialRampToValueAtTime(SILENCE, end + 0.25);
  for (const source of [body, octave, vibrato]) {
    source.start(t);
    // The fade runs 0.25 seconds beyond the note, and the sources outlast it by another 0.05.
    source.stop(end + 0.3);
  }
  const breath = G(E, 0, F(E, 'bandpass', 1.5 * f, 1.2, dest));
  breath.gain.setValueAtTime(SILENCE, t);
  // The breath is strongest at the onset, then drops to a faint hiss that fades together with the
  // tone.
  breath.gain.linearRampToValueAtTime(0.55 * peak, t + 0.04);
  breath.gain.linearRampToValueAtTime(0.12 * peak, t + 0.2);
  breath.gain.exponentialRampToValueAtTime(SILENCE, end + 0.25);
  noise(E, breath, t, duration + 0.3);
}

/**
 * For each partial: its multiple of the pitch, its level, and its share of the decay.
 */
const PIANO = [
  [1, 1, 1],
  [2, 0.32, 0.6],
  [3, 0.1, 0.4],
  [4, 0.04, 0.3],
];

export function pianoNote(E: Engine, note: number, t: number, peak: number, dest: AudioNode): void {
  const f = mtof(note);
  // Low notes ring longer: 440 Hz gives about 1.5 seconds, 55 Hz about 3.7.
  const decay = 1.2 + 140 / f;
  for (const [ratio, level, share] of PIANO) {
    // High notes lose their upper partials: at 2000 Hz the fourth, 8000, is left out and the
    // third, 6000, stays.
    if (f * ratio > 7000) continue;
    tone(E, 'sine', f * ratio, t, peak * level, decay * share, dest, undefined, undefined, 0.004);
    // A second string, a little sharp, thickens the tone.
    if (ratio === 1) tone(E, 'sine', f * 1.0018, t, 0.35 * peak, 0.8 * decay, dest, undefined, undefined, 0.004);
  }
  const hammer = G(E, 0, F(E, 'lowpass', 1800, 0.7, dest));
  perc(hammer.gain, t, 0.06 * peak, 0.02, 0.001);
  noise(E, hammer, t, 0.05);
}

/** Footsteps, `gap` seconds apart. */
export function steps(E: Engine, t: number, n: number, gap: number, peak: number): void {
  for (let i = 0; i < n; i++) {
    const at = t + i * gap;
    // Filter and thud are drawn anew for each step, so that no two need sound alike.
    const sole = G(E, 0, F(E, 'bandpass', rnd(500, 900), 1.2, E.sfxBus));
    perc(sole.gain, at, peak, 0.06);
    noise(E, sole, at, 0.08);
    tone(E, 'sine', rnd(90, 120), at, 0.8 * peak, 0.06, E.sfxBus);
  }
}

/** A wheel on a rail joint. */
export const clack = (E: Engine, t: number, peak: number, dest: AudioNode): void => wheel(E, 'other', t, peak, dest);

/** A hit on the drum's rim. */
export function kaHit(E: Engine, t: number, peak: number, dest: AudioNode): void {
  const gain = G(E, 0, F(E, 'bandpass', 3200, 3, dest));
  perc(gain.gain, t, peak, 0.03, 0.001);
  noise(E, gain, t, 0.05);
  tone(E, 'triangle', 1250, t, 0.4 * peak, 0.035, dest, undefined, undefined, 0.001);
}
