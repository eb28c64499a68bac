// The engine behind the driver's cab: steel walls with windows, a pipe under the ceiling and valves. So the cab goes on in a wide window.
import { mk } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { CachedLayer } from '../../light/still-layers';
import type { Box } from '../layouts';
import { boards, border, CAR_H, CAR_W, hole, rows } from './kit';

const WINDOWS: readonly Box[] = [
  [26, 50, 52, 62],
  [102, 50, 52, 62],
];

/** At both ends of a wall, and between its windows. */
function post(x: Ctx, left: number, w: number): void {
  R(x, left, 0, w, CAR_H, '#3d434e');
  R(x, left, 0, 1, CAR_H, '#59606e');
  R(x, left + w - 1, 0, 1, CAR_H, '#1a1c22');
  for (let y = 9; y < CAR_H; y += 16) R(x, left + (w >> 1) - 1, y, 2, 2, '#6a7280');
}

function valve(x: Ctx, cx: number, y: number): void {
  R(x, cx - 1, y, 3, 30, '#7a5c3a');
  R(x, cx - 1, y, 1, 30, '#a8845a');
  ell(x, cx, y + 12, 6, 6, '#a83428');
  ell(x, cx, y + 12, 4, 4, '#2c3a36');
  R(x, cx - 5, y + 12, 11, 1, '#c8503e');
  R(x, cx, y + 7, 1, 11, '#c8503e');
}

function engineRoom(): CachedLayer {
  const c = mk(CAR_W, CAR_H);
  const x = c.getContext();
  rows(x, 0, 33, '#2e3138');
  rows(x, 34, 118, '#2c4a3c');
  rows(x, 119, 212, '#5e7a6c');
  rows(x, 160, 212, '#38463f');
  rows(x, 213, CAR_H - 1, '#46464c');
  boards(x, 220, 12, '#3c3c42');
  for (const y of [33, 118, 159, 212]) rows(x, y, y + 1, '#1d2024');
  rows(x, 120, 120, '#8aa898');
  // The pipe.
  rows(x, 16, 16, '#c89a62');
  rows(x, 17, 19, '#8a6640');
  for (let X = 14; X < CAR_W; X += 38) R(x, X, 14, 3, 7, '#5a616e');
  for (const box of WINDOWS) {
    border(x, box, 3, '#1d2a24');
    border(x, box, 2, '#8a929e');
    hole(x, box);
  }
  for (const cx of [52, 128]) valve(x, cx, 126);
  for (let X = 8; X < CAR_W; X += 14) P(x, X, 40, '#4a6a5a');
  for (const left of [-4, 86, CAR_W - 4]) post(x, left, 8);
  return { c, t: null, tk: '' };
}

let known: CachedLayer | null = null;
export const engineKit = (): CachedLayer => {
  known ??= engineRoom();
  return known;
};
