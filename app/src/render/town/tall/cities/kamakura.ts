// Kamakura: the great Buddha above the bay, the seaside tram, and hydrangeas at every wall.

import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery/oval';
import { lighter } from '../../../scenery/shades';
import { pine } from '../../../scenery/trees';
import { buddha, fuji, roofBand } from '../../landmarks';
import { forestPal, hillSlices, type Slices, streetStone } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { block, type CityBuilder, either, everywhere, FOOT, H, speckles, W } from './brush';
import { kamakura as country } from './country';

const { floor, sin } = Math;

const IN_BLOOM = ['#7fa7d9', '#9a7ad8', '#5a86d0', '#c4a8f0', '#f2a0c8'];
const BLOOMS: Readonly<Record<SeasonId, readonly string[]>> = {
  spring: ['#8ab868', '#a8d080'],
  rainy: IN_BLOOM,
  summer: IN_BLOOM,
  autumn: ['#a86a5a', '#8a6a7a'],
  winter: ['#8a7a6a', '#a89a8a'],
};

/** A bush of `n` flower heads. */
function hydrangea(x: Ctx, X: number, Y: number, n: number, seed: number, season: SeasonId): void {
  const blooms = BLOOMS[season];
  for (let k = 0; k < n; k++) {
    const [hx, hy] = [X + floor(36 * hash(3.3 * k + seed)), Y + floor(6 * hash(1.9 * k + seed))];
    const bloom = blooms[k % blooms.length];
    oval(x, hx, hy + 2, 4, 2, '#3e7a3e');
    oval(x, hx, hy, 3, 2, bloom);
    P(x, hx - 1, hy - 1, lighter(bloom, 0.4));
  }
}

function enoshima({ bx, behind }: TallKit): void {
  oval(bx, 150, 121, 22, 6, '#4e7a5a');
  R(bx, 128, 121, 45, 3, '#3e6a4a');
  R(bx, 152, 104, 2, 12, '#e8e8f0');
  P(bx, 152, 103, '#c8c8d0');
  R(behind.emx, 152, 104, 2, 2, '#ffe27a');
  behind.lights.push([153, 105, 5, '#ffe8a0']);
}

function beach(x: Ctx): void {
  speckles(x, 40, [100, 80, 2.7], [162, 14, 3.3], '#d8ccac');
  R(x, 96, 172, 84, 2, '#8a8478');
  R(x, 96, 171, 84, 1, '#c8c8d0');
}

const NOREN = ['#3d5a80', '#5b8c85', '#7fa7d9', '#3d5a80'];

/** A seaside shop behind its reed blind. */
function seasideShop({ fx, emx }: TallKit, X: number, i: number, season: SeasonId): void {
  const top = 176 + 2 * (i % 2);
  block(fx, X, top + 3, 44, FOOT, '#e8dcc0', 0);
  R(fx, X + 43, top + 3, 1, FOOT - top - 3, '#c8bca0');
  roofBand(fx, X + 22, top, 4, 42, 48, '#4a5a5a');
  R(fx, X + 4, top + 8, 36, 14, '#c8a868');
  R(emx, X + 5, top + 9, 34, 12, '#ffd080');
  for (let y = top + 9; y < top + 22; y += 2) R(fx, X + 4, y, 36, 1, '#a88a50');
  for (let y = top + 10; y < top + 22; y += 2) emx.clearRect(X + 4, y, 36, 1);
  emx.clearRect(X + 14, top + 8, 14, 16);
  R(fx, X + 14, top + 8, 14, 16, '#3a2a22');
  R(fx, X + 14, top + 8, 14, 6, NOREN[i]);
  hydrangea(fx, X + 2, 192, 6, 7 * i, season);
}

function* street(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx } = kit;
  kit.sea = [120, 162];
  fuji(bx, 118, 121, 38, 12, season === 'summer' ? 0.1 : 0.42, '#9aaccc', W);
  enoshima(kit);
  yield* country(bx, season, 0, W);
  oval(bx, 50, 168, 26, 4, '#c8bca0');
  R(bx, 24, 168, 52, 10, '#c8bca0');
  floodlit(kit.back, kit.behind.em, () => buddha(bx, 50, 168, 40));
  pine(bx, 14, 172, 26);
  pine(bx, 82, 172, 22);
  beach(bx);
  kit.tram = { a: 92, b: 196, y: 171, per: 30, col: '#3e7a4a', cream: '#f2e8cf', panto: false };
  yield;
  R(fx, 0, 178, W, 22, '#8a7e68');
  [0, 44, 90, 134].forEach((X, i) => {
    seasideShop(kit, X, i, season);
  });
  streetStone(fx, 200, '#d8ccb0', '#c4b898', season === 'winter', 7);
}

function court(x: Ctx): void {
  R(x, 0, 236, W, H - 236, '#c8bca0');
  speckles(x, 120, [0, W, 5.3], [236, 84, 1.9], either('#b8ac8e', '#d8ccb0'));
}

function* statue(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx, from, to } = kit;
  const ridge = (X: number) => 112 + 10 * sin(0.04 * X + 1) + 6 * sin(0.11 * X);
  yield* hillSlices(bx, from, to, ridge, 240, forestPal(season, '#3e6a4a'), 5);
  everywhere(kit, fx, court);
  R(fx, 14, 230, 152, 8, '#8a8478');
  R(fx, 14, 230, 152, 1, '#a8a49a');
  R(fx, 20, 224, 140, 6, '#9a968c');
  floodlit(kit.front, kit.em, () => buddha(fx, 90, 226, 152));
  pine(fx, 6, 250, 70);
  pine(fx, 164, 250, 64);
  hydrangea(fx, 0, 252, 9, 2, season);
  hydrangea(fx, 140, 254, 9, 9, season);
  R(fx, 40, 262, 100, 58, '#d8ccb0');
  for (let y = 266; y < H; y += 5) R(fx, 40 + ((7 * y) % 9), y, 90, 1, '#c8bca0');
}

export const kamakura: CityBuilder = (kit, season, lm) => (lm ? statue : street)(kit, season);
