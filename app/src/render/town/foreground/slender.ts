// The trees along a street's near edge: slender ones, since people are seen behind them. A thin trunk, its boughs, and airy tiers of leaves over
// everybody's heads, lit from the upper left. One seed always paints the same tree.
import { brightness, hash, mix } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

const { max, round, sqrt } = Math;

const BARK = { lit: '#8a6a50', body: '#5e4434', dark: '#432f28' };
const SNOW = { lit: '#ffffff', shade: '#c4d2e6' };
const SHADE = '#2c2a4a';
const SUN = '#fff6cc';
/** They frame the street, and are no sight themselves: all their tones lie a little in the shade. */
const CALM = 0.14;
const calm = (colour: string) => mix(colour, '#4a4862', CALM);

type Tones = readonly [dark: string, shade: string, body: string, light: string];

const tonesOf = (leaves: readonly string[]): Tones => {
  const [shade, ...lighter] = [...leaves].sort((a, b) => brightness(a) - brightness(b));
  const body = lighter[0] ?? shade;
  const light = lighter.at(-1) ?? body;
  const tones = [mix(shade, SHADE, 0.34), mix(shade, SHADE, 0.08), mix(body, light, 0.2), mix(light, SUN, 0.24)];
  return tones.map(calm) as unknown as Tones;
};

/** Two columns wide at its foot, and one above. */
function trunk(x: Ctx, X: number, foot: number, top: number): void {
  R(x, X, top, 1, foot - top, BARK.body);
  const low = foot - round((foot - top) / 2);
  R(x, X - 1, low, 1, foot - low, BARK.lit);
  R(x, X, low, 1, foot - low, BARK.dark);
  P(x, X - 2, foot - 1, BARK.body);
  P(x, X + 1, foot - 1, BARK.dark);
}

/** A flat cloud of leaves: its upper left in the sun, its underside in its own shade, its edge loose. */
function cloud(x: Ctx, cx: number, cy: number, rx: number, ry: number, tones: Tones, seed: number): void {
  const [dark, shade, body, light] = tones;
  for (let dy = -ry; dy <= ry; dy++) {
    const half = round(rx * sqrt(max(0, 1 - (dy / (ry + 0.6)) ** 2)));
    for (let dx = -half; dx <= half; dx++) {
      const h = hash(3.1 * dx + 7.7 * dy + seed);
      const atEdge = Math.abs(dx) > half - 1;
      if (atEdge && h < 0.35) continue;
      const turned = dy / ry + 0.45 * (dx / rx) + 0.5 * (h - 0.5);
      P(x, cx + dx, cy + dy, turned > 0.85 ? dark : turned > 0.3 ? shade : turned > -0.45 ? body : light);
    }
  }
}

/** Each tier of leaves by where it is in the crown, in shares of its radius, and its size. */
const TIERS = [
  [-0.62, 0.28, 0.46, 0.2],
  [0.66, 0.12, 0.42, 0.2],
  [-0.3, -0.24, 0.5, 0.24],
  [0.38, -0.36, 0.46, 0.22],
  [0, -0.78, 0.42, 0.22],
] as const;

/** `h` is the trunk's height, `r` the crown's radius. */
export function slenderTree(
  x: Ctx,
  X: number,
  foot: number,
  h: number,
  r: number,
  leaves: readonly string[],
  seed: number,
  bare: boolean,
): void {
  const fork = foot - h + 3;
  const middle = foot - h - round(0.5 * r);
  trunk(x, X, foot, middle);
  const way = hash(seed) < 0.5 ? -1 : 1;
  const tones = tonesOf(leaves);
  const at = TIERS.map(([dx, dy], i) => {
    const loose = hash(1.7 * i + seed) - 0.5;
    return [X + round(way * dx * r + loose), middle + round(dy * r + loose)] as const;
  });
  for (const [cx, cy] of at) line(x, X, Math.min(fork, cy + 7), cx, cy, BARK.body);
  at.forEach(([cx, cy], i) => {
    const [, , wide, high] = TIERS[i];
    if (bare) snowyTwig(x, cx, cy, way * (i % 2 ? 1 : -1));
    else cloud(x, cx, cy, round(wide * r), max(2, round(high * r)), tones, seed + 5.3 * i);
  });
}

function snowyTwig(x: Ctx, cx: number, cy: number, way: number): void {
  line(x, cx, cy, cx + 3 * way, cy - 3, BARK.body);
  P(x, cx - way, cy - 2, BARK.body);
  R(x, cx - 1, cy - 1, 3, 1, SNOW.lit);
  P(x, cx + 3 * way, cy - 4, SNOW.lit);
  P(x, cx + 2 * way, cy - 3, SNOW.shade);
}

const NEEDLES: Tones = ['#23403a', '#2f5644', '#447050', '#6f9a60'];
/** Of a young ginkgo's crown, from its top down: columns from the trunk, rows, and half the breadth. */
const CONE = [
  [0, 0, 1],
  [0, 3, 2],
  [1, 6, 3],
  [-1, 9, 4],
  [1, 12, 4],
] as const;

export function youngGinkgo(
  x: Ctx,
  X: number,
  foot: number,
  h: number,
  leaves: readonly string[],
  seed: number,
  bare: boolean,
): void {
  const top = foot - h - 12;
  trunk(x, X, foot, top + 3);
  const tones = tonesOf(leaves);
  CONE.forEach(([dx, dy, half], i) => {
    if (!bare) cloud(x, X + dx, top + dy, half, 1, tones, seed + 3.1 * i);
    else if (i > 1) snowyTwig(x, X + 2 * dx, top + dy, dx);
  });
}

/** A pad of needles: columns from the trunk's foot, rows below its top, and half its breadth. */
type Pad = readonly [dx: number, dy: number, half: number];
const PADS: readonly Pad[] = [
  [-4, 4, 5],
  [6, 0, 5],
  [-1, -4, 6],
];

function needles(x: Ctx, X: number, top: number, pads: readonly Pad[], snowy: boolean): void {
  for (const [dx, dy, half] of pads) {
    cloud(x, X + dx, top + dy, half, 2, NEEDLES, 1.9 * dx);
    if (!snowy) continue;
    R(x, X + dx - half + 2, top + dy - 2, 2 * half - 4, 1, SNOW.lit);
    R(x, X + dx - half + 1, top + dy - 1, 2 * half - 3, 1, SNOW.shade);
  }
}

/** A young pine that leans to the right. */
export function slenderPine(x: Ctx, X: number, foot: number, h: number, snowy: boolean): void {
  const top = foot - h;
  line(x, X, foot - 1, X + 2, top - 3, BARK.body);
  line(x, X + 1, foot - 1, X + 2, foot - (h >> 1), BARK.dark);
  for (const [dx, dy] of PADS) line(x, X + 1, top + dy + 4, X + dx, top + dy, BARK.body);
  needles(x, X, top, PADS, snowy);
}

/** Where the ropes of a pine's pole hold its branches up against the snow. */
const HELD: readonly Pad[] = [
  [-8, 15, 5],
  [8, 14, 5],
  [-2, 10, 6],
  [3, 19, 4],
];
const ROPE = ['#d8c890', '#e8d8a0'];

/** `h` rows high with the pole. */
export function ropedPine(x: Ctx, X: number, foot: number, h: number, snowy: boolean): void {
  const top = foot - h;
  trunk(x, X, foot, top + 9);
  for (const [dx, dy] of HELD) line(x, X, top + dy + 3, X + dx, top + dy, BARK.body);
  needles(x, X, top, HELD, snowy);
  R(x, X, top, 1, 9, '#a8845a');
  for (let end = -12; end <= 12; end += 4)
    line(x, X, top + 1, X + end, top + 11 + (Math.abs(end) >> 2), ROPE[(end >> 2) & 1]);
  R(x, X - 1, top, 3, 1, ROPE[1]);
}

/** Rows from one tier of boughs to the next, and of bare trunk below them. */
const TIER = 5;
const STEM = 7;

/** A young cedar `h` rows high, whose trunk shows between its boughs. */
export function slenderCedar(x: Ctx, X: number, foot: number, h: number, snowy: boolean): void {
  const [dark, shade, body, light] = NEEDLES;
  trunk(x, X, foot, foot - h + 3);
  const rows = h - STEM;
  for (let r = 0; r < rows; r++) {
    const y = foot - h + r;
    const inTier = r % TIER;
    const most = 1 + 6 * (r / rows);
    const half = round(most * (0.35 + (0.65 * inTier) / (TIER - 1)));
    for (let dx = -half; dx <= half; dx++) {
      const n = hash(2.3 * dx + 5.9 * r + X);
      const under = inTier === TIER - 1;
      if (under && Math.abs(dx) < half && n < 0.45) continue;
      const turned = dx / (half + 1) + 0.6 * (n - 0.5);
      P(x, X + dx, y, under ? dark : turned > 0.35 ? shade : turned > -0.4 ? body : light);
      if (snowy && inTier < 3 && (dx < half - 1 || n < 0.5) && (inTier < 2 || n < 0.4))
        P(x, X + dx, y, turned > 0.3 ? SNOW.shade : SNOW.lit);
    }
  }
  P(x, X, foot - h - 1, snowy ? SNOW.lit : light);
}
