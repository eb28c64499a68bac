// A wooded knoll right behind the fields: large crowns, light on their sunny side and lost in the dark of the wood toward its foot, so that
// whatever stands before it shows.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { dk, drift, floor, lt, max, min, mx, oval, pick, round } from './brush';
import { pal } from './palette';
import { cedar } from './trees';

const WIDTH = 208;
const ROWS = 46;

/** Two summits: middle column, half the width, rows. */
const SUMMITS = [
  [
    [84, 84, 44],
    [152, 56, 30],
  ],
  [
    [128, 80, 42],
    [54, 54, 33],
  ],
] as const;

const DEPTH = '#12343a';
/** A snowy slope is lost in blue instead. */
const SNOWY_DEPTH = '#4c6c8c';
/** From one crown to the next, sideways and down. */
const [STEP, ROW] = [8, 5];

interface Leaves {
  plain: readonly string[];
  /** What stands out in its season, and its share. */
  bright: readonly string[];
  share: number;
}
const SEASONS: Readonly<Record<string, Leaves | undefined>> = {
  spring: { plain: ['#4f8a46', '#44793e', '#629a50'], bright: ['#f0b2c8', '#e79ab4'], share: 0.2 },
  autumn: { plain: ['#6c6c36', '#5a6636', '#80703a'], bright: ['#c8502e', '#dc8a34', '#a83c2a'], share: 0.5 },
};

const crestOf = (shape: number) => (X: number) =>
  ROWS - round(max(0, ...SUMMITS[shape].map(([c, w, rows]) => rows * (1 - ((X - c) / w) ** 2))));

const TOPS = 12;

/** Under snow it is a white slope with groups of firs: round crowns of snow would be cobblestones. */
function snowyKnoll(shape: number): Surface {
  // The highest firs rise above the summit.
  const picture = mk(WIDTH, ROWS + TOPS);
  const x = picture.getContext();
  x.translate(0, TOPS);
  const crest = crestOf(shape);
  for (let X = 0; X < WIDTH; X++) {
    const top = crest(X);
    for (let y = top; y < ROWS; y++) {
      const tone = drift(X, 1.6 * y, 2.3 + shape);
      P(
        x,
        X,
        y,
        mx(tone > 0.6 ? '#f0f5fb' : tone < 0.35 ? '#bccee2' : '#d8e4f0', SNOWY_DEPTH, min(0.5, 0.014 * (y - top))),
      );
    }
  }
  for (let y = 4; y < ROWS + 8; y += 4) {
    for (let k = 0; 6 * k < WIDTH; k++) {
      const own = hash(3.1 * k + 7.7 * y + shape);
      const X = 6 * k + floor(5 * own);
      const deep = y - crest(X);
      // They stand in groups, with white slope between.
      if (deep < 1 || X < 6 || X > WIDTH - 7 || drift(X + 1.4 * y, y, 6.1 + shape) + 0.16 * own < 0.56) continue;
      const body = mx(own < 0.5 ? '#35586a' : '#4a6f84', SNOWY_DEPTH, min(0.5, 0.014 * deep));
      snowyFir(x, X, y, 8 + floor(5 * hash(1.7 * k + y)), body);
    }
  }
  return picture;
}

/** Pointed, with snow on its boughs toward the light. */
function snowyFir(x: Ctx, cx: number, by: number, h: number, body: string): void {
  for (let k = 0; k < h; k++) {
    const half = floor((k * 0.42 + (k % 3)) * 0.8);
    R(x, cx - half, by - h + k, 2 * half + 1, 1, body);
    P(x, cx + half, by - h + k, dk(body, 0.25));
    if (k < 2 || k % 4 === 0) R(x, cx - half, by - h + k, half + (k < 2 ? 1 : 0), 1, '#f6fafe');
  }
}

function paint(season: string, shape: number): Surface {
  const { f, snow } = pal(season);
  if (snow) return snowyKnoll(shape);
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
      const colour = mx(
        own < share ? pick(bright, own / share) : pick(plain, own),
        DEPTH,
        Math.min(0.55, 0.016 * deep),
      );
      oval(x, cx + 1, cy + 2, r, r - 1, dk(colour, 0.34));
      oval(x, cx, cy, r, r - 1, colour);
      oval(x, cx - 1, cy - 1, r - 2, r - 3, lt(colour, 0.14));
      P(x, cx - 2, cy - r + 1, lt(colour, 0.3));
    }
  }
  return picture;
}

const knolls = recent<Surface>(3);

/** One of two, its foot on the last row. */
export const knoll = (season: string, shape: 0 | 1): Surface =>
  knolls.get(`${season}|${shape}`, () => paint(season, shape));
