// The full window's bridge: a ravine with its river far below, and the vermilion truss across it.

import { get, hash2, hex, mix3, type Triple } from '../../../art/kit';
import { pal } from '../../../art/land';
import { P, R } from '../../../art/pixels';
import { recent } from '../../../art/recent';
import { Surface } from '../../../art/surface';
import { imgFill } from '../../scenery';

/** How many pixels of the ravine's walls at its edges are rock. */
const LIP = 10;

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

const WHITE: Triple = [255, 255, 255];
const kept = recent<Surface>(4);

export const gorgeSpr = (season: string, w: number, h: number): Surface =>
  kept.get(`${season}|${w}|${h}`, () => {
    const picture = new Surface(w, h);
    const s = shadesOf(season);
    const groundAt = (x: number, y: number): Triple => {
      const v = y / Math.max(1, h - 1);
      const floor = w * (0.06 + 0.5 * v * v);
      const river = Math.max(1, 0.45 * floor);
      const off = Math.abs(x - (w / 2 + Math.sin(5 * v) * 0.08 * w * v));
      if (off <= river / 2) return (x + 3 * y) % 7 === 0 ? s.ripple : s.water;
      if (off <= floor / 2) return s.gravel[hash2(x, y) < 0.3 ? 0 : 1];
      const edge = Math.min(x, w - 1 - x);
      if (edge < LIP && y >= Math.round(h - (LIP - edge) * 0.06 * h - 3)) return s.stone[(x + 3 * y) % 5 === 0 ? 1 : 0];
      const leaf = hash2(0.7 * x, 1.3 * y);
      if (leaf > 0.9 && s.leaves.length) return s.leaves[leaf > 0.95 ? 1 : 0];
      if (leaf < 0.2) return s.wall[1];
      return leaf < 0.32 || off - floor / 2 > 0.3 * w ? s.wall[2] : s.wall[0];
    };
    imgFill(picture.getContext(), w, h, (x, y) => {
      const colour = groundAt(x, y);
      return y < 3 ? mix3(colour, WHITE, 0.35) : y < 7 ? mix3(colour, WHITE, 0.15) : colour;
    });
    return picture;
  });

function pier(x: Parameters<typeof R>[0], left: number, top: number, bottom: number): void {
  R(x, left, top, 8, bottom - top, '#8a8478');
  R(x, left, top, 1, bottom - top, '#a8a294');
  for (let y = top + 2; y < bottom; y += 3) R(x, left + 1, y, 7, 1, '#6a645a');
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
