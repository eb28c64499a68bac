// The theme: two-bar phrases that ask and answer, each the track's motif in another guise.
import type { LeadName } from '../band/types';
import { gauss } from '../music/chance';
import type { Bar, RadioMotif } from '../music/types';
import { arch, degMidi, fitRange, nearest, snap } from './melody';

/**
 * `steps[i]` is the move in degrees that leads to note i, so `rhythm` and `steps` must keep the
 * same length; whatever adds or removes a note changes both.
 */
interface Guise {
  rhythm: [onset: number, beats: number][];
  steps: number[];
  /** Beats later, and degrees lower. */
  late: number;
  lower: number;
}

/** Halves a note and puts another behind it. */
function divide({ rhythm, steps }: Guise, i: number, step: number): void {
  const [onset, beats] = rhythm[i];
  // A note [6, 2] becomes [6, 1] and [7, 1]; a `step` of 0 repeats its pitch.
  rhythm.splice(i, 1, [onset, beats / 2], [onset + beats / 2, beats / 2]);
  steps.splice(i + 1, 0, step);
}

function disguise(motif: RadioMotif, op: number, { r, track }: Bar): Guise {
  // Copied because the motif belongs to the track and comes back in later phrases, while the
  // changes below work in place.
  const guise: Guise = { rhythm: motif.r.map(([on, beats]) => [on, beats]), steps: [...motif.c], late: 0, lower: 0 };
  const { rhythm, steps } = guise;
  const count = rhythm.length;
  // Neither the first nor the last note is picked. It needs at least three notes, which both
  // callers check.
  const inner = () => 1 + Math.floor(r() * (count - 2));
  const [lastOn, lastBeats] = rhythm[count - 1];
  if (op === 1 && lastOn + lastBeats <= 2 * track.meter - 0.5) guise.late = 0.5;
  // This replaces the array, and the local `steps` still points to the old one. That does no harm
  // as only one `op` applies per call.
  if (op === 2) guise.steps = steps.map((step) => -step);
  if (op === 3) {
    guise.lower = 1;
    if (count > 3) {
      const i = inner();
      rhythm.splice(i, 1);
      // Its move goes too, so all later notes shift by that much.
      steps.splice(i, 1);
    }
  }
  if (op === 4 && lastBeats >= 1.5) divide(guise, count - 1, 0);
  if (op === 5 && count > 2) {
    const i = inner();
    if (rhythm[i][1] >= 1) divide(guise, i, r() < 0.5 ? 1 : -1);
  }
  return guise;
}

/** A question ends in the air, an answer comes home. */
function cadence(degree: number, answer: boolean, n: number): number {
  // An answer ends on degree 0 or 2, a question on 1 or 4, in the nearest octave. With n = 7, a
  // question on 6 is as near to 4 as to 8 and takes 4, the earlier one.
  const goals = answer ? [0, 2] : [1, 4];
  return nearest(
    degree,
    [-1, 0, 1].flatMap((octave) => goals.map((goal) => goal + octave * n)),
  );
}

export function melody(bar: Bar, lead: LeadName, velocity: number): void {
  const { track, section, r, band } = bar;
  const p = Math.floor(bar.bi / 2);
  // Every fourth phrase is left out half the time.
  if (p % 4 === 3 && r() < 0.5) return;
  const answer = p % 2 === 1;
  const motif = section.kind === 'B' ? track.motB : section.kind === 'C' ? track.motC : track.motA;
  // The guises go round in sixes, and `v` shifts the start: a section with `v` 1 opens with guise
  // 1, while 0 leaves the motif as it is.
  const { rhythm, steps, late, lower } = disguise(motif, (p + section.v) % 6, bar);

  let degree = (section.v % 2 ? 2 : 0) + (answer ? 1 : 0) - lower + Math.floor(2 * r());
  const strong = track.meter === 3 ? 3 : 2;
  const degrees = rhythm.map(([onset], i) => {
    degree += steps[i];
    // The snapped degree is carried on, so later moves count from the note really played. `late`
    // belongs in the test because it shifts which notes meet a strong beat.
    if ((onset + late) % strong === 0 && r() < 0.8) degree = snap(bar, degree);
    return degree;
  });
  const count = degrees.length;
  // `degree` still holds the last note's value here, so the cadence moves only that note, and as
  // little as possible.
  degrees[count - 1] = cadence(degree, answer, track.scale.length);

  const notes = degrees.map((d) => degMidi(track, d, bar.tr));
  const shift = fitRange(notes, lead);
  notes.forEach((plain, i) => {
    const [onset, beats] = rhythm[i];
    const note = plain + shift;
    const t = bar.tb + (onset + late) * track.beat + 0.01 * gauss(r);
    const v = velocity * arch(i, count);
    if (lead === 'koto') band.koto(note, t, 0.9 * v, r() < 0.12 ? 1 : 0);
    else band.note(lead, note, t, beats * track.beat, v);
  });
}
