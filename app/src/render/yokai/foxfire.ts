// The three blue flames that circle a fox of the night, half of the way behind it.
import { glow, P, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';

const { cos, round, sin } = Math;

/** Draws those behind it or those in front of it; the point is the middle of their way. */
export function kitsuneBi(ctx: Ctx, X: number, Y: number, t: number, i: number, al: number, front: boolean): void {
  for (let k = 0; k < 3; k++) {
    const a = 2.1 * t + 2.094 * k + i;
    if (sin(a) >= 0 !== front) continue;
    const [x, y] = [round(X + 12 * cos(a)), round(Y - 6 + 3 * sin(a) + sin(5 * t + k))];
    ctx.globalCompositeOperation = 'lighter';
    ctx.globalAlpha = al * (front ? 0.75 : 0.45);
    ctx.drawImage(glow(5, '#7ad8ff', 4), x - 5, y - 5);
    ctx.globalCompositeOperation = 'source-over';
    ctx.globalAlpha = al * (front ? 1 : 0.6);
    const flicker = Math.floor(8 * t + k) & 1;
    R(ctx, x, y, 2, 2, '#e8fbff');
    P(ctx, x + flicker, y - 1, '#bff0ff');
    P(ctx, x + flicker, y - 2, '#8ad8ff');
  }
  ctx.globalAlpha = 1;
}
