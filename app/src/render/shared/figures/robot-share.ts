// The robot as he comes into sight or goes out of it. His parts have an opacity of their own: he is painted as a whole before he is laid over
// the picture.
import { round } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import type { RobotLike } from '../../types';
import { drawRobot } from './robot';

const SHEET = { w: 120, h: 90, footX: 60, footY: 70 };
let sheet: Surface | null = null;

export function drawShare(ctx: Ctx, robot: RobotLike, t: number, share: number): void {
  if (share === 1) drawRobot(ctx, robot, t);
  if (share === 0 || share === 1) return;
  sheet ??= new Surface(SHEET.w, SHEET.h);
  const [left, top] = [round(robot.x) - SHEET.footX, round(robot.y) - SHEET.footY];
  const aside = sheet.getContext();
  aside.setTransform(1, 0, 0, 1, -left, -top);
  sheet.px.fill(0);
  sheet.emptied();
  drawRobot(aside, robot, t);
  ctx.globalAlpha = share;
  ctx.drawImage(sheet, left, top);
  ctx.globalAlpha = 1;
}
