// The dining car: tables with white cloths by the windows; lacquer, velvet and gold in the dream train.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { type Box, CAR_L } from '../layouts';
import { TSEAT } from '../seats';
import { border, CAR_H, type CarriageState, dark, diamonds, hole, rows, uprights } from './kit';

const PLAIN = {
  wood: '#7a4a2a',
  light: '#9a6a3a',
  trim: '#c8a050',
  ceiling: '#f2e6cc',
  wall: '#efe2c4',
  stripe: '#e0d0ac',
  curtain: '#2b6e6e',
  fold: '#1c4e4e',
  carpet: '#5a2a2a',
};
const DREAM: typeof PLAIN = {
  wood: '#3a1626',
  light: '#5e2a40',
  trim: '#d4af37',
  ceiling: '#2a1420',
  wall: '#4a2234',
  stripe: '#3a1626',
  curtain: '#8a2a3a',
  fold: '#6a1a2a',
  carpet: '#2a1420',
};

function curtain(x: Ctx, X: number, [, Y, , h]: Box, c: typeof PLAIN): void {
  R(x, X, Y - 2, 6, h + 4, c.curtain);
  for (let fold = X + 1; fold < X + 6; fold += 2) R(x, fold, Y - 2, 1, h + 4, c.fold);
  R(x, X, Y + 22, 6, 2, c.trim);
}

function window(x: Ctx, box: Box, c: typeof PLAIN): void {
  const [X, Y, w] = box;
  border(x, box, 3, c.trim);
  border(x, box, 2, c.wood);
  hole(x, box);
  curtain(x, X - 1, box, c);
  curtain(x, X + w - 5, box, c);
  R(x, X - 3, Y - 5, w + 6, 3, c.fold);
}

function table(x: Ctx, cx: number, { trim }: typeof PLAIN): void {
  R(x, cx - 2, 140, 4, 30, '#3a2418');
  R(x, cx - 6, 170, 12, 1, '#3a2418');
  R(x, cx - 13, 132, 26, 12, '#f4efe2');
  R(x, cx - 13, 132, 26, 3, '#fbf8f0');
  for (let X = cx - 12; X < cx + 13; X += 3) P(x, X, 143, '#d8d0c0');
  // Lamp, vase and plate.
  R(x, cx - 9, 127, 1, 5, trim);
  R(x, cx - 11, 124, 5, 3, '#fff2c0');
  R(x, cx - 10, 123, 3, 1, trim);
  R(x, cx - 2, 128, 3, 4, '#7fb0d8');
  R(x, cx - 1, 125, 1, 3, '#4e7a3a');
  P(x, cx - 2, 125, '#e8504a');
  P(x, cx, 124, '#f4a8c0');
  R(x, cx + 4, 131, 8, 1, '#ffffff');
  R(x, cx + 5, 130, 5, 1, '#c8843a');
  P(x, cx + 9, 130, '#5aae44');
}

/** Tables are high, and so are the chairs: the feet rest on a bar. */
function chair(x: Ctx, cx: number, dir: number, c: typeof PLAIN): void {
  const from = (near: number, far: number) => (dir > 0 ? cx + near : cx - far);
  R(x, from(-8, -6), 157, 2, 14, c.light);
  R(x, from(5, 7), 157, 2, 14, c.light);
  R(x, from(-8, 13), 166, 21, 1, c.trim);
  R(x, from(-10, -8), 136, 2, 22, c.light);
  R(x, from(-11, -8), 135, 3, 2, c.trim);
  R(x, from(-8, 8), 154, 16, 3, c.curtain);
  R(x, from(-8, 8), 157, 16, 1, c.fold);
}

export function dining(x: Ctx, win: readonly Box[], { tier }: CarriageState): void {
  const c = tier === 4 ? DREAM : PLAIN;
  rows(x, 0, 45, c.ceiling);
  uprights(x, 9, 20, 2, 0, 40, c.wood);
  rows(x, 40, 45, c.wood);
  rows(x, 40, 40, c.trim);
  for (const lamp of CAR_L.dining.lamps) {
    R(x, lamp - 1, 14, 2, 8, c.trim);
    ell(x, lamp, 24, 5, 2, c.trim);
    R(x, lamp - 4, 26, 8, 2, '#fff2c0');
  }
  rows(x, 46, 125, c.wall);
  uprights(x, 0, 30, 1, 46, 80, c.stripe);
  rows(x, 60, 60, c.trim);
  for (const box of win) window(x, box, c);
  rows(x, 124, 173, c.wood);
  rows(x, 124, 125, c.light);
  uprights(x, 1, 15, 12, 130, 38, dark(c.wood, 0.15));
  for (const [X, , w] of win) table(x, X + w / 2, c);
  rows(x, 170, CAR_H - 1, c.carpet);
  rows(x, 170, 172, '#2a1418');
  diamonds(x, 182, 20, 14, 10, c.trim);
  const { xs, dir } = TSEAT.dining;
  xs.forEach((cx, i) => void chair(x, cx, dir![i], c));
}
