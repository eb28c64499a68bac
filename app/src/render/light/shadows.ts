// Shadows that fall away from the sun: long ones of what stands on the tall platform, and those at the feet of everyone who walks.
import { clamp, round } from '../../art/kit';
import { ell, R } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { frame, SUN } from '../traces';

/** What stands on the platform: left column, foot row, width, height, and rows of shadow. */
const CASTERS: readonly (readonly [number, number, number, number, number])[] = [
  [69, 163, 2, 36, 1],
  [103, 160, 1, 14, 1],
  [117, 160, 1, 14, 1],
  [98, 147, 25, 13, 2],
  [78, 160, 12, 25, 3],
  [138, 160, 25, 29, 3],
  [34, 166, 20, 13, 2],
  [94, 159, 2, 60, 1],
  [176, 159, 2, 60, 1],
];
/** Power poles stand behind the platform; their shadow lies on it further to the front. */
const POLE_ROW = 159;
const POLE_SHADOW = 174;
const LOWEST = 175;

export function castShadows(ctx: Ctx): void {
  if (!SUN.on || SUN.k < 0.05) return;
  ctx.globalAlpha = SUN.k * (0.16 + 0.22 * (1 - SUN.elev));
  for (const [x, foot, w, h, rows] of CASTERS) {
    const length = round(Math.min(90, h * SUN.len));
    const ground = foot === POLE_ROW ? POLE_SHADOW : Math.min(foot, LOWEST);
    for (let j = 0; j < rows; j++) {
      R(ctx, SUN.dir > 0 ? x + j : x - length - j, ground - j, w + length, 1, '#2a1c3a');
    }
  }
  ctx.globalAlpha = 1;
}

/** The shadow of someone whose feet stand at (x, y): a flat oval that stretches away from a low sun. */
export function actorShadow(ctx: Ctx, x: number, y: number, r: number, alpha: number): void {
  const sunlit = frame.scene !== 'night' && frame.scene !== 'car' && SUN.shade > 0.1;
  const length = sunlit ? Math.min(26, 30 * SUN.len * 0.45) * Math.min(1, 8 * (SUN.shade - 0.1)) : 0;
  ctx.globalAlpha = clamp(sunlit ? alpha * (0.6 + 0.4 * SUN.shade) : alpha, 0, 1);
  ell(ctx, round(x + (SUN.dir * length) / 2), round(y), round(r + length / 2), 1, '#1a1428');
  ctx.globalAlpha = 1;
}
