// The scenery around the harbor: a bay with islands, a cape and its lighthouse, then the beach.
import { hash } from '../../../art/kit';
import { line, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { house, oval, pine } from '../../scenery';
import { column, grassSpeckles, SW, speckles } from './kit';

const { sin, round } = Math;

function cape(x: Ctx, snowy: boolean): void {
  for (let X = 216; X < 300; X++) {
    const top = round(40 - 22 * sin(((X - 216) / 84) * Math.PI) ** 0.6);
    R(x, X, top, 1, 46 - top, hash(X) > 0.7 ? '#7a6a5a' : '#8a7a6a');
    R(x, X, top, 1, 2, snowy ? '#ffffff' : '#4e8a4a');
  }
  R(x, 214, 44, 88, 3, '#d8ecf4');
  for (let X = 216; X < 302; X += 7) R(x, X, 45, 3, 1, '#ffffff');
}

function lighthouse(x: Ctx): void {
  R(x, 262, 4, 7, 16, '#f4f4f0');
  R(x, 268, 4, 1, 16, '#c8ccd0');
  R(x, 262, 8, 7, 2, '#d84a3a');
  R(x, 262, 14, 7, 2, '#d84a3a');
  R(x, 261, 3, 9, 1, '#3a3a44');
  R(x, 263, 0, 5, 3, '#3a3a44');
  R(x, 264, 1, 3, 2, '#ffe08a');
}

function fishingBoat(x: Ctx, X: number, y: number): void {
  R(x, X, y, 10, 2, '#f4f4f0');
  P(x, X, y + 1, '#c8d0d8');
  R(x, X + 1, y + 2, 8, 1, '#d84a3a');
  R(x, X + 2, y - 3, 3, 3, '#d8dce0');
  P(x, X + 3, y - 2, '#4a6a8a');
  R(x, X + 7, y - 5, 1, 5, '#6a5040');
  R(x, X - 4, y + 3, 16, 1, '#d8ecf4');
}

export function harborMid(x: Ctx, _season: string, pal: SeasonPalette): void {
  const green = pal.snow ? '#e8eef6' : '#4e7a4a';
  // Below the horizon of both the ride and the town.
  oval(x, 30, 34, 14, 4, green);
  R(x, 16, 34, 29, 3, '#7a6a5a');
  R(x, 16, 34, 29, 1, green);
  R(x, 14, 37, 33, 1, '#d8ecf4');
  pine(x, 26, 32, 8);
  pine(x, 36, 33, 6);
  oval(x, 330, 34, 8, 4, green);
  R(x, 322, 34, 17, 2, '#7a6a5a');
  R(x, 320, 36, 21, 1, '#d8ecf4');
  cape(x, !!pal.snow);
  lighthouse(x);
  house(x, 271, 14, 7, 5, '#f4f0e6', '#c8503a');
  for (const [X, y] of [
    [110, 36],
    [170, 48],
    [352, 46],
  ])
    fishingBoat(x, X, y);
}

function dryingNet(x: Ctx): void {
  for (const post of [232, 242, 252]) R(x, post, 18, 1, 22, '#6a5040');
  R(x, 232, 21, 21, 1, '#6a5040');
  for (let i = 0; i < 20; i++) for (let j = i % 2; j < 12; j += 2) P(x, 233 + i, 22 + j, '#4a6a7a');
}

export function harborNear(x: Ctx, _season: string, pal: SeasonPalette): void {
  R(x, 0, 12, SW, 28, pal.snow ? '#eef2f8' : '#e8d8a8');
  R(x, 0, 12, SW, 2, '#ffffff');
  R(x, 0, 14, SW, 3, pal.snow ? '#d0d8e0' : '#c8b488');
  speckles(x, 260, 17, 23, pal.snow ? ['#d8e2ec', '#ffffff'] : ['#d8c898', '#f0e4c0']);
  for (let i = 0; i < 9; i++) {
    const at = column(hash(7.3 * i));
    oval(x, at, 15, 2 + (i % 3), 1 + (i % 2), '#7a7a80');
    P(x, at - 1, 14, '#a0a0a6');
  }
  R(x, 0, 40, SW, 24, pal.grass);
  grassSpeckles(x, 200, 41, 23, pal);
  pine(x, 60, 40, 22);
  pine(x, 190, 40, 26);
  pine(x, 310, 40, 20);
  dryingNet(x);
  // A boat drawn up on the sand.
  R(x, 120, 30, 14, 1, '#8a6444');
  R(x, 121, 31, 12, 2, '#6a4a32');
  R(x, 123, 33, 8, 1, '#4a3424');
  line(x, 124, 29, 130, 29, '#d8c8a0');
  R(x, 119, 34, 16, 1, pal.snow ? '#c8d2de' : '#c8b488');
}
