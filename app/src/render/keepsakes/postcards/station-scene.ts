// The home station's print: mountains under the first light, cedars, the wooden house and the green train.
import { hash } from '../../../art/kit';
import { R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { roofBand } from '../../town/landmarks';
import { BARK, kasumi, MIST, ridge, UK, ukMount, ukSky } from './strokes';

const { floor, round } = Math;

function mountains(x: Ctx, w: number): void {
  ukMount(x, w, 50, 40, 36, 60, '#6a7a9a', '#7a8aaa');
  ukMount(x, w, 50, 120, 30, 56, '#5a6a8a');
  // The snow keeps to columns within 11 of the peak at 40, where ridge is never null, and its
  // lower edge is ragged because the depth runs through 4, 5 and 6. The nearer mountain begins
  // only at column 65, so it gets none.
  for (let X = 30; X <= 51; X++) R(x, X, ridge(X, 50, 40, 36, 60)!, 1, 4 + (X % 3), UK.snow);
  kasumi(x, 0, 90, 42, 4, UK.pink);
  kasumi(x, 80, 160, 50, 3, MIST);
  ukMount(x, w, 64, 100, 16, 80, UK.green, UK.greenL);
}

function cedars(x: Ctx): void {
  for (let i = 0; i < 10; i++) {
    const [cx, height] = [6 + 16 * i, 14 + floor(8 * hash(2.7 * i))];
    // Rows widen downwards and end on the ground at 64. With a height of 14 the top row is 50, one
    // pixel wide, and the last is 63, from cx - 4 to cx + 4.
    for (let r = 0; r < height; r++) {
      R(x, cx - round(0.3 * r), 64 - height + r, round(0.6 * r) + 1, 1, r % 3 === 2 ? '#2a4a2e' : '#3a5a3a');
    }
  }
}

function house(x: Ctx): void {
  R(x, 18, 46, 30, 18, '#6a4a30');
  R(x, 22, 52, 8, 6, '#f4e8c8');
  R(x, 34, 52, 8, 6, '#f4e8c8');
  roofBand(x, 33, 38, 8, 24, 38, '#7a3a2a');
}

function train(x: Ctx): void {
  for (const [left, w, windows] of [
    [74, 34, [77, 85, 93, 101]],
    [110, 22, [113]],
  ] as const) {
    R(x, left, 54, w, 12, '#3e7a4a');
    R(x, left, 54, w, 4, '#e8e0c8');
    for (const X of windows) R(x, X, 55, 5, 3, '#9ab8d0');
  }
  // The wheels come after both cars, centred on row 66 so that they overlap the car's bottom and
  // the rail in row 67.
  for (const X of [80, 100, 116, 126]) oval(x, X, 66, 2, 2, UK.sumi);
}

export function stationScene(x: Ctx, w: number, h: number): void {
  ukSky(x, w, 0.66 * h, UK.ai, '#f2e6cc', 0.12);
  mountains(x, w);
  cedars(x);
  R(x, 0, 64, w, 4, '#8a7a5a');
  R(x, 0, 68, w, 2, '#5a5a64');
  // The rail shares row 67 with the ground painted from 64, so it has to follow it.
  R(x, 0, 67, w, 1, '#c8ccd4');
  house(x);
  train(x);
  R(x, 0, 70, w, h - 70, '#9aaa6a');
  // Six stripes three rows apart end in row 89, the last of the print.
  for (let i = 0; i < 6; i++) R(x, 0, 74 + 3 * i, w, 1, i % 2 ? '#8a9a5a' : '#aaba7a');
  for (let i = 0; i < 6; i++) oval(x, 140 + floor(14 * hash(i)), 36 + floor(10 * hash(3 * i)), 2, 1, '#e8803a');
  R(x, 148, 40, 2, 30, BARK);
}
