// Arms and legs: where elbows and knees lie, and the bones, pads and cables that join them.
import type { RigConfig } from '../config';
import { clamp, round } from '../maths';
import { COLORS as K } from '../paint/colours';
import { blit, EX, rect, S } from '../paint/frame';
import type { Figure } from '../pose/figure';
import type { Pose } from '../pose/pose';
import { footSprite, handSprite, segSprite } from './limbs';
import { HAPPI, HAPPI_SHADE } from './shell';

const { hypot, atan2, acos, cos, sin, min, max, abs } = Math;

const joint = { x: 0, y: 0, tx: 0, ty: 0 };

/** The joint between two bones of lengths a and b that reach from (x0, y0) toward a point, and the point they reach.
 * With `bend` 1 an elbow points backward and down. The next call overwrites the answer. */
function ik(x0: number, y0: number, tx: number, ty: number, a: number, b: number, bend: number) {
  let dx = tx - x0;
  let dy = ty - y0;
  let d = hypot(dx, dy);
  const reach = a + b - 0.01;
  if (d > reach) {
    dx *= reach / d;
    dy *= reach / d;
    d = reach;
  }
  const near = max(0.5, d);
  const angle = atan2(dy, dx) + bend * acos(clamp((a * a + near * near - b * b) / (2 * a * near), -1, 1));
  joint.x = x0 + a * cos(angle);
  joint.y = y0 + a * sin(angle);
  joint.tx = x0 + dx;
  joint.ty = y0 + dy;
  return joint as Readonly<typeof joint>;
}

/** How much the telescopic arm stretches toward its hand. */
function armK({ la, lb }: RigConfig, P: Pose, hx: number, hy: number): number {
  const k = hypot(hx, hy - 1) / (la + lb);
  return k > 1 ? min(k, P.reach || 1.5) : 1;
}

const limb = (x0: number, y0: number, x1: number, y1: number, colour: string, shade: string) =>
  blit(segSprite(x1 - x0, y1 - y0, 2, colour, shade), x0, y0);

const elbow = { x: 0, y: 0 };

/** Works out an arm without drawing it: its elbow, and the wrist in the figure. */
function bendArm(f: Figure, far: boolean): void {
  const { pose: P, c } = f;
  const [x, y] = far ? [f.fsx, f.fsy] : [f.nsx, f.nsy];
  const [hx, hy] = far ? [P.hFx, P.hFy] : [P.hNx, P.hNy];
  const k = armK(c, P, hx, hy);
  const j = ik(x, y, x + hx, y + hy - 1, c.la * k, c.lb * k, far ? P.bF : P.bN);
  // Whole pixels from the shoulder, which may itself stand between two of them.
  elbow.x = x + round(j.x - x);
  elbow.y = round(j.y);
  const wx = x + round(j.tx - x);
  if (far) {
    f.fwx = wx;
    f.fwy = round(j.ty);
  } else {
    f.wx = wx;
    f.wy = round(j.ty);
  }
}

/** The near wrist is needed before its arm is drawn, as the arm lies over the thing in the hand. */
export const findNearHand = (f: Figure) => bendArm(f, false);

/** Shoulder, upper arm, forearm and hand. */
export function drawArm(f: Figure, far: boolean): void {
  const { pose: P, c, pal: p } = f;
  bendArm(f, far);
  const [x, y] = far ? [f.fsx, f.fsy] : [f.nsx, f.nsy];
  const [wx, wy] = far ? [f.fwx, f.fwy] : [f.wx, f.wy];
  const [tone, shade] = far ? [K.metalD, K.metalDD] : [K.metal, K.metalD];
  limb(x, y, elbow.x, elbow.y, tone, shade);
  limb(elbow.x, elbow.y, wx, wy, tone, shade);
  const coat = c.wb === 'happi' && !f.back;
  const pad = coat ? (far ? HAPPI_SHADE : HAPPI) : far ? p.mD : p.m;
  rect(x, y - 1, 2, 2, pad);
  if (!far) rect(x, y - 1, 1, 1, coat ? pad : p.mL);
  rect(x + 1, y, 1, 1, coat ? HAPPI_SHADE : far ? p.mDD : p.mD);
  rect(elbow.x, elbow.y, 1, 1, far ? K.metal : K.metalL);
  if (!far) {
    rect(elbow.x - 1, elbow.y + 1, 1, 1, CABLE);
    rect(x - 1, y + 1, 1, 1, CABLE);
    if (abs(elbow.x - x) + abs(elbow.y - y) > 2) {
      rect(round((elbow.x + x) / 2) - 1, round((elbow.y + y) / 2) + 1, 1, 1, p.aD);
    }
  }
  blit(handSprite(c.arms, far, !!(far ? P.gripF : P.gripN), wy < y - 1, p), wx + 1, wy + 1);
}

const CABLE = '#3a2a30';
/** Length of thigh and shin, and how far they slide out to keep a foot on the ground when he straightens up. */
const BONE = 3.7;
const STRETCH = 1.2;

/** A leg from the swaying body to a foot that stands where it was put. */
export function drawLeg(f: Figure, far: boolean): void {
  const { pose: P } = f;
  const rest = far ? f.fhip : f.nhip;
  // A planted foot keeps its place on the picture to the pixel, also where his own pixels are larger.
  const x = round((EX + rest + (far ? P.fFx : P.fNx)) * S + STEADY) / S;
  const y = round(-1 + (far ? P.fFy : P.fNy)) + f.air;
  const hipX = f.bodyX + rest;
  const hipY = f.bodyB - 1;
  const bone = BONE * clamp(hypot(x - hipX, y - hipY) / (2 * BONE - 0.02), 1, STRETCH);
  const j = ik(hipX, hipY, x, y, bone, bone, -1);
  const footX = round(j.tx * S) / S;
  const footY = round(j.ty);
  const kx = hipX + round(j.x - hipX);
  const ky = round(j.y);
  if (far) limb(hipX, hipY, kx, ky, '#4a4d58', '#34363f');
  else limb(hipX, hipY, kx, ky, K.metalL, K.metal);
  // The shin ends in the shoe, not under it.
  blit(
    segSprite(round(kx - footX), ky - footY + 1, 2, far ? '#3c3f4a' : K.metal, far ? '#26252e' : K.metalD),
    footX,
    footY - 1,
  );
  if (!far) {
    rect(kx + 1, ky, 1, 1, K.metalL);
    rect(kx, ky + 1, 1, 1, K.metalDD);
    if (ky > hipY + 1) rect(hipX - 1 + round((kx - hipX) / 2), hipY + 1, 1, ky - hipY - 1, CABLE);
  }
  blit(footSprite(far, far ? P.fkF : P.fkN), footX, footY);
}

/** Keeps a foot that stands between two pixels from flickering with the last digit of a sum. */
const STEADY = 1e-6;
