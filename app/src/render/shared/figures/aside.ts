// On the strip's narrow platform yokai and animals step aside for whoever stands there: the game knows only their columns, not how wide
// everybody is.
import { clamp } from '../../../art/kit';
import { onNewGame } from '../../../core/new-game';
import type { View } from '../../../core/records/view';
import { frame } from '../../traces';
import { mapX, WM } from '../metrics';
import { placeRobot } from './robot-place';

const FOR_ROBOT = 22;
const FOR_PERSON = 14;
const FOR_THING = 12;
/** What lies there to be picked up. */
const LIES = {};
/** World pixels a second. */
const PACE = 16;
const LONG_AGO = 1;

interface Step {
  aside: number;
  t: number;
}
const steps = new Map<string | number, Step>();
onNewGame(() => steps.clear());

const walks = (anim: string | undefined) => !!anim?.startsWith('walk');

/** How far from column X it is free beside one who stands there. */
function beside(X: number, who: { anim?: string; ent?: number } | null, at: number, room: number): number {
  if (!who || (who.ent ?? 0) > 0 || walks(who.anim)) return 0;
  const way = X - at;
  if (Math.abs(way) >= room) return 0;
  return (way < 0 ? -room : room) - way;
}

const besideRobot = (X: number, view: View) =>
  view.robot ? beside(X, view.robot, placeRobot(view, view.robot).x, FOR_ROBOT) : 0;

/** The column at which a yokai or an animal stands that would like to stand at X. */
export function stepAside(view: View, key: string | number, X: number, t: number): number {
  if (WM.sc !== 'station') return X;
  let free = X;
  for (const p of view.passengers) free += beside(free, p, mapX(p.x), FOR_PERSON);
  for (const thing of view.pickups) free += beside(free, LIES, mapX(thing.x), FOR_THING);
  // He comes last: nobody may hide him.
  return stepTo(key, X, free + besideRobot(free, view) - X, t);
}

/** The same for people, who make room for the robot alone. */
export const makeRoom = (view: View, key: string, X: number, t: number): number =>
  WM.sc === 'station' ? stepTo(key, X, besideRobot(X, view), t) : X;

/** Nobody leaps aside. */
export function stepTo(key: string | number, X: number, wanted: number, t: number): number {
  const step = steps.get(key);
  if (frame.stateless) return X + Math.round(step?.aside ?? wanted);
  if (!step) {
    steps.set(key, { aside: wanted, t });
    return X + Math.round(wanted);
  }
  const passed = t - step.t;
  const far = passed < 0 || passed > LONG_AGO ? Number.POSITIVE_INFINITY : PACE * passed;
  step.aside += clamp(wanted - step.aside, -far, far);
  step.t = t;
  return X + Math.round(step.aside);
}
