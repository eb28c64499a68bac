// Passengers and the robot on the tall platform and in the fields, whoever stands farther up the picture first.
import type { Ctx } from '../../../art/surface';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import { painters } from '../../painters';
import { benchBeforeTrain, personOnBench, personSits, robotOnBench, robotSits } from './bench';

const cast: (Passenger | RobotBody)[] = [];

const sits = (who: Passenger | RobotBody, robot: RobotBody | null) =>
  who === robot ? robotSits(robot) : personSits(who as Passenger);

/** Sorts by feet without a list of its own; who came first stays behind whom he shares a row with. */
function insert(who: Passenger | RobotBody): void {
  let i = cast.length;
  cast.push(who);
  while (i > 0 && cast[i - 1].y > who.y) {
    cast[i] = cast[i - 1];
    i--;
  }
  cast[i] = who;
}

/** Whoever steps through a door is drawn with the train. */
const atDoor = ({ ent }: Passenger | RobotBody) => (ent ?? 0) > 0;

function drawSeated(x: Ctx, robot: RobotBody | null, t: number): void {
  for (let i = 0; i < cast.length; i++) {
    const who = cast[i];
    if (!sits(who, robot)) continue;
    if (who === robot) painters.drawRobot?.(x, robotOnBench(robot), t);
    else painters.drawPassenger?.(x, personOnBench(who as Passenger, i), t, i);
  }
}

export function drawActors(x: Ctx, view: View, t: number, noRobot: boolean): void {
  const { passengers, robot } = view;
  cast.length = 0;
  let seated = 0;
  for (const p of passengers ?? []) if (!atDoor(p)) insert(p);
  if (robot && !noRobot && !atDoor(robot)) insert(robot);
  for (const who of cast) if (sits(who, robot)) seated++;
  if (seated) {
    // The bench stands behind everybody else.
    benchBeforeTrain(x, view);
    drawSeated(x, robot, t);
  }
  for (let i = 0; i < cast.length; i++) {
    const who = cast[i];
    if (seated && sits(who, robot)) continue;
    if (who === robot) painters.drawRobot?.(x, robot, t);
    else painters.drawPassenger?.(x, who as Passenger, t, i);
  }
}

export const hasActors = ({ passengers, robot }: View, noRobot: boolean): boolean =>
  !!passengers?.length || (!!robot && !noRobot);
