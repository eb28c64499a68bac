// Passengers and the robot on the tall platform and in the fields, whoever stands farther up the picture first.
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import { seenAtEdge } from '../../page/box';
import { personKey, stepsTo } from '../../shared/figures/aside';
import { facesOther, shownColumn } from '../../shared/figures/columns';
import {
  beforeLine,
  climbsHouse,
  crossing,
  feetRow,
  onTrain,
  type Side,
  seenAtFoot,
  sideOf,
} from '../../shared/figures/footing';
import { drawPassenger } from '../../shared/figures/people';
import { walkThere } from '../../shared/figures/robot-column';
import { drawShare } from '../../shared/figures/robot-share';
import { refill, robotDraw } from '../../traces';
import type { RobotLike } from '../../types';
import { PERSON_LOW, SEAT_BEFORE_TRAIN, seatBeforeTrain, seatedRow } from './bench';

type Figure = Passenger | RobotBody;

/** Who is drawn in this pass, and on which row. */
const cast: Figure[] = [];
const rows: number[] = [];

/** The row on which someone's feet are drawn: before the line, on a bench, or where the game has him. */
export const shownRow = (who: Figure, view: View): number =>
  beforeLine(who) ? feetRow(who) : seatedRow(who, view) || feetRow(who);

/** He who waits for the night's yokai stands before them. */
const receives = (who: Figure): boolean => beforeLine(who) && (who as RobotBody).target?.kind === 'visit';

/** In the raked garden he is nearer than all others. */
type Place = Side | 'garden';
const placeOf = (who: Figure): Place => {
  if (who.y > CONFIG.LAYOUT.gardenRect.y) return 'garden';
  return receives(who) ? 'nearest' : sideOf(who);
};

/** Rows by which he sits farther back than he stands, and how many of them he moves in a second. */
const seat = { who: null as RobotBody | null, up: 0, t: Number.NaN };
const SITS_DOWN = 20;

/** He sits down on a bench and gets up from it in the time that he takes for it, in place of leaping there. */
function hisRow(robot: RobotBody, view: View): number {
  const ground = feetRow(robot);
  const up = beforeLine(robot) ? 0 : ground - (seatedRow(robot, view) || ground);
  const passed = view.t - seat.t;
  const goesOn = seat.who === robot && passed >= 0 && passed <= 1;
  const step = goesOn ? SITS_DOWN * passed : Number.POSITIVE_INFINITY;
  seat.who = robot;
  seat.up += Math.max(-step, Math.min(step, up - seat.up));
  seat.t = view.t;
  return ground - Math.round(seat.up);
}

/** Sorts by feet without a list of its own; who came first stays behind whom he shares a row with. */
function insert(who: Figure, view: View, side: Place | undefined): void {
  // Whoever steps through a door is drawn with the train.
  if ((who.ent ?? 0) > 0 || (side && placeOf(who) !== side)) return;
  const row = who === view.robot ? hisRow(who as RobotBody, view) : shownRow(who, view);
  let i = cast.length;
  while (i > 0 && rows[i - 1] > row) {
    cast[i] = cast[i - 1];
    rows[i] = rows[i - 1];
    i--;
  }
  cast[i] = who;
  rows[i] = row;
}

const him = {} as RobotLike;

/** The robot's record on another row. Before the line he sits on what has come across with him, or on the ground. */
function robotAt(robot: RobotBody, row: number): RobotLike {
  refill(him, robot);
  him.x = shownColumn(robot);
  him.y = row;
  // Moved aside, he turns to his work.
  if (Math.abs(him.x - robot.x) >= 1 && robot.target && !robot.anim.startsWith('walk'))
    him.dir = robot.target.x < him.x ? -1 : 1;
  him.dir = facesOther(robot) || him.dir;
  const seat = seatBeforeTrain(robot);
  if (beforeLine(robot)) him.seat = seat ? SEAT_BEFORE_TRAIN[seat] : 0;
  // Before he can climb the house he has to go back across the line.
  if (robot.anim === 'b16_climb' && !robot.job && beforeLine(robot)) him.anim = 'idle';
  walkThere(him);
  const way = crossing(robot);
  if (way && him.anim !== 'walk' && him.anim !== 'carry') him.anim = way > 0 ? 'walk_down' : 'walk_up';
  if (climbsHouse(robot)) him.anim = 'b16_climb';
  return him;
}

const person: Partial<Passenger> = {};

const sitsOnAir = (p: Passenger, view: View) => p.anim === 'sit' && typeof p.seat !== 'number' && !seatedRow(p, view);

/** The same for a passenger, who without a bench waits standing. */
function personAt(p: Passenger, row: number, view: View): Partial<Passenger> {
  refill(person, p);
  person.x = shownColumn(p);
  person.y = row;
  person.dir = facesOther(p) || p.dir;
  person.seat = PERSON_LOW;
  if (crossing(p)) person.anim = 'walk';
  else if (sitsOnAir(p, view) || (beforeLine(p) && p.anim === 'sit')) person.anim = 'idle';
  const way = stepsTo(personKey('passenger', p));
  if (way) {
    person.anim = 'walk';
    person.dir = way;
  }
  return person;
}

/** His eyes and his lantern don't shine through a train. */
function hideLamps(): void {
  const { eye, lamp } = robotDraw;
  if (eye && onTrain(eye[0], eye[1])) robotDraw.eye = null;
  if (lamp && onTrain(lamp[0], lamp[1])) robotDraw.lamp = null;
}

/** Those who are there; without a place, all. */
export function drawActors(x: Ctx, view: View, t: number, noRobot: boolean, side?: Place): void {
  const { passengers, robot } = view;
  cast.length = 0;
  for (const p of passengers) insert(p, view, side);
  if (robot && !noRobot) insert(robot, view, side);
  for (let i = 0; i < cast.length; i++) {
    const who = cast[i];
    const moved = rows[i] !== who.y || shownColumn(who) !== who.x || facesOther(who) !== 0;
    if (who === robot) {
      drawShare(x, moved ? robotAt(robot, rows[i]) : robot, t, seenAtFoot(robot));
      if (side === 'behind') hideLamps();
      continue;
    }
    x.globalAlpha = seenAtEdge(who.x);
    const p = who as Passenger;
    drawPassenger(x, moved || sitsOnAir(p, view) ? personAt(p, rows[i], view) : p, t);
    x.globalAlpha = 1;
  }
}
