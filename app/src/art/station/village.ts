// The village that climbs the hill behind the station: houses, storehouses, sheds, a pagoda and a temple hall. They are
// painted straight into the scene's layer; no two storehouses look alike, because each is varied by where it stands.
import { hash } from '../kit';
import { ell, P, R } from '../pixels';
import { type SeasonPalette, season } from '../sky';
import type { Ctx } from '../surface';
import { type Lights, lamp, noLights } from './lights';
import { shade, tiledRoof, wallShade } from './painter';
import { STONE, TILE, type Tiles } from './palettes';
import { crate } from './pieces';
import { planks, roof } from './walls';
import { minka } from './wide/minka';
import { chochin } from './wide/pieces';

/**
 * A filler adds its lights to `L` and returns nothing; the caller keeps the list. `G` is the row
 * below the lowest painted one, and `v` picks a variant where the filler has any.
 */
type Filler = (x: Ctx, X: number, G: number, sn: SeasonPalette, L: Lights, v: number) => void;
const { floor } = Math;

/** Chequered tiles or charred boards around the foot of a storehouse. */
function skirt(x: Ctx, X: number, G: number, h: number): void {
  const top = G - h;
  // The choice hangs on `X` alone, so a storehouse keeps its foot each time the scene is painted.
  // The features below use other multipliers of `X`, so that they vary apart from each other.
  if (hash(2.9 * X) < 0.6) {
    R(x, X, top, 22, h, '#2e2a2c');
    for (let r = 1; r < h; r += 3) {
      // Rows r = 1, 4, 7 start at columns 1, 2, 1, which staggers the dots.
      for (let c = 1 + (floor(r / 3) % 2); c < 22; c += 3) P(x, X + c, top + r, '#e8e4dc');
    }
    return;
  }
  planks(x, X, top, 22, h, '#2a2422', '#3e3430');
  R(x, X, top, 22, 1, '#4a403a');
}

/** Rain streaks under the eaves, and the plaster flaking off the oldest walls. */
function weathered(x: Ctx, X: number, top: number, h: number, k: number): void {
  for (let s = 0; s < 4; s++) {
    const c = X + 2 + floor(18 * hash(X + 3.3 * s));
    // A streak starts at top + 1 and has at most h - 3 rows, so it ends above the wall's foot.
    R(x, c, top + 1, 1, 2 + floor((h - 4) * hash(s * X + 1)), '#d8d0c0');
  }
  // `k` also sets the wall's height in `kura`, so patches show only on walls of 18 or 19 rows.
  // That leaves room: at h = 18 the patch starts no lower than top + 13 and ends by top + 15.
  if (k <= 0.62) return;
  const left = X + 3 + floor(10 * hash(4.1 * X));
  const y = top + 4 + floor((h - 8) * hash(5.3 * X));
  R(x, left, y, 5, 3, '#b8a888');
  for (const lath of [1, 3]) R(x, left + lath, y, 1, 3, '#8a7a5e');
  P(x, left + 5, y + 1, '#c8bca0');
}

/**
 * Three forms: a triangle of dark pixels, a pale disc with a dark centre, or a plain pale disc. It
 * lies on rows that the roof covers, so it has to be painted after the roof.
 */
function crest(x: Ctx, X: number, top: number): void {
  const kind = floor(3 * hash(7.9 * X));
  if (kind === 0) {
    P(x, X + 11, top - 3, '#2e2a2c');
    P(x, X + 10, top - 2, '#2e2a2c');
    P(x, X + 12, top - 2, '#2e2a2c');
    return;
  }
  ell(x, X + 11, top - 3, 1, 1, '#f4f0e6');
  if (kind === 1) P(x, X + 11, top - 3, '#2e2a2c');
}

const kura: Filler = (x, X, G, _sn, _L, v) => {
  const k = hash(0.37 * X + 1.7 * v);
  const h = 15 + floor(5 * k);
  const foot = 7 + floor(4 * hash(1.3 * X));
  // Everything is measured up from the ground: a foot of 7 to 10 rows and a wall of 15 to 19 put
  // the top 22 to 29 rows above `G`.
  const top = G - foot - h;
  skirt(x, X, G, foot);
  R(x, X, top, 22, h, k > 0.66 ? '#ece6d8' : '#f4f0e6');
  R(x, X, top, 22, 1, '#c8c2b4');
  R(x, X, top, 1, h, '#ffffff');
  R(x, X + 21, top, 1, h, '#d8d4cc');
  weathered(x, X, top, h, k);
  const y = top + 3 + floor(3 * hash(0.7 * X));
  R(x, X + 8, y, 6, 5, '#2e2a2c');
  R(x, X + 9, y + 1, 4, 3, '#4a4448');
  P(x, X + 9, y + 1, '#6a6468');
  // The door hangs on `G` and not on the foot, so with a foot of 7 rows its frame of 8 reaches one
  // row into the plaster. It must follow `skirt` and `weathered`, which would paint over it.
  R(x, X + 7, G - 8, 8, 8, '#4a3a30');
  R(x, X + 8, G - 7, 6, 7, hash(6.1 * X) < 0.5 ? '#5a4636' : '#3a3a3e');
  R(x, X + 11, G - 7, 1, 7, '#2e2622');
  const tiles: Tiles = [TILE.gray, TILE.blue, TILE.brown][floor(3 * hash(3.7 * X + 0.4)) % 3];
  tiledRoof(x, X + 11, top - 6, 5, 16, 28, tiles);
  crest(x, X, top);
};

const shed: Filler = (x, X, G, sn) => {
  planks(x, X, G - 12, 16, 12, '#6a4a30', '#5a3e28');
  shade(x, X, G - 12, 16, 2, 0.28);
  // Snow only swaps the colour of the sheet; the row of ridges below is painted either way.
  R(x, X - 2, G - 15, 20, 3, sn.snow ? '#f2f6fa' : '#8a8e96');
  for (let c = 0; c < 20; c += 2) P(x, X - 2 + c, G - 14, '#6e727a');
  R(x, X + 5, G - 9, 5, 9, '#3a2a20');
  P(x, X + 8, G - 5, '#8a7a60');
  crate(x, X + 17, G, 5, 4);
};

const pagoda: Filler = (x, X, G, _sn, L) => {
  const c = X + 13;
  R(x, X + 3, G - 3, 20, 3, STONE.m);
  R(x, X + 3, G - 3, 20, 1, STONE.l);
  // Five storeys, 9 rows apart, from the bottom up, so that each wall covers the ridge of the roof
  // below it. Walls narrow from 14 to 6 and eaves from 24 to 12.
  for (let f = 0; f < 5; f++) {
    const y = G - 3 - 9 * f;
    const [w, eaves] = [14 - 2 * f, 24 - 3 * f];
    const left = c - (w >> 1);
    R(x, left, y - 6, w, 6, '#f0e8d8');
    shade(x, left + w - 3, y - 6, 3, 6, 0.12);
    for (const post of [left, left + w - 1]) R(x, post, y - 6, 1, 6, '#6a3a26');
    R(x, c - 1, y - 6, 2, 6, '#6a3a26');
    roof(x, c, y - 9, 2, 16 - 2 * f, eaves, TILE.gray);
    P(x, c - (eaves >> 1) - 2, y - 8, TILE.gray[3]);
    P(x, c + (eaves >> 1) + 1, y - 8, TILE.gray[3]);
  }
  const t = G - 51;
  R(x, c, t - 12, 1, 12, '#c8a050');
  for (let r = 2; r <= 10; r += 2) R(x, c - 1, t - r, 3, 1, '#d8b860');
  P(x, c, t - 13, '#ffe27a');
  lamp(L, c, G - 6, 6, '#ffc870');
};

const hall: Filler = (x, X, G, _sn, L) => {
  R(x, X - 1, G - 3, 40, 3, STONE.m);
  R(x, X - 1, G - 3, 40, 1, STONE.l);
  // Its top beam reaches up behind the eaves.
  R(x, X + 2, G - 18, 34, 1, '#6a3a26');
  R(x, X + 2, G - 17, 34, 14, '#e8dcc0');
  wallShade(x, X + 2, G - 17, 34, 14);
  // Six pillars, from X + 2 to X + 32, each two columns wide with its left column lit.
  for (let c = X + 2; c < X + 36; c += 6) {
    R(x, c, G - 17, 2, 14, '#c8402e');
    R(x, c, G - 17, 1, 14, '#e06a4e');
  }
  for (let c = X + 9; c <= X + 29; c += 2) R(x, c, G - 15, 1, 10, '#8a5a3a');
  R(x, X + 9, G - 11, 21, 1, '#8a5a3a');
  R(x, X + 15, G - 6, 8, 3, '#5a3a22');
  R(x, X + 15, G - 6, 8, 1, '#c8a050');
  tiledRoof(x, X + 19, G - 29, 9, 22, 50, TILE.gray);
  R(x, X + 18, G - 32, 3, 2, '#d8b050');
  R(x, X + 18, G - 18, 3, 1, '#3a2a22');
  R(x, X + 18, G - 17, 3, 6, '#c8343e');
  R(x, X + 18, G - 17, 1, 6, '#e85a5a');
  for (const left of [X + 6, X + 28]) {
    chochin(x, left, G - 18);
    lamp(L, left + 2, G - 15, 7, '#ffd890');
  }
};

/**
 * `minka` takes its arguments in another order and needs one number more, hence the wrapper. A Map
 * also keeps inherited object names such as 'toString' from being found.
 */
const FILLERS: ReadonlyMap<string, Filler> = new Map([
  ['minka', (x, X, G, sn, L, v) => minka(x, X, G, 34, v, sn, L)],
  ['kura', kura],
  ['shed', shed],
  ['pagoda', pagoda],
  ['hall', hall],
]);

/** Paints a filler with its left edge at `X` on ground row `G`; a kind that nobody knows paints nothing. */
export function vil15(x: Ctx, kind: string, X: number, G: number, seasonId: string, v = 0, L = noLights()): Lights {
  // For an unknown kind `?.` skips the whole call, so the season is not even looked up. The caller
  // gets back the very `L` it passed, or a fresh one.
  FILLERS.get(kind)?.(x, X, G, season(seasonId), L, v);
  return L;
}
