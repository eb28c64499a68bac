// What people have put up in the fields of the strip: scarecrows, the roadside shrine, a clump of bamboo.
import { hash } from '../../../art/kit';
import { ell, P, R } from '../../../art/pixels';
import { jizo } from '../../../art/station/props';
import type { Ctx } from '../../../art/surface';

/** Its coat ends on row `g`, its post a little below, in a heap of earth or snow. */
export function scarecrow(x: Ctx, X: number, g: number, snow: boolean): void {
  R(x, X, g - 9, 1, 13, '#6a4a2e');
  R(x, X - 2, g + 4, 5, 1, snow ? '#b4c0d4' : '#6a5a34');
  R(x, X - 1, g + 3, 3, 1, snow ? '#ffffff' : '#8a7444');
  R(x, X - 2, g - 6, 5, 4, '#3a5a8a');
  R(x, X - 2, g - 6, 5, 1, '#5a7aac');
  R(x, X - 4, g - 6, 9, 1, '#7a5a3a');
  ell(x, X, g - 8, 1, 1, '#f4efe2');
  R(x, X - 2, g - 9, 5, 1, '#b89a48');
  R(x, X - 1, g - 10, 3, 1, snow ? '#ffffff' : '#e2c870');
}

function torii(x: Ctx, s: number, p: number, snow: boolean): void {
  for (const post of [s + 22, s + 31]) {
    R(x, post, p - 13, 1, 13, '#c8402e');
    P(x, post, p - 1, '#3a2a24');
  }
  R(x, s + 20, p - 15, 14, 2, '#d8523a');
  R(x, s + 20, p - 15, 14, 1, snow ? '#ffffff' : '#5a2a24');
  R(x, s + 21, p - 12, 12, 1, '#c8402e');
}

/** Two jizo and a red gate with its little shrine, on the far side of the path that begins at row `p`. */
export function roadsideShrine(x: Ctx, s: number, p: number, snow: boolean): void {
  x.drawImage(jizo(), s, p - 12);
  x.drawImage(jizo(), s + 10, p - 12);
  R(x, s + 23, p - 3, 8, 3, '#8a867c');
  R(x, s + 23, p - 3, 8, 1, '#a8a49a');
  R(x, s + 24, p - 9, 6, 6, '#a8784a');
  R(x, s + 26, p - 7, 2, 3, '#2a2024');
  R(x, s + 23, p - 10, 8, 2, '#6a6e76');
  R(x, s + 23, p - 10, 8, 1, snow ? '#ffffff' : '#8a8e96');
  torii(x, s, p, snow);
}

export function bambooClump(x: Ctx, b: number, p: number, snow: boolean): void {
  for (let j = 0; j < 6; j++) {
    const top = p - 26 + 3 * (j % 3);
    R(x, b + 2 * j, top, 1, p - top, j % 2 ? '#3e6a34' : '#a4c46c');
    for (let y = top + 4; y < p; y += 5) P(x, b + 2 * j, y, j % 2 ? '#2e5028' : '#6e9446');
  }
  for (let l = 0; l < 10; l++) {
    const [X, y] = [b - 3 + Math.floor(15 * hash(2.3 * l + 1)), p - 27 + Math.floor(17 * hash(3.7 * l))];
    R(x, X, y, 3, 1, snow ? '#e8eef6' : l % 2 ? '#4a7a38' : '#b4d47c');
  }
}
