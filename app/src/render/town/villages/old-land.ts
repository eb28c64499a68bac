// The landmarks among the fields: Shirakawa's steep thatched houses, and the burial mound and great stones of Asuka.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { forestPal, toro } from '../pieces';
import { wtHill } from '../street/hill';
import { lower, lowered, topOf } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { flowers, hill, persimmon } from './farms';
import { paddies } from './fields';
import { shoji } from './houses';
import { lightsOf, vAnimal } from './seasons';
import { thatch } from './thatch';

const { floor, max, round, sin } = Math;

interface Gassho {
  /** Middle, foot row, width, height of the roof, and whether it stands behind the street. */
  hx: number;
  by: number;
  w: number;
  h: number;
  far: boolean;
}

/** The gable's face: three floors of silk lofts, each with its windows. */
function gableFace(kit: StreetKit, { hx, by, w, h, far }: Gassho): void {
  const ctx = far ? kit.bx : kit.fx;
  const gH = round(0.78 * h);
  const top = by - 6 - gH;
  for (let g = 0; g < gH; g++) {
    const half = round((0.36 * w * (g + 1)) / gH);
    R(ctx, hx - half, top + g, 2 * half, 1, g % 4 === 3 ? '#4a3426' : '#6a4a32');
  }
  for (let f = 0; f < 3; f++) {
    const share = 0.38 + 0.2 * f;
    const wide = max(4, round(0.36 * w * share * 2 - 4));
    const [x, y] = [round(hx - wide / 2), round(top + gH * share)];
    shoji(kit, ctx, [x, y, wide, 2], [], '', '#ffd090');
    for (let k = x; k < x + wide; k += 3) {
      P(ctx, k, y, '#8a6a4a');
      lightsOf(kit, ctx).emx.clearRect(k, y, 1, 1);
    }
  }
}

function gasshoHouse(kit: StreetKit, house: Gassho): void {
  const { hx, by, w, h, far } = house;
  const ctx = far ? kit.bx : kit.fx;
  thatch(kit, ctx, hx, by - 6, w + 6, h, 'gassho');
  gableFace(kit, house);
  R(ctx, round(hx - w / 2) - 2, by - 6, w + 4, 6, '#4a3426');
  shoji(kit, ctx, [round(hx - 4), by - 5, 8, 5]);
  lightsOf(kit, ctx).lights.push([hx, by - 3, 8, '#ffb860']);
}

/** Column from the middle, then as in `Gassho`. */
const HOUSES = [
  [-86, 184, 30, 28, true],
  [98, 186, 28, 25, true],
  [-28, 197, 50, 44, false],
  [42, 195, 46, 40, false],
] as const;

export const shirakawa: DistrictBuilder = function* (kit, span) {
  const { fx, season } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 104 + 14 * sin(0.025 * X + 1) + 5 * sin(0.11 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#1e3e2e'), 2);
  paddies(kit, fx, x0, x1, 176, 200, 9);
  yield;
  const top = topOf(kit, 147);
  const size = (191 - top) / 44;
  for (const [dx, by, wide, high, far] of HOUSES) {
    const hx = cx + dx;
    const [w, h] = [round(wide * size), round(high * size)];
    if (hx - w / 2 >= x0 + 2 && hx + w / 2 <= x1 - 2) gasshoHouse(kit, { hx, by, w, h, far });
  }
  kit.lm = [cx - 56, top, 124, 200 - top];
  vAnimal(kit, 'sparrow', x0 + 10, x1 - 10, 0.9, 'roam', 2);
};

/** A chamber of huge stones that once lay under a mound. */
function stoneChamber({ fx, Sn }: StreetKit, cx: number): void {
  R(fx, cx - 64, 178, 10, 14, '#8a867c');
  R(fx, cx - 46, 178, 10, 14, '#7a766c');
  oval(fx, cx - 50, 172, 22, 8, '#9a968c');
  oval(fx, cx - 52, 170, 18, 5, '#aaa69c');
  for (let j = 0; j < 8; j++) P(fx, cx - 64 + floor(28 * hash(3.1 * j)), 168 + floor(9 * hash(1.9 * j)), '#7a766c');
  if (!Sn.snow) return;
  oval(fx, cx - 51, 165, 15, 1, '#ffffff');
}

const GRASS: Readonly<Record<string, string | undefined>> = { autumn: '#a8a060', winter: '#e8eef6' };

export const kofun: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx, season } = kit;
  yield* wtHill(bx, cx + 30, 70, 26, 186, forestPal(season, '#2e5a3a'), 6);
  R(bx, cx - 44, 184, 148, 2, '#5a7a8a');
  const grass = GRASS[season] ?? '#7aa458';
  oval(fx, cx - 50, 196, 34, 8, grass);
  oval(fx, cx - 50, 195, 30, 6, lighter(grass, 0.1));
  const down = lower(kit, 163, 6);
  lowered(kit, down, () => stoneChamber(kit, cx));
  if (cx + 70 < x1 - 10) persimmon(kit, fx, cx + 70, 200, 24, 9, ['#6a6a34', '#c8a040', '#8a7a34']);
  R(fx, cx + 8, 184, 3, 16, '#9a968c');
  for (const y of [186, 189, 192]) P(fx, cx + 9, y, '#4a4640');
  flowers(kit, x0, x1);
  for (const x of [cx - 82, cx - 18, cx + 40]) toro(kit, fx, x, 200, 14);
  kit.lm = [cx - 76, 163 + down, 140, 37 - down];
  vAnimal(kit, 'crow', x0 + 10, x1 - 10, 0.95);
  vAnimal(kit, 'kite', x0, x1, 0, 'fly');
};
