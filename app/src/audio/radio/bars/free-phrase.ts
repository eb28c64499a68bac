// The quiet stations have no theme: now and then somebody plays a few notes in a time of their own.
import { gauss, pk, rr } from '../music/chance';
import type { Bar } from '../music/types';
import { degMidi, nearest } from './melody';

export type PhraseKind = 'koto' | 'piano' | 'flute' | 'shaku' | 'box' | 'dialog';

/**
 * `degree` counts along the scale as in `degMidi`; `t` is a time on the band's clock, not a beat
 * within the bar.
 */
interface FreeNote {
  degree: number;
  t: number;
  duration: number;
}

const LENGTHS = [1, 1, 0.5, 1.5, 2];
/** Music box and flute take their time. */
const CALM_LENGTHS = [1, 1.5, 2, 1, 1, 0.5];

/**
 * Whole octaves keep the pitch class. With a limit of 84, 97 goes down two octaves to 73, while a
 * note at or under the limit stays.
 */
const octavesBelow = (note: number, limit: number) => note - 12 * Math.max(0, Math.ceil((note - limit) / 12));

/** The notes, and when the phrase is over. */
function makeUp({ r, track }: Bar, kind: PhraseKind, from: number): { line: FreeNote[]; end: number } {
  const n = track.scale.length;
  const looseness = track.D.rubato ?? 0.04;
  // One random stretch sets the tempo of the whole phrase; the second one, at `t` below, varies
  // each gap on its own, so notes may overlap slightly or leave a breath.
  const beat = track.beat * (1 + gauss(r) * looseness);
  const count = 3 + Math.floor(4 * r());
  let degree = pk(r, [n, n + 2, n + 3, n + 1]);
  let t = from;
  const line: FreeNote[] = [];
  for (let i = 0; i < count; i++) {
    const last = i === count - 1;
    const beats = last ? rr(r, 2.5, 4) : pk(r, kind === 'box' || kind === 'flute' ? CALM_LENGTHS : LENGTHS);
    // The long last note settles on the first or third degree, in the lower or upper octave. With
    // n = 5, degree 6 is as near to 5 as to 7, and the earlier candidate, 5, wins.
    if (last) degree = nearest(degree, [n, n + 2, 0, 2]);
    const duration = beats * beat;
    line.push({ degree, t, duration });
    t += duration * (1 + gauss(r) * looseness);
    // More likely to rise in the first half and to fall in the second, which gives the phrase its
    // arc.
    const up = r() < (i < count / 2 ? 0.6 : 0.35);
    const size = r() < 0.25 ? 2 : 1;
    degree = Math.max(-1, Math.min(2 * n + 2, degree + (up ? size : -size)));
  }
  return { line, end: t };
}

/** Never the same phrase three times in a row. */
function avoidRepeat(line: FreeNote[], recent: string[]): void {
  let key = line.map(({ degree }) => degree).join();
  if (recent.length === 2 && recent.every((old) => old === key)) {
    // The notes are changed in place, so both the playing and the reply get the raised line. The
    // plus sign makes its key differ from the plain one.
    for (const note of line) note.degree++;
    key += '+';
  }
  // This is the track's own array, newest key first, so the memory lasts from bar to bar. Taking
  // the minimum keeps a single entry from being padded to a length of 2, which the test above
  // relies on.
  recent.unshift(key);
  recent.length = Math.min(2, recent.length);
}

function play({ band, r, track }: Bar, kind: PhraseKind, note: FreeNote, first: boolean, velocity: number): void {
  const { t, duration } = note;
  const pitch = degMidi(track, note.degree);
  const breath = Math.max(0.5, 0.95 * duration);
  if (kind === 'piano') band.piano(octavesBelow(pitch, 84), t, 0.8 * velocity);
  else if (kind === 'box') band.box(octavesBelow(pitch + 12, 86), t, 0.85 * velocity);
  else if (kind === 'flute') band.shaku(pitch, t, breath, 0.55 * velocity, 'flute');
  else if (kind === 'shaku') band.shaku(pitch - 12, t, breath, 0.75 * velocity);
  else band.koto(pitch, t, (first ? 0.85 : 0.85 * 0.9) * velocity, r() < 0.15 ? 1 : 0);
}

/** The bamboo flute takes up the koto's last thought, lower and slower. */
function reply({ band, r, track }: Bar, line: readonly FreeNote[], from: number, velocity: number): void {
  const lower = r() < 0.5 ? 3 : 2;
  line.slice(0, 3).forEach(({ degree, duration }, k) => {
    const pitch = degMidi(track, degree - lower) - 12;
    band.shaku(pitch, from + k * 1.2 * duration, Math.max(0.6, 1.3 * duration), 0.7 * velocity);
  });
}

/**
 * The order counts: `avoidRepeat` may still raise the notes, so it must come before any are
 * played.
 */
export function sparse(bar: Bar, kind: PhraseKind, t: number, velocity: number): void {
  const { track, r, band } = bar;
  const { line, end } = makeUp(bar, kind, t);
  avoidRepeat(line, track.lastPhr);
  line.forEach((note, i) => {
    play(bar, kind, note, i === 0, velocity);
  });
  if (kind !== 'koto' && kind !== 'dialog') return;
  if (r() < 0.4) band.koto(degMidi(track, 0) - 12, t, 0.5 * velocity);
  // The answer waits two beats after the phrase has ended.
  if (kind === 'dialog') reply(bar, line, end + 2 * track.beat, velocity);
}
