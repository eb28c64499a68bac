// Kanazawa's castle: long and low on a high stone wall, with lead-white roofs and tiled plaster.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { roofBand } from './roofs';

const { round, max } = Math;
const ROOF = '#9aa6ae';
const SNOW = '#ffffff';

/** A storey whose foot is clad in tiles with raised joints. */
function storey(x: Ctx, X: number, Y: number, w: number, h: number, windows: boolean): void {
  R(x, X, Y, w, h, '#f2f0ea');
  R(x, X + w - 1, Y, 1, h, '#d8d6ce');
  const band = max(2, round(0.45 * h));
  R(x, X, Y + h - band, w, band, '#5a6068');
  for (let b = 0; b < band; b++) {
    for (let a = 0; a < w; a++) if ((a + b) % 4 === 0 || (a - b) % 4 === 0) P(x, X + a, Y + h - band + b, '#e8e8e4');
  }
  for (let at = X + 4; windows && at < X + w - 4; at += 7) {
    R(x, at, Y + 2, 3, 2, '#3a3e46');
    R(x, at + 1, Y + 2, 1, 2, '#5a5e66');
  }
}

function stoneWall(x: Ctx, x0: number, top: number, w: number): void {
  for (let k = 0; k < 12; k++) {
    const inset = round((12 - k) / 2);
    R(x, x0 + inset - 4, top + k, w + 8 - 2 * inset, 1, k % 3 === 2 ? '#7a766c' : '#8e8a80');
  }
  for (let j = 0; j < w + 4; j += 5) {
    for (const m of [1, 4, 7, 10]) P(x, x0 - 2 + j + 2 * (m % 2), top + m, '#a8a49a');
  }
}

/** Three storeys, each a little narrower and standing on the roof below it. */
function cornerTurret(x: Ctx, X: number, foot: number, snowy: boolean): void {
  let bottom = foot;
  for (const [w, h, rows] of [
    [24, 10, 3],
    [19, 7, 3],
    [14, 7, 5],
  ]) {
    const top = bottom - h;
    storey(x, X + round((24 - w) / 2), top, w, h, w > 14);
    bottom = top - rows + 1;
    roofBand(x, X + 12, bottom, rows, max(3, w - 6), w + 6, ROOF);
    if (snowy) R(x, X + 12 - (w + 4) / 2, bottom - 1, w + 4, 1, SNOW);
  }
  P(x, X + 8, bottom - 1, '#c8ccd0');
  P(x, X + 15, bottom - 1, '#c8ccd0');
}

/** The castle `w` wide about `cx`; its stone wall stands on row `foot`. */
export function kzCastle(x: Ctx, cx: number, foot: number, w: number, snowy: boolean): void {
  const x0 = round(cx - w / 2);
  const top = foot - 12;
  stoneWall(x, x0, top, w);
  storey(x, x0 + 18, top - 10, w - 40, 10, true);
  roofBand(x, x0 + 18 + (w - 40) / 2, top - 14, 4, w - 42, w - 34, ROOF);
  if (snowy) R(x, x0 + 16, top - 15, w - 34, 1, SNOW);
  cornerTurret(x, x0 + w - 26, top, snowy);
  const left = x0 + 2;
  storey(x, left, top - 9, 18, 9, true);
  roofBand(x, left + 9, top - 12, 3, 14, 24, ROOF);
  storey(x, left + 3, top - 18, 12, 6, false);
  roofBand(x, left + 9, top - 22, 4, 8, 18, ROOF);
  if (!snowy) return;
  R(x, left - 2, top - 13, 22, 1, SNOW);
  R(x, left + 1, top - 23, 16, 1, SNOW);
}
