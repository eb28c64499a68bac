// The hall of a small shrine: in old wood or in vermilion, under bark, slate or green copper, and a light burns inside.
import { hash } from '../../kit';
import { P, R } from '../../pixels';
import { pick } from '../brush';
import { roofShape } from '../houses';
import type { Spot } from './spot';

const HALLS = [
  ['#8a5a3a', '#545a68'],
  ['#b45038', '#5a7a70'],
  ['#7c6250', '#80705a'],
  ['#a8482e', '#5c6478'],
] as const;

/** Its walls cover `w` × `h` from (`X`, `y`) on, under `rows` of roof that overhang by `ov` more than a column. */
export function shrineHall({ L, S }: Spot, X: number, y: number, w: number, h: number, rows: number, ov: number): void {
  const { x, sp } = L;
  const [wood, roof] = pick(HALLS, hash(8.3 * S + 0.2));
  R(x, X, y, w, h, wood);
  R(x, X + 1, y + 1, w - 2, h - 2, '#3a2a20');
  R(x, X + (w >> 1) - 1, y + 2, 2, h - 4, '#e8a850');
  if (w > 9) for (const dx of [4, w - 5]) R(x, X + dx, y + 1, 1, h - 2, wood);
  P(x, X + (w >> 1), y + 1, '#f4f0e6');
  roofShape(x, X - 1, w + 2, y - rows, rows, ov, roof, { L, snow: sp.snow });
}
