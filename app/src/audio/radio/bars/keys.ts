// The electric piano: chords in the station's rhythm, and a left hand in eighths.
import { pk } from '../music/chance';
import type { Bar } from '../music/types';
import { COMP, type Hit } from './comping-rhythms';

/** Intervals above the bass's octave; `third` is the chord's own. */
const arpeggios = (meter: number, third: number): readonly number[][] =>
  meter === 3
    ? [
        [0, 7, 12, third, 12, 7],
        [0, 12, 7, third, 7, 12],
        [0, 7, third, 12, third, 7],
        [0, 7, 12, 19, 12, 7],
      ]
    : [
        [0, 7, 12, third, 19, third, 12, 7],
        [0, 7, 12, 7, third, 12, 19, 12],
        [0, 7, third, 7, 12, 7, third, 19],
        [0, 12, 7, third, 12, 7, 19, 7],
      ];

export function arp(bar: Bar): void {
  const { track, chord, band } = bar;
  // The four patterns are reached by wrapping around: `arpI` 3 in an `alt` bar makes 4 and so
  // takes pattern 0.
  const choice = track.arpI + (bar.alt ? 1 : 0) + (bar.r() < 0.2 ? 2 : 0);
  arpeggios(track.meter, chord.third)[choice % 4].forEach((interval, k) => {
    const high = chord.bass + 12 + interval;
    // Notes above 76 drop an octave: bass 50 with interval 19 gives 81, played as 69.
    const note = high > 76 ? high - 12 : high;
    const t = bar.bt(k / 2, 0.008);
    // Each note lasts 1.6 beats though the next comes after half a beat, so the notes ring into
    // each other.
    band.ep('arp', note, t, 1.6 * track.beat, bar.vel(k === 0 ? 0.62 : k % 2 ? 0.42 : 0.48), 0.5);
  });
}

/** Mostly the track's own rhythm, now and then another one. */
function rhythmOf({ track, bi, alt, r }: Bar): readonly Hit[] {
  const { comp, free } = track.D;
  if (!comp || free) return [[0, track.meter]];
  const rows = COMP[comp];
  if (r() >= 0.7) return pk(r, rows);
  // In jazz every odd bar moves one to three rows on from the track's own row, so neighbouring
  // bars differ; other styles keep the row.
  const shift = comp === 'jazz' ? 1 + Math.floor(3 * r()) : 0;
  // Bars with `alt` take another place in the pool, wrapped to stay below 1: 0.8 becomes 0.17,
  // which in seven rows is row 1 instead of 5.
  const own = (track.compSet + (alt ? 0.37 : 0)) % 1;
  return rows[Math.floor(own * rows.length + (bi % 2 ? shift : 0)) % rows.length];
}

export function comping(bar: Bar): void {
  const { track, chord, r, band } = bar;
  const { kind } = bar.section;
  const jazz = track.D.comp === 'jazz';
  const sparing: readonly Hit[] = jazz
    ? [
        [0, 1.2],
        [2.5, 1.2],
      ]
    : [[0, track.meter]];
  // Worked out even for intro and outro, where it goes unused; `rhythmOf` draws from `r`, so
  // moving the call into the condition would change the random values that follow.
  const rhythm = rhythmOf(bar);
  const hits = kind === 'intro' || kind === 'outro' ? sparing : rhythm;
  hits.forEach(([beat, beats], i) => {
    if (beat >= track.meter) return;
    const t = bar.bt(beat, 0.008);
    const roll = jazz ? 0.004 + 0.01 * r() : 0.008 + 0.016 * r();
    const v = bar.vel((i ? 0.42 : 0.55) * (jazz ? 0.85 : 1));
    // Chords of more than three notes lose their first one after the opening hit, and in jazz on
    // every hit.
    const notes = chord.notes.length > 3 && (i || jazz) ? chord.notes.slice(1) : chord.notes;
    const duration = Math.max(0.3, 0.95 * beats * track.beat);
    notes.forEach((note, j) => {
      // The notes are spread by `roll`, and the last one is the loudest so that it stands out.
      band.ep('ep', note, t + j * roll, duration, j === notes.length - 1 ? v : 0.8 * v, track.epIdx);
    });
  });
}
