// The trees of the countryside. A seed always grows the same tree. All but the pine have their lowest row on `by` - 1.
import { hash } from '../kit';
import { line, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { abs, dk, floor, lt, max, min, mx, oval, round } from './brush';
import { pal } from './palette';

const { cos, sin, sqrt } = Math;
const TURN = 6.283;
type Colours = readonly string[];

/** A crown of overlapping lobes; the palette's first colour is its body, the others speckle it. */
export function blob(x: Ctx, cx: number, cy: number, r: number, colours: Colours, seed: number, flat = 0.8): void {
  const body = colours[0];
  const [light, dark] = [lt(body, 0.2), dk(body, 0.3)];
  const lobes: [x: number, y: number, r: number][] = [];
  for (let i = 0; i < (r > 4 ? 5 : r > 2 ? 4 : 3); i++) {
    const a = hash(seed + 1.7 * i) * TURN;
    const d = i ? r * (0.35 + 0.2 * hash(3 * seed + i)) : 0;
    const size = max(1.2, r * (0.5 + 0.25 * hash(5 * seed + i)));
    lobes.push([cx + cos(a) * d, cy + sin(a) * d * flat * 0.8 - (i ? 0.5 : 0), size]);
  }
  for (const [lx, ly, lr] of lobes) oval(x, lx + 0.6, ly + 0.8, lr, lr * flat, dark);
  for (const [lx, ly, lr] of lobes) oval(x, lx, ly, lr - 0.6, (lr - 0.6) * flat, body);
  for (const [lx, ly, lr] of lobes) {
    if (ly <= cy + 0.5) oval(x, lx - 0.3 * lr, ly - 0.35 * lr * flat, 0.45 * lr, 0.35 * lr * flat, light);
  }
  const others = colours.length - 1;
  for (let j = 0; j < round(0.9 * r * r); j++) {
    const a = hash(seed + 1.37 * j) * TURN;
    const d = sqrt(hash(seed + 2.71 * j)) * 1.05 * r;
    // Close to the crown's own colour: it is light and shade that make it round.
    const leaf = mx(body, j % 5 && others ? colours[1 + (j % others)] : dark, 0.5);
    P(x, round(cx + cos(a) * d), round(cy + sin(a) * d * flat), leaf);
  }
  for (let k = 0; k < 2 * r; k++) {
    const a = hash(7 * seed + k) * TURN;
    P(x, round(cx + cos(a) * (r + 0.6)), round(cy + sin(a) * (r + 0.6) * flat), a > 3.4 && a < 6 ? light : body);
  }
}

function trunk(x: Ctx, cx: number, by: number, h: number, colour = '#5a3e2e'): void {
  R(x, cx, by - h, 1, h, colour);
  P(x, cx - 1, by - 1, colour);
  P(x, cx + 1, by - 1, colour);
}

const [TWIG, FINE_TWIG] = ['#5f4a40', '#80695e'];

/** Boughs that rise from the trunk by turns, the lowest the longest, each with a twig; snow lies on them. */
function bareTree(x: Ctx, cx: number, by: number, r: number, h: number, snowy: boolean): void {
  const top = by - h - r;
  trunk(x, cx, by, h + r, TWIG);
  for (let b = 0; b < 4; b++) {
    const side = b % 2 ? 1 : -1;
    const from = by - h - floor(0.3 * b * r);
    const reach = max(2, round(r * (1.1 - 0.2 * b)));
    for (let k = 1; k <= reach; k++) {
      const [X, y] = [cx + side * k, max(top - 1, from - floor(0.75 * k))];
      P(x, X, y, k > 0.6 * reach ? FINE_TWIG : TWIG);
      if (snowy && k > 1 && k % 3) P(x, X, y - 1, '#f4f8fc');
      if (k === round(0.55 * reach)) R(x, X, y - 2, 1, 2, FINE_TWIG);
    }
  }
  if (snowy) P(x, cx, top - 1, '#f4f8fc');
}

/** A broadleaf tree, leafy or bare. */
export function broad(
  x: Ctx,
  cx: number,
  by: number,
  r: number,
  colours: Colours,
  seed: number,
  snowy = false,
  bare = false,
): void {
  const h = max(2, round(0.9 * r));
  if (bare) {
    bareTree(x, cx, by, r, h, snowy);
    return;
  }
  trunk(x, cx, by, h + 1);
  blob(x, cx, by - h - 0.7 * r, r, colours, seed);
  if (snowy) oval(x, cx - 1, by - h - 1.2 * r, 0.7 * r, 1, '#ffffff');
}

const CEDAR = '#2e4a34';

export function cedar(x: Ctx, cx: number, by: number, h: number, body = CEDAR, snowy = false): void {
  const [dark, light] = [dk(body, 0.3), lt(body, 0.18)];
  const snow = mx(body, '#f4f8fc', 0.84);
  const foot = round(0.25 * h);
  R(x, cx, by - foot, 1, foot, '#6a3e2a');
  const widest = max(2, round(0.22 * h));
  const cone = 0.85 * h;
  for (let y = 0; y < cone; y++) {
    const half = max(0, round((y / cone) * widest) - (y % 3 === 2 ? 1 : 0));
    const Y = by - h + y;
    R(x, cx - half, Y, 2 * half + 1, 1, body);
    if (half > 1) P(x, cx - half, Y, light);
    P(x, cx + half, Y, dark);
    if (snowy && y % 3 === 0 && half > 0) R(x, cx - half, Y, half + (y % 2), 1, snow);
  }
  P(x, cx, by - h - 1, body);
}

const SHADED_CULMS = ['#2f6248', '#37704a', '#2a5844'];
const CULMS = ['#7aa850', '#8ab85e', '#6a9846'];
const SPRAYS = ['#8ac25a', '#6aa04a', '#9ad06a'];

export function bamboo(x: Ctx, cx: number, by: number, h: number, seed: number, snowy: boolean): void {
  // In winter's light its green is dull.
  const dull = (colour: string) => (snowy ? mx(colour, '#7f9aa4', 0.45) : colour);
  for (let i = 0; i < 4; i++) {
    const X = cx + 2 * i - 3 + floor(2 * hash(seed + i));
    const high = round(h * (0.75 + 0.25 * hash(2 * seed + i)));
    const top = by - high;
    // Below the leaves it is dark, but for a culm here and there: a train stands out before a grove.
    const lit = hash(5 * seed + i) < 0.12 ? high : round(high * (0.25 + 0.2 * hash(3 * seed + i)));
    R(x, X, top, 1, high, SHADED_CULMS[i % 3]);
    R(x, X, top, 1, lit, dull(CULMS[i % 3]));
    // No two culms have their nodes in one row, or a grove would be a fence.
    for (let node = by - 2 - floor(4 * hash(7 * seed + 3 * i)); node > top; node -= 4)
      P(x, X, node, node < top + lit ? '#4a7a36' : '#224a3c');
    // The tip droops under its leaves: to the left, to the right, and so on.
    const side = i % 2 ? 1 : -1;
    const spray = dull(SPRAYS[i % 3]);
    R(x, min(X, X + side), top, 2, 1, spray);
    R(x, min(X + side, X + 2 * side), top + 1, 2, 1, spray);
    P(x, X + 2 * side, top + 2, spray);
    P(x, X - side, top + 4, spray);
    P(x, X - side, top + 5, spray);
    if (snowy) R(x, min(X, X + 2 * side), top - 1, 3, 1, '#ffffff');
  }
}

/** A black pine on a crooked trunk, its needles in flat pads. */
export function pine(x: Ctx, cx: number, by: number, h: number, seed: number, snowy: boolean): void {
  const lean = hash(seed) < 0.5 ? -1 : 1;
  const columns: number[] = [];
  for (let y = 0, X = cx; y < h; y++) {
    if (y % 3 === 2 && y > 0.3 * h && hash(seed + y) < 0.7) X += lean;
    columns.push(X);
    R(x, X, by - y, y < 0.4 * h ? 2 : 1, 1, y % 4 ? '#5a4030' : '#6a5040');
  }
  const n = hash(3 * seed) < 0.5 ? 4 : 3;
  for (let i = 0; i < n; i++) {
    const up = round(h * (0.45 + (0.55 * i) / n));
    const py = by - up;
    const stem = columns[min(h - 1, up)];
    const px = stem + (i % 2 ? -lean : lean) * round(2 + 3 * hash(seed + 5 * i));
    const r = max(2, round((5 - 0.8 * i) * (0.8 + 0.5 * hash(seed + i))));
    if (i) line(x, stem, py + 1, px, py, '#5a4030');
    R(x, px - r, py, 2 * r + 1, 1, '#1e3a28');
    R(x, px - r + 1, py - 1, 2 * r - 1, 1, '#2e5a3a');
    const top = max(1, 2 * r - 3);
    R(x, px - floor(top / 2), py - 2, top, 1, '#3e6e46');
    P(x, px - r + 1, py - 2, '#2e5a3a');
    P(x, px + r - 1, py - 2, '#4e7e52');
    if (snowy) R(x, px - r + 1, py - 2, 2 * r - 1, 1, '#ffffff');
  }
}

const KAKI_LEAVES = ['#2e6a2a', '#3e7a34', '#24582a', '#4a8a3a'];

export function persimmon(x: Ctx, cx: number, by: number, r: number, season: string, seed: number): void {
  const bare = season === 'autumn' || season === 'winter';
  broad(x, cx, by, r, KAKI_LEAVES, seed, season === 'winter', bare);
  if (!bare) return;
  for (let i = 0; i < 3 * r; i++) {
    const a = hash(seed + 3.3 * i) * TURN;
    const d = sqrt(hash(seed + 7.1 * i)) * r;
    const [fx, fy] = [round(cx + cos(a) * d), round(by - 1.5 * r - abs(sin(a)) * d * 0.8)];
    if (season === 'autumn' && i % 3 === 0) P(x, fx + 1, fy, i % 2 ? '#c8783a' : '#a8642e');
    P(x, fx, fy, '#ff7a1a');
    if (i % 4 === 0) P(x, fx, fy - 1, '#ffb050');
  }
}

/** A clipped bush, 7 × 5. */
export function shrub(x: Ctx, cx: number, by: number, snowy: boolean): void {
  oval(x, cx, by - 2, 3, 2, snowy ? '#b4c8dc' : '#2c5f34');
  oval(x, cx, by - 3, 2, 1, snowy ? '#ffffff' : '#4c8a44');
  if (snowy) R(x, cx - 1, by - 2, 3, 1, '#5c7c6c');
}

const CAMELLIA = ['#3a6a44', '#2e5a3a', '#4c7e50'];

/** A camellia keeps its dark leaves and blooms in the snow. */
export function camellia(x: Ctx, cx: number, by: number, r: number, seed: number): void {
  const cy = by - round(0.8 * r) - 1;
  R(x, cx, by - 2, 1, 2, '#5a4030');
  blob(x, cx, cy, r, CAMELLIA, seed, 0.85);
  R(x, cx - r + 2, cy - round(0.85 * r), 2 * r - 3, 1, '#ffffff');
  R(x, cx - r + 1, cy - round(0.85 * r) + 1, r, 1, '#eef4fa');
  camelliaBlooms(x, cx, cy, r, seed);
}

/** One that is seen from near: its crown is round, and bears no snow yet. */
export function nearCamellia(x: Ctx, cx: number, by: number, r: number, seed: number): void {
  const cy = by - round(0.8 * r) - 1;
  oval(x, cx, cy, r - 1, 0.85 * (r - 1), CAMELLIA[1]);
  blob(x, cx, cy, r, CAMELLIA, seed, 0.85);
  camelliaBlooms(x, cx, cy, r, seed);
}

function camelliaBlooms(x: Ctx, cx: number, cy: number, r: number, seed: number): void {
  for (let i = 0; i < r + 2; i++) {
    const a = 2.4 * i + seed;
    const d = r * sqrt((i + 0.5) / (r + 2));
    const [fx, fy] = [round(cx + cos(a) * d), round(cy + 1 + sin(a) * d * 0.7)];
    R(x, fx, fy, 2, 1, '#d8304a');
    P(x, fx, fy, i % 3 ? '#f0506a' : '#f8d060');
  }
}

const BLOSSOM = ['#f6bcd0', '#fde2ea', '#e894b0', '#ffffff'];
const MAPLES = [
  ['#c8482a', '#e8803a', '#a8382a', '#7a8a3a'],
  ['#d8902e', '#e8b040', '#c8682a', '#8a8a3a'],
];
const AUTUMN = [
  ['#d8a03a', '#f0c050', '#a87a2a', '#7a8a3a'],
  ['#c8502e', '#e88a34', '#a8382a', '#d8a03a'],
  ['#6a7a3a', '#8a9a48', '#4e5e2e', '#c8a040'],
];

/** A broadleaf tree in the season's colours; cherries blossom, and maples stay small and glow. */
export function seasonTree(
  x: Ctx,
  cx: number,
  by: number,
  r: number,
  season: string,
  seed: number,
  kind: 'sakura' | 'momiji' | 'any',
): void {
  if (kind === 'sakura' && season === 'spring') broad(x, cx, by, r, BLOSSOM, seed);
  else if (kind === 'momiji' && season === 'autumn') {
    broad(x, cx, by, min(r, 4), MAPLES[hash(1.7 * seed) < 0.5 ? 0 : 1], seed);
  } else if (season === 'winter') broad(x, cx, by, r, BLOSSOM, seed, true, true);
  else if (season === 'autumn') broad(x, cx, by, r, AUTUMN[floor(3 * hash(seed))], seed);
  else {
    const { dec } = pal(season);
    broad(x, cx, by, r, [dec[0], dec[2] ?? dec[0], dec[1], dec[3] ?? dec[1]], seed);
  }
}

const MYRTLE = ['#e4688e', '#f896b2', '#c84c78', '#4e8e3a'];
const HYDRANGEA = ['#7c92e6', '#a68ade', '#c0ccff', '#3e7a3a'];

/** The tree or bush that blooms, or burns, in its season, and is seen from far off. */
export function accentTree(x: Ctx, cx: number, by: number, r: number, season: string, seed: number): void {
  if (season === 'winter') camellia(x, cx, by, r, seed);
  else if (season === 'rainy') blob(x, cx, by - round(0.7 * r), r, HYDRANGEA, seed);
  else if (season === 'summer') broad(x, cx, by, r, MYRTLE, seed);
  else seasonTree(x, cx, by, r, season, seed, season === 'spring' ? 'sakura' : 'momiji');
}
