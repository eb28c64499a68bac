// The way home is drawn as the way out, mirrored: the context for the length of a drawing, and the robot's record for whoever places him anew.
import type { Ctx } from '../../art/surface';
import type { RobotBody } from '../../core/records/view';
import { W } from '../surface';
import { refill } from '../traces';

/** Everything drawn until `mirrorOff` is flipped left to right about the world's middle. */
export function mirrorOn(x: Ctx): void {
  x.save();
  x.translate(W, 0);
  x.scale(-1, 1);
}
export const mirrorOff = (x: Ctx): void => x.restore();

/** The view's robot in a record of the scene's own, which it may then place. */
export function copyRobot<T extends object>(
  dst: T,
  robot: Partial<RobotBody> | null | undefined,
): T & { kind: 'robot' } {
  return Object.assign(refill(dst, robot ?? {}), { kind: 'robot' as const });
}
