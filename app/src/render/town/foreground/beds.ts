// Flower beds along the near edge of a low strip's street. They bring the season's colour to an empty stretch of road, and unlike a tree they
// reach nobody up to the face.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonId } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import type { LayoutDistrict, StreetKit, StreetRows } from '../street/types';

/** Leaves in shade and in light, and three tones of bloom. */
type Bed = readonly [shade: string, leaf: string, blooms: readonly string[]];
const BEDS: Readonly<Record<SeasonId, readonly Bed[]>> = {
  spring: [
    ['#2e6a38', '#4e9a48', ['#f0508c', '#ff86b0', '#ffc0d6']],
    ['#3a7038', '#5aa04a', ['#f8c828', '#ffe26a', '#f09a20']],
  ],
  rainy: [['#2a5e3a', '#44884a', ['#5a78e8', '#8a9cf8', '#b890f0']]],
  summer: [
    ['#2e6a38', '#4e9a48', ['#f8b820', '#ffdc50', '#e88a18']],
    ['#2a5e3a', '#44884a', ['#5a78e8', '#8a9cf8', '#c8a8f8']],
  ],
  autumn: [
    ['#7a2a22', '#a83a28', ['#e0402a', '#f4703a', '#ffa04a']],
    ['#4a5a30', '#6e7e3a', ['#f0a820', '#ffd04a', '#e87a1e']],
  ],
  winter: [['#1e4a32', '#2e6442', ['#e02a3e', '#f4586a', '#ffffff']]],
};

/** Half the width of a bed, and its three bushes: column from the middle, height, half width. */
const HALF = 17;
const BUSHES = [
  [-9, 7, 7],
  [8, 6, 8],
  [0, 9, 8],
] as const;
const BLOOMING = 0.42;

function bush(ctx: Ctx, cx: number, foot: number, h: number, w: number, [shade, leaf, blooms]: Bed): void {
  const cy = foot - (h >> 1);
  oval(ctx, cx, cy, w, h >> 1, shade);
  oval(ctx, cx - 1, cy - 1, w - 2, (h >> 1) - 1, leaf);
  for (let y = foot - h; y < foot - 1; y++) {
    for (let x = cx - w; x <= cx + w; x++) {
      const inside = ((x - cx) / w) ** 2 + ((y - cy) / (h / 2 + 0.5)) ** 2 < 1;
      const q = hash(1.7 * x + 5.3 * y);
      if (inside && q < BLOOMING)
        P(ctx, x, y, blooms[y < cy - 1 ? 1 + (Math.floor(40 * q) % 2) : Math.floor(40 * q) % 2]);
    }
  }
}

/** A bed about column X; `by` is its lowest row. */
export function flowerBed({ gx, season, Sn, fgX }: StreetKit, X: number, by: number): void {
  const beds = BEDS[season];
  const bed = beds[Math.floor(97 * hash(0.37 * X)) % beds.length];
  for (const [dx, h, w] of BUSHES) {
    bush(gx, X + dx, by - 1, h, w, bed);
    if (Sn.snow) R(gx, X + dx - (w >> 1), by - 1 - h, w, 1, '#f4f8ff');
  }
  R(gx, X - HALF, by - 1, 2 * HALF, 2, '#8a8478');
  R(gx, X - HALF, by - 1, 2 * HALF, 1, Sn.snow ? '#ffffff' : '#b4aea2');
  fgX.push(X - HALF, X + HALF);
}

/** So many free columns in a row ask for a bed. */
const EMPTY = 86;

/** One in each long stretch of a district's near edge where nothing stands. */
export function flowerBeds(kit: StreetKit, { x0, x1 }: LayoutDistrict, { D }: StreetRows): void {
  const within = (x: number) => x > x0 && x < x1;
  const taken = [...kit.fgX, ...kit.poles, ...kit.calm.flatMap(([from, to]) => [from, (from + to) / 2, to])];
  const marks = [x0, ...taken.filter(within), x1].sort((a, b) => a - b);
  for (let i = 1; i < marks.length; i++) {
    const free = marks[i] - marks[i - 1];
    if (free >= EMPTY) flowerBed(kit, Math.round(marks[i - 1] + free / 2), 199 + D);
  }
}
