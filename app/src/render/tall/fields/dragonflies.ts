// Dragonflies over the fields: by day, in dry air, and never in winter.
import { round } from '../../../art/kit';
import { P, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import type { View } from '../../../core/records/view';
import { env } from '../../light/env';
import { WXS } from '../../weather/state';

const { floor, sin } = Math;

export function fieldsCritters(ctx: Ctx, { weather, season }: View, t: number): void {
  if (env.dark >= 0.45 || weather === 'rain' || WXS.snowRate > 0 || season === 'winter') return;
  const body = (season || 'autumn') === 'autumn' ? '#e0402a' : '#4a8ad8';
  for (let i = 0; i < 4; i++) {
    const x = round(((t * (14 + 5 * i) + 60 * i) % 220) - 20);
    const y = round(170 + 18 * i + 8 * sin(2 * t + 2 * i) + 1.5 * sin(7 * t + i));
    R(ctx, x, y, 4, 1, body);
    P(ctx, x + 3, y, '#2a1a1a');
    const spread = 1 + (floor(20 * t + i) % 2);
    ctx.globalAlpha = 0.7;
    R(ctx, x + 1, y - spread, 2, 1, '#e8f4ff');
    R(ctx, x + 1, y + spread, 2, 1, '#e8f4ff');
    ctx.globalAlpha = 1;
  }
}
