// The lattice of concrete beams that holds a cut slope beside a modern tunnel.
import { P } from '../../pixels';
import type { Ctx } from '../../surface';
import { int } from '../brush';

/** From column a to b - 1, from under the terrain's top down to row Y1 - 1. */
export function slopeGrid(
  ctx: Ctx,
  a: number,
  b: number,
  top: (X: number) => number | null,
  Y1: number,
  snow: boolean,
): void {
  const [beam, grass] = snow ? ['#e8ecf0', '#f4f8fc'] : ['#c8c8c0', '#5e8a42'];
  for (let X = a; X < b; X++) {
    const t = top(X);
    if (t === null) continue;
    for (let Y = t + 2; Y < Y1; Y++) {
      if ((X - a) % 9 === 0 || int(Y - (X - a) / 4) % 8 === 0) P(ctx, X, Y, beam);
      else if ((X + Y) % 4 === 0) P(ctx, X, Y, grass);
    }
  }
}
