// The surfers' coast: an island with a lighthouse, a beach with umbrellas, palms along the seaside road.
import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery';
import { fuji } from '../../../town/landmarks/fuji';
import { column, mkStrips, type StripBuilder, SW, speckles, stripCols } from '../kit';

const { sin, exp, floor } = Math;

const SHORE = 67;
/** It slopes down to the water at both ends, or it would break off like a wall. */
const slope = (X: number) => sin((Math.PI / 2) * Math.min(1, X / 26, (139 - X) / 26));
const ridge = (X: number) => 54 - 8 * exp(-(((X - 40) / 30) ** 2)) - 4 * sin(0.08 * X);

function headland(x: Ctx, season: string): void {
  stripCols(x, 0, 140, (X) => SHORE - (SHORE - ridge(X)) * slope(X), SHORE, '#9aaccc');
  fuji(x, 92, 66, 64, 26, season === 'summer' ? 0.1 : 0.45, '#8a9ccc', SW);
  R(x, 236, 64, 53, 2, '#4e7a5a');
  oval(x, 262, 64, 26, 8, '#4e7a5a');
  // The oval's lower half lies under the water.
  x.clearRect(230, 66, 66, 10);
  R(x, 266, 46, 3, 12, '#f4f4f0');
  P(x, 267, 45, '#3a3a44');
}

function surfer(x: Ctx, X: number, y: number): void {
  R(x, X - 2, y + 1, 8, 1, '#f4fbff');
  R(x, X, y, 4, 1, '#f8e8a0');
  R(x, X + 1, y - 2, 1, 2, '#2a3a4a');
  P(x, X + 1, y - 3, '#e8c0a0');
}

/** In winter the beach lies empty under a little snow. */
function beach(x: Ctx, snow: boolean): void {
  if (!snow) for (let i = 0; i < 14; i++) surfer(x, column(hash(3.3 * i)), 30 + floor(24 * hash(1.9 * i)));
  R(x, 0, 58, SW, 22, snow ? '#e8eef6' : '#e8dcbc');
  R(x, 0, 58, SW, 2, '#ffffff');
  speckles(x, 120, 61, 19, ['#d8ccac', '#d8ccac']);
  if (snow) return;
  for (let i = 0; i < 6; i++) {
    const X = 20 + 60 * i;
    R(x, X, 62, 1, 10, '#f4f0e6');
    oval(x, X, 62, 6, 2, ['#e8402a', '#3a62b0', '#e8c040'][i % 3]);
    R(x, X - 1, 60, 3, 4, '#f8f4ec');
  }
}

const FRONDS = [
  [-8, 3],
  [-5, -2],
  [0, -4],
  [5, -2],
  [8, 3],
];

function palm(x: Ctx, X: number): void {
  line(x, X, 34, X + 2, 6, '#8a6a4a');
  line(x, X + 1, 34, X + 3, 6, '#6a4e36');
  for (const [dx, dy] of FRONDS) {
    line(x, X + 2, 6, X + 2 + dx, 6 + dy, '#3e7a3e');
    line(x, X + 2, 5, X + 2 + dx, 5 + dy, '#5a9a4a');
  }
}

function seasideRoad(x: Ctx, snow: boolean): void {
  const verge = snow ? '#eef2f8' : '#d8ccac';
  for (let i = 0; i < 9; i++) {
    const X = 40 * i + 8;
    R(x, X, 12, 22, 16, '#f4f2ec');
    R(x, X, 12, 22, 1, '#ffffff');
    R(x, X + 21, 13, 1, 15, '#d0ccc4');
    R(x, X + 3, 17, 5, 4, '#5a9ac8');
    R(x, X + 13, 17, 5, 4, '#5a9ac8');
  }
  R(x, 0, 28, SW, 6, verge);
  for (let i = 0; i < 6; i++) palm(x, 28 + 62 * i);
  R(x, 0, 34, SW, 16, '#6a6a72');
  R(x, 0, 34, SW, 1, '#8a8a92');
  for (let X = 0; X < SW; X += 14) R(x, X, 42, 7, 1, '#f4f0e6');
  R(x, 0, 30, SW, 2, '#e8ecf0');
  for (let X = 0; X < SW; X += 12) R(x, X, 30, 1, 4, '#b8bcc4');
  R(x, 0, 50, SW, 14, snow ? verge : '#e8dcbc');
}

export const shonan: StripBuilder = (season, { snow }) => {
  const kit = mkStrips();
  headland(kit.far.getContext(), season);
  beach(kit.mid.getContext(), !!snow);
  seasideRoad(kit.near.getContext(), !!snow);
  return { ...kit, sea: [136, 200] };
};
