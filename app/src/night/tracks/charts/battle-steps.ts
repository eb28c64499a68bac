// What sounds on each step of a battle theme, and which of these steps may become notes.
import type { Difficulty, ScoreEvent } from '../../track';
import { BAR } from '../score';
import { RULES } from './battle-rules';
import { beatBonus, type ChartSource, FIRST_BAR, NEARLY, type Sounding } from './source';

/** How much a hit weighs. What isn't named here never makes a note. */
const WEIGHTS: Record<string, number> = {
  ...{ odaiko: 5, taiko: 4.5, tom: 3, pon: 3, ka: 2, kick: 1.2, snare: 1, clap: 1, shime: 0.5 },
  ...{ sham: 3, koto: 3, lead: 3, shaku: 3, choir: 2, crash: 2, gong: 3, pad: 0.4 },
};
const DON = ['odaiko', 'taiko', 'tom', 'pon', 'kick'];
const KA = ['ka', 'shime', 'snare', 'clap'];
/** The melody of a step is that of the first of these which sounds. */
const MEL = ['sham', 'koto', 'lead', 'shaku', 'choir'];
const OCTAVE_LOWER = ['lead', 'shaku'];
const LONG = ['shaku', 'choir', 'lead', 'pad'];
const ACCENT = 0.7;

interface Step extends Sounding {
  weight: number;
  melody?: string;
  /** Seconds of the longest sustained note. */
  long: number;
  accent?: boolean;
  rim?: boolean;
}

export interface Candidate extends Step {
  /** Seconds from the song's start. */
  t: number;
  /** The step of the even grid that a swung one belongs to. */
  step: number;
  section: string;
  worth: number;
  /** A flute or a synth sings here. */
  singing: boolean;
}

function addDrum(step: Step, { i, v }: ScoreEvent): void {
  if (DON.includes(i)) {
    if (!(step.drum && step.drum.v >= v)) step.drum = { kind: 'don', v };
    if (i !== 'kick' && v >= ACCENT) step.accent = true;
  } else if (KA.includes(i)) {
    step.drum ??= { kind: 'ka', v };
    if (i !== 'shime') step.rim = true;
  } else if (i === 'crash' || i === 'gong') step.accent = true;
}

export function soundingSteps({ score, stepDur }: ChartSource): Step[] {
  const steps = new Map<string, Step>();
  for (const event of score) {
    const { s, i, n, v, d } = event;
    if (!WEIGHTS[i]) continue;
    // Swung steps stay apart from those of the even grid.
    const key = s.toFixed(3);
    const step: Step = steps.get(key) ?? { s, weight: 0, long: 0 };
    steps.set(key, step);
    step.weight += WEIGHTS[i] * v;
    const place = MEL.indexOf(i);
    if (place >= 0 && (step.melody === undefined || place < MEL.indexOf(step.melody))) {
      step.melody = i;
      step.pitch = OCTAVE_LOWER.includes(i) ? n - 12 : n;
    }
    if (LONG.includes(i)) step.long = Math.max(step.long, d * stepDur);
    addDrum(step, event);
  }
  return [...steps.values()];
}

/** The steps that may become notes, the strongest first. */
export function candidates(steps: readonly Step[], source: ChartSource, difficulty: Difficulty): Candidate[] {
  const found = steps.flatMap((step): Candidate[] => {
    const nearest = Math.floor(step.s + 0.5);
    const bar = Math.floor(nearest / BAR);
    const section = source.sec(bar);
    if (bar < FIRST_BAR || step.s > source.last + NEARLY) return [];
    if (nearest % (RULES[difficulty].grid[section] ?? 4)) return [];
    const singing = step.melody === 'shaku' || step.melody === 'lead';
    const worth = step.weight + beatBonus(nearest);
    return [{ ...step, t: step.s * source.stepDur, step: nearest, section, worth, singing }];
  });
  return found.sort((a, b) => b.worth - a.worth || a.s - b.s);
}
