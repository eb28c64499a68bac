// The one thing in the fields and villages that tells a region at a glance.
import { P, R } from '../../pixels';
import { dk, floor, int, lt, max, oval, round } from '../brush';
import type { Spot } from './spot';
import { risesAt } from './step-aside';

function powerLine({ L, S, sx, yb }: Spot): void {
  if (S % 41 !== 17) return;
  const { x, sp } = L;
  const steel = sp.snow ? '#8a92a0' : '#7a828e';
  // Cut off by the band's upper edge it would be a scaffold: in a low band it stands farther away.
  const top = max(3, yb - 44);
  // The legs spread from 1 column either side at the top to 6 at the foot: with yb 50 the top is
  // 6, and row 51 gives 5.89, rounded to 6. Bars and braces go by the row's own number, not by the
  // distance from the top.
  for (let y = top; y <= yb + 1; y++) {
    const half = round(1 + (5 * (y - top)) / (yb + 2 - top));
    P(x, sx - half, y, steel);
    P(x, sx + half, y, steel);
    if (y % 5 === 0) R(x, sx - half, y, 2 * half + 1, 1, steel);
    else if (y % 5 === 2) {
      P(x, sx - half + 1, y, steel);
      P(x, sx + half - 1, y, steel);
    }
  }
  // Arms that would come within 4 rows of yb are left out. With yb 20 the top is 3, so arms stand
  // at rows 7 and 14, and the third, at 21, is dropped.
  for (let arm = 0; arm < 3 && top + 4 + 7 * arm < yb - 4; arm++) {
    const [left, y, w] = [sx - 7 - arm, top + 4 + 7 * arm, 15 + 2 * arm];
    R(x, left, y, w, 1, steel);
    P(x, left, y + 1, '#c8ccd4');
    P(x, left + w - 1, y + 1, '#c8ccd4');
  }
  // The tip needs the three rows that top keeps free above it.
  R(x, sx, top - 3, 1, 3, steel);
}

const MIKAN: readonly (readonly [dx: number, dy: number, colour: string])[] = [
  [-2, -3, '#f09a2a'],
  [2, -3, '#f0a83a'],
  [0, -1, '#e8902a'],
  [1, -5, '#f09a2a'],
];

function mikanTree({ L, S, sx, r, r2, yb, kind }: Spot): void {
  // regionSig also lets villages through, so what belongs to the paddies alone must turn them away
  // itself.
  if (kind !== 'rice' || S % 5 !== 2 || r >= 0.55) return;
  const { x, sp, season } = L;
  const by = yb + 4 + int(5 * r2);
  risesAt(L, sx - 5, sx + 5, by + 2, 9);
  const leaves = sp.snow ? '#5a7a5a' : '#2e5a2a';
  R(x, sx, by, 1, 2, '#5a4030');
  oval(x, sx, by - 3, 4, 3, leaves);
  oval(x, sx - 1, by - 4, 3, 2, lt(leaves, 0.2));
  // Snow is asked first, so the fruit hangs in winter as in autumn.
  if (sp.snow || season === 'autumn') for (const [dx, dy, colour] of MIKAN) P(x, sx + dx, by + dy, colour);
  else if (season === 'spring') {
    P(x, sx - 1, by - 5, '#ffffff');
    P(x, sx + 2, by - 3, '#ffffff');
  }
}

function teaHedge({ L, S, sx, yb, kind }: Spot): void {
  // Hedges fill 140 columns, then 280 stay without. No hash is asked, so within a run each slot
  // has its bush.
  if (kind !== 'rice' || floor(sx / 140) % 3 !== 1) return;
  const { x, sp } = L;
  // Three rows take turns: slot 24 plants at yb + 3, slot 25 at yb + 6, slot 26 at yb + 9.
  const ty = yb + 3 + 3 * (S % 3);
  oval(x, sx + 3, ty, 3, 1, sp.snow ? '#dfe8f2' : '#3e8a3a');
  P(x, sx + 2, ty - 1, sp.snow ? '#ffffff' : '#6ab04a');
}

/** A farmhouse under a thatch as steep as hands in prayer. */
function gassho({ L, S, sx, r, yb }: Spot): void {
  if (S % 37 !== 21 || r >= 0.7) return;
  const { x, sp } = L;
  R(x, sx - 6, yb - 4, 12, 5, '#5a4030');
  for (const X of [sx - 3, sx + 2]) R(x, X, yb - 3, 2, 3, '#e8e0c8');
  const thatch = sp.snow ? '#e8eef6' : '#8a7448';
  // Fifteen rows of thatch end at yb - 5, right above the walls. The last is 17 columns wide over
  // walls of 12, which makes the eaves.
  for (let k = 0; k < 15; k++) {
    const half = round((9 * k) / 15);
    R(x, sx - half, yb - 19 + k, 2 * half + 1, 1, k % 3 === 0 ? dk(thatch, 0.15) : thatch);
    P(x, sx - half, yb - 19 + k, dk(thatch, 0.3));
    P(x, sx + half, yb - 19 + k, dk(thatch, 0.3));
  }
  P(x, sx, yb - 19, dk(thatch, 0.3));
}

/** It leans before the houses: behind them one would see its needles alone, and no trunk. */
export function bentPine({ L, S, sx, r, r2, yb, kind }: Spot): void {
  // foremostAt calls this directly and not through SIGNATURES, so region and kind are checked
  // here.
  if (L.region !== 'shonan' || (kind !== 'rice' && kind !== 'village')) return;
  if (S % 13 !== 6 || r >= 0.6) return;
  const { x, sp } = L;
  const by = yb + 2;
  const lean = r2 < 0.5 ? 1 : -1;
  // The trunk bends with the square of its height: no shift at t 4, one column at 6, four at 13,
  // where the crown takes over.
  for (let t = 0; t < 14; t++) P(x, sx + round((lean * t * t) / 40), by - t, '#5a4030');
  const tx = sx + 5 * lean;
  oval(x, tx, by - 14, 5, 2, '#2e4a34');
  oval(x, tx - 4 * lean, by - 11, 4, 1, '#2e4a34');
  P(x, tx - 2, by - 15, '#4a6a4a');
  if (sp.snow) R(x, tx - 4, by - 16, 8, 1, '#ffffff');
}

const SIGNATURES: Readonly<Record<string, ((at: Spot) => void) | undefined>> = {
  kanto: powerLine,
  chugoku: mikanTree,
  kansai: teaHedge,
  hokuriku: gassho,
};

/**
 * objAt calls this before the slot's own things, which therefore stand in front. A region without
 * an entry draws nothing.
 */
export function regionSig(at: Spot): void {
  if (at.kind === 'rice' || at.kind === 'village') SIGNATURES[at.L.region]?.(at);
}
