// Hiroshima: the great torii in the sea, the island behind it, maples, the tram and the ferry.

import { hash } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { SeasonId } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { widerThanScene } from '../../../page/box';
import { oval } from '../../../scenery/oval';
import { darker } from '../../../scenery/shades';
import { pagoda, roofBand, torii, toriiRefl } from '../../landmarks';
import { chochin, type LeafCloud, leafClouds, leafTones, type Slices, streetStone } from '../../pieces';
import { floodlit } from '../../street/floodlight';
import type { TallKit } from '../kit';
import { block, type CityBuilder, everywhere, FOOT, H, speckles, W } from './brush';
import { hiroshima as country, hiroshimaQuay, island } from './country';

const { abs, floor, max, round } = Math;
const VERMILION = '#e0452b';

const ON_BRANCH: readonly LeafCloud[] = [
  [4, 0, 10, 5],
  [18, 6, 10, 4],
  [32, 13, 8, 3],
  [24, -3, 7, 3],
];

/** A branch reaching in from a side of the window: to the right with `dir` 1. */
function maple(x: Ctx, x0: number, y0: number, dir: 1 | -1, season: SeasonId): void {
  if (widerThanScene()) return;
  line(x, x0, y0, x0 + 34 * dir, y0 + 14, '#4a3022');
  line(x, x0, y0 + 1, x0 + 34 * dir, y0 + 15, '#5a3e2e');
  line(x, x0 + 16 * dir, y0 + 7, x0 + 26 * dir, y0 - 2, '#4a3022');
  if (season === 'winter') {
    line(x, x0, y0 - 1, x0 + 34 * dir, y0 + 13, '#f4f8fc');
    return;
  }
  const clouds = ON_BRANCH.map(([dx, ...rest]): LeafCloud => [dir * dx, ...rest]);
  leafClouds(x, x0, y0, clouds, leafTones(season));
}

/** The great torii on its six legs. */
function bigTorii(x: Ctx, cx: number, by: number, w: number, h: number): void {
  const spread = round(0.11 * w);
  const legH = round(0.62 * h);
  for (const side of [-1, 1]) {
    for (const d of [-1, 1]) {
      const leg = round(cx + (side * w) / 2 + 0.9 * d * spread) - 1;
      R(x, leg, by - legH, max(1, round(w / 26)), legH, darker(VERMILION, 0.15));
      R(x, leg - 1, by - legH - 2, max(3, round(w / 16)), 2, '#2a2226');
      line(x, leg, by - legH + 2, round(cx + (side * w) / 2), by - legH + 8, darker(VERMILION, 0.2));
    }
  }
  torii(x, cx, by, w, h, VERMILION);
}

type Shop = readonly [x: number, w: number, top: number, wall: string, awning: string];
const SHOPS: readonly Shop[] = [
  [0, 58, 182, '#e8dcc0', '#e0452b'],
  [58, 54, 186, '#d8ccb0', '#2f6e8e'],
  [112, 68, 184, '#e8dcc0', '#d9822b'],
];

function shop(kit: TallKit, [X, w, top, wall, awning]: Shop): void {
  const { fx, emx } = kit;
  block(fx, X, top + 3, w, FOOT, wall, 0);
  roofBand(fx, X + w / 2, top, 4, w - 2, w + 4, '#5a5a62');
  R(fx, X + 4, top + 7, w - 8, 198 - top - 7, '#4a3a2a');
  const rows = FOOT - top - 15;
  R(emx, X + 5, top + 12, w - 10, rows, '#ffc878');
  for (let bar = X + 5; bar < X + w - 5; bar += 6) emx.clearRect(bar, top + 12, 1, rows);
  emx.clearRect(X + 5, top + 12 + (rows >> 1), w - 10, 1);
  R(fx, X + 5, top + 8, w - 10, FOOT - top - 11, '#6a5a44');
  R(fx, X + 4, top + 7, w - 8, 5, awning);
  chochin(kit, fx, X + 6, top + 13, '#e8402a');
}

/** A rice scoop as large as a man, the town's souvenir. */
function riceScoop(x: Ctx): void {
  oval(x, 160, 176, 5, 7, '#e8c890');
  R(x, 159, 182, 3, 18, '#c8a060');
  P(x, 158, 172, '#fff0d0');
}

function* street(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx, behind } = kit;
  kit.sea = [116, 180];
  yield* country(bx, season, 0, W);
  floodlit(kit.back, behind.em, () => {
    pagoda(bx, 112, 146, 32, VERMILION, '#3a3a44');
    torii(bx, 66, 166, 24, 28, VERMILION);
  });
  toriiRefl(bx, 66, 167, 24, 11, VERMILION);
  behind.lights.push([66, 150, 12, '#ff7a4a']);
  hiroshimaQuay(bx, 0, W);
  kit.tram = { a: -40, b: 220, y: 179, per: 34, col: '#4a8a5a', cream: '#e8e0c8', panto: true };
  kit.ferry = { y: 150 };
  yield;
  for (const each of SHOPS) shop(kit, each);
  riceScoop(fx);
  maple(fx, 0, 6, 1, season);
  maple(fx, 180, 10, -1, season);
  streetStone(fx, 200, '#d8d0bc', '#c4bca8', season === 'winter', 6);
  kit.deer = 2;
}

function sandFlat(x: Ctx): void {
  R(x, 0, 252, W, H - 252, '#c8b48a');
  R(x, 0, 252, W, 2, '#a89a74');
  for (let i = 0; i < 9; i++) {
    const [X, Y] = [floor(W * hash(3.3 * i)), 262 + floor(50 * hash(1.7 * i))];
    oval(x, X, Y, 8 + 3 * (i % 3), 2, '#9db8c7');
    oval(x, X - 1, Y, 5, 1, '#c8dae4');
  }
  speckles(x, 40, [0, W, 4.9], [256, 60, 2.1], '#e8dcc0');
}

function* shrine(kit: TallKit, season: SeasonId): Slices {
  const { bx, fx, from, to } = kit;
  kit.sea = [112, 252];
  for (let i = floor(from / 40); 40 * i < to; i++) {
    const c = 18 + 40 * i;
    yield* island(bx, c, 24 + 10 * abs(i % 2), 113, 6 + abs((3 * c) % 6), i);
  }
  floodlit(kit.front, kit.em, () => bigTorii(fx, 92, 238, 104, 108));
  toriiRefl(fx, 92, 239, 104, 12, VERMILION);
  kit.lights.push([92, 150, 26, '#ff7a4a']);
  everywhere(kit, fx, sandFlat);
  maple(fx, 0, 4, 1, season);
  maple(fx, 180, 8, -1, season);
  kit.deer = 2;
  kit.crowdN = 2;
}

export const hiroshima: CityBuilder = (kit, season, lm) => (lm ? shrine : street)(kit, season);
