// How far the robot's train has rolled along the line and how fast: the one record of it, kept for the length of a ride and
// never saved. Distances are in units of the ride's ground, speeds in those units a second.
import { onNewGame } from '../../core/new-game';
import type { RideStop } from '../../core/records/state';
import type { RideAnchors } from '../../core/records/view';
import { carWidth } from '../train/width';

interface RideMotion {
  d: number;
  v: number;
  /** What the sound module last heard: the speed (−1: nothing yet) and whether the window was inside a tunnel. */
  kmh: number;
  tun: boolean;
  /** The ride it belongs to, by its first minute. */
  key: number | null;
  /** Where the current bridge and tunnel begin; null before the first ride. */
  anch: RideAnchors | null;
  /** The segment of the way that was last asked for a bridge or tunnel. */
  anchSeg: unknown;
  /** What the train stops for next or stopped for last, and where it stands then. */
  cause: { stop: RideStop; d: number } | null;
}

export const RD: RideMotion = { d: 0, v: 0, kmh: -1, tun: false, key: null, anch: null, anchSeg: null, cause: null };

export function beginRide(key: number): void {
  Object.assign(RD, { key, d: 0, v: 0, anchSeg: null, cause: null });
  RD.anch ??= { br: null, tn: null };
  RD.anch.br = RD.anch.tn = null;
}

onNewGame(() => {
  RD.key = null;
});

/** The left end of the train stands so that the engine's window is at the same place whatever its width. */
const ENGINE_END = 160;
const WINDOW = 10;

/** Where the engine's window is in the part of the line that the picture shows. */
export const rideLoco = () => ENGINE_END - carWidth('loco') + WINDOW;
