// The heart of the station in the wide strip: the ticket office under its big roof, with its name above the porch.
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { type Lights, lamp, lantern, lit } from '../lights';
import { type Painter, shade, tiledRoof, wallShade } from '../painter';
import { DARK, PL, TILE, WD } from '../palettes';
import { noren, pot } from '../pieces';
import { door, frameWall, planks, shoji } from '../walls';
import {
  bench15,
  chochin,
  flowerBox,
  furin,
  kawara15,
  nameBoard,
  plate,
  postBox,
  poster,
  vending,
  wallClock,
} from './pieces';

/**
 * The large parts, from the ground up to the roof; all else in the office is painted over them.
 */
function masses(x: Ctx, X: number, G: number): void {
  // The base is 90 wide under a wall of 86, so it stands out by two at either end.
  R(x, X - 2, G - 2, 90, 2, '#8a867c');
  R(x, X - 2, G - 2, 90, 1, '#a8a49a');
  for (let c = X + 3; c < X + 88; c += 8) P(x, c, G - 1, '#6e6a60');
  // The wall's top beam reaches up behind the eaves.
  R(x, X, G - 36, 86, 2, WD.d);
  frameWall(x, X, G - 34, 86, 22);
  planks(x, X, G - 13, 86, 11, '#4e3a2e', '#3a2a22');
  // This beam lies on row G - 13, where the plastered wall ends and the planks begin, and hides
  // the seam.
  R(x, X, G - 13, 86, 1, WD.l);
  wallShade(x, X, G - 34, 86, 32);
  kawara15(x, X + 43, G - 50, 13, 58, 100, TILE.gray);
  // A small vent in the roof, under a gable of its own.
  for (let r = 0; r < 6; r++) {
    // Each row is four wider than the one above and starts two further left: 3 wide at the top, 23
    // at the bottom, always about X + 43.
    R(x, X + 42 - 2 * r, G - 48 + r, 3 + 4 * r, 1, PL.d);
    // The edges are two wide and move by two each row, so the slopes have no gaps. The left one
    // takes a different roof tone from the right.
    for (const side of [X + 41 - 2 * r, X + 44 + 2 * r]) R(x, side, G - 48 + r, 2, 1, TILE.gray[side < X + 43 ? 3 : 2]);
  }
  // The grille narrows with the gable: seven bars two rows high, and five short ones on top of
  // them in the same columns.
  for (let c = 37; c < 50; c += 2) R(x, X + c, G - 44, 1, 2, WD.d);
  for (let c = 39; c < 48; c += 2) R(x, X + c, G - 45, 1, 1, WD.d);
  R(x, X + 42, G - 49, 3, 1, TILE.gray[3]);
  R(x, X + 30, G - 42, 27, 1, DARK);
}

function porch(x: Ctx, X: number, G: number, L: Lights): void {
  shade(x, X + 31, G - 20, 27, 3, 0.3);
  door(x, X + 34, G - 18, 20, 16);
  for (const post of [X + 31, X + 56]) {
    R(x, post, G - 21, 2, 19, WD.m);
    R(x, post, G - 21, 1, 19, WD.ll);
  }
  tiledRoof(x, X + 44, G - 24, 3, 26, 34, TILE.gray);
  // The board rests on the porch's ridge, so nothing covers its letters.
  nameBoard(x, X + 44, G - 37);
  // The curtain comes after the door and covers its six upper rows, G - 18 to G - 13.
  noren(x, X + 34, G - 18, 20, 6, '#26406e', 'circle');
  for (const left of [X + 28, X + 57]) {
    chochin(x, left, G - 20, '#d8402a', DARK);
    lantern(L, left, G - 20, 9, '#ff5626');
  }
  // The door's light starts at G - 12, just below the curtain, and keeps one column from either
  // side of the door: 18 of its 20.
  L.wins.push([X + 35, G - 12, 18, 9]);
  lamp(L, X + 44, G - 11, 12, '#ffd8a0');
}

function ticketWindow(x: Ctx, X: number, G: number, L: Lights): void {
  // The frame is one larger than the opening on every side; the sill later covers its lowest row.
  R(x, X + 13, G - 22, 15, 11, WD.d);
  R(x, X + 14, G - 21, 13, 9, '#5a4a3a');
  R(x, X + 14, G - 21, 13, 2, '#40342a');
  // Seven bars, seven rows long in an opening of nine, which leaves two rows free above the sill.
  for (let c = 0; c < 13; c += 2) R(x, X + 14 + c, G - 21, 1, 7, '#c8b088');
  R(x, X + 12, G - 12, 17, 2, WD.ll);
  R(x, X + 12, G - 12, 17, 1, '#d0a878');
  shade(x, X + 12, G - 10, 17, 1, 0.3);
  // The whole opening is lit, bars and all.
  lit(L, X + 14, G - 21, 13, 9);
  plate(x, X + 14, G - 26, 4);
  poster(x, X + 13, G - 34, 6, 7, 0);
  poster(x, X + 21, G - 34, 6, 7, 1);
}

/**
 * Y is the sheet's upper edge, not the ground; the dark frame lies one outside it all around.
 */
function timetable(x: Ctx, X: number, Y: number): void {
  R(x, X - 1, Y - 1, 17, 12, DARK);
  R(x, X, Y, 15, 10, '#f8f4ea');
  R(x, X, Y, 15, 2, '#2a5a9a');
  R(x, X + 1, Y, 4, 1, '#f8f4ea');
  for (let r = 0; r < 3; r++) {
    const ink = r === 1 ? '#c8343e' : '#3a3a44';
    R(x, X + 1, Y + 3 + 2 * r, 2, 1, ink);
    // Four entries a line, at 4, 7, 10 and 13; the last ends on the sheet's last column. The
    // middle line is red throughout.
    for (let c = 4; c < 14; c += 3) R(x, X + c, Y + 3 + 2 * r, 2, 1, ink);
  }
}

export const ticketOffice: Painter = (x, X, G, { sn }, L) => {
  // This must come first: it paints wall and roof across the full width and would bury the rest.
  masses(x, X, G);
  // They hang free beside the wall, where the wind finds them.
  for (const at of [X - 4, X + 89]) furin(x, at, G - 35);
  porch(x, X, G, L);
  vending(x, X + 1, G, L);
  ticketWindow(x, X, G, L);
  timetable(x, X + 68, G - 33);
  // The clock follows the timetable, whose frame begins at X + 67, close beside it.
  wallClock(x, X + 64, G - 29);
  shoji(x, X + 63, G - 21, 18, 7, true);
  lit(L, X + 63, G - 21, 18, 7);
  bench15(x, X + 63, G - 2, 20, '#c8504a');
  flowerBox(x, X + 59, G, 4, sn, 0);
  postBox(x, X + 83, G);
  pot(x, X - 5, G, sn, 0);
  // A paper notice at the wall's left end: a golden upper edge and two lines of writing.
  R(x, X + 3, G - 33, 6, 7, '#f4e8c8');
  R(x, X + 3, G - 33, 6, 1, '#e8c040');
  for (const r of [G - 31, G - 29]) R(x, X + 4, r, 4, 1, '#5a4a40');
};
