// Kyoto's old quarter: the five-storeyed pagoda over the sloping lane, and a temple garden as one sees it from under the veranda's eave.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { pine } from '../../scenery/trees';
import { pagoda } from '../landmarks';
import { forestPal, gardenTree, hillSlices } from '../pieces';
import { facadeRow } from '../street/facades';
import { lower, topOf, underSky } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';

const { floor, round, sin } = Math;

type Shrub = readonly [middle: string, dark: string, light: string];
const GREENS: Shrub = ['#3e7a3e', '#2e6a34', '#5a9a4a'];
const SNOWY: Shrub = ['#dfe8f2', '#c8d4e0', '#f4f8fc'];
const ACCENTS: Readonly<Record<string, Shrub | undefined>> = {
  autumn: ['#e8502a', '#f0a030', '#c83a22'],
  spring: ['#f8c8d8', '#8cc848', '#f0a8c0'],
  winter: SNOWY,
};

interface Garden {
  a: number;
  e: number;
  greens: Shrub;
}

function backShrubs({ fx, season }: StreetKit, { a, e, greens }: Garden): void {
  const accent = ACCENTS[season] ?? ['#6aa848', '#8ac860', '#4e8a3a'];
  for (let x = a + 2; x < e - 2; x += 9 + floor(7 * hash(0.7 * x))) {
    const r = 4 + floor(5 * hash(1.9 * x));
    const [middle, dark, light] = hash(3.1 * x) < 0.3 ? accent : greens;
    const up = floor(r / 2);
    oval(fx, x, 180 - up, r, r - 1, dark);
    oval(fx, x, 181 - up, r, r - 2, middle);
    oval(fx, x - 1, 178 - up, up, 1, light);
  }
}

function pond({ fx, Sn }: StreetKit, { a, e }: Garden): void {
  const [water, deep, ripple] = Sn.snow ? ['#9ab0c4', '#8aa0b4', '#dfe8f2'] : ['#456a5e', '#34564c', '#8ab4a4'];
  R(fx, a, 182, e - a, 11, water);
  for (let x = a; x < e; x += 2) {
    const h = hash(0.83 * x);
    if (h < 0.5) R(fx, x, 182, Math.min(2, e - x), 2 + floor(12 * h), deep);
  }
  for (let x = a + 3; x < e - 4; x += 7) {
    R(fx, x + floor(4 * hash(x)), 186 + floor(6 * hash(2.3 * x)), 3, 1, ripple);
  }
  for (let j = 0; j < 4; j++) {
    const x = round(a + (e - a) * (0.15 + 0.23 * j)) + floor(8 * hash(5.1 * j + a));
    const y = 185 + 3 * (j % 2);
    oval(fx, x, y, 3 + (j % 2), 2, '#7a766c');
    oval(fx, x - 1, y - 1, 2, 1, '#a8a49a');
    P(fx, x + 1, y - 2, Sn.snow ? '#ffffff' : '#5a8a3e');
    R(fx, x - 3, y + 2, 7, 1, Sn.snow ? '#7a90a4' : '#2a4a42');
  }
}

function lawnAndGravel({ fx, Sn }: StreetKit, { a, e, greens: [middle, dark, light] }: Garden): void {
  for (let x = a; x < e; x++) {
    const top = round(192 + 1.2 * sin(0.09 * (x - a)));
    R(fx, x, top, 1, 197 - top, Sn.snow ? '#e8eef6' : x % 4 ? '#7cae4c' : '#8cbc58');
  }
  for (let x = a + 8; x < e - 6; x += 16 + floor(8 * hash(1.1 * x))) {
    const r = 3 + floor(3 * hash(2.9 * x));
    oval(fx, x, 193, r + 1, r, dark);
    oval(fx, x, 193, r, r - 1, middle);
    oval(fx, x - 1, 191, floor(r / 2), 1, light);
  }
  R(fx, a, 196, e - a, 4, '#dcd8cc');
  R(fx, a, 196, e - a, 1, '#eeeae0');
  for (let x = a; x < e; x++) {
    if ((x - a) % 2) P(fx, x, 199, '#c8c4b8');
    else P(fx, x, 197, '#c0bcb0');
  }
}

/** The eave and posts that frame the view, and the chains down which the rain runs. */
function veranda({ fx, Sn }: StreetKit, { a, e }: Garden): void {
  const w = e - a;
  R(fx, a - 2, 153, w + 4, 5, '#3a2a20');
  R(fx, a - 2, 153, w + 4, 1, '#5a4030');
  R(fx, a - 2, 158, w + 4, 1, '#1e1612');
  for (let x = a + 2; x < e; x += 7) R(fx, x, 159, 2, 2, '#2e2019');
  if (Sn.snow) R(fx, a - 2, 152, w + 4, 1, '#ffffff');
  for (const post of [a, e - 3]) {
    R(fx, post, 158, 3, 42, '#4a3426');
    R(fx, post + 2, 158, 1, 42, '#32221a');
  }
  for (let q = 1; q <= 3; q++) {
    const x = round(a + (w * q) / 4);
    const length = 9 + 6 * (q % 2);
    for (let k = 0; k < length; k += 3) {
      R(fx, x, 159 + k, 1, 2, '#2a2226');
      P(fx, x + 1, 160 + k, '#6a6e76');
    }
    R(fx, x - 1, 159 + length, 3, 2, '#3a3e46');
  }
}

/** A temple garden in the columns a … e. */
function p20Garden(kit: StreetKit, a: number, e: number): void {
  const garden = { a, e, greens: kit.Sn.snow ? SNOWY : GREENS };
  backShrubs(kit, garden);
  pine(kit.fx, a + round(0.7 * (e - a)), 182, 26);
  pond(kit, garden);
  lawnAndGravel(kit, garden);
  veranda(kit, garden);
}

export const yasaka: DistrictBuilder = function* (kit, { x0, x1, cx, st }) {
  const { bx, fx, season } = kit;
  const ridge = (x: number) => 138 + 8 * sin(0.03 * x + 0.5) + 5 * sin(0.11 * x);
  yield* hillSlices(bx, x0 - 10, x1 + 10, underSky(kit, ridge), 200, forestPal(season, '#2e5232'), 1);
  const top = topOf(kit, 82);
  const foot = 182 + lower(kit, 82, 14);
  pagoda(fx, cx, foot, foot - top, '#7a442e', '#3a3a44');
  for (const y of [foot - 8, (foot + top) >> 1]) kit.lights.push([cx, y, 14, '#ffb870']);
  yield* facadeRow(kit, x0, cx - 18, 'lattice', st);
  if (x1 - cx >= 96) p20Garden(kit, cx + 24, x1 - 2);
  else yield* facadeRow(kit, cx + 18, x1, 'lattice', st);
  for (let j = 0; 3 * j < 200 - foot - 1; j++)
    R(fx, cx - 16 + j, 196 - 3 * j, 32 - 2 * j, 3, j % 2 ? '#a8a49a' : '#8a867c');
  if (season === 'spring' || season === 'autumn') gardenTree(bx, cx - 26, 150, 12, season, 4);
};
