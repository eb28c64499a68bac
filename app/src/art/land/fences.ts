// Fences, sheds and the furniture of country roads. They stand on `gy`, their lowest row just above it.
import { hash } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { floor, oval } from './brush';

export type FenceKind = 'bamboo' | 'wire' | 'block' | 'hedge';

type Fence = (x: Ctx, X: number, gy: number, i: number, snowy: boolean) => void;

/** One column of each fence, the i-th from its beginning. */
const FENCES: Readonly<Record<FenceKind, Fence>> = {
  bamboo(x, X, gy, i, snowy) {
    P(x, X, gy - 5, '#9a7c48');
    P(x, X, gy - 2, '#9a7c48');
    if (i % 4) return;
    R(x, X, gy - 6, 1, 6, '#b89a5e');
    if (snowy) P(x, X, gy - 7, '#ffffff');
  },
  wire(x, X, gy, i) {
    if (i % 6 === 0) R(x, X, gy - 6, 1, 6, '#7a7e86');
    else if ((X + gy) % 2 === 0) {
      P(x, X, gy - 5, '#9aa0a8');
      P(x, X, gy - 3, '#9aa0a8');
    } else P(x, X, gy - 4, '#8a9098');
    P(x, X, gy - 6, '#a8aeb6');
  },
  block(x, X, gy, i, snowy) {
    R(x, X, gy - 5, 1, 5, i % 6 ? '#b8b4aa' : '#9a968e');
    P(x, X, gy - 3, '#a29e96');
    P(x, X, gy - 6, '#d0ccc2');
    if (snowy) P(x, X, gy - 7, '#ffffff');
  },
  hedge(x, X, gy, _i, snowy) {
    const h = 4 + floor(3 * hash(1.7 * floor(X / 3)));
    R(x, X, gy - h, 1, h, snowy ? '#dfe8f2' : X % 3 === 0 ? '#4e8a44' : '#3e7a3a');
    P(x, X, gy - h, snowy ? '#ffffff' : '#6aa456');
  },
};

/** A fence along the columns X0 … X1 - 1. */
export function fenceRun(x: Ctx, X0: number, X1: number, gy: number, kind: FenceKind, snowy: boolean): void {
  const column = FENCES[kind];
  for (let X = X0; X < X1; X++) column(x, X, gy, X - X0, snowy);
}

/** A farm shed of boards, with bundles left beside it. */
export function shedAt(x: Ctx, X: number, gy: number, w: number, h: number, snowy: boolean): void {
  R(x, X, gy - h, w, h, '#8a7a6a');
  for (let board = X + 2; board < X + w; board += 3) R(x, board, gy - h, 1, h, '#7a6a5a');
  R(x, X + 2, gy - h + 3, 4, h - 3, '#3a3028');
  R(x, X - 1, gy - h - 1, w + 2, 2, '#6a7e8a');
  R(x, X - 1, gy - h - 1, w + 2, 1, '#8a9ea8');
  if (snowy) R(x, X - 1, gy - h - 2, w + 2, 1, '#ffffff');
  ['#4a7ac8', '#c8a04a', '#8a8a8a'].forEach((colour, i) => {
    R(x, X + w + 1 + 2 * i, gy - 3, 2, 3, colour);
  });
}

export function busStop(x: Ctx, X: number, gy: number, h = 12): void {
  R(x, X, gy - h, 1, h, '#8a8e96');
  oval(x, X, gy - h, 1, 1, '#2a6ac8');
  P(x, X, gy - h, '#ffffff');
  R(x, X - 1, gy - h + 3, 3, 3, '#f4f0e6');
  R(x, X - 1, gy - h + 4, 3, 1, '#4a4a54');
  R(x, X + 3, gy - 3, 6, 1, '#7a5a3a');
  P(x, X + 4, gy - 2, '#5a4230');
  P(x, X + 7, gy - 2, '#5a4230');
  P(x, X + 4, gy - 1, '#5a4230');
  P(x, X + 7, gy - 1, '#5a4230');
}

/** A mirror for those who turn out of a lane without a view. */
export function curveMirror(x: Ctx, X: number, gy: number, h = 13): void {
  R(x, X, gy - h, 1, h, '#e8802a');
  oval(x, X, gy - h, 2, 2, '#e8802a');
  oval(x, X, gy - h, 1, 1, '#a8c8e0');
  P(x, X - 1, gy - h - 1, '#ffffff');
}
