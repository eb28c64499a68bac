// Where the robot stops in a street he wants to be seen, and that isn't always where the game has him. He goes there on his own feet: on his way
// already he heads for the free place, and what is left he walks. Which place is free is for each street to say.
import { clamp } from '../../art/kit';

interface Walker {
  x: number;
  dir?: number;
  anim?: string;
}

/** His column in the picture, the game's, and the place at which he has stopped on his way. */
interface Trail {
  at: number;
  X: number;
  stop: number | null;
  /** Which way his last step went, 0 while he stands. */
  way: number;
}
export const newTrail = (): Trail => ({ at: Number.NaN, X: Number.NaN, stop: null, way: 0 });

export interface Street {
  /** The column to which the game has him walk, if it is known. */
  to: number | null;
  /** So near to it the game has him arrive. */
  near: number;
  /** Columns a second where the game has him stand already. */
  pace: number;
  /** The free column near another one, or only ahead of it; null while he has to be exactly where the game has him. */
  free: ((X: number, ahead: number) => number) | null;
}

export const onHisWay = (anim = ''): boolean => anim.startsWith('walk') || anim.startsWith('run');

/** How much slower and faster than the game's his way may be. */
const SLOWEST = 0.6;
const FASTEST = 1.4;
/** For less he neither sets out nor turns back. */
const SHORTEST = 4;
/** No step is so long: the game has put him elsewhere. */
const LEAP = 40;

/** Where he is to stand, or to stop on his way. */
function placeFor(him: Walker, trail: Trail, { to, near, free }: Street): number {
  const walks = onHisWay(him.anim);
  if (walks) trail.stop = null;
  if (!free) return him.x;
  if (to === null) return free(him.x, 0);
  if (walks || Math.abs(to - him.x) <= near) return free(to, 0);
  trail.stop ??= free(trail.at, him.dir ?? 1);
  return trail.stop;
}

/** Moves him from the game's column to his own, one frame on; `atOnce` where nobody has seen him before. */
export function goOnFoot(him: Walker, trail: Trail, street: Street, dt: number, atOnce = false): void {
  const { to, near, pace, free } = street;
  const { x: X } = him;
  const walks = onHisWay(him.anim);
  const anew = atOnce || !(Math.abs(X - trail.X) < LEAP);
  const moved = anew ? 0 : Math.abs(X - trail.X);
  const aside = anew ? 0 : trail.at - trail.X;
  trail.X = X;
  if (anew) Object.assign(trail, { at: X, stop: null, way: 0 });
  if (walks && (to === null || !free)) {
    // Nobody knows where he will stop, or it has to be the very column: on his way he gets back to the game's.
    trail.at = X + Math.sign(aside) * Math.max(0, Math.abs(aside) - (1 - SLOWEST) * moved);
    trail.stop = null;
    trail.way = him.dir ?? 0;
    him.x = trail.at;
    return;
  }
  const left = placeFor(him, trail, street) - trail.at;
  const far = Math.abs(left);
  const togo = to === null ? 0 : Math.abs(to - X);
  const share = clamp(far / Math.max(1, togo + moved), SLOWEST, FASTEST);
  const step = walks && togo > near ? share * moved : Math.max(moved, pace * dt);
  if (anew && !walks) {
    trail.at += left;
    him.x = trail.at;
    return;
  }
  const way = Math.sign(left);
  trail.way = far >= (way === trail.way ? 1 : SHORTEST) ? way : 0;
  trail.at += trail.way * Math.min(far, step);
  him.x = trail.at;
  if (trail.way) {
    him.dir = way;
    if (!walks) him.anim = 'walk';
  } else if (walks) him.anim = 'idle';
}
