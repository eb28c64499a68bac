// Stone paving as it lies before whoever looks down a street: flat small courses at its far end, larger ones near by. Courses of one height
// would stand up like a wall.
import { between, hash, mix } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { darker, lighter } from '../../scenery/shades';

/** Where stones lie, and how high the first and the last of their courses are. */
export interface Paved {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  first: number;
  last: number;
}

/** A stone's breadth, in heights of its course. */
const BROAD = 6;
/** How clearly joints show: far off, farther on, near by. Across the farthest courses there are none. */
const CLEAR = [0.3, 0.5, 0.75];
const BLURRED = 0.2;
/** The street has worn by patches: their breadth in columns, and in courses. */
const PATCH = { x: 34, courses: 2.3 };
const [DARK, PALE] = [0.34, 0.68];
const { floor, max, min, round } = Math;

/** From 0 to 1, smoothly, and again after `period` columns. */
function worn(x: number, course: number, period: number): number {
  const n = max(1, round(period / PATCH.x));
  return between((x * n) / period, course / PATCH.courses, (i, j) => hash(7.3 * (i % n) + 31.7 * j + 0.9));
}

/** Paves columns x0 … x1 − 1 of rows y0 … y1 − 1; a stone that leaves on the right comes in on the left. */
export function pavingStones(ctx: Ctx, { x0, x1, y0, y1, first, last }: Paved, base: string, joint: string): void {
  const [W, H] = [x1 - x0, y1 - y0];
  const [dark, pale] = [darker(base, 0.05), lighter(base, 0.06)];
  const joints = CLEAR.map((k) => mix(base, joint, k));
  R(ctx, x0, y0, W, H, base);
  for (let y = y0, course = 0, high = 0; y < y1; y += high, course++) {
    const near = (y - y0) / H;
    high = min(y1 - y, round(first + (last - first) * near));
    const line = joints[floor(CLEAR.length * near)];
    const n = max(1, round(W / (BROAD * high)));
    const shift = round(W * hash(3.1 * course + 0.7));
    const edge = (i: number) => round(((i + 0.5 * hash(1.7 * (i % n) + 5.3 * course)) * W) / n) + shift;
    for (let i = 0; i < n; i++) {
      const from = edge(i) % W;
      const w = edge(i + 1) - edge(i);
      const wear = worn(from + w / 2, course, W) + 0.3 * (hash(2.3 * i + 9.1 * course) - 0.5);
      const tone = wear < DARK ? dark : wear > PALE ? pale : base;
      if (tone !== base) {
        R(ctx, x0 + from, y, min(w, W - from), high, tone);
        if (from + w > W) R(ctx, x0, y, from + w - W, high, tone);
      }
      if (near > BLURRED) R(ctx, x0 + from, y, 1, high, line);
    }
    R(ctx, x0, y + high - 1, W, 1, line);
  }
}
