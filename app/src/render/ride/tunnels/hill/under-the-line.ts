// What lies before and below the strip's line where one looks into a tunnel: the rock in which it was cut, and no land on which something
// could grow, flow or walk.
import { get, hash, hash2, mix } from '../../../../art/kit';
import { P, R } from '../../../../art/pixels';
import type { Ctx, Surface } from '../../../../art/surface';
import { wrapDraw } from '../../../scenery';
import { H } from '../../../surface';
import type { Span } from '../../structures';

/** So many rows below the rails it begins. */
const UNDER = 3;
const [WIDE, HIGH] = [160, 64];
const [LIGHT, BODY, JOINT] = ['#57504c', '#433d3c', '#2b2729'];

const rock = (): Surface =>
  get('rock under the line', WIDE, HIGH, (x) => {
    for (let Y = 0; Y < HIGH; Y++) {
      const deep = Math.min(0.5, Y / 50);
      for (let X = 0; X < WIDE; X++) {
        const slant = Y - 3 * Math.sin((2 * Math.PI * X) / WIDE);
        const stratum = Math.floor(slant / 6);
        const joint = slant - 6 * stratum < 1 || (X + 11 * stratum) % 23 === 0;
        const tone = hash(1.7 * stratum + Math.floor((X + 11 * stratum) / 23)) < 0.3 ? LIGHT : BODY;
        P(x, X, Y, mix(joint ? JOINT : hash2(X, Y) < 0.03 ? LIGHT : tone, '#100e12', deep));
      }
    }
  });

/** Where the rock ends under a portal: a share of its columns, row by row. */
const EDGE = [9, 7, 8, 5, 6, 3, 4, 1, 2, 0];

export function rockUnderTheLine(ctx: Ctx, [from, to]: Span, rail: number): void {
  const top = rail + UNDER;
  wrapDraw(ctx, rock(), -from, top, from + EDGE[0], to - EDGE[0]);
  for (let y = top; y < H; y++) {
    const out = EDGE[Math.min(EDGE.length - 1, y - top)];
    R(ctx, from + out, y, EDGE[0] - out, 1, JOINT);
    R(ctx, to - EDGE[0], y, EDGE[0] - out, 1, JOINT);
  }
}
