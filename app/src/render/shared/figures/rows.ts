// At which depth the figures of the strip's station stand. The game keeps one depth for both layouts, in which the line runs before
// the platform; here it runs behind it, so whoever has to do with a train turns to the far edge instead of the near one. And here the picture
// goes on where the game's platform ends.
import { clamp } from '../../../art/kit';
import type { Passenger, RobotBody } from '../../../core/records/view';
import { TALL_W } from '../../surface';
import { DEP, WM } from '../metrics';
import type { Reach } from './depth';

/** The edge of the platform at which trains stop, and the game's word for it. */
export const BY_THE_TRAIN = 0.98;
const GAME_EDGE = 0.02;

/** The exact row of a depth; `zY` is the whole row in which one stands. */
export const rowOf = (z: number): number => DEP.near - clamp(z, 0, 1) * (DEP.near - DEP.far);
/** The exact row of a tall feet row. */
export const tallRow = (y: number): number => WM.f0 + clamp((y - WM.ty0) / (WM.ty1 - WM.ty0), 0, 1) * (WM.f1 - WM.f0);

/** Columns beyond either end of the game's platform, in which whoever comes or goes is seen more or less with each step. */
const BEYOND = 10;
/** How much is seen of somebody at a column of the game; `roams` is how far beyond the ends he is at home. */
export const seenAtEnds = ({ x }: { x: number }, roams = 0): number =>
  WM.sc === 'station' ? clamp(1 + (roams + Math.min(x, TALL_W - x)) / BEYOND, 0, 1) : 1;

/** How far a robot reaches with whatever he carries, and what rises from him. */
export const ROBOT_REACH: Reach = { side: 52, up: 74, down: 8 };

/** Depth of the robot, or at the end of his way, `z`; null while his record has none. */
export function robotDepth({ z: now, target }: RobotBody, z = now): number | null {
  if (z === undefined || z === null) return null;
  return WM.sc === 'station' && target?.kind === 'train' ? 1 - z : z;
}

/** Depth of a passenger, or null: on the way between the train and his spot he comes from the far edge, or goes there. */
export function passengerDepth({ z, tz, state, brd }: Passenger): number | null {
  if (z === undefined || z === null) return null;
  const train = (state === 'arrive' || state === 'leave') && brd !== undefined && brd !== null;
  if (WM.sc !== 'station' || !train || !(tz > GAME_EDGE)) return z;
  const spot = clamp((z - GAME_EDGE) / (tz - GAME_EDGE), 0, 1);
  return BY_THE_TRAIN + (tz - BY_THE_TRAIN) * spot;
}

/** The share of the way into a train that leads to the edge of the platform, on which one still stands. */
export const EDGE = 0.4;
