// The full window's bridge: a ravine with its river far below, and the vermilion truss across it.
import { css, get, hash2, hex, mix, mix3, type Triple } from '../../../art/kit';
import { pal } from '../../../art/land';
import { P, R } from '../../../art/pixels';
import { type Ctx, Surface } from '../../../art/surface';
import { ahead } from '../../layers/ahead';
import { opaque } from '../../layers/onto-frame';
import { oval } from '../../scenery';

const { abs, max, min, round, sin } = Math;

/** How many pixels of the ravine's walls at its edges are rock, down from the rails. */
const LIP = 10;
/** Trees on its rim reach so far over the land beside it and behind it. */
const RIM = 8;

interface Shades {
  water: Triple;
  ripple: Triple;
  gravel: readonly [light: Triple, dark: Triple];
  wall: readonly [base: Triple, light: Triple, dark: Triple];
  leaves: readonly Triple[];
  stone: readonly [base: Triple, light: Triple];
}

function shadesOf(season: string): Shades {
  const { f, g, snow } = pal(season);
  const autumn = season === 'autumn';
  const green = [f[1], f[2], f[3]].map(hex);
  const wall = snow
    ? [hex('#c8d2de'), hex('#eef2f8'), hex('#8a98a8')]
    : autumn
      ? [hex('#6a6a34'), hex('#8a8a42'), mix3('#6a6a34', '#141a24', 0.3)]
      : [mix3(green[0], g, 0.15), green[1], mix3(green[2], '#141a24', 0.15)];
  return {
    water: hex(snow ? '#7a9ab8' : '#4a7a98'),
    ripple: hex('#8ab8d0'),
    gravel: [hex('#a8a294'), hex('#8a8478')],
    wall: [wall[0], wall[1], wall[2]],
    leaves: autumn ? [hex('#c8462e'), hex('#e88a34')] : [],
    stone: [hex('#7a7268'), hex('#948c80')],
  };
}

interface Valley {
  w: number;
  h: number;
  s: Shades;
}

/** The middle of the valley's floor in a row, and half its width: it widens toward the viewer, and winds. */
const middle = ({ w, h }: Valley, y: number): number => {
  const v = y / max(1, h - 1);
  return w / 2 + sin(5 * v) * 0.08 * w * v;
};
const halfFloor = ({ w, h }: Valley, y: number): number => (w * (0.06 + 0.5 * (y / max(1, h - 1)) ** 2)) / 2;

const isLip = ({ w, h }: Valley, x: number, y: number): boolean => {
  const edge = min(x, w - 1 - x);
  return edge < LIP && y >= round(h - (LIP - edge) * 0.06 * h - 3);
};

/** The far end lies in the haze. */
const hazeAt = ({ h }: Valley, y: number): number => 0.35 * max(0, 1 - y / (0.3 * h));

function ground(valley: Valley, x: number, y: number): Triple {
  const { s } = valley;
  const off = abs(x - middle(valley, y));
  const half = halfFloor(valley, y);
  if (off <= max(0.5, 0.45 * half)) return hash2(Math.floor(x / 4), y) < 0.16 ? s.ripple : s.water;
  if (off <= half) return s.gravel[hash2(x, y) < 0.3 ? 0 : 1];
  if (isLip(valley, x, y)) return s.stone[(x + 3 * y) % 5 === 0 ? 1 : 0];
  return s.wall[2];
}

function crown(ctx: Ctx, x: number, y: number, r: number, tone: string): void {
  oval(ctx, x + 1, y + 1, r, 0.8 * r, mix(tone, '#141a24', 0.35));
  oval(ctx, x, y, r, 0.8 * r, tone);
  oval(ctx, x - 0.3 * r, y - 0.35 * r, 0.45 * r, 0.3 * r, mix(tone, '#ffffff', 0.14));
}

/** Trees on both walls, from the far end to the viewer; the wall on the left lies in the shade. */
function* woods(ctx: Ctx, valley: Valley): Generator<void> {
  const { w, h, s } = valley;
  for (let y = 0; y < h + 3; ) {
    const r = 1.5 + (3.5 * y) / h;
    for (let at = -4; at < w + 4; at += 1.6 * r) {
      const leaf = hash2(0.7 * at, 1.3 * y);
      const [X, Y] = [at + r * (leaf - 0.5), y + 1.2 * r * (hash2(at, y) - 0.5)];
      const off = X - middle(valley, Y);
      if (abs(off) < halfFloor(valley, Y) + 0.6 * r || isLip(valley, X < w / 2 ? X - r : X + r, Y + r)) continue;
      const tone =
        leaf > 0.9 && s.leaves.length ? s.leaves[leaf > 0.95 ? 1 : 0] : s.wall[leaf < 0.2 ? 1 : leaf < 0.32 ? 2 : 0];
      const shaded = off < 0 ? mix3(tone, '#141a24', 0.16) : tone;
      crown(ctx, X, Y, r, css(mix3(shaded, '#ffffff', hazeAt(valley, Y))));
    }
    y += 1.1 * r;
    yield;
  }
}

interface Wish {
  season: string;
  w: number;
  h: number;
}

function* paintGorge({ season, w, h }: Wish): Generator<void, Surface> {
  const picture = new Surface(w + 2 * RIM, h + RIM);
  const valley = { w, h, s: shadesOf(season) };
  for (let y = 0; y < h; y++) {
    const row = (y + RIM) * picture.width + RIM;
    const haze = hazeAt(valley, y);
    for (let x = 0; x < w; x++) picture.px[row + x] = opaque(mix3(ground(valley, x, y), '#ffffff', haze));
    if (y % 16 === 0) yield;
  }
  picture.touch();
  const x = picture.getContext();
  x.translate(RIM, RIM);
  yield* woods(x, valley);
  return picture;
}

const gorges = ahead(3, paintGorge);
const keyOf = ({ season, w, h }: Wish) => `${season}|${w}|${h}`;

/** Has the ravine painted that the next bridge crosses. */
export function expectGorge(season: string, w: number, h: number): void {
  const wish = { season, w, h };
  gorges.soon(keyOf(wish), wish);
}

/** Draws the ravine between two columns, from a row down to the picture's edge. */
export function drawGorge(ctx: Ctx, season: string, [from, to]: readonly [number, number], top: number, end: number) {
  const wish = { season, w: to - from, h: end - top };
  ctx.drawImage(gorges.now(keyOf(wish), wish), from - RIM, top - RIM);
}

function pier(x: Parameters<typeof R>[0], left: number, top: number, bottom: number): void {
  R(x, left, top, 8, bottom - top, '#8a8478');
  R(x, left, top, 1, bottom - top, '#a8a294');
  for (let y = top + 2; y < bottom; y += 3) R(x, left + 1, y, 7, 1, '#6a645a');
  // It stands on a footing in the valley.
  R(x, left - 2, bottom - 3, 12, 3, '#7a7268');
  R(x, left - 2, bottom - 3, 12, 1, '#a8a294');
}

/** Its deck lies on the top row. */
export const bridgeSprW = (w: number, depth: number): Surface =>
  get(`lbr|${w}|${depth}`, w, depth, (x) => {
    const foot = Math.min(9, Math.max(6, Math.floor(depth / 2)));
    for (let at = 20; at < w - 10; at += 64) pier(x, at, foot + 2, depth);
    for (let at = 0; at < w; at += 8) {
      R(x, at, 2, 1, foot - 2, '#e86a4a');
      for (let k = 0; k < 8; k++) {
        const row = 2 + Math.round((k * (foot - 2)) / 8);
        P(x, at + k, (at >> 3) % 2 ? foot + 2 - row : row, (at >> 3) % 2 ? '#8a2a1e' : '#c8462e');
      }
    }
    R(x, 0, 2, w, 1, '#c8462e');
    R(x, 0, foot, w, 1, '#c8462e');
    R(x, 0, foot + 1, w, 1, '#8a2a1e');
    R(x, 0, 0, w, 1, '#6a6a74');
    R(x, 0, 1, w, 1, '#4a4a52');
    for (let at = 0; at < w; at += 4) P(x, at, 0, '#b4b4be');
  });
