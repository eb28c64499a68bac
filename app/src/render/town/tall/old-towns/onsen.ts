// The hot-spring town: a ryokan in its valley, the bathhouse by the river, a foot bath on steps of stone, and steam over all of it.
import { hash, hash2, mix } from '../../../../art/kit';
import { line, map, P, R } from '../../../../art/pixels';
import type { SeasonId, SeasonPalette } from '../../../../art/sky';
import type { Ctx } from '../../../../art/surface';
import { widerThanScene } from '../../../page/box';
import { type LeafCloud, leafClouds, leafTones, pavingStones } from '../../pieces';
import { HOT_SPRING } from '../../street/town-sights';
import type { OldTownBuilder, OldTownKit } from './kit';

const { floor, max, round, sqrt } = Math;

/** Woods and river behind the line, from a column of the scene on. */
export function valley(x: Ctx, { near, snow }: SeasonPalette, from: number, width: number): void {
  const leaves = snow ? ['#e8eef6', '#c8d4e0', '#a8b4c4'] : near.map((colour) => mix(colour, '#2a3a4a', 0.3));
  for (let y = 140, row = 0; y < 200; y += 3, row++) {
    for (let X = 4 * floor(from / 4) - (row % 2 ? 2 : 0); X < from + width; X += 4)
      R(x, X - from, y, 4, 3, leaves[floor(hash2(X, y) * leaves.length)]);
  }
  R(x, 0, 190, width, 10, '#4a8ac8');
  R(x, 0, 190, width, 1, '#8ac0e8');
  for (let k = 0; k < 16; k++) R(x, floor(hash(3.3 * k) * 180) - from, 192 + 2 * (k % 3), 4, 1, '#c8e4ff');
}

export function onsenLine(x: Ctx, from: number, width: number): void {
  R(x, from, 150, width, 6, '#8a8478');
  R(x, from, 150, width, 1, '#a8a296');
  R(x, from, 155, width, 1, '#6a6458');
  R(x, from, 156, width, 1, '#7a746a');
}

/** The line crosses on stone arches. */
function viaduct(x: Ctx): void {
  onsenLine(x, 0, 180);
  for (let a = 0; a < 224; a += 44) {
    R(x, a + 56, 156, 10, 44, '#9a948a');
    R(x, a + 56, 156, 1, 44, '#b0aa9e');
    for (let c = 0; c <= 34; c++) {
      const y = 156 + round(16 - 0.95 * sqrt(max(0, 17 ** 2 - (c - 17) ** 2)));
      R(x, a + 66 + c, 156, 1, y - 156, '#9a948a');
      P(x, a + 66 + c, y, '#7a746a');
    }
  }
}

/** Screens of paper, lit from within. */
function screens({ x, emx }: OldTownKit, X: number, y: number, w: number, h: number): void {
  R(x, X, y, w, h, '#f6ead0');
  R(emx, X, y, w, h, '#ffd090');
}

function ryokanFloor(kit: OldTownKit, y: number): void {
  const { x, emx, lights } = kit;
  screens(kit, 2, y, 56, 14);
  for (let X = 2; X < 58; X += 6) {
    R(x, X, y, 1, 14, '#8a6a4a');
    emx.clearRect(X, y, 1, 14);
  }
  R(x, 2, y + 7, 56, 1, '#8a6a4a');
  emx.clearRect(2, y + 7, 56, 1);
  lights.push([14, y + 7, 12], [42, y + 7, 12]);
  R(x, 0, y + 15, 62, 2, '#3a2418');
  for (let X = 2; X < 62; X += 4) R(x, X, y + 17, 1, 4, '#3a2418');
  R(x, 0, y + 21, 62, 1, '#3a2418');
}

/** Rows of the ryokan's floors. */
const FLOORS = [112, 140, 168];

/** Of ryokan and bathhouse: they reach past the scene's ends. */
export function roofs(x: Ctx, snow: boolean): void {
  for (const y of FLOORS) {
    R(x, -2, y - 4, 68, 3, '#3a3a48');
    R(x, -2, y - 4, 68, 1, '#5a5a6a');
    if (snow) R(x, -2, y - 5, 68, 1, '#ffffff');
  }
  for (let k = 0; k < 6; k++) R(x, -4 + k, 98 + k, 74 - 2 * k, 1, k % 2 ? '#3a3a48' : '#4a4a5a');
  for (let k = 0; k < 5; k++) R(x, 120 + k, 154 + k, 64 - 2 * k, 1, k % 2 ? '#3a3a48' : '#4a4a5a');
  if (snow) R(x, 120, 153, 64, 1, '#ffffff');
}

function ryokan(kit: OldTownKit): void {
  const { x, emx, steam } = kit;
  R(x, 0, 106, 62, 94, '#5a3a26');
  R(x, 61, 106, 1, 94, '#3a2418');
  for (const y of FLOORS) ryokanFloor(kit, y);
  R(x, 18, 186, 20, 14, '#2a1e18');
  emx.clearRect(18, 186, 20, 14);
  R(emx, 19, 193, 18, 7, '#ffc070');
  R(x, 18, 186, 20, 7, '#d8343e');
  for (const X of [24, 31]) R(x, X, 186, 1, 7, '#2a1e18');
  steam.push([30, 96]);
}

function bathhouse(kit: OldTownKit): void {
  const { x, lights, steam } = kit;
  R(x, 124, 160, 56, 40, '#7a5034');
  R(x, 124, 160, 56, 1, '#9a6a44');
  R(x, 168, 136, 6, 20, '#8a8478');
  R(x, 167, 135, 8, 2, '#6a6458');
  steam.push([171, 132]);
  R(x, 134, 176, 34, 24, '#2a3a6a');
  R(x, 150, 176, 1, 24, '#1e2a52');
  map(x, HOT_SPRING, { X: '#f4f0e6' }, 146, 181);
  for (const X of [132, 154]) {
    screens(kit, X, 166, 14, 6);
    lights.push([X + 8, 168, 9]);
  }
}

function steps(x: Ctx, snow: boolean): void {
  pavingStones(x, { x0: 0, x1: 180, y0: 200, y1: 320, first: 2, last: 6 }, '#a8a29a', '#8a847a');
  // The nearer, the broader.
  for (let y = 200, deep = 8; y < 320; y += deep, deep += 2) {
    R(x, 0, y, 180, 1, '#c8c2b8');
    R(x, 0, y + 1, 180, 1, '#8a847a');
  }
  for (let k = 0; k < 70; k++) {
    const speck = snow ? '#ffffff' : hash(k) > 0.5 ? '#6a8a4a' : '#8a847a';
    P(x, floor(hash(3.3 * k) * 180), 200 + floor(hash(7.1 * k) * 120), speck);
  }
}

function footBath({ x, steam }: OldTownKit): void {
  R(x, 74, 272, 32, 8, '#8a5a34');
  R(x, 76, 272, 28, 3, '#6ab0d8');
  R(x, 74, 271, 32, 1, '#a8743e');
  steam.push([90, 270]);
}

/** Darker than the paving, or only their fires would be seen. In a wider window the paving comes again, and they with it. */
function stoneLanterns({ x, emx, lights }: OldTownKit): void {
  for (const X of widerThanScene() ? [172] : [8, 172]) {
    R(x, X - 3, 226, 7, 2, '#5e5a54');
    R(x, X - 1, 214, 3, 12, '#827e76');
    R(x, X + 1, 214, 1, 12, '#6a665f');
    R(x, X - 3, 210, 7, 4, '#8c887f');
    R(x, X - 1, 211, 3, 2, '#2a2420');
    R(emx, X - 1, 211, 3, 2, '#ffe0a0');
    R(x, X - 4, 208, 9, 2, '#5e5a54');
    lights.push([X, 212, 6]);
  }
}

const CROWN: readonly LeafCloud[] = [
  [-4, 2, 15, 7],
  [-22, 8, 12, 5],
  [-14, -6, 13, 6],
  [-32, 15, 7, 3],
];

/** A branch that reaches in from the window's right edge: its leaves hang in clouds, or snow lies on bare wood. */
function maple(x: Ctx, { snow }: SeasonPalette, season: SeasonId): void {
  line(x, 180, 18, 144, 32, '#4a3022');
  line(x, 180, 19, 144, 33, '#5a3e2e');
  line(x, 165, 24, 152, 12, '#4a3022');
  if (!snow) {
    leafClouds(x, 178, 16, CROWN, leafTones(season));
    return;
  }
  line(x, 158, 27, 150, 38, '#4a3022');
  line(x, 180, 17, 144, 31, '#f4f8fc');
  line(x, 164, 22, 152, 11, '#f4f8fc');
}

export const onsen: OldTownBuilder = function* (kit, palette) {
  const snow = !!palette.snow;
  viaduct(kit.x);
  yield;
  ryokan(kit);
  roofs(kit.x, snow);
  bathhouse(kit);
  yield;
  steps(kit.x, snow);
  footBath(kit);
  stoneLanterns(kit);
  if (!widerThanScene()) maple(kit.x, palette, kit.season);
};
