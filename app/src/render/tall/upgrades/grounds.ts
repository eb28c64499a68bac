// What lies before the line at home: the water basin on the bank, and the moss with its stepping stones around the garden.
import { hash } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

export function basin(ctx: Ctx, snow: boolean): void {
  R(ctx, 160, 197, 2, 14, '#6a7a2e');
  R(ctx, 160, 197, 2, 1, '#aaba5a');
  R(ctx, 153, 198, 8, 1, '#aaba5a');
  R(ctx, 153, 199, 8, 1, '#8a9a3e');
  R(ctx, 144, 205, 14, 6, '#8a867c');
  R(ctx, 144, 205, 14, 1, '#b8b4aa');
  R(ctx, 145, 206, 12, 2, snow ? '#c8d8e8' : '#4a7aa8');
  R(ctx, 147, 206, 2, 1, '#9ac8f0');
  R(ctx, 144, 211, 14, 1, '#5e5a52');
  if (!snow) {
    P(ctx, 153, 201, '#a8d0f0');
    P(ctx, 153, 203, '#a8d0f0');
  }
  line(ctx, 147, 204, 153, 202, '#c8a070');
  R(ctx, 145, 203, 3, 2, '#d8b080');
  if (snow) R(ctx, 148, 204, 10, 1, '#ffffff');
  ell(ctx, 142, 210, 2, 1, '#8a867c');
  ell(ctx, 164, 211, 2, 1, '#9a968e');
}

const MOUNDS = [
  [7, 236, 7, 4],
  [4, 247, 5, 3],
  [11, 262, 6, 3],
  [6, 278, 7, 4],
  [172, 226, 7, 4],
  [176, 238, 4, 3],
  [167, 277, 7, 4],
  [176, 283, 5, 3],
  [90, 279, 10, 3],
  [40, 281, 8, 2],
  [140, 280, 8, 2],
] as const;
const STEPS = [
  [12, 252],
  [9, 270],
  [168, 252],
  [172, 268],
] as const;

export function mossGarden(ctx: Ctx, snow: boolean): void {
  const [dark, middle, light] = snow ? ['#e6eef6', '#ffffff', '#cfdccf'] : ['#4f7a3a', '#6a9a48', '#8ab85a'];
  MOUNDS.forEach(([x, y, rx, ry], j) => {
    ell(ctx, x, y, rx, ry, dark);
    ell(ctx, x - 1, y - 1, rx - 2, ry - 1, middle);
    for (let m = 0; m < rx; m += 2) P(ctx, x - rx + 2 + 2 * m, y - 1 + Math.floor(2 * hash(m + j)), light);
    if (snow) P(ctx, x - rx + 1, y + ry - 1, '#6a9a48');
  });
  for (const [x, y] of STEPS) {
    ell(ctx, x, y, 3, 2, '#9a968e');
    P(ctx, x - 1, y - 1, '#b8b4aa');
  }
  if (snow) return;
  P(ctx, 168, 238, middle);
  P(ctx, 174, 239, middle);
  P(ctx, 172, 259, middle);
}
