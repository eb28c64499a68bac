// The ring and arrow over a point that the tutorial speaks of, on the page canvas above the dimmed scene.
import { round } from '../../art/kit';
import { R } from '../../art/pixels';
import type { Highlight, View } from '../../core/records/view';
import { ringPx } from '../fx/shapes';
import { S, screen } from '../surface';
import { robotDraw } from '../traces';

export function highlight({ x: column, y: row, r: radius, robot: onHim }: Highlight, { robot }: View, t: number): void {
  if (!screen) return;
  // In streets, and before a train, he isn't drawn where the game has him.
  const x = onHim && robot ? column + (robotDraw.fx ?? robot.x) - robot.x : column;
  const y = onHim && robot ? row + (robotDraw.fy ?? robot.y) - robot.y : row;
  const r = round((radius || 12) + 2 * Math.sin(5 * t));
  const [cx, cy] = [round(x), round(y)];
  const ring = (size: number, colour: string) => {
    screen!.fillStyle = colour;
    ringPx(screen!, cx, cy, size);
  };
  screen.setTransform(S, 0, 0, S, 0, 0);
  screen.globalAlpha = 0.9;
  ring(r + 1, '#1a0a30');
  ring(r, '#ffe27a');
  screen.globalAlpha = 0.5 + 0.5 * Math.sin(5 * t);
  ring(r - 1, '#ffffff');
  screen.globalAlpha = 1;
  const top = round(y - r - 8 + 2 * Math.sin(6 * t));
  for (let row = 0; row < 3; row++) R(screen, cx - 2 + row, top + row, 5 - 2 * row, 1, '#ffe27a');
  screen.setTransform(1, 0, 0, 1, 0, 0);
}
