// The small things of fields, lanes and shrines. They stand on `by` or `gy`, their lowest row just above it.
import { P, R } from '../pixels';
import type { Ctx } from '../surface';
import { dk, floor, lt, max, oval, round } from './brush';
import type { Stretch } from './stretch';

/**
 * Painting needs no more of a stretch than this list, so a plain object that holds `lights` will
 * do as well.
 */
type Lights = Pick<Stretch, 'lights'>;

/**
 * With `h` = 10, `w` is 9 and `half` 4, so the pillars stand on `cx` ± 3. The tips lie a row above
 * `by - h`, which makes the gate `h` + 1 rows high.
 */
export function torii(x: Ctx, cx: number, by: number, h: number, col = '#d8402a'): void {
  const w = round(0.9 * h);
  const half = floor(w / 2);
  const [left, right, ink] = [cx - half + 1, cx + half - 1, '#2a2226'];
  for (const pillar of [left, right]) R(x, pillar, by - h + 2, 1, h - 2, col);
  R(x, cx - half - 1, by - h, w + 2, 1, ink);
  P(x, cx - half - 2, by - h - 1, ink);
  P(x, cx + half + 1, by - h - 1, ink);
  R(x, cx - half, by - h + 1, w, 1, col);
  R(x, left, by - h + 3, w - 2, 1, dk(col, 0.3));
  // The dark feet replace the lowest pixel of each pillar, so they come after the pillars.
  P(x, left, by - 1, ink);
  P(x, right, by - 1, ink);
}

/** The rack that cut rice dries on; empty but for autumn. */
export function hazeRack(x: Ctx, X: number, gy: number, w: number, season: string): void {
  for (let post = 0; post <= w; post += 5) R(x, X + post, gy - 8, 1, 8, '#6a4a30');
  // Straw fills the two rows under each bar and leaves `gy - 1` free. `k` shifts its two colours
  // by one column, so that the bars don't stripe alike. Posts stand at both ends only if `w` is a
  // multiple of 5.
  [gy - 7, gy - 4].forEach((bar, k) => {
    R(x, X, bar, w + 1, 1, '#6a4a30');
    if (season !== 'autumn') return;
    for (let i = 0; i <= w; i++) R(x, X + i, bar + 1, 1, 2, (i + k) % 2 ? '#b8902e' : '#d8b44a');
  });
}

export function vending(x: Ctx, X: number, gy: number, L: Lights): void {
  R(x, X, gy - 8, 5, 8, '#e8eef4');
  R(x, X, gy - 8, 5, 1, '#b8c0c8');
  R(x, X + 1, gy - 7, 3, 3, '#8ac0e8');
  P(x, X + 1, gy - 6, '#e84848');
  P(x, X + 2, gy - 6, '#48a8e8');
  P(x, X + 3, gy - 6, '#f8c848');
  R(x, X + 1, gy - 3, 3, 1, '#3a3a42');
  // `X` is a place along the line here; `finish` later takes the chunk's `ox` off it. The light
  // covers the upper six of the machine's eight rows.
  L.lights.push([X, gy - 8, 5, 6, 'vend']);
}

export function stoneLantern(x: Ctx, cx: number, by: number): void {
  P(x, cx, by - 7, '#6a665e');
  R(x, cx - 1, by - 6, 3, 1, '#8a867c');
  R(x, cx - 1, by - 5, 3, 2, '#a8a49a');
  R(x, cx, by - 3, 1, 2, '#9a968c');
  R(x, cx - 1, by - 1, 3, 1, '#8a867c');
}

export function jizo(x: Ctx, cx: number, by: number): void {
  oval(x, cx, by - 5, 1, 1, '#9a968c');
  R(x, cx - 1, by - 4, 3, 3, '#8a867c');
  // The red row shares `by - 4` with the body and has to be painted after it.
  R(x, cx - 1, by - 4, 3, 1, '#c8343e');
  R(x, cx - 2, by - 1, 5, 1, '#7a766c');
}

export function scarecrow(x: Ctx, cx: number, by: number): void {
  R(x, cx, by - 7, 1, 7, '#6a4a30');
  R(x, cx - 2, by - 6, 5, 1, '#6a4a30');
  // The coat covers the middle of the crossbar, and one pixel of arm is left on either side.
  R(x, cx - 1, by - 6, 3, 3, '#4a6a9a');
  oval(x, cx, by - 8, 1, 1, '#e8dcc0');
  R(x, cx - 2, by - 10, 5, 1, '#d8b44a');
  P(x, cx, by - 11, '#d8b44a');
}

/** A lane's pole; its wires hang from the crossarm. */
export function pole(x: Ctx, cx: number, by: number, h: number): void {
  R(x, cx, by - h, 1, h, '#5a4a3e');
  R(x, cx - 2, by - h + 1, 5, 1, '#3a3028');
  P(x, cx - 2, by - h, '#d8d8e0');
  P(x, cx + 2, by - h, '#d8d8e0');
}

export function mailbox(x: Ctx, X: number, gy: number): void {
  R(x, X, gy - 6, 3, 4, '#c8343e');
  R(x, X, gy - 6, 3, 1, '#e85a5a');
  R(x, X + 1, gy - 2, 1, 2, '#3a2e2a');
}

export function wall(x: Ctx, X: number, gy: number, w: number, h: number, col: string): void {
  R(x, X, gy - h, w, h, col);
  R(x, X, gy - h, w, 1, lt(col, 0.2));
  // Joints are four columns apart, so `floor(joint / 4)` grows by one each time and they alternate
  // between two rows: with `X` = 10, joint 12 is on the lower and 16 on the upper. `& 1` gives 0
  // or 1 for negative places too. A wall needs `h` of at least 3 to hold both rows.
  for (let joint = X + 2; joint < X + w; joint += 4) {
    P(x, joint, gy - h + 1 + (floor(joint / 4) & 1), dk(col, 0.18));
  }
}

/**
 * `cy` is the middle, not the ground. The lighter oval lies a pixel up and to the left, so the
 * dark one shows as shade at the lower right; `max` keeps small stones from vanishing.
 */
export function rock(x: Ctx, cx: number, cy: number, r: number, col = '#8a8a8a'): void {
  oval(x, cx, cy, r, max(1, 0.6 * r), dk(col, 0.25));
  oval(x, cx - 1, cy - 1, max(1, r - 1), max(1, 0.45 * r), col);
  P(x, round(cx - 0.4 * r), round(cy - 0.4 * r), lt(col, 0.35));
}

export const WASHING = ['#f4f0e6', '#7aa0d8', '#e88a8a', '#f4f0e6'];

export function laundry(x: Ctx, X: number, gy: number): void {
  R(x, X, gy - 9, 1, 9, '#7a6a5a');
  R(x, X + 9, gy - 9, 1, 9, '#7a6a5a');
  R(x, X, gy - 9, 10, 1, '#9a8a7a');
  // Four pieces of two columns fill `X + 1` to `X + 8`, just the gap between the posts. A fifth
  // would hang over the right one.
  WASHING.forEach((colour, i) => {
    R(x, X + 1 + 2 * i, gy - 8, 2, i % 2 ? 4 : 3, colour);
  });
}
