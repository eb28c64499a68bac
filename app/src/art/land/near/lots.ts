// Homes and their trees stand side by side, never one before the other: each stretch between two openings is parted into lots. In a village
// all of them are taken, among the fields only those of one small group.
import { hash } from '../../kit';
import { abs, int, wrap } from '../brush';
import { poleBy, stretchesIn } from './openings';

export interface Lot {
  x: number;
  w: number;
  /** Tells one from the next. */
  S: number;
  home: boolean;
  /** It belongs to the group of houses that stands in the middle of fields. */
  hamlet: boolean;
}

/** Half as many columns stay free where the land changes: a row of trees stands there. */
const SEAM = 32;

/** So many columns stay free on both sides of a telegraph pole. */
const CLEAR = 4;

/** All lots that reach into the columns `from` … `to` of land whose segments are `segW` wide. */
export function lotsIn(from: number, to: number, segW: number): Lot[] {
  const found: Lot[] = [];
  for (const [start, end] of stretchesIn(from, to)) {
    const middle = start + (end - start) * (0.3 + 0.4 * hash(0.31 * start));
    // Not every stretch of fields has one.
    const half = 44 * hash(0.47 * start + 1);
    let wasHome = false;
    for (let x = start + 3; ; ) {
      const home: boolean = !wasHome || hash(1.13 * x) > 0.45;
      const w = home ? 15 + int(13 * hash(2.7 * x + 0.3)) : 9;
      if (x + w > end - 2) break;
      const pole = poleBy(x + w / 2);
      if (x < pole + CLEAR && x + w > pole - CLEAR) {
        x = pole + CLEAR;
        continue;
      }
      const centre = x + w / 2;
      const toSeam = abs(wrap(centre + segW / 2, segW) - segW / 2);
      if (toSeam > (w + SEAM) / 2) found.push({ x, w, S: x, home, hamlet: abs(centre - middle) < half });
      wasHome = home;
      x += w + 2 + int(5 * hash(3.9 * x));
    }
  }
  return found;
}
