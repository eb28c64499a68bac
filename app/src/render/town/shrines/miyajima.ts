// Miyajima seen from its ferry landing: the gate in the sea, the galleries, the wooded island, and the deer on the shore.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { streetThings } from '../foreground/things';
import { pagoda, toriiRefl } from '../landmarks';
import { forestPal, hillSlices, toro } from '../pieces';
import { mirrorGate } from '../street/floodlight';
import { wtHill } from '../street/hill';
import { wtWater } from '../street/precinct';
import { lower, lowered, topOf, upFront } from '../street/sight';
import type { DistrictBuilder, Painting, StreetKit } from '../street/types';
import { p20Gallery, p20GreatTorii } from './great-torii';

const { floor, max, min, round, sin } = Math;

function ferry({ bx }: StreetKit, x: number): void {
  R(bx, x, 147, 18, 3, '#f4f4f0');
  R(bx, x + 3, 144, 10, 3, '#e8e8e0');
  R(bx, x, 149, 18, 1, '#c8343e');
  R(bx, x + 5, 145, 6, 1, '#5a7a9a');
  R(bx, x + 11, 142, 2, 2, '#c8343e');
}

/** A wooded point from column `sx` on: rocks in the water, and steps that lead from the old stone gate up between the trees. */
function* shrinePath(kit: StreetKit, sx: number, x1: number): Painting {
  const { bx, fx, season, Sn } = kit;
  const top = topOf(kit, 158);
  const ridge = (x: number) => top + 5 + 3 * sin(0.13 * x) + 30 * max(0, 1 - (x - sx) / 26) ** 2;
  yield* hillSlices(bx, sx, x1 + 20, ridge, BEACH, forestPal(season, '#2e5a4a'), 8);
  for (let x = sx; x < x1; x += 5) {
    oval(bx, x + floor(3 * hash(x)), BEACH - 2, 4, 2 + (x % 2), x % 2 ? '#8e8a80' : '#6e6a62');
    P(bx, x, BEACH - 4, Sn.snow ? '#ffffff' : '#b4b0a4');
  }
  const gate = sx + 19;
  for (let step = 0; step < 14; step++) {
    const half = 9 - round(0.3 * step);
    R(fx, gate - half, 198 - 2 * step, 2 * half, 1, Sn.snow ? '#f4f8fc' : '#c8c2b4');
    R(fx, gate - half, 199 - 2 * step, 2 * half, 1, '#8a857a');
  }
  for (const [dx, y] of [
    [-13, 184],
    [11, 184],
    [-10, 174],
    [8, 174],
  ]) {
    R(fx, gate + dx, y, 3, 4, '#e8402a');
    R(kit.emx, gate + dx, y, 3, 4, '#ff9a5a');
    R(fx, gate + dx + 1, y + 4, 1, 5, '#3a2a22');
    kit.lights.push([gate + dx + 1, y + 2, 7, '#ff8a4a']);
  }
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
  pagoda(fx, px, shore - 1, min(32, shore - peak - 1), '#e0452b', '#4a4a54');
  kit.lights.push([px, shore - 14, 10, '#ffb870']);
  // Between the gate and the pagoda, which would seem to stand on it.
  lowered(kit, HORIZON - 140, () => ferry(kit, min(cx + 34, px - 32)));
  const tx = cx - 4;
  const top = topOf(kit, 147);
  const foot = 180 + lower(kit, 147, 5);
  p20GreatTorii(fx, tx, foot, 30, foot - top - 1);
  toriiRefl(bx, tx, foot, 30, BEACH - foot, '#e0452b');
  mirrorGate(kit, tx, foot, 48, foot - top, BEACH);
  behind.lights.push([tx, 162, 12, '#ff7a4a']);
  lowered(kit, lower(kit, 135, 22), () => p20Gallery(upFront(kit), x0 + 5, min(x0 + 150, tx - 44)));
  yield;
  yield* shrinePath(kit, sx, x1);
  streetThings.ishitorii(kit, fx, sx + 8, 199, st, rows);
  R(fx, x0, BEACH, x1 - x0, 200 - BEACH, '#d8ccb0');
  R(fx, x0, BEACH, x1 - x0, 1, '#e8dcc4');
  for (let x = x0 + 12; x < x1; x += 30) toro(kit, fx, x, 196, 14);
  kit.deer = 6;
  kit.deerX = [x0 - 200, x1];
  kit.boatsX.push([min(tx + 30, x1 - 60), x1 - 30, 178]);
  kit.lm = [tx - 24, top, 48, foot - top];
};
