// The shopping streets by which one remembers a village: Uji's roasted tea, Ine's drying fish, Enoshima's grills, Odawara's fish cakes,
// Miyajima's maple leaves, Kawagoe's storehouses and candy.

import { map, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { chochin, forestPal } from '../pieces';
import { curtain } from '../street/cloths';
import { facade, facadeRow } from '../street/facades';
import { inFront } from '../street/kit';
import { cover } from '../street/precinct';
import { pick } from '../street/rows';
import { belowSky } from '../street/sight';
import type { DistrictBuilder, StreetKit } from '../street/types';
import { hill } from './farms';
import { kura } from './houses';
import { vAnimal } from './seasons';

const { floor, min, round, sin } = Math;

const YOUNG_TEA = ['#8ac850', '#5a9a3e'];
const TEA = ['#3e7a34', '#2a5a28'];

function teaRows(kit: StreetKit, x0: number, x1: number, [tip, leaf]: readonly string[]): void {
  const { bx } = kit;
  const down = belowSky(kit, 127);
  for (let k = 0; k < 5; k++) {
    for (let X = x0 - 8; X < x1 + 8; X++) {
      const y = round(148 + down + 4 * k + 3 * sin(0.05 * X));
      P(bx, X, y, (X + k) & 1 ? tip : leaf);
      P(bx, X, y + 1, leaf);
    }
  }
}

export const matcha: DistrictBuilder = function* (kit, span) {
  const { fx, season, Sn } = kit;
  const { x0, x1, st } = span;
  const ridge = (X: number) => 136 + 6 * sin(0.05 * X) + 3 * sin(0.17 * X);
  yield* hill(kit, span, ridge, 200, forestPal(season, '#2e5a3a'), 7);
  teaRows(kit, x0, x1, Sn.snow ? ['#e8eef6', '#c8d4e0'] : season === 'spring' ? YOUNG_TEA : TEA);
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'lattice', 'shop']);
  for (let X = x0 + 8; X < x1 - 20; X += 34) {
    curtain(kit, fx, X, 184, 16, 6, '#3e6a2e', 'tea');
    cover(kit, X + 18, 192, 6, 8, '#6a4a32');
    oval(fx, X + 21, 191, 3, 2, '#8a5a3a');
    P(fx, X + 21, 189, '#3e2a1e');
    kit.steam.push([X + 8, 176]);
  }
  for (let X = x0 + 20; X < x1 - 10; X += 52) kit.swing.push([X, 172, 7, 6, '#4e8a3a', 0.2 * X]);
};

/** Split fish on a bar in the wind. */
function fishRack({ fx }: StreetKit, X: number): void {
  for (const post of [X, X + 18]) R(fx, post, 182, 1, 18, '#6a5040');
  R(fx, X, 182, 19, 1, '#8a6a4a');
  for (let x = X + 2; x < X + 17; x += 3) {
    R(fx, x, 183, 2, 5, '#b8a890');
    P(fx, x, 188, '#8a7a62');
  }
}

/** A net that hangs on a wall to dry. */
function net({ fx }: StreetKit, X: number): void {
  R(fx, X, 176, 10, 1, '#8a9a86');
  for (let j = 0; j < 10; j++) {
    for (let y = 177; y < 191 + (j % 3); y++) {
      if ((j + y) % 4 === 0 || (j - y) % 4 === 0) P(fx, X + j, y, '#8a9a86');
    }
  }
}

export const fishery: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx } = kit;
  yield* facadeRow(kit, x0, x1, 'shed', st, ['shed', 'home', 'shed']);
  for (let X = x0 + 6; X < x1 - 24; X += 40) {
    fishRack(kit, X);
    oval(fx, X + 26, 196, 2, 2, '#5ab0c8');
    oval(fx, X + 31, 197, 2, 2, '#7ac0a8');
  }
  for (let X = x0 + 20; X < x1 - 10; X += 70) net(kit, X);
  vAnimal(kit, 'cat', x0 + 10, x1 - 10, 0.95, 'roam', 2);
};

/** Turban shells over embers, and a tray of whitebait. */
function grill(kit: StreetKit, X: number): void {
  const { fx, emx, steam } = kit;
  cover(kit, X, 188, 18, 3, '#3a3a42');
  R(emx, X + 1, 189, 16, 1, '#ff8a3a');
  for (let j = 0; j < 4; j++) {
    oval(fx, X + 3 + 4 * j, 186, 2, 2, j % 2 ? '#6a5a4e' : '#8a7a6a');
    P(fx, X + 3 + 4 * j, 184, '#c8b8a0');
  }
  for (const leg of [X + 1, X + 16]) R(fx, leg, 191, 1, 9, '#2a2a30');
  R(fx, X + 22, 190, 10, 3, '#e8e4dc');
  for (let j = 0; j < 8; j++) P(fx, X + 23 + j, 190, '#f8f6f0');
  for (const leg of [X + 23, X + 30]) R(fx, leg, 193, 1, 7, '#6a4a32');
  steam.push([X + 9, 180]);
}

export const seafood: DistrictBuilder = function* (kit, { x0, x1, st }) {
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'shop', 'home']);
  for (let X = x0 + 6; X < x1 - 26; X += 38) grill(kit, X);
  for (let X = x0; X < x1; X++) P(kit.fx, X, Math.abs(((X - x0) % 30) - 15) < 9 ? 171 : 172, '#2a2226');
  for (let X = x0 + 14; X < x1; X += 30) chochin(kit, kit.fx, X, 172, '#e8402a');
};

/** Pink and white fish cakes on their boards. */
function fishCakes(ctx: Ctx, X: number): void {
  R(ctx, X, 186, 16, 2, '#c89a62');
  for (const leg of [X + 1, X + 14]) R(ctx, leg, 188, 1, 12, '#6a4a32');
  for (let j = 0; j < 4; j++) {
    const x = X + 2 + 4 * j;
    oval(ctx, x, 185, 2, 1, j % 2 ? '#f8f4ec' : '#f0a0b0');
    P(ctx, x, 184, j % 2 ? '#ffffff' : '#f8c0cc');
  }
}

/** Over a low house the board stands on its roof. */
function signPosts({ fx, front }: StreetKit, ...posts: number[]): void {
  for (const x of posts) {
    let y = 167;
    while (y < 199 && front.px[y * front.width + x] === 0) y++;
    R(fx, x, 167, 1, y - 167, '#3a2a20');
  }
}

export const kamaboko: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx } = kit;
  yield* facadeRow(kit, x0, x1, 'lattice', st, ['lattice', 'shop', 'lattice']);
  for (let X = x0 + 8; X < x1 - 20; X += 36) {
    fishCakes(fx, X);
    signPosts(kit, X + 4, X + 13);
    cover(kit, X + 2, 162, 14, 5, '#3a2a20');
    R(fx, X + 3, 163, 12, 3, '#d8c8a0');
  }
  vAnimal(kit, 'cat', x0 + 10, x1 - 10, 0.95, 'sit');
};

const MAPLE_LEAF = ['.X.', 'XXX', '.X.'];

/** The largest rice paddle of all, for luck, on its stand. */
function ricePaddle(kit: StreetKit, sx: number): void {
  const { fx } = kit;
  // Below the shops' names.
  const y = 187;
  for (const post of [sx, sx + 22]) cover(kit, post, y + 2, 2, 198 - y, '#6a4a32');
  inFront(kit, sx - 6, sx + 7, () => {
    oval(fx, sx, y, 6, 4, '#e8c898');
    oval(fx, sx - 1, y - 1, 4, 2, '#f4dcb0');
  });
  cover(kit, sx + 5, y - 1, 22, 3, '#d8b888');
  R(fx, sx + 5, y - 1, 22, 1, '#ecd0a0');
  cover(kit, sx + 24, y - 2, 4, 5, '#c8a070');
}

export const omotesando: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx } = kit;
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'lattice', 'shop']);
  for (let X = x0 + 6; X < x1 - 18; X += 30) {
    for (const dx of [0, 5, 10]) map(fx, MAPLE_LEAF, { X: '#d9822b' }, X + dx, 186);
    R(fx, X, 189, 14, 1, '#8a5a34');
    for (const leg of [X + 1, X + 12]) R(fx, leg, 190, 1, 10, '#6a4a32');
  }
  ricePaddle(kit, x0 + floor(0.45 * (x1 - x0)));
};

export const kuraStreet: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { r } = kit;
  for (let X = x0, i = 0; X < x1 - 20; i++) {
    const w = min(x1 - X, 34 + floor(14 * r()));
    if (w < 20) break;
    if (i % 3 === 2) facade(kit, kit.fx, X, w, 'lattice', st, kit.fi++);
    else kura(kit, X, w, i % 2 === 0);
    // A dark passage to the next house.
    R(kit.fx, X + w, 172, Math.min(2, x1 - X - w), 28, '#1a1a20');
    X += w + 2;
    yield;
  }
  for (let X = x0 + 16; X < x1 - 10; X += 44) {
    kit.swing.push([X, 176, 7, 8, pick(r, ['#2a3a6a', '#c8343e', '#f0e6cc']), 0.3 * X]);
  }
  vAnimal(kit, 'cat', x0 + 10, x1 - 10, 0.95, 'sit');
};

const SWEETS = ['#ff7ab0', '#ffd23f', '#7ad0ff', '#8ae07a', '#ff8a3a'];
const PINWHEEL = ['X.X', '.X.', 'X.X'];

/** Jars of sweets, and a tray of sugared dough. */
function candy(kit: StreetKit, X: number): void {
  const { fx } = kit;
  cover(kit, X - 1, 194, 25, 6, '#8a5a34');
  R(fx, X - 1, 194, 25, 1, '#a87a4a');
  for (let j = 0; j < 3; j++) {
    R(fx, X + 5 * j, 188, 4, 6, '#d8e8f0');
    R(fx, X + 5 * j, 188, 4, 1, '#f4f8fc');
    R(fx, X + 5 * j, 191, 4, 3, SWEETS[floor((X / 26 + j) % 5)]);
  }
  R(fx, X + 16, 190, 6, 4, '#8a5a34');
  for (const dx of [17, 19, 21]) P(fx, X + dx, 189, '#5a3a22');
}

export const dagashi: DistrictBuilder = function* (kit, { x0, x1, st }) {
  const { fx, r } = kit;
  yield* facadeRow(kit, x0, x1, 'shop', st, ['shop', 'shop', 'lattice']);
  for (let X = x0 + 6; X < x1 - 16; X += 26) candy(kit, X);
  for (let X = x0 + 10; X < x1 - 10; X += 22) {
    R(fx, X, 176, 1, 6, '#8a8e96');
    map(fx, PINWHEEL, { X: pick(r, ['#ff5a8a', '#ffd23f', '#5ac8ff']) }, X - 1, 173);
  }
};
