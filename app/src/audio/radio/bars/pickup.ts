// A short run up the scale into the first note of a new section.
import { gauss, mod } from '../music/chance';
import { chordAt } from '../music/harmony';
import type { Bar, RadioSection } from '../music/types';
import { degMidi, rangeOf } from './melody';

export function pickup(bar: Bar, next: RadioSection): void {
  const { track, r, band } = bar;
  const lead = track.D.pickup;
  if (!lead) return;
  const [low, high] = rangeOf(lead);
  const root = track.key + chordAt(track, next, 0).root + (next.lift ? 2 : 0);
  // First the lowest root at or above `low`, then an octave higher if the range allows. With range
  // 64 to 79 and root 60: 72, then 84, which is too high, so 72.
  let goal = low + mod(root - low, 12) + 12;
  if (goal > high) goal -= 12;

  const n = track.scale.length;
  const ladder = Array.from({ length: 4 * n }, (_, i) => degMidi(track, i - n) - 12);
  // `findLastIndex` gives -1 if no note lies below the goal; the run then starts from index 0.
  const below = Math.max(
    0,
    ladder.findLastIndex((note) => note < goal),
  );
  const count = r() < 0.4 ? 4 : 3;
  const step = r() < 0.5 ? 0.5 : 1 / 3;
  const duration = step * track.beat;
  // Counted back from the barline: three half-beat notes in four start on beat 2.5.
  const from = bar.tb + (track.meter - count * step) * track.beat;
  for (let i = 0; i < count; i++) {
    const note = ladder[Math.max(0, below - count + 1 + i)];
    band.note(lead, note, from + i * duration + gauss(r) * 0.008, duration, bar.vel(0.5 + 0.06 * i));
  }
  band.note(lead, goal, bar.tb + track.bd + 0.005, 1.5 * track.beat, bar.vel(0.6));
}
