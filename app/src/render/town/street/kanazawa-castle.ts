// Kanazawa's castle: not a tall keep but long white turrets on a high stone wall.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { roofBand } from '../landmarks';

const ROOF = '#9aa6ae';
const SNOW = '#ffffff';

function stoneWall(x: Ctx, x0: number, sy: number, w: number): void {
  for (let k = 0; k < 12; k++) {
    const inset = Math.round((12 - k) / 2);
    R(x, x0 + inset - 4, sy + k, w + 8 - 2 * inset, 1, k % 3 === 2 ? '#7a766c' : '#8e8a80');
  }
  for (const m of [1, 4, 7, 10]) {
    for (let j = 0; j < w + 4; j += 5) P(x, x0 - 2 + j + 2 * (m % 2), sy + m, '#a8a49a');
  }
}

/** A white storey over its band of black tiles with white seams. */
function storey(x: Ctx, X: number, Y: number, w: number, h: number, windows: boolean): void {
  R(x, X, Y, w, h, '#f2f0ea');
  R(x, X + w - 1, Y, 1, h, '#d8d6ce');
  const high = Math.max(2, Math.round(0.45 * h));
  R(x, X, Y + h - high, w, high, '#5a6068');
  for (let b = 0; b < high; b++) {
    for (let a = 0; a < w; a++) if ((a + b) % 4 === 0 || (a - b) % 4 === 0) P(x, X + a, Y + h - high + b, '#e8e8e4');
  }
  if (!windows) return;
  for (let k = X + 4; k < X + w - 4; k += 7) {
    R(x, k, Y + 2, 3, 2, '#3a3e46');
    P(x, k + 1, Y + 2, '#5a5e66');
  }
}

const CORNER = [
  [24, 10, 3],
  [19, 7, 3],
  [14, 7, 5],
] as const;

function cornerTurret(x: Ctx, hx: number, sy: number, snowy: boolean): void {
  let y = sy;
  CORNER.forEach(([w, h, rows], i) => {
    const left = hx + Math.round((24 - w) / 2);
    storey(x, left, y - h, w, h, i < 2);
    y -= h + rows - 1;
    roofBand(x, left + w / 2, y, rows, Math.max(3, w - 6), w + 6, ROOF);
    if (snowy) R(x, left - 2, y - 1, w + 4, 1, SNOW);
  });
  P(x, hx + 8, y - 1, '#c8ccd0');
  P(x, hx + 15, y - 1, '#c8ccd0');
}

function leftTurret(x: Ctx, tx: number, sy: number, snowy: boolean): void {
  storey(x, tx, sy - 9, 18, 9, true);
  roofBand(x, tx + 9, sy - 12, 3, 14, 24, ROOF);
  storey(x, tx + 3, sy - 18, 12, 6, false);
  roofBand(x, tx + 9, sy - 22, 4, 8, 18, ROOF);
  if (!snowy) return;
  R(x, tx - 2, sy - 13, 22, 1, SNOW);
  R(x, tx + 1, sy - 23, 16, 1, SNOW);
}

/** The castle about `cx`, `w` wide, its wall's foot on row `foot`. */
export function kzCastle(x: Ctx, cx: number, foot: number, w: number, snowy: boolean): void {
  const x0 = Math.round(cx - w / 2);
  const sy = foot - 12;
  stoneWall(x, x0, sy, w);
  storey(x, x0 + 18, sy - 10, w - 40, 10, true);
  roofBand(x, x0 + 18 + (w - 40) / 2, sy - 14, 4, w - 42, w - 34, ROOF);
  if (snowy) R(x, x0 + 16, sy - 15, w - 34, 1, SNOW);
  cornerTurret(x, x0 + w - 26, sy, snowy);
  leftTurret(x, x0 + 2, sy, snowy);
}
