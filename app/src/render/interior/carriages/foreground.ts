// What hangs and stands before everybody in the passenger car: advertisements that sway with the ride, bags on the rack, and the backs of
// the near seats.
import { mix, mk, round } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { CachedLayer } from '../../light/still-layers';
import { dirtOf } from '../../shared/trains/layout';
import { CAR_H, CAR_W } from './kit';

interface Ad {
  x: number;
  colour: string;
  accent: string;
  picture(x: Ctx, X: number): void;
}

function mountain(x: Ctx, X: number): void {
  for (let row = 0; row < 6; row++) R(x, X + 7 - row, 11 + row, 2 * row + 1, 1, row < 2 ? '#ffffff' : '#3a5a8a');
  R(x, X + 1, 16, 12, 1, '#4e9a3a');
}

function lunchBox(x: Ctx, X: number): void {
  R(x, X + 3, 11, 8, 5, '#3a2418');
  R(x, X + 4, 12, 3, 3, '#ffffff');
  P(x, X + 5, 13, '#e84a3a');
  R(x, X + 8, 12, 2, 1, '#e84a3a');
  R(x, X + 8, 14, 2, 1, '#4e9a3a');
}

const ADS: readonly Ad[] = [
  { x: 44, colour: '#4a8ac8', accent: '#c8302a', picture: mountain },
  { x: 108, colour: '#e8a040', accent: '#e84a3a', picture: lunchBox },
];

export function hangingAds(x: Ctx, t: number, moving: boolean): void {
  ADS.forEach(({ x: at, colour, accent, picture }, i) => {
    const X = at + (moving ? round(Math.sin(1.9 * t + 1.7 * i)) : 0);
    R(x, at + 3, 0, 1, 7, '#8a8a92');
    R(x, at + 24, 0, 1, 7, '#8a8a92');
    R(x, X, 7, 28, 14, '#f8f6f0');
    R(x, X, 20, 28, 1, '#b8b4a8');
    R(x, X + 1, 8, 12, 9, colour);
    picture(x, X);
    R(x, X + 15, 9, 11, 2, colour);
    R(x, X + 15, 12, 9, 1, '#8a8a92');
    R(x, X + 15, 14, 10, 1, '#8a8a92');
    R(x, X + 15, 16, 7, 1, '#8a8a92');
    R(x, X + 1, 18, 26, 1, accent);
  });
}

function bags(x: Ctx): void {
  R(x, 19, 44, 6, 1, '#3a2418');
  P(x, 19, 45, '#3a2418');
  P(x, 24, 45, '#3a2418');
  R(x, 14, 46, 16, 8, '#7a4a2a');
  R(x, 14, 46, 16, 1, '#9a6a42');
  R(x, 17, 46, 1, 8, '#5a3418');
  R(x, 26, 46, 1, 8, '#5a3418');
  R(x, 21, 48, 2, 2, '#c8a050');
  ell(x, 72, 50, 7, 4, '#6a3a8a');
  R(x, 70, 45, 2, 2, '#8a5aaa');
  R(x, 73, 45, 2, 2, '#8a5aaa');
  for (const [X, Y] of [
    [67, 50],
    [70, 48],
    [73, 51],
    [76, 49],
    [70, 52],
    [77, 52],
  ])
    P(x, X, Y, '#e8d8f0');
  R(x, 114, 44, 1, 3, '#a89878');
  R(x, 118, 44, 1, 3, '#a89878');
  R(x, 112, 47, 9, 7, '#e8d8b8');
  R(x, 120, 47, 1, 7, '#c8b490');
  R(x, 112, 53, 9, 1, '#c8b490');
  R(x, 112, 50, 9, 2, '#c84a3a');
  R(x, 155, 47, 6, 1, '#141e30');
  P(x, 155, 48, '#141e30');
  P(x, 160, 48, '#141e30');
  R(x, 152, 49, 12, 5, '#2a3a5a');
  R(x, 152, 49, 12, 1, '#4a5a7a');
}

const TOP = 228;

/** A near seat from behind, lit from above. */
function seatBack(x: Ctx, X: number, w: number, handle: number): void {
  for (let y = TOP; y < CAR_H; y++) {
    const u = (y - TOP) / 92;
    const inset = y === TOP ? 3 : y === TOP + 1 ? 1 : 0;
    R(x, X + inset, y, w - 2 * inset, 1, mix('#56977a', '#25503c', round(6 * u) / 6));
    P(x, X + inset, y, '#5a9a7a');
    P(x, X + w - 1 - inset, y, '#1c3e2c');
  }
  R(x, X + 3, TOP, w - 6, 1, '#6aac8a');
  for (let j = 0, y = 250; y < CAR_H; j++, y += 6) {
    const dot = mix('#7ab894', '#2a5a42', (0.8 * (y - TOP)) / 92);
    for (let dx = 4 + 3 * (j % 2); dx < w - 2; dx += 6) P(x, X + dx, y, dot);
  }
  R(x, X + 1, 246, w - 2, 1, '#22483a');
  R(x, X + 1, 247, w - 2, 1, '#4a8a6a');
  cover(x, X, w);
  R(x, handle, 225, 5, 1, '#e8ecf2');
  R(x, handle, 226, 1, 3, '#c8ccd4');
  R(x, handle + 4, 226, 1, 3, '#9aa0a8');
}

/** The white cloth over the headrest, with its lace. */
function cover(x: Ctx, X: number, w: number): void {
  const cw = round(0.56 * w);
  const left = X + round((w - cw) / 2);
  R(x, left, 229, cw, 12, '#f6f2e6');
  R(x, left, 229, cw, 1, '#ffffff');
  R(x, left + cw - 1, 230, 1, 11, '#d8d0bc');
  R(x, left, 240, cw, 1, '#d8d0bc');
  for (let lace = left; lace < left + cw; lace += 2) P(x, lace, 241, (lace & 3) < 2 ? '#f6f2e6' : '#d8d0bc');
}

function foreground(dirt: number): CachedLayer {
  const c = mk(CAR_W, CAR_H);
  const x = c.getContext();
  bags(x);
  seatBack(x, -6, 50, 37);
  seatBack(x, 60, 60, 113);
  seatBack(x, 134, 52, 136);
  if (dirt > 1) {
    x.globalAlpha = 0.3;
    for (const cx of [20, 86, 152]) ell(x, cx, 250, 6, 3, '#4a3a20');
    x.globalAlpha = 1;
  }
  return { c, t: null, tk: '' };
}

const foregrounds: CachedLayer[] = [];

/** Only grime shows on the seats: the grades below it share a picture, and so do those above. */
export function pax17Kit(clean = 0.85): CachedLayer {
  const dirt = dirtOf(clean) > 1 ? 2 : 0;
  foregrounds[dirt] ??= foreground(dirt);
  return foregrounds[dirt];
}
