// What both views of a carriage's passengers share: what is asked of their rigs, and plain sprites for those without one.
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

/** What a rig is asked for; refilled for each passenger. */
export const newPose = () => ({
  anim: 'sit',
  t: 0,
  dir: 1,
  id: '',
  shadow: false,
  activity: null as string | null,
  expr: null as string | null,
  seat: null as number | null,
});

const MOST_NAMES = 60;

/** The names under which the rigs remember a view's passengers: making them anew in each frame would cost more than asking. */
export function rigNames(view: string): (id: string) => string {
  const names = new Map<string, string>();
  return (id) => {
    let name = names.get(id);
    if (name) return name;
    if (names.size > MOST_NAMES) names.clear();
    name = `${view}|${id}`;
    names.set(id, name);
    return name;
  };
}
