// By night lamps shine along the line: at stations and halts, on its poles, at crossings and signals, at the mouths of tunnels.
import { clamp } from '../../../art/kit';
import * as land from '../../../art/land';
import { glow } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { env } from '../../light/env';
import { pool } from '../../light/pool';
import { HALO } from '../../weather/air';
import { WXS } from '../../weather/state';
import { seenPast } from '../between';
import { crossingLights } from '../crossings/draw';
import { LKIND } from '../land/lights';
import { headlights } from '../road';
import type { RideScene } from '../scene';
import { haltLights, pastHalt } from '../stops/halt';
import { signalLight } from '../stops/on-the-track';
import { oncomingLight, pastOncoming } from '../stops/oncoming';
import { tunnelLights } from '../tunnels/through/mouths';
import { crossingGlow } from './crossing';
import { STATION_W } from './events';
import { poleLamps } from './poles';

function stationLights(ctx: Ctx, { station, rail, x0, nose }: RideScene): void {
  if (station === null || env.dark <= 0.25) return;
  for (const [x, y, kind] of land.stationPassLights(STATION_W)) {
    const { colour, glow: radius } = LKIND[kind];
    ctx.globalAlpha = Math.min(1, (env.dark - 0.25) * 1.2) * seenPast(station + x, [x0, nose]);
    ctx.drawImage(glow(radius + 2, colour), station + x - radius - 2, rail - 29 + y - radius - 2);
  }
}

/** Below a lamp its light lies on the line, and on the bank and the ditch before it. */
const LAMP_POOL = { x: 34, y: 11 };

/** Street lamps on the poles. */
function streetLights(ctx: Ctx, { x0, nose, rail }: RideScene): void {
  const lit = clamp(1.5 * (env.dark - 0.25), 0, 1);
  if (!lit) return;
  for (let i = 0; i < poleLamps.n; i++) {
    const [x, y] = [poleLamps.xs[i], poleLamps.y];
    const strength = lit * seenPast(x, [x0, nose]);
    const shines = strength * pastOncoming(x);
    ctx.globalAlpha = 0.75 * shines;
    ctx.drawImage(glow(13, '#ffb860', 5), x - 12, y - 12);
    ctx.globalAlpha = 0.25 * shines * WXS.fogK;
    if (WXS.fogK > 0) ctx.drawImage(glow(HALO, '#ffc890', 7), x - HALO, y - HALO);
    ctx.globalAlpha = shines;
    ctx.drawImage(glow(3, '#fff0c8'), x - 2, y - 2);
    ctx.globalAlpha = 0.3 * strength;
    ctx.drawImage(pool(LAMP_POOL.x, LAMP_POOL.y, '#ffa850'), x - LAMP_POOL.x, rail + 4 - LAMP_POOL.y);
  }
}

/** Added to the lit picture. */
export function lampsAlongTheLine(ctx: Ctx, s: RideScene): void {
  const { tall, crossing, rail, t } = s;
  ctx.globalCompositeOperation = 'lighter';
  stationLights(ctx, s);
  pastHalt(ctx, s, () => streetLights(ctx, s));
  if (tall && crossing !== null) crossingGlow(ctx, crossing, rail, t);
  if (!tall) headlights(ctx);
  haltLights(ctx);
  signalLight(ctx);
  oncomingLight(ctx, s.x0, s.nose);
  for (const tunnel of [s.tunnel, s.tunnel2]) {
    if (tunnel) tunnelLights(ctx, tunnel.picture, tunnel.x, tunnel.y, rail, tunnel.spec.type);
  }
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
  if (!tall && crossing !== null) crossingLights(ctx, t);
}
