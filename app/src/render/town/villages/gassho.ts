// The steep thatched houses of Shirakawa, seen from the gable, with their lofts lit.
import { P, R } from '../../../art/pixels';
import type { StreetKit } from '../street/types';
import { shoji } from './houses';
import { lightsOf } from './seasons';
import { thatch } from './thatch';

const { max, round } = Math;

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

export function gasshoHouse(kit: StreetKit, house: Gassho): void {
  const { hx, by, w, h, far } = house;
  const ctx = far ? kit.bx : kit.fx;
  thatch(kit, ctx, hx, by - 6, w + 6, h, 'gassho');
  gableFace(kit, house);
  R(ctx, round(hx - w / 2) - 2, by - 6, w + 4, 6, '#4a3426');
  shoji(kit, ctx, [round(hx - 4), by - 5, 8, 5]);
  lightsOf(kit, ctx).lights.push([hx, by - 3, 8, '#ffb860']);
}
