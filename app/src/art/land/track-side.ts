// What belongs to the line itself: telegraph poles, the post of a level crossing, a halt that trains run through, tufts of grass.
import { get, hash, mk } from '../kit';
import { ell, line, P, R } from '../pixels';
import { recent } from '../recent';
import type { Ctx, Surface } from '../surface';
import { floor, round } from './brush';
import { pal } from './palette';
import type { LightKind } from './types';

const poles = recent<Surface>(4);

/** A telegraph pole; its wires hang from column 7, a row below the top. */
export const pole = (h: number): Surface =>
  poles.get(String(h), () => {
    // The height alone is the key, as nothing else changes the picture. Arms and box are placed
    // from the top and only the shaft grows; the box ends on row 14, so `h` should be at least 15.
    const picture = mk(15, h);
    const x = picture.getContext();
    R(x, 7, 0, 2, h, '#5a4636');
    R(x, 7, 0, 1, h, '#7a6048');
    R(x, 0, 2, 15, 2, '#3a2e24');
    R(x, 2, 7, 11, 1, '#3a2e24');
    for (const insulator of [1, 4, 10, 13]) P(x, insulator, 1, '#e8e8f0');
    for (const insulator of [3, 11]) P(x, insulator, 6, '#e8e8f0');
    R(x, 4, 12, 4, 3, '#8a8a94');
    R(x, 4, 12, 4, 1, '#a8a8b2');
    return picture;
  });

const YELLOW = '#f4d020';
const BLACK = '#2a2a30';

/**
 * Lowered, the bar lies on row 21 and reaches the picture's right edge. Raised, it climbs 14 rows
 * from row 20 to row 7 and moves a column to the right every four rows, from 6 to 9, while its
 * colour changes every two.
 */
function barrier(x: Ctx, down: boolean): void {
  if (down) {
    R(x, 6, 21, 18, 1, YELLOW);
    for (let X = 7; X < 24; X += 4) R(x, X, 21, 2, 1, BLACK);
  } else for (let i = 0; i < 14; i++) P(x, 6 + (i >> 2), 20 - i, (i >> 1) % 2 ? BLACK : YELLOW);
}

/** The post of a level crossing behind the rails. `lampOn`: 0 none, 1 the left lamp, 2 the right one. */
export const crossPost = (lampOn: number, down: boolean | number): Surface =>
  get(`land|xing|${lampOn}|${down ? 1 : 0}`, 24, 30, (x) => {
    for (let y = 6; y < 30; y++) R(x, 4, y, 2, 1, (y >> 1) % 2 ? YELLOW : BLACK);
    // The black cross lies one row below the yellow one and is painted first, so that it remains
    // as a dark lower edge.
    line(x, 0, 2, 10, 8, BLACK);
    line(x, 0, 8, 10, 2, BLACK);
    line(x, 0, 1, 10, 7, YELLOW);
    line(x, 0, 7, 10, 1, YELLOW);
    R(x, 0, 10, 11, 1, BLACK);
    // Lamps count from 1, so a `lampOn` of 0 matches neither, and both are never lit together.
    [2, 8].forEach((cx, i) => {
      ell(x, cx, 12, 2, 2, '#1a1a20');
      ell(x, cx, 12, 1, 1, lampOn === i + 1 ? '#ff3a2a' : '#5a1a1a');
    });
    R(x, 3, 16, 4, 3, BLACK);
    P(x, 4, 17, '#ffffff');
    barrier(x, Boolean(down));
    // The box goes on after the barrier and hides the end where the bar is hinged, raised or
    // lowered.
    R(x, 5, 20, 3, 3, '#3a3a42');
  });

/**
 * The posts end on row 24, since the platform's surface begins on row 25. Shelter and drinks
 * machine keep to the same row.
 */
function nameBoard(x: Ctx, nx: number): void {
  R(x, nx + 2, 16, 1, 9, '#5a5a64');
  R(x, nx + 13, 16, 1, 9, '#5a5a64');
  R(x, nx, 10, 16, 6, '#3a3a42');
  R(x, nx + 1, 11, 14, 4, '#f4f4f0');
  R(x, nx + 4, 12, 8, 1, '#3a3a42');
  R(x, nx + 1, 14, 14, 1, '#3a7ac8');
}

/**
 * `sx` is the left post, not the left edge: the roof reaches from `sx - 2` to `sx + 35`, and
 * whatever stands beside the shelter has to allow for that.
 */
function shelter(x: Ctx, sx: number, snowy: boolean): void {
  R(x, sx + 2, 12, 30, 13, '#e8e2d2');
  for (const X of [sx + 7, sx + 21]) {
    R(x, X - 1, 13, 8, 5, '#8a8478');
    R(x, X, 14, 6, 3, '#c8d8e0');
  }
  R(x, sx + 9, 21, 16, 1, '#8a5a3a');
  R(x, sx + 10, 22, 1, 3, '#5a3e2a');
  R(x, sx + 23, 22, 1, 3, '#5a3e2a');
  R(x, sx, 11, 1, 14, '#5a5a64');
  R(x, sx + 33, 11, 1, 14, '#5a5a64');
  R(x, sx - 2, 9, 38, 2, '#6a4a3a');
  R(x, sx - 2, 9, 38, 1, '#8a6a4a');
  R(x, sx - 1, 11, 36, 1, '#4a3428');
  if (snowy) R(x, sx - 2, 8, 38, 1, '#ffffff');
}

function drinks(x: Ctx, X: number): void {
  R(x, X, 17, 6, 8, '#e8eef4');
  R(x, X + 1, 18, 4, 3, '#8ac0e8');
  P(x, X + 1, 19, '#e84848');
  P(x, X + 2, 19, '#f8c848');
  P(x, X + 4, 19, '#48a8e8');
  R(x, X + 1, 23, 4, 1, '#3a3a42');
}

const FLOWERS = ['#e84860', '#f8d040', '#ffffff'];
/**
 * The picture and `stationPassLights` both take their places from these two functions, so the glow
 * stays on the lamps only if both are given the same `w`.
 */
const lamps = (w: number) => [round(0.08 * w), round(0.88 * w)];
const shelterAt = (w: number) => round(0.35 * w);

/** A small halt without staff that the train runs through, `w` columns wide. */
export const stationPass = (season: string, w: number): Surface =>
  get(`land|spass|${season}|${w}`, w, 30, (x) => {
    const { snow } = pal(season);
    R(x, 0, 25, w, 4, '#a8a29a');
    R(x, 0, 25, w, 1, '#d8d2c4');
    // Of the odd columns every third is left out: 1 and 3 are painted, 5 is not, then 7 and 9.
    // This breaks the yellow line into short dashes.
    for (let X = 1; X < w; X += 2) if (X % 6 !== 5) P(x, X, 26, '#e8d84a');
    // The snow lies on row 24 and is painted before the furniture, whose feet then stand in it.
    if (snow) R(x, 0, 24, w, 1, '#f4f8fc');
    const sx = shelterAt(w);
    shelter(x, sx, snow);
    nameBoard(x, round(0.12 * w));
    for (const lamp of lamps(w)) {
      R(x, lamp, 9, 1, 16, '#4a4a54');
      R(x, lamp - 1, 8, 3, 1, '#4a4a54');
      R(x, lamp - 1, 9, 3, 1, '#f4f0d0');
    }
    // The machine's glow is set apart from this, at `shelterAt(w) + 43`; move both together.
    drinks(x, sx + 40);
    if (snow) return;
    // The last flower stands at `sx + 77`, so a halt needs at least 120 columns to show them all:
    // at 120, `sx` is 42 and the flower is on column 119.
    for (let i = 0; i < 10; i++) {
      const X = sx + 50 + 3 * i;
      P(x, X, 24, '#4a8a3a');
      P(x, X, 23, FLOWERS[i % 3]);
    }
  });

/** What glows there at night. */
export const stationPassLights = (w: number): [x: number, y: number, kind: LightKind][] => [
  ...lamps(w).map((x): [number, number, LightKind] => [x, 9, 'lamp']),
  [shelterAt(w) + 43, 19, 'vend'],
  [shelterAt(w) + 17, 13, 'win'],
];

function pampas(x: Ctx): void {
  for (let i = 0; i < 4; i++) {
    // Stalks rise from columns 2, 4, 6 and 8 to tips on 1, 4, 5 and 8: by turns one leans left and
    // one stands straight.
    const tip = 1 + 2 * i + (i % 2);
    line(x, 2 + 2 * i, 8, tip, 1, '#c8b47a');
    P(x, tip, 0, '#f0e4c0');
    P(x, tip, 1, '#e8d8a8');
    P(x, tip + 1, 1, '#f0e4c0');
  }
}

/** A tuft on the sprite's lowest row; variant 1 flowers, and 2 and 3 are the season's own. */
export const tuft = (season: string, v: number): Surface =>
  get(`land|tuft|${season}|${v}`, 9, 9, (x) => {
    const { g, gD, gL, fl, snow } = pal(season);
    if (season === 'autumn' && v === 2) {
      pampas(x);
      return;
    }
    const [c0, c1, c2] = snow ? ['#dfe8f2', '#ffffff', '#c8d4e2'] : [gD, g, gL];
    for (let k = 0; k < 5; k++) {
      // The variant is part of the hash and the season is not, so a variant keeps its blades all
      // year and changes only colour. A hash of 0.5 gives `h` = 5: the blade fills rows 4 to 8 and
      // its bent tip is on row 3.
      const h = 3 + floor(5 * hash(3.7 * k + v));
      R(x, 1 + 2 * k, 9 - h, 1, h, k % 2 ? c0 : c1);
      P(x, 1 + 2 * k + (k % 2 ? 1 : -1), 8 - h, c2);
    }
    // The remainder lets a short list serve all three flowers: two colours give the first, the
    // second and the first again. An empty list has to be kept out, as there is nothing to take.
    if (v === 1 && fl.length) {
      P(x, 3, 3, fl[0]);
      P(x, 6, 4, fl[1 % fl.length]);
      P(x, 2, 5, fl[2 % fl.length]);
    }
    // Variant 3 adds to the grass already painted, and in seasons without a branch below it stays
    // plain grass.
    if (v !== 3) return;
    if (season === 'autumn') {
      R(x, 4, 5, 1, 4, '#6a8a3a');
      P(x, 3, 3, '#e8323a');
      P(x, 4, 4, '#e8323a');
      P(x, 5, 3, '#e8323a');
    } else if (season === 'rainy') {
      ell(x, 4, 4, 3, 2, '#7a9ae8');
      for (const [X, y] of [
        [2, 3],
        [5, 4],
        [4, 2],
      ])
        P(x, X, y, '#b8c8f8');
      P(x, 3, 5, '#9a7ad8');
      P(x, 6, 3, '#9a7ad8');
    }
  });
