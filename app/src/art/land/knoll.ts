// A wooded knoll right behind the fields: large crowns, light on their sunny side and lost in the dark of the wood toward its foot, so that
// whatever stands before it shows.
import { hash, mk } from '../kit';
import { P, R } from '../pixels';
import { recent } from '../recent';
import type { Surface } from '../surface';
import { dk, floor, lt, max, mx, oval, pick, round } from './brush';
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
/** Snow is lost in the blue of the wood instead. */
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
  winter: { plain: ['#c6d5e5', '#d2deeb', '#bacbde'], bright: ['#9fb6c6'], share: 0.12 },
};

function paint(season: string, shape: number): Surface {
  const picture = mk(WIDTH, ROWS);
  const x = picture.getContext();
  const { f, snow } = pal(season);
  const { plain, bright, share } = SEASONS[season] ?? { plain: f, bright: ['#5c9a3c'], share: 0.25 };
  const crest = (X: number) =>
    ROWS - round(max(0, ...SUMMITS[shape].map(([c, w, rows]) => rows * (1 - ((X - c) / w) ** 2))));
  const [depth, shade] = snow ? [SNOWY_DEPTH, 0.2] : [DEPTH, 0.34];
  for (let X = 0; X < WIDTH; X++) R(x, X, crest(X) + 2, 1, ROWS, mx(plain[1], depth, 0.5));
  for (let X = 14; X < WIDTH - 14; X += 13) {
    const at = X + floor(8 * hash(1.9 * X + shape));
    if (hash(2.7 * X) < 0.4)
      cedar(x, at, crest(at) + 9, 13 + floor(5 * hash(3.1 * X)), snow ? '#4a6a5a' : '#2c4c38', snow);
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
        depth,
        Math.min(0.55, 0.016 * deep),
      );
      oval(x, cx + 1, cy + 2, r, r - 1, dk(colour, shade));
      oval(x, cx, cy, r, r - 1, colour);
      oval(x, cx - 1, cy - 1, r - 2, r - 3, lt(colour, snow ? 0.4 : 0.14));
      P(x, cx - 2, cy - r + 1, lt(colour, snow ? 0.6 : 0.3));
    }
  }
  return picture;
}

const knolls = recent<Surface>(3);

/** One of two, its foot on the last row. */
export const knoll = (season: string, shape: 0 | 1): Surface =>
  knolls.get(`${season}|${shape}`, () => paint(season, shape));
