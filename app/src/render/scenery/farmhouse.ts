// The farmhouse behind the fields of home.
import { P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

export function farmhouse(ctx: Ctx, snow: boolean): void {
  R(ctx, 25, 140, 22, 12, '#e8dcc0');
  for (let x = 25; x < 47; x += 5) R(ctx, x, 140, 1, 12, '#5a3a26');
  R(ctx, 25, 151, 22, 1, '#5a3a26');
  R(ctx, 34, 144, 5, 8, '#3a2a22');
  for (const x of [27, 41]) {
    R(ctx, x, 143, 4, 3, '#41546a');
    P(ctx, x, 143, '#8aa2b8');
  }
  for (let k = 0; k < 12; k++) R(ctx, 34 - k, 128 + k, 6 + 2 * k, 1, k % 3 === 0 ? '#8a7448' : '#a68c58');
  R(ctx, 23, 139, 28, 1, '#6e5a38');
  R(ctx, 33, 127, 8, 2, '#5a4a32');
  if (snow) R(ctx, 26, 130, 22, 3, '#ffffff');
}
