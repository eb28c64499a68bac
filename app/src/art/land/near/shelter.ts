// The woods that shelter a village from the wind: rows of crowns behind it. Before them walls and roofs stand out, and what stands together
// is seen as one.
import { hash } from '../../kit';
import { P } from '../../pixels';
import type { Ctx } from '../../surface';
import { dk, drift, floor, int, lt, max, min, mx, oval, pick, round, sin } from '../brush';
import type { Leaves } from '../palette';
import type { Stretch } from '../stretch';
import { cedar } from '../trees';
import { insideBy } from './openings';
import type { Spot } from './spot';

const GREEN: Leaves = { plain: ['#3f7a42', '#4c8848', '#386e40'], bright: ['#5f9a4a'], share: 0.2 };
const LEAVES: Readonly<Record<string, Leaves | undefined>> = {
  spring: { plain: ['#5c9450', '#508648', '#6a9e58'], bright: ['#f0b8cc', '#f6cad8'], share: 0.14 },
  autumn: { plain: ['#7c7a40', '#6a7040', '#8c7c40'], bright: ['#c8643a', '#d89a40'], share: 0.3 },
};

/** A round crown with the sun on its upper left and its own shade below. */
function crown(x: Ctx, cx: number, cy: number, r: number, colour: string): void {
  oval(x, cx + 1, cy + 1, r, r - 1, dk(colour, 0.26));
  oval(x, cx, cy, r, r - 1, colour);
  oval(x, cx - 1, cy - 1, r - 2, max(1, r - 3), lt(colour, 0.13));
  P(x, round(cx) - 1, round(cy) - r + 2, lt(colour, 0.26));
}

/** One tree of a row, `high` rows above `by`, and the dark of the wood below its crown. */
function tree({ x, season, sp }: Stretch, cx: number, by: number, high: number, own: number): void {
  if (sp.snow) {
    cedar(x, cx, by + 1, high + 2, own < 0.5 ? '#5c7c92' : '#6c8ba0', true);
    return;
  }
  const { plain, bright, share } = LEAVES[season] ?? GREEN;
  const r = high > 12 ? 5 : 4;
  const top = by - high + r;
  for (let cy = top; cy < by; cy += r - 1) {
    // Each crown has its own colour: a tree in one would be a stripe of the wood.
    const one = hash(17.3 * own + 3.1 * (cy - top));
    const colour = one < share ? pick(bright, one / share) : pick(plain, (one - share) / (1 - share));
    const aside = cy === top ? 0 : int(5 * hash(9.1 * own + cy)) - 2;
    crown(x, cx + aside, cy, r, mx(colour, '#1f4a3c', min(0.4, 0.025 * (cy - top))));
  }
}

/** Rows that the woods behind a village rise above the fields' edge. */
const rise = (sx: number, yb: number): number =>
  (0.35 + 0.6 * drift(0.6 * sx, 3, 2.2) + 0.08 * sin(0.11 * sx)) * (yb - 1);

/** The slot's part of the wood behind a village. Here and there one sees through it; it is low beside a gap. */
export function woodBehind({ L, S, sx, yb }: Spot): void {
  const full = min(1, 5 * (drift(0.8 * sx, 7, 6.4) - 0.28), -insideBy(sx) / 36);
  if (full <= 0) return;
  const own = hash(2.7 * S);
  tree(L, sx + floor(3 * own), yb + 1, max(5, round(rise(sx, yb) * (0.3 + 0.7 * full))), hash(5.1 * S));
}
