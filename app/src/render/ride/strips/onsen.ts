// The scenery around the onsen village: inns in a cedar forest, then the river under a red footbridge. Steam rises from the inns.
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import type { Ctx } from '../../../art/surface';
import { rnd } from '../../../core/chance';
import { wrap } from '../../../core/wrap';
import { puff } from '../../fx/pool';
import { oval, trunkTree } from '../../scenery';
import { W } from '../../surface';
import { RIDE } from '../../traces';
import { angle, column, SW, speckles, woodedSlope } from './kit';

const { sin, cos, floor, round } = Math;

/** Where the inns let their steam out. */
const MID_STEAM: readonly (readonly [x: number, y: number])[] = [
  [100, 44],
  [276, 44],
];

function inn(x: Ctx, vent: number): void {
  const left = vent - 16;
  R(x, left, 48, 34, 18, '#6a4a32');
  for (const row of [50, 58]) {
    for (let i = 0; i < 6; i++) {
      R(x, left + 2 + 5 * i + (i > 2 ? 1 : 0), row, 4, 4, '#f8d890');
      R(x, left + 2 + 5 * i + (i > 2 ? 1 : 0), row + 3, 4, 1, '#d8a850');
    }
  }
  for (const [w, y] of [
    [40, 45],
    [36, 43],
    [22, 41],
  ]) {
    R(x, vent + 1 - w / 2, y, w, y === 45 ? 3 : 2, '#3a3a44');
    R(x, vent + 1 - w / 2, y, w, 1, '#52525e');
  }
  R(x, left - 1, 54, 36, 1, '#4a3424');
}

export function onsenMid(x: Ctx, season: string): void {
  const crest = (X: number) => floor(6 + 8 * sin(2 * angle(X) + 1) + 5 * sin(5 * angle(X)) + 2 * sin(17 * angle(X)));
  woodedSlope(x, season, crest, 80);
  for (const [vent] of MID_STEAM) inn(x, vent);
}

function footbridge(x: Ctx): void {
  for (let k = -14; k <= 14; k++) {
    const deck = 18 - round(7 * cos((k / 14) * (Math.PI / 2)));
    const X = 220 + k;
    R(x, X, deck, 1, 3, '#c8402e');
    P(x, X, deck + 2, '#8a2a20');
    P(x, X, deck - 4, '#e0503a');
    if (k % 4 === 0) R(x, X, deck - 5, 1, 5, '#c8402e');
  }
}

export function onsenNear(x: Ctx, _season: string, pal: SeasonPalette): void {
  R(x, 0, 12, SW, 18, '#5a9ac8');
  R(x, 0, 12, SW, 1, '#a8d0e8');
  for (let i = 0; i < 80; i++) {
    R(x, column(hash(2.9 * i)), 14 + floor(15 * hash(6.1 * i)), 3, 1, i % 2 ? '#7ab4da' : '#4a86b4');
  }
  R(x, 0, 30, SW, 34, pal.snow ? '#eef2f8' : '#7a7a6a');
  speckles(x, 160, 32, 32, pal.snow ? ['#d8e2ec', '#d8e2ec'] : [pal.grassD, '#6a6a5a']);
  for (let i = 0; i < 30; i++) {
    const at = column(hash(4.7 * i + 2));
    oval(x, at, 31, 2 + (i % 2), 1, i % 3 ? '#8e8e88' : '#6e6e6a');
    P(x, at - 1, 30, '#b0b0aa');
  }
  footbridge(x);
  trunkTree(x, 40, 30, 8, 9, pal.tree, 1, pal.snow);
  trunkTree(x, 160, 30, 6, 8, pal.tree, 2, pal.snow);
  trunkTree(x, 296, 30, 9, 10, pal.tree, 3, pal.snow);
}

/** The inns' steam over the middle strip, tiled at an offset with its top on row `y`. */
export function midSteam(off: number, y: number, dt: number): void {
  RIDE.steamT -= dt;
  if (RIDE.steamT > 0) return;
  RIDE.steamT = 0.22;
  for (const [vx, vy] of MID_STEAM) {
    const sx = wrap(vx - off, SW);
    if (sx >= W + 6) continue;
    puff(sx - 5 + 10 * rnd(), y + vy - 6, -2 + 4 * rnd(), -6 - 4 * rnd(), '#f4f4f8', 2.6, 2, 0.4);
  }
}
