// How the robot walks to his work: to one spot, or round a list of spots with a stay at each, and his small round inside a
// car. What he does where is told by the callers.
import { rnd } from '../../../core/chance';
import { CONFIG } from '../../../core/config';
import type { CarRobot, RobotBody, Target } from '../../../core/records/view';
import type { RobotAnim } from '../../../robot/api';
import { R, state } from '../../records';
import { clamp } from '../../shared/maths';
import { faceX, spk17, toward, xStep, zOfTgt, zStep } from '../../station/depth';
import { partFx } from '../parts/effects';

const { BAL, V14 } = CONFIG;

export type Pose = readonly [anim: RobotAnim, hold: string | null];
/** One target for all spots, or one made for each. */
export type SpotTarget = Target | ((x: number, i: number) => Target) | null;

/** Pixels a second. */
export const lifeSpeed = () => BAL.robotSpeed * (1 + partFx('speed')) * spk17();

/** Where his time goes, by task; the developer tools read it. */
export function countTime(what: string, dt: number): void {
  R.lstat[what] = (R.lstat[what] ?? 0) + dt;
}

/** His feet follow a line softly, never faster than he walks. */
export function easeY(r: RobotBody, line: number, rate: number, dt: number): void {
  const cap = lifeSpeed() * dt;
  r.y += clamp((line - r.y) * Math.min(1, rate * dt), -cap, cap);
}

/** Walks to a place; true once he stands there. */
export function walkTo(
  r: RobotBody,
  x: number,
  z: number,
  dt: number,
  sp: number,
  tol = 1.5,
  zSpeed?: number,
): boolean {
  r.goal = x;
  r.goalZ = z;
  const deep = zStep(r, x, z, dt, zSpeed);
  const there = xStep(r, x, sp * dt, tol);
  if (there && deep) return true;
  r.anim = 'walk';
  countTime('_walk', dt);
  return false;
}

export function robotPose(
  r: RobotBody,
  x: number,
  anim: RobotAnim,
  hold: string | null,
  tgt: Target | null,
  dt: number,
  sp: number,
  tz?: number | null,
  tol = 1.5,
): boolean {
  r.holding = hold;
  r.target = tgt;
  if (!walkTo(r, x, tz ?? zOfTgt(tgt) ?? 0.4, dt, sp, tol)) return false;
  r.anim = anim;
  if (tgt) faceX(r, tgt.x, 2);
  return true;
}

/** The spot he works at, of the list known by `key`; it lives as long as the key stays. */
export type SpotWork = { key: string; i: number; arrived: boolean; t: number };

function nearest(spots: readonly number[], x: number): number {
  let best = 0;
  for (let i = 1; i < spots.length; i++) if (Math.abs(spots[i] - x) < Math.abs(spots[best] - x)) best = i;
  return best;
}

function nextSpot(spots: readonly number[], current: number, x: number): number {
  if (spots.length < 2) return 0;
  if (current < 0) return nearest(spots, x);
  const i = Math.floor(rnd() * spots.length);
  return i === current ? (i + 1) % spots.length : i;
}

const STAND: Pose = ['idle', null];

export function spotPose(
  r: RobotBody,
  key: string,
  spots: readonly number[],
  how: ((i: number) => Pose) | null,
  tgt: SpotTarget,
  dt: number,
  sp: number,
  dwell: readonly [number, number] = V14.dwell,
): boolean {
  let w = R.wk14;
  if (w?.key !== key) {
    w = { key, i: -1, arrived: false, t: 0 };
    R.wk14 = w;
  }
  if (w.i >= spots.length) w.i = -1;
  if (w.i < 0 || (w.arrived && w.t <= 0)) {
    w.i = nextSpot(spots, w.i, r.x);
    w.arrived = false;
  }
  const x = spots[w.i];
  const [anim, hold] = how?.(w.i) ?? STAND;
  const target = typeof tgt === 'function' ? tgt(x, w.i) : tgt;
  // Once there, a small drift of the spot does not start a walk.
  if (!robotPose(r, x, anim, hold, target, dt, sp, undefined, w.arrived ? 4 : 1.5)) return false;
  if (w.arrived) w.t -= dt;
  else {
    w.arrived = true;
    w.t = dwell[0] + rnd() * (dwell[1] - dwell[0]);
  }
  return true;
}

const CAR_SPOTS = [50, 70, 90, 110, 130];
/** His round inside the car that is looked into. */
export type CarWalk = { x: number; tx: number; t: number; arrived: boolean; last: number; dir: number };
const inside: CarRobot = {
  x: 40,
  anim: 'idle',
  dir: 1,
  mood: 0,
  wear: {},
  arms: 'none',
  legs: 'none',
  rust: 0,
  paint: 'rust',
  scarf: false,
  parts: null,
  colors: null,
  talk: null,
};

function carSpot(x: number): number {
  const away = CAR_SPOTS.filter((spot) => Math.abs(spot - x) > 12);
  return away[Math.floor(rnd() * away.length)];
}

function carRound(): void {
  R.car14 ??= { x: 90, tx: 90, t: 0, arrived: false, last: R.t, dir: 1 };
  const w = R.car14;
  const dt = clamp(R.t - w.last, 0, 0.25);
  w.last = R.t;
  if (w.arrived) {
    w.t -= dt;
    if (w.t <= 0) {
      w.tx = carSpot(w.x);
      w.arrived = false;
    }
  } else if (Math.abs(w.tx - w.x) > 1) {
    w.dir = w.tx > w.x ? 1 : -1;
    w.x = toward(w.x, w.tx, lifeSpeed() * 0.8 * dt);
  } else {
    w.arrived = true;
    w.t = V14.dwell[0] + rnd() * (V14.dwell[1] - V14.dwell[0]);
  }
  inside.x = w.x;
  inside.dir = w.dir;
  inside.anim = w.arrived ? 'work' : 'walk';
}

/** The robot as the car view shows him: at the controls during a ride, else busy about the car. */
export function carRobot14(drives: boolean): CarRobot {
  if (drives) Object.assign(inside, { x: 40, anim: 'idle', dir: 1 });
  else carRound();
  const { mood, wear, arms, legs, rust, paint, scarf, parts, colors } = state.robot;
  return Object.assign(inside, { mood, wear, arms, legs, rust, paint, scarf, parts, colors, talk: R.robot.talk });
}
