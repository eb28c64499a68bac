// How people, yokai and animals make room in either window: they walk there, and never leap or slide. On which column somebody is seen is decided
// by room.ts on the strip's platform and by columns.ts in the full window; for the robot, whom all heed, by robot-place.ts and robot-column.ts.
// Whoever he turns to on that platform has one place with him: together.ts.
import { clamp } from '../../../art/kit';
import { onNewGame } from '../../../core/new-game';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import { W } from '../../surface';
import { frame } from '../../traces';

/** World pixels a second. */
const PACE = 18;
const LONG_AGO = 1;
/** Whoever has kept a column for so long has stopped. */
const STILL = 0.4;

interface Step {
  aside: number;
  t: number;
  /** Columns that he has gone aside since he last stood still, and the side to which he walks just now for that, else 0. */
  gone: number;
  way: number;
  /** The column at which he would like to stand, and when it last was another. */
  X: number;
  movedAt: number;
  /** The width of the picture in which all this holds. */
  W: number;
}
export type Who = string | number | object;
const steps = new Map<Who, Step>();
onNewGame(() => steps.clear());
/** By this one of the people is known here: a passenger by his record, since another one like him may come while he leaves. */
export const personKey = (kind: 'passenger' | 'resident', who: { id?: string }): Who =>
  kind === 'passenger' ? who : `resident ${who.id}`;
/** The passenger to whom he turns. After their talk the two still bow to each other. */
export const passengerWithHim = ({ passengers }: View, { target }: RobotBody): Passenger | undefined =>
  passengers.find((one) => (target ? target.kind === 'passenger' && one.id === target.id : one.state === 'bow'));
/** When so many are known, those who have left are forgotten. */
const MANY = 100;

/** In the other window everybody stands elsewhere. */
function stepOf(key: Who): Step | undefined {
  const step = steps.get(key);
  return step?.W === W ? step : undefined;
}

/** He has been seen in this window. */
export const isKnown = (key: Who): boolean => !!stepOf(key);

/** The column on which somebody is seen whom the game has at X: whole steps aside, or with each part of one another gap would be the nearest. */
export const seenAt = (key: Who, X: number): number => X + Math.round(stepOf(key)?.aside ?? 0);

function begin(key: Who, step: Step): void {
  if (steps.size >= MANY) for (const [who, { t }] of steps) if (Math.abs(step.t - t) > LONG_AGO) steps.delete(who);
  steps.set(key, step);
}

/** It still walks of its own accord: between two steps it stands for a moment. */
export function walksYet(key: Who, X: number, t: number): boolean {
  const step = stepOf(key);
  return !!step && (step.X !== X || t - step.movedAt < STILL);
}

/** The side to which somebody is stepping, else 0. */
export const stepsTo = (key: Who): number => stepOf(key)?.way ?? 0;

/**
 * Whoever is on his way anyhow gets back to it by so much of his own steps, and never turns round for that: where the way back is behind him he
 * only walks slower, or he would walk on the spot.
 */
const ON_THE_WAY = 0.8;
const SLOWER = 0.5;
/** For so few columns nobody lifts a foot. */
const SHIFTS = 1;

/** Nobody leaps aside. `moves`: he walks of his own accord. `pace`: so many columns a second he goes otherwise. */
export function stepTo(key: Who, X: number, wanted: number, t: number, moves = false, pace = PACE): number {
  const step = stepOf(key);
  if (frame.stateless) return X + Math.round(step?.aside ?? wanted);
  if (!step) {
    begin(key, { aside: wanted, t, gone: 0, way: 0, X, movedAt: Number.NEGATIVE_INFINITY, W });
    return X + Math.round(wanted);
  }
  const passed = t - step.t;
  const rest = wanted - step.aside;
  const own = X - step.X;
  const walked = moves ? Math.abs(own) * (own * rest < 0 ? SLOWER : ON_THE_WAY) : pace * passed;
  const far = passed < 0 || passed > LONG_AGO ? Number.POSITIVE_INFINITY : walked;
  if (own) step.movedAt = t;
  // The same moment may be drawn twice.
  if (passed) {
    const walks = !moves && rest !== 0 && far !== Number.POSITIVE_INFINITY;
    step.gone = walks ? step.gone + Math.min(Math.abs(rest), far) : 0;
    step.way = walks && (step.gone > SHIFTS || Math.abs(rest) > Math.max(SHIFTS, far)) ? Math.sign(rest) : 0;
  }
  step.aside += clamp(rest, -far, far);
  step.t = t;
  step.X = X;
  return X + Math.round(step.aside);
}
