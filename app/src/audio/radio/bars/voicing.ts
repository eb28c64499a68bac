// Turns a chord into notes under the melody, so that each chord moves as little as possible from the one before.
import { mod } from '../music/chance';
import { CH, type ChordType } from '../music/theory';
import type { ChordVoicing, Composition, RadioChord } from '../music/types';

const LOWEST = [50, 53, 56];
const HIGHEST = 72;

const THIRDS: Record<number, number> = { 2: 14, 3: 15, 5: 17 };

/** The tones one above the other, each as low as it can be. */
function stack(tones: readonly number[], from: number): number[] {
  let free = from;
  return tones.map((tone) => {
    const note = free + mod(tone - free, 12);
    free = note + 1;
    return note;
  });
}

function cost(notes: readonly number[], before: readonly number[]): number {
  let sum = notes[notes.length - 1] > HIGHEST ? 20 : 0;
  if (!before.length) return sum + Math.abs(notes[0] - 53);
  for (let i = 0; i < Math.min(notes.length, before.length); i++) sum += Math.abs(notes[i] - before[i]);
  return sum;
}

function smoothest(tones: readonly number[], before: readonly number[]): number[] {
  let best: number[] = [];
  let lowest = Number.POSITIVE_INFINITY;
  for (let turn = 0; turn < tones.length; turn++) {
    const order = [...tones.slice(turn), ...tones.slice(0, turn)];
    for (const from of LOWEST) {
      const notes = stack(order, from);
      const price = cost(notes, before);
      if (price < lowest) [best, lowest] = [notes, price];
    }
  }
  return best;
}

export const bassPitch = (track: Composition, chord: RadioChord, tr: number) =>
  mod(track.key + chord.root + tr + chord.bass, 12);

/** Voices a chord and remembers it for the next. */
export function voicing(track: Composition, chord: RadioChord, tr: number): ChordVoicing {
  const root = track.key + chord.root + tr;
  const intervals: readonly number[] = CH[chord.type as ChordType];
  const pcs = intervals.map((interval) => mod(root + interval, 12));
  track.voicing = smoothest(pcs.slice(1), track.voicing);
  return {
    notes: track.voicing,
    bass: 36 + bassPitch(track, chord, tr),
    root,
    pcs,
    third: THIRDS[intervals[1]] ?? 16,
    fifth: intervals.includes(6) ? 6 : 7,
    type: chord.type,
  };
}
