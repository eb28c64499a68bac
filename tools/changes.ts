// How much a moving picture differs from the one before, square by square. What only moves on a little counts as the same: the camera
// follows him, trains rock, bubbles bob, and everybody breathes.
import type { Pixels } from './png';

/** Page pixels of a square's side. */
export const SIDE = 20;
/** How far the camera moves between two pictures at most, and anything else that only moves on. */
const CAMERA = [64, 8] as const;
const NEAR = [5, 5] as const;
/** Nobody sees less. */
const CALM = 6;

interface Part {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Every so manieth pixel is looked at, both ways. */
  every: number;
}
type Way = readonly [aside: number, up: number];

/** How much a part differs from what was that way of it before, 0 to 255. */
function difference(before: Pixels, now: Pixels, part: Part, [aside, up]: Way): number {
  const { width, height, depth, data } = now;
  let [sum, count] = [0, 0];
  for (let y = Math.max(part.y, -up); y < Math.min(part.y + part.height, height, height - up); y += part.every)
    for (let x = Math.max(part.x, -aside); x < Math.min(part.x + part.width, width, width - aside); x += part.every) {
      const at = (y * width + x) * depth;
      const from = at + (up * width + aside) * depth;
      for (let c = 0; c < 3; c++) sum += Math.abs(data[at + c] - before.data[from + c]);
      count += 3;
    }
  return count ? sum / count : 255;
}

/** From where a part has most probably come, so far around a way. */
function origin(before: Pixels, now: Pixels, part: Part, around: Way, reach: Way): Way {
  let [least, way] = [difference(before, now, part, around), around];
  for (let up = around[1] - reach[1]; up <= around[1] + reach[1]; up++)
    for (let aside = around[0] - reach[0]; aside <= around[0] + reach[0]; aside++) {
      const here = difference(before, now, part, [aside, up]);
      if (here < least) [least, way] = [here, [aside, up]];
    }
  return way;
}

export function squaresChanged(before: Pixels, now: Pixels): number[][] {
  const { width, height } = now;
  // A window of another size shows nothing that could be compared.
  if (before.width !== width || before.height !== height) return [];
  const camera = origin(before, now, { x: 0, y: 0, width, height, every: 16 }, [0, 0], CAMERA);
  const change = (x: number, y: number) => {
    const square = { x, y, width: SIDE, height: SIDE, every: 2 };
    const still = difference(before, now, square, [0, 0]);
    if (still < CALM) return 0;
    const way = origin(before, now, { ...square, every: 4 }, camera, NEAR);
    return Math.round(Math.min(still, difference(before, now, square, way)));
  };
  return Array.from({ length: Math.ceil(height / SIDE) }, (_, row) =>
    Array.from({ length: Math.ceil(width / SIDE) }, (_, column) => change(column * SIDE, row * SIDE)),
  );
}
