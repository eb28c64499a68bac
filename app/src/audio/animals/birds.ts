// Birds: the calls that the ambience scatters over the valley, and the rarer ones of birds that the player meets.
// Every call answers its length in seconds.
import type { Engine, EventVoice } from '../engine/types';
import { farOut, pd } from '../kit/loops';
import { ahr, F, G, noise, O, P, rnd } from '../kit/nodes';
import { click, flutter, glides, inTurn, lines, vibrato, whole } from '../kit/shapes';
import { formantVoice } from './pieces';

/** Short chirps, rising or falling. */
export function evSparrow(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 6000));
  const vol = rnd(0.015, 0.04);
  // One oscillator sings the whole row; the gain comes back to 0 after each chirp, and the pitch
  // jumps in the silence between.
  const song = O(E, 'sine', 3000, gain);
  let base = rnd(2600, 4000);
  const length = inTurn(t, whole(2, 5), (at) => {
    const d = rnd(0.05, 0.1);
    // Factors of the base pitch. At 3000 Hz a chirp rises from 2400 to 3600, or, more often, falls
    // from 3600 to 2250.
    const [from, to] = rnd(0, 1) < 0.4 ? [0.8, 1.2] : [1.2, 0.75];
    glides(song.frequency, at, [0, from * base], [d, to * base]);
    lines(gain.gain, at, [0, 0], [0.012, vol], [d, 0]);
    base *= rnd(0.92, 1.08);
    return d + rnd(0.04, 0.12);
  });
  // Started only now because the stop needs the length, which the row has to add up first. The
  // curves are already on the params and wait for the clock.
  song.start(t);
  song.stop(t + length);
  return length;
}

export function evSparrowFlock(E: Engine, t: number, out: AudioNode): number {
  // The second bird comes 0.1 to 0.3 s late, and the 0.3 counts the latest start, so the answer is
  // never too short.
  return Math.max(evSparrow(E, t, out), evSparrow(E, t + rnd(0.1, 0.3), out) + 0.3);
}

export function evSparrowTwice(E: Engine, t: number, out: AudioNode): number {
  return Math.max(evSparrow(E, t, out), 0.5 + evSparrow(E, t + 0.5, out));
}

/**
 * Pitches as multiples of the bird's base, and lengths in seconds.
 */
const FLOURISH = [
  { ratio: 1.55, length: 0.09 },
  { ratio: 2.25, length: 0.07 },
  { ratio: 2.5, length: 0.42 },
];

/** Bush warbler: a long note that swells, and a quick flourish. */
export function evUguisu(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, P(E, rnd(-0.8, 0.8), out));
  const base = rnd(1050, 1300);
  const vol = rnd(0.032, 0.06);
  const long = rnd(0.9, 1.3);
  const song = O(E, 'sine', 0.95 * base, gain);
  lines(song.frequency, t, [0, 0.95 * base], [long, 1.05 * base]);
  // The long note swells to 0.8 of the volume and drops to 0 in its last 0.05 s, so the flourish
  // after the pause stands out.
  lines(gain.gain, t, [0, 0], [0.3, 0.7 * vol], [long - 0.05, 0.8 * vol], [long, 0]);
  let at = t + long + 0.14;
  for (const { ratio, length } of FLOURISH) {
    // The last note is known by its ratio alone: whoever tunes the 2.5 in the table must change it
    // here as well, or the fall and the fade are lost.
    const last = ratio === 2.5;
    song.frequency.setValueAtTime(ratio * base, at);
    // An exponential ramp starts from the event before it, here the pitch just set at `at`. It has
    // to come after that line.
    if (last) song.frequency.exponentialRampToValueAtTime(1.85 * base, at + length);
    lines(gain.gain, at, [0, 0], [0.012, vol]);
    if (last) gain.gain.linearRampToValueAtTime(0.6 * vol, at + 0.6 * length);
    gain.gain.linearRampToValueAtTime(0, at + length);
    // The gap follows the last note too, so the song stops a little after its silence. A long note
    // of 1.1 s makes 1.925 s in all.
    at += length + 0.035;
  }
  song.start(t);
  song.stop(at);
  return at - t;
}

/** The same bird crossing the valley: high notes in quick turns. */
export function evUguisuValley(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 4500));
  const vol = rnd(0.02, 0.035);
  const song = O(E, 'sine', 1850, gain);
  const length = inTurn(t, whole(8, 13), (at, i) => {
    // Even notes are low, odd ones high. Each is cut off 0.05 s before the next, five time
    // constants of the fade, so the step in pitch is hardly heard.
    song.frequency.setValueAtTime(i % 2 ? 2350 : 1850, at);
    gain.gain.setTargetAtTime(vol, at, 0.006);
    gain.gain.setTargetAtTime(0, at + 0.07, 0.01);
    return 0.12;
  });
  song.start(t);
  song.stop(t + length + 0.1);
  return length;
}

/** In winter it only ticks in the undergrowth. */
export function evUguisuWinter(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 5000);
  const n = whole(3, 6);
  for (let i = 0; i < n; i++) click(E, t + i * rnd(0.25, 0.45), rnd(3000, 3600), 3, 0.06, 0.02, place);
  return 2;
}

/** A few caws, far away. */
export function evCrow(E: Engine, t: number, out: AudioNode): number {
  // Made without a destination, because it feeds two filters side by side: they are the two
  // formants of the throat, the upper one at 0.6 of the level.
  const throat = G(E, 0);
  const place = pd(E, out, 2500);
  throat.connect(F(E, 'bandpass', 1150, 1.6, place));
  throat.connect(F(E, 'bandpass', 2100, 2.5, G(E, 0.6, place)));
  const f0 = rnd(480, 600);
  const vol = rnd(0.05, 0.1);
  const caw = O(E, 'sawtooth', f0, throat);
  const length = inTurn(t, whole(2, 4), (at) => {
    const d = rnd(0.28, 0.42);
    glides(caw.frequency, at, [0, 1.08 * f0], [d, 0.82 * f0]);
    // All caws share the oscillator, so the envelope has to reach 0 before the next one sets the
    // pitch back up.
    lines(throat.gain, at, [0, 0], [0.05, vol], [0.7 * d, 0.6 * vol], [d, 0]);
    return d + rnd(0.35, 0.7);
  });
  caw.start(t);
  caw.stop(t + length);
  return length;
}

export function evCrowGurgle(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 2000));
  ahr(gain.gain, t, 0.03, 0.08, 0.45, 0.2);
  const throat = O(E, 'sine', rnd(800, 950), flutter(E, t, t + 0.8, rnd(18, 24), gain));
  throat.start(t);
  throat.stop(t + 0.8);
  return 0.8;
}

/** Black kite: a high whistle that falls and begins to tremble. */
export function evTonbi(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, P(E, rnd(-0.7, 0.7), out));
  const vol = rnd(0.016, 0.03);
  const song = O(E, 'sine', 2100, gain);
  lines(song.frequency, t, [0, 2100], [0.5, 2500]);
  // Falls from the 2500 Hz that the line above reaches at 0.5 s, down to 1500 at 1.9. Without that
  // event before it the fall would start elsewhere.
  song.frequency.exponentialRampToValueAtTime(1500, t + 1.9);
  lines(gain.gain, t, [0, 0], [0.15, vol], [0.5, vol], [0.6, 0.7 * vol], [2, 0]);
  // A gain connected to the frequency adds its output in hertz: the slow sine below swings between
  // -1 and 1, so a gain of 130 bends the whistle by 130 Hz to either side.
  const depth = G(E, 0);
  depth.connect(song.frequency);
  // Steady until 0.55 s, then the tremble grows to its full depth within 0.2 s, when the pitch is
  // already falling.
  lines(depth.gain, t, [0, 0], [0.55, 0], [0.75, 130]);
  const tremble = O(E, 'sine', 11, depth);
  for (const source of [song, tremble]) {
    source.start(t);
    source.stop(t + 2.05);
  }
  return 2;
}

export function evTonbiShort(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, pd(E, out, 4000));
  ahr(gain.gain, t, 0.025, 0.1, 0.35, 0.2);
  const song = O(E, 'sine', 2250, gain);
  lines(song.frequency, t, [0, 2250], [0.3, 2550]);
  song.frequency.exponentialRampToValueAtTime(2100, t + 0.65);
  song.start(t);
  song.stop(t + 0.7);
  return 0.7;
}

/** Two kites over one valley. */
export function evTonbiPair(E: Engine, t: number, out: AudioNode): number {
  evTonbi(E, t, out);
  // The second kite starts a second later and calls just as long, so its end is the end of both,
  // and the first one's answer isn't needed.
  return 1 + evTonbi(E, t + 1, farOut(E, out, 0.6, 2600));
}

/**
 * Starts in seconds from the beginning of the call. The last hoot's oscillator stops at 1.65 s,
 * inside the 1.7 that evOwl answers.
 */
const HOOTS = [
  { at: 0, length: 0.45 },
  { at: 0.75, length: 0.25 },
  { at: 1.05, length: 0.5 },
];

export function evOwl(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.6, 0.6), out);
  const f = rnd(380, 430);
  for (const { at, length } of HOOTS) {
    const gain = G(E, 0, place);
    // Rise, hold and fall take 0.06 + 0.9 of the length: for the hoot of 0.5 s that is 0.51, and
    // its oscillator runs until 0.6.
    ahr(gain.gain, t + at, 0.018, 0.06, 0.5 * length, 0.4 * length);
    const hoot = O(E, 'sine', f, gain);
    lines(hoot.frequency, t + at, [0, 1.04 * f], [length, 0.93 * f]);
    hoot.start(t + at);
    hoot.stop(t + at + length + 0.1);
  }
  return 1.7;
}

export function evOwlOnce(E: Engine, t: number, out: AudioNode): number {
  const gain = G(E, 0, P(E, rnd(-0.6, 0.6), out));
  ahr(gain.gain, t, 0.02, 0.08, 0.3, 0.25);
  const f = rnd(380, 420);
  const hoot = O(E, 'sine', f, gain);
  lines(hoot.frequency, t, [0, f], [0.6, 0.92 * f]);
  hoot.start(t);
  hoot.stop(t + 0.7);
  return 0.7;
}

/** One asks, another answers from across the valley. */
export function evOwlPair(E: Engine, t: number, out: AudioNode): number {
  // The first owl is done after 1.7 s, so the other answers after a short silence. The sum of 3.6
  // s always wins here.
  return Math.max(evOwl(E, t, out), 1.9 + evOwl(E, t + 1.9, farOut(E, out, 0.55, 1500)));
}

const SCOPS = [
  { f: 700, length: 0.12 },
  { f: 920, length: 0.14 },
  { f: 820, length: 0.32 },
];

export function evScopsOwl(E: Engine, t: number, out: AudioNode): number {
  const place = P(E, rnd(-0.6, 0.6), out);
  return inTurn(t, SCOPS.length, (at, i) => {
    const { f, length } = SCOPS[i];
    const gain = G(E, 0, place);
    const end = ahr(gain.gain, at, 0.032, 0.02, 0.6 * length, 0.4 * length);
    const hoot = O(E, 'sine', f, gain);
    hoot.start(at);
    hoot.stop(end + 0.02);
    // The oscillator stops 0.04 s after the nominal length, before this step is over, so notes
    // don't overlap. The three make 0.82 s together.
    return length + 0.08;
  });
}

/** Black-tailed gull: it mews. */
export function evGull(E: Engine, t: number, out: AudioNode): number {
  const place = F(E, 'bandpass', 1700, 1.1, P(E, rnd(-0.8, 0.8), out));
  const f0 = rnd(900, 1300);
  return inTurn(t, whole(1, 3), (at) => {
    const d = rnd(0.35, 0.6);
    const gain = G(E, 0, place);
    lines(gain.gain, at, [0, 0], [0.04, 0.09], [d, 0]);
    const cry = O(E, 'triangle', 1.15 * f0, gain);
    lines(cry.frequency, at, [0, 1.15 * f0], [0.1, 1.3 * f0]);
    // Up quickly, then a long fall: with f0 at 1000 the cry goes from 1150 to 1300 in 0.1 s and
    // ends at 800.
    cry.frequency.exponentialRampToValueAtTime(0.8 * f0, at + d);
    vibrato(E, at, at + d + 0.05, 9, 25, cry.frequency);
    cry.start(at);
    cry.stop(at + d + 0.05);
    return d + rnd(0.15, 0.5);
  });
}

/** Cranes far off: low and high notes in turn. */
export function evCrane(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 2600, 0.7);
  return inTurn(t, whole(2, 4), (at, i) => {
    const f = i % 2 ? rnd(1180, 1280) : rnd(820, 900);
    const dur = i % 2 ? 0.32 : 0.26;
    const f0 = [0.96 * f, 1.02 * f, 0.97 * f] as const;
    // The formants follow the pitch instead of standing still: 850 Hz puts them at 935 and 1700 to
    // begin with, and a high note moves them up along with it.
    formantVoice(E, at, place, { f0, dur, vol: 0.06, F1: [1.1 * f, 1.15 * f], F2: [2 * f, 2.1 * f], q: 3 });
    return dur + rnd(0.05, 0.14);
  });
}

/** One rough, low croak. */
export function evHeron(E: Engine, t: number, out: AudioNode): number {
  const place = pd(E, out, 2200, 0.7);
  const f = rnd(230, 290);
  const dur = rnd(0.3, 0.45);
  formantVoice(E, t, place, { f0: [f, 1.05 * f, 0.8 * f], dur, vol: 0.12, F1: [650, 820], F2: [1300, 1500], q: 3 });
  const rough = G(E, 0, F(E, 'bandpass', 1000, 1, place));
  // Takes 0.03 s and 0.9 of `dur`, while the noise lasts just `dur`. At the shortest, 0.3 s, the
  // two end together; a shorter croak would cut the fade.
  ahr(rough.gain, t, 0.02, 0.03, 0.5 * dur, 0.4 * dur);
  noise(E, rough, t, dur);
  return dur + 0.1;
}

/** Four syllables, each with its length and the pitches it runs between. */
const CROW_OF_ROOSTER = [
  { dur: 0.1, a: 1, b: 1.05, pause: 0.03 },
  { dur: 0.1, a: 1.25, b: 1.3, pause: 0.03 },
  { dur: 0.12, a: 1.45, b: 1.5, pause: 0.04 },
  { dur: 0.75, a: 1.6, b: 1.1, pause: 0 },
];

/**
 * The flag `far` hides the function of that name below. It makes the call both duller and quieter.
 */
export function evRooster(E: Engine, t: number, out: AudioNode, far = false): number {
  const place = pd(E, out, far ? 1500 : 2400);
  const f = rnd(520, 640);
  const vol = far ? 0.035 : 0.06;
  // The 4 is the number of syllables in the table, and index 3 below is the long last one, which
  // is louder than the rest. Lengths and pauses add up to 1.17 s.
  return inTurn(t, 4, (at, i) => {
    const { dur, a, b, pause } = CROW_OF_ROOSTER[i];
    // Start, middle and end of a syllable; the middle overshoots the end by 3 percent. At 600 Hz
    // the last one runs from 960 by way of 680 to 660.
    const f0 = [f * a, f * b * 1.03, f * b] as const;
    formantVoice(E, at, place, { f0, dur, vol: vol * (i === 3 ? 0.9 : 0.7), F1: [850, 950], F2: [1700, 1900], q: 3 });
    return dur + pause;
  });
}

/** A call heard from far away. */
export const far =
  (call: EventVoice, k: number, cutoff: number): EventVoice =>
  (E, t, out) =>
    call(E, t, farOut(E, out, k, cutoff));
