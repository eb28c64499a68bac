// What the painters of the station's wards and of the yokai's visit leave for each other within a frame.
import type { WardSprite } from '../../../art/station/wards';

export interface PlacedWard {
  id: string;
  X: number;
  /** The row of its feet. */
  G: number;
  /** It stands behind the line of the others. */
  back: boolean;
  lit: boolean;
  o: WardSprite;
  /** Its place in the view's list. */
  i: number;
}

export interface VisitGeometry {
  /** The band of ground on which visitors walk. */
  g0: number;
  g1: number;
  /** The dome's ground row, its feet and its height. */
  base: number;
  d0: number;
  d1: number;
  hh: number;
  /** Where visitors come from and go to. */
  e0: number;
  e1: number;
  door: number;
  lampX: number;
  bucket: number;
  /** The placed stone lantern, as a place in `wards`; −1 for none. */
  lamp: number;
  mapX(x: number): number;
  /** During a visit: its outcome, and the barrier as it is seen. */
  oc: string;
  bar: number;
}

/** Refilled in every frame that shows wards or visitors. */
export const V8N = {
  wards: [] as PlacedWard[],
  /** Lanterns that are blown out in this frame, by their ward's id and place. */
  out: new Set<string>(),
  vis: null as VisitGeometry | null,
  /** Touches of the barrier: point, and how far the ripple has spread. */
  rip: [] as [x: number, y: number, u: number][],
};

const KEYS = new Map<string, string[]>();
/** The name of a lantern in `out`. */
export function keyOf({ id, i }: PlacedWard): string {
  let keys = KEYS.get(id);
  if (!keys) {
    keys = [];
    KEYS.set(id, keys);
  }
  keys[i] ??= id + i;
  return keys[i];
}
