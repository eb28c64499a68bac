// Where what lines the track opens, so that one sees farther: wide openings, each with one large thing that belongs to the land there, and
// small ones between them.
import { hash } from '../../kit';
import { abs, floor, max, min, round } from '../brush';

/** Columns from one sight to the next: three of them make a segment, so that the land never changes within an opening. */
const APART = 256;
/** Half the width of an opening with a sight, and the least of the small one halfway to the next. */
const SIGHT = 43;
const GAP = 8;

export interface Opening {
  at: number;
  half: number;
  /** The number of its sight along the line. */
  sight?: number;
}

/** The n-th sight's. It never reaches beyond its part of the line. */
const opening = (n: number): Opening => ({
  at: round(APART * (n + 0.5) + 70 * (hash(3.7 * n) - 0.5)),
  half: SIGHT,
  sight: n,
});

/** The small one before the n-th sight. */
const gap = (n: number): Opening => ({
  at: round(APART * n + 36 * (hash(5.3 * n) - 0.5)),
  half: GAP + floor(12 * hash(2.9 * n)),
});

const around = (X: number): Opening => opening(floor(X / APART));
const inside = ({ at, half }: Opening, X: number): number => half - abs(X - at);

/** Columns from a place in an opening to its nearer side; negative beside one. */
export const insideBy = (X: number): number => max(inside(around(X), X), inside(gap(round(X / APART)), X));

/** Whether a place lies in an opening, or less than `margin` columns from one. */
export const isOpen = (X: number, margin = 0): boolean => insideBy(X) > -margin;

/** The same of those with a sight only. */
export const bySight = (X: number, margin = 0): boolean => inside(around(X), X) > -margin;

/** 1 in an opening with a sight, falling to 0 over `soft` columns on either side. */
export const openness = (X: number, soft: number): number => max(0, min(1, (inside(around(X), X) + soft) / soft));

/** The openings that reach into the columns `from` … `to`. */
export function openingsIn(from: number, to: number): Opening[] {
  const found: Opening[] = [];
  for (let n = floor(from / APART); APART * (n - 1) < to; n++) found.push(gap(n), opening(n));
  return found.filter(({ at, half }) => at + half > from && at - half < to);
}

/** The closed stretches between openings that reach into the columns `from` … `to`. */
export function stretchesIn(from: number, to: number): (readonly [from: number, to: number])[] {
  const found: (readonly [number, number])[] = [];
  for (let n = floor(from / APART) - 1; APART * (n - 1) < to; n++) {
    const [small, sight, next] = [gap(n), opening(n), gap(n + 1)];
    found.push([small.at + small.half, sight.at - sight.half], [sight.at + sight.half, next.at - next.half]);
  }
  return found.filter(([start, end]) => end > from && start < to);
}
