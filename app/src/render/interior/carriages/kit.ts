// What the carriages' pictures are painted with. A picture is opaque but for its windows: each is a hole, and what hangs before the glass
// is painted after it.
import { mix } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { TALL_H, TALL_W } from '../../surface';
import type { Box } from '../layouts';

export const CAR_W = TALL_W;
export const CAR_H = TALL_H;

/** What a carriage looks like inside follows from these alone. */
export interface CarriageState {
  /** 0 worn, 1 sound, 2 polished. */
  body: number;
  /** 0 clean to 3 littered. */
  dirt: number;
  season: string;
  paint: string;
  /** 4 is the dream train. */
  tier: number;
}

export const dark = (colour: string, k: number): string => mix(colour, '#000000', k);

/** Rows over the whole width, both included. */
export const rows = (x: Ctx, from: number, to: number, colour: string): void =>
  R(x, 0, from, CAR_W, to - from + 1, colour);

/** A border around a box, from `by` pixels out to its edge. */
export const border = (x: Ctx, [X, Y, w, h]: Box, by: number, colour: string): void =>
  R(x, X - by, Y - by, w + 2 * by, h + 2 * by, colour);

export const hole = (x: Ctx, [X, Y, w, h]: Box): void => x.clearRect(X, Y, w, h);

/** A vertical line at every `step`th column. */
export function uprights(x: Ctx, from: number, step: number, w: number, top: number, h: number, colour: string): void {
  for (let X = from; X < CAR_W; X += step) R(x, X, top, w, h, colour);
}

/** A line over the whole width on every `step`th row down to the picture's edge. */
export function boards(x: Ctx, from: number, step: number, colour: string, to = CAR_H): void {
  for (let y = from; y < to; y += step) rows(x, y, y, colour);
}

/** Small diamonds woven into a carpet, every other row of them shifted. */
export function diamonds(x: Ctx, from: number, dx: number, dy: number, shift: number, colour: string): void {
  for (let j = 0, y = from; y < CAR_H - 1; j++, y += dy) {
    for (let X = (j % 2) * shift + 4; X < CAR_W; X += dx) {
      R(x, X, y - 1, 1, 1, colour);
      R(x, X - 1, y, 1, 1, colour);
      R(x, X + 1, y, 1, 1, colour);
      R(x, X, y + 1, 1, 1, colour);
    }
  }
}

export type CarriagePainter = (x: Ctx, win: readonly Box[], state: CarriageState) => void;
