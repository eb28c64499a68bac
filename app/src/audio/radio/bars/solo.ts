// Solos: two-bar phrases made up on the spot, which remember the one before; a second player may answer.
import type { LeadName } from '../band/types';
import { gauss, pk } from '../music/chance';
import type { Bar } from '../music/types';
import { arch, degMidi, fitRange, snap } from './melody';

/**
 * Onsets count from the start of the two-bar phrase, so in four they run from 0 towards 8.
 */
type Rhythm = [onset: number, beats: number][];

/** Rhythm cells in beats; a negative one is a rest. */
const STRAIGHT = [[1], [0.5, 0.5], [1.5, 0.5], [0.5, 0.5, 1], [-0.5, 0.5], [2], [0.75, 0.25], [0.5, 1, 0.5]];
const JAZZ = [
  [0.5, 0.5],
  [0.5, 0.5, 0.5, 0.5],
  [1],
  [-0.5, 0.5],
  [1.5, 0.5],
  [0.5, 1],
  [1 / 3, 1 / 3, 1 / 3],
  [0.5, 0.5, 1],
];

function newRhythm({ r, track }: Bar): Rhythm {
  const cells = track.D.jazz ? JAZZ : STRAIGHT;
  const total = 2 * track.meter;
  let t = r() < 0.55 ? 0 : pk(r, [0.5, 1]);
  // Leaves room to breathe at the end: in four, no new note starts after a point between 5.8 and
  // 6.8 of the 8 beats.
  const end = total - pk(r, [1, 1.5, 2]) - 0.2;
  const rhythm: Rhythm = [];
  while (t < end) {
    for (const beats of pk(r, cells)) {
      if (t >= end) break;
      if (beats > 0) rhythm.push([t, beats]);
      t += Math.abs(beats);
    }
  }
  // The lines below and `solo` read the last entry, so a rhythm must hold at least one note.
  if (!rhythm.length) rhythm.push([0, 2]);
  const last = rhythm[rhythm.length - 1];
  // The last note is held for up to two beats, but a stretch stops half a beat before the phrase
  // ends: from onset 6.5 in four it gets 1 beat.
  last[1] = Math.min(2, Math.max(last[1], total - last[0] - 0.5));
  return rhythm;
}

/**
 * Thirds do not add up exactly in floating point, hence the tolerance.
 */
const isWhole = (onset: number) => Math.abs(onset - Math.round(onset)) < 1e-6;

/** Mostly steps, some leaps, and after a leap a step; strong beats seek the chord. */
function wander(bar: Bar, rhythm: Rhythm, first: number): number[] {
  const { r, track } = bar;
  const n = track.scale.length;
  const low = n - 1;
  const high = 2 * n + 2;
  const strong = track.meter === 3 ? 3 : 2;
  let direction = r() < 0.5 ? 1 : -1;
  const line: number[] = [];
  rhythm.forEach(([onset], i) => {
    let degree = i ? line[i - 1] : Math.max(low, Math.min(high, first));
    if (i) {
      const x = r();
      // 60% steps, 12% repeated notes, 20% moves of two degrees and 8% of three.
      let size = x < 0.6 ? 1 : x < 0.72 ? 0 : x < 0.92 ? 2 : 3;
      if (r() < 0.3) direction = -direction;
      const there = degree + direction * size;
      // Turns round before a move would leave the range; `snap` may still carry a note up to two
      // degrees past it.
      if (direction > 0 ? there > high : there < low) direction = -direction;
      if (i > 1 && Math.abs(line[i - 1] - line[i - 2]) > 2) size = 1;
      degree += direction * size;
    }
    if (isWhole(onset) && Math.round(onset) % strong === 0 && r() < 0.8) degree = snap(bar, degree);
    line.push(degree);
  });
  return line;
}

/** Jazz slides into a beat from the semitone beside it. */
function slideIn({ r }: Bar, notes: number[], rhythm: Rhythm): void {
  for (let i = 0; i < notes.length - 1; i++) {
    const next = rhythm[i + 1][0];
    // The next note sits on a whole beat and cannot itself be altered later, as the one after it
    // would have to be on a beat at most half a beat away. The slide therefore still leads into
    // the right pitch.
    if (r() < 0.3 && isWhole(next) && next - rhythm[i][0] <= 0.5 + 1e-6) notes[i] = notes[i + 1] + (r() < 0.7 ? -1 : 1);
  }
}

function answer(bar: Bar, lead: LeadName, degrees: readonly number[], velocity: number): void {
  const { r, track, band } = bar;
  const count = Math.min(3, degrees.length);
  const lower = pk(r, [2, 3]);
  degrees.slice(-count).forEach((degree, i) => {
    const note = degMidi(track, degree - lower, bar.tr);
    // The reply sits at the very end: three notes in four start on 6.25, 6.75 and 7.25.
    const beat = 2 * track.meter - 0.5 * count - 0.25 + 0.5 * i;
    const t = bar.tb + beat * track.beat + 0.01 * gauss(r);
    const beats = i === count - 1 ? 1 : 0.5;
    band.note(lead, note + fitRange([note], lead), t, beats * track.beat, 0.7 * velocity);
  });
}

export function solo(bar: Bar, lead: LeadName, velocity: number, response?: LeadName): void {
  const { r, track, band } = bar;
  // A phrase fills two bars, so only even bars start one.
  if (bar.bi % 2) return;
  if ((bar.bi / 2) % 4 === 3 && r() < 0.3) {
    // After a skipped phrase there is no rhythm to take up again, so the next is new; `soloDeg`
    // stays, and the line goes on from where it was.
    track.soloRh = [];
    return;
  }
  const sequence = track.soloRh.length > 0 && r() < 0.4;
  const rhythm = sequence ? track.soloRh : newRhythm(bar);
  track.soloRh = rhythm;
  // Starts near the last note of the previous phrase. A repeated rhythm never gets an offset of 0,
  // so it is moved up or down as a sequence.
  const first =
    track.soloDeg === null
      ? track.scale.length + Math.floor(3 * r())
      : track.soloDeg + pk(r, sequence ? [-2, -1, 1, 2] : [-1, 0, 1]);
  const degrees = wander(bar, rhythm, first);
  const count = degrees.length;
  track.soloDeg = degrees[count - 1];

  const notes = degrees.map((degree) => degMidi(track, degree, bar.tr));
  if (track.D.jazz) slideIn(bar, notes, rhythm);
  // Must follow `slideIn`, so that the slid notes count towards the range as well.
  const shift = fitRange(notes, lead);
  notes.forEach((note, i) => {
    const [onset, beats] = rhythm[i];
    // Only exact half beats swing: with `swing` at 0.6 they come 0.1 beat late, while triplets and
    // sixteenths stay put.
    const swung = Math.abs((onset % 1) - 0.5) < 1e-6 ? track.swing - 0.5 : 0;
    const t = bar.tb + (onset + swung) * track.beat + gauss(r) * (track.D.jazz ? 0.012 : 0.009);
    const v = velocity * (isWhole(onset) ? 1 : 0.85) * arch(i, count) * 0.95;
    band.note(lead, note + shift, t, beats * track.beat, v);
  });
  const [lastOn, lastBeats] = rhythm[count - 1];
  // The second player answers only if the lead falls silent at least one beat before the end of
  // the two bars.
  if (response && lastOn + lastBeats <= 2 * track.meter - 1 && r() < 0.75) answer(bar, response, degrees, velocity);
}
