// The rows of the ground below the strip's ballast: embankment, ditch, road and plots, as many of them as there is room for.
import { floor, max, min, round } from '../brush';

export interface UnderGeo {
  /** Rows of the embankment. */
  e: number;
  /** The ditch's top row, or -1; it is four rows deep. */
  dy: number;
  /** The road's top row, or -1, and its height. */
  ry: number;
  rh: number;
  /** The plots' top row. */
  py: number;
}

export function underGeo(h: number): UnderGeo {
  const e = max(2, min(8, round(0.1 * h)));
  const dy = h >= 14 ? e : -1;
  const verge = dy < 0 ? e : e + 4;
  if (h < 26) return { e, dy, ry: -1, rh: 0, py: verge };
  const ry = verge + 1 + round(0.06 * max(0, h - 40));
  const rh = h >= 44 ? 9 : 6;
  return { e, dy, ry, rh, py: ry + rh + 1 };
}

/** How deep the sea wall, and the car park at a town's edge, reach into plots of that depth. */
export const wallDepth = (room: number): number => min(5, max(2, floor(0.3 * room)));
export const parkingDepth = (room: number): number => min(11, max(4, floor(0.45 * room)));
