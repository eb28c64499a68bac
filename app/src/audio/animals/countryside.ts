// Small sounds of country and town life: work in the fields, a bicycle that rides past, two who talk on their way.
// Every voice answers its length in seconds.
import type { Engine } from '../engine/types';
import { panSweep } from '../kit/loops';
import { ahr, bell, F, G, noise, O, P, type Partial3, rnd, tone } from '../kit/nodes';
import { burst, flutter, inTurn, whole } from '../kit/shapes';
import { type Speech, voice } from '../kit/speech';
import { formantVoice } from './pieces';

function hoeing(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.8, 0.8), out);
  return inTurn(t, whole(3, 6), (at) => {
    // Each stroke is two sounds at one moment: a dull thud that sinks to 70 Hz, and a longer burst
    // of noise for the loose earth.
    tone(E, 'sine', rnd(95, 120), at, 0.07, 0.09, place, 70, 0.08);
    burst(E, at, 0.25, ['bandpass', rnd(600, 900), 1], [0.04, 0.16, 0.006], place);
    return rnd(1, 1.4);
  });
}

/** A small walking tractor. */
function tractor(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(5, 8);
  const from = rnd(-0.8, 0.8);
  // Passes the middle but doesn't go as far out on the other side: from 0.5 it ends at -0.3.
  const gain = G(E, 0, F(E, 'lowpass', 380, 0.8, panSweep(E, out, t, from, -0.6 * from, length)));
  // The hold is what the two slopes of 1.2 s leave over, so the length has to stay above 2.4. The
  // shortest, 5 s, holds for 2.6.
  ahr(gain.gain, t, 0.05, 1.2, length - 2.4, 1.2);
  const engine = O(E, 'sawtooth', rnd(24, 30), flutter(E, t, t + length, rnd(11, 14), gain));
  engine.start(t);
  engine.stop(t + length);
  return length;
}

/** A cart whose wheel wants oil. */
function cart(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.8, 0.8), out);
  // Five or six turns of the wheel, equally often.
  return inTurn(t, rnd(4, 6) <= 5 ? 5 : 6, (at) => {
    const f = rnd(900, 1150);
    tone(E, 'triangle', f, at, 0.012, 0.18, place, 1.15 * f, 0.15, 0.03);
    return rnd(0.55, 0.7);
  });
}

export function evFieldWork(E: Engine, t: number, out: AudioNode): number {
  const work = rnd(0, 1);
  // Hoeing in 45 percent of the cases, the tractor in 35, the cart in 20.
  if (work < 0.45) return hoeing(E, t, out);
  return work < 0.8 ? tractor(E, t, out) : cart(E, t, out);
}

const BIKE_BELL: readonly Partial3[] = [
  [1, 1, 1],
  [1.52, 0.5, 0.55],
];

export function evBikeBell(E: Engine, t: number, out: AudioNode): number {
  const length = rnd(2.2, 3.2);
  const from = rnd(0, 1) < 0.5 ? 0.8 : -0.8;
  const place = panSweep(E, out, t, from, -from, length);
  const f = rnd(2600, 3300);
  const vol = rnd(0.02, 0.032);
  const first = t + rnd(0.3, 0.8);
  const strikes = rnd(0, 1) < 0.5 ? 2 : 4;
  for (let i = 0; i < strikes; i++) {
    const odd = i % 2;
    // Strikes come in pairs, 0.09 s inside a pair and 0.34 from pair to pair: 0, 0.09, 0.34 and
    // 0.43 s after the first. The second of a pair is softer and slightly higher.
    const at = first + 0.34 * Math.floor(i / 2) + 0.09 * odd;
    bell(E, odd ? 1.012 * f : f, at, odd ? 0.75 * vol : vol, 0.6, place, BIKE_BELL);
  }
  const freewheel = G(E, 0, F(E, 'bandpass', 3800, 4, place));
  // One noise runs all along, and the gain opens it for 8 ms some thirteen times a second: these
  // are the ticks. They end 0.2 s early, so the last has faded when the noise stops.
  for (let at = t + 0.1; at < t + length - 0.2; at += 0.075) {
    freewheel.gain.setTargetAtTime(0.01, at, 0.002);
    freewheel.gain.setTargetAtTime(0, at + 0.008, 0.004);
  }
  noise(E, freewheel, t, length);
  return length;
}

function laugh(E: Engine, t: number, place: AudioNode, base: number): void {
  // Three flat syllables above the speaker's own pitch. The last ends about 0.37 s after t, within
  // the half second that evTalk adds to its length.
  for (const [i, k] of [1.3, 1.35, 1.2].entries()) {
    const f = k * base;
    formantVoice(E, t + 0.14 * i, place, {
      f0: [f, f, f],
      dur: 0.09,
      vol: 0.02,
      F1: [750, 750],
      F2: [1300, 1300],
      q: 4,
    });
  }
}

/** Two passers-by talk in turns, and now and then one laughs. */
export function evTalk(E: Engine, t: number, out: AudioNode): number {
  const soft = F(E, 'lowpass', 2800, 0.5, out);
  const where = rnd(-0.6, 0.6);
  // Place and pitch are drawn once for each speaker and kept through all turns, so the two can be
  // told apart. They stand at most 0.25 from each other.
  const speakers = [where, where + rnd(-0.25, 0.25)].map((pan) => ({
    place: P(E, pan, soft),
    base: rnd(0, 1) < 0.5 ? rnd(200, 245) : rnd(115, 145),
  }));
  const length = inTurn(t, whole(2, 4), (at, i) => {
    const { place, base } = speakers[i % 2];
    const speech: Speech = { base, vol: 0.026, n0: 3, n1: 5, syl: [0.07, 0.12] };
    speech.up = rnd(0, 1) < 0.3;
    speech.tail = rnd(0, 1) < 0.3 ? 1.6 : 0;
    // voice answers the moment it ends, so `at` comes off to get the length of the turn; the rest
    // is a breath before the other speaks.
    return voice(E, at, place, speech) - at + rnd(0.05, 0.3);
  });
  // It is always the first speaker who laughs, after the last turn and its pause.
  if (rnd(0, 1) < 0.3) laugh(E, t + length, speakers[0].place, speakers[0].base);
  return length + 0.5;
}
