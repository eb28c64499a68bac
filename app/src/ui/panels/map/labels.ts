// Where the names on the line map stand: the more a place matters now, the sooner it chooses, and no name covers another or a
// place.
import type { Box, Spot } from './framing';

const LONGEST = 12;

interface Named {
  at: Spot;
  /** Radius of the place's circle. */
  r: number;
  width: number;
  height: number;
  /** It may go without a name when there is no room. */
  optional: boolean;
}

/** Of two places that share a stop the first is enough; any other long name stands in two lines. */
export function nameLines(name: string): string[] {
  const [first] = name.split(/ & | и |[・与]/, 1);
  return first.length > LONGEST ? first.split(/ (.*)/).filter(Boolean) : [first];
}

export const boxAround = ([x, y]: Spot, r: number): Box => ({ x0: x - r, y0: y - r, x1: x + r, y1: y + r });

const meet = (a: Box, b: Box) => a.x0 < b.x1 && b.x0 < a.x1 && a.y0 < b.y1 && b.y0 < a.y1;
const inside = (a: Box, b: Box) => a.x0 >= b.x0 && a.y0 >= b.y0 && a.x1 <= b.x1 && a.y1 <= b.y1;

const boxOf = ([x, y]: Spot, { width, height }: Named): Box => ({
  x0: x - 1,
  y0: y,
  x1: x + width + 1,
  y1: y + height,
});

function candidates({ at: [x, y], r, width: w, height: h }: Named): Spot[] {
  const gap = r + 2;
  return [
    [x - w / 2, y + gap],
    [x - w / 2, y - gap - h],
    [x + gap + 1, y - h / 2],
    [x - gap - 1 - w, y - h / 2],
    [x - w / 4, y - gap - h],
    [x - (3 * w) / 4, y - gap - h],
    [x - w / 4, y + gap],
    [x - (3 * w) / 4, y + gap],
    [x - w / 2, y + gap + h],
    [x - w / 2, y - gap - 2 * h],
  ];
}

/** The name's top left corner, or null where it is left out. What it takes is added to `taken`. */
export function placeName(name: Named, seen: Box, taken: Box[]): Spot | null {
  const free = candidates(name).find((spot) => {
    const box = boxOf(spot, name);
    return inside(box, seen) && !taken.some((other) => meet(box, other));
  });
  if (!free && name.optional) return null;
  const [x, y] = free ?? candidates(name)[0];
  const spot: Spot = [Math.max(seen.x0 + 1, Math.min(seen.x1 - 1 - name.width, x)), y];
  taken.push(boxOf(spot, name));
  return spot;
}
