// The row over which his words and thoughts hang, in both windows: he hops for joy and bounces as he walks, and they are read.
import { nowMs } from '../../../frame-steps';
import { robotDraw } from '../../../traces';
import { robotHeadY } from '../robot';
import { glided } from './glide';

/** Longer than a hop lasts. Once he has stood up they follow so much later. */
const HOP_MS = 700;

/** How high his head was over his feet of late: the lowest first, then each that is higher and later. */
const heights: { up: number; at: number }[] = [];
/** How high over his feet they take his head to be, on its way to the lowest. */
const shown = { up: 0, at: Number.NEGATIVE_INFINITY };

/** The top of his head as it was at its lowest over his feet a moment ago. Asked in every frame in which he may speak. */
export function steadyHeadY(): number {
  const { fy } = robotDraw;
  const row = robotHeadY();
  if (fy === null) return row;
  const [up, at] = [fy - row, nowMs()];
  while (heights.length && heights[0].at < at - HOP_MS) heights.shift();
  while (heights.length && heights.at(-1)!.up >= up) heights.pop();
  heights.push({ up, at });
  const passed = at - shown.at;
  shown.up = glided(shown.up, heights[0].up, passed < HOP_MS ? passed : Number.POSITIVE_INFINITY);
  shown.at = at;
  return fy - shown.up;
}
