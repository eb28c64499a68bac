// The market town: townhouses under the viaduct, and a festival garland across the street.
import { hash, mix } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { streetStone } from '../../pieces';
import type { OldTownBuilder, OldTownKit } from './kit';

const { floor, round, sin } = Math;

const HOUSES = [
  [0, 44, 156, '#e8dcc0', '#2a3a6a'],
  [46, 40, 162, '#d8c8a8', '#c8343e'],
  [88, 48, 152, '#e8dcc0', '#3e7a4a'],
  [138, 42, 160, '#d8c8a8', '#2a3a6a'],
] as const;

/** Behind the slats there is light at night. */
function lattice(x: Ctx, emx: Ctx, X: number, y: number, w: number, h: number): void {
  R(x, X, y, w, h, '#6a4630');
  for (let slat = X + 1; slat < X + w; slat += 2) {
    R(x, slat, y, 1, h, '#4a3020');
    R(emx, slat, y, 1, h, '#ffb860');
  }
}

/** A townhouse of the market street. */
function machiya({ x, emx }: OldTownKit, X: number, top: number, w: number, wall: string, noren: string): void {
  R(x, X, top + 8, w, 192 - top, wall);
  R(x, X + w - 1, top + 8, 1, 192 - top, mix(wall, '#000000', 0.18));
  for (let r = 0; r < 7; r++) R(x, X - 2, top + r, w + 4, 1, r % 2 ? '#4e5872' : '#5e6a86');
  R(x, X - 2, top + 7, w + 4, 2, '#2e3446');
  lattice(x, emx, X + 5, top + 12, w - 10, 7);
  for (let r = 0; r < 3; r++) R(x, X - 2, 176 + r, w + 4, 1, r % 2 ? '#4e5872' : '#5e6a86');
  lattice(x, emx, X + 2, 181, w - 4, 19);
  const door = X + floor(w / 2) - 6;
  R(x, door, 182, 12, 18, '#2a1e18');
  emx.clearRect(door, 182, 12, 18);
  R(emx, door + 1, 189, 10, 11, '#ffc070');
  R(x, door, 182, 12, 7, noren);
  for (const dx of [4, 8]) R(x, door + dx, 182, 1, 7, '#2a1e18');
  for (const dx of [2, 6, 10]) P(x, door + dx, 185, '#f4f0e6');
  R(x, X + 1, top + 11, 4, 14, '#2a2222');
  for (const [dx, dy] of [
    [2, 13],
    [3, 15],
    [2, 18],
    [3, 21],
  ])
    P(x, X + dx, top + dy, '#f4f0e6');
}

export function marketLine(x: Ctx, from: number, width: number): void {
  R(x, from, 150, width, 5, '#8a8478');
  R(x, from, 150, width, 1, '#a8a296');
}

function viaduct(x: Ctx): void {
  marketLine(x, 0, 180);
  for (let k = 0; k < 5; k++) {
    R(x, 14 + 36 * k, 155, 8, 45, '#9a9488');
    R(x, 14 + 36 * k, 155, 1, 45, '#b0aa9e');
  }
}

export const market: OldTownBuilder = function* (kit, { snow, grassD }) {
  const { x, emx, lights, lanterns } = kit;
  R(x, 0, 172, 180, 28, grassD);
  viaduct(x);
  for (const [X, w, top, wall, noren] of HOUSES) {
    machiya(kit, X + 1, top, w, wall, noren);
    if (snow) R(x, X - 1, top - 1, w + 4, 2, '#ffffff');
    lights.push([X + floor(w / 2), top + 15, 10], [X + floor(w / 2), 190, 9]);
  }
  yield;
  streetStone(x, 200, '#c8b490', '#a08c68');
  const sag = (X: number) => round(5 * sin((Math.PI * X) / 180));
  for (let X = 0; X < 180; X++) P(x, X, 186 + sag(X), '#2a2226');
  for (let X = 8; X <= 168; X += 20) {
    const y = 187 + sag(X);
    const red = floor(X / 20) % 2 === 0;
    R(x, X - 1, y, 4, 1, '#2a2226');
    R(x, X - 2, y + 1, 6, 6, red ? '#e8402a' : '#f4ecd8');
    R(x, X - 1, y + 1, 4, 6, red ? '#ff6a3a' : '#fff6e8');
    R(emx, X - 2, y + 1, 6, 6, red ? '#ff8a4a' : '#fff0c8');
    R(x, X - 1, y + 7, 4, 1, '#2a2226');
    lanterns.push([X + 1, y + 4, red ? '#ff8a3a' : '#fff0c0']);
  }
  for (let k = 0; snow && k < 40; k++) {
    R(x, floor(hash(7.1 * k) * 180), 204 + floor(hash(2.2 * k) * 110), 2, 1, '#f4f8fc');
  }
};
