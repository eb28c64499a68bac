// Getting in and out: who steps from the platform up to a door and vanishes in it, and who then sits at the window beside it. In the
// strip the line lies behind the platform, so whoever is still outside is drawn with the people there, and who stands in the doorway
// together with the train.
import { clamp, mix, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import type { Passenger, RobotBody, StationTrain, View } from '../../../core/records/view';
import { flushWx } from '../../light/moving-layer';
import { noteRobot, watchRobot } from '../../light/robot-light';
import { B, W, Wx } from '../../surface';
import { frame, RN21, robotDraw } from '../../traces';
import type { RobotLike } from '../../types';
import { personKey, stepTo } from '../figures/aside';
import { shownColumn } from '../figures/columns';
import { beginScale, endDepth } from '../figures/depth';
import { feetRow } from '../figures/footing';
import { drawPassenger, idSeed } from '../figures/people';
import { drawRobot, robotHit } from '../figures/robot';
import { copyRobot } from '../figures/robot-copy';
import { smoothWay } from '../figures/robot-way';
import { BY_THE_TRAIN, EDGE, ROBOT_REACH, rowOf } from '../figures/rows';
import { hitAdd, mapX, yZ, zS } from '../metrics';
import { wLay } from '../station/layout';
import { WSL } from '../station/still-layers';
import { count, type Door, doors, findDoors, nearest } from './doors';
import { doorway } from './doorway';
import { wTrainLights } from './lights';
import { ownLit, standingLit } from './own-lights';

/** Share of the way that leads up to the sill; the rest leads through the door. */
const UP = 0.62;
/** Rows from the sill down to the edge. */
const STEP = 11;
/** From the top of the robot's box down to his feet. */
const STANDS = 33;
const SHEET_W = 120;
const SHEET_H = 90;
const FOOT_X = 60;
const FOOT_Y = 70;
let sheet: Surface | null = null;

/**
 * Where someone at a door is, whether still on the platform, and how deep in the door; refilled for each. `walked` and `climbed`: his share of
 * the way to the platform's edge, and of the one from there.
 */
const step = { x: 0, y: 0, dir: 1, outside: false, inside: 0, walked: 0, climbed: 0 };

/** The column at which he is seen before he steps up: he may have made room for others. */
function columnOf(who: Passenger | RobotBody, t: number, wide: boolean): number {
  if (!wide) return shownColumn(who);
  return isRobot(who) ? mapX(who.x) : stepTo(personKey('passenger', who), mapX(who.x), 0, t, true);
}

function stepOf(who: Passenger | RobotBody, door: Door, out: boolean, t: number, wide: boolean): typeof step {
  const k = clamp(who.ent ?? 0, 0, 1);
  const up = Math.min(1, k / UP);
  const x = columnOf(who, t, wide);
  const walked = Math.min(1, k / EDGE);
  if (wide) {
    const edge = door.sill + STEP;
    const y = rowOf(BY_THE_TRAIN);
    step.x = x + (door.X - x) * walked;
    step.y = k < EDGE ? y + (edge - y) * walked : edge - STEP * Math.min(1, (k - EDGE) / (UP - EDGE));
  } else {
    step.x = x + (door.X - x) * up;
    step.y = feetRow(who) + (door.sill - feetRow(who)) * up;
  }
  step.outside = wide && k < EDGE;
  step.walked = walked;
  step.climbed = Math.max(0, (k - EDGE) / (1 - EDGE));
  step.inside = clamp((k - UP) / (1 - UP), 0, 1);
  const ahead = Math.sign(door.X - round(step.x)) * (out ? -1 : 1);
  step.dir = ahead || who.dir || 1;
  return step;
}

const person: Partial<Passenger> = { anim: 'walk', ent: 1 };
const him = { x: 0, y: 0 } as RobotLike;
const seen = { ...robotDraw };
const near = { ...RN21 };

function drawRobotAt(ctx: Ctx, robot: RobotBody, t: number, wide: boolean): void {
  Object.assign(seen, robotDraw);
  Object.assign(near, RN21);
  Object.assign(him, copyRobot(robot));
  him.x = step.x;
  him.y = step.y;
  him.dir = step.dir;
  him.anim = 'walk';
  him.z = undefined;
  him.target = him.look = null;
  // He may still be seen on his way to the place where the game has him.
  const { x, y } = wide ? smoothWay(step.x, step.y, t) : step;
  const onto = beginScale(ctx, x, y, wide ? zS(yZ(y)) : 1, ROBOT_REACH);
  try {
    drawRobot(onto, him, t);
  } finally {
    endDepth();
  }
  // The strip's camera goes with him to the door but doesn't climb in; a lamp that goes in lights nothing outside.
  if (wide) {
    robotDraw.y = Math.max(robotDraw.y!, round(rowOf(BY_THE_TRAIN)) - STANDS);
    robotDraw.lamp = null;
    if (!step.outside) robotDraw.eye = null;
  } else {
    Object.assign(robotDraw, seen);
    Object.assign(RN21, near);
  }
}

function drawPersonAt(ctx: Ctx, p: Passenger, t: number, wide: boolean): void {
  const { scene } = frame;
  person.id = p.id;
  person.sid = p.sid;
  person.look = p.look;
  person.dir = step.dir;
  person.x = step.x;
  person.y = step.y;
  person.z = wide ? BY_THE_TRAIN : 0;
  frame.scene = 'wide';
  try {
    drawPassenger(ctx, person, t);
  } finally {
    frame.scene = scene;
  }
}

const isRobot = (who: Passenger | RobotBody): who is RobotBody => !('state' in who);

function drawAt(ctx: Ctx, who: Passenger | RobotBody, t: number, wide: boolean): void {
  if (isRobot(who)) drawRobotAt(ctx, who, t, wide);
  else drawPersonAt(ctx, who, t, wide);
}

/** On the wall beside the open door, and over its edge. */
function hangNumber(ctx: Ctx, { number, nx, ny }: Door): void {
  if (number) ctx.drawImage(number, nx, ny);
}

const sheetAt = () => [round(step.x) - FOOT_X, round(step.y) - FOOT_Y] as const;

/** Draws him on the sheet, in the doorway in its shade. */
function drawAside(who: Passenger | RobotBody, t: number, wide: boolean, lit: boolean): Ctx {
  const { inside } = step;
  const [left, top] = sheetAt();
  sheet ??= new Surface(SHEET_W, SHEET_H);
  const aside = sheet.getContext();
  aside.setTransform(1, 0, 0, 1, -left, -top);
  sheet.px.fill(0);
  sheet.emptied();
  drawAt(aside, who, t, wide);
  if (inside <= 0) return aside;
  aside.globalCompositeOperation = 'source-atop';
  aside.globalAlpha = inside < 0.34 ? 0.3 : inside < 0.67 ? 0.55 : 0.8;
  R(
    aside,
    left + sheet.fromX,
    top + sheet.fromY,
    sheet.toX - sheet.fromX,
    sheet.toY - sheet.fromY,
    lit ? '#4a321e' : '#1c1622',
  );
  aside.globalAlpha = 1;
  aside.globalCompositeOperation = 'source-over';
  return aside;
}

/** Lays the sheet onto the picture, cut by the doorway in which he stands, as far as it is open. */
function layAside(ctx: Ctx, door: Door, open = door.w): void {
  const { inside } = step;
  // Soon the walls beside the door hide what is wider than it.
  const w = open < door.w ? open : round(26 + (door.w - 26) * Math.min(1, 5 * inside));
  ctx.save();
  if (inside > 0) {
    ctx.beginPath();
    ctx.rect(door.X - (w >> 1), door.y0, w, door.sill - door.y0 + 1);
    ctx.clip();
  }
  ctx.drawImage(sheet!, ...sheetAt());
  ctx.restore();
  if (inside > 0.34) hangNumber(ctx, door);
}

/**
 * Draws him on the moving layer, before what stands at his door. Nobody leaps through that: little by little the roof with the station's name
 * comes before him on his way to the platform's edge, and all the rest on his way from there, where he is drawn with the train, too.
 */
function pastThings(ctx: Ctx, who: Passenger, door: Door, t: number, lit: boolean): void {
  const aside = drawAside(who, t, true, lit);
  const [left] = sheetAt();
  const { plat } = wLay();
  if (WSL.props) {
    aside.globalCompositeOperation = 'destination-out';
    aside.globalAlpha = step.walked;
    aside.drawImage(WSL.props.c, left, 0, SHEET_W, plat, left, 0, SHEET_W, plat);
    aside.globalAlpha = 1;
    aside.globalCompositeOperation = 'source-over';
  }
  ctx.globalAlpha = 1 - step.climbed;
  layAside(ctx, door);
  ctx.globalAlpha = 1;
}

/** The door for someone who gets in or out: the one he was sent to, else the nearest. */
function doorOf(who: Passenger | RobotBody, wide: boolean): Door | null {
  const place = (x: number) => (wide ? mapX(x) : x);
  const i = isRobot(who) ? nearest(place(who.x), true) : nearest(place(who.brd ?? who.x), false);
  if (i >= 0) return doors[i];
  const cab = isRobot(who) ? -1 : nearest(place(who.x), true);
  return cab < 0 ? null : doors[cab];
}

const leavesTrain = (who: Passenger | RobotBody) => (isRobot(who) ? !!who.entOut : who.state === 'arrive');

/** Draws who is at a door: with `within` those who have left the platform, else those still on it, and the others as far as they are seen there. */
function atDoors(ctx: Ctx, view: View, t: number, wide: boolean, within: boolean): void {
  const lit = standingLit();
  const people = view.passengers;
  for (let i = 0; i <= people.length; i++) {
    const who = i < people.length ? people[i] : view.robot;
    if (!who || !((who.ent ?? 0) > 0)) continue;
    const door = doorOf(who, wide);
    if (!door) continue;
    const { inside, outside, x, y } = stepOf(who, door, leavesTrain(who), t, wide);
    if (!within && !isRobot(who)) pastThings(ctx, who, door, t, lit);
    if (outside === within) continue;
    if (inside > 0) {
      drawAside(who, t, wide, lit);
      layAside(ctx, door);
    } else if (within || isRobot(who)) drawAt(ctx, who, t, wide);
    if (isRobot(who)) robotHit();
    else hitAdd('passenger', who.id, round(x) - 9, round(y) - 29, 18, 30);
  }
}

/** A door is painted shut: it opens to its share. Answers how wide that is. */
export function opening(ctx: Ctx, door: Door, share: number, lit: boolean): number {
  const { X, y0, sill, w: whole } = door;
  const w = round(whole * clamp(share, 0, 1));
  if (!w) return 0;
  const left = X - (w >> 1);
  R(ctx, left - 1, y0 - 1, w + 2, sill - y0 + 1, '#1a1418');
  doorway(ctx, left, y0, w, sill - y0, lit);
  hangNumber(ctx, door);
  return w;
}

/** The driver's opens with the others when he gets in or out. */
function cabDoor(ctx: Ctx, { mode, doors: opened }: StationTrain, lit: boolean): void {
  const cab = doors.find(({ loco }, i) => loco && i < count);
  if (cab && (mode === 'arrive' || mode === 'depart')) opening(ctx, cab, opened, lit);
}

/**
 * The robot or a passenger at a door of his train where it stands in a town, drawn behind everybody in the street; not `wide`, the robot where
 * it stands on the way.
 */
export function atOpenDoor(ctx: Ctx, who: Passenger | RobotBody, door: Door, t: number, wide = true): void {
  const lit = wide ? standingLit() : ownLit(frame.view?.trainState);
  const out = leavesTrain(who);
  const open = opening(ctx, door, Math.min(4 * who.ent, out ? 5 * (1 - who.ent) : 1), lit);
  if (stepOf(who, door, out, t, wide).inside > 0) {
    drawAside(who, t, wide, lit);
    // The light of the cab, laid over the finished picture, must not shine through his head.
    if (!wide) watchRobot(step.x, step.y);
    layAside(ctx, door, open);
    if (!wide) noteRobot();
  } else drawAt(ctx, who, t, wide);
  if (wide && isRobot(who)) robotHit();
}

interface Rider {
  id: string;
  x: number;
  /** When he sat down. */
  rt?: number;
}
/** Each keeps the door that was found for him first: the train moves on, the seat doesn't. */
const seats = new WeakMap<Rider, number>();

function seatOf(rider: Rider, t: number, wide: boolean): Door | null {
  let i = seats.get(rider);
  if (i === undefined || i >= count) {
    i = nearest(wide ? mapX(rider.x) : rider.x, false);
    if (i < 0) return null;
    seats.set(rider, i);
  }
  rider.rt ??= t;
  return doors[i];
}

const HAIR = ['#2a2226', '#4a3428', '#6a4a30', '#c8c0b0', '#3a2a40'];
const CLOTHES = ['#4a6a9a', '#c8504a', '#5a8a5a', '#d8c8a0', '#8a6aa8', '#e8a040'];
/** Against the light: the window's shine over it makes it paler. */
const FACE = '#a86a44';
/** The same behind unlit glass. */
const SHADED_FACE = '#9aa0a8';
const SHADED = CLOTHES.map((colour) => mix(colour, '#3a4a5a', 0.4));

function atWindow(ctx: Ctx, rider: Rider, x: number, top: number, t: number, lit: boolean): void {
  const s = idSeed(rider.id);
  const settling = t - rider.rt! < 0.7 ? 1 : 0;
  const up = top - settling;
  R(ctx, x + 1, top + 10, 5, 7, lit ? '#ffe9a8' : '#2c4060');
  R(ctx, x + 1, up + 15, 5, 2 + settling, (lit ? CLOTHES : SHADED)[Math.floor(7 * s) % 6]);
  R(ctx, x + 2, up + 12, 3, 3, lit ? FACE : SHADED_FACE);
  R(ctx, x + 2, up + 11, 3, 1, HAIR[Math.floor(11 * s) % 5]);
  if (!settling && (t / 2 + s) % 5 < 0.4) R(ctx, x + 1, top + 13, 1, 1, lit ? FACE : SHADED_FACE);
}

function riders(ctx: Ctx, { in22 }: StationTrain, t: number, top: number, wide: boolean, lit: boolean): void {
  if (!in22) return;
  for (let i = 0; i < in22.length; i++) {
    const rider: Rider = in22[i];
    const door = seatOf(rider, t, wide);
    if (!door) continue;
    const x = door.cx + (door.k++ ? 17 : 26);
    if (x >= -8 && x <= W + 8) atWindow(ctx, rider, x, top, t, lit);
  }
}

/**
 * Draws riders at the windows, the open cab, and who stands in a doorway; right after the train. In the strip this completes the
 * train: it is laid onto the frame, and its own light onto it, before the platform covers both.
 */
export function e22Draw(ctx: Ctx, view: View, t: number, rail: number, wide: boolean): void {
  const { train } = view;
  if (!train) return;
  findDoors(view, train, rail, wide);
  if (count) {
    const lit = standingLit();
    riders(ctx, train, t, rail - 45, wide, lit);
    cabDoor(ctx, train, lit);
    atDoors(ctx, view, t, wide, true);
  }
  if (ctx !== Wx || !wide) return;
  flushWx();
  wTrainLights(B, view, t, rail);
}

/** In the strip: those who step up to a door, or down from it, drawn before what stands at the far edge, and behind everybody on the platform. */
export function onTheSteps(ctx: Ctx, view: View, t: number): void {
  if (view.train && count) atDoors(ctx, view, t, true, false);
}
