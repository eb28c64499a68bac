// The scenery around the market town: hills over paddies and a hamlet, then terraces with a thatched farmhouse.
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { house, trunkTree } from '../../scenery';
import { angle, grassSpeckles, SW, woodedSlope } from './kit';

const { sin, floor } = Math;

const FIELDS: Readonly<Record<string, string | undefined>> = {
  spring: '#a8c8e0',
  rainy: '#7ab84a',
  summer: '#6cae3e',
  autumn: '#d8b048',
  winter: '#eef2f8',
};
const fieldColour = (season: string): string => FIELDS[season] ?? '#8ab04a';

/** The hamlet's houses, two alike in three. */
const HAMLET: readonly (readonly [x: number, y: number])[] = [
  [40, 50],
  [52, 52],
  [66, 49],
  [210, 51],
  [224, 50],
  [238, 53],
];

/** The row on which the paddies begin. */
const FOREST_END = 58;

export function marketMid(x: Ctx, season: string, pal: SeasonPalette): void {
  const crest = (X: number) => floor(24 + 7 * sin(3 * angle(X)) + 4 * sin(7 * angle(X) + 1));
  woodedSlope(x, season, crest, FOREST_END);
  const field = fieldColour(season);
  for (let Y = FOREST_END; Y < 80; Y++) {
    const dike = Y === 64 || Y === 70 || Y === 76;
    R(x, 0, Y, SW, 1, dike ? (pal.snow ? '#e0e8f0' : '#7a8a4a') : field);
  }
  const wall = pal.snow ? '#e8e8f0' : '#efe4c8';
  HAMLET.forEach(([X, Y], i) => {
    house(x, X, Y, 9, 6, wall, i % 2 ? '#4e5872' : '#7a5a3a');
  });
  R(x, 296, 30, 1, 7, '#d8402a');
  R(x, 303, 30, 1, 7, '#d8402a');
  R(x, 294, 29, 12, 1, '#2a2226');
  R(x, 295, 31, 10, 1, '#d8402a');
}

function farmhouse(x: Ctx, snowy: boolean): void {
  R(x, 150, 10, 22, 14, '#e8dcc0');
  for (let post = 150; post < 172; post += 5) R(x, post, 10, 1, 14, '#6a4a32');
  R(x, 171, 10, 1, 14, '#6a4a32');
  R(x, 158, 15, 5, 9, '#3a2a20');
  R(x, 160, 15, 1, 9, '#6a4a32');
  for (let r = 0; r < 10; r++) {
    const w = 4 + 2 * r;
    R(x, 161 - w / 2, 1 + r, w, 1, r % 2 ? '#8a7448' : '#a88a54');
    // The straw shows at the eaves.
    if (snowy && r < 7) R(x, 161 - w / 2, 1 + r, w, 1, r % 3 === 2 ? '#d8e2ec' : '#f4f8fc');
  }
  R(x, 149, 11, 24, 1, '#5a4a30');
}

function strawMan(x: Ctx): void {
  R(x, 300, 16, 1, 14, '#6a4a30');
  R(x, 295, 20, 11, 1, '#6a4a30');
  R(x, 298, 20, 5, 5, '#4a6a9a');
  R(x, 295, 20, 3, 2, '#4a6a9a');
  R(x, 303, 20, 3, 2, '#4a6a9a');
  R(x, 299, 16, 3, 3, '#e8dcc0');
  R(x, 297, 15, 7, 1, '#d8b44a');
  R(x, 299, 14, 3, 1, '#e8c860');
}

export function marketNear(x: Ctx, season: string, pal: SeasonPalette): void {
  const field = fieldColour(season);
  for (let band = 0; band < 4; band++) {
    const y = 2 + 6 * band;
    R(x, 0, y, SW, 5, field);
    R(x, 0, y + 5, SW, 1, pal.snow ? '#d8e2ec' : '#7a5a3a');
    if (season === 'spring') for (let X = band; X < SW; X += 4) P(x, X, y + 2, '#8ad05a');
    if (season === 'autumn') for (let X = 0; X < SW; X += 3) P(x, X, y + 1 + ((X / 3) % 2), '#e8cc88');
  }
  R(x, 0, 26, SW, 38, pal.snow ? '#f4f8fc' : pal.grass);
  grassSpeckles(x, 220, 27, 37, pal);
  farmhouse(x, !!pal.snow);
  trunkTree(x, 60, 26, 7, 8, pal.tree, 4, pal.snow);
  trunkTree(x, 250, 26, 8, 9, pal.tree, 5, pal.snow);
  strawMan(x);
}
