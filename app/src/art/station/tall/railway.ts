// Engine shed, workshop, water tower, ticket office and waiting room in the tall frame.
import { jpDraw } from '../../japanese/font';
import { ell, line, P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp, lit } from '../lights';
import { boards, evenTips, footing, type Painter, shade, tiledRoof, tinRoof, wallShade } from '../painter';
import { DARK, TILE, WD } from '../palettes';
import { crate, lantern, pot, sign } from '../pieces';
import { door, frameWall, glass } from '../walls';
import { mailBox } from './houses';

/** The nose of an old engine that looks out of the dark shed; `cx` is its middle. */
function engineNose(x: Ctx, cx: number, G: number): void {
  R(x, cx - 2, G - 23, 5, 5, '#1c2a28');
  R(x, cx - 3, G - 24, 7, 1, '#c8a050');
  R(x, cx - 2, G - 22, 1, 4, '#4a6a60');
  // The boiler's front is built from shrinking ellipses, and the lighter inner ones shift up and
  // to the left, which makes it look round and lit from there.
  ell(x, cx, G - 12, 8, 7, '#16261f');
  ell(x, cx, G - 12, 7, 6, '#2e5a48');
  ell(x, cx - 1, G - 13, 5, 4, '#3a6c56');
  ell(x, cx - 2, G - 14, 3, 2, '#4e8670');
  for (const r of [G - 15, G - 9]) R(x, cx + 3, r, 5, 1, '#c8a050');
  ell(x, cx, G - 12, 2, 1, '#c8a050');
  R(x, cx - 1, G - 12, 2, 1, '#ffe8a0');
  // Paired parts are three pixels wide and are given by their left edge. To mirror one that starts
  // at cx + 9, start at cx − 11: the two then cover cx + 9 to cx + 11 and cx − 11 to cx − 9.
  // Buffers and wheels follow the same rule.
  for (const lampX of [cx - 11, cx + 9]) {
    R(x, lampX, G - 10, 3, 3, '#c8a050');
    P(x, lampX + 1, G - 9, '#fff6d8');
  }
  R(x, cx - 13, G - 7, 27, 1, '#8a929c');
  R(x, cx - 13, G - 6, 27, 2, '#c8343e');
  R(x, cx - 13, G - 5, 27, 1, '#8a2430');
  for (const buffer of [cx - 9, cx + 7]) R(x, buffer, G - 6, 3, 2, '#c8ccd4');
  R(x, cx - 1, G - 5, 3, 2, '#4a4e58');
  for (const wheel of [cx - 8, cx + 6]) R(x, wheel, G - 4, 3, 3, '#4a4e58');
}

export const depot: Painter = (x, X, G, _S, L) => {
  boards(x, X, G - 32, 86, 32, '#5a4234', 4);
  for (const r of [G - 17, G - 1]) R(x, X, r, 86, 1, '#3e2c22');
  wallShade(x, X, G - 31, 86, 30);
  tinRoof(x, X + 43, G - 42, 9, 52, 94, TILE.tin);
  R(x, X + 30, G - 46, 26, 4, '#4a362a');
  // Six panes of three pixels with a gap of one between them; the last covers X + 52 to X + 54 and
  // stays inside the raised ridge.
  for (let c = X + 32; c < X + 55; c += 4) {
    R(x, c, G - 45, 3, 2, '#6a7c94');
    P(x, c, G - 45, '#9ab0c8');
  }
  R(x, X + 28, G - 47, 30, 1, TILE.tin[3]);
  // The gate is painted from the outside in: frame, dark opening, then a slightly lighter inside.
  // The engine has to follow, or the dark would cover it.
  R(x, X + 24, G - 30, 38, 30, WD.d);
  R(x, X + 24, G - 30, 38, 1, WD.l);
  R(x, X + 26, G - 28, 34, 28, '#1a1618');
  R(x, X + 28, G - 26, 30, 24, '#241e20');
  // X + 43 is the middle of the opening, which runs from X + 26 to X + 59. The engine's beam, 27
  // wide, takes X + 30 to X + 56 and just fits between the sides.
  engineNose(x, X + 43, G);
  R(x, X + 43, G - 28, 1, 1, '#5a4a40');
  R(x, X + 42, G - 27, 3, 2, '#ffe9a8');
  // Two windows on either side of the gate. `glass` and `lit` get the same rectangle, so that the
  // glow lies exactly on the pane.
  for (const left of [X + 5, X + 66, X + 15, X + 76]) {
    glass(x, left, G - 26, 7, 6);
    lit(L, left, G - 26, 7, 6);
  }
  lamp(L, X + 43, G - 22, 14, '#ffd890');
  sign(x, X + 4, G - 14, 16, 4);
  crate(x, X + 68, G, 6, 5);
  crate(x, X + 75, G, 5, 4);
  R(x, X + 24, G - 1, 38, 1, '#8a8e96');
  for (let c = X + 25; c < X + 62; c += 4) P(x, c, G - 1, '#c8ccd4');
};

export function stovePipe(x: Ctx, X: number, Y: number, h: number): void {
  R(x, X, Y, 3, h, '#4a4e58');
  R(x, X, Y, 1, h, '#7a808c');
  R(x, X - 1, Y, 5, 1, '#2a2a30');
}

/** Vice, hammer and saw before a board of tools, under a lean-to. */
export function workbench(x: Ctx, X: number, G: number, w: number, top: number): void {
  // `top` is a row, not a height. The tools hang at fixed offsets below it: with the workshop's G
  // − 16 they fill rows G − 14 to G − 11 and clear the vice at G − 10. A lower `top` would run
  // them into the bench, and a `w` under 9 would leave one hanging beside the board.
  R(x, X, top, w, G - top - 2, '#7a5c40');
  R(x, X, top, w, 1, '#5a4230');
  R(x, X + 2, top + 2, 1, 4, '#c8ccd4');
  R(x, X + 1, top + 2, 3, 1, '#8a8e96');
  R(x, X + 5, top + 2, 2, 3, '#c8343e');
  P(x, X + 8, top + 2, '#e8c050');
  R(x, X + 8, top + 3, 1, 3, '#c8ccd4');
  R(x, X, G - 8, w, 2, WD.ll);
  R(x, X, G - 8, w, 1, '#d0a878');
  for (const leg of [X + 1, X + w - 2]) R(x, leg, G - 6, 1, 6, WD.d);
  R(x, X + 2, G - 10, 3, 2, '#5a6a78');
  P(x, X + 2, G - 10, '#9aaab8');
  R(x, X + 7, G - 9, 2, 1, '#e8a030');
}

export function oilDrum(x: Ctx, X: number, G: number): void {
  R(x, X, G - 7, 5, 7, '#3a6a9a');
  R(x, X + 1, G - 7, 1, 7, '#6a9ac8');
  R(x, X + 4, G - 7, 1, 7, '#2a4a72');
  // The hoops come after the upright light and dark strips and cut across them; the top one is
  // pale, as the rim of the lid.
  for (const r of [G - 7, G - 4, G - 1]) R(x, X, r, 5, 1, r === G - 7 ? '#7aaad4' : '#2a4a72');
}

export const workshop: Painter = (x, X, G, _S, L) => {
  // The pipe comes first because its foot reaches below G − 24, where the roof starts; the roof is
  // then painted over it.
  stovePipe(x, X + 22, G - 32, 10);
  boards(x, X, G - 20, 28, 20, WD.m);
  R(x, X, G - 1, 28, 1, WD.d);
  wallShade(x, X, G - 18, 28, 17);
  workbench(x, X + 28, G, 11, G - 16);
  shade(x, X + 28, G - 16, 11, 2, 0.35);
  tinRoof(x, X + 14, G - 24, 4, 24, 34, TILE.tin);
  evenTips(x, X + 14, G - 24, 4, 34);
  R(x, X + 28, G - 18, 12, 1, TILE.tin[3]);
  R(x, X + 28, G - 17, 12, 1, TILE.tin[0]);
  R(x, X + 39, G - 16, 1, 16, WD.d);
  door(x, X + 4, G - 12, 9, 11);
  glass(x, X + 16, G - 15, 7, 5);
  lit(L, X + 16, G - 15, 7, 5);
  oilDrum(x, X - 4, G);
  lamp(L, X + 33, G - 14, 8, '#ffd090');
  // Smoke starts over the middle of the pipe, which covers X + 22 to X + 24, one row above its cap
  // at G − 32.
  L.smoke = [X + 23, G - 33];
};

/** A board tank with two iron hoops. */
export function tank(x: Ctx, X: number, Y: number, w: number, h: number): void {
  boards(x, X, Y, w, h, WD.l, 2);
  R(x, X + 2, Y, 3, h, WD.ll);
  // The two shades overlap, so the outermost three columns are darkened twice and the tank seems
  // to curve away. The hoops are painted later and keep their full colour.
  shade(x, X + w - 7, Y, 7, h, 0.16);
  shade(x, X + w - 3, Y, 3, h, 0.2);
  for (const r of [Y + 4, Y + h - 4]) {
    R(x, X, r, w, 1, '#3a3a42');
    R(x, X + 2, r, 4, 1, '#7a808c');
  }
  R(x, X, Y + h - 1, w, 1, WD.d);
}

export const waterTower: Painter = (x, X, G) => {
  // Each pair runs once from left to right and once back, which gives two crosses, one above the
  // other. The legs are painted afterwards and cover the ends.
  for (const [a, b] of [
    [X + 3, X + 18],
    [X + 18, X + 3],
  ]) {
    line(x, a, G - 23, b, G - 13, WD.d);
    line(x, a, G - 12, b, G - 2, WD.d);
  }
  for (const leg of [2, 7, 12, 17]) {
    R(x, X + leg, G - 24, 2, 24, WD.m);
    R(x, X + leg, G - 24, 1, 24, WD.ll);
  }
  R(x, X + 1, G - 13, 19, 1, WD.l);
  // Sixteen rows from G − 40 end at G − 25, so the tank rests directly on the legs, which begin at
  // G − 24.
  tank(x, X, G - 40, 22, 16);
  tinRoof(x, X + 11, G - 44, 4, 6, 26, TILE.tin);
  R(x, X + 22, G - 30, 4, 2, '#6a707c');
  R(x, X + 22, G - 30, 4, 1, '#9aa0ac');
  R(x, X + 24, G - 28, 2, 3, '#5a606c');
};

function clock(x: Ctx, cx: number, cy: number): void {
  ell(x, cx, cy, 3, 3, DARK);
  ell(x, cx, cy, 2, 2, '#fbfaf4');
  // Three pixels up from the centre and one to the right: the hands stand at three o'clock.
  R(x, cx, cy - 2, 1, 3, DARK);
  P(x, cx + 1, cy, DARK);
}

function notices(x: Ctx, X: number, G: number): void {
  for (const [left, face, ink] of [
    [X + 40, '#f0c840', '#c8343e'],
    [X + 46, '#a8d4ec', '#3a6a9a'],
  ] as const) {
    R(x, left, G - 20, 5, 7, face);
    R(x, left + 1, G - 19, 3, 2, ink);
    R(x, left + 1, G - 15, 3, 1, '#5a5048');
  }
  R(x, X + 40, G - 12, 12, 8, WD.d);
  R(x, X + 41, G - 11, 10, 6, '#f4f0e6');
  R(x, X + 41, G - 11, 10, 1, '#3a5a9a');
  for (const r of [G - 9, G - 7]) for (let c = 0; c < 9; c += 3) R(x, X + 42 + c, r, 2, 1, '#5a5a66');
}

/** The station's name on a white board that leans on the eave. */
function eaveBoard(x: Ctx, X: number, Y: number): void {
  R(x, X, Y, 25, 9, '#fbfaf4');
  R(x, X, Y + 8, 25, 1, '#c8c4b8');
  jpDraw(x, '山里駅', X + 1, Y + 1, '#26324a', 7);
}

export const ticketOffice: Painter = (x, X, G, _S, L) => {
  footing(x, X, G, 58);
  frameWall(x, X, G - 26, 58, 24);
  boards(x, X, G - 9, 58, 7, '#5e4230');
  R(x, X, G - 10, 58, 1, WD.l);
  wallShade(x, X, G - 25, 58, 23);
  tiledRoof(x, X + 29, G - 35, 8, 40, 66, TILE.gray);
  door(x, X + 22, G - 15, 14, 13);
  glass(x, X + 5, G - 17, 10, 6);
  // Bars on every second column are laid over the pane, so they must follow `glass`.
  for (let c = 0; c < 10; c += 2) R(x, X + 5 + c, G - 17, 1, 6, '#c8b088');
  R(x, X + 3, G - 11, 14, 2, WD.ll);
  R(x, X + 3, G - 11, 14, 1, '#d0a878');
  lit(L, X + 5, G - 17, 10, 6);
  clock(x, X + 29, G - 21);
  notices(x, X, G);
  // One lit area spans both posters that `notices` puts up: X + 40 to X + 50, rows G − 20 to G −
  // 14.
  lit(L, X + 40, G - 20, 11, 7);
  // The board starts on the roof's own first row, so it has to be painted after the roof. At 25
  // wide from X + 17, its middle is X + 29, that of the building.
  eaveBoard(x, X + 17, G - 35);
  lantern(x, X + 17, G - 24, '#f0d498');
  lamp(L, X + 18, G - 21, 8, '#ffd890');
  mailBox(x, X + 52, G - 6, 4, 6);
};

export const waitingRoom: Painter = (x, X, G, { sn }, L) => {
  boards(x, X, G - 20, 38, 20, WD.l);
  R(x, X, G - 1, 38, 1, WD.d);
  wallShade(x, X, G - 19, 38, 18);
  R(x, X + 11, G - 16, 20, 15, WD.d);
  R(x, X + 12, G - 15, 18, 14, '#54402e');
  // The shade falls on the back wall before the notice, picture and bench are added, so these stay
  // bright.
  shade(x, X + 12, G - 15, 18, 3, 0.35);
  R(x, X + 12, G - 2, 18, 1, '#a08058');
  R(x, X + 13, G - 13, 6, 4, '#f4f0e6');
  for (const r of [G - 12, G - 10]) R(x, X + 14, r, 4, 1, '#5a5a66');
  R(x, X + 23, G - 13, 4, 5, '#7ab8e0');
  R(x, X + 23, G - 10, 4, 2, '#4e8a3a');
  R(x, X + 14, G - 6, 14, 2, WD.ll);
  R(x, X + 14, G - 6, 14, 1, '#d0a878');
  // The legs fill the two rows between the seat and the floor strip at G − 2.
  for (const leg of [X + 15, X + 26]) R(x, leg, G - 4, 1, 2, WD.d);
  glass(x, X + 3, G - 15, 6, 6);
  lit(L, X + 3, G - 15, 6, 6);
  glass(x, X + 32, G - 15, 3, 6);
  tiledRoof(x, X + 19, G - 25, 4, 28, 44, TILE.blue);
  pot(x, X + 3, G, sn, 1);
  pot(x, X - 3, G, sn, 0);
  lamp(L, X + 21, G - 12, 12, '#ffd8a0');
};
