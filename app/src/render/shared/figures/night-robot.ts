// The robot at the lantern gate of the yokai night: beside the lanes, in the colours of the hour, and never in a fight.
import { clamp, round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { View } from '../../../core/records/view';
import { box } from '../../page/box';
import { TALL_W } from '../../surface';
import { RN21, refill, robotDraw } from '../../traces';
import type { RobotLike } from '../../types';
import { feetRow } from './footing';
import { drawRobot } from './robot';

/** He is drawn aside on a sheet that has room for his hat and his lantern. */
const SIZE = 80;
const FOOT_X = 40;
const FOOT_Y = 70;
/** Down to this height above his feet the night lies on him; below it the lanterns shine. */
const KNEES = 16;

let sheet: Surface | null = null;
const him = { x: 0, y: 0 } as RobotLike;

const lamp: [number, number] = [0, 0];
const eye: [number, number, number, number] = [0, 0, 0, 0];
const lanes: readonly number[] = CONFIG.LAYOUT.nightLanes;

/** From the scene's edge to his place beside the lanes. */
const BESIDE = 13;

/** He keeps out of the lanes, and whole in a window that is narrower than the scene. */
export function nightRobotX(x: number): number {
  const [first, last] = [lanes[0], lanes[lanes.length - 1]];
  const hidden = box.on ? Math.max(0, -box.ox / box.u) : 0;
  const aside = BESIDE + hidden;
  if (x > first - 24 && x < last + 24) return x < (first + last) / 2 ? aside : TALL_W - aside;
  return hidden ? clamp(x, aside, TALL_W - aside) : x;
}

function fill(robot: NonNullable<View['robot']>, skill: unknown): void {
  refill(him, robot);
  him.x = FOOT_X;
  him.y = FOOT_Y;
  if (skill === 'brave') {
    him.anim = 'shine';
    him.arms = 'lantern';
  } else if (skill === 'kind') him.anim = 'cheer';
  else if (him.anim === 'fight') him.anim = 'idle';
}

function wash(aside: Ctx, { fromX, fromY, toX, toY }: Surface): void {
  const knees = clamp(FOOT_Y - KNEES, fromY, toY);
  aside.globalCompositeOperation = 'source-atop';
  aside.globalAlpha = 0.38;
  R(aside, fromX, fromY, toX - fromX, knees - fromY, '#1c1048');
  aside.globalAlpha = 0.22;
  R(aside, fromX, knees, toX - fromX, toY - knees, '#ff8a3a');
  aside.globalAlpha = 1;
  aside.globalCompositeOperation = 'source-over';
}

/** What was noted on the sheet belongs where he stands in the scene. */
function moveNotes(dx: number, dy: number): void {
  const at = robotDraw;
  if (at.x !== null) at.x += dx;
  if (at.y !== null) at.y += dy;
  if (at.fx !== null) at.fx += dx;
  if (at.fy !== null) at.fy += dy;
  if (at.tx !== null) at.tx += dx;
  if (at.ty !== null) at.ty += dy;
  if (at.bx !== null) {
    at.bx += dx;
    at.by += dy;
  }
  if (at.lamp) {
    lamp[0] = at.lamp[0] + dx;
    lamp[1] = at.lamp[1] + dy;
    at.lamp = lamp;
  }
  if (at.eye) {
    for (let i = 0; i < 4; i++) eye[i] = at.eye[i] + (i % 2 ? dy : dx);
    at.eye = eye;
  }
  RN21.x += dx;
  RN21.y += dy;
}

export function drawNightRobot(x: Ctx, view: View, t: number): void {
  const { robot } = view;
  if (!robot) return;
  sheet ??= new Surface(SIZE, SIZE);
  const aside = sheet.getContext();
  aside.clearRect(0, 0, SIZE, SIZE);
  sheet.emptied();
  fill(robot, view.night?.skill);
  drawRobot(aside, him, t, 'night');
  const [left, top] = [round(nightRobotX(robot.x)) - FOOT_X, round(feetRow(robot)) - FOOT_Y];
  if (sheet.toX) {
    const { fromX, fromY, toX, toY } = sheet;
    const [w, h] = [toX - fromX, toY - fromY];
    wash(aside, sheet);
    x.drawImage(sheet, fromX, fromY, w, h, left + fromX, top + fromY, w, h);
  }
  moveNotes(left, top);
}
