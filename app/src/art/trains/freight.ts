// The freight train that passes the station: wagons of several kinds behind a diesel engine.
import { get } from '../kit';
import { ell, P, R } from '../pixels';
import type { Ctx } from '../surface';
import { HEIGHT, WIDTH, wheels } from './other-cars';

function boxWagon(ctx: Ctx, x: number): void {
  R(ctx, x + 1, 9, 34, 2, '#6a5a50');
  R(ctx, x, 11, 36, 26, '#8a4a34');
  R(ctx, x, 11, 36, 1, '#b06a4a');
  R(ctx, x, 36, 36, 1, '#5a2c20');
  for (let c = x + 3; c < x + 36; c += 4) R(ctx, c, 12, 1, 24, '#7a3e2c');
  R(ctx, x + 11, 13, 14, 23, '#9a583e');
  R(ctx, x + 11, 13, 14, 1, '#b8745a');
  R(ctx, x + 18, 13, 1, 23, '#6a3424');
  R(ctx, x + 3, 28, 6, 3, '#e8dcc8');
}

function tankWagon(ctx: Ctx, x: number): void {
  R(ctx, x + 15, 13, 6, 3, '#4a525e');
  R(ctx, x + 2, 17, 32, 17, '#5a6472');
  R(ctx, x, 19, 36, 13, '#5a6472');
  R(ctx, x + 2, 17, 32, 2, '#8a96a4');
  R(ctx, x + 1, 20, 34, 1, '#a8b2be');
  R(ctx, x + 2, 31, 32, 3, '#3a424e');
  for (const c of [x + 8, x + 27]) R(ctx, c, 17, 1, 17, '#3a424e');
  R(ctx, x + 12, 23, 11, 4, '#e8e4d8');
  R(ctx, x + 13, 24, 9, 1, '#3a6ab0');
  R(ctx, x + 3, 34, 3, 3, '#34343c');
  R(ctx, x + 30, 34, 3, 3, '#34343c');
}

function logWagon(ctx: Ctx, x: number): void {
  for (const [row, first, n] of [
    [29, 2, 4],
    [23, 5, 3],
    [17, 9, 2],
  ]) {
    for (let i = 0; i < n; i++) {
      R(ctx, x + first + 8 * i, row, 7, 6, '#9a6a40');
      R(ctx, x + first + 8 * i, row, 7, 1, '#c0905c');
      R(ctx, x + first + 8 * i, row + 5, 7, 1, '#6a4428');
    }
  }
  R(ctx, x, 35, 36, 2, '#4a4a54');
  for (const c of [x + 1, x + 34]) R(ctx, c, 18, 1, 18, '#3a3a44');
}

const WAGONS = [boxWagon, tankWagon, logWagon];

function wagons(ctx: Ctx, first: number): void {
  [0, 41].forEach((x, i) => {
    WAGONS[(first + i) % WAGONS.length](ctx, x);
    R(ctx, x, 37, 36, 3, '#2a2a30');
    for (const cx of [x + 7, x + 28]) {
      ell(ctx, cx, 42, 2, 2, '#1e1e24');
      P(ctx, cx, 42, '#9a9aa4');
    }
  });
  R(ctx, 36, 37, 5, 2, '#2a2a30');
}

/** Two hoods with the cab between them. */
function freightEngine(ctx: Ctx, lit: boolean): void {
  for (const [x, w] of [
    [1, 26],
    [45, 32],
  ]) {
    R(ctx, x, 13, w, 24, '#d0482e');
    R(ctx, x, 13, w, 1, '#f08a66');
    R(ctx, x, 25, w, 2, '#f4efe2');
    for (let c = x + 4; c < x + w - 4; c += 3) R(ctx, c, 16, 2, 7, '#8a2c20');
  }
  R(ctx, 58, 10, 5, 3, '#3a3a44');
  R(ctx, 27, 3, 18, 34, '#d0482e');
  R(ctx, 25, 1, 22, 3, '#5a5e68');
  R(ctx, 25, 1, 22, 1, '#9aa0ac');
  for (const x of [29, 37]) {
    R(ctx, x, 7, 6, 8, lit ? '#ffe9a8' : '#2c4060');
    if (!lit) P(ctx, x + 1, 8, '#7a98b8');
  }
  R(ctx, 27, 25, 18, 2, '#f4efe2');
  R(ctx, 75, 28, 2, 3, '#fff8d0');
  R(ctx, 0, 36, WIDTH, 3, '#34343c');
  R(ctx, 0, 36, WIDTH, 1, '#f4efe2');
  wheels(ctx, [6, 56], '#1e1e24', '#9a9aa4');
  R(ctx, 26, 39, 24, 3, '#3e3e48');
}

/** Cars of the freight train, 78 × 46: two wagons each, behind an engine that runs to the right. */
export const freightCar = (c: number, engine: boolean, lit: boolean) =>
  engine
    ? get(`freight|${lit ? 1 : 0}`, WIDTH, HEIGHT, (ctx) => freightEngine(ctx, lit))
    : get(`wagons|${c % 3}`, WIDTH, HEIGHT, (ctx) => wagons(ctx, 2 * c));
