// The districts that are mostly rows of houses: shops, homes, townhouses, teahouses, inns, sheds, neon and the covered arcade.

import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { darker } from '../../scenery/shades';
import { chochin, forestPal, hillSlices, winGrid } from '../pieces';
import { facadeRow } from './facades';
import { pick } from './rows';
import { underSky } from './sight';
import type { DistrictBuilder, FacadeMode, StreetKit, StreetStyle } from './types';

const WHITE_LANTERN = '#f4ecd8';

/** A builder of nothing but houses. */
const row =
  (mode: FacadeMode, modes: (st: StreetStyle) => readonly FacadeMode[]): DistrictBuilder =>
  (kit, { x0, x1, st }) =>
    facadeRow(kit, x0, x1, mode, st, modes(st));

export const shops = row('shop', ({ low }) => ['shop', 'shop', low[0], low[1] === 'home' ? 'shop' : low[1]]);
export const homes = row('home', ({ low }) => ['home', 'home', low[0] === 'lattice' ? 'lattice' : 'home']);
export const machiya = row('lattice', () => ['lattice', 'lattice', 'shop']);

export const chaya: DistrictBuilder = function* (kit, { x0, x1, st }) {
  yield* facadeRow(kit, x0, x1, 'lattice', st, ['lattice', 'lattice', 'lattice', 'shop']);
  for (let x = x0 + 12; x < x1 - 6; x += 34) chochin(kit, kit.fx, x, 176, WHITE_LANTERN);
};

export const inns: DistrictBuilder = function* (kit, { x0, x1, st }) {
  yield* facadeRow(kit, x0, x1, 'onsen', st, ['onsen', 'lattice', 'shop']);
  for (let x = x0 + 20; x < x1; x += 60) kit.steam.push([x, 150]);
};

export const fishmarket: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx } = kit;
  yield* facadeRow(kit, x0, x1, 'shed', st, ['shed', 'shop', 'shed']);
  for (let x = x0 + 6; x < x1 - 10; x += 22) {
    R(fx, x, 194, 14, 6, '#3a6aa8');
    R(fx, x, 194, 14, 1, '#5a8ac8');
    for (let j = 0; j < 3; j++) {
      oval(fx, x + 3 + 4 * j, 193, 2, 1, '#c8ccd4');
      P(fx, x + 4 + 4 * j, 193, '#2a2a30');
    }
  }
};

export const hill: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const crest = (x: number) => 128 + 10 * Math.sin(0.05 * x) + 4 * Math.sin(0.17 * x);
  yield* hillSlices(kit.bx, x0 - 10, x1 + 10, underSky(kit, crest), 200, forestPal(kit.season, '#3e6a44'), 7);
  yield* facadeRow(kit, x0, x1, 'home', st, ['home', 'shed']);
};

const TOWERS = ['#7a8b99', '#8a96a8', '#6a7a8e', '#9aa4b4'];

/** Office towers behind the neon. */
function skyline(kit: StreetKit, X0: number, X1: number): void {
  const { r, bx, behind } = kit;
  for (let x = X0, i = 0; x < X1; i++) {
    const w = 14 + Math.floor(r() * 14);
    const top = 92 + Math.floor(r() * 34);
    const colour = pick(r, TOWERS);
    R(bx, x, top, w, 200 - top, colour);
    R(bx, x + w - 1, top, 1, 200 - top, darker(colour, 0.2));
    const panes = darker(colour, 0.25);
    winGrid(behind, bx, x + 2, top + 3, w - 4, 170 - top, 1, 1, 1, 2, 0.4, '#f2d48a', 13 * i + x, panes);
    if (i % 3 === 0) {
      R(bx, x + (w >> 1), top - 4, 1, 4, '#5a5a64');
      behind.blink.push([x + (w >> 1), top - 5]);
    }
    x += w + 1;
  }
}

export const neonQuarter: DistrictBuilder = function* (kit, { x0, x1, st }) {
  skyline(kit, x0 - 10, x1 + 10);
  yield;
  yield* facadeRow(kit, x0, x1, 'neon', st, ['neon', 'neon', 'modern']);
};

export const arcade: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx, r } = kit;
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'shop', 'modern']);
  for (let x = x0; x < x1; x++) {
    const y = 150 - Math.round(4 * Math.sin((Math.PI * ((x - x0) % 30)) / 30));
    P(fx, x, y, '#8a8e96');
    fx.globalAlpha = 0.35;
    R(fx, x, y + 1, 1, 4, '#c8e0f0');
    fx.globalAlpha = 1;
  }
  for (let x = x0 + 2; x < x1; x += 30) {
    R(fx, x, 150, 2, 50, '#8a8e96');
    for (const k of [0, 1]) {
      const colour = pick(r, ['#c8343e', '#e8c040', '#2a3a6a', '#3e8a4a']);
      kit.swing.push([x + 6 + 12 * k, 156, 8, 10, colour, 0.1 * x + k]);
    }
  }
};
