// Where the robot stops in the full window's streets no lamp of their near edge stands before him: he takes a few steps aside.
import type { Surface } from '../../../art/surface';
import type { RobotLike } from '../../types';

/** Half of his breadth, and the rows from above his feet to his hat. */
const HALF = 9;
const TOP = 32;
const BOTTOM = 3;
/** So many of his pixels may be hidden, and so far he goes. */
const HARDLY = 20;
const FARTHEST = 14;
const STEPS_A_SECOND = 24;

function hiddenAt({ px, width }: Surface, X: number, feet: number): number {
  let n = 0;
  for (let y = feet - TOP; y < feet - BOTTOM; y++) {
    for (let x = X - HALF; x <= X + HALF; x++) if (px[y * width + x] >>> 24 > 127) n++;
  }
  return n;
}

function clearest(edge: Surface, X: number, feet: number): number {
  let best = X;
  let least = hiddenAt(edge, X, feet);
  for (let step = 1; step <= FARTHEST && least > HARDLY; step++) {
    for (const at of [X - step, X + step]) {
      const hidden = at < HALF || at >= edge.width - HALF ? Number.POSITIVE_INFINITY : hiddenAt(edge, at, feet);
      if (hidden >= least) continue;
      best = at;
      least = hidden;
    }
  }
  return best;
}

/** Where he stood last, the free column there, and how far he is from where the game has him. */
export const ASIDE = { edge: null as Surface | null, X: 0, feet: 0, free: 0, by: 0 };

/** Moves him there; `atOnce` where nobody sees the steps. */
export function standClear(him: RobotLike, edge: Surface, dt: number, atOnce: boolean): void {
  const [X, feet] = [Math.round(him.x), Math.round(him.y)];
  const onHisWay = him.anim === 'walk' || him.anim === 'run';
  if (ASIDE.edge !== edge) Object.assign(ASIDE, { edge, X: Number.NaN, by: 0 });
  if (!onHisWay && (ASIDE.X !== X || ASIDE.feet !== feet))
    Object.assign(ASIDE, { X, feet, free: clearest(edge, X, feet) });
  const left = (onHisWay ? 0 : ASIDE.free - X) - ASIDE.by;
  const step = atOnce ? Math.abs(left) : Math.min(Math.abs(left), STEPS_A_SECOND * dt);
  ASIDE.by += Math.sign(left) * step;
  him.x += ASIDE.by;
  if (onHisWay || step === 0 || atOnce) return;
  him.anim = 'walk';
  him.dir = Math.sign(left);
}
