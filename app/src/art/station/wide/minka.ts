// The village house: four looks for the station's own houses, and for the terraces of the village behind it.
import { wrap } from '../../../core/wrap';
import { mix } from '../../kit';
import { P, R } from '../../pixels';
import type { SeasonPalette } from '../../sky';
import type { Ctx } from '../../surface';
import { type Lights, lantern, lit } from '../lights';
import { boards, footing, type Painter, shade, tiledRoof, wallShade } from '../painter';
import { TILE, type Tiles, WD } from '../palettes';
import { bicycle, laundry, noren, pot } from '../pieces';
import { rainBarrel } from '../tall/houses';
import { door, frameWall, glass, shoji } from '../walls';
import { chochin, postBox } from './pieces';

/** Boards of a colour or plaster between timbers, roof tiles, door curtain. */
const LOOKS: readonly (readonly [string | null, Tiles, string])[] = [
  [WD.m, TILE.gray, '#2a4a7a'],
  [null, TILE.blue, '#7a3a2a'],
  ['#3a3230', TILE.brown, '#3a6a4a'],
  [WD.l, TILE.green, '#5a3a6a'],
];

/**
 * Draws the narrow roof between the storeys first, then what stands above it. Heights hang from
 * `top`, the main roof's upper edge, while the lower roof is measured from the ground.
 */
function upperFloor(x: Ctx, X: number, G: number, w: number, v: number, top: number, tiles: Tiles): void {
  tiledRoof(x, X + w / 2, G - 17, 3, w - 2, w + 8, tiles);
  shoji(x, X + 4, top + 10, 9, 5, true);
  const rail = X + w - 17;
  R(x, rail, top + 12, 13, 1, WD.ll);
  for (let c = 0; c < 13; c += 2) R(x, rail + c, top + 13, 1, 3, WD.l);
  if (v === 0 || v === 2) {
    laundry(x, X + w - 18, top + 8, 14, v);
    return;
  }
  // Reached for an even `v` other than 0 and 2, such as 4: a blind of alternating stripes hangs
  // where the others dry laundry.
  for (let c = 0; c < 9; c++) R(x, X + 16 + c, top + 9, 1, 6, c % 2 ? '#b8985a' : '#c8a868');
  R(x, X + 16, top + 14, 9, 1, '#a08048');
}

function yard(x: Ctx, X: number, G: number, w: number, v: number, sn: SeasonPalette): void {
  if (v === 1) {
    pot(x, X + w + 2, G, sn, 1);
    pot(x, X - 5, G, sn, 0);
    bicycle(x, X + 26, G);
  } else if (v === 2) {
    pot(x, X + 16, G, sn, 2);
    postBox(x, X + w - 7, G);
  } else if (v === 3) {
    pot(x, X + 17, G, sn, 0);
    pot(x, X + 22, G, sn, 1);
    rainBarrel(x, X + w - 4, G - 8);
  } else {
    pot(x, X + 17, G, sn, 2);
    bicycle(x, X - 7, G);
  }
}

export function minka(x: Ctx, X: number, G: number, w: number, v: number, sn: SeasonPalette, L: Lights): void {
  // Parity of the unwrapped `v` sets the height. As there are four looks, wrapping keeps that
  // parity, so a look keeps its number of storeys.
  const two = v % 2 === 0;
  const top = G - (two ? 36 : 24);
  const [wall, tiles, curtain] = LOOKS[wrap(v, 4)];
  footing(x, X, G, w);
  // The wall starts below the roof's seven rows and stops two above the ground, where the footing
  // shows: 24 - 7 - 2 = 15 rows for one storey, 27 for two.
  const height = G - 2 - (top + 7);
  if (wall) boards(x, X, top + 7, w, height, wall);
  else frameWall(x, X, top + 7, w, height);
  wallShade(x, X, top + 9, w, height - 2);
  if (two) {
    wallShade(x, X, G - 12, w, 10);
    upperFloor(x, X, G, w, v, top, tiles);
    // Repeats the rectangle of the paper window in upperFloor; if one moves, the other must follow
    // or the light misses the window.
    lit(L, X + 4, top + 10, 9, 5);
  }
  door(x, X + 4, G - 12, 11, 10);
  noren(x, X + 4, G - 12, 11, 4, curtain, 'circle');
  glass(x, X + 19, G - 11, 9, 5);
  lit(L, X + 19, G - 11, 9, 5);
  // The second window covers columns 31 to 39, so a narrower house has no wall to hold it.
  if (w > 40) {
    shoji(x, X + 31, G - 11, 9, 5, true);
    lit(L, X + 31, G - 11, 9, 5);
  }
  R(x, X + 17, G - 4, w - 19, 2, WD.l);
  R(x, X + 17, G - 4, w - 19, 1, WD.ll);
  shade(x, X + 17, G - 2, w - 19, 1, 0.3);
  tiledRoof(x, X + w / 2, top, 7, w - 14, w + 8, tiles);
  R(x, X + (w >> 1) - 1, top - 4, 3, 2, tiles[0]);
  P(x, X + (w >> 1) - 1, top - 4, mix(tiles[0], '#ffffff', 0.25));
  // Comes after walls and veranda so that pots and bicycles stand in front of them. It tests `v`
  // unwrapped: values outside 1 to 3 get the last arrangement.
  yard(x, X, G, w, v, sn);
  chochin(x, X + 15, G - 15);
  lantern(L, X + 15, G - 15, 6, '#ffd8a0');
}

/**
 * The house with `v` 2 is four pixels wider; its railing, laundry and post box shift along, being
 * measured from the right edge.
 */
export const house: Painter = (x, X, G, { sn }, L, v) => minka(x, X, G, v === 2 ? 50 : 46, v, sn, L);
