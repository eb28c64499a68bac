// Passengers without a rig, as plain sprites in either layout.
import { type PassengerPose, passenger } from '../../art/passengers';
import { flipped } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

const pose: PassengerPose = { bob: 0, tail: 0, sit: false };

/** `X` and `Y` are the sprite's upper left corner; passenger `p` faces right and left by turns. */
export function plainPassenger(x: Ctx, id: string, p: number, X: number, Y: number, t: number, sit: boolean): void {
  pose.bob = Math.sin(1.8 * t + 1.3 * p) > 0.7 ? 1 : 0;
  pose.tail = Math.floor(1.5 * t + p) % 2;
  pose.sit = sit;
  const sprite = passenger(id, pose);
  x.drawImage(p % 2 ? flipped(sprite) : sprite, X, Y);
}
