// The robot at the ends of the full window's streets. Where the land goes on beside the scene he would be cut in two there: he comes into sight
// at the first column at which he is whole, and is gone before he has left it.
import { clamp, round } from '../../../art/kit';
import { type Ctx, Surface } from '../../../art/surface';
import { widerThanScene } from '../../page/box';
import { drawRobot } from '../../shared/figures/robot';
import { TALL_W } from '../../surface';
import type { RobotLike } from '../../types';

/** So far outside the scene he sets out, until this column he is on his way in, and here he is whole. */
const OUT = 16;
const ENTERS = 32;
const WHOLE = 15;
/** Over so many columns he appears, or is gone. */
const APPEARS = 12;

const fromEnd = (x: number) => Math.min(x, TALL_W - x);

export function insideScene(x: number): number {
  if (!widerThanScene() || fromEnd(x) >= ENTERS) return x;
  const at = WHOLE + ((ENTERS - WHOLE) * Math.max(0, fromEnd(x) + OUT)) / (ENTERS + OUT);
  return x < TALL_W / 2 ? at : TALL_W - at;
}

/** How much is seen of him on his way in, or when he `leaves`. */
export function shareSeen(x: number, leaves: boolean): number {
  if (!widerThanScene()) return fromEnd(x) > -OUT ? 1 : 0;
  return clamp((fromEnd(x) - (leaves ? WHOLE : -OUT)) / APPEARS, 0, 1);
}

const SHEET = { w: 120, h: 90, footX: 60, footY: 70 };
let sheet: Surface | null = null;

/** He is painted as a whole before he is laid over the street: his parts have an opacity of their own. */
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
