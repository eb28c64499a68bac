// The observation car: glass from the roof to the sofas, facing the land.
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { Box } from '../layouts';
import { boards, border, CAR_H, CAR_W, type CarriageState, dark, hole, rows } from './kit';

/**
 * One drawing serves two palettes: tier 4 takes DREAM and any other tier PLAIN, while the shapes
 * stay the same. Frame colour is laid over the upper part, the windows are cut from it, and bars,
 * sill, wall, sofas and floor follow.
 */
const PLAIN = {
  frame: '#3a4250',
  light: '#8a96a8',
  sill: '#c8ccd2',
  wall: '#e8e2d4',
  back: '#3a62b0',
  backTop: '#5a86d0',
  seat: '#2a4a8a',
  seatTop: '#7aa0e0',
  arm: '#9aa0a8',
  floor: '#b88a5a',
  board: '#9a6e44',
  rail: '#e8ecf0',
};
/**
 * Typed after PLAIN, so a colour added to one palette must be given in the other.
 */
const DREAM: typeof PLAIN = {
  frame: '#3a1626',
  light: '#d4af37',
  sill: '#5e2a40',
  wall: '#2a1420',
  back: '#8a2a3a',
  backTop: '#a8344a',
  seat: '#6a1a2a',
  seatTop: '#c8546a',
  arm: '#d4af37',
  floor: '#3a2418',
  board: '#2a1810',
  rail: '#ffe27a',
};

function sofa(x: Ctx, X: number, c: typeof PLAIN): void {
  R(x, X, 142, 76, 12, c.back);
  R(x, X, 142, 76, 2, c.backTop);
  R(x, X, 154, 76, 8, c.seat);
  R(x, X, 154, 76, 1, c.seatTop);
  // The arms come last and cover both ends of back and seat: 3 columns at X, and 3 from X + 73 to
  // the end of the 76.
  R(x, X, 140, 3, 22, c.arm);
  R(x, X + 73, 140, 3, 22, c.arm);
}

export function observation(x: Ctx, win: readonly Box[], { tier }: CarriageState): void {
  const c = tier === 4 ? DREAM : PLAIN;
  rows(x, 0, 129, c.frame);
  rows(x, 31, 31, c.light);
  rows(x, 36, 36, dark(c.frame, 0.3));
  for (const box of win) {
    border(x, box, 1, c.light);
    hole(x, box);
  }
  // Painted after the holes, so that these thin bars stand across the open glass.
  for (const X of [33, 62, 91, 120, 149]) R(x, X, 40, 1, 86, c.frame);
  rows(x, 40, 40, c.light);
  rows(x, 120, 120, c.rail);
  rows(x, 126, 131, c.sill);
  rows(x, 126, 126, '#ffffff');
  rows(x, 131, 131, c.light);
  rows(x, 132, 171, c.wall);
  rows(x, 162, 171, '#2a2a30');
  sofa(x, 6, c);
  sofa(x, 98, c);
  rows(x, 172, CAR_H - 1, c.floor);
  boards(x, 178, 7, c.board);
  // Joints between boards: each starts on a board line, as 178 + 7 * 10 = 248 for a hash of 0.5,
  // and its 6 rows end before the next line.
  for (let i = 0; i < 30; i++)
    R(x, Math.floor(hash(3.1 * i) * CAR_W), 178 + 7 * Math.floor(hash(1.3 * i) * 20), 1, 6, c.board);
}
