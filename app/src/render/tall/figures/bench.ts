// Who has sat down on the tall platform's bench is drawn on it, wherever on the platform the game has him. Before a train the bench is
// drawn with them, or they would sit on air.
import type { Ctx } from '../../../art/surface';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import type { RobotLike } from '../../painters';
import { clipOf } from '../../strip/figures/robot-record';
import { frame } from '../../traces';
import { bench } from '../station/platform';
import { repairsOf } from '../station/repairs';

/** The row of the seat, and how high above their feet people and the robot sit. */
const SEAT = 159;
const PERSON = 9;
const ROBOT = 7;
const CLIPS = new Set(['sit', 'rest', 'read']);

const overBench = (x: number | undefined) => frame.scene === 'station' && x !== undefined && x > 30 && x < 58;

export const personSits = ({ anim, x }: Partial<Passenger>): boolean => anim === 'sit' && overBench(x);
export const robotSits = (r: RobotBody): boolean => overBench(r.x) && CLIPS.has(clipOf(r));

export const PERSON_ROW = SEAT + PERSON;

const him = {} as RobotLike & Record<string, unknown>;
/** The robot's record with his feet before the bench; one copy, filled anew by each call. */
export function robotOnBench(robot: RobotBody): RobotLike {
  for (const key in him) if (!(key in robot)) him[key] = undefined;
  Object.assign(him, robot);
  him.y = SEAT + ROBOT;
  return him;
}

const people: Partial<Passenger>[] = [];
/** The same for a passenger; `i` tells those of one frame apart. */
export function personOnBench(p: Passenger, i: number): Partial<Passenger> {
  people[i] ??= {};
  const at = people[i];
  at.id = p.id;
  at.sid = p.sid;
  at.look = p.look;
  at.dir = p.dir;
  at.anim = p.anim;
  at.al = p.al;
  at.z = p.z;
  at.x = p.x;
  at.y = PERSON_ROW;
  return at;
}

export function benchBeforeTrain(x: Ctx, view: View): void {
  if (view.train) bench(x, repairsOf(view).bench);
}
