// Small records that several rooms of the renderer share. All others stand beside their feature.
import type { Surface } from '../art/surface';
import type { RobotBody } from '../core/records/view';

export type XY = [x: number, y: number];
/** A sprite with the column that stands on its place. */
export interface Anchored {
  c: Surface;
  ax: number;
}
/** A robot record or a part of one. */
export type RobotLike = Partial<RobotBody> & { x: number; y: number };
