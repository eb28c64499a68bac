// A long note from the press that takes it to its end, and a double one between its two presses.
import { B } from './balance';
import { burst, sound } from './effects';
import { gradeOf, greatWindow, judge, NEARLY, showGrade } from './judge';
import { clamp } from './maths';
import { LINE, laneX } from './motion';
import type { Grade, Note } from './notes';
import type { Night } from './state';
import type { Lane } from './track';

/** Its points wait for its end. */
export function takeHold(night: Night, note: Note, lane: Lane, head: Grade, source: string): void {
  note.state = 'hold';
  note.head = head;
  note.src = source;
  note.ex = laneX(lane);
  note.ey = LINE;
  night.holdOn[lane] = note;
  sound(head);
  burst('spark', note.ex, note.ey);
  showGrade(night, head);
}

/** `at`: the player's time at which it was let go. */
export function endHold(night: Night, note: Note, at: number): void {
  night.holdOn[note.judgeLane] = null;
  const whole = at >= note.t + note.d - B.holdTail - NEARLY;
  note.hp = whole ? 1 : clamp((at - note.t) / note.d, 0, 1);
  if (whole) night.holds.ok++;
  else night.holds.part++;
  judge(night, note, whole ? note.head! : 'great');
}

/** The first press waits for the one on the other lane. */
export function pressDouble(night: Night, note: Note, lane: Lane, off: number): void {
  if (!note.dbl) {
    note.dbl = { lane, off, wall: night.wall };
    return;
  }
  const grade = gradeOf(night, Math.max(off, note.dbl.off));
  if (grade !== 'miss') night.doubles.ok++;
  judge(night, note, grade);
}

/** The second press hasn't come in time. */
export function settleDouble(night: Night, note: Note): void {
  const known = note.dbl!.off <= greatWindow(night) + NEARLY;
  if (known) night.doubles.one++;
  judge(night, note, known ? 'great' : 'miss');
}
