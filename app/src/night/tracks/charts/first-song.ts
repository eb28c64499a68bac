// The charts of the first song: taps only, on its strongest hits. No chance is involved, and every tie goes to the earlier step.
import type { ChartClass, ChartNote, Difficulty } from '../../track';
import { BAR } from '../score';
import {
  beatBonus,
  type ChartSource,
  type Charts,
  chartsBy,
  FAR,
  FIRST_BAR,
  lanesOf,
  NEARLY,
  neighbour,
  rounded,
  type Sounding,
} from './source';

/**
 * Multiplied by an event's velocity. An instrument that isn't named here adds no weight, pitch or
 * drum.
 */
const W: Record<string, number> = { taiko: 5, ka: 2, kick: 1.5, clap: 1, sham: 3, shaku: 3, crash: 2, gong: 3 };

interface Rules {
  /** Steps between two places where a note may stand; in some sections also on a finer grid. */
  grid: number;
  fine: number;
  fineIn: readonly string[];
  /** Seconds. */
  gap: number;
  target: number;
  /** A tanuki changes lane: it needs so many seconds before and after, and only every so-manieth that has them is one. */
  tanukiGap: number;
  tanukiEvery: number;
}

const RULES: Record<Difficulty, Rules> = {
  easy: { grid: 8, fine: 4, fineIn: ['climax', 'B'], gap: 0.5, target: 72, tanukiGap: 1.1, tanukiEvery: 3 },
  normal: { grid: 4, fine: 2, fineIn: ['climax'], gap: 0.25, target: 136, tanukiGap: 0.55, tanukiEvery: 3 },
  hard: { grid: 2, fine: 2, fineIn: [], gap: 0.15, target: 224, tanukiGap: 0.55, tanukiEvery: 2 },
};
/**
 * Seconds; a note with a nearer neighbour than this is 'warashi' in any section.
 */
const CLOSE = 0.45;

interface Step extends Sounding {
  weight: number;
  flute?: boolean;
}

/**
 * Merges all events of one step into one record. The pitch of 'sham' wins over that of 'shaku'
 * whichever comes first, and a 'ka' never replaces a drum already there, while a 'taiko' does if
 * it is louder.
 */
function soundingSteps({ score }: ChartSource): Step[] {
  const steps = new Map<number, Step>();
  for (const { s, i, n, v } of score) {
    if (!W[i]) continue;
    const step: Step = steps.get(s) ?? { s, weight: 0 };
    steps.set(s, step);
    step.weight += W[i] * v;
    if (i === 'sham') Object.assign(step, { pitch: n, flute: false });
    else if (i === 'shaku' && !('pitch' in step)) Object.assign(step, { pitch: n - 12, flute: true });
    else if (i === 'taiko' && !(step.drum && step.drum.v >= v)) step.drum = { kind: 'don', v };
    else if (i === 'ka') step.drum ??= { kind: 'ka', v };
  }
  return [...steps.values()];
}

/**
 * Greedy: the worthiest steps are taken first, and a later one is dropped if it comes too near to
 * any taken before. The result may stay below the target when no more steps fit.
 */
function chosen(steps: readonly Step[], { stepDur, sec, last }: ChartSource, rules: Rules): Step[] {
  const { grid, fine, fineIn, gap, target } = rules;
  const fits = ({ s }: Step) => {
    const bar = Math.floor(s / BAR);
    return bar >= FIRST_BAR && s <= last && (s % grid === 0 || (fineIn.includes(sec(bar)) && s % fine === 0));
  };
  // A lone 'taiko' at velocity 1 on the first step of a bar is worth 5 + 3 + 1 = 9.
  const worth = ({ s, weight }: Step) => weight + beatBonus(s) + (s % grid === 0 ? 1 : 0);
  // The gap in steps: 0.5 seconds at 0.125 a step is 4, less a trifle so that notes exactly 4
  // steps apart both pass.
  const apart = gap / stepDur - NEARLY;
  const taken: Step[] = [];
  for (const step of steps.filter(fits).sort((a, b) => worth(b) - worth(a) || a.s - b.s)) {
    if (taken.length === target) break;
    if (taken.every(({ s }) => Math.abs(s - step.s) >= apart)) taken.push(step);
  }
  // Back in order of time, which the lanes and the gaps between neighbours rely on.
  return taken.sort((a, b) => a.s - b.s);
}

/**
 * Closeness is tested first, so it outweighs the section. Notes start at bar 4, so the limit of 2
 * * FIRST_BAR makes those of bars 4 to 7 'kodama' unless they are close.
 */
function classOf({ s, flute }: Step, section: string, closest: number, difficulty: Difficulty): ChartClass {
  if (closest < CLOSE) return 'warashi';
  if (section === 'break' || section === 'outro' || s < 2 * FIRST_BAR * BAR) return 'kodama';
  return section !== 'climax' && (difficulty === 'easy' || flute) ? 'kodama' : 'warashi';
}

function chart(steps: readonly Step[], source: ChartSource, difficulty: Difficulty): ChartNote[] {
  const rules = RULES[difficulty];
  const notes = chosen(steps, source, rules);
  const lanes = lanesOf(notes);
  const time = (k: number) => notes[k].s * source.stepDur;
  // Counts only the notes that may shift: with tanukiEvery 3, the first, fourth and seventh of
  // them do.
  let roomy = 0;
  return notes.map((note, k) => {
    // FAR is larger than every tanukiGap, so the missing neighbour of the first or last note never
    // forbids a shift.
    const before = k ? time(k) - time(k - 1) : FAR;
    const after = k < notes.length - 1 ? time(k + 1) - time(k) : FAR;
    const closest = Math.min(before, after);
    const section = source.sec(Math.floor(note.s / BAR));
    const t = rounded(time(k), 4);
    const lane = lanes[k];
    const mayShift = section !== 'break' && section !== 'outro' && note.s % BAR !== 0 && closest >= rules.tanukiGap;
    if (mayShift && roomy++ % rules.tanukiEvery === 0) {
      // The lane from lanesOf is where the note ends and is judged. One meant for lane 2 starts in
      // lane 1; one meant for the centre starts on the right or left by its index.
      return { t, lane: neighbour(lane, k), type: 'tanuki', to: lane };
    }
    return { t, lane, type: classOf(note, section, closest, difficulty) };
  });
}

export function makeCharts(source: ChartSource): Charts {
  // Worked out once and shared by the three difficulties, so making a chart must not alter these
  // steps. Each chart itself waits until it is first read.
  const steps = soundingSteps(source);
  return chartsBy((difficulty) => chart(steps, source, difficulty));
}
