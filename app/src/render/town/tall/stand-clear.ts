// Where the robot stops in the full window's streets no lamp of their near edge stands before him.
import type { Surface } from '../../../art/surface';
import { cheapest } from '../../shared/figures/ground';

/** Half of his breadth, the rows from his feet to his hat, and some below them: a lamp that ends there would seem to carry him. */
const HALF = 9;
const TOP = 32;
const BELOW = 6;
/** So many of his pixels may be hidden, and so far he goes. */
const HARDLY = 12;
const FARTHEST = 14;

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

/** The column near X, or only `ahead` of it, at which one sees him best on this row. */
export function clearColumn(edge: Surface, X: number, feet: number, ahead: number): number {
  if (last.edge !== edge || last.X !== X || last.feet !== feet || last.ahead !== ahead)
    Object.assign(last, { edge, X, feet, ahead, free: clearest(edge, X, feet, ahead) });
  return last.free;
}
