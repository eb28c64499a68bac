// Holds and doubles for charts that were written without any.
import type { SpecialNotes } from '../balance';
import type { Note } from '../notes';
import type { Lane } from '../track';
import type { Draw } from './chance';

/** Silence that a note needs around it to become one of them, in seconds. */
const BEFORE_HOLD = 0.3;
const AROUND_DOUBLE = 0.35;
/** A hold ends this long before the next note. */
const AFTER_HOLD = 0.35;
const NOBODY = 9;

export function addSpecialNotes(notes: readonly Note[], rule: SpecialNotes, draw: Draw): void {
  let [holds, doubles] = [0, 0];
  notes.forEach((note, i) => {
    if (note.kind !== 'tap' || (note.to !== undefined && note.to !== note.lane)) return;
    const last = notes[i - 1];
    const next = notes[i + 1];
    const before = last ? note.t - last.t - last.d : NOBODY;
    const after = next ? next.t - note.t : NOBODY;
    if (after >= rule.holdGap && before >= BEFORE_HOLD && holds++ % rule.holdEvery === 0) {
      note.kind = 'hold';
      note.d = Math.round(100 * Math.min(rule.holdMax, after - AFTER_HOLD)) / 100;
    } else if (before >= AROUND_DOUBLE && after >= AROUND_DOUBLE && doubles++ % rule.doubleEvery === 0) {
      note.kind = 'double';
      note.lane2 = neighbour(note.lane, draw);
    }
  });
}

const neighbour = (lane: Lane, draw: Draw): Lane => (lane !== 1 ? 1 : draw() < 0.5 ? 0 : 2);
