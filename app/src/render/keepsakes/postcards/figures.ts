// Who stands in the prints: passers-by in two strokes of the brush, and the deer.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { oval } from '../../scenery/oval';
import { UK } from './strokes';

/** A person from the shoulders (X, y) down. */
export function passerBy(x: Ctx, X: number, y: number, w: number, h: number, coat: string): void {
  R(x, X, y, w, h, coat);
  R(x, X, y + 3, w, 1, '#e8d0a0');
  R(x, X, y + h - 1, w, 1, UK.sumi);
  if (w > 3) oval(x, X + 2, y - 2, 2, 2, UK.sumi);
  else oval(x, X + 1, y - 2, 1, 1, UK.sumi);
}

/** A deer whose back begins at (X, y), looking to the right. */
export function deer(x: Ctx, X: number, y: number): void {
  const [fur, dark] = ['#a8743e', '#7a4a2a'];
  R(x, X, y, 9, 4, fur);
  R(x, X + 1, y + 4, 1, 4, dark);
  R(x, X + 7, y + 4, 1, 4, dark);
  R(x, X + 8, y - 3, 2, 4, fur);
  R(x, X + 8, y - 5, 4, 2, fur);
  P(x, X + 11, y - 4, dark);
  P(x, X + 7, y - 5, dark);
  P(x, X + 8, y - 6, dark);
  P(x, X - 1, y, '#f4ead8');
  P(x, X + 2, y + 1, '#f0dcb8');
  P(x, X + 5, y + 1, '#f0dcb8');
}
