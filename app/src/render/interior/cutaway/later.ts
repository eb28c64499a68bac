// The furniture of the four carriages that came to the train last, cut open: books, tea, berths and a greenhouse.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { canopy } from '../../scenery';
import { chLantern } from '../../strip/station/hill';
import { GREENS } from '../carriages/garden';
import { BOOKS } from '../carriages/library';
import { blossomOf } from '../carriages/tea-room';
import { type Car, dots, round } from './kit';
import { curtainAt } from './windows';

function shelves(x: Ctx, { X, w, y0, y1, b, gold }: Car): void {
  const [s0, s1] = [X + 24, X + w - 24];
  const top = y0 + 2;
  const sh = Math.max(5, round((y1 - 4 - top) / 5));
  R(x, s0 - 1, top, s1 - s0 + 2, y1 - top, '#3a2418');
  for (let r = 0; top + (r + 1) * sh <= y1 - 2; r++) {
    const plank = top + (r + 1) * sh - 1;
    R(x, s0 - 1, plank, s1 - s0 + 2, 1, '#6a4a2e');
    for (let j = s0; j < s1; j++) {
      const q = hash(1.3 * j + 7 * r + b);
      const h = q < 0.25 ? sh - 2 : sh - 1;
      if (q < 0.86) R(x, j, plank - h, 1, h, BOOKS[(3 * j + 5 * r) % 8]);
      else if (q > 0.95) R(x, j, plank - 2, 2, 2, gold);
    }
  }
  for (let y = y0 + 6; y < y1 - 2; y += 5) {
    R(x, s0 + 18 + round((8 * (y - y0 - 2)) / (y1 - y0 - 3)), y, 4, 1, '#c89a5a');
  }
  line(x, s0 + 18, y0 + 2, s0 + 26, y1 - 1, '#a87a4a');
  line(x, s0 + 21, y0 + 2, s0 + 29, y1 - 1, '#a87a4a');
}

function armchair(x: Ctx, X: number, y1: number, left: boolean): void {
  R(x, X + 1, y1 - 3, 2, 2, '#3a2418');
  R(x, X + 11, y1 - 3, 2, 2, '#3a2418');
  R(x, left ? X : X + 11, y1 - 23, 3, 17, '#7a1e2e');
  R(x, left ? X : X + 11, y1 - 23, 3, 1, '#b04a5a');
  R(x, X, y1 - 9, 14, 6, '#8a2a3a');
  R(x, X, y1 - 9, 14, 1, '#b04a5a');
  R(x, left ? X + 11 : X, y1 - 13, 3, 10, '#7a1e2e');
}

export function library(x: Ctx, car: Car): void {
  const { X, w, y1, rackY, gold, windows, colours } = car;
  shelves(x, car);
  R(x, X + 6, y1 - 1, w - 12, 1, '#8a3a2a');
  dots(x, X + 6, X + w - 6, 4, y1 - 1, '#c8a050');
  armchair(x, X + 4, y1, true);
  armchair(x, X + w - 18, y1, false);
  R(x, X + 21, y1 - 8, 1, 7, '#4a3020');
  R(x, X + 18, y1 - 9, 7, 1, '#6a4a2e');
  R(x, X + 21, y1 - 13, 1, 4, gold);
  R(x, X + 19, y1 - 16, 5, 3, '#3e8a4a');
  R(x, X + 19, y1 - 13, 5, 1, '#5ac06a');
  for (const box of windows) curtainAt(x, box, colours.curtain, 1);
  R(x, X + 4, rackY - 2, w - 8, 1, gold);
}

function paperScreen(x: Ctx, [X, Y, w, h]: Car['windows'][number]): void {
  const half = w >> 1;
  R(x, X, Y, half, h, '#f2ead6');
  dots(x, X + 3, X + half - 1, 4, Y, '#a88a60', h);
  for (let rail = Y + 4; rail < Y + h; rail += 5) R(x, X, rail, half, 1, '#a88a60');
  R(x, X + half - 1, Y, 1, h, '#6a4a30');
}

function alcove(x: Ctx, { cx, y0, ih, wainY, season }: Car): void {
  const [top, h] = [y0 + 4, wainY - y0 - 2];
  R(x, cx - 10, top, 20, h, '#d8ccac');
  R(x, cx - 11, top - 1, 22, 1, '#5a3a22');
  R(x, cx - 11, top, 1, h, '#5a3a22');
  R(x, cx + 10, top, 1, h, '#5a3a22');
  const scroll = Math.max(8, round(0.36 * ih));
  R(x, cx - 3, y0 + 6, 6, scroll, '#f4f0e6');
  R(x, cx - 4, y0 + 5, 8, 1, '#6a4a30');
  R(x, cx - 4, y0 + 6 + scroll, 8, 1, '#6a4a30');
  R(x, cx - 1, y0 + 8, 3, 2, '#4a5a7a');
  P(x, cx, y0 + 12, '#2a2226');
  P(x, cx - 1, y0 + 14, '#2a2226');
  const floor = top + h;
  R(x, cx + 5, floor - 5, 3, 5, '#5a6a7a');
  R(x, cx + 6, floor - 9, 1, 4, '#4e7a3a');
  R(x, cx + 5, floor - 10, 2, 2, blossomOf(season));
}

function lowTable(x: Ctx, X: number, y1: number): void {
  R(x, X - 6, y1 - 7, 5, 1, '#8a3a4a');
  R(x, X + 15, y1 - 7, 5, 1, '#8a3a4a');
  R(x, X + 1, y1 - 8, 1, 2, '#4a2818');
  R(x, X + 12, y1 - 8, 1, 2, '#4a2818');
  R(x, X, y1 - 10, 14, 2, '#6a3a22');
  R(x, X + 2, y1 - 13, 4, 3, '#2a2a30');
  R(x, X + 3, y1 - 14, 2, 1, '#2a2a30');
  P(x, X + 6, y1 - 12, '#2a2a30');
  R(x, X + 8, y1 - 12, 2, 2, '#7aa060');
  R(x, X + 11, y1 - 12, 2, 2, '#e8e4dc');
}

export function teaRoom(x: Ctx, car: Car): void {
  const { X, w, y0, y1, cx, cH, windows, lamps } = car;
  for (const box of windows) paperScreen(x, box);
  alcove(x, car);
  R(x, X, y1 - 6, w, 6, '#c8c48a');
  R(x, X, y1 - 6, w, 1, '#3a5a3a');
  dots(x, X, X + w, 16, y1 - 6, '#3a5a3a', 5);
  R(x, X, y1 - 1, w, 1, '#8a7a4a');
  lowTable(x, X + 12, y1);
  lowTable(x, X + w - 26, y1);
  R(x, cx - 2, y1 - 14, 4, 6, '#f4ecd8');
  R(x, cx - 2, y1 - 14, 4, 1, '#3a2a22');
  R(x, cx - 1, y1 - 8, 2, 2, '#3a2a22');
  for (const [wx, wy, ww] of windows) R(x, wx - 2, wy - 4, ww + 4, 2, '#5a3a22');
  chLantern(x, X + 6, y0 + cH + 1);
  lamps.push([X + 7, y0 + cH + 4]);
}

const BLANKETS = [
  ['#4a7aa8', '#c8a040'],
  ['#c8504a', '#5a8a5a'],
];

function berth(x: Ctx, X: number, w: number, top: number, blanket: string, frame: number): void {
  R(x, X, top + 3, w, frame, '#6a4a32');
  R(x, X, top, w, 3, '#e8e4dc');
  R(x, X + 1, top - 1, 6, 2, '#f8f6f0');
  R(x, X + 8, top, w - 8, 2, blanket);
}

/** It hangs from the bay's right end. */
function berthCurtain(x: Ctx, end: number, w: number, top: number, h: number): void {
  R(x, end - w, top, w, h, '#2e4a7a');
  dots(x, end - w, end, 3, top, '#24385e', h);
}

export function sleeper(x: Ctx, car: Car): void {
  const { X, w, y0, y1, ih, cx, windows } = car;
  const bu = y0 + round(0.42 * ih);
  const bl = y1 - 4;
  const half = round(w / 2);
  for (const box of windows) curtainAt(x, box, '#2e4a7a', 1);
  for (const i of [0, 1]) {
    const [left, bw] = [X + 3 + i * half, half - 6];
    berth(x, left, bw, bu - 3, BLANKETS[i][0], 3);
    berth(x, left, bw, bl - 3, BLANKETS[i][1], 2);
    berthCurtain(x, left + bw, round((i ? 0.55 : 0.3) * bw), y0 + 2, bu - y0 - 4);
    berthCurtain(x, left + bw, round((i ? 0.25 : 0.6) * bw), bu + 4, bl - bu - 8);
    R(x, left + 2, y0 + 3, 2, 2, '#fff2c0');
    R(x, left + 2, bu + 5, 2, 2, '#fff2c0');
  }
  for (let y = bu; y < bl; y += 3) R(x, cx - 1, y, 2, 1, '#c8a050');
  R(x, cx - 2, bu, 1, bl - bu, '#a88a40');
  R(x, cx + 1, bu, 1, bl - bu, '#a88a40');
}

const LEAVES: Readonly<Record<string, readonly string[] | undefined>> = {
  autumn: ['#d8402a', '#f07a2c', '#c8a040'],
  spring: ['#f8c4d4', '#f0a0b8', '#5e8a4e'],
  winter: ['#3e6a44', '#2e5a3a', '#e8323a'],
};
const FLOWERS = ['#ff8aa8', '#ffd24a', '#ffffff', '#c08aff', '#4e9a3a'];

function bonsai(x: Ctx, cx: number, y1: number, leaves: readonly string[]): void {
  R(x, cx - 5, y1 - 7, 1, 6, '#4a2a18');
  R(x, cx + 4, y1 - 7, 1, 6, '#4a2a18');
  R(x, cx - 6, y1 - 9, 12, 2, '#5a3a22');
  R(x, cx - 4, y1 - 12, 8, 3, '#4a5a6a');
  line(x, cx, y1 - 13, cx - 2, y1 - 17, '#5a3e2e');
  line(x, cx - 2, y1 - 17, cx + 1, y1 - 20, '#5a3e2e');
  ell(x, cx - 4, y1 - 18, 3, 1, leaves[0]);
  ell(x, cx + 4, y1 - 19, 3, 1, leaves[1]);
  ell(x, cx, y1 - 22, 3, 1, leaves[0]);
}

function pottedTree(x: Ctx, X: number, y1: number, leaves: readonly string[], seed: number): void {
  R(x, X + 3, y1 - 16, 1, 10, '#5a3e2e');
  R(x, X, y1 - 6, 7, 6, '#c0603a');
  R(x, X, y1 - 6, 7, 1, '#d87a4a');
  canopy(x, X + 3, y1 - 20, 6, leaves, seed);
}

function basket(x: Ctx, X: number, top: number): void {
  R(x, X, top, 1, 6, '#5a4a3a');
  R(x, X - 2, top + 6, 5, 3, '#a8784a');
  for (let i = 0; i < 5; i++) R(x, X - 2 + i, top + 9, 1, 2 + (i % 3), i % 2 ? '#6ab84a' : '#4e9a3a');
}

export function gardenCar(x: Ctx, { X, w, y0, y1, b, cx, cH, season }: Car): void {
  const leaves = LEAVES[season] ?? GREENS.slice(0, 3);
  for (let i = 0; i < 3; i++) basket(x, X + 18 + i * round((w - 36) / 2), y0 + cH + 1);
  R(x, X + 2, y1 - 3, w - 4, 3, '#6a4a32');
  for (let j = X + 2; j < X + w - 2; j++) {
    if (hash(2.7 * j) < 0.55) P(x, j, y1 - 4 - (j % 2), FLOWERS[j % 5]);
  }
  R(x, X + 21, y1 - 6, 1, 4, '#6a4a2e');
  R(x, X + 30, y1 - 6, 1, 4, '#6a4a2e');
  R(x, X + 20, y1 - 8, 12, 2, '#a8845e');
  bonsai(x, cx, y1, leaves);
  R(x, X + w - 26, y1 - 7, 5, 4, '#7a8a9a');
  line(x, X + w - 21, y1 - 5, X + w - 19, y1 - 8, '#7a8a9a');
  P(x, X + w - 27, y1 - 6, '#7a8a9a');
  pottedTree(x, X + 6, y1, GREENS, X + 6 + b);
  pottedTree(x, X + w - 12, y1, leaves, X + w - 12 + b);
}
