// The way home is drawn as the way out, mirrored: the context for the length of a drawing, and the robot's trace after it.
import type { Ctx } from '../../art/surface';
import type { RobotBody } from '../../core/records/view';
import { W } from '../surface';
import { refill, robotDraw } from '../traces';

/** Everything drawn until `mirrorOff` is flipped left to right about the world's middle. */
export function mirrorOn(x: Ctx): void {
  x.save();
  x.translate(W, 0);
  x.scale(-1, 1);
}
export const mirrorOff = (x: Ctx): void => x.restore();

/** The side of the robot's sprite box. */
const BOX = 24;

/** After a frame that was mirrored as a whole: the robot is where he is seen, for taps, bubbles and lamps. */
export function mirrorRobot(): void {
  const r = robotDraw;
  if (r.x === null) return;
  r.x = W - r.x - BOX;
  if (r.bx !== null) r.bx = W - r.bx - r.bw;
  if (r.tx !== null) r.tx = W - r.tx;
  if (r.fx !== null) r.fx = W - r.fx;
  if (r.lamp) r.lamp = [W - r.lamp[0], r.lamp[1]];
  if (r.eye) r.eye = [W - r.eye[0], r.eye[1], W - r.eye[2], r.eye[3]];
}

/** The view's robot in a record of the scene's own, which it may then place. */
export function copyRobot<T extends object>(
  dst: T,
  robot: Partial<RobotBody> | null | undefined,
): T & { kind: 'robot' } {
  return Object.assign(refill(dst, robot ?? {}), { kind: 'robot' as const });
}
