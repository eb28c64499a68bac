// The robot of the draw in progress, measured: where his parts stand once the pose is final, in his own pixels.
// The painters of his layers share this one record; the next draw refills it.
import { config, type RigConfig } from '../config';
import type { DrawScene } from '../draw';
import type { FxScene } from '../effects/kit';
import type { RigEyeState } from '../face/gaze';
import { round } from '../maths';
import { EX, S } from '../paint/frame';
import { HEADS } from '../parts';
import type { RigState } from './memory';
import { geom, newPose } from './pose';

export interface Figure extends FxScene {
  c: RigConfig;
  /** Null for a robot drawn without memory. */
  s: RigState | null;
  /** Whole pixels that he is off the ground, negative upward; part of every row below. */
  air: number;
  /** 1 while he is turned aside: face and chest shift toward the front. */
  fs: number;
  back: boolean;
  moving: boolean;
  /** Pixels walked. */
  dist: number;
  /** Night glow, 0..1. */
  night: number;
  /** Row under the body, and under the head; left columns of both; middle of the cap. */
  bodyB: number;
  bodyL: number;
  headB: number;
  headL: number;
  crown: number;
  /** Hips, seen from the point between the feet. */
  nhip: number;
  fhip: number;
  /** The far hand's wrist. */
  fwx: number;
  fwy: number;
}

const ZERO = { headX: 0, headT: 0, wx: 0, wy: 0, bodyX: 0, bodyT: 0, nsx: 0, nsy: 0, fsx: 0, fsy: 0 };
const bare = config({});
const F: Figure = {
  ...ZERO,
  c: bare,
  pal: bare.pal,
  pose: newPose(),
  t: 0,
  eyeL: 0,
  eyeR: 0,
  eyeY: 0,
  mouthY: 0,
  cam: null,
  s: null,
  air: 0,
  fs: 0,
  back: false,
  moving: false,
  dist: 0,
  night: 0,
  bodyB: 0,
  bodyL: 0,
  headB: 0,
  headL: 0,
  crown: 0,
  nhip: 0,
  fhip: 0,
  fwx: 0,
  fwy: 0,
};

/** How much he is on his way, 0..1. */
const underWay = (s: RigState | null) => (s ? Math.min(1, Math.abs(s.vs) / 4) : 0);

/** The column for a place of head or body. Standing, it is one of his own pixels. Under way it also takes its share of
 * what rounding took from his feet's point, and on close-ups it glides: else his head would hop back with every step. */
function column(x: number, pace: number): number {
  const v = x + EX * pace;
  const whole = round(v);
  return S === 1 ? whole : whole + round((v - whole) * pace * S) / S;
}

/** Measures the robot of a draw. Wrists are known once the arms are. */
export function measure(d: DrawScene, e: RigEyeState, night: number): Figure {
  const { P, c, s, L, t } = d;
  const g = geom(P, c);
  const head = HEADS[c.head];
  const air = round(P.air);
  const pace = underWay(s);
  const bodyX = column(P.bx + P.lean / 2, pace);
  const headX = column(P.bx + P.lean + P.hdx, pace);
  F.pose = P;
  F.c = c;
  F.pal = c.pal;
  F.s = s;
  F.t = t;
  F.air = air;
  F.fs = P.turn > 0.45 ? 1 : 0;
  F.back = P.view === 'back';
  F.moving = L.moving > 0;
  F.dist = L.dist;
  F.night = night;
  F.bodyX = bodyX;
  F.bodyL = bodyX - (c.bw >> 1);
  F.bodyB = g.bodyB + air;
  F.bodyT = g.bodyT + air;
  F.nsx = bodyX + g.nsx - g.bodyX;
  F.fsx = bodyX + g.fsx - g.bodyX;
  F.nsy = F.fsy = g.nsy + air;
  F.headX = headX;
  F.headL = headX - head.ax;
  F.headB = g.headB + air;
  F.headT = F.headB - head.h;
  F.crown = F.headL + head.cx;
  F.nhip = g.nhip;
  F.fhip = g.fhip;
  const face = F.headL + head.face[0] + F.fs + e.lx + 1;
  F.eyeL = face + head.e1;
  F.eyeR = face + head.e2;
  F.eyeY = F.headT + head.face[1] + head.ey + e.ly + 1;
  F.mouthY = F.headT + head.face[1] + head.my;
  return F;
}
