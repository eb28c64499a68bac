// Makes tonight's notes from a song's charts and the night's options, the same ones every time. The order of the steps is the order in
// which they draw from the night's chance.
import type { NightOptions } from '../api';
import { B } from '../balance';
import { type Note, shifts } from '../notes';
import type { Difficulty, NightTrack } from '../track';
import { chartChance } from './chance';
import { asTap, type ChartedNote, copyNote } from './copy';
import { bossTakesOver, dress, gild } from './dress';
import { playable } from './playable';
import { addSpecialNotes } from './special';

/** Times of charts are rounded: notes this much too near still keep their gap. */
const NEARLY = 1e-6;
const STORM_GAP = 0.15;
const EASY_STORM_GAP = 0.3;
/** More than are ever in sight. */
const NUMBERS = 32;

function calm(notes: readonly ChartedNote[]): ChartedNote[] {
  let last = Number.NEGATIVE_INFINITY;
  return notes.filter(({ t }) => {
    if (t - last < B.calmGap - NEARLY) return false;
    last = t;
    return true;
  });
}

/** More notes, from the hard chart. */
function storm(notes: readonly ChartedNote[], track: NightTrack, difficulty: Difficulty): ChartedNote[] {
  const gap = difficulty === 'easy' ? EASY_STORM_GAP : STORM_GAP;
  const free = track.charts.hard.filter(({ t }) => notes.every((note) => Math.abs(note.t - t) >= gap - NEARLY));
  const n = Math.min(Math.round(B.stormAdd * notes.length), free.length);
  const added = Array.from({ length: n }, (_, i) => copyNote(free[Math.floor((i * free.length) / n)]));
  added.forEach(asTap);
  return [...notes, ...added].sort((a, b) => a.t - b.t);
}

function ofTheNight(notes: ChartedNote[], track: NightTrack, difficulty: Difficulty, nightType: string): ChartedNote[] {
  if (nightType === 'calm' && difficulty !== 'easy') return calm(notes);
  return nightType === 'storm' ? storm(notes, track, difficulty) : notes;
}

export function prepareChart(track: NightTrack, difficulty: Difficulty, options: Partial<NightOptions>): Note[] {
  const { nightType = 'normal', stones = 0, day = 1, assist = false, kinds, pool, lead, boss } = options;
  const draw = chartChance(day, difficulty);
  let notes = (track.charts[difficulty] ?? track.charts.normal ?? []).map(copyNote);
  const simple = difficulty === 'easy' || assist;
  const rule = B.gen[difficulty];
  if (!simple && rule && notes.every(({ kind }) => kind === 'tap')) addSpecialNotes(notes, rule, draw);
  for (const note of notes) {
    if (note.kind !== 'tap' && (simple || kinds?.[note.kind] === false)) asTap(note);
  }
  notes = playable(ofTheNight(notes, track, difficulty, nightType));
  dress(notes, { pool, lead, nightType, assist }, draw);
  if (boss) bossTakesOver(notes, boss, draw);
  gild(notes, nightType, stones, draw);
  for (const [i, note] of notes.entries()) {
    note.n = i % NUMBERS;
    if (shifts(note)) note.judgeLane = note.to!;
  }
  return notes;
}
