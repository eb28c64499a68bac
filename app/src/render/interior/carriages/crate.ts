// A wooden crate, as it stands in the cargo car of both layouts.
import { line, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';

export function crate(x: Ctx, X: number, Y: number, w: number, h: number): void {
  R(x, X, Y, w, h, '#c8955a');
  line(x, X + 2, Y + 2, X + w - 3, Y + h - 3, '#a8784a');
  line(x, X + w - 3, Y + 2, X + 2, Y + h - 3, '#a8784a');
  R(x, X, Y, 2, h, '#a8784a');
  R(x, X, Y, w, 2, '#e8b878');
  R(x, X + w - 2, Y + 1, 2, h - 1, '#8a6a3a');
  R(x, X, Y + h - 2, w, 2, '#8a6a3a');
  R(x, X + 4, Y + Math.floor(h / 2) - 1, 5, 1, '#5a3a22');
}
