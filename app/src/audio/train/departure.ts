// A train sets off: the platform's bell, brakes off, couplers one after another, then the motor or the diesel.
import type { Engine } from '../engine/types';
import { ahr, F, G, O, type Partial3, rnd, tone } from '../kit/nodes';
import { burst, glides, lines } from '../kit/shapes';
import { clack } from '../kit/voices';
import { airHiss, coupler } from './brakes';
import { isNewer } from './horns';

/**
 * NaN would pass straight through, so callers put in their default before clamping.
 */
const clamp = (value: number, least: number, most: number) => Math.min(most, Math.max(least, value));
/**
 * Seconds over which either engine picks up; the envelopes' parts below also add up to 4 and must
 * change with it.
 */
const START = 4;

/** An electric motor's whine climbs. */
function motorStarts(E: Engine, t: number, dest: AudioNode): void {
  const band = F(E, 'bandpass', 440, 4, F(E, 'lowpass', 1800, 0.5, dest));
  // The band climbs along with the whine, staying near twice the pitch of the sawtooth.
  glides(band.frequency, t, [0, 440], [START, 1600]);
  const gain = G(E, 0, band);
  ahr(gain.gain, t, 0.03, 0.8, 2.4, 0.8);
  for (const [type, from, to, out] of [
    ['sawtooth', 220, 900, gain],
    ['triangle', 330, 1350, G(E, 0.5, gain)],
  ] as const) {
    const whine = O(E, type, from, out);
    glides(whine.frequency, t, [0, from], [START, to]);
    whine.start(t);
    whine.stop(t + START + 0.2);
  }
}

/** A diesel picks up, and its exhaust beats ever faster. */
function dieselStarts(E: Engine, t: number, dest: AudioNode): void {
  const low = F(E, 'lowpass', 300, 0.8, dest);
  lines(low.frequency, t, [0, 300], [START, 600]);
  const gain = G(E, 0, low);
  ahr(gain.gain, t, 0.09, 0.6, 2.6, 0.8);
  const engine = O(E, 'sawtooth', 30, gain);
  lines(engine.frequency, t, [0, 30], [START, 52]);
  engine.start(t);
  engine.stop(t + START + 0.2);
  let at = t;
  let gap = 0.42;
  // Each gap is 12% shorter than the one before: 0.42 s at first, 0.15 s before the last beat,
  // which falls near 2.4 s, well within the start.
  for (let i = 0; i < 10; i++) {
    burst(E, at, 0.18, ['lowpass', 700, 0.7], [0.07, 0.12, 0.01], dest);
    at += gap;
    gap *= 0.88;
  }
}

export function departSeq(E: Engine, t: number, dest: AudioNode, cars?: number, tier?: number): number {
  // Missing, zero or unreadable counts become 3; 12 becomes 6.
  const n = clamp(Math.round(Number(cars)) || 3, 1, 6);
  airHiss(E, t, 0.4, 0.03, dest);
  // Every delay is drawn anew, so the jolts come unevenly. With three cars the peaks are 0.08,
  // 0.064 and 0.048; the 2 in the divisor keeps the last one audible.
  for (let i = 0; i < n; i++) coupler(E, t + 0.45 + i * rnd(0.15, 0.2), 0.08 * (1 - i / (n + 2)), dest);
  // Grows with the cars so that the engine waits for the last coupler: with three, at most 0.85 s
  // against 1.04 s.
  const start = t + 0.5 + 0.18 * n;
  if (isNewer(tier)) motorStarts(E, start, dest);
  else dieselStarts(E, start, dest);
  // Rail joints follow faster and faster, 1.2, 2.3, 3.07 and 3.61 s after the engine starts.
  let at = start + 1.2;
  let gap = 1.1;
  for (let i = 0; i < 4; i++) {
    clack(E, at, 0.07, dest);
    clack(E, at + 0.12, 0.05, dest);
    at += gap;
    gap *= 0.7;
  }
  // Counted from t, not from the engine's start: three cars give 5.54 s.
  return start + 4.5 - t;
}

const DBELL: readonly Partial3[] = [
  [1, 1, 1],
  [2.01, 0.28, 0.6],
  [2.76, 0.16, 0.45],
  [4.07, 0.05, 0.3],
];

/** The platform's bell, two to four strikes. */
export function departBell(E: Engine, t: number, dest: AudioNode, strikes?: number): number {
  // Missing or zero gives three strikes, 1 gives two and 9 gives four.
  const n = clamp(Math.round(Number(strikes)) || 3, 2, 4);
  const base = rnd(1036, 1060);
  const soft = F(E, 'lowpass', 4200, 0.5, dest);
  for (let i = 0; i < n; i++) {
    // A few milliseconds of unevenness; the maximum keeps the first strike from falling before t.
    const at = Math.max(t, t + 0.46 * i + rnd(-0.012, 0.012));
    const peak = 0.048 * (1 - 0.09 * i);
    for (const [ratio, level, share] of DBELL) {
      // Higher partials die sooner: the base rings 1.25 s, the highest 0.375 s.
      tone(E, 'sine', base * ratio, at, peak * level, 1.25 * share, soft, undefined, undefined, 0.005);
    }
  }
  // Three strikes answer 2.58 s, which covers the last one's ringing.
  return 0.46 * n + 1.2;
}
