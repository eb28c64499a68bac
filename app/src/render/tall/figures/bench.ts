// Who has sat down on one of the tall platform's two benches is drawn on it, wherever on the platform the game has him. Before a train the
// bench is drawn with them, or they would sit on air.
import { prop } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';
import type { Passenger, PropView, RobotBody, View } from '../../../core/records/view';
import type { RobotLike } from '../../painters';
import { clipOf, onBench } from '../../strip/figures/robot-record';
import { frame, refill } from '../../traces';
import { bench } from '../station/platform';
import { repairsOf } from '../station/repairs';

/** Rows of the seats: of the bench before the house, and of the one among the station's props. */
const HOUSE_SEAT = 159;
const PROP_SEAT = 165;
const PROP_GROUND = 171;
const PROP_HALF = 10;
/** How high above their feet people and the robot sit. */
const PERSON = 9;
const PERSON_LOW = 7;
const ROBOT = 7;
const CLIPS = new Set(['sit', 'rest', 'read']);

const overHouseBench = (x: number | undefined) => frame.scene === 'station' && x !== undefined && x > 30 && x < 58;

function propBench({ station }: View): PropView | undefined {
  const props = station?.props;
  for (let i = 0; props && i < props.length; i++) if (props[i].id === 'bench') return props[i];
  return undefined;
}

function overPropBench(x: number | undefined, view: View): boolean {
  const there = frame.scene === 'station' && x !== undefined ? propBench(view) : undefined;
  return !!there && Math.abs(there.x - x!) < PROP_HALF;
}

/** Feet row of someone who sits on a bench; 0 for all others. */
export function seatedRow(who: Passenger | RobotBody, view: View): number {
  if (who === view.robot) {
    if (!CLIPS.has(clipOf(who))) return 0;
    if (overHouseBench(who.x)) return HOUSE_SEAT + ROBOT;
    return onBench(who) && overPropBench(who.x, view) ? PROP_SEAT + ROBOT : 0;
  }
  if (who.anim !== 'sit') return 0;
  if (overHouseBench(who.x)) return HOUSE_SEAT + PERSON;
  return overPropBench(who.x, view) ? PROP_SEAT + PERSON_LOW : 0;
}

const him = {} as RobotLike;
/** The robot's record with his feet on another row; one copy, filled anew by each call. */
export function robotAt(robot: RobotBody, row: number): RobotLike {
  refill(him, robot);
  him.y = row;
  return him;
}

type Seated = Omit<Partial<Passenger>, 'seat'> & { seat?: number };
const people: Seated[] = [];
/** The same for a passenger; `i` tells those of one frame apart. */
export function personAt(p: Passenger, row: number, i: number): Partial<Passenger> {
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
  at.y = row;
  at.seat = PERSON_LOW;
  return at as unknown as Partial<Passenger>;
}

/** Draws the bench on which someone with this feet row sits. */
export function benchBeforeTrain(x: Ctx, view: View, row: number): void {
  if (!view.train) return;
  if (row < PROP_SEAT + PERSON_LOW) {
    bench(x, repairsOf(view).bench);
    return;
  }
  const there = propBench(view)!;
  const sprite = prop('bench', 0, there.state);
  x.drawImage(sprite, Math.round(there.x) - (sprite.width >> 1), PROP_GROUND - sprite.height + 1);
}
