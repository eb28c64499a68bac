// Hakone: Fuji over Lake Ashi, the red torii in the water, the ropeway, and inns that steam.

import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { oval } from '../../../scenery/oval';
import { pine } from '../../../scenery/trees';
import { fuji, moonOnSnow, roofBand, torii, toriiRefl } from '../../landmarks';
import { hillSlices, type Slices, streetStone } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { block, type CityBuilder, everywhere, FOOT, H, W } from './brush';
import { cedars, hakone as country } from './country';

const { abs, floor, round, max, min, sin } = Math;

/** The share of Fuji under snow. */
const SNOW: Readonly<Record<SeasonId, number>> = { winter: 0.58, spring: 0.42, rainy: 0.3, summer: 0.12, autumn: 0.34 };
const ROCK = '#5e70a8';
const VERMILION = '#c94c3c';

const INNS = [
  [0, 62, 158],
  [62, 58, 162],
  [120, 60, 156],
];

/** Two floors of lit paper screens over balconies. */
function screens({ fx, emx }: TallKit, X: number, w: number, y: number): void {
  R(fx, X + 3, y, w - 6, 10, '#f0ead8');
  R(emx, X + 4, y + 1, w - 8, 8, '#ffd8a0');
  for (let bar = X + 3; bar < X + w - 3; bar += 5) {
    R(fx, bar, y, 1, 10, '#8a6a4a');
    emx.clearRect(bar, y, 1, 10);
  }
  R(fx, X + 3, y + 5, w - 6, 1, '#8a6a4a');
  emx.clearRect(X + 3, y + 5, w - 6, 1);
  R(fx, X, y + 11, w, 1, '#5a3a26');
  R(fx, X, y + 15, w, 1, '#5a3a26');
  for (let post = X + 1; post < X + w; post += 3) R(fx, post, y + 12, 1, 4, '#5a3a26');
}

function inn(kit: TallKit, X: number, w: number, top: number, middle: boolean, winter: boolean): void {
  const { fx, steam } = kit;
  block(fx, X, top + 3, w, FOOT, '#3a2a20', 0);
  roofBand(fx, X + w / 2, top, 4, w - 2, w + 4, '#2e2a26');
  screens(kit, X, w, top + 7);
  screens(kit, X, w, top + 27);
  const door = X + (w >> 1) - 7;
  kit.emx.clearRect(door, 186, 14, 14);
  R(fx, door, 186, 14, 14, '#2a1e18');
  R(fx, door, 186, 14, 7, middle ? VERMILION : '#2a3a6a');
  R(fx, X + w - 8, top - 10, 3, 12, '#8a8478');
  steam.push([X + w - 7, top - 12]);
  if (winter) R(fx, X - 2, top - 1, w + 4, 2, '#ffffff');
}

function* street(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx } = kit;
  const winter = season === 'winter';
  fuji(bx, 104, 146, 182, 96, SNOW[season] ?? 0.4, ROCK, W);
  kit.sea = [146, 174];
  yield* country(bx, season, 0, W);
  moonOnSnow(kit.back, kit.behind.em);
  // Out on the lake, where the inns' roofs don't hide it.
  floodlit(kit.back, kit.behind.em, () => torii(bx, 84, 156, 13, 15, VERMILION));
  toriiRefl(bx, 84, 157, 13, 4, VERMILION);
  line(bx, 0, 108, 179, 88, '#3a3a42');
  kit.gondola = [0, 108, 179, 88];
  yield;
  INNS.forEach(([X, w, top], i) => {
    inn(kit, X, w, top, i === 1, winter);
  });
  kit.steam.push([30, 196]);
  streetStone(fx, 200, '#8a8478', '#6e6a62', winter, 7);
}

/** Fuji upside down in the lake, broken by every second ripple. */
function mirrored(x: Ctx, snowy: boolean): void {
  x.globalAlpha = 0.28;
  for (let X = 92 - 120; X < 92 + 120; X++) {
    const u = abs(X + 0.5 - 92) / 120;
    const rows = round(132 * (1 - max(u, 0.08)) ** 1.6 * 0.5);
    for (let y = 0; y < rows; y += 2) {
      if (hash(0.7 * X + 3.1 * y) > 0.35) P(x, X, 181 + y, snowy && y < 0.35 * rows ? '#e8eef8' : '#3e4e80');
    }
  }
  x.globalAlpha = 1;
}

function beach(x: Ctx): void {
  R(x, 0, 252, W, H - 252, '#7a6e5c');
  R(x, 0, 252, W, 2, '#9a8e7a');
  for (let i = 0; i < 18; i++) {
    oval(x, floor(W * hash(4.1 * i)), 256 + floor(8 * hash(2.3 * i)), 5, 2, '#8a8478');
  }
}

function planks(x: Ctx): void {
  R(x, 20, 266, 150, 54, '#a89a80');
  for (let y = 270; y < H; y += 6) R(x, 22 + (y % 12), y, 140, 1, '#988a70');
}

/** Both shores are highest right before the scene's ends; so many columns beyond they lie lower. */
const lower = (far: number) => 28 * sin(0.013 * far) ** 2 + 3 * sin(0.15 * far) ** 2;

function leftShore(X: number): number {
  const slope = max(0, X);
  return 120 + 1.1 * slope + 3 * sin(0.3 * slope) + lower(slope - X);
}

function rightShore(X: number): number {
  const slope = min(X, 176);
  return 176 - 1.2 * (slope - 144) + 3 * sin(0.3 * slope) + lower(X - slope);
}

function* lake(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx, from, to } = kit;
  const snow = SNOW[season] ?? 0.4;
  fuji(bx, 92, 180, 240, 132, snow, ROCK, to);
  kit.sea = [180, 252];
  mirrored(bx, snow > 0.2);
  yield* hillSlices(bx, from, 46, leftShore, 184, cedars(season), 2);
  yield* hillSlices(bx, 144, to, rightShore, 184, cedars(season), 7);
  moonOnSnow(kit.back, kit.behind.em);
  floodlit(kit.front, kit.em, () => torii(fx, 138, 246, 44, 54, VERMILION));
  toriiRefl(fx, 138, 247, 44, 5, VERMILION);
  everywhere(kit, fx, beach);
  planks(fx);
  pine(fx, 8, 270, 80);
  pine(fx, 30, 266, 54);
}

export const hakone: CityBuilder = (kit, season, lm) => (lm ? lake : street)(kit, season);
