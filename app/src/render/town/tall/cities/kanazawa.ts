// Kanazawa: teahouses under the castle and the white mountains; near to, the garden with its lantern and its roped pine.

import { hash } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery/oval';
import { kotoji, kzCastle, waterRect, yukitsuri } from '../../landmarks';
import { forestPal, hillSlices, type Slices, streetStone, townhouse } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { nearSnow } from '../near-ground';
import { type CityBuilder, either, everywhere, H, speckles, W } from './brush';
import { kanazawa as country, kanazawaRange } from './country';

const { exp, sin, floor, round } = Math;

const TEAHOUSES = [
  [0, 46, 164, '#2a3a6a'],
  [46, 44, 160, '#2b6e6e'],
  [90, 46, 166, '#8e2c2c'],
  [136, 44, 162, '#2a3a6a'],
] as const;

function teahouses(kit: TallKit, winter: boolean): void {
  TEAHOUSES.forEach(([X, w, top, noren], i) => {
    townhouse(kit, kit.fx, X, top, w, {
      wall: '#8e2c2c',
      wood: '#6a2a22',
      roof: '#2f3e46',
      lat: 2,
      two: true,
      lantern: '#f4ecd8',
      noren,
      gold: i === 2 ? '#d4af37' : null,
    });
    if (!winter) return;
    R(kit.fx, X - 2, top - 1, w + 4, 2, '#ffffff');
    P(kit.fx, X + 5, top + 1, '#ffffff');
  });
}

function* street(kit: TallKit, season: SeasonId): Slices {
  const winter = season === 'winter';
  const { bx, fx } = kit;
  yield* country(bx, season, 0, W);
  floodlit(kit.back, kit.behind.em, () => kzCastle(bx, 46, 140, 80, winter));
  speckles(bx, 60, [94, 86, 3.1], [150, 22, 1.7], winter ? '#d8e2ec' : '#7e9e58');
  waterRect(bx, 118, 160, 30, 5, '#5a8aa0');
  kit.behind.lights.push([...kotoji(bx, 108, 164, 20, winter), 4, '#ffc870']);
  yukitsuri(bx, 151, 170, 46, winter);
  yield;
  teahouses(kit, winter);
  R(fx, 96, 188, 8, 6, '#d4af37');
  P(fx, 96, 188, '#fff2b0');
  R(kit.emx, 96, 188, 8, 6, '#ffe27a');
  streetStone(fx, 200, '#a8a49a', '#8a867c', winter, 6);
}

function pond(x: Ctx, winter: boolean): void {
  oval(x, 92, 226, 92, 20, '#3e6a7a');
  oval(x, 92, 225, 88, 17, '#5a8aa0');
  for (let i = 0; i < 26; i++) {
    R(x, 14 + floor(150 * hash(4.4 * i)), 214 + floor(22 * hash(1.3 * i)), 4 + 2 * (i % 3), 1, '#8ab8cc');
  }
  for (let i = 0; i < 14; i++) {
    const [X, Y] = [6 + 13 * i + floor(4 * hash(i)), 244 + round(2 * sin(0.7 * i))];
    oval(x, X, Y, 6, 3, '#7a786e');
    oval(x, X - 1, Y - 1, 4, 1, winter ? '#ffffff' : '#9a988c');
  }
}

/** Raked gravel. */
function path(x: Ctx): void {
  R(x, 0, 252, W, H - 252, '#d8d0bc');
  for (let y = 256; y < H; y += 4) for (let X = y % 8 ? 0 : 3; X < W; X += 7) R(x, X, y, 4, 1, '#c8c0aa');
}

function* garden(kit: TallKit, season: SeasonId): Slices {
  const winter = season === 'winter';
  const { bx, fx, from, to } = kit;
  kanazawaRange(bx, 128, 170, season, from, to);
  const hill = winter ? ['#d8e2ec', '#b8c6d6'] : forestPal(season);
  yield* hillSlices(bx, from, 96, (X) => 150 - 4 * exp(-(((X - 30) / 20) ** 2)), 172, hill, 2);
  floodlit(kit.back, kit.behind.em, () => kzCastle(bx, 30, 156, 56, winter));
  const grass = winter ? either('#ffffff', '#d0dae6') : either('#6e8e50', '#4e6e3a');
  everywhere(kit, fx, (x) => {
    R(x, 0, 168, W, H - 168, winter ? '#eef2f8' : '#5e7e44');
    speckles(x, 260, [0, W, 2.3], [168, 150, 5.9], grass);
  });
  const belt = winter ? ['#e0e8f0', '#c8d4e0', '#ffffff'] : ['#3e6a44', '#2e5a3a', '#4e7a4a'];
  const ridge = (X: number) => 166 + 4 * sin(0.07 * X) - 10 * exp(-(((X - 160) / 22) ** 2));
  yield* hillSlices(fx, from, to, ridge, 186, belt, 3);
  yukitsuri(fx, 136, 214, 158, winter);
  pond(fx, winter);
  yield;
  const [lampX, lampY] = kotoji(fx, 58, 238, 80, winter);
  kit.lights.push([lampX, lampY, 7, '#ffc870']);
  R(kit.emx, lampX - 4, lampY - 3, 9, 6, '#ffd890');
  for (let i = 2; i < 30; i += 3) R(fx, 50 + floor(14 * hash(i)), 240 + i, 6, 1, '#4a7a8a');
  everywhere(kit, fx, (x) => {
    path(x);
    if (winter) nearSnow(x, 290);
  });
}

export const kanazawa: CityBuilder = (kit, season, lm) => (lm ? garden : street)(kit, season);
