// Where the robot stands in the strip: on the ground, on the deck of a scaffold, on a roof or on his bench. The game knows one column for
// both layouts; on the strip's platform far more stands beside him, and wherever he stops he wants to be seen.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import type { RobotBody, View } from '../../../core/records/view';
import { TALL_W, W } from '../../surface';
import { S16 } from '../../traces';
import type { XY } from '../../types';
import { mapX, WM, yZ } from '../metrics';
import { choreColumn, choreRow } from '../station/chores/table';
import { bedSpan, SLAY } from '../station/layout';
import { propX } from '../station/site-things';
import { Ground } from './ground';
import { hisRoom, lastColumn } from './his-room';
import { onBench } from './robot-record';
import { lastSeen, type Stop } from './robot-way';
import { benchAt, roofY } from './roofs';
import { robotDepth, rowOf, tallRow } from './rows';
import { takeLow } from './things';
import { together } from './together';

/** The column and the exact row of his feet, their depth, and the side to which he faces there, whatever the game says; else 0. */
interface Place {
  x: number;
  y: number;
  z: number;
  dir: number;
}
const onRow = (x: number, z: number): Place => ({ x, y: rowOf(z), z, dir: 0 });

const walks = ({ anim }: RobotBody) => anim === 'walk' || anim === 'run';

/** What he works at may stand a step aside of where the game has it, and he with it. */
function withHisWork({ target }: RobotBody): number {
  if (target?.kind !== 'prop') return 0;
  const id = target.id as string;
  const x = target.x ?? choreRow(id)?.x ?? 0;
  return (choreRow(id) ? choreColumn(id, x) : propX(id, x)) - mapX(x);
}

/** Where the game has him, in this picture: with his work, before he makes room for anybody. */
export const hisColumn = (robot: RobotBody, x = robot.x): number =>
  mapX(x) + (WM.sc === 'station' ? withHisWork(robot) : 0);

/** The bench on which he sits, or to which he walks to sit down. */
export function hisSeat(view: View, robot: RobotBody): XY | null {
  const { target, holding } = robot;
  const sits = walks(robot)
    ? target?.id === 'bench' || (target?.id === 'tea_house' && holding === 'cup')
    : onBench(robot);
  return sits ? benchAt(view) : null;
}

/** For a trip he goes to his train, and waits at its door; or he leaves the picture. Come home, he looks back at it from where there is room. */
function leaves(robot: RobotBody, { ride }: View): boolean {
  const { target, ent, goal } = robot;
  return (target?.kind === 'train' && (!!ride || ent > 0)) || (walks(robot) && (goal ?? 0) > TALL_W);
}

/** The rock garden lies past the platform's end. The game rakes it between these columns, so many apart here, and from this depth. */
const RAKES = { from: 32, to: 88, apart: 36, left: 24, z: 0.25 };
const gardenSpot = (garden: number, x: number): number =>
  Math.round(garden - RAKES.left + RAKES.apart * clamp((x - RAKES.from) / (RAKES.to - RAKES.from), 0, 1));

/** He mends the scratches of the night beside the door that has them. */
const BESIDE_DOOR = 15;
const scratchedDoor = ({ target }: RobotBody) =>
  target?.kind === 'damage' && target.id === 'waiting_room' ? SLAY.anchors.waiting_room : undefined;

/** Beside these he looks for room; to anything else he goes exactly. */
const BESIDE = new Set([
  'building',
  'passenger',
  'resident',
  'animal',
  'prop',
  'spot',
  'view',
  'damage',
  'train',
  'n20',
]);
/** What he has with him at night goes with him; the lanterns that he lights stay where they are. */
const LANTERN = 'andon';
/** Under the roof that he climbs he stands where he will be on it. */
const ROOF = 'roof';
const isExact = ({ job, target, holding }: RobotBody) =>
  !!job || (!!target && (!BESIDE.has(target.kind) || target.id === LANTERN || (target.id === ROOF && !holding)));

/**
 * Where he was last at something, and when: while the game leaves him there he stays where he is seen, whatever others do around him. For so
 * many seconds he may look up from it, too.
 */
const last = { x: Number.NaN, id: undefined as unknown, seen: 0, t: 0, W: 0 };
const LOOKS_UP = 15;
onNewGame(() => {
  last.x = Number.NaN;
});

function keptColumn(x: number, robot: RobotBody, { t }: View): number | null {
  const { target } = robot;
  const goesOn = target ? !walks(robot) && target.id === last.id : true;
  return goesOn && x === last.x && W === last.W && Math.abs(t - last.t) < LOOKS_UP ? last.seen : null;
}

/** The column on which he stands on his feet when the game has him at `x`. */
function columnAt(x: number, robot: RobotBody, view: View): number {
  const { target } = robot;
  const kept = keptColumn(x, robot, view);
  if (!target && kept !== null) return kept;
  if (target?.kind === 'visit') return hisRoom(view, mapX(CONFIG.LAYOUT.nightX), null, kept);
  const door = scratchedDoor(robot);
  if (door) return door - BESIDE_DOOR;
  const own = hisColumn(robot, x);
  if (isExact(robot)) return Math.min(own, lastColumn());
  return together(view, robot)?.his ?? hisRoom(view, own, target, kept);
}

/** Half his width, and the rows by which a flower bed rises before whoever stands at the platform's front edge. */
const HALF = 10;
const BED_TOP = 11;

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

const low = new Ground();
const BEFORE_ALL = 0.5;

/** Unless it is his work he stands before a thing that would hide his legs, not behind it. */
function beforeThings(x: number, z: number, { target }: RobotBody, view: View): number {
  low.clear();
  takeLow(low, view, target?.id);
  return low.isFree(x, HALF) ? z : Math.min(z, BEFORE_ALL);
}

/** Having stepped aside he turns to whoever is with him, or to the thing that he works at. */
function turnsTo(x: number, robot: RobotBody, view: View): number {
  const { target } = robot;
  const other = together(view, robot)?.theirs;
  if (other) return Math.sign(other - x);
  if (scratchedDoor(robot)) return 1;
  const way = target?.kind === 'prop' ? hisColumn(robot, target.x) - x : 0;
  return Math.abs(way) > HALF ? Math.sign(way) : 0;
}

function placeAt(x: number, z: number, robot: RobotBody, view: View): Place {
  const seat = hisSeat(view, robot);
  if (seat) return { x: seat[0], y: seat[1], z: 0.5, dir: 0 };
  const { garden } = SLAY.anchors;
  if (robot.target?.kind === 'garden' && garden) return onRow(gardenSpot(garden, x), RAKES.z);
  if (leaves(robot, view)) return onRow(hisColumn(robot, x), z);
  const column = columnAt(x, robot, view);
  const y = behindBeds(column, rowOf(beforeThings(column, z, robot, view)));
  return { x: column, y, z: yZ(y), dir: turnsTo(column, robot, view) };
}

/** Where he is seen once the game has him at its column `x`, in that depth. */
function stopAt(x: number, z: number, robot: RobotBody, view: View): Place {
  const place = placeAt(x, z, robot, view);
  const { target } = robot;
  if (target || x !== last.x) last.id = target?.id;
  Object.assign(last, { x, seen: place.x, t: view.t, W });
  return place;
}

/** The end of his walk along the platform, if that is known: he goes straight to the place that he will have there. */
function endOf(view: View, robot: RobotBody): Place | null {
  const { goal, goalZ } = robot;
  if (WM.sc !== 'station' || !walks(robot) || goal == null) return null;
  return stopAt(goal, robotDepth(robot, goalZ ?? robot.z) ?? yZ(tallRow(robot.y)), robot, view);
}

export function hisStop(view: View, robot: RobotBody): Stop | null {
  const end = endOf(view, robot);
  return end && { x: hisColumn(robot, robot.goal!), seen: end.x, hurries: leaves(robot, view) };
}

/** From so near his place he leaves the row on which one walks along the platform: from his bench to his tea there he doesn't get up. */
const TURNS_IN = 120;
/** So near to his goal he stops. */
const THERE = 2;

/** His feet and his depth in this picture: where he stands, or how far the game has him on his way. */
export function placeRobot(view: View, robot: RobotBody): Place {
  const { x, job, goal, up, anim } = robot;
  const z = robotDepth(robot) ?? yZ(tallRow(robot.y));
  const there = onRow(hisColumn(robot), z);
  if (WM.sc !== 'station') return there;
  if (job?.high && S16.deck) return { ...there, y: there.y - Math.round(job.high * S16.deck) };
  if (up) return { ...there, y: roofY(there.x, WM.f0), z: 0 };
  // On his way down from there, whatever he will do next.
  if (anim === 'b16_climb' && !job) return onRow(mapX(x), z);
  if (walks(robot)) {
    const end = endOf(view, robot);
    const turnsIn = end && Math.abs((lastSeen(view.t) ?? there.x) - end.x) <= TURNS_IN;
    return turnsIn ? { ...there, y: end.y, z: end.z } : there;
  }
  return stopAt(Math.abs((goal ?? Number.NaN) - x) < THERE ? goal! : x, z, robot, view);
}

/** So many columns he has stepped aside for others and for things. */
export const hisStep = (view: View, robot: RobotBody): number => placeRobot(view, robot).x - hisColumn(robot);
