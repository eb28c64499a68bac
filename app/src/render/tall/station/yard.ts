// What stands between the station house and the robot's hut: the fence, the board with the station's name, the vending machine; and
// the hut itself.
import { jpDraw } from '../../../art/japanese';
import { get } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import { shade, wallShade } from '../../../art/station/painter';
import type { Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';

export function fence(x: Ctx, snow: boolean): void {
  for (const r of [152, 156]) {
    R(x, 94, r, 44, 1, '#7a5e44');
    R(x, 94, r + 1, 44, 1, '#5a4430');
  }
  for (let c = 96; c <= 136; c += 8) {
    R(x, c, 150, 2, 10, '#6a5038');
    R(x, c, 150, 1, 10, '#8a6c4e');
    if (snow) R(x, c, 149, 2, 1, '#f4f8ff');
  }
  if (snow) R(x, 94, 151, 44, 1, '#e8f0fa');
}

/** The board with the station's name on its posts. */
export const nameSign = (snow: boolean): Surface =>
  get(`name-sign|${snow}`, 25, 28, (x) => {
    for (const leg of [5, 19]) {
      R(x, leg, 15, 2, 13, '#7a7e88');
      R(x, leg, 15, 1, 13, '#a2a6b0');
    }
    R(x, 0, 2, 25, 13, '#2a2a32');
    R(x, 1, 3, 23, 11, '#f6f4ee');
    R(x, 1, 10, 23, 4, '#28408a');
    R(x, 1, 10, 23, 1, '#a8bcec');
    // Larger glyphs would reach down into the band; these stand on its pale edge.
    jpDraw(x, '山里', 5, 4, '#1a1a24', 7);
    for (const [c, r, h] of [
      [3, 12, 1],
      [4, 11, 3],
      [20, 11, 3],
      [21, 12, 1],
    ]) {
      R(x, c, r, 1, h, '#ffffff');
    }
    if (!snow) return;
    R(x, 0, 1, 25, 1, '#ffffff');
    R(x, 3, 0, 9, 1, '#ffffff');
  });
export const SIGN_AT = [98, 132] as const;
export const nameBoard = (x: Ctx, snow: boolean): void => x.drawImage(nameSign(snow), ...SIGN_AT);

const CANS = ['#e8483a', '#f0a03a', '#4ab05a', '#3a7ad8', '#8a5a3a', '#f4f4f4', '#d84a8a', '#3ab8c8'];

export function vendingMachine(x: Ctx, snow: boolean): void {
  R(x, 78, 135, 12, 25, '#dfe6ee');
  R(x, 89, 135, 1, 25, '#a8b4c2');
  R(x, 88, 138, 1, 21, '#c4ced8');
  R(x, 78, 135, 12, 3, '#2f5fcf');
  R(x, 78, 135, 12, 1, '#5a86e8');
  for (const c of [80, 82, 83, 85, 87]) P(x, c, 136, '#ffffff');
  R(x, 79, 138, 9, 11, '#8aa0bc');
  for (let r = 0; r < 3; r++) {
    for (let c = 0; c < 4; c++) {
      R(x, 80 + 2 * c, 139 + 3 * r, 1, 2, CANS[(4 * r + 3 * c) % 8]);
      P(x, 80 + 2 * c, 141 + 3 * r, '#f4f8ff');
    }
  }
  R(x, 79, 150, 9, 4, '#c4ced8');
  R(x, 85, 151, 1, 2, '#3a424e');
  P(x, 87, 151, '#5ae07a');
  R(x, 80, 151, 3, 1, '#e8483a');
  R(x, 80, 155, 7, 3, '#2a303a');
  R(x, 80, 155, 7, 1, '#4a525e');
  R(x, 78, 159, 12, 1, '#6a7280');
  if (snow) R(x, 78, 134, 12, 1, '#ffffff');
}

const HUT = CONFIG.LAYOUT.hutX - 12;

function hutWalls(x: Ctx): void {
  R(x, HUT, 139, 25, 21, '#9a6a44');
  for (let c = HUT + 2; c < HUT + 25; c += 3) R(x, c, 139, 1, 21, '#835836');
  R(x, HUT, 139, 1, 20, '#b48258');
  R(x, HUT, 159, 25, 1, '#5a3c26');
  wallShade(x, HUT, 139, 25, 20);
  R(x, HUT + 7, 144, 8, 15, '#4a2e1e');
  R(x, HUT + 8, 145, 6, 14, '#2e2020');
  R(x, HUT + 8, 153, 6, 6, '#3a2a26');
  for (const left of [HUT + 8, HUT + 11]) {
    R(x, left, 145, 3, 4, '#2e4a8a');
    R(x, left, 145, 3, 1, '#4a6ab0');
  }
  R(x, HUT + 10, 146, 1, 3, '#1e3468');
  P(x, HUT + 9, 147, '#f4ecdc');
  P(x, HUT + 12, 147, '#f4ecdc');
  R(x, HUT + 7, 159, 8, 1, '#8a8478');
}

function porthole(x: Ctx): void {
  ell(x, HUT + 20, 145, 2, 2, '#6a4428');
  R(x, HUT + 19, 142, 3, 1, '#b48258');
  R(x, HUT + 19, 144, 3, 3, '#3a4a5a');
  P(x, HUT + 19, 144, '#8aa2b8');
}

function hutRoof(x: Ctx, whole: boolean, snow: boolean): void {
  R(x, HUT + 20, 125, 2, 7, '#8a8f98');
  R(x, HUT + 20, 125, 1, 7, '#b0b4bc');
  R(x, HUT + 19, 124, 4, 1, '#5a5e68');
  for (let r = 131; r <= 138; r++) {
    const out = r - 131;
    R(x, 135, r, 31, 1, '#b0503c');
    for (let c = 136; c <= 165; c += 3) P(x, c, r, '#8a3c2c');
    // It reaches out over the firewood.
    if (out) R(x, 166, r, out, 1, r % 2 ? '#b0503c' : '#c4644a');
  }
  shade(x, 158, 132, 15, 6, 0.12);
  R(x, 135, 131, 31, 1, '#d8785a');
  R(x, 135, 138, 38, 1, '#6a2c22');
  if (!whole) {
    R(x, 146, 134, 3, 2, '#7a3a2a');
    P(x, 149, 135, '#5a2a20');
  }
  if (!snow) return;
  R(x, 135, 130, 31, 1, '#ffffff');
  R(x, 135, 131, 33, 1, '#f0f6ff');
  for (const c of [137, 143, 150, 154, 161]) R(x, c, 132, 2 + (c % 2), 1, '#e2ecf8');
}

function plant(x: Ctx, sn: SeasonPalette): void {
  R(x, 134, 156, 3, 4, '#b8603a');
  R(x, 134, 156, 3, 1, '#d0805a');
  R(x, 134, 153, 3, 3, sn.grassD);
  P(x, 133, 154, sn.grassD);
  P(x, 137, 154, sn.grassD);
  P(x, 135, 152, sn.flower[0] ?? '#ffffff');
}

export function hut(x: Ctx, sn: SeasonPalette, roofWhole: boolean): void {
  hutWalls(x);
  porthole(x);
  hutRoof(x, roofWhole, !!sn.snow);
  R(x, HUT + 2, 145, 3, 5, '#e8dcc0');
  R(x, HUT + 3, 146, 1, 3, '#4a3a30');
  plant(x, sn);
}
