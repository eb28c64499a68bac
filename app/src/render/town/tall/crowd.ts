// The people of the full window's streets: fourteen walkers who go round and round, the robot and who walks with him. They are drawn by
// depth, whoever stands farther up the picture first.
import { deer as plainDeer } from '../../../art/animals';
import { clamp, hash } from '../../../art/kit';
import { flipped } from '../../../art/pixels';
import type { Ctx, Surface } from '../../../art/surface';
import type { PersonLook } from '../../../core/records/look';
import type { View, WalkerView } from '../../../core/records/view';
import { wrap } from '../../../core/wrap';
import { robotLamps } from '../../light/lamps';
import { flushWx } from '../../light/moving-layer';
import { seenAtEdge, widerThanScene } from '../../page/box';
import { shared } from '../../page/shared';
import { copyRobot } from '../../scenery/mirror';
import { oval } from '../../scenery/oval';
import { drawAnimalAt, walking as walkingAnimal } from '../../shared/figures/animals';
import { acAnimal, drawPassenger } from '../../shared/figures/people';
import { drawShare } from '../../shared/figures/robot-share';
import { arcPerson } from '../../shared/moments/holidays/person';
import { B, TALL_W, Wx } from '../../surface';
import type { RobotLike } from '../../types';
import { mirrorFigure } from '../../weather/wet-mirror';
import { companySeen } from '../company';
import { placeFind, toBeSeen } from '../find-place';
import { comeAlong, goesAside, onHisWay } from '../on-foot';
import { draw14 } from '../own-stall/draw';
import { findTable, rowPastTable } from '../own-stall/pass-behind';
import { passEachOther, rowBehind } from '../passing';
import { type Deer, inStreet, nobodyYet, seenOf, stroll, strollFrom } from '../pieces';
import { rests, type TownAnimal } from './animals';
import { AT_BOARD, BEHIND, rowAboveSigns, rowPastBoard } from './board';
import { type StallThing, stallRow, stallShift, stallThings, things } from './own-stall';
import { freeGround, onStreet } from './room';
import { seamNear } from './slots';
import { ASIDE, standClear } from './stand-clear';
import { insideScene, shareSeen } from './street-end';

export interface Walker {
  kind: 'walker';
  /** His place among the fourteen: face and clothes are his own for as long as he is here. */
  i: number;
  /** Look. */
  v: number;
  /** Pixels a second, and the way. */
  sp: number;
  way: number;
  /** Where he set out. */
  x0: number;
  dir: number;
  /** Share of the street's depth. */
  ly: number;
  x: number;
  y: number;
  f: number;
  /** Near the end of where people can walk he fades. */
  alpha: number;
  /** Whom of the game's own people he is, as long as he is in the picture; empty for somebody else. */
  who: string;
  look: PersonLook | null;
}
interface Companion {
  kind: 'companion';
  id: string;
  x: number;
  y: number;
  dir: number;
  anim: string;
  /** How much of him or her is seen. */
  alpha: number;
}
export type Figure = Walker | Companion | Deer | StallThing | TownAnimal | ReturnType<typeof copyRobot<RobotLike>>;

export const CROWD: readonly Walker[] = Array.from({ length: 14 }, (_, i) => ({
  kind: 'walker',
  i,
  v: i % 8,
  sp: 6 + 7 * hash(1.7 * i),
  way: hash(3.1 * i) > 0.5 ? 1 : -1,
  x0: 260 * hash(9.1 * i),
  dir: 1,
  ly: hash(5.7 * i),
  x: 0,
  y: 0,
  f: 0,
  alpha: 1,
  who: '',
  look: null,
}));

/** Those whom the strip shows in this street: whoever changes the window finds them again. */
let known: readonly WalkerView[] = [];
function becomesKnown(walker: Walker): void {
  const one = known[walker.i];
  walker.who = one?.id ?? '';
  walker.look = one?.look ?? null;
}

/** Walkers come in on one side and leave on the other, forty pixels outside the picture. */
const LOOP = 260;
const OUTSIDE = 40;

/** The moment of the street to which they have come. */
const walked = { place: '', t: Number.NaN };
const LONGEST_GAP = 1;

/** In a wide window the street goes on beside the scene, and people only in it: so many columns before its end each of them turns round. */
const turnsAt = ({ i }: Walker) => 15 + 24 * hash(3.1 * i + 2);

function placeInside(who: Walker, t: number): void {
  const end = turnsAt(who);
  const length = TALL_W - 2 * end;
  const gone = wrap((2 * length * who.x0) / LOOP + who.sp * t, 2 * length);
  who.dir = gone < length ? 1 : -1;
  who.x = end + (gone < length ? gone : 2 * length - gone);
}

/** Where he stands, and how much they hurry past there by now: nobody loiters behind his back. */
const passed = { x: 0, share: 0 };
/** From so many columns before him on, until so many after him. */
const HURRY = { columns: 70, power: 0.6, ease: 0.03 };
/** Shares a second. */
const MINDS_HIM = 0.8;

/** How far along somebody is who would be at `way` of it: he dawdles a little first, and afterwards again. */
function hurried(way: number): number {
  const { columns, power, ease } = HURRY;
  const share = Math.abs(way) / columns;
  if (share >= 1) return way;
  const from = ease ** power;
  return (Math.sign(way) * columns * ((share + ease) ** power - from)) / ((1 + ease) ** power - from);
}

function mindHim(him: Person | null, dt: number): void {
  const stands = him !== null && !onHisWay(him.anim);
  if (stands && (passed.share === 0 || Math.abs(him.x - passed.x) < 1)) passed.x = him.x;
  const goal = stands && passed.x === him.x ? 1 : 0;
  passed.share += clamp(goal - passed.share, -MINDS_HIM * dt, MINDS_HIM * dt);
}

function hurryPast(who: Walker): void {
  const way = (who.x - passed.x) * who.dir;
  who.x += passed.share * (hurried(way) - way) * who.dir;
}

/** Where each of them is in this moment. */
function walkOn(place: string, t: number, him: Person | null): void {
  const gap = t - walked.t;
  const anew = walked.place !== place || !(gap >= 0 && gap < LONGEST_GAP);
  Object.assign(walked, { place, t });
  mindHim(him, anew ? 1 / MINDS_HIM : gap);
  const wider = widerThanScene();
  for (const who of CROWD) {
    if (anew || who.x < -HALF || who.x > TALL_W + HALF) becomesKnown(who);
    if (wider) placeInside(who, t);
    else {
      who.dir = who.way;
      who.x = wrap(who.x0 + who.way * who.sp * t, LOOP) - OUTSIDE;
    }
    if (passed.share) hurryPast(who);
  }
}

/** How many of at most `most` are about. */
export const crowdSize = (share: number | undefined, usual: number, most: number, extra: number): number =>
  Math.min(CROWD.length, Math.round(clamp(share ?? usual, 0, 1) * most + extra));

/** Animals of this frame: they join the others once all have gone round each other. */
const others: (TownAnimal | Deer)[] = [];
export const meets = (one: TownAnimal | Deer): void => void others.push(one);

type Passer = Walker | TownAnimal | Deer | StallThing | Companion;
/** What nobody passes before: the robot, and what lies so many more rows before whoever passes. */
let seenMost: Person | null = null;
let seen: ReturnType<typeof toBeSeen> = [];
const CLEAR = 3;
const rows = {
  rowOf: ({ y }: Passer) => y,
  past(one: Passer, row: number) {
    if ('kind' in one && STAND.has(`${one.kind}`)) return row;
    let at = row;
    if ('v' in one) {
      if (seenMost) at = rowBehind(at, one.x - seenMost.x, seenMost.y);
      at = rowPastTable(at, one.x);
    }
    for (const { x, wy } of seen) at = rowBehind(at, one.x - x, wy - CLEAR);
    return rowPastBoard(at, one.x);
  },
  put(one: Passer, row: number) {
    if ('v' in one || 'pose' in one || one.kind === 'animal') one.y = Math.round(row);
  },
  stands(one: Passer) {
    if ('v' in one) return false;
    if ('pose' in one) return one.pose !== 'walk';
    return one.kind !== 'animal' || rests(one as TownAnimal);
  },
};
const walkers: Walker[] = [];
const passers: Passer[] = [];
const STAND: ReadonlySet<string> = new Set(['cu14', 'caller', 'arc13', 'companion', 'robot']);
const grounded = (one: TownAnimal | Deer) => 'pose' in one || one.src.anim !== 'fly';

/** The robot, or nobody. */
interface Person {
  x: number;
  y: number;
  dir?: number;
  anim?: string;
}

/** Half the width of whoever stands there, and of the robot. */
const [HALF, HIS_HALF] = [9, 11];
/** His own stall. */
const STALL = { middle: 2, half: 20 };

/** Once he is in the street: what is taken before animals choose their places. */
export function beginRoom(view: View, him: Person | null): void {
  others.length = 0;
  known = view.town?.walkers ?? [];
  onStreet.clear();
  if (him && !onHisWay(him.anim)) onStreet.take(him.x, HIS_HALF);
  seen = toBeSeen(view);
  for (const { x } of seen) onStreet.take(x, HALF);
  for (const one of cast) {
    if (!('kind' in one) || one.kind === 'robot') continue;
    if (one.kind === 'st14') onStreet.take(one.x + STALL.middle, STALL.half);
    else if (STAND.has(`${one.kind}`)) onStreet.take(one.x, HALF);
  }
}

const present = nobodyYet(CROWD.length);

/** The first `n` of them between these rows: they go round each other and the animals, and whoever passes the robot goes behind him. */
export function crowd(
  n: number,
  [top, bottom]: readonly [number, number],
  t: number,
  place: string,
  him: Person | null,
): readonly Walker[] {
  // Elsewhere some of them are always on their way outside the picture.
  const here = widerThanScene() ? Math.round((n * TALL_W) / LOOP) : n;
  walkOn(place, t, him);
  walkers.length = passers.length = 0;
  // A landmark is seen in a view of its own.
  inStreet(present, `${place} ${top}`);
  for (const who of CROWD) {
    const share = seenOf(present, who.i, here, t);
    if (share === 0) continue;
    who.y = Math.round(top + who.ly * (bottom - top));
    who.alpha = share * seenAtEdge(who.x);
    walkers.push(who);
    passers.push(who);
  }
  for (const one of others) if (grounded(one)) passers.push(one);
  for (const one of cast) if ('kind' in one && STAND.has(`${one.kind}`)) passers.push(one as StallThing);
  seenMost = him;
  findTable(cast, ({ y }) => y);
  passEachOther(passers, rows, [top, bottom], t);
  return walkers;
}

const cast: Figure[] = [];
export const emptyStreet = (): void => {
  cast.length = 0;
  his.nearest = null;
};

/** Sorts by feet; who came first stays behind whom he shares a row with. */
export function join(who: Figure): void {
  let i = cast.length;
  while (i > 0 && cast[i - 1].y > who.y) {
    cast[i] = cast[i - 1];
    i--;
  }
  cast[i] = who;
}

/** Rows between the near and the far end of the ground on which finds lie. */
const FINDS = 14;

/** Once everybody has found his way: the animals join the others, and a new find gets its place. */
export function endRoom(view: View, feet: number, edge: Surface): void {
  for (const one of others) join(one);
  const rowOf = (z: number) => feet + (0.5 - z) * FINDS;
  placeFind(view, rowOf, (x, row) => freeGround(edge, x, row));
}

/** How much is seen of him. */
let arrived = 1;

/** The row on which he stands in this street, himself while he is nearer than its edge, the game's column for him, and his own. */
const his = { row: 0, edge: null as Surface | null, nearest: null as RobotLike | null, X: 0, x: 0 };
const ROWS_A_SECOND = 40;
/** So near to his place there he is past the board. */
const PAST = 9;

/** To the request board he comes over the pavement, not behind it, and goes back again. Answers how he walks there, unless he has arrived. */
function goToRow(
  him: RobotLike,
  street: number,
  edge: Surface,
  atBoard: boolean,
  dt: number,
): RobotLike['anim'] | null {
  const row = !atBoard ? street : him.x < AT_BOARD.x - PAST ? Math.min(street, BEHIND) : AT_BOARD.row;
  if (his.edge !== edge) Object.assign(his, { row, edge });
  const left = row - his.row;
  his.row += clamp(left, -ROWS_A_SECOND * dt, ROWS_A_SECOND * dt);
  him.y = Math.round(his.row);
  his.nearest = his.row > Math.max(street, BEHIND) ? him : null;
  return left ? (left > 0 ? 'walk_down' : 'walk_up') : null;
}

const standing = {} as RobotLike;
const walking = {} as RobotLike;

/** He is on a walk. */
let strolls = false;
/** A walk that begins or ends in the same street leads on from where he is seen; answers whether it does so now. */
function walksOn(walks: boolean, edge: Surface): boolean {
  const turns = strolls !== walks && ASIDE.edge === edge;
  strolls = walks;
  return turns;
}

/** The robot as he trades or stands in the street, between two stalls if it has any, or with his own; the game's own row counts where it has
 * one here. */
export function streetRobot(view: View, feet: number, edge: Surface, dt: number, stalls = true): Figure | null {
  const { robot } = view;
  stallThings(view, feet, join);
  friend.anim = 'idle';
  joinFriend(view);
  if (!robot) return null;
  const him = copyRobot(standing, robot);
  const { town } = view;
  const stall = town?.stall;
  const shift = town ? stallShift(town) : 0;
  const leaves = !!view.ride;
  if (stall) him.x += shift;
  else if (!leaves) him.x = insideScene(him.x);
  arrived = shareSeen(robot.x, leaves);
  if (him.anim === 'work') him.anim = 'trade';
  const goal = robot.goal ?? null;
  const { target } = robot;
  const atBoard = target?.kind === 'board' && !!town?.board;
  let steps: RobotLike['anim'] | null = null;
  if (robot.y > 200) him.y = robot.y;
  else steps = goToRow(him, stall ? stallRow(feet) : feet, edge, atBoard, dt);
  const place = atBoard ? AT_BOARD.x : stalls ? seamNear : null;
  if (walksOn(false, edge)) ASIDE.X = him.x;
  if (!stall) standClear(him, edge, dt, goal === null ? null : insideScene(goal), false, place);
  if (steps && !onHisWay(him.anim)) him.anim = steps;
  if (town && !stall && target?.kind === 'stall' && !onHisWay(him.anim)) him.dir = target.x < him.x ? -1 : 1;
  [his.X, his.x] = [robot.x + shift, him.x];
  comeAlong(things, his.X, his.x, goesAside(him, robot));
  return him;
}

/** On a walk through the street whoever has just spoken with him, and what lies there, stay where they were as he set out. */
export function streetStays(view: View, feet: number): void {
  stallThings(view, feet, join);
  comeAlong(things, his.X, his.x);
}

const friend: Companion = { kind: 'companion', id: '', x: 0, y: 0, dir: 1, anim: 'idle', alpha: 1 };
function joinFriend(view: View): void {
  friend.alpha = companySeen(view);
  if (friend.alpha > 0) join(friend);
}
/** A friend walks so many rows nearer than he, and where they turn passes behind his back: so near to him she is on his own row. */
const NEARER = 2;
const PASSING = 14;

/** A walk through the town: the robot on his stroll, and who goes with him. `turned`: a friend who waits looks back, also in a photo. */
export function walkParty(view: View, feet: number, edge: Surface, dt: number, turned = false): Figure {
  const { photo, passenger } = view.walk!;
  const setsOut = walksOn(true, edge);
  if (setsOut) strollFrom(ASIDE.at);
  const { x, dir, moving, friend: beside, passes } = stroll(dt, photo);
  const him = copyRobot(walking, view.robot);
  arrived = 1;
  Object.assign(him, { x, y: feet, dir, anim: moving ? 'walk' : photo ? 'happy' : 'idle' });
  him.mood ??= 0.5;
  if (setsOut) ASIDE.X = x;
  goToRow(him, rowAboveSigns(feet, x), edge, false, dt);
  // A photo is taken from where nothing hides him.
  standClear(him, edge, dt, null, photo);
  shared.walkY = feet;
  if (passenger) {
    friend.id = passenger;
    const walks = moving || passes;
    friend.x = him.x + beside;
    friend.y = him.y + clamp(Math.round(Math.abs(beside) - PASSING), -NEARER, NEARER);
    friend.dir = walks || (photo && !turned) ? dir : -Math.sign(beside);
    friend.anim = walks ? 'walk' : photo ? 'wave' : 'idle';
  }
  joinFriend(view);
  return him;
}

const DEER_ANIMS = { walk: 'walk', graze: 'eat', bow: 'eat', stand: 'idle' } as const;

function drawDeer(ctx: Ctx, { i, x, y, dir, pose, buck, f }: Deer, t: number): void {
  const state = { anim: DEER_ANIMS[pose], t, dir, id: DEER_IDS[i], variant: buck ? 1 : 0, moving: pose === 'walk' };
  if (acAnimal(ctx, x, y, 'deer', state)) return;
  const sprite = plainDeer(f, pose, buck);
  ctx.globalAlpha = 0.25;
  oval(ctx, x, y, 6, 1, '#1a1428');
  ctx.globalAlpha = 1;
  ctx.drawImage(dir < 0 ? flipped(sprite) : sprite, Math.round(x) - 8, y - 13);
}
const DEER_IDS = Array.from({ length: 6 }, (_, i) => `cdeer${i}`);

/** Right after they were drawn: wet paving shows their legs. */
export function mirrorEverybody(): void {
  for (const { x, y } of cast) mirrorFigure(x, y);
}

export const robotIsNearest = (): boolean => his.nearest !== null;

/** The robot at the request board, after the street's edge. */
export function drawNearest({ robot }: View, t: number): void {
  if (!his.nearest) return;
  drawShare(Wx, his.nearest, t, arrived);
  flushWx();
  robotLamps(B, robot);
}

/**
 * Draws everybody farther off than row `edge`, or `nearer` ones; walkers are drawn by the scene, which knows how its people look.
 */
export function drawStreet(
  ctx: Ctx,
  t: number,
  drawWalker: (who: Walker) => void,
  edge = Number.POSITIVE_INFINITY,
  nearer = false,
): void {
  for (const who of cast) {
    if (who.y >= edge !== nearer) continue;
    if ('pose' in who) drawDeer(ctx, who, t);
    else if (who.kind === 'robot') {
      if (who !== his.nearest) drawShare(ctx, who as RobotLike, t, arrived);
    } else if (who.kind === 'walker') drawWalker(who as Walker);
    else if (who.kind === 'companion') {
      ctx.globalAlpha = friend.alpha;
      drawPassenger(ctx, friend, t);
      ctx.globalAlpha = 1;
    } else if (who.kind === 'animal') {
      const { src, x, y, i, way } = who as TownAnimal;
      ctx.globalAlpha = seenAtEdge(x);
      drawAnimalAt(ctx, way ? walkingAnimal(src, way) : src, x, y, t, i);
      ctx.globalAlpha = 1;
    } else if (who.kind === 'arc13') arcPerson(ctx, who as StallThing, who.x, who.y, t);
    else draw14(ctx, who as StallThing, t);
  }
}
