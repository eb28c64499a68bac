// The maples of the tall station, the hedge between them, and the poles that carry its wires.
import { hash, mix } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import { season as palette, type SeasonPalette } from '../../../art/sky';
import { seasonTree, TREE } from '../../../art/station/wide/season-tree';
import type { Ctx } from '../../../art/surface';

const { cos, floor, round, sin, trunc } = Math;

function bare(x: Ctx, cx: number, base: number, r: number): void {
  const [lx, ly] = [cx - r + 2, base - 2 * r];
  const top = base - 2 * r - 8;
  line(x, lx, ly, lx - 3, ly - 4, '#5a3e2e');
  line(x, cx, base - r - 6, cx + 1, top, '#5a3e2e');
  R(x, lx - 2, ly - 1, 4, 1, '#f4f8ff');
  R(x, cx + r - 5, base - 2 * r - 3, 4, 1, '#f4f8ff');
  R(x, cx, top - 1, 3, 1, '#f4f8ff');
}

function crown(x: Ctx, cx: number, base: number, r: number, leaves: readonly string[], big: boolean): void {
  const cy = base - 2 * r + 2;
  const blobs = big ? 9 : 6;
  const colour = (i: number) => leaves[i % leaves.length];
  for (let i = 0; i < blobs; i++) {
    const a = (6.283 * i) / blobs + 0.4;
    const size = r * (0.55 + 0.25 * hash(i + cx));
    const [bx, by] = [trunc(cx + 0.62 * r * cos(a)), trunc(cy + 0.42 * r * sin(a))];
    ell(x, bx, by, trunc(0.75 * size), trunc(0.6 * size), colour(i + 1));
  }
  ell(x, cx, cy, trunc(0.8 * r), trunc(0.6 * r), colour(0));
  for (let j = 0; j < 6 * r; j++) {
    const dx = 1.8 * r * (hash(2.3 * j + cx) - 0.5);
    const dy = 1.2 * r * (hash(5.1 * j + 1) - 0.5);
    R(x, trunc(cx + dx), trunc(cy + dy), 2, 2, colour(j));
  }
  const light = mix(leaves[0], '#ffffff', 0.35);
  for (let k = 0; k < 2 * r; k++) {
    const dx = -0.5 * r + r * (hash(9.1 * k) - 0.5);
    const dy = -0.3 * r + 0.5 * r * (hash(3.7 * k) - 0.5);
    P(x, trunc(cx + dx), trunc(cy + dy), light);
  }
}

/** A tree with the middle of its trunk on `cx`, standing on the row `base`; `r` is about half its crown's width. */
export function tree(x: Ctx, cx: number, base: number, r: number, season: string, big = false): void {
  const sn = palette(season);
  const top = base - r - 6;
  R(x, cx - 2, top, 4, r + 6, '#5a3e2e');
  R(x, cx - 2, top, 1, r + 6, '#7a5640');
  line(x, cx, base - r - 2, cx - r + 2, base - 2 * r, '#5a3e2e');
  line(x, cx + 1, base - r - 4, cx + r - 3, base - 2 * r - 2, '#5a3e2e');
  if (sn.snow) bare(x, cx, base, r);
  else crown(x, cx, base, r, sn.tree, big);
}

/** Column and ground row of the tree that carries the year. */
export const YEARS_TREE = [172, 161] as const;

/** It looks over the hut's roof at the scene's right edge. */
export function yearsTree(x: Ctx, season: string): void {
  const [column, ground] = YEARS_TREE;
  x.drawImage(seasonTree(season).c, column - TREE.ax, ground - TREE.h + TREE.ground);
}

/** A power pole with its right column at `X` and its foot on the row `foot`. */
export function powerPole(x: Ctx, X: number, foot: number): void {
  R(x, X - 1, 96, 2, foot - 96, '#5a4636');
  R(x, X - 1, 96, 1, foot - 96, '#75604c');
  R(x, X - 7, 100, 14, 1, '#4a3a2e');
  R(x, X - 4, 106, 8, 1, '#4a3a2e');
  for (const c of [X - 6, X, X + 5]) P(x, c, 99, '#e8e8f0');
  for (const c of [X - 3, X + 3]) P(x, c, 105, '#e8e8f0');
  R(x, X + 1, 114, 3, 4, '#7a7a82');
  R(x, X + 1, 114, 3, 1, '#9a9aa4');
  for (let r = 124; r < foot - 2; r += 8) P(x, X - 1 + floor((r / 8) % 2), r, '#8a7460');
}

/** Columns from one bush of the hedge to the next. */
export const BUSH = 9;
/** The row on which they end, before the platform. */
const HEDGE_FOOT = 160;

/** Round clipped bushes, one against the other: the first stands at the scene's left edge. */
export function hedgeBush(x: Ctx, k: number, sn: SeasonPalette): void {
  const leaves = sn.snow ? ['#5c6c70', '#66767a', '#546468'] : sn.near;
  const cx = k * BUSH + round(3 * hash(2.7 * k));
  const top = 148 + round(4 * hash(5.1 * k));
  const colour = leaves[floor(leaves.length * hash(1.9 * k))];
  ell(x, cx, top + 6, 6, 6, colour);
  R(x, cx - 6, top + 6, 13, HEDGE_FOOT - top - 6, colour);
  R(x, cx - 6, HEDGE_FOOT - 3, 13, 3, mix(colour, '#1a1428', 0.35));
  const light = sn.snow ? '#ffffff' : mix(colour, '#ffffff', 0.25);
  for (let i = 0; i < 8; i++)
    P(x, cx - 4 + floor(8 * hash(3.3 * i + k)), top + 2 + floor(9 * hash(7.7 * i + k)), light);
  if (!sn.snow) return;
  R(x, cx - 3, top, 7, 1, '#ffffff');
  R(x, cx - 4, top + 1, 9, 1, '#eef4fa');
}
