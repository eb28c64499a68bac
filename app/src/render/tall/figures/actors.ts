// Passengers and the robot on the tall platform and in the fields, whoever stands farther up the picture first.
import type { Ctx } from '../../../art/surface';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import { painters } from '../../painters';
import { benchBeforeTrain, personAt, robotAt, seatedRow } from './bench';

/** Who is drawn in this frame, and on which row; the rows of those on a bench are their seats'. */
const cast: (Passenger | RobotBody)[] = [];
const rows: number[] = [];
const seats: number[] = [];

/** Sorts by feet without a list of its own; who came first stays behind whom he shares a row with. */
function insert(who: Passenger | RobotBody, view: View): void {
  const seat = seatedRow(who, view);
  const row = seat || who.y;
  let i = cast.length;
  while (i > 0 && rows[i - 1] > row) {
    cast[i] = cast[i - 1];
    rows[i] = rows[i - 1];
    seats[i] = seats[i - 1];
    i--;
  }
  cast[i] = who;
  rows[i] = row;
  seats[i] = seat;
}

/** Whoever steps through a door is drawn with the train. */
const atDoor = ({ ent }: Passenger | RobotBody) => (ent ?? 0) > 0;

export function drawActors(x: Ctx, view: View, t: number, noRobot: boolean): void {
  const { passengers, robot } = view;
  cast.length = 0;
  for (const p of passengers ?? []) if (!atDoor(p)) insert(p, view);
  if (robot && !noRobot && !atDoor(robot)) insert(robot, view);
  let bench = 0;
  for (let i = 0; i < cast.length; i++) {
    const who = cast[i];
    const seat = seats[i];
    if (seat && seat !== bench) {
      // Robot and people sit differently high on the same bench: it lies behind the first of them.
      if (Math.abs(seat - bench) > 2) benchBeforeTrain(x, view, seat);
      bench = seat;
    }
    if (who === robot) painters.drawRobot?.(x, seat ? robotAt(robot, seat) : robot, t);
    else painters.drawPassenger?.(x, seat ? personAt(who as Passenger, seat, i) : (who as Passenger), t, i);
  }
}

export const hasActors = ({ passengers, robot }: View, noRobot: boolean): boolean =>
  !!passengers?.length || (!!robot && !noRobot);
