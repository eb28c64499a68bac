// What the emotes share: their type, the points of the head that hands aim at, and small helpers.
import type { RigConfig } from '../../config';
import type { RigParams } from '../../params';
import { type EyeShape, eyeO, type HeadPoints, type Pose } from '../../pose/pose';

/** `u` is the share of the gesture that is done, `te` its seconds; `upper`: the legs belong to the clip. */
export type EmoteMotion = (
  P: Pose,
  c: RigConfig,
  u: number,
  te: number,
  t: number,
  upper: boolean,
  params: RigParams,
) => void;

/** The head as the clip has placed it, taken before the gesture moves anything. */
export const H: HeadPoints = { x: 0, top: 0, eye: 0, mouth: 0, hip: 0, mid: 0, btop: 0 };

export const eyes = (P: Pose, shape: EyeShape) => {
  const eye = eyeO(P);
  eye.sL = eye.sR = shape;
  return eye;
};

export const elbows = (P: Pose, near: number, far: number) => {
  P.bN = near;
  P.bF = far;
};
