// How dense the charts of the battle themes are, and how much of them is long or double.
import type { Difficulty } from '../../track';

export interface Rules {
  /** Steps between two places where a note may stand. */
  grid: Readonly<Record<string, number>>;
  /** Notes in all, and how many of them are long or double. */
  target: number;
  holds: number;
  doubles: number;
  /** Seconds between two notes, before one that changes lane, beside one that is shy, and between two double ones. */
  gap: number;
  shiftGap: number;
  shyGap: number;
  doubleGap: number;
  /** Seconds of the longest hold, and until another note may come during one. */
  longest: number;
  holdFree: number;
}

export const RULES: Record<Difficulty, Rules> = {
  easy: {
    grid: { A: 8, B: 8, break: 8, climax: 4, outro: 8 },
    ...{ target: 70, holds: 0, doubles: 0 },
    ...{ gap: 0.5, shiftGap: 1, shyGap: 0.8, doubleGap: 1 },
    ...{ longest: 0, holdFree: 0 },
  },
  normal: {
    grid: { A: 4, B: 2, break: 4, climax: 2, outro: 4 },
    ...{ target: 150, holds: 15, doubles: 10 },
    ...{ gap: 0.25, shiftGap: 0.55, shyGap: 0.4, doubleGap: 1 },
    ...{ longest: 1.5, holdFree: 0.45 },
  },
  hard: {
    grid: { A: 2, B: 2, break: 2, climax: 1, outro: 2 },
    ...{ target: 230, holds: 28, doubles: 28 },
    ...{ gap: 0.15, shiftGap: 0.4, shyGap: 0.26, doubleGap: 0.45 },
    ...{ longest: 1.2, holdFree: 0.15 },
  },
};
