// What a robot remembers from one draw to the next: time, way, slope, occupation, facing and the springs of his body.
// Transitions between occupations have files of their own (transition-plan.ts, transition-play.ts); draw.ts runs the steps in order.
import type { IdleMemory } from '../clips/moment';
import { DEF_SPEED } from '../clips/traits';
import { clamp } from '../maths';
import { copyNumbers, type EyeShape, newPose, type Pose } from './pose';
import type { RigTransition } from './transition-plan';

const { abs, exp, min, ceil } = Math;

type Pair = [number, number];

/** The eyes as they were smoothed at the last draw. */
export interface SmoothEyes {
  px: number;
  py: number;
  lidL: number;
  lidR: number;
  glow: number;
}

export interface RigState extends IdleMemory {
  /** The occupation: anim, held thing (empty for none) and the caller's cue. `pAnim` is the anim before. */
  anim: string | null;
  hk: string;
  cue: number | null;
  pAnim: string | null;
  /** World time at which the clip began, and of the last draw and the last motion. */
  t0: number;
  lt: number | null;
  mvT: number;
  /** Point of the last draw on the picture. */
  lx: number | null;
  ly: number | null;
  /** Pixels walked, pixels of the last frame, ground under the feet. */
  dist: number;
  mvLast: number;
  slope: number;
  /** The pose when the occupation changed, and that of the last draw. */
  snap: Pose;
  last: Pose;
  tr: RigTransition | null;
  /** A turn: its start, the facing turned to and its number; `dirS` is the settled facing. */
  flT: number | null;
  flTo: number;
  flN: number;
  dirS: number | null;
  /** Inertia: offset, its speed and target, and his smoothed speed. */
  iv: number;
  ivv: number;
  ivT: number;
  vs: number;
  /** Antenna: offset, speed and the head's last point. */
  ap: Pair;
  av: Pair;
  ah: Pair | null;
  /** Pack: spring, its speed and the offset in whole pixels. */
  pkY: number | null;
  pkV: number;
  pkO: number;
  /** Smoothed gaze and eyes; `ev` and `lk` are null until first used. */
  lk: Pair | null;
  ev: SmoothEyes | null;
  /** Shapes of the eyes, when they last changed, and the shapes before. */
  shL: EyeShape | null;
  shR: EyeShape | null;
  shT: number;
  shPrevL: EyeShape | null;
  shPrevR: EyeShape | null;
  mK: string | null;
  mT: number;
  blv: number;
}

const newState = (): RigState => ({
  anim: null,
  hk: '',
  cue: null,
  pAnim: null,
  t0: 0,
  lt: null,
  mvT: -9,
  lx: null,
  ly: null,
  dist: 0,
  mvLast: 0,
  slope: 0,
  snap: newPose(),
  last: newPose(),
  tr: null,
  flT: null,
  flTo: 1,
  flN: 0,
  dirS: null,
  iv: 0,
  ivv: 0,
  ivT: 0,
  vs: 0,
  ap: [0, 0],
  av: [0, 0],
  ah: null,
  pkY: null,
  pkV: 0,
  pkO: 0,
  lk: null,
  ev: null,
  shL: null,
  shR: null,
  shT: -9,
  shPrevL: null,
  shPrevR: null,
  mK: null,
  mT: -9,
  blv: 0,
  idK: null,
  idI: -1,
  idLast: -1,
});

const STATES = new Map<string, RigState>();

export function stateOf(id: string): RigState {
  let s = STATES.get(id);
  if (!s) {
    s = newState();
    STATES.set(id, s);
  }
  return s;
}
export const knownState = (id: string) => STATES.get(id) ?? null;

/** Forgets one robot, or all of them. */
export function resetState(id?: string): void {
  if (id === undefined || id === null) STATES.clear();
  else STATES.delete(id);
}

/** What happened since the counters were last emptied. */
export const counts = { changes: 0, withTr: 0, cuts: 0, flips: 0, kinds: new Map<string, number>() };

let running = 0;
/** Transitions and turns share one row of numbers, so that a caller can tell each from the one before. */
export const nextNumber = () => ++running;

/** Seconds of a turn through the front. */
const FLIP_T = 0.26;

/** What the state step tells the rest of the draw. */
export const step = {
  dt: 0,
  cut: false,
  moving: false,
  /** A transition to plan once the new pose is known: for a new occupation, or a new thing alone. */
  plan: null as 'full' | 'thing' | null,
  /** Facing to draw, and how much of his turn to the side shows: 1, or less while he turns. */
  facing: 1,
  turn: 1,
  /** Seconds into the clip. */
  ta: 0,
};

function travel(s: RigState, x: number, y: number, S: number, t: number, anim: string): void {
  const { dt } = step;
  let mv = s.lx === null ? 0 : (x - s.lx) / S;
  if (abs(mv) > 10) {
    mv = 0;
    step.cut = true;
  }
  const across = mv;
  const dy = s.ly === null ? 0 : (y - s.ly) / S;
  if (abs(dy) > 10) step.cut = true;
  if (abs(1.5 * dy) < 10 && abs(1.5 * dy) > abs(mv)) mv = 1.5 * dy;
  s.lx = x;
  s.ly = y;
  s.mvLast = mv;
  if (abs(across) > 0.05 && abs(dy) < 3) {
    s.slope += (clamp(-dy / abs(across), -1.2, 1.2) - s.slope) * (1 - exp(-7 * dt));
  } else {
    s.slope *= exp(-5 * dt);
  }
  const planted = s.tr !== null && t - s.tr.t0 < s.tr.root;
  if (abs(mv) > 0.001) {
    s.dist += abs(mv);
    s.mvT = t;
  } else if (!planted && t - s.mvT > 0.3) {
    s.dist += (DEF_SPEED.get(anim) ?? 0) * dt;
  }
  step.moving = t - s.mvT < 0.3;
}

function occupy(s: RigState, anim: string, hold: string, cue: number | null, t: number): void {
  step.plan = null;
  const renewed = anim !== s.anim || cue !== s.cue;
  if (!renewed && hold === s.hk) return;
  if (s.anim !== null) {
    Object.assign(s.snap, s.last);
    counts.changes++;
    if (step.cut) {
      counts.cuts++;
      s.tr = null;
    } else {
      step.plan = renewed ? 'full' : 'thing';
    }
  }
  s.pAnim = s.anim;
  s.anim = anim;
  s.hk = hold;
  s.cue = cue;
  if (renewed) s.t0 = t;
}

function turnAround(s: RigState, facing: number, t: number): void {
  s.dirS ??= facing;
  const since = () => (t - s.flT!) / FLIP_T;
  if (s.flT !== null && (since() >= 1 || since() < 0)) {
    s.flT = null;
    s.dirS = s.flTo;
  }
  // A turn back that was asked for meanwhile begins in the very draw that ends the one before.
  if (s.flT === null && facing !== s.dirS) {
    s.flT = t;
    s.flTo = facing;
    s.flN = nextNumber();
    counts.flips++;
  }
  step.turn = 1;
  step.facing = s.dirS;
  if (s.flT === null) return;
  const w = since();
  step.facing = w < 0.5 ? -s.flTo : s.flTo;
  step.turn = abs(1 - 2 * w);
}

/** Brings a robot's memory up to the time and place of this draw and fills `step`. */
export function advance(
  s: RigState,
  x: number,
  y: number,
  S: number,
  t: number,
  anim: string,
  hold: string | null,
  cue: number | null,
  facing: number,
): void {
  let dt = s.lt === null ? 0 : t - s.lt;
  if (dt < 0 || dt > 0.5) {
    dt = 0;
    s.lx = null;
    s.ah = null;
  }
  s.lt = t;
  step.dt = dt;
  step.cut = dt <= 0;
  travel(s, x, y, S, t, anim);
  occupy(s, anim, hold ?? '', cue, t);
  if (step.cut) {
    s.tr = null;
    s.flT = null;
    s.dirS = facing;
    s.pkY = null;
  }
  turnAround(s, facing, t);
  step.ta = Math.max(0, t - s.t0);
}

/** Head and body trail on a start, carry on for a moment on a stop and wobble after a turn. */
export function inertia(P: Pose, s: RigState, dt: number, facing: number): void {
  if (dt > 0) {
    const v = (s.mvLast / dt) * facing;
    s.vs += ((abs(v) > 200 ? 0 : v) - s.vs) * (1 - exp(-10 * dt));
    const target = clamp(s.vs / 18, -1.4, 1.4);
    const n = min(4, ceil(dt / 0.017));
    const h = dt / n;
    for (let i = 0; i < n; i++) {
      s.ivv += (95 * (target - s.iv) - 10 * s.ivv) * h;
      s.iv += s.ivv * h;
    }
    s.ivT = target;
  }
  const o = clamp(s.iv - s.ivT, -1.6, 1.6);
  P.hdx += 0.9 * o;
  P.lean += 0.5 * o;
  if (dt > 0) P.iSw -= 0.4 * o;
}

/** During a turn the body passes through the front-facing frame. */
export function squashTurn(P: Pose, k: number): void {
  if (k >= 1) return;
  P.lean *= k;
  P.hdx *= k;
  P.bx *= k;
  if (P.view === 'back') return;
  P.turn *= k;
  if (k < 0.5) P.lx = 0;
}

const answer = { n: 0, left: 0 };

/** How long his feet must stay where they are, and for which transition (a turn counts below 0). */
export function rooted(robot?: unknown): Readonly<typeof answer> {
  const s = STATES.get(typeof robot === 'string' ? robot : 'robot');
  answer.n = answer.left = 0;
  if (!s || s.lt === null) return answer;
  let left = 0;
  if (s.tr?.root) {
    left = s.tr.t0 + s.tr.root - s.lt;
    answer.n = s.tr.n;
  }
  if (s.flT !== null) {
    const turning = s.flT + FLIP_T - s.lt;
    if (turning > left) {
      left = turning;
      answer.n = -s.flN;
    }
  }
  answer.left = Math.max(0, left);
  return answer;
}

/** Keeps what the next occupation will start from. */
export function remember(s: RigState, P: Pose): void {
  const { last } = s;
  copyNumbers(last, P);
  last.expr = P.expr;
  last.mouth = P.mouth;
  last.item = P.item;
  last.hm = P.hm;
  last.tip = P.tip;
  last.gripN = P.gripN;
  last.gripF = P.gripF;
  last.lamp = P.lamp;
  last.view = P.view;
  last.bN = P.bN;
  last.bF = P.bF;
}
