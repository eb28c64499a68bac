// The building site: saw, hammer, boards, tiles, paint, and the ribbon at the end.
import type { Recipe } from '../engine/types';
import { type Partial3, rnd, tone } from '../kit/nodes';
import { burst } from '../kit/shapes';
import { knock, ring, stroke } from './pieces';

/** Push, pull, push, pull. */
export const saw: Recipe = (E, t) => {
  // Strokes start 0.42 s apart but last 0.3 or 0.24 s, which leaves a breath between them. Even
  // ones brighten, odd ones darken and are softer; each swells for 45% of its length.
  for (let i = 0; i < 4; i++) {
    const at = t + 0.42 * i;
    if (i % 2) stroke(E, at, 0.24, [3100, 2300, 1.6], 0.032, 0.45 * 0.24);
    else stroke(E, at, 0.3, [1900, 3000, 1.6], 0.05, 0.45 * 0.3);
  }
};

/** A nail, a post, or a hollow timber. */
export const hammer: Recipe = (E, t, arg) => {
  // A missing or unreadable argument counts as 0. Numbers from 0 up lose their fraction and go
  // round the three kinds: 4 gives 1, and 5.9 gives 2.
  const kind = Math.trunc(Number(arg) || 0) % 3;
  if (kind === 0) {
    knock(E, t, [210, 110], [0.1, 0.09], [1800, 0.07]);
    tone(E, 'triangle', 1250 * rnd(0.97, 1.03), t, 0.022, 0.05, E.sfxBus);
  } else if (kind === 1) {
    knock(E, t, [150, 80], [0.11, 0.12], [900, 0.06]);
  } else {
    knock(E, t, [260, 170], [0.08, 0.14], [1300, 0.05]);
    tone(E, 'sine', 520 * rnd(0.97, 1.03), t + 0.005, 0.03, 0.18, E.sfxBus);
  }
};

/** Something heavy is set down: wood, or stone. */
export const plank: Recipe = (E, t, material) => {
  // Only the exact string 'stone' picks stone; anything else, or nothing, sounds as wood.
  if (material === 'stone') {
    knock(E, t, [120, 70], [0.09, 0.07], [2600, 0.05]);
    knock(E, t + 0.085, [110, 65], [0.05, 0.08], [2200, 0.025]);
  } else {
    knock(E, t, [170, 105], [0.09, 0.1], [700, 0.04]);
    knock(E, t + 0.085, [150, 95], [0.05, 0.08], [650, 0.025]);
  }
};

export const tile: Recipe = (E, t) => {
  for (const { at, pitch, peak } of [
    { at: 0, pitch: 1, peak: 0.035 },
    { at: 0.11, pitch: 1.12, peak: 0.025 },
  ]) {
    // The base pitch is drawn anew for each click, so 1.12 shifts the range to 1680–2128 Hz and
    // doesn't fix an interval between the two.
    tone(E, 'triangle', rnd(1500, 1900) * pitch, t + at, peak, 0.06, E.sfxBus, undefined, undefined, 0.001);
    burst(E, t + at, 0.04, ['bandpass', 2600, 3], [0.03, 0.025, 0.001]);
  }
};

export const brush: Recipe = (E, t) => {
  // Each stroke swells for 0.12 s and fades for 0.22, with 0.08 s of rest before the second.
  for (const at of [0, 0.42]) stroke(E, t + at, 0.34, [3000, 4200, 0.8], 0.03, 0.12);
};

const SMALL_BELL: readonly Partial3[] = [
  [1, 1, 1],
  [2.76, 0.3, 0.5],
  [5.4, 0.1, 0.3],
];

export const ribbon: Recipe = (E, t) => {
  burst(E, t, 0.08, ['lowpass', 1400, 0.7], [0.09, 0.06, 0.001]);
  tone(E, 'sine', 320, t, 0.06, 0.1, E.sfxBus, 130, 0.08, 0.002);
  ring(E, 88, t + 0.14, 0.045, 1.2, SMALL_BELL);
  ring(E, 93, t + 0.34, 0.035, 1.4, SMALL_BELL);
};
