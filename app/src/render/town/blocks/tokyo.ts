// Tokyo's own blocks: convenience stores at the feet of office towers, and a square with the way down to the metro.
import { R } from '../../../art/pixels';
import { darker, lighter } from '../../scenery/shades';
import { winGrid } from '../pieces';
import { facade, facadeRow } from '../street/facades';
import { lightInside } from '../street/fronts';
import { cover } from '../street/precinct';
import { pick } from '../street/rows';
import { towerTop } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';

/** Office towers behind the street, between two heights; three draws for each. The sun stands at their left. */
function towerRow(
  kit: StreetKit,
  X0: number,
  X1: number,
  top0: number,
  top1: number,
  colours: readonly string[],
): void {
  const { r, bx, behind } = kit;
  for (let x = X0 - 6, i = 0; x < X1 + 6; i++) {
    const w = 14 + Math.floor(r() * 16);
    const high = r();
    const top = towerTop(kit, top0 + Math.floor(high * (top1 - top0)), high);
    const colour = pick(r, colours);
    const corner = Math.round(0.62 * w);
    R(bx, x, top, corner, 200 - top, colour);
    R(bx, x + corner, top, w - corner, 200 - top, darker(colour, 0.3));
    R(bx, x, top, corner, 1, lighter(colour, 0.35));
    R(bx, x, top, 1, 200 - top, lighter(colour, 0.2));
    const panes: readonly (readonly [number, number, string])[] = [
      [x + 2, corner - 3, darker(colour, 0.2)],
      [x + corner + 1, w - corner - 2, darker(colour, 0.44)],
    ];
    for (const [from, wide, pane] of panes) {
      winGrid(behind, bx, from, top + 3, wide, 174 - top, 2, 1, 1, 2, 0.45, '#f2d48a', x + 13 * i, pane);
    }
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
  towerRow(kit, x0, x1, 70, 120, ['#8ea6c4', '#c0b4a0', '#7c98b4', '#b4bcc8']);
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
  towerRow(kit, x0, x1, 56, 100, ['#7c98b4', '#b8a894', '#8ea6c4']);
  yield;
  yield* facadeRow(kit, x0, x1, 'modern', st, ['modern', 'shop']);
  subway(kit, Math.round((x0 + x1) / 2) - 14);
};
