// Presses and releases of keys, fingers and mouse: which note they mean. They are judged at once, on the sound's clock.
import { CONFIG } from '../core/config';
import { B } from './balance';
import { endHold, pressDouble, takeHold } from './hold';
import { gradeOf, judge, NEARLY } from './judge';
import { clamp } from './maths';
import { robotMove } from './move';
import type { Note } from './notes';
import { type Night, playerTime, running } from './state';
import type { Lane } from './track';

const { nightLanes } = CONFIG.LAYOUT;

const toLane = (n: number): Lane => clamp(Math.trunc(n) || 0, 0, 2) as Lane;
const named = (source: string | number | undefined, lane: Lane): string =>
  typeof source === 'number' ? `x${source}` : (source ?? `x${lane}`);

/** The nearest walking note that a press on this lane can mean; of two equally near the earlier one. */
function noteFor(night: Night, lane: Lane, t: number): Note | null {
  let found: Note | null = null;
  let nearest = B.missRange + NEARLY;
  for (const note of night.notes) {
    if (note.t > t + B.missRange + NEARLY) break;
    if (note.state !== 'come' || (note.judgeLane !== lane && note.lane2 !== lane) || note.dbl?.lane === lane) continue;
    const off = Math.abs(t - note.t);
    if (off > nearest - (found ? NEARLY : 0)) continue;
    found = note;
    nearest = off;
  }
  return found;
}

/** Twice quickly where no note is: the robot's move. */
function pressNothing(night: Night, lane: Lane): void {
  const last = night.emptyPress;
  const twice = last?.lane === lane && night.wall - last.wall < B.dblTap;
  night.emptyPress = twice && robotMove() ? null : { lane, wall: night.wall };
}

export function input(to: number, from?: string | number): void {
  const night = running();
  if (!night || night.paused) return;
  const lane = toLane(to);
  const source = named(from, lane);
  const pressed = night.sources.get(source);
  if (pressed) pressed.push(lane);
  else night.sources.set(source, [lane]);
  night.press[lane] = 1;

  const t = playerTime(night);
  const note = noteFor(night, lane, t);
  if (!note) {
    pressNothing(night, lane);
    return;
  }
  night.emptyPress = null;
  const off = Math.abs(t - note.t);
  if (note.kind === 'double') {
    pressDouble(night, note, lane, off);
    return;
  }
  const grade = gradeOf(night, off);
  if (note.kind === 'hold' && grade !== 'miss') takeHold(night, note, lane, grade, source);
  else judge(night, note, grade);
}

/** A double on exactly these two lanes is about to be due. */
const doubleIsNear = (night: Night, left: number, t: number): boolean =>
  night.notes.some(
    ({ kind, state, lane, lane2, t: due }) =>
      kind === 'double' &&
      state === 'come' &&
      Math.min(lane, lane2!) === left &&
      Math.max(lane, lane2!) === left + 1 &&
      Math.abs(due - t) <= B.missRange,
  );

/** `x` in the picture's pixels. Between two lanes one touch can press both. */
export function inputX(x: number, source?: string | number): void {
  const night = running();
  if (!night || night.paused) return;
  for (let left = 0; left < nightLanes.length - 1; left++) {
    const middle = (nightLanes[left] + nightLanes[left + 1]) / 2;
    if (Math.abs(x - middle) > B.chordPx || !doubleIsNear(night, left, playerTime(night))) continue;
    // One touch is one source, also where the two lanes would name themselves.
    const touch = named(source, toLane(left));
    input(left, touch);
    input(left + 1, touch);
    return;
  }
  const far = nightLanes.map((lane) => Math.abs(lane - x));
  input(far.indexOf(Math.min(...far)), source);
}

/** Whoever else still presses the lane takes the hold over; else it ends here. */
export function release(from: string | number): void {
  const night = running();
  if (!night) return;
  const source = typeof from === 'number' ? `x${from}` : from;
  const lanes = night.sources.get(source);
  if (!lanes) return;
  night.sources.delete(source);
  for (const lane of new Set(lanes)) {
    const hold = night.holdOn[lane];
    if (hold?.src !== source) continue;
    const heir = [...night.sources].find(([, pressed]) => pressed.includes(lane));
    if (heir) hold.src = heir[0];
    else endHold(night, hold, playerTime(night));
  }
}
