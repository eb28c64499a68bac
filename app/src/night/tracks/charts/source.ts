// What both makers of charts share: what they are given, how a step weighs by its place in the bar, and how notes get their lanes.
import type { ChartNote, Difficulty, Lane, NightTrack, ScoreEvent } from '../../track';
import { BAR } from '../score';

export interface ChartSource {
  /** In order of their steps. */
  score: readonly ScoreEvent[];
  stepDur: number;
  /** The section that a bar belongs to. */
  sec(bar: number): string;
  /** Step of the closing hit. */
  last: number;
}

export type Charts = NightTrack['charts'];

/** Charts that are made when they are first wanted. */
export function chartsBy(make: (difficulty: Difficulty) => ChartNote[]): Charts {
  const made: Partial<Record<Difficulty, ChartNote[]>> = {};
  const chart = (difficulty: Difficulty) => {
    made[difficulty] ??= make(difficulty);
    return made[difficulty];
  };
  return {
    get easy() {
      return chart('easy');
    },
    get normal() {
      return chart('normal');
    },
    get hard() {
      return chart('hard');
    },
  };
}

export const FIRST_BAR = 4;
/** Sums of times may miss a limit by this much. */
export const NEARLY = 1e-6;
/** Stands for the gap before the first note and after the last. */
export const FAR = 9;

/** The stronger the beat, the sooner it becomes a note. */
export const beatBonus = (step: number): number => (step % BAR === 0 ? 3 : step % 8 === 0 ? 2 : step % 4 === 0 ? 1 : 0);

export const rounded = (value: number, decimals: number): number =>
  Math.floor(value * 10 ** decimals + 0.5) / 10 ** decimals;

export interface Sounding {
  s: number;
  /** None where only drums sound. */
  pitch?: number;
  drum?: { kind: 'don' | 'ka'; v: number };
}

const scatter = ({ s }: Sounding) => (s * 37) % 11;

/** Low notes come down on the left, high ones on the right; drums in the centre, their rims on both sides in turn. */
export function lanesOf(inTime: readonly Sounding[]): Lane[] {
  const lanes: Lane[] = inTime.map(() => 1);
  const melody = inTime.map((note, k) => ({ note, k, pitch: note.pitch ?? 0 })).filter(({ note }) => 'pitch' in note);
  melody.sort((a, b) => a.pitch - b.pitch || scatter(a.note) - scatter(b.note) || a.k - b.k);
  for (const [rank, { k }] of melody.entries()) lanes[k] = Math.min(2, Math.floor((3 * rank) / melody.length)) as Lane;
  let rims = 0;
  for (const [k, note] of inTime.entries()) {
    if (!('pitch' in note) && note.drum?.kind === 'ka') lanes[k] = rims++ % 2 ? 2 : 0;
  }
  return lanes;
}

/** Where a note starts that changes over into its lane. */
export const neighbour = (lane: Lane, index: number): Lane => (lane !== 1 ? 1 : index % 2 ? 0 : 2);
