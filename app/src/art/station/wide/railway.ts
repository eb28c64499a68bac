// Waiting room, workshop and water tower in the wide strip.
import { line, map, P, R } from '../../pixels';
import type { SeasonPalette } from '../../sky';
import type { Ctx } from '../../surface';
import { lamp, lantern, lit, room } from '../lights';
import { boards, footing, type Painter, shade, tiledRoof, tinRoof, wallShade } from '../painter';
import { DARK, TILE, WD } from '../palettes';
import { noren, pot } from '../pieces';
import { oilDrum, stovePipe, tank, workbench } from '../tall/railway';
import { door, glass, planks } from '../walls';
import { bench15, chochin, flowerBox, plate, poster } from './pieces';

/** A morning glory winding up a cord. */
function morningGlory(x: Ctx, X: number, G: number, sn: SeasonPalette): void {
  // A season without flowers still gets a bloom, in blue.
  const bloom = sn.flower[0] ?? '#6a8ae8';
  R(x, X, G - 22, 1, 20, '#c8b088');
  // Seven leaves climb the cord three pixels apart, in turn left and right. The smaller of 0 and
  // `side` is the start of a leaf, so that one of its two pixels touches the cord. Even steps have
  // their leaf on the left and a bloom on the right; odd ones stop before the bloom.
  for (let i = 0; i < 7; i++) {
    const y = G - 4 - 3 * i;
    const side = i % 2 ? 1 : -1;
    R(x, X + Math.min(0, side), y, 2, 1, '#447a34');
    P(x, X + side, y - 1, '#5e9a42');
    if (i % 2) continue;
    R(x, X + 1, y - 1, 2, 2, bloom);
    P(x, X + 1, y, '#ffffff');
  }
}

/**
 * The timber frame is one pixel wider than the opening on either side, so `X` means the opening's
 * left edge, not the frame's. Back wall and shade come first, then what hangs there, and the bench
 * in front.
 */
function openFront(x: Ctx, X: number, G: number): void {
  R(x, X - 1, G - 20, 26, 18, WD.d);
  R(x, X, G - 19, 24, 17, '#4a362a');
  shade(x, X, G - 19, 24, 5, 0.3);
  R(x, X, G - 3, 24, 1, '#a08058');
  R(x, X + 1, G - 14, 8, 5, '#f4f0e6');
  R(x, X + 1, G - 14, 8, 1, '#2a5a9a');
  for (const r of [G - 12, G - 10]) for (let c = 2; c < 8; c += 3) R(x, X + c, r, 2, 1, '#5a5a66');
  poster(x, X + 11, G - 15, 4, 7, 3);
  poster(x, X + 18, G - 15, 4, 7, 4);
  bench15(x, X + 2, G - 2, 20);
  // The cushions fall where bench15 would put them: its bench starts at X + 2 and stands on G - 2,
  // which gives X + 3 and row G - 8.
  for (let c = 3; c < 20; c += 5) R(x, X + c, G - 8, 4, 1, '#5a7ab0');
}

export const waitingRoom: Painter = (x, X, G, { sn }, L) => {
  footing(x, X, G, 48);
  boards(x, X, G - 23, 48, 21, WD.l);
  wallShade(x, X, G - 22, 48, 20);
  openFront(x, X + 13, G);
  // Hung after the interior is painted, at the same left edge and width, so the curtain covers the
  // top of the opening.
  noren(x, X + 13, G - 19, 24, 4, '#26406e');
  room(L, X + 13, G - 14, 24);
  glass(x, X + 3, G - 17, 7, 7);
  lit(L, X + 3, G - 17, 7, 7);
  glass(x, X + 40, G - 17, 5, 7);
  lit(L, X + 40, G - 17, 5, 7);
  tiledRoof(x, X + 24, G - 30, 5, 30, 56, TILE.blue);
  // Seven pixels wide, the plate runs from 21 to 27 and so has its middle at 24, like the roof it
  // is painted on.
  plate(x, X + 21, G - 29, 2);
  chochin(x, X + 6, G - 25, '#f4ecd6', '#2a4a7a');
  lantern(L, X + 6, G - 25, 7, '#ffe2a8');
  pot(x, X + 2, G, sn, 1);
  pot(x, X - 4, G, sn, 0);
  flowerBox(x, X + 38, G, 9, sn, 1);
  if (!sn.snow) morningGlory(x, X + 46, G, sn);
};

/** A small wheel on its nail, above the door. */
function spareWheel(x: Ctx, X: number, Y: number): void {
  map(x, ['.ddd.', 'dldld', 'ddhdd', 'dldld', '.ddd.'], { d: '#2e2018', l: WD.ll, h: '#c8ccd4' }, X, Y);
}

export const workshop: Painter = (x, X, G, _S, L) => {
  // Painted before the roof, which then covers the foot of the pipe.
  stovePipe(x, X + 23, G - 36, 11);
  planks(x, X, G - 22, 30, 22, '#6a5a4e', '#54463c');
  R(x, X, G - 1, 30, 1, '#463a32');
  wallShade(x, X, G - 21, 30, 20);
  workbench(x, X + 30, G, 14, G - 18);
  shade(x, X + 30, G - 18, 14, 2, 0.35);
  tinRoof(x, X + 15, G - 27, 5, 26, 38, TILE.tin);
  // The lean-to's roof continues from the wall's right edge at 30 to column 45; the post at 44
  // carries its outer end and leaves the workbench open to view.
  R(x, X + 30, G - 20, 16, 1, TILE.tin[3]);
  R(x, X + 30, G - 19, 16, 1, TILE.tin[1]);
  R(x, X + 30, G - 18, 16, 1, DARK);
  R(x, X + 44, G - 17, 1, 17, WD.d);
  door(x, X + 4, G - 13, 10, 12);
  glass(x, X + 17, G - 16, 8, 6);
  lit(L, X + 17, G - 16, 8, 6);
  oilDrum(x, X - 6, G);
  spareWheel(x, X + 2, G - 19);
  lamp(L, X + 36, G - 15, 9, '#ffd090');
  // One row above the pipe's top at G - 36, so the smoke leaves its mouth.
  L.smoke = [X + 24, G - 37];
};

export const waterTower: Painter = (x, X, G) => {
  // The second pair swaps the ends of the first, which makes a cross in both tiers. The braces
  // come before the legs and pass behind them.
  for (const [a, b] of [
    [X + 3, X + 20],
    [X + 20, X + 3],
  ]) {
    line(x, a, G - 25, b, G - 14, WD.d);
    line(x, a, G - 13, b, G - 2, WD.d);
  }
  for (const leg of [2, 8, 14, 20]) {
    R(x, X + leg, G - 26, 2, 26, WD.m);
    R(x, X + leg, G - 26, 1, 26, WD.ll);
  }
  R(x, X + 1, G - 13, 22, 1, WD.l);
  // Seventeen rows from G - 43 end at G - 27, directly on the legs, whose tops are at G - 26.
  tank(x, X, G - 43, 24, 17);
  tinRoof(x, X + 12, G - 48, 5, 6, 28, TILE.tin);
  R(x, X + 24, G - 33, 5, 2, '#6a707c');
  R(x, X + 24, G - 33, 5, 1, '#9aa0ac');
  R(x, X + 28, G - 31, 1, 6, '#6a707c');
  R(x, X + 2, G - 26, 20, 1, WD.ll);
  // Six rungs, four rows apart from G - 23 to G - 3, laid over the rightmost leg and one pixel
  // past it on both sides.
  for (let r = 0; r < 6; r++) R(x, X + 19, G - 23 + 4 * r, 4, 1, '#c8b088');
};
