// Who stands on the ground of the strip's station and fields, the far before the near: passengers, residents, the robot, the props of his
// chores, the things of the building sites. Each is told where he stands in this picture, and drawn at the size of his row.
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import type { Passenger, RobotBody, View } from '../../../core/records/view';
import { TO_DOOR } from '../../../data/station-scene';
import { CHORE, frame, S16, type SiteItem } from '../../traces';
import type { RobotLike } from '../../types';
import { depthSet, hitAdd, mapX, WM, yZ, zS, zY } from '../metrics';
import { choreDraw } from '../station/chores/draw';
import type { ChoreEntry } from '../station/chores/entries';
import { drawResident, RESIDENTS, type ResidentFigure } from '../station/residents';
import { s16Draw } from '../station/sites/things';
import { hasProp } from '../station/station-state';
import { onTheSteps } from '../trains/boarding';
import { personKey, seenAt, stepsTo, stepTo, type Who } from './aside';
import { beginDepth, endDepth, scalesItself } from './depth';
import { acOk, drawPassenger, withoutSeat } from './people';
import { drawRobot, robotHit } from './robot';
import { copyRobot } from './robot-copy';
import { hisSeat, hisStop, placeRobot } from './robot-place';
import { smoothWay } from './robot-way';
import { facesHim, makeRoom } from './room';
import { passengerDepth, ROBOT_REACH, rowOf, seenAtEnds, tallRow } from './rows';

type Actor = (Passenger | RobotBody | ChoreEntry | SiteItem | ResidentFigure) & { wy?: number };

/**
 * Draws the robot of a view with his feet at a point of this picture. With `dir` he stands there and faces that way, even while the game has him
 * walk from one spot to the next.
 */
export function wRobot(ctx: Ctx, robot: Partial<RobotBody>, x: number, y: number, t: number, dir = 0): RobotLike {
  const him = copyRobot(robot);
  if (dir) {
    him.dir = dir;
    if (him.anim === 'walk' || him.anim === 'run') him.anim = 'idle';
  }
  him.x = x;
  him.y = y;
  drawRobot(ctx, him, t);
  robotHit();
  return him;
}

const people: Partial<Passenger>[] = [];

/** Draws a passenger with the feet at a point of this picture; `i` is his place in the frame. */
export function wPassenger(
  ctx: Ctx,
  p: Partial<Passenger>,
  x: number,
  y: number,
  t: number,
  i: number,
  z: number,
): void {
  const key = personKey('passenger', p);
  const way = stepsTo(key);
  people[i] ??= {};
  const at = people[i];
  at.id = p.id;
  at.sid = p.sid;
  at.look = p.look;
  at.dir = way || facesHim(key, x, p.anim) || p.dir;
  at.anim = way ? 'walk' : p.anim;
  at.seat = p.seat;
  at.x = x;
  at.y = y;
  at.z = z;
  drawPassenger(ctx, at, t);
  hitAdd('passenger', p.id ?? i, round(x) - 9, round(y) - 29, 18, 30);
}

const actors: Actor[] = [];
/** Where the passengers of this frame stand. */
const columns = new WeakMap<Passenger, number>();
/** Left of this column of the game a table is waited at, and its seats are its own matter. */
const TABLE_ENDS = 72;
const goalOf = ({ state, tx }: Passenger, { station }: View) =>
  state !== 'leave' && tx >= (hasProp(station, 'tea_table') ? TABLE_ENDS : 0) ? mapX(tx) : null;
const boards = ({ state, brd }: Passenger) => state === 'leave' && typeof brd === 'number';
/** So many columns of the picture he makes up for in a second at most. */
const MAKES_UP = 60;
/** From wherever he has made room for others he comes to the door when the game has him there, and doesn't rush before. */
function toDoor(p: Passenger, key: Who, t: number): number {
  const X = mapX(p.x);
  const seconds = Math.max(1, Math.abs(p.x - p.brd!)) / TO_DOOR;
  return stepTo(key, X, 0, t, false, Math.min(MAKES_UP, Math.abs(seenAt(key, X) - X) / seconds));
}
const isChore = (a: Actor): a is ChoreEntry => 'ch' in a;
const isResident = (a: Actor): a is ResidentFigure => 'resident' in a;
const isSiteItem = (a: Actor): a is SiteItem => 's16' in a;

/** Sorts by row without a list of its own; who came first stays behind whom he shares a row with. */
function insert(actor: Actor): void {
  const row = actor.wy ?? 0;
  let i = actors.length;
  actors.push(actor);
  while (i > 0 && (actors[i - 1].wy ?? 0) > row) {
    actors[i] = actors[i - 1];
    i--;
  }
  actors[i] = actor;
}

/** Who walks by so near passes behind him while he stands. */
const PASSING = 16;

/** Near enough that a holiday's things would hide him: they are as high as he is. Farther away nobody sees on which side of him they are. */
const BESIDE_HIM = 34;

function gather(view: View, t: number): void {
  const { passengers, robot } = view;
  const station = WM.sc === 'station';
  actors.length = 0;
  // The column on which one sees him, and the same only while he stands.
  let [at, him] = [Number.NEGATIVE_INFINITY, Number.NEGATIVE_INFINITY];
  if (robot && !(station && (robot.ent ?? 0) > 0)) {
    const { x, y, z } = placeRobot(view, robot);
    const seen = smoothWay(x, y, t, hisStop(view, robot));
    at = seen.x;
    // On a roof he has no depth. Half a row more: on the same row he stands before the others.
    robot.wy = (robot.up ? tallRow(robot.y) : rowOf(seen.z ?? z)) + 1;
    if (station && !robot.anim?.startsWith('walk')) him = at;
    insert(robot);
  }
  for (const p of passengers) {
    if (p.ent > 0) continue;
    const z = passengerDepth(p);
    p.wy = (z === null ? tallRow(p.y) : rowOf(z)) + 0.5;
    const key = personKey('passenger', p);
    const X = boards(p)
      ? toDoor(p, key, t)
      : makeRoom(key, mapX(p.x), t, withoutSeat(p) ? 'idle' : p.anim, goalOf(p, view));
    columns.set(p, X);
    if (Math.abs(X - him) < PASSING) p.wy = Math.min(p.wy, robot!.wy! - 1);
    insert(p);
  }
  if (!station) return;
  for (let i = 0; i < CHORE.n; i++) {
    const chore = CHORE.list[i];
    chore.wy = zY(chore.z) + chore.dy;
    // They are low and long: people pass before them, not through them.
    if (chore.p.id === 'veg_bed') chore.wy = Math.min(chore.wy, WM.f0);
    const hides = chore.p.id === 'fest13' && robot && Math.abs(at - chore.X) < BESIDE_HIM;
    if (hides) chore.wy = Math.min(chore.wy, (robot.wy ?? chore.wy) - 1);
    insert(chore);
  }
  for (let i = 0; i < S16.n; i++) insert(S16.items[i]);
  for (const resident of RESIDENTS) insert(resident);
}

/** Where he was last seen to look. */
let faced = 0;

function drawHim(ctx: Ctx, view: View, robot: RobotBody, t: number): void {
  const { x, y, z, dir } = placeRobot(view, robot);
  const stop = hisStop(view, robot);
  const seen = smoothWay(x, y, t, stop);
  // He waits where he will be seen anyhow until the game has him there, too, and doesn't turn meanwhile.
  const waits = !!stop && !seen.gait && Math.abs(stop.seen - seen.x) < 1 && Math.abs(y - seen.y) <= 1;
  if (!waits) faced = dir || seen.dir || robot.dir;
  const sits = waits && hisSeat(view, robot);
  const shown: Partial<RobotBody> = sits ? { ...robot, anim: robot.holding === 'cup' ? 'sit' : 'rest' } : robot;
  const onto = beginDepth(ctx, seen.x, seen.y, seen.z ?? z, ROBOT_REACH);
  try {
    wRobot(onto, shown, x, y, t, dir || (waits ? faced : 0));
  } finally {
    endDepth();
  }
}

/** From the feet to above the head. */
const TALL = 20;
/** Above the head of the passenger who talks with the robot; written by every picture of the platform. */
export const SPEAKER = { seen: false, x: 0, y: 0 };

const talksWithHim = ({ id, state }: Passenger, { paxSay }: View) =>
  paxSay ? paxSay.who === id : state === 'talk' || state === 'bow';

function drawPerson(ctx: Ctx, view: View, p: Passenger, t: number, i: number): void {
  const seen = seenAtEnds(p);
  if (!seen) return;
  const x = columns.get(p) ?? mapX(p.x);
  const deep = passengerDepth(p);
  const y = deep === null ? tallRow(p.y) : rowOf(deep);
  const z = deep ?? yZ(y);
  if (talksWithHim(p, view)) {
    SPEAKER.seen = true;
    SPEAKER.x = x;
    SPEAKER.y = y - TALL * zS(z);
  }
  // Those with a rig bring their own smaller pictures.
  const onto = beginDepth(ctx, x, y, acOk('person') ? 0 : z);
  onto.globalAlpha = seen;
  try {
    wPassenger(onto, p, x, y, t, i, z);
  } finally {
    onto.globalAlpha = 1;
    endDepth();
  }
}

function drawActor(ctx: Ctx, view: View, t: number, i: number): void {
  const actor = actors[i];
  if (actor === view.robot) drawHim(ctx, view, view.robot, t);
  else if (isChore(actor)) choreDraw(ctx, actor, t);
  else if (isSiteItem(actor)) s16Draw(ctx, actor, t);
  else if (isResident(actor)) drawResident(ctx, view, actor, t);
  else drawPerson(ctx, view, actor as Passenger, t, i);
}

/** Draws everybody who stands on the ground of the station or the fields. */
export function wActors(ctx: Ctx, view: View, t: number): void {
  depthSet(WM.f1, WM.f0);
  gather(view, t);
  SPEAKER.seen = false;
  const { scene } = frame;
  // The bench of the tall station isn't here.
  frame.scene = 'wide';
  try {
    let i = 0;
    while (i < actors.length && (actors[i].wy ?? 0) <= WM.f0) drawActor(ctx, view, t, i++);
    if (WM.sc === 'station') onTheSteps(ctx, view, t);
    while (i < actors.length) drawActor(ctx, view, t, i++);
  } finally {
    frame.scene = scene;
  }
}

/** Passers-by who would hide the robot, a few rows before him. */
const HIDING: ReadonlySet<string | undefined> = new Set(['tf', 'cy', 'pax', 'tr', 'ani']);

/** Of a car or board so near to him some is before him. */
const BEYOND_IT = 30;

/** Moves the robot of a sorted list before those who would walk right in front of him, but not before his own table, nor what he is beyond. */
export function robFront(list: { kind?: string; x: number; wy: number }[], robot: unknown): void {
  const from = list.indexOf(robot as (typeof list)[number]);
  if (from < 0) return;
  const him = list[from];
  let to = from;
  for (let i = from + 1; i < list.length; i++) {
    const { kind, x, wy } = list[i];
    if (kind === 'st14' || (kind === 'amid' && Math.abs(x - him.x) < BEYOND_IT)) break;
    if (HIDING.has(kind) && wy <= him.wy + 6 && Math.abs(x - him.x) < 11) to = i;
  }
  for (let i = from; i < to; i++) list[i] = list[i + 1];
  list[to] = him;
}
scalesItself(wPassenger, () => acOk('person'));
