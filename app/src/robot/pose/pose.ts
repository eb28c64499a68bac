// The pose: everything that the motion of the robot tells the picture, and the geometry that both sides share.
// Clips, gestures and transitions write it; the composition of the frame reads it. Nothing here knows a clip.
//
// Root space: robot pixels from the ground point between the feet, x toward his front, y downward. The feet's bottom
// row is −1. The frame mirrors the whole figure when he faces left, so no clip deals with direction.
import type { RigConfig } from '../config';
import type { MouthId } from '../face/expressions';
import { lerp, round } from '../maths';
import { HEADS } from '../parts';

/** The numbers that blend between poses, in their fixed order. */
export const NUM = [
  ...(['turn', 'bx', 'by', 'air', 'lean', 'hdx', 'hdy', 'lx', 'ly', 'fNx', 'fNy', 'fFx', 'fFy'] as const),
  ...(['hNx', 'hNy', 'hFx', 'hFy', 'iTx', 'iTy', 'ia', 'ant', 'iSw', 'capx', 'capy'] as const),
] as const;
type PoseNumber = (typeof NUM)[number];
export type PoseNumbers = Record<PoseNumber, number>;

export type Expression =
  | 'neutral'
  | 'smile'
  | 'joy'
  | 'sad'
  | 'angry'
  | 'surprise'
  | 'sleep'
  | 'curious'
  | 'focus'
  | 'brave'
  | 'off'
  | 'worried';

export type EyeShape = 'round' | 'happy' | 'sad' | 'angry' | 'surprised' | 'sleepy' | 'heart' | 'star' | 'off';

/** What a clip or gesture forces on the eyes. A field left unset keeps what the expression and the gaze give. */
export interface EyeOverride {
  sL?: EyeShape;
  sR?: EyeShape;
  /** Both lids, 0 open to 1 shut; set, it also stops the blinks. */
  lid?: number;
  lidL?: number;
  lidR?: number;
  px?: number;
  py?: number;
  glow?: number;
}

/** Near is the limb on the viewer's side, far the one behind the body. Hands are relative to their shoulders. */
export interface Pose extends PoseNumbers {
  expr: Expression;
  /** A mouth that replaces the expression's own. */
  mouth: MouthId | null;
  eye: EyeOverride | null;
  blush: number;
  blink: number;
  tear: number;
  gripN: number;
  gripF: number;
  /** Which way the elbows bend: 1 backward and down, −1 forward. */
  bN: number;
  bF: number;
  /** How far the arms may stretch toward a target out of reach; 0 stands for 1.5. */
  reach: number;
  /** Foot shapes: 0 flat, 1 heel raised, 2 toe raised. */
  fkN: number;
  fkF: number;
  item: string | null;
  hm: 'near' | 'far' | 'both';
  /** 1: the broom's bristles stand at (iTx, iTy). */
  tip: number;
  /** 1: the thing is loose at (iTx, iTy). */
  ifree: number;
  /** Variant of the thing: a wrench's angle, a tilted can, an open book, a flash, open scissors. */
  iv: number;
  /** What the far hand holds. */
  item2: string | null;
  lamp: number;
  noNeck: number;
  view: 'back' | null;
  /** Antenna wiggle in pixels. */
  ak: number;
  antC: string | null;
  /** The clip's effect with its clock and strength; then the one that lies over it. */
  fx: string | null;
  fxT: number;
  fxK: number;
  fx2: string | null;
  fxT2: number;
  /** Size of the wet patch under the watering can, 0..1. */
  pud: number;
  /** 1 while the measuring tape is stretched. */
  tape: number;
  /** What stands at the work point, and 1 while the brush in his hand is wet with paint. */
  tgt16: 'stake' | 'flag' | null;
  wet16: number;
  /** The work point at the building site. */
  h16x: number;
  h16y: number;
  /** Stroking: 1 with the hand above the fur, 2 in contact. */
  pet: number;
  /** How far a thing is held out to another person. */
  give: number;
  /** 1 once a clip has breathed, so that nobody breathes for it again. */
  br: number;
  /** A load on the ground beside him during a transition: thing, opacity, just put down, about to be lifted. */
  gh: string | null;
  ghA: number;
  ghPut: number;
  ghLift: number;
}

const NEUTRAL: Omit<Pose, PoseNumber> = {
  expr: 'neutral',
  mouth: null,
  eye: null,
  blush: 0,
  blink: 1,
  tear: 0,
  gripN: 0,
  gripF: 0,
  bN: 1,
  bF: 1,
  reach: 0,
  fkN: 0,
  fkF: 0,
  item: null,
  hm: 'near',
  tip: 0,
  ifree: 0,
  iv: 0,
  item2: null,
  lamp: 0,
  noNeck: 0,
  view: null,
  ak: 0,
  antC: null,
  fx: null,
  fxT: 0,
  fxK: 0,
  fx2: null,
  fxT2: 0,
  pud: 0,
  tape: 0,
  tgt16: null,
  wet16: 0,
  h16x: 9,
  h16y: -9,
  pet: 0,
  give: 0,
  br: 0,
  gh: null,
  ghA: 0,
  ghPut: 0,
  ghLift: 0,
};

/** Made in one go: a record that grows field by field is looked through by name at every use. */
const ZEROED = { ...NEUTRAL, ...Object.fromEntries(NUM.map((field) => [field, 0])) } as Pose;
const AT_REST: Pose = { ...ZEROED, turn: 0.35, hNx: 0.5, hFx: 0.5, hNy: 5, hFy: 5 };

/** A pose whose blending numbers are all 0, as springs and snapshots start from. */
export const newPose = (): Pose => ({ ...ZEROED });

/** Puts the pose back to neutral, as every clip finds it. */
export const reset = (P: Pose): Pose => Object.assign(P, AT_REST);

/** Copies the blending numbers of one pose into another. */
export function copyNumbers(to: PoseNumbers, from: PoseNumbers): void {
  for (const field of NUM) to[field] = from[field];
}

/** Writes the numbers between two poses, `w` of the way from a to b. */
export function blendNumbers(to: PoseNumbers, a: PoseNumbers, b: PoseNumbers, w: number): void {
  for (const field of NUM) to[field] = lerp(a[field], b[field], w);
}

const G = { bodyX: 0, bodyB: 0, bodyT: 0, nsx: 0, nsy: 0, fsx: 0, fsy: 0, headX: 0, headB: 0, nhip: 0, fhip: 0 };
type Geometry = Readonly<typeof G>;

/** Where body, shoulders, head and hips of a pose are, in whole pixels. The next call overwrites the answer. */
export function geom(P: Pose, c: RigConfig): Geometry {
  G.bodyX = round(P.bx + P.lean / 2);
  G.bodyB = round(c.hip + P.by);
  G.bodyT = G.bodyB - c.bh;
  G.nsx = G.bodyX + round(lerp(c.shN, 1, P.turn));
  G.fsx = G.bodyX + round(lerp(c.shF, -3, P.turn));
  G.nsy = G.fsy = G.bodyT + 2;
  G.headX = round(P.bx + P.lean + P.hdx);
  G.headB = G.bodyT - 1 + round(P.hdy);
  G.nhip = round(lerp(2, 1, P.turn));
  G.fhip = round(lerp(-3, -1, P.turn));
  return G;
}

/** Puts the near hand on a point in root space, for the shoulder as it is now. */
export function handN(P: Pose, c: RigConfig, x: number, y: number): void {
  const g = geom(P, c);
  P.hNx = x - g.nsx;
  P.hNy = y - g.nsy;
}

/** Puts the far hand on a point in root space. */
export function handF(P: Pose, c: RigConfig, x: number, y: number): void {
  const g = geom(P, c);
  P.hFx = x - g.fsx;
  P.hFy = y - g.fsy;
}

export const bodyMid = (P: Pose, c: RigConfig) => c.hip + P.by - Math.floor(c.bh / 2);
export const bodyTop = (P: Pose, c: RigConfig) => c.hip + P.by - c.bh;
/** The row of the hips, where hands rest in the lap or at the sides. */
export const hipRow = (P: Pose, c: RigConfig) => c.hip + P.by - 1;

export interface HeadPoints {
  x: number;
  top: number;
  eye: number;
  mouth: number;
  hip: number;
  mid: number;
  btop: number;
}
const HEAD_POINTS: HeadPoints = { x: 0, top: 0, eye: 0, mouth: 0, hip: 0, mid: 0, btop: 0 };

/** The points that hands aim at: head column and top, eye and mouth rows, hips, middle and top of the body.
 * Reads the pose as it is now, without the lift of a jump. The next call with the same record overwrites it. */
export function hd(P: Pose, c: RigConfig, out: HeadPoints = HEAD_POINTS): HeadPoints {
  const g = geom(P, c);
  const { h, face, ey, my } = HEADS[c.head];
  out.x = g.headX;
  out.top = g.headB - h;
  out.eye = out.top + face[1] + ey + 1;
  out.mouth = out.top + face[1] + my;
  out.hip = hipRow(P, c);
  out.mid = bodyMid(P, c);
  out.btop = bodyTop(P, c);
  return out;
}

const eyeRecords = new WeakMap<Pose, EyeOverride>();

function clearEye(eye: EyeOverride): EyeOverride {
  eye.sL = eye.sR = undefined;
  eye.lid = eye.lidL = eye.lidR = eye.px = eye.py = eye.glow = undefined;
  return eye;
}

/** The pose's eye override, empty at the first use in a frame. Each pose keeps one record for it. */
export function eyeO(P: Pose): EyeOverride {
  if (P.eye) return P.eye;
  let eye = eyeRecords.get(P);
  if (!eye) {
    eye = {};
    eyeRecords.set(P, eye);
  }
  P.eye = clearEye(eye);
  return eye;
}
