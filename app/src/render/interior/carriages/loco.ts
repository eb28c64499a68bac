// The driver's cab: forward through two windscreen panes, over a console with its gauges. The railcar's desk, where he has one, covers all
// of this below the glass.
import { mix } from '../../../art/kit';
import { ell, line, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { trainPaint } from '../../../art/trains/paints';
import { CABG, PILOTS } from '../cab/gauges';
import type { Box } from '../layouts';
import { border, CAR_H, CAR_W, type CarriageState, dark, hole, rows, uprights } from './kit';

/** The inside walls take after the paint outside. */
export const cabWall = (paint: string): string => mix(trainPaint(paint)[2], '#2a3034', 0.45);

/**
 * Its full rows would cover any pane they crossed, so it runs before the windows are cut.
 */
function ceiling(x: Ctx): void {
  rows(x, 0, 33, '#3a3e46');
  uprights(x, 6, 12, 1, 0, 33, '#32363e');
  for (let X = 3; X < CAR_W; X += 12) P(x, X, 31, '#5a5e68');
  rows(x, 33, 34, '#22262c');
  R(x, 60, 22, 60, 4, '#fff6dc');
}

function pane(x: Ctx, box: Box): void {
  const [X, Y, w, h] = box;
  border(x, box, 4, '#1e2226');
  R(x, X - 4, Y - 4, w + 8, 1, '#4a4e58');
  // Both rivet rows lie on the four-pixel frame, one row in from the glass above and below.
  for (let rivet = X; rivet < X + w; rivet += 6) {
    P(x, rivet, Y - 2, '#6a6a74');
    P(x, rivet, Y + h + 1, '#6a6a74');
  }
  // The border has filled the glass area too, so clearing must follow it.
  hole(x, box);
}

/**
 * Must run after the panes: a border or a hole made later would wipe out whatever part of these it
 * overlaps.
 */
function bellAndCharm(x: Ctx): void {
  R(x, 89, 44, 2, 5, '#e8c040');
  R(x, 87, 49, 6, 10, '#c8343e');
  R(x, 87, 49, 6, 1, '#e8c040');
  R(x, 89, 51, 2, 6, '#e8c040');
  R(x, 92, 50, 1, 9, '#8a1e28');
  R(x, 89, 59, 2, 4, '#c8343e');
  R(x, 10, 10, 1, 2, '#8a6a2a');
  ell(x, 10, 16, 5, 4, '#c8a050');
  R(x, 4, 20, 13, 2, '#a8843a');
  R(x, 7, 13, 2, 4, '#f8e8a0');
  R(x, 10, 22, 1, 19, '#d8c8a0');
  R(x, 9, 41, 3, 3, '#a8743e');
}

/** Faces only: the needles move. */
function gauge(x: Ctx, cx: number, cy: number, r: number): void {
  // Three discs, each one pixel smaller than the last, leave a dark rim and a brass ring around
  // the pale face.
  ell(x, cx, cy, r + 1, r + 1, '#1a1a20');
  ell(x, cx, cy, r, r, '#c8a050');
  ell(x, cx, cy, r - 1, r - 1, '#f4ecd8');
  for (let k = 0; k <= 10; k++) {
    // Rows grow downwards, so the scale starts at the lower left (k = 0, 135 degrees), passes the
    // top at k = 5 (270) and ends at the lower right at k = 10 (405). The last three marks are
    // red.
    const a = Math.PI * (0.75 + 0.15 * k);
    const at = [cx + (r - 2) * Math.cos(a), cy + (r - 2) * Math.sin(a)].map(Math.round);
    P(x, at[0], at[1], k > 7 ? '#d8343e' : '#3a3a42');
  }
}

function console(x: Ctx): void {
  rows(x, 118, 121, '#2a3036');
  // The 24 rows divide by 23 so that the share runs from exactly 0 on row 122 to 1 on row 145.
  for (let y = 122; y < 146; y++) rows(x, y, y, mix('#56665e', '#3e4a46', (y - 122) / 23));
  rows(x, 146, 146, '#7a8a84');
  rows(x, 147, 200, '#323a3a');
  // Dial centres and radii come from the shared table, so a dial is moved there and not here.
  for (const [cx, cy, r] of CABG) gauge(x, cx, cy, r);
  PILOTS.forEach((colour, i) => {
    // A dark socket of 5 by 4 leaves one pixel around each lamp. Lamps start at 39, 54, 69 and so
    // on; a longer PILOTS simply runs on to the right.
    R(x, 39 + 15 * i, 149, 5, 4, '#1a1e20');
    R(x, 40 + 15 * i, 150, 3, 2, colour);
  });
  for (let i = 0; i < 6; i++) {
    R(x, 44 + 16 * i, 157, 9, 2, '#f4f4f0');
    R(x, 45 + 16 * i, 158, 5, 1, '#8a8a94');
  }
  for (let y = 166; y < 194; y += 4) {
    R(x, 30, y, 48, 2, '#262c2c');
    R(x, 102, y, 48, 2, '#262c2c');
  }
}

/**
 * These things overlap the console's top rows from 118 on, so they have to be painted after it.
 */
function onTheDesk(x: Ctx): void {
  R(x, 18, 120, 3, 4, '#6a6a74');
  R(x, 7, 104, 26, 18, '#6a4a2e');
  R(x, 8, 105, 24, 16, '#f8f6ee');
  R(x, 8, 105, 24, 3, '#2a4a8a');
  // Lines fall on rows 110, 113, 116 and 119, and the test for 113 makes just the second one red.
  for (let y = 110; y < 120; y += 3) R(x, 10, y, 20, 1, y === 113 ? '#c8343e' : '#8a8a94');
  R(x, 149, 112, 15, 5, '#26365a');
  R(x, 151, 110, 11, 2, '#34487a');
  R(x, 148, 116, 17, 2, '#e8c040');
  R(x, 147, 118, 21, 2, '#1a1a20');
  R(x, 168, 98, 6, 20, '#c8343e');
  R(x, 168, 98, 6, 4, '#c8ccd4');
  R(x, 169, 103, 1, 14, '#e86a5a');
  R(x, 128, 112, 14, 6, '#6a3a8a');
  R(x, 128, 112, 14, 1, '#8a5aaa');
  R(x, 133, 110, 4, 2, '#8a5aaa');
}

function floor(x: Ctx, wall: string): void {
  rows(x, 200, 203, '#22262c');
  rows(x, 204, CAR_H - 1, '#4a4a52');
  // Odd rows of studs shift by half the spacing of 6: row 207 starts at column 1, row 213 at
  // column 4.
  for (let j = 0, y = 207; y < CAR_H; j++, y += 6) {
    for (let X = 1 + 3 * (j % 2); X < CAR_W; X += 6) R(x, X, y, 2, 1, '#5e5e68');
  }
  // The door covers the studs beneath it. It is given the wall colour already mixed, so door and
  // wall change together with the paint.
  R(x, 150, 204, 28, 116, dark(wall, 0.3));
  R(x, 152, 207, 24, 113, wall);
  ell(x, 164, 230, 8, 8, '#22262c');
  ell(x, 164, 230, 6, 6, '#6a8a96');
  line(x, 160, 233, 166, 227, '#a8c4cc');
  R(x, 154, 262, 2, 8, '#c8a050');
  R(x, 4, 214, 20, 18, '#8a5a34');
  R(x, 4, 214, 20, 2, '#a8743e');
  R(x, 7, 221, 14, 4, '#e8d8a8');
  R(x, 28, 210, 6, 14, '#d8343e');
  R(x, 29, 207, 4, 3, '#1a1a20');
  R(x, 28, 215, 6, 3, '#f4f4f0');
}

export function loco(x: Ctx, win: readonly Box[], { paint }: CarriageState): void {
  const wall = cabWall(paint);
  // This covers the full height, windows included, so it can only be the first step.
  rows(x, 0, CAR_H - 1, wall);
  ceiling(x);
  for (const box of win) pane(x, box);
  for (const X of [24, 116]) {
    R(x, X, 42, 40, 6, '#a8946a');
    R(x, X, 47, 40, 1, '#8a7a5a');
  }
  bellAndCharm(x);
  for (const X of [3, 176]) R(x, X, 60, 1, 40, '#c8ccd4');
  console(x);
  onTheDesk(x);
  floor(x, wall);
}
