// People who are heard rather than seen: announcements, callers of shops, cups in the carriage. Every voice answers its length in seconds.
import type { Engine } from '../../engine/types';
import { pd } from '../../kit/loops';
import { bell, mtof, P, type Partial3, pick, rnd, tone } from '../../kit/nodes';
import { burst, inTurn, whole } from '../../kit/shapes';
import { paChain, type Speech, voice } from '../../kit/speech';

/** Melodies that tell of a departure, in semitones above a root. */
const HASSIN: readonly (readonly number[])[] = [
  [0, 4, 7, 9, 7, 4, 2, 4],
  [7, 9, 12, 9, 7, 4, 7, 12],
  [4, 2, 0, 2, 4, 7, 4, 0],
  [0, 7, 4, 9, 7, 12, 11, 12],
];

const CHIME: readonly Partial3[] = [
  [1, 1, 1],
  [2, 0.25, 0.5],
  [3, 0.08, 0.3],
];

const announcement = (base: number, n: number, phrases = 1): Speech => ({
  ...{ base, vol: 0.05, n0: n, n1: n },
  ...{ syl: [0.08, 0.13], phrases },
});

/** A departure melody, twice; answers when its last note is over. */
function melody(E: Engine, t: number, speaker: AudioNode): number {
  const root = pick([72, 74, 76, 77]);
  const tune = pick(HASSIN);
  const step = rnd(0.2, 0.26);
  let at = t;
  for (let round = 0; round < 2; round++) {
    for (const [i, semitones] of tune.entries()) {
      const length = i === tune.length - 1 ? 2 * step : step;
      const f = mtof(root + semitones);
      tone(E, 'triangle', f, at, 0.05, 1.6 * length, speaker, undefined, undefined, 0.004);
      tone(E, 'sine', 2 * f, at, 0.02, length, speaker, undefined, undefined, 0.004);
      at += length;
    }
  }
  return at;
}

/** The loudspeakers of a big station. */
export function evAnnounce(E: Engine, t: number, out: AudioNode): number {
  const speaker = paChain(E, out);
  if (rnd(0, 1) < 0.55) {
    const end = melody(E, t, speaker);
    if (rnd(0, 1) >= 0.6) return end - t + 0.5;
    return voice(E, end + 0.4, speaker, announcement(rnd(190, 230), 8)) - t + 0.5;
  }
  for (const [i, note] of [77, 81, 84, 89].entries()) bell(E, mtof(note), t + 0.26 * i, 0.04, 1.1, speaker, CHIME);
  return voice(E, t + 1.4, speaker, announcement(rnd(185, 235), 9, whole(2, 3))) - t + 0.5;
}

/** Somebody praises the goods of a shop, and now and then claps. */
export function evBarker(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 3200);
  const speech: Speech = {
    base: rnd(0, 1) < 0.7 ? rnd(140, 175) : rnd(220, 260),
    vol: rnd(0.11, 0.16),
    ...{ n0: 4, n1: 4, syl: [0.07, 0.11], phrases: whole(1, 2) },
    ...{ up: true, fall: 0.15, tail: 3.5 },
  };
  const end = voice(E, t, place, speech);
  if (rnd(0, 1) < 0.3) {
    for (const after of [0.1, 0.32]) burst(E, end + after, 0.06, ['bandpass', 1300, 1.5], [0.25, 0.04, 0.001], place);
  }
  return end - t + 0.6;
}

const CUPS: readonly Partial3[] = [
  [1, 1, 1],
  [1.47, 0.4, 0.6],
  [2.1, 0.15, 0.3],
];

/** Tea cups touch on their tray. */
export function evCups(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.4, 0.4), out);
  const f = rnd(2700, 3300);
  const clinks = inTurn(t, whole(1, 3), (at) => {
    bell(E, f * rnd(0.98, 1.02), at, 0.012 * rnd(0.5, 1), 0.3, place, CUPS);
    return rnd(0.06, 0.16);
  });
  return clinks + 0.3;
}
