// Takes out what two hands can't play: notes in a lane that is still held, and doubles that run into another note.
import type { Note } from '../notes';
import type { Lane } from '../track';
import { asTap } from './copy';

/** A held lane is free this long before the hold's end. */
const EARLY = 0.12;
const TOO_NEAR = 0.15;

const mainLane = ({ kind, to, lane }: Note): Lane => (kind === 'tap' ? (to ?? lane) : lane);

/** Whether a note may jump to a lane: nobody holds it then, and no other note is due there. */
export const canJumpTo = (lane: Lane, note: Note, notes: readonly Note[]): boolean =>
  notes.every((other) => {
    if (other === note || (mainLane(other) !== lane && other.lane2 !== lane)) return true;
    const since = note.t - other.t;
    return Math.abs(since) > TOO_NEAR && (since < 0 || other.d <= since - EARLY);
  });

/** The notes that stay. */
export function playable<N extends Note>(notes: readonly N[]): N[] {
  /** When the last hold of each lane ends. */
  const busy = [-1, -1, -1];
  const kept = notes.filter((note) => {
    const free = (lane: Lane) => busy[lane] <= note.t - EARLY;
    if (!free(mainLane(note))) return false;
    if (note.lane2 !== null && !free(note.lane2)) asTap(note);
    if (note.kind === 'hold') busy[note.lane] = note.t + note.d;
    return true;
  });
  for (const note of kept) {
    const { lane2, t } = note;
    if (lane2 === null) continue;
    const inTheWay = (other: Note) =>
      other !== note &&
      Math.abs(other.t - t) <= TOO_NEAR &&
      (other.lane === lane2 || other.to === lane2 || other.lane2 === lane2);
    if (kept.some(inTheWay)) asTap(note);
  }
  return kept;
}
