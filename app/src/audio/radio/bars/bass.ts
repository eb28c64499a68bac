// The bass: lines from the station's patterns, and the upright bass that walks from chord to chord.
import { near } from '../music/chance';
import { chordAt } from '../music/harmony';
import type { Bar, Composition } from '../music/types';
import { BASSP, type BassNote } from './bass-patterns';
import { bassPitch } from './voicing';

/** Pitch class of the next bar's bass; nothing after the last bar. */
export function nextBass(track: Composition, b: number): number | null {
  const section = track.sections[track.secOf[b + 1]];
  if (!section) return null;
  return bassPitch(track, chordAt(track, section, b + 1 - section.start), section.lift ? 2 : 0);
}

const target = (next: number, from: number) => near(36 + next, from);

/** A step below or above where the next bar begins. */
function approach({ r }: Bar, to: number): number {
  if (r() < 0.6) return to - 1;
  return r() < 0.5 ? to + 1 : to + 2;
}

function pitch(bar: Bar, wish: BassNote[1], next: number | null): number | null {
  const { bass } = bar.chord;
  if (wish === 'o') return bass + (bar.r() < 0.5 ? 12 : 7);
  if (wish !== 'a') return bass + wish;
  return next === null ? null : approach(bar, target(next, bass));
}

function bassLine(bar: Bar, pattern: readonly BassNote[], next: number | null): void {
  const { track, r, band } = bar;
  const { bassK = 'sub', laid = 0 } = track.D;
  for (const [beat, wish, beats, velocity, chance] of pattern) {
    if (beat >= track.meter || (chance !== undefined && r() > chance)) continue;
    const note = pitch(bar, wish, next);
    if (note === null) continue;
    const t = bar.bt(beat, 0.003) + laid;
    band.bass(note, t, beats * track.beat, bar.vel(velocity + (bassK === 'synth' ? 0.1 : 0)), bassK);
  }
}

/** One bar of bass in the station's style. */
export function bass(bar: Bar, next: number | null): void {
  const { track, alt, r } = bar;
  const pool = track.D.bassP && BASSP[track.D.bassP];
  if (!pool) {
    bar.band.bass(bar.chord.bass, bar.bt(0, 0.003), 0.95 * track.bd, bar.vel(0.55), 'sub');
    return;
  }
  const own = Math.floor((alt ? track.bassIB : track.bassI) * pool.length);
  bassLine(bar, pool[r() < 0.15 ? Math.floor(r() * pool.length) : own], next);
}

type WalkNote = [beat: number, note: number, beats: number, chance?: number];

function twoFeel({ chord, r }: Bar, root: number, up: boolean, to: number): WalkNote[] {
  return [
    [0, root, 1.9],
    [2, root + chord.fifth - (up ? 0 : 12), 1.4],
    [3.5, to + (r() < 0.5 ? -1 : 1), 0.45, 0.5],
  ];
}

function quarters({ chord, r }: Bar, root: number, up: boolean, to: number): WalkNote[] {
  const fifth = root + chord.fifth - (up ? 0 : 12);
  const chordTone = up ? root + chord.third - 12 : fifth;
  const second = r() < 0.5 ? chordTone : root + (up ? 2 : -2);
  const octave = root + (up ? 12 : -12);
  const third = r() < 0.3 && octave >= 31 && octave <= 55 ? octave : fifth;
  const step = r() < 0.55 ? 1 : 2;
  const fourth = third > to ? to + step : to - step;
  const line: WalkNote[] = [root, second, third, fourth].map((note, beat) => [beat, note, 0.9]);
  // The last triplet of the third beat.
  if (r() < 0.15) line.splice(3, 0, [2.5 + 1 / 6, third + (fourth > third ? 1 : -1), 0.3]);
  return line;
}

/** The upright bass: a note a beat, or two to the bar. It goes on from where the last bar left it. */
export function walk(bar: Bar, next: number | null, two: boolean): void {
  const { track, chord, r, band } = bar;
  let root = track.wPrev === null ? chord.bass : near(chord.bass, track.wPrev);
  while (root < 33) root += 12;
  while (root > 50) root -= 12;
  const up = root < 38 || (root <= 46 && r() < 0.5);
  const to = next === null ? root : target(next, root);
  const line = (two ? twoFeel : quarters)(bar, root, up, to);
  line.forEach(([beat, note, beats, chance], i) => {
    if (beat >= track.meter || (chance !== undefined && r() > chance)) return;
    const t = bar.bt(beat, 0.004) + (track.D.laid ?? 0);
    band.ubass(note, t, beats * track.beat, bar.vel(i === 0 ? 0.85 : 0.7));
  });
  track.wPrev = line[line.length - 1][1];
}
