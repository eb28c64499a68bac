// The plain around the capital: towers and a broadcast mast, suburbs, laundry behind the railway's wall.
import { hash, hash2 } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { SeasonPalette } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { canopy, darker, house, lighter } from '../../../scenery';
import { fuji } from '../../../town/landmarks/fuji';
import { latTower } from '../../../town/landmarks/statues';
import { column, mkStrips, type StripBuilder, SW, stripCols } from '../kit';

const { sin, floor, abs } = Math;
const TOWERS = ['#8a96a8', '#7a8b99', '#9aa4b4', '#6e7e92'];
const SNOWY = '#f4f8fc';
const ROOFS = ['#4e5872', '#6a6a74', '#9a5a3a', '#3a5a7a'];

function tower(x: Ctx, X: number, w: number, top: number, colour: string): void {
  R(x, X, top, w, 90 - top, colour);
  R(x, X, top, w, 1, lighter(colour, 0.3));
  const pane = darker(colour, 0.2);
  for (let wy = top + 3; wy < 88; wy += 3) {
    for (let wx = X + 1; wx < X + w - 1; wx += 2) if (hash(1.3 * wx + 3.7 * wy) > 0.55) P(x, wx, wy, pane);
  }
}

function skyline(x: Ctx, season: string): void {
  fuji(x, 70, 74, 60, 22, season === 'summer' ? 0.1 : 0.4, '#9aaccc', SW);
  for (let i = 0; i < 40; i++) {
    const X = (9 * i + floor(6 * hash(i))) % SW;
    const top = 40 + floor(36 * hash(3.1 * i)) - (abs(X - 220) < 60 ? 14 : 0);
    tower(x, X, 6 + floor(10 * hash(2.3 * i)), top, TOWERS[i % 4]);
  }
  latTower(x, 226, 90, 80);
}

function flats(x: Ctx, X: number, y: number): void {
  R(x, X, y - 16, 18, 22, '#e8e4dc');
  R(x, X + 17, y - 16, 1, 22, '#c8c4bc');
  for (let row = y - 14; row < y + 5; row += 4) {
    for (let wx = X + 2; wx < X + 16; wx += 4) R(x, wx, row, 2, 2, '#6a7a8a');
    R(x, X, row + 2, 18, 1, '#a8a49a');
  }
}

function suburbs(x: Ctx, { snow, tree }: SeasonPalette): void {
  const gardens = snow ? ['#dfe7f0', '#eef2f8', '#c8d4e0'] : ['#7a8a6a', '#8a8a84', '#6a7a5a'];
  stripCols(
    x,
    0,
    SW,
    (X) => 8 + 3 * sin(0.05 * X),
    80,
    (X, Y) => {
      if (hash2(floor(X / 4), floor(Y / 2)) > 0.6) return gardens[0];
      return hash2(floor(X / 8), floor(Y / 4)) > 0.5 ? gardens[1] : gardens[2];
    },
  );
  for (let i = 0; i < 70; i++) {
    const X = (7 * i + floor(8 * hash(1.7 * i))) % SW;
    const y = 14 + floor(46 * hash(4.4 * i));
    if (hash(9.9 * i) > 0.82) flats(x, X, y);
    else
      house(
        x,
        X,
        y,
        8 + floor(6 * hash(2.2 * i)),
        6,
        ['#efe8d8', '#d8d0c0', '#e8dcc8'][i % 3],
        snow ? SNOWY : ROOFS[i % 4],
      );
  }
  for (let i = 0; i < 12; i++) canopy(x, column(hash(5.5 * i)), 60 + floor(10 * hash(i)), 5, tree, i);
}

const CLOTHES = ['#f4f0e6', '#7fa7d9', '#e88aa0', '#f4f0e6', '#e8c040'];

function backyards(x: Ctx, snow: boolean): void {
  for (let i = 0; i < 16; i++) {
    house(x, 23 * i + floor(6 * hash(3 * i)), 18, 16, 12, i % 2 ? '#d8d0c0' : '#efe8d8', snow ? SNOWY : ROOFS[i % 3]);
  }
  R(x, 0, 30, SW, 6, snow ? '#e8eef6' : '#8a8a7a');
  for (let i = 0; i < 6; i++) {
    const pole = 20 + 60 * i;
    R(x, pole, 4, 1, 26, '#6a6a74');
    R(x, pole, 7, 19, 1, '#9a9aa4');
    CLOTHES.forEach((colour, k) => {
      R(x, pole + 2 + 3 * k, 8 + (k % 2), 2, 5, colour);
    });
  }
  R(x, 0, 36, SW, 16, '#a8a49a');
  for (let joint = 0; joint < SW; joint += 8) R(x, joint, 36, 1, 16, '#8e8a80');
  R(x, 0, 43, SW, 1, '#8e8a80');
  R(x, 0, 36, SW, 1, snow ? '#ffffff' : '#c8c4ba');
  R(x, 0, 52, SW, 12, snow ? '#eef2f8' : '#8a8478');
}

export const kanto: StripBuilder = (season, pal) => {
  const kit = mkStrips();
  skyline(kit.far.getContext(), season);
  suburbs(kit.mid.getContext(), pal);
  backyards(kit.near.getContext(), !!pal.snow);
  return kit;
};
