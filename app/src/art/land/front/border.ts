// Where one kind of land ends below the full window's line and the next begins: aslant and ragged, as field paths run, with bushes along it.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { floor, max, min, round, sin } from '../brush';
import type { Stretch } from '../stretch';
import { pine, seasonTree } from '../trees';
import { bush } from '../under/bushes';

/** Columns on either side of a change within which both kinds of land are seen. */
const REACH = 48;

const changeBy = ({ segW }: Stretch, X: number): number => segW * round(X / segW);
const changes = (L: Stretch, bx: number): boolean => L.kindAt(bx - 1) !== L.kindAt(bx);

const WATERS = new Set(['river', 'coast']);

/** The border's middle. It lies in the dry land: paddies that reached over to a river would be lit as its moving water. */
function middleOf(L: Stretch, bx: number): number {
  const [left, right] = [L.kindAt(bx - 1), L.kindAt(bx)].map((kind) => (WATERS.has(kind) ? 1 : 0));
  return bx + REACH * (left - right);
}

/** Whether a thing between two columns would stand where the land changes. */
export const atBorder = (L: Stretch, from: number, to = from): boolean =>
  [from, to].some((X) => {
    const bx = changeBy(L, X);
    return changes(L, bx) && Math.abs(X - middleOf(L, bx)) <= REACH;
  });

/** Columns from a place to the nearer end of its kind of land; 0 in any other land. */
export function fromShore(L: Stretch, X: number, kind: string): number {
  if (L.kindAt(X) !== kind) return 0;
  const start = L.segW * floor(X / L.segW);
  const left = L.kindAt(start - 1) === kind ? L.segW : X - start;
  return min(left, L.kindAt(start + L.segW) === kind ? L.segW : start + L.segW - X);
}

/** The border's row in a column, and whether the land to its left is the nearer one. */
function borderRow(L: Stretch, bx: number, X: number, top: number): { row: number; leftIsNear: boolean } {
  const leftIsNear = hash(0.37 * bx) < 0.5;
  const u = (X - middleOf(L, bx) + REACH) / (2 * REACH);
  const ragged = 1.6 * sin(0.19 * X) + 1.2 * sin(0.47 * X + 1) + 2 * hash(1.9 * floor(X / 2));
  return { row: round(top + (leftIsNear ? u : 1 - u) * (L.h - top) + ragged), leftIsNear };
}

/** The kind of land at a place, `top` being the first row of it all. */
export function kindOn(L: Stretch, X: number, y: number, top: number): string {
  if (!atBorder(L, X)) return L.kindAt(X);
  const bx = changeBy(L, X);
  const { row, leftIsNear } = borderRow(L, bx, X, top);
  return L.kindAt(y >= row === leftIsNear ? bx - 1 : bx);
}

/** A column of pixels from a row on, with its water. */
function keep({ chunk, ox, w, h }: Stretch, X: number, from: number) {
  const rows = Array.from({ length: max(0, h - from) }, (_, i) => (from + i) * w + X - ox);
  const [land, water] = [rows.map((i) => chunk.c.px[i]), rows.map((i) => chunk.wm?.px[i] ?? 0)];
  return () =>
    rows.forEach((i, k) => {
      chunk.c.px[i] = land[k];
      if (chunk.wm) chunk.wm.px[i] = water[k];
    });
}

/** Paints a column of land from the row `top` on; near a border that of both sides, each on its own side of it. */
export function landCol(L: Stretch, X: number, top: number, paint: (kind: string) => void): void {
  const bx = changeBy(L, X);
  if (!atBorder(L, X)) {
    paint(L.kindAt(X));
    return;
  }
  const [left, right] = [L.kindAt(bx - 1), L.kindAt(bx)];
  const { row, leftIsNear } = borderRow(L, bx, X, top);
  paint(leftIsNear ? left : right);
  const putBack = keep(L, X, max(top, row));
  paint(leftIsNear ? right : left);
  putBack();
  if (row <= top || row >= L.h) return;
  // Grass grows along it.
  const { x, sp } = L;
  R(x, X, row - 1, 1, 2, sp.snow ? '#dbe6f2' : sp.g);
  P(x, X, row + 1, sp.snow ? '#b4c6da' : sp.gD);
  if (hash(2.7 * X) < 0.4) P(x, X, row - 2, sp.snow ? '#ffffff' : sp.gL);
}

/** Bushes and a tree along a border; by the sea pines. */
export function alongBorder(L: Stretch, s: number, top: number): void {
  const { x, h, sp, season } = L;
  const bx = s * L.segW;
  const middle = middleOf(L, bx);
  const coast = L.kindAt(bx - 1) === 'coast' || L.kindAt(bx) === 'coast';
  for (let k = -4; k <= 4; k++) {
    const own = hash(3.1 * k + 0.7 * s);
    const X = middle + 10 * k + floor(6 * own);
    const { row } = borderRow(L, bx, X, top);
    if (own < 0.35 || row < top + 4 || row > h) continue;
    const size = 2 + floor(2.9 * hash(5.3 * k + s));
    if (coast && own > 0.75) pine(x, X, row, 13, 7 * s + k, sp.snow);
    else bush(L, X, row + 1, size, own);
    if (size > 3) bush(L, X + 6, row + 2, 2, own);
  }
  const { row } = borderRow(L, bx, middle + 4, top);
  if (!coast) seasonTree(x, middle + 4, min(h, row), 6, season, 7 * s, 'any');
}
