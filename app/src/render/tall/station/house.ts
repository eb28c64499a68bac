// The station house of the tall picture: plaster over boards, a sliding door, two lattice windows, the name under the eave, and a roof
// of tiles that stands whole or holed. Lamps, shadows and taps of other painters rely on where its door and windows are.
import { jpDraw } from '../../../art/japanese/font';
import { hash, round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { SeasonPalette } from '../../../art/sky';
import { shade, wallShade } from '../../../art/station/painter';
import { snowOn } from '../../../art/station/snow';
import { type Ctx, Surface } from '../../../art/surface';
import { CONFIG } from '../../../core/config';
import type { Rect } from '../../traces';

const DOOR = CONFIG.LAYOUT.stationX - 7;

function walls(x: Ctx): void {
  R(x, 2, 157, 62, 3, '#8a8478');
  R(x, 2, 157, 62, 1, '#a8a296');
  for (let c = 9; c < 62; c += 8) P(x, c, 158 + (c % 2), '#746e64');
  R(x, 3, 128, 60, 18, '#efe4c8');
  for (let i = 0; i < 26; i++)
    P(x, 4 + Math.floor(57 * hash(2.1 * i)), 131 + Math.floor(13 * hash(3.7 * i)), '#e4d6b4');
  R(x, 3, 146, 60, 11, '#6a4630');
  for (let c = 5; c < 62; c += 3) R(x, c, 146, 1, 11, '#573824');
  R(x, 3, 156, 60, 1, '#4e321e');
  for (let c = 3; c < 62; c += 15) {
    R(x, c, 128, 2, 29, '#5a3a26');
    R(x, c, 129, 1, 28, '#74503a');
  }
  R(x, 62, 128, 2, 29, '#4a2e1e');
  R(x, 3, 128, 60, 1, '#4e321e');
  R(x, 3, 145, 60, 1, '#4e321e');
  wallShade(x, 3, 128, 60, 29);
}

/** By day a pane shows the sky, and under the eave the dark of the room. */
function skyInGlass(x: Ctx, left: number, top: number, w: number, h: number): void {
  R(x, left, top, w, h, '#6c94b8');
  R(x, left, top, w, 2, '#46607c');
  R(x, left, top + h - 3, w, 3, '#8cb4d2');
  // A cloud drifts through it.
  for (let i = 0; i < h - 2; i++) {
    const c = round(0.7 * w + 1 - 0.6 * i);
    if (c >= 0 && c < w - 1) R(x, left + c, top + 2 + i, 2, 1, '#c4dcec');
  }
}

function slidingDoor(x: Ctx): void {
  R(x, DOOR, 134, 14, 23, '#4a2e1e');
  R(x, DOOR + 1, 135, 5, 21, '#7a5236');
  R(x, DOOR + 7, 135, 6, 21, '#7a5236');
  for (const left of [DOOR + 2, DOOR + 8]) {
    skyInGlass(x, left, 136, 4, 12);
    R(x, left, 141, 4, 1, '#5a3a26');
    R(x, left, 149, 4, 6, '#8e6444');
    R(x, left, 149, 4, 1, '#a87c58');
  }
  R(x, DOOR + 6, 135, 1, 21, '#5a3a26');
  R(x, DOOR + 7, 146, 1, 2, '#d8b860');
  // The sill is worn by many feet.
  R(x, DOOR - 1, 157, 16, 1, '#c0baac');
}

function timetable(x: Ctx): void {
  R(x, 5, 133, 6, 9, '#f4f0e4');
  R(x, 5, 133, 6, 1, '#3a5a9a');
  for (const r of [135, 137, 139]) R(x, 6, r, 3, 1, '#9a9a98');
  R(x, 5, 142, 6, 1, '#b8ac90');
}

function latticeWindow(x: Ctx, left: number): void {
  R(x, left - 1, 132, 12, 12, '#5a3a26');
  skyInGlass(x, left, 133, 10, 10);
  R(x, left + 4, 133, 1, 10, '#5a3a26');
  R(x, left, 138, 10, 1, '#5a3a26');
  R(x, left - 2, 144, 14, 1, '#8a6a4a');
}

/** The board with the station's name, over the door. */
export const OVER_DOOR: Rect = [9, 128, 28, 10];

function nameUnderTheEave(x: Ctx): void {
  const [left, top, w, h] = OVER_DOOR;
  R(x, left, top, w, h, '#2a2222');
  R(x, left + 1, top + 1, w - 2, h - 2, '#f6f0e2');
  R(x, left + 1, top + h - 2, w - 2, 1, '#dcd2bc');
  jpDraw(x, '山里駅', left + 2, top + 1, '#1a1a24', 7);
}

/** The house without its roof, which lies on what may hang on the walls. */
export function houseWalls(x: Ctx): void {
  walls(x);
  timetable(x);
  slidingDoor(x);
  latticeWindow(x, 36);
  latticeWindow(x, 49);
  nameUnderTheEave(x);
}

function tiles(x: Ctx): void {
  for (let r = 108; r <= 126; r++) {
    const u = (r - 108) / 18;
    const left = round(14 - 16 * u);
    const w = round(52 + 16 * u) - left;
    const seam = (r - 108) % 3 === 0;
    R(x, left, r, w, 1, seam ? '#3a4258' : '#4e5872');
    if (seam) continue;
    const shift = Math.floor((r - 108) / 3) % 2;
    for (let c = left + 1 + shift; c < left + w - 1; c += 3) P(x, c, r, '#626e8c');
    // The sun stands on the left.
    shade(x, left + w - round(0.24 * w), r, round(0.24 * w), 1, 0.16);
  }
  for (const r of [109, 112, 115]) for (let c = 16; c < 30; c += 6) R(x, c - (r - 109), r, 2, 1, '#7c88a8');
}

function ridgeAndEave(x: Ctx): void {
  R(x, -2, 126, 70, 2, '#262a38');
  R(x, -2, 127, 70, 1, '#1a1d28');
  for (let c = 0; c < 66; c += 4) P(x, c, 126, '#4a5268');
  R(x, 14, 106, 38, 3, '#2e3446');
  R(x, 14, 106, 38, 1, '#5a6684');
  for (const end of [12, 51]) {
    R(x, end, 105, 3, 4, '#2e3446');
    R(x, end, 105, 3, 1, '#5a6684');
  }
}

const HOLES = [
  [22, 113, 5, 3],
  [36, 118, 4, 2],
  [44, 111, 3, 2],
  [16, 121, 6, 2],
] as const;

function holes(x: Ctx): void {
  for (const [left, top, w, h] of HOLES) {
    R(x, left, top, w, h, '#1a1620');
    // A rafter shows, and the tiles around are loose.
    R(x, left + (w >> 1), top, 1, h, '#3e2e26');
    R(x, left, top + h, w - 1, 1, '#2e3446');
  }
  R(x, 28, 120, 8, 4, '#3a68b8');
  R(x, 28, 120, 8, 1, '#5a8ad8');
  R(x, 31, 121, 1, 3, '#2c5296');
  P(x, 27, 124, '#c8ccd4');
  P(x, 36, 124, '#c8ccd4');
  for (const [c, r] of [
    [21, 116],
    [40, 120],
    [48, 113],
  ]) {
    R(x, c, r, 2, 1, '#a0583a');
  }
  P(x, 19, 125, '#a0583a');
  P(x, 43, 125, '#626e8c');
}

/** The house with its roof, as far as its eaves reach. */
const [TOP, W, H] = [100, 70, 60];

/** It lies as on the village's roofs. */
function roofSnow(x: Ctx): void {
  const house = new Surface(W, H);
  house.getContext().drawImage((x as Ctx & { canvas: Surface }).canvas, 0, TOP, W, H, 0, 0, W, H);
  snowOn(house);
  x.drawImage(house, 0, TOP);
}

export function houseRoof(x: Ctx, sn: SeasonPalette, season: string, whole: boolean): void {
  tiles(x);
  ridgeAndEave(x);
  if (whole) R(x, 15, 109, 36, 1, '#727ea0');
  else holes(x);
  if (sn.snow) roofSnow(x);
  if (season !== 'autumn') return;
  for (const [c, r, colour] of [
    [9, 119, '#e2482a'],
    [33, 114, '#f07a2c'],
    [52, 122, '#f6aa3a'],
  ] as const) {
    R(x, c, r, 2, 1, colour);
    P(x, c + 1, r - 1, colour);
  }
}
