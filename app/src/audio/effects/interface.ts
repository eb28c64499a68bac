// What the interface sounds like: presses, panels, trade, rewards. Every recipe schedules its voices from `t` on.
import type { Recipe } from '../engine/types';
import { ahr, bell, F, G, mtof, noise, O, type Partial3, tone } from '../kit/nodes';
import { click, lines } from '../kit/shapes';
import { koto } from '../kit/strings';
import { horn, pianoNote, whoosh } from '../kit/voices';
import { bellRun, coins, kotoRun, overtone, ring } from './pieces';

/**
 * Built once and shared by card, quest, tierUp and wear.
 */
const SOFT_THIRD = overtone(3, 0.2, 0.4);

export const tap: Recipe = (E, t) => tone(E, 'sine', 1100, t, 0.12, 0.05, E.sfxBus, 750, 0.04, 0.002);

export const ui: Recipe = (E, t) => {
  tone(E, 'triangle', 880, t, 0.1, 0.08, E.sfxBus);
  tone(E, 'triangle', 1318, t + 0.05, 0.08, 0.1, E.sfxBus);
};

/**
 * Notes and air both rise, 74 to 79 and 500 to 2500; close turns both round.
 */
export const open: Recipe = (E, t) => {
  koto(E, 74, t, 0.35);
  koto(E, 79, t + 0.06, 0.3);
  whoosh(E, t, 0.18, 500, 2500, 0.05);
};

export const close: Recipe = (E, t) => {
  kotoRun(E, t, [79, 72], 0.06, 0.3);
  whoosh(E, t, 0.16, 2500, 500, 0.04);
};

export const choice: Recipe = (E, t) => kotoRun(E, t, [79, 86], 0.08, 0.3);

export const card: Recipe = (E, t) => {
  // Two dry flicks of paper. The two undefined skip the glide, so that the last figure can set a
  // very quick onset.
  tone(E, 'square', 2200, t, 0.05, 0.015, E.sfxBus, undefined, undefined, 0.001);
  tone(E, 'square', 1600, t + 0.06, 0.04, 0.015, E.sfxBus, undefined, undefined, 0.001);
  whoosh(E, t + 0.08, 0.3, 1000, 4000, 0.04);
  ring(E, 88, t + 0.3, 0.05, 0.6, SOFT_THIRD);
};

export const coin: Recipe = (E, t) => coins(E, t, 0.07);

/**
 * Coins first, then two rising notes. buy has the same two notes falling and its coins last, so
 * that gain and expense can be told apart.
 */
export const sell: Recipe = (E, t) => {
  coins(E, t, 0.06);
  kotoRun(E, t + 0.12, [74, 79], 0.1, 0.22);
  ring(E, 86, t + 0.22, 0.025, 0.8);
};

export const buy: Recipe = (E, t) => {
  whoosh(E, t, 0.18, 1200, 2600, 0.025);
  kotoRun(E, t + 0.06, [79, 74], 0.1, 0.2);
  coins(E, t + 0.16, 0.05);
};

/**
 * Four notes 0.08 apart begin at 0, 0.08, 0.16 and 0.24; piano and bell come in at 0.32, just
 * where a fifth would.
 */
export const upgrade: Recipe = (E, t) => {
  kotoRun(E, t, [67, 69, 74, 79], 0.08, 0.24);
  pianoNote(E, 55, t + 0.32, 0.06, E.sfxBus);
  ring(E, 91, t + 0.32, 0.03, 1, overtone(2, 0.2, 0.5));
  whoosh(E, t, 0.5, 600, 2400, 0.025);
};

/** Mirror, shutter, and the film that winds on. */
export const shutter: Recipe = (E, t) => {
  // The mirror goes up with a click and a low thud; 0.07 later the shutter follows as two clicks 5
  // ms apart, one dull and one bright.
  click(E, t, 3200, 2.5, 0.35, 0.025, E.sfxBus);
  tone(E, 'sine', 210, t, 0.12, 0.05, E.sfxBus, 140, 0.04, 0.001);
  click(E, t + 0.07, 2400, 3, 0.3, 0.03, E.sfxBus);
  click(E, t + 0.075, 5200, 2, 0.12, 0.02, E.sfxBus);
  // The winder's envelope and glide count from here, but its stop counts from `t`: it runs for
  // 0.26 seconds, and its envelope of 0.02 + 0.14 + 0.05 = 0.21 has closed by then, so the stop
  // isn't heard.
  const at = t + 0.16;
  const gain = G(E, 0, F(E, 'bandpass', 1800, 4, E.sfxBus));
  ahr(gain.gain, at, 0.05, 0.02, 0.14, 0.05);
  const winder = O(E, 'sawtooth', 70, gain);
  lines(winder.frequency, at, [0, 70], [0.2, 110]);
  winder.start(at);
  winder.stop(t + 0.42);
};

/**
 * The upper partials are no whole multiples of the pitch, which gives the ring of struck metal. On
 * note 81, 880 Hz, the second lies near 2385 Hz.
 */
const BOWL: readonly Partial3[] = [
  [1, 1, 1],
  [2.71, 0.35, 0.6],
  [5.2, 0.12, 0.35],
];

export const achievement: Recipe = (E, t) => {
  ring(E, 81, t, 0.06, 2.2, BOWL);
  // Five notes from 0.12 on, 0.08 apart, so the koto's 88 at 0.52 goes on in step as the sixth.
  kotoRun(E, t + 0.12, [69, 74, 76, 81, 83], 0.08, 0.24);
  koto(E, 88, t + 0.52, 0.3);
  bellRun(E, t + 0.7, [93, 98], 0.14, 0.022, 1.4, overtone(2.32, 0.3, 0.5));
  // A soft chord held under the bells; the onset of 0.05 keeps it from sounding struck.
  for (const note of [64, 69, 76]) {
    tone(E, 'sine', mtof(note), t + 0.6, 0.03, 1.4, E.sfxBus, undefined, undefined, 0.05);
  }
};

/** A scroll unrolls, and two notes ask. */
export const quest: Recipe = (E, t) => {
  whoosh(E, t, 0.3, 700, 2200, 0.035);
  const paper = G(E, 0, F(E, 'bandpass', 2200, 1, E.sfxBus));
  ahr(paper.gain, t + 0.05, 0.03, 0.05, 0.12, 0.1);
  // The noise lasts 0.3, a little longer than the envelope's 0.27, so it isn't cut off while
  // audible.
  noise(E, paper, t + 0.05, 0.3);
  koto(E, 74, t + 0.25, 0.26);
  koto(E, 81, t + 0.37, 0.28);
  ring(E, 93, t + 0.37, 0.02, 0.7, SOFT_THIRD);
};

/**
 * Whole multiples here, unlike BOWL, so the ring blends with the koto.
 */
const BRIGHT: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.25, 0.5],
  [3, 0.08, 0.3],
];

export const questDone: Recipe = (E, t) => {
  kotoRun(E, t, [76, 74, 79], 0.09, 0.25);
  // Three steps of 0.09 make 0.27: koto, bell and the low 62 land together on the beat after the
  // run.
  koto(E, 86, t + 0.27, 0.32);
  ring(E, 91, t + 0.27, 0.035, 1.2, BRIGHT);
  tone(E, 'sine', mtof(62), t + 0.27, 0.05, 0.9, E.sfxBus, undefined, undefined, 0.02);
};

export const tierUp: Recipe = (E, t) => {
  horn(E, t, 0.55, 0.05, E.sfxBus);
  horn(E, t + 0.7, 0.35, 0.04, E.sfxBus);
  // The bells wait until the second horn, 0.7 + 0.35 = 1.05, is over.
  bellRun(E, t + 1.1, [72, 76, 79, 84, 88, 91], 0.08, 0.05, 0.8, SOFT_THIRD);
  kotoRun(E, t + 1.15, [67, 72, 76, 79], 0.1, 0.22);
  ring(E, 96, t + 1.7, 0.025, 1.3, overtone(2, 0.2, 0.5));
};

export const wear: Recipe = (E, t) => {
  const cloth = G(E, 0, F(E, 'bandpass', 3000, 0.8, E.sfxBus));
  lines(cloth.gain, t, [0, 0.0001], [0.06, 0.06], [0.14, 0.03], [0.18, 0.05]);
  // An exponential ramp can't go to zero, hence the tiny end value. It sets out from the 0.05
  // reached at 0.18.
  cloth.gain.exponentialRampToValueAtTime(0.0001, t + 0.3);
  noise(E, cloth, t, 0.3);
  ring(E, 88, t + 0.25, 0.035, 0.5, SOFT_THIRD);
  ring(E, 93, t + 0.33, 0.03, 0.6, SOFT_THIRD);
};

/** The conductor's punch. */
export const ticket: Recipe = (E, t) => {
  click(E, t, 1800, 2, 0.3, 0.02, E.sfxBus);
  // Thud, bell and a second click lie within 10 ms, so they are heard as one bite of the punch.
  tone(E, 'sine', 160, t + 0.04, 0.2, 0.06, E.sfxBus, 100, 0.05, 0.001);
  bell(E, 2350, t + 0.045, 0.03, 0.12, E.sfxBus, overtone(1.47, 0.5, 0.6));
  click(E, t + 0.05, 4500, 1.5, 0.1, 0.015, E.sfxBus);
};
