// The two-car local train that passes on the far track while ours waits at a signal.
import { flipped, R } from '../../../art/pixels';
import type { Ctx } from '../../../art/surface';
import { localCar } from '../../../art/trains';
import { env } from '../../light/env';
import { W } from '../../surface';

const LENGTH = 160;
const FROM = 0.4;
const TO = 0.8;

/** Behind our own train; `progress` is the stop's. */
export function v7Oncoming(ctx: Ctx, progress: number, rail: number): void {
  if (progress < FROM || progress > TO) return;
  ctx.globalAlpha = 0.6;
  R(ctx, 0, rail - 4, W, 1, '#8a8a94');
  ctx.globalAlpha = 1;
  const u = (progress - FROM) / (TO - FROM);
  const x = Math.round(W + 20 - u * (W + 200));
  const top = rail - 49;
  const car = localCar('L', env.dark > 0.45);
  ctx.drawImage(car, x, top);
  ctx.drawImage(flipped(car), x + LENGTH - car.width, top);
  R(ctx, x + 77, top + 30, 6, 3, '#2a2a30');
}
