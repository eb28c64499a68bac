// The rhythm night: hits and misses, the combo that climbs, the special move, and the spirits.
import type { Recipe } from '../engine/types';
import { ahr, bell, F, G, mtof, O, type Partial3, rnd, SILENCE, tone } from '../kit/nodes';
import { IN_D } from '../kit/notes';
import { burst, glides, lines, vibrato } from '../kit/shapes';
import { koto } from '../kit/strings';
import { taikoHit, whoosh } from '../kit/voices';
import { bellRun, kotoRun, overtone, ring } from './pieces';

/** Hits in a row, for a combo that isn't told its count; a miss ends it. */
let comboN = 0;

/**
 * Whole multiples that grow weaker and shorter the higher they lie, for a clear ring.
 */
const PERFECT: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.3, 0.6],
  [3, 0.12, 0.4],
];

export const perfect: Recipe = (E, t) => {
  ring(E, 86, t, 0.12, 0.35, PERFECT);
  tone(E, 'triangle', mtof(74), t, 0.08, 0.12, E.sfxBus);
};

/**
 * Lower, quieter and shorter than perfect, and without its second voice, so the ear can tell the
 * two grades apart.
 */
export const great: Recipe = (E, t) => ring(E, 81, t, 0.09, 0.22, overtone(2, 0.25, 0.5));

export const miss: Recipe = (E, t) => {
  // The next combo that isn't told its count starts again at 1.
  comboN = 0;
  tone(E, 'sine', 150, t, 0.22, 0.14, E.sfxBus, 90, 0.12);
  burst(E, t, 0.1, ['lowpass', 500, 0.7], [0.12, 0.08]);
};

/** A step higher with every fourth hit, and at last an octave. */
export function comboNote(count: number): number {
  // Fractions are cut off and the count is held between 1 and 40, so 0 sounds like the first hit
  // and 200 like the fortieth.
  const k = Math.min(40, Math.max(1, Math.trunc(count)));
  // Taking one off first keeps four hits together: 1 to 4 give step 0, 5 to 8 give step 1, and 13
  // gives step 3. From 37 on, 12 semitones are added.
  return IN_D[Math.min(10, Math.floor((k - 1) / 4))] + (k > 36 ? 12 : 0);
}

export const combo: Recipe = (E, t, arg) => {
  // A told count is kept too: after a told 12, a combo without one is the thirteenth. NaN is
  // treated as not told, since it would pass through comboNote's limits and leave no note.
  comboN = typeof arg === 'number' && !Number.isNaN(arg) ? arg : comboN + 1;
  const f = mtof(comboNote(comboN));
  tone(E, 'triangle', f, t, 0.08, 0.12, E.sfxBus, undefined, undefined, 0.003);
  tone(E, 'sine', 2 * f, t, 0.05, 0.18, E.sfxBus);
};

export const charge: Recipe = (E, t) => {
  // The filter opens tenfold while the tone beneath it climbs an octave, both within half a
  // second, so brightness and pitch build up together.
  const opening = F(E, 'lowpass', 400, 6, E.sfxBus);
  glides(opening.frequency, t, [0, 400], [0.5, 4000]);
  const gain = G(E, 0, opening);
  ahr(gain.gain, t, 0.05, 0.3, 0.15, 0.1);
  const power = O(E, 'sawtooth', 220, gain);
  glides(power.frequency, t, [0, 220], [0.5, 440]);
  power.start(t);
  power.stop(t + 0.6);
  // With a step of 0 the three bells strike at once, just as both glides arrive at the top.
  bellRun(E, t + 0.5, [74, 81, 86], 0, 0.05, 0.8, overtone(2, 0.3, 0.5));
};

export const skill: Recipe = (E, t) => {
  taikoHit(E, t, 0.6, E.sfxBus);
  taikoHit(E, t + 0.11, 0.4, E.sfxBus);
  tone(E, 'sine', 70, t, 0.4, 0.8, E.sfxBus, 38, 0.6);
  whoosh(E, t, 0.7, 200, 6000, 0.12);
  // Hiss above 4500 Hz lies over the low boom, so the blow fills both ends of the range.
  burst(E, t + 0.1, 1.2, ['highpass', 4500, 0.5], [0.06, 1.1]);
};

/** Two voices a quarter-tone apart wail. */
export const yokaiAppear: Recipe = (E, t) => {
  for (const cents of [0, 27]) {
    const gain = G(E, 0, E.sfxBus);
    ahr(gain.gain, t, 0.06, 0.3, 0.5, 0.5);
    const wail = O(E, 'triangle', 380, gain);
    // Detuning by 27 cents holds the same ratio throughout the glide. The two voices beat against
    // each other, about 6 times a second at 380 Hz and about 15 times at 950.
    wail.detune.value = cents;
    glides(wail.frequency, t, [0, 380], [0.55, 950], [1.3, 620]);
    vibrato(E, t, t + 1.4, 5.5, 18, wail.frequency);
    wail.start(t);
    wail.stop(t + 1.4);
  }
  whoosh(E, t, 1.1, 300, 1800, 0.04, E.sfxBus, -0.3);
};

export const kodamaGarden: Recipe = (E, t) => {
  for (let i = 0; i < 6; i++) {
    const mouth = F(E, 'bandpass', 1300, 4, E.sfxBus);
    // The random delay stays below 0.02 and a rattle lasts 0.03, so each is over before the next,
    // 0.06 later. The sixth ends by 0.35, when the bell rings.
    const at = t + 0.06 * i + rnd(0, 0.02);
    tone(E, 'square', rnd(1100, 1500), at, 0.05, 0.03, mouth, undefined, undefined, 0.001);
  }
  ring(E, 84, t + 0.35, 0.06, 0.8, overtone(3, 0.2, 0.4));
};

/** A belly drum and a slide whistle. */
export const tanukiShift: Recipe = (E, t) => {
  tone(E, 'sine', 230, t, 0.3, 0.16, E.sfxBus, 140, 0.12, 0.002);
  tone(E, 'sine', 700, t + 0.08, 0.06, 0.2, E.sfxBus, 1400, 0.18);
};

export const warashiFlee: Recipe = (E, t) => {
  for (const [i, note] of [88, 86, 83].entries()) {
    const f = mtof(note);
    // Each note drops by 6 per cent, about a semitone, which makes the steps sound like they
    // scurry off.
    tone(E, 'triangle', f, t + 0.06 * i, 0.07, 0.05, E.sfxBus, 0.94 * f, 0.05);
  }
  whoosh(E, t + 0.12, 0.4, 2500, 600, 0.06, E.sfxBus, 0.6);
};

export const nightWin: Recipe = (E, t) => {
  taikoHit(E, t, 0.4, E.sfxBus);
  kotoRun(E, t, [74, 81, 79, 81], 0.15, 0.38);
  // Four notes of 0.15 fill 0.6 seconds; the closing chord and the bell an octave above its top
  // note fall on the next beat.
  koto(E, 86, t + 0.6, 0.45);
  koto(E, 62, t + 0.6, 0.3);
  koto(E, 69, t + 0.6, 0.25);
  ring(E, 98, t + 0.6, 0.04, 1.4);
};

const DARK_BELL: readonly Partial3[] = [
  [1, 1, 1],
  [1.48, 0.4, 0.7],
  [2.1, 0.25, 0.5],
];

/**
 * Seconds from the start; the gaps widen from 0.25 to 0.3, so the tune drags as it sinks.
 */
const SINKING = [
  { note: 74, at: 0 },
  { note: 70, at: 0.25 },
  { note: 69, at: 0.5 },
  { note: 63, at: 0.8 },
  { note: 62, at: 1.1 },
];

export const nightLose: Recipe = (E, t) => {
  for (const { note, at } of SINKING) koto(E, note, t + at, 0.3);
  // bell takes hertz, so this 98 is a deep tone, while the 98 that nightWin gives to ring is a
  // high note number. It tolls together with the last koto note.
  bell(E, 98, t + 1.1, 0.12, 2.5, E.sfxBus, DARK_BELL);
};

/** A drum, and a low friendly shout. */
export const oni: Recipe = (E, t) => {
  taikoHit(E, t, 0.16, E.sfxBus);
  // Left unconnected at first, because it feeds two bands side by side; their peaks at 520 and 860
  // Hz give the buzz its vowel.
  const throat = G(E, 0);
  throat.connect(F(E, 'bandpass', 520, 4, E.sfxBus));
  throat.connect(F(E, 'bandpass', 860, 6, E.sfxBus));
  lines(throat.gain, t, [0.07, SILENCE], [0.1, 0.09]);
  throat.gain.exponentialRampToValueAtTime(SILENCE, t + 0.34);
  const shout = O(E, 'sawtooth', 128, throat);
  // The shout waits 0.07 for the drum, then drops from 128 to 92 Hz. It stops at 0.36, just after
  // the fade ends at 0.34.
  glides(shout.frequency, t, [0.07, 128], [0.32, 92]);
  shout.start(t + 0.07);
  shout.stop(t + 0.36);
};

export const tengu: Recipe = (E, t) => {
  whoosh(E, t, 0.22, 600, 2400, 0.045);
  // The drum is much softer than in oni and comes inside the gust, like a landing.
  taikoHit(E, t + 0.05, 0.09, E.sfxBus);
};
