// A festival in the making: a string of lanterns that reaches as far as the work has come, crates, a ladder, and the banner, rolled up
// until nearly all is done.
import { round } from '../../../../art/kit';
import { line, P, R } from '../../../../art/pixels';
import type { Ctx } from '../../../../art/surface';
import { hitAdd } from '../../metrics';
import { eachRound } from './bursts';
import type { ChoreEntry, ChoreProp } from './entries';
import { type ChorePainter, chShadow, layStill } from './kit';

const SPAN = 54;
const LANTERNS = 7;
/**
 * From this share on the banner flies in `moving`; below it, it lies rolled up in the still scene.
 * Both ask the same number, so it is never seen twice.
 */
const RAISED = 0.6;
const RED = '#d8342e';
const WHITE = '#f6eedc';

/**
 * Work without a share counts as 0.4, which hangs three of seven lanterns (2.8, rounded). A share
 * of 0 stays 0.
 */
const doneOf = ({ p }: ChoreProp) => p ?? 0.4;
const hungOf = (p: number) => round(LANTERNS * p);
/**
 * Nothing at either pole, and four rows in the middle, where `u` is 0.5.
 */
const sag = (u: number) => round(16 * u * (1 - u));

function crate(x: Ctx, left: number, top: number): void {
  R(x, left, top, 11, 7, '#a87c4e');
  R(x, left, top, 11, 1, '#d0a470');
  R(x, left, top + 3, 11, 1, '#7a5636');
  R(x, left + 10, top + 1, 1, 6, '#7a5636');
  R(x, left + 4, top + 2, 3, 3, '#c8343e');
  P(x, left + 5, top + 3, '#f6eedc');
}

function lanternBox(x: Ctx, left: number, top: number, waiting: number): void {
  // At most three look out of the box. With four still waiting it shows three, and once all seven
  // hang it shows none.
  for (let k = 0; k < Math.min(3, waiting); k++) {
    R(x, left + 1 + 4 * k, top - 2, 3, 2, k % 2 ? WHITE : RED);
    R(x, left + 1 + 4 * k, top - 2, 3, 1, '#2a2226');
  }
  R(x, left, top, 12, 6, '#b88a58');
  R(x, left, top, 12, 1, '#dcb07c');
  R(x, left, top + 5, 12, 1, '#7a5636');
}

/** Leaning against the right pole. */
function ladder(x: Ctx, T: number, foot: number): void {
  line(x, 48, foot, 53, T + 4, '#c8a468');
  line(x, 52, foot, 57, T + 4, '#a88450');
  for (let k = 0; k < 5; k++) {
    const y = foot - 4 - 5 * k;
    // Moves each rung along the slant of the rails: with the foot at 30, the lowest at row 26
    // moves by 1 and the highest at row 6 by 5.
    const lean = round((5 * (foot - y)) / (foot - T - 4));
    R(x, 49 + lean, y, 3, 1, '#dcbc80');
  }
}

/** (0, 0) is the top of the left pole; the ground is row 30. */
function scene(x: Ctx, p: number): void {
  for (const pole of [0, SPAN]) {
    R(x, pole, 0, 2, 31, '#7a5638');
    R(x, pole, 0, 1, 31, '#9a7450');
  }
  // Even before the work begins a short end of the string hangs from the left pole: 0.08 of 54
  // gives columns 0 to 4.
  const reach = Math.max(0.08, p);
  for (let q = 0; q <= SPAN && q / SPAN <= reach; q++) P(x, q, 2 + sag(q / SPAN), '#3a2e28');
  crate(x, 6, 16);
  crate(x, 6, 23);
  crate(x, 18, 23);
  lanternBox(x, 30, 24, LANTERNS - hungOf(p));
  ladder(x, 0, 30);
  if (p >= RAISED) return;
  R(x, 44, 28, 12, 2, '#f0e8d8');
  R(x, 44, 29, 12, 1, '#c8bca4');
  R(x, 54, 28, 2, 2, '#c8343e');
}

function still(ctx: Ctx, entry: ChoreEntry, X: number, Y: number): void {
  const p = doneOf(entry.p);
  chShadow(ctx, X, Y + 1, 56);
  // The key names all that the share changes in the scene: the last column of the string, the
  // lanterns left for the box, and whether the banner is still rolled up. Whatever else comes to
  // depend on `p` there belongs in it too.
  layStill(ctx, entry, `fp|${Math.floor(p * SPAN)}|${hungOf(p)}|${p >= RAISED}`, [-28, -30, 60, 31], (x) =>
    scene(x, p),
  );
}

function banner(x: Ctx, left: number, T: number, t: number): void {
  R(x, left, T - 1, 1, 32, '#9aa0a8');
  for (let r = 0; r < 20; r++) {
    // The cloth is fixed at the top and swings more the lower the row, by one column at most.
    const to = round((1.2 * Math.sin(3 * t + 0.35 * r) * r) / 20);
    R(x, left + 1 + to, T + r, 4, 1, r < 2 ? '#f6f2ea' : '#c8343e');
    // Rows 8, 12 and 16 are left out, which makes three light marks of three rows each.
    if (r > 4 && r < 17 && r % 4 !== 0) R(x, left + 2 + to, T + r, 2, 1, '#f6e8d0');
  }
}

function moving(x: Ctx, entry: ChoreEntry, X: number, Y: number, t: number): void {
  const p = doneOf(entry.p);
  const [left, T] = [X - 28, Y - 30];
  const hung = hungOf(p);
  for (let k = 0; k < hung; k++) {
    // Keeps the lanterns off the poles: the first hangs at 0.09 of the span, the seventh at 0.91.
    // The same `u` goes into `sag`, so each begins right under the string.
    const u = (k + 0.7) / 7.4;
    const at = left + 1 + round(SPAN * u) + round(0.5 * Math.sin(2 * t + k));
    const top = T + 3 + sag(u);
    R(x, at, top, 4, 5, k % 2 ? WHITE : RED);
    R(x, at, top, 4, 1, '#2a2226');
    R(x, at, top + 4, 4, 1, '#2a2226');
    P(x, at + 1, top + 1, k % 2 ? '#ffffff' : '#ff8a6a');
  }
  if (p >= RAISED) banner(x, left + 62, T, t);
}

function work(_x: Ctx, { near, act, i, rx, rdir }: ChoreEntry, X: number, Y: number, t: number): void {
  // A round lasts two seconds, and its spark flies as it begins.
  if (near && act === 'fix') eachRound('hanging', i, (0.8 * t) / 1.6, 'spark', rx + 6 * rdir, Y - 26);
  // Wider than the still picture's 60 columns, because the banner's pole stands at column 62.
  hitAdd('prop', 'festival_prep', X - 28, Y - 30, 66, 31);
}

export const festivalPreparations: ChorePainter = { still, moving, figures: work };
