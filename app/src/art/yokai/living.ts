// Small touches that move in every frame of the first ten yokai: a falling leaf, foxfire, a ribbon, dust, a flickering flame.
import type { YokaiId } from '../../data/ids';
import type { Ctx } from '../surface';
import { ell, P, R, round } from './brush';

/** `k` is the frame as an angle; `cx` and `fy` are the column and the row on which the yokai stands. */
type Touch = (ctx: Ctx, f: number, k: number, cx: number, fy: number) => void;
const { cos, sin } = Math;

/**
 * Drawn over the finished pose, with the frame from 0 to 7 and not the key pose, so even frames
 * that reuse a pose unchanged still differ. A yokai without an entry simply gets no touch.
 */
export const LIVING: Partial<Record<YokaiId, Touch>> = {
  tanuki(x, f) {
    const column = 12 + (f > 3 ? 1 : 0);
    ell(x, column, 1, 2, 1, '#5aaa3a');
    P(x, column, 0, '#a8e070');
    P(x, column + 1, 2, '#3e7a2a');
  },
  kitsune(x, f, k, cx) {
    // Circles with a radius of two about a point nine columns left of the middle. With cx = 12 the
    // flame's left edge reaches column 0 in frame 6, so a wider circle would be cut off.
    const [column, row] = [round(cx - 9 + 2 * sin(k)), round(6 + 2 * cos(k))];
    R(x, column - 1, row - 1, 3, 3, '#4ab4ff');
    P(x, column, row + 2, '#3a7ae0');
    P(x, column, row, '#a8e8ff');
    P(x, column, row - 2, '#d8f6ff');
    P(x, column, row - 3 - (f % 2), '#d8f6ff');
  },
  warashi(x, f, _k, cx) {
    const [right, down] = [f % 2, f > 3 ? 1 : 0];
    P(x, cx + 5 + right, 3 + down, '#ffe27a');
    P(x, cx + 6 + right, 4 + down, '#ffb03a');
  },
  karakasa(x, f, _k, cx) {
    if (f % 4 < 2) {
      R(x, cx, 13, 2, 2, '#ff7a9a');
      P(x, cx, 15, '#ff7a9a');
    }
    P(x, f % 2 ? cx - 6 : cx + 6, 2, '#f4e8ff');
  },
  bakezori(x, f, _k, cx, fy) {
    if (f % 2) {
      P(x, cx - 6, fy, '#d8c8a0');
      P(x, cx - 8, fy - 1, '#d8c8a0');
    } else P(x, cx + 6, fy, '#d8c8a0');
  },
  chochin(x, f, _k, cx) {
    const row = f % 3 ? 12 : 11;
    P(x, cx, row, '#fffbe0');
    P(x, f % 2 ? cx + 1 : cx - 1, row, '#ffe060');
    P(x, cx - 4, 5 + (f % 2), '#d0402a');
    P(x, cx + 4, 6 - (f % 2), '#d0402a');
  },
  kodama(x, _f, k, cx) {
    for (let i = 0; i < 3; i++) {
      // Three sparks about a third of a turn apart, on an oval wider than it is high.
      const a = k + 2.1 * i;
      P(x, round(cx + 9 * cos(a)), round(8 + 4 * sin(a) - i), i === 1 ? '#e8fff4' : '#8af0c0');
    }
  },
  kappa(x, f, _k, cx) {
    // Drops show in even frames only: on the left at rows 4 and 5 in frames 0 and 4, on the right
    // at rows 6 and 6 - 1 in frames 6 and 2.
    if (f % 4 === 0) P(x, cx - 4, 4 + f / 4, '#bfe8ff');
    else if (f % 2 === 0) P(x, cx + 5, 5 + (f >> 2), '#bfe8ff');
    P(x, cx - 1 + (f % 3), 2, '#ffffff');
  },
  nekomata(x, _f, k, cx) {
    P(x, round(cx - 9 + sin(k)), round(4 + cos(k)), '#e8d0ff');
    P(x, round(cx - 11 - sin(k)), round(6 - cos(k)), '#e8d0ff');
  },
  tengu(x, f, _k, cx) {
    for (let g = 0; g < 3; g++) {
      const column = cx + 12 + 2 * g + (f % 4);
      // As cx is the middle column, 2 * cx + 1 is the sprite's width, 33 here. Gusts that would
      // start beyond it are left out, such as column 35 for g = 2 in frame 3.
      if (column < 2 * cx + 1) R(x, column, 10 + 3 * g, 2, 1, '#e8f0ff');
    }
  },
};
