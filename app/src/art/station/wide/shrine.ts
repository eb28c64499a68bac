// The station's shrine behind its vermilion gate in the wide strip.
import { ell, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp } from '../lights';
import { boards, type Painter, tiledRoof, wallShade } from '../painter';
import { STONE, TILE } from '../palettes';
import { stoneLantern } from '../pieces';
import { gate, paperRope } from '../tall/sacred';

function guardianDog(x: Ctx, X: number, G: number, facing: number): void {
  R(x, X, G - 3, 5, 3, STONE.d);
  R(x, X, G - 3, 5, 1, STONE.l);
  R(x, X + 1, G - 7, 3, 4, '#b4aea2');
  const head = X + (facing > 0 ? 2 : 0);
  R(x, head, G - 9, 3, 3, '#c4beb2');
  P(x, head + 1, G - 8, '#2a2420');
  R(x, X + 1, G - 6, 3, 1, '#c8343e');
}

function votiveRack(x: Ctx, X: number, G: number): void {
  for (const post of [X, X + 8]) R(x, post, G - 9, 1, 9, '#6e4c32');
  R(x, X - 1, G - 9, 11, 1, '#ac8458');
  for (let i = 0; i < 3; i++) {
    const left = X + 1 + i * 3 - (i === 2 ? 1 : 0);
    P(x, left, G - 8, '#c8343e');
    R(x, left, G - 7, 2, 3, '#e8c890');
    P(x, left, G - 6, '#7a4a2a');
  }
}

function bush(x: Ctx, cx: number, G: number): void {
  ell(x, cx, G - 3, 3, 2, '#2e5a2a');
  ell(x, cx - 1, G - 4, 2, 1, '#447a34');
  P(x, cx - 2, G - 5, '#5e9a42');
}

export const shrine: Painter = (x, X, G, { sn }, L) => {
  R(x, X + 20, G - 7, 24, 7, STONE.m);
  R(x, X + 20, G - 7, 24, 1, STONE.l);
  for (let r = 0; r < 3; r++) {
    R(x, X + 26, G - 6 + 2 * r, 12, 2, STONE.d);
    R(x, X + 26, G - 6 + 2 * r, 12, 1, STONE.l);
  }
  boards(x, X + 23, G - 20, 18, 13, '#8a5a3a', 3);
  wallShade(x, X + 23, G - 20, 18, 13);
  R(x, X + 27, G - 16, 10, 9, '#2a1e1e');
  R(x, X + 27, G - 17, 10, 1, '#d8b050');
  P(x, X + 32, G - 11, '#e8c860');
  tiledRoof(x, X + 32, G - 28, 6, 14, 28, TILE.green);
  R(x, X + 31, G - 31, 3, 1, '#d8b050');
  P(x, X + 32, G - 32, '#ffe27a');
  paperRope(x, X + 24, G - 20, 16);
  R(x, X + 32, G - 17, 1, 7, '#c8343e');
  R(x, X + 31, G - 17, 2, 1, '#e8c860');
  votiveRack(x, X + 44, G);
  gate(x, X - 2, G, 22, 4, 3, 28);
  paperRope(x, X + 5, G - 18, 11);
  stoneLantern(x, X + 47, G - 10, 9);
  lamp(L, X - 3, G - 7, 6, '#ffc870');
  stoneLantern(x, X - 3, G, 11);
  lamp(L, X + 47, G - 16, 5, '#ffc870');
  guardianDog(x, X + 20, G, -1);
  guardianDog(x, X + 41, G, 1);
  if (sn.snow) return;
  bush(x, X + 17, G);
  bush(x, X + 56, G);
};
