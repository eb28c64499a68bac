// The charts of a battle theme: long notes where a melody is held, double ones on its accents, and taps on the strongest hits that are
// left. No chance is involved, and every tie goes to the earlier step.
import type { ChartClass, ChartNote, Difficulty, Lane } from '../../track';
import { BAR } from '../score';
import { RULES, type Rules } from './battle-rules';
import { type Candidate, candidates, soundingSteps } from './battle-steps';
import { type ChartSource, type Charts, chartsBy, FAR, lanesOf, NEARLY, neighbour, rounded } from './source';

interface ChartOptions {
  /** Of the taps that may change lane, every so-manieth does. */
  shiftEvery?: number;
  /** Accents of the climax are noisy yokai. */
  noisyAcc?: boolean;
}

interface Chosen extends Candidate {
  kind: 'tap' | 'hold' | 'double';
  /** Seconds of a hold. */
  d: number;
  lane: Lane;
  lane2?: Lane;
}

const SHORTEST_HOLD = 0.5;
/** A shifting yokai needs so many seconds before the next hold begins. */
const BEFORE_HOLD = 1.2;

/** One difficulty's notes while they are chosen. */
class Selection {
  readonly taken: Chosen[] = [];
  private readonly holds: Chosen[] = [];

  constructor(private readonly rules: Rules) {}

  private take(step: Candidate, kind: Chosen['kind'], d = 0): void {
    const note: Chosen = { ...step, kind, d, lane: 1 };
    this.taken.push(note);
    if (kind === 'hold') this.holds.push(note);
  }

  private near({ t }: Candidate, notes: readonly Candidate[] = this.taken, gap = this.rules.gap): boolean {
    return notes.some((note) => Math.abs(note.t - t) < gap - NEARLY);
  }

  /** The hold during which a note comes, up to the moment when hands are free again. */
  holdAt({ t }: Candidate): Chosen | undefined {
    return this.holds.find((hold) => t >= hold.t - NEARLY && t < hold.t + hold.d + this.rules.gap);
  }

  takeHolds(all: readonly Candidate[], accents: readonly Candidate[]): void {
    const { gap, holds, longest } = this.rules;
    const between = 2 * gap + 0.1;
    const worth = ({ long, worth: score, accent, singing }: Candidate) =>
      long + 0.1 * score - (accent ? 2 : 0) + (singing ? 1 : 0);
    const queue = all.filter(({ long, section }) => long >= SHORTEST_HOLD && section !== 'outro');
    for (const step of queue.sort((a, b) => worth(b) - worth(a) || a.s - b.s)) {
      if (this.holds.length === holds) return;
      if (this.near(step)) continue;
      // Accents stay free for double notes.
      const rooms = accents.filter(({ t }) => t > step.t).map(({ t }) => t - step.t - gap);
      const d = Math.min(longest, step.long, ...rooms.filter((room) => room >= SHORTEST_HOLD));
      const end = step.t + d;
      const crowded = this.holds.some((hold) => step.t < hold.t + hold.d + between && end + between > hold.t);
      if (!crowded) this.take(step, 'hold', rounded(d, 3));
    }
  }

  takeDoubles(accents: readonly Candidate[]): void {
    const doubles: Candidate[] = [];
    for (const step of accents) {
      if (doubles.length === this.rules.doubles) return;
      if (this.near(step) || this.holdAt(step) || this.near(step, doubles, this.rules.doubleGap)) continue;
      this.take(step, 'double');
      doubles.push(step);
    }
  }

  takeTaps(all: readonly Candidate[]): void {
    for (const step of all) {
      if (this.taken.length >= this.rules.target) return;
      const hold = this.holdAt(step);
      if (!this.near(step) && !(hold && step.t - hold.t < this.rules.holdFree)) this.take(step, 'tap');
    }
  }

  /** Nothing else comes down where a yokai is being held. */
  clearHeldLanes(): void {
    for (const hold of this.holds) {
      for (const note of this.taken) {
        if (note.t <= hold.t || note.t >= hold.t + hold.d + this.rules.gap || note.lane !== hold.lane) continue;
        const higher = note.pitch !== undefined && hold.pitch !== undefined && note.pitch > hold.pitch;
        note.lane = hold.lane !== 1 ? 1 : higher ? 2 : 0;
      }
    }
  }

  holdSoonAfter = ({ t }: Candidate) => this.holds.some((hold) => hold.t > t && hold.t - t < BEFORE_HOLD);
}

/** The other lane of a double, in turn one of the two. */
const SECOND_LANE: readonly (readonly [Lane, Lane])[] = [
  [2, 1],
  [2, 0],
  [0, 1],
];

function giveLanes(chosen: Selection): Chosen[] {
  const notes = chosen.taken.sort((a, b) => a.t - b.t);
  for (const [k, lane] of lanesOf(notes).entries()) notes[k].lane = lane;
  for (const [turn, note] of notes.filter(({ kind }) => kind === 'double').entries()) {
    note.lane2 = SECOND_LANE[note.lane][turn % 2];
  }
  chosen.clearHeldLanes();
  return notes;
}

function tapClass(note: Chosen, closest: number, difficulty: Difficulty, options: ChartOptions): ChartClass {
  const { section, pitch, rim, accent } = note;
  const loud = section === 'B' || section === 'climax';
  if (closest < RULES[difficulty].shyGap || (difficulty !== 'easy' && note.melody === 'sham' && loud)) return 'shy';
  if (pitch === undefined && (rim || loud)) return 'noisy';
  return options.noisyAcc && accent && section === 'climax' ? 'noisy' : 'kind';
}

function chart(all: readonly Candidate[], difficulty: Difficulty, options: ChartOptions): ChartNote[] {
  const rules = RULES[difficulty];
  const accents = all.filter(({ accent }) => accent);
  const chosen = new Selection(rules);
  chosen.takeHolds(all, accents);
  chosen.takeDoubles(accents);
  chosen.takeTaps(all);
  const notes = giveLanes(chosen);
  let roomy = 0;
  return notes.map((note, k): ChartNote => {
    const { kind, lane, d, lane2, section } = note;
    const t = rounded(note.t, 4);
    if (kind === 'hold') return { t, lane, type: 'heavy', kind, d };
    if (kind === 'double') return { t, lane, type: 'flyer', kind, lane2 };
    const before = k ? note.t - notes[k - 1].t : FAR;
    const after = k < notes.length - 1 ? notes[k + 1].t - note.t : FAR;
    const mayShift =
      section !== 'break' &&
      section !== 'outro' &&
      before >= rules.shiftGap &&
      after >= 1.5 * rules.gap &&
      note.step % BAR !== 0 &&
      !chosen.holdAt(note) &&
      !chosen.holdSoonAfter(note);
    if (mayShift && roomy++ % (options.shiftEvery ?? 3) === 0) {
      return { t, lane: neighbour(lane, k), type: 'shifty', kind, to: lane };
    }
    return { t, lane, type: tapClass(note, Math.min(before, after), difficulty, options), kind };
  });
}

/** The charts of the four later songs, from the steps that sound in them. */
export function makeCharts2(source: ChartSource, options: ChartOptions = {}): Charts {
  const steps = soundingSteps(source);
  return chartsBy((difficulty) => chart(candidates(steps, source, difficulty), difficulty, options));
}
