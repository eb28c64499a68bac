// Small things that lie about for a while where they were left or found. They are in the pack already: the robot only picks them up
// for the eye. Nothing of it is saved.
import { rnd } from '../../core/chance';
import type { FoundThing, View } from '../../core/records/view';
import { R, state } from '../records';
import { robotHere } from '../robot/body/presence';
import { zr } from '../shared/maths';

const MOST = 4;
/** Seconds that a thing lies there, and from which the robot may take it. */
const FOUND_TTL = 150;
const TAKEN_AFTER = 4;
const REACH = 6;

export function foundDrop(id: string | undefined, place: string | null | undefined): void {
  if (!id || !place || R.catching) return;
  R.found14 ??= [];
  const lying = R.found14;
  if (lying.length >= MOST) lying.shift();
  lying.push({ id, x: Math.round(24 + rnd() * 132), z: zr(0.18 + rnd() * 0.3), place, t: R.t });
}

const shown: FoundThing[] = [];

function placeOf({ scene }: View): string | null {
  if (scene === 'station') return 'station';
  return scene === 'town' ? (state.act?.town ?? null) : null;
}

/** What lies where the player looks, the newest first; what is old or picked up is gone. */
export function foundView(v: View): FoundThing[] {
  shown.length = 0;
  const lying = R.found14;
  if (!lying?.length) return shown;
  const place = placeOf(v);
  const robot = robotHere() ? R.robot : null;
  for (let i = lying.length - 1; i >= 0; i--) {
    const thing = lying[i];
    const age = R.t - thing.t;
    const old = age > FOUND_TTL || age < 0;
    const taken = thing.place === place && robot && age > TAKEN_AFTER && Math.abs(robot.x - thing.x) <= REACH;
    if (old || taken) lying.splice(i, 1);
    else if (thing.place === place) shown.push(thing);
  }
  return shown;
}
