// Miyajima seen from its ferry landing: the gate in the sea, the galleries, the wooded island, and the deer on the shore.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { pine } from '../../scenery/trees';
import { streetThings } from '../foreground/things';
import { pagoda, toriiRefl } from '../landmarks';
import { forestPal, toro } from '../pieces';
import { mirrorGate } from '../street/floodlight';
import { wtHill } from '../street/hill';
import { wtWater } from '../street/precinct';
import { inView, lower, lowered, topOf, upFront } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { p20Gallery, p20GreatTorii } from './great-torii';

const { floor, max, min, round, sin } = Math;

function ferry({ bx }: StreetKit, x: number): void {
  R(bx, x, 147, 18, 3, '#f4f4f0');
  R(bx, x + 3, 144, 10, 3, '#e8e8e0');
  R(bx, x, 149, 18, 1, '#c8343e');
  R(bx, x + 5, 145, 6, 1, '#5a7a9a');
  R(bx, x + 11, 142, 2, 2, '#c8343e');
}

/** Rows by which a pine's needles rise over its height. */
const CROWN = 6;

/** Rocks with pines, from column `sx` on; in a low strip they lie lower, or one would see trunks alone. */
function stoneShore(kit: StreetKit, sx: number, x1: number): void {
  const { bx, Sn } = kit;
  const down = lower(kit, 131, 14);
  for (let x = sx; x < x1; x++) {
    const top = 173 + down - round(min(1, (x - sx) / 12) * 6 + sin(0.21 * x));
    R(bx, x, top, 1, BEACH - top, floor(x / 4) % 2 ? '#8e8a80' : '#7e7a70');
    P(bx, x, top, Sn.snow ? '#ffffff' : '#5e7a4e');
    if (x % 5 === 0) R(bx, x, top + 3 + 2 * (x % 3), 1, 4, '#66625a');
    if (x % 7 === 3) R(bx, max(sx, x - 2), top + 8, 5, 1, '#66625a');
  }
  for (let x = sx + 12; x < x1 - 4; x += 17) {
    const foot = 168 + down - (x % 3);
    pine(bx, x, foot, inView(kit, 22 + CROWN + 3 * (x % 4), foot) - CROWN, Sn.snow);
  }
  for (let x = sx; x < x1; x += 3) if (hash(0.9 * x) < 0.4) R(bx, x, BEACH - 3 + (x % 3), 2, 1, '#3a4a58');
}

/** Where the sea meets the sky: low enough for a little of that over the gate. */
export const HORIZON = 154;
const BEACH = 195;

export const otorii: DistrictBuilder = function* (kit, { x0, x1, cx, st }, rows) {
  const { bx, fx, season, behind } = kit;
  wtWater(kit, x0, x1, HORIZON, BEACH);
  const shore = 158 + lower(kit, 122, 8);
  const peak = topOf(kit, 122);
  yield* wtHill(bx, cx + 100, 90, shore - peak, shore, forestPal(season, '#2e5a4a'), 3);
  const sx = x1 - min(96, round(0.22 * (x1 - x0)));
  // Clear of the pines on the near shore.
  const px = min(cx + 84, sx - 12);
  pagoda(fx, px, shore - 1, max(16, min(32, shore - peak - 1)), '#e0452b', '#4a4a54');
  kit.lights.push([px, shore - 14, 10, '#ffb870']);
  // Between the gate and the pagoda, which would seem to stand on it.
  lowered(kit, HORIZON - 140, () => ferry(kit, min(cx + 34, px - 32)));
  const tx = cx - 4;
  const top = topOf(kit, 147);
  const foot = 180 + lower(kit, 147, 5);
  p20GreatTorii(fx, tx, foot, 30, foot - top - 1);
  toriiRefl(fx, tx, foot, 30, BEACH - foot, '#e0452b');
  mirrorGate(kit, tx, foot, 48, foot - top, BEACH);
  behind.lights.push([tx, 162, 12, '#ff7a4a']);
  lowered(kit, lower(kit, 135, 22), () => p20Gallery(upFront(kit), x0 + 5, min(x0 + 150, tx - 44)));
  yield;
  stoneShore(kit, sx, x1);
  streetThings.ishitorii(kit, fx, sx + 8, 199, st, rows);
  R(fx, x0, BEACH, x1 - x0, 200 - BEACH, '#d8ccb0');
  R(fx, x0, BEACH, x1 - x0, 1, '#e8dcc4');
  for (let x = x0 + 12; x < x1; x += 30) toro(kit, fx, x, 196, 14);
  kit.deer = 6;
  kit.deerX = [x0 - 200, x1];
  kit.boatsX.push([min(tx + 30, x1 - 60), x1 - 30, 178]);
  kit.lm = [tx - 24, top, 48, foot - top];
};
