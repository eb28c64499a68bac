// The old capitals' basin: a pagoda and a temple hall at the foot of wooded hills, farmhouses among the paddies.
import { R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { canopy, darker, trunkTree } from '../../../scenery';
import { torii } from '../../../town/landmarks/gates';
import { pagoda, roofBand } from '../../../town/landmarks/roofs';
import { snowRange } from '../../../town/pieces/hills';
import { angle, mkStrips, type StripBuilder, SW, stripCols, woodedSlope } from '../kit';

const { sin, floor } = Math;

const RICE: Readonly<Record<string, string | undefined>> = {
  spring: '#8ab4d0',
  rainy: '#7ab84a',
  summer: '#6cae3e',
  autumn: '#d8b048',
  winter: '#e4eaf2',
};

function farmhouse(x: Ctx, X: number, thatch: string): void {
  R(x, X, 44, 14, 8, '#e8dcc0');
  R(x, X + 5, 46, 3, 6, '#4a3828');
  R(x, X + 10, 46, 2, 2, '#6a7a8a');
  for (let k = 0; k < 6; k++) R(x, X - 2 + k, 43 - k, 18 - 2 * k, 1, k === 0 ? '#6a5838' : thatch);
}

function templeHall(x: Ctx): void {
  R(x, 224, 45, 32, 7, '#e6d9b8');
  for (let post = 224; post < 256; post += 4) R(x, post, 45, 1, 7, '#6a4632');
  roofBand(x, 240, 40, 5, 20, 40, '#3a3a44');
}

function basin(x: Ctx, season: string, rice: string): void {
  woodedSlope(x, season, (X) => floor(22 + 6 * sin(2 * angle(X)) + 3 * sin(6 * angle(X))), 52);
  R(x, 0, 52, SW, 28, rice);
  for (let y = 54; y < 80; y += 5) R(x, 0, y, SW, 1, darker(rice, 0.15));
  pagoda(x, 90, 52, 40, '#6a3a28', '#3a3a44', 5);
  templeHall(x);
  torii(x, 170, 52, 10, 11, '#d9480f');
  for (let i = 0; i < 5; i++) farmhouse(x, 20 + 70 * i, season === 'winter' ? '#f4f8fc' : '#8a7448');
}

const MAPLES = ['#4e7a34', '#f07a2c', '#e8601a', '#3e6a2a'];

export const kansai: StripBuilder = (season, pal) => {
  const kit = mkStrips();
  const rice = RICE[season] ?? '#8ab04a';
  const far = kit.far.getContext();
  const back = (X: number) => 46 + 9 * sin(2 * angle(X) + 1) + 5 * sin(5 * angle(X) + 0.3);
  snowRange(far, 0, SW, back, 90, '#6a8aaa', 5, season === 'winter');
  stripCols(far, 0, SW, (X) => 66 + 5 * sin(3 * angle(X) + 2) + 3 * sin(9 * angle(X)), 90, '#5a7a8a');
  basin(kit.mid.getContext(), season, rice);

  const near = kit.near.getContext();
  R(near, 0, 2, SW, 62, rice);
  const flooded = season === 'spring' || season === 'rainy';
  for (let dike = 4; dike < 64; dike += 7) {
    R(near, 0, dike, SW, 1, pal.snow ? '#c8d4e0' : '#7a6a4a');
    if (flooded) for (let X = dike % 5; X < SW; X += 9) R(near, X, dike + 3, 4, 1, '#c8e4f4');
  }
  for (let i = 0; i < 4; i++) {
    const X = 30 + 90 * i;
    if (pal.snow) {
      trunkTree(near, X + 1, 22, 10, 9, pal.tree, i, true);
      continue;
    }
    R(near, X, 4, 2, 18, '#5a3e2e');
    canopy(near, X, 6, 9, season === 'autumn' ? MAPLES : pal.tree, i);
  }
  return kit;
};
