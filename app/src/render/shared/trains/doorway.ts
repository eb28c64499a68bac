// What an open door of the robot's train shows: the far wall with its window, and the floor.
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

interface Inside {
  ceiling: string;
  wall: string;
  pane: string;
  panels: string;
  floor: string;
}
const LIT: Inside = { ceiling: '#ffe9a8', wall: '#ffd890', pane: '#4a5478', panels: '#d89a58', floor: '#7a5230' };
const UNLIT: Inside = { ceiling: '#1c1418', wall: '#4a382c', pane: '#86a8c0', panels: '#34261e', floor: '#6a5644' };

/** Rows below the door's top: the far window's first one and the first of the panels below it. */
const PANE = [5, 11];
const PANELS = 14;
const FLOOR = 5;

export function doorway(ctx: Ctx, left: number, top: number, w: number, h: number, lit: boolean): void {
  const { ceiling, wall, pane, panels, floor } = lit ? LIT : UNLIT;
  R(ctx, left, top, w, h, wall);
  R(ctx, left, top, w, 2, ceiling);
  if (w > 4) R(ctx, left + 2, top + PANE[0], w - 4, PANE[1] - PANE[0], pane);
  R(ctx, left, top + PANELS, w, h - PANELS, panels);
  R(ctx, left, top + h - FLOOR, w, FLOOR, floor);
}
