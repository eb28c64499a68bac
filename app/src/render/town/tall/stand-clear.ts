// Where the robot stops in the full window's streets no lamp of their near edge stands before him: he takes a few steps aside.
import type { Surface } from '../../../art/surface';
import { cheapest } from '../../shared/figures/ground';
import type { RobotLike } from '../../types';
import { goOnFoot, newTrail } from '../on-foot';

/** Half of his breadth, the rows from his feet to his hat, and some below them: a lamp that ends there would seem to carry him. */
const HALF = 9;
const TOP = 32;
const BELOW = 6;
/** So many of his pixels may be hidden, and so far he goes. */
const HARDLY = 12;
const FARTHEST = 14;
const STEPS_A_SECOND = 24;
const NEAR = 5;

function hiddenAt({ px, width }: Surface, X: number, feet: number): number {
  let n = 0;
  for (let y = feet - TOP; y < feet + BELOW; y++) {
    for (let x = X - HALF; x <= X + HALF; x++) if (px[y * width + x] >>> 24 > 127) n++;
  }
  return n;
}

function clearest(edge: Surface, X: number, feet: number, ahead: number): number {
  return cheapest(X, FARTHEST, (at) => {
    if (at < HALF || at >= edge.width - HALF || (at - X) * ahead < 0) return Number.POSITIVE_INFINITY;
    // For every pixel less he goes as far as he may.
    return FARTHEST * Math.max(0, hiddenAt(edge, at, feet) - HARDLY);
  });
}

const last = { edge: null as Surface | null, X: 0, feet: 0, ahead: 0, free: 0 };

function clearColumn(edge: Surface, X: number, feet: number, ahead: number): number {
  if (last.edge !== edge || last.X !== X || last.feet !== feet || last.ahead !== ahead)
    Object.assign(last, { edge, X, feet, ahead, free: clearest(edge, X, feet, ahead) });
  return last.free;
}

/** His way through the street that was drawn last. */
export const ASIDE = { ...newTrail(), edge: null as Surface | null };

/**
 * Lets him walk there from where the game has him, on his way `to` a column if it is known; `atOnce` where nobody sees the steps. `place`: the
 * very column where he has to be, or which one belongs to the game's.
 */
export function standClear(
  him: RobotLike,
  edge: Surface,
  dt: number,
  to: number | null,
  atOnce: boolean,
  place: number | ((x: number) => number) | null = null,
): void {
  const feet = Math.round(him.y);
  const free = (X: number, ahead: number) =>
    typeof place === 'number' ? place : clearColumn(edge, Math.round(place && !ahead ? place(X) : X), feet, ahead);
  goOnFoot(him, ASIDE, { to, near: NEAR, pace: STEPS_A_SECOND, free }, dt, atOnce || ASIDE.edge !== edge);
  ASIDE.edge = edge;
}
