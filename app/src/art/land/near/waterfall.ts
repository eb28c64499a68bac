// Waterfalls in wooded slopes: a white thread in a dark cleft that crowns lean over from both sides. Some fall in one, some over steps,
// some in two arms that meet.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { dk, floor, max, min, pick, round } from '../brush';
import { type Stretch, water } from '../stretch';
import { rock } from '../things';
import { cedar } from '../trees';
import { crownColour, mtnTop, slopeCrown } from './mountains';
import type { Spot } from './spot';
import { risesAt } from './step-aside';

/** A straight piece of its way: columns beside the middle, its first and last share of the height, its width. */
type Reach = readonly [dx: number, from: number, to: number, w: number];
const WAYS: readonly (readonly Reach[])[] = [
  [
    [0, 0, 0.62, 2],
    [0, 0.62, 1, 3],
  ],
  [
    [0, 0, 0.3, 2],
    [3, 0.3, 0.64, 2],
    [-1, 0.64, 1, 3],
  ],
  [
    [-1, 0, 0.54, 2],
    [4, 0.26, 0.54, 1],
    [1, 0.54, 1, 4],
  ],
];

/** In a low band there is no room for steps aside: its way would be a letter. */
const LOW_WAYS: typeof WAYS = [
  [[0, 0, 1, 2]],
  [
    [0, 0, 0.5, 2],
    [0, 0.5, 1, 3],
  ],
  [
    [-1, 0, 0.4, 2],
    [0, 0.4, 1, 2],
  ],
];
const isLow = (rows: number) => rows < 26;

const ROCKS = ['#39454a', '#465257', '#566264', '#69736f'];
const ICY_ROCKS = ['#7d92a8', '#8ea3b7', '#a4b7c9', '#dfe9f2'];
const FROSTED = ['#b6c9dc', '#cad9e8', '#dbe7f2'];

/** Half the cleft's width at a row: narrow where the water comes over the crest. */
const halfAt = (sx: number, y: number, rows: number): number =>
  (isLow(rows) ? 3 : 4) + round((5 * y) / rows + 2 * hash(0.7 * floor(y / 3) + sx));

function cleft({ x, sp }: Stretch, sx: number, top: number, rows: number): void {
  const rocks = sp.snow ? ICY_ROCKS : ROCKS;
  for (let y = 0; y < rows; y++) {
    const half = halfAt(sx, y, rows);
    for (let dx = -half; dx <= half; dx++) {
      const facet = hash(3.1 * floor((sx + dx + 0.4 * y) / 4) + 7.7 * floor((y + 0.5 * dx) / 4));
      const wet = dx * dx < 9 ? 0.25 : 0;
      P(x, sx + dx, top + y, dk(pick(rocks, facet), wet));
    }
  }
}

/** The slope's crowns hang over its edges, or it would be a pillar. */
function overhung(L: Stretch, sx: number, top: number, rows: number): void {
  const { x, sp } = L;
  for (let y = -1; y < rows - 1; y += 3) {
    for (const side of [-1, 1]) {
      const own = hash(2.3 * y + 5.1 * side + sx);
      const r = 2 + floor(2.4 * own);
      const cx = sx + side * (halfAt(sx, max(0, y), rows) + 1 + floor(2 * hash(own + y)));
      const colour = sp.snow ? pick(FROSTED, own) : crownColour(L, cx, top + y, own);
      slopeCrown(x, cx, top + y, r, colour);
    }
  }
  for (const [dx, h] of [
    [-13, 12],
    [12, 10],
  ] as const) {
    const own = hash(sx + dx);
    if (rows > 16 && own < 0.7) cedar(x, sx + dx, top + round(rows * (0.5 + 0.5 * own)), h, dk(sp.f[0], 0.1), sp.snow);
  }
}

/** Columns by which it sprays to either side, from the last row of a reach up. */
const [AT_POOL, ON_LEDGE] = [[3, 2], [1]];

/** It parts its slope from the crest down to a pool, before all that grows there. */
export function waterfall({ L, sx, yb, yf, live }: Spot): void {
  const { x, sp } = L;
  const top = max(2, min(yf - 16, mtnTop(L, sx, yb) + 1));
  const rows = yf - 4 - top;
  cleft(L, sx, top, rows);
  const [body, shade] = sp.snow ? ['#cfe8f6', '#8fbcd6'] : ['#eef8fb', '#a9cfe0'];
  for (const [dx, from, to, w] of pick(isLow(rows) ? LOW_WAYS : WAYS, hash(1.9 * sx))) {
    const [y0, y1] = [top + round(from * rows), top + round(to * rows)];
    const left = sx + dx - (w >> 1);
    // It frays as it falls, and sprays where it strikes a ledge, most of all at the pool: with straight sides it would be a post.
    const sprays = to > 0.9 ? AT_POOL : ON_LEDGE;
    for (let y = y0; y < y1; y++) {
      const own = hash(0.9 * floor(y / 2) + 2.3 * dx + sx);
      const spray = sprays[y1 - 1 - y] ?? 0;
      const [first, end] = [left - spray - (own < 0.3 ? 1 : 0), left + w + spray + (own > 0.62 ? 1 : 0)];
      R(x, first, y, end - first, 1, body);
      P(x, end - 1, y, shade);
      if (w > 1 && hash(3.7 * y + sx) < 0.4) P(x, left + (y % w), y, shade);
    }
    if (!sp.snow && w > 1) live('fall', y0, y1 - y0 - 2, dx - (w >> 1));
  }
  const pool = isLow(rows) ? 6 : 9;
  for (let dx = -pool; dx <= pool; dx++) water(L, sx + dx, yf - 4 + round(0.02 * dx * dx), 1, 2, '#5f9fb8');
  for (const dx of [-pool, 3 - pool, pool - 1]) rock(x, sx + dx, yf - 4, 2, sp.snow ? '#a4b7c9' : '#7a7f78');
  overhung(L, sx, top, rows);
  risesAt(L, sx - 12, sx + 12, yf - 1, rows);
}
