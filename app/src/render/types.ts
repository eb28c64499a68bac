// Small records that several rooms of the renderer share. All others stand beside their feature.
import type { Surface } from '../art/surface';
import type { RobotBody } from '../core/records/view';
import type { CabDesk } from '../robot/params';

export type XY = [x: number, y: number];
/** A sprite with the column that stands on its place. */
export interface Anchored {
  c: Surface;
  ax: number;
}
/** A robot record or a part of one, with what only drawing knows: how high he sits, and where his hands are at the controls. */
export type RobotLike = Partial<RobotBody> & {
  x: number;
  y: number;
  seat?: number | null;
  cab?: CabDesk | null;
};
