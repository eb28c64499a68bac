// Music that is hardly there: after a long silence a few notes of koto, piano or flute rise above the ambience, with an echo, and
// the title's theme before them. One player at a time; it only schedules a little ahead.
import type { PhraseBus, PhraseName, PhraseStream } from '../effects/types';
import type { Engine } from '../engine/types';
import { F, G, pick, rnd } from '../kit/nodes';
import { hold } from '../kit/ramps';
import { whole } from '../kit/shapes';
import { ksBuffer, pluck } from '../kit/strings';
import { pianoNote, shaku } from '../kit/voices';
import { degMidi, type Instrument, PHR, THEME, THEME_BASS } from './presets';

const ECHO_ROOM = 2;

/** The bus that all players share, made for the first one. */
function phraseBus(E: Engine): PhraseBus {
  if (E.phr) return E.phr;
  const soft = F(E, 'lowpass', 4200, 0.5, E.music);
  const input = G(E, 1, soft);
  const dl = E.ctx.createDelay(ECHO_ROOM);
  dl.delayTime.value = 0.46;
  const dull = F(E, 'lowpass', 1900, 0.5);
  input.connect(dl).connect(dull);
  dull.connect(G(E, 0.36, dl));
  dull.connect(G(E, 0.34, E.music));
  input.connect(G(E, 0.4, E.verb));
  E.phr = { in: input, dl };
  return E.phr;
}

/** A string costs milliseconds the first time: the mood's are made one by one, long before a phrase needs several. */
function tuneStrings(E: Engine, mood: PhraseName): void {
  for (const degree of [4, 3, 2, 1, 5, 0, 6, -1, 7, -2, 8, 9, 10, -5]) {
    E.soon(() => ksBuffer(E, degMidi(PHR[mood], degree), 'koto'));
  }
}

export function startMusic(
  E: Engine,
  name: string,
  at: number,
  { first, gap }: { first?: number; gap?: number } = {},
): PhraseStream | null {
  if (!Object.hasOwn(PHR, name)) return null;
  const mood = name as PhraseName;
  tuneStrings(E, mood);
  const themeDone = !PHR[mood].theme;
  const pause = first ?? (themeDone ? rnd(6, 15) : 0.3);
  return { name: mood, out: G(E, 1, phraseBus(E).in), next: at + pause, gap, themeDone, dead: false };
}

/** Fades a player out; the next pump forgets it. */
export function stopMusicSession(E: Engine, stream: PhraseStream, fade: number): void {
  const { gain } = stream.out;
  const t = E.ctx.currentTime;
  const level = gain.value;
  hold(gain, t);
  gain.setValueAtTime(level, t);
  gain.linearRampToValueAtTime(0, t + fade);
  stream.dead = true;
}

function playNote(
  E: Engine,
  instrument: Instrument,
  note: number,
  t: number,
  beats: number,
  beat: number,
  peak: number,
  dest: AudioNode,
): void {
  if (instrument === 'koto') pluck(E, note, t, 1.1 * peak, dest, 'koto');
  else if (instrument === 'piano') pianoNote(E, note, t, 0.5 * peak, dest);
  else shaku(E, note, t, Math.max(0.3, beats * beat * 0.95), 0.32 * peak, dest);
}

/** Answers how long it occupies. */
function playTheme(E: Engine, { name, out }: PhraseStream, t: number): number {
  const mood = PHR[name];
  const { beat } = mood;
  for (const [offset, degree, beats] of THEME) {
    playNote(E, 'koto', degMidi(mood, degree), t + offset * beat, beats, beat, 0.2, out);
  }
  for (const [offset, degree, peak] of THEME_BASS) pianoNote(E, degMidi(mood, degree), t + offset * beat, peak, out);
  return 11 * beat + 3;
}

const LOUDNESS = 0.16;
const LENGTHS = [1, 1, 0.5, 0.5, 1.5, 2];
const LAST_LENGTHS = [2.5, 3, 4];

/** Where a phrase that has wandered to this degree comes to rest. */
const home = (degree: number) => (degree >= 3 ? 5 : degree === 2 ? 3 : 0);

function wander(degree: number, rising: boolean): number {
  const up = rnd(0, 1) < (rising ? 0.6 : 0.35);
  const steps = rnd(0, 1) < 0.25 ? 2 : 1;
  return Math.min(9, Math.max(-2, degree + (up ? steps : -steps)));
}

/** A melody of four to eight notes; answers how long it occupies. */
function playPhrase(E: Engine, { name, out }: PhraseStream, t: number): number {
  const mood = PHR[name];
  const beat = mood.beat * rnd(0.92, 1.08);
  const instrument = pick(mood.instruments);
  const n = whole(4, 8);
  let degree = pick([0, 2, 3, 4, 5]);
  phraseBus(E).dl.delayTime.setValueAtTime(beat * (1.5 * beat > 1.9 ? 0.75 : 1.5), t);
  if (rnd(0, 1) < 0.4) {
    if (instrument === 'flute') pianoNote(E, degMidi(mood, -5), t, 0.05, out);
    else pluck(E, degMidi(mood, -5), t, 0.12, out, 'koto');
  }
  let at = t;
  for (let i = 0; i < n; i++) {
    const last = i === n - 1;
    const beats = pick(last ? LAST_LENGTHS : LENGTHS);
    if (last) degree = home(degree);
    const peak = LOUDNESS * (0.75 + 0.25 * Math.sin((Math.PI * (i + 0.5)) / n)) * rnd(0.9, 1.05);
    if (instrument === 'koto' && !last && rnd(0, 1) < 0.2) {
      pluck(E, degMidi(mood, degree + 1), Math.max(t, at - 0.07), 0.5 * peak, out, 'koto');
    }
    playNote(E, instrument, degMidi(mood, degree), at, beats, beat, peak, out);
    at += beats * beat * rnd(0.97, 1.05);
    degree = wander(degree, i < n / 2);
  }
  return at - t + 3;
}

export function pumpMusic(E: Engine, stream: PhraseStream, horizon: number, now: number): void {
  if (stream.dead) {
    if (E.musicSession === stream) E.musicSession = null;
    return;
  }
  // The page slept: nothing is caught up at once.
  if (stream.next < now - 1) stream.next = now + rnd(2, 6);
  if (stream.next >= horizon) return;
  const t = Math.max(stream.next, now);
  const length = stream.themeDone ? playPhrase(E, stream, t) : playTheme(E, stream, t);
  stream.themeDone = true;
  stream.next = t + length + (stream.gap ?? rnd(40, 90));
}
