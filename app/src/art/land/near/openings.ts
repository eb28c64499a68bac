// Where what lines the track opens for the one large thing of each segment of land.
import { hash } from '../../kit';
import { abs, floor, max, min, round, wrap } from '../brush';
import { SEGN } from '../regions';

/** Half the width of an opening. */
const HALF = 43;
/** Columns by which its middle may lie away from the segment's: never near a change of land. */
const ASIDE = 120;

export interface Opening {
  at: number;
  half: number;
  /** The number of its sight along the line. */
  sight: number;
}

/** Every fourth sight along the line is an old tree. */
export const isTree = (n: number): boolean => wrap(n, 4) === 3;

/** The n-th segment's. */
const opening = (n: number): Opening => ({
  at: round(SEGN * (n + 0.5) + 2 * ASIDE * (hash(3.7 * n) - 0.5)),
  half: HALF,
  sight: n,
});

/** Columns from a place in an opening to its nearer side; negative beside one. */
export function insideBy(X: number): number {
  const { at, half } = opening(floor(X / SEGN));
  return half - abs(X - at);
}

/** Whether a place lies in an opening, or less than `margin` columns from one. */
export const isOpen = (X: number, margin = 0): boolean => insideBy(X) > -margin;

/** 1 in an opening, falling to 0 over `soft` columns on either side. */
export const openness = (X: number, soft: number): number => max(0, min(1, (insideBy(X) + soft) / soft));

/** The openings that reach into the columns `from` … `to`. */
export function openingsIn(from: number, to: number): Opening[] {
  const found: Opening[] = [];
  for (let n = floor(from / SEGN); SEGN * n < to; n++) found.push(opening(n));
  return found.filter(({ at, half }) => at + half > from && at - half < to);
}
