// The materials of a building site in their piles, which shrink as the work goes on.
import { mk } from '../../kit';
import { line, P, R } from '../../pixels';
import type { Ctx, Surface } from '../../surface';
import { keep, W } from './kit';

/** A loose thing of the site: its anchor column belongs on its place, its last row on the ground. */
export type SiteProp = { c: Surface; ax: number };

/** Stacked tiles: dark, middle, light. */
export const SLATE = ['#3e4654', '#56606e', '#7a8494'] as const;
const LIDS = ['#d8432e', '#f4f0e4', '#3a5a9a'] as const;

const SIZE = 18;
/**
 * The ground row, 17. The painters count upwards from it, so a higher piece has a smaller row.
 */
const G = SIZE - 1;

/** Paints `n` pieces standing on the last row. */
type Pile = (x: Ctx, n: number) => void;

const planks: Pile = (x, n) => {
  R(x, 2, G, 14, 1, '#4e3a2a');
  for (const nail of [3, 7, 11, 15]) P(x, nail, G, '#7a5a3a');
  R(x, 2, G - 1, 14, 1, W.rawD);
  for (let i = 0; i < n; i++) {
    // A plank is two rows high and every second one is shifted by a column. The first lies on rows
    // 14 and 15, the eighth on rows 0 and 1, where the picture ends.
    const [left, top] = [1 + (i % 2), G - 3 - 2 * i];
    R(x, left, top, 15, 2, W.raw);
    R(x, left, top, 15, 1, W.rawL);
    P(x, left + 14, top, W.rawD);
    P(x, left, top + 1, W.rawDD);
    if (i % 3 === 1) P(x, 6 + (i % 2), top + 1, W.rawD);
  }
  // A bit of rope on the upper row of the topmost plank: for three planks that is row 10, where
  // the plank with `i` = 2 begins.
  if (n > 2) P(x, 4, G - 1 - 2 * n, W.rope);
};

/** Calls `put` for at most `limits` pieces a row, from the ground up. */
function stacked(n: number, limits: readonly number[], put: (row: number, k: number, i: number) => void): void {
  // `i` runs on across the rows, so a row is filled before the next begins. Four logs under the
  // limits 3, 2, 1 lie as three and one; what exceeds the sum of the limits is not painted.
  let i = 0;
  limits.forEach((most, row) => {
    for (let k = 0; k < most && i < n; k++) put(row, k, i++);
  });
}

const logs: Pile = (x, n) => {
  for (const chock of [3, 12]) R(x, chock, G, 3, 1, '#4e3a2a');
  stacked(n, [3, 2, 1], (row, k) => {
    // Each row sits half a log further right and only four rows higher, though a log is five high,
    // so that the upper logs sink into the gaps below.
    const [left, top] = [3 + 2 * row + 5 * k, G - 5 - 4 * row];
    R(x, left + 1, top, 3, 5, '#5a3e28');
    R(x, left, top + 1, 5, 3, '#5a3e28');
    R(x, left + 1, top + 1, 3, 3, W.rawL);
    P(x, left + 2, top + 2, W.rawD);
    P(x, left + 1, top + 1, '#f4dcaa');
  });
};

const stones: Pile = (x, n) =>
  stacked(n, [3, 3, 2], (row, k, i) => {
    const [left, top] = [1 + 2 * row + 5 * k, G - 3 - 3 * row];
    R(x, left, top, 5, 3, W.stone);
    R(x, left, top, 5, 1, W.stoneL);
    P(x, left + 4, top + 2, W.stoneD);
    // The fleck moves with the running number, so that neighbouring stones do not look alike.
    P(x, left + 1 + (i % 3), top + 1, '#b0aca2');
  });

const tiles: Pile = (x, n) => {
  const [dark, mid, light] = SLATE;
  R(x, 1, G - 2, 16, 3, '#8a6444');
  R(x, 1, G - 2, 16, 1, '#a87c54');
  R(x, 1, G, 16, 1, '#5a3e28');
  for (let i = 0; i < n; i++) {
    // Four tiles stand in a row above the pallet, and the next four on top of them. Tile 5
    // therefore starts at column 6, row 7.
    const [left, top] = [2 + 4 * (i % 4), G - 6 - 4 * Math.trunc(i / 4)];
    R(x, left, top, 3, 4, mid);
    R(x, left, top, 3, 1, light);
    P(x, left + 2, top + 1, dark);
    P(x, left, top + 3, light);
  }
};

const rolls: Pile = (x, n) => {
  R(x, 2, G - 3, 14, 4, '#a89448');
  R(x, 2, G - 3, 14, 1, '#c8b868');
  for (let c = 3; c < 16; c += 2) P(x, c, G - 2, '#7a6a2e');
  for (let i = 0; i < n; i++) {
    const [left, top] = [3 + 4 * (i % 3), G - 6 - 3 * Math.trunc(i / 3)];
    R(x, left, top, 4, 3, '#f6f2e6');
    R(x, left, top, 4, 1, '#ffffff');
    P(x, left + 3, top + 1, '#c8c0ac');
    P(x, left + 1, top + 2, '#d8402a');
  }
};

const cans: Pile = (x, n) => {
  for (let i = 0; i < n; i++) {
    const [left, top, lid] = [2 + 6 * i, G - 5, LIDS[i % 3]];
    R(x, left, top, 5, 6, '#9aa0a8');
    R(x, left, top, 5, 1, lid);
    R(x, left, top + 1, 5, 1, '#c8ccd4');
    R(x, left + 1, top + 3, 3, 2, lid);
    P(x, left + 4, top + 2, '#6e747c');
  }
  if (!n) return;
  // The stick leans in the first free column after the last can: two cans end at column 12, so it
  // starts at 13. Without cans the function has already returned.
  line(x, 6 * n + 1, G, 6 * n + 4, G - 6, W.rawD);
  R(x, 6 * n + 1, G - 1, 2, 2, '#f4f0e4');
};

const PILES: ReadonlyMap<string, Pile> = new Map([
  ['plank', planks],
  ['log', logs],
  ['stone', stones],
  ['tile', tiles],
  ['paper', rolls],
  ['paint', cans],
]);

/** What is left of a material. */
export function pile(kind: string, count: number): SiteProp {
  // Fractions are cut off, and a negative or NaN count becomes 0, so the key holds a whole number
  // and -1 shares its picture with 0.9.
  const n = Math.max(0, Math.trunc(count) || 0);
  return keep(`pile|${kind}|${n}`, () => {
    const c = mk(SIZE, SIZE);
    // An unknown kind paints nothing, but still gives an empty picture of the usual size.
    PILES.get(kind)?.(c.getContext(), n);
    return { c, ax: 9 };
  });
}
