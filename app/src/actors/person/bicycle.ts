// The town bicycle with its front basket, and where a rider's feet, seat and hands belong on it.
import { line, P, R, seg } from '../kit';
import type { PersonSpec } from '../look';
import { dk, round } from '../tones';
import type { Point } from './pose';

/**
 * Points are pixels measured from the ground below the crank, so negative rows are higher up.
 */
interface Bicycle {
  crank: Point;
  rear: Point;
  front: Point;
  saddle: Point;
  bar: Point;
  /** Radius of the wheels and of the crank. */
  r: number;
  cr: number;
}

/**
 * Wheel centre and radius belong together: row -4 plus a radius rounded to 4 sets the tyre on row
 * 0. The child's bicycle does the same with -3 and 3. Changing one without the other makes the
 * wheels float or sink.
 */
const BIKE: Bicycle = {
  crank: [0, -4],
  rear: [-7, -4],
  front: [8, -4],
  saddle: [-3, -11],
  bar: [6, -14],
  r: 4.4,
  cr: 2.6,
};
const BIKE_K: Bicycle = {
  crank: [0, -3],
  rear: [-6, -3],
  front: [6, -3],
  saddle: [-2, -8],
  bar: [4, -11],
  r: 3.4,
  cr: 2,
};

/**
 * Bodies other than 'child', elders included, ride the large one.
 */
export const bicycleOf = (s: PersonSpec) => (s.body === 'child' ? BIKE_K : BIKE);

/**
 * Forty steps of 9 degrees are close enough together to leave no gap in the rim at these radii.
 */
function wheel([x, y]: Point, r: number, crankAngle: number): void {
  for (let k = 0; k < 40; k++) {
    const a = (k * Math.PI) / 20;
    P(x + round(Math.cos(a) * r), y + round(Math.sin(a) * r), '#26222c');
  }
  P(x + round(r) - 1, y - 1, '#5a5662');
  P(x - round(r) + 1, y + 1, '#4a4652');
  // Spokes move in steps of 22.5 degrees, eight to a turn of the crank: a quarter turn gives 45
  // degrees. A whole turn gives 180, where the cross looks as it did at the start, so the
  // pedalling loop closes without a jump.
  const turn = (round((crankAngle * 8) / (2 * Math.PI)) * Math.PI) / 8;
  for (const a of [turn, turn + Math.PI / 2]) {
    const [dx, dy] = [Math.cos(a) * (r - 1.4), Math.sin(a) * (r - 1.4)];
    line(x - dx, y - dy, x + dx, y + dy, '#b8b8c4');
  }
  P(x, y, '#e8e8f0');
}

export function drawBike(s: PersonSpec, crankAngle: number): void {
  const { crank, rear, front, saddle, bar, r } = bicycleOf(s);
  const frame = ['#3a6ab0', '#c8343e', '#e8e0d0'][s.seed % 3];
  const shade = dk(frame, 0.35);
  // Where the frame meets the fork: (6, -11) on the large bicycle and (4, -10) on the small one.
  const head: Point = [front[0] - 2, front[1] - 7];
  wheel(rear, r, crankAngle);
  wheel(front, r, crankAngle);
  line(...rear, ...crank, shade);
  line(...rear, saddle[0], saddle[1] + 2, shade);
  seg(...crank, ...head, 1, frame);
  line(...crank, saddle[0], saddle[1] + 1, frame);
  line(saddle[0] + 1, saddle[1] + 3, ...head, shade);
  line(...front, front[0] - 2, front[1] - 8, frame);
  line(front[0] - 2, front[1] - 8, bar[0] - 1, bar[1], '#5a5a64');
  R(bar[0] - 2, bar[1], 3, 1, '#2a2a30');
  R(front[0] - 1, front[1] - 10, 5, 3, '#c8c8d0');
  R(front[0] - 1, front[1] - 10, 5, 1, '#e8e8f0');
  P(front[0], front[1] - 9, '#8a8a94');
  P(front[0] + 2, front[1] - 9, '#8a8a94');
  line(rear[0] - 4, rear[1] - 3, rear[0] + 1, rear[1] - 5, '#c8c8d0');
  R(crank[0] - 5, crank[1] - 1, 6, 2, shade);
  R(saddle[0] - 1, saddle[1], 4, 1, '#2a2226');
  P(saddle[0] + 1, saddle[1], '#4a4248');
  R(rear[0] - 3, rear[1] - 6, 4, 1, '#8a8a94');
  const bag = s.acc.has('bag');
  // The load fills the two rows above the basket's rim. With several things along, the bag decides
  // the colour.
  if (bag || s.acc.has('basket') || s.acc.has('box')) R(front[0] - 1, front[1] - 12, 4, 2, bag ? '#7a4a2a' : '#e8604a');
  R(crank[0] - 1, crank[1] - 1, 2, 2, '#8a8a94');
}
