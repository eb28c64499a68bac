// Where the robot stands in the strip: on the ground, on the deck of a scaffold, on a roof or on his bench. The game knows one column for
// both layouts; on the strip's platform far more stands beside him, and wherever he stops he wants to be seen.
import { clamp } from '../../../art/kit';
import { CONFIG } from '../../../core/config';
import { onNewGame } from '../../../core/new-game';
import type { RobotBody, View } from '../../../core/records/view';
import { TALL_W, W } from '../../surface';
import { S16 } from '../../traces';
import { mapX, WM, yZ } from '../metrics';
import { choreColumn, choreRow } from '../station/chores/table';
import { bedSpan, SLAY } from '../station/layout';
import { propX } from '../station/site-things';
import { onBench } from './robot-record';
import type { Stop } from './robot-way';
import { benchAt, roofY } from './roofs';
import { hisRoom } from './room';
import { robotDepth, rowOf, tallRow } from './rows';

const ROOFS = new Set<unknown>(['roof', 'depot']);
/** He is up on a ladder or a roof, or on his way there. In this picture that way is longer: he sets out on it at once, up and down. */
export const climbs = ({ anim, job, target, y }: RobotBody) => {
  const onTheWay = anim === 'b16_climb' && !job;
  return WM.sc === 'station' && ((onTheWay && ROOFS.has(target?.id)) || y < WM.ty0 - (onTheWay ? 5 : 3));
};

/** The rock garden lies past the platform's end. The game rakes it between these columns, so many apart here, and from this depth. */
const RAKES = { from: 32, to: 88, apart: 36, left: 24, z: 0.25 };
const gardenSpot = (garden: number, x: number): number =>
  Math.round(garden - RAKES.left + RAKES.apart * clamp((x - RAKES.from) / (RAKES.to - RAKES.from), 0, 1));

const WALKS = new Set(['walk', 'run']);

/** `dir`: he stands there and faces this way, whatever the game says; else 0. */
const place = { x: 0, y: 0, z: 0, dir: 0 };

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

/** Half the width of what would hide his legs; of the vegetable beds, of one. */
const HIDES: Readonly<Record<string, number | undefined>> = { veg_bed: 18, tea_table: 20, workbench: 20 };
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
}

/** Past the platform's end stands a food stall, as high as he is. */
const BEFORE_STALL = 18;

/** What he works at may stand a step aside of where the game has it, and he with it. */
function withHisWork({ target }: RobotBody): number {
  if (target?.kind !== 'prop') return 0;
  const id = target.id as string;
  const x = target.x ?? choreRow(id)?.x ?? 0;
  return (choreRow(id) ? choreColumn(id, x) : propX(id, x)) - mapX(x);
}

/** Where the game has him, in this picture: with his work, before he makes room for anybody. */
export const hisColumn = (robot: RobotBody): number => mapX(robot.x) + (WM.sc === 'station' ? withHisWork(robot) : 0);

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
/** Under the roof that he climbs, or has just climbed down from, he stands where he was on it. */
const isUnderRoof = ({ anim, target, holding }: RobotBody) =>
  anim === 'b16_climb' || (target?.id === 'roof' && !holding);
const isExact = (robot: RobotBody) =>
  !!robot.job ||
  isUnderRoof(robot) ||
  (!!robot.target && (!BESIDE.has(robot.target.kind) || robot.target.id === LANTERN));
/** The column at which he works, or will once he has walked there, and his place beside it. */
function hisPlace(view: View, robot: RobotBody): Stop {
  const { x, goal } = robot;
  const ends = goal != null && (WALKS.has(robot.anim) || Math.abs(goal - x) < THERE);
  stop.x = mapX(ends ? goal : x) + withHisWork(robot);
  stop.seen = Math.min(isExact(robot) ? stop.x : hisRoom(view, stop.x, robot.target), SLAY.pc1 - BEFORE_STALL);
  return stop;
}
const stop: Stop = { x: 0, seen: 0, hurries: false };
/** He stops so near to where he is going. */
const THERE = 2;

/** Having stepped aside he turns to the thing that he works at. */
function turnToWork(robot: RobotBody): void {
  const { target } = robot;
  const way = target?.kind === 'prop' ? mapX(target.x) + withHisWork(robot) - place.x : 0;
  if (Math.abs(way) > HALF) place.dir = Math.sign(way);
}

/** Where he was last at something, and when. For so many seconds he may look up from it, and stays there. */
const busy = { x: Number.NaN, column: 0, t: 0, W: 0 };
const LOOKS_UP = 15;
onNewGame(() => {
  busy.x = Number.NaN;
});

const staysAt = (x: number, t: number): boolean => x === busy.x && W === busy.W && Math.abs(t - busy.t) < LOOKS_UP;

function stayAt({ t }: View, { x, target }: RobotBody): void {
  if (target) Object.assign(busy, { x, column: place.x, t, W });
  else if (staysAt(x, t)) {
    place.x = busy.column;
    busy.t = t;
  }
}

/** He mends the scratches of the night beside the door that has them. */
const BESIDE_DOOR = 15;
const scratchedDoor = ({ target, anim }: RobotBody) =>
  target?.kind === 'damage' && target.id === 'waiting_room' && !WALKS.has(anim) ? SLAY.anchors.waiting_room : undefined;

/** For a trip he goes to his train, and waits at its door. Come home, he looks back at it from where there is room. */
const boards = ({ target, ent }: RobotBody, { ride }: View) => target?.kind === 'train' && (!!ride || ent > 0);

/** So many columns he has stepped aside for others and for things. */
export const hisStep = (view: View, robot: RobotBody): number => placeRobot(view, robot).x - hisColumn(robot);

const sitsDown = ({ target, holding }: RobotBody) =>
  target?.id === 'bench' || (target?.id === 'tea_house' && holding === 'cup');

/** He sat there when he last stood still. */
let satOnBench = false;
onNewGame(() => {
  satOnBench = false;
});

/** The game sends him from one place to the next, and in this picture both are the bench on which he sits. */
export function staysSeated(robot: RobotBody): boolean {
  if (!WALKS.has(robot.anim)) satOnBench = WM.sc === 'station' && onBench(robot);
  return satOnBench && WALKS.has(robot.anim) && sitsDown(robot);
}

/** His feet and his depth in this picture. Read them at once. */
export function placeRobot(view: View, robot: RobotBody): Readonly<typeof place> {
  const z = robotDepth(robot);
  place.x = hisColumn(robot);
  place.y = z === null ? tallRow(robot.y) : rowOf(z);
  place.z = z ?? yZ(place.y);
  place.dir = 0;
  if (WM.sc !== 'station') return place;
  const high = robot.job?.high ?? 0;
  const bench = onBench(robot) || staysSeated(robot) ? benchAt(view) : null;
  const door = scratchedDoor(robot);
  const visits = robot.target?.kind === 'visit';
  if (high > 0 && S16.deck) place.y -= Math.round(high * S16.deck);
  else if (climbs(robot)) {
    place.y = roofY(place.x, Math.floor(tallRow(robot.y)) - Math.round(WM.ty0 - robot.y));
    place.z = 0;
  } else if (bench) {
    place.x = bench[0];
    place.y = bench[1];
    place.z = 0.5;
    stayAt(view, robot);
  } else if (door) {
    place.x = door - BESIDE_DOOR;
    place.dir = 1;
  } else if (robot.target?.kind === 'garden' && SLAY.anchors.garden) {
    if (!WALKS.has(robot.anim)) place.x = gardenSpot(SLAY.anchors.garden, robot.x);
    place.z = RAKES.z;
    place.y = rowOf(place.z);
  } else if (visits || (!boards(robot, view) && !WALKS.has(robot.anim))) {
    // To the night's yokai he goes straight.
    if (WALKS.has(robot.anim)) place.dir = robot.dir;
    place.x = visits ? hisRoom(view, mapX(CONFIG.LAYOUT.nightX), null) : hisPlace(view, robot).seen;
    turnToWork(robot);
    stayAt(view, robot);
    standHere(view, robot);
  } else if (robot.goalZ != null && Math.abs(robot.goal! - robot.x) < THERE) {
    // Only his depth is missing: he goes straight to the row on which he will stand.
    const { x } = place;
    const end = hisStop(view, robot);
    if (!end || end.hurries) return place;
    place.x = end.seen;
    place.z = robotDepth(robot, robot.goalZ)!;
    standHere(view, robot);
    place.x = x;
  }
  return place;
}

/** His row on the column that he has, with his legs in sight. */
function standHere(view: View, robot: RobotBody): void {
  beforeThings(view, robot);
  place.y = behindBeds(place.x, rowOf(place.z));
  place.z = yZ(place.y);
}

/** Where his walk along the platform ends, if that is known: he goes straight to the place that he will have there. */
export function hisStop(view: View, robot: RobotBody): Stop | null {
  const { goal, target } = robot;
  const walks = WM.sc === 'station' && WALKS.has(robot.anim) && !climbs(robot);
  if (!walks || goal == null || target?.kind === 'visit') return null;
  const end = hisPlace(view, robot);
  end.hurries = boards(robot, view) || goal > TALL_W;
  if (end.hurries) end.seen = end.x;
  if (target?.kind === 'garden' && SLAY.anchors.garden) end.seen = gardenSpot(SLAY.anchors.garden, goal);
  if (!target && staysAt(goal, view.t)) end.seen = busy.column;
  if (sitsDown(robot)) end.seen = benchAt(view)?.[0] ?? end.seen;
  return end;
}
