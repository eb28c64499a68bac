// How every pose begins: standing as this person stands, and seated as this person sits.
import type { PersonSpec } from '../look';
import { faceOf, newPose, type Pose, type PoseFlags } from './pose';

export const BREATH = [0, 1, 1, 0];

export const isElder = (s: PersonSpec) => s.body === 'elder';

/** Puts both hands at places relative to their shoulders, turned forward. */
export function hands(pose: Pose, nx: number, ny: number, fx: number, fy: number): void {
  near(pose, nx, ny);
  far(pose, fx, fy);
}
export function near(pose: Pose, x: number, y: number, turn = 1): void {
  pose.hN = [x, y];
  pose.eN = turn;
}
export function far(pose: Pose, x: number, y: number): void {
  pose.hF = [x, y];
  pose.eF = 1;
}

/** The old keep a free hand behind the back. */
export const farBehindBack = (s: PersonSpec, pose: Pose) => far(pose, -3, s.B.arm - 2);

export function eyesDown(pose: Pose): void {
  pose.eyes = 'down';
  pose.hd = [0, 1];
}

export function stand(s: PersonSpec, flags: PoseFlags): Pose {
  const pose = newPose();
  const { B } = s;
  pose.fN = [B.fN, 0, 0];
  pose.fF = [B.fF, 0, 0];
  pose.hN = [0, B.arm];
  pose.hF = [-1, B.arm];
  if (isElder(s)) pose.lean = B.stoop;
  faceOf(pose, flags.expr);
  if (flags.look) pose.look = -1;
  return pose;
}

export function sitBase(s: PersonSpec, pose: Pose, f: number, flags: PoseFlags): void {
  const { B } = s;
  const seat = flags.seat ?? B.seat;
  pose.sit = seat;
  pose.breath = BREATH[f % 4];
  const reach = B.leg - 3;
  const dangle = seat > reach;
  const lift = dangle ? reach - seat : 0;
  const swing = dangle && s.body === 'child' ? [0, 1, 0, -1][f % 4] : 0;
  const kneeX = Math.trunc(B.leg / 2);
  // On the ground the legs lie stretched out.
  pose.fN = seat === 0 ? [B.leg - 1, 0, 0] : [kneeX + swing, lift, 0];
  pose.fF = seat === 0 ? [B.leg - 2, 0, 0] : [kneeX - 1 - swing, lift, 0];
  near(pose, 2, B.torso - 1, -1);
  pose.hF = [1, B.torso - 1];
  if (isElder(s)) pose.lean = 1;
}
