// Where the robot stands in the strip: on the ground, on the deck of a scaffold, on a roof or on his bench. The game knows one column for
// both layouts; on the strip's platform far more stands beside him, and wherever he stops he wants to be seen.
import type { RobotBody, View } from '../../../core/records/view';
import { S16 } from '../../traces';
import { mapX, WM, yZ } from '../metrics';
import { choreColumn, choreRow } from '../station/chores/table';
import { bedSpan, cabDoorW, SLAY } from '../station/layout';
import { stepInStrip } from '../station/site-things';
import { onBench } from './robot-record';
import { benchAt, roofY } from './roofs';
import { robotDepth, rowOf, tallRow } from './rows';

/** He is up on a ladder or a roof. */
export const climbs = (robot: RobotBody) => WM.sc === 'station' && robot.y < WM.ty0 - 4;

/**
 * Where the game has him beside his train, beds, benches and the station's name are in the way here: he tends its front end, which
 * stands free. The tall column of his first spot, his place here from the cab's door on, the share of the way between spots, and the depth.
 */
const AT_TRAIN = { from: 40, to: -12, share: 0.15, z: 0.9 };

/** He cleans or mends his train. On his way into it he has a car for his target. */
const tendsTrain = ({ target }: RobotBody) => target?.kind === 'train' && target.car === undefined;

const besideTrain = (x: number) => cabDoorW() + mapX(AT_TRAIN.to + AT_TRAIN.share * (x - AT_TRAIN.from)) - mapX(0);

const WALKS = new Set(['walk', 'run']);
const place = { x: 0, y: 0, z: 0 };

/** Half his width, and the rows by which a flower bed rises before whoever stands at the platform's front edge. */
const HALF = 10;
const BED_TOP = 9;

/** One step back from a flower bed, which would hide his legs. */
function behindBeds(x: number, y: number): number {
  const free = WM.f1 + 3 - BED_TOP;
  if (y <= free) return y;
  for (let i = 0; i < SLAY.beds.length; i++) {
    const [from, to] = bedSpan(i);
    if (x + HALF > from && x - HALF < to) return free;
  }
  return y;
}

/** Half the width of what would hide his legs; of the vegetable beds, of one. */
const HIDES: Readonly<Record<string, number | undefined>> = { veg_bed: 18, tea_table: 20, workbench: 20, gifts13: 16 };
const BEFORE_ALL = 0.5;

function beforeThing(id: string, x: number, n = 1): void {
  const away = Math.abs(place.x - choreColumn(id, x));
  if (away < (HIDES[id] ?? 0) * n + HALF) place.z = Math.min(place.z, BEFORE_ALL);
}

/** Unless it is his work he stands before a thing, not behind it. */
function beforeThings({ station }: View, { target }: RobotBody): void {
  for (const { id, x, beds } of station?.props ?? []) {
    if (HIDES[id] && id !== target?.id) beforeThing(id, x, beds?.length || 1);
  }
  if (station?.gifts13?.length) beforeThing('gifts13', choreRow('gifts13')!.x);
}

/** Past the platform's end stands a food stall, as high as he is. */
const BEFORE_STALL = 18;

/** What he works at stands a step aside of where the game has it, and he with it. */
function withHisWork({ target }: RobotBody): number {
  const row = choreRow(target?.id as string);
  if (!row) return target?.kind === 'prop' ? stepInStrip(target.id as string) : 0;
  const x = target?.x ?? row.x;
  return choreColumn(target!.id as string, x) - mapX(x);
}

/** His feet and his depth in this picture. Read them at once. */
export function placeRobot(view: View, robot: RobotBody): Readonly<typeof place> {
  const z = robotDepth(robot);
  place.x = mapX(robot.x) + (WM.sc === 'station' ? withHisWork(robot) : 0);
  place.y = z === null ? tallRow(robot.y) : rowOf(z);
  place.z = z ?? yZ(place.y);
  if (WM.sc !== 'station') return place;
  const high = robot.job?.high ?? 0;
  const bench = onBench(robot) ? benchAt(view) : null;
  if (high > 0 && S16.deck) place.y -= Math.round(high * S16.deck);
  else if (climbs(robot)) {
    place.y = roofY(place.x, Math.floor(tallRow(robot.y)) - Math.round(WM.ty0 - robot.y));
    place.z = 0;
  } else if (bench) {
    place.x = bench[0];
    place.y = bench[1];
    place.z = 0.5;
  } else if (tendsTrain(robot)) {
    place.x = besideTrain(robot.x);
    place.z = AT_TRAIN.z;
    place.y = rowOf(place.z);
  } else if (robot.target?.kind !== 'train' && !WALKS.has(robot.anim)) {
    place.x = Math.min(place.x, SLAY.pc1 - BEFORE_STALL);
    beforeThings(view, robot);
    place.y = behindBeds(place.x, rowOf(place.z));
    place.z = yZ(place.y);
  }
  return place;
}
