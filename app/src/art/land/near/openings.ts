// Where what lines the track opens: every so many columns nothing stands, and one sees farther. In every second opening stands one large
// thing that belongs to the land there.
import { hash } from '../../kit';
import { abs, floor, max, min, round } from '../brush';

/** Columns from one opening to the next: four of them make a segment, so that the land never changes within one. */
const APART = 192;
/** Half the width of one with a sight, and the least of one without. */
const SIGHT = 43;
const GLADE = 15;

export interface Opening {
  at: number;
  half: number;
  /** The number of its sight along the line. */
  sight?: number;
}

/** The one in the i-th part of the line. It never reaches beyond that part. */
function opening(i: number): Opening {
  const middle = APART * (i + 0.5);
  if (i % 2 === 0) return { at: round(middle + 12 * (hash(3.7 * i) - 0.5)), half: SIGHT, sight: i / 2 };
  return { at: round(middle + 50 * (hash(5.3 * i) - 0.5)), half: GLADE + floor(16 * hash(2.9 * i)) };
}

const around = (X: number): Opening => opening(floor(X / APART));

/** Whether a place lies in an opening, or less than `margin` columns from one. */
export function isOpen(X: number, margin = 0): boolean {
  const { at, half } = around(X);
  return abs(X - at) < half + margin;
}

/** The same of those with a sight only. */
export const bySight = (X: number, margin = 0): boolean => around(X).sight !== undefined && isOpen(X, margin);

/** 1 in an opening with a sight, falling to 0 over `soft` columns on either side. */
export function openness(X: number, soft: number): number {
  const { at, half, sight } = around(X);
  return sight === undefined ? 0 : max(0, min(1, (half + soft - abs(X - at)) / soft));
}

/** Columns from a place in an opening to its nearer side. */
export function insideBy(X: number): number {
  const { at, half } = around(X);
  return half - abs(X - at);
}

/** The openings that reach into the columns `from` … `to`. */
export function openingsIn(from: number, to: number): Opening[] {
  const found: Opening[] = [];
  for (let i = floor(from / APART); APART * i < to; i++) found.push(opening(i));
  return found.filter(({ at, half }) => at + half > from && at - half < to);
}

/** The closed stretches between openings that reach into the columns `from` … `to`. */
export function stretchesIn(from: number, to: number): (readonly [from: number, to: number])[] {
  const found: (readonly [number, number])[] = [];
  for (let i = floor(from / APART) - 1; APART * i < to; i++) {
    const [left, right] = [opening(i), opening(i + 1)];
    found.push([left.at + left.half, right.at - right.half]);
  }
  return found.filter(([start, end]) => end > from && start < to);
}
