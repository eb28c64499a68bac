// The mark that leads the player's eye: a ring with an arrow over what a hint speaks of.
import { round } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Highlight } from '../../../core/records/view';
import { ringPx } from '../../fx/shapes';
import { frame, GLINT15 } from '../../traces';
import { mapX, mapY } from '../metrics';
import { robotHeadX, robotHeadY } from './robot';

const { sin } = Math;

export function arrowDown(ctx: Ctx, x: number, top: number): void {
  for (let row = 0; row < 3; row++) R(ctx, x - 2 + row, top + row, 5 - 2 * row, 1, '#ffe27a');
}

/** From the top of the robot's head to his middle. */
const HIS_MIDDLE = 14;

/** His head needs no ring here: the words of the hint say that it is meant. */
export function wHighlight(ctx: Ctx, { x, y, r: radius, robot }: Highlight, t: number, scene: string): void {
  // Carriages seen from inside have no place for the tall scene's points.
  if (robot === 'head' || scene === 'car') return;
  const r = Math.max(6, round(0.7 * (radius || 12) + sin(5 * t)));
  // Before he is found it means the glint.
  const glint = frame.view?.robotFound === false ? GLINT15.at : null;
  const cx = round(robot ? robotHeadX() : (glint?.x ?? mapX(x)));
  const cy = robot ? round(robotHeadY()) + HIS_MIDDLE : mapY(y) - 10;
  ctx.globalAlpha = 0.9;
  ctx.fillStyle = '#1a0a30';
  ringPx(ctx, cx, cy, r + 1);
  ctx.fillStyle = '#ffe27a';
  ringPx(ctx, cx, cy, r);
  ctx.globalAlpha = 1;
  arrowDown(ctx, cx, Math.max(0, cy - r - 6 + round(sin(6 * t))));
}
