// The owl on a roof, which looks about, dips now and then, and blinks.
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { mapX } from '../../shared/metrics';
import { n20Roof } from '../../shared/station/nearest-roof';
import { inWide } from '../../surface';
import { itRains, round } from './places';
import { owlLooks } from './record';

const HUT_X = 150;
const TALL_ROOF = [46, 118] as const;

function gaze(t: number): number {
  const phase = (0.11 * t + 0.3) % 1;
  if (phase < 0.3) return -1;
  return phase >= 0.6 && phase < 0.85 ? 1 : 0;
}

/** The owl with its feet at a point. */
function n20Owl(ctx: Ctx, X: number, Y: number, t: number): void {
  const top = Y + ((0.09 * t) % 1 < 0.04 ? 1 : 0);
  R(ctx, X - 2, top - 6, 5, 6, '#7a5a3e');
  P(ctx, X - 2, top - 7, '#5a4030');
  P(ctx, X + 2, top - 7, '#5a4030');
  R(ctx, X - 1, top - 4, 3, 3, '#d8c4a0');
  P(ctx, X - 2, top - 3, '#4e3826');
  P(ctx, X + 2, top - 3, '#4e3826');
  P(ctx, X - 1, Y, '#c89a4a');
  P(ctx, X + 1, Y, '#c89a4a');
  const at = X + gaze(t);
  P(ctx, at - 1, top - 5, '#1a1218');
  P(ctx, at + 1, top - 5, '#1a1218');
  P(ctx, at, top - 4, '#c89a4a');
  if ((0.31 * t) % 1 >= 0.05) owlLooks(at, top - 5);
}

export function owl(ctx: Ctx, t: number, night: number): void {
  if (itRains()) return;
  const roof = inWide ? n20Roof(round(mapX(HUT_X)) + 30) : null;
  if (inWide && !roof) return;
  ctx.globalAlpha = Math.min(1, 1.5 * night);
  if (roof) n20Owl(ctx, roof[0] - 6, roof[1] - 1, t);
  else n20Owl(ctx, TALL_ROOF[0], TALL_ROOF[1], t);
  ctx.globalAlpha = 1;
}
