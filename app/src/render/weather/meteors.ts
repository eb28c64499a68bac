// Shooting stars over the dark sky of the strip: now and then one, and many during a shower.
import { hash, round } from '../../art/kit';
import { glow, P } from '../../art/pixels';
import type { Ctx } from '../../art/surface';
import { hidesSky } from '../layers/before-sky';
import { WIDE } from '../shared/metrics';
import { stationHidesSky } from '../shared/station/still-layers';
import { W } from '../surface';
import { frame } from '../traces';

/** Seconds that a streak can be seen. */
const STREAK = 0.9;

/** Roofs and hills stand before the sky. */
const covered = (x: number, y: number): boolean =>
  frame.scene === 'station' || frame.scene === 'night' ? stationHidesSky(x, y) : hidesSky(x, y);

const tailColour = (k: number, length: number) => (k < 2 ? '#ffffff' : k < 0.4 * length ? '#fff4d0' : '#a8c0ff');

/** One of the sky's places for them: at most one streak in each of its periods. */
function streak(ctx: Ctx, t: number, i: number, period: number, alpha: number, rich: boolean): void {
  const cycle = Math.floor(t / period);
  const u = ((t / period - cycle) * period) / STREAK;
  if (u > 1 || hash(3.1 * cycle + i) < (rich ? 0.1 : 0.45)) return;
  const band = Math.max(16, 0.7 * WIDE.skyH);
  const length = 10 + hash(cycle + 4.4 * i) * (rich ? 22 : 16);
  const dir = hash(2.2 * cycle + i) < 0.5 ? -1 : 1;
  const x = hash(7.3 * cycle + 1.9 * i) * W + dir * u * length * 2.2;
  const y = 2 + hash(5.1 * cycle + i) * band * 0.6 + u * length * 0.9;
  const light = alpha * Math.sin(u * Math.PI);
  for (let k = 0; k < length; k++) {
    const [tx, ty] = [round(x - dir * 1.1 * k), round(y - 0.45 * k)];
    if (covered(tx, ty)) continue;
    ctx.globalAlpha = light * (1 - k / length) ** 2 * 0.9;
    P(ctx, tx, ty, tailColour(k, length));
  }
  if (covered(round(x), round(y))) return;
  ctx.globalAlpha = light;
  ctx.drawImage(glow(3, '#fff8e0', 2), round(x) - 3, round(y) - 3);
}

export function wMeteors(ctx: Ctx, t: number, alpha: number, rich: boolean): void {
  const places = rich ? 7 : 2;
  const period = rich ? 3.2 : 9;
  ctx.globalCompositeOperation = 'lighter';
  for (let i = 0; i < places; i++) streak(ctx, t + ((i * period) / places) * 1.37, i, period, alpha, rich);
  ctx.globalAlpha = 1;
  ctx.globalCompositeOperation = 'source-over';
}
