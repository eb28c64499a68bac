// The four village houses at the station in the tall frame.
import { P, R } from '../../pixels';
import type { Ctx } from '../../surface';
import { lamp, lit } from '../lights';
import { boards, evenTips, footing, type Painter, type Settings, tiledRoof, wallShade } from '../painter';
import { TILE, type Tiles, WD } from '../palettes';
import { bicycle, laundry, pot } from '../pieces';
import { door, frameWall, glass, shoji } from '../walls';

/**
 * Paints a village house in one of four variants, chosen by `v`, with its left wall at `X` and its
 * ground line at `G`. The variant sets the look, the width, the number of floors and what stands
 * in the yard. Painting runs from back to front: walls and their shade, door and windows, roofs,
 * then the yard. The picture goes to `x`, while `lit` and `lamp` are given `L` with the places
 * that shine.
 */
interface Look {
  /** Boards of this colour, or plaster between timbers. */
  wall: string | null;
  tiles: Tiles;
}
const LOOKS: readonly Look[] = [
  { wall: WD.m, tiles: TILE.gray },
  { wall: null, tiles: TILE.blue },
  { wall: '#3a3230', tiles: TILE.brown },
  { wall: WD.l, tiles: TILE.gray },
];

export function mailBox(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#c8343e');
  R(x, X, Y, w, 1, '#e85a5a');
  R(x, X, Y, 1, h, '#e85a5a');
  R(x, X + 1, Y + 2, w - 2, 1, '#3a1a1e');
}

export function rainBarrel(x: Ctx, X: number, Y: number): void {
  R(x, X, Y, 5, 6, '#5a6a78');
  R(x, X, Y, 5, 1, '#7a8a98');
  R(x, X, Y + 3, 5, 1, '#46545f');
  R(x, X + 1, Y + 1, 1, 5, '#6c7c8a');
}

function upperFloor(x: Ctx, X: number, G: number, w: number, t: number, tiles: Tiles): void {
  const balcony = X + w - 14;
  tiledRoof(x, X + w / 2, G - 15, 3, w - 2, w + 6, tiles);
  evenTips(x, X + w / 2, G - 15, 3, w + 6);
  shoji(x, X + 4, t + 10, 7, 4, true);
  laundry(x, X + w - 15, t + 7, 12, 0);
  // The rail comes after the laundry, so that it stands in front of whatever hangs that low.
  R(x, balcony, t + 10, 10, 1, WD.ll);
  for (let c = 0; c < 10; c += 2) R(x, balcony + c, t + 11, 1, 4, WD.l);
}

function yard(x: Ctx, X: number, G: number, w: number, v: number, { sn }: Settings): void {
  if (v === 1) {
    pot(x, X + w + 1, G, sn, 1);
    pot(x, X - 3, G, sn, 0);
    bicycle(x, X + 26, G);
  } else if (v === 2) {
    pot(x, X + 15, G, sn, 2);
    mailBox(x, X + w - 6, G - 7, 4, 5);
  } else if (v === 3) {
    pot(x, X + 16, G, sn, 0);
    pot(x, X + 21, G, sn, 1);
    rainBarrel(x, X + w - 4, G - 8);
  } else {
    pot(x, X + 16, G, sn, 2);
    // As far left as the sprite's margin lets the whole wheel show.
    bicycle(x, X - 4, G);
  }
}

export const house: Painter = (x, X, G, S, L, v) => {
  const two = v % 2 === 0;
  const w = v === 2 ? 44 : 38;
  // Even variants have two floors and start 33 rows above the ground, odd ones 22.
  const t = G - (two ? 33 : 22);
  // A variant outside the table gets the first look; `yard` likewise treats it as variant 0.
  const { wall, tiles } = LOOKS[v] ?? LOOKS[0];
  footing(x, X, G, w);
  // The wall stops two rows above `G`, where the footing lies: with `t` = G − 33 it starts at G −
  // 27 and is 25 high.
  const [top, height] = [t + 6, G - 2 - (t + 6)];
  if (wall) boards(x, X, top, w, height, wall);
  else frameWall(x, X, top, w, height);
  wallShade(x, X, t + 8, w, height - 2);
  if (two) wallShade(x, X, G - 11, w, 8);
  door(x, X + 4, G - 11, 10, 9);
  tiledRoof(x, X + 9, G - 14, 2, 10, 14, tiles);
  if (two) {
    // The roof between the floors runs on over the entrance.
    upperFloor(x, X, G, w, t, tiles);
    // This repeats the rectangle of the window that `upperFloor` paints without knowing `L`; move
    // both together.
    lit(L, X + 4, t + 10, 7, 4);
  }
  glass(x, X + 18, G - 10, 8, 5);
  lit(L, X + 18, G - 10, 8, 5);
  if (v === 2) {
    shoji(x, X + 30, G - 10, 8, 5, true);
    lit(L, X + 30, G - 10, 8, 5);
  }
  tiledRoof(x, X + w / 2, t, 6, w - 12, w + 6, tiles);
  evenTips(x, X + w / 2, t, 6, w + 6);
  yard(x, X, G, w, v, S);
  P(x, X + 9, G - 12, '#ffe8b0');
  lamp(L, X + 9, G - 12, 5, '#ffd8a0');
};
