// The landmarks among the fields: Shirakawa's steep thatched houses, and the burial mound and great stones of Asuka.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { lighter } from '../../scenery/shades';
import { wCedar } from '../../scenery/woods';
import { forestPal, gardenTree, toro } from '../pieces';
import { lightFrom } from '../street/floodlight';
import { wtHill } from '../street/hill';
import { SLIM } from '../street/scenery';
import { inView, lower, lowered, topOf } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { flowers, hill, persimmon } from './farms';
import { paddies } from './fields';
import { gasshoHouse } from './gassho';
import { vAnimal } from './seasons';

const { floor, max, round, sin } = Math;

/** Column from the middle, then as in `Gassho`. */
const HOUSES = [
  [-86, 184, 30, 28, true],
  [98, 186, 28, 25, true],
  [-28, 197, 54, 44, false],
  [42, 195, 48, 40, false],
] as const;

/** Columns of cedars and of a tree in the season's colour, from the middle. */
const CEDARS = [-124, -116, -66, 6, 12, 72, 78, 124];
const BRIGHT = [-108, 132];

export const shirakawa: DistrictBuilder = function* (kit, span) {
  const { fx, season, Sn } = kit;
  const { x0, x1, cx } = span;
  const ridge = (X: number) => 104 + 14 * sin(0.025 * X + 1) + 5 * sin(0.11 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#1e3e2e'), 2);
  paddies(kit, fx, x0, x1, 176, 200, 9);
  yield;
  const top = topOf(kit, 147);
  const size = (191 - top) / 44;
  const within = (x: number) => x > x0 + 8 && x < x1 - 8;
  for (const x of CEDARS.map((dx) => cx + dx).filter(within)) {
    wCedar(fx, x, 190 + (x % 3), inView(kit, 26 + 4 * (x % 3), 190), Sn, SLIM);
  }
  for (const x of BRIGHT.map((dx) => cx + dx).filter(within)) gardenTree(fx, x, 172, 13, season, x, 196);
  for (const [dx, by, wide, high, far] of HOUSES) {
    const hx = cx + dx;
    const [w, h] = [round(wide * size), round(high * size)];
    if (hx - w / 2 >= x0 + 2 && hx + w / 2 <= x1 - 2) gasshoHouse(kit, { hx, by, w, h, far });
  }
  kit.lm = [cx - 64, top, 138, 200 - top];
  vAnimal(kit, 'sparrow', x0 + 10, x1 - 10, 0.9, 'roam', 2);
};

/** Column from the middle, top row, width and height. */
const BLOCKS = [
  [-26, 187, 18, 11],
  [-23, 177, 15, 10],
  [7, 176, 16, 9],
  [6, 185, 21, 13],
  [-33, 164, 36, 14],
  [1, 167, 31, 10],
] as const;
const SNOW_CAPS = [
  [-29, 163, 29],
  [4, 166, 25],
] as const;

/** A rough block with the light on its upper face and a dark joint around it. */
function block({ fx }: StreetKit, x: number, y: number, w: number, h: number): void {
  const face = floor(h / 3);
  for (let r = 0; r < h; r++) {
    const cut = max(0, 3 - r) + (r === h - 1 ? 1 : 0);
    const [left, wide] = [x + cut, w - 2 * cut];
    R(fx, left, y + r, wide, 1, r < face ? '#d0c6b2' : r < h - 2 ? '#a89c88' : '#7c7060');
    if (r >= face) R(fx, left + wide - 4, y + r, 3, 1, '#8c8070');
    P(fx, left, y + r, '#5a5248');
    P(fx, left + wide - 1, y + r, '#4a443e');
  }
  R(fx, x + 1, y + h - 1, w - 2, 1, '#4a443e');
  for (let k = 0; k < w / 5; k++) {
    const [dx, dy] = [4 + floor(hash(3.1 * k + x) * (w - 9)), face + floor(hash(1.9 * k + y) * (h - face - 2))];
    R(fx, x + dx, y + dy, 2, 1, k % 3 ? '#8c8070' : '#7a8a52');
  }
}

/** A chamber of huge stones that once lay under a mound: two capstones on rough blocks, and a lamp down in the passage. */
function stoneChamber(kit: StreetKit, cx: number): void {
  const { fx, emx, Sn } = kit;
  R(fx, cx - 24, 177, 48, 21, '#4a443e');
  R(fx, cx - 7, 178, 13, 20, '#1e1a1e');
  R(fx, cx - 4, 186, 7, 12, '#5a3420');
  R(fx, cx - 2, 189, 3, 5, '#ffcf80');
  R(emx, cx - 4, 184, 7, 14, '#b0602a');
  R(emx, cx - 2, 188, 3, 6, '#ffe0a0');
  for (const [x, y, w, h] of BLOCKS) block(kit, cx + x, y, w, h);
  for (const [x, y, w] of Sn.snow ? SNOW_CAPS : []) R(fx, cx + x, y, w, 2, '#ffffff');
  kit.lights.push([cx - 1, 190, 14, '#ffb860']);
}

/** One of Asuka's old stones, in the shape of a turtle. */
function turtleStone({ fx }: StreetKit, x: number): void {
  oval(fx, x, 194, 10, 5, '#9a968c');
  oval(fx, x - 2, 192, 8, 3, '#aaa69c');
  oval(fx, x + 10, 195, 3, 2, '#8a867c');
  P(fx, x + 11, 194, '#3a3630');
}

const GRASS: Readonly<Record<string, string | undefined>> = { autumn: '#a8a060', winter: '#e8eef6' };

export const kofun: DistrictBuilder = function* (kit, { x0, x1, cx }) {
  const { bx, fx, season } = kit;
  yield* wtHill(bx, cx + 30, 70, 26, 186, forestPal(season, '#2e5a3a'), 6);
  R(bx, cx - 44, 184, 148, 2, '#5a7a8a');
  const grass = GRASS[season] ?? '#7aa458';
  const tomb = cx + 24;
  oval(fx, tomb, 196, 46, 8, grass);
  oval(fx, tomb, 195, 41, 6, lighter(grass, 0.1));
  const down = lower(kit, 163, 6);
  persimmon(kit, fx, tomb - 62, 200, 24, 9, ['#6a6a34', '#c8a040', '#8a7a34']);
  R(fx, tomb - 78, 184, 3, 16, '#9a968c');
  for (const y of [186, 189, 192]) P(fx, tomb - 77, y, '#4a4640');
  flowers(kit, x0, tomb - 34);
  flowers(kit, tomb + 34, x1);
  turtleStone(kit, tomb - 96);
  lowered(kit, down, () => stoneChamber(kit, tomb));
  lightFrom(kit, tomb - 7, 198, 13, 2);
  for (const x of [tomb - 44, tomb + 44]) toro(kit, fx, x, 200, 14);
  kit.lm = [cx - 76, 163 + down, 140, 37 - down];
  vAnimal(kit, 'crow', x0 + 10, x1 - 10, 0.95);
  vAnimal(kit, 'kite', x0, x1, 0, 'fly');
};
