// The life in his eyes: what they show this frame, where they look, blinks and small darts of the gaze, and how they follow
// an event. Painting the face is face.ts's work.
import { LOCO } from '../clips/traits';
import { numberOf } from '../config';
import type { DrawScene } from '../draw';
import { clamp, hash, lerp, round } from '../maths';
import { S } from '../paint/frame';
import type { RigParams } from '../params';
import type { RigState, SmoothEyes } from '../pose/memory';
import { eyeO, type Pose } from '../pose/pose';
import { EXPR, type EyeShape, type FaceOf, type MouthId, NOLID, SHAPE_OK } from './expressions';
import type { FaceEyes } from './face';

const { abs, exp, floor, max, min } = Math;

/** Everything that a frame knows of the eyes. x is forward and y down, −1..1. */
export interface RigEyeState extends FaceEyes {
  /** Lids, 0 open to 1 shut. */
  lidL: number;
  lidR: number;
  px: number;
  py: number;
  glow: number;
  mouth: MouthId;
  /** Fine pixels of the face for each of his own. */
  r: number;
}

const E: RigEyeState = {
  sL: 'round',
  sR: 'round',
  lidL: 0,
  lidR: 0,
  nL: 0,
  nR: 0,
  px: 0,
  py: 0,
  gx: 0,
  gy: 0,
  lx: 0,
  ly: 0,
  glow: 0,
  gq: 0,
  mouth: 'n',
  bl: 0,
  r: 1,
};

/** Fine pixels of the face for a drawing scale: always a whole share of it. */
const lodOf = (scale: number) => (scale < 3 ? 1 : scale % 3 === 0 ? 3 : scale % 2 === 0 ? 2 : 1);

/** −1, 0 or 1. */
const signBeyond = (v: number, th: number) => (v > th ? 1 : v < -th ? -1 : 0);

/** He follows an event and nobody holds his eyes elsewhere. */
const follows = (st: RigParams) => !!st.look && !st.target;

/** Who has spoken about the eyes so far: the gaze is settled, or the blinks are off. */
const fixed = { gaze: false, blinks: false };

function feel(P: Pose, face: FaceOf, glow: number): void {
  E.sL = face.eyeL;
  E.sR = face.eyeR;
  E.lidL = face.lidL;
  E.lidR = face.lidR;
  E.mouth = P.mouth ?? face.mouth;
  E.px = P.lx;
  E.py = P.ly;
  E.glow = 0.35 + 0.5 * glow;
  fixed.gaze = false;
  fixed.blinks = false;
}

function obeyPose({ eye }: Pose): void {
  if (!eye) return;
  E.sL = eye.sL ?? E.sL;
  E.sR = eye.sR ?? E.sR;
  if (eye.lid !== undefined) {
    E.lidL = E.lidR = eye.lid;
    fixed.blinks = true;
  }
  E.lidL = eye.lidL ?? E.lidL;
  E.lidR = eye.lidR ?? E.lidR;
  if (eye.px !== undefined) {
    E.px = eye.px;
    fixed.gaze = true;
  }
  E.py = eye.py ?? E.py;
  E.glow = eye.glow ?? E.glow;
}

function obeyCaller(P: Pose, st: RigParams, facing: number): void {
  const { eyes } = st;
  if (!eyes) return;
  if (eyes.shape && SHAPE_OK.has(eyes.shape)) {
    E.sL = E.sR = eyes.shape as EyeShape;
    if (P.eye?.lid === undefined) E.lidL = E.lidR = eyes.shape === 'sleepy' ? 0.55 : 0;
  }
  const lid = numberOf(eyes.lid);
  if (lid !== null) {
    E.lidL = E.lidR = clamp(lid, 0, 1);
    fixed.blinks = true;
  }
  // A caller's gaze would keep him from following what passes by.
  if (eyes.pupil && !follows(st)) {
    E.px = clamp(numberOf(eyes.pupil.x) ?? 0, -1, 1) * facing;
    E.py = clamp(numberOf(eyes.pupil.y) ?? 0, -1, 1);
    fixed.gaze = true;
  }
  const glow = numberOf(eyes.glow);
  if (glow !== null) E.glow = clamp(glow, 0, 1);
}

/** To his target, and now and then a small dart aside. */
function wander(P: Pose, st: RigParams, t: number, x: number, facing: number): void {
  const at = numberOf(st.target?.x);
  if (at !== null && abs(E.px) < 0.3) E.px = clamp((at - x) / 22, -1, 1) * facing;
  const k = floor(t / 1.9 + 0.37);
  if (hash(1.3 * k) <= 0.5 || abs(P.lx) >= 0.5) return;
  E.px += 0.9 * (hash(k + 1.1) - 0.5);
  E.py += 0.5 * (hash(k + 2.7) - 0.5);
}

/** The eyes glide to where they should be. */
function smooth(s: RigState, dt: number): void {
  const { ev } = s;
  if (ev && dt > 0) {
    const gaze = 1 - exp(-20 * dt);
    const lids = 1 - exp(-16 * dt);
    E.px = lerp(ev.px, E.px, gaze);
    E.py = lerp(ev.py, E.py, gaze);
    E.lidL = lerp(ev.lidL, E.lidL, lids);
    E.lidR = lerp(ev.lidR, E.lidR, lids);
    E.glow = lerp(ev.glow, E.glow, 1 - exp(-5 * dt));
  }
  const to = ev ?? ({} as SmoothEyes);
  to.px = E.px;
  to.py = E.py;
  to.lidL = E.lidL;
  to.lidR = E.lidR;
  to.glow = E.glow;
  s.ev = to;
}

const SHUTTER = 0.14;

/** A new shape of the eyes comes while the shutter falls and rises. */
function shutter(s: RigState, t: number, dt: number): void {
  if (s.shL !== E.sL || s.shR !== E.sR) {
    if (s.shL && dt > 0) {
      s.shPrevL = s.shL;
      s.shPrevR = s.shR;
      s.shT = t;
    }
    s.shL = E.sL;
    s.shR = E.sR;
  }
  const since = t - s.shT;
  if (since < 0 || since >= SHUTTER) return;
  const shut = 1 - abs(since - SHUTTER / 2) / (SHUTTER / 2);
  E.lidL = max(E.lidL, shut);
  E.lidR = max(E.lidR, shut);
  if (since >= SHUTTER / 2 || !s.shPrevL || !s.shPrevR || NOLID.has(s.shPrevL) || NOLID.has(E.sL)) return;
  E.sL = s.shPrevL;
  E.sR = s.shPrevR;
}

/** How far a blink has shut the lids. All robots blink together. */
function blinkAt(t: number): number {
  const k = floor(t / 3.7);
  const since = t - 3.7 * k - (0.4 + 2.6 * hash(k + 0.5));
  let v = since > 0 && since < 0.14 ? 1 - abs(since - 0.07) / 0.07 : 0;
  if (since > 0.22 && since < 0.36 && hash(k + 7.3) > 0.75) v = 1 - abs(since - 0.29) / 0.07;
  return min(1, 1.6 * v);
}

const SPEAKING: ReadonlySet<string> = new Set(['t1', 't2', 't3', 'n']);

/** A mouth closes between two shapes, and the blush comes up slowly. */
function settleFace(s: RigState, t: number, dt: number, blush: number): number {
  const key = SPEAKING.has(E.mouth) ? 'n' : E.mouth;
  if (s.mK && key !== s.mK && key !== 'n' && s.mK !== 'n') s.mT = t;
  s.mK = key;
  if (t >= s.mT && t - s.mT < 0.07) E.mouth = 'n';
  s.blv += clamp(blush - s.blv, -7 * dt, 7 * dt);
  return round(s.blv);
}

/** Puts the eyes into the whole steps that the face is painted in. */
function quantise(blush: number): RigEyeState {
  const r = lodOf(S);
  E.r = r;
  E.nL = clamp(round(E.lidL * 3 * r), 0, 3 * r);
  E.nR = clamp(round(E.lidR * 3 * r), 0, 3 * r);
  E.gx = r === 1 ? signBeyond(E.px, 0.25) : round(4 * E.px) / 4;
  E.gy = r === 1 ? signBeyond(E.py, 0.3) : round(4 * E.py) / 4;
  E.lx = signBeyond(E.px, 0.62);
  E.ly = signBeyond(E.py, 0.62);
  E.gq = round(3 * E.glow);
  E.bl = min(2, blush);
  return E;
}

/** What the eyes show in this draw. The next call overwrites the answer. */
export function eyeState(
  P: Pose,
  st: RigParams,
  s: RigState | null,
  t: number,
  dt: number,
  x: number,
  anim: string,
  facing: number,
): RigEyeState {
  const face = EXPR[P.expr] ?? EXPR.neutral;
  let blush = max(face.blush, round(P.blush));
  feel(P, face, clamp(numberOf(st.glow) ?? 0, 0, 1));
  obeyPose(P);
  obeyCaller(P, st, facing);
  if (E.sL === 'sleepy') E.lidL = max(0.5, E.lidL);
  if (E.sR === 'sleepy') E.lidR = max(0.5, E.lidR);
  const asleep = anim === 'sleep';
  if (!fixed.gaze && !asleep) wander(P, st, t, x, facing);
  E.px = clamp(E.px, -1, 1);
  E.py = clamp(E.py, -1, 1);
  if (s) {
    smooth(s, dt);
    shutter(s, t, dt);
  }
  if (P.blink && !fixed.blinks && !asleep) {
    const v = blinkAt(t);
    E.lidL = max(E.lidL, v);
    E.lidR = max(E.lidR, v);
  }
  if (s && dt > 0) blush = settleFace(s, t, dt, blush);
  return quantise(blush);
}

/** Eyes, and standing also the head, go to an event. One behind him he looks back at over the viewer's side. */
export function look21({ P, st, s, anim, x, y, dt, facing }: DrawScene): void {
  const { look } = st;
  if (!s || !look) return;
  const px = clamp(((look.x - x) / S / 26) * facing, -1, 1);
  const at = numberOf(look.y);
  const py = at === null ? -0.15 : clamp((at - (y - 22 * S)) / S / 26, -1, 0.6);
  s.lk ??= [0, 0];
  const { lk } = s;
  const w = dt > 0 ? 1 - exp(-5 * dt) : 1;
  lk[0] = lerp(lk[0], px, w);
  lk[1] = lerp(lk[1], py, w);
  const eye = eyeO(P);
  if (eye.px === undefined) {
    eye.px = lk[0];
    eye.py = lk[1];
  }
  if (LOCO.has(anim)) return;
  P.hdx += 0.7 * lk[0];
  P.hdy += 0.5 * min(0, lk[1]);
  if (lk[0] < -0.35) P.turn = lerp(P.turn, 0.05, clamp((-lk[0] - 0.35) / 0.4, 0, 1));
}

/** With nothing to look at, the head comes back slowly. */
export function relax21({ P, s, anim, dt, free }: DrawScene): void {
  if (!s?.lk) return;
  const left = exp(-5 * dt);
  s.lk[0] *= left;
  s.lk[1] *= left;
  if (free && !LOCO.has(anim) && abs(s.lk[0]) > 0.05) P.hdx += 0.7 * s.lk[0];
}
