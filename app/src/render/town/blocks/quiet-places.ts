// Where a city breathes: Nara's deer park, Kamakura's temple slope full of hydrangeas, Hakone's valley of sulphur, and Kanazawa's
// workshops of gold leaf.

import { jpDraw } from '../../../art/japanese';
import { hash } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import { oval } from '../../scenery/oval';
import { forestPal, hillSlices, toro } from '../pieces';
import { lawn } from '../street/city-sights';
import { facadeRow } from '../street/facades';
import { cover, hallBehind, treesBack } from '../street/precinct';
import { lower, underSky } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';

const BLOSSOM = ['#f8c8d8', '#f0a8c0', '#ffe0ea'];

/** A stand that sells crackers for the deer. */
function crackerStand({ fx }: StreetKit, sx: number): void {
  R(fx, sx - 10, 186, 20, 12, '#8a5a34');
  R(fx, sx - 12, 180, 24, 6, '#c8343e');
  R(fx, sx - 12, 180, 24, 1, '#e86060');
  for (let j = 0; j < 4; j++) oval(fx, sx - 6 + 4 * j, 189, 2, 1, '#d8a868');
  R(fx, sx - 2, 190, 4, 6, '#f4f0e6');
}

export const deerpark: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { fx, season, Sn } = kit;
  const W = x1 - x0;
  const grass = lawn(season);
  treesBack(kit, x0, x1, 5, season === 'spring' ? BLOSSOM : Sn.tree, 184);
  yield;
  R(fx, x0, 184, W, 16, grass[1]);
  for (let i = 0; i < W / 3; i++) {
    P(fx, x0 + Math.floor(hash(2.3 * i) * W), 184 + Math.floor(hash(1.7 * i) * 16), grass[i % 3]);
  }
  for (let x = x0 + 16; x < x1 - 10; x += 44) toro(kit, fx, x, 200, 16);
  crackerStand(kit, Math.round((x0 + x1) / 2));
  kit.deer = Math.max(kit.deer, 5);
  const [a, b] = kit.deerX ?? [x0 - 10, x1 + 40];
  kit.deerX = [Math.min(a, x0 - 10), Math.max(b, x1 + 40)];
};

const BLOOMS = [
  ['#5a7ad8', '#7a9aec'],
  ['#8a5ad0', '#a87ae8'],
  ['#e87aa8', '#f8a0c0'],
];

function hydrangeaBushes({ fx, season }: StreetKit, x0: number, x1: number, cx: number): void {
  for (let x = x0 + 4; x < x1 - 4; x += 7) {
    if (Math.abs(x - cx) < 16) continue;
    const y = 168 + Math.floor(hash(0.9 * x) * 26);
    oval(fx, x, y + 3, 5, 3, '#3e6a3a');
    if (season === 'winter') continue;
    const [bloom, light] = BLOOMS[Math.floor(x / 8) % 3];
    oval(fx, x, y, 4, 3, bloom);
    P(fx, x - 1, y - 1, light);
  }
}

export const hydrangea: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, fx } = kit;
  const cx = Math.round((x0 + x1) / 2);
  const crest = (x: number) => 140 + 26 * ((x - cx) / (0.6 * (x1 - x0))) ** 2;
  yield* hillSlices(bx, x0 - 10, x1 + 10, crest, 200, forestPal(kit.season, '#2e5a3a'), 6);
  for (let x = x0; x < x1; x += 3) {
    if (Math.abs(x - cx) < 30) continue;
    const high = 60 + Math.floor(hash(1.3 * x) * 30);
    R(bx, x, 200 - high, 1, high - 30, x % 2 ? '#6aa84a' : '#4e8a3a');
  }
  // Its stairs lead up to the hall, which stands lower where a strip would cut off its roof.
  const foot = 158 + lower(kit, 125, 42);
  hallBehind(kit, cx, 44, foot, '#3e4a5a');
  for (let j = 0; 198 - 5 * j >= foot; j++) {
    const half = 12 - Math.floor(j / 2);
    R(fx, cx - half, 198 - 5 * j, 2 * half, 2, '#a8a49a');
    R(fx, cx - half, 200 - 5 * j, 2 * half, 3, '#8a867c');
  }
  hydrangeaBushes(kit, x0, x1, cx);
};

/** Eggs boiled black in the hot springs. */
function eggStand({ fx, steam }: StreetKit, x0: number): void {
  R(fx, x0 + 10, 182, 28, 18, '#3a2a20');
  R(fx, x0 + 8, 178, 32, 4, '#2e2a26');
  R(fx, x0 + 11, 181, 26, 9, '#f4f0e6');
  jpDraw(fx, 'たまご', x0 + 12, 182, '#1a1a24', 7);
  for (let j = 0; j < 6; j++) oval(fx, x0 + 14 + 4 * j, 190, 1, 1, '#1a1a1e');
  steam.push([x0 + 24, 176]);
}

export const steamvalley: DistrictBuilder = function* (kit, { x0, x1 }) {
  const { bx, steam } = kit;
  const crest = (x: number) => 120 + 14 * Math.sin(0.03 * x) + 6 * Math.sin(0.13 * x);
  const land = underSky(kit, crest);
  yield* hillSlices(bx, x0 - 10, x1 + 10, land, 200, ['#b8ac78', '#a89a68', '#c8bc88', '#8a8060'], 9);
  for (let x = x0 + 10; x < x1 - 6; x += 26) {
    const y = Math.max(150 + Math.floor(hash(x) * 36), Math.round(land(x)) + 5);
    oval(bx, x, y, 6, 2, '#d8cc60');
    oval(bx, x, y - 1, 2, 1, '#5a5040');
    steam.push([x, y - 2]);
  }
  eggStand(kit, x0);
  R(bx, x1 - 30, 96, 3, 104, '#6a6e76');
  R(bx, x1 - 36, 96, 15, 3, '#5a5e66');
};

export const goldshop: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx, emx } = kit;
  yield* facadeRow(kit, x0, x1, 'lattice', st, ['lattice', 'lattice', 'shop']);
  for (let X = x0 + 8; X < x1 - 14; X += 30) {
    cover(kit, X, 172, 14, 10, '#2a1e1a');
    R(fx, X + 1, 173, 12, 8, '#d4af37');
    P(fx, X + 2, 174, '#fff2b0');
    P(fx, X + 9, 178, '#fff2b0');
    R(emx, X + 1, 173, 12, 8, '#ffe27a');
    kit.blink.push([X + 7, 177]);
  }
};
