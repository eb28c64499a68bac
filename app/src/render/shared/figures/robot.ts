// Draws the robot for every scene and notes where he ended up: for taps, bubbles, camera, lamps and those near him. The rig does the
// drawing; while it is missing or fails, a plain sprite stands in for it.
import { round } from '../../../art/kit';
import type { Ctx } from '../../../art/surface';
import { QM } from '../../../core/qm';
import type { RigParams, RobotApi } from '../../../robot/api';
import { nowMs } from '../../frame-steps';
import { noteRobot, watchRobot } from '../../light/robot-light';
import { shared } from '../../page/shared';
import { keep, putBack } from '../../paint';
import { v7Bundle } from '../../ride/stops/bundle';
import { inWide } from '../../surface';
import { frame, RN21, robotDraw } from '../../traces';
import type { RobotLike } from '../../types';
import { hitAdd } from '../metrics';
import { ground, shownX, shownY, spare } from './depth';
import { drawLoads, trackLoads } from './robot-loads';
import { drawPlain } from './robot-plain';
import { askFor, isLive, type RigId } from './robot-record';
import { depthWalk, smoothWay } from './robot-way';

const lamp: [number, number] = [0, 0];
const eye: [number, number, number, number] = [0, 0, 0, 0];

/** The rig's hit box seen from his feet. It follows from his build and hat alone, so it is asked for only when these change. */
const box = { x: -12, y: -33, w: 24, h: 34 };
const built: unknown[] = [];

function sameBuild({ parts, wear, scale }: RigParams): boolean {
  const build = [parts?.head, parts?.body, parts?.legs, parts?.antenna, wear?.head, scale];
  let same = built.length > 0;
  for (let i = 0; i < build.length; i++) {
    if (built[i] === build[i]) continue;
    built[i] = build[i];
    same = false;
  }
  return same;
}

function measure(rig: RobotApi, ask: RigParams): void {
  if (sameBuild(ask)) return;
  const found = rig.bounds?.(ask);
  if (found && found.w > 0 && found.h > 0) Object.assign(box, found);
  else Object.assign(box, { x: -12, y: -33, w: 24, h: 34 });
}

function note(r: RobotLike, rig: RobotApi, ask: RigParams, x: number, y: number): void {
  measure(rig, ask);
  if (r.wear) shared.lastWear = r.wear;
  const { last } = rig;
  if (last) {
    // Each eye is three pixels wide; the mouth lies below them.
    spare(last.eyes[0] - 1, last.eyes[1] - 1, 3, 5);
    spare(last.eyes[2] - 1, last.eyes[3] - 1, 3, 5);
  }
  robotDraw.rig = true;
  robotDraw.fx = x;
  robotDraw.fy = y;
  robotDraw.tx = last ? shownX(last.x) : null;
  robotDraw.ty = last ? shownY(last.top) : null;
  if (last) {
    for (let i = 0; i < 4; i += 2) {
      eye[i] = shownX(last.eyes[i]);
      eye[i + 1] = shownY(last.eyes[i + 1]);
    }
    robotDraw.eye = eye;
  }
  if (last?.lamp) {
    lamp[0] = shownX(last.lamp[0]);
    lamp[1] = shownY(last.lamp[1]);
    robotDraw.lamp = lamp;
  }
  robotDraw.bx = round(x) + box.x;
  robotDraw.by = round(y) + box.y;
  robotDraw.bw = box.w;
  robotDraw.bh = box.h;
  robotDraw.x = robotDraw.bx + ((box.w - 24) >> 1);
  robotDraw.y = robotDraw.by + box.h - 34;
  robotDraw.flip = (ask.dir ?? 1) < 0;
  robotDraw.anim = r.anim ?? 'idle';
  robotDraw.hy = robotDraw.head = 0;
  // From behind there are none to be seen.
  robotDraw.eyes = ask.anim === 'sleep' ? 'closed' : ask.anim === 'walk_up' ? 'off' : 'open';
}

/** Cut branches and debris fill both arms. */
const carriesBundle = ({ target }: RobotLike, clip: unknown) =>
  clip === 'carry' && (target?.kind === 'branch' || target?.kind === 'debris');

function drawRig(ctx: Ctx, r: RobotLike, t: number, id: RigId | undefined, rig: RobotApi): void {
  const live = isLive(id);
  const ask = askFor(r, t, id);
  const bundle = carriesBundle(r, ask.anim);
  let { x, y } = r;
  let deep: number | null | undefined = r.z;
  if ((inWide || frame.view?.scene === 'ride') && live && !ask.noState) {
    const way = smoothWay(x, y, t);
    x = way.x;
    y = way.y;
    deep = way.z ?? deep;
    if (way.gait) {
      // Onto his seat he steps as he sits down.
      if (!ask.seat || way.dir) ask.anim = way.gait;
      ask.seat = null;
    }
    if (way.dir) ask.dir = way.dir;
  }
  if (live && inWide) ask.anim = depthWalk(x, deep, ask.anim ?? 'idle');
  if (bundle) ask.holding = null;
  if (live) {
    drawLoads(ground(ctx), t);
    watchRobot(shownX(x), shownY(y));
  }
  rig.draw!(ctx, x, y, ask);
  // One who is drawn smaller comes from his sheet later.
  if (live && ground(ctx) === ctx) noteRobot();
  if (live && rig.last) trackLoads(rig.last, t);
  if (bundle) v7Bundle(ctx, round(x), round(y), ask.dir ?? 1, frame.season);
  note(r, rig, ask, x, y);
}

let warned = false;

/** Draws a robot record with the point between its feet at its exact `x`, `y`. */
export function drawRobot(ctx: Ctx, r: RobotLike, t: number, id?: RigId): void {
  robotDraw.tx = robotDraw.ty = robotDraw.lamp = robotDraw.eye = null;
  robotDraw.rig = false;
  const rig = QM.Robot;
  const before = keep(ctx);
  try {
    if (rig?.draw) drawRig(ctx, r, t, id, rig);
  } catch (error) {
    if (!warned) console.warn('QM.Robot.draw failed — fallback sprite', error);
    warned = true;
  } finally {
    putBack(ctx, before);
  }
  if (!robotDraw.rig) drawPlain(ctx, r, t);
  RN21.x = robotDraw.x ?? 0;
  RN21.y = robotDraw.y ?? 0;
  RN21.at = nowMs();
}

/** He answers taps where he was drawn. */
export function robotHit(): void {
  const { x, y, bx, by, bw, bh } = robotDraw;
  if (bx !== null) hitAdd('robot', 'robot', bx, by, bw, bh);
  else if (x !== null) hitAdd('robot', 'robot', x, y ?? 0, 24, 34);
}

export const robotHeadX = (): number => robotDraw.tx ?? (robotDraw.x ?? 0) + 12;
export const robotHeadY = (): number => robotDraw.ty ?? (robotDraw.y ?? 0) + 1;
