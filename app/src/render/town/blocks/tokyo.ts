// Tokyo's own blocks: convenience stores at the feet of office towers, and a square with the way down to the metro.
import { R } from '../../../art/pixels';
import { darker, lighter } from '../../scenery/shades';
import { winGrid } from '../pieces';
import { facade, facadeRow } from '../street/facades';
import { lightInside } from '../street/fronts';
import { cover } from '../street/precinct';
import { pick } from '../street/rows';
import type { DistrictBuilder, StreetKit } from '../street/types';

/** Office towers behind the street, between two heights; three draws for each. */
function towerRow(
  { r, bx, behind }: StreetKit,
  X0: number,
  X1: number,
  top0: number,
  top1: number,
  colours: readonly string[],
): void {
  for (let x = X0 - 6, i = 0; x < X1 + 6; i++) {
    const w = 14 + Math.floor(r() * 16);
    const top = top0 + Math.floor(r() * (top1 - top0));
    const colour = pick(r, colours);
    R(bx, x, top, w, 200 - top, colour);
    R(bx, x + w - 1, top, 1, 200 - top, darker(colour, 0.2));
    R(bx, x, top, w, 1, lighter(colour, 0.2));
    const panes = darker(colour, 0.28);
    winGrid(behind, bx, x + 2, top + 3, w - 4, 174 - top, 2, 1, 1, 2, 0.45, '#f2d48a', x + 13 * i, panes);
    if (i % 3 === 1) {
      R(bx, x + (w >> 1), top - 5, 1, 5, '#5a5a64');
      behind.blink.push([x + (w >> 1), top - 6]);
    }
    x += w + 2;
  }
}

const CHAINS = [
  ['#3e9a5a', '#f08a2a'],
  ['#2a5ab0', '#e8f0f8'],
  ['#e8402a', '#f8c040'],
];

/** A convenience store: all glass, with the magazines in the window. */
function convenienceStore(kit: StreetKit, X: number, w: number): void {
  const { r, fx, emx } = kit;
  const [first, second] = pick(r, CHAINS);
  cover(kit, X, 174, w, 26, '#f4f4f0');
  R(fx, X, 174, w, 3, first);
  R(fx, X, 177, w, 2, second);
  R(fx, X, 179, w, 1, first);
  R(fx, X + 2, 182, w - 4, 16, '#bfe0f0');
  for (let x = X + 3; x < X + w - 3; x += 5) {
    R(fx, x, 185, 3, 2, pick(r, ['#e8604a', '#3a62b0', '#e8c040', '#4e9a3a']));
    R(fx, x, 190, 3, 2, pick(r, ['#f4f0e6', '#c84a8a', '#3a62b0']));
  }
  lightInside(emx, X + 2, 182, w - 4, 16);
  const door = X + Math.floor(w / 2);
  R(fx, door - 4, 186, 8, 12, '#9ac8e0');
  R(fx, door, 186, 1, 12, '#6a8aa0');
  kit.vend.push([X + 4, 190]);
}

export const konbini: DistrictBuilder = function* (kit, { x0, x1, st }) {
  towerRow(kit, x0, x1, 70, 120, ['#8a96a8', '#9aa4b4', '#7a8b99', '#a8b0bc']);
  yield;
  for (let x = x0 + 4, store = true; x < x1 - 20; store = !store) {
    const w = Math.min(x1 - x - 2, 30 + Math.floor(kit.r() * 14));
    if (store) convenienceStore(kit, x, w);
    else facade(kit, kit.fx, x, w, 'modern', st, kit.fi++);
    x += w + 2;
    yield;
  }
};

/** The stairs down under their glass roof, and the line's sign. */
function subway(kit: StreetKit, X: number): void {
  const { fx, emx } = kit;
  cover(kit, X, 180, 28, 20, '#3a3e46');
  for (let j = 0; j < 6; j++) R(fx, X + 3, 184 + 3 * j, 22 - j, 1, '#8a8e96');
  cover(kit, X - 2, 176, 32, 4, '#5a6a7a');
  fx.globalAlpha = 0.5;
  R(fx, X - 2, 172, 32, 4, '#bfe0f0');
  fx.globalAlpha = 1;
  cover(kit, X + 30, 160, 2, 40, '#5a5e66');
  R(fx, X + 27, 156, 9, 9, '#2a5ab0');
  R(fx, X + 29, 158, 5, 5, '#f4f0e6');
  for (const [x, y] of [
    [30, 159],
    [32, 159],
    [31, 160],
  ])
    R(fx, X + x, y, 1, 1, '#2a5ab0');
  R(emx, X + 27, 156, 9, 9, '#bfe0ff');
  kit.lights.push([X + 31, 160, 6, '#9ad0ff']);
}

export const metro: DistrictBuilder = function* (kit, { x0, x1, st }) {
  towerRow(kit, x0, x1, 56, 100, ['#7a8b99', '#8a96a8', '#6a7a8e']);
  yield;
  yield* facadeRow(kit, x0, x1, 'modern', st, ['modern', 'shop']);
  subway(kit, Math.round((x0 + x1) / 2) - 14);
};
