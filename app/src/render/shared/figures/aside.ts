// On the strip's narrow platform people, yokai and animals step aside for whoever stands there: the game knows only their columns, not how
// wide everybody is.
import { clamp } from '../../../art/kit';
import { onNewGame } from '../../../core/new-game';
import type { View } from '../../../core/records/view';
import { W } from '../../surface';
import { frame } from '../../traces';
import { WM } from '../metrics';
import { placeRobot } from './robot-place';
import { beginRoom, MOVES, PERSON, takeRoom } from './room';

/** Half the width of an animal or a yokai, and how far it goes at most to make room. */
const ANIMAL = 9;
const ANIMAL_GOES = 130;
/** World pixels a second. */
const PACE = 18;
const LONG_AGO = 1;
/** Whoever has kept a column for so long has stopped. */
const STILL = 0.4;

interface Step {
  aside: number;
  t: number;
  /** The side to which somebody walks just now, else 0. */
  way: number;
  /** The column at which he would like to stand, and when it last was another. */
  X: number;
  movedAt: number;
  /** The side to which he then went. */
  went: number;
  /** The width of the picture in which all this holds. */
  W: number;
}
export type Who = string | number | object;
const steps = new Map<Who, Step>();
onNewGame(() => steps.clear());
/** By this one of the people is known here: a passenger by his record, since another one like him may come while he leaves. */
export const personKey = (kind: 'passenger' | 'resident', who: { id?: string }): Who =>
  kind === 'passenger' ? who : `resident ${who.id}`;
/** When so many are known, those who have left are forgotten. */
const MANY = 100;

/** In the other window everybody stands elsewhere. */
function stepOf(key: Who): Step | undefined {
  const step = steps.get(key);
  return step?.W === W ? step : undefined;
}

function begin(key: Who, step: Step): void {
  if (steps.size >= MANY) for (const [who, { t }] of steps) if (Math.abs(step.t - t) > LONG_AGO) steps.delete(who);
  steps.set(key, step);
}

/** Once a frame, before anybody is given a place on the strip's platform. */
export function findRoom(view: View): void {
  const { robot } = view;
  const stands = !!robot && !MOVES.test(robot.anim) && !(robot.ent > 0);
  beginRoom(view, stands ? placeRobot(view, robot).x : null);
}

/**
 * Where somebody of the platform stands who would like to stand at X. Those who sit keep their column; who walks comes out where there will be
 * room for him at his `goal`, if it is known.
 */
export function makeRoom(
  key: Who,
  id: string,
  X: number,
  t: number,
  anim = 'idle',
  goal: number | null = null,
): number {
  if (WM.sc !== 'station') return X;
  const moves = MOVES.test(anim);
  const at = moves ? goal : anim === 'sit' ? null : X;
  return stepTo(key, X, at === null ? 0 : takeRoom(at, PERSON, id) - at, t, moves);
}

/** The same for yokai and animals, which come last. */
export function stepAside(key: string | number, X: number, t: number): number {
  if (WM.sc !== 'station') return X;
  const step = stepOf(key);
  const moves = !!step && (step.X !== X || t - step.movedAt < STILL);
  // Between two steps it keeps its place, and doesn't slide.
  const onItsWay = step?.X === X ? step.aside : 0;
  return stepTo(key, X, moves ? onItsWay : takeRoom(X, ANIMAL, key, ANIMAL_GOES) - X, t, moves);
}

/** The side to which somebody is stepping, else 0. */
export const stepsTo = (key: Who): number => stepOf(key)?.way ?? 0;

/**
 * Whoever is on his way anyhow gets back to it sooner the faster he walks, and never turns round for that. Where the way back is behind him he
 * only walks slower, or he would walk on the spot.
 */
const ON_THE_WAY = 0.8;
const SLOWER = 0.5;

/** Nobody leaps aside. `moves`: he walks of his own accord. */
export function stepTo(key: Who, X: number, wanted: number, t: number, moves = false): number {
  const step = stepOf(key);
  if (frame.stateless) return X + Math.round(step?.aside ?? wanted);
  if (!step) {
    begin(key, { aside: wanted, t, way: 0, X, movedAt: Number.NEGATIVE_INFINITY, went: 0, W });
    return X + Math.round(wanted);
  }
  const passed = t - step.t;
  const rest = wanted - step.aside;
  const own = Math.abs(X - step.X);
  if (own) {
    step.movedAt = t;
    step.went = Math.sign(X - step.X);
  }
  const behind = moves && t - step.movedAt < STILL && step.went * rest < 0;
  const walked = behind ? SLOWER * own : Math.max(PACE * passed, moves ? ON_THE_WAY * own : 0);
  const far = passed < 0 || passed > LONG_AGO ? Number.POSITIVE_INFINITY : walked;
  // The same moment may be drawn twice.
  if (passed) step.way = !moves && Math.abs(rest) > Math.max(1, far) ? Math.sign(rest) : 0;
  step.aside += clamp(rest, -far, far);
  step.t = t;
  step.X = X;
  return X + Math.round(step.aside);
}
