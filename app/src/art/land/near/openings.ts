// Where what lines the track opens, so that one sees farther, each time for one large thing: three times something that belongs to the land
// there, then an old tree.
import { hash } from '../../kit';
import { abs, floor, max, min, round, wrap } from '../brush';

/**
 * Columns from one sight to the next: while the train hides one, another stands free before or behind it, in the narrowest strip too. The land
 * never changes within an opening.
 */
export const SIGHTS_APART = 180;
/** Half the width of an opening. */
const HALF = 43;

/** The column nearest to a place where a telegraph pole stands, half-way between two sights. */
export const poleBy = (X: number): number => SIGHTS_APART * round(X / SIGHTS_APART);

export interface Opening {
  at: number;
  half: number;
  /** The number of its sight along the line. */
  sight: number;
}

/** Every fourth sight along the line is an old tree. */
export const isTree = (n: number): boolean => wrap(n, 4) === 3;

/** The n-th sight's. It never reaches beyond its part of the line. */
const opening = (n: number): Opening => ({
  at: round(SIGHTS_APART * (n + 0.5) + 10 * (hash(3.7 * n) - 0.5)),
  half: HALF,
  sight: n,
});

const around = (X: number): Opening => opening(floor(X / SIGHTS_APART));
const inside = ({ at, half }: Opening, X: number): number => half - abs(X - at);

/** Columns from a place in an opening to its nearer side; negative beside one. */
export const insideBy = (X: number): number => inside(around(X), X);

/** Whether a place lies in an opening, or less than `margin` columns from one. */
export const isOpen = (X: number, margin = 0): boolean => insideBy(X) > -margin;

/** 1 in an opening, falling to 0 over `soft` columns on either side. */
export const openness = (X: number, soft: number): number =>
  max(0, min(1, (inside(opening(round(X / SIGHTS_APART - 0.5)), X) + soft) / soft));

/** The openings that reach into the columns `from` … `to`. */
export function openingsIn(from: number, to: number): Opening[] {
  const found: Opening[] = [];
  for (let n = floor(from / SIGHTS_APART); SIGHTS_APART * n < to; n++) found.push(opening(n));
  return found.filter(({ at, half }) => at + half > from && at - half < to);
}

/** The closed stretches between openings that reach into the columns `from` … `to`. */
export function stretchesIn(from: number, to: number): (readonly [from: number, to: number])[] {
  const found: (readonly [number, number])[] = [];
  for (let n = floor(from / SIGHTS_APART) - 1; SIGHTS_APART * n < to; n++) {
    const [sight, next] = [opening(n), opening(n + 1)];
    found.push([sight.at + sight.half, next.at - next.half]);
  }
  return found.filter(([start, end]) => end > from && start < to);
}
