// A wooded knoll right behind the fields: large crowns, light on their sunny side and lost in the dark of the wood toward its foot, so that
// whatever stands before it shows.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import type { Ctx, Surface } from '../surface';
import { dk, drift, floor, lt, max, min, mx, oval, pick, round } from './brush';
import type { KnollShape } from './near/groves';
import { type Leaves, pal } from './palette';
import { cedar } from './trees';

const WIDTH = 208;
const ROWS = 46;

/** Two summits: middle column, half the width, rows. All but the first two are low, and their crests stand before the hills. */
const SUMMITS = [
  [
    [84, 84, 44],
    [152, 56, 30],
  ],
  [
    [128, 80, 42],
    [54, 54, 33],
  ],
  [
    [76, 76, 27],
    [150, 58, 21],
  ],
  [
    [104, 104, 24],
    [136, 46, 30],
  ],
  [
    [72, 46, 26],
    [126, 34, 32],
  ],
  [
    [104, 52, 29],
    [150, 28, 20],
  ],
] as const;

const DEPTH = '#12343a';
/** From one crown to the next, sideways and down. */
const [STEP, ROW] = [8, 5];

const SEASONS: Readonly<Record<string, Leaves | undefined>> = {
  spring: { plain: ['#4f8a46', '#44793e', '#629a50'], bright: ['#f0b2c8', '#e79ab4'], share: 0.2 },
  autumn: { plain: ['#6c6c36', '#5a6636', '#80703a'], bright: ['#c8502e', '#dc8a34', '#a83c2a'], share: 0.5 },
};

const crestOf = (shape: number) => (X: number) =>
  ROWS - round(max(0, ...SUMMITS[shape].map(([c, w, rows]) => rows * (1 - ((X - c) / w) ** 2))));

const TOPS = 12;

/** The wood from its crest down to its foot, where it lies in the haze over the fields, and the snow between its trees. */
const [FIRS, HAZE, SLOPE] = [['#34566e', '#3f647d', '#4b718a'], '#7595b0', '#86a3bd'];

/** Under snow it is a blue wood of firs, row before row down to the fields: white slopes would be lost in a white sky. */
function* snowyKnoll(shape: number): Generator<void, Surface> {
  // The highest firs rise above the summit.
  const picture = mk(WIDTH, ROWS + TOPS);
  const x = picture.getContext();
  x.translate(0, TOPS);
  const crest = crestOf(shape);
  for (let X = 0; X < WIDTH; X++) {
    const top = crest(X);
    R(x, X, top, 1, ROWS - top, SLOPE);
    R(x, X, top, 1, 2, '#dfe9f3');
  }
  for (let y = 2; y < ROWS + 6; y += 4) {
    for (let k = 0; 8 * k < WIDTH; k++) {
      const own = hash(3.1 * k + 7.7 * y + shape);
      const X = 8 * k + floor(7 * own);
      const foot = y + floor(4 * hash(5.9 * k + 2.1 * y));
      const deep = foot - crest(X);
      if (deep < 1 || X < 5 || X > WIDTH - 6) continue;
      // Folds of the slope, in which more snow lies.
      const fold = drift(1.3 * X + 2 * y, y, 6.1 + shape);
      if (fold > 0.66 && own > 0.2) continue;
      const body = mx(pick(FIRS, own), HAZE, min(0.7, 0.02 * deep));
      snowyFir(x, X, foot, 9 + floor(5 * hash(1.7 * k + y)), body, 1 - 0.02 * deep);
    }
    yield;
  }
  return picture;
}

/** Pointed, with snow toward the light: `snowy` says how white it is. */
function snowyFir(x: Ctx, cx: number, by: number, h: number, body: string, snowy: number): void {
  const snow = mx(body, '#f4f8fc', snowy);
  for (let k = 0; k < h; k++) {
    const half = floor((k * 0.42 + (k % 3)) * 0.8);
    R(x, cx - half, by - h + k, 2 * half + 1, 1, body);
    P(x, cx + half, by - h + k, dk(body, 0.2));
    if (k < 2 || k === 5) R(x, cx - half, by - h + k, half + 1, 1, snow);
  }
}

/** Paints one in slices, its foot on the last row. */
export function* knollSlices(season: string, shape: KnollShape): Generator<void, Surface> {
  const { f, snow } = pal(season);
  if (snow) return yield* snowyKnoll(shape);
  const picture = mk(WIDTH, ROWS);
  const x = picture.getContext();
  const { plain, bright, share } = SEASONS[season] ?? { plain: f, bright: ['#5c9a3c'], share: 0.25 };
  const crest = crestOf(shape);
  for (let X = 0; X < WIDTH; X++) R(x, X, crest(X) + 2, 1, ROWS, mx(plain[1], DEPTH, 0.5));
  for (let X = 14; X < WIDTH - 14; X += 13) {
    const at = X + floor(8 * hash(1.9 * X + shape));
    if (hash(2.7 * X) < 0.4) cedar(x, at, crest(at) + 9, 13 + floor(5 * hash(3.1 * X)), '#2c4c38');
  }
  for (let row = 0; ROW * row < ROWS + 4; row++) {
    for (let k = 0; STEP * k < WIDTH; k++) {
      const own = hash(3.1 * k + 7.7 * row + shape);
      const cx = STEP * k + (row & 1 ? STEP >> 1 : 0) + floor(3 * own);
      const cy = ROW * row + floor(3 * hash(5.3 * k + row));
      const deep = cy - crest(cx);
      if (deep < 2) continue;
      const r = 4 + floor(2 * hash(1.7 * k + 3.3 * row));
      // What turns alike stands together: crowns of all colours side by side would be a heap of balls.
      const grove = max(0, min(0.999, 1.5 * drift(1.1 * cx, 1.6 * cy, 3.3 + shape) - 0.25 + 0.3 * (own - 0.5)));
      // The sun comes from the left.
      const away = max(0, min(1, 0.06 * (crest(cx + 9) - crest(cx - 9))));
      const colour = mx(
        grove < share ? pick(bright, grove / share) : pick(plain, (grove - share) / (1 - share)),
        DEPTH,
        min(0.58, 0.016 * deep + 0.26 * away),
      );
      oval(x, cx + 1, cy + 2, r, r - 1, dk(colour, 0.34));
      oval(x, cx, cy, r, r - 1, colour);
      oval(x, cx - 1, cy - 1, r - 2, r - 3, lt(colour, 0.14));
      P(x, cx - 2, cy - r + 1, lt(colour, 0.3));
    }
    yield;
  }
  return picture;
}
