// Everyday life at the station: finds, the garden, trains and doors, the robot's voice and moods.
import type { Engine, Recipe } from '../engine/types';
import { ahr, bell, F, G, mtof, noise, O, type Partial3, perc, pick, rnd, SILENCE, tone } from '../kit/nodes';
import { PENTA } from '../kit/notes';
import { burst, glides, lines, vibrato, whole } from '../kit/shapes';
import { koto } from '../kit/strings';
import { clack, horn, rumble, steps, whoosh } from '../kit/voices';
import { bellRun, kotoRun, overtone, ring } from './pieces';

/**
 * Each entry is a frequency ratio, a level and a length, in the order `overtone` builds them; the
 * first is the note itself.
 */
const PLINK: readonly Partial3[] = [
  [1, 1, 1],
  [3, 0.25, 0.4],
  [4.2, 0.08, 0.2],
];
/**
 * No index equals −1, so the first pickup may draw any note of the scale.
 */
let lastPick = -1;

/** A bright plink that never repeats its note. */
export const pickup: Recipe = (E, t) => {
  // Starting from the last index makes the loop run at least once and redraw until the index
  // differs. PENTA therefore needs two notes or more, or the second call would never return.
  let drawn = lastPick;
  while (drawn === lastPick) drawn = whole(0, PENTA.length - 1);
  lastPick = drawn;
  const note = PENTA[drawn];
  // The bell strays by up to 0.08 of a semitone, while the koto is given the exact note an octave
  // below.
  ring(E, note + rnd(-0.08, 0.08), t, 0.13, 0.45, PLINK);
  koto(E, note - 12, t, 0.14);
};

/** Two machine parts touch. */
export const part: Recipe = (E, t) => {
  // Both bells share this one draw, so their interval stays the same: 800 Hz is answered by 848
  // Hz.
  const f = rnd(700, 950);
  bell(E, f, t, 0.12, 0.35, E.sfxBus, [
    [1, 1, 1],
    [2.76, 0.6, 0.6],
    [5.4, 0.3, 0.3],
    [8.9, 0.15, 0.2],
  ]);
  bell(E, 1.06 * f, t + 0.07, 0.07, 0.25, E.sfxBus, overtone(2.76, 0.5, 0.5));
};

export const repair: Recipe = (E, t) => {
  for (let i = 0; i < 4; i++) burst(E, t + 0.07 * i, 0.03, ['highpass', 2500, 1], [0.12, 0.02, 0.001]);
  kotoRun(E, t + 0.32, [79, 84], 0.1, 0.3);
  // Timed to meet the second koto note, 84, which also begins at 0.42 s; 91 lies a fifth above it.
  ring(E, 91, t + 0.42, 0.04, 0.8);
};

/** Gravel under a rake: eighteen pebbles in an arch. */
export const rake: Recipe = (E, t) => {
  const length = 0.55;
  const band = F(E, 'bandpass', 1800, 0.9, E.sfxBus);
  lines(band.frequency, t, [0, 1800], [length, 3200]);
  const gain = G(E, 0, band);
  // Pebble k comes at k/19 of the length, under half a sine wave. Counting from 1 to 18 leaves out
  // both ends, where the sine is zero: pebble 1 falls at 0.029 s with about 0.16 of its random
  // level, pebble 9 at 0.26 s with nearly all of it.
  const pebble = (k: number) => [(k * length) / 19, rnd(0.05, 0.16) * Math.sin((Math.PI * k) / 19)] as const;
  lines(gain.gain, t, [0, SILENCE], ...Array.from({ length: 18 }, (_, i) => pebble(i + 1)));
  // An exponential ramp can neither start from nor reach zero, so it relies on the last pebble
  // being above zero and aims at SILENCE instead.
  gain.gain.exponentialRampToValueAtTime(SILENCE, t + length);
  noise(E, gain, t, length);
};

export const stone: Recipe = (E, t) => {
  tone(E, 'sine', rnd(170, 200), t, 0.3, 0.12, E.sfxBus, 110, 0.1, 0.002);
  burst(E, t, 0.05, ['bandpass', 1400, 2], [0.15, 0.04, 0.001]);
};

const PLATFORM_BELL: readonly Partial3[] = [
  [1, 1, 1],
  [2.01, 0.4, 0.7],
  [2.76, 0.32, 0.55],
  [4.07, 0.12, 0.35],
  [5.43, 0.06, 0.2],
];

export const platformBell: Recipe = (E, t) => {
  bell(E, 988, t, 0.17, 1.4, E.sfxBus, PLATFORM_BELL);
  // Struck while the first bell, 1.4 s long, still rings, and a little softer.
  bell(E, 988, t + 0.32, 0.14, 1.6, E.sfxBus, PLATFORM_BELL);
};

/** Twelve pairs of wheels over a joint, in gaps that stretch or shrink. */
function clatter(E: Engine, t: number, gap: number, stretch: number, level: (i: number) => readonly [number, number]) {
  // The second clack follows 0.7 of a gap after the first, and the next pair three gaps after this
  // one. On arrival the gap is 0.16 s, so the clacks fall at 0 and 0.112 s and the next pair at
  // 0.48 s, now with a gap of 0.179 s.
  let at = t;
  let between = gap;
  for (let i = 0; i < 12; i++) {
    const [first, second] = level(i);
    clack(E, at, first, E.sfxBus);
    clack(E, at + 0.7 * between, second, E.sfxBus);
    at += 3 * between;
    between *= stretch;
  }
}

export const trainArrive: Recipe = (E, t) => {
  horn(E, t, 0.75, 0.05, E.sfxBus);
  rumble(E, t, 4.2, 0.35, true, E.sfxBus);
  clatter(E, t + 0.4, 0.16, 1.12, () => [0.13, 0.1]);
  const squeal = G(E, 0, E.sfxBus);
  // Rise, hold and fall add up to 1.5 s, so the squeal has faded at 4.1 s, before its oscillator
  // stops at 4.2.
  ahr(squeal.gain, t + 2.6, 0.015, 0.4, 0.6, 0.5);
  const wheel = O(E, 'sine', 2900, squeal);
  vibrato(E, t + 2.6, t + 4.2, 7, 40, wheel.frequency);
  wheel.start(t + 2.6);
  wheel.stop(t + 4.2);
  whoosh(E, t + 3.6, 0.6, 3000, 1200, 0.03);
};

export const trainLeave: Recipe = (E, t) => {
  horn(E, t, 0.5, 0.045, E.sfxBus);
  rumble(E, t + 0.3, 4, 0.3, false, E.sfxBus);
  clatter(E, t + 0.6, 0.34, 0.88, (i) => {
    // Falls evenly with the distance, from 0.13 at the first pair to 0.02 at the twelfth.
    const level = 0.13 * (1 - i / 13);
    return [level, 0.8 * level];
  });
};

/** Thump, doors that slide, and their end. */
export const doorOpen: Recipe = (E, t) => {
  tone(E, 'sine', 90, t, 0.25, 0.12, E.sfxBus, 60, 0.1);
  const slide = F(E, 'highpass', 3500, 0.7, E.sfxBus);
  glides(slide.frequency, t + 0.03, [0, 3500], [0.57, 1500]);
  const gain = G(E, 0, slide);
  // Rise and decay together last 0.57 s, as long as the filter's glide, and the noise runs 0.03 s
  // beyond them.
  perc(gain.gain, t + 0.03, 0.09, 0.54, 0.03);
  noise(E, gain, t + 0.03, 0.6);
  tone(E, 'triangle', 140, t + 0.5, 0.12, 0.1, E.sfxBus, 90);
};

export const passenger: Recipe = (E, t) => {
  steps(E, t, 3, 0.2, 0.12);
  ring(E, 84, t + 0.5, 0.05, 0.6);
};

const BABBLE = [55, 57, 60, 62, 64, 67];

/** The robot speaks: as many syllables as given. */
export const talk: Recipe = (E, t, arg) => {
  // A number is rounded and held between 1 and 10, so 0 gives one syllable and 12.4 gives ten. NaN
  // and anything that isn't a number, numeric strings included, give 3 to 6 at random.
  const n = typeof arg === 'number' && !Number.isNaN(arg) ? Math.min(10, Math.max(1, Math.round(arg))) : whole(3, 6);
  let at = t;
  for (let i = 0; i < n; i++) {
    const d = rnd(0.055, 0.095);
    const f = mtof(pick(BABBLE) + 12);
    const gain = G(E, 0, F(E, 'bandpass', rnd(900, 1700), 3, E.sfxBus));
    // The envelope takes d + 0.008 s, and the oscillator stops at d + 0.02, after the fade.
    ahr(gain.gain, at, 0.16, 0.008, 0.6 * d, 0.4 * d);
    const syllable = O(E, 'square', f, gain);
    lines(syllable.frequency, at, [0, f], [d, f * rnd(0.9, 1.12)]);
    syllable.start(at);
    syllable.stop(at + d + 0.02);
    // The pause of at least 0.025 s outlasts that 0.02 s tail, so syllables don't overlap.
    at += d + rnd(0.025, 0.05);
  }
};

const GIFT = overtone(3, 0.2, 0.4);

export const gift: Recipe = (E, t) => {
  bellRun(E, t, [76, 79, 84, 88, 91], 0.07, 0.07, 0.6, GIFT);
  whoosh(E, t, 0.6, 4000, 9000, 0.02);
};

export const happy: Recipe = (E, t) => {
  tone(E, 'triangle', 600, t, 0.14, 0.12, E.sfxBus, 1150, 0.1);
  tone(E, 'triangle', 800, t + 0.14, 0.14, 0.15, E.sfxBus, 1500, 0.08);
};

export const sad: Recipe = (E, t) => {
  const gain = G(E, 0, E.sfxBus);
  // It ends at 0.69 s, shortly before the oscillator stops at 0.75.
  ahr(gain.gain, t, 0.13, 0.04, 0.35, 0.3);
  const sigh = O(E, 'triangle', 520, gain);
  glides(sigh.frequency, t, [0, 520], [0.6, 300]);
  vibrato(E, t, t + 0.75, 6, 12, sigh.frequency);
  sigh.start(t);
  sigh.stop(t + 0.75);
};

export const learn: Recipe = (E, t) => {
  kotoRun(E, t, [67, 72, 76, 79], 0.09, 0.3);
  // The chord enters at 0.36 s, one more step of 0.09 after the fourth koto note.
  for (const note of [64, 67, 72]) {
    tone(E, 'sine', mtof(note), t + 0.36, 0.05, 1, E.sfxBus, undefined, undefined, 0.02);
  }
  ring(E, 91, t + 0.36, 0.05, 1);
};

export const expeditionGo: Recipe = (E, t) => {
  steps(E, t, 3, 0.18, 0.1);
  kotoRun(E, t + 0.5, [67, 69, 72, 76], 0.11, 0.28);
  whoosh(E, t + 0.8, 0.5, 600, 2400, 0.04);
};

export const expeditionBack: Recipe = (E, t) => {
  kotoRun(E, t, [76, 74, 72, 67, 72], 0.11, 0.28);
  ring(E, 84, t + 0.5, 0.05, 0.8);
  steps(E, t + 0.65, 3, 0.18, 0.1);
};

export const memory: Recipe = (E, t) => {
  for (const note of [60, 64, 67, 71, 74]) {
    const gain = G(E, 0, E.sfxBus);
    // All five notes swell together over 0.3 s and are gone by 2.2 s; the bells begin during the
    // swell.
    ahr(gain.gain, t, 0.035, 0.3, 0.5, 1.4);
    const chord = O(E, 'sine', mtof(note), gain);
    chord.start(t);
    chord.stop(t + 2.3);
  }
  bellRun(E, t + 0.2, [88, 91, 95, 98], 0.22, 0.03, 1.2, overtone(2, 0.2, 0.5));
};
