// Roofs, walls and openings: the masses of every building at the station, in the towns and in the villages.
import { mix, round } from '../kit';
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { DARK, PL, type Tiles, WD } from './palettes';

export { round } from '../kit';

/** A hip roof of `h` tile rows under a ridge; it covers the rows from `yTop` − 3 to `yTop` + h + 1. */
export function roof(
  x: Ctx,
  cx: number,
  yTop: number,
  h: number,
  wTop: number,
  wBot: number,
  pal: Tiles,
  kind?: string,
): void {
  const tin = kind === 'tin';
  for (let r = 0; r < h; r++) {
    // Widths run evenly from `wTop` to `wBot`: 30 to 50 over 6 rows gives 30, 34, 38, 42, 46, 50.
    // A single row would divide by zero, so it takes `wBot` at once.
    const w = round(wTop + (wBot - wTop) * (h > 1 ? r / (h - 1) : 1));
    const left = round(cx - w / 2);
    R(x, left, yTop + r, w, 1, tin ? pal[r % 2 ? 1 : 2] : pal[2 - (r % 3)]);
    // On tiles only every third row gets dark gaps, and r % 2 shifts them by a column from one
    // such row to the next. Tin gets them in every row.
    if (!tin && r % 3 !== 1) continue;
    for (let c = left + 1 + (tin ? 0 : r % 2); c < left + w - 1; c += 3) P(x, c, yTop + r, pal[0]);
  }
  const e0 = round(cx - wBot / 2);
  R(x, e0 - 1, yTop + h, wBot + 2, 1, DARK);
  R(x, e0, yTop + h + 1, wBot, 1, pal[0]);
  // The eave's tips sit one row higher and one column further out, so the corners turn up.
  P(x, e0 - 2, yTop + h - 1, pal[1]);
  P(x, e0 + wBot + 1, yTop + h - 1, pal[1]);
  const r0 = round(cx - wTop / 2);
  R(x, r0 - 1, yTop - 1, wTop + 2, 1, '#2a2a30');
  R(x, r0, yTop - 2, wTop, 1, pal[3]);
  // Tin has no ridge ends, so it stops one row lower than a tiled roof.
  if (tin) return;
  for (const end of [r0 - 1, r0 + wTop]) {
    P(x, end, yTop - 2, '#2a2a30');
    P(x, end, yTop - 3, pal[3]);
  }
}

/**
 * `step` must be above 0, or the loop would not end. The lit left edge comes last.
 */
export function planks(x: Ctx, X: number, Y: number, w: number, h: number, c: string, cd: string, step = 3): void {
  R(x, X, Y, w, h, c);
  for (let k = X + step; k < X + w; k += step) R(x, k, Y, 1, h, cd);
  R(x, X, Y, 1, h, mix(c, '#ffffff', 0.15));
}

/** Plaster between timbers. */
export function frameWall(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, PL.w);
  R(x, X, Y + h - 1, w, 1, PL.d);
  // Stopping 4 columns short keeps a post from crowding the right edge: for w = 48 they stand at
  // 9, 18, 27 and 36, and 45 is dropped.
  for (let k = X + 9; k < X + w - 4; k += 9) R(x, k, Y, 1, h, WD.m);
  if (h > 9) R(x, X, Y + (h >> 1), w, 1, WD.m);
  R(x, X, Y, 1, h, WD.d);
  R(x, X + w - 1, Y, 1, h, WD.d);
  R(x, X, Y, w, 1, WD.d);
}

/** A paper screen window. */
export function shoji(x: Ctx, X: number, Y: number, w: number, h: number, warm?: boolean): void {
  // The frame lies one pixel outside the given rectangle, so callers must leave that margin.
  R(x, X - 1, Y - 1, w + 2, h + 2, WD.d);
  R(x, X, Y, w, h, warm ? '#fbe9b8' : '#f2ead6');
  for (let c = X + 2; c < X + w; c += 3) R(x, c, Y, 1, h, '#b89e78');
  for (let r = Y + 2; r < Y + h; r += 3) R(x, X, r, w, 1, '#b89e78');
}

export function glass(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X - 1, Y - 1, w + 2, h + 2, WD.d);
  R(x, X, Y, w, h, '#4a5a70');
  R(x, X, Y, w, 1, '#6a7c94');
  // A glint runs down from the upper right corner; the smaller side bounds it, so it stays on the
  // pane.
  for (let k = 0; k < Math.min(w, h); k++) P(x, X + w - 1 - k, Y + k, k % 3 ? '#5e7088' : '#9ab0c8');
  if (w > 5) R(x, X + (w >> 1), Y, 1, h, WD.d);
}

/** A pair of sliding glass doors. */
export function door(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X - 1, Y - 1, w + 2, h + 1, WD.d);
  const half = w >> 1;
  // The left leaf is one column narrower, which lets the dark frame show as a gap: for w = 12 the
  // leaves take columns 0 to 4 and 6 to 11.
  for (const [left, leaf] of [
    [X, half - 1],
    [X + half, half],
  ]) {
    R(x, left, Y, leaf, h, '#56667c');
    R(x, left, Y + (h >> 1), leaf, 1, WD.m);
    P(x, left + 1, Y + 1, '#9ab0c8');
    R(x, left, Y + h - 3, leaf, 3, WD.m);
  }
}
