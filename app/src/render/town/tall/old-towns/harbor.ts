// The harbour town: sheds, nets and drying fish on the quay, boats that bob at the pier, and gulls.
import { mix } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { wrap } from '../../../../core/wrap';
import { env } from '../../../light/env';
import { SW } from '../../../ride/strips/kit';
import { oval } from '../../../scenery/oval';
import { pavingStones } from '../../pieces';
import type { OldTownBuilder, OldTownKit } from './kit';

const { ceil, floor, round, sin } = Math;

/** Where in the scene's columns the cape begins, and how wide it is. */
const CAPE = { x: 102, w: 88 };

/** The landscape behind the line comes again and again, but there is one lighthouse: elsewhere the bay is open. */
export function oneCape(x: Ctx, from: number, width: number): void {
  for (let column = 0; column < width; column++) {
    const along = from + column - CAPE.x;
    const again = wrap(along, SW);
    if (again !== along && again < CAPE.w) x.clearRect(column, 0, 1, x.canvas.height);
  }
}

/** Columns from one joint of its hewn stones to the next. */
const STONE = 9;

/** The line runs on it; its plain foot lies behind all the houses. */
export function harbourWall(x: Ctx, from: number, width: number): void {
  R(x, from, 162, width, 39, '#6a645a');
  R(x, from, 150, width, 12, '#9a948a');
  R(x, from, 150, width, 1, '#b8b2a6');
  for (let i = ceil(from / STONE); i * STONE < from + width; i++) R(x, i * STONE, i % 2 ? 156 : 151, 1, 6, '#7a746a');
  R(x, from, 156, width, 1, '#7a746a');
}

const SHEDS = [
  [0, 40, 166, '#5a7ab0'],
  [42, 34, 170, '#a8562c'],
  [80, 44, 164, '#5a7ab0'],
  [128, 30, 172, '#6a6a74'],
  [160, 22, 168, '#a8562c'],
] as const;

function sheds({ x, emx, lights }: OldTownKit, snow: boolean): void {
  for (const [X, w, top, roof] of SHEDS) {
    R(x, X, top + 4, w, 196 - top, '#6a5038');
    for (let plank = X + 2; plank < X + w; plank += 3) R(x, plank, top + 4, 1, 196 - top, '#5a4230');
    for (let r = 0; r < 4; r++) R(x, X - 2, top + r, w + 4, 1, r < 3 ? roof : mix(roof, '#000000', 0.3));
    if (snow) R(x, X - 2, top - 1, w + 4, 2, '#ffffff');
    R(x, X + 4, top + 9, 8, 6, '#3a4a5a');
    R(emx, X + 4, top + 9, 8, 6, '#ffcf80');
    emx.clearRect(X + 7, top + 9, 1, 6);
    emx.clearRect(X + 4, top + 11, 8, 1);
    lights.push([X + 8, top + 12, 8]);
    R(x, X + w - 12, 186, 8, 10, '#2a1e18');
    R(emx, X + w - 11, 187, 6, 9, '#e8a050');
  }
}

function netAndFish(x: Ctx): void {
  for (let a = 0; a < 14; a++) for (let b = a % 2; b < 10; b += 2) P(x, 50 + a, 178 + b, '#8a7a6a');
  for (let k = 0; k < 3; k++) oval(x, 54 + 5 * k, 190, 1, 1, '#ff8a3a');
  for (let k = 0; k < 6; k++) {
    R(x, 130 + 4 * k, 178, 1, 2, '#6a4a2e');
    R(x, 129 + 4 * k, 180, 3, 5, '#c8b890');
  }
}

function quay(x: Ctx): void {
  pavingStones(x, { x0: 0, x1: 180, y0: 196, y1: 246, first: 2, last: 4 }, '#b8b0a0', '#a0988a');
  R(x, 0, 196, 180, 1, '#d0c8b8');
  R(x, 0, 244, 180, 4, '#8a8478');
  R(x, 0, 244, 180, 1, '#a8a296');
  for (const X of [10, 50, 90, 130, 170]) {
    R(x, X, 238, 4, 6, '#3a3a42');
    R(x, X - 1, 237, 6, 2, '#4a4a54');
  }
}

function pier(x: Ctx): void {
  R(x, 112, 248, 68, 6, '#9a6a44');
  R(x, 112, 248, 68, 1, '#b8844e');
  for (let X = 112; X < 180; X += 5) R(x, X, 248, 1, 6, '#74502e');
  for (const X of [116, 132, 148, 164]) R(x, X, 254, 3, 40, '#5a4230');
}

export const harbor: OldTownBuilder = function* (kit, { snow }) {
  harbourWall(kit.x, 0, 180);
  sheds(kit, !!snow);
  yield;
  netAndFish(kit.x);
  quay(kit.x);
  pier(kit.x);
};

const BOATS = [
  [132, 266, '#f4f0e6', '#3a62b0'],
  [150, 284, '#e8c060', '#c8463a'],
  [40, 272, '#f4f0e6', '#c8463a'],
] as const;

export function harborBoats(x: Ctx, t: number): void {
  BOATS.forEach(([X, row, hull, stripe], i) => {
    const y = row + round(1.2 * sin(1.6 * t + 2 * i));
    R(x, X, y, 18, 3, hull);
    R(x, X + 1, y + 3, 16, 2, stripe);
    P(x, X - 1, y, hull);
    P(x, X + 18, y - 1, hull);
    R(x, X + 5, y - 5, 6, 5, '#e8e0d0');
    R(x, X + 6, y - 4, 2, 2, '#3a5a7a');
    R(x, X + 13, y - 10, 1, 10, '#5a4a3a');
    x.globalAlpha = 0.35;
    R(x, X - 1, y + 6, 20, 1, '#ffffff');
    x.globalAlpha = 1;
  });
}

export function gulls(x: Ctx, t: number): void {
  if (env.dark > 0.6) return;
  for (let i = 0; i < 3; i++) {
    const X = round((t * (9 + 4 * i) + 70 * i) % 230) - 25;
    const y = round(60 + 18 * i + 6 * sin(0.9 * t + i));
    const wing = floor(5 * t + i) % 2;
    R(x, X - 2, y - wing, 2, 1, '#f4f4f8');
    R(x, X + 1, y - wing, 2, 1, '#f4f4f8');
    P(x, X, y, '#f4f4f8');
    P(x, X, y + 1, '#c8c8d0');
  }
}
