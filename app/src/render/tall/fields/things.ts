// What people have put up in the fields: the jizo by the path, the rack on which rice dries in autumn, the scarecrow and the pole.
import { ell, P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

export function jizo(ctx: Ctx, snow: boolean): void {
  R(ctx, 9, 220, 7, 2, '#8a867c');
  R(ctx, 9, 220, 7, 1, '#a09c92');
  R(ctx, 10, 212, 5, 8, '#a8a49a');
  R(ctx, 14, 213, 1, 7, '#8e8a80');
  ell(ctx, 12, 210, 2, 2, '#b4b0a6');
  P(ctx, 11, 210, '#4a463e');
  P(ctx, 13, 210, '#4a463e');
  R(ctx, 10, 213, 5, 3, '#d8403a');
  P(ctx, 12, 216, '#d8403a');
  R(ctx, 10, 207, 5, 2, '#d8403a');
  R(ctx, 16, 219, 2, 2, '#f2ead8');
  if (snow) R(ctx, 10, 206, 5, 1, '#ffffff');
}

export function dryingRack(ctx: Ctx): void {
  for (const x of [112, 142]) R(ctx, x, 242, 1, 12, '#6a4a2e');
  for (let x = 112; x <= 140; x += 2) {
    R(ctx, x, 244, 2, 6, x % 4 === 0 ? '#c09a38' : '#d8b048');
    P(ctx, x, 250, '#a8862e');
  }
  R(ctx, 110, 243, 35, 1, '#7a5a3a');
}

export function scarecrow(ctx: Ctx, snow: boolean): void {
  R(ctx, 138, 188, 1, 18, '#6a4a2e');
  R(ctx, 131, 193, 15, 1, '#7a5a3a');
  R(ctx, 135, 193, 7, 7, '#4a6aa0');
  R(ctx, 135, 193, 7, 1, '#6a8ac0');
  R(ctx, 136, 197, 2, 2, '#e2c870');
  P(ctx, 140, 195, '#d8403a');
  for (const x of [130, 145]) R(ctx, x, 193, 2, 2, '#e8cc78');
  ell(ctx, 138, 190, 2, 2, '#f4efe2');
  P(ctx, 137, 190, '#2a2226');
  P(ctx, 139, 190, '#2a2226');
  R(ctx, 137, 192, 3, 1, '#d8403a');
  for (let k = 0; k < 4; k++) R(ctx, 137 - k, 185 + k, 3 + 2 * k, 1, k === 3 ? '#b89a48' : '#e2c870');
  if (snow) R(ctx, 134, 185, 9, 1, '#ffffff');
}

export function telephonePole(ctx: Ctx): void {
  R(ctx, 162, 100, 2, 56, '#5a4636');
  R(ctx, 156, 104, 14, 1, '#4a3a2e');
  P(ctx, 157, 103, '#e8e8f0');
  P(ctx, 168, 103, '#e8e8f0');
}
