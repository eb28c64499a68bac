// Where the picture shows what happens at a point of the game: hearts over him, a word over a passenger, sparkles over a find.
import { CONFIG } from '../../../core/config';
import { mode } from '../../page/fit';
import { frame, robotDraw } from '../../traces';
import type { XY } from '../../types';
import { unmapX, WM } from '../metrics';
import { SLAY } from '../station/layout';
import { shownColumn } from './columns';
import { feetRow, pickupRow, shownRowAt } from './footing';

/** Rows above someone's feet, and columns to his sides, in which a burst or a word belongs to him. */
const OVERHEAD = 40;
const BESIDE = 12;
/** The same over a thing that is picked up. */
const OVER_THING = 8;

/** It goes with the figure or find that it happens to. */
export function shownAt(x: number, y: number): XY {
  const { view } = frame;
  if (!view) return [x, y];
  const at = (who?: { x: number; y: number } | null) =>
    who && Math.abs(who.x - x) <= BESIDE && y <= who.y && y >= who.y - OVERHEAD;
  // The strip has more room: he often stands far from the game's column.
  if (mode === 'wide') {
    // In his cab he has no feet, only the box around him.
    const column = robotDraw.fx ?? (robotDraw.x === null ? null : robotDraw.x + 12);
    if (at(view.robot) && column !== null) return [x + unmapX(column) - view.robot!.x, y];
    // The rock garden lies past the platform's end.
    const { garden } = SLAY.anchors;
    return [garden && WM.sc === 'station' && y >= CONFIG.LAYOUT.gardenRect.y ? unmapX(garden) : x, y];
  }
  const thing = view.pickups.find((one) => one.x === x && y <= one.y && y >= one.y - OVER_THING);
  if (thing) return [x, y + pickupRow(thing, view) - thing.y];
  const { fx, fy } = robotDraw;
  if (view.robot && fx !== null && fy !== null && at(view.robot)) return [x + fx - view.robot.x, y + fy - view.robot.y];
  const who = at(view.robot) ? view.robot : view.passengers.find(at);
  return who ? [x + shownColumn(who) - who.x, y + feetRow(who) - who.y] : [x, shownRowAt(x, y)];
}
