// Paints what the strip's platform has as a chore, a holiday's things or a shelf, at a foot of the full window's own.
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { shownColumn } from '../../shared/figures/columns';
import { DEP, WM } from '../../shared/metrics';
import type { ChoreEntry, ChoreProp } from '../../shared/station/chores/entries';
import type { ChorePainter } from '../../shared/station/chores/kit';
import { TALL_W } from '../../surface';

/** One record, refilled for each. */
const entry = { z: 0, i: 90, gs: [] as unknown[] } as ChoreEntry;

/** Chores find their row by the strip's depth band: for that long it is one row. */
function onRow(y: number, draw: () => void): void {
  const { near, far } = DEP;
  DEP.near = DEP.far = y;
  try {
    draw();
  } finally {
    Object.assign(DEP, { near, far });
  }
}

/** With a `prop` the robot is at work there. */
export function atFoot(
  x: Ctx,
  painter: ChorePainter,
  X: number,
  y: number,
  view: View,
  t: number,
  prop?: ChoreProp,
): void {
  const { robot, season, weather } = view;
  Object.assign(entry, { X, season, wx: weather, p: prop, near: !!prop });
  if (prop && robot)
    Object.assign(entry, { act: robot.anim, rx: Math.round(shownColumn(robot)), rdir: robot.dir < 0 ? -1 : 1 });
  onRow(y, () => {
    painter.still?.(x, entry, X, y, t);
    painter.moving?.(x, entry, X, y, t);
    painter.figures?.(x, entry, X, y, t);
  });
}

/** For that long the strip's columns are the tall picture's, between margins. */
export function onTallColumns(draw: () => void, margin = 0): void {
  const { ax0, aw } = WM;
  WM.ax0 = margin;
  WM.aw = TALL_W - 2 * margin;
  try {
    draw();
  } finally {
    WM.ax0 = ax0;
    WM.aw = aw;
  }
}

/** Its lights, over the finished picture. */
export function lightAtFoot(painter: ChorePainter, X: number, y: number, t: number): void {
  entry.X = X;
  onRow(y, () => painter.light?.(entry, X, y, t));
}
