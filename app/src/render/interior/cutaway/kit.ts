// What the carriages that are cut open are painted with: the measures of a box, its colours, and the lines and windows they share.
import { mix } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';

export { round } from '../../../art/kit';
export { border, dark as darker, hole } from '../carriages/kit';

export const lighter = (colour: string, k: number): string => mix(colour, '#ffffff', k);

export interface Colours {
  wall: string;
  wainscot: string;
  ceiling: string;
  floor: string;
  trim: string;
  curtain: string;
  seat: string;
}

/** One carriage while it is painted. Rows and columns are the world's. */
export interface Car {
  kind: string;
  /** Its place from the left, which varies what lies about. */
  b: number;
  X: number;
  w: number;
  /** Ceiling and floor line. */
  y0: number;
  y1: number;
  ih: number;
  cx: number;
  /** Depth of the ceiling. */
  cH: number;
  wTop: number;
  wBot: number;
  wH: number;
  rackY: number;
  wainY: number;
  season: string;
  /** The dream train. */
  dream: boolean;
  gold: string;
  colours: Colours;
  /** How high people sit. */
  sh: number;
  windows: Box[];
  /** Points under which the lamps shine. */
  lamps: [x: number, y: number][];
}

/** A row of equal windows within a margin. */
export function cutWinRow(X: number, w: number, n: number, top: number, h: number, margin: number): Box[] {
  const each = Math.floor((w - 2 * margin - 6 * (n - 1)) / n);
  return Array.from({ length: n }, (_, i) => [X + margin + i * (each + 6), top, each, h]);
}

/** A colour on every `step`th column of a row, from `from` to before `to`. */
export function dots(x: Ctx, from: number, to: number, step: number, y: number, colour: string, h = 1): void {
  for (let X = from; X < to; X += step) R(x, X, y, 1, h, colour);
}
