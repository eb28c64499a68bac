// Poles and wires along the line, low shrubs, and the robot's rock garden as it is seen from the platform.
import { hash, mix } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { season as seasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { GardenView } from '../../../core/records/view';
import { oval } from '../../scenery';

const PORCELAIN = '#e8e8f0';
const POLE = { face: '#8f8d94', lit: '#b0aeb4', arm: '#74727c', box: '#3a3a42' };
/** Thin as they are, they don't cut through the roofs behind them. */
const WIRE = '#4a4552';
const CABLE = '#565060';

/** A utility pole with its foot above row `base`. */
export function wPole(x: Ctx, px: number, base: number, top: number): void {
  R(x, px - 1, top, 2, base - top, POLE.face);
  R(x, px - 1, top, 1, base - top, POLE.lit);
  R(x, px - 6, top + 3, 13, 1, POLE.arm);
  for (const dx of [-5, 0, 5]) P(x, px + dx, top + 2, PORCELAIN);
  R(x, px - 4, top + 8, 9, 1, POLE.arm);
  for (const dx of [-3, 3]) P(x, px + dx, top + 7, PORCELAIN);
  // The transformer, and the box where the low cable leaves.
  R(x, px + 1, top + 11, 4, 6, '#9a9ea6');
  R(x, px + 1, top + 11, 1, 6, '#c8ccd4');
  R(x, px + 4, top + 11, 1, 6, '#7c8088');
  R(x, px - 2, top + 17, 2, 3, POLE.box);
}

const sagAt = (u: number) => Math.round(24 * u * (1 - u));

/** Where the poles of the strip's lines stand: the first one's column, and how far apart they are. */
export const POLES = { station: { first: -70, gap: 140 }, fields: { first: 40, gap: 120 } } as const;
export const poleTop = {
  station: (rail: number) => Math.max(1, rail - 58),
  fields: (path: number) => Math.max(2, path - 46),
};

/** The highest wire's row in a column. */
export function wireRow(scene: keyof typeof POLES, X: number, top: number): number {
  const { first, gap } = POLES[scene];
  return top + 2 + sagAt(((((X - first) % gap) + gap) % gap) / gap);
}

/** The full window's wires at the station, the lower ones last: from, to, and how deep each hangs. */
export const TALL_WIRES = [
  [-2, 104, 87, 99, 7],
  [101, 99, 169, 99, 6],
  [-2, 110, 90, 105, 6],
  [98, 105, 172, 105, 5],
] as const;

export function tallWireRow([x0, y0, x1, y1, sag]: (typeof TALL_WIRES)[number], X: number, sway = 0): number {
  const u = (X - x0) / (x1 - x0);
  return Math.round(y0 + (y1 - y0) * u + (sag + sway) * 4 * u * (1 - u));
}

/** Three wires from each pole to the next, the lowest sagging most. */
export function wWires(x: Ctx, xs: readonly number[], top: number): void {
  for (let i = 0; i + 1 < xs.length; i++) {
    const [a, b] = [xs[i], xs[i + 1]];
    for (let X = a; X <= b; X++) {
      const sag = sagAt((X - a) / Math.max(1, b - a));
      P(x, X, top + 2 + sag, WIRE);
      P(x, X, top + 7 + Math.round(0.8 * sag), WIRE);
      P(x, X, top + 17 + Math.round(1.7 * sag), CABLE);
    }
  }
}

export function wShrub(x: Ctx, X: number, Y: number, w: number, season: string): void {
  const { grass, grassD } = seasonPalette(season);
  const leaves = season === 'winter' ? ['#e6eef6', '#c8d4e0', '#ffffff'] : [mix(grassD, '#2a4a2a', 0.3), grassD, grass];
  for (let i = 0; i < w; i += 3) {
    const r = 2 + Math.trunc(2 * hash(X + 0.7 * i));
    oval(x, X + i, Y - r + 1, r + 1, r, leaves[Math.trunc(3 * hash(0.3 * X + i))]);
  }
}

/** The zen garden with the player's raked lines and stones, scaled into the bed. */
export function wGardenBed(
  x: Ctx,
  bx: number,
  by: number,
  w: number,
  h: number,
  garden: Pick<GardenView, 'lines' | 'stones'>,
  season: string,
): void {
  const winter = season === 'winter';
  R(x, bx - 2, by - 1, w + 4, h + 3, '#7a766c');
  R(x, bx - 2, by - 1, w + 4, 1, '#a8a49a');
  R(x, bx, by, w, h, winter ? '#f2f4f8' : '#e8e0cc');
  for (let y = by + 1; y < by + h; y += 2) R(x, bx + 1, y, w - 2, 1, winter ? '#e0e6ee' : '#d8cfb8');

  const from = CONFIG.LAYOUT.gardenRect;
  const [sx, sy] = [w / from.w, h / from.h];
  const at = (px: number, py: number) => [Math.round(bx + (px - from.x) * sx), Math.round(by + (py - from.y) * sy)];
  for (const line of garden.lines) {
    for (let i = 0; i + 1 < line.length; i++) {
      const [a, b] = [line[i], line[i + 1]];
      const n = Math.max(1, Math.round(Math.max(Math.abs(b.x - a.x) * sx, Math.abs(b.y - a.y) * sy)));
      for (let s = 0; s <= n; s++) {
        const [X, Y] = at(a.x + ((b.x - a.x) * s) / n, a.y + ((b.y - a.y) * s) / n);
        if (X <= bx || X >= bx + w - 1 || Y <= by || Y >= by + h - 1) continue;
        P(x, X, Y, '#b8ae94');
        P(x, X, Y + 1, '#f8f4e8');
      }
    }
  }
  for (const stone of garden.stones) {
    const [X, Y] = at(stone.x, stone.y);
    oval(x, X, Y, 3, 2, '#6e7480');
    oval(x, X - 1, Y - 1, 2, 1, '#9aa2ae');
    R(x, X - 3, Y + 2, 7, 1, '#b8ae94');
  }
}
