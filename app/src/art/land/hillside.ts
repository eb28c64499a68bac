// The woods on the hills behind the fields: rows of crowns that overlap like scales. Their colours come in drifts as wide as a grove, and
// folds of the slope lie in light and in shade, so that a hill has a form and no pattern.
import { hash } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { dk, drift, floor, lt, oval, sin } from './brush';

type Crown = readonly [shadow: string, body: string, light: string];

/** The wood's own colours from shade to light, and what stands out of it, in groves. */
interface Wood {
  base: readonly Crown[];
  groves: readonly Crown[];
  /** The share of the slope that the groves take. */
  share: number;
}

const crown = (colour: string): Crown => [dk(colour, 0.2), colour, lt(colour, 0.13)];
const woodOf = (base: string, groves: string, share: number): Wood => ({
  base: base.split(' ').map(crown),
  groves: groves.split(' ').map(crown),
  share,
});

const WOODS: Readonly<Record<string, Wood | undefined>> = {
  spring: woodOf('#4c7e46 #5e9050 #6e9e58', '#e0b0c0 #d8a0b4 #86ac5c', 0.24),
  rainy: woodOf('#2f6638 #3a7440 #488248', '#2c5c3e #568a4a', 0.3),
  summer: woodOf('#33703a #3e7e3e #4e8c44', '#2c6240 #5c964a', 0.3),
  autumn: woodOf('#5c6c3a #6e7a42 #84864a', '#a8643a #b8843e #9c5238 #4c5c3c', 0.4),
  // Dark enough for white roofs to stand out before it.
  winter: woodOf('#64809a #7490a8 #8ba4ba', '#587690 #9db2c4', 0.3),
};

/** From one crown to the next, sideways and down. */
const STEP = 4;
const ROW = 3;

/** Which crown stands at a place `d` rows below the crest. */
function crownAt({ base, groves, share }: Wood, X: number, y: number, d: number): Crown {
  const own = hash(4.1 * X + 7.3 * y);
  const grove = drift(X, 2 * y, 3.7);
  if (grove + 0.16 * own > 1.08 - share) return groves[floor(own * groves.length)];
  const fold = sin(0.07 * X + 0.11 * d + 1.8 * sin(0.019 * X)) + 0.9 * (own - 0.5);
  return base[fold > 0.45 ? 2 : fold < -0.4 ? 0 : 1];
}

/** In the snow groups of firs stand on white slopes: their tops are pointed, and each has snow on its sunny side. */
function snowyFir(x: Ctx, cx: number, cy: number, [shadow, body]: Crown, own: number): void {
  const high = own < 0.3 ? 5 : 4;
  P(x, cx, cy - high, '#ffffff');
  for (let k = 1; k <= high; k++) {
    const half = (k + 1) >> 1;
    R(x, cx - half, cy - high + k, half, 1, body);
    R(x, cx, cy - high + k, half + 1, 1, k === 1 ? body : shadow);
  }
}

/** What lies between the groups, in the folds of the slope and on its ridges. */
const SNOW = ['#94aec6', '#a9bfd4', '#c3d4e4'];

function snowyPlace(x: Ctx, wood: Wood, cx: number, cy: number, d: number): void {
  const own = hash(4.1 * cx + 7.3 * cy);
  const fold = sin(0.07 * cx + 0.11 * d + 1.8 * sin(0.019 * cx));
  oval(x, cx, cy, 3, 2, SNOW[fold > 0.4 ? 2 : fold < -0.4 ? 0 : 1]);
  const grove = drift(cx + cy, 1.5 * cy, 3.7) + 0.16 * own;
  // In no rows, or they would be hatched.
  const at = cx + floor(5 * hash(9.7 * cx + 2.1 * cy)) - 2;
  if (grove > 0.42 && hash(6.7 * cx + cy) > 0.25) snowyFir(x, at, cy + 1, crownAt(wood, cx, cy, d), own);
}

/** Covers a slope from its crest down to where its fields begin; both answer rows, and no crest a place without woods. */
export function* crowns(
  x: Ctx,
  season: string,
  from: number,
  to: number,
  crest: (X: number) => number | undefined,
  end: (X: number) => number,
): Generator<void> {
  const wood = WOODS[season] ?? WOODS.summer!;
  const first = floor(from / STEP) - 1;
  const slopes: { top: number; foot: number }[] = [];
  let highest = Number.POSITIVE_INFINITY;
  let lowest = 0;
  for (let S = first; STEP * S < to + STEP; S++) {
    const top = crest(STEP * S) ?? Number.POSITIVE_INFINITY;
    const foot = end(STEP * S);
    slopes.push({ top, foot });
    if (top === Number.POSITIVE_INFINITY) continue;
    highest = Math.min(highest, top);
    lowest = Math.max(lowest, foot);
  }
  for (let row = floor(highest / ROW); ROW * row < lowest; row++) {
    for (let i = 0; i < slopes.length; i++) {
      const { top, foot } = slopes[i];
      const S = first + i;
      const cy = ROW * row + floor(2 * hash(2.9 * S + 1.3 * row));
      if (cy < top + 1 || cy >= foot) continue;
      const cx = STEP * S + 2 * (row & 1) + floor(2 * hash(1.7 * S + 3.1 * row));
      if (season === 'winter') {
        snowyPlace(x, wood, cx, cy, cy - top);
        continue;
      }
      const [shadow, body, light] = crownAt(wood, cx, cy, cy - top);
      oval(x, cx, cy + 1, 3, 1, shadow);
      oval(x, cx, cy, 2, 1, body);
      P(x, cx - 1, cy - 1, light);
      P(x, cx, cy - 1, light);
    }
    if (row % 4 === 0) yield;
  }
}

/** What shows between the crowns. */
export const undergrowth = (season: string): string => (WOODS[season] ?? WOODS.summer!).base[0][1];
