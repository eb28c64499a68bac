// The cars of every train but the robot's own: the local diesel, the express in other colours, and the lacquered car of the yokai night
// train. The freight train has a file of its own.
// Door leaves, riders and lantern light change by the frame: the renderer paints them over the openings left here.
import { get } from '../kit';
import { ell, map, P, R } from '../pixels';
import type { Ctx } from '../surface';

export const WIDTH = 78;
export const HEIGHT = 46;

export function wheels(ctx: Ctx, xs: readonly number[], tyre: string, hub: string): void {
  for (const x of xs) {
    for (const cx of [x + 3, x + 12]) {
      ell(ctx, cx, 42, 2, 2, tyre);
      P(ctx, cx, 42, hub);
    }
  }
}

interface Livery {
  name: string;
  upper: string;
  light: string;
  band: string;
  lower: string;
  seam: string;
  dark: string;
  /** Edges of the cab. */
  edges: readonly [inner: string, outer: string];
}
const LOCAL: Livery = {
  name: '',
  upper: '#f2d258',
  light: '#fff0a0',
  band: '#f8f4e8',
  lower: '#3e8a52',
  seam: '#5aaa6a',
  dark: '#2a6038',
  edges: ['#b89a3a', '#c8a83a'],
};
const EXPRESS: Livery = {
  name: 'express',
  upper: '#f4ead0',
  light: '#fffaf0',
  band: '#c8303a',
  lower: '#b02a34',
  seam: '#e05a5a',
  dark: '#701a26',
  edges: ['#c0b08e', '#d0c09c'],
};

function localBody(ctx: Ctx, paint: Livery): void {
  R(ctx, 3, 0, 72, 5, '#8e949e');
  R(ctx, 1, 2, 76, 3, '#8e949e');
  R(ctx, 3, 1, 72, 2, '#a8aeb8');
  R(ctx, 4, 0, 70, 1, '#c4c8d0');
  for (const x of [20, 46]) {
    R(ctx, x, 0, 12, 2, '#6e747e');
    R(ctx, x, 0, 12, 1, '#dde0e6');
  }
  R(ctx, 0, 5, WIDTH, 22, paint.upper);
  R(ctx, 0, 5, WIDTH, 1, paint.light);
  R(ctx, 0, 25, WIDTH, 2, paint.band);
  R(ctx, 0, 27, WIDTH, 11, paint.lower);
  R(ctx, 0, 27, WIDTH, 1, paint.seam);
  R(ctx, 0, 37, WIDTH, 1, paint.dark);
}

function localGlass(ctx: Ctx, x: number, lit: boolean, glints: number): void {
  R(ctx, x, 9, 7, 9, '#4a4a3a');
  R(ctx, x + 1, 10, 5, 7, lit ? '#ffe9a8' : '#2c4060');
  if (lit) R(ctx, x + 1, 15, 5, 2, '#f0c878');
  else for (let i = 0; i < glints; i++) P(ctx, x + 2 - i, 11 + i, '#5a7898');
}

function localWindows(ctx: Ctx, left: boolean, lit: boolean): void {
  for (const slot of [0, 1, 2, 4]) {
    const x = 8 + 9 * slot;
    localGlass(ctx, x, lit, 2);
    if ((slot + (left ? 0 : 1)) % 2) continue;
    const rider = lit ? '#7a5a3a' : '#1a2434';
    R(ctx, x + 2, 12, 3, 3, rider);
    R(ctx, x + 1, 15, 5, 2, rider);
    if (slot === 0) R(ctx, x + 2, 12, 3, 1, lit ? '#4a3222' : '#101826');
  }
  // The right cab stands where the last window would be.
  for (const x of left ? [50, 58, 66] : [50, 58]) localGlass(ctx, x, lit, 1);
}

function localCab(ctx: Ctx, left: boolean, lit: boolean, paint: Livery): void {
  const x = left ? 1 : 69;
  const outer = left ? 1 : 75;
  R(ctx, x, 6, 8, 31, paint.upper);
  R(ctx, x, 25, 8, 2, paint.band);
  R(ctx, x, 27, 8, 10, paint.lower);
  R(ctx, x, 27, 8, 1, paint.seam);
  R(ctx, left ? 8 : 69, 6, 1, 31, paint.edges[0]);
  R(ctx, x + 1, 6, 6, 3, '#1e1e24');
  P(ctx, x + 2, 7, '#ff9a3a');
  P(ctx, x + 4, 7, '#ff9a3a');
  R(ctx, x + 1, 10, 6, 11, '#4a4a3a');
  R(ctx, x + 2, 11, 4, 9, lit ? '#9ab8d8' : '#3a5878');
  P(ctx, x + 2, 12, lit ? '#e0f0ff' : '#7a98b8');
  P(ctx, x + 3, 11, lit ? '#e0f0ff' : '#7a98b8');
  R(ctx, outer, 28, 2, 3, '#fff8d0');
  R(ctx, outer, 33, 2, 2, '#e84848');
  R(ctx, left ? 0 : 77, 5, 1, 32, paint.edges[1]);
}

function closedDoor(ctx: Ctx, lit: boolean): void {
  R(ctx, 33, 7, 12, 18, EXPRESS.upper);
  R(ctx, 33, 25, 12, 2, EXPRESS.band);
  R(ctx, 33, 27, 12, 10, EXPRESS.lower);
  R(ctx, 33, 27, 12, 1, EXPRESS.seam);
  for (const x of [35, 40]) R(ctx, x, 10, 3, 10, lit ? '#ffe9a8' : '#2c4060');
  for (const x of [33, 39, 44]) R(ctx, x, 7, 1, 30, EXPRESS.dark);
}

const railcar = (cab: string, lit: boolean, paint: Livery) =>
  get(`car|${cab}|${lit ? 1 : 0}${paint.name}`, WIDTH, HEIGHT, (ctx) => {
    const left = cab === 'L';
    localBody(ctx, paint);
    localWindows(ctx, left, lit);
    R(ctx, 33, 7, 12, 31, '#5a5040');
    R(ctx, 34, 8, 10, 29, lit ? '#e8c880' : '#3a3428');
    localCab(ctx, left, lit, paint);
    R(ctx, 3, 38, 72, 2, '#2a2a30');
    for (const x of [6, 56]) {
      R(ctx, x, 39, 16, 3, '#34343c');
      R(ctx, x + 4, 38, 8, 1, '#5a5a64');
    }
    wheels(ctx, [6, 56], '#1e1e24', '#9a9aa4');
    R(ctx, 26, 39, 24, 3, '#3e3e48');
    R(ctx, 26, 39, 24, 1, '#5a5a64');
    for (let x = 29; x < 48; x += 4) P(ctx, x, 40, '#26262c');
    if (paint === EXPRESS) {
      closedDoor(ctx, lit);
      return;
    }
    R(ctx, 60, 30, 8, 3, '#f8f4e8');
    for (const x of [61, 63, 65]) P(ctx, x, 31, '#3e8a52');
  });

/** The one-man local diesel, 78 × 46. Only "L" puts the driver's cab on the left. */
export const localCar = (cab: string, lit?: boolean) => railcar(cab, !!lit, LOCAL);

/** The express that passes without stopping: its doors are shut for good. */
export const expressCar = (cab: string, lit?: boolean) => railcar(cab, !!lit, EXPRESS);

/** Narrow enough to leave the first window's glass free for its lantern. */
const MASK = ['w....w', 'wwwwww', 'wwwwww', 'rrwwrr', 'wrwwrw', 'wwwwww', 'wrwwrw', 'swrrws', '.swws.'];

/** The lacquered night car, 78 × 46, its six windows waiting for lanterns and riders. */
export const yokaiCar = (cab: string) =>
  get(`ycar|${cab}`, WIDTH, HEIGHT, (ctx) => {
    R(ctx, 2, 3, 74, 5, '#1c1230');
    R(ctx, 4, 4, 70, 2, '#3a2458');
    R(ctx, 3, 3, 72, 1, '#5a3a86');
    R(ctx, 0, 8, WIDTH, 30, '#24183c');
    R(ctx, 0, 36, WIDTH, 2, '#160e26');
    for (let x = 4; x < WIDTH; x += 6) R(ctx, x, 9, 1, 21, '#2e2048');
    R(ctx, 0, 8, WIDTH, 1, '#b08a3a');
    R(ctx, 0, 29, WIDTH, 1, '#8a6a2a');
    R(ctx, 0, 30, WIDTH, 1, '#c8306a');
    for (let j = 0; j < 6; j++) {
      R(ctx, 6 + 11 * j, 12, 8, 10, '#120a20');
      R(ctx, 7 + 11 * j, 13, 6, 8, '#5a2a8a');
    }
    map(ctx, MASK, { w: '#f2ece2', s: '#c4b8b0', r: '#c82e3a' }, cab === 'L' ? 1 : 70, 13);
    for (const x of [6, 56]) {
      R(ctx, x, 38, 16, 2, '#34264e');
      R(ctx, x, 38, 16, 1, '#4a3668');
    }
    wheels(ctx, [6, 56], '#2a1e44', '#7affe0');
  });
